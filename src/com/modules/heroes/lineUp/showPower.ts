import { ColorUtil } from '#core/util/ColorUtil';
import { StringUtil } from '#core/util/StringUtil';
import type { LineUpPanelUI } from '#res/lineUp/LineUpPanelUI';

type PowerScreen = Pick<LineUpPanelUI, 'powerBox' | 'powerTxt' | 'powerChangeTxt'>;

/** Shows how strong a line-up is, and by how much the player's changes have raised or lowered that. */
export function showPower({ powerBox, powerTxt, powerChangeTxt }: PowerScreen, power: number, before: number): void {
  const change = power - before;
  powerBox.visible = power > 0;
  powerTxt.text = StringUtil.powerFormat(power);
  powerChangeTxt.text = change === 0 ? '' : `${change > 0 ? '+' : '-'}${StringUtil.powerFormat(Math.abs(change))}`;
  powerChangeTxt.color = change > 0 ? ColorUtil.TOTAL_GREEN : ColorUtil.FONT_RED_ITEM;
}
