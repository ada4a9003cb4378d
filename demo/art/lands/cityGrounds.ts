/** The grounds before and in the great cities of the campaign. */
export const cityGrounds = [
  'bronzeBird', // 邺城
  'capitalWall', // 洛阳
  'camelStreet',
  'emperorsPalace',
  'cornfields', // 许昌
  'hanRiver', // 襄阳
] as const;

export type CityGround = (typeof cityGrounds)[number];
