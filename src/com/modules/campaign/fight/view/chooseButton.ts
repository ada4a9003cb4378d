import type { Button } from '#engine/ui/Button';
import { emphasize } from '#ui/controls/emphasize';

/** Marks the chosen one of several buttons. Another tap on it has nothing to say. */
export function chooseButton(buttons: readonly Button[], chosen: Button): void {
  for (const button of buttons) {
    emphasize(button, button === chosen);
    button.mouseEnabled = button !== chosen;
  }
}
