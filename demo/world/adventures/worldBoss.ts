import * as tables from '#core/config/allTables';
import { GameConst } from '#core/constants/GameConst';
import { ItemConst } from '#core/constants/ItemConst';
import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import { RankKeys } from '#core/constants/RankKeys';
import type { Message } from '#core/net/codec';
import { p_kv, type p_role_profile } from '#core/net/sharedRecords';
import { RandomBossDataCenter, TierState } from '#modules/adventures/randomBoss/RandomBossDataCenter';
import {
  m_world_boss_buy_times_toc,
  m_world_boss_buy_times_tos,
  m_world_boss_fetch_tos,
  m_world_boss_info_toc,
  m_world_boss_info_tos,
  m_world_boss_rewards_toc,
  m_world_boss_rewards_tos,
  m_world_boss_sweep_tos,
} from '#modules/adventures/randomBoss/randomBossMessages';
import { m_world_boss_fight_result_toc } from '#modules/campaign/fight/fightMessages';
import { m_common_tips_toc } from '#modules/items/common/commonMessages';
import { ForeverPrivilegeVo } from '#modules/shop/foreverPrivilege/ForeverPrivilegeVo';
import { random } from '../../art/random.ts';
import { type Person, personWith, rebels, troops } from '../../content/people.ts';
import { type Answers, feature, type Player, perPlayer } from '../../server/World.ts';
import type { Battle } from '../campaign/battle.ts';
import { runningOf } from '../campaign/runningFights.ts';
import { type Price, pay, refund, reward, rewardCells, shortage, stacksOf } from '../costs.ts';
import { type Debt, settle, usualRewards } from '../endings.ts';
import { uses } from '../items/bag.ts';
import { boss } from '../monsters.ts';
import { takeCompanion } from '../people/chatAnswers.ts';
import { sendGoods } from '../people/letter.ts';
import { refusal, remark } from '../refusal.ts';
import { roleOf } from '../role.ts';
import { withBonus } from '../shop/foreverPrivilege.ts';
import { bossPlace, type FightMode, otherSide, ownSide } from '../sides.ts';
import { hasPlayedToday, stageOf } from '../stages.ts';
import { endOfDay, hour, midnight, now, today } from '../time.ts';

const { COST_GOLD, COST_SILVER, COST_HERO_EXP, ITEM_HERO_STAGE_BIG, ITEM_HERO_STAGE_SMALL } = ItemConst;
const { ITEM_TYPE_GONG_JI, MATCH_TYPE_WORLD_BOSS } = GameConst;

// ---- the bosses ----

const bosses = ['吕布', '董卓', '张角', '华雄'].map((name, index) => boss(1_120_001 + index, name, 80));
const personOfBoss = (bossId: number) => personWith(bosses.find(({ type_id }) => type_id === bossId)!.hero_id);
/** The soldiers beside a boss. All bosses but 张角 have served 董卓. */
const guardsOf = ({ name }: Person) => (name === '张角' ? rebels : troops.董卓);

/** The hour of the day before which no boss is there. */
const firstHour = 6;
const opening = `0${firstHour}:00:00`;
const attacksPerDay = 5;
const buyPrices = [20, 40, 60, 100, 150];
const hpAt = (level: number) => 6_000_000 * level;
/**
 * How often somebody else has struck the boss between two looks, and what that costs it at the most, as a share of its
 * whole life.
 */
const crowd = { share: 0.4, most: 0.004 };
/** How often each of those who are ranked attacks on a day, and how much damage he does each time for his power. */
const othersAttacks = { fewest: 2, most: 2 * attacksPerDay, weakest: 0.7, strongest: 1.4 };

const tiers: readonly { acc_hurt: number; gains: readonly Price[] }[] = [
  { acc_hurt: 200_000, gains: [[COST_SILVER, 50_000]] },
  {
    acc_hurt: 500_000,
    gains: [
      [COST_SILVER, 100_000],
      [COST_HERO_EXP, 2000],
    ],
  },
  {
    acc_hurt: 1_000_000,
    gains: [
      [COST_GOLD, 50],
      [COST_HERO_EXP, 5000],
    ],
  },
  {
    acc_hurt: 1_500_000,
    gains: [
      [COST_GOLD, 100],
      [ITEM_HERO_STAGE_BIG, 10],
    ],
  },
  {
    acc_hurt: 2_500_000,
    gains: [
      [COST_GOLD, 200],
      [ITEM_HERO_STAGE_BIG, 30],
    ],
  },
];

const merit = { ofAttack: 60, ofDeath: 200 };
const gainsOfAttack: readonly Price[] = [
  [ITEM_TYPE_GONG_JI, merit.ofAttack],
  [COST_SILVER, 20_000],
  [ITEM_HERO_STAGE_SMALL, 20],
];
const gainsOfDeath: readonly Price[] = [
  [ITEM_TYPE_GONG_JI, merit.ofDeath],
  [COST_GOLD, 50],
  [ITEM_HERO_STAGE_BIG, 5],
];

// ---- how the player sees it ----

/** When today's boss comes and goes: it stays until midnight. */
const visitOfToday = () => ({ start_time: midnight(today()) + firstHour * hour, end_time: endOfDay() });

const isThere = ({ start_time }: m_world_boss_info_toc) => start_time <= now();

/** The level of the role from which players can fight the boss. */
const huntsFrom = 35;

/** The player's part in the fight for the present boss. Returning players have fought already. */
const huntOf = perPlayer((player) => {
  const info = new m_world_boss_info_toc({
    ...bossAt(62),
    ...visitOfToday(),
    remain_times: attacksPerDay,
  });
  const isNew = stageOf(player).level < huntsFrom;
  if (isThere(info)) {
    info.boss_hp *= 0.55;
    // One attack is left for the evening.
    if (hasPlayedToday(player)) info.remain_times = 1;
    if (!isNew) Object.assign(info, { acc_hurt: 640_000, max_hurt: 230_000 });
  }
  return {
    info,
    taken: new Set<number>(),
    /** Whether the player has fought against the present boss. */
    hasFought: info.acc_hurt > 0,
    /** When the boss is there whose damage counts. Its places are paid only after it has left. */
    visit: visitOfToday(),
    /** A fight that the player still watches, though its boss has left. It has been counted for that boss. */
    counted: null as Battle | null,
    /** All the merit that the player has ever earned by these fights. */
    merit: isNew ? 0 : 3100,
    dice: random(`crowd ${player.id}`),
  };
});

function bossAt(level: number) {
  const { type_id: boss_id } = bosses[level % bosses.length];
  const skill_list = [1, 2, 3].map((place) => new p_kv({ key: personOfBoss(boss_id).id * 10 + place, val: 3 }));
  return { boss_id, boss_level: level, boss_hp: hpAt(level), boss_max_hp: hpAt(level), skill_list };
}

export const meritOf = (player: Player) => huntOf(player).merit;
export const hurtOf = (player: Player) => look(player).acc_hurt;

/** The damage that another player has done to the boss so far. Each attacks at times of his own, not always as well. */
export function hurtOfOther({ role_id, power }: p_role_profile, player: Player): number {
  look(player);
  const { start_time, end_time } = huntOf(player).visit;
  const { fewest, most, weakest, strongest } = othersAttacks;
  const dice = random(`hunter ${role_id} ${start_time}`);
  const attacks = Array.from({ length: Math.round(dice.between(fewest, most)) }, () => ({
    at: dice.between(start_time, end_time),
    hurt: power * dice.between(weakest, strongest),
  }));
  return Math.round(attacks.reduce((sum, { at, hurt }) => (at <= now() ? sum + hurt : sum), 0));
}

/** What players get by letter if they have fought against a boss that is gone. */
const spoils: Debt = {
  name: '乱世首领',
  claim: (player) => take(player, new m_world_boss_fetch_tos({ is_all: true })),
  lists: [RankKeys.RANK_KEY_WORLD_BOSS_HURT_MAX, RankKeys.RANK_KEY_WORLD_BOSS_HURT_ACC].map(usualRewards),
};

/**
 * The present state of the fight. When the boss has left, its rewards are sent and another one comes, with new attacks
 * for the player.
 */
function look(player: Player, ended?: Battle): m_world_boss_info_toc {
  const { info, taken } = huntOf(player);
  if (now() < info.end_time) return info;
  Object.assign(info, visitOfToday());
  countLastFight(player, ended);
  if (info.acc_hurt > 0) settle(player, spoils);
  Object.assign(info, { ...bossAt(info.boss_level), remain_times: attacksPerDay });
  Object.assign(info, { buy_times: 0, last_hurt: 0, acc_hurt: 0, max_hurt: 0 });
  taken.clear();
  Object.assign(huntOf(player), { visit: visitOfToday(), hasFought: false });
  return info;
}

/** Counts the fight that the player still watches for the boss that leaves, as the fight was decided when it began. */
function countLastFight(player: Player, battle = runningOf(player).get(MATCH_TYPE_WORLD_BOSS)?.battle): void {
  const hunt = huntOf(player);
  if (!battle || battle === hunt.counted) return;
  hunt.counted = battle;
  countHurt(hunt.info, battle.damage);
}

function countHurt(info: m_world_boss_info_toc, hurt: number): void {
  info.last_hurt = hurt;
  info.acc_hurt += hurt;
  info.max_hurt = Math.max(info.max_hurt, hurt);
}

/** What others have done to the boss since the last look: mostly nothing or little, now and then a lot. */
function hurtOfCrowd(player: Player): number {
  const { dice, info } = huntOf(player);
  return dice.next() < crowd.share ? info.boss_max_hp * crowd.most * dice.next() ** 2 : 0;
}

/** Takes life from the boss. If it falls, everybody who has fought gets a letter, and another boss comes. */
function strike(player: Player, hurt: number): Message[] {
  const hunt = huntOf(player);
  hunt.info.boss_hp = Math.round(hunt.info.boss_hp - hurt);
  if (hunt.info.boss_hp > 0) return [hunt.info];
  const name = personOfBoss(hunt.info.boss_id).name;
  if (hunt.hasFought) hunt.merit += merit.ofDeath;
  const letters = hunt.hasFought
    ? [sendGoods(player, '讨伐首领奖励', `${name}已被击败！主公奋勇杀敌，特备薄礼犒赏。`, gainsOfDeath)]
    : [];
  hunt.hasFought = false;
  Object.assign(hunt.info, bossAt(hunt.info.boss_level + 1));
  return [hunt.info, ...letters];
}

function attack(player: Player, hurt: number, op_type: number): Message[] {
  const hunt = huntOf(player);
  hunt.hasFought = true;
  countHurt(hunt.info, hurt);
  const companion = takeCompanion(player, '痛快！你前脚打完，我后脚就补上了');
  const help = companion ? Math.round((hurt * companion.power) / roleOf(player).attr.power) : 0;
  return [
    ...strike(player, hurt + help),
    ...(companion ? [remark(`${companion.role_name}如约而至，再伤首领${Math.round(help / 10_000)}万！`)] : []),
    ...bring(player, hurt, op_type),
  ];
}

/** Gives what an attack brings, also if its boss is gone by then. */
function bring(player: Player, last_hurt: number, op_type: number): Message[] {
  const { acc_hurt, max_hurt } = look(player);
  huntOf(player).merit += merit.ofAttack;
  const { gains, news } = withBonus(player, ForeverPrivilegeVo.FOREVER_PRIVILEG_BARBARIAN, gainsOfAttack);
  const rewards = stacksOf(gains);
  return [
    ...refund(player, gains),
    ...news,
    new m_world_boss_fight_result_toc({ op_type, is_success: true, last_hurt, acc_hurt, max_hurt, rewards }),
  ];
}

function spendAttack(player: Player): Message[] | ReturnType<typeof refusal> {
  const info = look(player);
  if (!isThere(info)) return refusal('首领尚未现身');
  if (info.remain_times <= 0) return refusal('可御敌次数不足');
  info.remain_times--;
  return [];
}

/** The fights with the boss. */
export const assaults: FightMode = {
  begin: (player, bossId) =>
    bosses.some(({ type_id }) => type_id === bossId) ? spendAttack(player) : refusal('首领尚未现身'),
  /** The enemies are those whom the player has chosen, even if others have beaten that boss meanwhile. */
  foes(player, boss_id) {
    const leader = personOfBoss(boss_id);
    const own = ownSide(player, MATCH_TYPE_WORLD_BOSS);
    const [first, ...guards] = otherSide(own, boss_id, 1.1, guardsOf(leader));
    return [
      {
        ...first,
        place: bossPlace,
        person: leader,
        monster: boss_id,
        level: look(player).boss_level,
        hp: first.hp * 4,
      },
      ...guards,
    ];
  },
  nameOf: (bossId) => personOfBoss(bossId).name,
  end(player, _target, battle) {
    look(player, battle);
    return (battle === huntOf(player).counted ? bring : attack)(player, battle.damage, 1);
  },
};

function sweep(player: Player): Answers {
  const entry = spendAttack(player);
  return Array.isArray(entry) ? attack(player, Math.max(100_000, huntOf(player).info.max_hurt), 2) : entry;
}

function buy(player: Player): Answers {
  const info = look(player);
  const price = buyPrices[info.buy_times];
  if (price === undefined) return refusal('今日可购买次数已用完');
  const cost: Price[] = [[COST_GOLD, price]];
  const paid = pay(player, cost);
  if (!paid) return shortage(player, cost);
  const buy_times = ++info.buy_times;
  const remind_times = ++info.remain_times;
  return [...paid, new m_world_boss_buy_times_toc({ buy_times, remind_times })];
}

uses.set(ItemConst.WORLD_BOSS_BUY, (player) => {
  const info = look(player);
  info.remain_times++;
  return [info, new m_common_tips_toc({ tip_msg: '御敌次数+1' })];
});

// ---- rewards for damage ----

function stateOf(player: Player, tier: number): number {
  const { info, taken } = huntOf(player);
  if (taken.has(tier)) return TierState.Taken;
  return info.acc_hurt >= tiers[tier - 1].acc_hurt ? TierState.Ready : TierState.Waiting;
}

const states = (player: Player) =>
  new m_world_boss_rewards_toc({
    list: tiers.map((_, index) => new p_kv({ key: index + 1, val: stateOf(player, index + 1) })),
  });

function take(player: Player, { id: tier, is_all }: m_world_boss_fetch_tos): Answers {
  const ready = tiers
    .map((_, index) => index + 1)
    .filter((one) => (is_all || one === tier) && stateOf(player, one) === TierState.Ready);
  if (ready.length === 0) return refusal('暂无可领取的奖励');
  for (const one of ready) huntOf(player).taken.add(one);
  const gains = ready.flatMap((one) => tiers[one - 1].gains);
  return [...reward(player, gains), states(player)];
}

/** A boss that the whole server fights for some hours. */
export const worldBoss = feature()
  .system(id.RANDOM_BOSS, {
    name: '乱世首领',
    about: '合众人之力讨伐首领。',
    level: huntsFrom,
    hours: `${opening}|23:59:59`,
  })
  .trial(id.RANDOM_BOSS, '首领现身，合力讨伐', ITEM_TYPE_GONG_JI, COST_GOLD)
  .help(
    69,
    '乱世首领',
    '首领现身期间，全服主公可合力讨伐。',
    '每次御敌消耗一次次数，次数可用元宝或御敌令补充。',
    '首领被击败后，参与讨伐的主公将收到奖励邮件。',
    '活动结束后，按个人与军团的累计伤害发放排行奖励。',
  )
  .table(tables.cfg_monster, bosses)
  .table(tables.cfg_pvp_map, [
    {
      mapId: RandomBossDataCenter.WORLD_BOSS_MAP_ID,
      match_type: MATCH_TYPE_WORLD_BOSS,
      scenename: 'lair',
      name: '乱世首领',
    },
  ])
  .table(tables.cfg_misc_config, [
    { key: 'world_boss_can_buy_times', value: String(buyPrices.length), comment: '' },
    { key: 'world_boss_consume_gold', value: buyPrices.join('|'), comment: '' },
    { key: 'world_boss_start_time', value: opening.replaceAll(':', '|'), comment: '' },
  ])
  .table(
    tables.cfg_world_boss_hurt_rewards,
    tiers.map(({ acc_hurt, gains }, index) => ({
      id: index + 1,
      acc_hurt,
      ...rewardCells(gains),
    })),
  )
  .answer(m_world_boss_info_tos, (_, player) => look(player))
  .answer(m_world_boss_sweep_tos, (_, player) => sweep(player))
  .answer(m_world_boss_buy_times_tos, (_, player) => buy(player))
  .answer(m_world_boss_rewards_tos, (_, player) => states(player))
  .answer(m_world_boss_fetch_tos, (request, player) => take(player, request))
  .happens(3, (player) => {
    const hurt = isThere(look(player)) ? hurtOfCrowd(player) : 0;
    return hurt > 0 ? strike(player, hurt) : undefined;
  });
