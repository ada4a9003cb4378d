/*
 * Ties the name of each event of the tools to the type of its data, with null for events that
 * carry none.
 */
import type { GoodsVO } from '#modules/items/goods/GoodsVO';
import type { Exhibit } from './skeletons/exhibits.ts';

export interface MakersToolsEvents {
  OPEN_BATTLE_EDITOR_DIALOG: null;
  OPEN_CCTEST_DIALOG: null;
  OPEN_CCT_DIALOG: null;
  OPEN_CMD_DIALOG: null;
  OPEN_GM_SHOP_DIALOG: null;
  OPEN_SKELETON_EDITOR_DIALOG: null;
  /**
   * The animation to show large, as a tapped cell sends it.
   */
  OPEN_SKELETON_EDITOR_SINGLE_ANI_DIALOG: Exhibit;
  OPEN_SOUND_TEST_DIALOG: null;
  OPEN_TEST_DIALOG: null;
  OPEN_TEST_INFO_DIALOG: null;
  REQUEST_GM_SHOP_BUY: GoodsVO;
  /** The order of the list, one of `FileLists`. */
  TEST_RES: number | null;
}
