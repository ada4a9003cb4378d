import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { WelfareConst } from '#core/constants/WelfareConst';
import { hooks } from '#core/hooks';
import { request } from '#core/net/send';
import type { p_kv } from '#core/net/sharedRecords';
import { perRole } from '#core/perRole';
import { roleState } from '#core/roleState';
import { SystemAccess } from '#core/SystemAccess';
import { MissionStatus } from '#modules/start/mission/missions';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import {
  m_fuli_token_buy_tos,
  m_fuli_token_fetch_tos,
  type m_fuli_token_info_toc,
  m_fuli_token_info_tos,
  type p_fuli_token_info,
} from './welfareMessages.ts';

/** A line of rewards: `status_1` is the state of the free ones, `status_2` of those that the deluxe edition adds. */
export interface MakesReward {
  readonly row: ConfigManager.cfg_fuli_token;
  readonly isBuy: boolean;
  readonly status_1: number;
  readonly status_2: number;
}

const { SPECIAL_FUND } = PanelEventConstants;

/**
 * War orders: passes whose tiers bring rewards for the player's progress, and more of them if he has bought the deluxe
 * edition.
 */
export class WarMakesDataCenter {
  // The passes, by what they count: chapters of the campaign, stars of the trial tower, levels of the role.
  static readonly WAR_MAKES_TYPE_1 = 1;
  static readonly WAR_MAKES_TYPE_2 = 2;
  static readonly WAR_MAKES_TYPE_3 = 3;

  // `op_type` of a request: takes the reward of a tier, or one for the whole server.
  static readonly WAR_MAKES_BUY_TYPE_1 = 1;
  static readonly WAR_MAKES_BUY_TYPE_3 = 3;

  /** The tabs of the passes, in their order. */
  static readonly pages: readonly number[] = [
    WelfareConst.KEY_WELFARE_LV_MAKES,
    WelfareConst.KEY_WELFARE_WAR_MAKES,
    WelfareConst.KEY_WELFARE_TRIAL_MAKES,
  ];

  static readonly news = [ModuleCommand.UPDATE_WELFARE_WAR_MAKES_INFO];

  static get instance(): WarMakesDataCenter {
    return perRole(WarMakesDataCenter);
  }

  private readonly passes = new Map<number, m_fuli_token_info_toc>();

  readonly m_fuli_token_info_tos = request(m_fuli_token_info_tos, 'type');
  readonly m_fuli_token_buy_tos = request(m_fuli_token_buy_tos, 'type', 'level');
  readonly m_fuli_token_fetch_tos = request(m_fuli_token_fetch_tos, 'type', 'level', 'id', 'op_type');

  askForAll(): void {
    for (const type of keyOf.keys()) this.m_fuli_token_info_tos(type);
  }

  setInfo(info: m_fuli_token_info_toc): void {
    this.passes.set(info.type, info);
  }

  getPass(type: number): m_fuli_token_info_toc | null {
    return this.passes.get(type) ?? null;
  }

  getTier(type: number, level: number): p_fuli_token_info | null {
    return this.getPass(type)?.list.find((tier) => tier.level === level) ?? null;
  }

  /** The rewards of a tier, in the order of the table. */
  getRewards(type: number, { level, is_buy: isBuy, normal_list, buy_list }: p_fuli_token_info): MakesReward[] {
    const rows = ConfigManager.cfg_fuli_tokenByLevelCache.get(`${type}_${level}`) ?? [];
    return rows.map((row) => ({
      row,
      isBuy,
      status_1: stateOf(row, normal_list),
      status_2: stateOf(row, buy_list),
    }));
  }

  /** Counts the rewards that can be taken, for the tab of each tier and for that of each pass. */
  checkTokenRedPoint(): void {
    for (const [type, { list }] of this.passes) {
      const key = keyOf.get(type);
      if (!key) continue;
      const isOpen = SystemAccess.isOpen(SPECIAL_FUND, key);
      let sum = 0;
      for (const tier of list) {
        const takeable = isOpen ? this.getRewards(type, tier).filter(canTake).length : 0;
        RedPointMgr.ins.SetRedData(key, tier.level, takeable);
        sum += takeable;
      }
      RedPointMgr.ins.SetRedData(SPECIAL_FUND, key, sum);
    }
  }
}

/** The ids of the passes' tabs. Their tiers have red points below these ids. */
const keyOf: ReadonlyMap<number, number> = new Map([
  [WarMakesDataCenter.WAR_MAKES_TYPE_1, WelfareConst.KEY_WELFARE_WAR_MAKES],
  [WarMakesDataCenter.WAR_MAKES_TYPE_2, WelfareConst.KEY_WELFARE_TRIAL_MAKES],
  [WarMakesDataCenter.WAR_MAKES_TYPE_3, WelfareConst.KEY_WELFARE_LV_MAKES],
]);

/** The row of a tier's deluxe edition. */
export const editionOf = (type: number, level: number) => ConfigManager.cfg_fuli_token_typeCache.get(type)?.get(level);

/** The player's progress in what a pass counts. */
export function makesProgress(type: number): number {
  if (type === WarMakesDataCenter.WAR_MAKES_TYPE_1) return hooks.progress.campaignPass() || 1;
  if (type === WarMakesDataCenter.WAR_MAKES_TYPE_2) return hooks.progress.trialStars();
  return roleState.myLevel;
}

/**
 * The state of a reward. The server tells which ones are taken; whether one has been reached since then, the client
 * knows itself.
 */
function stateOf({ type, rewards_id, condition }: ConfigManager.cfg_fuli_token, states: readonly p_kv[]): number {
  const told = states.find(({ key }) => key === rewards_id)?.val ?? MissionStatus.Running;
  if (told !== MissionStatus.Running) return told;
  return condition <= makesProgress(type) ? MissionStatus.Ready : MissionStatus.Running;
}

/** Whether all rewards of a line are taken, those of the deluxe edition included. */
export const isDone = ({ status_1, status_2 }: MakesReward) =>
  status_1 === MissionStatus.Taken && status_2 === MissionStatus.Taken;

/** Whether any reward of a line can be taken now. Those of the deluxe edition have to be bought first. */
export const canTake = ({ isBuy, status_1, status_2 }: MakesReward) =>
  status_1 === MissionStatus.Ready || (isBuy && status_2 === MissionStatus.Ready);
