import * as tables from '#core/config/allTables';
import { numbersFrom } from '#core/config/cells';
import { ESkillType } from '#core/constants/ESkillType';
import { ItemConst } from '#core/constants/ItemConst';
import { MiscConst } from '#core/constants/MiscConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import type { Message } from '#core/net/codec';
import { p_kv, p_sweapon } from '#core/net/sharedRecords';
import {
  m_sweapon_info_toc,
  m_sweapon_info_tos,
  m_sweapon_operate_toc,
  m_sweapon_operate_tos,
  m_sweapon_set_lineup_toc,
  m_sweapon_set_lineup_tos,
} from '#modules/gear/master/masterMessages';
import { SweaponOperate } from '#modules/gear/master/SweaponOperate';
import { SweaponVo } from '#modules/gear/master/SweaponVo';
import type { DivineWeapon } from '../../art/divineWeapons.ts';
import { divineWeapons as known } from '../../content/divineWeapons.ts';
import { type Answers, feature, type Player, perPlayer } from '../../server/World.ts';
import { hits, place } from '../blowEffects.ts';
import { Buff } from '../blows.ts';
import type { CarriedWeapon } from '../campaign/Battlefield.ts';
import { weaponEvery } from '../campaign/battle.ts';
import { amountCells, cellOf, type Price, pay, reward, shortage, summed } from '../costs.ts';
import { attack, attackIncrease, attributeCells, type Gain, hp, physicalDefence } from '../items/attributes.ts';
import { bagOf, save } from '../items/items.ts';
import { refusal } from '../refusal.ts';
import { stageOf } from '../stages.ts';
import { chipOfWeapon, chipsPerWeapon, firstWeaponLevel, weaponOf, weaponStones } from './lordItems.ts';

const lastStar = 7;
const lastStage = 8;
const numbers = numbersFrom(1, known.length);
export const skillOf = (typeId: number) => typeId - weaponOf(0) + 120_600;

/** The hits of weapons that are thrown from afar. All others come down on their targets themselves. */
const hitsFromAfar: Readonly<Record<string, number>> = { fan: hits.inferno, bow: hits.arrows };

// ---- what weapons give and take ----

const chipsFor = (star: number) => 10 * star;
/** How many stones of each kind a stage takes: fewer of the rarer ones. */
const stonesFor = (stage: number): Price[] =>
  stage === lastStage ? [] : weaponStones.map(({ type_id }, index) => [type_id, (5 - index) * (stage + 1)]);

const gainsOf = (star: number, color: number): Gain[] => [
  [attack, 120 * star * color],
  [hp, 1500 * star * color],
  [physicalDefence, 60 * star * color],
];
const talentOf = (stage: number): Gain => [attackIncrease, 50 * stage];

/** Pairs of weapons that are stronger together, with the star that both need. */
const bonds = [
  { weapons: [1, 2], star: 2 },
  { weapons: [1, 3], star: 3 },
  { weapons: [2, 4], star: 3 },
  { weapons: [3, 5], star: 4 },
  { weapons: [5, 6], star: 2 },
  { weapons: [1, 6], star: 5 },
].map(({ weapons, star }, index) => ({ id: index + 1, weapons, star, gains: gainsOf(star, 2).slice(0, 2) }));

// ---- the player's ----

const weaponsOf = perPlayer((player) => {
  const { level } = stageOf(player);
  const beginnings =
    level < 30
      ? []
      : [
          [3, 3],
          [4, 2],
          [5, 0],
        ].slice(0, level < 60 ? 1 : 3);
  for (const number of numbers.slice(0, level < 10 ? 0 : 5)) save(player, chipOfWeapon(number), 9 + 11 * number);
  for (const { type_id } of level < 10 ? [] : weaponStones) save(player, type_id, 2 * level);
  return beginnings.map(([star, stage = 0], index) => {
    const weapon = new p_sweapon({ type_id: weaponOf(index + 1), star, stage });
    const taken = numbersFrom(0, stage - 1).flatMap(stonesFor);
    for (const [stone, count] of taken) gainByStones(weapon, stone, count);
    return weapon;
  });
});

/** The weapon that the lord carries into fights. */
const carriedOf = perPlayer((player) => ({
  load_list: weaponsOf(player)
    .slice(0, 1)
    .map(({ type_id }) => type_id),
}));

const bondsOf = perPlayer((): number[] => []);
const orderOf = perPlayer(() => ({ skill_cast_type: 1 }));

/**
 * What weapons do in fights, by their form. Those that only reach one row strike harder, and those that wound strike
 * less hard.
 */
const waysOf: Readonly<
  Record<DivineWeapon['form'], Pick<CarriedWeapon, 'row' | 'leaves' | 'takes'> & { share?: number }>
> = {
  sword: { takes: [Buff.Shield, Buff.Courage] },
  halberd: { row: 0, share: 1.8 },
  glaive: { leaves: Buff.Shock, share: 0.8 },
  serpent: { leaves: Buff.Weakness },
  fan: { leaves: Buff.Burn, share: 0.8 },
  bow: { row: 1, share: 1.8 },
};
const wayOf = (number: number) => waysOf[known[number - 1].form];

/** How strongly a weapon strikes each enemy whom it reaches, as a share of an attack. */
const forceAt = (number: number, star: number) => (0.15 + 0.05 * star) * (wayOf(number).share ?? 1);
const percentAt = (number: number, star: number) => Math.round(100 * forceAt(number, star));

/** A weapon for a fight. */
export const weaponWith = (number: number, star: number): CarriedWeapon => ({
  ...wayOf(number),
  type_id: weaponOf(number),
  skill_id: skillOf(weaponOf(number)),
  force: forceAt(number, star),
});

export function carriedBy(player: Player): CarriedWeapon | undefined {
  const weapon = ownWeapon(player, carriedOf(player).load_list[0] ?? 0);
  return weapon && weaponWith(weapon.type_id - weaponOf(0), weapon.star);
}

const infoOf = (player: Player) =>
  new m_sweapon_info_toc({
    weapon_list: weaponsOf(player),
    karma_list: bondsOf(player).map((key) => new p_kv({ key, val: 1 })),
    ...carriedOf(player),
    ...orderOf(player),
  });

/** What all weapons of the player give his lord. */
export function weaponGains(player: Player): Gain[] {
  const own = weaponsOf(player).flatMap(({ type_id, star, stage, stone_attrs }) => [
    ...gainsOf(star, known[type_id - weaponOf(1)].color),
    ...stone_attrs.map(({ key, val }): Gain => [key, val]),
    ...numbersFrom(1, stage).map(talentOf),
  ]);
  return [...own, ...bonds.filter(({ id }) => bondsOf(player).includes(id)).flatMap(({ gains }) => gains)];
}

export const weaponStars = (player: Player) => weaponsOf(player).reduce((sum, { star }) => sum + star, 0);

// ---- what is done with them ----

type Operation = (player: Player, request: m_sweapon_operate_tos) => Message[] | Message;

const ownWeapon = (player: Player, typeId: number) => weaponsOf(player).find(({ type_id }) => type_id === typeId);

const done = ({ op_type, type_id, param_id }: m_sweapon_operate_tos, info = new p_sweapon()) =>
  new m_sweapon_operate_toc({ op_type, type_id, param_id, info: new p_sweapon({ ...info }) });

/** Raises a weapon by a star, or makes it if the player hasn't got it yet. */
const rise: Operation = (player, request) => {
  const { type_id } = request;
  if (!known[type_id - weaponOf(1)]) return refusal('没有该神兵');
  const weapon = ownWeapon(player, type_id);
  if (weapon?.star === lastStar) return refusal('神兵已达最高星级');
  const star = (weapon?.star ?? 0) + 1;
  const price: Price[] = [[chipOfWeapon(type_id - weaponOf(0)), chipsFor(star)]];
  const paid = pay(player, price);
  if (!paid) return shortage(player, price);
  if (weapon) weapon.star = star;
  else weaponsOf(player).push(new p_sweapon({ type_id, star }));
  return [...paid, done(request, ownWeapon(player, type_id)), ...carryFirst(player, type_id)];
};

/** Lets the lord carry his first weapon into fights at once. */
function carryFirst(player: Player, typeId: number): Message[] {
  const carried = carriedOf(player);
  if (carried.load_list.length > 0) return [];
  carried.load_list = [typeId];
  return [new m_sweapon_set_lineup_toc({ load_list: [typeId] })];
}

/**
 * Puts all stones of a kind into a weapon, and raises its stage as often as they are enough. What is left counts for
 * the next stage.
 */
const forge: Operation = (player, request) => {
  const { type_id, param_id: stone } = request;
  const weapon = ownWeapon(player, type_id);
  if (!weapon) return refusal('神兵未激活');
  if (missingOf(weapon, stone, lastStage) <= 0) return refusal('该进阶石已达上限');
  const paid = putIn(player, weapon, stone, 1);
  if (!paid) return shortage(player, [[stone, 1]]);
  raiseStage(weapon);
  return [...paid, done(request, weapon)];
};

/** Puts in all stones that the present stage still takes, of every kind. */
const forgeAll: Operation = (player, request) => {
  const weapon = ownWeapon(player, request.type_id);
  if (!weapon) return refusal('神兵未激活');
  const paid = stonesFor(weapon.stage).flatMap(([stone]) => {
    const count = Math.min(bagOf(player).count(stone), missingOf(weapon, stone, weapon.stage));
    return (count > 0 && putIn(player, weapon, stone, count)) || [];
  });
  // If this stage has all its stones, only the chosen kind goes on, for the stages after it.
  if (paid.length === 0) return forge(player, request);
  raiseStage(weapon);
  return [...paid, done(request, weapon)];
};

/** How many stones of a kind a weapon still takes until it has reached a stage. */
function missingOf({ stage, stone_list }: p_sweapon, stone: number, until: number): number {
  const neededAt = (one: number) => stonesFor(one).find(([typeId]) => typeId === stone)?.[1] ?? 0;
  const taken = stone_list.find(({ key }) => key === stone)?.val ?? 0;
  return numbersFrom(stage, until).reduce((sum, one) => sum + neededAt(one), 0) - taken;
}

function putIn(player: Player, weapon: p_sweapon, stone: number, count: number): Message[] | undefined {
  const paid = pay(player, [[stone, count]]);
  if (!paid) return undefined;
  const taken = weapon.stone_list.find(({ key }) => key === stone)?.val ?? 0;
  const others = weapon.stone_list.filter(({ key }) => key !== stone);
  weapon.stone_list = [...others, new p_kv({ key: stone, val: taken + count })];
  gainByStones(weapon, stone, count);
  return paid;
}

function gainByStones(weapon: p_sweapon, stone: number, count: number): void {
  const [key, each] = weaponStones.find(({ type_id }) => type_id === stone)!.gain;
  const before = weapon.stone_attrs.find((gain) => gain.key === key)?.val ?? 0;
  const others = weapon.stone_attrs.filter((gain) => gain.key !== key);
  weapon.stone_attrs = [...others, new p_kv({ key, val: before + count * each })];
}

function raiseStage(weapon: p_sweapon): void {
  const takenOf = (stone: number) => weapon.stone_list.find(({ key }) => key === stone)?.val ?? 0;
  while (weapon.stage < lastStage && stonesFor(weapon.stage).every(([stone, num]) => takenOf(stone) >= num)) {
    const left = stonesFor(weapon.stage).map(([key, num]) => new p_kv({ key, val: takenOf(key) - num }));
    const others = weapon.stone_list.filter(({ key }) => left.every((stone) => stone.key !== key));
    weapon.stone_list = [...others, ...left].filter(({ val }) => val > 0);
    weapon.stage++;
  }
}

const operations: Readonly<Record<number, Operation>> = {
  [SweaponOperate.Unlock]: (player, request) =>
    ownWeapon(player, request.type_id) ? refusal('神兵已激活') : rise(player, request),
  [SweaponOperate.Star]: (player, request) =>
    ownWeapon(player, request.type_id) ? rise(player, request) : refusal('神兵未激活'),
  [SweaponOperate.Forge]: forge,
  [SweaponOperate.AllForge]: forgeAll,
  [SweaponOperate.LianXie]: (player, request) => {
    const bond = bonds.find(({ id }) => id === request.param_id);
    if (!bond || bondsOf(player).includes(bond.id)) return refusal('连携已激活');
    const isReady = bond.weapons.every((number) => (ownWeapon(player, weaponOf(number))?.star ?? 0) >= bond.star);
    if (!isReady) return refusal('神兵星级不足');
    bondsOf(player).push(bond.id);
    return done(request);
  },
  [SweaponOperate.SkillOrder]: (player, request) => {
    orderOf(player).skill_cast_type = request.param_id;
    return done(request);
  },
  [SweaponOperate.RESET]: (player, request) => {
    const weapon = ownWeapon(player, request.type_id);
    if (!weapon) return refusal('神兵未激活');
    const price: Price[] = [[ItemConst.COST_GOLD, MiscConst.sweapon_recycle_cost_gold]];
    const paid = pay(player, price);
    if (!paid) return shortage(player, price);
    const spent = numbersFrom(0, weapon.stage - 1).flatMap(stonesFor);
    const left = weapon.stone_list.map(({ key, val }): Price => [key, val]);
    Object.assign(weapon, { stage: 0, stone_list: [], stone_attrs: [] });
    return [...paid, done(request, weapon), ...reward(player, summed([...spent, ...left]))];
  },
};

function carry(player: Player, load_list: readonly number[]): Answers {
  if (load_list.length > 1 || !load_list.every((typeId) => ownWeapon(player, typeId))) return refusal('神兵未激活');
  carriedOf(player).load_list = [...load_list];
  return new m_sweapon_set_lineup_toc({ load_list: [...load_list] });
}

// ---- tables ----

export const divineWeapons = feature()
  .help(
    118,
    '神兵',
    '集齐神兵碎片即可激活神兵，继续收集碎片可提升星级。',
    '投入进阶石可提升神兵阶级，每阶都会激活新的天赋。',
    '神兵达到指定星级后，可激活连携属性。',
  )
  .sparseTable(
    tables.cfg_item,
    known.map(({ name, color }, index) => ({
      type_id: weaponOf(index + 1),
      name,
      icon: `divine_${index + 1}`,
      kind: ItemConst.ITEM_KING_SWEAPON,
      color,
      prop_value: chipsPerWeapon,
      big_type: ItemConst.TYPE_GOD_EQUIP,
      trans_attr: '0',
      params_list: '0',
    })),
  )
  .sparseTable(
    tables.cfg_sweapon,
    numbers.map((number) => ({
      type_id: weaponOf(number),
      is_open: 1,
      show_img: number === known.length ? 1 : 0,
      skin: `divine_${number}`,
      min_round: weaponEvery,
      cd_rounds: weaponEvery,
    })),
  )
  .table(
    tables.cfg_sweapon_star,
    known.flatMap(({ name, color }, index) =>
      numbersFrom(1, lastStar).map((star) => ({
        type_id: weaponOf(index + 1),
        star,
        name,
        chip_id: chipOfWeapon(index + 1),
        chip_num: chipsFor(star),
        skill_id: skillOf(weaponOf(index + 1)),
        skill_lv: star,
        ...attributeCells(gainsOf(star, color)),
      })),
    ),
  )
  .table(
    tables.cfg_sweapon_stage,
    numbers.flatMap((number) =>
      numbersFrom(0, lastStage).map((stage) => ({
        type_id: weaponOf(number),
        stage,
        color: Math.min(6, 1 + Math.ceil((stage * 5) / lastStage)),
        talent_attr: stage > 0 ? cellOf(talentOf(stage)) : '',
        talent_desc: stage > 0 ? `攻击加成+${stage * 0.5}%` : '',
        ...amountCells('items_', stonesFor(stage)),
      })),
    ),
  )
  .table(
    tables.cfg_sweapon_karma,
    bonds.map(({ id, weapons: [first, second], star, gains }) => ({
      id,
      items_1: cellOf([weaponOf(first), star]),
      items_2: second ? cellOf([weaponOf(second), star]) : '',
      ...attributeCells(gains),
    })),
  )
  .table(tables.cfg_sweapon_open, [{ slot: 1, min_open: 1, min_level: firstWeaponLevel }])
  .sparseTable(
    tables.cfg_skill,
    known.map(({ skill, words }, index) => ({
      skill_id: skillOf(weaponOf(index + 1)),
      name: skill,
      icon: `divine_${index + 1}`,
      type: ESkillType.sweapon_skill,
      min_round: weaponEvery,
      cd_rounds: weaponEvery,
      skill_desc: words(percentAt(index + 1, 1)),
    })),
  )
  .sparseTable(
    tables.cfg_skill_level,
    known.flatMap(({ words }, index) =>
      numbersFrom(1, lastStar).map((level) => ({
        skill_id: skillOf(weaponOf(index + 1)),
        level,
        skill_desc: words(percentAt(index + 1, level)),
      })),
    ),
  )
  .sparseTable(
    tables.cfg_client_p6_skill,
    numbers.map((number) => ({
      skill_id: skillOf(weaponOf(number)),
      action: 'attack',
      effect_id: String(400 + number),
      fulleffname: `divine_${number}`,
      shock: '500,2,10,6,0.9,1',
    })),
  )
  .sparseTable(
    tables.cfg_client_p6_effect,
    known.flatMap(({ sound, form }, index) => [
      {
        effect_id: 401 + index,
        effect: `divine_blow_${index + 1}`,
        sound,
        play_pos: place.enemies,
        delay: 100,
        time_out: 900,
        hit_effect_id: hitsFromAfar[form] ?? 431 + index,
      },
      {
        effect_id: 431 + index,
        effect: `divine_fall_${index + 1}`,
        sound: 'critical',
        play_pos: place.target,
        offsetY: -70,
        delay_harm: '{150,100}',
        time_out: 800,
      },
    ]),
  )
  .habit(...bonds.map(({ id }) => new m_sweapon_operate_tos({ op_type: SweaponOperate.LianXie, param_id: id })))
  .answer(m_sweapon_info_tos, (_, player) => infoOf(player))
  .answer(m_sweapon_set_lineup_tos, ({ load_list }, player) => carry(player, load_list))
  .answer(m_sweapon_operate_tos, (request, player) => {
    return operations[request.op_type]?.(player, request) ?? refusal('神兵未激活');
  })
  .opensWith(ModuleCommand.OPEN_MASTER_WEAPON_SKILL_SHOW_DIALOG, () => weaponOf(1))
  .opensWith(ModuleCommand.OPEN_MASTER_WEAPON_FORGE_DIALOG, () => weaponOf(1))
  .opensWith(ModuleCommand.OPEN_MASTER_WEAPON_TAL_DIALOG, () => weaponOf(1))
  .opensWith(ModuleCommand.OPEN_MASTER_WEAPON_LIANXIE_DIALOG, () => weaponOf(1))
  .opensWith(ModuleCommand.OPEN_MASTER_WEAPON_TIPS_INFO_DIALOG, (player) => new SweaponVo(weaponsOf(player)[0]))
  .opensWith(ModuleCommand.OPEN_MASTER_WEAPON_ACTIVITE_DIALOG, (player) =>
    done(new m_sweapon_operate_tos({ op_type: SweaponOperate.Star, type_id: weaponOf(1) }), weaponsOf(player)[0]),
  )
  .opensWith(ModuleCommand.OPEN_MASTER_WEAPON_LIANXIE_ACTIVITE_DIALOG, () =>
    done(new m_sweapon_operate_tos({ op_type: SweaponOperate.LianXie, param_id: 1 })),
  )
  .opensWith(ModuleCommand.OPEN_MASTER_WEAPON_STAGE_ACTIVITE_DIALOG, (player) =>
    done(new m_sweapon_operate_tos({ op_type: SweaponOperate.Forge, type_id: weaponOf(1) }), weaponsOf(player)[0]),
  );
