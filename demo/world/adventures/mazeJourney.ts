import type { p_hero, p_maze_hero } from '#core/net/sharedRecords';
import { MazeStatus } from '#modules/adventures/maze/MazeInfoVo';
import { m_maze_hero_toc, m_maze_info_toc, type p_maze_info } from '#modules/adventures/maze/mazeMessages';
import { PaymentDataCenter } from '#modules/shop/payment/PaymentDataCenter';
import { type Player, perDay } from '../../server/World.ts';
import type { Combatant } from '../campaign/combatants.ts';
import { stacksOf } from '../costs.ts';
import { rosterOf } from '../heroes/heroes.ts';
import { pairsOf } from '../pairs.ts';
import { roleOf } from '../role.ts';
import { vipExtra } from '../shop/payment.ts';
import { midnight, today } from '../time.ts';
import { createFloor, floorGift, isLead } from './mazeFloors.ts';

export interface Journey {
  floor: number;
  isHard: boolean;
  nodes: p_maze_info[];
  /** The heroes with whom the player first fought on this floor. Its guards are as strong as these. */
  comers: readonly Combatant[] | null;
  pos: number;
  isFetched: boolean;
  /** How many of the day's free potions are used. */
  drunkPotions: number;
  choices: number[];
  spoils: number[];
  guests: p_maze_hero[];
  /** How much health the heroes have left, in percent. */
  health: Map<number, number>;
  /** How much health the guards have left at the node where the player fights. */
  guards: Map<number, number>;
  /** The health of both sides before the last fight, for another try; null if there was none. */
  before: { health: Map<number, number>; guards: Map<number, number> } | null;
}

/** How many potions are still free today. */
export const freePotions = (player: Player) =>
  1 + vipExtra(player, PaymentDataCenter.MAZE_FREE_USE_ITEM) - journeyOf(player).drunkPotions;

export const begin = (player: Player, floor = 1, isHard = false) => ({
  floor,
  isHard,
  nodes: createFloor(floor, roleOf(player).attr.level),
  comers: null,
  pos: 1,
  isFetched: false,
  choices: [],
  guards: new Map<number, number>(),
  before: null,
});

/** The player's journey through the maze, which begins anew each day. */
export const journeyOf = perDay(
  (player): Journey => ({
    ...begin(player),
    drunkPotions: 0,
    spoils: [],
    guests: [],
    health: new Map(),
  }),
);

export const nodeAt = ({ nodes }: Journey, pos: number) => nodes[pos - 1];
export const lastDone = ({ nodes }: Journey) =>
  Math.max(...nodes.filter(({ status }) => status === MazeStatus.Done).map(({ pos }) => pos));

/** Whether the player stands at a node, or could go there now. */
export function isInReach(journey: Journey, pos: number): boolean {
  const node = nodeAt(journey, pos);
  const isBusy = journey.nodes.some((other) => other.status === MazeStatus.Entered && other.pos !== pos);
  return (
    node?.status === MazeStatus.Entered ||
    (node?.status === MazeStatus.Ahead && !isBusy && isLead(lastDone(journey), pos))
  );
}

export function info(player: Player): m_maze_info_toc {
  const journey = journeyOf(player);
  return new m_maze_info_toc({
    cur_floor: journey.floor,
    cur_pos: journey.pos,
    end_time: midnight(today() + 1),
    is_fetch: journey.isFetched,
    free_use_times: freePotions(player),
    hard_type: Number(journey.isHard),
    chose_spoils: journey.choices,
    spoils_list: journey.spoils,
    list: journey.nodes,
    floor_reward: stacksOf(floorGift(journey)),
  });
}

export const health = (player: Player) => {
  const { guests, health } = journeyOf(player);
  const hero_hp_list = pairsOf(health);
  return new m_maze_hero_toc({ maze_hero_list: guests, hero_hp_list });
};

/** Adds a borrowed hero, who stays until the maze begins anew. */
export function comeAlong(player: Player, guest: p_maze_hero): m_maze_hero_toc {
  journeyOf(player).guests.push(guest);
  return health(player);
}

export const fighters = (player: Player): p_hero[] => [
  ...rosterOf(player),
  ...journeyOf(player).guests.map(({ hero }) => hero),
];

export function enter(journey: Journey, pos: number): void {
  const node = nodeAt(journey, pos)!;
  if (node.status === MazeStatus.Ahead) journey.guards.clear();
  journey.pos = pos;
  node.status = Math.max(MazeStatus.Entered, node.status);
}

/** Whether a hero is hurt. */
export const isAnybodyHurt = ({ health }: Journey) => [...health.values()].some((left) => left < 100);

/** Heals the hero with the least health. Returns whether he had fallen. */
export function healOne({ health }: Journey): boolean {
  const [worst] = [...health].sort((a, b) => a[1] - b[1]);
  if (worst) health.delete(worst[0]);
  return worst?.[1] === 0;
}

/** By how many percent of their life herbs heal those who still stand. */
const herbs = 50;
/** The same for the rest after a victory. */
export const rest = 20;

export function healAll({ health }: Journey, share = herbs): boolean {
  for (const [hero, left] of health) if (left > 0) health.set(hero, Math.min(100, left + share));
  return false;
}
