import * as tables from '#core/config/allTables';
import { ActBigType } from '#core/constants/ActBigType';
import { ActSubType } from '#core/constants/ActSubType';
import { ItemConst } from '#core/constants/ItemConst';
import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import { RankKeys } from '#core/constants/RankKeys';
import { p_item } from '#core/net/sharedRecords';
import {
  m_time_activity_fetch_tos,
  m_time_activity_info_toc,
  p_time_activity_info,
} from '#modules/events/timeActivity/timeActivityMessages';
import { feature, perDay, perPeriod } from '../../server/World.ts';
import { daysHereOf, daysPaidBy, paidTodayBy, quickFightsOf, taxesOf } from '../deeds.ts';
import { endings, usualRewards } from '../endings.ts';
import { quickFightSpoils } from '../eventSpoils.ts';
import { recyclingLevel } from '../gear/forge.ts';
import { freeRebirths } from '../heroes/heroGrowth.ts';
import { way } from '../items/bag.ts';
import { armySupplies, chestOfHeroes, chestOfNations, starSand, vintageWine, wine } from '../items/itemTypes.ts';
import { wayToActivity } from '../items/ways.ts';
import { placeOf } from '../people/rank.ts';
import { refusal } from '../refusal.ts';
import { openPackShop, type Pack, packRows } from '../shop/packs.ts';
import { Tiers } from '../tiers.ts';
import { endOfDay, midnight, tenYears, today, weekday } from '../time.ts';
import { endOf, hasHeardOf } from './timeActivity.ts';

const { LIMIT_TIME } = ActBigType;
const {
  COST_FORAGE,
  COST_GOLD,
  COST_SILVER,
  ITEM_HERO_EXP_CARD,
  ITEM_HERO_STAGE_SMALL,
  ITEM_HERO_STAGE_BIG,
  TREASURE_COMMON,
} = ItemConst;

// ---- tiers ----

const taxes = new Tiers(ActSubType.LIMIT_TIME_TAX, taxesOf, [
  [
    2,
    [
      [COST_SILVER, 50_000],
      [ITEM_HERO_EXP_CARD, 10],
    ],
  ],
  [
    5,
    [
      [COST_SILVER, 100_000],
      [ITEM_HERO_STAGE_SMALL, 50],
    ],
  ],
  [
    10,
    [
      [COST_SILVER, 200_000],
      [ITEM_HERO_STAGE_BIG, 5],
    ],
  ],
  [
    20,
    [
      [COST_GOLD, 200],
      [armySupplies, 1],
    ],
  ],
  [
    40,
    [
      [COST_GOLD, 500],
      [chestOfHeroes, 1],
    ],
  ],
]);

const quickFights = new Tiers(ActSubType.LIMIT_TIME_QUICK_FIGHT, quickFightsOf, [
  [
    3,
    [
      [ITEM_HERO_EXP_CARD, 70],
      [COST_SILVER, 20_000],
      [wine, 5],
    ],
  ],
  [
    6,
    [
      [ITEM_HERO_STAGE_BIG, 5],
      [TREASURE_COMMON, 5],
    ],
  ],
  [
    12,
    [
      [COST_GOLD, 300],
      [vintageWine, 10],
    ],
  ],
]);

const recharges = new Tiers(
  ActSubType.LIMIT_TIME_ACC_RECHARGE,
  paidTodayBy,
  [
    [
      6,
      [
        [COST_GOLD, 60],
        [wine, 10],
      ],
    ],
    [
      30,
      [
        [COST_GOLD, 300],
        [COST_FORAGE, 150_000],
      ],
    ],
    [
      98,
      [
        [COST_GOLD, 980],
        [chestOfHeroes, 1],
      ],
    ],
    [
      328,
      [
        [COST_GOLD, 3280],
        [chestOfNations, 1],
      ],
    ],
  ],
  perDay,
);

const daysWithRecharge = new Tiers(ActSubType.LIMIT_TIME_ACC_DAY_RECHARGE, daysPaidBy, [
  [
    1,
    [
      [COST_GOLD, 100],
      [ITEM_HERO_EXP_CARD, 30],
    ],
  ],
  [
    3,
    [
      [COST_GOLD, 200],
      [armySupplies, 1],
    ],
  ],
  [
    5,
    [
      [COST_GOLD, 300],
      [chestOfHeroes, 1],
    ],
  ],
]);

/** Whether the activity of the weekend runs. It lasts from Saturday to Monday, as its page says. */
const isWeekend = () => [6, 7, 1].includes(weekday());
const daysOfWeekend = 3;
/** The Saturday of the present weekend, or from Tuesday on of the next one. */
const saturday = () => today() + 4 - ((weekday() + 5) % 7);
const perWeekend = perPeriod(saturday);

/** The first day of the weekend that counts for the player: the old one until he has got its rewards. */
const weekendOf = perWeekend(() => ({ first: saturday() }));

const weekend = new Tiers(
  ActSubType.LIMIT_TIME_WEEK,
  (player) => daysHereOf(daysOfWeekend, weekendOf(player).first, player),
  [
    [
      1,
      [
        [COST_GOLD, 100],
        [ITEM_HERO_EXP_CARD, 30],
        [COST_SILVER, 50_000],
      ],
    ],
    [
      2,
      [
        [TREASURE_COMMON, 5],
        [ITEM_HERO_STAGE_BIG, 5],
        [COST_SILVER, 80_000],
      ],
    ],
    [
      3,
      [
        [armySupplies, 2],
        [wine, 20],
        [COST_GOLD, 200],
      ],
    ],
  ],
  perWeekend,
);

// ---- packs ----

const packs: Pack[] = [
  {
    id: 201,
    name: '征战礼包',
    price: 6,
    worth: [17],
    limit: 3,
    goods: [
      [COST_GOLD, 60],
      [ITEM_HERO_EXP_CARD, 50],
      [COST_SILVER, 100_000],
    ],
  },
  {
    id: 202,
    name: '求贤礼包',
    price: 30,
    worth: [90],
    limit: 2,
    goods: [
      [COST_GOLD, 300],
      [wine, 10],
      [armySupplies, 10],
    ],
  },
  {
    id: 203,
    name: '突破礼包',
    price: 68,
    worth: [182],
    limit: 2,
    goods: [
      [COST_GOLD, 680],
      [ITEM_HERO_STAGE_BIG, 30],
      [vintageWine, 10],
    ],
  },
  {
    id: 204,
    name: '神将礼包',
    price: 128,
    worth: [364],
    limit: 1,
    goods: [
      [COST_GOLD, 1280],
      [chestOfHeroes, 2],
      [starSand, 20],
    ],
  },
];
openPackShop(ActSubType.LIMIT_TIME_GIFT, packs, (player) => endOf(player, { days: 3 }));

// ---- drops ----

/** An item that quick fights bring from Tuesday to Friday, and that a shop takes. */
const tally = ItemConst.COST_HUFU;
const talliesPerQuickFight = 20;
/** What quick fights bring besides, in turn. */
const found = [wine, armySupplies, ITEM_HERO_STAGE_BIG];
const firstDayOfDrops = 2;
/** How many days pass until quick fights bring these items again; 0 while they do. */
export const daysToTallies = () => (isWeekend() ? (firstDayOfDrops + 7 - weekday()) % 7 : 0);
quickFightSpoils.push((player) => {
  if (isWeekend()) return [];
  return [
    [tally, talliesPerQuickFight],
    [found[quickFightsOf(player) % found.length], 1],
  ];
});

const drops = (end_time: number) =>
  new m_time_activity_info_toc({
    type: ActSubType.LIMIT_TIME_DROP,
    end_time,
    info: [
      new p_time_activity_info({
        id: 1,
        rewards: [tally, ...found].map((type_id) => new p_item({ type_id, num: 1 })),
      }),
    ],
  });

const words = (type: number, title_format: string, desc: string) => ({
  type,
  title_format,
  desc,
  button_name: '',
  sys_id: '',
});

const daysOfTaxes = 5;
const daysOfFights = 4;
endings.push(
  { name: '每日累充', endFor: endOfDay, claim: (player) => recharges.takeAll(player) },
  { name: '周末狂欢', endFor: () => midnight(saturday() + daysOfWeekend), claim: (player) => weekend.takeAll(player) },
  {
    name: '征收有礼',
    endFor: (player) => endOf(player, { days: daysOfTaxes }),
    claim: (player) => taxes.takeAll(player),
    lists: [usualRewards(RankKeys.RANK_KEY_LIMIT_TAX)],
  },
  {
    name: '快速战斗',
    endFor: (player) => endOf(player, { days: daysOfFights }),
    claim: (player) => quickFights.takeAll(player),
    lists: [usualRewards(RankKeys.RANK_KEY_LIMIT_FIGHT)],
  },
  {
    name: '累充好礼',
    endFor: (player) => endOf(player, { days: 7 }),
    claim: (player) => daysWithRecharge.takeAll(player),
  },
);

/** The days of the week on which rebirth is free: Wednesday and Thursday. */
export const rebirthDays = [3, 4];
freeRebirths.areOn = (player) => hasHeardOf(player, ActSubType.HERO_RESET);

/** Activities of the hub for some days: they reward what players do anyway, or sell something. */
export const offersForATime = feature()
  .system(id.LIMIT_TIME_ACT, { name: '武将重生', level: recyclingLevel, isPart: true, page: ActSubType.HERO_RESET })
  .activity(
    LIMIT_TIME,
    taxes.subType,
    taxes.rule({ order: 10, days: daysOfTaxes }, (player) => placeOf(RankKeys.RANK_KEY_LIMIT_TAX, player)),
  )
  .activity(
    LIMIT_TIME,
    quickFights.subType,
    quickFights.rule({ order: 12, days: daysOfFights }, (player) => placeOf(RankKeys.RANK_KEY_LIMIT_FIGHT, player)),
  )
  .activity(LIMIT_TIME, weekend.subType, weekend.rule({ order: 14, days: tenYears, isOn: isWeekend }))
  .activity(LIMIT_TIME, ActSubType.LIMIT_TIME_DROP, {
    order: 16,
    isOn: () => !isWeekend(),
    endsAt: () => midnight(saturday()),
    info: (_, end) => drops(end),
  })
  .activity(LIMIT_TIME, ActSubType.LIMIT_TIME_GIFT, { order: 18, days: 3 })
  .activity(LIMIT_TIME, recharges.subType, recharges.rule({ order: 20, days: 7 }))
  .activity(LIMIT_TIME, daysWithRecharge.subType, daysWithRecharge.rule({ order: 22, days: 7 }))
  .activity(ActBigType.HERO_RESET, ActSubType.HERO_RESET, {
    order: 90,
    level: recyclingLevel,
    isOn: () => rebirthDays.includes(weekday()),
    endsAt: () => midnight(today() + 1 + rebirthDays.at(-1)! - weekday()),
  })
  .table(tables.cfg_activity_desc, [
    words(taxes.subType, '征收{0}次', '活动期间征收银币，次数越多奖励越丰厚'),
    words(quickFights.subType, '快速战斗{0}次', '活动期间快速战斗，累计次数领取奖励'),
    words(recharges.subType, '累计充值{0}元', '每日累计充值达到指定额度即可领取，次日重新计算'),
    words(daysWithRecharge.subType, '累计充值{0}天', '每日充值任意金额，累计天数领取奖励'),
    words(weekend.subType, '累计登录{0}天（{1}/{2}）', ''),
    words(
      ActSubType.LIMIT_TIME_DROP,
      '',
      '活动期间每次快速战斗额外获得虎符与一件珍宝，<br/>虎符可在集市的虎符商店兑换珍稀道具。<br/>活动结束后虎符仍可使用。',
    ),
  ])
  .sparseTable(tables.cfg_huoqutujing_, [
    {
      ...way(wayToActivity.drops, '限时掉落', '活动期间快速战斗可获得', id.LIMIT_TIME_ACT),
      link: `${id.LIMIT_TIME_ACT}|${ActSubType.LIMIT_TIME_DROP}`,
    },
  ])
  .table(tables.cfg_time_activity_drop, [{ type: ActSubType.LIMIT_TIME_DROP, item_id: tally }])
  .table(tables.cfg_payment_shop_item, packRows(packs, 'box_5'))
  .help(47, '累充好礼', '活动期间每日充值任意金额，即计为一天。', '累计天数达到要求后可领取对应奖励。')
  .answer(m_time_activity_fetch_tos, ({ type, id }, player) => {
    return Tiers.all.find(({ subType }) => subType === type)?.take(player, id) ?? refusal('活动已结束');
  })
  .enter((player) => {
    for (const tiers of Tiers.all) tiers.enter(player);
    return undefined;
  })
  .afterwards((player) => Tiers.all.flatMap((tiers) => tiers.changesFor(player) ?? []));
