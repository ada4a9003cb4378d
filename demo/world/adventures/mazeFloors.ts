import * as tables from '#core/config/allTables';
import { ItemConst } from '#core/constants/ItemConst';
import { placeCount, rowAt } from '#core/constants/lineUpPlaces';
import { p_monster } from '#core/net/sharedRecords';
import { hardShare, MazeDataCenter } from '#modules/adventures/maze/MazeDataCenter';
import { MazeNode, MazeStatus } from '#modules/adventures/maze/MazeInfoVo';
import { p_maze_info, p_maze_shop } from '#modules/adventures/maze/mazeMessages';
import { people } from '../../content/people.ts';
import { feature } from '../../server/World.ts';
import type { Combatant } from '../campaign/combatants.ts';
import type { Price } from '../costs.ts';
import { nationOf } from '../fighters.ts';

const { COST_GOLD, COST_SILVER, COST_HERO_EXP, ITEM_HERO_STAGE_BIG, ITEM_HERO_STAGE_SMALL, EQUIP_WAKEFUL } = ItemConst;
const { POTION, lastPos } = MazeDataCenter;

// ---- the ways ----

/** How many nodes stand side by side, row by row. */
const rows = [1, 3, 2, 3, 2, 3, 2, 3, 2, 2, 1];
export const floors = 3;

const places = rows.flatMap((count, row) =>
  Array.from({ length: count }, (_, column) => ({ row: row + 1, x: column - (count - 1) / 2 })),
);

/** The nodes to which ways lead from a node: those that lie nearest in the next row. */
export const waysFrom = (pos: number) => {
  const from = places[pos - 1];
  const next = places.flatMap(({ row, x }, index) => (row === from.row + 1 ? [{ pos: index + 1, x }] : []));
  const reach = rows[from.row - 1] === 1 || next.length === 1 || rows[from.row - 1] === next.length ? 2 : 0.5;
  return next.filter(({ x }) => Math.abs(x - from.x) <= reach).map((node) => node.pos);
};

export const isLead = (pos: number, other: number) => waysFrom(pos).includes(other);

// ---- what waits on them ----

const monstersPerFloor = 7;
const armies = [1, 2, 3].map((nation) =>
  people.filter((person) => nationOf(person) === nation).slice(-monstersPerFloor),
);
const monsterId = (floor: number, index: number) => 1_020_000 + 10 * floor + index;

const kindsOf = (floor: number, pos: number): number => {
  if (pos === 1) return 0;
  if (pos === lastPos) return MazeNode.boss;
  const { row } = places[pos - 1];
  const side = (pos + floor) % 3;
  if (row === 4) return [MazeNode.common, MazeNode.pub, MazeNode.elite][side];
  if (row === 6) return [MazeNode.herbs, MazeNode.common, MazeNode.merchant][side];
  if (row === 8) return [MazeNode.cure, MazeNode.elite, MazeNode.common][side];
  return row > 4 && side === 1 ? MazeNode.elite : MazeNode.common;
};

/** How strong guards are on the first floor, as a share of the heroes with whom the player has come to it. */
export const strengthOf: Readonly<Record<number, number>> = {
  [MazeNode.common]: 0.5,
  [MazeNode.elite]: 0.62,
  [MazeNode.boss]: 0.78,
};
/**
 * How many times as strong the leader of each floor is. From the second one on, many sweeps end there: he asks for a
 * line-up, spoils and potions that are well chosen.
 */
const leaderForce: readonly number[] = [1, 2.2, 3.2];

/** A floor of the maze, and whether the player has chosen the harder way. */
interface Stretch {
  readonly floor: number;
  readonly isHard: boolean;
}

export const guardStrength = ({ floor, isHard }: Stretch, type: number): number =>
  strengthOf[type] * (type === MazeNode.boss ? leaderForce[floor - 1] : 0.8 + 0.2 * floor) * (isHard ? hardShare : 1);

/** Raises rewards for stronger guards. */
const worth = ({ isHard }: Stretch, gains: readonly Price[]) =>
  gains.map(([typeId, num]): Price => [typeId, Math.round(num * (isHard ? hardShare : 1))]);

/** How many times the usual reward stronger kinds of guards bring. */
const sizes: Readonly<Record<number, number>> = { [MazeNode.elite]: 2, [MazeNode.boss]: 4 };

export function gainsOf(stretch: Stretch, type: number): Price[] {
  const { floor } = stretch;
  const size = sizes[type] ?? 1;
  return worth(stretch, [
    [COST_HERO_EXP, 300 * size * floor],
    [COST_SILVER, 6000 * size * floor],
    [ITEM_HERO_STAGE_SMALL, 2 * size],
  ]);
}
export const floorGift = (stretch: Stretch): Price[] =>
  worth(stretch, [
    [COST_GOLD, 60 * stretch.floor],
    [ITEM_HERO_STAGE_BIG, 5 * stretch.floor],
    [EQUIP_WAKEFUL, 2 * stretch.floor],
  ]);

/** What the merchant sells: the price is in tenths of what the goods cost elsewhere. */
const offers: readonly (readonly [goods: Price, discount: number, usualGold: number])[] = [
  [[ITEM_HERO_STAGE_BIG, 10], 5, 120],
  [[EQUIP_WAKEFUL, 5], 7, 400],
  [[POTION, 1], 8, 75],
  [[COST_HERO_EXP, 5000], 10, 90],
];

const shopList = () =>
  offers.map(([[item_id, item_num], discount, usualGold], index) => {
    const price = { cost_type: COST_GOLD, cost_num: (usualGold * discount) / 10, max_num: 1 };
    return new p_maze_shop({ id: index + 1, item_id, item_num, discount, ...price, tips_type: index === 0 ? 1 : 0 });
  });

/** The guards of a node: six people of the floor's army. */
const armyAt = (pos: number): number[] => Array.from({ length: 6 }, (_, place) => (pos + place) % monstersPerFloor);

/** A new floor. Its guards have about the level of the player. */
export function createFloor(floor: number, lordLevel: number): p_maze_info[] {
  const level = lordLevel + 5 * (floor - 1);
  return places.map((_, index) => {
    const pos = index + 1;
    const mission_type = kindsOf(floor, pos);
    const army = mission_type in strengthOf ? armyAt(pos) : [];
    const list = army.map((one) => {
      const person = armies[floor - 1][one];
      return new p_monster({ id: monsterId(floor, one), hero_id: person.id, level, star: 3 });
    });
    const shop_list = mission_type === MazeNode.merchant ? shopList() : [];
    const show_hero = list[0]?.hero_id ?? 0;
    return new p_maze_info({
      pos,
      mission_type,
      show_hero,
      list,
      shop_list,
      status: pos === 1 ? MazeStatus.Done : MazeStatus.Ahead,
    });
  });
}

// ---- spoils ----

/** What some spoils ask of the line-up, so that it is worth changing: how many times somebody gains by them. */
interface Terms {
  readonly words: string;
  readonly timesFor: (one: Combatant, side: readonly Combatant[]) => number;
}
const inRow = (words: string, row: number): Terms => ({
  words,
  timesFor: ({ place = 0 }) => Number(rowAt(place) === row),
});
const always: Terms = { words: '', timesFor: () => 1 };
const front = inRow('前排武将', 0);
const back = inRow('后排武将', 1);
/** Whoever takes fewer heroes along lets the others rest, whose wounds would stay. */
const perGap: Terms = { words: '阵中每空一位', timesFor: (_, side) => placeCount - side.length };

/** What spoils add to heroes, in percent. */
interface Boon {
  attack?: number;
  hp?: number;
  terms?: Terms;
}

/** The spoils, each with the nation whose heroes gain by it; 0 stands for all heroes. */
export const spoils = (
  [
    ['破军战鼓', 0, { attack: 25, terms: front }, 'drum_1'],
    ['玄铁护心', 0, { hp: 30, terms: back }, 'armour_4'],
    ['虎贲之刃', 1, { attack: 18 }, 'weapon_5'],
    ['青釭宝甲', 1, { hp: 20 }, 'armour_10'],
    ['赤壁火种', 3, { attack: 18 }, 'flame_1'],
    ['江东水甲', 3, { hp: 20 }, 'armour_13'],
    ['丈八蛇矛', 2, { attack: 18 }, 'serpent_1'],
    ['桃园香囊', 2, { hp: 20 }, 'bag_5'],
    ['传国玉玺', 0, { attack: 15, hp: 15, terms: perGap }, 'seal_1'],
  ] as const satisfies readonly (readonly [string, number, Boon, string])[]
).map(([name, group, boon, icon], index) => {
  const { attack = 0, hp = 0, terms = always }: Boon = boon;
  const usualColor = group > 0 ? 2 : 1;
  const color = attack && hp ? 3 : usualColor;
  const parts = [terms.words, attack && `攻击提升${attack}%`, hp && `生命提升${hp}%`].filter(Boolean);
  return { id: index + 1, name, group, attack, hp, terms, icon, color, desc: parts.join('\n') };
});

export const choicesAfter = (floor: number, pos: number) =>
  [0, 1, 2].map((step) => ((pos + floor + 3 * step) % spoils.length) + 1);

/** The table rows of the floors. */
export const mazeFloors = feature()
  .table(
    tables.cfg_maze,
    Array.from({ length: floors }, (_, floor) =>
      places.map(({ row }, index) => ({
        floor: floor + 1,
        pos: index + 1,
        row,
        next_pos: waysFrom(index + 1).join('|'),
      })),
    ).flat(),
  )
  .table(tables.cfg_maze_mission_type, [
    { type: 0, name: '道路', desc: '平安通过' },
    { type: MazeNode.common, name: '普通守将', desc: '击败守将' },
    { type: MazeNode.elite, name: '精英守将', desc: '击败守将' },
    { type: MazeNode.boss, name: '首领', desc: '击败首领' },
    { type: MazeNode.cure, name: '医者', desc: '一名武将恢复至满血' },
    { type: MazeNode.merchant, name: '游走商人', desc: '与商人擦肩而过' },
    { type: MazeNode.pub, name: '酒馆', desc: '绕过酒馆' },
    { type: MazeNode.herbs, name: '药草', desc: '存活武将恢复50%生命' },
  ])
  .table(
    tables.cfg_maze_mission_spoils,
    spoils.map(({ group, attack, hp, terms, ...row }) => ({
      ...row,
      color_name: ['', '寻常', '稀有', '传世'][row.color],
      effect_hero: group,
    })),
  )
  .table(
    tables.cfg_monster,
    armies.flatMap((army, floor) =>
      army.map(({ id: hero_id, name }, index) => ({
        type_id: monsterId(floor + 1, index),
        hero_id,
        skin: String(hero_id),
        level: 55 + 15 * floor,
        scale: 0,
        name,
      })),
    ),
  );
