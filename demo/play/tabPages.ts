/** Turns the pages of the tab bars that are open, for somebody who wants to see them all. */
import { SystemAccess } from '#core/SystemAccess';
import type { Sprite } from '#engine/display/Sprite';
import { UITab } from '#ui/UITab';
import type { UITabData } from '#ui/UITabData';
import { openDialogs } from './openings.ts';

/** What each screen has shown, by the names of its tabs. */
const shown = new WeakMap<Sprite, Set<string>>();

interface Bar {
  screen: Sprite;
  tabs: UITab;
}

/** Chooses the next tab that hasn't been open yet, those of inner bars first; answers whether there was one. */
export function turnPage(): boolean {
  const bars = openBars();
  for (const { screen, tabs } of bars) seenBy(screen).add(tabs.selectData.name);
  return bars.reverse().some(turnBar);
}

/** Which tabs are chosen, from the outermost bar to the innermost. */
export const chosenTabs = (): string[] => openBars().map(({ tabs }) => tabs.selectData.name);

function turnBar({ screen, tabs }: Bar): boolean {
  const seen = seenBy(screen);
  const choose = ([position, tab]: [number, UITabData]) => {
    if (seen.has(tab.name) || !canOpen(tab)) return false;
    seen.add(tab.name);
    tabs.selectedIndex = position;
    // Some screens have locks of their own.
    return tabs.selectedIndex === position;
  };
  return [...tabs.array].some(choose);
}

/** Unlike `isOpen`, it shows no toast. */
const canOpen = ({ eventId, childId, isLockOpen }: UITabData) =>
  eventId <= 0 || isLockOpen || SystemAccess.isOpen(eventId, childId);

function seenBy(screen: Sprite): Set<string> {
  const seen = shown.get(screen) ?? new Set();
  shown.set(screen, seen);
  return seen;
}

const openBars = () => openDialogs().flatMap(barsIn);

/** Bars are no nodes themselves: the screens hold them. */
function barsIn(node: Sprite): Bar[] {
  if (!node.visible) return [];
  const own = Object.values(node).filter((value) => value instanceof UITab && value.length > 1);
  return [...own.map((tabs) => ({ screen: node, tabs })), ...node.children.flatMap(barsIn)];
}
