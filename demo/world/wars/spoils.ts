/**
 * What the national war brings a legion and its members: the yield and the specialities of cities, the treasury, posts
 * and salaries.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { RankKeys } from '#core/constants/RankKeys';
import { p_kv } from '#core/net/sharedRecords';
import { FamilyDataCenter } from '#modules/legion/family/FamilyDataCenter';
import { m_war_family_view_toc, m_war_family_view_tos } from '#modules/legion/family/familyMessages';
import { WarFamilyTitleVO } from '#modules/wars/war/WarFamilyTitleVO';
import * as legion from '#modules/wars/war/warMessages';
import { SiegeResult } from '#modules/wars/wars/WarCodes';
import {
  m_wars_city_fight_result_toc,
  m_wars_family_city_fetch_toc,
  m_wars_family_city_toc,
  m_wars_family_city_tos,
  p_war_family_city,
} from '#modules/wars/wars/warsMessages';
import { type Answers, feature, type Player, perPeriod, perPlayer } from '../../server/World.ts';
import { celebrated, type Price, pay, reward, shortage, stacksOf, summed, times } from '../costs.ts';
import { endings, settle } from '../endings.ts';
import { legionFor } from '../legion/legions.ts';
import { sendGoods } from '../people/letter.ts';
import { refusal } from '../refusal.ts';
import { hasPlayedToday } from '../stages.ts';
import { serverDayOf } from '../start/serverDays.ts';
import { dateOf, endOfDay, endOfWeek, hour, midnight, now, today } from '../time.ts';
import { mostRallies } from './Camps.ts';
import type { Front } from './Front.ts';
import { fightHelp } from './help.ts';
import { killInfo, killsOfDay, takeAllKillRewards, takeKillReward } from './kills.ts';
import { affairsLevel, holdersOf, privilegesOf } from './posts.ts';
import type { WarCity } from './Realm.ts';
import { boxes, boxHours, boxPrice, cityWarDay, salaryHour, salaryOf, specialityHours, warPlaces } from './settings.ts';
import { specialCities, specialDay } from './specialCities.ts';
import type { War } from './War.ts';
import { turnTo } from './warMap.ts';
import { inNation, inWar, type Warrior, warriorOf } from './warriors.ts';

const longestGrowth = 24;
/** For how many seconds the list of fights holds still after a player has opened it, so that he can choose one. */
const secondsToRead = 40;

/** How often the clock has shown one of these hours, in all days until now. The number changes with each of them. */
function timesStruck(hours: readonly number[]): number {
  const time = (now() - midnight(today())) / hour;
  return hours.length * today() + hours.filter((begin) => begin <= time).length;
}

/**
 * Returns the times at which the clock has shown one of these hours since the last call for this player, also while he
 * was away.
 */
function clockOf(hours: readonly number[]): (player: Player) => number[] {
  const askedAt = perPlayer(() => ({ time: now() }));
  return (player) => {
    const last = askedAt(player);
    const since = last.time;
    last.time = now();
    const dates = Array.from({ length: today() - dateOf(since) + 1 }, (_, index) => dateOf(since) + index);
    const struck = dates.flatMap((date) => hours.map((begin) => midnight(date) + begin * hour));
    return struck.filter((time) => since < time && time <= last.time);
  };
}

/** Whether the player has seen the country at peace. Then he is told once that its cities are fought for. */
const knownAtPeace = perPlayer(() => ({ value: false }));

function isWarNews(player: Player): boolean {
  const isPeace = serverDayOf(player) < cityWarDay;
  const known = knownAtPeace(player);
  const isNews = known.value && !isPeace;
  known.value = isPeace;
  return isNews;
}

// ---- cities ----

/** When the player last took each city's yield, and when he came back to all of them. */
const takenOf = perPlayer(() => new Map<WarCity, number>());
const cameBack = perPlayer((player) => (hasPlayedToday(player) ? now() : 0));
/** For how many hours the cities had grown when he came back. */
const hoursAway = 5;

const held = ({ war }: Front, { legion }: Warrior) => war.citiesOf(legion).filter(({ owner }) => owner === legion);

/** When the player joined his legion. What has grown in its cities before isn't his. */
const joinedAt = (player: Player) => legionFor(player)?.member(player.id)?.join_time ?? 0;

/** For how many seconds a city's yield has grown for the player. */
function growingFor({ now: time }: War, city: WarCity, player: Player): number {
  const taken = takenOf(player).get(city) ?? cameBack(player) - hoursAway * hour;
  return time - Math.max(city.since, taken, joinedAt(player));
}

const hoursOf = (war: War, city: WarCity, player: Player) =>
  Math.min(longestGrowth, Math.floor(growingFor(war, city, player) / hour));

/** How many hours of yield a city has for the player, since his legion has held it and from earlier times. */
interface Growth {
  readonly war: War;
  readonly legion: number;
  readonly since: number;
  readonly hours: number;
  readonly earlier: number;
}

const growthOf = perPlayer(() => new Map<WarCity, Growth>());

const hoursIn = ({ hours, earlier }: Growth) => Math.min(longestGrowth, hours + earlier);

/** Sends the player what has grown for him in the cities of a legion that he has left, in all wars. */
function sendGrown(legion: number, player: Player): void {
  const growth = growthOf(player);
  const left = [...growth].filter(([, { legion: earner }]) => earner !== legion);
  if (left.length === 0) return;
  for (const [city] of left) growth.delete(city);
  const gains = left
    .filter(([, grown]) => hoursIn(grown) > 0)
    .flatMap(([city, grown]) => grown.war.rules.yieldOf(city.type, hoursIn(grown)));
  settle(player, { name: '军团领地', claim: () => reward(player, summed(gains)) });
}

/** The yield that waits for the player in each city. It stays his when his legion loses the city. */
function grownFor(front: Front, warrior: Warrior, player: Player): p_war_family_city[] {
  const { war } = front;
  const { legion } = warrior;
  sendGrown(legion, player);
  const growth = growthOf(player);
  const own = held(front, warrior);
  for (const city of own) {
    const last = growth.get(city);
    const isNew = last !== undefined && last.since !== city.since;
    const earlier = isNew ? last.earlier + last.hours : (last?.earlier ?? 0);
    growth.set(city, { war, legion, since: city.since, hours: hoursOf(war, city, player), earlier });
  }
  return [...growth].flatMap(([city, grown]) => {
    const isHeld = own.includes(city);
    const acc_hour = hoursIn(grown);
    const isHere = war.cities.get(city.id) === city;
    if (!isHere || !(isHeld || acc_hour > 0)) return [];
    return new p_war_family_city({ city_id: city.id, capture_time: isHeld ? grown.since : 0, acc_hour });
  });
}

export function collect(front: Front, cityId: number, warrior: Warrior, player: Player): Answers {
  const { war } = front;
  const grown = grownFor(front, warrior, player).filter(
    ({ city_id, acc_hour }) => acc_hour > 0 && (cityId === 0 || city_id === cityId),
  );
  if (grown.length === 0) return refusal('暂无可领取的奖励');
  const isHome = front === warrior.nation;
  const share = isHome ? 1 + privilegesOf(player, war, warrior.legion).cityYield / 10_000 : 1;
  const gains = summed(
    grown.flatMap(({ city_id, acc_hour }) => war.rules.yieldOf(war.cities.get(city_id)!.type, acc_hour)),
  ).map(([item, count]): Price => [item, Math.floor(share * count)]);
  for (const { city_id } of grown) {
    const city = war.cities.get(city_id)!;
    // The hour that has begun isn't lost, but goes on.
    takenOf(player).set(city, war.now - (growingFor(war, city, player) % hour));
    growthOf(player).delete(city);
  }
  const city_list = grown.map((city) => new p_war_family_city({ ...city, acc_hour: 0 }));
  return [new m_wars_family_city_fetch_toc({ war_type: war.type, city_list }), ...reward(player, gains)];
}

// ---- specialities ----

/** How many times their specialities cities give by the emperor's sacrifice, for as long as they have them. */
export const ratesOf = perPeriod(specialDay)(() => new Map<number, number>());

export function specialityList({ war }: Front, player: Player) {
  return new legion.m_war_city_speciality_toc({
    list: [...specialCities(war)].map(([{ id, owner, type }, speciality]) => {
      return new legion.p_war_city_speciality({
        city_id: id,
        owner_id: owner,
        type: type === GameConst.WARS_CITY_TYPE_DU ? 1 : 0,
        rate: ratesOf(player).get(id) ?? 1,
        rewards: stacksOf([speciality]),
      });
    }),
  });
}

/**
 * What the player will get at the next hour in which specialities are handed out, as it was when he was last seen: his
 * legion's cities and the sacrifice may change until then.
 */
const awaitedBy = perPlayer((player) => ({ gains: [] as readonly Price[], day: specialDay(), rates: ratesOf(player) }));
const specialTimes = clockOf(specialityHours);

function specialGains(player: Player, time: number, rates: ReadonlyMap<number, number>): Price[] {
  const { nation, legion: own } = warriorOf(player);
  return [...specialCities(nation.war, time)]
    .filter(([{ owner, since }]) => owner > 0 && owner === own && since <= time)
    .map(([{ id }, [item, count]]): Price => [item, count * (rates.get(id) ?? 1)]);
}

/** Sends the specialities of the hours that have come since the last call, also of those that the player has missed. */
function handOutSpecialities(player: Player): Answers {
  const awaited = awaitedBy(player);
  const gains = specialTimes(player).flatMap((time, index) => {
    if (index === 0) return awaited.gains;
    // At the day's last hour the specialities move to other cities, so the moment before counts.
    const before = time - 1;
    return specialGains(player, before, specialDay(before) === awaited.day ? awaited.rates : new Map());
  });
  const rates = ratesOf(player);
  Object.assign(awaited, { gains: specialGains(player, now(), rates), day: specialDay(), rates });
  if (gains.length === 0) return undefined;
  return sendGoods(player, '城池特产', '军团所占城池的特产已送到，请主公笑纳。', summed(gains));
}

// ---- the treasury ----

/**
 * How many boxes of each level were drawn since the treasury was last filled. More cities fill it with more boxes, and
 * the worst never run out.
 */
const drawnOf = perPeriod(() => timesStruck(boxHours))(() => new Map<number, number>());
const endless = -1;

function stockOf(player: Player, cities: number, level: number): number {
  if (level === 1) return endless;
  return Math.max(0, Math.ceil((cities * (6 - level)) / 2) - (drawnOf(player).get(level) ?? 0));
}

const boxList = (front: Front, warrior: Warrior, player: Player) => {
  const cities = held(front, warrior).length;
  return boxes.map(({ level }) => new p_kv({ key: level, val: stockOf(player, cities, level) }));
};

function draw(front: Front, num: number, warrior: Warrior, player: Player): Answers {
  if (warrior.legion === 0) return refusal('请先加入军团');
  if (num !== 1 && num !== 10) return refusal('请选择抽取次数');
  const price: Price = [boxPrice[0], boxPrice[1] * num];
  const paid = pay(player, [price]);
  if (!paid) return shortage(player, [price]);
  const gains: Price[] = [];
  let last = 0;
  for (let count = 0; count < num; count++) {
    const filled = boxList(front, warrior, player).filter(({ val }) => val !== 0);
    // The square root makes the good boxes, which come first, rarer.
    const { key } = filled[Math.floor(Math.sqrt(front.war.dice.next()) * filled.length)];
    drawnOf(player).set(key, (drawnOf(player).get(key) ?? 0) + 1);
    last = boxes.findIndex(({ level }) => level === key);
    gains.push(...boxes[last].gains);
  }
  // Opened boxes are shown in a dialog, also if they hold a single thing.
  return [...paid, new legion.m_war_family_box_lottery_toc({ pos: last + 1 }), ...celebrated(reward(player, gains))];
}

// ---- posts ----

function titleList(front: Front, warrior: Warrior, player: Player) {
  const members = legionFor(player)?.info.members ?? [];
  const affairs_level = affairsLevel(front.war, warrior.legion);
  const list = holdersOf(player).flatMap(({ title, role }) => {
    const member = members.find(({ role_id }) => role_id === role);
    if (!member || affairs_level === 0) return [];
    const { role_id, head, role_name } = member;
    return new legion.p_war_family_title({ title_id: title, role_id, head, role_name });
  });
  return new legion.m_war_family_title_list_toc({ affairs_level, list });
}

const topPost = () => WarFamilyTitleVO.getVo(ConfigManager.getWarFamilyTitle(1, 1)!);

/** Gives a member a post, in place of the one that he had. */
function appoint(front: Front, request: legion.m_war_family_set_title_tos, warrior: Warrior, player: Player): Answers {
  const { role_id, title_id } = request;
  const own = legionFor(player);
  if (own?.member(player.id)?.family_title !== FamilyDataCenter.FAMILY_TITLE_OWNER) {
    return refusal('只有军团长可任免官职');
  }
  if (!own.member(role_id)) return refusal('该玩家已不在军团中');
  if (affairsLevel(front.war, warrior.legion) === 0) return refusal('军团尚未激活官职');
  const holders = holdersOf(player);
  const others = holders.filter(({ title, role }) => role !== role_id && title !== title_id);
  holders.splice(0, holders.length, ...others, ...(title_id > 0 ? [{ title: title_id, role: role_id }] : []));
  // The post changes how often a team can be revived.
  return [new legion.m_war_family_set_title_toc(), titleList(front, warrior, player), front.teams.info];
}

// ---- places and posts, by mail ----

endings.push(
  {
    name: '杀敌榜',
    endFor: endOfDay,
    claim: (player) => takeAllKillRewards(warriorOf(player).nation.war, player),
    lists: [warPlaces(RankKeys.RANK_KEY_WAR_KILL)],
  },
  { name: '一统天下', endFor: endOfWeek, lists: [warPlaces(RankKeys.RANK_KEY_FAMILY_WAR_CITY_SCORE)] },
);

/**
 * How many salaries a player is owed since the last call. The legion and the emperor pay at the same hour, each with a
 * count of its own.
 */
export const paydays = (): ((player: Player) => number) => {
  const paydaysOf = clockOf([salaryHour]);
  return (player) => paydaysOf(player).length;
};
const salariesOwed = paydays();

function paySalary(player: Player, front: Front, warrior: Warrior): Answers {
  const owed = salariesOwed(player);
  const level = affairsLevel(front.war, warrior.legion);
  const hasPost = holdersOf(player).some(({ role }) => role === player.id);
  return owed > 0 && hasPost && level > 0
    ? sendGoods(player, '军团俸禄', '主公在军团中身居官职，俸禄已送到。', times(salaryOf(level), owed))
    : undefined;
}

function payOut(player: Player): Answers {
  const warrior = warriorOf(player);
  // Notes what has grown until now: a city that falls is gone from the legion's list.
  grownFor(warrior.nation, warrior, player);
  // Begins the count of the new day, for which the victories of others have to be noted at midnight.
  killsOfDay(warrior.nation.war, player);
  return paySalary(player, warrior.nation, warrior);
}

/** What the legion's hall shows of the war. */
function overview(front: Front, warrior: Warrior, player: Player) {
  const { war, camps, rules } = { ...front, rules: front.war.rules };
  const level = war.legions.get(warrior.legion)?.level ?? 0;
  const kinds = [GameConst.WARS_CITY_TYPE_GUANAI, GameConst.WARS_CITY_TYPE_XIAN, GameConst.WARS_CITY_TYPE_DU];
  const rallies = camps.of(warrior.legion).length;
  return new m_war_family_view_toc({
    cur_city_num: held(front, warrior).length,
    max_city_num: kinds.reduce((sum, kind) => sum + rules.mostCities(level, kind), 0),
    cur_declare_times: rallies,
    max_declare_times: mostRallies,
    cur_assemble_times: rallies,
    max_assemble_times: mostRallies,
    affairs_level: affairsLevel(front.war, warrior.legion),
    title_id: holdersOf(player).find(({ role }) => role === player.id)?.title ?? 0,
  });
}

export const familyCities = inWar((front, { war_type }, warrior, player) => {
  return new m_wars_family_city_toc({ war_type, city_list: grownFor(front, warrior, player) });
});

export const warSpoils = feature()
  .happens(5, handOutSpecialities)
  .happens(5, payOut)
  .answer(m_wars_family_city_tos, familyCities)
  .answer(
    legion.m_war_family_city_fetch_tos,
    inNation((front, { city_id }, warrior, player) => collect(front, city_id, warrior, player)),
  )
  .answer(
    legion.m_war_city_speciality_tos,
    inNation((front, _, __, player) => specialityList(front, player)),
  )
  .answer(
    legion.m_war_kill_info_tos,
    inNation(({ war }, _, __, player) => killInfo(war, player)),
  )
  .answer(
    legion.m_war_kill_fetch_tos,
    inNation(({ war }, { key }, _, player) => takeKillReward(war, key, player)),
  )
  .answer(
    legion.m_war_family_box_info_tos,
    inNation((front, _, warrior, player) =>
      warrior.legion > 0
        ? new legion.m_war_family_box_info_toc({ box_list: boxList(front, warrior, player) })
        : refusal('请先加入军团'),
    ),
  )
  .answer(
    legion.m_war_family_box_lottery_tos,
    inNation((front, { num }, warrior, player) => draw(front, num, warrior, player)),
  )
  .answer(
    legion.m_war_family_box_rewards_tos,
    inNation((_, { key }) => {
      const rewards = stacksOf(boxes.find(({ level }) => level === key)?.gains ?? []);
      return new legion.m_war_family_box_rewards_toc({ rewards });
    }),
  )
  .answer(
    legion.m_war_family_title_list_tos,
    inNation((front, _, warrior, player) => titleList(front, warrior, player)),
  )
  .answer(legion.m_war_family_set_title_tos, inNation(appoint))
  .answer(
    legion.m_war_fight_help_tos,
    // Whoever asks for this list has opened a screen of the national war.
    inNation((front, _, warrior, player) => {
      front.herald.readsUntil = front.war.now + secondsToRead;
      return [...turnTo(front, warrior, player), fightHelp(front.war, warrior.legion)];
    }),
  )
  .answer(
    legion.m_war_city_area_tos,
    inNation((_, __, ___, player) => new legion.m_war_city_area_toc({ is_open: isWarNews(player) })),
  )
  .answer(
    m_war_family_view_tos,
    inNation((front, _, warrior, player) => overview(front, warrior, player)),
  )
  .opensWith(ModuleCommand.OPEN_WAR_FAISED_DIALOG, (player) => {
    const warrior = warriorOf(player);
    return new legion.m_war_family_box_info_toc({ box_list: boxList(warrior.nation, warrior, player) });
  })
  .opensWith(ModuleCommand.OPEN_WAR_POSITION_INFO_DIALOG, topPost)
  .opensWith(ModuleCommand.OPEN_WAR_REN_MIAN_DIALOG, topPost)
  .opensWith(ModuleCommand.OPEN_WAR_LOCK_DIALOG, () => 8)
  .opensWith(ModuleCommand.OPEN_WAR_DECLARE_DIALOG, () => 30)
  .opensWith(ModuleCommand.OPEN_WAR_LOCK_AWARD_DIALOG, () => ({ rewards: stacksOf(boxes[0].gains) }))
  .opensWith(ModuleCommand.OPEN_WAR_END_DIALOG, () => {
    const counts = { atk_lost: 6, atk_rest: 3, dfs_lost: 16, dfs_rest: 0 };
    return new m_wars_city_fight_result_toc({
      war_type: GameConst.MATCH_TYPE_WAR,
      city_id: 8,
      result: SiegeResult.Taken,
      ...counts,
    });
  });
