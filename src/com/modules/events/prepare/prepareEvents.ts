/*
 * Types what goes out with each event of the prepare dialogs. Null marks an event without a
 * payload, while Choice carries a list, the current pick and the callback for a new one.
 */
import type { HubPage } from '../timeActivity/TimeActivityDialog.ts';
import type { p_armament_activity_lottery } from './prepareMessages.ts';

export interface PrepareEvents {
  OPEN_PREPARE_LOTTERY_SELECT_DIALOG: Choice;
  OPEN_PREPARE_DIALOG: HubPage | null;
  OPEN_PREPARE_FETE_GLOBAL_DIALOG: null;
  /** The kind of sacrifice. */
  OPEN_PREPARE_FETE_USE_DIALOG: number;
  OPEN_PREPARE_SELF_REWARD_DIALOG: null;
  OPEN_PREPARE_SIGN_TIP_DIALOG: null;
  UPDATE_PREPARE_SGIN_INFO: null;
}

export interface Choice {
  readonly listData: readonly p_armament_activity_lottery[];
  readonly select_id: number;
  readonly select_handler: (id: number) => void;
}
