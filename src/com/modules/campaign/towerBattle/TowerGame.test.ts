/*
 * Tests the rules of the tower game without any screen. One test plays whole levels from the
 * config tables with a careful and a careless way of choosing floors, to show that the choice
 * matters. The others build tiny levels by hand and follow the piece's value and the number of
 * floors after each move.
 */
import { expect, test } from 'vitest';
import { ConfigManager } from '#core/config/ConfigManager';
import { useDemoWorld } from '#test/demoGame';
import { FigureType, TowerFloor, TowerGame, type TowerHouse } from './TowerGame.ts';

useDemoWorld();

const { Monster: monster } = FigureType;

/** The floors on which there is somebody left to fight. */
const open = (game: TowerGame) =>
  game.houses.flatMap(({ floors }) => floors).flatMap((floor) => (floor.figures.length > 0 ? [floor] : []));
/**
 * A weapon counts as 0, since it can't beat the piece. The floor must not be empty.
 */
const strengthOf = ({ figures }: TowerFloor) => (figures.at(-1)!.type === monster ? figures.at(-1)!.value : 0);

/** Plays a level by the rule given. Returns whether it was won, and in how many fights. */
function play(level: number, choose: (floors: TowerFloor[]) => TowerFloor) {
  const game = new TowerGame(level);
  let fights = 0;
  // This ends, because each fight either removes a figure or loses the level. While the level
  // isn't won, the last house still has a figure, so `choose` gets at least one floor.
  for (; !game.isWon && !game.isLost; fights++) {
    game.moveTo(choose(open(game)));
    game.fight();
  }
  return { isWon: game.isWon, fights };
}

const weakest = (floors: TowerFloor[]) =>
  floors.reduce((best, one) => (strengthOf(one) < strengthOf(best) ? one : best));
const share = (list: readonly boolean[]) => list.filter(Boolean).length / list.length;

test('whoever takes the weakest first wins every level; whoever goes from house to house soon fails', () => {
  const levels = [...ConfigManager.cfg_tower_battleCache.keys()];
  expect(levels).toHaveLength(60);
  const careful = levels.map((level) => play(level, weakest));
  expect(levels.filter((_, index) => !careful[index].isWon)).toEqual([]);
  const fights = careful.map((game) => game.fights);
  // Each level from the 41st on takes more fights than any of the first four.
  expect(Math.min(...fights.slice(40))).toBeGreaterThan(Math.max(...fights.slice(0, 4)));
  // The first open floor is the topmost one in the leftmost house that isn't cleared.
  const careless = levels.map((level) => play(level, (floors) => floors[0]).isWon);
  expect(share(careless.slice(0, 5))).toBe(1);
  expect(share(careless.slice(5))).toBeLessThan(0.1);
});

/** A level of two houses: `floors` tells who waits on each floor, from the top down. */
function begin(...floors: number[][][]): TowerGame {
  const game = new TowerGame(8);
  // Any row serves as a pattern, as value and type are replaced below.
  const row = ConfigManager.cfg_tower_battle_monsterCache.values().next().value!;
  for (const [index, house] of game.houses.entries()) {
    // Houses without a list get one empty floor, which counts as taken.
    house.floors = (floors[index] ?? [[]]).map(
      (values) =>
        new TowerFloor(
          house,
          values.map((value) => ({ ...row, value, type: monster })),
        ),
    );
  }
  return game;
}

/**
 * Floors of the player's home, the first house and the second, in this order.
 */
const sizes = (game: TowerGame) => [game.home, ...game.houses.slice(0, 2)].map(({ floors }) => floors.length);

test('an equal is beaten, a stronger one is not; the last of a floor comes first', () => {
  const game = begin([[50, 20]], [[10]]);
  const [floor] = game.houses[0].floors;
  game.moveTo(floor);
  // The piece starts with 20 and meets the 20 first: it wins, grows to 40 and leaves the 50, which
  // then beats it.
  expect([game.fight(), game.piece.value, floor.figures.length]).toEqual([true, 40, 1]);
  game.moveTo(floor);
  expect([game.fight(), game.isLost]).toEqual([false, true]);
});

test('the next fight takes a cleared floor out, and the houses of the player grow; an empty floor changes nothing', () => {
  const game = begin([[5], [5]], [[5], [5], [5]]);
  const [first, second] = game.houses as [TowerHouse, TowerHouse];
  const [upper, lower] = first.floors;
  game.moveTo(upper);
  game.fight();
  // Going home doesn't use up the cleared floor: it stays in its house until the piece goes to a
  // floor with figures.
  expect([game.moveTo(game.home.floors[0]), sizes(game)]).toEqual([false, [1, 2, 3]]);
  expect([game.moveTo(lower), sizes(game)]).toEqual([true, [2, 1, 3]]);
  game.fight();
  // The last floor of a house isn't taken out: it belongs to the player now.
  expect([game.moveTo(second.floors[0]), sizes(game)]).toEqual([false, [3, 1, 3]]);
  game.fight();
  // Now the first house grows as well, because it was the last one taken and the cleared floor is
  // in another house.
  expect([game.moveTo(second.floors[1]), sizes(game)]).toEqual([true, [4, 2, 2]]);
});
