/*
 * Draws one box of the field and asks for its opening at a tap. `UpdateItem` draws what the server
 * has told, while `showOpen` runs ahead of it and leaves the stored box untouched, so the next
 * update can close the box again.
 */
import type { p_kv3 } from '#core/net/sharedRecords';
import { UrlConfig } from '#core/UrlConfig';
import { HuntActivityBoxItemUI } from '#res/huntActivity/HuntActivityBoxItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { BoxState, HuntActivityDataCenter } from '../HuntActivityDataCenter.ts';

/** The best boxes lie in the middle of the field. */
const bestBoxes: readonly number[] = [15, 16, 21, 22];

/** A box of the hunt. */
export class HuntActivityBoxItem extends HuntActivityBoxItemUI {
  private box!: p_kv3 | null;

  protected override initData(): void {
    this.box = null;
  }

  protected override addClick(): void {
    this.addOnClick(this, this.boxImg, () => {
      // A box that is open, or not filled yet, sends nothing.
      if (this.box?.three === BoxState.Closed) HuntActivityDataCenter.instance.openBox(this.box.key);
    });
  }

  UpdateItem({ data: box }: UIListItemData<p_kv3>): void {
    this.box = box;
    // When all are open, new boxes wait behind the lock.
    this.show(box.three === BoxState.Open && !HuntActivityDataCenter.instance.isAllOpen);
  }

  showOpen(): void {
    this.show(true);
  }

  private show(isOpen: boolean): void {
    const state = isOpen ? 'open' : 'normal';
    // An open box of kind 2 shows `box_type_2_open.png`; without a box, kind 1 stands in.
    this.boxImg.skin = UrlConfig.getResUIUrl('huntActivity', `box_type_${this.box?.val ?? 1}_${state}.png`);
    this.boxImg.alpha = isOpen ? 0.6 : 1;
    const isBest = bestBoxes.includes(this.box?.key ?? 0);
    this.SetLight('boxEff', this.lightBox, isBest && !isOpen);
  }
}
