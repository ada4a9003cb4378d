/*
 * Lets a player complete steps for pairs of mounts and for the stars of single mounts, and turns
 * completed steps into attribute gains for all heroes. The step lists feed both the config tables
 * and the checks on requests, so what is shown and what is enforced agree. A book per player holds
 * the progress and the best level and star of each type of mount. takeBest fills those records
 * from the bag and the worn gear, and the activations compare a step with them. They never look at
 * the mounts themselves, so a record must be noted before a step can use it.
 */
import * as tables from '#core/config/allTables';
import { ConfigManager } from '#core/config/ConfigManager';
import { numbersFrom } from '#core/config/cells';
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import type { Message } from '#core/net/codec';
import { p_kv, p_ride_tujian } from '#core/net/sharedRecords';
import { ColorUtil } from '#core/util/ColorUtil';
import { RideDataCenter } from '#modules/gear/ride/RideDataCenter';
import {
  m_ride_tujian_active_toc,
  m_ride_tujian_active_tos,
  m_ride_tujian_info_toc,
  m_ride_tujian_info_tos,
} from '#modules/gear/ride/rideMessages';
import { type Answers, feature, type Player, perPlayer } from '../../server/World.ts';
import { cellOf, deliver, type Price, pay, shortage } from '../costs.ts';
import { rosterOf } from '../heroes/heroes.ts';
import { attack, attributeCells, type Gain, hp, physicalDefence } from '../items/attributes.ts';
import { mounts } from '../items/equipment.ts';
import { bagOf } from '../items/items.ts';
import { bookPage } from '../items/itemTypes.ts';
import { pairsOf } from '../pairs.ts';
import { refusal } from '../refusal.ts';
import { mountSkill, wornBy } from './equip.ts';

const { TYPE_TUJIAN_LEVEL, TYPE_TUJIAN_STAR } = RideDataCenter;

/** The levels that both mounts of a pair need for its steps. Each step includes the gains of those before it. */
const levels = [1, 5, 10, 15, 20];
/**
 * The members are positions in `mounts`, so reordering that list would pair other mounts. A pair's
 * own position sets its group number, its ids, its skill and the size of its gains.
 */
const pairs = [
  { name: '雄姿英发', members: [1, 2] },
  { name: '逐风追电', members: [0, 1] },
  { name: '龙驹凤骏', members: [0, 2] },
];

/**
 * Ids, order and amounts all follow from the two positions. The second pair at level 10 (index 1,
 * place 2) gets id 22, group 2, sort_index 3, a price of 60 pages, 900 attack, 12000 hp and 180
 * physical defence.
 */
const steps = pairs.flatMap(({ name, members }, index) =>
  levels.map((level, place) => ({
    tujian_id: 10 * (index + 1) + place,
    tujian_group: index + 1,
    sort_index: place + 1,
    level,
    ride_list: members.map((member) => mounts[member].type_id),
    name: `${name}${place + 1}级`,
    price: [bookPage, 20 * (place + 1)] as Price,
    skill_id: mountSkill + index,
    gains: [
      [attack, 150 * (index + 1) * (place + 1)],
      [hp, 2000 * (index + 1) * (place + 1)],
      [physicalDefence, 60 * (place + 1)],
    ] as Gain[],
  })),
);

/** The steps of single mounts, which go by their stars. */
const starSteps = mounts.flatMap(({ type_id, name }, index) =>
  numbersFrom(1, 6).map((star) => ({
    tujian_id: 100 + 10 * index + star,
    ride_id: type_id,
    sort_index: star,
    star,
    name: `${star}星${name}`,
    gains: [[attack, 80 * star]] as Gain[],
  })),
);

/**
 * The player's collection book: `done` are the steps of each pair, and for stars those of each type of mount. `best`
 * and `stars` are the highest level and star that each type has ever had.
 */
const bookOf = perPlayer(() => ({
  done: new Map<number, number>(),
  best: new Map<number, number>(),
  stars: new Map<number, number>(),
}));

/** Notes the best that the player's mounts have ever reached. Returns whether one has come further. */
function takeBest(player: Player): boolean {
  const { best, stars } = bookOf(player);
  // Mounts that heroes wear are gathered hero by hero and count just like those in the bag.
  const worn = rosterOf(player).flatMap(({ hero_id }) => wornBy(player, hero_id));
  const own = [...bagOf(player).goods, ...worn].filter(({ kind }) => kind === ItemConst.ITEM_KIND_RIDE);
  // Being ahead in either value is enough. The comparison is strict, so mounts that only equal the
  // records do not count as progress.
  const better = own.filter(
    ({ type_id, strength, star }) => strength > (best.get(type_id) ?? 0) || star > (stars.get(type_id) ?? 0),
  );
  // Level and star are kept apart, since one mount may lead in one and trail in the other: records
  // of level 10 and 3 stars that meet a mount of level 12 and 2 stars become level 12 and 3 stars.
  // Math.max also settles the case of two better mounts of the same type, whatever their order.
  for (const { type_id, strength, star } of better) {
    best.set(type_id, Math.max(strength, best.get(type_id) ?? 0));
    stars.set(type_id, Math.max(star, stars.get(type_id) ?? 0));
  }
  return better.length > 0;
}

/**
 * Matches only the latest step of each pair, because its gains already include the earlier ones:
 * the third step of the first pair gives 450 attack, not 150 + 300 + 450. A pair without progress
 * has no entry and matches nothing.
 */
const doneSteps = (player: Player) =>
  steps.filter(({ tujian_group, sort_index }) => bookOf(player).done.get(tujian_group) === sort_index);

/**
 * Star progress lies in the same map as that of the pairs, under the mount's type id. Those ids
 * must therefore stay apart from the group numbers 1 to 3.
 */
const doneStars = (player: Player) =>
  starSteps.filter(({ ride_id, sort_index }) => bookOf(player).done.get(ride_id) === sort_index);

/** What all heroes gain by the collection book. */
export const mountBookGains = (player: Player): Gain[] =>
  [...doneSteps(player), ...doneStars(player)].flatMap(({ gains }) => gains);

const pagesOf = (player: Player, tujian_type: number) =>
  new p_ride_tujian({
    tujian_type,
    tujian_ids: (tujian_type === TYPE_TUJIAN_STAR ? doneStars : doneSteps)(player).map(({ tujian_id }) => tujian_id),
  });

function infoOf(player: Player): m_ride_tujian_info_toc {
  // Records come first, so that the lists below include what the mounts have reached by now. A
  // later takeBest then returns false until a mount gets further still.
  takeBest(player);
  const { best, stars } = bookOf(player);
  return new m_ride_tujian_info_toc({
    tujian_list: [TYPE_TUJIAN_LEVEL, TYPE_TUJIAN_STAR].map((type) => pagesOf(player, type)),
    level_list: pairsOf(best),
    star_list: pairsOf(stars),
  });
}

function activate(player: Player, { tujian_type, tujian_id }: m_ride_tujian_active_tos): Answers {
  // Any type other than the star one is handled as a step of a pair.
  return tujian_type === TYPE_TUJIAN_STAR ? activateStar(player, tujian_id) : activateLevel(player, tujian_id);
}

function activateStar(player: Player, tujian_id: number): Answers {
  const { done, stars } = bookOf(player);
  const step = starSteps.find((one) => one.tujian_id === tujian_id);
  // Steps go strictly in order: with 2 done for a mount, only its step 3 passes, and repeating or
  // skipping one is refused. An unknown id leaves `step` undefined, which never equals the number
  // on the right, so it is refused here too.
  if (step?.sort_index !== (done.get(step?.ride_id ?? 0) ?? 0) + 1) return refusal('图鉴无法激活');
  // The record counts, not a mount at hand, and a type without a record counts as 0 stars.
  if ((stars.get(step.ride_id) ?? 0) < step.star) return refusal('坐骑星级不足');
  done.set(step.ride_id, step.sort_index);
  return activated(player, TYPE_TUJIAN_STAR, tujian_id);
}

/**
 * The score that a step brings. Star charts take it, and it comes from nowhere else: all steps of the pairs together
 * are enough for all stars.
 */
const scorePerPage = 20;

/**
 * Progress must be stored before this runs, as update_info is read from the book and would
 * otherwise still show the previous step.
 */
const activated = (player: Player, tujian_type: number, tujian_id: number): Message[] => [
  ...deliver(player, [[ItemConst.ITEM_TU_JIAN_PING_FEN, scorePerPage]]),
  new m_ride_tujian_active_toc({ tujian_type, tujian_id, update_info: pagesOf(player, tujian_type) }),
];

function activateLevel(player: Player, tujian_id: number): Answers {
  const { done, best } = bookOf(player);
  const step = steps.find((one) => one.tujian_id === tujian_id);
  if (step?.sort_index !== (done.get(step?.tujian_group ?? 0) ?? 0) + 1) return refusal('图鉴无法激活');
  // Each mount of the pair must have reached the level by itself; one strong mount does not make
  // up for the other.
  if (step.ride_list.some((type) => (best.get(type) ?? 0) < step.level)) return refusal('坐骑等级不足');
  // Payment comes after all other checks, so a refused step costs nothing, and progress moves only
  // once the pages are paid.
  const paid = pay(player, [step.price]);
  if (!paid) return shortage(player, [step.price]);
  done.set(step.tujian_group, step.sort_index);
  return [...paid, ...activated(player, TYPE_TUJIAN_LEVEL, tujian_id)];
}

/** The mounts' collection book. */
export const rideBook = feature()
  .system(id.RIDE_TUJIAN, { name: '坐骑图鉴', about: '收集坐骑，提升属性。', level: 40 })
  .system(id.RIDE_TUJIAN_LEVEL, { name: '坐骑羁绊', about: '坐骑成双，情谊更深。', level: 40 })
  .table(
    tables.cfg_ride_tujian_level,
    steps.map(({ ride_list, name, price, gains, ...step }) => ({
      ...step,
      pre_tujian_id: step.sort_index > 1 ? step.tujian_id - 1 : 0,
      ride_list: ride_list.join('|'),
      name_img: `bond_${step.tujian_group}`,
      tuanjian_name: name,
      cost_1: cellOf(price),
      ...attributeCells(gains),
    })),
  )
  .table(
    tables.cfg_ride_tujian_star,
    starSteps.map(({ name, gains, ...step }) => ({
      ...step,
      pre_tujian_id: step.sort_index > 1 ? step.tujian_id - 1 : 0,
      show_icon: `star_${step.star}`,
      tuanjian_name: name,
      ...attributeCells(gains),
    })),
  )
  .afterwards((player): Message[] => (takeBest(player) ? [infoOf(player)] : []))
  .answer(m_ride_tujian_info_tos, (_, player) => infoOf(player))
  .answer(m_ride_tujian_active_tos, (request, player) => activate(player, request))
  .opensWith(ModuleCommand.OPEN_RIDE_TUJIAN_LEVEL_ACTIVE_DIALOG, () => 11)
  .opensWith(ModuleCommand.OPEN_RIDE_TUJIAN_LEVEL_ATTR_DIALOG, () => 11)
  .opensWith(ModuleCommand.OPEN_RIDE_TUJIAN_SKILL_SHOW_DIALOG, () => 11)
  .opensWith(ModuleCommand.OPEN_RIDE_TUJIAN_STAR_ATTR_DIALOG, () =>
    ConfigManager.cfg_ride_tujian_starSingleCache.get(102),
  )
  .opensWith(ModuleCommand.OPEN_RIDE_COLOR_DIALOG, () => [[ColorUtil.QUALITY_PURPLE]])
  .opensWith(ModuleCommand.OPEN_RIDE_SKILL_SUCCESS_DIALOG, () => [
    [0, 1, 2].map((index) => new p_kv({ key: mountSkill + index })),
  ])
  .opensWith(
    ModuleCommand.OPEN_RIDE_TUJIAN_ACTIVE_SUCCESS_DIALOG,
    () => new m_ride_tujian_active_toc({ tujian_type: TYPE_TUJIAN_LEVEL, tujian_id: 11 }),
  );
