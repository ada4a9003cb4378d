/*
 * Fills a ball from the bottom up to the share that a privilege has put aside, and marks whether
 * it is active or ready.
 */
import { Rectangle } from '#engine/geom/Rectangle';
import { ForeverPrivilegeItemUI } from '#res/foreverPrivilege/ForeverPrivilegeItemUI';
import type { RewardPrivilege } from '../../common/rewardHooks.ts';

/** A glass ball that fills with what a privilege puts aside. */
export class ForeverPrivilegeItem extends ForeverPrivilegeItemUI {
  setView({ privilege_id, reserve, isActivate, isReady }: RewardPrivilege): void {
    const { width, height } = this;
    // Reserve is a fraction from 0 to 1. With height 100 and reserve 0.3, empty is 70: the box
    // moves down by 70 and its window starts at 70, so the lowest 30 show without the picture
    // shifting.
    const empty = height * (1 - reserve);
    this.fillBox.y = empty;
    this.fillBox.scrollRect = new Rectangle(0, empty, width, height - empty);
    this.imgIcon.skin = `foreverPrivilege/${privilege_id}.png`;
    this.activeImg.visible = isActivate;
    this.SetRedPoint(this, isReady, width - 22, 4);
  }
}
