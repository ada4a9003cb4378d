/*
 * Lets a player who leaves his rewards untaken live through ten midnights in the demo world, and
 * checks that what he has earned reaches him by letter. Every round plays, notes the red points
 * and the number of letters, passes midnight and compares. A red point that has gone out must be
 * listed as offered, or be matched by a new letter with the title that the table of earned ones
 * gives. In the end the letters are opened and held against the reward tables of the ranking
 * lists. Findings are gathered as sentences, so one failure shows them together.
 */
import { expect, test } from 'vitest';
import { GameConst } from '#core/constants/GameConst';
import { send } from '#core/net/send';
import type { p_item } from '#core/net/sharedRecords';
import { World } from '#demo/server/World';
import { features } from '#demo/world/features';
import { kingMatchOf } from '#demo/world/wars/kingWar';
import { m_world_boss_sweep_tos } from '#modules/adventures/randomBoss/randomBossMessages';
import { m_climb_tower_info_toc, m_climb_tower_info_tos } from '#modules/adventures/trial/trialMessages';
import { m_fight_start_pass_tos } from '#modules/campaign/fight/fightMessages';
import { m_arena_match_sign_tos } from '#modules/contests/match/matchMessages';
import { RandomPvPDataCenter } from '#modules/contests/randomPvP/RandomPvPDataCenter';
import { m_random_pvp_info_toc, m_random_pvp_op_tos } from '#modules/contests/randomPvP/randomPvPMessages';
import { m_hero_act_lineup_tos, p_hero_act_lineup } from '#modules/events/heroAct/heroActMessages';
import {
  m_family_activity_info_toc,
  m_family_activity_info_tos,
} from '#modules/legion/familyActivity/familyActivityMessages';
import {
  m_family_buildup_info_toc,
  m_family_buildup_info_tos,
} from '#modules/legion/familyRankActivity/familyRankActivityMessages';
import { LetterDataCenter } from '#modules/people/letter/LetterDataCenter';
import {
  m_letter_open_toc,
  m_letter_open_tos,
  type p_letter_info,
  type p_letter_simp,
} from '#modules/people/letter/letterMessages';
import { DataCenter } from '#modules/start/login/DataCenter';
import { MissionStatus } from '#modules/start/mission/missions';
import { VisitedWorld } from './players/VisitedWorld.ts';

const minute = 60_000;

/** What red points call for that has been earned, by how the letter begins that brings it at last. */
const earned: Readonly<Record<string, string>> = {
  'BRAND 2': '集字有礼',
  'CSGD_FLY_WAR 5': '飞将崛起城池',
  'DAIL_MISSION 0': '每日任务',
  'FAMILY 11': '军团活动',
  'FASHION_ACTIVITY 0': '时装盛典',
  'FESTIVAL_ACT_SHENGDAN 11701': '节日庆典',
  'FESTIVAL_ACT_YUANDAN 11601': '节日庆典',
  'HERO_ACT 10703': '名将挑战',
  'HERO_ACT_PASS 10703': '名将挑战',
  'HERO_UP_ACT 1': '武将飞升',
  'KING_WAR 1': '争夺战',
  'LIMIT_TIME_ACT 10102': '征收有礼',
  'LIMIT_TIME_ACT 10107': '快速战斗',
  'LIMIT_TIME_ACT 10108': '周末狂欢',
  'LIMIT_TIME_ACT 10112': '拼图寻宝',
  'PREPARE 10502': '祭祀',
  'RANDOM_BOSS 1': '乱世首领',
  'RANDOM_PVP 12': '群雄逐鹿',
  'SEVEN_GOAL 0': '七日目标',
  'TOPS_ACT 10600': '登峰造极',
  'WAR_UP_ACT 1': '阵容飞跃',
};

/** What else they call for: nobody has earned it. */
const offered: Readonly<Record<string, string>> = {
  'ARENA_TYPE 3': 'leads to something that has a red point of its own',
  'CROSS_REALM 0': 'as above',
  'GENG_DUO 0': 'as above',
  'PREPARE 1': 'as above',
  'RANDOM_PVP 1': 'as above',
  'SPRING_SHOP 1': 'as above',
  'WAR 1076': 'as above',
  'CITY_ACT 0': 'can be done as long as it runs',
  'CITY_ACT 10903': 'as above',
  'CORNUCOPIA 11001': 'as above',
  'EXAM_ACT 0': 'as above',
  'HUNT_ACTIVITY_RIDE 10203': 'as above',
  'LIMIT_TIME_ACT 10110': 'as above',
  'LIMIT_TIME_ACT 10111': 'as above',
  'RANDOM_BOSS 0': 'as above',
  'SPRING_SHOP 10802': 'as above',
  'CITY_ACT 10902': 'a gift for whoever comes',
  'CSGD_FLY_WAR 3': 'as above',
  'FESTIVAL_ACT_SHENGDAN 11702': 'as above',
  'FESTIVAL_ACT_YUANDAN 11602': 'as above',
  'FORTUNE_CAT 0': 'as above',
  'HERO_ACT 10704': 'as above',
  'HUNT_ACTIVITY_RIDE 10201': 'as above',
  'MISSION_SHOP 0': 'as above',
  'PREPARE 10501': 'as above',
  'SPRING_SHOP 10801': 'as above',
  'SPRING_SHOP 10804': 'as above',
  'SPRING_SHOP 10805': 'as above',
  'BRAND 3': 'of no use but in the event itself',
  'HERO_ACT 10701': 'as above',
  'HERO_ACT 10702': 'as above',
  'PREPARE 2': 'as above',
  'PREPARE 10503': 'as above',
  'CSGD_FLY_WAR 4': 'weapons for a war that is over',
  'CSGD_FLY_WAR 6': 'the same as its fifth',
  'CSGD_FLY_WAR 7': 'as above',
};

/** Where only the screen marks what waits, or the next day calls at once by the same red point. */
const unmarked = [
  '名将挑战未领奖励',
  '擂台争霸未领奖励',
  '飞将崛起任务未领奖励',
  '军团任务未领奖励',
  '军团争锋未领奖励',
  '在线好礼未领奖励',
  '每日邀请未领奖励',
];

/** Somebody who plays every day, and never takes what it brings. */
function play(): void {
  const lent = [110201, 120401, 130301, 220101, 230301, 210201];
  const lineup_list = lent.map((hero_type_id) => new p_hero_act_lineup({ hero_type_id }));
  // No answer is awaited here; the caller lets some seconds go by before it looks at the red
  // points.
  send(new m_world_boss_sweep_tos());
  send(new m_arena_match_sign_tos());
  send(new m_hero_act_lineup_tos({ lineup_list }));
  for (const target_id of [1, 2, 3]) {
    send(new m_fight_start_pass_tos({ match_type: GameConst.MATCH_TYPE_HERO_ACT_PASS, target_id }));
  }
}

// ---- places ----

interface Band {
  /**
   * First and last place, both included: from 4 to 10 covers 4 and 10 as well.
   */
  readonly from: number;
  readonly to: number;
  readonly goods: readonly string[];
}

function bandOf(row: Readonly<Record<string, unknown>>): Band | undefined {
  // Tables name their bounds differently, so the first column that is there wins. A missing bound
  // becomes NaN and an empty one 0; both are falsy, so such a row gives no band.
  const [from, to] = [row.min_rank ?? row.from_rank ?? row.start_rank, row.max_rank ?? row.end_rank].map(Number);
  // A column counts if its name starts with reward_ and a digit: reward_1 does, reward_type
  // doesn't. Empty cells are dropped.
  const goods = Object.entries(row).flatMap(([name, cell]) => (/^reward_\d/.test(name) && cell ? String(cell) : []));
  return from && to && goods.length > 0 ? { from, to, goods } : undefined;
}

/** All lists whose places bring something, by the names of their tables and their numbers there. */
function rewardedLists(): Map<string, Band[]> {
  const lists = new Map<string, Band[]>();
  for (const [{ name }, rows] of new World(features).rows()) {
    for (const row of rows as Readonly<Record<string, unknown>>[]) {
      const band = bandOf(row);
      // Splits a table into its lists, as in cfg_rank_rewards 403. Where no such column exists,
      // the key would end in a space; trim takes it off, so that it equals the bare names in
      // withoutPlace.
      const list = `${name} ${row.rank_key ?? row.type ?? row.act_type ?? ''}`.trim();
      // Bands keep the order of their rows. This counts later, as lists are alike only if their
      // bands are equal in the same order.
      if (band) lists.set(list, [...(lists.get(list) ?? []), band]);
    }
  }
  return lists;
}

/** Lists on which the player has no place, by their numbers. */
const withoutPlace: Readonly<Record<string, string>> = {
  'cfg_rank_rewards 403': 'he hasn’t answered any question',
  'cfg_rank_rewards 210': 'his armies have beaten nobody',
  'cfg_rank_rewards 211': 'as above',
  'cfg_rank_rewards 212': 'as above',
  'cfg_rank_rewards 218': 'as above',
  'cfg_rank_rewards 220': 'as above',
  'cfg_rank_rewards 222': 'as above',
  'cfg_rank_rewards 224': 'as above',
  cfg_fmlwar_fb_rank_rewards: 'as above',
  cfg_arena_match_guess: 'only whoever has named the champion is paid',
  'cfg_rank_rewards 706': 'nor have those of his legion in other wars',
  'cfg_rank_rewards 713': 'as above',
  'cfg_rank_rewards 715': 'as above',
  'cfg_rank_rewards 717': 'as above',
  'cfg_tops_activity_rewards 1': 'it was over when he came',
  'cfg_tops_activity_rewards 2': 'as above',
  'cfg_tops_activity_rewards 5': 'too many others are better',
  'cfg_tops_activity_rewards 6': 'as above',
};

/**
 * Spells an item as the reward tables do, so that both compare as plain strings: type_id 7 and num
 * 50 give 7|50.
 */
const cellOf = ({ type_id, num }: p_item) => `${type_id}|${num}`;

/** Whether a letter brings what a list has for the place that it names. */
function pays(bands: readonly Band[], { content, goods_list }: p_letter_info): boolean {
  // 第12名 gives 12. A letter that names no place gives NaN, which lies in no band, so it pays
  // nothing.
  const place = Number(/第(\d+)名/.exec(content)?.[1]);
  const band = bands.find(({ from, to }) => from <= place && place <= to);
  const goods = goods_list.map(cellOf);
  // The letter may bring more than the band has, but item and number must agree: 7|50 is met
  // neither by 7|60 nor by two entries of 7|25.
  return band?.goods.every((one) => goods.includes(one)) ?? false;
}

/** Lists that bring the same need as many different letters. */
function unpaidLists(letters: readonly p_letter_info[]): string[] {
  const lists = [...rewardedLists()].filter(([list]) => !(list in withoutPlace));
  // What a letter brings can't tell lists with equal bands apart, so they form one group, with the
  // JSON text of their bands as its key.
  const rewards = new Set(lists.map(([, bands]) => JSON.stringify(bands)));
  return [...rewards].flatMap((reward) => {
    const alike = lists.filter(([, bands]) => JSON.stringify(bands) === reward).map(([list]) => list);
    const paying = letters.filter((letter) => pays(JSON.parse(reward), letter));
    // With the place cut out, letters for 第3名 and 第5名 in the same words are one kind.
    const kinds = new Set(paying.map(({ content }) => content.replace(/第\d+名/, '')));
    // Three alike lists with two kinds of letters are reported; with three kinds or more the empty
    // array adds nothing to the result.
    return kinds.size < alike.length ? `${alike} have only sent ${[...kinds]}` : [];
  });
}

// ---- weeks ----

/** What the player has of a new week. */
function beginningOf(world: VisitedWorld) {
  const gifts = world.ask(new m_family_activity_info_tos(), m_family_activity_info_toc)!;
  const race = world.ask(new m_family_buildup_info_tos(), m_family_buildup_info_toc)!;
  const tower = world.ask(new m_climb_tower_info_tos(), m_climb_tower_info_toc)!;
  const duels = world.ask(
    new m_random_pvp_op_tos({ op_type: RandomPvPDataCenter.OP_TYPE_INFO }),
    m_random_pvp_info_toc,
  )!;
  // Without a season notice the last field is undefined, which doesn't equal the expected 1000, so
  // the notice has to be there too.
  return {
    giftsTaken: gifts.fetched_gift_scores.length,
    ownScore: gifts.my_score,
    missionsTaken: race.mission_list.filter(({ status }) => status === MissionStatus.Taken).length,
    stars: tower.week_star,
    duels: duels.season_pvp_times,
    season: duels.cur_season,
    notice: RandomPvPDataCenter.getNewSeasonInfo()?.reset_score,
  };
}
/**
 * Season and notice can be fixed numbers because the ten days hold a single Monday, 15 June 2026.
 */
const anew = { giftsTaken: 0, ownScore: 0, missionsTaken: 0, stars: 0, duels: 0, season: 5, notice: 1000 };

test('who takes nothing for ten days gets all that he has earned by letter, and weeks begin anew', async () => {
  // Months count from zero, so this is 10 June, ten minutes before the first midnight.
  const world = await VisitedWorld.open(new Date(2026, 5, 10, 23, 50));
  world.logIn();
  // The wars between servers are for the legion that reigns: this one comes to the gates, and wins there.
  const { familyScores, wins } = kingMatchOf(world.player);
  // Written into the map of the match itself, hence the cast: a changed copy wouldn't reach the
  // match.
  (familyScores as Map<number, number>).set(DataCenter.myFamilyId, 1_000_000);
  wins.set(DataCenter.myFamilyId, 3);
  // A Map keeps the order of insertion, so skipping the known number of letters leaves those that
  // have come since. That holds as long as none is taken out.
  const letters = () => [...LetterDataCenter.instance.allLettersMap.values()];
  const found: string[] = [];
  for (let date = 11; date <= 20; date++) {
    // The first round plays at 23:50 on the 10th, the second at 0:01 on the 11th, each for the
    // midnight that follows.
    play();
    // Six seconds, so that the red points noted next can already show what playing has brought.
    world.stayUntil(Date.now() + minute / 10);
    const before = world.dots;
    const known = letters().length;
    const midnight = new Date(2026, 5, date);
    world.stayUntil(midnight.getTime() + minute);
    const after = new Set(world.dots);
    const news = letters().slice(known);
    // FAMILY 11 needs a new letter whose title begins with 军团活动. A red point that isn't in the
    // table looks for a question mark instead, so a new kind is reported until it is listed.
    const hasCome = (dot: string) => news.some(({ title }) => title.startsWith(earned[dot] ?? '?'));
    // A red point that is lit again by 0:01 doesn't count as gone; the titles in unmarked cover
    // such cases.
    const lost = before.filter((dot) => !after.has(dot) && !(dot in offered) && !hasCome(dot));
    found.push(...lost.map((dot) => `${dot} has gone out on the ${date}th, and no letter has come`));
    if (midnight.getDay() === 1) expect(beginningOf(world)).toEqual(anew);
  }
  // Here the whole title must match, and the day of its coming doesn't matter.
  const titles = new Set(letters().map(({ title }) => title));
  found.push(...unmarked.filter((title) => !titles.has(title)).map((title) => `${title} hasn’t come`));
  // The list holds short entries; the text and goods that pays reads come with the answer to
  // opening.
  const open = ({ id }: p_letter_simp) => world.ask(new m_letter_open_tos({ letter_id: id }), m_letter_open_toc)!.info;
  expect([...found, ...unpaidLists(letters().map(open))]).toEqual([]);
});
