import * as tables from '#core/config/allTables';
import { ActBigType } from '#core/constants/ActBigType';
import { GameConst } from '#core/constants/GameConst';
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import { p_kv } from '#core/net/sharedRecords';
import { CityActDataCenter, visited } from '#modules/events/cityAct/CityActDataCenter';
import {
  m_city_activity_family_cast_toc,
  m_city_activity_game_active_toc,
  m_city_activity_game_fetch_tos,
  m_city_activity_game_toc,
  m_city_activity_game_update_toc,
  m_city_activity_look_toc,
  p_city_activity_game_info,
  p_city_activity_game_log,
} from '#modules/events/cityAct/cityActMessages';
import { m_family_cast_do_tos } from '#modules/legion/familyCast/familyCastMessages';
import { ShopDataCenter } from '#modules/shop/shop/ShopDataCenter';
import { m_simp_mission_fetch_tos } from '#modules/start/mission/missionMessages';
import { type Answers, feature, type Player, perDay, perPlayer } from '../../server/World.ts';
import { amountCells, type Price, refund, rewardCells, stacksOf, times } from '../costs.ts';
import { nameOfEvent } from '../items/bag.ts';
import {
  armySupplies,
  chestOfHeroes,
  chestOfNations,
  chestOfThree,
  starSand,
  vintageWine,
  wine,
} from '../items/itemTypes.ts';
import { wayToActivity } from '../items/ways.ts';
import { perCast } from '../legion/familyCast.ts';
import { refusal } from '../refusal.ts';
import { takenAtOnce } from '../rewards/missions.ts';
import { numbered } from '../rows.ts';
import { hasPlayedToday } from '../stages.ts';
import { now, today } from '../time.ts';
import { type ActivityGoods, activityShopInfo, activityShops, openFor } from './activityShop.ts';
import { patrols } from './cityPatrols.ts';
import { endOf } from './timeActivity.ts';

const { INFO, MARK, GAME, SHOP, MARK_SHOP_ID_2001, MARK_SHOP_ID_2002, MARK_SHOP_ID_2003 } = CityActDataCenter;
const { COST_GOLD, COST_SILVER, COST_JIAN_LIAN_SHI_1, ITEM_HERO_EXP_CARD, ITEM_HERO_STAGE_BIG } = ItemConst;
const bigType = ActBigType.CITY_ACT_MARK;
const score = GameConst.ITEM_TYPE_CITY_ACT_SCORE;
const days = 7;
const rewardSet = 1;

// ---- patrols ----

const questions = patrols.flatMap(({ address, people }) =>
  people.map((person, index) => ({ ...person, id: 100 * address + index + 1 })),
);
/** Strength for patrols: the day's first, the most that a player can have, and what each of the seven missions adds. */
const stamina = { atFirst: 60, most: 130, ofMission: 10 };
const orderGains = [8, 12];

const steps: readonly { need: number; gains: readonly Price[] }[] = [
  { need: 20, gains: [[COST_GOLD, 50]] },
  { need: 50, gains: [[armySupplies, 2]] },
  { need: 90, gains: [[ITEM_HERO_STAGE_BIG, 10]] },
  { need: 140, gains: [[chestOfHeroes, 1]] },
  {
    need: 200,
    gains: [
      [chestOfNations, 1],
      [COST_GOLD, 300],
    ],
  },
];

const findings: readonly (readonly Price[])[] = [
  [
    [score, 20],
    [COST_SILVER, 20_000],
  ],
  [
    [score, 30],
    [ITEM_HERO_EXP_CARD, 5],
  ],
  [
    [score, 40],
    [wine, 2],
  ],
];

const visits = perPlayer((player) => {
  const hasPlayed = hasPlayedToday(player);
  const logs = hasPlayed ? earlierTalks() : [];
  return {
    day: today(),
    gained: hasPlayed ? stamina.most : stamina.atFirst,
    stamina: hasPlayed ? 0 : stamina.atFirst,
    order: logs.reduce((sum, { gains_score }) => sum + gains_score, 0),
    logs,
    places: patrols.map(({ address }) => newRound(address, Number(hasPlayed))),
  };
});

/** The player's state in the city. Each day brings new strength for patrols. */
function cityOf(player: Player) {
  const city = visits(player);
  if (city.day === today()) return city;
  const { atFirst } = stamina;
  return Object.assign(city, { day: today(), gained: atFirst, stamina: city.stamina + atFirst });
}

/** The log of talks from before the player's visit: with two people of each place, a minute apart. */
const earlierTalks = () =>
  patrols.flatMap(({ address }, index) =>
    [1, 2].map((person) => {
      const time = now() - 3600 + 60 * (2 * index + person);
      const rewards = stacksOf(findings[index]);
      const npc_id = 100 * address + person;
      return new p_city_activity_game_log({ npc_id, choice_id: 1, time, gains_score: orderGains[0], rewards });
    }),
  );

/** The two people who ask at a place in a round. Each round brings others. */
function newRound(address_id: number, round: number): p_city_activity_game_info {
  const first = (2 * round) % 4;
  const npc_status = [first, first + 1].map((index) => new p_kv({ key: 100 * address_id + index + 1 }));
  return new p_city_activity_game_info({ address_id, npc_status });
}

const stepsOf = ({ order }: { order: number }) =>
  steps.map(({ need }, index) => new p_kv({ key: index + 1, val: Number(order >= need) }));

function gameFor(player: Player): m_city_activity_game_toc {
  const city = cityOf(player);
  return new m_city_activity_game_toc({
    score: city.gained,
    score_limit: stamina.most,
    cur_score: city.stamina,
    secure_score: city.order,
    end_time: endOf(player, { days }),
    process_status: stepsOf(city),
    address_status: city.places,
    logs: city.logs,
  });
}

/** The person of a place who asks next: they do so one after the other. */
const askingAt = (place: p_city_activity_game_info | undefined) => place?.npc_status.find(({ val }) => val !== visited);

/** Raises the order of the city, and returns the rewards of the steps that it reaches. */
function raiseOrder(city: { order: number }, gain: number): Price[] {
  const before = city.order;
  city.order += gain;
  return steps.filter(({ need }) => before < need && need <= city.order).flatMap(({ gains }) => gains);
}

function answer(player: Player, { id: address, npc_id, choice_id }: m_city_activity_game_fetch_tos): Answers {
  const city = cityOf(player);
  const index = city.places.findIndex(({ address_id }) => address_id === address);
  const asking = askingAt(city.places[index]);
  const gains_score = orderGains[choice_id - 1];
  if (asking?.key !== npc_id || !gains_score) return refusal('此人已经离开');
  if (now() >= endOf(player, { days })) return refusal('活动已结束');
  if (city.stamina < patrols[index].cost) return refusal('耐力不足');
  city.stamina -= patrols[index].cost;
  asking.val = visited;
  const isFirstPair = npc_id % 100 <= 2;
  if (!askingAt(city.places[index])) city.places[index] = newRound(address, Number(isFirstPair));
  const found = findings[index];
  const reached = raiseOrder(city, gains_score);
  const log = new p_city_activity_game_log({ npc_id, choice_id, time: now(), gains_score, rewards: stacksOf(found) });
  city.logs.push(log);
  return [
    ...refund(player, [...found, ...reached]),
    new m_city_activity_game_update_toc({
      cur_score: city.stamina,
      secure_score: city.order,
      process_status: stepsOf(city),
      secure_rewards: stacksOf(reached),
      address_status: city.places[index],
      logs: log,
    }),
  ];
}

/** Gives strength for patrols for a finished mission. */
function giveStamina(player: Player): Answers {
  const city = cityOf(player);
  const gain = Math.min(stamina.most - city.gained, stamina.ofMission * takenAtOnce(player).missions);
  if (gain <= 0) return undefined;
  city.gained += gain;
  city.stamina += gain;
  const { gained, order } = city;
  return new m_city_activity_game_active_toc({ score: gained, cur_score: city.stamina, secure_score: order });
}

const castsOf = perDay((player, isFirst) => ({ isDoubled: isFirst && hasPlayedToday(player) }));

/** Gives the rewards of the legion's statue a second time, for the first casting of a day during the celebration. */
function doubleCast(player: Player, { cost_num }: m_family_cast_do_tos): Answers {
  const casts = castsOf(player);
  if (casts.isDoubled || now() >= endOf(player, { days })) return undefined;
  casts.isDoubled = true;
  const gains = times(perCast, cost_num);
  return [...refund(player, gains), new m_city_activity_family_cast_toc({ rewards: stacksOf(gains) })];
}

// ---- market ----

const merchants: readonly { shopId: number; name: string; need: number; goods: readonly ActivityGoods[] }[] = [
  {
    shopId: MARK_SHOP_ID_2001,
    name: '本地货郎',
    need: 0,
    goods: [
      { item_id: ITEM_HERO_EXP_CARD, item_num: 10, price: 0, price_type: COST_GOLD, max_buy_num: 1 },
      { item_id: wine, item_num: 10, price: 80, price_type: COST_GOLD, max_buy_num: 5 },
      { item_id: ITEM_HERO_STAGE_BIG, item_num: 5, price: 60, price_type: COST_GOLD, max_buy_num: 5 },
      { item_id: starSand, item_num: 5, price: 50, price_type: COST_GOLD, max_buy_num: 5 },
      { item_id: COST_JIAN_LIAN_SHI_1, item_num: 20, price: 60, price_type: COST_GOLD, max_buy_num: 10 },
      { item_id: ITEM_HERO_EXP_CARD, item_num: 50, price: 90, price_type: COST_GOLD, max_buy_num: 10 },
    ],
  },
  {
    shopId: MARK_SHOP_ID_2002,
    name: '西域商队',
    need: 50,
    goods: [
      { item_id: armySupplies, price: 0, price_type: COST_GOLD, max_buy_num: 1 },
      { item_id: chestOfHeroes, price: 300, price_type: COST_GOLD, max_buy_num: 3 },
      { item_id: vintageWine, item_num: 5, price: 150, price_type: COST_GOLD, max_buy_num: 5 },
    ],
  },
  {
    shopId: MARK_SHOP_ID_2003,
    name: '江南巨贾',
    need: 140,
    goods: [
      { item_id: chestOfHeroes, price: 0, price_type: COST_GOLD, max_buy_num: 1 },
      { item_id: chestOfNations, price: 500, price_type: COST_GOLD, max_buy_num: 2 },
      { item_id: chestOfThree, price: 800, price_type: COST_GOLD, max_buy_num: 1 },
    ],
  },
];

for (const { shopId, goods, need } of merchants) {
  activityShops.push({
    bigType,
    subType: MARK,
    shopId,
    shopType: ShopDataCenter.SHOP_TYPE_GENERAL,
    goods,
    need,
    rewardSet,
    score: (player) => cityOf(player).order,
    endTime: openFor(days),
  });
}

// ---- news ----

const news = [
  { content: '军团铸像开锤，与盟友共铸神像，庆典期间每日首铸<b>奖励翻倍</b>', is_show: 1 },
  { content: '酒馆名将云集，高级招募喜获<b>传说武将</b>', is_show: 0 },
  { content: '巡城访友，治安越好赏赐越厚，更有<b>四国名将箱</b>相赠', is_show: 0 },
];

const newsFor = (player: Player) =>
  new m_city_activity_look_toc({
    rewards_id: rewardSet,
    end_time: endOf(player, { days }),
    position_list: [new p_kv({ key: 1, val: 2 })],
  });

/** The city celebrates: news, merchants, and people in the streets who ask things. */
export const cityAct = feature()
  .help(
    311,
    '治安值',
    '巡逻时回答百姓的提问，可提升洛阳的治安值。',
    '治安值达到目标时，奖励自动发放。',
    '治安值越高，集市中开放的商铺越多。',
  )
  .help(312, '耐力', '每次巡逻消耗耐力。', '完成每日任务可获得耐力，每日所得有上限。')
  .icon(id.CITY_ACT, { at: id.GENG_DUO, order: 22, until: (player) => endOf(player, { days }) })
  .activity(bigType, INFO, { days, info: newsFor })
  .activity(bigType, MARK, { days, info: (player) => activityShopInfo(player, bigType, MARK) })
  .activity(bigType, GAME, { days, info: gameFor })
  .activity(bigType, SHOP, { days })
  .sparseTable(tables.cfg_item, [
    {
      type_id: score,
      name: '趣闻币',
      icon: 'token_17',
      color: 3,
      desc: '巡城所得，可在趣闻宝库换取珍宝。',
      get_path: String(wayToActivity.cityTour),
    },
  ])
  .sparseTable(tables.cfg_huoqutujing_, [nameOfEvent(wayToActivity.cityTour, '巡城趣事', '巡城时可获得', id.CITY_ACT)])
  .table(
    tables.cfg_city_act_game,
    questions.map(({ id: npc_id, hero, name, question, answers, replies }) => ({
      npc_id,
      npc_name: name,
      npc_profile: hero,
      question,
      ...numbered('choice_desc_', answers),
      ...numbered('npc_answer_', replies),
      ...numbered('end_', [`与${name}相谈甚欢，获得`, `为${name}出谋划策，获得`]),
    })),
  )
  .table(
    tables.cfg_city_act_game_score,
    steps.map(({ need, gains }, index) => ({
      id: index + 1,
      need_score: need,
      ...rewardCells(gains),
    })),
  )
  .table(
    tables.cfg_city_act_game_type,
    patrols.map(({ address, cost }, index) => ({
      address_id: address,
      cost,
      ...amountCells('show_reward_', findings[index]),
    })),
  )
  .table(
    tables.cfg_city_act_look,
    news.map((row, index) => ({ rewards_id: rewardSet, position_id: index + 1, ...row })),
  )
  .table(
    tables.cfg_city_act_shop_type,
    merchants.map(({ shopId, name, need }) => ({
      rewards_id: rewardSet,
      shop_id: shopId,
      shop_name: name,
      need_score: need,
    })),
  )
  .answer(m_city_activity_game_fetch_tos, (request, player) => answer(player, request))
  .follows(m_family_cast_do_tos, (request, player) => doubleCast(player, request))
  .follows(m_simp_mission_fetch_tos, (_, player) => giveStamina(player))
  .opensWith(ModuleCommand.OPEN_CITY_ACT_ANSWER_DIALOG, (player) => cityOf(player).places[0])
  .opensWith(ModuleCommand.OPEN_CITY_ACT_REWARD_DIALOG, () => {
    const [{ id: npc_id }] = questions as [(typeof questions)[number]];
    return new p_city_activity_game_log({ npc_id, choice_id: 1, gains_score: 8, rewards: stacksOf(findings[0]) });
  });
