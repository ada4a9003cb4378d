import { DataCenter } from '#modules/start/login/DataCenter';
import type { UIProgressBar } from '#ui/controls/UIProgressBar';

/** Shows how far the role is on the way to its next level. At the highest one the bar is full. */
export function showExperience(bar: UIProgressBar): void {
  const { exp, nextExp } = DataCenter;
  bar.SetValue(exp, nextExp);
  if (nextExp > 0) return;
  bar.percentValue = 1;
  bar.SetValueTxt(String(Math.floor(exp)));
}
