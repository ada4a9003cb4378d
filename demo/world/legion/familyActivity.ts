import * as tables from '#core/config/allTables';
import { numbersFrom } from '#core/config/cells';
import { ItemConst } from '#core/constants/ItemConst';
import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import { RankKeys } from '#core/constants/RankKeys';
import { m_hunt_run_tos } from '#modules/events/treasure/treasureMessages';
import {
  m_family_activity_fetch_toc,
  m_family_activity_fetch_tos,
  m_family_activity_info_toc,
  m_family_activity_info_tos,
} from '#modules/legion/familyActivity/familyActivityMessages';
import { type Answers, feature, type Player, perWeek } from '../../server/World.ts';
import { type Price, reward, rewardCells } from '../costs.ts';
import { type Debt, endings } from '../endings.ts';
import { refusal } from '../refusal.ts';
import { placeBands } from '../rows.ts';
import { findsAllAtOnce, hasPlayedToday } from '../stages.ts';
import { openedAt } from '../start/serverDays.ts';
import { huntsIn } from '../tasks.ts';
import { betweenCalls, dateOf, endOfWeek, now } from '../time.ts';
import { hasComeAsMember, hasFounded, legionFor, partings, SharedScore } from './legions.ts';

const { COST_GOLD, COST_SILVER, COST_HERO_EXP } = ItemConst;
const treasure = 1;
const rules = 1105;

const gears = [100, 200, 300, 400, 500, 600, 700];
const gainsOf = (gear: number): Price[] => [
  [COST_GOLD, gear / 10],
  [COST_HERO_EXP, 5 * gear],
];
/** What a place brings besides, by the age of the server. The best places bring several times as much. */
const extraOf = (age: number): Price => [COST_SILVER, age * 1000];
const oldest = 60;
const places = placeBands(300);
const pointsPerHunt = 10;
/** How often one of the others hunts. */
const secondsPerHunt = (betweenCalls * pointsPerHunt) / gears[0];

/** The reward of a place. Given a player, it includes what the age of his server adds. */
function gainsOfPlace(gold: number, player?: Player): Price[] {
  const gains = gainsOf(gold * 10);
  if (!player) return gains;
  const [silver, amount] = extraOf(ageFor(player));
  return [...gains, [silver, amount * gearOfPlace(gold)]];
}

/** The age of the player's server, in days, when the activity began. */
const ageFor = (player: Player) => Math.min(oldest, 1 + dateOf(stateOf(player).start_time) - dateOf(openedAt(player)));
const gearOfPlace = (gold: number) => places.length - places.findIndex(([, , one]) => one === gold);

/**
 * The score of the player's legion when he first comes, which is in the middle of the activity. If he was here earlier
 * today, the next gift is far.
 */
const scoreBefore = (player: Player) => (hasPlayedToday(player) ? 200 : 250);
const scoresOf = perWeek((player, isFirst) => new SharedScore(isFirst ? scoreBefore(player) : 0));
const stateOf = perWeek((player, isFirst) => {
  const hadPart = isFirst && hasComeAsMember(player);
  const taken = findsAllAtOnce(player) ? [100] : gears.filter((gear) => gear <= scoreBefore(player));
  return new m_family_activity_info_toc({
    is_open: 1,
    start_time: now(),
    end_time: endOfWeek(),
    my_score: hadPart ? 20 : 0,
    mission_type: treasure,
    fetched_gift_scores: hadPart ? taken : [],
  });
});
const debt: Debt = {
  name: '军团活动',
  claim: (player) => legionFor(player) && gears.forEach((gear) => void fetch(player, gear)),
};
partings.push(debt);
endings.push({
  ...debt,
  endFor: endOfWeek,
  lists: [{ rankKey: RankKeys.RANK_KEY_FAMILY_ACTIVITY, bands: places, gainsOf: gainsOfPlace }],
});
export const activityScoreOf = (player: Player) => stateOf(player).my_score;
/** Which share of a legion's score its best member has gathered. */
const shareOfBest = 0.178;
/** The score of other legions, for a player who has founded his own and finds nothing to compare. */
const usualScore = 230;

export function bestActivityScore(player: Player): number {
  const ofOthers = scoresOf(player).in(player) - stateOf(player).my_score;
  return Math.round(shareOfBest * (hasFounded(player) ? usualScore : Math.max(0, ofOthers)));
}

const overview = (player: Player) =>
  legionFor(player) && new m_family_activity_info_toc({ ...stateOf(player), scores: scoresOf(player).in(player) });

function fetch(player: Player, score: number): Answers {
  const state = stateOf(player);
  if (!gears.includes(score) || scoresOf(player).in(player) < score || state.fetched_gift_scores.includes(score)) {
    return refusal('不可领取');
  }
  state.fetched_gift_scores = [...state.fetched_gift_scores, score];
  const { fetched_gift_scores } = state;
  return [
    new m_family_activity_fetch_toc({ fetched_gift_scores }),
    ...reward(player, [...gainsOf(score), extraOf(ageFor(player))]),
  ];
}

const hasComrades = (player: Player) => (legionFor(player)?.info.cur_members ?? 0) > 1;

function gather(player: Player, by: number, isOwn: boolean): Answers {
  if (!legionFor(player)) return undefined;
  scoresOf(player).add(player, by);
  if (isOwn) stateOf(player).my_score += by;
  return overview(player);
}

/** Members hunt for treasures, and all of them together reach the gifts. */
export const familyActivity = feature()
  .help(105, '军团活动', '活动期间，军团成员共同积累积分。', '积分达到各阶段后，每位成员均可领取奖励。')
  .help(rules, '积分规则', `每次寻宝可为军团增加${pointsPerHunt}积分。`)
  .table(tables.cfg_family_activity_mission, [
    { type: treasure, act_name: '寻宝之星', desc_id: rules, link: String(id.TREASURE) },
  ])
  .sparseTable(
    tables.cfg_family_activity_reward,
    gears.map((score) => ({
      type: treasure,
      score,
      gear_reward: 1,
      ...rewardCells(gainsOf(score)),
    })),
  )
  .sparseTable(
    tables.cfg_family_activity_reward_gear,
    numbersFrom(1, oldest).map((day) => {
      const [silver, amount] = extraOf(day);
      return { day, ...rewardCells(places.map((_, more) => [silver, amount * (more + 1)])) };
    }),
  )
  .sparseTable(
    tables.cfg_family_activity_single_reward,
    places.map(([start_rank, end_rank, gold]) => ({
      start_rank,
      end_rank,
      gear_reward: gearOfPlace(gold),
      ...rewardCells(gainsOf(gold * 10)),
    })),
  )
  .answer(m_family_activity_info_tos, (_, player) => overview(player))
  .answer(m_family_activity_fetch_tos, ({ score }, player) => fetch(player, score))
  .follows(m_hunt_run_tos, (request, player) => gather(player, pointsPerHunt * huntsIn(request), true))
  .othersDo(secondsPerHunt, (player) => (hasComrades(player) ? gather(player, pointsPerHunt, false) : undefined));
