/*
 * Plays the war for the throne through on a faked clock and checks who reaches the gates, who is
 * paid and who reigns. Scores and kill totals are written straight into the maps of the match and
 * the war, and the match takes them into account at its next `goOn`. Time has to be passed first,
 * since `goOn` enters just the phases that have begun by then.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { KingWarState } from '#modules/wars/kingWar/KingWarState';
import { settleAll } from '../../server/World.ts';
import { newLetters } from '../people/letter.ts';
import { kingMatchOf } from './kingWar.ts';
import { scoreGoalsOf, throneScores } from './settings.ts';
import { day, newPlayer, pass, start } from './war.fixture.ts';
import { warriorOf } from './warriors.ts';

beforeEach(() => void vi.useFakeTimers({ now: start }));

test('the legions that have scored most storm the gates, and each evening its places are paid', () => {
  const player = newPlayer('king');
  const match = kingMatchOf(player);
  const { gates, legion, roleId } = warriorOf(player);
  const [first, , third, fourth, last] = warriorOf(player).nation.war.legions.keys();
  expect([first, gates.war.legions.has(last)]).toEqual([legion, false]);
  const goOn = (seconds: number) => {
    for (let second = 0; second < seconds; second++) {
      pass(1);
      gates.goOn();
      match.goOn();
    }
  };
  const points = match.familyScores as Map<number, number>;
  // The points are 100, 99, 98 and 97, so the last legion gets to the gates, though it wasn't
  // there at first.
  for (const [index, one] of [last, first, third, fourth].entries()) points.set(one, 100 - index);
  // An account that starts with "king" has preliminaries of 40 seconds, so second 41 lies in the
  // prelude. That takes 45, and the 46 seconds below end at 87, two after the round has begun.
  goOn(41);
  expect([...gates.war.legions.keys()].sort()).toEqual([first, third, fourth, last].sort());
  expect(new Set([...gates.war.legions.values()].map(({ home }) => home)).size).toBe(4);
  // The first round at the gates begins.
  goOn(46);
  gates.commanders.rest();
  const [city] = gates.war.neighboursOf(gates.war.citiesOf(legion)[0]);
  expect(gates.teams.armies.map(({ id }) => id)).not.toContain(gates.war.guard(city, 0).id);
  city.guards = 0;
  gates.war.storm(city, legion, gates.teams.armies.slice(0, 1));
  goOn(30);
  const { conquest, land } = throneScores;
  expect([city.owner, match.finals.scores.get(roleId)]).toEqual([legion, conquest]);
  // Held gates score as well as taken ones, so the legion's sum may lie a little above `conquest`.
  expect(match.finals.familyScores.get(legion)! - conquest).toBeLessThan(land / 60);
  newLetters(player);
  goOn(120);
  const titles = newLetters(player).map(({ letter }) => letter.title);
  expect(titles.filter((title) => title === '争夺战决赛第1轮奖励')).toHaveLength(2);
  // A legion that has held a gate in one round can attack it in the next.
  const [victor] = gates.teams.armies;
  expect(victor.city).toBe(city.id);
  goOn(40);
  // `beginRound` gives up every gate, which leaves this one without an owner and the victor
  // outside it.
  expect([match.status.round, city.owner, victor.city]).toEqual([2, 0, 0]);
});

test('whoever sleeps through the finals is sent what he had scored before, and wakes under an emperor', () => {
  const player = newPlayer('king');
  const match = kingMatchOf(player);
  settleAll(player);
  (match.scores as Map<number, number>).set(player.id, scoreGoalsOf(3).at(-1)!);
  (match.familyScores as Map<number, number>).set(warriorOf(player).legion, 900);
  newLetters(player);
  // The hurried war takes 40 + 45 + 3 · 150 + 2 · 40 = 615 seconds, so a single `goOn` has to go
  // through all its rounds.
  pass(5 * day);
  settleAll(player);
  match.goOn();
  expect(newLetters(player).map(({ letter }) => letter.title)).toContain('争夺战未领奖励');
  const goals = [1, 2, 3].flatMap(scoreGoalsOf);
  expect([match.fetched.own.size, match.fetched.family.size]).toEqual([goals.length, 2]);
  const rounds = [...match.wins.values()].reduce((sum, wins) => sum + wins, 0);
  expect([rounds, match.wins.has(match.emperorFamily.family_id)]).toEqual([3, true]);
});

test('what was fought before the preliminaries brings no points in them', () => {
  const player = newPlayer('middle');
  const match = kingMatchOf(player);
  const { war } = warriorOf(player).nation;
  // Sets the running total, not an increase: 40 and then 43 are three victories.
  const beat = (enemies: number) => war.kills.set(player.id, enemies);
  beat(40);
  pass(2 * day);
  // This call must come between the two totals, as entering the preliminaries makes 40 the
  // starting point.
  match.goOn();
  beat(43);
  match.goOn();
  expect([match.status.status, match.scores.get(player.id)]).toEqual([KingWarState.YU_SAI, 3 * throneScores.kill]);
});
