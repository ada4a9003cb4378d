import * as tables from '#core/config/allTables';
import { ItemConst } from '#core/constants/ItemConst';
import type { Message } from '#core/net/codec';
import { p_status_item } from '#core/net/sharedRecords';
import { BossStatus } from '#modules/adventures/crossTeam/CrossTeamDataCenter';
import {
  m_team_boss_activity_toc,
  m_team_boss_activity_tos,
  p_team_boss_activity,
} from '#modules/adventures/crossTeam/crossTeamMessages';
import { BossReward } from '#modules/rewards/welfare/WelfareDataCenter';
import {
  m_daily_fuli_fetch_tos,
  m_daily_fuli_info_toc,
  m_daily_fuli_info_tos,
} from '#modules/rewards/welfare/welfareMessages';
import { feature, type Player, perDay, perPlayer } from '../../server/World.ts';
import { hunterOf } from '../adventures/bossTeams.ts';
import { champions } from '../adventures/crossTeam.ts';
import { bosses, everybodysFirst, ownFirst } from '../adventures/teamBosses.ts';
import { type Price, reward, stacksOf } from '../costs.ts';
import { refusal } from '../refusal.ts';
import { now } from '../time.ts';

// ---- three boxes a day ----

const Box = { Waiting: 0, Ready: 1, Taken: 2, Missed: 3 } as const;

/** From which hour to which one. */
const periods = [
  { type: 1, from: 0, to: 12, gifts: [[ItemConst.ITEM_HERO_EXP_CARD, 40]] },
  { type: 2, from: 12, to: 18, gifts: [[40030001, 2]] },
  { type: 3, from: 18, to: 24, gifts: [[ItemConst.COST_GOLD, 100]] },
] satisfies { type: number; from: number; to: number; gifts: Price[] }[];

const takenOf = perDay(() => new Set<number>());

function statusOf(player: Player, { type, from, to }: (typeof periods)[number]): number {
  const passed = new Date(now() * 1000).getHours();
  if (takenOf(player).has(type)) return Box.Taken;
  if (passed < from) return Box.Waiting;
  return passed < to ? Box.Ready : Box.Missed;
}

const boxes = (player: Player) =>
  new m_daily_fuli_info_toc({
    reward_list: periods.map(
      (period) =>
        new p_status_item({ id: period.type, status: statusOf(player, period), rewards: stacksOf(period.gifts) }),
    ),
  });

function takeBox(player: Player): Message | Message[] {
  const period = periods.find((one) => statusOf(player, one) === Box.Ready);
  if (!period) return refusal('还没到领取的时间');
  takenOf(player).add(period.type);
  return [...reward(player, period.gifts), boxes(player)];
}

// ---- the first to beat the bosses of cross-server teams ----

const Claim = { NotYet: 0, Ready: 1, Done: 2 } as const;
const claimedOf = perPlayer(() => new Set<string>());

function bossOf(player: Player, boss_id: number): p_team_boss_activity {
  const team = champions.find(({ fb_id }) => fb_id === boss_id);
  const hasBeaten = (hunterOf(player).status.get(boss_id) ?? 0) >= BossStatus.RewardWaits;
  const state = (kind: number, isReached: boolean) =>
    claimedOf(player).has(`${kind}_${boss_id}`) ? Claim.Done : isReached ? Claim.Ready : Claim.NotYet;
  return new p_team_boss_activity({
    boss_id,
    pass_status: state(BossReward.Own, hasBeaten),
    global_status: state(BossReward.Shared, team !== undefined),
    lineup_list: team ? [team] : [],
  });
}

function firstPasses(player: Player, op_type: number, boss_id: number): Message | Message[] {
  if (op_type === BossReward.Info) {
    const boss_list = bosses.map((boss) => bossOf(player, boss.boss_id));
    return new m_team_boss_activity_toc({ op_type, boss_list });
  }
  if (op_type !== BossReward.Own && op_type !== BossReward.Shared) return refusal('条件未达成');
  const isOwn = op_type === BossReward.Own;
  const { pass_status, global_status } = bossOf(player, boss_id);
  if ((isOwn ? pass_status : global_status) !== Claim.Ready) return refusal('条件未达成');
  claimedOf(player).add(`${op_type}_${boss_id}`);
  const gifts = (isOwn ? ownFirst : everybodysFirst)({ boss_id });
  return [...reward(player, gifts), new m_team_boss_activity_toc({ op_type, boss_list: [bossOf(player, boss_id)] })];
}

/** Pages of the welfare panel: boxes for the hours of the day, and the first victories over team bosses. */
export const dailyBoxes = feature()
  .table(
    tables.cfg_daily_fuli,
    periods.map(({ type, from, to }) => ({ type, desc: `${from}:00-${to}:00` })),
  )
  .answer(m_daily_fuli_info_tos, (_, player) => boxes(player))
  .answer(m_daily_fuli_fetch_tos, (_, player) => takeBox(player))
  .answer(m_team_boss_activity_tos, ({ op_type, boss_id }, player) => firstPasses(player, op_type, boss_id));
