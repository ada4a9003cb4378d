import * as tables from '#core/config/allTables';
import { GameConst } from '#core/constants/GameConst';
import { ItemConst } from '#core/constants/ItemConst';
import type { Message } from '#core/net/codec';
import { p_kv3 } from '#core/net/sharedRecords';
import type { m_common_error_toc } from '#modules/common/commonMessages';
import { m_fight_simp_result_toc } from '#modules/fight/fightMessages';
import {
  m_daily_copy_process_toc,
  m_daily_copy_process_tos,
  m_daily_copy_sweep_toc,
  m_daily_copy_sweep_tos,
} from '#modules/growDailyMission/growDailyMissionMessages';
import { PaymentDataCenter } from '#modules/payment/PaymentDataCenter';
import { feature, type Player, perPlayer } from '../server/World.ts';
import { cellOf, type Price, pay, refund, shortage } from './costs.ts';
import { amountAt } from './payment.ts';
import { refusal } from './refusal.ts';
import { roleOf } from './role.ts';
import { numbered } from './rows.ts';
import { type FightMode, otherSide, ownSide } from './sides.ts';
import { reward, stacksOf } from './tasks.ts';

const { COST_GOLD, COST_SILVER, COST_HERO_EXP, COST_HERO_HUN, COST_JIAN_LIAN_SHI_1 } = ItemConst;
const { ITEM_HERO_EXP_CARD, ITEM_HERO_STAGE_SMALL } = ItemConst;

// ---- the copies ----

/** What the first level of each kind brings; higher ones bring more. */
const kinds: readonly { type: number; name: string; need_level: number; gains: readonly Price[] }[] = [
  { type: 1001, name: '银币副本', need_level: 8, gains: [[COST_SILVER, 20_000]] },
  {
    type: 1002,
    name: '经验副本',
    need_level: 15,
    gains: [
      [COST_HERO_EXP, 5000],
      [ITEM_HERO_EXP_CARD, 2],
    ],
  },
  {
    type: 1003,
    name: '进阶副本',
    need_level: 25,
    gains: [
      [ITEM_HERO_STAGE_SMALL, 5],
      [COST_SILVER, 5000],
    ],
  },
  {
    type: 1004,
    name: '精炼副本',
    need_level: 40,
    gains: [
      [COST_JIAN_LIAN_SHI_1, 4],
      [COST_SILVER, 5000],
    ],
  },
  { type: 1006, name: '将魂副本', need_level: 70, gains: [[COST_HERO_HUN, 500]] },
];
const free_enter_times = 2;
const sweep_gold = 20;

const steps: readonly { need_level: number; need_power: number }[] = [
  { need_level: 1, need_power: 0 },
  { need_level: 20, need_power: 100_000 },
  { need_level: 30, need_power: 400_000 },
  { need_level: 40, need_power: 1_000_000 },
  { need_level: 50, need_power: 2_000_000 },
  { need_level: 60, need_power: 3_000_000 },
  { need_level: 65, need_power: 4_500_000 },
  { need_level: 80, need_power: 8_000_000 },
];

const levels = kinds.flatMap(({ type, name, gains }) =>
  steps.map((step, index) => ({
    ...step,
    copy_type: type,
    level: index + 1,
    map_id: type * 100 + index + 1,
    name,
    rewards: gains.map(([typeId, num]): Price => [typeId, num * (index + 1)]),
  })),
);
type Level = (typeof levels)[number];

// ---- a player's day ----

interface Progress {
  used: number;
  /** The highest level won. */
  won: number;
}

const progressOf = perPlayer(({ isNewcomer }) => {
  const start = (used: number, won: number): Progress => (isNewcomer ? { used: 0, won: 0 } : { used, won });
  return new Map([
    [1001, start(0, 5)],
    [1002, start(1, 4)],
    [1003, start(2, 5)],
    [1004, start(0, 2)],
    [1006, start(0, 0)],
  ]);
});

function processOf(player: Player): m_daily_copy_process_toc {
  const type_process = [...progressOf(player)].map(
    ([key, { used, won }]) => new p_kv3({ key, val: used, three: won && key * 100 + won }),
  );
  return new m_daily_copy_process_toc({ type_process });
}

/** The level that a map is, and how far the player has come in its kind. */
function find(player: Player, mapId: number): (Level & { progress: Progress }) | undefined {
  const level = levels.find(({ map_id }) => map_id === mapId);
  return level && { ...level, progress: progressOf(player).get(level.copy_type)! };
}

/** Free entries go first, then gold pays, as often as the VIP level allows. */
function enter(player: Player, progress: Progress): Message[] | m_common_error_toc {
  const bought = progress.used - free_enter_times;
  const { vip_level } = roleOf(player).attr;
  if (bought >= amountAt(PaymentDataCenter.DAILY_COPY_BUY, vip_level)) return refusal('今日次数用完啦！');
  const price: Price[] = bought < 0 ? [] : [[COST_GOLD, sweep_gold]];
  const paid = pay(player, price);
  if (!paid) return shortage(player, price);
  progress.used++;
  return [...paid, processOf(player)];
}

function sweep(player: Player, mapId: number): Message[] | m_common_error_toc {
  const level = find(player, mapId);
  if (!level || level.level > level.progress.won) return refusal('请先通关该关卡');
  const entry = enter(player, level.progress);
  if (!Array.isArray(entry)) return entry;
  return [...entry, new m_daily_copy_sweep_toc(), ...reward(player, level.rewards)];
}

/** The part of daily copies in fights. */
export const copyFights: FightMode = {
  begin(player, mapId) {
    const level = find(player, mapId);
    if (!level || level.level > level.progress.won + 1) return refusal('请先通关上一关卡');
    return enter(player, level.progress);
  },
  foes(player, mapId) {
    const ratio = (find(player, mapId)?.need_power ?? 0) / roleOf(player).attr.power;
    return otherSide(ownSide(player, []), mapId, Math.max(0.1, ratio ** 2));
  },
  nameOf: (mapId) => levels.find(({ map_id }) => map_id === mapId)?.name ?? '',
  end(player, mapId, { isWon }) {
    const { level, progress, rewards } = find(player, mapId)!;
    const gains = isWon ? rewards : [];
    if (isWon) progress.won = Math.max(progress.won, level);
    return [
      ...refund(player, gains),
      processOf(player),
      new m_fight_simp_result_toc({
        match_type: GameConst.MATCH_TYPE_DAILY_FB,
        is_success: isWon,
        rewards: stacksOf(gains),
      }),
    ];
  },
};

/** The day's copies: goods for a few fights or sweeps a day. */
export const dailyCopies = feature()
  .table(
    tables.cfg_daily_copy_type,
    kinds.map(({ type, name, need_level }) => ({
      copy_type: type,
      name,
      need_level,
      need_day: 1,
      open_week: '1|2|3|4|5|6|7',
      free_enter_times,
      sweep_gold,
    })),
  )
  .table(
    tables.cfg_daily_copy,
    levels.map(({ rewards, ...level }) => ({
      ...level,
      need_day: 1,
      scenename: 'scene2',
      ...numbered('reward_', rewards.map(cellOf)),
    })),
  )
  .answer(m_daily_copy_process_tos, (_, player) => processOf(player))
  .answer(m_daily_copy_sweep_tos, ({ map_id }, player) => sweep(player, map_id))
  .enter(processOf);
