import { ConfigManager } from '#core/config/ConfigManager';
import { roleState, secondsUntil } from '#core/roleState';
import type { p_family_hongbao_fetch } from './familyRedPackMessages.ts';

/** A packet that somebody has sent to the legion, as the player stands to it. */
export class FamilyRedPackFetchVo {
  static readonly STATE_CAN_GET = 1;
  static readonly STATE_IS_GET = 2;
  /** All shares are taken. */
  static readonly STATE_COMPLETE = 3;

  data!: p_family_hongbao_fetch;
  nowState = FamilyRedPackFetchVo.STATE_CAN_GET;
  /** The role id of the player with the largest share; 0 while shares are left. */
  gooldLuckId = 0;

  constructor(record: p_family_hongbao_fetch) {
    this.SetInfo(record);
  }

  /** The shares of a packet that is used up are shown from the largest to the smallest. */
  SetInfo(record: p_family_hongbao_fetch): void {
    const { STATE_CAN_GET, STATE_IS_GET, STATE_COMPLETE } = FamilyRedPackFetchVo;
    const { role_list: shares, total_num } = record;
    const isComplete = shares.length === total_num;
    if (isComplete) shares.sort((one, other) => other.reward_num - one.reward_num);
    this.data = record;
    this.gooldLuckId = isComplete ? (shares[0]?.role_id ?? 0) : 0;
    if (isComplete) this.nowState = STATE_COMPLETE;
    else this.nowState = this.ownShare ? STATE_IS_GET : STATE_CAN_GET;
  }

  get ownShare() {
    return this.data.role_list.find(({ role_id }) => role_id === roleState.myRoleID);
  }

  get time(): number {
    return this.data.end_time;
  }

  get timeLeft(): number {
    return secondsUntil(this.time);
  }

  get bless(): string {
    return ConfigManager.cfg_family_hongbao_blessingCache.get(this.data.blessing_id)?.content ?? '';
  }

  checkTimeOut(): boolean {
    return this.timeLeft === 0;
  }
}
