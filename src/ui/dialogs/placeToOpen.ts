import { SystemAccess } from '#core/SystemAccess';
import type { UITabData } from '../tabs/UITabData.ts';

/** The wanted tab, or the first one that is open. Nobody hears why the others are locked before he taps on them. */
export function placeToOpen<Tab extends UITabData>(tabs: readonly Tab[], isWanted: (tab: Tab) => boolean): number {
  const open = tabs.filter(({ eventId, childId }) => SystemAccess.isOpen(eventId, childId));
  return Math.max(0, tabs.indexOf((open.find(isWanted) ?? open[0])!));
}
