/*
 * Lists the lord's equipment from the bag, with one tab for all of it and one for each kind.
 * Choosing a tab leads to Refresh, which fetches the pieces of that kind and asks the manager
 * whether anything can be composed. The button then hands the whole plan, whatever tab is open, to
 * the dialog that confirms it.
 */
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { GoodsManager } from '#modules/items/bag/GoodsManager';
import { MasterEquipBagDialogUI } from '#res/master/MasterEquipBagDialogUI';
import { UIList } from '#ui/lists/UIList';
import { TabPageWItem } from '#ui/tabs/TabPageWItem';
import { UITab } from '#ui/tabs/UITab';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { equipKindArr, MasterEquipManager } from '../MasterEquipManager.ts';
import { MasterEquipGoodsItem } from '../view/equip/MasterEquipGoodsItem.ts';

/**
 * Matched to equipKindArr by position, so both must keep the same order and length.
 */
const kindNames = ['武 器', '头 盔', '衣 服', '靴 子', '护心镜', '锦 囊'];
const all = 0;

/** The lord's equipment that lies in the bag. */
export class MasterEquipBagDialog extends MasterEquipBagDialogUI {
  private kinds!: UITab<TabPageWItem>;
  private pieces!: UIList<MasterEquipGoodsItem>;

  protected override initUI(): void {
    this.pieces = UIList.SetUIList(this, this.boxGoods, MasterEquipGoodsItem);
    this.pieces.SetSpace(10, 12);
    this.pieces.SetItemOffset(2, 10);
    this.pieces.isFillGrid = true;
    this.kinds = UITab.SetUITab(this, this.boxTab, TabPageWItem, null, this.Refresh, false);
    this.kinds.SetTabSize(90, 52);
    this.kinds.SetSpace(3);
    this.kinds.array = [
      UITab.GetItemData(all, '全 部'),
      ...equipKindArr.map((kind, index) => UITab.GetItemData(kind, kindNames[index])),
    ];
    // Comes last, because Refresh reads the chosen tab and fills the list of pieces, so both must
    // exist.
    this.kinds.selectedIndex = 0;
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btn, this.compose);
  }

  protected override Refresh(): void {
    const { childId: kind, name } = this.kinds.selectData;
    const pieces = GoodsManager.instance.getBagRoleEquipList(kind);
    this.pieces.array = pieces.sort(ItemConst.SortEquip);
    this.emptyTxt.visible = pieces.length === 0;
    // Tab names are spaced for looks: '武 器' becomes '武器' within the sentence.
    this.emptyTxt.text = `主公,还没有${kind === all ? '主公装备' : name.replace(' ', '')}哦~`;
    const canCompose = MasterEquipManager.instance.composePlan !== null;
    this.btn.gray = !canCompose;
    this.SetRedPoint(this.btn, canCompose);
  }

  /**
   * Reads the plan again at the click. Without one the dialog stays open and only a tip appears.
   */
  private compose(): void {
    const { composePlan } = MasterEquipManager.instance;
    if (!composePlan) {
      TipsUtil.showTips('暂无可合成装备');
      return;
    }
    this.dispatchEvent(ModuleCommand.OPEN_ROLE_EQUIP_AUTO_COMPOSE_DIALOG, composePlan);
    this.close();
  }
}
