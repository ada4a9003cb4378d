import { ModuleCommand } from '#core/constants/ModuleCommand';
import { p_role_profile } from '#core/net/sharedRecords';
import { FightState } from '#modules/contests/match/MatchDataCenter';
import {
  m_arena_match_finals_info_toc,
  m_arena_match_finals_info_tos,
  m_arena_match_finals_toc,
  m_arena_match_finals_tos,
  m_arena_match_top_info_toc,
  m_arena_match_top_info_tos,
  p_arena_match_finals,
  p_arena_match_log,
  p_arena_match_role,
  p_arena_match_top_info,
} from '#modules/contests/match/matchMessages';
import { random } from '../../art/random.ts';
import { type Answers, feature } from '../../server/World.ts';
import { Battle } from '../campaign/battle.ts';
import { everybody } from '../others.ts';
import { heroesOf } from '../people/profile.ts';
import { combatantOf } from '../sides.ts';
import { now } from '../time.ts';
import { finalRounds, finalStart, lastDay, toDay } from './matchDay.ts';

// ---- who takes part ----

export const strongest = [...everybody].sort((a, b) => b.power - a.power);
export const finalists = strongest.slice(0, 8).map((one) => new p_role_profile({ ...one, appearance: one.head }));
export const nobody = new p_role_profile();

export function troopOf(profile: p_role_profile, troop: number): p_arena_match_role {
  const heroes = heroesOf(profile).map(({ hero_info }) => hero_info);
  const hero_list = heroes.slice(0, troop + 1);
  return new p_arena_match_role({ role_id: profile.role_id, profile, hero_list, troop_power: powerOf(hero_list) });
}

export const powerOf = (heroes: readonly { power: number }[]) => heroes.reduce((sum, { power }) => sum + power, 0);

// ---- the games ----

/** By game, where its two players come from: finalists, or the winners of earlier games. */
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
  when < toDay() || now() >= roundStart(games[game].round) + 3 * finalRounds.fight;

function sidesOf(when: number, game: number): [p_role_profile, p_role_profile] {
  const { round, from } = games[game];
  const sideOf = (source: number) => (round === 0 ? finalists[source] : winnerOf(when, source));
  return [sideOf(from[0]), sideOf(from[1])];
}

const isLeftBetter = (when: number, game: number) => random(`finals ${when} ${game}`).next() < 0.5;

export function winnerOf(when: number, game: number): p_role_profile {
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

/** The three fights of a game. The better player wins the first and the last. */
function finalsInfo({ type, id: game }: m_arena_match_finals_info_tos): Answers {
  if (!games[game]) return undefined;
  const when = whenOf(type);
  const fight_log = [0, 1, 2].map((troop) => {
    const start = roundStart(games[game].round) + troop * finalRounds.fight;
    const { isLeft, left_troop, right_troop } = finalOf(type, game, troop);
    const isOver = when < toDay() || now() >= start + finalRounds.fight;
    const outcome = isLeft ? FightState.LeftWon : FightState.RightWon;
    const course = now() >= start ? FightState.Running : FightState.Waiting;
    const place = { id: finalId(type, game, troop), reward_id: troop + 1, result: isOver ? outcome : course };
    return new p_arena_match_log({ ...place, left_troop, right_troop });
  });
  return new m_arena_match_finals_info_toc({ type, id: game, fight_log });
}

/** Added to the numbers of these fights, so that they differ from those of the player's own. */
const firstFinal = 100;
const finalId = (type: number, game: number, troop: number) => firstFinal + 30 * type + 3 * game + troop;

function finalOf(type: number, game: number, troop: number) {
  const when = whenOf(type);
  const [left, right] = sidesOf(when, game);
  const isLeft = isLeftBetter(when, game) === (troop !== 1);
  return { isLeft, left_troop: troopOf(left, troop), right_troop: troopOf(right, troop) };
}

// ---- fights to look at ----

const placeOfFinal = (logId: number) => {
  const place = logId - firstFinal;
  return { type: Math.floor(place / 30), game: Math.floor((place % 30) / 3), troop: place % 3 };
};

/** Whether a number belongs to a fight of the finals. */
export function isFinal(logId: number): boolean {
  const { type, game } = placeOfFinal(logId);
  return logId >= firstFinal && type <= 2 && game in games;
}

export function finalReplay(logId: number) {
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

/** The champion, the player whom he has beaten last, and the third one. */
export function best(): p_role_profile[] {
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

/** The last three rounds of each day's match: eight squads fight on until one is left. */
export const matchFinals = feature()
  .answer(m_arena_match_finals_tos, ({ type }) => finals(type))
  .answer(m_arena_match_finals_info_tos, (request) => finalsInfo(request))
  .answer(m_arena_match_top_info_tos, topInfo)
  .opensWith(ModuleCommand.OPEN_INFO_DIALOG, () => ({ id: 1, type: 1 }));
