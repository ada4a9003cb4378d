/**
 * Names the setting events, none of which carries any data.
 */
export interface SettingEvents {
  OPEN_COMPLAINTS_DIALOG: null;
  OPEN_ROLE_SETTING_DIALOG: null;
  UPDATE_ROLE_SETTINGS: null;
}
