/** Gathered into `ModuleCommand`. */
export const settingEvents = ['OPEN_COMPLAINTS_DIALOG', 'OPEN_ROLE_SETTING_DIALOG', 'UPDATE_ROLE_SETTINGS'] as const;
