import * as tables from '#core/config/allTables';
import { numbersFrom } from '#core/config/cells';
import { ESkeletonType } from '#core/constants/ESkeletonType';
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import { FigureType } from '#modules/campaign/towerBattle/TowerGame';
import { m_tower_battle_fetch_tos, m_tower_battle_info_toc } from '#modules/campaign/towerBattle/towerBattleMessages';
import { type Dice, random } from '../../art/random.ts';
import { type Answers, feature, type Player, perPlayer } from '../../server/World.ts';
import { amountCells, cellOf, type Price, refund, reward } from '../costs.ts';
import { refusal } from '../refusal.ts';

const levelCount = 60;
const levelsPerChapter = 15;
const levels = numbersFrom(1, levelCount);

// ---- who waits in the houses ----

/** The six creatures that live in the houses. */
const creatures = ['山鬼', '水怪', '火妖', '石魔', '夜叉', '金刚'].map((name, index) => {
  const kind = index + 1;
  return { kind, name, type_id: 800_000 + kind, skin_id: 8000 + kind };
});

interface Figure {
  monster_id: number;
  value: number;
  type: number;
  monster_name: string;
  skin: string;
}

interface Floor {
  house: number;
  floor: number;
  figures: Figure[];
}

const houseCount = (level: number) => Math.min(5, 1 + Math.floor(level / 4));
const floorCount = (level: number, dice: Dice) => Math.min(4, 2 + Math.floor(dice.next() * (1 + level / 8)));
const mostFigures = (level: number) => Math.min(3, 1 + Math.floor(level / 5));

/**
 * The empty floors of a level, in the order in which they can be taken: the lowest floor of the last house comes last.
 */
function floorsOf(level: number, dice: Dice): Floor[] {
  const houses = numbersFrom(1, houseCount(level));
  const floors = houses.flatMap((house) =>
    numbersFrom(1, floorCount(level, dice)).map((floor): Floor => ({ house, floor, figures: [] })),
  );
  const last = floors.pop()!;
  const order = floors.map((floor) => ({ floor, rank: dice.next() })).sort((a, b) => a.rank - b.rank);
  return [...order.map(({ floor }) => floor), last];
}

/**
 * Fills the houses along a way that can be won. Every few steps somebody waits who is only beaten by a player who has
 * left out hardly anybody.
 */
function fill(level: number): Floor[] {
  const dice = random(`tower ${level}`);
  const floors = floorsOf(level, dice);
  const tight = Math.min(0.98, 0.7 + level / 100);
  let number = 20;
  let step = 0;
  for (const floor of floors) {
    const count = 1 + Math.floor(dice.next() * mostFigures(level));
    for (let place = 0; place < count; place++) {
      const isStrong = ++step % 4 === 0 || floor === floors.at(-1);
      const value = Math.max(1, Math.floor(number * (isStrong ? tight : dice.between(0.08, 0.3))));
      const isWeapon = !isStrong && dice.next() < 0.3;
      const kind = isWeapon ? 1 + Math.floor(dice.next() * 9) : Math.ceil(dice.next() * 3) + (isStrong ? 3 : 0);
      const monster_id = level * 1000 + floor.house * 100 + floor.floor * 10 + place;
      const { name, type_id } = creatures[kind - 1] ?? creatures[0];
      const [monster_name, skin] = isWeapon ? ['', kind] : [name, type_id];
      const type = isWeapon ? FigureType.Weapon : FigureType.Monster;
      // The client lists a floor from the top, so the one who is met first stands last.
      floor.figures.unshift({ monster_id, value, type, monster_name, skin: String(skin) });
      number += value;
    }
  }
  return floors.sort((a, b) => a.house - b.house || a.floor - b.floor);
}

const towers = new Map(levels.map((level) => [level, fill(level)]));

// ---- progress ----

const victoryOf = (level: number): Price[] => [
  [ItemConst.COST_SILVER, 3000 * level],
  [ItemConst.ITEM_HERO_EXP_CARD, 2 + level],
  [ItemConst.COST_GOLD, 10 + level],
];

const gifts: readonly (readonly [num: number, gift: Price])[] = [
  [5, [ItemConst.COST_GOLD, 100]],
  [15, [ItemConst.ITEM_HERO_STAGE_BIG, 5]],
  [30, [ItemConst.COST_GOLD, 300]],
  [45, [ItemConst.ITEM_HERO_STAGE_BIG, 20]],
  [60, [ItemConst.COST_GOLD, 1000]],
];

const progressOf = perPlayer(() => ({ passed: 0, taken: [] as number[] }));

function progress(player: Player): m_tower_battle_info_toc {
  const { passed, taken } = progressOf(player);
  return new m_tower_battle_info_toc({ fetch_list: passed > 0 ? [passed] : [], total_fetch_list: [...taken] });
}

/** Counts a victory and rewards it. If it is reported twice, as the first answer was lost, it is rewarded once. */
function pass(player: Player, level: number): Answers {
  const own = progressOf(player);
  if (level <= own.passed) return progress(player);
  if (level !== own.passed + 1 || level > levelCount) return refusal('请先通关前面的关卡');
  own.passed = level;
  return [...refund(player, victoryOf(level)), progress(player)];
}

function takeGift(player: Player, gift: number): Answers {
  const { passed, taken } = progressOf(player);
  const [num, price] = gifts[gift - 1] ?? [];
  if (!num || !price || num > passed) return refusal('通关关卡不足');
  if (taken.includes(gift)) return refusal('已经领取过了');
  taken.push(gift);
  return [...reward(player, [price]), progress(player)];
}

/** Sixty levels of houses to clear. The client plays them, and the server keeps how far the player has come. */
export const towerBattle = feature()
  .system(id.TOWER_BATTLE, { name: '登楼破阵', about: '以寡敌众，逐层破阵。', level: 13 })
  .trial(id.TOWER_BATTLE, '层层破敌，越战越强', ItemConst.COST_SILVER, ItemConst.COST_GOLD)
  .help(
    249,
    '登楼破阵',
    '拖动武将进入房间，与最靠近的对手交战。拖到屏幕边缘，便可前往更远的楼。',
    '武将的数字不低于对手即可取胜，并吸收对手的数字；兵器可直接拾取。',
    '清空最后一座楼即可通关，首次通关可获得奖励。',
  )
  .table(
    tables.cfg_tower_battle,
    levels.flatMap((level) =>
      towers.get(level)!.map(({ house, floor, figures }) => ({
        game_level: level,
        house,
        floor,
        chapter: Math.ceil(level / levelsPerChapter),
        monster_ids: figures.map(({ monster_id }) => monster_id).join('|'),
        ...amountCells('rewards_', victoryOf(level)),
      })),
    ),
  )
  .table(
    tables.cfg_tower_battle_monster,
    [...towers.values()].flat().flatMap(({ figures }) => figures),
  )
  .table(
    tables.cfg_tower_battle_reward,
    gifts.map(([num, gift], index) => ({ id: index + 1, num, rewards_1: cellOf(gift) })),
  )
  .sparseTable(
    tables.cfg_hero_base,
    creatures.map(({ type_id, skin_id }) => ({ type_id, skin: String(skin_id) })),
  )
  .table(
    tables.cfg_client_p6_skin,
    creatures.map(({ kind, skin_id }) => ({ skin_id, skin_url: `creature${kind}`, size: 1, width: 90, height: 100 })),
  )
  .sparseTable(
    tables.cfg_ani_atlas_map_t8,
    creatures.map(({ kind }) => {
      const name = `creature${kind}`;
      return { ani_name: name, res_type: 3, url_num: ESkeletonType.MODEL_ACTION, res_name: name };
    }),
  )
  .answer(m_tower_battle_fetch_tos, ({ op_type, cfg_id }, player) => {
    return op_type === 0 ? pass(player, cfg_id) : takeGift(player, cfg_id);
  })
  .enter(progress)
  .opensWith(ModuleCommand.OPEN_TOWER_BATTLE_GAME_DIALOG, () => 1)
  .opensWith(ModuleCommand.OPEN_TOWER_BATTLE_END_DIALOG, () => ({ type: 1, gameLevel: 1 }));
