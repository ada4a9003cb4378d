import { Button } from '#engine/ui/Button';
import type { BaseDialog } from '#ui/dialogs/BaseDialog';
import { textsOf } from './openPages.ts';
import { signsIn, visibleIn } from './visible.ts';

/** What a player sees on a screen, and which of it is chosen, whatever the numbers are. */
export const lookOf = (screen: BaseDialog): string[] => [
  ...textsOf([screen]).map((text) => text.replace(/[\d.]+[万亿]?/g, '0')),
  ...signsIn(screen),
  ...visibleIn(screen).flatMap((node) => (node instanceof Button && node.selected ? `a tick in ${node.name}` : [])),
];

/** What of it he no longer sees. */
export function lackOf(seen: readonly string[], wanted: readonly string[]): string[] {
  const left = [...seen];
  return wanted.filter((one) => {
    const place = left.indexOf(one);
    if (place >= 0) left.splice(place, 1);
    return place < 0;
  });
}
