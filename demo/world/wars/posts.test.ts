import { beforeEach, expect, test, vi } from 'vitest';
import {
  type m_letter_open_toc,
  m_letter_open_tos,
  type m_letter_send_toc,
} from '#modules/people/letter/letterMessages';
import { ShopVO } from '#modules/shop/shop/ShopVO';
import { World } from '../../server/World.ts';
import type { Price } from '../costs.ts';
import { features } from '../features.ts';
import { legionFor, newMember, serverOf } from '../legion/legions.ts';
import { roleOf } from '../role.ts';
import { shops } from '../shop/shopStock.ts';
import { affairsLevel, holdersOf, privilegesOf } from './posts.ts';
import { feats, revivalPrice } from './settings.ts';
import { ratesOf, warSpoils } from './spoils.ts';
import { day, newPlayer, pass, start, wancheng } from './war.fixture.ts';
import { warriorOf } from './warriors.ts';

beforeEach(() => void vi.useFakeTimers({ now: start }));

test('a post brings more of what cities yield, and more revivals', () => {
  const player = newPlayer('one');
  const { nation, legion } = warriorOf(player);
  const [army] = nation.teams.armies;
  const before = army.mostRevivals;
  expect(affairsLevel(nation.war, legion)).toBeGreaterThan(0);
  holdersOf(player).push({ title: 4, role: player.id });
  const { cityYield, revivals } = privilegesOf(player, nation.war, legion);
  expect(cityYield).toBeGreaterThan(0);
  expect([army.mostRevivals, nation.teams.info.max_revive_times]).toEqual([before + revivals, before + revivals]);
});

test('a sacrifice holds until the cities for which it was made have handed out all that they have', () => {
  const player = newPlayer('one');
  const rateAt = (date: number, hour: number) => {
    vi.setSystemTime(new Date(2030, 0, date, hour));
    return ratesOf(player).get(wancheng);
  };
  expect(rateAt(1, 21)).toBeUndefined();
  ratesOf(player).set(wancheng, 5);
  expect([rateAt(2, 8), rateAt(2, 19), rateAt(2, 20)]).toEqual([5, 5, undefined]);
});

test('who fights for his legion with fair success earns more than it costs him to revive his teams', () => {
  const { stock } = shops.find(({ id }) => id === ShopVO.GONG_JI_SHOP)!;
  const [pill, needed] = revivalPrice(2);
  const { price, item_num = 1 } = stock(0).find(({ item_id }) => item_id === pill)!;
  const [[, merits]] = feats(3, 0, false) as [Price];
  expect(merits).toBeGreaterThan((needed / item_num) * price!);
});

test('who comes back after days finds the salaries and specialities of all of them', () => {
  const world = new World(features);
  const player = world.playerOf('returning');
  const { nation, legion } = warriorOf(player);
  const goodsOf = (letter_id: number) => {
    const question = new m_letter_open_tos({ letter_id });
    const [opened] = world.ask(question, player);
    return (opened as m_letter_open_toc).info.goods_list.reduce((sum, { num }) => sum + num, 0);
  };
  const comeAfter = (days: number) => {
    pass(days * day);
    const letters = warSpoils.happenings.flatMap(({ push }) => push(player) ?? []) as m_letter_send_toc[];
    return letters.map(({ letter }) => [letter.title, goodsOf(letter.id)]);
  };
  for (const city of nation.war.cities.values()) Object.assign(city, { owner: legion, since: 0 });
  holdersOf(player).push({ title: 3, role: player.id });
  comeAfter(0);
  const daily = comeAfter(1) as [string, number][];
  expect(daily.map(([title]) => title)).toEqual(['城池特产', '军团俸禄']);
  expect(comeAfter(3)).toEqual(daily.map(([title, num]) => [title, 3 * num]));
});

test('whoever goes to another legion finds its officers in their posts', () => {
  const player = newPlayer('one');
  const [, other] = serverOf(player).legions;
  const before = holdersOf(player);
  const own = legionFor(player)!;
  own.remove(own.member(player.id)!, 0);
  other.add(newMember(roleOf(player)));
  const officers = holdersOf(player).map(({ role }) => other.member(role));
  expect([officers.length, officers.includes(undefined)]).toEqual([before.length, false]);
});
