/*
 * Plays wars between servers, and the war for the throne, on a faked clock and checks who is paid,
 * what begins anew and what a player is shown. The tests move the time or call up a short war, and
 * `goOn` then brings the contest or match up to that moment; a contest returns its news from it.
 * Scores, kills and owners are written straight into the maps that the contest itself reads. That
 * has to come after the `goOn` that enters a new war, as this starts a fresh tally.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { GameConst } from '#core/constants/GameConst';
import type { Message } from '#core/net/codec';
import { m_hero_upgrade_tos } from '#modules/heroes/hero/heroMessages';
import { m_letter_send_toc } from '#modules/people/letter/letterMessages';
import { m_wars_update_city_toc, m_wars_walk_list_tos } from '#modules/wars/wars/warsMessages';
import { World } from '../../server/World.ts';
import { features } from '../features.ts';
import { newMember, part, serverOf } from '../legion/legions.ts';
import { newLetters } from '../people/letter.ts';
import { roleOf } from '../role.ts';
import { contestsOf } from './Contest.ts';
import { kingMatchOf } from './kingWar.ts';
import { newPlayer, pass, start } from './war.fixture.ts';
import { warriorOf } from './warriors.ts';

beforeEach(() => void vi.useFakeTimers({ now: start }));

test('who has fought abroad has his part of what his legions win, though he is at home by then', () => {
  // On the second day of the war the player turns to the national war.
  vi.setSystemTime(new Date(2030, 0, 4, 23, 57));
  const player = newPlayer('one');
  const warrior = warriorOf(player);
  const contest = contestsOf(player).get(GameConst.MATCH_TYPE_FLY_WAR)!;
  const { war } = contest.front;
  contest.callUp();
  contest.goOn();
  war.kills.set(player.id, 20);
  Object.assign(war.cities.get(1)!, { owner: warrior.legion });
  const titles: string[] = [];
  // A called-up war has 120 seconds to a round and 15 between rounds, so even three rounds (390
  // seconds) end within this loop. Midnight comes after 180 seconds and starts the scores of the
  // day anew.
  for (let second = 0; second < 400; second++) {
    pass(1);
    for (const news of contest.goOn()) if (news instanceof m_letter_send_toc) titles.push(news.letter.title);
    if (second === 180) warrior.home = warrior.nation;
    warrior.nation.look();
  }
  // The places of legions and the stars are paid only after the last round. The stars ask for his
  // score in the whole war, which midnight doesn't clear.
  expect(titles).toEqual(['飞将崛起个人排名奖励', '飞将崛起军团排名奖励', '飞将崛起通关奖励']);
});

test('whoever watches the national war in silence sees it go on, and isn’t called away until he does something else', () => {
  const world = new World(features);
  const player = world.playerOf('one');
  const warrior = warriorOf(player);
  const contest = contestsOf(player).get(GameConst.MATCH_TYPE_FLY_WAR)!;
  const owners = new Map<number, number>();
  const ask = (request: Message) => world.ask(request, player);
  const isFoughtAfter = (seconds: number) => {
    for (let second = 0; second < seconds; second++) {
      pass(1);
      contest.goOn();
      for (const news of warrior.news()) {
        if (news instanceof m_wars_update_city_toc) owners.set(news.city_info.city_id, news.city_info.owner_id);
      }
    }
    return contest.isFought;
  };
  expect(isFoughtAfter(1)).toBe(true);
  ask(new m_wars_walk_list_tos({ war_type: GameConst.MATCH_TYPE_WAR }));
  // These 401 seconds of silence are past the 240 that teams in the field grant him, but short of
  // the 600 after which `Front` counts a silent player as gone.
  expect([isFoughtAfter(1), isFoughtAfter(400)]).toEqual([false, false]);
  expect([...owners].map(([city]) => [city, warrior.nation.war.cities.get(city)!.owner])).toEqual([...owners]);
  // Looking at the wars at home only pauses the contest, which then shows as a truce. Once he has
  // turned to something else, `goOn` takes up the fight again.
  ask(new m_hero_upgrade_tos());
  expect(isFoughtAfter(1)).toBe(true);
});

test('each war between servers begins on untouched land', () => {
  // A day on which this war doesn't take place.
  vi.setSystemTime(start + 3 * 86_400_000);
  const player = newPlayer('one');
  const contest = contestsOf(player).get(GameConst.MATCH_TYPE_FLY_WAR)!;
  const { war } = contest.front;
  const { legion } = warriorOf(player);
  // Fetched once for both wars, so the second has to reset this very object and not put another in
  // its place.
  const luoyang = war.cities.get(1)!;
  const state = () => [contest.isFought, luoyang.owner, war.kills.get(player.id) ?? 0];
  contest.callUp();
  contest.goOn();
  Object.assign(luoyang, { owner: legion });
  war.kills.set(player.id, 20);
  expect(state()).toEqual([true, legion, 20]);
  for (let second = 0; second < 400; second++) {
    pass(1);
    contest.goOn();
  }
  // `callUp` does nothing while phases of a war remain, so the first one must have run out by now.
  contest.callUp();
  contest.goOn();
  expect([...state(), war.citiesOf(legion).length]).toEqual([true, 0, 0, 2]);
});

test('a round is fought without the player, but whoever comes in its middle finds no more of it than that', () => {
  const world = new World(features);
  const player = world.playerOf('one');
  const contest = contestsOf(player).get(GameConst.MATCH_TYPE_FLY_WAR)!;
  const match = kingMatchOf(player);
  const comeAt = (day: number, hour: number) => {
    vi.setSystemTime(new Date(2030, 0, day, hour, 10));
    world.greetingsTo(player);
    contest.goOn();
    match.goOn();
  };
  const best = (scores: Iterable<number>) => Math.max(0, ...scores);
  comeAt(1, 12);
  comeAt(2, 1);
  expect(best(contest.familyScores.values())).toBeGreaterThan(1000);
  // `roleRows` ranks by the scores of the day, which midnight has cleared, while legions keep
  // theirs for the whole war.
  expect(best(contest.roleRows().map(({ sort_val }) => sort_val))).toBeLessThan(100);
  comeAt(2, 23);
  // Taken before the second round, to measure only what that adds: with 400 here, the best total
  // may rise by less than 100.
  const before = best(match.finals.familyScores.values());
  expect(before).toBeGreaterThan(300);
  comeAt(3, 20);
  expect([match.status.round, match.status.is_fighting]).toEqual([2, true]);
  // The scores of ten minutes, where the whole round would bring more.
  expect(best(match.finals.familyScores.values()) - before).toBeLessThan(before / 4);
});

test('whatever legion has won the throne, it has its place on the land abroad', () => {
  const player = newPlayer('king');
  const match = kingMatchOf(player);
  const warrior = warriorOf(player);
  const contest = contestsOf(player).get(GameConst.MATCH_TYPE_CSGD_WAR)!;
  part(player);
  serverOf(player).legions[1].add(newMember(roleOf(player)));
  // The legion reaches the finals, and wins them.
  (match.familyScores as Map<number, number>).set(warrior.legion, 9000);
  match.wins.set(warrior.legion, 9);
  pass(3600);
  match.goOn();
  expect(match.emperorFamily.family_id).toBe(warrior.legion);
  // This has to wait for the throne: until his legion reigns, `goOn` takes the war as not started,
  // even when it has been called up.
  contest.callUp();
  contest.goOn();
  expect([contest.isFought, contest.front.war.citiesOf(warrior.legion).length]).toEqual([true, 2]);
});

test('whoever leaves the emperor’s legion is sent what it has scored in a war between servers', () => {
  const player = newPlayer('one');
  const contest = contestsOf(player).get(GameConst.MATCH_TYPE_CSGD_WAR)!;
  contest.callUp();
  contest.goOn();
  // His own points matter too: `claim` refuses the legion's rewards to a player whose score in the
  // whole war is below `legionShare`.
  (contest.scores as Map<number, number>).set(player.id, 100);
  (contest.familyScores as Map<number, number>).set(warriorOf(player).legion, 1000);
  newLetters(player);
  part(player);
  expect(newLetters(player).map(({ letter }) => letter.title)).toContain('官渡之战未领奖励');
  // Ids are 100 * type + step. A single claim takes all steps that wait, here the three goals that
  // 1000 points reach.
  expect([...contest.claimed.family]).toEqual([201, 202, 203]);
});
