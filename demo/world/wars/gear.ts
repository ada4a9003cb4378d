/**
 * What makes armies stronger in the wars between servers: the commander's equipment, the legion's buffs, and totems.
 */
import * as tables from '#core/config/allTables';
import { numbersFrom } from '#core/config/cells';
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { p_kv_64 } from '#core/net/sharedRecords';
import * as cross from '#modules/wars/csgdWar/csgdWarMessages';
import { Step } from '#modules/wars/warEquip/WarEquipDataCenter';
import { type Answers, feature, type Player } from '../../server/World.ts';
import { amountCells, cellOf, deliver, type Price, pay, shortage } from '../costs.ts';
import { attack, hp, magicDefence, physicalDefence, speed } from '../items/attributes.ts';
import { bagOf, changed, gone } from '../items/items.ts';
import { refusal } from '../refusal.ts';
import { roleOf } from '../role.ts';
import { numbered } from '../rows.ts';
import type { Burden } from './Army.ts';
import { type Arsenal, arsenalOf, totemGains, vipGain } from './Arsenal.ts';
import type { War } from './War.ts';
import { commanderKinds, commanderPiece, lastGrade, warIron, warSeal } from './warItems.ts';
import { inWar } from './warriors.ts';

const { COST_GOLD, COST_SILVER, COST_WAR_BUFF_COIN } = ItemConst;
const colors = numbersFrom(1, lastGrade);

// ---- equipment ----

const costsOf = (color: number, step: number): Price[] =>
  step === Step.Forge
    ? [[warIron, 10 * color]]
    : [
        [warIron, 4 * color],
        [warSeal, 2 * color],
        [COST_WAR_BUFF_COIN, 10 * color],
      ];

/** The levels of the world from which equipment gives more. */
const ages = [
  { min_level: 0, max_level: 59, growth: 1 },
  { min_level: 60, max_level: 79, growth: 1.4 },
  { min_level: 80, max_level: 999, growth: 2 },
];
/** The attribute that each kind of piece raises for all heroes. It also raises attack and life for one career. */
const own = [attack, attack, magicDefence, hp, speed, physicalDefence];
const scales = new Map([
  [hp, 1200],
  [speed, 3],
]);
const gain = (code: number, amount: number) => `${code}|${Math.round((scales.get(code) ?? 90) * amount)}`;

const attributes = commanderKinds.flatMap(({ kind }, index) =>
  colors.flatMap((color) =>
    ages.map(({ growth, ...levels }, age) => ({
      id: 1000 * (index + 1) + 10 * color + age,
      type: kind,
      color,
      ...levels,
      career: index + 1,
      ...numbered('all_attr_', [gain(own[index], color * color * growth)]),
      ...numbered('attr_', [gain(attack, color * growth), gain(hp, color * growth)]),
    })),
  ),
);

const slotsOf = (war_type: number, { slots }: Arsenal) =>
  new cross.m_csm_war_equip_info_toc({ war_type, equip: [...slots.values()] });

function rise({ war_type, kind, type }: cross.m_csm_war_equip_up_tos, player: Player): Answers {
  const arsenal = arsenalOf(player, war_type);
  const slot = arsenal.slots.get(kind);
  if (!slot || slot.color >= lastGrade) return refusal('已升至最高品质');
  if (type === Step.Raise && slot.put_kind === 0) return refusal('请先穿戴装备');
  const costs = costsOf(slot.color + 1, type);
  const paid = pay(player, costs);
  if (!paid) return shortage(player, costs);
  const equip_info = new cross.p_war_equip({ kind, put_kind: kind, color: slot.color + 1 });
  arsenal.slots.set(kind, equip_info);
  return [...paid, slotsOf(war_type, arsenal), new cross.m_csm_war_equip_up_toc({ war_type, kind, type, equip_info })];
}

/** Puts on a piece, or takes one off if `goods_id` is 0. The former piece goes back into the bag. */
function wear({ war_type, goods_id, kind }: cross.m_csm_war_equip_load_tos, player: Player): Answers {
  const arsenal = arsenalOf(player, war_type);
  const bag = bagOf(player);
  const worn = arsenal.slots.get(kind);
  const piece = bag.goods.find(({ id }) => id === goods_id);
  if (!worn || (goods_id > 0 && piece?.kind !== kind)) return refusal('没有该装备');
  if (piece) bag.take(piece.id);
  const back = worn.put_kind > 0 ? [bag.add(commanderPiece(kind, worn.color))] : [];
  const load_equip = new cross.p_war_equip({ kind });
  if (piece) Object.assign(load_equip, { put_kind: kind, color: piece.type_id % 1000 });
  arsenal.slots.set(kind, load_equip);
  return [
    changed(...(piece ? [gone(piece.id)] : []), ...back),
    slotsOf(war_type, arsenal),
    new cross.m_csm_war_equip_load_toc({ war_type, load_equip, unload_equip: worn }),
  ];
}

function sell({ war_type, goods_ids }: cross.m_csm_war_equip_decompose_tos, player: Player): Answers {
  const isOwn = ({ id, kind }: { id: number; kind: number }) =>
    goods_ids.includes(id) && commanderKinds.some((place) => place.kind === kind);
  const pieces = bagOf(player).goods.filter(isOwn);
  if (pieces.length === 0) return refusal('没有该装备');
  const iron = pieces.reduce((sum, { type_id }) => sum + 6 * (type_id % 1000), 0);
  for (const { id } of pieces) bagOf(player).take(id);
  return [
    changed(...pieces.map(({ id }) => gone(id))),
    ...deliver(player, [[warIron, iron]]),
    new cross.m_csm_war_equip_decompose_toc({ war_type }),
  ];
}

// ---- buffs ----

const buffCosts: readonly Price[] = [
  [COST_WAR_BUFF_COIN, 20],
  [COST_SILVER, 20_000],
];
/** Gold for missing materials: so many units for so much gold. */
const fillUps = { buff_up_buffcoin_cost: [10, 20], buff_up_coin_cost: [10_000, 10] } as const;

const amountOf = (player: Player, typeId: number) =>
  typeId === COST_SILVER ? roleOf(player).attr.silver : bagOf(player).count(typeId);

/** At which level of the legion's buff each totem can be lit. */
const totemLevels = [3, 8];

/** The careers that the buff strengthens; 0 stands for all heroes. */
const buffedCareers = [0, 3, 4];
const buffGains = [attack, hp].map((key) => [key, scales.get(key) ?? 90] as const);

function buffsOf(war: War, legion: number, { buffLevel }: Arsenal): cross.m_csm_war_buff_info_toc {
  const cities = war.conquestsOf(legion);
  const { ofCities, ofLonelyCity } = war.rules.burdens!;
  const lossOf = ({ attack, defence }: Burden) => [attack, defence];
  const attrs = buffGains.map(([key, val]) => new p_kv_64({ key, val: val * buffLevel }));
  return new cross.m_csm_war_buff_info_toc({
    war_type: war.type,
    city_num: cities.length,
    buff_lv: buffLevel,
    occ_attrs: lossOf(ofCities(cities.length)),
    attrs: buffLevel > 0 ? buffedCareers.map((career) => new cross.p_csm_war_buff_attr({ career, attrs })) : [],
    alone_buff: cities
      .filter((city) => war.isAlone(legion, city))
      .map(({ id }) => new cross.p_csm_war_buff({ city_id: id, attrs: lossOf(ofLonelyCity) })),
  });
}

/** The price of a level of the buff. If `isFilledUp`, gold stands for the materials that the player lacks. */
function priceOf(player: Player, level: number, isFilledUp: boolean): Price[] {
  const costs = buffCosts.map(([item, amount]): Price => [item, amount * level]);
  if (!isFilledUp) return costs;
  const rates = Object.values(fillUps);
  let gold = 0;
  const paid = costs.flatMap(([item, amount], index): Price[] => {
    const missing = Math.max(0, amount - amountOf(player, item));
    const [units, price] = rates[index];
    gold += Math.ceil(missing / units) * price;
    return amount > missing ? [[item, amount - missing]] : [];
  });
  return gold > 0 ? [...paid, [COST_GOLD, gold]] : paid;
}

const upgradeBuff = inWar<cross.m_csm_war_buff_upgrade_tos>((_front, { war_type, fill_up }, _warrior, player) => {
  const arsenal = arsenalOf(player, war_type);
  const price = priceOf(player, arsenal.buffLevel + 1, fill_up);
  const paid = pay(player, price);
  if (!paid) return shortage(player, price);
  arsenal.buffLevel++;
  return [...paid, new cross.m_csm_war_buff_upgrade_toc({ war_type, buff_lv: arsenal.buffLevel })];
});

function light({ war_type, totem_id }: cross.m_csm_war_totem_active_tos, player: Player): Answers {
  const arsenal = arsenalOf(player, war_type);
  const level = totemLevels[totem_id - 1];
  if (level === undefined || totem_id !== arsenal.totem + 1) return refusal('请先激活前一个图腾');
  if (arsenal.buffLevel < level) return refusal(`军团增益达到${level}级可激活`);
  arsenal.totem = totem_id;
  return new cross.m_csm_war_totem_active_toc({ war_type, totem_id });
}

const settings = {
  ...Object.fromEntries(
    Object.entries(fillUps).map(([key, [units, gold]]) => [key, `0|${units}|${COST_GOLD}|${gold}`]),
  ),
  buff_up_cost: buffCosts.map((cost) => `{${cost.join()}}`).join('|'),
  buff_up_gain: buffedCareers.flatMap((career) => buffGains.map((gain) => `{${[career, ...gain].join()}}`)).join('|'),
  vip_buff_rate: `${vipGain}|${vipGain}`,
  totem_buff_lv: totemLevels.join('|'),
  totem_rate: totemGains.join('|'),
};

export const warGear = feature()
  .table(
    tables.cfg_csm_war_equip,
    commanderKinds.flatMap(({ kind }) =>
      colors.map((color) => ({
        type: kind,
        color,
        id: commanderPiece(kind, color),
        group_1_cost_1: costsOf(color, Step.Forge).map(cellOf)[0],
        ...amountCells('group_2_cost_', costsOf(color, Step.Raise)),
      })),
    ),
  )
  .sparseTable(tables.cfg_csm_war_equip_attr, attributes)
  .table(
    tables.cfg_wars_misc_config,
    Object.entries(settings).map(([key, value]) => ({ key, value })),
  )
  .answer(cross.m_csm_war_equip_info_tos, ({ war_type }, player) => slotsOf(war_type, arsenalOf(player, war_type)))
  .answer(cross.m_csm_war_equip_up_tos, rise)
  .answer(cross.m_csm_war_equip_load_tos, wear)
  .answer(cross.m_csm_war_equip_decompose_tos, sell)
  .answer(
    cross.m_csm_war_buff_info_tos,
    inWar(({ war }, { war_type }, { legion }, player) => {
      const arsenal = arsenalOf(player, war_type);
      // The client learns only from this message which totems burn.
      return [
        buffsOf(war, legion, arsenal),
        new cross.m_csm_war_totem_active_toc({ war_type, totem_id: arsenal.totem }),
      ];
    }),
  )
  .answer(cross.m_csm_war_buff_upgrade_tos, upgradeBuff)
  .answer(cross.m_csm_war_totem_active_tos, light)
  .opensWith(ModuleCommand.OPEN_CROSSREALM_WAR_EQUIP_UP_DIALOG, () => {
    const [{ kind }] = commanderKinds as [(typeof commanderKinds)[number]];
    return { _kind: kind, color: 1, put_kind: kind };
  });
