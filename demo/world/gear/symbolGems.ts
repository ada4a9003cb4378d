/*
 * Moves gems between the bag and the weapons and composes them into better ones. Setting and
 * taking off change a weapon's load_stones, put the replaced gem back into the bag and report the
 * weapons concerned. Composing follows gemRecipes, either for one gem in the bag, for one held by
 * a weapon, or for all that the bag allows. Handlers that may change several weapons share a
 * `touched` set, which is filled on the way and turned into messages at the end.
 */
import { ItemConst } from '#core/constants/ItemConst';
import type { Message } from '#core/net/codec';
import { type p_bingfu, p_stone } from '#core/net/sharedRecords';
import { Composition, GemOperation } from '#modules/gear/familySymbol/FamilySymbolDataCenter';
import {
  m_bingfu_compose_toc,
  type m_bingfu_compose_tos,
  m_bingfu_operate_toc,
  type m_bingfu_operate_tos,
} from '#modules/gear/familySymbol/familySymbolMessages';
import type { Answers, Player } from '../../server/World.ts';
import { type Price, pay, refund, shortage, stacksOf } from '../costs.ts';
import { gemOf, gemStages, gems, gemsForBetter } from '../items/gems.ts';
import { bagOf, changed, gain } from '../items/items.ts';
import { itemOf } from '../items/itemTypes.ts';
import { refusal } from '../refusal.ts';
import { openWeapons, stateOf, weaponOf } from './symbols.ts';

const { KIND_SYMBOL_GEM, KIND_SYMBOL_GEM4 } = ItemConst;

/** Up to this stage three gems of a kind make a better one. Higher ones also take a gem of the first stage. */
const lastWithOwn = 3;
/**
 * Three gems of stage 3 make one of stage 4, while a gem of stage 4 needs just itself and one of
 * stage 1 of its kind.
 */
const recipeOf = (kind: number, stage: number): Price[] =>
  stage <= lastWithOwn
    ? [[gemOf(kind, stage), gemsForBetter]]
    : [
        [gemOf(kind, stage), 1],
        [gemOf(kind, 1), 1],
      ];
/**
 * Gems of the last stage yield an empty list and so have no recipe, which is how compose
 * recognises them.
 */
export const gemRecipes = gems.flatMap(({ type_id, kind = 0, stage = 0 }) => {
  // Relies on the stages of a kind having consecutive type ids.
  const target: Price = [type_id + 1, 1];
  return stage < gemStages ? { type_id, kind, stage, target, materials: recipeOf(kind - KIND_SYMBOL_GEM, stage) } : [];
});

// ---- setting gems ----

const scoreOf = (typeId: number) => itemOf(typeId)?.ping_fen ?? 0;
const changedGems = (op_type: number, goods_ids: number[], touched: Iterable<p_bingfu>): Message[] =>
  [...touched].map(
    (weapon) => new m_bingfu_operate_toc({ op_type, kind_id: weapon.kind_id, goods_ids, equip_info: weapon }),
  );

/**
 * Removes at most one gem, the first that matches. The empty result tells callers that nothing was
 * taken off.
 */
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
  // A special gem may sit in one weapon at a time, so all weapons are searched for it. Other kinds
  // only replace the gem of the same kind in this weapon.
  const losing = kind === KIND_SYMBOL_GEM4 ? stateOf(player).weapons : [weapon];
  const paid = changed(bagOf(player).pay(type_id, 1)!);
  // The old gem has to leave before the new one goes in, as takeOff searches by kind and could
  // otherwise hand back the new one.
  const returned = losing.flatMap((one) => {
    const back = takeOff(player, one, (stone) => stone.kind === kind);
    if (back.length > 0) touched.add(one);
    return back;
  });
  // A set gem gets a new id from the player's counter. Taking off goes by this id and not by the
  // one its stack had in the bag.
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
      // A special gem held elsewhere stays there, even if the bag has a better one. If no weapon
      // holds one, the first open weapon gets it.
      if (holder && holder !== weapon) return [];
      // An empty place scores 0, so any gem with a positive score fills it, while an equal one is
      // not swapped.
      const enough = scoreOf(stoneIn(weapon)?.type_id ?? 0);
      // The bag is read anew for each place, because every gem set before has changed it.
      const [best] = bagOf(player)
        .goods.filter((goods) => goods.kind === kind && scoreOf(goods.type_id) > enough)
        .sort((a, b) => scoreOf(b.type_id) - scoreOf(a.type_id));
      return best ? setGem(player, weapon, best.id, touched) : [];
    }),
  );
}

export function operate(player: Player, { op_type, kind_id, goods_ids }: m_bingfu_operate_tos): Answers {
  const touched = new Set<p_bingfu>();
  const weapon = weaponOf(player, kind_id);
  // Kind 0 stands for all weapons and must be handled before the check below, which expects a
  // single one. Finding nothing better is no refusal here.
  if (op_type === GemOperation.Set && kind_id === 0) {
    const moved = setAll(player, touched);
    return [...moved, ...changedGems(op_type, [], touched)];
  }
  if (!weapon) return refusal('该兵器尚未开启');
  // The ids mean different things: stacks in the bag when setting, gems in the weapon when taking
  // off.
  const moved =
    op_type === GemOperation.Set
      ? goods_ids.flatMap((goodsId) => setGem(player, weapon, goodsId, touched))
      : takeOff(player, weapon, (stone) => goods_ids.includes(stone.id));
  return moved.length > 0
    ? [...moved, ...changedGems(op_type, goods_ids, [weapon, ...touched])]
    : refusal('宝石不存在');
}

// ---- composing them ----

/** What composing all gems of a kind would use up and bring, as long as there are enough for a better one. */
function composable(player: Player, kind: number): { costs: Price[]; products: Price[] } {
  // A tally of planned changes, so that the bag itself stays untouched and a preview can use the
  // same sums.
  const balance = new Map<number, number>();
  const owned = (typeId: number) => bagOf(player).count(typeId) + (balance.get(typeId) ?? 0);
  const add = (typeId: number, num: number) => balance.set(typeId, (balance.get(typeId) ?? 0) + num);
  // Lower stages must come before higher ones within a kind, so that gems just made count for the
  // next step. Nine gems of stage 1 alone become three of stage 2 and then one of stage 3; the
  // balance of stage 2 ends at 0 and appears in neither list.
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

export function compose(player: Player, request: m_bingfu_compose_tos): Answers {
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
    // A preview leaves before anything is paid.
    if (compose_type === Composition.Preview) return answer;
    // The costs were counted from the bag a moment ago, so this payment is expected to succeed.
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
  // For a set gem of stage 2, two more are paid; for one of stage 4, only the gem of stage 1.
  const paid = pay(player, others);
  if (!paid) return shortage(player, others);
  // The gem is improved in place and keeps its id. This happens only after payment, so a shortage
  // leaves the weapon as it was.
  stone.type_id = target[0];
  return [...paid, ...changedGems(GemOperation.Set, [], [weapon]), done];
}
