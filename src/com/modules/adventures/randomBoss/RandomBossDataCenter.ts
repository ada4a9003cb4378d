import { ConfigManager } from '#core/config/ConfigManager';
import { MiscConst } from '#core/constants/MiscConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { RankKeys } from '#core/constants/RankKeys';
import { GameValues } from '#core/GameValues';
import { request } from '#core/net/send';
import { perRole } from '#core/perRole';
import { roleState } from '#core/roleState';
import { SystemAccess } from '#core/SystemAccess';
import type { m_world_boss_fight_result_toc } from '#modules/campaign/fight/fightMessages';
import { RankDataCenter } from '#modules/people/rank/RankDataCenter';
import { rankHooks } from '#modules/people/rank/rankHooks';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import {
  m_random_boss_in_tos,
  m_random_boss_info_tos,
  type m_random_boss_update_toc,
  type m_world_boss_buy_times_toc,
  m_world_boss_buy_times_tos,
  m_world_boss_fetch_tos,
  type m_world_boss_info_toc,
  m_world_boss_info_tos,
  m_world_boss_rewards_tos,
  m_world_boss_sweep_tos,
  type p_random_boss,
} from './randomBossMessages.ts';

/** How many attacks can be bought, as long as the server hasn't told how many were bought already. */
const buysBeforeInfo = 10;

/** The red point for rewards that wait, which stays when no attacks are left. */
const rewardDot = 1;

/** The state of a reward for damage: not reached, waiting to be taken, or taken. */
export const TierState = { Waiting: 0, Ready: 1, Taken: 2 } as const;

/** The world boss, whom the whole server fights, and the bosses that appear at random. */
export class RandomBossDataCenter {
  /** Where the world boss is fought, in `cfg_pvp_map`. */
  static readonly WORLD_BOSS_MAP_ID = 1_120_001;
  /** `type` of an update about a random boss that is gone. */
  static readonly UPDATE_BOSS_DELETE = 2;

  static readonly news = [
    ModuleCommand.UPDATE_WORLD_BOSS_DIALOG,
    ModuleCommand.UPDATE_WORLD_BOSS_REWARD_DIALOG,
    ModuleCommand.UPDATE_RANDOM_BOSS,
  ];

  static get instance(): RandomBossDataCenter {
    return perRole(RandomBossDataCenter);
  }

  world_boss_info: m_world_boss_info_toc | null = null;
  /** The player's last fight against the world boss. */
  world_boss_fight: m_world_boss_fight_result_toc | null = null;
  boss_info: readonly p_random_boss[] = [];

  // ---- requests ----

  readonly m_world_boss_info_tos = request(m_world_boss_info_tos);
  readonly m_world_boss_buy_times_tos = request(m_world_boss_buy_times_tos);
  readonly m_world_boss_sweep_tos = request(m_world_boss_sweep_tos);
  readonly m_world_boss_rewards_tos = request(m_world_boss_rewards_tos);
  /** Takes the reward of one tier of damage, or of all of them. */
  readonly m_world_boss_fetch_tos = request(m_world_boss_fetch_tos, 'id', 'is_all');
  readonly m_random_boss_info_tos = request(m_random_boss_info_tos);
  readonly m_random_boss_in_tos = request(m_random_boss_in_tos);

  // ---- what the server says ----

  setWorldBossBuyTimes({ buy_times, remind_times }: m_world_boss_buy_times_toc): void {
    if (this.world_boss_info) Object.assign(this.world_boss_info, { buy_times, remain_times: remind_times });
  }

  updateRandomBoss({ type, boss_info: boss }: m_random_boss_update_toc): void {
    const isSame = ({ boss_id }: p_random_boss) => boss_id === boss.boss_id;
    const place = this.boss_info.findIndex(isSame);
    if (type === RandomBossDataCenter.UPDATE_BOSS_DELETE) {
      this.boss_info = this.boss_info.filter((_, index) => index !== place);
    } else {
      this.boss_info = place < 0 ? [...this.boss_info, boss] : this.boss_info.with(place, boss);
    }
  }

  // ---- the world boss ----

  checkIsWorldBossSysOpen(isTips = false): boolean {
    return SystemAccess.isSysOpen(PanelEventConstants.RANDOM_BOSS, 0, isTips);
  }

  /** Whether the world boss can be fought now. */
  checkIsWorldBossAct(): boolean {
    const { start_time = 0, end_time = 0 } = this.world_boss_info ?? {};
    const now = roleState.serverTimeSeconds;
    return start_time < now && now < end_time && this.checkIsWorldBossSysOpen();
  }

  getWorldBossCanFightTimes(): number {
    return this.world_boss_info?.remain_times ?? 0;
  }

  /** How many attacks can still be bought. It can be below 0, when the table has changed since. */
  checkWorldBossCanBuyTimes(): number {
    if (!this.world_boss_info) return buysBeforeInfo;
    return MiscConst.world_boss_can_buy_times - this.world_boss_info.buy_times;
  }

  /** The price of the next attack; undefined when no more can be bought. */
  getWorldBossBuyNeedGold(): number | undefined {
    if (!this.world_boss_info) return 0;
    const price = MiscConst.world_boss_consume_gold[this.world_boss_info.buy_times];
    return price === undefined ? undefined : GameValues.gold(price);
  }

  /**
   * Whether a reward for the day's damage waits. The server's list may be older than the damage: reached tiers count as
   * well.
   */
  CheckWorldBossRewardPoint(): boolean {
    const hurt = this.world_boss_info?.acc_hurt ?? 0;
    return RankDataCenter.instance.worldBossSumReward.some(({ key, val }) => {
      const goal = ConfigManager.cfg_world_boss_hurt_rewardsCache.get(key)?.acc_hurt ?? Number.POSITIVE_INFINITY;
      return val === TierState.Ready || (val === TierState.Waiting && hurt >= goal);
    });
  }

  UpdateWorldBossRedPoint(): void {
    const isRed = this.checkIsWorldBossAct() && this.getWorldBossCanFightTimes() > 0;
    RedPointMgr.ins.SetRedData(PanelEventConstants.RANDOM_BOSS, 0, isRed);
    RedPointMgr.ins.SetRedData(PanelEventConstants.RANDOM_BOSS, rewardDot, this.CheckWorldBossRewardPoint());
  }
}

/** Ranking lists ask when the world boss leaves; 0 while the next one is still to come. */
rankHooks.worldBossEnd = () => {
  const { start_time = 0, end_time = 0 } = RandomBossDataCenter.instance.world_boss_info ?? {};
  return start_time > roleState.serverTimeSeconds ? 0 : end_time;
};
rankHooks.liveValues.set(
  RankKeys.RANK_KEY_WORLD_BOSS_HURT_MAX,
  () => RandomBossDataCenter.instance.world_boss_fight?.acc_hurt ?? 0,
);
