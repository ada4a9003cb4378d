import { ConfigManager } from '#core/config/ConfigManager';
import { numberList } from '#core/config/cells';
import { p_kv_reward, p_score_gift, type p_simp_mission } from '#core/net/sharedRecords';
import { roleState } from '#core/roleState';
import { UrlConfig } from '#core/UrlConfig';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { DataCenter } from '#modules/start/login/DataCenter';
import { compareStatus, isReady, MissionStatus } from '#modules/start/mission/missions';
import type { GiftLook } from '../activity/ScoreGiftBar.ts';
import type { p_fashion_activity_info } from './fashionActivityMessages.ts';

const male = 1;

/** Missions of an activity that stand on one tab: of each chain the one that is due. */
export interface MissionTab {
  readonly type: number;
  readonly name: string;
  readonly missions: readonly p_simp_mission[];
}

/** An activity in which a fashion can be earned. */
export class FashionActivityBigTypeVo {
  readonly data: p_fashion_activity_info;

  constructor(data: p_fashion_activity_info) {
    this.data = data;
  }

  get stages(): readonly ConfigManager.cfg_fashion_activity_type[] {
    return ConfigManager.cfg_fashion_activity_typeCache.get(this.data.big_type) ?? [];
  }

  /** The last stage has one fashion for men and one for women. */
  get fashion(): ConfigManager.cfg_fashion | undefined {
    const [ofMen, ofWomen] = numberList(this.stages.at(-1)?.fashionid ?? '');
    return ConfigManager.cfg_fashionCache.get((DataCenter.sex === male ? ofMen : ofWomen) ?? 0);
  }

  /**
   * Whether the activity has ended before the player has finished: then he gets something else in place of the fashion.
   */
  get isTooLate(): boolean {
    return roleState.serverTimeSeconds > this.data.end_time && !this.data.is_finish;
  }

  rewardsOf(stage: ConfigManager.cfg_fashion_activity_type, isTooLate = this.isTooLate): GoodsVO[] {
    const kind = isTooLate ? 'out_time_reward_' : 'reward_';
    return GoodsVO.parseRewards(stage, `${DataCenter.sex === male ? 'm' : 'w'}_${kind}`);
  }

  /** How a gift looks. The last one is the fashion itself, as long as it can be earned. */
  lookOf(stage: number): GiftLook {
    const { fashion, stages } = this;
    if (fashion && stage === stages.length && !this.isTooLate) {
      return { picture: `fashionActivity/head_${fashion.id}.png` };
    }
    const [reward] = this.rewardsOf(stages[stage - 1]);
    return { picture: UrlConfig.getGoodsIconByTypeId(reward?.typeId ?? 0), num: reward?.showUINum };
  }

  /** Whether the fashion has been earned in time and waits. */
  get isFashionReady(): boolean {
    const { score, fetched_score } = this.data;
    const goal = this.stages.at(-1)?.score ?? 0;
    return goal > 0 && score >= goal && !this.isTooLate && !fetched_score.includes(goal);
  }

  get gifts(): p_score_gift {
    const { score, fetched_score } = this.data;
    const numberOf = (goal: number) => this.stages.findIndex((stage) => stage.score === goal) + 1;
    return new p_score_gift({
      score,
      fetched_gifts: fetched_score.map(numberOf),
      rewards: this.stages.map((stage, index) => {
        const rewards = this.rewardsOf(stage).map(({ stack }) => stack);
        return new p_kv_reward({ key: index + 1, val: stage.score, rewards });
      }),
    });
  }

  get tabs(): readonly MissionTab[] {
    const chains = new Map<string, p_simp_mission>();
    for (const mission of this.data.mission) {
      const row = rowOf(mission);
      const chain = row && `${row.type}_${row.group}`;
      const current = chain && chains.get(chain);
      if (chain && (!current || isDueBefore(mission, current))) chains.set(chain, mission);
    }
    const due = [...chains.values()].sort((a, b) => rowOf(a)!.group - rowOf(b)!.group);
    const types = new Map(due.map((mission) => [rowOf(mission)!.type, rowOf(mission)!.type_name]));
    return [...types]
      .sort(([a], [b]) => a - b)
      .map(([type, name]) => ({ type, name, missions: due.filter((mission) => rowOf(mission)!.type === type) }));
  }

  /** Whether a reward waits, of a mission or of a stage. */
  get isRed(): boolean {
    const { score, fetched_score } = this.data;
    const isStageReady = this.stages.some((stage) => stage.score <= score && !fetched_score.includes(stage.score));
    return isStageReady || this.tabs.some(({ missions }) => missions.some(isReady));
  }
}

const rowOf = ({ id }: p_simp_mission) => ConfigManager.cfg_fashion_activityCache.get(id);

/**
 * Whether a mission shows rather than another one of its chain: first the reward that waits, then what is to do; when
 * all is taken, the last one.
 */
function isDueBefore(a: p_simp_mission, b: p_simp_mission): boolean {
  const order = compareStatus(a.status, b.status);
  if (order !== 0) return order < 0;
  const isTaken = a.status === MissionStatus.Taken;
  return isTaken ? a.id > b.id : a.id < b.id;
}
