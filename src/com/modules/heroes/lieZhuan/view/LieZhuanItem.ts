/*
 * Draws one group as a card with its picture, title, progress and red point, and opens that group
 * when tapped. The list hands over the data through UpdateItem, which also keeps the group for the
 * tap.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { UrlConfig } from '#core/UrlConfig';
import { LieZhuanItemUI } from '#res/liezhuan/LieZhuanItemUI';
import { UIProgressBar } from '#ui/controls/UIProgressBar';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import type { LieZhuanVo } from '../LieZhuanVo.ts';

/** A group of heroes, and how far their biographies have come. */
export class LieZhuanItem extends LieZhuanItemUI {
  private group!: LieZhuanVo | null;
  private progress!: UIProgressBar;

  protected override initData(): void {
    this.group = null;
  }

  protected override initUI(): void {
    this.progress = UIProgressBar.SetUIProgressBar(this, this.bar);
  }

  protected override addClick(): void {
    // The group is read when the tap comes, so a card that has been given other data opens the
    // group it shows now.
    this.addOnClick(this, this, () => this.dispatchEvent(ModuleCommand.OPEN_LIE_ZHUAN_UPDATE_DIALOG, this.group));
  }

  UpdateItem({ data: group }: UIListItemData<LieZhuanVo>): void {
    this.group = group;
    this.pic.skin = `${UrlConfig.LIE_ZHUAN_UI_URL}book_pic_${group.group_id}.png`;
    this.titleImg.skin = `${UrlConfig.LIE_ZHUAN_UI_URL}book_title_${group.group_id}.png`;
    // The bar compares the sum of the heroes' levels with the most the group can reach.
    this.progress.SetValue(group.totalLv, group.fullLv);
    this.SetRedPoint(this, group.isRed, this.width - 30, 0);
  }
}
