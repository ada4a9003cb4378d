import { numbersFrom } from '#core/config/cells';
import { HtmlUtil } from '#core/util/HtmlUtil';
import type { GoodsVO } from '#modules/items/goods/GoodsVO';
import { ForgeCarveJiHuoDialogUI } from '#res/forge/ForgeCarveJiHuoDialogUI';
import { fitBand } from '#ui/controls/fitBand';
import { FlyAttributeChangeDialog } from '#ui/flyText/FlyAttributeChangeDialog';
import { carvedTo, carveSuitAttributes, carveSuitTitle, carvingLevels } from '../carvings.ts';
import { ForgeDataCenter } from '../ForgeDataCenter.ts';

/** All suits that the carvings of a hero's pieces have made, and what they give together. */
export class ForgeCarveJiHuoDialog extends ForgeCarveJiHuoDialogUI {
  protected override initData(): void {
    this.isTopDialog = true;
  }

  protected override initUI(): void {
    this.mouseThrough = true;
    this.topIns.setTitleIcon('reward_title_133.png');
  }

  protected override addClick(): void {
    this.addOnClick(this, this, () => this.close());
  }

  override onOpen({ hero_id }: Pick<GoodsVO, 'hero_id'>): void {
    // The fly text that leads here needn't open this dialog once more.
    FlyAttributeChangeDialog.carveGoods = null;
    const worn = ForgeDataCenter.instance.GetEquips(hero_id);
    // A suit begins with its second piece, and each further one makes more of it.
    const suits = carvingLevels(worn).map((level) => ({ level, sizes: numbersFrom(2, carvedTo(worn, level)) }));
    const made = suits.filter(({ sizes }) => sizes.length > 0);
    this.countTxt.text = `装备刻印套装激活 ${made.reduce((sum, { sizes }) => sum + sizes.length, 0)} 条`;
    this.suitsTxt.innerHTML = made.map(({ level, sizes }) => carveSuitTitle(level) + stepsOf(sizes)).join('<br/>');
    this.showAttributes(worn);
    fitBand(this, this.panel, this.lines.height);
  }

  private showAttributes(worn: readonly GoodsVO[]): void {
    const lines = carveSuitAttributes(worn).map(({ name, valString }) => `${name}+${valString}`);
    const column = (rest: number) => lines.filter((_, place) => place % 2 === rest).join('<br/>');
    this.leftTxt.innerHTML = column(0);
    this.rightTxt.innerHTML = column(1);
  }
}

const stepsOf = (sizes: readonly number[]) => sizes.map((size) => `${HtmlUtil.Space(4)}${size}件套激活`).join('');
