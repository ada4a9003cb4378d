import * as tables from '#core/config/allTables';
import { numbersFrom } from '#core/config/cells';
import { ItemConst } from '#core/constants/ItemConst';
import { MiscConst } from '#core/constants/MiscConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import type { Message } from '#core/net/codec';
import { p_kv3 } from '#core/net/sharedRecords';
import { ComposeOperate } from '#modules/gear/master/ComposeOperate';
import {
  m_role_equip_auto_load_toc,
  m_role_equip_auto_load_tos,
  m_role_equip_auto_unload_toc,
  m_role_equip_compose_toc,
  m_role_equip_compose_tos,
  m_role_equip_info_toc,
  m_role_equip_info_tos,
  m_role_equip_load_toc,
  m_role_equip_load_tos,
  m_role_equip_operate_toc,
  m_role_equip_operate_tos,
  m_role_equip_unload_toc,
  m_role_equip_unload_tos,
  m_role_equip_up_skill_toc,
  m_role_equip_up_skill_tos,
  p_role_equip,
  p_role_equip_skill,
} from '#modules/gear/master/masterMessages';
import { firstLordSkill, lordSkills } from '../../content/skillSigns.ts';
import { type Answers, feature, type Player, perPlayer } from '../../server/World.ts';
import { amountCells, cellOf, type Price, pay, refund, shortage } from '../costs.ts';
import { attack, attributeCells, type Gain, hp, magicDefence, physicalDefence, speed } from '../items/attributes.ts';
import { bagOf, save } from '../items/items.ts';
import { gainsOfItem, itemOf } from '../items/itemTypes.ts';
import { refusal } from '../refusal.ts';
import { roleOf } from '../role.ts';
import { stageOf } from '../stages.ts';
import {
  kitLore,
  lastGrade,
  lordAttributes,
  lordKinds,
  lordMaterials,
  lordPiece,
  mirrorLore,
  piecesPerPiece,
  refineDust,
  strengthenOre,
} from './lordItems.ts';

const { ITEM_KIND_ROLE_MIRROR: mirror, ITEM_KIND_ROLE_KIT: kit } = ItemConst;

// ---- what training gives and takes ----

/** A way to raise a place of the lord's equipment. */
interface Training {
  readonly field: 'strength' | 'refine';
  readonly last: number;
  capAt(grade: number): number;
  priceOf(level: number): Price;
  gainsAt(kind: number, level: number): Gain[];
}

const worth = (code: number) => (code === hp ? 14 : 1);

const strengthening: Training = {
  field: 'strength',
  last: 60,
  capAt: (grade) => 10 * grade,
  priceOf: (level) => [strengthenOre, 2 + Math.floor(level / 3)],
  gainsAt: (kind, level) => {
    const code = lordAttributes.get(kind)!;
    return [
      [code, 26 * level * worth(code)],
      [speed, 2 * level],
    ];
  },
};

const refining: Training = {
  field: 'refine',
  last: 20,
  // Pieces of the first grade can't be refined.
  capAt: (grade) => Math.max(0, 4 * (grade - 1)),
  priceOf: (level) => [refineDust, 3 + level],
  gainsAt: (kind, level) => {
    const code = lordAttributes.get(kind)!;
    return [[code, 90 * level * worth(code)]];
  },
};

const trainings: Readonly<Record<number, Training>> = {
  1: strengthening,
  2: strengthening,
  3: refining,
  4: refining,
};
const isAll = (operation: number) => operation % 2 === 0;

const suits = [2, 5, 10, 15].flatMap((level, group) =>
  [2, 4, 6].map((num, step) => ({
    suit_id: 10 * (group + 1) + step,
    show_level: group + 1,
    min_level: level,
    min_num: num,
    gains: [[attack, 60 * level * num] as Gain, [hp, 800 * level * num] as Gain],
  })),
);

// ---- skills of the mirror and the kit ----

const skills = lordSkills.map((name, index) => ({
  id: firstLordSkill + index,
  kind: index < 3 ? mirror : kit,
  name,
  code: [hp, physicalDefence, magicDefence, attack, speed, attack][index],
}));
const lastSkillLevel = 12;
const skillCapAt = (grade: number) => 2 * grade;
const lorePrice = (kind: number, level: number): Price => [kind === mirror ? mirrorLore : kitLore, 2 * level];
const skillGain = (code: number, level: number): Gain => [code, 45 * level * worth(code)];

// ---- the player's ----

const placesOf = perPlayer((player) => {
  const { level } = stageOf(player);
  const grade = level < 30 ? 0 : level < 60 ? 1 : 2;
  if (level >= 10) {
    for (const kind of lordKinds) save(player, lordPiece(kind, 1), 4);
    for (const kind of lordKinds.slice(0, level < 60 ? 0 : 3)) save(player, lordPiece(kind, 3), 1);
    for (const { type_id } of lordMaterials) save(player, type_id, 4 * level);
  }
  return lordKinds.map((kind, index) => {
    const isWorn = grade > 0 && index !== 3;
    return new p_role_equip({ kind, type_id: isWorn ? lordPiece(kind, grade) : 0, strength: isWorn ? 3 * grade : 0 });
  });
});

const gradeOf = ({ type_id }: p_role_equip) => itemOf(type_id)?.stage ?? 0;
const placeOf = (player: Player, kind: number) => placesOf(player).find((place) => place.kind === kind);

/** What all heroes gain by the lord's equipment. */
export function equipmentGains(player: Player): Gain[] {
  const places = placesOf(player);
  const refined = (level: number) => places.filter(({ refine }) => refine >= level).length;
  return [
    ...places.flatMap(({ kind, type_id, strength, refine, load_skills }) => [
      ...(type_id > 0 ? gainsOfItem(itemOf(type_id)!) : []),
      ...strengthening.gainsAt(kind, strength),
      ...refining.gainsAt(kind, refine),
      ...load_skills.map(({ skill_id, level }) => skillGain(skills.find(({ id }) => id === skill_id)!.code, level)),
    ]),
    ...suits.filter(({ min_level, min_num }) => refined(min_level) >= min_num).flatMap(({ gains }) => gains),
  ].filter(([, value]) => value > 0);
}

/** The levels of all places together, for one way of training. */
export const lordTraining = (player: Player, field: Training['field']) =>
  placesOf(player).reduce((sum, place) => sum + place[field], 0);

const copyOf = (place: p_role_equip) => new p_role_equip({ ...place });
const equipmentInfo = (player: Player, update_type = 0) =>
  new m_role_equip_info_toc({ update_type, equip: placesOf(player).map(copyOf) });

// ---- wearing ----

/** Lets the lord wear a piece. The former one goes back into the bag. */
function wear(player: Player, typeId: number): Message[] | undefined {
  const { kind = 0, min_level = 0 } = itemOf(typeId) ?? {};
  const place = placeOf(player, kind);
  const paid = place && min_level <= roleOf(player).attr.level && pay(player, [[typeId, 1]]);
  if (!paid) return undefined;
  const former = place.type_id;
  place.type_id = typeId;
  return former > 0 ? [...paid, ...refund(player, [[former, 1]])] : paid;
}

function load(player: Player, goodsId: number): Answers {
  const piece = bagOf(player).goods.find(({ id }) => id === goodsId);
  if (!piece) return refusal('装备不存在');
  const { kind = 0, min_level = 0 } = itemOf(piece.type_id) ?? {};
  const changes = wear(player, piece.type_id);
  if (!changes) return refusal(`主公达到${min_level}级可穿戴`);
  return [...changes, new m_role_equip_load_toc({ load_equip: copyOf(placeOf(player, kind)!) })];
}

/** Lets the lord wear the best pieces from the bag, as far as they are better than his own. */
function loadBest(player: Player): Answers {
  const { level } = roleOf(player).attr;
  const load_equips: p_role_equip[] = [];
  const changes = placesOf(player).flatMap((place) => {
    const grades = numbersFrom(gradeOf(place) + 1, lastGrade).reverse();
    const best = grades.find((grade) => {
      const typeId = lordPiece(place.kind, grade);
      return (itemOf(typeId)?.min_level ?? 0) <= level && bagOf(player).goods.some(({ type_id }) => type_id === typeId);
    });
    const worn = best && wear(player, lordPiece(place.kind, best));
    if (worn) load_equips.push(copyOf(place));
    return worn || [];
  });
  if (load_equips.length === 0) return refusal('暂无更好的装备');
  return [...changes, new m_role_equip_auto_load_toc({ load_equips })];
}

function unload(player: Player, goodsId: number): Answers {
  const place = placesOf(player).find(({ type_id }) => type_id > 0 && type_id === goodsId);
  if (!place) return refusal('装备不存在');
  const { type_id } = place;
  place.type_id = 0;
  return [...refund(player, [[type_id, 1]]), new m_role_equip_unload_toc({ unload_equip: copyOf(place) })];
}

/** Takes off all that the lord wears, for a command of the game's makers. */
export function undressLord(player: Player): Message[] {
  const worn = placesOf(player).filter(({ type_id }) => type_id > 0);
  const pieces = worn.map(({ type_id }): Price => [type_id, 1]);
  for (const place of worn) place.type_id = 0;
  return [...refund(player, pieces), new m_role_equip_auto_unload_toc({ unload_equips: worn.map(copyOf) })];
}

// ---- composing ----

const canCompose = (player: Player) => roleOf(player).attr.level >= MiscConst.mod_role_equip_compose_lv_limit;

/**
 * The price of a better piece: three of the same. If the worn piece becomes the better one, it counts as one of them.
 */
const priceOfNext = (typeId: number, isWorn: boolean): Price[] => [[typeId, piecesPerPiece - (isWorn ? 1 : 0)]];

function compose(player: Player, typeId: number, isWorn: boolean): Message[] | undefined {
  const paid = pay(player, priceOfNext(typeId, isWorn));
  if (!paid) return undefined;
  if (!isWorn) return [...paid, ...refund(player, [[typeId + 1, 1]])];
  placesOf(player).find(({ type_id }) => type_id === typeId)!.type_id = typeId + 1;
  return paid;
}

/** Composes as much as possible: first the pieces that the lord wears, and then those in the bag. */
function composeAll(player: Player): Answers {
  const before = new Map(bagOf(player).goods.map(({ type_id, num }) => [type_id, num]));
  const worn = placesOf(player).map(({ type_id }) => type_id);
  const changes: Message[] = [];
  const { level } = roleOf(player).attr;
  for (const [index, kind] of lordKinds.entries()) {
    for (const grade of numbersFrom(1, lastGrade - 1)) {
      const typeId = lordPiece(kind, grade);
      if ((itemOf(typeId + 1)?.min_level ?? 0) > level) break;
      const isWorn = () => placesOf(player)[index].type_id === typeId;
      for (let made = compose(player, typeId, isWorn()); made; made = compose(player, typeId, isWorn()))
        changes.push(...made);
    }
  }
  if (changes.length === 0) return refusal('材料不足');
  const gains = bagOf(player).goods.flatMap(({ type_id, num }) => {
    const more = num - (before.get(type_id) ?? 0);
    return itemOf(type_id)?.kind && more > 0 ? new p_kv3({ key: type_id, val: more }) : [];
  });
  const better = placesOf(player).filter(({ type_id }, index) => type_id !== worn[index]);
  const item_list = [...better.map(({ type_id }) => new p_kv3({ key: type_id, val: 1 })), ...gains];
  return [
    ...changes,
    ...(better.length > 0 ? [equipmentInfo(player)] : []),
    new m_role_equip_compose_toc({ op_type: ComposeOperate.AUTO_COMPOSE, item_list }),
  ];
}

function composeOne(player: Player, { op_type, item_id }: m_role_equip_compose_tos): Answers {
  const wantsWorn = op_type === ComposeOperate.EQUIPPING_COMPOSE;
  const isPiece = lordKinds.some((kind) => item_id >= lordPiece(kind, 1) && item_id < lordPiece(kind, lastGrade));
  if (!isPiece) return refusal('该装备无法合成');
  const { min_level = 0 } = itemOf(item_id + 1) ?? {};
  if (wantsWorn && placesOf(player).every(({ type_id }) => type_id !== item_id)) return refusal('装备不存在');
  // If the lord can't wear the better piece yet, it is made of pieces from the bag alone.
  const canWear = min_level <= roleOf(player).attr.level;
  const isInBag = bagOf(player).count(item_id) >= piecesPerPiece;
  if (wantsWorn && !canWear && !isInBag) return refusal(`主公达到${min_level}级可穿戴目标装备`);
  const isWorn = wantsWorn && canWear;
  const changes = compose(player, item_id, isWorn);
  if (!changes) return shortage(player, priceOfNext(item_id, isWorn));
  return [
    ...changes,
    ...(isWorn ? [equipmentInfo(player)] : []),
    new m_role_equip_compose_toc({ op_type, item_list: [new p_kv3({ key: item_id + 1, val: 1 })] }),
  ];
}

// ---- training ----

function train(player: Player, { op_type, kind, num }: m_role_equip_operate_tos): Answers {
  const training = trainings[op_type];
  const chosen = placeOf(player, kind);
  if (!training || !chosen?.type_id) return refusal('未穿戴装备!');
  const { field, last, capAt, priceOf } = training;
  const places = isAll(op_type) ? placesOf(player).filter(({ type_id }) => type_id > 0) : [chosen];
  // The lowest place comes first, so that all places stay level.
  const next = () =>
    places
      .filter((place) => place[field] < Math.min(last, capAt(gradeOf(place))))
      .sort((a, b) => a[field] - b[field])[0];
  const first = next();
  if (!first) return refusal('已达当前装备品级上限，请先提升装备');
  const price = [priceOf(first[field] + 1)];
  const paid: Message[] = [];
  const raised = new Set<p_role_equip>();
  for (let left = isAll(op_type) ? Number.POSITIVE_INFINITY : num; left > 0; left--) {
    const place = next();
    const payment = place && pay(player, [priceOf(place[field] + 1)]);
    if (!payment) break;
    paid.push(...payment);
    place[field]++;
    raised.add(place);
  }
  if (raised.size === 0) return shortage(player, price);
  const equip_info = [...raised].map(copyOf);
  return [...paid, new m_role_equip_operate_toc({ op_type, kind, num, equip_info })];
}

function learn(player: Player, { kind, skill_id }: m_role_equip_up_skill_tos): Answers {
  const place = placeOf(player, kind);
  if (!place?.type_id) return refusal('未穿戴装备!');
  const wanted = skills.filter((skill) => skill.kind === kind && (skill_id === 0 || skill.id === skill_id));
  const cap = skillCapAt(gradeOf(place));
  const paid = wanted.flatMap(({ id }) => {
    const known = place.load_skills.find((skill) => skill.skill_id === id);
    const level = (known?.level ?? 0) + 1;
    const payment = level <= cap && pay(player, [lorePrice(kind, level)]);
    if (!payment) return [];
    const others = place.load_skills.filter((skill) => skill !== known);
    place.load_skills = [...others, new p_role_equip_skill({ skill_id: id, level })];
    return payment;
  });
  if (paid.length > 0) return [...paid, new m_role_equip_up_skill_toc({ kind, skill_id, equip_info: copyOf(place) })];
  const levels = wanted.map(({ id }) => place.load_skills.find((skill) => skill.skill_id === id)?.level ?? 0);
  const lowest = Math.min(...levels);
  return lowest >= cap
    ? refusal('已达当前装备品级上限，请先提升装备')
    : shortage(player, [lorePrice(kind, lowest + 1)]);
}

// ---- tables ----

const levelRows = ({ last, priceOf, gainsAt }: Training) =>
  lordKinds.flatMap((kind) =>
    numbersFrom(0, last).map((level) => ({
      kind,
      level,
      ...amountCells('cost_', level > 0 ? [priceOf(level)] : []),
      ...attributeCells(level > 0 ? gainsAt(kind, level) : []),
    })),
  );

export const lordEquipment = feature()
  .table(tables.cfg_role_equip_reinforce, levelRows(strengthening))
  .table(tables.cfg_role_equip_refine, levelRows(refining))
  .table(
    tables.cfg_role_equip_refine_suit,
    suits.map(({ gains, ...suit }) => ({ ...suit, ...attributeCells(gains) })),
  )
  .table(
    tables.cfg_role_equip_compose,
    lordKinds.flatMap((kind) =>
      numbersFrom(1, lastGrade - 1).map((grade) => ({
        item_id: lordPiece(kind, grade),
        target_item_id: lordPiece(kind, grade + 1),
        ...amountCells('item_list_', [[lordPiece(kind, grade), piecesPerPiece]]),
      })),
    ),
  )
  .table(
    tables.cfg_role_equip_misc,
    numbersFrom(1, lastGrade).map((stage) => ({
      stage,
      reinforce_max_level: strengthening.capAt(stage),
      refine_max_level: refining.capAt(stage),
      skill_max_level: skillCapAt(stage),
    })),
  )
  .table(
    tables.cfg_role_equip_ext_skill,
    [mirror, kit].map((kind) => ({
      kind,
      skills: skills
        .filter((skill) => skill.kind === kind)
        .map(({ id }) => id)
        .join('|'),
    })),
  )
  .sparseTable(
    tables.cfg_role_equip_skill,
    skills.flatMap(({ id, kind, name, code }) =>
      numbersFrom(1, lastSkillLevel).map((level) => ({
        skill_id: id,
        level,
        name,
        attr_1: cellOf(skillGain(code, level)),
        cost_1: cellOf(lorePrice(kind, level)),
      })),
    ),
  )
  .answer(m_role_equip_info_tos, (_, player) => equipmentInfo(player))
  .answer(m_role_equip_load_tos, ({ goods_id }, player) => load(player, goods_id))
  .answer(m_role_equip_unload_tos, ({ goods_id }, player) => unload(player, goods_id))
  .answer(m_role_equip_auto_load_tos, (_, player) => loadBest(player))
  .answer(m_role_equip_compose_tos, (request, player) => {
    if (!canCompose(player)) return refusal(`主公达到${MiscConst.mod_role_equip_compose_lv_limit}级后开启装备合成`);
    return request.op_type === ComposeOperate.AUTO_COMPOSE ? composeAll(player) : composeOne(player, request);
  })
  .answer(m_role_equip_operate_tos, (request, player) => train(player, request))
  .answer(m_role_equip_up_skill_tos, (request, player) => learn(player, request))
  .enter((player) => equipmentInfo(player))
  .opensWith(ModuleCommand.OPEN_GOODS_CONTRAST_DIALOG, () => ({
    // The worn piece, without a number. Those in the bag are shown as a pile.
    vo1: { item: lordPiece(mirror, 1), num: 1 },
    vo2: { item: lordPiece(mirror, 2) },
  }))
  .opensWith(ModuleCommand.OPEN_ROLE_EQUIP_COMPOSE_DIALOG, () => ({ vo: { item: lordPiece(mirror, 2) } }))
  .opensWith(ModuleCommand.OPEN_ROLE_EQUIP_AUTO_COMPOSE_DIALOG, () => ({
    cost_list: [{ item: lordPiece(lordKinds[0], 1), num: 3 }],
    gain_list: [{ item: lordPiece(lordKinds[0], 2), num: 1 }],
  }))
  .opensWith(ModuleCommand.OPEN_ROLE_EQUIP_CULTIVATE_DIALOG, () => ({ kind: mirror, skillId: skills[0].id }))
  .opensWith(ModuleCommand.OPEN_ROLE_SPECIAL_EQUIP_DIALOG, () => ({ vo: { item: lordPiece(mirror, 2) } }))
  .opensWith(ModuleCommand.OPEN_ROLE_SPECIAL_TIP_DIALOG, () => ({ vo: { item: lordPiece(mirror, 2) } }))
  .opensWith(ModuleCommand.OPEN_MASTER_EQUIP_REFINE_SUIT_SUCC_DIALOG, () => ({
    cfgList: [...tables.cfg_role_equip_refine_suitCache.values()].slice(0, 4),
  }));
