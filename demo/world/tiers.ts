import {
  m_time_activity_info_toc,
  m_time_activity_update_toc,
  p_time_activity_info,
} from '#modules/events/timeActivity/timeActivityMessages';
import { MissionStatus } from '#modules/start/mission/missions';
import type { ActivityRule } from '../server/activities.ts';
import { type Answers, type Player, perPeriod, perPlayer } from '../server/World.ts';
import { type Price, reward, stacksOf } from './costs.ts';
import { refusal } from './refusal.ts';
import { hasPlayedToday } from './stages.ts';
import { rewardStatus } from './tasks.ts';

/** How far to get, and what it brings. */
export type Tier = readonly [goal: number, gains: readonly Price[]];

const onceForAll = perPeriod(() => 0);

/** Activities whose rewards follow from a single progress, by their sub types. */
export class Tiers {
  static readonly all: Tiers[] = [];

  readonly subType: number;
  private readonly tiers: readonly Tier[];
  private readonly progressOf: (player: Player) => number;
  private readonly takenBy: (player: Player) => Set<number>;
  private readonly toldTo = perPlayer(() => ({ progress: 0, end_time: 0 }));
  private rankOf: (player: Player) => number = () => 0;

  /** With `perDay`, each day has its rewards anew. */
  constructor(
    subType: number,
    progressOf: (player: Player) => number,
    tiers: readonly Tier[],
    kept: ReturnType<typeof perPeriod> = onceForAll,
  ) {
    this.subType = subType;
    this.progressOf = progressOf;
    this.tiers = tiers;
    this.takenBy = kept((player, isFirst) => {
      const isTaken = isFirst && hasPlayedToday(player);
      const reached = isTaken ? tiers.filter(([goal]) => progressOf(player) >= goal) : [];
      return new Set(reached.map((_, index) => index + 1));
    });
    Tiers.all.push(this);
  }

  /**
   * Whoever comes back has taken what he had reached before. This is noted as he enters: what he reaches from then on waits
   * for him, also while he hasn't heard of the activity.
   */
  enter(player: Player): void {
    this.takenBy(player);
  }

  private rowsOf(player: Player): p_time_activity_info[] {
    const progress = this.progressOf(player);
    return this.tiers.map(([max_progress, gains], index) => {
      return new p_time_activity_info({
        id: index + 1,
        status: rewardStatus(this.takenBy(player).has(index + 1), progress >= max_progress),
        cur_progress: Math.min(progress, max_progress),
        max_progress,
        rewards: stacksOf(gains),
      });
    });
  }

  /** As the activity's part in the demo world; the player's rank where there is a ranking. */
  rule(rule: ActivityRule, rankOf: (player: Player) => number = () => 0): ActivityRule {
    this.rankOf = rankOf;
    return {
      ...rule,
      info: (player, end_time) => {
        this.toldTo(player).end_time = end_time;
        return this.tell(player);
      },
      isWaiting: (player) => this.rowsOf(player).some(({ status }) => status === MissionStatus.Ready),
    };
  }

  private tell(player: Player): m_time_activity_info_toc {
    const told = this.toldTo(player);
    told.progress = this.progressOf(player);
    return new m_time_activity_info_toc({
      type: this.subType,
      end_time: told.end_time,
      rank: this.rankOf(player),
      info: this.rowsOf(player),
    });
  }

  /** For whoever has looked at the activity, when he has come further since, maybe past others. */
  changesFor(player: Player): Answers {
    const { progress, end_time } = this.toldTo(player);
    return end_time === 0 || progress === this.progressOf(player) ? undefined : this.tell(player);
  }

  takeAll(player: Player): void {
    for (const { id } of this.rowsOf(player)) this.take(player, id);
  }

  take(player: Player, id: number): Answers {
    const row = this.rowsOf(player).find((one) => one.id === id);
    if (row?.status !== MissionStatus.Ready) return refusal(row ? '条件未达成' : '没有该奖励');
    this.takenBy(player).add(id);
    row.status = MissionStatus.Taken;
    const update = new m_time_activity_update_toc({ type: this.subType, info: row });
    return [update, ...reward(player, this.tiers[id - 1][1])];
  }
}
