/*
 * Lists the commander's pieces in the bag and sells the selected ones. The selection is the one
 * that `EquipDataCenter` shares between screens, so it is emptied on closing. Selling goes through
 * the commander's wearer, directly or after a question when something precious is among the
 * pieces.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { onceHeard } from '#core/net/onceHeard';
import { ColorUtil } from '#core/util/ColorUtil';
import { GoodsManager } from '#modules/items/bag/GoodsManager';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { EquipDataCenter } from '../EquipDataCenter.ts';
import { EquipSelectColorVo } from '../EquipSelectColorVo.ts';
import { wearers } from '../wearers.ts';
import { EquipSelectDialog } from './EquipSelectDialog.ts';

const selection = () => EquipDataCenter.instance.selectGoodsVO;

/** Sells a commander's pieces that nobody needs any more. */
export class CsgdWarEquipBagDialog extends EquipSelectDialog {
  override onOpen(): void {
    this.titleTxt.text = '装备背包';
    this.selectBtn.label = '出 售';
    this.emptyTips.UpdateInfo('背包里没有统帅装备', true, '前往获取', this, this.openShop);
    this.Refresh();
  }

  protected override Refresh(): void {
    const pieces = GoodsManager.instance.getBagCrossrealmWarEquipList(0);
    // Sorts a copy, so the list from `GoodsManager` keeps its order. The lowest quality comes
    // first.
    this.showPieces([...pieces].sort((a, b) => b.color - a.color).reverse(), { isCrossrealmEquip: true });
  }

  private openShop(): void {
    this.close();
    this.dispatchEvent(ModuleCommand.OPEN_CROSSREALM_WAR_EQUIP_SHOP_DIALOG);
  }

  protected override openQualities(): void {
    const { TYPE_SALE_CROSSREALM_EQUIP } = EquipSelectColorVo;
    this.dispatchEvent(ModuleCommand.OPEN_EQUIP_RECYCLE_PING_ZHI_DIALOG, TYPE_SALE_CROSSREALM_EQUIP);
  }

  protected override confirm(): void {
    // Copied once, so what is sold after the question is what was selected when it was asked, even
    // if the selection changes meanwhile.
    const pieces = [...selection().values()];
    const sell = () => {
      wearers.commander.sell(pieces.map(({ oid }) => oid));
      onceHeard(() => this.close(), this);
    };
    // The empty case has to come first: `every` is true for an empty list and would send a sale
    // without ids.
    if (pieces.length === 0) TipsUtil.showTips('未选择出售装备');
    else if (pieces.every(({ color }) => color < ColorUtil.QUALITY_RED)) sell();
    else TipsUtil.showDialog(this, '是否出售红品及以上品质统帅装备', '提示', sell);
  }

  protected override onClose(): void {
    selection().clear();
  }
}
