import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import type { Message } from '#core/net/codec';
import { p_goods, type p_hero, p_hero_equip, p_ride_slot } from '#core/net/sharedRecords';
import { ColorUtil } from '#core/util/ColorUtil';
import { compareInTurn } from '#core/util/compareInTurn';
import { returnsOf } from '#modules/gear/equip/decomposition';
import {
  m_equip_auto_load_toc,
  m_equip_auto_unload_toc,
  m_equip_decompose_toc,
  m_equip_decompose_tos,
  m_equip_info_toc,
  m_equip_info_update_toc,
  m_equip_load_toc,
  m_equip_load_tos,
  m_equip_replace_toc,
  m_equip_replace_tos,
  m_equip_unload_toc,
  m_equip_unload_tos,
} from '#modules/gear/equip/equipMessages';
import { RideDataCenter } from '#modules/gear/ride/RideDataCenter';
import { RideSkillDataCenter } from '#modules/gear/ride/RideSkillDataCenter';
import { m_equip_auto_load_tos, m_equip_auto_unload_tos } from '#modules/heroes/hero/heroMessages';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { feature, type Player, perPlayer } from '../../server/World.ts';
import { type Price, refund } from '../costs.ts';
import { heroOf, rosterOf } from '../heroes/heroes.ts';
import { fragmentOf } from '../items/chips.ts';
import { equipment, mounts } from '../items/equipment.ts';
import { bagOf, changed, gone } from '../items/items.ts';
import { itemOf } from '../items/itemTypes.ts';
import { refusal } from '../refusal.ts';
import { findsAllAtOnce, hasPlayedToday, stageOf } from '../stages.ts';

// ---- what heroes wear ----

const { QUALITY_PURPLE: purple, QUALITY_RED: red } = ColorUtil;
const redPiece = equipment.find(({ color }) => color === red)!.type_id;
const fullyForged = { strength: 60, refine: 20, carve: 4, star: 5 };

/**
 * How far a returning player's equipment is forged: not above the level of his role. Some work is left for the smithy.
 */
function forgedFor(player: Player, heroId: number, place: number): Partial<p_goods> {
  const { level } = stageOf(player);
  const isWhole = findsAllAtOnce(player);
  const isForged = level >= fullyForged.strength;
  if (heroId === 1 && place === 0 && isForged) return isWhole ? fullyForged : { ...fullyForged, refine: 19 };
  const strength = Math.min(20, Math.floor(level / 2));
  return {
    strength: isWhole || !isForged ? strength : fullyForged.strength,
    // The boots are carved as the weapon is, so that the two make a suit.
    carve: heroId === 1 && place === 3 && isForged ? 1 : 0,
  };
}

/**
 * What the player's heroes wear, by their ids. The first hero of a returning player has a weapon that can awaken as
 * soon as the role's level allows it. With what lies in the bag, all six in the line-up can have a whole set.
 */
const wornOf = perPlayer((player) => {
  if (player.isNewcomer) return new Map<number, p_goods[]>();
  const dress = (heroId: number, quality: number, most = 4) =>
    equipment
      .filter(({ color }) => color === quality)
      .slice(0, most)
      .map(({ type_id }, place) => {
        const { id } = bagOf(player).add(type_id, 1, forgedFor(player, heroId, place));
        return bagOf(player).take(id)!;
      });
  const sets = [1, 2, 3].map(
    (heroId) => [heroId, dress(heroId, red + 1 - heroId, hasPlayedToday(player) ? 4 : 5 - heroId)] as const,
  );
  sets[0][1].push(mountOf(player, 0));
  const worn = new Map<number, p_goods[]>(sets);
  if (hasPlayedToday(player))
    for (const [index, id] of otherRiders.entries()) worn.set(id, [mountOf(player, index + 1), ...dress(id, purple)]);
  return worn;
});

/** Heroes outside the line-up who have a mount, so that the player can take them along without dressing them first. */
const otherRiders = [7, 8];

/** The skill that the first hero's mount has learnt. The mounts of the next heroes have the next skills. */
export const mountSkill = 210101;

function mountOf(player: Player, index: number): p_goods {
  const ride_slots = [new p_ride_slot({ slot: 1, skill_id: mountSkill + index, skill_lv: 2 })];
  const trained = { strength: 12, star: 3, refine: 2, ride_slots };
  return bagOf(player).take(bagOf(player).add(mounts[index].type_id, 1, trained).id)!;
}

export const wornBy = (player: Player, heroId: number) => wornOf(player).get(heroId) ?? [];

/** A piece that a hero wears, or if `heroId` is 0 one in the bag. */
export const pieceOf = (player: Player, heroId: number, goodsId: number) =>
  (heroId === 0 ? bagOf(player).goods : wornBy(player, heroId)).find(({ id }) => id === goodsId);

const recordOf = (player: Player, hero_id: number) => new p_hero_equip({ hero_id, equips: wornBy(player, hero_id) });

/** Why a hero can't wear a piece; empty if he can. */
function obstacleTo(player: Player, heroId: number, piece: p_goods | undefined): string {
  const hero = rosterOf(player).find((one) => one.hero_id === heroId);
  const isWearable = piece && (ItemConst.isEquip(piece.kind) || piece.kind === ItemConst.ITEM_KIND_RIDE);
  if (!isWearable) return '装备不存在';
  if (!hero) return '武将不存在';
  const { min_hero_lv = 0, hero_limit = 0 } = itemOf(piece.type_id) ?? {};
  if (hero_limit > 0 && hero_limit !== hero.type_id) return '该武将无法穿戴';
  return min_hero_lv > hero.level ? '武将等级不足' : '';
}

/** What forging changes in a piece. The fields of a row belong together. */
const works = [
  ['strength', 'strength_cost'],
  ['refine', 'exp'],
  ['carve'],
  ['enchant'],
  ['star', 'other_vals'],
] as const;

/**
 * Passes what forging has done from a piece to the one that takes its place, wherever the old one was better. So nobody
 * becomes weaker by a better piece.
 */
function passOn(former: p_goods, piece: p_goods): void {
  const qualityOf = ({ type_id }: p_goods) => itemOf(type_id)?.color ?? 0;
  if (!ItemConst.isEquip(piece.kind) || qualityOf(piece) < qualityOf(former)) return;
  for (const [level, ...rest] of works) {
    if (former[level] <= piece[level]) continue;
    for (const field of [level, ...rest]) {
      const mine = { [field]: piece[field] };
      Object.assign(piece, { [field]: former[field] });
      Object.assign(former, mine);
    }
  }
}

/** Lets a hero wear a piece, and returns the one that he has worn there before. */
function wear(player: Player, heroId: number, piece: p_goods): p_goods | undefined {
  const worn = wornBy(player, heroId);
  const former = worn.find(({ kind }) => kind === piece.kind);
  if (former) passOn(former, piece);
  const rider = heroOf(player, heroId);
  // A mount forgets skills that don't suit its new rider's career, as the player was told before. He keeps the books.
  piece.ride_slots = piece.ride_slots.filter(
    ({ skill_id }) => !rider || RideSkillDataCenter.instance.checkRideSkillMatchHeroCareer(skill_id, rider.type_id),
  );
  wornOf(player).set(heroId, [...worn.filter((one) => one !== former), piece]);
  return former;
}

function putBack(player: Player, piece: p_goods): p_goods {
  bagOf(player).goods.push(piece);
  return piece;
}

/** Puts everything that a hero wears into the bag. */
export function undress(player: Player, heroId: number): Message[] {
  const worn = wornBy(player, heroId);
  wornOf(player).set(heroId, []);
  return [
    new m_equip_auto_unload_toc({ hero_id: heroId, unload_equips: worn }),
    changed(...worn.map((piece) => putBack(player, piece))),
  ];
}

/** The same for all heroes, for a command of the game's makers. */
export const undressAll = (player: Player): Message[] =>
  [...wornOf(player).keys()].flatMap((heroId) => {
    const worn = wornBy(player, heroId);
    wornOf(player).set(heroId, []);
    const equip = recordOf(player, heroId);
    return [new m_equip_info_update_toc({ equip }), changed(...worn.map((piece) => putBack(player, piece)))];
  });

/**
 * What makes a piece better than another one, the most important number first. The client recommends pieces by the same
 * order.
 */
function meritsOf(piece: p_goods, hero: p_hero | null): number[] {
  if (piece.kind === ItemConst.ITEM_KIND_RIDE) {
    return [RideDataCenter.instance.calcRideScore(GoodsVO.GetVoByGoods(piece), hero)];
  }
  const { type_id, star, carve, refine, strength } = piece;
  const { color = 0, suit_id = 0 } = itemOf(type_id) ?? {};
  return [color, star, suit_id, carve, refine, strength];
}

/** Lets a hero wear the best pieces from the bag, as far as they are better than his own. */
export function wearBest(player: Player, hero_id: number): Message[] {
  const hero = rosterOf(player).find((one) => one.hero_id === hero_id) ?? null;
  const compare = (a: p_goods, b: p_goods) => compareInTurn(meritsOf(a, hero), meritsOf(b, hero));
  const kinds = new Set([...equipment.map(({ kind }) => kind), ItemConst.ITEM_KIND_RIDE]);
  const load_equips = [...kinds].flatMap((wanted) => {
    const worn = wornBy(player, hero_id).find(({ kind }) => kind === wanted);
    const [best] = bagOf(player)
      .goods.filter((piece) => piece.kind === wanted && !obstacleTo(player, hero_id, piece))
      .sort((a, b) => compare(b, a));
    return best && (!worn || compare(best, worn) > 0) ? [best] : [];
  });
  if (load_equips.length === 0) return [refusal('暂无更好的装备')];
  for (const { id } of load_equips) bagOf(player).take(id);
  const unload_equips = load_equips.flatMap((piece) => wear(player, hero_id, piece) ?? []);
  return [
    new m_equip_auto_load_toc({ hero_id, load_equips, unload_equips }),
    changed(...load_equips.map(({ id }) => gone(id)), ...unload_equips.map((piece) => putBack(player, piece))),
  ];
}

// ---- taking apart ----

function takeApart(player: Player, ids: readonly number[]): Message[] {
  const pieces = bagOf(player).goods.filter(({ id, kind }) => ids.includes(id) && ItemConst.isEquip(kind));
  if (pieces.length === 0 || pieces.length < ids.length) return [refusal('装备不存在')];
  for (const { id } of pieces) bagOf(player).take(id);
  const returns = returnsOf(GoodsVO.GetGoodsList(pieces)).map(({ typeId, num }): Price => [typeId, num]);
  return [new m_equip_decompose_toc({ goods_ids: [...ids] }), changed(...ids.map(gone)), ...refund(player, returns)];
}

/** What comes back of a red piece that was strengthened and refined, for a look at the dialog. */
const returned = [
  { item: fragmentOf(redPiece), num: 30 },
  { item: ItemConst.COST_JIAN_LIAN_SHI_1, num: 42 },
  { item: ItemConst.COST_SILVER, num: 86_000 },
];

/** Wearing, exchanging and decomposing equipment. */
export const equip = feature()
  .help(
    65,
    '装备回收',
    '分解装备可得其碎片，养成所费的材料全部返还。',
    '多余的碎片可回收成名望。',
    '按品质选择时，已穿戴的装备不会被选中。',
  )
  .help(123, '碎片回收', '多余的装备碎片可回收成名望。', '回收返还碎片价值的25%。')
  .answer(m_equip_load_tos, ({ hero_id, goods_id }, player) => {
    const obstacle = obstacleTo(player, hero_id, pieceOf(player, 0, goods_id));
    if (obstacle) return refusal(obstacle);
    const load_equip = bagOf(player).take(goods_id)!;
    const former = wear(player, hero_id, load_equip);
    return [
      new m_equip_load_toc({ hero_id, load_equip, unload_equip: former ?? new p_goods() }),
      changed(gone(goods_id), ...(former ? [putBack(player, former)] : [])),
    ];
  })
  .answer(m_equip_unload_tos, ({ hero_id, goods_id }, player) => {
    const worn = wornBy(player, hero_id);
    const unload_equip = worn.find(({ id }) => id === goods_id);
    if (!unload_equip) return refusal('装备不存在');
    wornOf(player).set(
      hero_id,
      worn.filter((piece) => piece !== unload_equip),
    );
    return [new m_equip_unload_toc({ hero_id, unload_equip }), changed(putBack(player, unload_equip))];
  })
  .habit(...[1, 2, 3, 4, 5, 6].map((hero_id) => new m_equip_auto_load_tos({ hero_id })))
  .answer(m_equip_auto_load_tos, ({ hero_id }, player) => wearBest(player, hero_id))
  .answer(m_equip_auto_unload_tos, ({ hero_id }, player) => undress(player, hero_id))
  .answer(m_equip_replace_tos, ({ hero_id, goods_id, target_hero_id }, player) => {
    const piece = wornBy(player, target_hero_id).find(({ id }) => id === goods_id);
    const obstacle = obstacleTo(player, hero_id, piece);
    if (!piece || obstacle) return refusal(obstacle);
    wornOf(player).set(
      target_hero_id,
      wornBy(player, target_hero_id).filter((one) => one !== piece),
    );
    const former = wear(player, hero_id, piece);
    // If the other hero can't wear the piece yet, it goes into the bag.
    const isForOther = former && !obstacleTo(player, target_hero_id, former);
    if (isForOther) wear(player, target_hero_id, former);
    const answer = new m_equip_replace_toc({
      equip: recordOf(player, hero_id),
      target_equip: recordOf(player, target_hero_id),
      my_equip: piece,
      op_equip: former ?? new p_goods(),
    });
    return former && !isForOther ? [answer, changed(putBack(player, former))] : answer;
  })
  .answer(m_equip_decompose_tos, ({ goods_ids }, player) => takeApart(player, goods_ids))
  .enter(
    (player) => new m_equip_info_toc({ equip: [...wornOf(player).keys()].map((heroId) => recordOf(player, heroId)) }),
  )
  .opensWith(ModuleCommand.OPEN_GOODS_JUE_XING_DIALOG, () => ({ item: redPiece }))
  .opensWith(ModuleCommand.OPEN_EQUIP_LOAD_DIALOG, () => ({ hero_id: 1, equip_type: equipment[0].kind }))
  .opensWith(ModuleCommand.OPEN_EQUIP_RETURN_DIALOG, () => ({ type: 0, goodsList: returned, goodsIds: [] }))
  .opensWith(ModuleCommand.OPEN_EQUIP_COMPOUND_BATCH_DIALOG, () => ({ item: fragmentOf(redPiece), num: 150 }))
  .opensWith(ModuleCommand.OPEN_EQUIP_COMPOSE_TIPS_DIALOG, () => ({ goods: [{ item: redPiece }], get_type: 0 }));
