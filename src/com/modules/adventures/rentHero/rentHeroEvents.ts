/**
 * The events of lending heroes; neither of them carries any data.
 */
export interface RentHeroEvents {
  OPEN_RENT_HERO_DIALOG: null;
  UPDATE_RENT_HERO_INFO: null;
}
