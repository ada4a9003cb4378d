import { ModuleCommand } from '#core/constants/ModuleCommand';
import { GameValues } from '#core/GameValues';
import { GlobalConfig } from '#core/GlobalConfig';
import { UrlConfig } from '#core/UrlConfig';
import { StringUtil } from '#core/util/StringUtil';
import type { Sprite } from '#engine/display/Sprite';
import { rewardHooks } from '#modules/items/common/rewardHooks';
import { CommonForeverPrivilegeItemUI } from '#res/common/CommonForeverPrivilegeItemUI';

const badgeName = 'Privilegeshow';

/** The badge of a permanent privilege on the screens where it helps, with the rewards that it has put aside. */
export class CommonForeverPrivilegeItem extends CommonForeverPrivilegeItemUI {
  type!: number;

  protected override initData(type = -1): void {
    this.type = type;
  }

  protected override initUI(): void {
    this.drawAnew();
  }

  protected override addClick(): void {
    this.addOnClick(this, this, () => {
      this.dispatchEvent(ModuleCommand.OPEN_FOREVER_PRIVILEGE_INFO_DIALOG, { type: this.type });
    });
  }

  /** Hides the badge when the tables don't know the privilege, or in versions without payments. */
  protected override Refresh(): void {
    const privilege = rewardHooks.privileges.getInfoVo(this.type);
    this.visible = GlobalConfig.showRecharge && privilege !== null;
    if (!privilege) return;
    const { listedRewards, is_rewards, is_show_save, isActivate } = privilege;
    this.reserve.setView(privilege);
    const [reward] = listedRewards;
    if (reward) {
      this.imgIcon.skin = UrlConfig.getGoodsIconByTypeId(reward.type_id);
      // The word before the amount tells that it isn't what the player owns: he gets it by buying the privilege.
      const stored = isActivate ? '已存' : '可购';
      const state = is_rewards ? stored : '特权+';
      this.shownum.text = state + StringUtil.numberToString(GameValues.gold(reward.num, reward.type_id));
    }
    this.imgMask.visible = !is_show_save;
    this.imgIcon.visible = this.shownum.visible = is_show_save && reward !== undefined;
  }

  /**
   * Shows the badge of a privilege on a node, which has only one. A distance or scale of 0 stays as it is; without a
   * type the badge hides.
   */
  static newInstance(parent: Sprite | null, type = -1, x = 0, y = 0, scale = 0): CommonForeverPrivilegeItem | null {
    if (!parent) return null;
    let badge = parent.getChildByName(badgeName) as CommonForeverPrivilegeItem | null;
    if (type <= 0) {
      // Without its type, since the next change of its privilege would show the badge again.
      if (badge) Object.assign(badge, { type: -1, visible: false });
      return badge;
    }
    if (badge) {
      badge.type = type;
      badge.drawAnew();
    } else {
      badge = parent.addChild(new CommonForeverPrivilegeItem(type));
      badge.name = badgeName;
    }
    if (x !== 0) badge.x = x;
    if (y !== 0) badge.y = y;
    if (scale > 0) badge.scale(scale);
    return badge;
  }
}
