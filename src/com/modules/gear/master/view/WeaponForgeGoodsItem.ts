import { ColorUtil } from '#core/util/ColorUtil';
import { WeaponForgeGoodsItemUI } from '#res/master/WeaponForgeGoodsItemUI';
import { forgeChoice } from '../forgeChoice.ts';
import { MasterDataCenter } from '../MasterDataCenter.ts';
import type { SweaponVo } from '../SweaponVo.ts';

/** One of the stones of a weapon's stage, and how far the weapon has taken it. */
export class WeaponForgeGoodsItem extends WeaponForgeGoodsItemUI {
  /** From 0 to 1. */
  ratio!: number;
  private stone!: number;

  protected override initData(): void {
    this.ratio = this.stone = 0;
  }

  showStone(weapon: SweaponVo, index: number, title: string): void {
    const stone = MasterDataCenter.instance.stonesOfStage(weapon)[index];
    this.stone = stone?.typeId ?? 0;
    this.icon.skin = stone ? stone.skin : '';
    const taken = MasterDataCenter.instance.getWeaponForgeNum(weapon, this.stone);
    const needed = stone?.num ?? 0;
    this.ratio = needed > 0 ? Math.min(1, taken / needed) : 0;
    const count = `${ColorUtil.GetColorHtml(taken, ColorUtil.TOTAL_GREEN)}/${needed}`;
    this.descTxt.innerHTML = needed > 0 ? `${title}<br/>${count}` : title;
    this.showChoice();
  }

  showChoice(): void {
    this.selectImg.visible = this.stone > 0 && this.stone === forgeChoice.selectStoneId;
  }
}
