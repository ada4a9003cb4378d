import { perRole } from '#core/perRole';
import { EventType } from '#engine/core/EventType';
import type { Sprite } from '#engine/display/Sprite';
import { TextInput } from '#engine/ui/TextInput';
import { View } from '#engine/ui/View';

interface Purpose {
  /** Where a form serves for several things, which of them is meant. */
  readonly of?: string | number;
  /** What is in force already, as the server has confirmed it. */
  readonly known?: () => string | undefined;
}

/** By their forms and fields. */
class Drafts {
  readonly texts = new Map<string, string>();
}

const purposes = new WeakMap<TextInput, Purpose>();

/**
 * What the player writes into a field, and doesn't send, stands there again when its form is opened anew. Where nothing
 * tells what is in force, whoever has sent the text empties the field.
 */
export function keepText(field: TextInput, purpose: Purpose = {}): void {
  const { texts } = perRole(Drafts);
  const place = [formAround(field).constructor.name, field.name, purpose.of].join(' ');
  field.text = texts.get(place) ?? field.text;
  purposes.set(field, purpose);
  field.on(EventType.UNDISPLAY, field, () => {
    if (isNew(field)) texts.set(place, field.text);
    else texts.delete(place);
  });
}

/** A page may not be on its screen yet. */
const formAround = (node: Sprite): Sprite => (node.parent && !(node instanceof View) ? formAround(node.parent) : node);

const isNew = (field: TextInput) => field.text !== '' && field.text !== (purposes.get(field)?.known?.() ?? '');

/** Whether something stands in a form that the player has written and not sent. */
export const holdsNewText = (node: Sprite): boolean =>
  node instanceof TextInput ? purposes.has(node) && isNew(node) : node.children.some(holdsNewText);
