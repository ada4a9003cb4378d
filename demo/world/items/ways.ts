/** The way of things that idle heroes earn by themselves. The client offers books from the bag beside it. */
export const wayOfTime = 2;
/** The ways to places where things are earned by playing. */
export const wayTo = {
  campaign: 1,
  arena: 4,
  tavern: 5,
  war: 6,
  dailyBoxes: 7,
  experienceCopies: 8,
  stable: 9,
  mountBook: 10,
  warAbroad: 11,
  teamBosses: 12,
  refiningCopies: 13,
  soulCopies: 14,
  meritAbroad: 15,
  /** Things that idle heroes find on some passes only. */
  someLands: 16,
} as const;
/** The ways to activities, for items that only these need. */
export const wayToActivity = {
  iceCave: 311,
  puzzle: 312,
  heroAct: 313,
  springMarket: 314,
  springMonster: 315,
  maze: 316,
  cityTour: 317,
  heroActShop: 318,
  dice: 319,
  cauldron: 320,
  duels: 321,
  prepareTasks: 322,
  preparePacks: 323,
  huntBoxes: 324,
  drops: 325,
} as const;
