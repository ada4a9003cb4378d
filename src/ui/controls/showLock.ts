import type { Button } from '#engine/ui/Button';
import { Label } from '#engine/ui/Label';

const name = 'lock';

/**
 * Tells on a button what it waits for, such as "VIP4解锁", so that nobody has to tap it to find out. Without a condition
 * it is open.
 */
export function showLock(button: Button, condition: string): void {
  const label = button.getChildByName(name) as Label | null;
  button.greyFor(showLock, condition !== '');
  if (condition) (label ?? button.addChild(lockLabel(button))).text = condition;
  else label?.destroy();
}

/** Lies over the lower edge. Pictures bear their name there: on them it stands in the middle, as on the main menu. */
function lockLabel(button: Button): Label {
  const label = conditionLabel(name, 18, button.width);
  label.keepsColor = true;
  label.y = button.label ? button.height - 10 : button.height / 2 - 8;
  return label;
}

/** For what somebody has to reach before something opens to him. */
export function conditionLabel(name: string, fontSize: number, width: number): Label {
  const label = new Label();
  label.name = name;
  label.fontSize = fontSize;
  label.bold = true;
  label.color = '#ffffff';
  label.stroke = 4;
  // A lighter red would leave no contrast to the white strokes of small signs.
  label.strokeColor = '#7d1a10';
  label.align = 'center';
  label.width = width;
  return label;
}
