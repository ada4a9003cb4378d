/** Gathered into `ModuleCommand`. */
export const levelGiftEvents = ['UPDATE_ICON_VIEW', 'CLOSE_LEVEL_GIFT_DIALOG', 'UPDATE_LEVEL_GIFT'] as const;
