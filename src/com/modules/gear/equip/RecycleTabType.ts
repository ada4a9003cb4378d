/** What is reborn: the tabs of the recycling hub, also its red points. */
export const RecycleTabType = {
  HERO: 1,
  SWEAPON: 2,
} as const;
