import type { ConfigManager } from '#core/config/ConfigManager';

export type IconRow = ConfigManager.cfg_activity_icon;

/** `show_tag` of icons: where on the main screen they stand. */
export const IconLayerTag = { City: 1, Idle: 2, Both: 3 } as const;
