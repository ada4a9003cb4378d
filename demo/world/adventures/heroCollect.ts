/*
 * Runs an event of three days, in which missions lead to a boss and each beaten boss strengthens
 * the heroes. One record per player holds the status that steers it: mission turns to fight_boss
 * when the day's rewards are taken, dawn turns that to select_nation after a victory, and choose
 * starts the next day with mission again; after the third boss dawn sets close. Beside this runs a
 * single daily mission, replaced at each new day until the event closes. Deeds reach both lists
 * through advance, and their totals also decide how weak the boss is.
 */
import * as tables from '#core/config/allTables';
import { ItemConst } from '#core/constants/ItemConst';
import { MissionConst } from '#core/constants/MissionConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import type { Message } from '#core/net/codec';
import { p_pre_fight_event, type p_simp_mission } from '#core/net/sharedRecords';
import {
  EHeroCollectPanelStatus,
  EHeroCollectTabType,
  HeroCollectDataCenter,
} from '#modules/adventures/heroCollect/HeroCollectDataCenter';
import {
  m_hero_collect_info_toc,
  m_hero_collect_operate_tos,
} from '#modules/adventures/heroCollect/heroCollectMessages';
import { m_hero_collect_boss_fight_result_toc } from '#modules/campaign/fight/fightMessages';
import { m_simp_mission_list_toc, m_simp_mission_update_toc } from '#modules/start/mission/missionMessages';
import { allMissions, MissionStatus } from '#modules/start/mission/missions';
import { personWith } from '../../content/people.ts';
import { type Answers, feature, type Player, perPlayer } from '../../server/World.ts';
import { amountCells, type Price, refund, reward, stacksOf } from '../costs.ts';
import { companions, rosterOf } from '../heroes/heroes.ts';
import { attack, attributeCells, type Gain, hp, magicDefence, physicalDefence } from '../items/attributes.ts';
import { monster } from '../monsters.ts';
import { pairsOf } from '../pairs.ts';
import { linkTo, places } from '../places.ts';
import { refusal } from '../refusal.ts';
import { missionRewards } from '../rewards/missions.ts';
import { numbered } from '../rows.ts';
import { bossPlace, type FightMode, ownSide, sideLedBy } from '../sides.ts';
import { hasPlayedToday } from '../stages.ts';
import { begunTasks, countDeeds, type Deed, type Task, TaskList } from '../tasks.ts';

const { close, select_nation, mission, fight_boss } = EHeroCollectPanelStatus;
const { beauty, elite, legend } = EHeroCollectTabType;
const { MISSION_TYPE_HERO_COLLECT2, MISSION_TYPE_HERO_COLLECT2_DAIYLY } = MissionConst;
const { COST_GOLD, COST_SILVER, COST_HERO_EXP, ITEM_HERO_STAGE_SMALL, ITEM_HERO_STAGE_BIG } = ItemConst;

// ---- days ----

const days = [1, 2, 3];
/**
 * Gains and attributes grow in step with the day: the second boss gives 200 gold and adds 120
 * attack and 1600 hp. The code below looks a boss up by day - 1, so the order has to follow days.
 */
const bosses = days.map((day) => ({
  ...monster(730_000 + day, ['华雄', '袁绍', '董卓'][day - 1], 20 * day),
  day,
  gains: [
    [COST_GOLD, 100 * day],
    [ITEM_HERO_STAGE_BIG, 5 * day],
    [COST_SILVER, 100_000 * day],
  ] satisfies Price[],
  /** What all heroes gain by a victory over this boss, for ever. */
  attributes: [
    [attack, 60 * day],
    [hp, 800 * day],
    [physicalDefence, 30 * day],
    [magicDefence, 30 * day],
  ] satisfies Gain[],
}));

interface DayTask extends Task {
  readonly day: number;
  readonly desc: string;
}

/**
 * The times are those of the first day; each day multiplies them, so the fights asked for go 2, 4,
 * 6.
 */
const deeds: readonly (readonly [deed: Deed, desc: string, times: number])[] = [
  ['fight', '参加战斗', 2],
  ['recruit', '酒馆招募武将', 2],
  ['train', '提升武将等级', 1],
  ['forge', '强化或精炼装备', 2],
];
/**
 * The tens of an id are the day and the units the place of the deed, from 1: forging on day 2 is
 * 10 * 2 + 3 + 1 = 24. This pattern holds for nine deeds at most.
 */
const tasks: readonly DayTask[] = days.flatMap((day) =>
  deeds.map(([deed, desc, times], index) => ({
    id: 10 * day + index + 1,
    day,
    deed,
    desc: `${desc}${times * day}次`,
    max_progress: times * day,
    rewards: [
      [COST_HERO_EXP, 2000 * day] as const,
      [ITEM_HERO_STAGE_SMALL, 10 * day] as const,
      [COST_SILVER, 20_000 * day] as const,
    ],
  })),
);

interface DailyTask extends Task {
  readonly desc: string;
  /** The heroes who have to reach a level. Without it, each training counts. */
  readonly raised?: { readonly heroes: readonly number[]; readonly level: number };
}

const dailyGains: readonly Price[] = [
  [COST_GOLD, 50],
  [COST_HERO_EXP, 3000],
];
/** The daily missions, which take turns. */
const dailies: readonly DailyTask[] = [
  { id: 901, deed: 'train', desc: '今日提升武将等级3次', max_progress: 3, rewards: dailyGains },
  ...[20, 30, 40].map((level, index) => ({
    id: 902 + index,
    deed: 'grow' as const,
    desc: `旧部齐至${level}级`,
    max_progress: companions.length,
    rewards: dailyGains,
    raised: { heroes: companions, level },
  })),
];

/**
 * Counts kinds of heroes, not heroes: two of the same type_id count once, and it is enough if one
 * of them has the level.
 */
const countRaised = (player: Player, { heroes, level }: NonNullable<DailyTask['raised']>) =>
  heroes.filter((type) => rosterOf(player).some((hero) => hero.type_id === type && hero.level >= level)).length;

/** The mission of a day, with what the heroes have reached already. */
function dailyOf(player: Player, turn: number): TaskList<DailyTask> {
  // The four missions come round again, so turn 5 brings the one at index 1, for level 20. A
  // mission about levels starts with the heroes who are there already; the one about training gets
  // no such head start.
  const task = dailies[turn % dailies.length];
  return new TaskList([task], task.raised && { grow: countRaised(player, task.raised) });
}

/** What the player can do to weaken the boss. */
const terms = [
  { name: '酒馆招募武将', deed: 'recruit', times: 5 },
  { name: '强化或精炼装备', deed: 'forge', times: 5 },
] as const;

/** The player's state in this event, which is for the first days of a role. */
const stateOf = perPlayer((player) => ({
  day: 1,
  status: (hasPlayedToday(player) ? close : mission) as number,
  isBeaten: false,
  nations: new Map<number, number>([
    [beauty, 0],
    [elite, -1],
    [legend, -1],
  ]),
  lists: new Map(
    days.map((day) => [
      day,
      begunTasks(
        player,
        tasks.filter((task) => task.day === day),
        day === 1 ? { fight: 2, recruit: 2, train: 1, forge: 1 } : {},
      ),
    ]),
  ),
  dailyTurn: 0,
  daily: begunTasks(player, dailies.slice(0, 1), { train: 3 }),
  done: new Map<Deed, number>(player.isNewcomer ? [] : [['recruit', 5]]),
}));

/** What all heroes have gained by the bosses whom the player has beaten. */
export function collectGains(player: Player): Gain[] {
  // Bosses of earlier days count without a flag of their own, since the day moves on only after a
  // victory. On day 2 that makes 60 attack, and 60 + 120 = 180 once the second boss is beaten too.
  // After the last day, day and isBeaten stay as they are, so all three go on counting.
  const { day: today, isBeaten } = stateOf(player);
  return bosses.filter(({ day }) => day < today || (day === today && isBeaten)).flatMap((boss) => boss.attributes);
}

const info = (player: Player) => {
  const { day, status, isBeaten, nations, done } = stateOf(player);
  return new m_hero_collect_info_toc({
    days: day,
    boss_id: bosses[day - 1].type_id,
    is_pass: isBeaten,
    panel_status: status,
    event_list: terms.map(
      ({ deed, times }, index) =>
        new p_pre_fight_event({
          event_type: index + 1,
          progress: Math.min(times, done.get(deed) ?? 0),
          max_progress: times,
        }),
    ),
    nation_list: pairsOf(nations),
  });
};

const missionInfo = (player: Player) => {
  const { lists, day } = stateOf(player);
  // There is a list for each day from 1 to 3, and the day can't pass 3, as dawn offers a choice of
  // nation only before the last day.
  const mission_list = lists.get(day)!.records;
  return new m_simp_mission_list_toc({ mission_type: MISSION_TYPE_HERO_COLLECT2, mission_list });
};

const dailyInfo = (player: Player) =>
  new m_simp_mission_list_toc({
    mission_type: MISSION_TYPE_HERO_COLLECT2_DAIYLY,
    mission_list: stateOf(player).daily.records,
  });

// ---- missions ----

missionRewards.set(MISSION_TYPE_HERO_COLLECT2, (player, missionId) => {
  const state = stateOf(player);
  const list = state.lists.get(state.day)!;
  const gains = list.take(missionId).flatMap(({ rewards }) => rewards);
  if (gains.length === 0) return undefined;
  // The boss can be fought when the reward of each mission is taken, not when the missions are
  // merely done. A request that takes nothing has returned above, so it can't turn a later status
  // back to fight_boss.
  if (list.records.every(({ status }) => status === MissionStatus.Taken)) state.status = fight_boss;
  return [...reward(player, gains), missionInfo(player), info(player)];
});

missionRewards.set(MISSION_TYPE_HERO_COLLECT2_DAIYLY, (player, missionId) => {
  const gains = stateOf(player)
    .daily.take(missionId)
    .flatMap(({ rewards }) => rewards);
  return gains.length > 0 ? [...reward(player, gains), dailyInfo(player)] : undefined;
});

/** Gives the player the reward of the daily mission if he hasn't taken it, before the mission changes. */
function rewardLeft(player: Player): Message[] {
  const gains = stateOf(player)
    .daily.take(allMissions)
    .flatMap(({ rewards }) => rewards);
  return gains.length > 0 ? reward(player, gains) : [];
}

/** Begins the next daily mission, as long as the event lasts. */
function beginDay(player: Player): Answers {
  const state = stateOf(player);
  if (state.status === close) return undefined;
  // This has to come before the list is replaced, or a reward that is ready but not taken would be
  // lost.
  const left = rewardLeft(player);
  // The turn goes up first: the mission at index 0 was given at the start, so the first new day
  // brings index 1.
  state.daily = dailyOf(player, ++state.dailyTurn);
  return [...left, dailyInfo(player)];
}

const news = (mission_type: number, mission_list: p_simp_mission[]): Message[] =>
  mission_list.length > 0 ? [new m_simp_mission_update_toc({ mission_type, mission_list })] : [];

function advance(player: Player, deed: Deed, times: number): Message[] {
  const state = stateOf(player);
  if (state.status === close) return [];
  // The total grows whatever the missions ask for, and isn't reset with the day. Five recruitments
  // on day 1 thus still weaken the bosses of days 2 and 3.
  state.done.set(deed, (state.done.get(deed) ?? 0) + times);
  return [
    ...news(MISSION_TYPE_HERO_COLLECT2, state.lists.get(state.day)!.advance(deed, times)),
    ...news(MISSION_TYPE_HERO_COLLECT2_DAIYLY, state.daily.advance(deed, times)),
    ...(state.status === fight_boss ? [info(player)] : []),
  ];
}

/**
 * Counts the heroes who have reached the level that the mission asks for. They can get levels in many ways, so it looks
 * after each request.
 */
function raise(player: Player): Message[] {
  const { daily, dailyTurn, status } = stateOf(player);
  const { raised } = dailies[dailyTurn % dailies.length];
  if (status === close || !raised) return [];
  // Only the difference is added: with three heroes at the level and one counted, the mission
  // advances by 2. If fewer are left than were counted, the progress stays.
  const more = countRaised(player, raised) - daily.doneOf('grow');
  return more > 0 ? news(MISSION_TYPE_HERO_COLLECT2_DAIYLY, daily.advance('grow', more)) : [];
}

// ---- bosses ----

/** The fight with the boss. He is as strong as the player, unless the player has weakened him. */
export const collectFights: FightMode = {
  begin(player) {
    const { status, isBeaten } = stateOf(player);
    // After a victory the status stays fight_boss until dawn comes, so isBeaten has to bar a
    // second fight for the same rewards.
    return status === fight_boss && !isBeaten ? [] : refusal('首领尚未现身');
  },
  foes(player) {
    const { done, day } = stateOf(player);
    const met = terms.filter(({ deed, times }) => (done.get(deed) ?? 0) >= times).length;
    const boss = bosses[day - 1];
    const leader = personWith(boss.hero_id);
    // The last factor falls with each term that is met: 0.95 with none, 0.70 with one, 0.45 with
    // both.
    const [first, ...guards] = sideLedBy(leader, ownSide(player, 0), 730 + day, 0.95 - 0.25 * met);
    return [{ ...first, place: bossPlace, monster: boss.type_id }, ...guards].map((one) => ({
      ...one,
      isWeakened: met > 0,
    }));
  },
  nameOf: () => '首领',
  end(player, _, { isWon }) {
    const state = stateOf(player);
    const gains = isWon ? bosses[state.day - 1].gains : [];
    // The status is left to dawn. After a defeat it is still fight_boss and isBeaten is false, so
    // the player can try again.
    state.isBeaten = isWon;
    return [
      ...refund(player, gains),
      info(player),
      new m_hero_collect_boss_fight_result_toc({ is_success: isWon, rewards: stacksOf(gains) }),
    ];
  },
};

/** Begins the next day of the event, a while after its boss was beaten. */
function dawn(player: Player): Answers {
  const state = stateOf(player);
  // isBeaten stays true when the event has closed, so the check of the status keeps the end from
  // being repeated every 20 seconds.
  if (!state.isBeaten || state.status !== fight_boss) return undefined;
  state.status = state.day < days.length ? select_nation : close;
  // At the end the reward left over is paid here, since beginDay does nothing once the status is
  // close.
  return state.status === close ? [...rewardLeft(player), dailyInfo(player), info(player)] : info(player);
}

function choose(player: Player, nation: number): Answers {
  const state = stateOf(player);
  if (state.status !== select_nation || nation < 1 || nation > 3) return refusal('现在不可选择国家');
  // The day goes up before the nation is noted, so the choice belongs to the new day. It also
  // makes the beaten boss one of an earlier day, so collectGains keeps counting him although
  // isBeaten is cleared.
  state.day++;
  state.nations.set(state.day, nation);
  state.isBeaten = false;
  state.status = mission;
  return [missionInfo(player), info(player)];
}

/**
 * The place of a row gives the nation, the first being nation 1, and both tabs use the same rows.
 * The third row thus gets the id 10 * tab_type + 3.
 */
const heroes = [
  [110201, 130301, 120401, 150101, 140501, 140801],
  [220101, 210201, 230301, 240401, 250501, 230701],
  [320301, 330401, 340201, 350101, 350601, 330701],
];

/**
 * The collection of heroes: three days, each with missions and a boss. For each further day the player chooses a
 * nation.
 */
export const heroCollect = countDeeds(feature(), advance)
  .system(id.HERO_COLLECT, { name: '战时要务', about: '完成要务，击败首领，全军受益。', level: 15 })
  .table(
    tables.cfg_monster,
    bosses.map(({ day: _, gains: __, attributes: ___, ...boss }) => boss),
  )
  .sparseTable(
    tables.cfg_hero_collect2,
    [elite, legend].flatMap((tab_type) =>
      heroes.map((types, index) => ({
        id: 10 * tab_type + index + 1,
        nation: index + 1,
        tab_type,
        heroes: types.join('|'),
      })),
    ),
  )
  .table(
    tables.cfg_hero_collect_mission,
    tasks.map(({ id: task, day, desc, max_progress, deed }) => ({
      id: task,
      plan_id: day,
      desc,
      ext_num: max_progress,
      link: linkTo(deed),
      days: day,
    })),
  )
  .sparseTable(
    tables.cfg_hero_collect_boss,
    bosses.map(({ day, gains, attributes }) => ({
      days: day,
      ...amountCells('rewards_', gains),
      ...attributeCells(attributes),
      event_name_1: terms[0].name,
      event_name_2: terms[1].name,
      sys_id_1: `${places[terms[0].deed]}|0`,
      sys_id_2: `${places[terms[1].deed]}|0`,
      ...numbered('debuff_attr_', [`${attack}|1`, `${physicalDefence}|1`]),
    })),
  )
  .table(
    tables.cfg_hero_collect_halo_mission,
    dailies.map(({ id: task, desc, max_progress, raised }) => ({
      id: task,
      desc,
      max_progress,
      event_condition: raised ? `[${raised.heroes}][${raised.heroes.length},${raised.level},0,0]` : '',
    })),
  )
  .answer(m_hero_collect_operate_tos, ({ op_type, nation }, player) =>
    op_type === 1 ? choose(player, nation) : info(player),
  )
  .afterwards(raise)
  .enter((player) => [missionInfo(player), dailyInfo(player), info(player)])
  .newDay(beginDay)
  .happens(20, dawn)
  .opensWith(ModuleCommand.OPEN_HERO_COLLECT_MISSION_SELECT_NATION_DIALOG, (player) => {
    // The dialog closes by itself if there is nothing to choose.
    HeroCollectDataCenter.instance.updateInfo(
      new m_hero_collect_info_toc({ ...info(player), panel_status: select_nation }),
    );
    // Only the data center is told of a choice; the player's own status stays as it was, so choose
    // still refuses unless that is select_nation.
    return null;
  });
