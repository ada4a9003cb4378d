import type { PanelLink } from '#core/EventData';
import type { Chart } from './XingTuDataCenter.ts';

export interface XingTuEvents {
  OPEN_XING_TU_DESC_DIALOG: { readonly cfg: Chart };
  OPEN_XING_TU_DIALOG: Origin | null;
  OPEN_XING_TU_POINT_DESC_DIALOG: { readonly id: number };
  /** Points that have been lit, in the order in which they flare up. */
  ON_XING_TU_UPGRADE: { readonly actList: readonly number[] };
  UPDATE_XING_TU_VIEW: null;
  OPEN_XING_TU_TEST_EDITOR_DIALOG: { readonly cfg: Chart };
}

/** Names the panel from which the player has come, and to which he returns. */
export interface Origin extends Partial<PanelLink> {
  readonly close_back_id?: number;
}
