/*
 * Adds up the gains of the worn pieces and lists them. All of it happens in onOpen, so nothing
 * here redraws the list while the dialog stays open.
 */
import { gainsOf, isForAll, sumOf } from '#modules/gear/equip/commanderGains';
import { CsgdWarEquipAllAttrDialogUI } from '#res/warEquip/CsgdWarEquipAllAttrDialogUI';
import { UIList } from '#ui/lists/UIList';
import { CsgdWarEquipAttrItem, lineOf } from '../view/CsgdWarEquipAttrItem.ts';
import { WarEquipDataCenter } from '../WarEquipDataCenter.ts';

/** What all worn pieces give together: first to all heroes, then to those of each career. */
export class CsgdWarEquipAllAttrDialog extends CsgdWarEquipAllAttrDialogUI {
  override onOpen(): void {
    const slots = WarEquipDataCenter.kinds.map((kind) => WarEquipDataCenter.instance.slotOf(kind));
    const gains = sumOf(slots.flatMap(({ put_kind, color }) => gainsOf(put_kind, color)));
    // True counts as 1, so the result is -1 if only the first gain is for all, which puts it in
    // front. Equal ones keep their order, as the sort is stable.
    gains.sort((one, other) => Number(isForAll(other)) - Number(isForAll(one)));
    const list = UIList.SetUIList(this, this.attrBox, CsgdWarEquipAttrItem);
    list.SetSpace(0, 6);
    list.array = gains.map(lineOf);
    this.emptyTips.UpdateInfo('暂无属性');
    this.emptyTips.visible = gains.length === 0;
  }
}
