import { DataCenter } from '#modules/start/login/DataCenter';
import type { UIProgressBar } from '#ui/controls/UIProgressBar';

/** How far the role is to its next level. The highest one has none: it is reached. */
export function showExperience(bar: UIProgressBar): void {
  const { exp, nextExp } = DataCenter;
  bar.SetValue(exp, nextExp);
  if (nextExp > 0) return;
  bar.percentValue = 1;
  bar.SetValueTxt(String(Math.floor(exp)));
}
