import { cfg_guaji_box_time } from '#core/config/allTables';
import { numbersFrom } from '#core/config/cells';
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { p_kv } from '#core/net/sharedRecords';
import { AutoPass } from '#modules/campaign/guaJi/GuaJiDataCenter';
import {
  m_hanging_info_toc,
  m_hanging_quick_toc,
  m_hanging_quick_tos,
  m_hanging_reward_toc,
  m_hanging_reward_tos,
} from '#modules/campaign/guaJi/guaJiMessages';
import { feature, type Player, perDay, perPlayer } from '../../server/World.ts';
import { type Price, pay, refund, reward, shortage, stacksFor, summed } from '../costs.ts';
import { quickFightSpoils } from '../eventSpoils.ts';
import { divineMaterials, lordKinds, lordMaterials, lordPiece } from '../gear/lordItems.ts';
import { annals, chartSeal, soulIron, starDust, titleDecree } from '../heroes/heroMaterials.ts';
import { uses } from '../items/bag.ts';
import { fragmentOf } from '../items/chips.ts';
import { equipment, slots } from '../items/equipment.ts';
import {
  bookPage,
  ironForMounts,
  itemOf,
  silverCharm,
  smithyMaterials,
  starSand,
  starStone,
  weaponMaterials,
  wine,
} from '../items/itemTypes.ts';
import { learn } from '../levels.ts';
import { refusal } from '../refusal.ts';
import { mostTravelScore, roleOf } from '../role.ts';
import { moreIdleSilver, vipExtra } from '../shop/payment.ts';
import { hour, minute, now } from '../time.ts';
import { lastPass, levelAt, passesBeyond, passesPerChapter } from './chapters.ts';
import { campaignOf, idlePassOf, pushingOf } from './progress.ts';
import { moreQuickFights } from './quickFightOffers.ts';

/** After how many minutes the chest of idle rewards shows more beside it. */
const heapsFrom = [30, 120, 360];

/**
 * The hero experience of an idle minute. Before pass 7 it is low: quick fights mustn't replace the line-ups that the
 * fights of the first chapter teach.
 */
function idleExperience(pass: number): number {
  if (pass < 7) return 4 + Math.floor(Math.max(0, pass - 1) / 2);
  return pass < passesPerChapter ? 10 + Math.floor(pass ** 2 / 16) : 20 + pass + 2 * passesBeyond(pass);
}

/** What an idle minute brings on a pass. Farther passes bring more. */
export const incomeOf = (pass: number): Price[] => [
  [ItemConst.COST_HERO_EXP, idleExperience(pass)],
  [ItemConst.COST_SILVER, 100 + 5 * pass - 4 * passesBeyond(pass)],
];

/** What an idle minute brings for the missions of the government, until their store is full. */
export const travelScore: Price = [ItemConst.COST_TRIVAL, 3];
const scoreOf = (player: Player, minutes: number): Price => {
  const room = mostTravelScore - roleOf(player).attr.travel_score;
  return [travelScore[0], Math.min(room, travelScore[1] * minutes)];
};

/** What the role itself learns in an idle minute: little beside what a victory teaches, but its bar moves. */
const lessonPerMinute = 2;

interface Find {
  readonly typeId: number;
  /** In how many idle minutes one is found. */
  readonly minutes: number;
}

/** What is found on every pass. */
const usualFinds: readonly Find[] = [
  { typeId: ItemConst.ITEM_HERO_STAGE_SMALL, minutes: 20 },
  { typeId: wine, minutes: 120 },
];
/** What is found on some passes besides, in turn. Beginners can't use these things yet. */
const specialities = [
  ItemConst.TREASURE_COMMON,
  starSand,
  ItemConst.COST_RIDE_GRAIN,
  starStone,
  ironForMounts,
  bookPage,
];
/** Rare things that far passes yield, one each. Otherwise only shops have them, which aren't open to everybody. */
const rarities = [
  titleDecree,
  ItemConst.COST_RIDE_EXP,
  starDust,
  chartSeal,
  soulIron,
  annals,
  ...[...lordMaterials, ...divineMaterials, ...weaponMaterials].map(({ type_id }) => type_id),
  ...lordKinds.map((kind) => lordPiece(kind, 1)),
];
const stretch = { passes: 10, first: 2 };
const firstRare = 80;
/**
 * What is found before the rarities. Farther on, heroes read each book at once, and missions bring many refining stones:
 * the smithy calls for a single one.
 */
const nearFinds: readonly Find[] = [
  { typeId: ItemConst.ITEM_HERO_EXP_CARD, minutes: 60 },
  { typeId: ItemConst.COST_JIAN_LIAN_SHI_1, minutes: 30 },
];

/** By how many levels heroes grow until the fragments make a whole piece. */
const ahead = 5;
/** The lowest grade of equipment whose fragments are found. Lesser pieces would soon be taken apart. */
const firstWorthwhile = 3;

/**
 * What a pass yields for the smithy: fragments of the best equipment that heroes can wear by the time it is whole, or a
 * material.
 */
function forTheSmith(pass: number): Find[] {
  const level = levelAt(pass) + ahead;
  const wearable = equipment.filter(({ color, min_hero_lv }) => color >= firstWorthwhile && min_hero_lv <= level);
  if (wearable.length === 0) return [];
  const fragments = wearable.slice(-slots.length).map(({ type_id }) => fragmentOf(type_id));
  const finds = [...fragments, ...smithyMaterials.map(({ type_id }) => type_id)];
  return [{ typeId: finds[pass % finds.length], minutes: 30 }];
}

export function findsAt(pass: number): readonly Find[] {
  const inTurn = (types: readonly number[], place: number): Find[] =>
    place < 0 ? [] : [{ typeId: types[place % types.length], minutes: 60 }];
  return [
    ...usualFinds,
    ...(pass < firstRare ? nearFinds : []),
    ...inTurn(specialities, Math.floor(pass / stretch.passes) - stretch.first),
    ...inTurn(rarities, pass - firstRare),
    ...forTheSmith(pass),
  ];
}

/** What idle heroes find on all passes, and what they find only on some. */
export const findsEverywhere = usualFinds.map(({ typeId }) => typeId);
const allFinds = new Set(numbersFrom(1, lastPass).flatMap((pass) => findsAt(pass).map(({ typeId }) => typeId)));
export const findsElsewhere = [...allFinds].filter((typeId) => !findsEverywhere.includes(typeId));

const longestIdle = 12 * hour;
const quickFightMinutes = 120;
/**
 * The level of the role that brings the second free quick fight. Quick fights can't be bought before, so that nobody
 * pays for one who would soon have it for free.
 */
const secondQuickFightFrom = 6;
const soldQuickFights = 5;
const quickFightPrice = 50;
/** How many times the usual rewards quick fights from privileges bring. */
const privilegedShare = 3.5;

/** A newcomer's heroes have gathered for longer than he is there: his first chest is worth a tap. */
const headStart = 10 * minute;

/**
 * What the player's heroes have gathered while idle. Returning players find a full chest. `paidMinutes` are the minutes
 * whose rewards were taken already.
 */
const idleOf = perPlayer((player) => ({
  since: now() - (player.isNewcomer ? headStart : longestIdle),
  paidMinutes: 0,
}));

const quickFightsToday = perDay(() => ({ free: 0, sold: 0 }));

const usualQuickFights = (player: Player) =>
  roleOf(player).attr.level >= secondQuickFightFrom ? { free: 2, sold: soldQuickFights } : { free: 1, sold: 0 };

/** Whether the player has come so far that quick fights, and privileges for more of them, are sold to him. */
export const mayBuyQuickFights = (player: Player) => usualQuickFights(player).sold > 0;

function quickFightsOf(player: Player): { free: number; sold: number } {
  const usual = usualQuickFights(player);
  const more = moreQuickFights(player);
  return { free: usual.free + more.free, sold: usual.sold + more.sold };
}

export const hasFreeQuickFight = (player: Player) => quickFightsToday(player).free < quickFightsOf(player).free;

const extrasOf = (player: Player) => quickFightSpoils.flatMap((spoils) => spoils(player));
const toldOf = perPlayer(() => ({ isEvent: false }));

/** Tells the client when an event that adds rewards to quick fights has begun or ended. */
const hearOfEvents = (player: Player) =>
  extrasOf(player).length > 0 === toldOf(player).isEvent ? undefined : idleState(player);

export function idleState(player: Player): m_hanging_info_toc {
  const fought = quickFightsToday(player);
  const offered = quickFightsOf(player);
  const left = (kind: 'free' | 'sold') =>
    new p_kv({ key: Math.max(0, offered[kind] - fought[kind]), val: offered[kind] });
  const is_activity = extrasOf(player).length > 0;
  toldOf(player).isEvent = is_activity;
  return new m_hanging_info_toc({
    is_activity,
    start_time: idleOf(player).since,
    max_duration: longestIdle,
    cost_gold: quickFightPrice,
    free_quick_times: left('free'),
    buy_quick_times: left('sold'),
  });
}

/** Before the first victory, idle heroes earn as much as with it. */
const firstPass = 1;

/**
 * What idle heroes have gathered in some minutes. Finds need a certain time, so the minutes of earlier visits
 * (`before`) count: whoever looks often finds as much as others.
 */
function gainsOf(player: Player, minutes: number, before = 0): Price[] {
  const income = incomeOf(Math.max(firstPass, campaignOf(player).pass)).map(([typeId, num]): Price => {
    const percent = typeId === ItemConst.COST_SILVER ? 100 + vipExtra(player, moreIdleSilver) : 100;
    return [typeId, Math.floor((num * minutes * percent) / 100)];
  });
  const found = findsAt(idlePassOf(player)).map((find): Price => {
    const countAfter = (time: number) => Math.floor(time / find.minutes);
    return [find.typeId, countAfter(before + minutes) - countAfter(before)];
  });
  // In the order in which the campaign lists what a minute brings.
  return [...income, scoreOf(player, minutes), ...found].filter(([, num]) => num > 0);
}

uses.set(silverCharm, (player) => {
  const minutes = 60 * itemOf(silverCharm)!.prop_value!;
  return reward(
    player,
    gainsOf(player, minutes).filter(([typeId]) => typeId === ItemConst.COST_SILVER),
  );
});

/** Idle rewards and quick fights. */
export const idleRewards = feature()
  .answer(m_hanging_reward_tos, (_, player) => {
    const idle = idleOf(player);
    const minutes = Math.floor(Math.min(now() - idle.since, longestIdle) / minute);
    if (minutes < 1) return undefined;
    const gains = gainsOf(player, minutes, idle.paidMinutes);
    Object.assign(idle, { since: now(), paidMinutes: idle.paidMinutes + minutes });
    return [
      ...refund(player, gains),
      ...learn(player, lessonPerMinute * minutes),
      idleState(player),
      new m_hanging_reward_toc({ rewards_times: minutes, gains: stacksFor(player, gains) }),
    ];
  })
  .table(
    cfg_guaji_box_time,
    heapsFrom.map((min_time, index) => ({
      id: index + 1,
      min_time,
      max_time: heapsFrom[index + 1] ?? longestIdle / minute + 1,
      eff_name: `guaJiBox_heap${index + 1}`,
    })),
  )
  .answer(m_hanging_quick_tos, (_, player) => {
    const fought = quickFightsToday(player);
    const offered = quickFightsOf(player);
    const kind = fought.free < offered.free ? 'free' : 'sold';
    if (fought[kind] >= offered[kind]) return refusal('今日快速战斗次数已用完');
    if (pushingOf(player).auto_pass_status === AutoPass.Running) return refusal('自动推关中，不能快速战斗');
    const price: Price[] = kind === 'free' ? [] : [[ItemConst.COST_GOLD, quickFightPrice]];
    const paid = pay(player, price);
    if (!paid) return shortage(player, price);
    const isPrivileged = fought[kind] >= usualQuickFights(player)[kind];
    fought[kind]++;
    const income = gainsOf(player, quickFightMinutes * (isPrivileged ? privilegedShare : 1));
    // The rewards of the event stand first, as the button has promised them.
    const gains = summed([...extrasOf(player), ...income]);
    return [
      ...paid,
      ...refund(player, gains),
      ...learn(player, lessonPerMinute * quickFightMinutes),
      idleState(player),
      new m_hanging_quick_toc({ rewards_times: quickFightMinutes, gains: stacksFor(player, gains) }),
    ];
  })
  .newDay(idleState)
  .happens(5, hearOfEvents)
  .enter(idleState)
  .opensWith(ModuleCommand.OPEN_GUAJI_REWARD_FULL_TIP_DIALOG, () => ({
    tip: '您的挂机收益即将达到上限，请前往挂机界面领取',
  }))
  .opensWith(ModuleCommand.OPEN_GUA_JI_REWARD_DIALOG, (player) => ({
    rewards_times: quickFightMinutes * minute,
    goodVOList: gainsOf(player, quickFightMinutes).map(([item, num]) => ({ item, num })),
    type: 1,
  }));
