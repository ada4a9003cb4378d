/*
 * Shows how many places of the line-up are filled, with the texts of the current rule and buff. It
 * listens to nothing itself, so its owner calls show() again after a change.
 */
import { placeCount } from '#core/constants/lineUpPlaces';
import { ColorUtil } from '#core/util/ColorUtil';
import { LineUpChaosRuleItemUI } from '#res/lineUp/LineUpChaosRuleItemUI';
import { UIHTMLDiv } from '#ui/controls/UIHTMLDiv';
import { ChaosDataCenter } from '../ChaosDataCenter.ts';
import { neededHeroes } from '../neededHeroes.ts';

/** What the chaos copy asks of a line-up. */
export class LineUpChaosRuleItem extends LineUpChaosRuleItemUI {
  protected override initUI(): void {
    UIHTMLDiv.SetUIHTMLDiv(this.roleTxt, 20, ColorUtil.FONT_WHITE2);
  }

  show(fielded: number): void {
    const { rule, buff } = ChaosDataCenter.instance;
    this.roleTxt.innerHTML = neededHeroes(fielded, placeCount);
    // Emptied when there is no rule, so that no earlier text stays.
    this.ruletxt.text = rule?.desc ?? '';
    this.buffTxt.text = buff?.desc ?? '';
  }
}
