import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { request } from '#core/net/send';
import type { p_kv } from '#core/net/sharedRecords';
import { perRole } from '#core/perRole';
import { MissionStatus } from '#modules/start/mission/missions';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { m_online_reward_fetch_tos } from './onlineRewardMessages.ts';

/** Gifts for staying in the game, one after the other. */
export class OnlineRewardDataCenter {
  static readonly news = [ModuleCommand.UPDATE_ONLINE_REWARD_INFO];

  static get instance(): OnlineRewardDataCenter {
    return perRole(OnlineRewardDataCenter);
  }

  /** When the next gift can be taken, in server seconds. */
  next_time = 0;
  /** The ids of the gifts, each with its `MissionStatus`. */
  reward_list: readonly p_kv[] = [];

  getRewardStateById(id: number): number {
    return this.reward_list.find(({ key }) => key === id)?.val ?? MissionStatus.Running;
  }

  setRewardStateById(id: number, state: number): void {
    const gift = this.reward_list.find(({ key }) => key === id);
    if (gift) gift.val = state;
  }

  /** The first gift that hasn't been taken; 0 if there is none. */
  getCurShowRewardID(): number {
    return this.reward_list.find(({ val }) => val !== MissionStatus.Taken)?.key ?? 0;
  }

  /** Whether several gifts are ready: one tap takes them all. */
  get hasSeveralReady(): boolean {
    return this.reward_list.filter(({ val }) => val === MissionStatus.Ready).length > 1;
  }

  isOnLineRewardRedPoint(): boolean {
    return this.getRewardStateById(this.getCurShowRewardID()) === MissionStatus.Ready;
  }

  checkOnlineRewardRedPoint(): void {
    RedPointMgr.ins.SetRedData(PanelEventConstants.ON_LINE_REWARD, 1, this.isOnLineRewardRedPoint());
  }

  getRewardCfgList(): ConfigManager.cfg_online_reward[] {
    return [...ConfigManager.cfg_online_rewardCache.values()].sort((a, b) => a.online_secs - b.online_secs);
  }

  readonly m_online_reward_fetch_tos = request(m_online_reward_fetch_tos, 'reward_id');
}
