/*
 * Paints the chosen button yellow and the others blue, resetting each label after its skin
 * changes. Buttons are compared by identity.
 */
import { UrlConfig } from '#core/UrlConfig';
import type { Button } from '#engine/ui/Button';
import { UIButton } from '#ui/UIButton';

/** Marks the chosen one of several buttons. */
export function chooseButton(buttons: readonly Button[], chosen: Button): void {
  for (const button of buttons) {
    button.skin = `${UrlConfig.COMMON_PATH}${button === chosen ? 'btnYellow' : 'btnBlue'}.png`;
    UIButton.ResetButtonLabel(button);
  }
}
