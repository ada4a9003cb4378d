import { beforeEach, expect, test, vi } from 'vitest';
import { WarCodes } from '#modules/wars/wars/WarCodes';
import { p_wars_auto_team } from '#modules/wars/wars/warsMessages';
import { Player, World } from '../../server/World.ts';
import { features } from '../features.ts';
import { legionFor } from '../legion/legions.ts';
import type { Army } from './Army.ts';
import { hostOf } from './hosting.ts';
import { jiangxia, pass, start, watch } from './war.fixture.ts';
import { warriorOf } from './warriors.ts';

beforeEach(() => void vi.useFakeTimers({ now: start }));

test('hosted teams take the cities that they can take, and rest where they would only fall', () => {
  const player = new Player('host', 1001);
  const warrior = warriorOf(player);
  const { nation } = warrior;
  const { war, teams } = nation;
  const guard = (guards: number) => {
    for (const city of war.cities.values()) Object.assign(city, { guards, siege: null });
  };
  nation.look();
  nation.commanders.rest();
  guard(60);
  const city_list = [...war.cities.keys()];
  hostOf(player, nation).take(
    nation,
    teams.armies.map(({ team }) => new p_wars_auto_team({ team_id: team, city_list })),
  );
  expect(hostOf(player, nation).start(nation, 12_000)).toEqual([]);
  watch(warrior, 30);
  expect(teams.armies.every(({ isFree }) => isFree)).toBe(true);
  const before = war.citiesOf(warrior.legion).length;
  guard(2);
  watch(warrior, 120);
  expect(war.citiesOf(warrior.legion).length).toBeGreaterThan(before);
});

test('hosted teams storm the gates until the round is over, though their owner sleeps', () => {
  const world = new World(features);
  const player = world.playerOf('one');
  const comeAt = (hour: number) => {
    vi.setSystemTime(new Date(2030, 0, 2, hour, 5));
    world.greetingsTo(player);
  };
  world.greetingsTo(player);
  comeAt(20);
  const { gates } = warriorOf(player);
  hostOf(player, gates).start(gates, 5000);
  comeAt(23);
  expect(gates.teams.isHosted).toBe(false);
  expect(gates.herald.deeds.length).toBeGreaterThan(5);
});

test('hosts revive a team as often as its owner has agreed to pay for, however many fights it falls in', () => {
  const player = new Player('host', 1001);
  const { nation } = warriorOf(player);
  const { war, teams } = nation;
  const [army] = teams.armies as [Army];
  const city_list = [jiangxia];
  nation.commanders.rest();
  hostOf(player, nation).take(nation, [new p_wars_auto_team({ team_id: army.team, city_list, revive_times: 1 })]);
  hostOf(player, nation).start(nation, 12_000);
  const fall = () => {
    Object.assign(army, { revivals: 0, city: jiangxia, status: WarCodes.WAR_TEAM_STATUS_DEAD, fellAt: war.now });
    pass(300);
    nation.goOn();
    return army.status === WarCodes.WAR_TEAM_STATUS_DEAD;
  };
  expect([fall(), fall()]).toEqual([false, true]);
});

test('whoever leaves his legion has his hosted teams back', () => {
  const player = new Player('host', 1001);
  const { nation } = warriorOf(player);
  hostOf(player, nation).start(nation, 12_000);
  const legion = legionFor(player)!;
  legion.remove(legion.member(player.id)!, 0);
  expect(nation.teams.isHosted).toBe(true);
  pass(300);
  nation.goOn();
  expect(nation.teams.isHosted).toBe(false);
});
