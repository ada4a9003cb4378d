import * as tables from '#core/config/allTables';
import { GameConst } from '#core/constants/GameConst';
import { ItemConst } from '#core/constants/ItemConst';
import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import type { Message } from '#core/net/codec';
import { p_kv3 } from '#core/net/sharedRecords';
import { m_fight_simp_result_toc } from '#modules/campaign/fight/fightMessages';
import {
  m_daily_copy_process_toc,
  m_daily_copy_process_tos,
  m_daily_copy_sweep_toc,
  m_daily_copy_sweep_tos,
} from '#modules/campaign/growDailyMission/growDailyMissionMessages';
import type { m_common_error_toc } from '#modules/items/common/commonMessages';
import { PaymentDataCenter } from '#modules/shop/payment/PaymentDataCenter';
import { rebels } from '../../content/people.ts';
import { openingOf } from '../../server/systems.ts';
import { feature, type Player, perDay, perPlayer } from '../../server/World.ts';
import { type Price, pay, refund, reward, rewardCells, shortage, stacksOf, summed } from '../costs.ts';
import { way } from '../items/bag.ts';
import { wayTo } from '../items/ways.ts';
import { refusal, remark } from '../refusal.ts';
import { roleOf } from '../role.ts';
import { vipExtra } from '../shop/payment.ts';
import { type FightMode, otherSide, ownSide } from '../sides.ts';
import { hasPlayedToday, stageOf } from '../stages.ts';
import { beatable } from './shownPower.ts';

const { COST_GOLD, COST_SILVER, COST_HERO_EXP, COST_HERO_HUN, COST_JIAN_LIAN_SHI_1, ITEM_HERO_STAGE_SMALL } = ItemConst;

// ---- the copies ----

interface Kind {
  readonly type: number;
  readonly name: string;
  readonly need_level: number;
  /** The rewards of the first level. Higher ones bring more. */
  readonly gains: readonly Price[];
  /** The number of the way by which items lead players here. */
  readonly way?: number;
}

const firstLevel = 8;
const about = '每日免费两次，备足军资。';
/** The rule that is shown above the levels of each kind. */
const rule = '尚有免费次数时，首次通关不耗次数';

const kinds: readonly Kind[] = [
  { type: 1001, name: '银币副本', need_level: firstLevel, gains: [[COST_SILVER, 20_000]] },
  {
    type: 1002,
    name: '经验副本',
    need_level: 15,
    way: wayTo.experienceCopies,
    gains: [[COST_HERO_EXP, 5200]],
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
    way: wayTo.refiningCopies,
    gains: [
      [COST_JIAN_LIAN_SHI_1, 4],
      [COST_SILVER, 5000],
    ],
  },
  { type: 1006, name: '将魂副本', need_level: 70, way: wayTo.soulCopies, gains: [[COST_HERO_HUN, 500]] },
];
const free_enter_times = 2;
const sweep_gold = 20;

const steps: readonly { need_level: number; need_power: number }[] = [
  { need_level: 1, need_power: 0 },
  { need_level: 20, need_power: 70_000 },
  { need_level: 30, need_power: 120_000 },
  { need_level: 40, need_power: 180_000 },
  { need_level: 50, need_power: 300_000 },
  { need_level: 60, need_power: 450_000 },
  { need_level: 65, need_power: 650_000 },
  { need_level: 80, need_power: 1_150_000 },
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

type Counts = Record<number, number>;

/** By kind: the highest level that the player has won, and below, the entries that he has used today. */
const wonBy = perPlayer((player): Counts => {
  if (player.isNewcomer) return {};
  // A returning player still has the last level that is open to him before him.
  const open = steps.filter(({ need_level }) => need_level <= stageOf(player).level).length;
  const won = (atMost: number) => Math.min(atMost, open - 1);
  return { 1001: won(5), 1002: won(4), 1003: won(5), 1004: won(2) };
});
const usedBy = perDay((player, isFirst): Counts => {
  if (player.isNewcomer || !isFirst) return {};
  if (!hasPlayedToday(player)) return { 1002: 1, 1003: 2 };
  // A kind that isn't open to the role yet has no used entries.
  const open = kinds.filter(({ need_level }) => need_level <= stageOf(player).level);
  return Object.fromEntries(open.map(({ type }) => [type, free_enter_times]));
});

const wonOf = (player: Player, kind: number) => wonBy(player)[kind] ?? 0;
const usedOf = (player: Player, kind: number) => usedBy(player)[kind] ?? 0;

function processOf(player: Player): m_daily_copy_process_toc {
  const type_process = kinds.map(({ type: key }) => {
    const won = wonOf(player, key);
    return new p_kv3({ key, val: usedOf(player, key), three: won && key * 100 + won });
  });
  return new m_daily_copy_process_toc({ type_process });
}

const levelAt = (mapId: number): Level | undefined => levels.find(({ map_id }) => map_id === mapId);

/** Takes an entry for the day. When the free ones are used up, gold pays for more, as often as the VIP level allows. */
function enter(player: Player, kind: number): Message[] | m_common_error_toc {
  const used = usedOf(player, kind);
  const bought = used - free_enter_times;
  if (bought >= vipExtra(player, PaymentDataCenter.DAILY_COPY_BUY)) return refusal('今日次数用完啦！');
  const price: Price[] = bought < 0 ? [] : [[COST_GOLD, sweep_gold]];
  const paid = pay(player, price);
  if (!paid) return shortage(player, price);
  usedBy(player)[kind] = used + 1;
  return [...paid, processOf(player)];
}

function sweep(player: Player, mapId: number): Message[] | m_common_error_toc {
  const level = levelAt(mapId);
  if (!level || level.level > wonOf(player, level.copy_type)) return refusal('请先通关该关卡');
  const entry = enter(player, level.copy_type);
  if (!Array.isArray(entry)) return entry;
  return [...entry, new m_daily_copy_sweep_toc(), ...reward(player, level.rewards)];
}

/** With so many times the recommended power, the player needn't fight for a level. */
const overwhelming = 1.5;

/**
 * The levels that a victory opens besides: those in which the player would overrun his enemies, so that he needn't
 * climb them one by one.
 */
function overrun(player: Player, { copy_type, level }: Level): readonly Level[] {
  const { attr } = roleOf(player);
  const isOverrun = ({ need_level, need_power }: Level) =>
    attr.level >= need_level && attr.power >= overwhelming * need_power;
  const next = levels.filter((one) => one.copy_type === copy_type && one.level > level);
  const end = next.findIndex((one) => !isOverrun(one));
  return end < 0 ? next : next.slice(0, end);
}

/** The fights for levels. */
export const copyFights: FightMode = {
  begin(player, mapId) {
    const level = levelAt(mapId);
    const won = level ? wonOf(player, level.copy_type) : 0;
    if (!level || level.level > won + 1) return refusal('请先通关上一关卡');
    // A victory over a new level costs no entry, as long as some are left: a strong player reaches the level that is
    // worth them on the same day. Without any left, he has agreed to pay.
    const isFree = level.level > won && usedOf(player, level.copy_type) < free_enter_times;
    return isFree ? [] : enter(player, level.copy_type);
  },
  foes(player, mapId) {
    const ratio = (levelAt(mapId)?.need_power ?? 0) / roleOf(player).attr.power;
    return otherSide(
      ownSide(player, GameConst.MATCH_TYPE_DAILY_FB),
      mapId,
      Math.max(0.1, beatable * ratio ** 2),
      rebels,
    );
  },
  nameOf: (mapId) => levelAt(mapId)?.name ?? '',
  end(player, mapId, { isWon }) {
    const fought = levelAt(mapId)!;
    const { level, copy_type } = fought;
    const isFirst = isWon && level > wonOf(player, copy_type);
    const passed = [...(isWon ? [fought] : []), ...(isFirst ? overrun(player, fought) : [])];
    const gains = summed(passed.flatMap(({ rewards }) => rewards));
    if (isFirst) wonBy(player)[copy_type] = passed.at(-1)!.level;
    return [
      ...refund(player, gains),
      processOf(player),
      ...(passed.length > 1 ? [remark(`势如破竹！${fought.name}连过${passed.length}关`)] : []),
      new m_fight_simp_result_toc({
        match_type: GameConst.MATCH_TYPE_DAILY_FB,
        is_success: isWon,
        rewards: stacksOf(gains),
      }),
    ];
  },
};

/** The daily dungeons: goods for a few fights or sweeps a day. */
export const dailyCopies = feature()
  .system(id.DAILY_COPY, {
    name: '日常副本',
    about,
    tab: 5,
    level: firstLevel,
    isPart: true,
    announced: 1,
  })
  .trial(id.DAILY_COPY, '每日挑战，积攒军资', COST_SILVER, COST_HERO_EXP)
  // Items lead to each kind by a system of its own, which mustn't open before the kind.
  .table(
    tables.cfg_sys_openlv,
    kinds.flatMap(({ type: page, name, need_level: level }) =>
      openingOf(id.DAILY_COPY, { name, about: rule, level, isPart: true, page }).map((row) => ({
        ...row,
        // The window of a new level announces the systems that open after the tab of trials does.
        preview_level: level > firstLevel ? String(level) : row.preview_level,
      })),
    ),
  )
  .sparseTable(
    tables.cfg_huoqutujing_,
    kinds.flatMap(({ type: childId, name, way: number }) =>
      number
        ? [{ ...way(number, name, '每日挑战可获得', id.DAILY_COPY), childId, link: `${id.DAILY_COPY}|${childId}` }]
        : [],
    ),
  )
  .help(
    37,
    '日常副本',
    `每种副本每日可免费挑战或扫荡${free_enter_times}次。`,
    '尚有免费次数时，挑战未通关的关卡不消耗次数。',
    '通关时，战力远超其后关卡，则一并通关，奖励照得。',
    `免费次数用完后，可花费${sweep_gold}元宝继续，VIP等级越高次数越多。`,
    '通关后可以扫荡，直接获得奖励；关卡越高，奖励越丰厚。',
    '次数每日零点重置。',
  )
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
      scenename: 'camp',
      ...rewardCells(rewards),
    })),
  )
  .answer(m_daily_copy_process_tos, (_, player) => processOf(player))
  .answer(m_daily_copy_sweep_tos, ({ map_id }, player) => sweep(player, map_id));
