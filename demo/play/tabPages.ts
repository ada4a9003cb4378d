/** Turns the pages of open dialogs, for tests and pictures that want to see all of them. */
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

/** The tabs that have been open, by the box of their tab bar. */
const shown = new WeakMap<Sprite, Set<string>>();

/** Chooses the next tab that hasn't been open, in inner tab bars first. Returns whether there was one. */
export function turnPage(): boolean {
  const bars = openBars();
  for (const { box, tabs } of bars) shownIn(box).add(keyOf(tabs.selectData));
  return bars.reverse().some(turnBar);
}

/**
 * The names of the chosen tabs, from the outermost tab bar to the innermost. Tabs with pictures may only have numbers.
 */
export const chosenTabs = (): string[] => openBars().map(({ tabs }) => tabs.selectData.name || keyOf(tabs.selectData));

function turnBar({ box, tabs }: Bar): boolean {
  const seen = shownIn(box);
  const choose = ([position, tab]: [number, UITabData]) => {
    if (seen.has(keyOf(tab)) || !canOpen(tab)) return false;
    seen.add(keyOf(tab));
    tabs.selectedIndex = position;
    // Some screens refuse a tab by themselves.
    return tabs.selectedIndex === position;
  };
  return [...tabs.array].some(choose);
}

const keyOf = ({ childId, name }: UITabData) => `${childId}${name}`;

/** Whether a tab can be opened. Other than `isSysOpen`, it tells the player nothing. */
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
