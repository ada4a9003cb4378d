import { p_fight_replay_role } from '#battle/recordMessages';
import * as tables from '#core/config/allTables';
import { GameConst } from '#core/constants/GameConst';
import { ItemConst } from '#core/constants/ItemConst';
import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import { RankKeys } from '#core/constants/RankKeys';
import { p_hero, p_hero_sm, p_role_profile } from '#core/net/sharedRecords';
import { FightState } from '#modules/contests/match/MatchDataCenter';
import {
  m_arena_match_fetch_toc,
  m_arena_match_fetch_tos,
  m_arena_match_guess_info_toc,
  m_arena_match_guess_info_tos,
  m_arena_match_guess_tos,
  m_arena_match_info_toc,
  m_arena_match_info_tos,
  m_arena_match_leave_tos,
  m_arena_match_sign_toc,
  m_arena_match_sign_tos,
  m_arena_match_simple_info_toc,
  m_arena_match_simple_info_tos,
  p_arena_match_guess,
  p_arena_match_log,
  p_arena_match_role,
} from '#modules/contests/match/matchMessages';
import { random } from '../../art/random.ts';
import { type Answers, feature, type Player, perDay } from '../../server/World.ts';
import { Battle } from '../campaign/battle.ts';
import { cellOf, type Price, reward } from '../costs.ts';
import { endings, usualRewards } from '../endings.ts';
import { carriedBy } from '../gear/divineWeapons.ts';
import { rosterOf } from '../heroes/heroes.ts';
import { everybody } from '../others.ts';
import { leaveGoods } from '../people/letter.ts';
import { refusal } from '../refusal.ts';
import { roleOf } from '../role.ts';
import { ownSide, rivalSide } from '../sides.ts';
import { hasPlayedToday } from '../stages.ts';
import { endOfDay, now } from '../time.ts';
import { showGoods } from './arenaPrizes.ts';
import { best, finalists, finalReplay, isFinal, nobody, powerOf, strongest, troopOf, winnerOf } from './finals.ts';
import { fights, fightsStart, finalStart, hasBegun, toDay, wholeSeconds } from './matchDay.ts';
import { lackOf, troopsFor } from './squads.ts';

const matchType = GameConst.MATCH_TYPE_ARENA_MATCH;
const clock = (seconds: number) => new Date((toDay() + seconds) * 1000).toTimeString().slice(0, 8);

// ---- who takes part ----

interface Entry {
  /** When the day of this match began, in server seconds. */
  readonly day: number;
  isSigned: boolean;
  guess: number;
  hasHeardOfGuess: boolean;
  /** Which fights the player has heard of, as one text to compare. */
  told: string;
  readonly taken: Set<number>;
  /** The player's fights, with his troops as they were then. */
  readonly battles: Map<number, { readonly battle: Battle; readonly left_troop: p_arena_match_role }>;
}

const entryOf = perDay((player, isFirst): Entry => {
  const isSigned = isFirst && hasPlayedToday(player);
  return {
    day: toDay(),
    isSigned,
    guess: isSigned ? finalists[0].role_id : 0,
    hasHeardOfGuess: false,
    told: '',
    taken: new Set(),
    battles: new Map(),
  };
});
const prizes = usualRewards(RankKeys.RANK_KEY_MATCH);
endings.push({
  name: '擂台争霸',
  endFor: endOfDay,
  claim(player) {
    tellOfGuess(player);
    for (const index of allFights) openBox(player, index + 1);
  },
  lists: [prizes],
});

// ---- the player's fights ----

const opponentOf = (player: Player, index: number) =>
  strongest[(player.id + 7 * Math.floor(index / 3)) % strongest.length];

/** How strong an opponent's troop is, as a share of the player's. */
const strengthOf = (player: Player, index: number) => random(`match ${player.id} ${index}`).between(0.6, 1.2);

function fightOf(player: Player, index: number) {
  const { battles } = entryOf(player);
  let fight = battles.get(index);
  if (!fight) {
    const own = ownSide(player, matchType, troopsFor(player, matchType)[index % 3]);
    const opponent = opponentOf(player, index);
    const { hero_list } = troopOf(opponent, index % 3);
    const foes = rivalSide(player, own, opponent, hero_list, strengthOf(player, index));
    const battle = new Battle(own, foes, `match ${index}`, carriedBy(player));
    fight = { battle, left_troop: ownTroop(player, index % 3) };
    battles.set(index, fight);
  }
  return fight;
}

const startOf = (player: Player, index: number) => entryOf(player).day + fightsStart + index * fights.every;
const isOver = (player: Player, index: number) => now() >= startOf(player, index) + fights.last;

function ownTroop(player: Player, troop: number): p_arena_match_role {
  const { base, attr } = roleOf(player);
  const ids = troopsFor(player, matchType)[troop] ?? [];
  const hero_list = rosterOf(player).flatMap((hero) => (ids.includes(hero.hero_id) ? new p_hero(hero) : []));
  const profile = new p_role_profile({ ...base, ...attr });
  return new p_arena_match_role({ role_id: player.id, profile, hero_list, troop_power: powerOf(hero_list) });
}

function logOf(player: Player, index: number): p_arena_match_log {
  const { battle, left_troop } = fightOf(player, index);
  const done = battle.isWon ? FightState.LeftWon : FightState.RightWon;
  const troop_power = Math.round(left_troop.troop_power * strengthOf(player, index));
  return new p_arena_match_log({
    id: index + 1,
    reward_id: index + 1,
    result: isOver(player, index) ? done : FightState.Running,
    is_fetch: entryOf(player).taken.has(index + 1),
    left_troop,
    right_troop: new p_arena_match_role({ ...troopOf(opponentOf(player, index), index % 3), troop_power }),
  });
}

const allFights = Array.from({ length: fights.count }, (_, index) => index);
const begun = (player: Player) =>
  entryOf(player).isSigned ? allFights.filter((index) => now() >= startOf(player, index)) : [];
const overFor = (player: Player) => begun(player).filter((index) => isOver(player, index));

function info(player: Player): m_arena_match_info_toc {
  const fought = begun(player);
  const next_time = fought.length < fights.count ? startOf(player, fought.length) : 0;
  return new m_arena_match_info_toc({ next_time, fight_log: fought.map((index) => logOf(player, index)) });
}

const pointsPerWin = 3;

/** The score of another player. Nobody sees his fights, so his wins follow from the time of the day. */
export function matchScoreOfRival({ role_id }: p_role_profile, player: Player): number {
  const share = allFights.filter((index) => isOver(player, index)).length / fights.count;
  return pointsPerWin * Math.ceil(share * ((role_id * 7) % (fights.count + 1)));
}
const placeWith = (player: Player, score: number) =>
  1 + everybody.filter((one) => matchScoreOfRival(one, player) >= score).length;

function simpleInfo(player: Player): m_arena_match_simple_info_toc {
  const over = overFor(player);
  const win_times = over.filter((index) => fightOf(player, index).battle.isWon).length;
  const score = pointsPerWin * win_times;
  return new m_arena_match_simple_info_toc({
    is_sign: entryOf(player).isSigned,
    win_times,
    lose_times: over.length - win_times,
    score,
    rank: score > 0 ? placeWith(player, score) : 0,
  });
}

export const matchScoreOf = (player: Player) => simpleInfo(player).score;

// ---- fights to look at ----

/** Whether a number belongs to a fight of the match, either of the player or of the finals. */
export function isInMatch(logId: number): boolean {
  return (logId >= 1 && logId <= fights.count) || isFinal(logId);
}

/** A fight of the match for the replay, and who has fought it. */
export function matchReplay(player: Player, logId: number) {
  const { battle, left_troop, right_troop } = isFinal(logId) ? finalReplay(logId) : ownReplay(player, logId);
  const replay_roles = [left_troop, right_troop].map(({ profile, hero_list }) => {
    const fighter_list = hero_list.map((hero) => new p_hero_sm({ ...hero, hero_type_id: hero.type_id }));
    return new p_fight_replay_role({ profile, fighter_list });
  });
  const names = { leftname: left_troop.profile.role_name, targetname: right_troop.profile.role_name };
  return { battle, names, replay_roles };
}

function ownReplay(player: Player, logId: number) {
  const index = logId - 1;
  return { ...logOf(player, index), battle: fightOf(player, index).battle };
}

// ---- guesses ----

const guessed: Price = [ItemConst.COST_GOLD, 200];

function guesses(player: Player): m_arena_match_guess_info_toc {
  const { guess: guess_id } = entryOf(player);
  const ranks = best().map(({ role_id }) => role_id);
  const guess_list = finalists.map(
    (profile, index) =>
      new p_arena_match_guess({
        role_id: profile.role_id,
        profile,
        last_rank: ranks.indexOf(profile.role_id) + 1,
        is_guess: profile.role_id === guess_id,
        guess_role_num: 180 - 19 * index + Number(profile.role_id === guess_id),
      }),
  );
  return new m_arena_match_guess_info_toc({ guess_id, guess_list });
}

function guess(player: Player, roleId: number): Answers {
  const entry = entryOf(player);
  if (hasBegun()) return refusal('比赛已经开始，不能竞猜');
  if (entry.guess > 0) return refusal('今日已经竞猜过了');
  if (!finalists.some(({ role_id }) => role_id === roleId)) return refusal('该玩家没有参赛');
  entry.guess = roleId;
  return guesses(player);
}

/** Tells the player by letter whether he has guessed the champion. */
function tellOfGuess(player: Player): void {
  const entry = entryOf(player);
  const champion = winnerOf(entry.day, 7);
  if (entry.guess === 0 || entry.hasHeardOfGuess || champion === nobody) return;
  entry.hasHeardOfGuess = true;
  const isRight = champion.role_id === entry.guess;
  const text = isRight ? '您慧眼识珠，竞猜成功！请领取奖励。' : '您竞猜的主公未能夺冠，请明日再来。';
  leaveGoods(player, '擂台争霸竞猜', `本场冠军为${champion.role_name}。${text}`, isRight ? [guessed] : []);
}

// ---- requests ----

function signUp(player: Player): Answers {
  if (hasBegun()) return refusal('报名已经截止');
  const lack = lackOf(troopsFor(player, matchType));
  if (lack) return lack;
  entryOf(player).isSigned = true;
  return new m_arena_match_sign_toc();
}

const boxes: readonly Price[] = [
  [ItemConst.COST_MING_WANG, 80],
  [ItemConst.COST_SILVER, 20_000],
];

function openBox(player: Player, reward_id: number): Answers {
  const { taken } = entryOf(player);
  const isReady = overFor(player).includes(reward_id - 1);
  if (!isReady || taken.has(reward_id)) return refusal('没有可领取的奖励');
  taken.add(reward_id);
  return [new m_arena_match_fetch_toc({ reward_id }), ...reward(player, boxes)];
}

/** Tells the player when fights begin or end. A player who hasn't signed up only hears of the first. */
function goOn(player: Player): Answers {
  const entry = entryOf(player);
  const fought = begun(player);
  const state = `${hasBegun()} ${fought.length} ${overFor(player).length}`;
  const news = state === entry.told ? [] : [simpleInfo(player), ...(entry.isSigned ? [info(player)] : [])];
  entry.told = state;
  tellOfGuess(player);
  return news;
}

/** Squads of three troops meet, day by day, until one is left. */
export const match = feature()
  .system(id.MATCH, { name: '擂台争霸', about: '登台比武，争夺榜首。', level: 55 })
  .help(
    id.MATCH,
    '擂台争霸',
    '每日开赛前编好三支队伍即可报名，各队分别上阵一、二、三名武将。',
    '小组赛共三轮，每轮三战。每战结束后可领取宝箱。',
    '小组赛后，受邀的八位主公进行决赛，胜者晋级，直至决出冠军。',
    '开赛前可以竞猜今日冠军，奖励由邮件发放。',
  )
  .table(tables.cfg_arena_match, [
    {
      id: 1,
      start_time: clock(fightsStart),
      final_start_time: clock(finalStart),
      end_time: clock(fightsStart + wholeSeconds),
    },
  ])
  .table(tables.cfg_arena, [{ key: 'arena_match_show_goods', value: showGoods(prizes.gainsOf(prizes.bands[0][2])) }])
  .table(tables.cfg_arena_match_guess, [{ min_rank: 1, max_rank: finalists.length, reward_1: cellOf(guessed) }])
  .table(tables.cfg_pvp_map, [{ mapId: 1_090_001, match_type: matchType, scenename: 'arena', name: '擂台争霸' }])
  .happens(4, goOn)
  .answer(m_arena_match_sign_tos, (_, player) => signUp(player))
  .answer(m_arena_match_simple_info_tos, (_, player) => simpleInfo(player))
  .answer(m_arena_match_info_tos, (_, player) => info(player))
  .answer(m_arena_match_fetch_tos, ({ reward_id }, player) => openBox(player, reward_id))
  .answer(m_arena_match_guess_info_tos, (_, player) => guesses(player))
  .answer(m_arena_match_guess_tos, ({ target_role_id }, player) => guess(player, target_role_id))
  .answer(m_arena_match_leave_tos, () => undefined);
