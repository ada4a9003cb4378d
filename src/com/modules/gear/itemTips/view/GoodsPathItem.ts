/*
 * Shows either a box from the bag or a system as a way to an item, and sets what a tap does. Both
 * branches set the visibility of the same four parts, because an entry may be filled again with
 * data of the other sort.
 */
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { GoodsPathItemUI } from '#res/bag/GoodsPathItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { waitsFor } from '#ui/waitsFor';
import { followPath, iconOf, isMereHint, isOpen, type ObtainPath } from '../obtainPaths.ts';

/** One way to an item: a system that gives it, or a box in the bag. The list's parameter is the item's type. */
export class GoodsPathItem extends GoodsPathItemUI {
  private go!: () => void;

  protected override addClick(): void {
    // The arrow reads the action at the time of the tap. Passing the field itself would hand over
    // the value from now, before any update has set it.
    for (const button of [this.goBtn, this.lock]) this.addOnClick(this, button, () => this.go());
  }

  UpdateItem({ data, parameter }: UIListItemData<GoodsVO | ObtainPath, number>): void {
    if (data instanceof GoodsVO) this.showBox(data);
    else this.showPath(data, parameter);
  }

  private showBox(box: GoodsVO): void {
    this.goodsItem.SetData(box);
    this.goodsItem.isPathBtn = false;
    this.goodsItem.visible = this.goBtn.visible = true;
    this.icon.visible = this.lock.visible = false;
    this.conditionTxt.text = '';
    this.showTexts('背包', `${box.name}可获得`, '使用');
    // The box's own tip opens, from which it can be used.
    this.go = () => TipsUtil.ShowGoodsVoToTips(box, true, false, null, false);
  }

  private showPath(path: ObtainPath, typeId: number): void {
    const icon = iconOf(path);
    this.goodsItem.visible = false;
    this.icon.visible = icon !== '';
    this.icon.skin = icon;
    const leadsOn = !isMereHint(path);
    // A mere hint shows neither button. Any other way shows the lock while its system is closed;
    // once open, it shows the button if its row asks for one.
    this.goBtn.visible = leadsOn && path.is_show_btn > 0 && isOpen(path);
    this.lock.visible = leadsOn && !isOpen(path);
    // Relies on the lock having been set just above, so the condition appears only beside a lock.
    this.conditionTxt.text = this.lock.visible ? waitsFor(path.eventId, path.childId) : '';
    this.showTexts(path.systemName, path.desc, path.btnName);
    // The lock leads here too, so followPath is also called for ways that aren't open yet.
    this.go = () => followPath(path, typeId);
  }

  private showTexts(name: string, desc: string, button: string): void {
    this.nameTxt.text = name;
    this.descTxt.text = desc;
    this.goBtn.label = button;
  }
}
