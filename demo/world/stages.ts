import type { Player } from '../server/World.ts';

/** How far a role has come when its account first enters. */
export interface Stage {
  readonly level: number;
  readonly vipLevel: number;
  /** What the player has paid so far, in yuan. */
  readonly paid: number;
  readonly gold: number;
  readonly silver: number;
  readonly heroExp: number;
  /** How many passes of the campaign he has won. */
  readonly passes: number;
  /** How old the server is on the day on which he comes; the first day is 1. His role is a day younger. */
  readonly serverDay: number;
  /** How many heroes he has, the level of the strongest, and by how much each next one is lower. */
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

/**
 * For tests and for trying things out: accounts whose names begin with one of these words have come less far, or
 * further.
 */
const stages: Readonly<Record<string, Stage>> = {
  /** Has only the last fight of his chapter before him. */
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
 * Whether the account is one for trying things out: it finds the bag full, and rewards waiting everywhere. Other
 * returning players have spent and taken what there was, so that whatever calls them is news.
 */
export const findsAllAtOnce = ({ account }: Player) =>
  ['tester', ...Object.keys(stages)].some((beginning) => account.startsWith(beginning));

/**
 * Whether the player was here earlier today: he has taken what is free once a day, and fought all fights that cost
 * nothing.
 */
export const hasPlayedToday = (player: Player) => !player.isNewcomer && !findsAllAtOnce(player);

/** The value for a player's kind: a newcomer, one who was here earlier today, or a test account. */
export function byKind<Value>(
  player: Player,
  { newcomer, returning, tester }: { newcomer: Value; returning: Value; tester: Value },
): Value {
  if (player.isNewcomer) return newcomer;
  return hasPlayedToday(player) ? returning : tester;
}

/** How much returning players have kept of what can be spent on growth. */
const savedShare = 0.005;
export const savedOf = (player: Player, num: number) =>
  player.isNewcomer || findsAllAtOnce(player) ? num : Math.floor(num * savedShare);

export function stageOf({ account, isNewcomer }: Player): Stage {
  if (isNewcomer) return newcomer;
  const name = Object.keys(stages).find((beginning) => account.startsWith(beginning));
  return name ? stages[name] : rich;
}
