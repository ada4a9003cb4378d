/** Where the passes of each later city of the campaign are fought for, in turn. */
export const cityGrounds = {
  洛阳: ['capitalWall', 'camelStreet', 'emperorsPalace'],
} as const satisfies Record<string, readonly string[]>;

export type CityGround = (typeof cityGrounds)[keyof typeof cityGrounds][number];
