import type { cfg_hero_base } from '#core/config/tables/heroes';
import type { m_fight_start_toc } from './recordMessages.ts';
import type { FightLine } from './view/FightWords.ts';

/** Somebody has fallen. Whoever dies of his wounds has no victor. */
export interface Fall {
  readonly fallen: cfg_hero_base;
  readonly victor: cfg_hero_base | null;
  /** He was on the player's side. */
  readonly isOwn: boolean;
}

export interface BattleEvents {
  BEGAN_RUN_MAP: readonly [
    record: m_fight_start_toc,
    step: number,
    round: number,
    time: number,
    turn: number,
    isReview: boolean,
  ];
  COMPLETE_PLAY: null;
  /** What comes after the fight: a `Successor`. */
  DESTROY_MAP: number;
  // These carry the match type of the fight.
  FIGHT_END: number;
  FIGHT_FINISH_END: number;
  FIGHT_REVIEW: number;
  FIGHT_FALL: Fall;
  /** The camera comes nearer to the victors: they and their names fill the sky. */
  FIGHT_HONOUR: null;
  FIGHT_JUMP: null;
  FIGHT_MUTE: boolean;
  FIGHT_PAUSE: boolean;
  FIGHT_SKILL_END: readonly [skillId: number, actor: number];
  /** Somebody says something, and the fight goes on. */
  FIGHT_SPEAK: FightLine;
  /** The name of the scene. */
  FIGHT_START_LOADING: string;
  /** The guide that has ended. */
  GUIDE_END_ID: number;
  /** Whether it hides. */
  HIDE_FIGHT_DIALOG: boolean;
  HIDE_FIGHT_SCENE_SOME: boolean;
  HIDE_SKILL_NAME: null;
  MULTI_ENTER_FIGHT: readonly [
    record: m_fight_start_toc,
    step?: number,
    round?: number,
    time?: number,
    turn?: number,
    isReview?: boolean,
  ];
  /** The turn's number. */
  NEW_TURN_INDEX: number;
  REPLAY_FIHISHED: m_fight_start_toc;
  SHOW_SKILL_NAME: readonly [actor: number, heroType: number, skillId: number, isMonster: boolean];
  START_FIGHT: null;
  STOP_FIGHT_FOR_GUIDE1: readonly [matchType: number, guideId: number];
  /** Blows in a row, and what they have done together. */
  UPDATE_BATTER: readonly [isMine: boolean, count: number, sum: number];
  UPDATE_FIGHT_ROUND: readonly [turn: number, round: number];
  UPDATE_MAIN_BATTLE_INFO: null;
  /** The speed. */
  UPDATE_RATE: number;
  /** What the player's side has done in this round. */
  UPDATE_ROUND_HURT: number;
  /** The shares of their life that both sides have left. */
  UPDATE_SIDES_LIFE: readonly [left: number, right: number];
  UPDATW_FIGHT_BUFF: null;
}
