/*
 * Joins the parts of the hero activity into one feature: draws, cards, boss fights, pack shop,
 * rankings and the tables that describe them. The state lives in the modules for draws, cards and
 * bosses, and this code passes requests to them by sub type. A draw runs through `draw`, which
 * checks the choice of hero, takes tokens, and then raises the card score and the ranking score
 * together. Two maps lead from a sub type to its action and to its current state. The two halves,
 * draws and bosses, have separate ends, which decide how long icons stay and when ranking rewards
 * come.
 */
import * as tables from '#core/config/allTables';
import { ConfigManager } from '#core/config/ConfigManager';
import { ActBigType } from '#core/constants/ActBigType';
import { ActSubType } from '#core/constants/ActSubType';
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import { RankKeys } from '#core/constants/RankKeys';
import type { Message } from '#core/net/codec';
import { HeroActDataCenter, HeroActShopType } from '#modules/events/heroAct/HeroActDataCenter';
import {
  m_hero_act_fetch_toc,
  m_hero_act_fetch_tos,
  m_hero_act_lottery_chose_tos,
} from '#modules/events/heroAct/heroActMessages';
import { DrawKinds } from '#modules/heroes/lottery/DrawKinds';
import { type Answers, feature, type Player } from '../../server/World.ts';
import { type Price, pay, refund, rewardCells, shortage } from '../costs.ts';
import { endings } from '../endings.ts';
import { info as tavernInfo } from '../heroes/tavern.ts';
import { wayIntoEvent } from '../items/bag.ts';
import { chestOfNations, vintageWine, wine } from '../items/itemTypes.ts';
import { wayTo, wayToActivity } from '../items/ways.ts';
import { refusal } from '../refusal.ts';
import { roleOf } from '../role.ts';
import { numbered, placeBands } from '../rows.ts';
import { openPackShop, type Pack, packRows } from '../shop/packs.ts';
import { now } from '../time.ts';
import {
  bossesLevel,
  bossInfo,
  bossNews,
  fightToLookAt,
  heroTreasury,
  lentSouls,
  takeDailyReward,
} from './heroActBosses.ts';
import { cardsOf, scorePerCard, turn } from './heroActCards.ts';
import {
  choose,
  drawOne,
  draws,
  drawsEnd,
  drawsOf,
  edition,
  firstLevel,
  latest,
  pool,
  rankedDrawScore,
  rareRate,
  receiveAll,
  scorePerDraw,
  token,
} from './heroActDraws.ts';
import { activityStates } from './timeActivity.ts';

const { COST_GOLD, COST_SILVER, ITEM_HERO_STAGE_BIG } = ItemConst;

/** Each draw brings points for the cards and for the ranking, and seals for the treasury. */
function draw(player: Player, times: number): Answers {
  // This is the stored record itself and not a copy for the answer: the score added below stays in
  // it, and the same object is sent at the end.
  const { info } = drawsOf(player);
  if (now() >= info.end_time) return refusal('活动已结束');
  // Without a choice there is no hero that the draw could promise, so this has to be settled
  // before any token is taken.
  if (info.chose_id === 0) return refusal('请先选择武将！');
  // The number comes from the client. It sets both the price and the count of draws, so nothing
  // but the two sizes on offer may pass.
  if (times !== 1 && times !== 5) return refusal('招募次数有误');
  // One token per draw, with no discount for five.
  const price: Price[] = [[token, times]];
  // Comes after all the refusals, so that a refused request costs nothing. From here on the draw
  // goes through.
  const paid = pay(player, price);
  if (!paid) return shortage(player, price);
  // Each draw is made on its own, so five in one request are the same as five single ones. The
  // gains are kept in a list because they are both shown in the result and handed out by
  // receiveAll.
  const lottery_gains = Array.from({ length: times }, () => drawOne(player));
  // The rules text in cfg_hero_act_hero_show writes 10 points a draw as plain words, so it has to
  // be changed by hand together with scorePerDraw.
  cardsOf(player).score += scorePerDraw * times;
  // The ranking keeps its own sum beside the card score. Both must rise before the answer is put
  // together, as it carries both records.
  info.rank_score += scorePerDraw * times;
  return [
    ...paid,
    new m_hero_act_fetch_toc({ type: ActSubType.HERO_ACT_LOTTERY, id: times, lottery_gains }),
    ...receiveAll(player, lottery_gains),
    ...refund(player, [[heroTreasury.currency, 2 * times]]),
    info,
    cardsOf(player),
    // It tells after how many draws the rare hero comes at the latest.
    tavernInfo(player),
  ];
}

// ---- packs ----

const packShop = 9401;
/**
 * Each id is the number of the shop followed by two digits for the pack. `worth` repeats the sum
 * written in the name, as 60 for the second pack, so the two have to change together.
 */
const packs: (Pack & { id: number })[] = [
  {
    id: 940101,
    name: '见面礼（价值6元）',
    price: 0,
    worth: [6],
    limit: 1,
    goods: [
      [token, 2],
      [COST_SILVER, 20_000],
    ],
  },
  {
    id: 940102,
    name: '招贤小礼（价值60元）',
    price: 6,
    worth: [60],
    limit: 3,
    goods: [
      [token, 5],
      [wine, 10],
    ],
  },
  {
    id: 940103,
    name: '招贤大礼（价值300元）',
    price: 30,
    worth: [300],
    limit: 3,
    goods: [
      [token, 25],
      [ITEM_HERO_STAGE_BIG, 10],
      [COST_GOLD, 300],
    ],
  },
  {
    id: 940104,
    name: '名将豪礼（价值980元）',
    price: 98,
    worth: [980],
    limit: 2,
    goods: [
      [token, 90],
      [chestOfNations, 1],
      [COST_GOLD, 980],
    ],
  },
];
// Packs are sold until the draws end, even if the bosses stay longer, because the tokens in them
// serve the draws.
openPackShop(packShop, packs, (player) => drawsEnd(player));

// ---- requests and tables ----

const fetches = new Map<number, (player: Player, wanted: number) => Answers>([
  [ActSubType.HERO_ACT_LOTTERY, draw],
  [ActSubType.HERO_ACT_BOX, turn],
  [ActSubType.HERO_ACT_PASS, takeDailyReward],
]);

/**
 * The current state by sub type, in the same order as the actions above. The bosses go through
 * bossNews, so a player below their level gets nothing here.
 */
const states = new Map<number, (player: Player) => Message | undefined>([
  [ActSubType.HERO_ACT_LOTTERY, (player) => drawsOf(player).info],
  [ActSubType.HERO_ACT_BOX, cardsOf],
  [ActSubType.HERO_ACT_PASS, bossNews],
]);
// A sub type that isn't in the map is answered with undefined instead of an error.
activityStates.set(ActBigType.HERO_ACT, (player, subType) => states.get(subType)?.(player));

/**
 * Each band holds the first rank, the last rank and the gold. The gold should be a multiple of
 * ten, since placeGains rounds the wine but not the other item: 50 gold come with 3 wine and 5 of
 * ITEM_HERO_STAGE_BIG.
 */
const places = placeBands(800, 200);
const placeGains = (gold: number): Price[] => [
  [COST_GOLD, gold],
  // No tokens, as the draw is over when these rewards come.
  [vintageWine, Math.ceil(gold / 20)],
  [ITEM_HERO_STAGE_BIG, gold / 10],
];
/**
 * Asked per player, as the time of the bosses is part of each player's own state.
 */
const bossesEnd = (player: Player) => bossInfo(player).end_time;

/**
 * Both rankings share the same bands and gains. The rank table further down is built from the same
 * two, so what players read there matches what they get.
 */
const rewardsOf = (rankKey: number) => [{ rankKey, bands: places, gainsOf: placeGains }];
endings.push(
  { name: '名将招募', endFor: drawsEnd, lists: rewardsOf(RankKeys.RANK_KEY_HERO_ACT_LOTTERY) },
  { name: '名将挑战', endFor: bossesEnd, lists: rewardsOf(RankKeys.RANK_KEY_HERO_ACT_HURT) },
);

/**
 * A function, so that the cache is read when it is called and not while this module loads. The
 * table must hold an entry 1 for the edition, since nothing catches a missing one.
 */
const passEvent = () => ({ cfg: ConfigManager.cfg_hero_act_heroCache.get(edition)![1] });

/** The hero activity: a draw whose rare hero everybody chooses himself, cards, bosses and shops. */
export const heroAct = feature()
  .system(id.HERO_ACT, { name: '名将降临', about: '招募名将，收入帐下。', level: firstLevel })
  .system(id.HERO_ACT, { name: '名将招募', level: firstLevel, isPart: true, page: ActSubType.HERO_ACT_LOTTERY })
  .system(id.HERO_ACT, {
    name: '活动商店',
    level: firstLevel,
    isPart: true,
    page: HeroActDataCenter.TYPE_SUB_RED_ID_PAYMENT_SHOP,
  })
  .system(id.HERO_ACT_PASS, { name: '名将挑战', about: '伤害越高，赏赐越厚。', level: bossesLevel })
  .icon(id.HERO_ACT, {
    at: 'topRight',
    order: 12,
    shines: true,
    // The main icon leads to both halves, so it stays until the later of the two ends.
    until: (player) => Math.max(drawsEnd(player), bossesEnd(player)),
  })
  .icon(id.HERO_ACT_PASS, {
    at: id.GENG_DUO,
    order: 8,
    // For players below the level of the bosses the end is 0, a time long past, so the icon
    // doesn't appear for them.
    until: (player) => (roleOf(player).attr.level < bossesLevel ? 0 : bossesEnd(player)),
  })
  .sparseTable(
    tables.cfg_item,
    [
      {
        type_id: token,
        name: '聚贤令',
        icon: 'token_16',
        desc: `用于名将招募，每${latest}次内必得所选名将。`,
        get_path: `${wayToActivity.heroActShop}|${wayTo.campaign}`,
      },
      {
        type_id: heroTreasury.currency,
        name: '招贤印',
        icon: 'jade_5',
        desc: '可在珍宝阁兑换奖励。',
        get_path: String(wayToActivity.heroAct),
      },
    ].map((one) => ({ ...one, color: 5, big_type: 1, bag_page_id: 2, trans_attr: '0', params_list: '0' })),
  )
  .sparseTable(tables.cfg_huoqutujing_, [
    wayIntoEvent(wayToActivity.heroAct, '名将招募', '每次招募可获得', id.HERO_ACT),
    {
      ...wayIntoEvent(wayToActivity.heroActShop, '活动商店', '超值礼包中可获得', id.HERO_ACT),
      link: `${id.HERO_ACT}|${HeroActDataCenter.TYPE_SUB_RED_ID_PAYMENT_SHOP}`,
    },
  ])
  .sparseTable(
    tables.cfg_hero_act_lottery,
    draws.flatMap(({ id: rewards_id, rareHeroes }) =>
      rareHeroes.map(({ hero, nation }, index) => ({
        rewards_id,
        key: index + 1,
        nation,
        rare_reward: `${hero}|1|${rareRate}`,
        ...numbered(
          'reward_',
          pool.map((cell) => cell.join('|')),
        ),
        pos_x: 200,
        pos_y: 590,
      })),
    ),
  )
  .sparseTable(tables.cfg_lottery_times, [
    { lottery_type: DrawKinds.TYPE_HERO_ACT_LOTTERY, times: latest, show_desc2: '内必得所选名将' },
  ])
  .table(
    tables.cfg_hero_act_hero_show,
    draws.map(({ id: rewards_id, star }) => ({
      rewards_id,
      bg: 'stage_1',
      act_title_img: 'title_1',
      single_hero_img: String(star),
      hero_img_1: '110201',
      hero_img_2: '220101',
      hero_img_3: '330401',
      hero_img_4: '430101',
      payment_shop_id: packShop,
      normal_shop_id: heroTreasury.id,
      shop: 90,
      desc: `一、每次招募可获得10积分，每${scorePerCard}积分可翻开一张牌。<br/>二、每张牌下都藏有奖励，翻开后立即获得。<br/>三、活动结束后，剩余积分清零。`,
      card_1: 'card_1',
      card_2: 'card_2',
      card_3: 'card_3',
      card_4: 'card_4',
    })),
  )
  .sparseTable(
    tables.cfg_hero_act_rank,
    [RankKeys.RANK_KEY_HERO_ACT_HURT, RankKeys.RANK_KEY_HERO_ACT_LOTTERY].flatMap((rank_key) =>
      draws.flatMap(({ id: rewards_id }) =>
        places.map(([min_rank, max_rank, gold]) => ({
          rewards_id,
          rank_key,
          min_rank,
          max_rank,
          rank_score: rankedDrawScore,
          ...rewardCells(placeGains(gold)),
        })),
      ),
    ),
  )
  .table(
    tables.cfg_hero_act_hero_lineup,
    lentSouls.map(({ suit, name, skill_id }) => ({ group: 2, skill_id, skill_name: name, hero_soul_suit: suit })),
  )
  .sparseTable(
    tables.cfg_skill,
    lentSouls.map(({ skill_id, name, attack, hp }) => ({
      skill_id,
      name,
      icon: String(skill_id),
      color: 5,
      skill_desc: `${[attack && `攻击提升${attack}%`, hp && `生命提升${hp}%`].filter(Boolean).join('，')}。`,
    })),
  )
  .table(tables.cfg_payment_shop_item, packRows(packs, 'box_4'))
  .table(tables.cfg_hero_act_ad, [
    {
      id: 1,
      level: firstLevel,
      open_day: 30,
      end_day: 35,
      open_day2: 30,
      // On this day it isn't shown any more.
      end_day2: 36,
      act_title_img: 'title_1',
      // Words of the herald beside them. In some editions there is only one hero, and no choice.
      desc: `信使拜见主公！<br/>名将招募${latest}次内必得，<br/>更有翻牌好礼相送。`,
      button_soure: 'button_3',
      pos: '386,520',
      link: `${id.HERO_ACT}|${ActSubType.HERO_ACT_LOTTERY}`,
    },
  ])
  .answer(m_hero_act_fetch_tos, ({ type, id: wanted }, player) => fetches.get(type)?.(player, wanted))
  .answer(m_hero_act_lottery_chose_tos, ({ chose_id }, player) => choose(player, chose_id))
  .opensWith(ModuleCommand.OPEN_HERO_ACT_PASS_DIALOG, passEvent)
  .opensWith(ModuleCommand.OPEN_HERO_ACT_SHOP_DIALOG, () => ({ tabType: HeroActShopType.PAYMENT_SHOP }))
  .opensWith(ModuleCommand.OPEN_HERO_ACT_FIGHT_SUCC_DIALOG, fightToLookAt)
  .opensWith(ModuleCommand.OPEN_HERO_ACT_LOTTERY_SELECT_GOODS_DIALOG, () => ({
    listData: HeroActDataCenter.instance.lotteryVO.getNationCfgList(2),
    select_id: 0,
    // The dialog expects a callback. This one does nothing, so a choice made in a dialog opened
    // this way changes no state here.
    choose: () => {},
  }))
  .opensWith(ModuleCommand.OPEN_HERO_ACT_HERO_SOUL_SETTING_DIALOG, () => {
    // Works on the client's own data center, so the dialog gets the same kind of objects as in
    // normal play.
    const { instance: center } = HeroActDataCenter;
    // Six different heroes, as many as lineUp in heroActBosses.ts asks for.
    const line_up = center.getHeroActLineUpVoByList([220101, 230301, 110201, 210201, 330401, 430101]);
    // Must run before the list is handed over. Its result isn't used: it works on `line_up`
    // itself, which the dialog then receives.
    center.dealDefaultHeroSoulByList(line_up);
    return { line_up };
  })
  .opensWith(ModuleCommand.OPEN_HERO_ACT_HERO_SOUL_SELECT_DIALOG, () => ({
    lineUpVO: HeroActDataCenter.instance.heroActPassVO.getHeroLineUpVOByTypeId(220101)!,
  }))
  .opensWith(ModuleCommand.OPEN_HERO_ACT_TIPS_AD_DIALOG, () => ({ cfg: ConfigManager.cfg_hero_act_adCache[0] }));
