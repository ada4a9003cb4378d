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

/** A reward of a tier: `status_1` of the one for everybody, `status_2` of the one that the deluxe edition adds. */
export interface MakesReward {
  readonly row: ConfigManager.cfg_fuli_token;
  readonly isBuy: boolean;
  readonly status_1: number;
  readonly status_2: number;
}

const { SPECIAL_FUND } = PanelEventConstants;

/** War orders: passes whose tiers reward how far a player has come, and more so whoever has bought their edition. */
export class WarMakesDataCenter {
  // What a pass goes by: chapters of the campaign, stars of the trial tower, the lord's level.
  static readonly WAR_MAKES_TYPE_1 = 1;
  static readonly WAR_MAKES_TYPE_2 = 2;
  static readonly WAR_MAKES_TYPE_3 = 3;

  // What is fetched: a reward of a tier, or one for the whole server.
  static readonly WAR_MAKES_BUY_TYPE_1 = 1;
  static readonly WAR_MAKES_BUY_TYPE_3 = 3;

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

  /** Its rewards as the table lists them. */
  getRewards(type: number, { level, is_buy: isBuy, normal_list, buy_list }: p_fuli_token_info): MakesReward[] {
    const rows = ConfigManager.cfg_fuli_tokenByLevelCache.get(`${type}_${level}`) ?? [];
    return rows.map((row) => ({
      row,
      isBuy,
      status_1: stateOf(row, normal_list),
      status_2: stateOf(row, buy_list),
    }));
  }

  /** How many rewards of each tier wait, on its own tab and on that of its pass. */
  checkTokenRedPoint(): void {
    for (const [type, { list }] of this.passes) {
      const key = keyOf.get(type);
      if (!key) continue;
      const isOpen = SystemAccess.isOpen(SPECIAL_FUND, key);
      let sum = 0;
      for (const tier of list) {
        const ready = isOpen ? this.getRewards(type, tier).filter(isReady).length : 0;
        RedPointMgr.ins.SetRedData(key, tier.level, ready);
        sum += ready;
      }
      RedPointMgr.ins.SetRedData(SPECIAL_FUND, key, sum);
    }
  }
}

/** The tab of each pass, whose red points have the same ids. */
const keyOf: ReadonlyMap<number, number> = new Map([
  [WarMakesDataCenter.WAR_MAKES_TYPE_1, WelfareConst.KEY_WELFARE_WAR_MAKES],
  [WarMakesDataCenter.WAR_MAKES_TYPE_2, WelfareConst.KEY_WELFARE_TRIAL_MAKES],
  [WarMakesDataCenter.WAR_MAKES_TYPE_3, WelfareConst.KEY_WELFARE_LV_MAKES],
]);

/** The deluxe edition of a tier. */
export const editionOf = (type: number, level: number) => ConfigManager.cfg_fuli_token_typeCache.get(type)?.get(level);

/** How far the player has come in what a pass goes by. */
export function makesProgress(type: number): number {
  if (type === WarMakesDataCenter.WAR_MAKES_TYPE_1) return hooks.progress.campaignPass() || 1;
  if (type === WarMakesDataCenter.WAR_MAKES_TYPE_2) return hooks.progress.trialStars();
  return roleState.myLevel;
}

/** The server tells what is fetched. What has been reached since then is known here first. */
function stateOf({ type, rewards_id, condition }: ConfigManager.cfg_fuli_token, states: readonly p_kv[]): number {
  const told = states.find(({ key }) => key === rewards_id)?.val ?? MissionStatus.Running;
  if (told !== MissionStatus.Running) return told;
  return condition <= makesProgress(type) ? MissionStatus.Ready : MissionStatus.Running;
}

/** Nothing is left to take, also from the deluxe edition. */
export const isDone = ({ status_1, status_2 }: MakesReward) =>
  status_1 === MissionStatus.Taken && status_2 === MissionStatus.Taken;

export const isReady = ({ isBuy, status_1, status_2 }: MakesReward) =>
  status_1 === MissionStatus.Ready || (isBuy && status_2 === MissionStatus.Ready);
