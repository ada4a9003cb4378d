import { roleState } from '#core/roleState';
import { ColorUtil } from '#core/util/ColorUtil';
import { textColor } from '#core/util/palette';
import { DataCenter } from '#modules/start/login/DataCenter';
import { WarRoleNameItemUI } from '#res/war/WarRoleNameItemUI';
import type { p_war_march } from '../warsMessages.ts';

const fullBar = 96;

/** Over an army on the battlefield. */
export class WarRoleNameItem extends WarRoleNameItemUI {
  setArmy({ actor_name, actor_id, family_id, flag_name }: p_war_march): void {
    const isAlly = family_id > 0 && family_id === DataCenter.myFamilyId;
    this.roleNameTxt.text = actor_name;
    this.roleNameTxt.color = actor_id === roleState.myRoleID ? textColor.goodOnNight : ColorUtil.WHITE;
    this.flag.visible = flag_name !== '';
    this.flag.skin = `warFight/flag${isAlly ? 2 : 1}.png`;
    this.flagName.text = flag_name;
  }

  /** As in other fights: green for whom the player sides with, red for his enemies. */
  set isFriend(value: boolean) {
    this.hpImg.skin = `common/img_war_hp_${value ? 2 : 1}.png`;
  }

  /** In percent. */
  updateBlood(value: number): void {
    this.hpImg.width = (fullBar * Math.max(0, Math.min(100, value))) / 100;
  }

  updateWinCnt(count: number): void {
    this.killNum.text = count > 0 ? `${count}连胜` : '';
  }
}
