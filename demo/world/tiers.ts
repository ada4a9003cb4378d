import {
  m_time_activity_info_toc,
  m_time_activity_update_toc,
  p_time_activity_info,
} from '#modules/events/timeActivity/timeActivityMessages';
import { MissionStatus } from '#modules/start/mission/missions';
import type { ActivityRule } from '../server/activities.ts';
import { type Answers, type Player, perPlayer } from '../server/World.ts';
import { type Price, reward, stacksOf } from './costs.ts';
import { refusal } from './refusal.ts';
import { findsAllAtOnce } from './stages.ts';
import { rewardStatus } from './tasks.ts';

/** How far to get, and what it brings. */
export type Tier = readonly [goal: number, gains: readonly Price[]];

/** Activities whose rewards follow from a single progress, by their sub types. */
export class Tiers {
  static readonly all: Tiers[] = [];

  readonly subType: number;
  private readonly tiers: readonly Tier[];
  private readonly progressOf: (player: Player) => number;
  private readonly takenBy: (player: Player) => Set<number>;
  private readonly toldTo = perPlayer((player) => ({ progress: this.progressOf(player) }));

  /** With `perDay`, each day has its rewards anew. */
  constructor(
    subType: number,
    progressOf: (player: Player) => number,
    tiers: readonly Tier[],
    kept: typeof perPlayer = perPlayer,
  ) {
    this.subType = subType;
    this.progressOf = progressOf;
    this.tiers = tiers;
    this.takenBy = kept((player) => {
      const reached = findsAllAtOnce(player) ? [] : tiers.filter(([goal]) => progressOf(player) >= goal);
      return new Set(reached.map((_, index) => index + 1));
    });
    Tiers.all.push(this);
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
    return {
      ...rule,
      info: (player, end_time) => {
        this.toldTo(player).progress = this.progressOf(player);
        const info = this.rowsOf(player);
        return new m_time_activity_info_toc({ type: this.subType, end_time, rank: rankOf(player), info });
      },
      isWaiting: (player) => this.rowsOf(player).some(({ status }) => status === MissionStatus.Ready),
    };
  }

  /** The rows that have changed since the player was last told of them. */
  changesFor(player: Player): m_time_activity_update_toc[] {
    const told = this.toldTo(player);
    const progress = this.progressOf(player);
    if (told.progress === progress) return [];
    told.progress = progress;
    return this.rowsOf(player).map((info) => new m_time_activity_update_toc({ type: this.subType, info }));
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
    return [update, ...reward(player, this.tiers[id - 1]![1])];
  }
}
