import type { RewardPrivilege } from '#modules/items/common/rewardHooks';
import { ForeverPrivilegeItemUI } from '#res/foreverPrivilege/ForeverPrivilegeItemUI';
import { fillFromBelow } from '#ui/fillFromBelow';

/** A glass ball that fills with what a privilege puts aside. */
export class ForeverPrivilegeItem extends ForeverPrivilegeItemUI {
  setView({ privilege_id, reserve, isActivate, isReady }: RewardPrivilege): void {
    fillFromBelow(this.fillBox, reserve);
    this.imgIcon.skin = `foreverPrivilege/${privilege_id}.png`;
    this.activeImg.visible = isActivate;
    this.SetRedPoint(this, isReady, this.width - 22, 4);
  }
}
