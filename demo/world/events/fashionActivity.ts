/*
 * Turns finished missions into points and points into gifts, the last of which is a box of
 * fashions chosen by the player's sex. Deeds reach `advance`, which moves the missions kept in
 * `stateOf`; `takeMission` then raises the score there, and `takeStage` checks a goal against it.
 * There are two periods of equal length: a stage taken after the first pays its `late` gain,
 * unless the player reached the full score in time. Two entries in `endings` close the periods by
 * taking whatever is still open.
 */
import * as tables from '#core/config/allTables';
import { ItemConst } from '#core/constants/ItemConst';
import { LookType } from '#core/constants/LookType';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import { FashionActivityBigTypeVo } from '#modules/events/fashionActivity/FashionActivityBigTypeVo';
import { FashionFetch } from '#modules/events/fashionActivity/FashionActivityDataCenter';
import {
  m_fashion_activity_fetch_toc,
  m_fashion_activity_fetch_tos,
  m_fashion_activity_info_toc,
  m_fashion_activity_info_tos,
  m_fashion_activity_update_toc,
  p_fashion_activity_info,
} from '#modules/events/fashionActivity/fashionActivityMessages';
import { MissionStatus } from '#modules/start/mission/missions';
import { type Answers, feature, type Player, perPlayer, settleAll } from '../../server/World.ts';
import { arrivals, cellOf, type Price, reward, rewardCells } from '../costs.ts';
import { endings } from '../endings.ts';
import { attributeCells } from '../items/attributes.ts';
import { way } from '../items/bag.ts';
import { armySupplies, chestOfHeroes, mensFashionBox, womensFashionBox } from '../items/itemTypes.ts';
import { profileOf } from '../people/looks.ts';
import { linkTo } from '../places.ts';
import { refusal } from '../refusal.ts';
import { roleOf } from '../role.ts';
import { hasPlayedToday } from '../stages.ts';
import { begunTasks, countDeeds, type Deed, type Task } from '../tasks.ts';
import { fashions, gainOfWeapons, men, prizesFor, wayToFashions, women, wonFashions } from './fashions.ts';
import { endOf } from './timeActivity.ts';

const { COST_GOLD, ITEM_HERO_EXP_CARD, ITEM_HERO_STAGE_BIG } = ItemConst;
const bigType = 1;
/**
 * The length of the first period, in which the fashion can be won. The icon and the second ending
 * use twice this number, so the activity stays for 14 days.
 */
const days = 7;
/**
 * Eight missions at 20 points make 160, exactly the goal of the last stage. A change to this
 * number, to the missions or to that goal must keep the last stage within reach.
 */
const points = 20;

/**
 * A stage is known by its `score`, so scores must be unique. They must also rise, because
 * `takeMission` treats the last one as the full score. Where `gainOfWomen` is absent, `gain` holds
 * for everybody.
 */
const stages: readonly { score: number; gain: Price; gainOfWomen?: Price; late: Price }[] = [
  { score: 20, gain: [COST_GOLD, 50], late: [COST_GOLD, 20] },
  { score: 40, gain: [ITEM_HERO_EXP_CARD, 20], late: [ITEM_HERO_EXP_CARD, 10] },
  { score: 60, gain: [ITEM_HERO_STAGE_BIG, 10], late: [ITEM_HERO_STAGE_BIG, 5] },
  { score: 80, gain: [armySupplies, 2], late: [armySupplies, 1] },
  { score: 120, gain: [chestOfHeroes, 1], late: [COST_GOLD, 100] },
  { score: 160, gain: [mensFashionBox, 1], gainOfWomen: [womensFashionBox, 1], late: [COST_GOLD, 300] },
];

interface Mission extends Task {
  readonly name: string;
  readonly tab: number;
}

/**
 * `tab` counts from 1, so the name is looked up at `tab - 1`.
 */
const tabNames = ['征战', '养成'];
/**
 * The position gives the id, so a mission put in between renumbers those after it. Missions with
 * the same tab and deed form a group, named by the first one's id: the two for training are 5 and
 * 7 and share group 5.
 */
const todo: readonly Omit<Mission, 'id' | 'rewards'>[] = [
  { tab: 1, deed: 'fight', max_progress: 2, name: '挑战2场战斗' },
  { tab: 1, deed: 'raid', max_progress: 1, name: '快速战斗' },
  { tab: 1, deed: 'recruit', max_progress: 5, name: '招募5名武将' },
  { tab: 1, deed: 'give', max_progress: 1, name: '赠送好友' },
  { tab: 2, deed: 'train', max_progress: 3, name: '升级武将3次' },
  { tab: 2, deed: 'forge', max_progress: 3, name: '强化或精炼装备3次' },
  { tab: 2, deed: 'train', max_progress: 10, name: '升级武将10次' },
  { tab: 2, deed: 'forge', max_progress: 10, name: '强化或精炼装备10次' },
];
const missions: readonly Mission[] = todo.map((mission, index) => ({
  ...mission,
  id: index + 1,
  rewards: [[ITEM_HERO_EXP_CARD, 5]],
}));

/**
 * The player's missions, and the points that they have brought. If he was here earlier today, he has taken the gifts
 * for them, too.
 */
const stateOf = perPlayer((player) => {
  // The last mission, which wins the fashion, is left for his first fight.
  const fight = hasPlayedToday(player) ? 1 : 2;
  const tasks = begunTasks(player, missions, { fight, raid: 1, recruit: 5, train: 3, forge: 1 });
  // The score follows from the missions already taken, so the two can't disagree at the start.
  // With seven taken it is 140, which marks the stages up to 120 as taken and leaves the one at
  // 160.
  const score = points * missions.filter((mission) => tasks.statusOf(mission) === MissionStatus.Taken).length;
  return {
    tasks,
    score,
    /** Whether the player has reached all points in time. */
    isFinished: false,
    /** Whether the time for winning the fashion is over. */
    isOver: false,
    taken: stages.filter((stage) => stage.score <= score).map((stage) => stage.score),
  };
});

function infoFor(player: Player): p_fashion_activity_info {
  const { tasks, score, isFinished, taken } = stateOf(player);
  return new p_fashion_activity_info({
    big_type: bigType,
    end_time: endOf(player, { days }),
    score,
    is_finish: isFinished,
    fetched_score: taken,
    mission: tasks.records,
  });
}

/**
 * Carries the whole state rather than the change, so it has to be built after the state was
 * updated.
 */
const taken = (player: Player) => new m_fashion_activity_fetch_toc({ mission: infoFor(player) });

function takeMission(player: Player, mission: number): Answers {
  const state = stateOf(player);
  const done = state.tasks.take(mission);
  if (mission === 0 || done.length === 0) return refusal('任务未完成');
  // Added before the answer is built, so the client sees the new score and can fetch a stage that
  // it opens.
  state.score += points;
  // Once set, this stays true. The last mission lifts 140 to 160 and sets it, but only while the
  // first period lasts; reaching 160 later opens the stage without the fashion.
  if (state.score >= stages.at(-1)!.score && !state.isOver) state.isFinished = true;
  return [taken(player), ...reward(player, done[0].rewards)];
}

function takeStage(player: Player, goal: number): Answers {
  const state = stateOf(player);
  // `goal` is the score of a stage and not its position, so a number such as 50 finds nothing and
  // is refused.
  const stage = stages.find(({ score }) => score === goal);
  if (!stage || stage.score > state.score || state.taken.includes(goal)) return refusal('未满足条件');
  // Both parts are needed: before the first period ends nobody is late, and whoever had the full
  // score by then keeps his right to the proper gain.
  const isLate = state.isOver && !state.isFinished;
  const { gain, gainOfWomen = gain, late } = stage;
  state.taken.push(goal);
  // The late gain is the same for both sexes. In time, anyone whose sex isn't `men` gets
  // `gainOfWomen`, which differs from `gain` only at the last stage.
  return [taken(player), ...reward(player, [isLate ? late : roleOf(player).base.sex === men ? gain : gainOfWomen])];
}

function takeAll(player: Player): void {
  // Missions go first, because their points decide which stages the next loop can take. Refusals
  // for what is unfinished or already taken are simply dropped.
  for (const { id } of missions) takeMission(player, id);
  for (const { score } of stages) takeStage(player, score);
}

// The same claim runs at both ends. The first pays the full gains and then opens the late period;
// the second, after 14 days, collects what was earned since.
endings.push(
  {
    name: '时装盛典',
    endFor: (player) => endOf(player, { days }),
    // A fashion that was won is sent, and no other gift in its place.
    claim(player) {
      // Must run before `isOver` is set. In the other order, missions finished in time but not yet
      // fetched couldn't set `isFinished`, and the stages would pay their late gains.
      takeAll(player);
      stateOf(player).isOver = true;
    },
  },
  { name: '时装盛典', endFor: (player) => endOf(player, { days: 2 * days }), claim: takeAll },
);

// A fashion isn't kept as an item here: its look joins the player's set, and the new profile is
// sent. A second one of the same look changes nothing in the set.
arrivals.set(ItemConst.ITEM_KIND_FASHION, (player, look) => {
  wonFashions(player).add(look);
  return [profileOf(player)];
});

function advance(player: Player, deed: Deed, times: number): Answers {
  // If the deed moved no mission, the result is undefined and no update is sent. Progress alone
  // brings no points; these come when the mission is taken.
  const hasMoved = stateOf(player).tasks.advance(deed, times).length > 0;
  return hasMoved ? new m_fashion_activity_update_toc({ mission: infoFor(player) }) : undefined;
}

/** Missions bring points, and enough of these a fashion. */
export const fashionActivity = countDeeds(feature(), advance)
  .system(id.FASHION_ACTIVITY, { name: '时装盛典', isPart: true })
  .icon(id.FASHION_ACTIVITY, { at: id.GENG_DUO, order: 28, until: (player) => endOf(player, { days: 2 * days }) })
  .sparseTable(
    tables.cfg_role_profile,
    fashions.map(({ look, name, figure }) => ({
      fashion_id: look,
      type: LookType.TYPE_BODY_SHOW,
      title_name: name,
      need_hero_fashion: figure,
      desc: '时装活动获得',
    })),
  )
  .sparseTable(
    tables.cfg_fashion,
    fashions.map(({ id: fashion, look, name, sex, figure, gains }) => ({
      id: fashion,
      fashion_id: look,
      name,
      sex,
      is_show: 1,
      skeleton_id: figure,
      desc: `${name}，华美非凡，见者无不称羡。`,
      path_id: sex === women ? womensFashionBox : mensFashionBox,
      shenbinshow: gains.length > 0 ? gainOfWeapons : '',
      ...attributeCells(gains),
    })),
  )
  .sparseTable(tables.cfg_huoqutujing_, [way(wayToFashions, '时装盛典', '积分达标可领取', id.FASHION_ACTIVITY)])
  .sparseTable(
    tables.cfg_fashion_activity_type,
    stages.map(({ score, gain, gainOfWomen = gain, late }) => ({
      big_type: bigType,
      score,
      duration: days,
      fashionid: `${prizesFor(men)[0].id}|${prizesFor(women)[0].id}`,
      m_reward_1: cellOf(gain),
      w_reward_1: cellOf(gainOfWomen),
      m_out_time_reward_1: cellOf(late),
      w_out_time_reward_1: cellOf(late),
    })),
  )
  .sparseTable(
    tables.cfg_fashion_activity,
    missions.map(({ id: mission, tab, name, max_progress, deed, rewards }, index) => ({
      id: mission,
      big_type: bigType,
      type: tab,
      type_name: tabNames[tab - 1],
      group: missions.findIndex((one) => one.tab === tab && one.deed === deed) + 1 || index,
      score: points,
      max_progress,
      event_name: name,
      link: linkTo(deed),
      ...rewardCells(rewards),
    })),
  )
  .answer(m_fashion_activity_info_tos, (_, player) => {
    // The client asks as soon as the time is over, so what has ended is settled first.
    settleAll(player);
    // Read only after settling, which may have raised the score and filled the list of taken
    // stages.
    return new m_fashion_activity_info_toc({ list: [infoFor(player)] });
  })
  .answer(m_fashion_activity_fetch_tos, ({ op_type, id: wanted }, player) =>
    op_type === FashionFetch.Mission ? takeMission(player, wanted) : takeStage(player, wanted),
  )
  .opensWith(
    ModuleCommand.OPEN_FASHION_ACTIVITY_TIPS_DIALOG,
    (player) => new FashionActivityBigTypeVo(infoFor(player)),
  );
