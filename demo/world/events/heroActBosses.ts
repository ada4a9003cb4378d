/** The bosses of the hero activity. Everybody fights them with heroes that the activity lends. */
import * as tables from '#core/config/allTables';
import { GameConst } from '#core/constants/GameConst';
import { ItemConst } from '#core/constants/ItemConst';
import type { Message } from '#core/net/codec';
import { p_status_item } from '#core/net/sharedRecords';
import { ColorUtil } from '#core/util/ColorUtil';
import {
  m_hero_act_fight_result_toc,
  m_hero_act_lineup_toc,
  m_hero_act_lineup_tos,
  m_hero_act_pass_toc,
  p_hero_act_hero,
  p_hero_act_lineup,
} from '#modules/events/heroAct/heroActMessages';
import { MissionStatus } from '#modules/start/mission/missions';
import { people, personNamed, personWith } from '../../content/people.ts';
import { type Answers, feature, type Player, perDay, perPlayer } from '../../server/World.ts';
import { Battle } from '../campaign/battle.ts';
import type { Combatant } from '../campaign/combatants.ts';
import { type Price, reward, stacksOf } from '../costs.ts';
import { endings } from '../endings.ts';
import { boss as bossLike } from '../monsters.ts';
import { refusal, remark } from '../refusal.ts';
import { roleOf } from '../role.ts';
import { type FightMode, leaveRecord } from '../sides.ts';
import { hasPlayedToday } from '../stages.ts';
import { rewardStatus } from '../tasks.ts';
import { day, endOfDay, midnight, now, today } from '../time.ts';

/** The shop of the activity, and the currency that its draws bring. */
export const heroTreasury = { id: 91001, currency: 12000302 } as const;

/**
 * Goes into the state of each player and into the boss table as `rewards_id`, so that the two
 * belong together.
 */
const edition = 1;
/**
 * Equals the last day of the last boss. If the days of the bosses change, this has to follow.
 */
const lastDay = 6;
const { COST_GOLD, COST_SILVER, ITEM_HERO_STAGE_SMALL, ITEM_HERO_EXP_CARD } = ItemConst;

/** The bosses. `suited` are heroes who hurt them more than most others do. */
const bosses = [
  { pass_id: 1, hero: 410401, name: '董卓', days: [1, 1], suited: ['马超', '赵云'] },
  { pass_id: 2, hero: 430101, name: '吕布', days: [2, 4], suited: ['赵云', '关羽'] },
  { pass_id: 3, hero: 330401, name: '孙尚香', days: [5, 6], suited: ['黄忠', '赵云'] },
] as const;

/** The number of the monster that stands for a boss. */
const monsterOf = (passId: number) => 1_140_000 + passId;

/**
 * The paragraphs are joined by a bar into one cell, so none of them may contain a bar itself.
 */
const rules = [
  '一、活动期间每日可挑战当期名将，不限次数。',
  '二、武将与战魂由活动提供，与主公自身的武将无关。',
  '三、当日累计伤害达到要求，可领取每日奖励。',
  '四、活动结束后，按单次最高伤害的排行发放奖励。',
  '五、名将每两回合施展绝技，重创我方全军；第六回合起怒不可遏，攻击大增。',
].join('|');

/**
 * The heroes are lent with 8 stars, the same number that lentFighter gives them in battle.
 */
const lent = people
  .filter(({ quality }) => quality >= ColorUtil.QUALITY_RED)
  .map(({ id: hero_type_id, quality: color }) => new p_hero_act_hero({ hero_type_id, color, star: 8 }));

/** War souls that the activity lends, and by how many percents they make a hero stronger. */
export const lentSouls = [
  { name: '青龙·破阵', attack: 25, hp: 5 },
  { name: '白虎·狂怒', attack: 30, hp: 0 },
  { name: '朱雀·燎原', attack: 20, hp: 10 },
  { name: '玄武·不动', attack: 0, hp: 40 },
  { name: '麒麟·祥瑞', attack: 10, hp: 25 },
].map((soul, index) => ({ ...soul, suit: index + 1, skill_id: 910_001 + index }));

/**
 * The needs must rise, as comment takes the first one not yet reached for the nearest. Gains grow
 * with the place: the third step, at 1,500,000 damage, brings 150 gold and 150,000 silver. The id
 * of a reward is its place counted from 1.
 */
const dailyRewards: readonly { need: number; gains: readonly Price[] }[] = [200_000, 600_000, 1_500_000, 3_000_000].map(
  (need, index) => ({
    need,
    gains: [
      [COST_GOLD, 50 * (index + 1)],
      [ITEM_HERO_STAGE_SMALL, 20 * (index + 1)],
      [ITEM_HERO_EXP_CARD, 30 * (index + 1)],
      [COST_SILVER, 50_000 * (index + 1)],
    ],
  }),
);

/** The damage that a player has done who was here earlier today. It has brought all rewards of the day. */
const hurtBefore = { today_max_hurt: 740_000, acc_hurt: Math.max(...dailyRewards.map(({ need }) => need)) };

/**
 * The state is the very message that the client gets, so changes are made in place and the same
 * object is sent again.
 */
const stateOf = perPlayer((player) => {
  // The activity began at midnight yesterday, so a player meets it on its second day and finds the
  // second boss open.
  const start_time = midnight(today() - 1);
  const before = hasPlayedToday(player) ? hurtBefore : { today_max_hurt: 0, acc_hurt: 0 };
  return new m_hero_act_pass_toc({
    rewards_id: edition,
    start_time,
    end_time: start_time + lastDay * day,
    max_hurt: player.isNewcomer ? 0 : 740_000,
    ...before,
    hero_list: lent,
    lineup_list: hasPlayedToday(player)
      ? lent
          .slice(0, 6)
          .map(({ hero_type_id }) => new p_hero_act_lineup({ hero_type_id, soul_skill: lentSouls[0].skill_id }))
      : [],
    fetch_status: dailyRewards.map(
      ({ need, gains }, index) =>
        new p_status_item({
          id: index + 1,
          status: rewardStatus(before.acc_hurt >= need, false),
          rewards: stacksOf(gains),
        }),
    ),
  });
});

/** Begins the rewards of a new day, until the activity ends. */
const countDay = perDay((player, isFirst) => {
  // Reads stateOf directly, because bossInfo would call countDay again.
  const info = stateOf(player);
  // On the first call the numbers are the ones stateOf has just set and must stay. After the end
  // nothing is reset either.
  if (isFirst || now() >= info.end_time) return;
  // Only the sums of the day go back to zero. The best damage and the line-up last for the whole
  // activity.
  Object.assign(info, { today_max_hurt: 0, acc_hurt: 0 });
  for (const one of info.fetch_status) one.status = MissionStatus.Running;
});
endings.push({
  name: '名将挑战',
  endFor: endOfDay,
  // Tries every reward in turn. Those that aren't ready just give a refusal, which is dropped here
  // like the other answers.
  claim: (player) => dailyRewards.forEach((_, index) => void takeDailyReward(player, index + 1)),
});

/**
 * The way to read the state from outside countDay. It starts a new day first if one is due, so
 * nobody sees or adds to the damage of yesterday.
 */
export function bossInfo(player: Player): m_hero_act_pass_toc {
  countDay(player);
  return stateOf(player);
}
export const bossesLevel = 15;
/** Tells the state of the bosses, by which their icon appears. Beginners aren't told. */
export const bossNews = (player: Player) => (roleOf(player).attr.level < bossesLevel ? undefined : bossInfo(player));
export const bestHurtOf = (player: Player) => bossInfo(player).max_hurt;

// ---- fights ----

const openBoss = (player: Player, passId: number) =>
  bosses.find(({ pass_id, days: [first, last] }) => {
    // Days count from 1: at noon today one and a half days have passed, which makes day 2. Both
    // ends of a boss's range are included.
    const number = Math.floor((now() - bossInfo(player).start_time) / day) + 1;
    return pass_id === passId && first <= number && number <= last;
  });

/**
 * The fighters don't depend on the player's own heroes. Without a soul, or with an unknown one,
 * the bonuses are 0, which leaves 90,000 life and 14,000 attack. The third soul, with 20 and 10
 * percent, makes that 99,000 and 16,800.
 */
function lentFighter(typeId: number, place: number, soulSkill = 0): Combatant {
  const { attack = 0, hp = 0 } = lentSouls.find(({ skill_id }) => skill_id === soulSkill) ?? {};
  return {
    place,
    person: personWith(typeId),
    level: 100,
    star: 8,
    hp: 900 * (100 + hp),
    attack: 140 * (100 + attack),
  };
}

/** What the player reads after a fight: what it has brought, or how little was missing. */
function comment(info: m_hero_act_pass_toc, hurt: number, last_hurt: number): string {
  // Rounds up to units of 10,000, so 123,000 reads as 13 and a small gap doesn't read as 0.
  const tens = (amount: number) => `${Math.ceil(amount / 10_000)}万`;
  const isReached = info.fetch_status.some(({ status, id }) => {
    // The sum already includes this fight, so taking it off gives the state before. A rise from
    // 150,000 to 250,000 passes the need of 200,000, while rewards that were ready earlier aren't
    // announced again.
    return status === MissionStatus.Ready && dailyRewards[id - 1].need > info.acc_hurt - hurt;
  });
  if (isReached) return '今日累计伤害达标，每日奖励可以领取了！';
  if (hurt > last_hurt) return '刷新历史最高伤害！';
  // A near miss starts above 85 percent: 900,000 against a best of 1,000,000 tells the player that
  // 100,000 were missing.
  if (hurt > 0.85 * last_hurt) return `只差${tens(last_hurt - hurt)}，便可刷新历史最高伤害！`;
  const next = dailyRewards.find(({ need }) => need > info.acc_hurt);
  return next ? `今日再造成${tens(next.need - info.acc_hurt)}伤害，可再领一份每日奖励！` : '';
}

function note(player: Player, hurt: number): Message[] {
  const info = bossInfo(player);
  // Kept before the next line overwrites it, since the result and the remark compare the fight
  // with the earlier best.
  const last_hurt = info.max_hurt;
  info.max_hurt = Math.max(last_hurt, hurt);
  info.today_max_hurt = Math.max(info.today_max_hurt, hurt);
  info.acc_hurt += hurt;
  for (const one of info.fetch_status) {
    // Moves running rewards only, so one that was already taken today can't become ready a second
    // time.
    if (one.status === MissionStatus.Running && info.acc_hurt >= dailyRewards[one.id - 1].need) {
      one.status = MissionStatus.Ready;
    }
  }
  // The remark is worked out last, as it looks at the statuses and the sum that were changed
  // above.
  return [info, new m_hero_act_fight_result_toc({ hurt, last_hurt }), remark(comment(info, hurt, last_hurt))];
}

/** More than the best of the lent line-ups do to a boss, but so little that players see him suffer. */
const bossLife = 2_500_000;

/** The fights with the bosses. Nobody beats them, but all damage counts. */
export const bossFights: FightMode = {
  ground: 'dusk',
  // An empty answer lets the fight begin. The day is checked before the line-up, so a closed boss
  // is refused even if no heroes are placed.
  begin(player, passId) {
    if (!openBoss(player, passId)) return refusal('该名将今日未开放挑战');
    return bossInfo(player).lineup_list.length > 0 ? [] : refusal('请先布阵');
  },
  own: (player) =>
    bossInfo(player).lineup_list.map(({ hero_type_id, soul_skill }, place) =>
      lentFighter(hero_type_id, place, soul_skill),
    ),
  foes(_, passId) {
    const boss = bosses.find(({ pass_id }) => pass_id === passId)!;
    // The boss is built like a lent hero, and the values after the spread replace its level, life
    // and attack. The 8 stars remain.
    return [{ ...lentFighter(boss.hero, 1), monster: monsterOf(passId), level: 120, hp: bossLife, attack: 27_000 }];
  },
  // Gives the damage done today and not a number of fights.
  triesOf: (player) => bossInfo(player).acc_hurt,
  nameOf: (passId) => bosses.find(({ pass_id }) => pass_id === passId)?.name ?? '',
  // The damage is noted whatever the outcome of the fight.
  end: (player, _target, { damage }) => note(player, damage),
};

/** The result of a fight with the first boss, for a look at the dialog. */
export function fightToLookAt(player: Player): m_hero_act_fight_result_toc {
  // Fights a real battle with the player's current line-up, but doesn't pass through `note`, so
  // his damage and rewards stay as they are.
  const battle = new Battle(bossFights.own!(player, [], []), bossFights.foes(player, bosses[0].pass_id, []), 'look');
  leaveRecord(GameConst.MATCH_TYPE_HERO_ACT_PASS, battle);
  // The earlier best is set to 90 percent of this damage, so the dialog shows a new record.
  return new m_hero_act_fight_result_toc({ hurt: battle.damage, last_hurt: Math.round(0.9 * battle.damage) });
}

// ---- requests ----

function lineUp(player: Player, lineup_list: p_hero_act_lineup[]): Answers {
  // A set drops repeated heroes, so a line-up of six with one named twice counts five and is
  // refused.
  const types = new Set(lineup_list.map(({ hero_type_id }) => hero_type_id));
  const areLent = [...types].every((type) => lent.some(({ hero_type_id }) => hero_type_id === type));
  if (types.size !== 6 || !areLent) return refusal('阵容有误，请重新布阵');
  bossInfo(player).lineup_list = lineup_list;
  return new m_hero_act_lineup_toc({ lineup_list });
}

export function takeDailyReward(player: Player, rewardId: number): Answers {
  const info = bossInfo(player);
  const one = info.fetch_status.find(({ id }) => id === rewardId);
  // An unknown id finds no record and is refused the same way as a reward that is still running or
  // already taken.
  if (one?.status !== MissionStatus.Ready) return refusal('当前没有可领取奖励');
  // Marked as taken before the goods are handed out, so a repeated request meets the refusal
  // above.
  one.status = MissionStatus.Taken;
  return [info, ...reward(player, dailyRewards[rewardId - 1].gains)];
}

/**
 * The tables take their numbers from the same lists as the fights and rewards. The level of 120
 * given to the monsters matches the one set in `foes`.
 */
export const heroActBosses = feature()
  .table(
    tables.cfg_monster,
    bosses.map(({ pass_id, name }) => bossLike(monsterOf(pass_id), name, 120)),
  )
  .table(
    tables.cfg_hero_act_hero,
    bosses.map(({ pass_id, days: [start_day, end_day], suited }) => ({
      rewards_id: edition,
      pass_id,
      start_day,
      end_day,
      banner: `banner_${pass_id}`,
      boss_img_: `boss_${pass_id}`,
      desc: rules,
      simp_desc: rules,
      ext_hero: suited.map((name) => personNamed(name).id).join('|'),
    })),
  )
  .table(
    tables.cfg_hero_act_hero_rewards,
    dailyRewards.map(({ need }, index) => ({ id: index + 1, need_hurt: need })),
  )
  .answer(m_hero_act_lineup_tos, ({ lineup_list }, player) => lineUp(player, lineup_list))
  .enter(bossNews)
  .newDay(bossNews);
