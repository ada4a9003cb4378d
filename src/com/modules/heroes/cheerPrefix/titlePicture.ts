import type { ConfigManager } from '#core/config/ConfigManager';

/** The board of a title; a blank one where there is none. */
export const titlePicture = (title: ConfigManager.cfg_prefix | undefined) =>
  `cheerPrefix/board_${title?.prefix_level ?? 0}.png`;
