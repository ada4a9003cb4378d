import { beforeEach, expect, test, vi } from 'vitest';
import { GameConst } from '#core/constants/GameConst';
import { m_fight_start_tos } from '#modules/campaign/fight/fightMessages';
import { m_wars_logs_info_toc } from '#modules/wars/wars/warsMessages';
import { Player } from '../../server/World.ts';
import { beginFight } from '../campaign/fights.ts';
import type { Army } from './Army.ts';
import { duelsFor, replayOf } from './pastDuels.ts';
import { newWarrior, pass, start, unownedCity, wancheng, watch } from './war.fixture.ts';
import { warriorOf } from './warriors.ts';

beforeEach(() => void vi.useFakeTimers({ now: start }));

test.each([GameConst.MATCH_TYPE_WAR, GameConst.MATCH_TYPE_CSGD_WAR])(
  'whoever watches a duel sees the armies that fight there, in war %i',
  (match_type) => {
    const player = new Player('watcher', 1001);
    const warrior = warriorOf(player);
    const front = warrior.frontOf(match_type)!;
    const { war, herald, teams } = front;
    const [army] = teams.armies as [Army];
    front.begin();
    front.look();
    front.commanders.rest();
    const target = [...war.cities.values()].find((city) => {
      return !war.holds(army.legion, city) && city.guards > 0 && war.obstacle(army, city) === '';
    })!;
    war.send(army, target.id);
    while (!target.siege?.duelOf(army.id)) {
      pass(1);
      front.goOn();
    }
    herald.watched = target.id;
    const { attacker, defender } = target.siege.duelOf(army.id)!;
    const { turns } = beginFight(player, new m_fight_start_tos({ match_type, target_args: [army.id] }));
    const namesOf = (heroes: readonly { hero_type_id: number }[]) => heroes.map((hero) => hero.hero_type_id).sort();
    const { left_actors, right_actors } = turns[0];
    const armies = [attacker, defender].map(({ troop }) => namesOf(troop.army.troops.heroes));
    expect([namesOf(left_actors), namesOf(right_actors)]).toEqual(armies);
  },
);

test('a duel that is watched again ends as it did, though the armies begin it as wounded as they were', () => {
  const player = new Player('one', 1001);
  const { war, teams, commanders } = warriorOf(player).nation;
  const city = unownedCity(war, 12);
  commanders.rest();
  war.storm(city, teams.armies[0].legion, teams.armies.slice(0, 2));
  watch(warriorOf(player), 90);
  const duels = war.pastDuels.filter(({ city: id, health }) => id === wancheng && health.attacker < 100);
  expect(duels.length).toBeGreaterThan(0);
  const ends = duels.map(({ id }) => replayOf(player, war.type, id)!.battle.isWon);
  expect(ends).toEqual(duels.map(({ isTaken }) => isTaken));
});

test('duels of which the player hasn’t read yet wait for him when he comes back', () => {
  const { nation } = warriorOf(new Player('reader', 1001));
  const { herald, teams, war } = nation;
  const countUnread = () => {
    herald.greet();
    const news = herald.take().filter((message) => message instanceof m_wars_logs_info_toc);
    return news.at(-1)?.new_log_num;
  };
  expect(countUnread()).toBeUndefined();
  const [attacker, defender] = teams.armies as [Army, Army];
  const state = { health: { attacker: 100, defender: 100, winner: 50 }, power: { attacker: 2, defender: 1 } };
  war.pastDuels.push({ id: 1_000_000_000, time: 0, city: wancheng, attacker, defender, isTaken: false, ...state });
  expect([countUnread(), countUnread()]).toEqual([1, 1]);
  herald.readDuels();
  expect(countUnread()).toBeUndefined();
});

test('a player finds his own duels, however many others are fought after them', () => {
  const { legion, nation } = newWarrior();
  const { teams, war } = nation;
  const [one, other] = [...war.armies.values()].filter((army) => army.isLedByServer && army.legion === legion);
  const listed = () => duelsFor(war, legion).map(({ left_profile }) => left_profile.role_id);
  war.pastDuels.splice(0);
  war.remember(wancheng, one, other, true);
  // Until his first duel, the player reads those of his comrades.
  expect(listed()).toEqual([one.leader.role_id]);
  war.remember(wancheng, teams.armies[0], other, false);
  for (let duel = 0; duel < 300; duel++) war.remember(wancheng, one, other, true);
  expect(listed()).toEqual([1001]);
});
