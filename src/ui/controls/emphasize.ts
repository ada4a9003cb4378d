import { UrlConfig } from '#core/UrlConfig';
import type { Button } from '#engine/ui/Button';
import { UIButton } from './UIButton.ts';

/** Yellow for what leads on or is chosen, blue for all else. */
export function emphasize(button: Button, isEmphasized: boolean): void {
  button.skin = `${UrlConfig.COMMON_PATH}${isEmphasized ? 'btnYellow' : 'btnBlue'}.png`;
  UIButton.ResetButtonLabel(button);
}
