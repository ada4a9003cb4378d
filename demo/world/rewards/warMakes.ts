import * as tables from '#core/config/allTables';
import { numbersFrom } from '#core/config/cells';
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import type { Message } from '#core/net/codec';
import { p_kv } from '#core/net/sharedRecords';
import { WarMakesDataCenter } from '#modules/rewards/welfare/WarMakesDataCenter';
import {
  m_fuli_token_buy_toc,
  m_fuli_token_buy_tos,
  m_fuli_token_fetch_toc,
  m_fuli_token_fetch_tos,
  m_fuli_token_info_toc,
  m_fuli_token_info_tos,
  p_fuli_token_info,
} from '#modules/rewards/welfare/welfareMessages';
import { feature, type Player, perPlayer } from '../../server/World.ts';
import { climbOf } from '../adventures/trialClimb.ts';
import { passesPerChapter } from '../campaign/chapters.ts';
import { campaignOf } from '../campaign/progress.ts';
import { amountCells, cellOf, type Price, reward, rewardCells } from '../costs.ts';
import { armySupplies, chestOfHeroes, wine } from '../items/itemTypes.ts';
import { refusal } from '../refusal.ts';
import { roleOf } from '../role.ts';
import { purchase } from '../shop/payment.ts';
import { hasPlayedToday, stageOf } from '../stages.ts';
import { serverDayOf } from '../start/serverDays.ts';
import { rewardStatus } from '../tasks.ts';

const { WAR_MAKES_TYPE_1, WAR_MAKES_TYPE_2, WAR_MAKES_TYPE_3, WAR_MAKES_BUY_TYPE_3 } = WarMakesDataCenter;

const tiersOfPass = 3;
const yuan = [0, 68, 98, 128];

interface Pass {
  readonly type: number;
  readonly name: string;
  readonly step: number;
  /** How many rewards each tier has. `reached` returns how far the player is. */
  readonly steps: number;
  reached(player: Player): number;
}

/**
 * The passes. The first goes by chapters of the campaign, the second by stars of the tower, the third by levels of the
 * lord.
 */
const passes: readonly Pass[] = [
  {
    type: WAR_MAKES_TYPE_1,
    name: '征战战令',
    step: passesPerChapter,
    steps: 3,
    reached: (player) => campaignOf(player).pass,
  },
  {
    type: WAR_MAKES_TYPE_2,
    name: '无双战令',
    step: 6,
    steps: 8,
    reached: (player) => climbOf(player).bestStars,
  },
  {
    type: WAR_MAKES_TYPE_3,
    name: '等级战令',
    step: 4,
    steps: 8,
    reached: (player) => roleOf(player).attr.level,
  },
];

/** The gold that comes at once with an edition, by its price. */
const goldOf = (level: number) => yuan[level] * 10;
/**
 * How many times its price an edition is worth in all. What the gold at the beginning leaves lies in every other
 * reward.
 */
const scale = 3;

const free: readonly Price[] = [
  [ItemConst.COST_SILVER, 60_000],
  [ItemConst.ITEM_HERO_EXP_CARD, 30],
  [ItemConst.ITEM_HERO_STAGE_SMALL, 40],
  [wine, 15],
];

/** What the deluxe edition adds to a reward. */
function deluxeOf({ steps }: Pass, level: number, rewardId: number): Price[] {
  if (rewardId % 2 === 1) {
    return [
      [ItemConst.COST_JIAN_LIAN_SHI_1, 120],
      [armySupplies, 2],
    ];
  }
  return [
    [ItemConst.COST_GOLD, ((scale - 1) * goldOf(level)) / Math.floor(steps / 2)],
    [chestOfHeroes, 1],
  ];
}

const rows = passes.flatMap((pass) =>
  numbersFrom(1, tiersOfPass).flatMap((level) =>
    numbersFrom(1, pass.steps).map((rewards_id) => {
      const [item, num] = free[rewards_id % free.length];
      const gift: Price = [item, num * level];
      return {
        type: pass.type,
        level,
        rewards_id,
        condition: pass.step * ((level - 1) * pass.steps + rewards_id),
        sort_id: rewards_id,
        gift,
        more: deluxeOf(pass, level, rewards_id),
      };
    }),
  ),
);

/** The rewards for everybody, by how many editions were bought on the server. */
const shared = [20, 50, 100, 200].map((total, index) => ({
  rewards_id: index + 1,
  total_buy_times: total,
  gifts: [
    [ItemConst.COST_GOLD, 50 * (index + 1)],
    [ItemConst.ITEM_HERO_EXP_CARD, 20 * (index + 1)],
  ] as Price[],
}));
/** How many editions others have bought. There are more each day, so that all these rewards can be reached. */
const boughtByOthers = (player: Player) => 63 + 5 * (serverDayOf(player) - stageOf(player).serverDay);

/** The editions that the player has bought, and the rewards that he has taken, by kind and "type_level_reward". */
const ordersOf = perPlayer((player) => ({
  editions: new Set<string>(),
  taken: new Set(hasPlayedToday(player) ? reachedBy(player) : []),
}));

/** The rewards that the player has reached and that need no edition. */
const reachedBy = (player: Player): string[] =>
  passes.flatMap(({ type, reached }) => [
    ...rows
      .filter((row) => row.type === type && row.condition <= reached(player))
      .map(({ level, rewards_id }) => `free_${type}_${level}_${rewards_id}`),
    ...shared
      .filter(({ total_buy_times }) => total_buy_times <= boughtByOthers(player))
      .map(({ rewards_id }) => `shared_${type}_${rewards_id}`),
  ]);

const boughtOnServer = (player: Player) => boughtByOthers(player) + ordersOf(player).editions.size;

function info(player: Player, type: number): m_fuli_token_info_toc {
  const { editions, taken } = ordersOf(player);
  const reached = passes.find((pass) => pass.type === type)?.reached(player) ?? 0;
  const states = (level: number, kind: string) =>
    rows
      .filter((row) => row.type === type && row.level === level)
      .map(({ rewards_id: key, condition }) => {
        const isTaken = taken.has(`${kind}_${type}_${level}_${key}`);
        return new p_kv({ key, val: rewardStatus(isTaken, condition <= reached) });
      });
  return new m_fuli_token_info_toc({
    type,
    buy_role_num: boughtOnServer(player),
    global_list: shared.map(({ rewards_id: key, total_buy_times }) => {
      const isTaken = taken.has(`shared_${type}_${key}`);
      return new p_kv({ key, val: rewardStatus(isTaken, total_buy_times <= boughtOnServer(player)) });
    }),
    list: numbersFrom(1, tiersOfPass).map(
      (level) =>
        new p_fuli_token_info({
          level,
          is_buy: editions.has(`${type}_${level}`),
          normal_list: states(level, 'free'),
          buy_list: states(level, 'deluxe'),
        }),
    ),
  });
}

function buy(player: Player, type: number, level: number): Message | Message[] {
  const pass = passes.find((one) => one.type === type);
  const { editions } = ordersOf(player);
  if (!pass || !yuan[level]) return refusal('没有这个战令');
  if (editions.has(`${type}_${level}`)) return refusal('您已经购买过了');
  const order = purchase(player, yuan[level], pass.name, () => {
    editions.add(`${type}_${level}`);
    return [...reward(player, [[ItemConst.COST_GOLD, goldOf(level)]]), info(player, type)];
  });
  return [new m_fuli_token_buy_toc(), ...order];
}

/** Takes what waits in a reward: the free part, and the deluxe part if the player has bought its edition. */
function take(player: Player, type: number, level: number, rewardId: number): Message | Message[] {
  const row = rows.find((one) => one.type === type && one.level === level && one.rewards_id === rewardId);
  const reached = passes.find((pass) => pass.type === type)?.reached(player) ?? 0;
  if (!row || row.condition > reached) return refusal('条件未达成');
  const { editions, taken } = ordersOf(player);
  const gifts: Price[] = [];
  for (const [kind, goods] of [
    ['free', [row.gift]],
    ['deluxe', row.more],
  ] as const) {
    const key = `${kind}_${type}_${level}_${rewardId}`;
    if (taken.has(key) || (kind === 'deluxe' && !editions.has(`${type}_${level}`))) continue;
    taken.add(key);
    gifts.push(...goods);
  }
  if (gifts.length === 0) return refusal('奖励已领取');
  return [new m_fuli_token_fetch_toc(), ...reward(player, gifts), info(player, type)];
}

function takeShared(player: Player, type: number, rewardId: number): Message | Message[] {
  const one = shared.find(({ rewards_id }) => rewards_id === rewardId);
  const { taken } = ordersOf(player);
  const key = `shared_${type}_${rewardId}`;
  if (!one || one.total_buy_times > boughtOnServer(player)) return refusal('条件未达成');
  if (taken.has(key)) return refusal('奖励已领取');
  taken.add(key);
  return [new m_fuli_token_fetch_toc(), ...reward(player, one.gifts), info(player, type)];
}

/** War orders: passes with rewards for the campaign, the tower and the lord's level. */
export const warMakes = feature()
  .icon(id.SPECIAL_FUND, { at: id.NEW_BUY, order: 55 })
  .table(
    tables.cfg_fuli_token,
    rows.map(({ gift, more, ...row }) => ({
      ...row,
      normal_reward_1: cellOf(gift),
      ...amountCells('buy_reward_', more),
    })),
  )
  .table(
    tables.cfg_fuli_token_type,
    passes.flatMap(({ type, name }) =>
      numbersFrom(1, tiersOfPass).map((level) => ({
        type,
        level,
        price: yuan[level],
        gold: goldOf(level),
        name,
        scale,
      })),
    ),
  )
  .table(
    tables.cfg_fuli_token_global,
    passes.flatMap(({ type }) => shared.map(({ gifts, ...row }) => ({ type, ...row, ...rewardCells(gifts) }))),
  )
  .answer(m_fuli_token_info_tos, ({ type }, player) => info(player, type))
  .answer(m_fuli_token_buy_tos, ({ type, level }, player) => buy(player, type, level))
  .answer(m_fuli_token_fetch_tos, ({ type, level, id: reward_id, op_type }, player) =>
    op_type === WAR_MAKES_BUY_TYPE_3 ? takeShared(player, type, reward_id) : take(player, type, level, reward_id),
  )
  .opensWith(ModuleCommand.OPEN_WAR_MAKES_BUY_DIALOG, (player) => ({ ...known(player), level: 1 }))
  .opensWith(ModuleCommand.OPEN_WAR_MAKES_ALL_DIALOG, known);

/** Gives the data center what the war order itself has asked for when these dialogs open above it. */
function known(player: Player) {
  WarMakesDataCenter.instance.setInfo(info(player, WAR_MAKES_TYPE_3));
  return { type: WAR_MAKES_TYPE_3 };
}
