/** The walk around the dice board: four passes of 24 cells, with guards among the finds and a boss behind them. */
import * as tables from '#core/config/allTables';
import { numbersFrom } from '#core/config/cells';
import { ActBigType } from '#core/constants/ActBigType';
import { ActSubType } from '#core/constants/ActSubType';
import { ErrorConst } from '#core/constants/ErrorConst';
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import type { p_item } from '#core/net/sharedRecords';
import { ColorUtil } from '#core/util/ColorUtil';
import { StringUtil } from '#core/util/StringUtil';
import { m_dice_fight_result_toc } from '#modules/campaign/fight/fightMessages';
import { DiceKind, GridStatus, OpponentKind } from '#modules/events/dice/DiceDataCenter';
import {
  m_dice_buy_tos,
  m_dice_info_toc,
  m_dice_info_tos,
  m_dice_spoil_info_toc,
  m_dice_spoil_info_tos,
  m_dice_spoil_op_toc,
  m_dice_spoil_op_tos,
  m_dice_walk_toc,
  m_dice_walk_tos,
  p_dice_grid,
  p_dice_hero_equip,
} from '#modules/events/timeActivity/timeActivityMessages';
import { random } from '../../art/random.ts';
import { people } from '../../content/people.ts';
import { type Answers, feature, type Player, perDay, perPlayer } from '../../server/World.ts';
import type { Combatant } from '../campaign/combatants.ts';
import { type Price, pay, refund, shortage, stacksOf } from '../costs.ts';
import { careerOf } from '../fighters.ts';
import { skills as mountSkills } from '../gear/ride.ts';
import { way } from '../items/bag.ts';
import { cardOf } from '../items/chips.ts';
import { equipment, mounts } from '../items/equipment.ts';
import type { Item } from '../items/item.ts';
import { chestOfHeroes, itemOf } from '../items/itemTypes.ts';
import { wayToActivity } from '../items/ways.ts';
import { pairsOf } from '../pairs.ts';
import { refusal } from '../refusal.ts';
import { type FightMode, statsOf } from '../sides.ts';
import { hasPlayedToday } from '../stages.ts';

const cells = 24;
const guardedCells = [5, 11, 17, 22];
const passes = 4;
const prices = { [DiceKind.Normal]: 20, [DiceKind.Dragon]: 50 } as Readonly<Record<number, number>>;

const heroes = people.filter(({ quality }) => quality >= ColorUtil.QUALITY_ORANGE && quality < ColorUtil.QUALITY_GOLD);
const pick = <Thing>(things: readonly Thing[], place: number) => things[place % things.length];
const gear = (quality: number) => equipment.filter(({ color }) => color === quality).map(({ type_id }) => type_id);

// ---- what stays on the board ----

/**
 * Added to the numbers of heroes, mounts and gear that are won here: they only fight on this board, as their names say.
 */
const boardOnly = 100_000_000;
const onBoard = (typeId: number) => boardOnly + typeId;
const isSpoil = ({ type_id }: p_item) => type_id > boardOnly;
/** The skills of mounts as things to carry. Elsewhere mounts learn them for good. */
const skillBooks = mountSkills.map(({ skill_id, name, color, career_limit }, index) => ({
  career_limit,
  item: {
    type_id: 21_010_001 + index,
    name,
    icon: `book_${index + 1}`,
    color,
    prop_value: skill_id,
    kind: ItemConst.ITEM_KIND_RIDE_SKILL,
    big_type: mounts[0].big_type,
  },
}));
const bookOf = (place: number) => onBoard(pick(skillBooks, place).item.type_id);
const suits = (career: number) => `适合${StringUtil.getJobTxt(career)}武将的坐骑技能。`;

const spoilItem = (item: Item, use = '') => ({
  ...item,
  type_id: onBoard(item.type_id),
  name: `游城${item.name}`,
  trans_attr: '0',
  params_list: '0',
  get_path: String(wayToActivity.dice),
  // These pieces are only for heroes in the field, so they belong to no suit.
  suit_id: 0,
  desc: `${use}掷骰游城的战利品，只在该活动的【布阵】中出战，不进武将与背包。`,
});
const spoilItems = [
  ...heroes.map(({ id }) => spoilItem(itemOf(cardOf(id))!)),
  ...[...equipment.filter(({ color }) => color > 2), ...mounts].map((item) => spoilItem(item)),
  ...skillBooks.map(({ item, career_limit }) => spoilItem(item, suits(career_limit))),
];

// ---- who fights ----

const placeWith = (sn: number, hero: number, quality: number) =>
  new p_dice_hero_equip({ hero_id: hero, sn, equips: [cardOf(hero), ...gear(quality).slice(0, 4)] });

const fightersOf = (pass: number, place: number) =>
  [1, 2, 3, 4, 5, 6].map((sn) => placeWith(sn, pick(heroes, pass * 7 + place * 3 + sn).id, Math.min(6, 1 + pass)));

/** The life of fighters for each level. It is low, as beginners have to watch these fights to the end. */
const life = 350;
const equipmentIds = new Set(equipment.map(({ type_id }) => type_id));

/** A fighter of the board. His gear makes him stronger, and so does his mount's skill if it suits his career. */
const combatantOn = ({ sn, equips: carried }: p_dice_hero_equip, strength: number): Combatant[] => {
  const equips = carried.map((id) => id % boardOnly);
  const person = people.find(({ id }) => equips.includes(cardOf(id)));
  const books = skillBooks.filter(
    ({ career_limit }) => career_limit === 0 || (person && career_limit === careerOf(person)),
  );
  const useful = [...mounts, ...books.map(({ item }) => item)].map(({ type_id }) => type_id);
  const pieces = equips.filter((id) => equipmentIds.has(id) || useful.includes(id)).length;
  const level = 60 + 5 * pieces;
  return person
    ? [{ place: sn - 1, person, level, star: 5, hp: level * life * strength, attack: level * 90 * strength }]
    : [];
};

// ---- the board ----

const guardId = (pass: number, cell: number) => pass * 100 + cell;

/** What lies on a cell. Spoils go to the line-up of the board, and all else into the bag. */
const findsOf = (pass: number, cell: number): Price[] => {
  const common: Price[] = [
    [ItemConst.COST_SILVER, 20_000 * pass],
    [ItemConst.ITEM_HERO_EXP_CARD, 10 * pass],
    [ItemConst.COST_GOLD, 30 * pass],
    [ItemConst.ITEM_HERO_STAGE_SMALL, 20 * pass],
  ];
  if (cell % 6 === 1) return [[onBoard(cardOf(pick(heroes, pass * 5 + cell).id)), 1]];
  if (cell % 6 === 4) return [[onBoard(pick(gear(Math.min(6, 2 + pass)), cell)), 1]];
  if (cell === 15) return [[onBoard(mounts[0].type_id), 1]];
  if (cell === 20) return [[bookOf(pass), 1], common[0]];
  return cell % 9 === 0 ? [] : [pick(common, cell)];
};

const cellOfPass = (pass: number, pos: number) => {
  const isGuarded = guardedCells.includes(pos);
  return new p_dice_grid({
    pos,
    type: 1 + (pos % 8),
    status: isGuarded ? GridStatus.Locked : GridStatus.Open,
    npc_id: isGuarded ? guardId(pass, pos) : 0,
    gains: stacksOf(
      isGuarded
        ? [
            [ItemConst.COST_GOLD, 50 * pass],
            [onBoard(cardOf(pick(heroes, pos + pass).id)), 1],
          ]
        : findsOf(pass, pos),
    ),
    monster_list: isGuarded ? fightersOf(pass, pos) : [],
  });
};

const bossOf = (pass: number) =>
  new p_dice_grid({
    npc_id: guardId(pass, 99),
    status: GridStatus.Locked,
    gains: stacksOf([
      [ItemConst.COST_GOLD, 300 * pass],
      [chestOfHeroes, pass],
      [onBoard(mounts[pass % mounts.length].type_id), 1],
    ]),
    monster_list: fightersOf(pass, 40),
  });

const boardOf = (pass: number) =>
  new m_dice_info_toc({
    cur_pass: pass,
    list: numbersFrom(1, cells).map((cell) => cellOfPass(pass, cell)),
    boss_info: bossOf(pass),
  });

const buysPerDay = 5;

/** The dice of a day, which can't be saved, and how many more can be bought. Returning players have thrown theirs. */
const diceOf = perDay((player, isFirst) => ({
  left: { [DiceKind.Normal]: isFirst && hasPlayedToday(player) ? 0 : 10, [DiceKind.Dragon]: 2 } as Counts,
  buys: { [DiceKind.Normal]: buysPerDay, [DiceKind.Dragon]: buysPerDay } as Counts,
}));
type Counts = Record<number, number>;

const stateOf = perPlayer(() => ({
  /** The pass on which the player was last. */
  pass: 1,
  boards: numbersFrom(1, passes).map(boardOf),
  cleared: [] as number[],
  throws: 0,
  lineUp: [1, 2, 3, 4, 5, 6].map((sn) =>
    sn < 4 ? placeWith(sn, pick(heroes, sn).id, 3) : new p_dice_hero_equip({ sn }),
  ),
  spoils: new Map<number, number>([
    [onBoard(cardOf(heroes[4].id)), 1],
    [onBoard(gear(4)[0]), 1],
    [onBoard(mounts[1].type_id), 1],
    [bookOf(0), 1],
  ]),
}));

function info(player: Player, pass = stateOf(player).pass): m_dice_info_toc {
  const { boards, cleared } = stateOf(player);
  const { left, buys } = diceOf(player);
  const board = boards[pass - 1] ?? boards[0];
  stateOf(player).pass = board.cur_pass;
  const isGuarded = board.list.some(({ npc_id, status }) => npc_id > 0 && status !== GridStatus.Done);
  const isCleared = cleared.includes(board.cur_pass);
  const uncleared = isGuarded ? GridStatus.Locked : GridStatus.Open;
  board.boss_info.status = isCleared ? GridStatus.Done : uncleared;
  return Object.assign(board, {
    normal_num: left[DiceKind.Normal],
    dragon_num: left[DiceKind.Dragon],
    normal_buy_num: buys[DiceKind.Normal],
    dragon_buy_num: buys[DiceKind.Dragon],
    pass_list: cleared,
  });
}

/** Gives the player what he has found. What is only of use on the board stays there. */
function keep(player: Player, gains: readonly p_item[]) {
  const { spoils } = stateOf(player);
  for (const { type_id, num } of gains.filter(isSpoil)) spoils.set(type_id, (spoils.get(type_id) ?? 0) + num);
  return refund(
    player,
    gains.filter((one) => !isSpoil(one)).map(({ type_id, num }) => [type_id, num]),
  );
}

/**
 * Changes the state of the guard on whose cell the player stands. A player who walks on has to come back to fight him.
 */
function meetGuard({ list, cur_pos }: m_dice_info_toc, status: number): void {
  const cell = list[cur_pos - 1];
  if (cell && cell.npc_id > 0 && cell.status !== GridStatus.Done) cell.status = status;
}

/** The face of a throw. It looks like chance, but follows from the number of throws. */
const faceOf = (throwCount: number) => random(`cast ${throwCount}`).pick([1, 2, 3, 4, 5, 6]);

function walk(player: Player, { cur_pass, type, point: wanted }: m_dice_walk_tos): Answers {
  const state = stateOf(player);
  const board = state.boards[cur_pass - 1];
  if (!board || (cur_pass > 1 && !state.cleared.includes(cur_pass - 1))) return refusal('请先通关上一关');
  const { left } = diceOf(player);
  if (!left[type]) return refusal('骰子数量不足');
  if (type === DiceKind.Dragon && (wanted < 1 || wanted > 6)) return refusal('请选择点数');
  left[type]--;
  state.throws++;
  const point = type === DiceKind.Dragon ? wanted : faceOf(state.throws);
  meetGuard(board, GridStatus.Locked);
  board.cur_pos = ((board.cur_pos + point - 1) % cells) + 1;
  meetGuard(board, GridStatus.Open);
  const cell = board.list[board.cur_pos - 1];
  const isFind = cell.npc_id === 0 && cell.status === GridStatus.Open;
  const gains = isFind ? cell.gains : [];
  if (isFind) cell.status = GridStatus.Done;
  return [...keep(player, gains), new m_dice_walk_toc({ cur_pass, type, point, gains }), info(player, cur_pass)];
}

function buy(player: Player, { type, cur_pass }: m_dice_buy_tos): Answers {
  const { left, buys } = diceOf(player);
  if (!prices[type]) return refusal('没有这种骰子');
  if (!buys[type]) return refusal('今日购买次数已用完');
  const price: Price[] = [[ItemConst.COST_GOLD, prices[type]]];
  const paid = pay(player, price);
  if (!paid) return shortage(player, price);
  left[type] = (left[type] ?? 0) + 1;
  buys[type]--;
  return [...paid, info(player, cur_pass)];
}

// ---- fights ----

const opponent = (player: Player, pass: number, [kind, pos = 0]: readonly number[]) => {
  const board = stateOf(player).boards[pass - 1];
  return kind === OpponentKind.Boss ? board?.boss_info : board?.list[pos - 1];
};

const nameOfGuard = (pass: number) => `第${'一二三四'[pass - 1]}关守将`;

/** The fights on the board, with the line-up that was won there. */
export const boardFights: FightMode = {
  begin(player, pass, target) {
    const foe = stateOf(player).boards[pass - 1] && info(player, pass) && opponent(player, pass, target);
    if (!foe?.npc_id || foe.status === GridStatus.Done) return refusal('该守将已被击败');
    return foe.status === GridStatus.Open ? [] : refusal('尚未解锁');
  },
  own: (player) => stateOf(player).lineUp.flatMap((place) => combatantOn(place, 1)),
  foes: (player, pass, target) =>
    opponent(player, pass, target)!.monster_list.flatMap((place) =>
      combatantOn(place, (target[0] === OpponentKind.Boss ? 0.55 : 0.4) + 0.1 * pass),
    ),
  nameOf: nameOfGuard,
  end(player, pass, battle, target) {
    const foe = opponent(player, pass, target)!;
    const is_success = battle.isWon;
    const gains = is_success && foe.status === GridStatus.Open ? foe.gains : [];
    if (is_success) {
      foe.status = GridStatus.Done;
      if (target[0] === OpponentKind.Boss) stateOf(player).cleared.push(pass);
    }
    const stats = [statsOf(player, battle, nameOfGuard(pass))];
    return [...keep(player, gains), info(player, pass), new m_dice_fight_result_toc({ is_success, stats, gains })];
  },
};

// ---- the line-up ----

const spoils = (player: Player) =>
  new m_dice_spoil_info_toc({
    hero_equips: stateOf(player).lineUp,
    bag_info: pairsOf(stateOf(player).spoils),
  });

const kindOf = (typeId: number) => tables.cfg_itemCache.get(typeId)?.kind;

function use(player: Player, item: number, sn: number): Answers {
  const { lineUp, spoils: bag } = stateOf(player);
  const place = lineUp.find((one) => one.sn === sn);
  const count = bag.get(item) ?? 0;
  if (!place || count === 0) return refusal('道具不足');
  if (count === 1) bag.delete(item);
  else bag.set(item, count - 1);
  place.equips = [...place.equips.filter((id) => kindOf(id) !== kindOf(item)), item];
  return new m_dice_spoil_op_toc({ op_type: 1, equips: [place] });
}

function swap(player: Player, from: number, to: number): Answers {
  const { lineUp } = stateOf(player);
  const [one, other] = [from, to].map((sn) => lineUp.find((place) => place.sn === sn));
  if (!one || !other) return refusal('位置有误');
  [one.equips, other.equips] = [other.equips, one.equips];
  return new m_dice_spoil_op_toc({ op_type: 2, equips: [one, other] });
}

const guards = numbersFrom(1, passes).flatMap((pass) =>
  [...guardedCells, 99].map((cell) => ({
    npc_id: guardId(pass, cell),
    skin: String(pick(heroes, pass * 7 + cell).id),
  })),
);

export const dice = feature()
  .activity(ActBigType.LIMIT_TIME, ActSubType.DICE, {
    order: 2,
    days: 6,
    info: (player) => info(player),
    isWaiting: (player) => diceOf(player).left[DiceKind.Normal] > 0,
  })
  .sparseTable(tables.cfg_item, spoilItems)
  .sparseTable(tables.cfg_huoqutujing_, [
    {
      ...way(wayToActivity.dice, '掷骰游城', '游城时可获得', id.LIMIT_TIME_ACT),
      link: `${id.LIMIT_TIME_ACT}|${ActSubType.DICE}`,
    },
  ])
  .sparseTable(
    tables.cfg_ride_star,
    mounts.map(({ type_id, icon }) => ({ type_id: onBoard(type_id), icon })),
  )
  .sparseTable(
    tables.cfg_ride_upgrade,
    mounts.map(({ type_id }, index) => ({ type_id: onBoard(type_id), level: 1, show: `steed_${index + 1}` })),
  )
  .sparseTable(tables.cfg_time_activity_dice_npc, guards)
  // The figure that walks around the board.
  .sparseTable(tables.cfg_hero_skin, [{ skin_id: 900002, skin: '330401' }])
  .table(tables.errorCode, [
    { codeId: ErrorConst.DICE_NO_MOUNT, codeReason: '请先装备坐骑' },
    { codeId: ErrorConst.DICE_NOTHING_FOUND, codeReason: '此处空空如也，继续前行吧' },
  ])
  .table(
    tables.cfg_time_activity_dice_buy,
    numbersFrom(1, buysPerDay).map((times) => ({ times, cost_gold: prices[DiceKind.Normal] })),
  )
  .table(tables.cfg_activity_misc, [{ key: 'dice_dragon_cost', value: String(prices[DiceKind.Dragon]) }])
  .answer(m_dice_info_tos, ({ cur_pass }, player) => info(player, cur_pass))
  .answer(m_dice_walk_tos, (request, player) => walk(player, request))
  .answer(m_dice_buy_tos, (request, player) => buy(player, request))
  .answer(m_dice_spoil_info_tos, (_, player) => spoils(player))
  .answer(m_dice_spoil_op_tos, ({ op_type, goods_id, sn_id, to_sn_id }, player) =>
    op_type === 1 ? use(player, goods_id, to_sn_id) : swap(player, sn_id, to_sn_id),
  )
  .opensWith(ModuleCommand.OPEN_DICE_TIP_DIALOG, () => ({ type: DiceKind.Normal, index: 5 }))
  .opensWith(ModuleCommand.OPEN_DRAGON_DICE_TIP_DIALOG, () => ({ cur_pass: 1 }))
  .opensWith(ModuleCommand.OPEN_LIMIT_TIMEDICE_NPC_LIST_DIALOG, () => ({
    dice_data: Object.assign(cellOfPass(1, guardedCells[0]), { status: GridStatus.Open }),
    cur_pass: 1,
    type: OpponentKind.Guard,
  }))
  .opensWith(ModuleCommand.OPEN_LIMIT_TIME_USE_GOODS_DIALOG, () => ({
    fromTypeId: onBoard(cardOf(heroes[0].id)),
    useTypeid: onBoard(cardOf(heroes[1].id)),
    toSn: 1,
  }));
