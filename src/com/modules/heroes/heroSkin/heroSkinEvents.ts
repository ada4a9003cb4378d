/*
 * Ties the name of each skin event to the type of what it carries.
 */
import type { m_hero_skin_active_toc, m_hero_skin_info_toc } from './heroSkinMessages.ts';

export interface HeroSkinEvents {
  OPEN_HERO_SKIN_ACTIVITE_DIALOG: m_hero_skin_active_toc;
  /** The id of a skin. */
  OPEN_HERO_SKIN_DEBRIS_SELECT_DIALOG: number;
  /** A hero type. */
  OPEN_HERO_SKIN_DIALOG: number;
  HERO_SKIN_UPDATE: m_hero_skin_info_toc;
  /**
   * The place of a card in the list, not a skin id.
   */
  SELECT_HERO_SKIN_INDEX: number;
  UPDATE_SKIN_RED_POINT: null;
  OPEN_HERO_SKIN_SHOP_TIP_DIALOG: { readonly goods: { readonly typeId: number } };
}
