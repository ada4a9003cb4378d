/** Tabs of the main screen: the data of `REQUEST_CHANGER_MAIN_TAB`. */
export const MainIconConst = {
  TAB_CITY: 1, // Main city
  TAB_HEROES: 2,
  TAB_BAG: 3,
  TAB_GUAJI: 4, // Idle screen
  TAB_LILIAN: 5, // Growth and trials hub
  TAB_FAMILY: 6,
  TAB_RECHARGE: 7,
} as const;
