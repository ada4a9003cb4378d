import {
  BuffTime,
  HurtType,
  type m_fight_start_toc,
  type p_fight_hurt,
  type p_fight_rnd,
  type p_fight_step,
  type p_fight_turn,
  type p_rnd_event,
  type p_step_skill,
} from '../recordMessages.ts';
import { BuffDataVo } from './BuffDataVo.ts';
import { type FightPosition, isDecided } from './decision.ts';
import { type FightStage, QuietStage } from './FightStage.ts';
import { FightState } from './FightState.ts';
import { sidesOf } from './sides.ts';

/**
 * A moment between two actions, when the fight may be left or stopped. It is named after what comes next: a fighter's
 * step in a round, nobody (0) before a round that follows so many others, or nobody and `afterAll` at the turn's end.
 */
export interface Halt {
  actor: number;
  round: number;
}
const afterAll = 100;

const turnRestMs = 2000;
const roundRestMs = 1200;
const startEventsMs = 800;

/**
 * Walks through a fight as the server has recorded it, and lets a stage show it. Whoever calls `next` sets the pace:
 * the playback calls it whenever the stage is ready, and a resumed fight is walked quietly to where it stands.
 */
export class FightWalk implements FightPosition {
  turnIndex: number;
  roundIndex = 0;
  stepIndex = 0;
  isOver = false;
  /** Where it stands, if that is between two actions. */
  halt: Halt | null = null;
  state!: FightState;

  private readonly turns: readonly p_fight_turn[];
  private stage: FightStage;
  private readonly course: Generator<Halt | null, void>;
  private readonly record: m_fight_start_toc;
  /** Whom the player sees on the other side. */
  private foes: ReadonlySet<number> = new Set();
  private damage = 0;
  /** What comes over the fighters at the beginning of the round, until it has. */
  private beginning: readonly p_rnd_event[] = [];

  /** Brings the fighters of the position's turn to their places. */
  constructor(record: m_fight_start_toc, stage: FightStage, position: Partial<FightPosition> = {}) {
    const { turnIndex = 0, roundIndex = 0, stepIndex = 0 } = position;
    this.record = record;
    this.turns = record.turns;
    this.turnIndex = turnIndex;
    this.course = this.fight();
    this.stage = roundIndex > 0 ? new QuietStage() : stage;
    this.next();
    if (roundIndex > 0) this.catchUp(stage, roundIndex, stepIndex);
  }

  private catchUp(stage: FightStage, roundIndex: number, stepIndex: number): void {
    const { turnIndex } = this;
    // A turn that is decided ends before its last steps. Whoever comes after the last one still sees who is left.
    const isThere = () =>
      this.turnIndex > turnIndex ||
      (this.turnIndex === this.turns.length - 1 && this.halt?.round === afterAll) ||
      this.roundIndex > roundIndex ||
      (this.roundIndex === roundIndex && this.stepIndex >= stepIndex);
    while (!this.isOver && !(this.halt && isThere())) this.next();
    this.stage = stage;
    const turn = this.turns[this.turnIndex];
    if (turn) stage.beginTurn(turn, this.state, false);
  }

  /** The rest happens on a stage that shows no fighters. Returns what has become of those of the last turn. */
  endOn(stage: QuietStage): FightState {
    this.stage = stage;
    this.beginRound();
    while (!this.isOver) this.next();
    return this.state;
  }

  /** Goes on until something has begun that takes time. Returns a halt when it stands between two actions. */
  next(): Halt | null {
    const { value, done } = this.course.next();
    this.isOver = done === true;
    this.halt = value ?? null;
    return this.halt;
  }

  // ---- the course of a fight; it rests at each `yield` ----

  private *fight(): Generator<Halt | null, void> {
    for (; this.turnIndex < this.turns.length; this.turnIndex++) yield* this.turn(this.turns[this.turnIndex]);
  }

  private *turn(turn: p_fight_turn): Generator<Halt | null, void> {
    this.roundIndex = this.stepIndex = this.damage = 0;
    this.state = new FightState(turn);
    this.foes = new Set(sidesOf(this.record, turn).right.actors.map(({ actor_sn }) => actor_sn));
    this.stage.beginTurn(turn, this.state, true);
    if (turn !== this.turns[0]) this.stage.rest(turnRestMs);
    for (const round of turn.rounds) {
      if (isDecided(turn, this.state, this)) break;
      yield { actor: 0, round: this.roundIndex };
      yield* this.round(turn, round);
    }
    yield { actor: 0, round: afterAll };
  }

  private *round(turn: p_fight_turn, round: p_fight_rnd): Generator<Halt | null, void> {
    this.roundIndex++;
    this.stepIndex = 0;
    this.stage.beginRound(round, this.roundIndex);
    this.beginning = round.start_events;
    this.stage.after(startEventsMs, () => this.beginRound());
    this.stage.rest(roundRestMs);
    for (const step of round.steps) {
      if (isDecided(turn, this.state, this)) break;
      yield { actor: step.src_actor_sn, round: this.roundIndex };
      this.stepIndex++;
      yield* this.step(step);
    }
    this.happen(round.end_events, BuffTime.WithHit);
    this.stage.endRound(this.damage);
    this.damage = 0;
  }

  private beginRound(): void {
    const events = this.beginning;
    this.beginning = [];
    this.happen(events, BuffTime.BeforeHit);
  }

  private *step(step: p_fight_step): Generator<Halt | null, void> {
    const { state } = this;
    state.countAttacks(step);
    this.stage.refresh();
    for (const skill of step.skills) {
      this.cast(skill, step);
      yield null;
    }
    state.delBuffs(step.del_buffs);
    state.changeVitalities(step.update_max_hps);
    this.stage.refresh();
  }

  // ---- what happens to the fighters ----

  private cast(skill: p_step_skill, step: p_fight_step): void {
    const { state } = this;
    const { skill_hurts, other_hurts, add_buffs } = skill;
    // The stage looks first: only who is still alive by now can act.
    this.stage.cast(skill, step);
    state.addBuffs(add_buffs, BuffTime.BeforeHit);
    this.hurt(skill_hurts);
    this.hurt(other_hurts);
    if (skill_hurts.length === 0) wearOff(add_buffs);
    state.addBuffs(add_buffs, BuffTime.WithHit);
  }

  private happen(events: readonly p_rnd_event[], time: BuffTime): void {
    for (const event of events) {
      this.state.addBuffs(event.add_buffs, time);
      this.hurt(event.skill_hurts);
      this.state.delBuffs(event.del_buffs);
      this.stage.showEvent(event, time);
    }
  }

  private hurt(hurts: readonly p_fight_hurt[]): void {
    this.state.takeHurts(hurts);
    for (const { hurt_type, hurt_val, dest_actor_sn } of hurts) {
      if (hurt_type === HurtType.HitPoints && hurt_val < 0 && this.foes.has(dest_actor_sn)) this.damage -= hurt_val;
    }
  }
}

/** One kind of buff gets weaker each time that a skill without a hurt gives it again. */
function wearOff(buffs: p_step_skill['add_buffs']): void {
  for (const { buff_type, actor_list } of buffs) {
    if (buff_type !== BuffDataVo.BUFF_TYPE_511) continue;
    for (const { key } of actor_list) BuffDataVo.buffLayerChange(key, [buff_type], -1);
  }
}
