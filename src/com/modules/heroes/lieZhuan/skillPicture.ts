/*
 * Builds the address of a skill's picture from the icon name in its config row.
 */
import type { ConfigManager } from '#core/config/ConfigManager';
import { UrlConfig } from '#core/UrlConfig';

export const skillPicture = ({ skill_icon }: Pick<ConfigManager.cfg_hero_book_skill, 'skill_icon'>): string =>
  `${UrlConfig.LIE_ZHUAN_UI_URL}${skill_icon}.png`;
