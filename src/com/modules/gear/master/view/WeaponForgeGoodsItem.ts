import { ConfigManager } from '#core/config/ConfigManager';
import { cellsOf, goodsCell } from '#core/config/cells';
import { ColorUtil } from '#core/util/ColorUtil';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { WeaponForgeGoodsItemUI } from '#res/master/WeaponForgeGoodsItemUI';
import { forgeChoice } from '../forgeChoice.ts';
import { MasterDataCenter } from '../MasterDataCenter.ts';
import type { SweaponVo } from '../SweaponVo.ts';

/** One of the stones of a weapon's stage, and how far the weapon has taken it. */
export class WeaponForgeGoodsItem extends WeaponForgeGoodsItemUI {
  /** How much of the stone the weapon has taken, from 0 to 1. */
  ratio!: number;
  private stone!: number;

  protected override initData(): void {
    this.ratio = this.stone = 0;
  }

  /** Shows the stone in one of the three cells of the weapon's stage, which may be empty. */
  showStone(weapon: SweaponVo, index: number, title: string): void {
    const stage = ConfigManager.getSweaponStage(weapon.typeId, weapon.stage);
    const stone = stage && goodsCell(cellsOf(stage, 'items_')[index] ?? '');
    this.stone = stone?.typeId ?? 0;
    this.icon.skin = stone ? GoodsVO.GetVoByTypeId(stone.typeId).skin : '';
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
