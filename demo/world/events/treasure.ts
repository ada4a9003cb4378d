/*
 * Lets players draw finds from a board of eight for tickets, in two kinds of hunt with separate
 * boards, luck and logs. The state is made anew for each week. A draw takes its price first, then
 * picks finds by weighted chances from seeded dice, and raises the luck that opens gifts. A
 * refresh, free at times and otherwise paid in gold, moves the board on through the list of finds.
 * At the end of the week, gifts that were reached but not taken are claimed through the same path
 * as a player's request.
 */
import * as tables from '#core/config/allTables';
import { ActBigType } from '#core/constants/ActBigType';
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import { TreasureDataCenter } from '#modules/events/treasure/TreasureDataCenter';
import {
  m_hunt_gift_toc,
  m_hunt_gift_tos,
  m_hunt_info_toc,
  m_hunt_logs_toc,
  m_hunt_logs_tos,
  m_hunt_refresh_toc,
  m_hunt_refresh_tos,
  m_hunt_run_toc,
  m_hunt_run_tos,
  p_hunt_info,
  p_hunt_item,
  p_hunt_log,
} from '#modules/events/treasure/treasureMessages';
import { type Dice, random } from '../../art/random.ts';
import { type Answers, feature, type Player, perWeek } from '../../server/World.ts';
import { cellOf, type Price, pay, refund, reward, shortage, stacksOf } from '../costs.ts';
import { endings } from '../endings.ts';
import {
  armySupplies,
  candiedFruit,
  chestOfHeroes,
  chestOfNations,
  starSand,
  vintageWine,
  wine,
} from '../items/itemTypes.ts';
import { others } from '../others.ts';
import { refusal } from '../refusal.ts';
import { roleOf } from '../role.ts';
import { huntsIn } from '../tasks.ts';
import { endOfWeek, hour, now, tenYears, thisWeek } from '../time.ts';

const { TYPE_COMMON, TYPE_ADVANCED, SINGLE, MULTI } = TreasureDataCenter;

/** What a hunt can bring, with its chance in hundredths of a percent. The first eight finds are on the first board. */
type Find = readonly [typeId: number, num: number, chance: number];

interface Kind {
  readonly type: number;
  readonly ticket: number;
  /** How many tickets a single and a multiple draw cost. */
  readonly prices: readonly [single: number, multi: number];
  /**
   * An item may stand here only once, as hitOf looks up the chance by item id and takes the first
   * match. The order decides which finds share a board.
   */
  readonly finds: readonly Find[];
  readonly gifts: readonly (readonly [luck: number, gift: Price])[];
}

/**
 * The chances of each kind add up to 10,000, but a draw is weighed only against the eight finds on
 * the board. On the first common board these add up to 9,000, so a chance of 1,850 becomes about
 * 20.6 percent.
 */
const kinds: readonly Kind[] = [
  {
    type: TYPE_COMMON,
    ticket: ItemConst.TREASURE_COMMON,
    prices: [1, 15],
    finds: [
      [ItemConst.ITEM_HERO_EXP_CARD, 20, 1850],
      [wine, 5, 1200],
      [ItemConst.COST_JIAN_LIAN_SHI_1, 30, 1500],
      [ItemConst.ITEM_HERO_STAGE_BIG, 5, 250],
      [ItemConst.COST_SILVER, 50_000, 1600],
      [starSand, 3, 900],
      [ItemConst.ITEM_HERO_STAGE_SMALL, 20, 1300],
      [ItemConst.EQUIP_WAKEFUL, 2, 400],
      [candiedFruit, 5, 600],
      [armySupplies, 1, 400],
    ],
    gifts: [
      [50, [ItemConst.ITEM_HERO_EXP_CARD, 50]],
      [150, [wine, 20]],
      [300, [armySupplies, 2]],
      [500, [ItemConst.COST_GOLD, 500]],
    ],
  },
  {
    type: TYPE_ADVANCED,
    ticket: ItemConst.TREASURE_ADVANCED,
    prices: [1, 10],
    finds: [
      [vintageWine, 5, 1500],
      [ItemConst.ITEM_HERO_STAGE_BIG, 10, 1200],
      [starSand, 10, 1700],
      [chestOfHeroes, 1, 200],
      [ItemConst.EQUIP_WAKEFUL, 5, 1500],
      [ItemConst.COST_GOLD, 100, 1000],
      [ItemConst.COST_JIAN_LIAN_SHI_1, 100, 1800],
      [chestOfNations, 1, 100],
      [armySupplies, 2, 1000],
    ],
    gifts: [
      [50, [vintageWine, 10]],
      [150, [armySupplies, 3]],
      [300, [chestOfHeroes, 1]],
      [500, [chestOfNations, 1]],
    ],
  },
];

const places = 8;
/**
 * From zero, the first gift at 50 takes ten draws, and the last at 500 takes a hundred.
 */
const luckPerDraw = 5;
const refreshPrice = 50;
const secondsToFreeRefresh = 2 * hour;

/** The finds on the board. Each refresh brings others. */
const boardOf = ({ finds }: Kind, round: number) =>
  Array.from({ length: places }, (_, index) => {
    // Each round moves the window on by one find and wraps around: in round 3 the common board,
    // with ten finds to choose from, starts at the fourth and ends with the first. The items are
    // new objects, so a place emptied by a win is filled again.
    const [item_id, item_num] = finds[(index + round) % finds.length];
    return new p_hunt_item({ slot: index + 1, item_id, item_num });
  });

const winOf = (role_name: string, [item_id, item_num]: Price | Find, log_time: number, role_id = 0) =>
  new p_hunt_log({ role_id, role_name, item_id, item_num, log_time });

/** Players who appear in the log of hunts. */
const neighbours = others.slice(4);

/** Chooses one of the chances by chance, and returns its place. */
function oneOf(chances: readonly number[], dice: Dice): number {
  // Rolls a point below the sum and walks along the chances until it is passed. With 200, 300 and
  // 500 and a roll of 400, the first leaves 200 and the second brings it to -100, so the result is
  // 1. A chance of 0 can't be chosen, as it never takes left below zero.
  let left = dice.next() * chances.reduce((sum, chance) => sum + chance);
  return chances.findIndex((chance) => {
    left -= chance;
    return left < 0;
  });
}

/**
 * info is the very record sent to the client. Draws, refreshes and gifts change it in place, so
 * the next infoOf shows their results.
 */
interface Hunt {
  readonly kind: Kind;
  readonly info: p_hunt_info;
  readonly logs: p_hunt_log[];
  round: number;
  /** How often the player has drawn this week. The next finds follow from it. */
  draws: number;
}

/** The player's hunts by kind. Luck and its gifts begin anew each week. */
const huntsOf = perWeek((player, isFirst): Map<number, Hunt> => {
  return new Map(
    kinds.map((kind) => {
      // With a start of 45, a single draw reaches the first gift at 50.
      const info = new p_hunt_info({
        big_type: kind.type,
        lucky_score: isFirst && !player.isNewcomer ? 45 : 0,
        cost_gold: refreshPrice,
        items: boardOf(kind, 0),
      });
      const dice = random(`hunts ${player.id} ${kind.type} ${thisWeek()}`);
      const chances = kind.finds.map(([, , chance]) => chance);
      const logs = neighbours.map(({ role_name }, index) =>
        winOf(role_name, kind.finds[oneOf(chances, dice)], now() - 600 * (index + 1)),
      );
      return [kind.type, { kind, info, logs, round: 0, draws: 0 }];
    }),
  );
});
endings.push({
  name: '寻宝',
  endFor: endOfWeek,
  claim(player) {
    // takeGift refuses what isn't reached or is already taken, so every gift can simply be tried.
    for (const { type: big_type, gifts } of kinds) {
      for (const [gift_score] of gifts) takeGift(player, new m_hunt_gift_tos({ big_type, gift_score }));
    }
  },
});

/** Chooses a find on the board by the chances. The rarest one can be won only once, and leaves its place empty. */
function hitOf({ kind, info }: Hunt, dice: Dice): p_hunt_item {
  // Taken from all finds, not from the board. In round 4, for example, the common board lacks its
  // rarest find, the one with 250, and then no win empties a place.
  const rarest = Math.min(...kind.finds.map(([, , chance]) => chance));
  const chances = info.items.map(({ item_id, is_over }) => {
    return is_over ? 0 : kind.finds.find(([id]) => id === item_id)![2];
  });
  const place = oneOf(chances, dice);
  const hit = info.items[place];
  // Emptying the place at once keeps the later draws of the same request from winning it again, as
  // they read is_over anew.
  hit.is_over = chances[place] === rarest;
  return hit;
}

/** Draws some finds. Each draw makes the player luckier. */
function hitsOf(player: Player, hunt: Hunt, count: number): p_hunt_item[] {
  // The seed takes the count before it is raised. All draws of one request share these dice, and
  // the next request gets others; without the raise it would repeat the same rolls.
  const dice = random(`${player.id} ${hunt.kind.type} ${thisWeek()} ${hunt.draws}`);
  hunt.draws += count;
  hunt.info.lucky_score += luckPerDraw * count;
  return Array.from({ length: count }, () => hitOf(hunt, dice));
}

function draw(player: Player, request: m_hunt_run_tos): Answers {
  const { big_type, num_type, repeat_type } = request;
  const hunt = huntsOf(player).get(big_type);
  if (!hunt) return refusal('寻宝尚未开启');
  const { kind, info, logs } = hunt;
  const price: Price[] = [[kind.ticket, kind.prices[num_type === MULTI ? 1 : 0]]];
  const paid = pay(player, price);
  // hitsOf changes the luck, the count and the board, so it must not run before the payment has
  // gone through.
  if (!paid) return shortage(player, price);
  const hits = hitsOf(player, hunt, huntsIn(request));
  const gains = hits.map(({ item_id, item_num }): Price => [item_id, item_num]);
  const { role_name } = roleOf(player).base;
  const news = gains.map((gain) => winOf(role_name, gain, now(), player.id));
  logs.push(...news);
  return [
    ...paid,
    ...refund(player, gains),
    new m_hunt_run_toc({
      big_type,
      num_type,
      repeat_type,
      lucky_score: info.lucky_score,
      hit_slots: hits.map(({ slot }) => slot),
      items: info.items,
      gains: stacksOf(gains),
    }),
    new m_hunt_logs_toc({ type: 2, big_type, logs: news }),
  ];
}

function refresh(player: Player, big_type: number): Answers {
  const hunt = huntsOf(player).get(big_type);
  if (!hunt) return refusal('寻宝尚未开启');
  const { kind, info } = hunt;
  // Settled once, because it decides both the price and the timer. A paid refresh leaves the time
  // of the next free one as it was.
  const isFree = now() >= info.next_free_time;
  const price: Price[] = isFree ? [] : [[ItemConst.COST_GOLD, info.cost_gold]];
  const paid = pay(player, price);
  if (!paid) return shortage(player, price);
  if (isFree) info.next_free_time = now() + secondsToFreeRefresh;
  // Round 0 is the board that the week began with, so the count has to rise before the board is
  // built, or the first refresh would show the same finds.
  info.items = boardOf(kind, ++hunt.round);
  const { cost_gold, next_free_time, items } = info;
  return [...paid, new m_hunt_refresh_toc({ big_type, cost_gold, next_free_time, items })];
}

function takeGift(player: Player, { big_type, gift_score }: m_hunt_gift_tos): Answers {
  const hunt = huntsOf(player).get(big_type);
  const gift = hunt?.kind.gifts.find(([luck]) => luck === gift_score)?.[1];
  if (!hunt || !gift || hunt.info.lucky_score < gift_score) return refusal('幸运值不足');
  const { fetched_gift_scores, lucky_score } = hunt.info;
  if (fetched_gift_scores.includes(gift_score)) return refusal('已经领取过了');
  fetched_gift_scores.push(gift_score);
  return [...reward(player, [gift]), new m_hunt_gift_toc({ big_type, lucky_score, fetched_gift_scores })];
}

const infoOf = (player: Player) => new m_hunt_info_toc({ list: [...huntsOf(player).values()].map(({ info }) => info) });

const bigType = ActBigType.TREASURE;

/** The treasure hunt: draws from a board of finds. */
export const treasure = feature()
  .system(id.TREASURE, { name: '寻宝', about: '循着罗盘，寻找失落的珍宝。', level: 4, announced: 9 })
  .icon(id.TREASURE, { at: 'topLeft', order: 45 })
  .help(
    45,
    '寻宝',
    '消耗罗盘即可寻宝，指针停下之处便是所得。',
    '每次寻宝都会增加幸运值，达到目标后可领取对应奖励，每周一重新累积。',
    '每隔一段时间可免费刷新一次宝物。',
  )
  .table(tables.cfg_activity_open_week, [{ id: bigType, big_type: bigType, week: '1|2|3|4|5|6|7' }])
  .table(
    tables.cfg_hunt_cost,
    kinds.flatMap(({ type, ticket, prices: [single, multi] }) => [
      { type, size: SINGLE, cost: cellOf([ticket, single]) },
      { type, size: MULTI, cost: cellOf([ticket, multi]) },
    ]),
  )
  .table(
    tables.cfg_hunt_gift,
    kinds.flatMap(({ type, gifts }) =>
      gifts.map(([lucky_score, gift]) => ({ type, lucky_score, big_type: type, reward_1: cellOf(gift) })),
    ),
  )
  .table(
    tables.cfg_treasure_desc,
    kinds.flatMap(({ type, finds }) => finds.map(([item_id, , chance]) => ({ type, item_id, chance }))),
  )
  .answer(m_hunt_run_tos, (request, player) => draw(player, request))
  .answer(m_hunt_refresh_tos, ({ big_type }, player) => refresh(player, big_type))
  .answer(m_hunt_gift_tos, (request, player) => takeGift(player, request))
  .answer(m_hunt_logs_tos, ({ big_type }, player) => {
    // Type 1 carries the whole log, while a draw sends only its own new entries with type 2.
    return new m_hunt_logs_toc({ type: 1, big_type, logs: huntsOf(player).get(big_type)?.logs ?? [] });
  })
  .activity(bigType, bigType * 100 + 1, { days: tenYears })
  .newDay(infoOf)
  .enter(infoOf)
  .opensWith(ModuleCommand.TREASURE_DESC_DIALOG, () => TYPE_COMMON);
