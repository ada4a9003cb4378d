import * as tables from '#core/config/allTables';
import { numberList } from '#core/config/cells';
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import type { p_goods, p_hero } from '#core/net/sharedRecords';
import { ColorUtil } from '#core/util/ColorUtil';
import { MasterHaloDataCenter } from '#modules/gear/masterHalo/MasterHaloDataCenter';
import {
  m_nation_halo_info_toc,
  m_nation_halo_info_tos,
  m_nation_halo_upgrade_toc,
  m_nation_halo_upgrade_tos,
} from '#modules/gear/masterHalo/masterHaloMessages';
import { personWith } from '../../content/people.ts';
import { feature, type Player, perPlayer } from '../../server/World.ts';
import { holds, type Price, pay, payWithChips, shortage } from '../costs.ts';
import { nationOf } from '../fighters.ts';
import { lineUpOf, rosterOf } from '../heroes/heroes.ts';
import { attack, attributeCells, type Gain, hp, magicDefence, physicalDefence, speed } from '../items/attributes.ts';
import { anyHeroChip } from '../items/chips.ts';
import type { Item } from '../items/item.ts';
import { wayTo } from '../items/ways.ts';
import { pairsOf } from '../pairs.ts';
import { refusal } from '../refusal.ts';
import { roleOf } from '../role.ts';
import { rowsOf } from '../rows.ts';
import { hasPlayedToday } from '../stages.ts';
import { forging } from './forgeSteps.ts';

const nation = 1;
const color = 2;
const halosByType = [
  { name: '魏国光环', condition: `${nation}|1` },
  { name: '蜀国光环', condition: `${nation}|2` },
  { name: '吴国光环', condition: `${nation}|3` },
  { name: '群雄光环', condition: `${nation}|4` },
  { name: '金将光环', condition: `${color}|${ColorUtil.QUALITY_GOLD}` },
];
const types = halosByType.map((_, index) => index + 1);
const goldenHalo = 5;
/** The first kind of halo. The golden one comes after it. */
const leading = 1;
const lastLevel = 5;
const wholeLineUp = 6;

/**
 * The item that pays for each level. From the second one on, levels also take hero chips; from the third one on so many
 * that the draws of an evening don't call to halos that the line-up never lights.
 */
const token = 12000106;
const priceOf = (level: number) => level;
const chipPriceOf = (level: number) => [0, 0, 20, 100, 150][level] ?? 0;
const chipStar = 3;

/** The level of the role that opens the halos. */
const firstHalos = 15;
const heroesForHalo = [3, 4, 5, wholeLineUp];
const gainsAt = (level: number, heroes: number): Gain[] => [
  [attack, level * heroes * 20],
  [hp, level * heroes * 250],
];

const levels = types.flatMap((type) =>
  [1, 2, 3, 4, 5].flatMap((level) =>
    heroesForHalo.map((heroes) => {
      const isPriced = heroes === wholeLineUp && level < lastLevel;
      return {
        type,
        level,
        hero_num: heroes,
        cost_1: isPriced ? `${token}|${priceOf(level)}` : '',
        other_cost:
          isPriced && chipPriceOf(level) ? `${type === goldenHalo ? 0 : type},${chipStar},${chipPriceOf(level)}` : '',
        halo_limit_1: isPriced && type === goldenHalo ? `${leading}|${level + 1}` : '',
        ...attributeCells(gainsAt(level, heroes)),
      };
    }),
  ),
);

/**
 * The levels of the player's halos. The next one of returning players takes more than the gifts of a day, as it would
 * light a red point all the time otherwise.
 */
const levelsOf = perPlayer((player) => new Map(types.map((type) => [type, hasPlayedToday(player) ? 3 : 1])));

const isInHalo = ({ type_id }: p_hero, [kind, value]: readonly number[]) =>
  value === (kind === nation ? nationOf({ id: type_id }) : personWith(type_id).quality);

/** What the line-up gains by halos: the more heroes of a kind are in it, the more. */
export function haloGains(player: Player): Gain[] {
  if (roleOf(player).attr.level < firstHalos) return [];
  const marching = rosterOf(player).filter(({ hero_id }) => lineUpOf(player).includes(hero_id));
  return halosByType.flatMap(({ condition }, index) => {
    const count = marching.filter((hero) => isInHalo(hero, numberList(condition))).length;
    const heroes = heroesForHalo.findLast((needed) => needed <= count);
    return heroes ? gainsAt(levelsOf(player).get(index + 1)!, heroes) : [];
  });
}

// ---- masters of equipment ----

const lastMaster = 10;

const crafts = [
  { type: forging.strengthen, field: 'strength', step: 5, codes: [attack, hp] },
  { type: forging.refine, field: 'refine', step: 1, codes: [physicalDefence, magicDefence] },
  { type: forging.enchant, field: 'enchant', step: 2, codes: [speed, hp] },
] as const;

const gainsOfMaster = (codes: readonly number[], level: number): Gain[] =>
  level > 0 ? codes.map((code) => [code, level * (code === hp ? 300 : 20)]) : [];

/** What a hero gains by a whole set of forged equipment. The piece with the lowest level counts. */
export function masterGains(worn: readonly p_goods[]): Gain[] {
  const pieces = worn.filter(({ kind }) => ItemConst.isEquip(kind));
  if (pieces.length < ItemConst.equip_kind_list.length) return [];
  return crafts.flatMap(({ field, step, codes }) => {
    const lowest = Math.min(...pieces.map((piece) => piece[field]));
    return gainsOfMaster(codes, Math.min(lastMaster, Math.floor(lowest / step)));
  });
}

const masters = crafts.flatMap(({ type, step, codes }) =>
  Array.from({ length: lastMaster + 1 }, (_, level) => ({
    type,
    show_level: level,
    min_level: level * step,
    max_level: level === lastMaster ? 9999 : (level + 1) * step,
    ...attributeCells(gainsOfMaster(codes, level)),
  })),
);

export const halos = feature()
  .table(tables.cfg_equip_reinforce_suit, masters)
  .table(
    tables.cfg_item,
    rowsOf(tables.cfg_item, [
      {
        type_id: anyHeroChip,
        name: '武将碎片',
        icon: 'piece_5',
        color: ColorUtil.QUALITY_RED,
        get_path: String(wayTo.tavern),
        desc: '不限武将：下方列出的碎片皆可使用。',
      },
    ]),
  )
  .table(
    tables.cfg_nation_halo,
    halosByType.map((halo, index) => ({ type: index + 1, ...halo })),
  )
  .table(tables.cfg_nation_halo_level, levels)
  .table(
    tables.cfg_sys_openlv,
    rowsOf(
      tables.cfg_sys_openlv,
      // The icon that calls the player there, and the page on which halos are raised.
      [MasterHaloDataCenter.TYPE_HUAN, 1].map((childId) => ({
        eventId: id.MASTER_HALO,
        childId,
        systemName: '国家光环',
        openLevel: firstHalos,
      })),
    ),
  )
  .answer(m_nation_halo_info_tos, (_, player) => new m_nation_halo_info_toc({ halo_list: pairsOf(levelsOf(player)) }))
  .habit(...types.map((type) => new m_nation_halo_upgrade_tos({ type })))
  .answer(m_nation_halo_upgrade_tos, ({ type, goods_list }, player) => {
    const level = levelsOf(player).get(type) ?? lastLevel;
    if (level >= lastLevel) return refusal('光环已满级');
    if (type === goldenHalo && levelsOf(player).get(leading)! <= level) return refusal('请先提升魏国光环');
    const price: Price = [token, priceOf(level)];
    if (!holds(player, price)) return shortage(player, [price]);
    const isFit = ({ star, nation }: Item) => star === chipStar && (type === goldenHalo || nation === type);
    const chips = payWithChips(player, goods_list, chipPriceOf(level), (chip) => Number(isFit(chip)));
    if (!chips) return refusal('请选择碎片');
    levelsOf(player).set(type, level + 1);
    return [...pay(player, [price])!, ...chips, new m_nation_halo_upgrade_toc()];
  })
  .opensWith(ModuleCommand.OPEN_HERO_HALO_UP_DEBRIS_DIALOG, () => ({ nation: 1, star: chipStar, num: 20 }))
  .opensWith(ModuleCommand.OPEN_MASTER_HALO_DIALOG, (player) => [
    rosterOf(player)
      .slice(0, 6)
      .map(({ hero_id }) => hero_id),
  ]);
