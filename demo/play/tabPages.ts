/** Turns the pages of the tab bars that are open, for somebody who wants to see them all. */
import { SystemAccess } from '#core/SystemAccess';
import { entryOf } from '#engine/core/entryOf';
import type { Sprite } from '#engine/display/Sprite';
import { UITab } from '#ui/tabs/UITab';
import type { UITabData } from '#ui/tabs/UITabData';
import { openDialogs } from './openings.ts';

interface Bar {
  box: Sprite;
  tabs: UITab;
}

/** The tabs that have been open, by the boxes of their bars. */
const shown = new WeakMap<Sprite, Set<string>>();

/** Chooses the next tab that hasn't been open yet, those of inner bars first; answers whether there was one. */
export function turnPage(): boolean {
  const bars = openBars();
  for (const { box, tabs } of bars) shownIn(box).add(keyOf(tabs.selectData));
  return bars.reverse().some(turnBar);
}

/** Which tabs are chosen, from the outermost bar to the innermost. Those that are pictures may have numbers only. */
export const chosenTabs = (): string[] => openBars().map(({ tabs }) => tabs.selectData.name || keyOf(tabs.selectData));

function turnBar({ box, tabs }: Bar): boolean {
  const seen = shownIn(box);
  const choose = ([position, tab]: [number, UITabData]) => {
    if (seen.has(keyOf(tab)) || !canOpen(tab)) return false;
    seen.add(keyOf(tab));
    tabs.selectedIndex = position;
    // Some screens have locks of their own.
    return tabs.selectedIndex === position;
  };
  return [...tabs.array].some(choose);
}

const keyOf = ({ childId, name }: UITabData) => `${childId}${name}`;

/** Unlike `isOpen`, it shows no toast. */
const canOpen = ({ eventId, childId, isLockOpen }: UITabData) =>
  eventId <= 0 || isLockOpen || SystemAccess.isOpen(eventId, childId);

function shownIn(box: Sprite): Set<string> {
  return entryOf(shown, box, () => new Set());
}

const openBars = () => openDialogs().flatMap(barsIn);

function barsIn(node: Sprite): Bar[] {
  if (!node.visible) return [];
  const tabs = UITab.inBox(node);
  return [...(tabs && tabs.length > 1 ? [{ box: node, tabs }] : []), ...node.children.flatMap(barsIn)];
}
