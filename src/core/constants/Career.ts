/** What a hero does in fights, as `cfg_hero_base` names it by `career`. */
export const Career = { Guard: 1, Charger: 2, Striker: 3, Strategist: 4, Supporter: 5, Healer: 6 } as const;
