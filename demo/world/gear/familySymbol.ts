import * as tables from '#core/config/allTables';
import { numbersFrom } from '#core/config/cells';
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import type { Message } from '#core/net/codec';
import { p_bingfu, type p_hero, p_kv, p_kv3, type p_role_profile, p_stone } from '#core/net/sharedRecords';
import {
  Composition,
  FamilySymbolDataCenter,
  GemOperation,
  ShiftOperation,
} from '#modules/gear/familySymbol/FamilySymbolDataCenter';
import {
  m_bingfu_breed_toc,
  m_bingfu_breed_tos,
  m_bingfu_compose_toc,
  m_bingfu_compose_tos,
  m_bingfu_info_toc,
  m_bingfu_operate_toc,
  m_bingfu_operate_tos,
  m_bingfu_shift_toc,
  m_bingfu_shift_tos,
} from '#modules/gear/familySymbol/familySymbolMessages';
import { BreedType } from '#modules/gear/familySymbol/SymbolInfoVo';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { type Dice, random } from '../../art/random.ts';
import { type Answers, feature, type Player, perPlayer } from '../../server/World.ts';
import { amountCells, cellOf, holds, type Price, pay, refund, shortage, stacksOf } from '../costs.ts';
import { lineUpOf } from '../heroes/heroes.ts';
import { attack, attributeCells, type Gain, hp, inWords, magicDefence, physicalDefence } from '../items/attributes.ts';
import { bagOf, changed, gain } from '../items/items.ts';
import { gainsOfItem, gemOf, gemStages, gems, gemsForBetter, itemOf } from '../items/itemTypes.ts';
import { refusal } from '../refusal.ts';
import { roleOf } from '../role.ts';
import { numbered } from '../rows.ts';
import { hasPlayedToday, stageOf } from '../stages.ts';
import { rowLength } from '../start/chapterTalks.ts';

const { SYMBOL_BREED, SYMBOL_BREED_STAR, SYMBOL_STAGE, KIND_SYMBOL_GEM, KIND_SYMBOL_GEM4, COST_SILVER } = ItemConst;
const { KEY_BREED_BREED, KEY_BREED_STAR, KEY_BREED_STAGE } = FamilySymbolDataCenter;

const weapons = [
  { kind_id: 101, name: '青龙刃', level_limit: 0 },
  { kind_id: 102, name: '震天鼓', level_limit: 30 },
  { kind_id: 103, name: '虎贲旗', level_limit: 50 },
  { kind_id: 104, name: '玄武甲', level_limit: 100 },
];
const growing = [
  { code: attack, value: 30 },
  { code: hp, value: 360 },
  { code: physicalDefence, value: 20 },
  { code: magicDefence, value: 20 },
];
const gainsTimes = (factor: number): Gain[] => growing.map(({ code, value }) => [code, Math.round(value * factor)]);

const highestStage = 9;
const highestStar = 6;
const levelForStage = (stage: number) => 8 * stage;
const levelForStar = (star: number) => 12 * star;
const capOf = (star: number, value: number) => value * 2 * (star + 1);
const stagePrice = (stage: number): Price => [SYMBOL_STAGE, 10 * (stage + 1)];
const starPrice = (star: number): Price => [SYMBOL_BREED_STAR, 5 * (star + 1)];
const chargePrice: Price = [SYMBOL_BREED, 2];
const shiftPrice: Price = [COST_SILVER, 5000];

/** For whom a rolled attribute works: for all heroes, for those in front, or for those behind. */
const forAll = 1;
const forFront = 2;
const forBack = 3;
const perClass = 10_000;
const shifts = [forAll, forFront, forBack].flatMap((attr_class) =>
  growing.flatMap(({ code, value }) =>
    [1, 2, 3].map((stage) => ({ attr_class, attr_type: code, attr_value: value * stage, stage, color: 2 + stage })),
  ),
);
const shiftRows = shifts.map((shift, index) => ({ uid: index + 1, ...shift }));
const mostShifts = 9;

/** Up to this stage three gems of a kind make a better one. Higher ones also take a gem of the first stage. */
const lastWithOwn = 3;
const recipeOf = (kind: number, stage: number): Price[] =>
  stage <= lastWithOwn
    ? [[gemOf(kind, stage), gemsForBetter]]
    : [
        [gemOf(kind, stage), 1],
        [gemOf(kind, 1), 1],
      ];
const gemRecipes = gems.flatMap(({ type_id, kind = 0, stage = 0 }) => {
  const target: Price = [type_id + 1, 1];
  return stage < gemStages ? { type_id, kind, stage, target, materials: recipeOf(kind - KIND_SYMBOL_GEM, stage) } : [];
});

const stateOf = perPlayer((player) => {
  const advance = player.isNewcomer ? [] : [3, 1];
  return {
    dice: random('weapons'),
    weapons: weapons.map(({ kind_id, level_limit }, index) => {
      const isOpen = level_limit <= stageOf(player).level;
      const star = isOpen ? (advance[index] ?? 0) : 0;
      const breed_attrs = growing.map(
        ({ code, value }) => new p_kv({ key: code, val: star && capOf(star - 1, value) }),
      );
      const load_stones = hasPlayedToday(player) && isOpen ? stonesIn(index) : [];
      return new p_bingfu({ kind_id, stage: star, star, breed_attrs, load_stones });
    }),
    lastStone: 100,
    /** The attributes that the last roll has proposed, by weapon, until the player has chosen. */
    proposed: new Map<number, readonly number[]>(),
  };
});

const gemKinds = [1, 2, 3, 4];

/**
 * The gems of a returning player. The first weapon has the most, with the special one, of which all weapons together
 * can have only one.
 */
const stonesIn = (index: number): p_stone[] =>
  gemKinds.slice(0, index === 0 ? 4 : 3).map((kind) => {
    const type_id = gemOf(kind, Math.max(1, 3 - index));
    return new p_stone({ id: 10 * index + kind, type_id, kind: KIND_SYMBOL_GEM + kind });
  });

/** The legion weapons of another player. */
export const symbolsOf = ({ role_id, level }: Pick<p_role_profile, 'role_id' | 'level'>): p_bingfu[] =>
  weapons
    .filter(({ level_limit }) => level_limit <= level)
    .map(({ kind_id }, index) => {
      const stage = 1 + ((role_id + index) % 3);
      // The first weapon has the most gems, with the special one, as that works for one weapon at a time.
      const load_stones = gemKinds.slice(0, 4 - index).map((kind) => {
        return new p_stone({ id: kind, type_id: gemOf(kind, stage), kind: KIND_SYMBOL_GEM + kind });
      });
      return new p_bingfu({ kind_id, stage, star: stage, load_stones });
    });

const weaponOf = (player: Player, kind: number) => openWeapons(player).find((weapon) => weapon.kind_id === kind);

export function openWeapons(player: Player): p_bingfu[] {
  const { level } = roleOf(player).attr;
  return stateOf(player).weapons.filter((_, index) => weapons[index].level_limit <= level);
}

// ---- what they give ----

const gainsOfStage = (stage: number) => (stage > 0 ? gainsTimes(stage * stage) : []);

function talentOf(place: number, star: number): Gain {
  const { code, value } = growing[(place + star) % growing.length];
  return [code, value * star];
}

/** How many gems of a stage make a suit. Gems of higher stages count as well. */
const gemsOfSuit = 4;
const suitStages = [2, 3, 4, 5];
const gainOfSuit = (stage: number): Gain => [attack, 50 * stage];

function gainsOfGems({ load_stones }: p_bingfu): Gain[] {
  const items = load_stones.map(({ type_id }) => itemOf(type_id)!);
  const suits = suitStages.filter((needed) => items.filter(({ stage = 0 }) => stage >= needed).length >= gemsOfSuit);
  return [...items.flatMap(gainsOfItem), ...suits.map(gainOfSuit)];
}

/** Whether a rolled attribute works for a hero, by his row in the line-up. */
function isFor(player: Player, { hero_id }: p_hero, attributeClass: number): boolean {
  const place = lineUpOf(player).indexOf(hero_id);
  return attributeClass === forAll || (place >= 0 && (attributeClass === forFront) === place < rowLength);
}

/** What all heroes gain by the legion weapons. */
export const gainsOfSymbols = (infos: readonly p_bingfu[]): Gain[] =>
  infos.flatMap((weapon, place) => [
    ...gainsOfStage(weapon.stage),
    ...weapon.breed_attrs.map(({ key, val }): Gain => [key, val]),
    ...numbersFrom(1, weapon.star).map((star) => talentOf(place, star)),
    ...gainsOfGems(weapon),
  ]);

export const commonSymbolGains = (player: Player) => gainsOfSymbols(openWeapons(player));

/** What a hero gains by rolled attributes, which may depend on his row. */
export const placeGains = (player: Player, hero: p_hero) =>
  openWeapons(player)
    .flatMap(({ shift_attrs }) => shift_attrs)
    .filter(({ key }) => isFor(player, hero, Math.floor(key / perClass)))
    .map(({ key, val }): Gain => [key % perClass, val]);

// ---- growth ----

function grow(player: Player, request: m_bingfu_breed_tos): Answers {
  const weapon = weaponOf(player, request.kind_id);
  if (!weapon) return refusal('该兵器尚未开启');
  const { level } = roleOf(player).attr;
  const { stage, star } = weapon;
  const isFull = isCharged(weapon);
  const answer = (price: Price, change?: () => void): Answers => {
    const paid = pay(player, [price]);
    if (!paid) return shortage(player, [price]);
    change?.();
    return [...paid, new m_bingfu_breed_toc({ ...request, equip_info: weapon })];
  };
  switch (request.up_type) {
    case KEY_BREED_BREED: {
      if (isFull) return refusal('当前星级充能已满');
      const most = Math.min(10, Math.max(1, request.up_times));
      const priceOf = (times: number): Price => [chargePrice[0], chargePrice[1] * times];
      if (!holds(player, priceOf(most))) return shortage(player, [priceOf(most)]);
      // The player only pays for what the caps still allow.
      return answer(priceOf(charge(player, weapon, most)));
    }
    case KEY_BREED_STAR:
      if (!isFull) return refusal('充能尚未完成');
      if (star >= highestStar) return refusal('已经满级');
      if (level < levelForStar(star)) return refusal('主公等级不足');
      return answer(starPrice(star), () => weapon.star++);
    case KEY_BREED_STAGE:
      if (stage >= highestStage) return refusal('已经满级');
      if (level < levelForStage(stage + 1)) return refusal(`主公${levelForStage(stage + 1)}级可升阶`);
      return answer(stagePrice(stage), () => weapon.stage++);
    default:
      return undefined;
  }
}

const chargeOf = (weapon: p_bingfu, code: number) => weapon.breed_attrs.find(({ key }) => key === code)!;

const isCharged = (weapon: p_bingfu) =>
  growing.every(({ code, value }) => chargeOf(weapon, code).val >= capOf(weapon.star, value));

/** Charges a weapon as often as wanted, until it is full. Returns how often that was. */
function charge(player: Player, weapon: p_bingfu, times: number): number {
  const { dice } = stateOf(player);
  let done = 0;
  for (; done < times && !isCharged(weapon); done++) {
    for (const { code, value } of growing) {
      const held = chargeOf(weapon, code);
      held.val = Math.min(capOf(weapon.star, value), held.val + Math.ceil(value * dice.between(0.1, 0.4)));
    }
  }
  return done;
}

// ---- gems ----

const scoreOf = (typeId: number) => itemOf(typeId)?.ping_fen ?? 0;
const changedGems = (op_type: number, goods_ids: number[], touched: Iterable<p_bingfu>): Message[] =>
  [...touched].map(
    (weapon) => new m_bingfu_operate_toc({ op_type, kind_id: weapon.kind_id, goods_ids, equip_info: weapon }),
  );

function takeOff(player: Player, weapon: p_bingfu, isMeant: (stone: p_stone) => boolean): Message[] {
  const stone = weapon.load_stones.find(isMeant);
  if (!stone) return [];
  weapon.load_stones = weapon.load_stones.filter((one) => one !== stone);
  return [gain(player, stone.type_id)];
}

/**
 * Sets a gem from the bag into a weapon. The former one goes back, and a special one leaves the weapon where it was.
 */
function setGem(player: Player, weapon: p_bingfu, goodsId: number, touched: Set<p_bingfu>): Message[] {
  const stack = bagOf(player).goods.find((goods) => goods.id === goodsId);
  const item = stack && gems.find(({ type_id }) => type_id === stack.type_id);
  if (!item) return [];
  const { type_id, kind = 0 } = item;
  const losing = kind === KIND_SYMBOL_GEM4 ? stateOf(player).weapons : [weapon];
  const paid = changed(bagOf(player).pay(type_id, 1)!);
  const returned = losing.flatMap((one) => {
    const back = takeOff(player, one, (stone) => stone.kind === kind);
    if (back.length > 0) touched.add(one);
    return back;
  });
  weapon.load_stones = [...weapon.load_stones, new p_stone({ id: ++stateOf(player).lastStone, type_id, kind })];
  touched.add(weapon);
  return [paid, ...returned];
}

/** Sets the best gems from the bag into all weapons. The special one stays where it is. */
function setAll(player: Player, touched: Set<p_bingfu>): Message[] {
  const kinds = [...new Set(gems.map(({ kind = 0 }) => kind))];
  return openWeapons(player).flatMap((weapon) =>
    kinds.flatMap((kind) => {
      const stoneIn = ({ load_stones }: p_bingfu) => load_stones.find((stone) => stone.kind === kind);
      const holder = kind === KIND_SYMBOL_GEM4 ? stateOf(player).weapons.find(stoneIn) : weapon;
      if (holder && holder !== weapon) return [];
      const enough = scoreOf(stoneIn(weapon)?.type_id ?? 0);
      const [best] = bagOf(player)
        .goods.filter((goods) => goods.kind === kind && scoreOf(goods.type_id) > enough)
        .sort((a, b) => scoreOf(b.type_id) - scoreOf(a.type_id));
      return best ? setGem(player, weapon, best.id, touched) : [];
    }),
  );
}

function operate(player: Player, { op_type, kind_id, goods_ids }: m_bingfu_operate_tos): Answers {
  const touched = new Set<p_bingfu>();
  const weapon = weaponOf(player, kind_id);
  if (op_type === GemOperation.Set && kind_id === 0) {
    const moved = setAll(player, touched);
    return [...moved, ...changedGems(op_type, [], touched)];
  }
  if (!weapon) return refusal('该兵器尚未开启');
  const moved =
    op_type === GemOperation.Set
      ? goods_ids.flatMap((goodsId) => setGem(player, weapon, goodsId, touched))
      : takeOff(player, weapon, (stone) => goods_ids.includes(stone.id));
  return moved.length > 0
    ? [...moved, ...changedGems(op_type, goods_ids, [weapon, ...touched])]
    : refusal('宝石不存在');
}

/** What composing all gems of a kind would use up and bring, as long as there are enough for a better one. */
function composable(player: Player, kind: number): { costs: Price[]; products: Price[] } {
  const balance = new Map<number, number>();
  const owned = (typeId: number) => bagOf(player).count(typeId) + (balance.get(typeId) ?? 0);
  const add = (typeId: number, num: number) => balance.set(typeId, (balance.get(typeId) ?? 0) + num);
  for (const recipe of gemRecipes) {
    if ((kind !== 0 && recipe.kind !== kind) || recipe.stage > lastWithOwn) continue;
    const made = Math.floor(owned(recipe.type_id) / gemsForBetter);
    add(recipe.type_id, -gemsForBetter * made);
    add(recipe.target[0], made);
  }
  const all = [...balance];
  return {
    costs: all.filter(([, num]) => num < 0).map(([typeId, num]) => [typeId, -num]),
    products: all.filter(([, num]) => num > 0),
  };
}

function compose(player: Player, request: m_bingfu_compose_tos): Answers {
  const { compose_type, kind_id, stone_kind, item_id } = request;
  const place = { compose_type, kind_id, stone_kind };
  if (compose_type === Composition.All || compose_type === Composition.Preview) {
    const { costs, products } = composable(player, stone_kind);
    const answer = new m_bingfu_compose_toc({
      ...place,
      can_compose: products.length > 0,
      cost_list: stacksOf(costs),
      item_list: stacksOf(products),
    });
    if (compose_type === Composition.Preview) return answer;
    return products.length > 0
      ? [...pay(player, costs)!, ...refund(player, products), answer]
      : refusal('没有可合成的宝石');
  }
  const recipe = gemRecipes.find(({ type_id }) => type_id === item_id);
  if (!recipe) return refusal('当前灵石为最高等级');
  const { target, materials } = recipe;
  const done = new m_bingfu_compose_toc({ ...place, can_compose: true, item_list: stacksOf([target]) });
  if (compose_type === Composition.OfBag) {
    const paid = pay(player, materials);
    return paid ? [...paid, ...refund(player, [target]), done] : shortage(player, materials);
  }
  const weapon = weaponOf(player, kind_id);
  const stone = weapon?.load_stones.find(({ type_id }) => type_id === item_id);
  if (!weapon || !stone) return refusal('宝石不存在');
  // The gem that the weapon holds is one of the materials, so one less is paid.
  const others = materials
    .map(([typeId, num]): Price => [typeId, typeId === item_id ? num - 1 : num])
    .filter(([, num]) => num > 0);
  const paid = pay(player, others);
  if (!paid) return shortage(player, others);
  stone.type_id = target[0];
  return [...paid, ...changedGems(GemOperation.Set, [], [weapon]), done];
}

// ---- shift ----

const keyOf = ({ attr_class, attr_type }: (typeof shifts)[number]) => attr_class * perClass + attr_type;

/**
 * Rolls new attributes for a weapon. If it has no place left, only those that it has can come, as no other could be
 * kept.
 */
function rollFor({ shift_attrs }: p_bingfu, dice: Dice): number[] {
  const keys = new Set(shift_attrs.map(({ key }) => key));
  const rolled = [1, 2, 3].map(() => {
    const row = dice.pick(keys.size < mostShifts ? shiftRows : shiftRows.filter((one) => keys.has(keyOf(one))));
    keys.add(keyOf(row));
    return row.uid;
  });
  return [...new Set(rolled)];
}

function shift(player: Player, { op_type, kind_id, uid_list }: m_bingfu_shift_tos): Answers {
  const weapon = weaponOf(player, kind_id);
  if (!weapon) return refusal('该兵器尚未开启');
  const { dice, proposed } = stateOf(player);
  if (op_type === ShiftOperation.Roll) {
    const paid = pay(player, [shiftPrice]);
    if (!paid) return shortage(player, [shiftPrice]);
    const rolled = rollFor(weapon, dice);
    proposed.set(kind_id, rolled);
    return [...paid, new m_bingfu_shift_toc({ op_type, uid_list: rolled, equip_info: weapon })];
  }
  const kept = shiftRows.filter(({ uid }) => uid_list.includes(uid) && proposed.get(kind_id)?.includes(uid));
  if (kept.length === 0) return refusal('请先洗炼');
  proposed.delete(kind_id);
  for (const row of kept) {
    const key = keyOf(row);
    const others = weapon.shift_attrs.filter((held) => held.key !== key);
    weapon.shift_attrs = [new p_kv3({ key, val: row.attr_value, three: row.uid }), ...others];
  }
  return new m_bingfu_shift_toc({ op_type, uid_list, equip_info: weapon });
}

/**
 * The rolls that the player has neither kept nor repeated. They are told again, as the first answer may have been lost
 * with the connection.
 */
const openRolls = (player: Player) =>
  [...stateOf(player).proposed].map(
    ([kind, uid_list]) =>
      new m_bingfu_shift_toc({
        op_type: ShiftOperation.Roll,
        uid_list: [...uid_list],
        equip_info: weaponOf(player, kind),
      }),
  );

/** The results of making a legion weapon: item, colour, and chance in hundredths of a percent. */
const made = [
  [15_600_001, 3, 7000],
  [15_600_002, 4, 2500],
  [15_600_003, 5, 500],
] as const;

/** The legion weapons, which make all heroes stronger. */
export const familySymbol = feature()
  .system(id.SYMBOL, { name: '军团兵器', about: '以军团之力锻造神兵利器。', level: 20 })
  .icon(id.SYMBOL, { at: id.MAIN_ROLE, order: 40 })
  .help(
    82,
    '军团兵器',
    '兵器属性对全体武将生效。',
    '充能至上限后方可升星，升星可激活天赋。',
    '每件兵器可镶嵌四颗宝石，特殊宝石同类仅可镶嵌一颗。',
    '洗炼所得属性可择优替换。',
  )
  .sparseTable(tables.cfg_bingfu, weapons)
  .sparseTable(
    tables.cfg_bingfu_stage,
    weapons.flatMap(({ kind_id }) =>
      numbersFrom(0, highestStage).map((stage) => ({
        kind_id,
        stage,
        level_limit: levelForStage(stage),
        ...attributeCells(gainsOfStage(stage)),
        up_cost_1: cellOf(stagePrice(stage)),
        shift_cost_1: cellOf(shiftPrice),
      })),
    ),
  )
  .sparseTable(
    tables.cfg_bingfu_breed,
    numbersFrom(0, highestStar).flatMap((star) => [
      { type: BreedType.Charge, star, cost_1: cellOf(chargePrice), role_lv_limit: '0' },
      {
        type: BreedType.Star,
        star,
        ...attributeCells(gainsTimes(capOf(star, 1))),
        cost_1: cellOf(starPrice(star)),
        role_lv_limit: String(levelForStar(star)),
      },
    ]),
  )
  .sparseTable(
    tables.cfg_bingfu_talent,
    weapons.flatMap(({ kind_id }, place) =>
      numbersFrom(0, highestStar)
        .slice(1)
        .map((star) => ({ kind_id, id: star, star, ...attributeCells([talentOf(place, star)]) })),
    ),
  )
  .table(tables.cfg_bingfu_shift, shiftRows)
  .sparseTable(
    tables.cfg_bingfu_compose,
    gemRecipes.map(({ type_id, target, materials }) => ({
      item_id: type_id,
      target_item_id: target[0],
      ...amountCells('item_list_', materials),
    })),
  )
  .table(
    tables.cfg_bingfu_gem_suit,
    weapons.flatMap(({ kind_id }) =>
      suitStages.map((gem_stage) => ({
        kind_id,
        gem_stage,
        num: gemsOfSuit,
        // Without an attribute of its own, as the client adds up those of the weapon elsewhere.
        desc: `${gemsOfSuit}颗${gem_stage}阶宝石：全体武将${inWords([gainOfSuit(gem_stage)])}`,
      })),
    ),
  )
  .enter((player) => [new m_bingfu_info_toc({ equip_list: openWeapons(player) }), ...openRolls(player)])
  .habit(
    ...weapons.flatMap(({ kind_id }) =>
      [KEY_BREED_BREED, KEY_BREED_STAR, KEY_BREED_STAGE].map(
        (up_type) => new m_bingfu_breed_tos({ kind_id, up_type, up_times: 1 }),
      ),
    ),
  )
  .answer(m_bingfu_breed_tos, (request, player) => grow(player, request))
  .answer(m_bingfu_operate_tos, (request, player) => operate(player, request))
  .answer(m_bingfu_compose_tos, (request, player) => compose(player, request))
  .answer(m_bingfu_shift_tos, (request, player) => shift(player, request))
  .sparseTable(
    tables.cfg_item,
    made.map(([type_id, color]) => ({
      type_id,
      color,
      name: weapons[0].name,
      icon: 'glaive_1',
      kind: ItemConst.KIND_SYMBOL,
      sub_type: 1,
      nation: 1,
      sell_price: 100 * color,
      sell_price_type: COST_SILVER,
      ...attributeCells([[attack, 200 * color]], 'ft_attr_'),
      trans_attr: '0',
      params_list: '0',
    })),
  )
  .table(tables.cfg_bingfu_make, [
    {
      id: 1,
      name: weapons[0].name,
      ...numbered(
        'make_',
        made.map(([id, , chance]) => `${id}|${chance}`),
      ),
    },
  ])
  .opensWith(ModuleCommand.OPEN_FAMILY_SYMBOL_CHANCE_DIALOG, () => tables.cfg_bingfu_makeCache.get(1)!)
  .opensWith(ModuleCommand.OPEN_FAMILY_SYMBOL_SHIFT_DIALOG, () => ({
    kind_id: weapons[0].kind_id,
    uid_list: [1, 8, 21],
  }))
  .opensWith(ModuleCommand.OPEN_FAMILY_SYMBOL_GEM_DIALOG, () => KIND_SYMBOL_GEM + 1)
  .opensWith(ModuleCommand.OPEN_FAMILY_SYMBOL_STAR_UP_DIALOG, () => weapons[0].kind_id)
  .opensWith(ModuleCommand.OPEN_FAMILY_SYMBOL_ATTR_DIALOG, () => weapons[0].kind_id)
  .opensWith(ModuleCommand.OPEN_FAMILY_SYMBOL_TALENT_DIALOG, () => weapons[0].kind_id)
  .opensWith(ModuleCommand.OPEN_SYMBOL_COMPOSE_DIALOG, () => ({
    vo: GoodsVO.GetVoByTypeId(gemOf(1, 1)),
    tp: Composition.OfBag,
  }));
