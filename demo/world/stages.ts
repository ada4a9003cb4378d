import type { Player } from '../server/World.ts';

/** How far a role has come when its account first enters. */
export interface Stage {
  readonly level: number;
  readonly vipLevel: number;
  /** Yuan. */
  readonly paid: number;
  readonly gold: number;
  readonly silver: number;
  readonly heroExp: number;
  /** Won in the campaign. */
  readonly passes: number;
  /** The day of the server's life on which he comes, from 1; his role is a day younger than that. */
  readonly serverDay: number;
  /** The strongest one's level; the others follow in steps. */
  readonly heroes: { readonly count: number; readonly best: number; readonly step: number };
}

const rich: Stage = {
  level: 68,
  vipLevel: 8,
  paid: 420,
  gold: 9860,
  silver: 1_286_000,
  heroExp: 560_000,
  passes: 136,
  serverDay: 31,
  heroes: { count: 20, best: 92, step: 5 },
};

const newcomer: Stage = {
  level: 1,
  vipLevel: 0,
  paid: 0,
  gold: 300,
  silver: 20_000,
  heroExp: 600,
  passes: 0,
  serverDay: 31,
  heroes: { count: 3, best: 1, step: 0 },
};

/** For whoever tests: accounts whose names begin so come at another moment than the others. */
const stages: Readonly<Record<string, Stage>> = {
  /** The last fight of the chapter is next. */
  siege: { ...rich, passes: 143 },
  start: {
    level: 16,
    vipLevel: 2,
    paid: 6,
    gold: 1200,
    silver: 160_000,
    heroExp: 9000,
    passes: 18,
    serverDay: 4,
    heroes: { count: 7, best: 18, step: 1 },
  },
  middle: {
    level: 40,
    vipLevel: 4,
    paid: 98,
    gold: 4200,
    silver: 520_000,
    heroExp: 90_000,
    passes: 78,
    serverDay: 13,
    heroes: { count: 13, best: 48, step: 3 },
  },
};

/**
 * Whoever tests finds his bag full, and rewards waiting everywhere. All others have spent and taken what there was before
 * they left: what shines is news.
 */
export const findsAllAtOnce = ({ account }: Player) =>
  ['tester', ...Object.keys(stages)].some((beginning) => account.startsWith(beginning));

/** Has been here earlier today: what is free once a day is taken, and all fights are fought that cost nothing. */
export const hasPlayedToday = (player: Player) => !player.isNewcomer && !findsAllAtOnce(player);

/** Of what can be spent on growth, returning players have kept little. */
const savedShare = 0.005;
export const savedOf = (player: Player, num: number) =>
  player.isNewcomer || findsAllAtOnce(player) ? num : Math.floor(num * savedShare);

export function stageOf({ account, isNewcomer }: Player): Stage {
  if (isNewcomer) return newcomer;
  const name = Object.keys(stages).find((beginning) => account.startsWith(beginning));
  return name ? stages[name] : rich;
}
