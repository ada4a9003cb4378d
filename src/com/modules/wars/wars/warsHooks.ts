import type { cfg_wars_city } from '#core/config/tables/war';
import type { p_war_family_info } from '#core/net/sharedRecords';
import { owedBy } from '#core/owed';

interface KingWar {
  /** One of `KingWarState`. */
  status: number;
  round: number;
  /** When the present phase ends, in server seconds. */
  time: number;
  /** As long as it is fought, the national war rests. */
  is_fighting: boolean;
  /** Gates that are broken for good: nobody can take them any more. */
  lose_door_list: readonly number[];
  king_family: p_war_family_info | null;
  /** Whether the national war tells of it, and what players wait for, in server seconds. */
  isAnnounced: boolean;
  nextTime: number;
  /** When all of it ends, in server seconds. */
  endTime: number;
  /** Rewards of the player or his legion wait. */
  hasReward: boolean;
}

interface Trial {
  /** Its cities as the present chapter has them on the map. */
  cities: ReadonlyMap<number, cfg_wars_city>;
  /** The level that the player lacks to attack a city; 0 for none. */
  missingLevel(cityId: number): number;
}

/** What the wars ask of the king war, and of those who fight for an absent player. */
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
  /** The server sends the player's teams into a war by itself. */
  isHosted: owedBy('warAuto', (_warType: number): boolean => false),
  /** What a march costs each hero in a war between servers. */
  staminaCost: owedBy('csgdWar', (_warType: number): number => 0),
  /** The forage that a hero eats, before his stars count. */
  singleForage: owedBy('warAuto', (): number => 1),
};
