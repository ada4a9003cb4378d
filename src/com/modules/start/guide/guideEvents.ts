/*
 * Gives the type of what each guide event carries, null where it carries nothing, so that senders
 * and listeners agree on it.
 */
import type { Handler } from '#engine/core/Handler';
import type { StoryPart } from './dialog/PlotGameStartDialog.ts';
import type { GuidedPanel } from './GuideHands.ts';

export interface GuideEvents {
  FIRST_LOGIN_SUCCESS: null;
  LOADING_COMPLETE: null;
  /** The guide whose words are told. */
  OPEN_GUIDE_FIGTH_DIALOG: number;
  CLOSE_GUIDE_GIRL_DIALOG: null;
  OPEN_GUIDE_HERO_INFO_DIALOG: null;
  GUIDE_FLY_MODEL: boolean;
  GUIDE_HIDE_GIRL: null;
  GUIDE_SHIP_CHANGE: null;
  /**
   * The guide must be named; reason and messages can be left out.
   */
  GUIDE_SKIP: readonly [guideId: number, reason?: number, messages?: readonly string[]];
  GUIDE_SHOW_HAND: { uiPanel: GuidedPanel | null };
  PLOT_GAME_START_DIALOG: readonly [readonly [part: StoryPart, onClose: Handler | null]];
}
