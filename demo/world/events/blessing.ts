import * as tables from '#core/config/allTables';
import { numbersFrom } from '#core/config/cells';
import { ActBigType } from '#core/constants/ActBigType';
import { ActSubType } from '#core/constants/ActSubType';
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { p_kv3 } from '#core/net/sharedRecords';
import { BlessingDataCenter } from '#modules/events/blessing/BlessingDataCenter';
import {
  m_blessing_activity_info_toc,
  m_blessing_activity_op_tos,
} from '#modules/events/timeActivity/timeActivityMessages';
import { type Answers, feature, type Player, perDay } from '../../server/World.ts';
import { cellOf, type Price, pay, reward, shortage } from '../costs.ts';
import { armySupplies, chestOfHeroes, chestOfNations, starSand, vintageWine, wine } from '../items/itemTypes.ts';
import { refusal } from '../refusal.ts';
import { today } from '../time.ts';

const group = 1;
const places = 6;
const refreshes = 10;
const price: Price = [ItemConst.COST_GOLD, 300];
const refreshPrice = (count: number): Price => [ItemConst.COST_GOLD, 10 + 5 * count];
const takeAll = 1;

const { COST_GOLD, COST_SILVER, ITEM_HERO_EXP_CARD, ITEM_HERO_STAGE_SMALL, ITEM_HERO_STAGE_BIG } = ItemConst;
/** The gifts, by their level. */
const gifts: readonly { name: string; goods: readonly Price[] }[] = [
  {
    name: '一级祈福',
    goods: [
      [COST_SILVER, 20_000],
      [ITEM_HERO_EXP_CARD, 10],
      [ITEM_HERO_STAGE_SMALL, 10],
      [wine, 2],
    ],
  },
  {
    name: '二级祈福',
    goods: [
      [COST_SILVER, 50_000],
      [ITEM_HERO_EXP_CARD, 30],
      [starSand, 5],
      [ITEM_HERO_STAGE_SMALL, 30],
    ],
  },
  {
    name: '三级祈福',
    goods: [
      [wine, 10],
      [ITEM_HERO_STAGE_BIG, 3],
      [COST_GOLD, 80],
      [starSand, 10],
    ],
  },
  {
    name: '四级祈福',
    goods: [
      [armySupplies, 2],
      [ITEM_HERO_STAGE_BIG, 10],
      [COST_GOLD, 200],
      [vintageWine, 5],
    ],
  },
  {
    name: '五级祈福',
    goods: [
      [chestOfHeroes, 2],
      [chestOfNations, 1],
      [vintageWine, 20],
      [COST_GOLD, 500],
    ],
  },
];

const giftOf = (level: number, roll: number) => {
  const { goods } = gifts[level - 1];
  const [key, val] = goods[roll % goods.length];
  return new p_kv3({ key, val, three: level });
};

/** The day's gifts. Each day has others. */
const stateOf = perDay(
  () =>
    new m_blessing_activity_info_toc({
      rewards_id: group,
      items: Array.from({ length: places }, (_, index) => giftOf([2, 1, 4, 1, 3, 5][index], index + today())),
    }),
);

function operate(player: Player, { type, index }: m_blessing_activity_op_tos): Answers {
  const state = stateOf(player);
  if (state.is_fetch) return refusal('本轮奖励已领取！');
  if (type !== takeAll && (!state.items[index - 1] || state.refresh >= refreshes)) return refusal('刷新次数不足');
  const cost = [type === takeAll ? price : refreshPrice(state.refresh + 1)];
  const paid = pay(player, cost);
  if (!paid) return shortage(player, cost);
  if (type === takeAll) {
    state.is_fetch = true;
    return [
      ...paid,
      state,
      ...reward(
        player,
        state.items.map(({ key, val }) => [key, val]),
      ),
    ];
  }
  state.refresh++;
  const level = 1 + ((state.refresh * 3 + index) % gifts.length);
  state.items[index - 1] = giftOf(level, state.refresh);
  return [...paid, state];
}

/** Gifts for each day, some of which can be rolled again. */
export const blessing = feature()
  .activity(ActBigType.LIMIT_TIME, ActSubType.BLESSING, { order: 5, days: 5, beginsAfter: 60, info: stateOf })
  .sparseTable(tables.cfg_time_activity_blessing, [
    { reward_id: group, refresh_limlt: refreshes, cost_1: cellOf(price) },
  ])
  .sparseTable(
    tables.cfg_time_activity_blessing_refresh,
    numbersFrom(1, refreshes).map((count) => ({
      reward_id: group,
      count,
      cost_1: cellOf(refreshPrice(count)),
    })),
  )
  .table(
    tables.cfg_time_activity_blessing_reward,
    gifts.flatMap(({ name, goods }, index) =>
      goods.map((gift, place) => ({
        reward_id: group,
        level: index + 1,
        id: 10 * index + place,
        desc: name,
        reward_1: cellOf(gift),
      })),
    ),
  )
  .answer(m_blessing_activity_op_tos, (request, player) => operate(player, request))
  .opensWith(ModuleCommand.OPEN_BLESSING_PREVIEW_REWARD_DIALOG, (player) => {
    BlessingDataCenter.instance.info = stateOf(player);
    return null;
  });
