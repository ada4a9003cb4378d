/*
 * Maps the event names of the tower battle to their payload types; null stands for no payload.
 */
import type { PanelLink } from '#core/EventData';

export interface TowerBattleEvents {
  END_GUIDE_GIRL_DIALOG: null;
  OPEN_TOWER_BATTLE_DIALOG: PanelLink | null;
  OPEN_TOWER_BATTLE_END_DIALOG: { type: number; gameLevel: number };
  /** The level. */
  OPEN_TOWER_BATTLE_GAME_DIALOG: number;
  TOWER_BATTLE_DATA_INFO: null;
}
