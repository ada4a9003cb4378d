/*
 * Lists the equipment in the bag that asks for a higher level than the hero has, and offers a way
 * to the tab where he can gain levels. The list is made at opening, from the bag as it is then.
 */
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import type { p_hero } from '#core/net/sharedRecords';
import { GoodsManager } from '#modules/items/bag/GoodsManager';
import { EquipNotUploadDialogUI } from '#res/equip/EquipNotUploadDialogUI';
import { UIList } from '#ui/lists/UIList';
import { EquipDataCenter } from '../EquipDataCenter.ts';
import { EquipLoadItem } from '../view/EquipLoadItem.ts';

/** The tab on which heroes gain levels. */
const levelTab = 1;

/** Tells which equipment of the bag a hero could wear if only he had a higher level. */
export class EquipNotUploadDialog extends EquipNotUploadDialogUI {
  private pieces!: UIList<EquipLoadItem>;

  protected override initUI(): void {
    this.pieces = UIList.SetUIList(this, this.listBox, EquipLoadItem);
    this.pieces.SetSpace(0, 10);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.goUpLevel, () => {
      this.dispatchEvent(ModuleCommand.SKIP_TAB_HERO_INFO_DIALOG, levelTab);
      this.close();
    });
  }

  override onOpen({ level }: p_hero): void {
    const pieces = GoodsManager.instance.GetBagEquipList(ItemConst.TYPE_EQUIP);
    // The comparison is strict: for a hero of level 40, a piece that asks for 40 is left out and
    // one that asks for 41 is listed. filter yields a new array, so sorting it doesn't reorder the
    // one from the bag.
    this.pieces.array = pieces
      .filter(({ item }) => item.min_hero_lv > level)
      .sort(EquipDataCenter.bestFirst)
      .map((goods) => ({ goods, isHideBtn: true }));
  }
}
