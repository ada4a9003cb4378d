import type { m_dice_walk_toc, p_dice_grid } from '../timeActivity/timeActivityMessages.ts';

export interface DiceEvents {
  OPEN_DICE_TIP_DIALOG: Throw;
  /** How many steps were thrown. */
  CLOSE_DICE_TIP_DIALOG: number;
  OPEN_DRAGON_DICE_TIP_DIALOG: { readonly cur_pass: number };
  OPEN_LIMIT_TIMEDICE_NPC_LIST_DIALOG: Opponent;
  OPEN_LIMIT_TIME_LINEUP_DICE_DIALOG: null;
  OPEN_LIMIT_TIME_USE_GOODS_DIALOG: Replacement;
  ACTIVITY_DICE_INFO: null;
  DICE_OPERATE_TOC: m_dice_walk_toc;
  DICE_SPOIL_INFO_TOC: null;
  DICE_SPOIL_OP_TOC: null;
}

/** A guard or the boss of a pass: `type` is an `OpponentKind`. */
export interface Opponent {
  readonly dice_data: p_dice_grid;
  readonly cur_pass: number;
  readonly type: number;
}

/** The kind of dice, and the face that it shows in the end. */
export interface Throw {
  readonly type: number;
  readonly index: number;
}

/** An item that takes the place of another one, or of none, on a place of the line-up. */
export interface Replacement {
  readonly fromTypeId: number;
  readonly useTypeid: number;
  readonly toSn: number;
}
