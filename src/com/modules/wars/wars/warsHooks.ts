import type { cfg_wars_city } from '#core/config/tables/war';
import type { p_war_family_info } from '#core/net/sharedRecords';
import { owedBy } from '#core/owed';

interface KingWar {
  /** One of `KingWarState`. */
  status: number;
  round: number;
  /** When the present phase ends, in server seconds. */
  time: number;
  /** Whether a round is fought now. Meanwhile the national war rests. */
  is_fighting: boolean;
  /** Gates that are broken for good: nobody can take them any more. */
  lose_door_list: readonly number[];
  king_family: p_war_family_info | null;
  /** Whether the national map announces this war, and the time that it counts down to, in server seconds. */
  isAnnounced: boolean;
  nextTime: number;
  /** When the whole war ends, in server seconds. */
  endTime: number;
  /** Whether rewards wait for the player's own score or his legion's. */
  hasReward: boolean;
}

interface Trial {
  /** The cities of the present chapter, as they lie on the map. */
  cities: ReadonlyMap<number, cfg_wars_city>;
  /** The level that the player lacks to attack a city; 0 for none. */
  missingLevel(cityId: number): number;
}

/** What the wars need to know from features that build on them: the war for the throne, the trials, and the hosting. */
export const warsHooks = {
  kingWar: owedBy<KingWar>('kingWar', {
    status: 0,
    round: 0,
    time: 0,
    is_fighting: false,
    lose_door_list: [],
    king_family: null,
    isAnnounced: false,
    nextTime: 0,
    endTime: 0,
    hasReward: false,
  }),
  trial: owedBy<Trial>('familyTrialWar', { cities: new Map(), missingLevel: () => 0 }),
  /** Whether the server leads the player's teams in a war. */
  isHosted: owedBy('warAuto', (_warType: number): boolean => false),
  /** Whether the player may give orders there. If not, he is told why. */
  checkCanOp: owedBy('warAuto', (_warType: number): boolean => true),
  /** What a march costs each hero in a war between servers. */
  staminaCost: owedBy('csgdWar', (_warType: number): number => 0),
  /** The forage that a hero without stars eats on a march. */
  singleForage: owedBy('warAuto', (): number => 1),
};
