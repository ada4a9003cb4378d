import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DispatchManager } from '#core/DispatchManager';
import { battleHooks } from '../battleHooks.ts';
import type { m_fight_start_toc } from '../recordMessages.ts';
import type { FightPosition } from './decision.ts';
import type { FightStage } from './FightStage.ts';
import { FightWalk, type Halt } from './FightWalk.ts';

const finishMs = 1600;
const retryMs = 3000;
const mostAttempts = 5;

/** Where the guide has something to say: before whose step of which round. */
export type GuideStop = readonly [guide: number, actor: number, round: number];

/**
 * Plays a fight in time: goes on whenever the stage is ready, stops where the guide has something to say, and asks for
 * the end until the server has confirmed it.
 */
export class FightPlayback {
  readonly walk: FightWalk;
  isPaused = false;
  /** What a stop leads to. */
  onStop = (guideId: number): void => {
    this.isPaused = true;
    DispatchManager.dispatchEvent(ModuleCommand.STOP_FIGHT_FOR_GUIDE1, [this.record.match_type, guideId]);
  };
  private readonly record: m_fight_start_toc;
  private readonly stage: FightStage;
  private readonly finish: () => void;
  private isRunning = false;
  private attemptsLeft = mostAttempts;
  private isConfirmed = false;
  private stops: readonly GuideStop[];

  constructor(
    record: m_fight_start_toc,
    stage: FightStage,
    finish: () => void,
    stops: readonly GuideStop[],
    position?: Partial<FightPosition>,
  ) {
    this.record = record;
    this.stage = stage;
    this.finish = finish;
    this.walk = new FightWalk(record, stage, position);
    this.stops = stops;
  }

  /** Everything shown so far has come to rest. */
  get isReady(): boolean {
    return this.stage.isReady;
  }

  /** The guide may have his say at once, also where the player has come back to the fight. */
  start(): void {
    this.isRunning = true;
    if (this.walk.halt) this.checkStop(this.walk.halt);
  }

  /** Lets so many ms of play time pass before the fight goes on. */
  rest(ms: number): void {
    this.stage.rest(ms);
  }

  /** The server knows that the fight is over. */
  confirmEnd(): void {
    this.isRunning = false;
    this.attemptsLeft = 0;
    this.isConfirmed = true;
  }

  /** What was asked while the line was down has never arrived. */
  onReconnected(): void {
    if (!this.walk.isOver || this.isConfirmed) return;
    this.attemptsLeft = 1;
    this.askForEnd();
  }

  /** At every frame. */
  update(): void {
    if (!this.isRunning || this.isPaused || !this.stage.isReady) return;
    const halt = this.walk.next();
    if (this.walk.isOver) this.askForEnd();
    else if (halt) this.checkStop(halt);
  }

  private checkStop({ actor, round }: Halt): void {
    const stop = this.stops.find((one) => one[1] === actor && one[2] === round);
    if (!stop) return;
    this.stops = this.stops.filter((one) => one !== stop);
    const [guideId] = stop;
    if (guideId > 0) this.onStop(guideId);
  }

  private askForEnd(): void {
    if (this.isConfirmed) return;
    this.isRunning = false;
    DispatchManager.dispatchEvent(ModuleCommand.FIGHT_END, this.record.match_type);
    this.stage.cheer();
    this.stage.after(finishMs, this.finish);
    if (--this.attemptsLeft > 0) this.stage.after(retryMs, () => this.askForEnd());
  }
}

const passes = new WeakMap<m_fight_start_toc, ReturnType<typeof battleHooks.currentPass>>();

/**
 * What the campaign has planned for a fight, where it is one of its own. By the time that a won one is watched once more,
 * the campaign has moved on.
 */
function passOf(record: m_fight_start_toc) {
  if (record.match_type !== GameConst.MATCH_TYPE_MAIN_BATTLE) return undefined;
  if (!passes.has(record)) passes.set(record, battleHooks.currentPass());
  return passes.get(record);
}

/** Where the guide stops a fight of the campaign from a position on: what he has said, he doesn't say again. */
export function guideStopsOf(record: m_fight_start_toc, position: FightPosition): readonly GuideStop[] {
  const { turnIndex, roundIndex, stepIndex } = position;
  const current = record.turns[turnIndex]?.rounds[roundIndex - 1]?.steps.slice(stepIndex) ?? [];
  const isAhead = ([, actor, round]: GuideStop) =>
    round > roundIndex ||
    roundIndex === 0 ||
    (round === roundIndex && current.some((step) => step.src_actor_sn === actor));
  return (passOf(record)?.guide ?? []).filter(isAhead);
}

/** The boss whom a pass of the campaign has in store; 0 for none. */
export const bossOf = (record: m_fight_start_toc): number => passOf(record)?.hero_id ?? 0;
