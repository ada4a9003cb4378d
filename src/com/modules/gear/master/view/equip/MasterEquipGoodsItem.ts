/*
 * Answers a tap on a bag piece with a tip whose buttons depend on what can be done with it. The
 * worn piece of the same kind decides the form: with one, both are shown side by side, without
 * one, the piece stands alone.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { Handler } from '#engine/core/Handler';
import { GoodsItem } from '#modules/items/goods/GoodsItem';
import { GoodsTipsBtnVo } from '#modules/items/goods/GoodsTipsBtnVo';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { ComposeOperate } from '../../ComposeOperate.ts';
import { MasterEquipManager } from '../../MasterEquipManager.ts';

/** A piece of the lord's equipment in the bag. Its tip puts it beside the worn one. */
export class MasterEquipGoodsItem extends GoodsItem {
  protected override initData(): void {
    super.initData();
    this.OnClickCallback = new Handler(this, this.showChoices);
  }

  private showChoices(): void {
    const vo = this.goodsVo;
    if (!vo) return;
    const manager = MasterEquipManager.instance;
    const worn = manager.getEquipGoodsVo(vo.kind);
    const { REQUEST_LOAD_ROLE_EQUIP, OPEN_ROLE_EQUIP_COMPOSE_DIALOG } = ModuleCommand;
    const compose = { vo, op_type: ComposeOperate.BAG_COMPOSE };
    // Each entry spreads a list of one button or none, so composing stays ahead of wearing and a
    // piece that allows neither gets an empty list. The wearing button reads 更 换 if something is
    // worn there, otherwise 装 备.
    const btns = [
      ...(manager.composeStep(vo.typeId)
        ? [GoodsTipsBtnVo.GetVo('合 成', OPEN_ROLE_EQUIP_COMPOSE_DIALOG, null, compose)]
        : []),
      ...(manager.isCanReplaceEquip(vo)
        ? [GoodsTipsBtnVo.GetVo(worn ? '更 换' : '装 备', REQUEST_LOAD_ROLE_EQUIP, null, { vo })]
        : []),
    ];
    if (worn) TipsUtil.showGoodsContrastTips({ vo1: worn, vo2: vo, btns });
    else TipsUtil.ShowGoodsVoToTips(vo, true, false, btns);
  }
}
