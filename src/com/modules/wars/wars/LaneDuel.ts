import { roleState } from '#core/roleState';
import type { ArmyItem } from './view/ArmyItem.ts';
import type { p_war_fight, p_war_hurt } from './warsMessages.ts';

const leftWins = 1;
const msPerSecond = 1000;

/** Two armies that fight on a lane. The server has decided how it ends and when; until then they exchange blows. */
export class LaneDuel {
  readonly fight: p_war_fight;
  readonly left: ArmyItem;
  readonly right: ArmyItem;
  /** Of the next blow, in ms of the engine's clock. */
  private nextMs: number;

  constructor(fight: p_war_fight, left: ArmyItem, right: ArmyItem, nowMs: number) {
    this.fight = fight;
    this.left = left;
    this.right = right;
    this.nextMs = nowMs;
    left.isFighting = right.isFighting = true;
  }

  /** Plays a round when it is due. Answers whether the duel is over. */
  goOn(nowMs: number): boolean {
    const { fight, left, right } = this;
    if (fight.cur_round >= fight.round_cnt) return true;
    if (nowMs < this.nextMs || this.isStillToMeet) return false;
    fight.cur_round++;
    this.hurt(left, fight.lf_hurt);
    this.hurt(right, fight.rt_hurt);
    const roundsLeft = Math.max(1, fight.round_cnt - fight.cur_round);
    const secondsLeft = Math.max(0, fight.finish_time - roleState.serverTimeSeconds);
    this.nextMs = nowMs + (msPerSecond * secondsLeft) / roundsLeft;
    return false;
  }

  /** News of a duel may be faster than the armies' feet. They don't strike at each other from afar, unless time is up. */
  private get isStillToMeet(): boolean {
    const isOnTheWay = this.left.isWalking || this.right.isWalking;
    return isOnTheWay && roleState.serverTimeSeconds < this.fight.finish_time;
  }

  private hurt(army: ArmyItem, { hp_hurt, old_hp_rate, new_hp_rate }: p_war_hurt): void {
    const { cur_round, round_cnt } = this.fight;
    army.strike(hp_hurt / round_cnt, old_hp_rate + ((new_hp_rate - old_hp_rate) * cur_round) / round_cnt);
  }

  /** What it has cost both stays with them. */
  end(): { winner: ArmyItem; loser: ArmyItem } {
    const { fight, left, right } = this;
    for (const [army, { atk_reduce, dfs_reduce }] of [
      [left, fight.lf_hurt],
      [right, fight.rt_hurt],
    ] as const) {
      Object.assign(army.info, { atk_reduce, dfs_reduce });
      army.endFight();
    }
    return fight.fight_result === leftWins ? { winner: left, loser: right } : { winner: right, loser: left };
  }
}
