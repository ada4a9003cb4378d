import * as tables from '#core/config/allTables';
import { ItemConst } from '#core/constants/ItemConst';
import { MiscConst } from '#core/constants/MiscConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import type { Message } from '#core/net/codec';
import { p_hero_profile, p_item, p_kv, p_role_profile } from '#core/net/sharedRecords';
import { m_item_show_gains_toc } from '#modules/goods/goodsMessages';
import {
  m_hanging_info_toc,
  m_hanging_quick_toc,
  m_hanging_quick_tos,
  m_hanging_reward_toc,
  m_hanging_reward_tos,
  m_main_battle_auto_pass_toc,
  m_main_battle_auto_pass_tos,
  m_main_battle_chapter_fetch_tos,
  m_main_battle_chapter_info_toc,
  m_main_battle_fetch_pass_toc,
  m_main_battle_fetch_pass_tos,
  m_main_battle_info_toc,
  m_main_battle_info_tos,
  m_main_battle_mission_fetch_tos,
  m_main_battle_mission_info_toc,
  m_main_battle_mission_info_tos,
} from '#modules/guaJi/guaJiMessages';
import {
  m_recommend_lineup_info_toc,
  m_recommend_lineup_info_tos,
  p_recommend_lineup_info,
} from '#modules/lineUp/lineUpMessages';
import { people } from '../content/people.ts';
import { feature, type Player, perPlayer } from '../server/World.ts';
import { cellOf, type Price, pay, refund } from './costs.ts';
import { rosterOf } from './heroes.ts';
import { numbered, rowsOf } from './rows.ts';
import { now } from './time.ts';

const [minute, hour] = [60, 3600];

// ---- chapters and passes ----

const chapters = ['涿郡', '广宗', '汜水关', '虎牢关', '洛阳', '徐州', '许昌', '白马', '官渡', '赤壁'];
const passesPerChapter = 24;
const lastPass = chapters.length * passesPerChapter;
const chapterOf = (pass: number) => Math.min(chapters.length, Math.ceil(pass / passesPerChapter));

/** Boss of a pass: its fight begins with his introduction. */
const bosses = new Map([[137, 150101]]);

/** What an idle minute brings; farther passes bring more. */
const incomeOf = (pass: number): Price[] => [
  [ItemConst.COST_HERO_EXP, 20 + pass],
  [ItemConst.COST_SILVER, 100 + 5 * pass],
];

/** Finds of the way, one for each of so many idle minutes. */
const finds = [
  { typeId: ItemConst.ITEM_HERO_STAGE_SMALL, minutes: 20 },
  { typeId: ItemConst.COST_JIAN_LIAN_SHI_1, minutes: 30 },
  { typeId: ItemConst.ITEM_HERO_EXP_CARD, minutes: 60 },
  { typeId: 12000101, minutes: 120 },
];

const passes = Array.from({ length: lastPass }, (_, index) => index + 1).map((id) => ({
  id,
  group: chapterOf(id),
  name: `${chapters[chapterOf(id) - 1]}·第${((id - 1) % passesPerChapter) + 1}阵`,
  scenename: 'scene1',
  guide: '0',
  hero_id: bosses.get(id) ?? 0,
  need_level: Math.ceil(id * 0.45),
  ...numbered('guaji_reward_', incomeOf(id).map(cellOf)),
  quick_gains_show: [...incomeOf(id).map(([typeId]) => typeId), ...finds.map(({ typeId }) => typeId)].join('|'),
}));

// ---- rewards for passes ----

const rewardEvery = 10;
const passReward: Price[] = [
  [ItemConst.COST_GOLD, 100],
  [ItemConst.ITEM_HERO_STAGE_SMALL, 5],
];
const rewardedPasses = passes.filter(({ id }) => id % rewardEvery === 0).map(({ id }) => id);
const RewardState = { Running: 0, Ready: 1, Taken: 2 } as const;

/** One mission after the other: so many passes, and what they bring. */
const missions = [140, 160, 180, 200, 220].map((pass_limit, index) => ({
  id: index + 1,
  pass_limit,
  desc: `通关${pass_limit}关`,
  show_tips: '再通关|pass|关可领取<font color="#c25f0f">名将自选箱</font>',
  reward_1: '40030001|1',
}));
const MissionState = { Running: 0, Ready: 1, AllDone: 2 } as const;

/** Rewards for chapters, in steps of two. */
const chapterRewards = [2, 4, 6, 8, 10].map((chapter, index) => ({ id: index + 1, chapter, reward_1: '1001|300' }));

// ---- the player's campaign ----

const longestIdle = 12 * hour;
const quickFightMinutes = 120;
const freeQuickFights = 2;
const soldQuickFights = 5;
const quickFightPrice = 50;

/** Automatic pushing goes on to the next ten. */
const autoPassStep = 10;
const Pushing = { Off: 0, Running: 1, Ended: 2 } as const;

export const campaignOf = perPlayer(() => ({
  pass: 136,
  idleSince: now() - 5 * hour - 20 * minute,
  quickFights: 0,
  mission: 1,
  /** Chapters up to this one are paid. */
  paidChapter: 2,
  pushing: Pushing.Off as number,
  pushingSince: 0,
  /** Passes whose reward was claimed. */
  claimed: new Set(rewardedPasses.filter((pass) => pass <= 120)),
}));

const autoEndOf = (pass: number) => Math.min(lastPass - 1, (Math.floor(pass / autoPassStep) + 1) * autoPassStep);

/** The pass that automatic pushing has come to. */
function reachedBy(player: Player): number {
  const { pass, pushingSince } = campaignOf(player);
  const won = Math.floor((now() - pushingSince) / MiscConst.main_auto_pass_loop_interval);
  return Math.min(autoEndOf(pass), pass + won);
}

function progress(player: Player): m_main_battle_info_toc {
  const { pass, claimed, pushing, pushingSince } = campaignOf(player);
  const stateOf = (rewarded: number) => {
    if (claimed.has(rewarded)) return RewardState.Taken;
    return rewarded <= pass ? RewardState.Ready : RewardState.Running;
  };
  return new m_main_battle_info_toc({
    cur_pass: pass,
    auto_max_pass: lastPass - 1,
    auto_end_pass: autoEndOf(pass),
    auto_pass_status: pushing,
    auto_start_time: pushing === Pushing.Running ? pushingSince : 0,
    auto_reach_pass: pushing === Pushing.Ended ? reachedBy(player) : 0,
    mission_status: true,
    pass_status: rewardedPasses.map((key) => new p_kv({ key: key / rewardEvery, val: stateOf(key) })),
  });
}

/** `show_type` of gains that get a dialog. */
const inDialog = 2;

/** Starts automatic pushing, ends it, or pays for the passes that it has won. */
function push(player: Player, wish: number): Message[] {
  const campaign = campaignOf(player);
  const isStart = wish === 1;
  const isClaim = wish === 3;
  const won = isStart ? 0 : reachedBy(player) - campaign.pass;
  const gains: Price[] = won > 0 ? [[ItemConst.COST_SILVER, 3600 * won]] : [];
  if (isStart) campaign.pushingSince = now();
  if (isClaim) campaign.pass += won;
  campaign.pushing = isStart ? Pushing.Running : isClaim || won === 0 ? Pushing.Off : Pushing.Ended;
  const { pushing: auto_pass_status, pushingSince } = campaign;
  const auto_start_time = auto_pass_status === Pushing.Running ? pushingSince : 0;
  const state = [
    progress(player),
    new m_main_battle_auto_pass_toc({ op_type: wish, auto_pass_status, auto_start_time }),
  ];
  if (!isClaim) return state;
  return [
    ...state,
    ...refund(player, gains),
    new m_item_show_gains_toc({ show_type: inDialog, gains: itemsOf(gains) }),
  ];
}

/** A won fight of the campaign opens the next pass. */
export function winPass(player: Player): Message {
  const campaign = campaignOf(player);
  campaign.pass = Math.min(campaign.pass + 1, lastPass - 1);
  return progress(player);
}

function missionOf(player: Player): m_main_battle_mission_info_toc {
  const { mission: key, pass } = campaignOf(player);
  const mission = missions.find(({ id }) => id === key);
  const isReady = mission !== undefined && pass >= mission.pass_limit;
  const val = isReady ? MissionState.Ready : mission ? MissionState.Running : MissionState.AllDone;
  return new m_main_battle_mission_info_toc({ mission_status: new p_kv({ key, val }) });
}

function chaptersOf(player: Player): m_main_battle_chapter_info_toc {
  const { pass, paidChapter } = campaignOf(player);
  const done = chapterOf(pass + 1) - 1;
  const pass_status = chapterRewards.map(({ id, chapter }) => {
    const isReady = chapter <= done;
    const val = chapter <= paidChapter ? RewardState.Taken : isReady ? RewardState.Ready : RewardState.Running;
    return new p_kv({ key: id, val });
  });
  return new m_main_battle_chapter_info_toc({ pass_status });
}

/** Pays for all chapters that wait. */
function payChapters(player: Player): Message[] {
  const waiting = chaptersOf(player).pass_status.filter(({ val }) => val === RewardState.Ready);
  if (waiting.length === 0) return [];
  campaignOf(player).paidChapter = chapterRewards[waiting.at(-1)!.key - 1]!.chapter;
  const gains: Price[] = [[ItemConst.COST_GOLD, 300 * waiting.length]];
  return [
    ...refund(player, gains),
    chaptersOf(player),
    new m_item_show_gains_toc({ show_type: inDialog, gains: itemsOf(gains) }),
  ];
}

// ---- idle rewards ----

function idleState(player: Player): m_hanging_info_toc {
  const { idleSince, quickFights } = campaignOf(player);
  const left = (fights: number, total: number) => new p_kv({ key: Math.max(0, Math.min(total, fights)), val: total });
  return new m_hanging_info_toc({
    start_time: idleSince,
    max_duration: longestIdle,
    cost_gold: quickFightPrice,
    free_quick_times: left(freeQuickFights - quickFights, freeQuickFights),
    buy_quick_times: left(freeQuickFights + soldQuickFights - quickFights, soldQuickFights),
  });
}

/** What so many idle minutes have brought. */
function gainsOf(player: Player, minutes: number): Price[] {
  const income = incomeOf(campaignOf(player).pass).map(([typeId, num]): Price => [typeId, num * minutes]);
  const found = finds.map((find): Price => [find.typeId, Math.floor(minutes / find.minutes)]);
  return [...income, ...found].filter(([, num]) => num > 0);
}

const itemsOf = (prices: readonly Price[]) => prices.map(([type_id, num]) => new p_item({ type_id, num }));

/** The campaign: its passes, and what the heroes earn while the player is away. */
export const campaign = feature()
  .table(tables.cfg_main_battle, rowsOf(tables.cfg_main_battle, passes))
  .table(
    tables.cfg_main_battle_fetch,
    rewardedPasses.map((pass_id) => ({
      id: pass_id / rewardEvery,
      pass_id,
      ...numbered('reward_', passReward.map(cellOf)),
    })),
  )
  .table(tables.cfg_main_battle_mission, rowsOf(tables.cfg_main_battle_mission, missions))
  .table(tables.cfg_main_battle_chapter, rowsOf(tables.cfg_main_battle_chapter, chapterRewards))
  // The parade.
  .table(
    tables.cfg_guide_group_limit,
    rowsOf(tables.cfg_guide_group_limit, [{ platform_name: 'default', guaji_index: 3 }]),
  )
  .table(
    tables.cfg_main_battle_chapter_bg,
    rowsOf(
      tables.cfg_main_battle_chapter_bg,
      chapters.map((_, index) => ({
        chapter: index + 1,
        bg_sky: `sky${1 + (index % 4)}`,
        bg_floor: `floor${1 + (index % 4)}`,
        bg_sky_compressed: `sky${1 + (index % 4)}_compressed`,
        bg_floor_compressed: `floor${1 + (index % 4)}_compressed`,
        bg_door: 'door1',
      })),
    ),
  )
  .table(
    tables.cfg_guaji_monster,
    rowsOf(
      tables.cfg_guaji_monster,
      [12, 17, 23, 31, 38, 44].map((first, index) => ({
        id: index + 1,
        prob: 10,
        ...Object.fromEntries(
          [0, 1, 2].map((place) => [`monster_id_${place + 1}`, people[(first + 3 * place) % people.length]!.id]),
        ),
        my_talk: index % 2 === 0 ? '5000|前方有敌军，随我杀！' : '0|',
        showdoor: index % 3 === 0 ? 1 : 0,
        doorres: 'door1',
      })),
    ),
  )
  .answer(m_main_battle_info_tos, (_, player) => progress(player))
  .answer(m_main_battle_fetch_pass_tos, ({ pass: id, is_show_reward }, player) => {
    const { claimed, pass } = campaignOf(player);
    const rewarded = id * rewardEvery;
    if (claimed.has(rewarded) || rewarded > pass) return undefined;
    claimed.add(rewarded);
    return [
      ...refund(player, passReward),
      progress(player),
      new m_main_battle_fetch_pass_toc({ pass: id, is_show_reward }),
    ];
  })
  .answer(m_main_battle_chapter_fetch_tos, (_, player) => payChapters(player))
  .answer(m_main_battle_mission_info_tos, (_, player) => missionOf(player))
  .answer(m_main_battle_mission_fetch_tos, (_, player) => {
    if (missionOf(player).mission_status.val !== MissionState.Ready) return undefined;
    campaignOf(player).mission++;
    const gains: Price[] = [[40030001, 1]];
    return [
      ...refund(player, gains),
      missionOf(player),
      new m_item_show_gains_toc({ show_type: inDialog, gains: itemsOf(gains) }),
    ];
  })
  .answer(m_main_battle_auto_pass_tos, ({ op_type }, player) => push(player, op_type))
  .answer(m_recommend_lineup_info_tos, ({ match_type, pass }, player) => {
    const winner = (role_name: string, power: number, first: number) =>
      new p_recommend_lineup_info({
        power,
        profile: new p_role_profile({ role_id: first + 1, role_name, family_name: '天下盟', level: 64, head: 1002 }),
        hero_list: rosterOf(player)
          .slice(first, first + 6)
          .map((hero_info) => new p_hero_profile({ hero_info })),
      });
    const [min_power, min_star] = [winner('赵青锋', 2_860_000, 4), winner('陆听澜', 3_120_000, 8)];
    return new m_recommend_lineup_info_toc({ match_type, pass, min_power, min_star });
  })
  .answer(m_hanging_reward_tos, (_, player) => {
    const state = campaignOf(player);
    const minutes = Math.floor(Math.min(now() - state.idleSince, longestIdle) / minute);
    if (minutes < 1) return undefined;
    state.idleSince = now();
    const gains = gainsOf(player, minutes);
    return [
      ...refund(player, gains),
      idleState(player),
      new m_hanging_reward_toc({ rewards_times: minutes, gains: itemsOf(gains) }),
    ];
  })
  .answer(m_hanging_quick_tos, (_, player) => {
    const state = campaignOf(player);
    if (state.quickFights >= freeQuickFights + soldQuickFights) return undefined;
    const paid = pay(player, state.quickFights < freeQuickFights ? [] : [[ItemConst.COST_GOLD, quickFightPrice]]);
    if (!paid) return undefined;
    state.quickFights++;
    const gains = gainsOf(player, quickFightMinutes);
    return [
      ...paid,
      ...refund(player, gains),
      idleState(player),
      new m_hanging_quick_toc({ rewards_times: quickFightMinutes, gains: itemsOf(gains) }),
    ];
  })
  .enter((player) => [progress(player), chaptersOf(player), idleState(player)])
  .opensWith(ModuleCommand.OPEN_GUA_JI_REWARD_DIALOG, () => ({
    rewards_times: 3600,
    goodVOList: [{ item: 1002 }],
    type: 1,
  }))
  .opensWith(ModuleCommand.OPEN_RECOMMEND_LINE_UP_DIALOG, () => new m_recommend_lineup_info_toc());
