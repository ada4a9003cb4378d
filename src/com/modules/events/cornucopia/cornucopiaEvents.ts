/*
 * Gives each command of the cornucopia the type of its payload; where that is null, listeners read
 * the state from CornucopiaDataCenter.
 */
import type { PanelLink } from '#core/EventData';
import type { CornucopiaGoodsVo } from './CornucopiaGoodsVo.ts';

export interface CornucopiaEvents {
  /** Without a place, the first empty one shows. */
  OPEN_CORNUCOPIA_CHOOSE_DIALOG: { readonly shop_id: number; readonly box_id?: number };
  OPEN_CORNUCOPIA_DIALOG: PanelLink | null;
  /**
   * CornucopiaChooseDialog takes only box_id from it.
   */
  UPDATE_CORNUCAPIA_CHOOSE_INFO: CornucopiaGoodsVo;
  UPDATE_CORNUCAPIA_CHOOSE_SELECT: null;
  UPDATE_CORNUCAPIA_INFO: null;
}
