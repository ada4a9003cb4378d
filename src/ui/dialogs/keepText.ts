import { perRole } from '#core/perRole';
import { LocalStorageUtil } from '#core/util/LocalStorageUtil';
import { EventType } from '#engine/core/EventType';
import type { Sprite } from '#engine/display/Sprite';
import { storage } from '#engine/io/Storage';
import { TextInput } from '#engine/ui/TextInput';
import { View } from '#engine/ui/View';

interface Purpose {
  /** Where a form serves for several things, which of them is meant. */
  readonly of?: string | number;
  /** What is in force already, as the server has confirmed it. */
  readonly known?: () => string | undefined;
  /** Whether what the field holds was written for somebody else, and waits there. */
  readonly startsEmpty?: boolean;
}

/**
 * Texts that the player has written and not sent, by form and field. They stay on the device: neither a reload nor a
 * closed window takes them away.
 */
class Drafts {
  private readonly key = LocalStorageUtil.getUserKey('drafts');
  private readonly texts = new Map(Object.entries(storage.getJSON<Record<string, string>>(this.key) ?? {}));

  of(place: string): string | undefined {
    return this.texts.get(place);
  }

  /** Keeps a draft; an empty text removes it. */
  note(place: string, text: string): void {
    if (text === (this.texts.get(place) ?? '')) return;
    if (text) this.texts.set(place, text);
    else this.texts.delete(place);
    storage.setJSON(this.key, Object.fromEntries(this.texts));
  }
}

const purposes = new WeakMap<TextInput, Purpose>();
/** Where the drafts of fields lie. */
const places = new WeakMap<TextInput, string>();

/**
 * What the player writes into a field, and doesn't send, stands there again when its form is opened anew. Where nothing
 * tells what is in force, whoever has sent the text empties the field. A field that turns to something else takes its text
 * along, unless another one waits there.
 */
export function keepText(field: TextInput, purpose: Purpose = {}): void {
  const drafts = perRole(Drafts);
  const former = places.get(field);
  const place = [formAround(field).constructor.name, field.name, purpose.of].join(' ');
  const draft = drafts.of(place) ?? (purpose.startsEmpty ? '' : undefined);
  if (former && draft === undefined) drafts.note(former, '');
  purposes.set(field, purpose);
  places.set(field, place);
  field.text = draft ?? field.text;
  const note = () => drafts.note(places.get(field)!, isNew(field) ? field.text : '');
  if (former) {
    note();
    return;
  }
  field.on(EventType.CHANGE, field, note);
  // What was sent may be in force by now.
  field.on(EventType.UNDISPLAY, field, note);
}

/** A page may not be on its screen yet. */
const formAround = (node: Sprite): Sprite => (node.parent && !(node instanceof View) ? formAround(node.parent) : node);

const isNew = (field: TextInput) => field.text !== '' && field.text !== (purposes.get(field)?.known?.() ?? '');

/** Whether something stands in a form that the player has written and not sent. */
export const holdsNewText = (node: Sprite): boolean =>
  node instanceof TextInput ? purposes.has(node) && isNew(node) : node.children.some(holdsNewText);
