import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { RankKeys } from '#core/constants/RankKeys';
import { hooks } from '#core/hooks';
import { request } from '#core/net/send';
import type { p_kv } from '#core/net/sharedRecords';
import { perRole } from '#core/perRole';
import { changesWith } from '#core/reading';
import { FightDataCenter } from '#modules/campaign/fight/FightDataCenter';
import { rankHooks } from '#modules/people/rank/rankHooks';
import { ShopDataCenter } from '#modules/shop/shop/ShopDataCenter';
import { ShopVO } from '#modules/shop/shop/ShopVO';
import {
  m_climb_tower_attr_tos,
  type m_climb_tower_fight_result_toc,
  type m_climb_tower_info_toc,
  m_climb_tower_info_tos,
  m_climb_tower_power_tos,
  m_climb_tower_reset_tos,
  m_climb_tower_reward_tos,
  type m_climb_tower_sweep_toc,
  m_climb_tower_sweep_tos,
} from './trialMessages.ts';

type Pass = ConfigManager.cfg_climb_tower;

/** The trial tower: how far the role has come, and how its last fight and sweep have ended. */
export class TrialDataCenter {
  /** Columns of a floor with the stars of a pass, by its difficulty less one. */
  static readonly difficultStarArr = ['simple_star', 'normal_star', 'hard_star'] as const;
  /** Columns of a pass or a floor with rewards, by the difficulty less one. */
  static readonly difficultRewardArr = ['simple_rewards_', 'normal_rewards_', 'hard_rewards_'] as const;
  /** A sweep has ended that the tower hasn't shown yet. */
  static isShowSweep = false;
  static readonly news = [ModuleCommand.UPDATE_TRIAL_INFO];

  static get instance(): TrialDataCenter {
    return perRole(TrialDataCenter);
  }

  info: m_climb_tower_info_toc | null = null;
  startInfo: m_climb_tower_fight_result_toc | null = null;
  sweepInfo: m_climb_tower_sweep_toc | null = null;
  /** The player doesn't watch his fights: the server decides them at once. */
  isPassFight = false;
  /** The bonus that was just bought still flies to its place: the tower waits before it shows the new sum. */
  isShowBuffEffect = false;

  /** Also tells the shops for golden equipment, whose goods depend on the best week's stars. */
  SetInfo(info: m_climb_tower_info_toc | null): void {
    this.info = info;
    if (!info) return;
    const { GOLD_EQUIP_ONE_SHOP, GOLD_EQUIP_TWO_SHOP, GOLD_EQUIP_THREE_SHOP, GOLD_EQUIP_FOUR_SHOP } = ShopVO;
    for (const shop of [GOLD_EQUIP_ONE_SHOP, GOLD_EQUIP_TWO_SHOP, GOLD_EQUIP_THREE_SHOP, GOLD_EQUIP_FOUR_SHOP]) {
      ShopDataCenter.instance.updateShopOtherLimite(shop, info.history_week_star);
    }
  }

  // ---- questions ----

  /** The pass to fight next; the last one when the tower is cleared. */
  get nextPass(): Pass | undefined {
    const { cfg_climb_towerCache: passes } = ConfigManager;
    return passes.get(Math.min((this.info?.cur_pass ?? 0) + 1, passes.size));
  }

  /** What has to be done to win a pass, as `GameValues.getvictoryMacroDesc` takes it. */
  getCondition(type: number, cfg: Pass): string {
    if (type === 2) return cfg.normal_victory_condition;
    return type === 3 ? cfg.hard_victory_condition : cfg.simple_victory_condition;
  }

  /** The pass with the difficulty at which it was cleared in this run. */
  GetPassInfo(pass: number): p_kv | undefined {
    return this.info?.pass_status.find(({ key }) => key === pass);
  }

  /** How many rewards of a floor's box the player has taken. */
  GetFloorRewardStatus(floor: number): number {
    return this.info?.floor_reward_list.find(({ key }) => key === floor)?.val ?? 0;
  }

  /** The best floor that the role has finished: systems wait for it. */
  GetHistoryFloor(): number {
    const passes = ConfigManager.cfg_climb_towerCache;
    const best = this.info?.history_max_pass ?? 0;
    const floor = passes.get(best)?.floor ?? 0;
    // A floor counts when its last pass is won.
    return floor > 0 && passes.get(best + 1)?.floor === floor ? floor - 1 : floor;
  }

  GetHistoryStar(): number {
    return this.info?.history_week_star ?? 0;
  }

  // ---- requests ----

  readonly m_climb_tower_info_tos = request(m_climb_tower_info_tos);
  readonly m_climb_tower_sweep_tos = request(m_climb_tower_sweep_tos, 'sweep_type');
  readonly m_climb_tower_attr_tos = request(m_climb_tower_attr_tos, 'star');
  readonly m_climb_tower_reward_tos = request(m_climb_tower_reward_tos);
  readonly m_climb_tower_reset_tos = request(m_climb_tower_reset_tos);
  readonly m_climb_tower_power_tos = request(m_climb_tower_power_tos, 'new_pass');

  m_fight_start_pass_tos(matchType: number, pass: number, difficulty: number): void {
    FightDataCenter.instance.m_fight_start_pass_tos(matchType, pass, [], [difficulty]);
  }
}

hooks.progress.trialFloor = () => TrialDataCenter.instance.GetHistoryFloor();
hooks.progress.trialStars = () => TrialDataCenter.instance.GetHistoryStar();
hooks.progress.trialPass = () => TrialDataCenter.instance.info?.cur_pass ?? 0;
rankHooks.liveValues
  .set(RankKeys.RANK_KEY_CLIMB_TOWER, () => {
    changesWith(ModuleCommand.UPDATE_TRIAL_INFO);
    return TrialDataCenter.instance.info?.week_star ?? 0;
  })
  .set(RankKeys.RANK_KEY_CLIMB_TOWER_HISTORY, () => {
    changesWith(ModuleCommand.UPDATE_TRIAL_INFO);
    return TrialDataCenter.instance.GetHistoryStar();
  });
