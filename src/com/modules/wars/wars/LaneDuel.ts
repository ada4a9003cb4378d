import { roleState, secondsUntil } from '#core/roleState';
import type { ArmyItem, Loss } from './view/ArmyItem.ts';
import type { p_war_fight, p_war_hurt } from './warsMessages.ts';

const leftWins = 1;
const msPerSecond = 1000;

/** A duel of two armies on a lane. The server has decided who wins and when; until then the armies exchange blows. */
export class LaneDuel {
  readonly fight: p_war_fight;
  readonly left: ArmyItem;
  readonly right: ArmyItem;
  /** When the next round is due, in ms of the engine's clock. */
  private nextMs: number;
  private readonly isLeftFaster = Math.random() < 0.5;

  constructor(fight: p_war_fight, left: ArmyItem, right: ArmyItem, nowMs: number) {
    this.fight = fight;
    this.left = left;
    this.right = right;
    this.nextMs = nowMs;
    left.isFighting = right.isFighting = true;
  }

  /** Plays a round when it is due. Returns whether the duel is over. */
  goOn(nowMs: number): boolean {
    const { fight } = this;
    if (fight.cur_round >= fight.round_cnt) return true;
    if (nowMs < this.nextMs || this.isStillToMeet) return false;
    fight.cur_round++;
    const roundsLeft = Math.max(1, fight.round_cnt - fight.cur_round);
    const secondsLeft = secondsUntil(fight.finish_time);
    const roundMs = (msPerSecond * secondsLeft) / roundsLeft;
    this.nextMs = nowMs + roundMs;
    this.exchangeBlows(roundMs);
    return false;
  }

  /** A round: the faster army strikes, the other one strikes back. In the last round only the winner strikes. */
  private exchangeBlows(roundMs: number): void {
    const { fight, left, right, isLeftFaster } = this;
    const blows = [
      { by: left, at: right, loss: this.lossOf(fight.rt_hurt) },
      { by: right, at: left, loss: this.lossOf(fight.lf_hurt) },
    ] as const;
    if (fight.cur_round >= fight.round_cnt) {
      (fight.fight_result === leftWins ? left : right).swing();
      for (const { by, at, loss } of blows) at.suffer(loss, by);
      return;
    }
    const [first, second] = isLeftFaster ? blows : [blows[1], blows[0]];
    first.by.strike(first.at, first.loss);
    second.by.timer.once(roundMs / 2, second.by, second.by.strike, [second.at, second.loss]);
  }

  /**
   * Whether the armies have yet to reach each other: the server may tell of a duel too early. Once its time is up, they
   * fight nevertheless.
   */
  private get isStillToMeet(): boolean {
    const isOnTheWay = this.left.isWalking || this.right.isWalking;
    return isOnTheWay && roleState.serverTimeSeconds < this.fight.finish_time;
  }

  private lossOf({ hp_hurt, old_hp_rate, new_hp_rate }: p_war_hurt): Loss {
    const { cur_round, round_cnt } = this.fight;
    const hpRate = old_hp_rate + ((new_hp_rate - old_hp_rate) * cur_round) / round_cnt;
    return { value: hp_hurt / round_cnt, hpRate };
  }

  /** Ends the duel. Both armies keep the weakness that it has cost them. */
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
