/*
 * Runs the demo world and checks how city yield builds up, is collected and survives a change of
 * owner or legion, then how specialities are timed and shown and which letters arrive. Each test
 * enters a game of its own through demo.enter(), acts through dialogs, through WarDataCenter or
 * directly on the demo nation, and reads the outcome from the data centers or from the texts on
 * the stage. A change made on the nation reaches the client only later, so tests that need the new
 * city list ask for it and let the stage wait before they read it.
 */
import { expect, test } from 'vitest';
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { newMember, serverOf } from '#demo/world/legion/legions';
import { roleOf } from '#demo/world/role';
import { specialCities } from '#demo/world/wars/specialCities';
import { pass } from '#demo/world/wars/war.fixture';
import { warriorOf } from '#demo/world/wars/warriors';
import { FamilyDataCenter } from '#modules/legion/family/FamilyDataCenter';
import { LetterDataCenter } from '#modules/people/letter/LetterDataCenter';
import { DataCenter } from '#modules/start/login/DataCenter';
import { useDemoWorld } from '#test/demoGame';
import { arrive } from '#test/fakes/fakeContent';
import { m_wars_update_city_toc, p_war_city_sm } from '../wars/warsMessages.ts';
import { collectYield } from './cityRewards.ts';
import { WarManorInfoDialog } from './dialog/WarManorInfoDialog.ts';
import { WarWorldSceneDialog } from './dialog/WarWorldSceneDialog.ts';
import { specialityTimes } from './specialityTimes.ts';
import { WarManorInfoItem } from './view/WarManorInfoItem.ts';
import { WarDataCenter } from './WarDataCenter.ts';
import { m_war_city_speciality_toc, m_war_city_speciality_tos, p_war_city_speciality } from './warMessages.ts';

const demo = useDemoWorld();
/**
 * Looks the instance up at call time, because no game has been entered yet when the module loads.
 */
const war = () => WarDataCenter.instance;

test.each([['map', ModuleCommand.OPEN_WAR_DIALOG] as const, ['hall', ModuleCommand.OPEN_WAR_MANOR_DIALOG] as const])(
  'what has grown in the cities is taken once, from the %s',
  (_, door) => {
    const game = demo.enter();
    game.raise(door);
    // Without this check, the one for zero hours below would also pass if there had been nothing
    // to take.
    expect(war().family_citys.some(({ acc_hour }) => acc_hour >= 12)).toBe(true);
    game.tapOn('一键领取');
    expect(war().family_citys.every(({ acc_hour }) => acc_hour === 0)).toBe(true);
    game.stage.wait(50);
    expect(game.texts).toContain('领地详情');
  },
);

test('whoever collects often gets as much of a city as others', () => {
  const game = demo.enter();
  const { nation, legion } = warriorOf(game.player);
  // No other legion takes the city meanwhile.
  nation.rest();
  // Only a city with a start of possession above 0 will do, as hours are to be counted from it.
  const [city] = nation.war.citiesOf(legion).filter(({ since }) => since > 0);
  // Lets the minutes pass, asks for the cities and reads the hours before it collects them, so the
  // number returned is what had grown since the last collection. The city's id makes collectYield
  // take this city alone; an id of 0 would take all.
  const hoursAfter = (minutes: number) => {
    pass(60 * minutes);
    war().m_wars_family_city_tos_req();
    game.stage.wait(50);
    const { acc_hour } = war().family_citys.find(({ city_id }) => city_id === city.id)!;
    collectYield(GameConst.MATCH_TYPE_WAR, city.id);
    game.stage.wait(5000);
    return acc_hour;
  };
  // Empties the city first, so that hours from before the test don't count.
  hoursAfter(0);
  // Twice 90 minutes are 180 minutes, or 3 hours. If collecting threw away the half hour that had
  // begun, the sum would be 1 + 1 = 2.
  expect(hoursAfter(90) + hoursAfter(90)).toBe(3);
});

test('who looks for the cities of a legion that has none is led to where it can take some', async () => {
  const game = demo.enter();
  const { nation, legion } = warriorOf(game.player);
  nation.rest();
  // Leaves the legion without a city it holds, which is the state in which the dialog offers the
  // way to the map.
  for (const city of nation.war.citiesOf(legion)) if (city.since > 0) nation.war.giveUp(city);
  game.raise(ModuleCommand.OPEN_WAR_DIALOG);
  game.raise(ModuleCommand.OPEN_WAR_MANOR_INFO_DIALOG, null);
  game.tapOn('前往攻城');
  await arrive(game.stage);
  expect(game.findAll(WarWorldSceneDialog)).toHaveLength(1);
  expect(game.findAll(WarManorInfoDialog)).toEqual([]);
});

test('what has grown in a city stays the player’s when his legion loses it', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_WAR_DIALOG);
  const before = war().family_citys;
  const [lost] = before.filter(({ acc_hour }) => acc_hour > 0);
  const { nation } = warriorOf(game.player);
  // This changes the server's side only; the client learns of the loss from the request that
  // follows.
  nation.war.giveUp(nation.war.cities.get(lost.city_id)!);
  war().m_wars_family_city_tos_req();
  game.stage.wait(50);
  // The entry keeps its hours and differs only in capture_time. With that at 0, showGrown still
  // counts what has grown, but no longer the city's hourly yield.
  expect(war().family_citys).toContainEqual({ ...lost, capture_time: 0 });
  // The lost city is still listed for its hours, yet it no longer counts as held, hence one less
  // than before.
  expect(game.texts).toContain(`已占领 ${before.length - 1} 座城池`);
  game.tapOn('一键领取');
  expect(war().family_citys.every(({ acc_hour }) => acc_hour === 0)).toBe(true);
});

test('whoever takes what has grown in one city after the other finds each in its place', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_WAR_DIALOG);
  game.raise(ModuleCommand.OPEN_WAR_MANOR_INFO_DIALOG, null);
  // Reads the names from the items anew at each call, in the order found on the stage, so that two
  // calls can be compared.
  const cities = () => game.findAll(WarManorInfoItem).map(({ cityNameTxt }) => cityNameTxt.text);
  const before = cities();
  game.tap(game.findAll(WarManorInfoItem)[0].lingQuBtn);
  expect(game.texts).toContain('满1小时可领取');
  // The first city now has no hours while others may have some; the order must not follow that, or
  // the next tap would hit another city.
  expect(cities()).toEqual(before);
});

test('who leaves his legion is sent what has grown in its cities, and has no part in what the next one has', () => {
  const game = demo.enter();
  game.liveOn();
  const letters = () => [...LetterDataCenter.instance.allLettersMap.values()].map(({ title }) => title);
  FamilyDataCenter.instance.m_family_leave_tos();
  game.stage.wait(50);
  // Joins the second legion directly on the server's side, without an application from the client.
  serverOf(game.player).legions[1].add(newMember(roleOf(game.player)));
  game.liveOn();
  // A second round of living on shows that the letter isn't sent again: exactly one is expected.
  game.liveOn();
  expect(letters().filter((title) => title === '军团领地未领奖励')).toHaveLength(1);
  war().m_wars_family_city_tos_req();
  game.stage.wait(50);
  const { family_citys: cities } = war();
  // The first value guards the second: with an empty list, no city would have hours and the test
  // would prove nothing.
  expect([cities.length > 0, cities.some(({ acc_hour }) => acc_hour > 0)]).toEqual([true, false]);
});

test('who looks at the specialities sees whom their cities fall to', () => {
  const game = demo.enter();
  war().m_war_family_list_tos_req(GameConst.MATCH_TYPE_WAR);
  game.raise(ModuleCommand.OPEN_WAR_MANOR_TESHE_DIALOG);
  // Counts exact matches only. The legion's name may already stand elsewhere, so the test compares
  // the count with the one before.
  const named = () => game.texts.filter((text) => text === DataCenter.myFamilyName).length;
  const before = named();
  const { myFamilyId: owner_id } = DataCenter;
  const { war_city_speciality_list: specialities } = war();
  const { city_id } = specialities.find((one) => one.owner_id === 0)!;
  // Copies the list and changes the owner of one unowned city, so the name may appear just one
  // more time.
  const list = specialities.map((one) =>
    one.city_id === city_id ? new p_war_city_speciality({ ...one, owner_id }) : one,
  );
  // The answer has to be in place before the push, so that a request set off by the push already
  // gets the changed list.
  game.server.answer(m_war_city_speciality_tos, () => new m_war_city_speciality_toc({ list }));
  const city_info = new p_war_city_sm({ city_id, owner_id });
  game.server.push(new m_wars_update_city_toc({ war_type: GameConst.MATCH_TYPE_WAR, city_info }));
  game.stage.wait(100);
  expect(named()).toBe(before + 1);
});

test('whoever gives a city up is asked by its name', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_WAR_DIALOG);
  game.raise(ModuleCommand.OPEN_WAR_MANOR_WAIVE_DIALOG);
  game.tapOn('汉中');
  game.tapOn('放弃城池');
  expect(game.texts).toContain('是否放弃选中的城池【汉中】？');
});

// At 09:10 the next hour is 12 and the round ends at 20:00:01 the same day. At 21:30 the day's
// last refresh is over, so both the hour, 8, and the end belong to the next day.
test.each([
  ['2026-03-02 09:10', 12, '2026-03-02 20:00:01'],
  ['2026-03-02 21:30', 8, '2026-03-03 20:00:01'],
])('at %s specialities are next handed out at %i', (now, hour, end) => {
  demo.enter();
  DataCenter.serverTimeSeconds = new Date(now).getTime() / 1000;
  expect(specialityTimes()).toMatchObject({ grantHour: hour, refreshHour: 20, end: new Date(end).getTime() / 1000 });
});

test('who looks at the specialities as they are handed out reads when that happens next', () => {
  const game = demo.enter();
  // Moves the server's clock while the dialog stays open, then waits for it to redraw. The two
  // times lie on either side of 12, so the text has to change from 12 to 16 by itself.
  const passTo = (now: string) => {
    DataCenter.serverTimeSeconds = new Date(now).getTime() / 1000;
    game.stage.wait(300);
    return game.texts.find((text) => text.includes('本轮特产'));
  };
  game.raise(ModuleCommand.OPEN_WAR_MANOR_TESHE_DIALOG);
  const told = ['2026-06-10 11:59', '2026-06-10 12:01'].map(passTo);
  expect(told).toEqual([expect.stringContaining('12 点发放'), expect.stringContaining('16 点发放')]);
});

test('what cities and kills bring is sent when its hour has come', () => {
  const game = demo.enter();
  const { nation, legion } = warriorOf(game.player);
  for (const city of specialCities(nation.war).keys()) city.owner = legion;
  game.liveOn();
  // The kills are entered right before the day changes, so that they belong to the day that is
  // closed.
  nation.war.kills.set(game.player.id, 99);
  game.nextDay();
  const letters = [...LetterDataCenter.instance.lettersMap.values()].flat();
  // Other letters may have come too, and the order doesn't matter; only these two must be among
  // them.
  expect(letters.map(({ title }) => title)).toEqual(expect.arrayContaining(['城池特产', '杀敌榜奖励']));
});
