import { ConfigManager } from '#core/config/ConfigManager';
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DispatchManager } from '#core/DispatchManager';
import { type BattleHolder, type FightRecord, hooks, Successor } from '#core/hooks';
import { LayerManager } from '#core/LayerManager';
import { engine } from '#engine/Engine';
import { hold } from '#ui/dialogs/comingUp/turns';
import { PopUpWindows } from '#ui/dialogs/PopUpWindows';
import { musicOfPlace } from '#ui/sound/dialogMusic';
import { GameSoundManager } from '#ui/sound/GameSoundManager';
import { battleHooks } from './battleHooks.ts';
import type { FightPosition } from './playback/decision.ts';
import type { m_fight_start_toc } from './recordMessages.ts';

/** How a fight came to its end: `finish_type` of the request. */
export const FinishType = { Played: 1, Skipped: 2 } as const;

/** What a step of a fight takes that nobody watches. */
export const unseenStepMs = 1200;

/** For the last things to be seen. */
const spareMs = 3000;
const storyPartAfterFight = 2;

/** The fight that is shown: its record, how far it has come, and what its end leads to. */
export class SceneBaseMap implements BattleHolder, FightPosition {
  isAutoFight = false;
  destroyed = false;
  /** The introduction is over. */
  isStarted = false;
  /** The guide that the fight has stopped for; 0 while it goes on. */
  guide = 0;
  turnIndex = 0;
  roundIndex = 0;
  stepIndex = 0;
  private record: m_fight_start_toc | null = null;
  /** Watched once more: the server has heard of its end long ago. */
  private isReview = false;
  private isFinished = false;
  /**
   * The server knows that the fight is over, and must not be told again: it would keep the fight as an unfinished one.
   */
  isOver = false;

  /** The one on the stage. */
  static get current(): SceneBaseMap | null {
    return LayerManager.currentMap instanceof SceneBaseMap ? LayerManager.currentMap : null;
  }

  get fight_data(): m_fight_start_toc | null {
    return this.record;
  }

  setInfo(record: FightRecord, step: number, round: number, _time: number, turn: number, review: boolean): void {
    this.record = record as m_fight_start_toc;
    Object.assign(this, { stepIndex: step, roundIndex: round, turnIndex: turn, isReview: review });
    DispatchManager.addEventListener(ModuleCommand.FIGHT_JUMP, this, this.finishFight, [FinishType.Skipped]);
    DispatchManager.addEventListener(ModuleCommand.FIGHT_REVIEW, this, this.review);
    DispatchManager.addEventListener(ModuleCommand.FIGHT_FINISH_END, this, this.onOver);
    DispatchManager.addEventListener(ModuleCommand.STOP_FIGHT_FOR_GUIDE1, this, this.stopFor);
    DispatchManager.addEventListener(ModuleCommand.FIGHT_PAUSE, this, this.pause);
  }

  private stopFor(_matchType: number, guide: number): void {
    this.guide = guide;
  }

  private pause(isPaused: boolean): void {
    if (!isPaused) this.guide = 0;
  }

  private review(matchType: number): void {
    if (matchType !== this.record?.match_type) return;
    this.isReview = true;
    this.isOver = false;
  }

  private onOver(matchType: number): void {
    if (matchType === this.record?.match_type) this.isOver = true;
  }

  /** Watched once more, or sent by the server to be watched. */
  get isRepeated(): boolean {
    return this.isReview || this.record?.replay_type === 1;
  }

  // ---- end ----

  /** Tells the server; the result of a fight that is watched once more is shown once more. */
  finishFight(finishType: number = FinishType.Played): void {
    const { record } = this;
    if (!record || this.isOver) return;
    const { match_type, common_info } = record;
    const isStory = match_type === GameConst.MATCH_TYPE_NEW_STORY;
    // Whoever has left it for something else isn't called back by its end: its result waits until he is free.
    if (LayerManager.isFightCovered && !isStory) {
      if (this.isRepeated) LayerManager.destroyMap(Successor.NoFight);
      else LayerManager.runMap(true);
      return;
    }
    if (record.replay_type === 1) {
      DispatchManager.dispatchEvent(ModuleCommand.REPLAY_FIHISHED, record);
      DispatchManager.dispatchEvent(ModuleCommand.FIGHT_FINISH_END, match_type);
    } else if (this.isReview) {
      hold(false);
      if (common_info.finishevent) DispatchManager.dispatchEvent(common_info.finishevent);
      else battleHooks.ends.leaveReview(match_type);
      DispatchManager.dispatchEvent(ModuleCommand.FIGHT_FINISH_END, match_type);
    } else {
      // Whoever may not skip it goes on watching.
      if (!battleHooks.ends.tell(match_type, finishType) && !isStory) return;
      this.leaveUnfinished();
      if (isStory) endStory();
    }
  }

  /** From now on the fight goes on without being seen, until the server has heard of its end. */
  private leaveUnfinished(): void {
    const { record: info, turnIndex, roundIndex, stepIndex } = this;
    if (!info) return;
    this.isFinished = true;
    const time = engine.clock.now();
    const leftime = this.getLeftTime();
    const position = { turnindex: turnIndex, roundindex: roundIndex, stepindex: stepIndex };
    hooks.fights.FIGHT_DATA_MAP.set(info.match_type, { info, ...position, time, leftime });
  }

  /** When the fight will be over, in ms of the engine's clock. */
  getLeftTime(): number {
    const now = engine.clock.now();
    const steps = stepsAfter(this.record, this);
    return steps === 0 ? now : now + steps * unseenStepMs + spareMs;
  }

  // ---- leaving and coming back ----

  reback(): void {
    DispatchManager.dispatchEvent(ModuleCommand.HIDE_FIGHT_DIALOG, false);
    if (this.record) this.sound();
  }

  sound(): void {
    DispatchManager.dispatchEvent(ModuleCommand.FIGHT_MUTE, false);
    if (this.music) GameSoundManager.instance.playMusic(this.music);
  }

  private get music(): string {
    return ConfigManager.cfg_sceneCache.get(this.record?.common_info.scenename ?? '')?.sound ?? '';
  }

  /** The music of the place follows the fight's. Whoever has left the fight hears another one already, which goes on. */
  private endMusic(): void {
    const { instance: sounds } = GameSoundManager;
    if (sounds.bgMusicName !== '' && sounds.bgMusicName !== this.music) return;
    sounds.playMusic(musicOfPlace());
  }

  destroy(type: number): void {
    if (!this.isRepeated && !this.isFinished && !this.isOver && type !== Successor.SameFight) this.leaveUnfinished();
    this.destroyed = true;
    if (this.isReview) goOnWithPopUps(type);
    this.endMusic();
    DispatchManager.dispatchEvent(ModuleCommand.CLOSE_FIGHT_DIALOG);
    DispatchManager.dispatchEvent(ModuleCommand.HIDE_TOP_LAYER, true);
    DispatchManager.removeEventListenerAllCaller(this);
  }
}

/** They have waited for the end of a review, which the player has left now. */
function goOnWithPopUps(successor: number): void {
  hold(false);
  if (successor === Successor.NoFight) engine.later.add(PopUpWindows, PopUpWindows.showPopUpWindows);
}

/** The opening story goes on with its last words. */
function endStory(): void {
  DispatchManager.dispatchEvent(ModuleCommand.PLOT_GAME_START_DIALOG, [[storyPartAfterFight, null]]);
  LayerManager.destroyMap(Successor.NoFight);
}

/** How many steps of a fight are still to come. */
function stepsAfter(record: m_fight_start_toc | null, { turnIndex, roundIndex, stepIndex }: FightPosition): number {
  const turns = record?.turns.slice(turnIndex) ?? [];
  const all = turns.flatMap(({ rounds }, place) => (place === 0 ? rounds.slice(Math.max(0, roundIndex - 1)) : rounds));
  const steps = all.reduce((count, round) => count + round.steps.length, 0);
  return Math.max(0, steps - (roundIndex > 0 ? stepIndex : 0));
}

hooks.createBattle = () => new SceneBaseMap();
