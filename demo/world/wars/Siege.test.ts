/*
 * Plays whole sieges on a simulated clock and checks how they end and what the player hears of
 * them. Many tests silence the commanders, set the owner and guards of a city by hand, and open a
 * fight with `send`, `storm` or `raid`. `watch` then carries the war forward by some seconds, and
 * a loop ends as soon as `city.siege` is null or an army has reached the awaited status. Sieges of
 * a few tests are built directly instead and driven by `fight`, second by second, without a war
 * around them. As everything hangs on the order of these steps, owner and guards have to be set
 * before the siege opens.
 */
import { beforeEach, describe, expect, test, vi } from 'vitest';
import { WarCodes } from '#modules/wars/wars/WarCodes';
import { Player } from '../../server/World.ts';
import { Army } from './Army.ts';
import { march } from './orders.ts';
import { duelsOf } from './pastDuels.ts';
import type { WarCity } from './Realm.ts';
import { campInfo, wholeCity } from './records.ts';
import { Side, Siege } from './Siege.ts';
import { newsLine, newWarrior, start, unownedCity, wancheng, watch } from './war.fixture.ts';
import { Warrior } from './warriors.ts';

// Every test begins at the same simulated moment, so that its times don't depend on when it runs.
// Tests that play a war several times set the clock back themselves.
beforeEach(() => void vi.useFakeTimers({ now: start }));

test('who watches his legion’s city being stormed has the time to save it', () => {
  const defend = (helpers: number) => {
    // The clock has moved on in the run before. Without this, the two runs would differ in their
    // hour as well as in the number of helpers.
    vi.setSystemTime(start);
    const warrior = newWarrior();
    const { commanders, teams, war } = warrior.nation;
    warrior.nation.look();
    commanders.rest();
    const city = war.cities.get(wancheng)!;
    const [foes] = [...war.legions.keys()].filter((legion) => legion !== warrior.legion);
    Object.assign(city, { owner: warrior.legion, guards: 8 });
    // Gives the foes land beside the city. Otherwise `Realm.borders` might be false for them, and
    // then `canHold` would deny them the city even after a victory.
    Object.assign(war.neighboursOf(city)[0], { owner: foes });
    const armies = [...war.armies.values()].filter(({ legion }) => legion === foes);
    for (const army of armies.slice(0, 3)) war.send(army, city.id);
    while (!city.siege) watch(warrior, 1);
    // The moment at which the siege is first seen, to within a second. The time until `hasBegun`
    // is what a player has left to react, and it must be more than 100 seconds.
    const alarmed = war.now;
    while (!city.siege.hasBegun) watch(warrior, 1);
    expect(war.now - alarmed).toBeGreaterThan(100);
    for (const army of teams.armies.slice(0, helpers)) war.send(army, city.id);
    // Three minutes have to suffice for either outcome. A siege that is still on would make the
    // owner meaningless, so its end is checked first.
    watch(warrior, 180);
    expect(city.siege).toBeNull();
    return city.owner;
  };
  const lost = defend(0);
  const saved = defend(3);
  // The first check proves that the helpers decide the fight: without them the same eight guards
  // lose the city. The second one tells who has it then. A fresh warrior can stand for the former
  // one, as both belong to the same legion.
  expect(saved).not.toBe(lost);
  expect(saved).toBe(newWarrior().legion);
});

test('whoever keeps at a city of another legion mostly takes it within some minutes', () => {
  // Lets the war run for so many seconds, picks a city that another legion holds and that may be
  // attacked just then, and tells whether the player's teams take it.
  const attackAfter = (seconds: number) => {
    vi.setSystemTime(start);
    const player = new Player('one', 1001);
    const warrior = new Warrior(player);
    const { nation, legion } = warrior;
    const { war, teams } = nation;
    watch(warrior, seconds);
    const isTarget = (city: WarCity) => city.owner > 0 && !city.siege && war.safetyOf(city, legion, false) === '';
    const city = [...war.cities.values()].find((one) => !war.holds(legion, one) && isTarget(one))!;
    nation.herald.choose(city);
    for (const army of teams.armies) march(nation, warrior, player, army, city.id);
    // At most 30 turns of 10 seconds, thus five minutes. The loop stops earlier once the city has
    // changed hands.
    for (let turn = 0; turn < 30 && city.owner !== legion; turn++) {
      watch(warrior, 10);
      const fallen = teams.armies.filter(({ status }) => status === WarCodes.WAR_TEAM_STATUS_DEAD);
      // Keeps at it as a stubborn player would: a fallen team rises again until it has used up its
      // revivals.
      for (const army of fallen) if (army.revivals < army.mostRevivals) war.revive(army);
    }
    return city.owner === legion;
  };
  // The war is entered at ten different moments, after 200, 260 and so on up to 740 seconds, so
  // that one lucky or unlucky state of the land doesn't decide the test. At least eight attacks
  // must succeed; two may fail.
  const attacks = Array.from({ length: 10 }, (_, index) => attackAfter(200 + 60 * index));
  expect(attacks.filter((isWon) => isWon).length).toBeGreaterThan(7);
});

test('a siege that the player watches ends in a good minute, and the rear of a horde comes amid it, as was told', () => {
  const fight = (isWatched: boolean) => {
    vi.setSystemTime(start);
    const warrior = newWarrior();
    const { commanders, teams, war, herald } = warrior.nation;
    warrior.nation.look();
    commanders.rest();
    // `Object.assign` returns the very city that it changes, so this is still the one in the war's
    // map and no copy.
    const city = Object.assign(war.cities.get(wancheng)!, { owner: warrior.legion, guards: 8 });
    teams.armies[0].stand(wancheng);
    war.raid(city, '黄巾军', 8);
    // Kept apart from `city.siege`, which becomes null at the end of the fight.
    const { siege } = city;
    if (isWatched) herald.look(city);
    while (!siege!.hasBegun) watch(warrior, 1);
    const counts: number[] = [];
    const announced = new Set<number>();
    // One count for each second of the fight, so the length of `counts` is its duration. The set
    // keeps each announced time once: a single entry at the end means that the announcement hasn't
    // shifted.
    while (city.siege) {
      counts.push(siege!.count(Side.Attackers));
      announced.add(campInfo(war, city, 0).robot_end_time - siege!.begins);
      watch(warrior, 1);
    }
    // The attackers can only become more when the rear joins them, so the first rise marks its
    // coming. For counts of 5, 4, 4, 6 it is second 3. The first second has no predecessor and is
    // compared with itself, which is no rise. If nobody comes, the result is -1, and the check
    // against 30 fails.
    const came = counts.findIndex((count, second) => count > (counts[second - 1] ?? count));
    // Times that aren't after the beginning are no announcement of a rear, and are left out.
    return { seconds: counts.length, came, announced: [...announced].filter((seconds) => seconds > 0) };
  };
  const watched = fight(true);
  expect(watched.seconds).toBeGreaterThan(35);
  expect(watched.seconds).toBeLessThan(90);
  expect(watched.announced).toEqual([30]);
  expect(Math.abs(watched.came - 30)).toBeLessThan(3);
  // Both fights have the same forces; only the look of the herald differs. If the watched one
  // takes 60 seconds, the other must take more than 90.
  expect(fight(false).seconds).toBeGreaterThan(1.5 * watched.seconds);
});

test('a player who hears that his teams storm a city has most of a minute to come and watch', () => {
  const warrior = newWarrior();
  const { commanders, teams, war } = warrior.nation;
  warrior.nation.look();
  commanders.rest();
  const city = unownedCity(war, 5);
  const [rival] = [...war.armies.values()].filter(({ legion }) => legion !== warrior.legion);
  for (const army of teams.armies.slice(0, 2)) war.send(army, city.id);
  // The siege may not exist yet while the teams are on their way, hence the question mark.
  while (!city.siege?.hasBegun) watch(warrior, 1);
  const begun = war.now;
  // Even an army that meets a stronger one at once stands for a while.
  city.siege.join(Object.assign(rival, { spirit: 2 }), Side.Defenders);
  // Ends with the first fallen team, or with the siege if none falls. Both limits below count from
  // the beginning of the fight, so the second one includes the time up to this fall.
  while (teams.armies.every(({ status }) => status !== WarCodes.WAR_TEAM_STATUS_DEAD) && city.siege) watch(warrior, 1);
  expect(war.now - begun).toBeGreaterThan(20);
  while (city.siege) watch(warrior, 1);
  expect(war.now - begun).toBeGreaterThan(45);
});

test('before the first blow both sides wait on the field, players in front, and a team can still be called back', () => {
  const warrior = newWarrior();
  const { commanders, teams, war, herald } = warrior.nation;
  warrior.nation.look();
  commanders.rest();
  // Eight guards are more than the field takes: six of them stand on it, and of the four raiders
  // three do. The others have to wait behind.
  const city = Object.assign(war.cities.get(wancheng)!, { owner: warrior.legion, guards: 8 });
  war.raid(city, '黄巾军', 4);
  herald.look(city);
  watch(warrior, 10);
  const siege = city.siege!;
  const standing = (side: Side) => siege.field.filter((troop) => troop.side === side);
  expect([Side.Attackers, Side.Defenders].map((side) => standing(side).length)).toEqual([3, 6]);
  const [own] = teams.armies;
  own.stand(wancheng);
  war.send(own, wancheng);
  watch(warrior, 10);
  // Place 4 is the front of the defenders before the fight. The attackers stand no further than
  // place 1, so places 2 and 3, where the fronts meet later, are still empty.
  const front = standing(Side.Defenders).filter(({ place }) => place === 4);
  expect(front.map(({ army }) => army)).toContain(own);
  // Still six, though an army has joined: it has taken the place of a guard instead of a seventh
  // one.
  expect(standing(Side.Defenders)).toHaveLength(6);
  // Nobody fights yet, and a wide gap is between them.
  expect([siege.duels.size, Math.max(...standing(Side.Attackers).map(({ place }) => place))]).toEqual([0, 1]);
  expect(war.withdraw(own)).toBe(true);
  expect(siege.armiesOf(Side.Defenders)).not.toContain(own);
});

test('the stronger army wins, and whoever falls hears why', () => {
  const warrior = newWarrior();
  const { war, herald, teams, commanders } = warrior.nation;
  warrior.nation.look();
  commanders.rest();
  const [own] = teams.armies;
  const city = unownedCity(war, 0);
  const foe = [...war.armies.values()].find(({ legion }) => legion !== warrior.legion)!;
  // Lets the player's team meet a rival of the given power eight times, and notes who wins. One
  // victory might be luck of the dice; eight in a row show that the power decides.
  const meet = (power: number) => {
    for (let time = 0; time < 8; time++) {
      const rival = new Army(9000 + time, foe.leader, 1, foe.legion, { power, heroes: [] });
      // This siege isn't entered in the city, so the war knows nothing of it and only the calls of
      // `fight` below move it on.
      const siege = new Siege(city, { legion: own!.legion, name: '' }, war.now, war.dice, () => {});
      siege.join(own, Side.Attackers);
      siege.join(rival, Side.Defenders);
      for (let second = 0; second < 20 && siege.duels.size === 0; second++) siege.fight(second);
      // The winner is settled when a duel starts, so it needn't be played to its end. If no duel
      // has come about within 20 seconds, this line throws and the test fails.
      winners.add([...siege.duels.values()][0].winner.army === own);
    }
  };
  const winners = new Set<boolean>();
  meet(own.troops.power * 0.88);
  expect([...winners]).toEqual([true]);

  // Guards tire the army until it falls, also while its leader looks on.
  city.guards = 60;
  herald.look(city);
  war.send(own, wancheng);
  const told = watch(warrior, 240).flatMap(newsLine);
  // The first line names the guards as the victors and the share of its strength that the team had
  // left; the second sums up the siege that has failed, with the number of the slain.
  expect(told).toEqual(expect.arrayContaining([expect.stringMatching(/^队伍一败于守将：连战之后仅余\d+%兵力/)]));
  expect(told).toEqual(
    expect.arrayContaining([expect.stringMatching(/^宛城久攻不下！主公麾下斩敌\d+队（.+），得功勋/)]),
  );
  // The list of duels shows the power that the tired army had left.
  const duels = duelsOf(war, own.legion).filter(({ left_profile }) => left_profile.role_id === own.leader.role_id);
  // Takes the last entry in which the left side, here the player's, has lost. Against a guard of
  // 1000, the team must be listed with less than 1100, and not with the power it set out with.
  const { left_profile: fallen, right_profile: guard } = duels.findLast(({ win_result }) => win_result === 2)!;
  expect(fallen.power).toBeLessThan(1.1 * guard.power);
});

test('a city that the player’s legion has taken is safe for an hour, and its guards are back soon', () => {
  const warrior = newWarrior();
  const { war, teams, commanders } = warrior.nation;
  commanders.rest();
  const city = unownedCity(war, 1);
  war.storm(city, warrior.legion, teams.armies.slice(0, 2));
  while (city.siege) watch(warrior, 1);
  // The truce can only be compared exactly because the loop goes by single seconds and stops in
  // the one in which the siege ends. With longer steps, part of the 3600 seconds would be gone
  // already.
  expect([city.owner, city.guards, city.truceUntil - war.now]).toEqual([warrior.legion, 0, 3600]);
  // Some 3500 seconds of the truce are left by now, so the guards don't wait for its end.
  watch(warrior, 100);
  expect(city.guards).toBeGreaterThan(0);
});

test('the guards of a city that has held out come back one by one', () => {
  const warrior = newWarrior();
  const { war, teams, commanders } = warrior.nation;
  commanders.rest();
  const city = unownedCity(war, 60);
  const most = war.rules.guardsOf(city.type, city.id);
  war.storm(city, warrior.legion, teams.armies.slice(0, 1));
  while (city.siege) watch(warrior, 1);
  // During the truce, the city only counts the guards that have outlasted the fight.
  expect(wholeCity(war, city, warrior.legion).defence_num).toBe(city.guards);
  // Exactly two guards are missing from here on, however the fight went.
  city.guards = most - 2;
  // Looks after 100, 400, 700 and 1000 seconds. One guard is back by the second look and one by
  // the third; the last look shows that their number doesn't grow beyond what the rules allow.
  const counts = [100, 300, 300, 300].map((seconds) => {
    watch(warrior, seconds);
    return city.guards - most;
  });
  expect(counts).toEqual([-2, -1, 0, 0]);
});

/** A city of the player's legion, as the fight for it has begun. */
function raided(warrior: Warrior, { guards, foes }: { guards: number; foes: number }): WarCity {
  // `raid` opens the siege at once, so it can be read without waiting for a march. Whoever calls
  // this gets the city in the first second of the fight, with all the time before it already
  // spent.
  const { war, commanders } = warrior.nation;
  commanders.rest();
  const city = Object.assign(war.cities.get(wancheng)!, { owner: warrior.legion, guards });
  war.raid(city, '黄巾军', foes);
  while (!city.siege!.hasBegun) watch(warrior, 1);
  return city;
}

test('a player whose army comes too late to help hears that the fight is over', () => {
  const player = new Player('one', 1001);
  const warrior = new Warrior(player);
  const { teams } = warrior.nation;
  warrior.nation.look();
  const city = raided(warrior, { guards: 8, foes: 1 });
  // Takes all raiders out, which leaves the defenders without an enemy while the siege itself
  // isn't closed yet.
  for (const attacker of city.siege!.armiesOf(Side.Attackers)) city.siege!.release(attacker);
  watch(warrior, 10);
  const [army] = teams.armies;
  const answers = march(warrior.nation, warrior, player, army, wancheng);
  expect(answers).toContainEqual(expect.objectContaining({ tip_msg: '出征成功，来敌已被击退！' }));
  const told = watch(warrior, 60).flatMap(newsLine);
  const news = ['【国战】宛城守住了，黄巾军已被击退！', '宛城之战已结束，队伍一就地驻守'];
  // Compares the whole list, so a missing, doubled or additional line of news fails as well, and
  // so does a wrong order. The team stays in the city though it found no fight.
  expect([told, army.city]).toEqual([news, wancheng]);
});

test('a city under attack holds out until a player is there who marches to its defence', () => {
  const player = new Player('one', 1001);
  const warrior = new Warrior(player);
  const { teams } = warrior.nation;
  const city = raided(warrior, { guards: 1, foes: 2 });
  const [army] = teams.armies;
  march(warrior.nation, warrior, player, army, wancheng);
  // The team has to be on its way before the last defender goes: it is this march for which the
  // siege stays open with nobody left on its side.
  for (const defender of city.siege!.armiesOf(Side.Defenders)) city.siege!.release(defender);
  while (army.march) watch(warrior, 1);
  expect(city.siege?.armiesOf(Side.Defenders)).toEqual([army]);
  while (city.siege) watch(warrior, 1);
  expect(city.owner).toBe(warrior.legion);
});

/** A city that one comrade of the player has set out to storm. */
function stormed({ nation, legion }: Warrior, of: { owner: number; guards: number }) {
  // Leaves the player's legion with a single attacker, so that a test can empty that side by
  // releasing him. The siege exists on return, but hasn't begun.
  const { war, commanders } = nation;
  commanders.rest();
  const city = Object.assign(war.cities.get(wancheng)!, of);
  const comrade = [...war.armies.values()].find((army) => army.legion === legion && army.isLedByServer)!;
  war.storm(city, legion, [comrade]);
  return { city, comrade };
}

test('an attack isn’t over before a player is there who marches to it', () => {
  const player = new Player('one', 1001);
  const warrior = new Warrior(player);
  const { teams } = warrior.nation;
  const { city, comrade } = stormed(warrior, { owner: 302, guards: 1 });
  while (!city.siege!.hasBegun) watch(warrior, 1);
  city.siege!.release(comrade);
  // For 29 seconds nobody attacks, and the siege must outlast them. Only then does the player set
  // out, and his march keeps it open further.
  watch(warrior, 29);
  const [army] = teams.armies;
  march(warrior.nation, warrior, player, army, wancheng);
  while (army.march) watch(warrior, 1);
  expect(city.siege?.armiesOf(Side.Attackers)).toEqual([army]);
});

test('a city that has been defended is safe soon, though a player has fallen for it', () => {
  const warrior = newWarrior();
  const { teams } = warrior.nation;
  const city = raided(warrior, { guards: 8, foes: 2 });
  const [fallen] = teams.armies;
  // Makes the team a fallen one without a fight. Adding it to the veterans lets the siege count it
  // among those who have fought there.
  fallen.stand(wancheng, WarCodes.WAR_TEAM_STATUS_DEAD);
  city.siege!.veterans.add(fallen);
  while (city.siege!.count(Side.Attackers) > 0) watch(warrior, 1);
  // Fifteen seconds are far less than the time that a beaten attacker gets for a revival, so the
  // siege mustn't wait for the fallen team here.
  watch(warrior, 15);
  expect([city.siege, city.owner]).toEqual([null, warrior.legion]);
});

test('a fight that comrades put off until the player is there tells him so, and waits for no further team', () => {
  const player = new Player('one', 1001);
  const warrior = new Warrior(player);
  const { war, teams } = warrior.nation;
  const { city } = stormed(warrior, { owner: 0, guards: 8 });
  // The fight is due in one second, so any later beginning is owed to the march that follows.
  war.begin(city.siege!, war.now + 1);
  const answers = march(warrior.nation, warrior, player, teams.armies[0], wancheng);
  expect(city.siege!.begins).toBeGreaterThan(war.now + 1);
  expect(answers).toContainEqual(expect.objectContaining({ tip_msg: '出征成功，同袍等你一到便攻城！' }));
  const { begins } = city.siege!;
  // Goes to the last second before the new beginning. The second team can't arrive in time from
  // there, and `begins` must stay as it is: the fight is put off once, not for each team.
  watch(warrior, begins - war.now - 1);
  war.send(teams.armies[1], wancheng);
  expect([teams.armies[1].march!.end > begins, city.siege!.begins]).toEqual([true, begins]);
});

test('a revived army fights on where it has fallen, as long as there is a fight', () => {
  const warrior = newWarrior();
  const { war, teams, commanders } = warrior.nation;
  const { TYPE_ATTACK, WAR_TEAM_STATUS_DEAD, WAR_TEAM_STATUS_FIGHT, WAR_TEAM_STATUS_REST } = WarCodes;
  const [army] = teams.armies;
  const city = unownedCity(war, 60);
  const waitUntilItFalls = () => {
    // The limit keeps a team that doesn't fall from blocking the test; the checks that follow
    // would then fail.
    for (let second = 0; second < 240 && army.status !== WAR_TEAM_STATUS_DEAD; second++) watch(warrior, 1);
  };
  warrior.nation.look();
  commanders.rest();
  war.send(army, wancheng);
  waitUntilItFalls();
  watch(warrior, 5);
  // With no attacker left, `ends` holds the moment at which the siege closes. The revival sets it
  // back to 0, which means that no end is due.
  expect(city.siege!.ends).toBeGreaterThan(war.now);
  war.revive(army);
  expect(army).toMatchObject({ status: WAR_TEAM_STATUS_FIGHT, task: TYPE_ATTACK, revivals: 1 });
  watch(warrior, 3);
  expect([city.siege!.ends, city.siege!.count(Side.Attackers)]).toEqual([0, 1]);
  waitUntilItFalls();
  // The leader has time to revive the army once more.
  watch(warrior, 50);
  // The siege is still there after 50 seconds and gone after 70, so the time for a revival ends
  // somewhere between. The team then rests.
  expect(city.siege).not.toBeNull();
  watch(warrior, 20);
  expect([city.siege, army.status]).toEqual([null, WAR_TEAM_STATUS_REST]);
});

test('whoever can’t be revived any more recovers at home, and keeps nobody from being revived', () => {
  const warrior = newWarrior();
  const { war, teams, commanders } = warrior.nation;
  const [army] = teams.armies;
  const city = unownedCity(war, 60);
  const fight = () => {
    for (let second = 0; second < 120 && army.status !== WarCodes.WAR_TEAM_STATUS_REST; second++) watch(warrior, 1);
  };
  commanders.rest();
  war.storm(city, warrior.legion, [army]);
  // Set after the storm has begun, so that the team enters the fight with its revivals used up and
  // goes to rest as soon as it falls.
  army.revivals = 5;
  fight();
  expect(teams.info.my_teams[0]).toMatchObject({ city_id: 0, cur_revive_times: 0 });
  // An army that comes back to the same fight has no new revivals.
  war.revive(army);
  war.storm(city, warrior.legion, [army]);
  // At home the count was shown as 0, but the siege is the same, and with it the five revivals are
  // back. Otherwise a team could gain new ones by leaving and returning.
  expect(army.revivals).toBe(5);
});

describe('on the three lanes', () => {
  /** A fight with armies on the lanes, as many for each side as the lists say. */
  const siegeWith = (attackers: number[], defenders: number[]) => {
    const { war } = newWarrior().nation;
    const city = war.cities.get(wancheng)!;
    const siege = new Siege(city, { legion: 0, name: '' }, 0, war.dice, () => {});
    const stand = (side: Side, lane: number, place: number) => {
      // The length of the field grows with each army, so every guard gets a number of his own.
      const army = war.guard(city, siege.field.length);
      // Goes past `join`, which would choose lane and place itself. With `cameFrom` equal to the
      // place and `arrives` at 0, nobody is moving at the start.
      siege.field.push({ army, side, lane, place, cameFrom: place, arrives: 0 });
    };
    for (const lane of [1, 2, 3]) {
      // Lanes count from 1, the lists from 0. Attackers stand on 2, 1, 0 and defenders on 3, 4, 5,
      // so that the two fronts touch between 2 and 3.
      for (let index = 0; index < attackers[lane - 1]; index++) stand(Side.Attackers, lane, 2 - index);
      for (let index = 0; index < defenders[lane - 1]; index++) stand(Side.Defenders, lane, 3 + index);
    }
    return siege;
  };

  test('nobody queues on one lane while enemies wait on another', () => {
    const siege = siegeWith([1, 1, 1], [0, 0, 3]);
    for (let second = 1; second < 20 && siege.duels.size < 3; second++) siege.fight(second);
    // Duels are keyed by their lane. All three defenders began on lane 3, so two of them must have
    // changed to lanes 1 and 2.
    expect([...siege.duels.keys()].sort()).toEqual([1, 2, 3]);
  });

  test('who queues where nobody is left to fight goes to where the last enemy is; the first holds the lane', () => {
    const siege = siegeWith([1, 3, 0], [1, 0, 0]);
    for (let second = 1; second <= 3; second++) siege.fight(second);
    const lanesOfAttackers = siege.field.filter(({ side }) => side === Side.Attackers).map(({ lane }) => lane);
    // Two of the three attackers on lane 2 have gone over to lane 1, where the only defender is;
    // one stays behind.
    expect(lanesOfAttackers.sort()).toEqual([1, 1, 1, 2]);
  });

  test('a player doesn’t stand idle before an empty lane while the last enemy fights on another', () => {
    const siege = siegeWith([0, 1, 0], [1, 2, 2]);
    // Relies on the order in which the field was filled, lane by lane: the first defender stands
    // alone on lane 1, the second in front on lane 2.
    const [idle, revived] = siege.armiesOf(Side.Defenders);
    for (const army of [idle, revived]) army.isLedByServer = false;
    siege.release(revived);
    siege.fight(1);
    siege.join(revived, Side.Defenders);
    siege.fight(2);
    const linedUp = siege.field.filter(({ lane, side }) => lane === 2 && side === Side.Defenders);
    // The only attacker is on lane 2, so both armies of the player must have come there. Guards
    // may stand beside them, in whatever order.
    expect(linedUp.map(({ army }) => army)).toEqual(expect.arrayContaining([idle, revived]));
  });
});

test('who plays has his share of a fight to which his legion sends many', () => {
  const warrior = newWarrior();
  const { war, teams } = warrior.nation;
  const city = unownedCity(war, 8);
  const comrades = [...war.armies.values()].filter(
    ({ legion, isLedByServer }) => legion === warrior.legion && isLedByServer,
  );
  // The player's team is last in the list, behind six comrades, and must still get to strike
  // within a minute.
  war.storm(city, warrior.legion, [...comrades.slice(0, 6), teams.armies[0]]);
  watch(warrior, 60);
  expect(war.kills.get(warrior.roleId)).toBeGreaterThan(0);
});

test('who comes to a fight that is on goes before comrades who only wait there', () => {
  const warrior = newWarrior();
  const { war, teams, commanders } = warrior.nation;
  commanders.rest();
  const city = unownedCity(war, 12);
  const comrades = war.armiesOfLegion(warrior.legion).filter(({ isLedByServer }) => isLedByServer);
  war.storm(city, warrior.legion, comrades.slice(0, 8));
  while (!city.siege!.hasBegun) watch(warrior, 1);
  watch(warrior, 5);
  const [own] = teams.armies;
  // The siege is on already, so this adds the team to it instead of opening another.
  war.storm(city, warrior.legion, [own]);
  watch(warrior, 5);
  const { field } = city.siege!;
  const { lane } = field.find(({ army }) => army === own)!;
  const line = field.filter((troop) => troop.lane === lane && troop.side === Side.Attackers);
  // At most one comrade may stand before the team in its line. The result can't be -1, as the lane
  // was read from the team's own entry.
  expect(line.findIndex(({ army }) => army === own)).toBeLessThan(2);
});

test('sixty armies end their fight on three lanes, whoever stands where', () => {
  const warrior = newWarrior();
  const { war } = warrior.nation;
  const city = unownedCity(war, 25);
  // Takes the first 35 armies of whatever legion, as only their number matters: with the 25 guards
  // they make sixty.
  war.storm(city, warrior.legion, [...war.armies.values()].slice(0, 35));
  const { siege } = city;
  expect(siege!.count(Side.Attackers) + siege!.count(Side.Defenders)).toBe(60);
  // Advances the war itself, without a player who watches. The comparison with the first siege
  // also ends the loop if another one has followed, and the check below would then fail.
  for (let second = 0; second < 600 && city.siege === siege; second++) war.advance(war.now + 1);
  expect(city.siege).toBeNull();
});
