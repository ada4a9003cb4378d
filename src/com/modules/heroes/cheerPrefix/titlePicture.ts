import type { ConfigManager } from '#core/config/ConfigManager';
import { UrlConfig } from '#core/UrlConfig';

/** A title as it stands before players' names; a blank board where there is none. */
export const titlePicture = (title: ConfigManager.cfg_prefix | undefined) =>
  (title && UrlConfig.getPrefixUrl(title.id)) || 'cheerPrefix/board_0.png';
