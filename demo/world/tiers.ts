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

/** A goal of an activity, and what reaching it brings. */
export type Tier = readonly [goal: number, gains: readonly Price[]];

const onceForAll = perPeriod(() => 0);

/** An activity that counts one thing, and rewards several goals on the way. */
export class Tiers {
  static readonly all: Tiers[] = [];

  readonly subType: number;
  private readonly tiers: readonly Tier[];
  private readonly progressOf: (player: Player) => number;
  private readonly takenBy: (player: Player) => Set<number>;
  private readonly toldTo = perPlayer(() => ({ progress: 0, end_time: 0 }));
  private rankOf: (player: Player) => number = () => 0;

  /** `kept` says how long taken rewards stay taken: with `perDay`, they can be earned anew each day. */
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
   * To be called as the player enters, for the state of his rewards to be made then: a returning player has taken those
   * that he had reached before. What he reaches from now on waits for him.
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

  /** Completes the rule of the activity by its goals, and by the player's rank where it has a ranking. */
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

  /** The activity's news for a player who has looked at it and has come further since. */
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
