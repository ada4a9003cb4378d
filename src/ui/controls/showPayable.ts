import { ColorUtil } from '#core/util/ColorUtil';
import { textColor } from '#core/util/palette';
import type { Button } from '#engine/ui/Button';
import type { Label } from '#engine/ui/Label';

/** The colours of a price that the player can pay, and of one that he can't. */
type PriceColors = readonly [ready: string, lacking: string];

const onButtons: PriceColors = [ColorUtil.WHITE, ColorUtil.FONT_RED_ITEM];
/** For prices that lie over a golden button, which is grey while they are lacking. */
export const overGold: PriceColors = [textColor.labelYellow, textColor.bad];

/**
 * Marks a price and the button where it is paid: what the player can't pay is red, and the button grey. The price may lie
 * in the button.
 */
export function showPayable(price: Label, button: Button, isPayable: boolean, colors = onButtons): void {
  price.color = colors[isPayable ? 0 : 1];
  price.keepsColor = !isPayable;
  button.greyFor(price, !isPayable);
}
