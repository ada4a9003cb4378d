import * as tables from '#core/config/allTables';
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import { WelfareConst } from '#core/constants/WelfareConst';
import { p_kv, p_payment_shop_item } from '#core/net/sharedRecords';
import { m_fight_finish_tos, m_fight_start_pass_tos } from '#modules/campaign/fight/fightMessages';
import {
  m_combination_fetch_toc,
  m_combination_fetch_tos,
  m_combination_info_toc,
  m_combination_info_tos,
  m_combination_update_toc,
} from '#modules/shop/allBuy/allBuyMessages';
import { m_banner_shop_info_toc } from '#modules/shop/bannerShop/bannerShopMessages';
import {
  m_mission_shop_buy_toc,
  m_mission_shop_buy_tos,
  m_mission_shop_info_toc,
  m_mission_shop_update_toc,
} from '#modules/shop/missionShop/missionShopMessages';
import { PaymentItemVO } from '#modules/shop/payment/PaymentItemVO';
import { PaymentVO } from '#modules/shop/payment/PaymentVO';
import { m_payment_buy_toc } from '#modules/shop/payment/paymentMessages';
import { type Answers, feature, type Player, perPlayer } from '../../server/World.ts';
import { campaignOf } from '../campaign/progress.ts';
import { cellOf, type Price, reward, rewardCells, stacksOf } from '../costs.ts';
import { cardOf, chestOfHeroes, chipOf, wine } from '../items/itemTypes.ts';
import { refusal } from '../refusal.ts';
import { rowsOf } from '../rows.ts';
import { findsAllAtOnce, stageOf } from '../stages.ts';
import { now } from '../time.ts';
import { counters } from './packs.ts';
import { paidOrdersOf, purchase } from './payment.ts';

const { COST_GOLD: gold, COST_SILVER: silver, ITEM_HERO_EXP_CARD: books, COST_JIAN_LIAN_SHI_1: stones } = ItemConst;
const calls = ItemConst.ITEM_YUANG_WU_LING_ID;

// ---- packs after something was achieved ----

const achievements: { desc: string; price: number; rebate: number; gifts: Price[] }[] = [
  {
    desc: '初登城楼：助您再进一步',
    price: 6,
    rebate: 300,
    gifts: [
      [wine, 60],
      [books, 100],
      [silver, 100_000],
    ],
  },
  {
    desc: '名将来投：好马配好鞍',
    price: 30,
    rebate: 500,
    gifts: [
      [chestOfHeroes, 2],
      [stones, 1000],
      [wine, 200],
    ],
  },
  {
    desc: '连战连捷：犒赏三军',
    price: 68,
    rebate: 600,
    gifts: [
      [chestOfHeroes, 4],
      [calls, 10],
      [gold, 680],
    ],
  },
];
const offeredOf = perPlayer(
  (player) =>
    new Map(
      findsAllAtOnce(player)
        ? [
            [1, now() + 3600],
            [2, now() + 5400],
          ]
        : [],
    ),
);

function buyAchievement(player: Player, packId: number): Answers {
  const pack = achievements[packId - 1];
  const end = offeredOf(player).get(packId);
  if (!pack || end === undefined || end <= now()) return refusal('礼包已经消失');
  return purchase(player, pack.price, '特惠礼包', () => {
    offeredOf(player).delete(packId);
    return [new m_mission_shop_buy_toc({ id: packId }), ...reward(player, pack.gifts)];
  });
}

/** Whoever has won this many passes since he came is offered one more. */
const passesInARow = 2;
const victorsPack = achievements.length;
const victors = perPlayer(() => ({ isOffered: false }));

function offerToVictor(player: Player): Answers {
  const won = campaignOf(player).pass - stageOf(player).passes;
  if (player.isNewcomer || victors(player).isOffered || won < passesInARow) return undefined;
  victors(player).isOffered = true;
  const offer = new p_kv({ key: victorsPack, val: now() + 7200 });
  offeredOf(player).set(offer.key, offer.val);
  return new m_mission_shop_update_toc({ id: offer });
}

// ---- packs around heroes ----

const bannerShop = 8301;
const heroPacks = [
  { kind: 1, hero: 230601, price: 30 },
  { kind: 1, hero: 230601, price: 98 },
  { kind: 2, hero: 450201, price: 30 },
  { kind: 2, hero: 450201, price: 128 },
].map((pack, index) => ({
  ...pack,
  id: 8401 + index,
  gifts: (pack.price > 30
    ? [
        [cardOf(pack.hero), 1],
        [chestOfHeroes, 2],
        [gold, pack.price * 10],
        [wine, 200],
      ]
    : [
        [chipOf(pack.hero), 40],
        [gold, 300],
        [wine, 80],
        [books, 100],
      ]) as Price[],
}));
const heroKinds = ['', '猛将礼包', '女将礼包'];
const bannerOf = perPlayer(() => ({
  end: now() + 5 * 3600,
  list: heroPacks.map(
    ({ id: item_id, price, gifts }) =>
      new p_payment_shop_item({
        item_id,
        price_type: PaymentItemVO.YUAN,
        price,
        max_buy_num: 1,
        item_list: stacksOf(gifts),
      }),
  ),
}));
const bannerInfo = (player: Player) =>
  new m_banner_shop_info_toc({ shop_id: bannerShop, end_time: bannerOf(player).end, list: bannerOf(player).list });

counters.set(bannerShop, (player, gift_id) => {
  const pack = heroPacks.find((one) => one.id === gift_id);
  const item_info = bannerOf(player).list.find(({ item_id }) => item_id === gift_id);
  if (!pack || !item_info || item_info.buy_num > 0 || bannerOf(player).end <= now()) return refusal('已售罄');
  return purchase(player, pack.price, heroKinds[pack.kind]!, () => {
    item_info.buy_num++;
    const answer = new m_payment_buy_toc({ is_success: true, biz_type: bannerShop, gift_id, item_info });
    return [answer, ...reward(player, pack.gifts)];
  });
});

// ---- offers that count together ----

/** What they are called by those who sell them, and where. */
const together = [
  { order: '每日小礼', name: '每日礼包', sys: id.PAYMENT, child: PaymentVO.KEY_EVERYDAY_SHOP },
  { order: '月卡', name: '超值月卡', sys: id.WELFARE, child: WelfareConst.KEY_WELFARE_CARD },
  { order: '月基金', name: '月基金', sys: id.WELFARE, child: WelfareConst.found128 },
  { order: '首充豪礼', name: '首充豪礼', sys: id.FIRST_RECHARG, child: 0 },
  { order: '连充豪礼', name: '连充豪礼', sys: id.CONTINUE_PAY, child: 0 },
  { order: '五倍特惠', name: '五倍特惠', sys: id.FIRE_FOLD, child: 0 },
];
const countGifts: Price[] = [
  [silver, 200_000],
  [wine, 100],
  [books, 200],
  [chestOfHeroes, 2],
  [calls, 20],
  [cardOf(430101), 1],
];
const countOf = perPlayer(() => ({ fetched: [] as number[], told: 0 }));

const unlockedBy = (player: Player) =>
  together.flatMap(({ order }, index) => (paidOrdersOf(player).has(order) ? [index + 1] : []));

const togetherInfo = (player: Player) =>
  new m_combination_info_toc({
    finish_num: unlockedBy(player).length,
    unlock_list: unlockedBy(player),
    fetch_list: countOf(player).fetched,
  });

function takeCountGift(player: Player, giftId: number): Answers {
  const gift = countGifts[giftId - 1];
  const { fetched } = countOf(player);
  if (!gift || giftId > unlockedBy(player).length || fetched.includes(giftId)) return refusal('没有可领取的奖励');
  fetched.push(giftId);
  return [new m_combination_fetch_toc({ fetch_list: fetched }), ...reward(player, [gift])];
}

function followOrders(player: Player): Answers {
  const unlock_list = unlockedBy(player);
  if (countOf(player).told === unlock_list.length) return undefined;
  countOf(player).told = unlock_list.length;
  return new m_combination_update_toc({ finish_num: unlock_list.length, unlock_list });
}

/** Offers that last for some time, and gifts for taking many of them. */
export const limitedOffers = feature()
  .icon(id.BANNER_SHOP, { at: id.NEW_BUY, order: 15 })
  .icon(id.ALL_BUY, { at: id.NEW_BUY, order: 80 })
  .table(
    tables.cfg_mission_shop,
    rowsOf(
      tables.cfg_mission_shop,
      achievements.map(({ desc, price, rebate, gifts }, index) => ({
        id: index + 1,
        event_desc: desc,
        // The first one is for newcomers.
        big_type: index === 0 ? 1 : 2,
        sort_sn: index,
        price,
        rebate,
        ...rewardCells(gifts),
      })),
    ),
  )
  .table(tables.cfg_mission_shop_client, [
    { big_type: 1, icon: 'packs_1' },
    { big_type: 2, icon: 'packs_2' },
  ])
  .table(
    tables.cfg_banner_shop,
    heroPacks.map(({ id: item_id, kind, hero, price }) => ({
      item_id,
      type: kind,
      tab_name: heroKinds[kind]!,
      price,
      show_gold: price * 60,
      goods_name: price > 30 ? '名将降临' : '名将信物',
      discount: 600,
      ad_img: String(hero),
    })),
  )
  .table(tables.cfg_combination_goal, [
    ...together.map(({ name, sys, child }, index) => ({
      id: index + 1,
      icon: `goal_${index + 1}`,
      desc: name,
      sys_id: sys,
      child_id: child,
    })),
    { id: 7, icon: 'goal_7', desc: '集齐六份，名将来投', sys_id: 0, child_id: 0 },
  ])
  .table(
    tables.cfg_combination_goal_gift,
    countGifts.map((gift, index) => ({ id: index + 1, score: index + 1, item_id: 0, reward_1: cellOf(gift) })),
  )
  .answer(m_mission_shop_buy_tos, (request, player) => buyAchievement(player, request.id))
  .answer(m_combination_info_tos, (_, player) => togetherInfo(player))
  .answer(m_combination_fetch_tos, (request, player) => takeCountGift(player, request.id))
  .afterwards(followOrders)
  .follows(m_fight_finish_tos, (_, player) => offerToVictor(player))
  .follows(m_fight_start_pass_tos, (_, player) => offerToVictor(player))
  .table(tables.cfg_misc_config, [{ key: 'banner_shop_vip', value: '16', comment: '进入游戏时弹出的VIP等级' }])
  // Packs that the client learns of at once would greet the player with a dialog.
  .enter((player) => [
    new m_mission_shop_info_toc(),
    new m_mission_shop_info_toc({ id_list: [...offeredOf(player)].map(([key, val]) => new p_kv({ key, val })) }),
    bannerInfo(player),
  ])
  .opensWith(ModuleCommand.OPEN_MISSION_SHOP_TIP_DIALOG, () => ({ onlyShowMissionId: 2 }));
