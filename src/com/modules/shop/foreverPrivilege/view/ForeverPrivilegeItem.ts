import type { RewardPrivilege } from '#modules/items/common/rewardHooks';
import { ForeverPrivilegeItemUI } from '#res/foreverPrivilege/ForeverPrivilegeItemUI';
import { fillFromBelow } from '#ui/controls/fillFromBelow';

/** A glass ball that fills with what a privilege puts aside. */
export class ForeverPrivilegeItem extends ForeverPrivilegeItemUI {
  setView({ privilege_id, reserve, isActivate, isReady }: RewardPrivilege): void {
    fillFromBelow(this.fillBox, reserve);
    this.ShowEffectCenter('tequan_qiu', this.fillBox, true);
    this.showSurface(reserve);
    this.imgIcon.skin = `foreverPrivilege/${privilege_id}.png`;
    this.SetLight('tequan_kuang', this.frame, isActivate);
    this.SetRedPoint(this, isReady, this.width - 22, 4);
  }

  /** Draws the surface of the liquid, as wide as the ball is at that height. */
  private showSurface(reserve: number): void {
    const height = 2 * reserve - 1;
    this.SetLight('tequan_fenjiexian', this.surface, reserve > 0 && reserve < 1);
    this.surface.y = this.height * (1 - reserve);
    this.surface.scaleX = Math.sqrt(Math.max(0, 1 - height ** 2));
  }
}
