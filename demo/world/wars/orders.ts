/** What players order their teams to do, and officers their legion. */
import type { Message } from '#core/net/codec';
import { p_war_notice } from '#core/net/sharedRecords';
import { DateUtil } from '#core/util/DateUtil';
import { m_common_tips_toc } from '#modules/items/common/commonMessages';
import { byHand, WarCodes } from '#modules/wars/wars/WarCodes';
import * as wars from '#modules/wars/wars/warsMessages';
import { type Answers, feature, messagesIn, type Player } from '../../server/World.ts';
import { pay, reward, shortage } from '../costs.ts';
import { isOfficer } from '../legion/legions.ts';
import { remark } from '../people/chatAnswers.ts';
import { promisesFor } from '../people/replies.ts';
import { refusal } from '../refusal.ts';
import { roleOf } from '../role.ts';
import type { Army } from './Army.ts';
import { mostRallies } from './Camps.ts';
import { waitForDeputy } from './camp.ts';
import { chooseBlessing } from './conquest.ts';
import type { Front } from './Front.ts';
import { Side, type Siege } from './Siege.ts';
import { revivalPrice } from './settings.ts';
import type { War } from './War.ts';
import { inWar, knownWarrior, type Warrior } from './warriors.ts';

const onlyOfficers = (what: string) => refusal(`只有军团长、副军团长可${what}`);

// ---- teams ----

/**
 * Sends an army to a city. It costs forage, or stamina between servers; in a legion's trials it is free, and others
 * march along. Returns what the player has paid, or undefined if he can't.
 */
export function setOut(front: Front, army: Army, cityId: number): Message[] | undefined {
  const { war, commanders } = front;
  const { stamina, heroesOf } = front.teams;
  const city = war.cities.get(cityId)!;
  if (war.rules.levelOf) {
    war.send(army, cityId);
    commanders.follow(army.legion, city);
    return [];
  }
  const isRested = stamina?.spend(heroesOf(army)) ? [] : undefined;
  const paid = stamina ? isRested : front.teams.feed(army);
  if (paid) war.send(army, cityId);
  if (paid && !war.holds(army.legion, city)) commanders.follow(army.legion, city);
  return paid;
}

/**
 * What his comrades at the city do until the player's army is there, as he reads it after the order. `isMoved`: the
 * fight waits for him, or begins earlier for his sake.
 */
function promiseOf({ war }: Front, siege: Siege, legion: number, isMoved: boolean): string {
  if (!siege.hasBegun && !isMoved) return '';
  const isRepelled = siege.count(Side.Attackers) === 0;
  if (war.holds(legion, war.cities.get(siege.city)!)) return isRepelled ? '，来敌已被击退！' : '，守军死守待援！';
  return isMoved ? '，同袍等你一到便攻城！' : '';
}

export function march(front: Front, warrior: Warrior, player: Player, army: Army, cityId: number): Answers {
  const { war, isFought, teams } = front;
  if (warrior.legion === 0) return refusal('加入军团,才能参加国战');
  if (!isFought) return refusal('休战期间无法出兵');
  if (front.teams.isHosted) return refusal('托管中不可操作！');
  const rally = front.camps.at(warrior.legion, cityId);
  // Nobody takes a capital alone. An army that is sent to one where its legion gathers joins the rally.
  if (rally && !rally.city.siege && war.rules.needsRally(rally.city.type)) {
    const joined = joinCamp(front, warrior, player, cityId, army.team);
    return isRefused(joined)
      ? joined
      : [joined ?? [], new m_common_tips_toc({ tip_msg: '已入驻大营，届时一同总攻' })].flat();
  }
  const obstacle = war.obstacle(army, war.cities.get(cityId));
  if (obstacle) return refusal(obstacle);
  const level = war.rules.levelOf?.(cityId) ?? 0;
  if (roleOf(player).attr.level < level) return refusal(`${level}级解锁`);
  const missing = () => (teams.stamina ? refusal('部队体力不足') : shortage(player, [teams.provisionsFor([army])]));
  const siege = war.cities.get(cityId)?.siege;
  const before = siege?.begins ?? 0;
  const paid = setOut(front, army, cityId);
  if (!paid) return missing();
  const promise = siege ? promiseOf(front, siege, warrior.legion, siege.begins !== before) : '';
  const arrival = `，${DateUtil.GetMS(army.march!.end - war.now)}后到达`;
  return [...paid, new m_common_tips_toc({ tip_msg: `出征成功${promise || arrival}` })];
}

const ofDead = 1;
const ofResting = 2;

function revive(front: Front, request: wars.m_wars_team_revive_tos, warrior: Warrior, player: Player): Answers {
  const { op_type, team_id, war_type } = request;
  const { WAR_TEAM_STATUS_DEAD, WAR_TEAM_STATUS_REST } = WarCodes;
  const status = { [ofDead]: WAR_TEAM_STATUS_DEAD, [ofResting]: WAR_TEAM_STATUS_REST }[op_type];
  const armies = team_id.flatMap((id) => front.teams.find(id) ?? []).filter((army) => army.status === status);
  if (armies.length === 0) return refusal('没有需要复活的部队');
  if (op_type === ofDead && armies.some(({ revivals, mostRevivals }) => revivals >= mostRevivals))
    return refusal('复活次数已达上限');
  const price = revivalPrice(armies.length);
  const paid = pay(player, [price]);
  if (!paid) return shortage(player, [price]);
  for (const army of armies) warrior.frontOfArmy(army, front).war.revive(army);
  return [...paid, new wars.m_wars_team_revive_toc({ war_type, op_type, team_id })];
}

// ---- rallies ----

/** When the clock next shows this hour, in server seconds. */
function nextTime(hour: number): number {
  const time = new Date();
  time.setHours(hour, 0, 0, 0);
  if (time.getTime() <= Date.now()) time.setDate(time.getDate() + 1);
  return Math.floor(time.getTime() / 1000);
}

function declare(front: Front, request: wars.m_wars_operate_tos, warrior: Warrior, player: Player): Answers {
  const { war, camps, commanders, teams } = front;
  const { city_id, auto_attack_hour, team_list } = request;
  const city = war.cities.get(city_id);
  if (!city) return refusal('没有该城池');
  if (!isOfficer(player)) return onlyOfficers('进行集结');
  if (camps.at(warrior.legion, city_id)) return refusal('该城池已在集结中');
  if (camps.of(warrior.legion).length >= mostRallies) return refusal('集结数量已达上限');
  const danger = war.safetyOf(city, warrior.legion, true);
  if (danger) return refusal(danger);
  const armies = team_list.flatMap((team) => teams.find(team) ?? []);
  if (armies.some(({ canTurn }) => !canTurn)) return refusal('请选择空闲部队');
  const paid = teams.provide(armies);
  if (!paid) return shortage(player, [teams.provisionsFor(armies)]);
  const { role_id, role_name, head } = roleOf(player).base;
  const leader = { role_id, role_name, head, level: roleOf(player).attr.level };
  const rally = camps.declare(city, warrior.legion, leader, auto_attack_hour < byHand ? nextTime(auto_attack_hour) : 0);
  for (const army of armies) camps.join(rally, army);
  commanders.gather(rally);
  if (rally.attacksAt === 0) waitForDeputy(front, player, rally);
  const name = war.nameOf(city_id);
  const comrades = rally.armies.filter(({ isLedByServer }) => isLedByServer).map(({ leader }) => leader.role_id);
  if (name) remark(player, promisesFor(name), comrades);
  return paid;
}

function joinCamp({ camps, teams }: Front, warrior: Warrior, player: Player, cityId: number, team: number): Answers {
  const rally = camps.at(warrior.legion, cityId);
  const army = teams.find(team);
  if (cityId > 0 && !rally) return refusal('该集结已结束');
  if (!army?.canTurn) return refusal('请选择空闲部队');
  const paid = teams.provide([army]);
  if (!paid) return shortage(player, [teams.provisionsFor([army])]);
  if (rally) camps.join(rally, army);
  else camps.wait(army);
  return paid;
}

function dismiss({ war, camps }: Front, player: Player, roleId: number, team: number): Answers {
  if (!isOfficer(player)) return onlyOfficers('遣散部队');
  const army = war.armyLedBy(roleId, team);
  return army && camps.leave(army) ? [] : refusal('该部队已不在大营中');
}

// ---- all that is done with a city ----

function giveUp({ war }: Front, warrior: Warrior, player: Player, cityId: number): Answers {
  const city = war.cities.get(cityId);
  if (!isOfficer(player)) return onlyOfficers('放弃城池');
  if (!city || city.owner !== warrior.legion) return refusal('军团未占领该城池');
  if (city.siege) return refusal('城池正在交战，无法放弃');
  war.giveUp(city);
  return [];
}

export function openChest(war: War, player: Player, cityId: number): Answers {
  const city = war.cities.get(cityId);
  if (!city?.hasChest) return refusal('没有可领取的奖励');
  city.hasChest = false;
  war.changed(city);
  return reward(player, war.rules.yieldOf(city.type, 2));
}

function operate(front: Front, request: wars.m_wars_operate_tos, warrior: Warrior, player: Player): Answers {
  const { op_type, city_id, team_id, target_id } = request;
  const { war, camps, teams } = front;
  const army = teams.find(team_id);
  const rally = camps.at(warrior.legion, city_id);
  switch (op_type) {
    case WarCodes.TYPE_ATTACK:
    case WarCodes.TYPE_DEFEND:
      return army ? march(front, warrior, player, army, city_id) : refusal('请选择出征队伍');
    case WarCodes.TYPE_RETREAT:
      return army && (camps.leave(army) || war.withdraw(army)) ? [] : refusal('已在沙场上的部队无法撤回');
    case WarCodes.TYPE_CHEHUI:
      return army && camps.leave(army) ? [] : refusal('该部队已不在大营中');
    case WarCodes.TYPE_GIVE_UP:
      return giveUp(front, warrior, player, city_id);
    case WarCodes.TYPE_DECLARE_WAR:
      return declare(front, request, warrior, player);
    case WarCodes.TYPE_JIESAN_CAMP:
      if (!isOfficer(player)) return onlyOfficers('解散集结');
      if (!rally) return refusal('该集结已结束');
      camps.dissolve(rally);
      return [];
    case WarCodes.TYPE_QIANSAN:
      return dismiss(front, player, target_id, team_id);
    case WarCodes.TYPE_JOIN_CAMP:
      return joinCamp(front, warrior, player, city_id, team_id);
    case WarCodes.TYPE_SELECT_BLESS:
      return chooseBlessing(front, player, request.args[0]);
    case WarCodes.TYPE_FETCH_MISSION_REWARD:
      return openChest(war, player, city_id);
    case WarCodes.TYPE_NOT_NOTICE:
      return order(front, warrior, player, city_id);
    default:
      return refusal('暂不支持该操作');
  }
}

const isRefused = (answers: Answers) => !Array.isArray(answers);

// ---- orders to the legion ----

const longestTitle = 7;
const longestText = 20;

type Words = Pick<p_war_notice, 'title' | 'content'>;

/**
 * Marks a city as the target of the legion, with words for its members if there are any. Without `words`, the order is
 * withdrawn.
 */
function order({ war }: Front, warrior: Warrior, player: Player, cityId: number, words?: Words): Answers {
  const city = war.cities.get(cityId);
  const info = war.legions.get(warrior.legion)?.info;
  if (!city || !info) return refusal('没有该城池');
  if (!isOfficer(player)) return onlyOfficers('发布军令');
  const { title = '', content = '' } = words ?? {};
  if (title.length > longestTitle || content.length > longestText) return refusal('文字超过上限');
  const { family_id, family_name } = info;
  const { head } = roleOf(player).base;
  city.order = words ? new p_war_notice({ family_id, family_name, head, city_id: cityId, title, content }) : null;
  war.changed(city);
  return [];
}

export const warOrders = feature()
  .afterwards((player) => knownWarrior(player)?.partRivals())
  .answer(
    wars.m_wars_team_info_tos,
    inWar(({ teams }) => teams.info),
  )
  .answer(
    wars.m_wars_team_op_tos,
    inWar(({ war, teams }, request, warrior) => {
      const army = teams.find(request.team_id);
      const done = teams.change(request, war.now);
      if (army && !teams.armies.includes(army)) warrior.disband(army);
      return done;
    }),
  )
  .answer(wars.m_wars_team_revive_tos, inWar(revive))
  .answer(
    wars.m_wars_walk_tos,
    inWar((front, { team_id, to_city }, warrior, player) => {
      const army = front.teams.find(team_id);
      return army ? march(front, warrior, player, army, to_city) : refusal('请选择出征队伍');
    }),
  )
  .answer(
    wars.m_wars_operate_tos,
    inWar((front, request, warrior, player) => {
      const { war_type, city_id, op_type } = request;
      const done = operate(front, request, warrior, player);
      if (isRefused(done)) return done;
      return [...messagesIn(done), new wars.m_wars_operate_toc({ war_type, city_id, op_type })];
    }),
  )
  .answer(
    wars.m_wars_pub_notice_tos,
    inWar((front, { city_id, title, content }, warrior, player) =>
      order(front, warrior, player, city_id, { title, content }),
    ),
  );
