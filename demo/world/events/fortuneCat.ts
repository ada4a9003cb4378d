/*
 * Sells throws that cost gold and bring back more of it, at a price that rises with each throw of
 * a player. catOf keeps the throws made, the gold won and the log of wins for a player, and
 * infoFor turns them into the message for the page. A roll runs through ask, which reads price,
 * limit and end from infoFor, takes payment, changes the state and then answers with fresh info.
 * Any other operation brings the log, which starts with wins of others.
 */
import * as tables from '#core/config/allTables';
import { ActBigType } from '#core/constants/ActBigType';
import { ActSubType } from '#core/constants/ActSubType';
import { ItemConst } from '#core/constants/ItemConst';
import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import { CatRequest } from '#modules/events/fortuneCat/FortuneCatDataCenter';
import { m_cat_activity_info_toc, m_cat_activity_operate_tos } from '#modules/events/fortuneCat/fortuneCatMessages';
import { m_cat_activity_logs_toc, p_hunt_log } from '#modules/events/treasure/treasureMessages';
import { type Answers, feature, type Player, perPlayer } from '../../server/World.ts';
import { type Price, pay, refund, shortage } from '../costs.ts';
import { others } from '../others.ts';
import { refusal } from '../refusal.ts';
import { roleOf } from '../role.ts';
import { hasPlayedToday } from '../stages.ts';
import { now } from '../time.ts';
import { endOf } from './timeActivity.ts';

const { FORTUNE_CAT } = ActSubType;
const days = 3;
/** The price of each throw in turn, and how much more than that it may bring, in percent. */
const costs = [100, 200, 400, 700, 1100, 1600, 2200, 3000, 4000, 5200];
/**
 * With these bounds a throw for 100 brings at least 105 and less than 260 gold.
 */
const least = 105;
const most = 260;
/**
 * VIP 1 gets 2 throws, VIP 2 gets 3, VIP 3 and 4 get 4. The cap keeps the number within the list
 * of costs, which matters from VIP 13 on.
 */
const vipLevels = Array.from({ length: 15 }, (_, index) => ({
  id: index + 1,
  vip: index + 1,
  all_times: Math.min(costs.length, 2 + Math.ceil((2 * index) / 3)),
}));

/**
 * VIP level 0 finds no row and gets a single throw.
 */
const timesOf = (player: Player) => vipLevels[roleOf(player).attr.vip_level - 1]?.all_times ?? 1;

const winOf = (role_name: string, item_num: number, log_time: number, role_id = 0) =>
  new p_hunt_log({ role_id, role_name, item_id: ItemConst.COST_GOLD, item_num, log_time });

/** The latest wins of others: how many minutes ago, the price, and how much of it came back, in percent. */
const lately = [
  [3, 5200, 168],
  [11, 2200, 247],
  [16, 3000, 131],
  [38, 4000, 215],
  [74, 2200, 159],
  [121, 3000, 236],
] as const;
const gainOf = (cost: number, percent: number) => Math.floor((cost * percent) / 100);

const catOf = perPlayer((player) => {
  // Somebody who has played today starts with all his throws used, each counted as having returned
  // 174 percent.
  const asked = hasPlayedToday(player) ? timesOf(player) : 0;
  return {
    toldTimes: timesOf(player),
    asked,
    gained: costs.slice(0, asked).reduce((sum, cost) => sum + gainOf(cost, 174), 0),
    logs: lately.map(([minutes, cost, percent], index) =>
      winOf(others[index].role_name, gainOf(cost, percent), now() - 60 * minutes),
    ),
  };
});

function infoFor(player: Player): m_cat_activity_info_toc {
  const { asked, gained } = catOf(player);
  // After the tenth throw the index would lie past the end, so the last price stays on show.
  const cost = costs[Math.min(asked, costs.length - 1)];
  return new m_cat_activity_info_toc({
    type: FORTUNE_CAT,
    time: endOf(player, { days }),
    rest_times: Math.max(0, timesOf(player) - asked),
    all_times: timesOf(player),
    fetched_sum: gained,
    cost,
    max_fetch: gainOf(cost, most),
  });
}

/** Tells the player when a higher VIP level has brought him more throws. */
function tellOfTimes(player: Player): Answers {
  // Remembers the number last told, so that the info goes out once per change and not after each
  // request.
  const cat = catOf(player);
  if (cat.toldTimes === timesOf(player)) return undefined;
  cat.toldTimes = timesOf(player);
  return infoFor(player);
}

function ask(player: Player): Answers {
  const cat = catOf(player);
  // The price must be read before `asked` goes up, as it belongs to the throw about to be made.
  const { cost, rest_times, time } = infoFor(player);
  if (now() >= time) return refusal('活动已结束');
  if (rest_times <= 0) return refusal('暂无招财次数');
  const price: Price[] = [[ItemConst.COST_GOLD, cost]];
  const paid = pay(player, price);
  if (!paid) return shortage(player, price);
  const gain = gainOf(cost, least + Math.random() * (most - least));
  // The state changes only after payment, and before infoFor below reads it for the next price.
  cat.asked++;
  cat.gained += gain;
  const win = winOf(roleOf(player).base.role_name, gain, now(), player.id);
  cat.logs.push(win);
  return [
    ...paid,
    infoFor(player),
    new m_cat_activity_logs_toc({ act_type: FORTUNE_CAT, type: 2, logs: [win] }),
    ...refund(player, [[ItemConst.COST_GOLD, gain]]),
  ];
}

/** The cat of fortune, which gives back more gold than it takes. */
export const fortuneCat = feature()
  .icon(id.FORTUNE_CAT, { at: id.GENG_DUO, order: 80, until: (player) => endOf(player, { days }) })
  .activity(ActBigType.FORTUNE_CAT, FORTUNE_CAT, { days, info: infoFor })
  .table(tables.cfg_cat_activity_vip_times, vipLevels)
  .afterwards(tellOfTimes)
  .answer(m_cat_activity_operate_tos, ({ op_type }, player) =>
    op_type === CatRequest.Roll
      ? ask(player)
      : new m_cat_activity_logs_toc({ act_type: FORTUNE_CAT, type: 1, logs: catOf(player).logs }),
  );
