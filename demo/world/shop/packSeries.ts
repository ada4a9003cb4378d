/*
 * Sells a short series of packs and takes its icon away when the last one is bought. The set of
 * bought pack ids decides everything: which packs the client sees as sold, whether a purchase is
 * refused and whether the icon stays. A purchase adds to the set first and builds its messages
 * from it afterwards. Players who were here earlier today start with a full set, so for them the
 * icon has nothing left to offer.
 */
import * as tables from '#core/config/allTables';
import { numbersFrom } from '#core/config/cells';
import { ItemConst } from '#core/constants/ItemConst';
import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import { p_kv } from '#core/net/sharedRecords';
import { m_continue_pay_buy_tos, m_continue_pay_info_toc } from '#modules/shop/recharge/rechargeMessages';
import { m_icon_switch_toc } from '#modules/start/icons/iconMessages';
import { IconSwitch } from '#modules/start/icons/MenuDataCenter';
import { type Answers, feature, type Player, perPlayer } from '../../server/World.ts';
import { type Price, reward, rewardCells } from '../costs.ts';
import { cardOf, chipOf } from '../items/chips.ts';
import { chestOfHeroes, wine } from '../items/itemTypes.ts';
import { refusal } from '../refusal.ts';
import { hasPlayedToday } from '../stages.ts';
import { day, now } from '../time.ts';
import { purchase } from './payment.ts';

const { COST_GOLD: gold, COST_SILVER: silver, ITEM_HERO_EXP_CARD: books, COST_JIAN_LIAN_SHI_1: stones } = ItemConst;

/** The item that an offer shows: its first gift. A hero is shown himself. */
export function shownItem([first]: readonly Price[]) {
  // Needs at least one gift in the list.
  const [show_item] = first;
  // Gives 1 for ids below the first hero card, which are shown as goods, and 0 for heroes.
  return { show_item, is_goods_img: Number(show_item < cardOf(0)) };
}

/**
 * A pack's id is its place here plus one, used alike by the table, the requests and the stored
 * sets. New packs therefore belong at the end.
 */
const series: { price: number; gifts: Price[] }[] = [
  {
    price: 6,
    gifts: [
      [chestOfHeroes, 1],
      [gold, 60],
      [wine, 30],
      [silver, 100_000],
    ],
  },
  {
    price: 18,
    gifts: [
      [chipOf(450201), 60],
      [gold, 180],
      [books, 50],
      [wine, 60],
    ],
  },
  {
    price: 30,
    gifts: [
      [ItemConst.ITEM_YUANG_WU_LING_ID, 10],
      [gold, 300],
      [stones, 500],
      [books, 100],
    ],
  },
  {
    price: 68,
    gifts: [
      [cardOf(430101), 1],
      [gold, 680],
      [chestOfHeroes, 2],
      [stones, 1000],
    ],
  },
];
/** The packs that the player has bought. Returning players have had them all, so that no offer calls them. */
const boughtOf = perPlayer((player) => new Set(hasPlayedToday(player) ? numbersFrom(1, series.length) : []));
/**
 * Sends all packs with 1 for bought and 0 for not, so the client needs no earlier message.
 */
const seriesInfo = (player: Player) =>
  new m_continue_pay_info_toc({
    list: series.map((_, index) => new p_kv({ key: index + 1, val: Number(boughtOf(player).has(index + 1)) })),
  });

/**
 * Comparing sizes works because buyNext lets only ids of the series into the set, and a set holds
 * each one once.
 */
const hasAll = (player: Player) => boughtOf(player).size === series.length;
/**
 * Holds nothing about a player, so one message serves them all.
 */
const closeIcon = new m_icon_switch_toc({ icon_id: id.CONTINUE_PAY, op_type: IconSwitch.Close });

/**
 * Ids 0 and 5 find no pack and are refused. The pack is added before hasAll is asked, so the
 * fourth purchase itself closes the icon.
 */
function buyNext(player: Player, packId: number): Answers {
  const pack = series[packId - 1];
  if (!pack || boughtOf(player).has(packId)) return refusal('礼包已购买!');
  return purchase(player, pack.price, '连充豪礼', () => {
    boughtOf(player).add(packId);
    return [seriesInfo(player), ...reward(player, pack.gifts), ...(hasAll(player) ? [closeIcon] : [])];
  });
}

/** Packs that are sold one after another. */
export const packSeries = feature()
  .icon(id.CONTINUE_PAY, {
    at: id.NEW_BUY,
    order: 20,
    // While a pack is left, the end is a day from the moment of asking and so keeps moving ahead;
    // with all bought it is 0.
    until: (player) => (hasAll(player) ? 0 : now() + day),
  })
  .sparseTable(
    tables.cfg_continue_pay,
    series.map(({ price, gifts }, index) => ({
      id: index + 1,
      bg: `bg_${index + 1}`,
      price,
      show_high: '1',
      ...shownItem(gifts),
      is_maze_show: Number(index > 0),
      ...rewardCells(gifts),
    })),
  )
  .answer(m_continue_pay_buy_tos, (request, player) => buyNext(player, request.id))
  .enter(seriesInfo);
