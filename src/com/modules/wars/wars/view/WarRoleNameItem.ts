import { roleState } from '#core/roleState';
import { ColorUtil } from '#core/util/ColorUtil';
import { textColor } from '#core/util/palette';
import { DataCenter } from '#modules/start/login/DataCenter';
import { WarRoleNameItemUI } from '#res/war/WarRoleNameItemUI';
import type { p_war_march } from '../warsMessages.ts';

const fullBar = 96;

/** The name plate of an army on the battlefield, with its life. */
export class WarRoleNameItem extends WarRoleNameItemUI {
  setArmy({ actor_name, actor_id, family_id, flag_name }: p_war_march): void {
    const isAlly = family_id > 0 && family_id === DataCenter.myFamilyId;
    this.roleNameTxt.text = actor_name;
    this.roleNameTxt.color = actor_id === roleState.myRoleID ? textColor.goodOnNight : ColorUtil.WHITE;
    this.flag.visible = flag_name !== '';
    this.flag.skin = `warFight/flag${isAlly ? 2 : 1}.png`;
    this.flagName.text = flag_name;
  }

  /** Green for the side that the player wants to win, red for the other one, as in all fights. */
  set isFriend(value: boolean) {
    this.hpImg.skin = `common/img_war_hp_${value ? 2 : 1}.png`;
  }

  /** `value` is in percent. */
  updateBlood(value: number): void {
    this.hpImg.width = (fullBar * Math.max(0, Math.min(100, value))) / 100;
  }

  updateWinCnt(count: number): void {
    this.killNum.text = count > 0 ? `${count}连胜` : '';
  }
}
