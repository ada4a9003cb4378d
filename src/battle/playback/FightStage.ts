import type {
  BuffTime,
  p_fight_rnd,
  p_fight_step,
  p_fight_turn,
  p_rnd_event,
  p_step_skill,
} from '../recordMessages.ts';
import type { FightState } from './FightState.ts';

/**
 * What the walk through a fight asks of whoever shows it. The record decides what happens; the stage shows it and says
 * when it has been seen. Times are in play time: at double speed they pass twice as fast.
 */
export interface FightStage {
  /** Everything begun so far has been shown. */
  readonly isReady: boolean;
  /** Lets so many ms pass before the fight goes on. */
  rest(ms: number): void;
  /** Does something after so many ms, while the fight goes on. */
  after(ms: number, act: () => void): void;

  /** The fighters take their places as the state has them. Fresh ones come running. */
  beginTurn(turn: p_fight_turn, state: FightState, isFresh: boolean): void;
  /** Rounds count from 1. */
  beginRound(round: p_fight_rnd, number: number): void;
  /** `damage`: what the right side has lost in the round. */
  endRound(damage: number): void;
  /** Plays a skill with everything that it is about to do. */
  cast(skill: p_step_skill, step: p_fight_step): void;
  /** Shows what has come over fighters by itself, without anybody's skill. */
  showEvent(event: p_rnd_event, time: BuffTime): void;
  /** Buffs or hit points have changed without anything to see. */
  refresh(): void;
  /** The fight is over: a side that has nobody against it any more cheers. */
  cheer(): void;
}

/** Shows nothing and never waits: a fight that is gone back to catches up on it. */
export class QuietStage implements FightStage {
  readonly isReady = true;

  rest(): void {}

  after(_ms: number, act: () => void): void {
    act();
  }

  beginTurn(_turn: p_fight_turn, _state: FightState, _isFresh: boolean): void {}
  beginRound(_round: p_fight_rnd, _number: number): void {}
  endRound(_damage: number): void {}

  cast(_skill: p_step_skill, _step: p_fight_step): void {}
  showEvent(_event: p_rnd_event, _time: BuffTime): void {}
  refresh(): void {}
  cheer(): void {}
}
