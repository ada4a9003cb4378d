import * as tables from '#core/config/allTables';
import { GameConst } from '#core/constants/GameConst';
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import type { Message } from '#core/net/codec';
import { p_hero_sm, p_role_profile } from '#core/net/sharedRecords';
import { p_fight_replay_role } from '#modules/campaign/fight/fightMessages';
import {
  m_arena_match_fetch_toc,
  m_arena_match_fetch_tos,
  m_arena_match_finals_info_toc,
  m_arena_match_finals_info_tos,
  m_arena_match_finals_toc,
  m_arena_match_finals_tos,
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
  m_arena_match_top_info_toc,
  m_arena_match_top_info_tos,
  p_arena_match_finals,
  p_arena_match_guess,
  p_arena_match_log,
  p_arena_match_role,
  p_arena_match_top_info,
} from '#modules/contests/match/matchMessages';
import { random } from '../../art/random.ts';
import { type Answers, feature, type Player, perPlayer } from '../../server/World.ts';
import { Battle } from '../campaign/battle.ts';
import { cellOf, type Price, reward } from '../costs.ts';
import { carriedBy } from '../gear/divineWeapons.ts';
import { rosterOf } from '../heroes/heroes.ts';
import { everybody } from '../others.ts';
import { sendGoods } from '../people/letter.ts';
import { heroesOf } from '../people/profile.ts';
import { refusal } from '../refusal.ts';
import { roleOf } from '../role.ts';
import { combatantOf, ownSide, rivalSide } from '../sides.ts';
import { hasPlayedToday } from '../stages.ts';
import { day, midnight, now, today } from '../time.ts';
import { lackOf, troopsFor } from './squads.ts';

const matchType = GameConst.MATCH_TYPE_ARENA_MATCH;

// ---- the day ----

const signUpSeconds = 300;
const fights = { count: 9, every: 20, last: 12 };
const finalRounds = { count: 3, every: 36, fight: 11 };
const wholeSeconds = fights.count * fights.every + finalRounds.count * finalRounds.every + 30;

/** When today began; each day has its own match. */
const toDay = () => midnight(today());
const lastDay = () => toDay() - day;

/** Soon after the world begins, so that everything can be seen; early in the day when this one is nearly over. */
function firstFight(): number {
  const soon = now() - toDay() + signUpSeconds;
  return soon + wholeSeconds < day ? soon : signUpSeconds;
}
const start = firstFight();
const finalStart = start + fights.count * fights.every + 10;
const hasBegun = () => now() >= toDay() + start;
const clock = (seconds: number) => new Date((toDay() + seconds) * 1000).toTimeString().slice(0, 8);

// ---- who takes part ----

const strongest = [...everybody].sort((a, b) => b.power - a.power);
const finalists = strongest.slice(0, 8).map((one) => new p_role_profile({ ...one, appearance: one.head }));
const nobody = new p_role_profile();

interface Entry {
  day: number;
  isSigned: boolean;
  guess: number;
  hasHeardOfGuess: boolean;
  /** What of his fights the player has heard of. */
  told: string;
  readonly taken: Set<number>;
  readonly battles: Map<number, Battle>;
}

const newEntry = (player: Player): Entry => ({
  day: toDay(),
  isSigned: hasPlayedToday(player),
  guess: hasPlayedToday(player) ? finalists[0]!.role_id : 0,
  hasHeardOfGuess: false,
  told: '',
  taken: new Set(),
  battles: new Map(),
});
const entries = perPlayer(newEntry);

function entryOf(player: Player): Entry {
  const entry = entries(player);
  return entry.day === toDay() ? entry : Object.assign(entry, newEntry(player), { isSigned: false, guess: 0 });
}

// ---- the player's fights ----

const opponentOf = (player: Player, index: number) =>
  strongest[(player.id + 7 * Math.floor(index / 3)) % strongest.length]!;

/** How an opponent's troop compares with the player's. */
const strengthOf = (player: Player, index: number) => random(`match ${player.id} ${index}`).between(0.6, 1.2);

function battleOf(player: Player, index: number): Battle {
  const { battles } = entryOf(player);
  let battle = battles.get(index);
  if (!battle) {
    const own = ownSide(player, matchType, troopsFor(player, matchType)[index % 3]);
    const { hero_list } = troopOf(opponentOf(player, index), index % 3);
    const foes = rivalSide(own, hero_list, strengthOf(player, index));
    battle = new Battle(own, foes, `match ${index}`, carriedBy(player));
    battles.set(index, battle);
  }
  return battle;
}

const startOf = (index: number) => toDay() + start + index * fights.every;
const isOver = (index: number) => now() >= startOf(index) + fights.last;

function ownTroop(player: Player, troop: number): p_arena_match_role {
  const { base, attr } = roleOf(player);
  const ids = troopsFor(player, matchType)[troop] ?? [];
  const hero_list = rosterOf(player).filter(({ hero_id }) => ids.includes(hero_id));
  const profile = new p_role_profile({ ...base, ...attr });
  return new p_arena_match_role({ role_id: player.id, profile, hero_list, troop_power: powerOf(hero_list) });
}

function troopOf(profile: p_role_profile, troop: number): p_arena_match_role {
  const heroes = heroesOf(profile).map(({ hero_info }) => hero_info);
  const hero_list = heroes.slice(0, troop + 1);
  return new p_arena_match_role({ role_id: profile.role_id, profile, hero_list, troop_power: powerOf(hero_list) });
}

const powerOf = (heroes: readonly { power: number }[]) => heroes.reduce((sum, { power }) => sum + power, 0);

function logOf(player: Player, index: number): p_arena_match_log {
  const done = battleOf(player, index).isWon ? 2 : 3;
  const left_troop = ownTroop(player, index % 3);
  const troop_power = Math.round(left_troop.troop_power * strengthOf(player, index));
  return new p_arena_match_log({
    id: index + 1,
    reward_id: index + 1,
    result: isOver(index) ? done : 1,
    is_fetch: entryOf(player).taken.has(index + 1),
    left_troop,
    right_troop: new p_arena_match_role({ ...troopOf(opponentOf(player, index), index % 3), troop_power }),
  });
}

const begun = (player: Player) =>
  entryOf(player).isSigned
    ? Array.from({ length: fights.count }, (_, index) => index).filter((index) => now() >= startOf(index))
    : [];

function info(player: Player): m_arena_match_info_toc {
  const fought = begun(player);
  const next_time = fought.length < fights.count ? startOf(fought.length) : 0;
  return new m_arena_match_info_toc({ next_time, fight_log: fought.map((index) => logOf(player, index)) });
}

const pointsPerWin = 3;
/** Of somebody else, whose fights nobody sees. */
export const matchScoreOfRival = ({ role_id }: p_role_profile) => pointsPerWin * ((role_id * 7) % (fights.count + 1));
const placeWith = (score: number) => 1 + everybody.filter((one) => matchScoreOfRival(one) >= score).length;

function simpleInfo(player: Player): m_arena_match_simple_info_toc {
  const over = begun(player).filter(isOver);
  const win_times = over.filter((index) => battleOf(player, index).isWon).length;
  const score = pointsPerWin * win_times;
  return new m_arena_match_simple_info_toc({
    is_sign: entryOf(player).isSigned,
    win_times,
    lose_times: over.length - win_times,
    score,
    rank: over.length > 0 ? placeWith(score) : 0,
  });
}

export const matchScoreOf = (player: Player) => simpleInfo(player).score;

// ---- the finals ----

/** Where the two of each game come from: finalists, then the winners of earlier games. */
const games: Readonly<Record<number, { round: number; from: readonly [number, number] }>> = {
  1: { round: 0, from: [0, 1] },
  4: { round: 0, from: [2, 3] },
  2: { round: 0, from: [4, 5] },
  3: { round: 0, from: [6, 7] },
  5: { round: 1, from: [1, 4] },
  6: { round: 1, from: [2, 3] },
  7: { round: 2, from: [5, 6] },
};

const roundStart = (round: number) => toDay() + finalStart + round * finalRounds.every;
const isDecided = (when: number, game: number) =>
  when < toDay() || now() >= roundStart(games[game]!.round) + 3 * finalRounds.fight;

function sidesOf(when: number, game: number): [p_role_profile, p_role_profile] {
  const { round, from } = games[game]!;
  const sideOf = (source: number) => (round === 0 ? finalists[source]! : winnerOf(when, source));
  return [sideOf(from[0]), sideOf(from[1])];
}

const isLeftBetter = (when: number, game: number) => random(`finals ${when} ${game}`).next() < 0.5;

function winnerOf(when: number, game: number): p_role_profile {
  if (!isDecided(when, game)) return nobody;
  const [left, right] = sidesOf(when, game);
  return isLeftBetter(when, game) ? left : right;
}

const whenOf = (type: number) => (type === 1 ? lastDay() : toDay());

function finals(type: number): m_arena_match_finals_toc {
  const when = whenOf(type);
  const rounds = Array.from({ length: finalRounds.count }, (_, round) => roundStart(round));
  const game_log = Object.keys(games).map((key) => {
    const [left_role, right_role] = sidesOf(when, Number(key));
    return new p_arena_match_finals({ id: Number(key), left_role, right_role, win_role: winnerOf(when, Number(key)) });
  });
  return new m_arena_match_finals_toc({ type, time: rounds.find((start) => start > now()) ?? 0, game_log });
}

/** Three fights; who is better wins the first and the last. */
function finalsInfo({ type, id: game }: m_arena_match_finals_info_tos): Answers {
  if (!games[game]) return undefined;
  const when = whenOf(type);
  const fight_log = [0, 1, 2].map((troop) => {
    const start = roundStart(games[game]!.round) + troop * finalRounds.fight;
    const { isLeft, left_troop, right_troop } = finalOf(type, game, troop);
    const running = now() >= start ? 1 : 0;
    const result = when < toDay() || now() >= start + finalRounds.fight ? (isLeft ? 2 : 3) : running;
    const place = { id: finalId(type, game, troop), reward_id: troop + 1, result };
    return new p_arena_match_log({ ...place, left_troop, right_troop });
  });
  return new m_arena_match_finals_info_toc({ type, id: game, fight_log });
}

/** The ids of these fights follow those of the player's. */
const firstFinal = 100;
const finalId = (type: number, game: number, troop: number) => firstFinal + 30 * type + 3 * game + troop;

function finalOf(type: number, game: number, troop: number) {
  const when = whenOf(type);
  const [left, right] = sidesOf(when, game);
  const isLeft = isLeftBetter(when, game) === (troop !== 1);
  return { isLeft, left_troop: troopOf(left, troop), right_troop: troopOf(right, troop) };
}

// ---- fights to look at ----

/** Whether there is such a fight, of the player's or of the finals. */
export function isInMatch(logId: number): boolean {
  const { type, game } = placeOfFinal(logId);
  return logId < firstFinal ? logId >= 1 && logId <= fights.count : type <= 2 && game in games;
}

const placeOfFinal = (logId: number) => {
  const place = logId - firstFinal;
  return { type: Math.floor(place / 30), game: Math.floor((place % 30) / 3), troop: place % 3 };
};

/** How a fight of the match went, and who fought whom. */
export function matchReplay(player: Player, logId: number) {
  const { battle, left_troop, right_troop } = logId < firstFinal ? ownReplay(player, logId) : finalReplay(logId);
  const replay_roles = [left_troop, right_troop].map(({ profile, hero_list }) => {
    const fighter_list = hero_list.map((hero) => new p_hero_sm({ ...hero, hero_type_id: hero.type_id }));
    return new p_fight_replay_role({ profile, fighter_list });
  });
  const names = { leftname: left_troop.profile.role_name, targetname: right_troop.profile.role_name };
  return { battle, names, replay_roles };
}

function ownReplay(player: Player, logId: number) {
  const index = logId - 1;
  return { ...logOf(player, index), battle: battleOf(player, index) };
}

function finalReplay(logId: number) {
  const { type, game, troop } = placeOfFinal(logId);
  const final = finalOf(type, game, troop);
  const { isLeft, left_troop, right_troop } = final;
  const sideOf = ({ hero_list }: p_arena_match_role, isBetter: boolean) =>
    hero_list.map((hero, place) => {
      const one = combatantOf(hero);
      return { ...one, place, attack: Math.round(one.attack * (isBetter ? 1 : 0.5)) };
    });
  const battle = new Battle(sideOf(left_troop, isLeft), sideOf(right_troop, !isLeft), `final ${logId}`);
  return { ...final, battle };
}

/** The champion, whom he has beaten, and the one who was third. */
function best(): p_role_profile[] {
  const champion = winnerOf(lastDay(), 7);
  const second = sidesOf(lastDay(), 7).find((one) => one !== champion)!;
  const third = sidesOf(lastDay(), 5).find((one) => one !== winnerOf(lastDay(), 5))!;
  return [champion, second, third];
}

const topInfo = () =>
  new m_arena_match_top_info_toc({
    list: best().map(
      (profile, index) =>
        new p_arena_match_top_info({
          sort_sn: index + 1,
          role_id: profile.role_id,
          role_name: profile.role_name,
          power: profile.power,
          hero_type_list: heroesOf(profile)
            .slice(0, 3)
            .map(({ hero_info }) => hero_info.type_id),
        }),
    ),
  });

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

/** By mail, when the champion is known. */
function tellOfGuess(player: Player): Message[] {
  const entry = entryOf(player);
  const champion = winnerOf(toDay(), 7);
  if (entry.guess === 0 || entry.hasHeardOfGuess || champion === nobody) return [];
  entry.hasHeardOfGuess = true;
  const isRight = champion.role_id === entry.guess;
  const text = isRight ? '您慧眼识珠，竞猜成功！请领取奖励。' : '您竞猜的主公未能夺冠，请明日再来。';
  return [sendGoods(player, '擂台争霸竞猜', `今日冠军为${champion.role_name}。${text}`, isRight ? [guessed] : [])];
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
  const isReady = begun(player).some((index) => index + 1 === reward_id && isOver(index));
  if (!isReady || taken.has(reward_id)) return refusal('没有可领取的奖励');
  taken.add(reward_id);
  return [new m_arena_match_fetch_toc({ reward_id }), ...reward(player, boxes)];
}

/** Fights begin and end while the player looks on. Whoever hasn't signed up in time hears of the first. */
function goOn(player: Player): Answers {
  const entry = entryOf(player);
  const fought = begun(player);
  const state = `${hasBegun()} ${fought.length} ${fought.filter(isOver).length}`;
  const news = state === entry.told ? [] : [simpleInfo(player), ...(entry.isSigned ? [info(player)] : [])];
  entry.told = state;
  return [...news, ...tellOfGuess(player)];
}

/** Squads of three troops meet, day by day, until one is left. */
export const match = feature()
  .system(id.MATCH, { name: '擂台争霸', about: '登台比武，争夺榜首。', level: 55 })
  .help(
    id.MATCH,
    '擂台争霸',
    '每日开赛前编好三支队伍即可报名，各队分别上阵一、二、三名武将。',
    '小组赛共三轮，每轮三战。每战结束后可领取宝箱。',
    '战绩最佳的八位主公进入决赛，胜者晋级，直至决出冠军。',
    '开赛前可以竞猜今日冠军，奖励由邮件发放。',
  )
  .table(tables.cfg_arena_match, [
    { id: 1, start_time: clock(start), final_start_time: clock(finalStart), end_time: clock(start + wholeSeconds) },
  ])
  .table(tables.cfg_arena_match_guess, [{ min_rank: 1, max_rank: finalists.length, reward_1: cellOf(guessed) }])
  .table(tables.cfg_pvp_map, [{ mapId: 1_090_001, match_type: matchType, scenename: 'arena', name: '擂台争霸' }])
  .happens(4, goOn)
  .enter((player) => (entryOf(player).guess > 0 ? guesses(player) : undefined))
  .answer(m_arena_match_sign_tos, (_, player) => signUp(player))
  .answer(m_arena_match_simple_info_tos, (_, player) => simpleInfo(player))
  .answer(m_arena_match_info_tos, (_, player) => info(player))
  .answer(m_arena_match_fetch_tos, ({ reward_id }, player) => openBox(player, reward_id))
  .answer(m_arena_match_finals_tos, ({ type }) => finals(type))
  .answer(m_arena_match_finals_info_tos, (request) => finalsInfo(request))
  .answer(m_arena_match_top_info_tos, topInfo)
  .answer(m_arena_match_guess_info_tos, (_, player) => guesses(player))
  .answer(m_arena_match_guess_tos, ({ target_role_id }, player) => guess(player, target_role_id))
  .answer(m_arena_match_leave_tos, () => undefined)
  .opensWith(ModuleCommand.OPEN_INFO_DIALOG, () => ({ id: 1, type: 1 }));
