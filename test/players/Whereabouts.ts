import { vi } from 'vitest';
import type { Sprite } from '#engine/display/Sprite';
import type { Box } from '#engine/ui/Box';
import { ScrollBar } from '#engine/ui/ScrollBar';
import type { BaseDialog } from '#ui/dialogs/BaseDialog';
import { UiListBase } from '#ui/lists/UiListBase';
import { UITab } from '#ui/tabs/UITab';
import { openDialogs } from '../screens/openPages.ts';
import { visibleIn } from '../screens/visible.ts';

/** A list in which players choose, such as a bar of tabs. */
interface Choice {
  readonly list: UiListBase;
  readonly box: Box;
}

/** Lists get new entries for the same things. */
function chosenIn(list: UiListBase): unknown {
  const entry = list.array.get(list.selectedIndex);
  const id = Object.entries(entry?.data ?? {}).find(([name, value]) => /id$/i.test(name) && typeof value === 'number');
  return list instanceof UITab || !id ? entry?.index : id[1];
}

/** What a player has before him. */
export const screenBefore = (): BaseDialog | undefined =>
  openDialogs().findLast(({ visible, mouseEnabled }) => visible && mouseEnabled);

/** What can be scrolled in a node, also by bars that don't show. Picker wheels and carousels come to rest by themselves. */
export function barsIn(node: Sprite): ScrollBar[] {
  if (node instanceof ScrollBar) return node.max > node.min && !node.hackertemp ? [node] : [];
  return node.visible ? node.children.flatMap(barsIn) : [];
}

/** Knows where the player is on his screens: which windows are open, what he has chosen, how far he has scrolled. */
export class Whereabouts {
  private known: Choice[] = [];

  constructor() {
    const { known } = this;
    const { InitInfo: init } = UiListBase.prototype;
    vi.spyOn(UiListBase.prototype, 'InitInfo').mockImplementation(function (this: UiListBase, ...values) {
      const [, box, , onSelect] = values;
      if (onSelect) known.push({ list: this, box });
      init.apply(this, values);
    });
  }

  choicesOn(screen: BaseDialog): Choice[] {
    const nodes = new Set<Sprite>(visibleIn(screen));
    return this.known.filter(({ box }) => nodes.has(box));
  }

  /** Remembers where the player is now. Returns how to learn what has moved since. */
  note(screen: BaseDialog): () => string[] {
    const windows = openDialogs();
    const chosen = this.choicesOn(screen).map(({ list, box }) => ({ list, box, was: chosenIn(list) }));
    const scrolled = barsIn(screen).map((bar) => ({ bar, was: bar.value }));
    return () => {
      const nodes = new Set<Sprite>(screen.destroyed ? [] : visibleIn(screen));
      const opened = openDialogs().filter((one) => one.mouseEnabled && !windows.includes(one));
      // A list that came empty chooses its first entry by itself.
      const thrown = chosen.filter(
        ({ list, box, was }) => nodes.has(box) && was !== undefined && chosenIn(list) !== was,
      );
      const slid = scrolled.filter(({ bar, was }) => nodes.has(bar.parent!) && bar.value !== bar.inRange(was));
      return [
        ...opened.map(({ name }) => `opens ${name}`),
        ...thrown.map(({ box }) => `chooses in ${screen.name}'s ${box.name}`),
        ...slid.map(({ bar }) => `scrolls ${screen.name}'s ${bar.parent!.name}`),
      ];
    };
  }

  /** Forgets the screens that have gone. */
  forget(): void {
    this.known.splice(0, this.known.length, ...this.known.filter(({ box }) => !box.destroyed));
  }
}
