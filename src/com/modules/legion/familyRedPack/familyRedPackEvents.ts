import type { RedPackParam } from './dialog/FamilyRedPackDialog.ts';

export interface FamilyRedPackEvents {
  CLOSE_LAST_OPEN_MAIN: null;
  OPEN_FAMILY_REDPACK_DIALOG: RedPackParam | null;
  /** The packet. */
  OPEN_FAMILY_REDPACK_OPEN_DIALOG: number;
  /** The packet. */
  OPEN_FAMILY_REDPACK_OPEN_LIST_DIALOG: number;
  /** The words of blessing. */
  FAMILY_REDPACK_BLESS_CHOOSE: number;
  FAMILY_REDPACK_FETCH_TIMEOUT: null;
  FAMILY_REDPACK_FETCH_UPDATE: null;
  FAMILY_REDPACK_INFO: null;
  FAMILY_REDPACK_ITEM_CHOOSE: number;
  FAMILY_REDPACK_MISSION_FETCH_UPDATE: null;
  /** The type of the packet. */
  FAMILY_REDPACK_UPDATE: number;
}
