/*
 * Runs an event in which deeds bring cards, and cards are exchanged for rewards or swapped with
 * others. stateOf holds a player's missions, the exchanges left and the open swap offers, and the
 * client gets lists built from it after each change. Deeds arrive through advance, rewards leave
 * through takeMission, and exchange and swap both take payment before they touch the state. A card
 * on offer has already left the bag, so each way of closing an own offer has to hand out a card.
 * Missions end after seven days, while exchanges and the shop stay open one day longer.
 */
import * as tables from '#core/config/allTables';
import { ActBigType } from '#core/constants/ActBigType';
import { ActSubType } from '#core/constants/ActSubType';
import { ItemConst } from '#core/constants/ItemConst';
import { MissionConst } from '#core/constants/MissionConst';
import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import { gatherShop, SwapOperation } from '#modules/events/brand/BrandDataCenter';
import {
  m_gather_activity_exchange_tos,
  m_gather_activity_info_toc,
  m_gather_activity_swap_info_toc,
  m_gather_activity_swap_info_tos,
  m_gather_activity_swap_op_toc,
  m_gather_activity_swap_op_tos,
  p_gather_exchange,
  p_gather_swap,
} from '#modules/events/brand/brandMessages';
import { ShopDataCenter } from '#modules/shop/shop/ShopDataCenter';
import { m_simp_mission_list_toc } from '#modules/start/mission/missionMessages';
import { allMissions } from '#modules/start/mission/missions';
import { type Answers, feature, type Player, perPlayer } from '../../server/World.ts';
import { cardAt, wayToCards } from '../characters.ts';
import { type Price, pay, reward, shortage, stacksOf } from '../costs.ts';
import { endings } from '../endings.ts';
import { way } from '../items/bag.ts';
import { bagOf } from '../items/items.ts';
import { armySupplies, chestOfHeroes, chestOfNations, vintageWine } from '../items/itemTypes.ts';
import { others } from '../others.ts';
import { linkTo } from '../places.ts';
import { refusal } from '../refusal.ts';
import { missionRewards } from '../rewards/missions.ts';
import { roleOf } from '../role.ts';
import { hasPlayedToday } from '../stages.ts';
import { begunTasks, countDeeds, type Deed, type Task } from '../tasks.ts';
import { now } from '../time.ts';
import { activityShops, openFor } from './activityShop.ts';
import { activityStates, endOf } from './timeActivity.ts';

const { GATHER } = ActBigType;
const { ACT_GATHER } = ActSubType;
const { MISSION_TYPE_GATHER } = MissionConst;
const { COST_GOLD, COST_SILVER, ITEM_HERO_EXP_CARD, ITEM_HERO_STAGE_BIG } = ItemConst;
const days = 7;
/** How many days the event is open. On the last one, cards can only be exchanged. */
const openDays = days + 1;
/**
 * The icon and the exchange go by this later end. The missions and the end time told to the client
 * go by `days`.
 */
const closesFor = (player: Player) => endOf(player, { days: openDays });
/**
 * The four cards of the event, by their numbers 1 to 4. Missions, sets, swaps and the shop all
 * refer to these constants.
 */
const [sky, below, homeward, heart] = [1, 2, 3, 4].map(cardAt) as [number, number, number, number];

// ---- missions ----

interface Mission extends Task {
  readonly name: string;
}

const todo: readonly Omit<Mission, 'id'>[] = [
  { deed: 'recruit', max_progress: 1, name: '招募武将', rewards: [[sky, 1]] },
  { deed: 'fight', max_progress: 3, name: '挑战3场战斗', rewards: [[below, 1]] },
  { deed: 'train', max_progress: 5, name: '升级武将5次', rewards: [[homeward, 1]] },
  { deed: 'raid', max_progress: 1, name: '快速战斗', rewards: [[heart, 1]] },
  { deed: 'forge', max_progress: 5, name: '强化或精炼装备5次', rewards: [[sky, 2]] },
];
/**
 * Ids are places in the list counted from 1, and the same ids go into the mission table, so a new
 * mission belongs at the end if the others are to keep theirs.
 */
const missions: readonly Mission[] = todo.map((mission, index) => ({ ...mission, id: index + 1 }));

// ---- exchange ----

const sets: readonly { cards: readonly number[]; times: number; options: readonly Price[] }[] = [
  {
    cards: [sky, below, homeward, heart],
    times: 2,
    options: [
      [chestOfNations, 1],
      [chestOfHeroes, 2],
      [COST_GOLD, 888],
    ],
  },
  {
    cards: [sky, below],
    times: 5,
    options: [
      [ITEM_HERO_STAGE_BIG, 10],
      [armySupplies, 2],
      [vintageWine, 5],
    ],
  },
  {
    cards: [],
    times: 9999,
    options: [
      [ITEM_HERO_EXP_CARD, 10],
      [COST_SILVER, 20_000],
    ],
  },
];

/**
 * For somebody who has played today, the last mission is at 5 of 5 instead of 2 of 5. The other
 * four stand at their full count for everybody, so there is something to collect at once.
 */
const stateOf = perPlayer((player) => ({
  tasks: begunTasks(player, missions, {
    recruit: 1,
    fight: 3,
    train: 5,
    raid: 1,
    forge: hasPlayedToday(player) ? 5 : 2,
  }),
  exchanges: sets.flatMap(({ times, options }, set) =>
    options.map((option, index) => {
      // An exchange is known by the pair of set and option, both counted from 1. Each option has
      // its own remaining times, so the first set allows two exchanges for each of its three
      // rewards.
      const rewards = stacksOf([option]);
      return new p_gather_exchange({ id: set + 1, reward_id: index + 1, remain_times: times, rewards });
    }),
  ),
  offers: others.slice(0, 4).map(({ role_id, role_name }, index) => {
    // The four offers form a ring: the first gives card 2 for card 1, the second card 3 for card
    // 2, and the last card 1 for card 4. The remainder brings the last one back to the start, so
    // nobody offers a card for itself.
    const item_id = cardAt(((index + 1) % 4) + 1);
    const target_id = cardAt(index + 1);
    return new p_gather_swap({ role_id, role_name, item_id, target_id });
  }),
  offeredAt: 0,
}));

const missionsFor = (player: Player) =>
  new m_simp_mission_list_toc({ mission_type: MISSION_TYPE_GATHER, mission_list: stateOf(player).tasks.records });

const swapsFor = (player: Player) => new m_gather_activity_swap_info_toc({ list: stateOf(player).offers });

const infoFor = (player: Player) =>
  new m_gather_activity_info_toc({ end_time: endOf(player, { days }), exchange_list: stateOf(player).exchanges });

function takeMission(player: Player, mission: number): Answers {
  // Takes the rewards of one mission, or of several if `mission` is allMissions, and puts them
  // into one list. If nothing could be taken there is no answer, so asking twice does no harm.
  const gains = stateOf(player)
    .tasks.take(mission)
    .flatMap(({ rewards }) => rewards);
  return gains.length > 0 ? [...reward(player, gains), missionsFor(player)] : undefined;
}

missionRewards.set(MISSION_TYPE_GATHER, takeMission);

endings.push({
  name: '集字有礼',
  // Unclaimed missions are settled at the end of the seven days, so that the cards from them can
  // still be exchanged on the extra day.
  endFor: (player) => endOf(player, { days }),
  claim: (player) => takeMission(player, allMissions),
});

// After the end the hub has no tab for it any more, but players who still hold cards can ask what they bring.
activityStates.set(GATHER, infoFor);

/**
 * Sends the list only if the deed has moved a mission on. Other deeds stay without an answer.
 */
function advance(player: Player, deed: Deed, times: number): Answers {
  return stateOf(player).tasks.advance(deed, times).length > 0 ? missionsFor(player) : undefined;
}

/**
 * The price of an exchange. If no cards are named, any one will do: the player gives one of those that he has most of.
 */
function priceOf(player: Player, cards: readonly number[]): Price[] {
  if (cards.length > 0) return cards.map((card) => [card, 1]);
  const owned = (card: number) => bagOf(player).count(card);
  // Sorting is stable, so among equal counts the earlier card wins: with 1, 4, 4 and 0 cards the
  // second is given. Without any card the first is named, and the payment then fails as a
  // shortage.
  const [most] = [sky, below, homeward, heart].sort((a, b) => owned(b) - owned(a));
  return [[most, 1]];
}

function exchange(player: Player, { id: set, rid }: m_gather_activity_exchange_tos): Answers {
  // Finding the record also proves that `set` and `rid` are valid, so the lookups in `sets` below,
  // which subtract 1 from each, can't miss.
  const option = stateOf(player).exchanges.find((one) => one.id === set && one.reward_id === rid);
  if (!option || option.remain_times <= 0) return refusal('兑换次数已用完');
  if (now() >= closesFor(player)) return refusal('活动已结束');
  const price = priceOf(player, sets[set - 1].cards);
  const paid = pay(player, price);
  if (!paid) return shortage(player, price);
  // Counted down after payment but before infoFor, which sends these same records.
  option.remain_times--;
  return [...paid, infoFor(player), ...reward(player, [sets[set - 1].options[rid - 1]])];
}

// ---- swaps ----

function swap(player: Player, { op_type, owner_id, item_id, target_id }: m_gather_activity_swap_op_tos): Answers {
  const state = stateOf(player);
  if (op_type === SwapOperation.Publish) return publish(player, item_id, target_id);
  // An offer is identified by its owner and the card he gives. That is enough, since publish keeps
  // one offer per player and card.
  const offer = state.offers.find((one) => one.role_id === owner_id && one.item_id === item_id);
  const isOwn = owner_id === player.id;
  // The two must agree: one's own offer can only be withdrawn, and that of somebody else can't be.
  // An offer that is already gone gets the same refusal.
  if (!offer || isOwn !== (op_type === SwapOperation.Withdraw)) return refusal('该换字请求已失效');
  // Taking an offer costs the card its owner wants. Withdrawing is free, as the card was paid when
  // the offer was published.
  const price: Price[] = isOwn ? [] : [[offer.target_id, 1]];
  const paid = pay(player, price);
  if (!paid) return shortage(player, price);
  state.offers = state.offers.filter((one) => one !== offer);
  const news = [new m_gather_activity_swap_op_toc({ op_type }), swapsFor(player)];
  // The offered card is handed out in both cases: back to its owner on withdrawal, or to the
  // player who accepted.
  return [...paid, ...news, ...reward(player, [[item_id, 1]])];
}

/** Offers one of the player's cards for another. A new offer for the same card takes the place of the earlier one. */
function publish(player: Player, item_id: number, target_id: number): Answers {
  const state = stateOf(player);
  const isCard = (typeId: number) => [sky, below, homeward, heart].includes(typeId);
  if (!isCard(item_id) || !isCard(target_id) || item_id === target_id) return refusal('不能选择相同的字');
  const price: Price[] = [[item_id, 1]];
  // Looked up before the list changes, because its card has to be returned once the new offer is
  // paid.
  const earlier = state.offers.find((one) => one.role_id === player.id && one.item_id === item_id);
  const paid = pay(player, price);
  if (!paid) return shortage(player, price);
  const { role_name } = roleOf(player).base;
  const offer = new p_gather_swap({ role_id: player.id, role_name, item_id, target_id });
  // The newest offer goes first, which acceptOffer relies on. Without an earlier one the filter
  // keeps the whole list.
  state.offers = [offer, ...state.offers.filter((one) => one !== earlier)];
  // One time serves all offers of the player, so a new one restarts the wait for the older ones
  // too.
  state.offeredAt = now();
  const returned = earlier ? reward(player, [[earlier.item_id, 1]]) : [];
  return [
    ...paid,
    ...returned,
    swapsFor(player),
    new m_gather_activity_swap_op_toc({ op_type: SwapOperation.Publish }),
  ];
}

/** Lets somebody accept the player's offer after a while. */
function acceptOffer(player: Player): Answers {
  // Called again and again through `happens`. It closes one offer at a time, beginning with the
  // latest, and not before 15 seconds have passed since the last publication. The offered card was
  // paid in publish, so just the wanted one is added here.
  const state = stateOf(player);
  const offer = state.offers.find(({ role_id }) => role_id === player.id);
  if (!offer || now() < state.offeredAt + 15) return undefined;
  state.offers = state.offers.filter((one) => one !== offer);
  return [swapsFor(player), ...reward(player, [[offer.target_id, 1]])];
}

activityShops.push({
  bigType: GATHER,
  subType: ACT_GATHER,
  shopId: gatherShop,
  shopType: ShopDataCenter.SHOP_TYPE_GENERAL,
  goods: [
    { item_id: sky, price: 0, price_type: COST_GOLD, max_buy_num: 1 },
    { item_id: below, price: 60, price_type: COST_GOLD, max_buy_num: 3 },
    { item_id: homeward, price: 60, price_type: COST_GOLD, max_buy_num: 3 },
    { item_id: heart, price: 120, price_type: COST_GOLD, max_buy_num: 3 },
    { item_id: chestOfHeroes, price: 280, price_type: COST_GOLD, max_buy_num: 2 },
  ],
  endTime: openFor(openDays),
});

/** Cards with characters, which bring rewards and can be exchanged with others. */
export const gathering = countDeeds(feature(), advance)
  .help(
    143,
    '集字有礼',
    '完成集字任务可获得字牌。',
    '集齐指定字牌可兑换奖励，多余的字牌可与其他玩家交换。',
    '活动结束后，字牌仍可兑换一天，请及时使用。',
  )
  .system(id.BRAND, { name: '集字有礼', isPart: true })
  .icon(id.BRAND, { at: id.GENG_DUO, order: 26, until: closesFor })
  .activity(GATHER, ACT_GATHER, { days, info: infoFor })
  .sparseTable(tables.cfg_huoqutujing_, [way(wayToCards, '集字有礼', '完成集字任务可获得', id.BRAND)])
  .table(
    tables.cfg_gather_activity_exchange,
    sets.map(({ cards, times }, index) => ({ id: index + 1, brand: cards.join('|'), can_exchange_num: times })),
  )
  .table(
    tables.cfg_gather_activity_mission,
    missions.map(({ id: mission, name, max_progress, deed }) => ({
      id: mission,
      event_name: name,
      max_progress,
      link: linkTo(deed),
    })),
  )
  .answer(m_gather_activity_exchange_tos, (request, player) => exchange(player, request))
  .answer(m_gather_activity_swap_info_tos, (_, player) => swapsFor(player))
  .answer(m_gather_activity_swap_op_tos, (request, player) => swap(player, request))
  .happens(5, acceptOffer)
  .enter((player) => missionsFor(player));
