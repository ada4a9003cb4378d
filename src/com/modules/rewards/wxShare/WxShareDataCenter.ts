import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { DispatchManager } from '#core/DispatchManager';
import { hooks } from '#core/hooks';
import { request } from '#core/net/send';
import type { p_kv3 } from '#core/net/sharedRecords';
import { perRole } from '#core/perRole';
import { engine } from '#engine/Engine';
import { host } from '#engine/platform/host';
import { MissionStatus } from '#modules/start/mission/missions';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import {
  m_share_fetch_tos,
  type m_share_info_toc,
  m_share_info_tos,
  m_share_single_fetch_tos,
  type m_share_single_info_toc,
  m_share_single_info_tos,
  m_sys_concern_info_tos,
} from './wxShareMessages.ts';

/** How long the platform's invitation window takes before the server is told. */
const inviteMs = 1000;

/** The rewards for inviting friends. */
export class WxShareDataCenter {
  static readonly SHARE_CALL = 1;
  // These are also the tabs of the dialog, and the sub ids of their red points.
  static readonly SHARE_DIALY = 2;
  static readonly SHARE_LEVEL = 3;

  // `type` of requests about the single invited friend.
  static readonly SINGLE_BUY = 1;
  static readonly SINGLE_GET_REWARD = 2;

  static readonly news = [ModuleCommand.UPDATE_SHARE_SINGLE_INFO];

  static get instance(): WxShareDataCenter {
    return perRole(WxShareDataCenter);
  }

  info: m_share_info_toc | null = null;
  /** The state of the invitation of a single friend. */
  singleInfo: m_share_single_info_toc | null = null;

  readonly m_share_info_tos = request(m_share_info_tos);
  readonly m_share_single_info_tos = request(m_share_single_info_tos);
  readonly m_share_single_fetch_tos = request(m_share_single_fetch_tos, 'type', 'id');
  readonly m_sys_concern_info_tos = request(m_sys_concern_info_tos, 'is_concern');
  readonly m_share_fetch_tos = request(m_share_fetch_tos, 'type', 'id');

  /** Replaces the rewards of a kind, as each answer brings all of them. */
  setRewards(type: number, rewards: p_kv3[]): void {
    if (!this.info) return;
    if (type === WxShareDataCenter.SHARE_LEVEL) this.info.level_list = rewards;
    else this.info.daily_list = rewards;
  }

  /** The number of today's invitations, as far as it is known: that of the highest reward that has been reached. */
  get invitations(): number {
    const reached = (this.info?.daily_list ?? []).filter(({ val }) => val !== MissionStatus.Running);
    return Math.max(0, ...reached.map(({ key }) => ConfigManager.cfg_share_daily_rewardCache.get(key)?.times ?? 0));
  }

  GetDailyRewardInfo(id: number): p_kv3 | undefined {
    return this.info?.daily_list.find(({ key }) => key === id);
  }

  GetLevelRewardInfo(id: number): p_kv3 | undefined {
    return this.info?.level_list.find(({ key }) => key === id);
  }

  invite(): void {
    const tell = () => this.m_share_fetch_tos(WxShareDataCenter.SHARE_CALL, 0);
    if (!host.isMiniGame) {
      tell();
      return;
    }
    hooks.platform.call('openInviteDialog');
    // The line may be cut while the host's window is open: then the server is told when it is back.
    const tellSurely = () => {
      if (!tell()) DispatchManager.addEventListenerOnce(ModuleCommand.RECONNECT_SUCCESS, this, tellSurely);
    };
    engine.timer.once(inviteMs, this, tellSurely);
  }

  CheckRedpoint(): void {
    const { SHARE_DIALY, SHARE_LEVEL } = WxShareDataCenter;
    const mark = (subId: number, rewards: readonly p_kv3[] = []) => {
      const isRed = rewards.some(({ val }) => val === MissionStatus.Ready);
      RedPointMgr.ins.SetRedData(PanelEventConstants.WX_SHARE_SECOND, subId, isRed);
    };
    mark(SHARE_DIALY, this.info?.daily_list);
    mark(SHARE_LEVEL, this.info?.level_list);
  }
}
