import type { Handler } from '#engine/core/Handler';
import type { LineUpParam } from './LineUpDialog.ts';

export interface LineUpEvents {
  /** The hero's type. */
  OPEN_LINEUP_HERO_INFO_DIALOG: number;
  OPEN_LINE_UP_BUFF_DIALOG: readonly [typeIds: readonly number[]];
  /** The match type of the fight. */
  CLOSE_LINE_UP_BUFF_DIALOG: number;
  OPEN_LINE_UP_DIALOG: readonly [
    lineUpType: number,
    callback?: Handler | null,
    param?: LineUpParam | null,
    isMultiple?: boolean,
  ];
  /** The type of the line-up to close; null for any. */
  CLOSE_LINE_UP_DIALOG: number | null;
  OPEN_LINE_UP_HERO_LIST_DIALOG: PlaceParam;
  OPEN_LINE_UP_MULTI_TYPE_VIEW: null;
  OPEN_LINE_UP_TUI_JIAN: null;
  OPEN_YUAN_JUN_DIALOG: null;
  /** The hero's id. */
  HERO_DOWN_LINEUP: number;
  /** The type of the line-up. */
  ON_CHANGE_LINE_UP_POS: number;
  /** The type of the line-up. */
  UPDATE_COMPLETE_LINE_UP: number;
  /** The type of the line-up. */
  UPDATE_LINE_UP: number;
  /** A team as its editor leaves it; the screen that has opened the editor saves it. */
  UPDATE_SQUAD_LINEUP: EditedTeam;
}

export interface EditedTeam {
  readonly matchType: number;
  readonly teamIndex: number;
  readonly heroids: readonly number[];
}

export interface PlaceParam {
  readonly type: number;
  readonly position: number;
}
