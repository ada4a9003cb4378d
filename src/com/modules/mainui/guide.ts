import type { cfg_guide_helper } from '#core/config/tables/guides';
import type { Sprite } from '#engine/display/Sprite';

/** What the main screen asks of the new-player guide, which puts itself in here at start-up. */
export interface Guide {
  /** A hand is on the screen. */
  readonly isGuideing: boolean;
  /** 0 when no guide runs. */
  readonly curGuideId: number;
  readonly isOpenGuide: boolean;
  /** The guide keeps the player from the menus, or leads through a place of its own. */
  readonly isClickMenu: boolean;
  readonly isWorldScene: boolean;
  readonly isMazeTavern: boolean;
  /** A new chapter's city is being opened. */
  readonly isOpenWarCity: boolean;
  /** The idle screen's fight button carries the hand. */
  readonly isTaskEffect: boolean;
  /** Points at the recharge tab since the VIP level has grown. */
  newVipHand: boolean;
  /** The guide for players who don't know what to do, 0 for none, and the seconds after which it comes. */
  readonly timingId: number;
  readonly cd: number;
  getCurCfg(): cfg_guide_helper | null;
  setGranchGuideId(id: number): boolean;
  clearGranchGuide(): void;
  /** Puts a hand on a button, outside any guide. */
  addHand(target: Sprite): void;
  removeHand(target: Sprite): void;
  openStory(scriptId: number): void;
}

const noGuide: Guide = {
  isGuideing: false,
  curGuideId: 0,
  isOpenGuide: false,
  isClickMenu: false,
  isWorldScene: false,
  isMazeTavern: false,
  isOpenWarCity: false,
  isTaskEffect: false,
  newVipHand: false,
  timingId: 0,
  cd: 0,
  getCurCfg: () => null,
  setGranchGuideId: () => false,
  clearGranchGuide() {},
  addHand() {},
  removeHand() {},
  openStory() {},
};

export let guide = noGuide;

/** The guide hands itself in; without one nobody is guided. */
export function provideGuide(newcomersGuide: Guide = noGuide): void {
  guide = newcomersGuide;
}
