import { screenAround } from '#core/sight';
import type { Sprite } from '#engine/display/Sprite';
import { Dialog } from '#engine/ui/Dialog';

const maskAlpha = 0.82;

/**
 * The bands of rewards and results have no edges at their sides: nothing that lies below may be read beside or through
 * them. A band calls this as it is displayed.
 */
export function darkenBelow(band: Sprite): void {
  const dialog = screenAround(band);
  if (dialog instanceof Dialog) dialog.maskAlpha = maskAlpha;
}
