/*
 * Plays the siege without a screen, in two ways. Simulated players fight whole games through
 * `secondsToWin`, which shows whether the levels can be won and how fast. After that single rules
 * are checked in the first level, where `begin` sets the powers by hand. Time passes only through
 * `update`, in steps of `tick`, so results depend on the tables and a little on the step.
 */
import { expect, test } from 'vitest';
import { useDemoWorld } from '#test/demoGame';
import { SiegelordCityCfgVo, SiegelordOwner } from './SiegelordCityCfgVo.ts';
import { SiegelordDataCenter } from './SiegelordDataCenter.ts';
import { SiegelordMgr } from './SiegelordMgr.ts';

useDemoWorld();

const { PLAYER, ENEMY, NEUTRAL } = SiegelordOwner;
/**
 * In seconds: 20 updates a second, finer than the longest frame of 0.1 seconds that the scene
 * dialog lets through.
 */
const tick = 0.05;

function run(game: SiegelordMgr, seconds: number): void {
  for (let time = 0; time < seconds; time += tick) game.update(tick);
}

// ---- whole games ----

type Player = (game: SiegelordMgr) => void;

/** Lets a player move every so many seconds. Returns after how many he has won. */
function secondsToWin(level: number, player: Player, pause = 1): number {
  const game = new SiegelordMgr(level);
  let seconds = 0;
  // A game still open after 600 seconds is given up. Time is counted in whole pauses, so with a
  // pause of 4 a win during the third round is reported as 12.
  for (; game.result === 0 && seconds < 600; seconds += pause) {
    player(game);
    run(game, pause);
  }
  // A lost or unfinished game counts as endless, so that `Math.min` and the comparisons need no
  // special case.
  return game.result === PLAYER ? seconds : Number.POSITIVE_INFINITY;
}

const byPower = (a: SiegelordCityCfgVo, b: SiegelordCityCfgVo) => a.cur_power - b.cur_power;

/**
 * Attacks the weakest city that his strongest one can beat with `spare` points left. If there is none, he waits until
 * his cities are full, and sends everybody.
 */
const attacker =
  (spare: number): Player =>
  (game) => {
    // `filter` makes a new array, so sorting it leaves the order of the game's own cities alone.
    const own = game.cities.filter(({ cur_owner }) => cur_owner === PLAYER).sort(byPower);
    const others = game.cities.filter(({ cur_owner }) => cur_owner !== PLAYER).sort(byPower);
    // The game's troops include those already fighting, so a target isn't attacked again until the
    // first attack is decided.
    const isAttacked = (city: SiegelordCityCfgVo) =>
      game.troops.some(({ owner, to }) => owner === PLAYER && to === city);
    const strongest = own.at(-1);
    // With a spare of 3, a city of 10 is attacked only by one with more than 13. Without any city
    // of his own the player counts as 0 and finds no target.
    const target = others.find((city) => !isAttacked(city) && (strongest?.cur_power ?? 0) > city.cur_power + spare);
    // Whether all are full is asked once, before the loop: each move empties a city, and asking
    // again would hold back the rest.
    if (strongest && target) game.playerMove(strongest, target);
    else if (others[0] && own.every(({ isFull }) => isFull)) for (const city of own) game.playerMove(city, others[0]);
  };

/**
 * A move from a city to itself sends nobody, but still wakes the enemy, who would otherwise stand
 * still for the whole game.
 */
const idler: Player = (game) => game.playerMove(game.cities.at(-1)!, game.cities.at(-1)!);

test.each([
  [1, PLAYER],
  [2, ENEMY],
  [0, NEUTRAL],
  [3, NEUTRAL],
])('the code %i in the operator’s table is a city of side %i', (owner, side) => {
  // Takes a real row and changes only its owner, so that the other columns stay valid.
  const [{ row, type }] = new SiegelordMgr(1).cities as [SiegelordCityCfgVo];
  expect(new SiegelordCityCfgVo({ ...row, owner }, type).cur_owner).toBe(side);
});

const average = (numbers: readonly number[]) => numbers.reduce((sum, one) => sum + one, 0) / numbers.length;

test('every level can be won, later ones take longer, and whoever does nothing loses', () => {
  const { levels } = SiegelordDataCenter;
  // The best of five degrees of caution counts, since no single one has to suit every level. If
  // none of them wins, the time is endless and fails the limit below.
  const times = levels.map((level) =>
    Math.min(...[2, 4, 6, 9, 12].map((spare) => secondsToWin(level, attacker(spare)))),
  );
  expect(times).toHaveLength(20);
  expect(times.filter((seconds) => seconds > 300)).toEqual([]);
  // Averages over five levels each, so a single level may be quicker than the one before it.
  const [first, second, third, fourth] = [0, 5, 10, 15].map((from) => average(times.slice(from, from + 5)));
  expect([second > first, third > second, fourth > third]).toEqual([true, true, true]);
  expect(levels.filter((level) => secondsToWin(level, idler) < Number.POSITIVE_INFINITY)).toEqual([]);
});

/** Always sends his strongest city to the nearest one that isn't his, whoever is in it. */
const chaser: Player = (game) => {
  const from = game.cities
    .filter(({ cur_owner }) => cur_owner === PLAYER)
    .sort(byPower)
    .at(-1);
  if (!from) return;
  const way = ({ gate }: SiegelordCityCfgVo) => Math.hypot(gate.x - from.gate.x, gate.y - from.gate.y);
  const [to] = game.cities.filter(({ cur_owner }) => cur_owner !== PLAYER).sort((a, b) => way(a) - way(b));
  if (to) game.playerMove(from, to);
};

test.each([
  ['thinks', attacker(3)],
  ['sends everybody ahead', chaser],
])('a slow player who %s wins each of the first levels within a minute', (_, player) => {
  const first = SiegelordDataCenter.levels.slice(0, 5);
  // With a pause of 4 the player has about 15 moves in a minute.
  expect(first.filter((level) => secondsToWin(level, player, 4) > 60)).toEqual([]);
});

// ---- the rules ----

/** The first level has three cities: the enemy's, a free one, and the player's. */
function begin(enemy: number, free: number, own: number) {
  const game = new SiegelordMgr(1);
  const cities = game.cities as [SiegelordCityCfgVo, SiegelordCityCfgVo, SiegelordCityCfgVo];
  [enemy, free, own].forEach((power, index) => {
    cities[index].cur_power = power;
  });
  return { game, cities };
}

test.each([
  { name: 'the stronger troop takes the city with what it has left', own: 30, free: 10, holder: PLAYER, left: 20 },
  {
    name: 'of equal powers nothing is left, and the city stays as it was',
    own: 10,
    free: 10,
    holder: NEUTRAL,
    left: 0,
  },
  { name: 'the weaker troop is gone, and the city as much weaker', own: 10, free: 18, holder: NEUTRAL, left: 8 },
])('$name', ({ own, free, holder, left }) => {
  // With a power of 1 the enemy can't attack the free city at the start, since he needs more than
  // it has.
  const { game, cities } = begin(1, free, own);
  game.playerMove(cities[2], cities[1]);
  // Troops that have arrived and are fighting count too, so the loop ends only after the fight.
  while (game.troops.length > 0) game.update(tick);
  expect(cities[1].cur_owner).toBe(holder);
  // Fights go in steps: the last one can push a power slightly below 0, and a city that was just
  // taken may grow in the same update. So 30 against 10 leaves about 20, not exactly that.
  expect(Math.abs(cities[1].cur_power - left)).toBeLessThanOrEqual(1);
});

test('the enemy waits for the first move, takes free cities first, and the strongest when he is full', () => {
  const { game, cities } = begin(12, 11, 30);
  run(game, 0.5);
  expect(game.troops).toEqual([]);
  // Wakes the enemy without changing any power. His rest begins at 0, so he acts in the very next
  // update: his 12 beat the free 11.
  game.playerMove(cities[2], cities[2]);
  game.update(tick);
  expect(game.troops.map(({ from, to }) => [from, to])).toEqual([[cities[0], cities[1]]]);

  // 50 beats neither 60 nor 70, so the enemy moves only because his city counts as full. A full
  // city may attack a stronger one of the player's, but never a stronger free one.
  const late = begin(50, 60, 70);
  late.game.playerMove(late.cities[2], late.cities[2]);
  late.game.update(tick);
  expect(late.game.troops.map(({ to }) => to)).toEqual([late.cities[2]]);
});

test('troops join their own side, also above the limit, and fight whoever holds the city when they arrive', () => {
  // A city with 0 power still has its owner, so the enemy isn't beaten when the game begins.
  const { game, cities } = begin(0, 5, 40);
  cities[1].cur_owner = PLAYER;
  cities[1].cur_power = 45;
  game.playerMove(cities[2], cities[1]);
  while (game.troops.length > 0) game.update(tick);
  // 45 and the 40 that arrive make about 85. Only growth stops at the limit; joining doesn't.
  expect(cities[1].cur_power).toBeGreaterThan(cities[1].row.power_limit);

  cities[2].cur_owner = ENEMY;
  cities[2].cur_power = 10;
  game.playerMove(cities[1], cities[2]);
  // Also stops when the game is decided, as `update` does nothing from then on and the loop would
  // never end.
  while (game.result === 0 && cities[2].cur_owner === ENEMY) game.update(tick);
  expect(cities[2].cur_owner).toBe(PLAYER);
});
