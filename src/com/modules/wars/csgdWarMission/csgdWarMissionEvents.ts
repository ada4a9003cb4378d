/*
 * Ties each event of the missions and blessings to the data it carries; null stands for events
 * whose listeners get no data.
 */
import type { cfg_csfjj_war_bless } from '#core/config/tables/crossServerWar';
import type { WarTypeVO } from '../wars/WarTypeVO.ts';

export interface CsgdWarMissionEvents {
  OPEN_CSGD_WAR_BLESS_ACTIVE_DIALOG: cfg_csfjj_war_bless;
  /** A war type. */
  OPEN_CSGD_WAR_BLESS_INFO_DIALOG: number;
  OPEN_CSGD_WAR_BLESS_SELECT_DIALOG: WarTypeVO;
  OPEN_CSGD_WAR_MISSION_CONDITION_DIALOG: WarTypeVO;
  UPDATE_CSGD_WAR_BLESS: null;
  UPDATE_CSGD_WAR_MISSION: null;
}
