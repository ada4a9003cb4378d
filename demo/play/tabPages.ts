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
  const next = [...tabs.array].find(([, tab]) => !seenBy(screen).has(tab.name) && canOpen(tab));
  if (!next) return false;
  const [position, { name }] = next;
  seenBy(screen).add(name);
  tabs.selectedIndex = position;
  return true;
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
