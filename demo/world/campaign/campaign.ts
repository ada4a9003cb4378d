import * as tables from '#core/config/allTables';
import { numbersFrom } from '#core/config/cells';
import { ItemConst } from '#core/constants/ItemConst';
import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import type { Message } from '#core/net/codec';
import {
  m_main_battle_info_toc,
  m_main_battle_info_tos,
  m_main_battle_mission_status_toc,
  m_main_battle_next_tos,
} from '#modules/campaign/guaJi/guaJiMessages';
import { feature, type Player, perPlayer } from '../../server/World.ts';
import { amountCells, cellOf, type Price, reward, summed } from '../costs.ts';
import { eventSpoils } from '../eventSpoils.ts';
import { ledGround } from '../fighters.ts';
import { smithyLevel } from '../gear/forge.ts';
import { strengthenOre, weaponStones } from '../gear/lordItems.ts';
import { callingToken, seekingToken } from '../heroes/drawKinds.ts';
import { rosterOf } from '../heroes/heroes.ts';
import { changed, grownTo } from '../heroes/heroGrowth.ts';
import { cardOf, chipOf } from '../items/chips.ts';
import { silverCharm } from '../items/itemTypes.ts';
import { learn } from '../levels.ts';
import { follower, leader } from '../monsters.ts';
import { refusal } from '../refusal.ts';
import { roleOf } from '../role.ts';
import { fightTalks } from '../start/chapterTalks.ts';
import { zhaoYun } from '../start/guideSteps.ts';
import { showInheritance, showPlaceFor, showSecondTraining, showSmithy } from '../start/helpingHands.ts';
import { commanderAt, leaderOf } from './armies.ts';
import { captains, rescue, strongholds } from './chapterOne.ts';
import {
  chapterNames,
  chapterOf,
  groundOf,
  lastPass,
  levelAt,
  passesBeyond,
  passesPerChapter,
  placesOnTheWay,
} from './chapters.ts';
import { facesAt } from './garrisons.ts';
import { findsAt, idleState, incomeOf, travelScore } from './idleRewards.ts';
import { isReadyFor, missionRow } from './passMissions.ts';
import { payChapters, rewardStates } from './passRewards.ts';
import { autoEndOf, campaignOf, isAtChapterEnd, pushingOf, wonByPushing } from './progress.ts';

/** The talks before or during a fight: each is a guide, and begins before a step of a round. */
const talksAt = (id: number) =>
  fightTalks
    .filter(({ pass }) => pass === id)
    .map(({ guide, round = 0 }) => `${guide}|0|${round}`)
    .join(',');

/** Passes whose fight can't be skipped: in the first a rescuer comes, and the other ends the chapter. */
const watchedToTheEnd = [12, 24];

/** The people who hold each pass. The client loads their models before the fight begins. */
const guards = numbersFrom(1, lastPass).map(facesAt);

export const nameOfPass = (pass: number) =>
  `${chapterNames[chapterOf(pass) - 1]}·${strongholds[pass - 1]?.place ?? placesOnTheWay[(pass - 1) % passesPerChapter]}`;

const passes = numbersFrom(1, lastPass).map((id) => ({
  id,
  group: chapterOf(id),
  name: nameOfPass(id),
  scenename: leaderOf(id) ? ledGround(groundOf(id)) : groundOf(id),
  guide: talksAt(id) || '0',
  hero_id: leaderOf(id)?.id ?? 0,
  guaji_monsters: guards[id - 1].map((person) => `${person.id},1`).join('|'),
  is_skip: watchedToTheEnd.includes(id) ? 1 : 0,
  need_level: levelAt(id),
  ...amountCells('guaji_reward_', incomeOf(id)),
  guaji_reward_4: cellOf(travelScore),
  quick_gains_show: [
    ...[...incomeOf(id), travelScore].map(([typeId]) => typeId),
    ...findsAt(id).map(({ typeId }) => typeId),
  ].join('|'),
  ...missionRow(id),
}));

/** The heroes who join the player, by the pass whose victory brings them. */
const joining = new Map([
  [8, 420601],
  [rescue.pass, rescue.hero],
]);

/** What a victory over a leader brings besides, behind the first chapter. */
const spoilsOfLeaders: Price[] = [
  [ItemConst.COST_GOLD, 100],
  [seekingToken, 1],
];

const chipsOfZhaoYun = (count: number): Price => [chipOf(zhaoYun), count];
const manySouls: Price = [ItemConst.COST_HERO_HUN, 120];
/**
 * What is found on the way to 蓟城 besides, by pass: something for the door that the victory opens, or for the next star
 * of 赵云, whom everybody has. He reaches it half-way between 华雄 and 关羽, where nobody joins. Passes with a chest have
 * none of this, and the first ones bring new heroes.
 */
const finds = new Map<number, Price>([
  [5, [ItemConst.COST_JIAN_LIAN_SHI_1, 10]],
  [6, chipsOfZhaoYun(20)],
  [7, [ItemConst.TREASURE_COMMON, 2]],
  [9, chipsOfZhaoYun(20)],
  [10, chipsOfZhaoYun(40)],
  [11, [silverCharm, 1]],
  [13, manySouls],
  [14, manySouls],
  [15, [callingToken, 2]],
  [17, [strengthenOre, 10]],
  [18, [ItemConst.TREASURE_COMMON, 2]],
  [19, [weaponStones[0].type_id, 5]],
  [21, manySouls],
  [22, [ItemConst.COST_JIAN_LIAN_SHI_1, 20]],
  [23, [callingToken, 2]],
]);
const findAt = (pass: number): readonly Price[] => {
  const find = finds.get(pass);
  return find ? [find] : [];
};

/** The spoils of a pass. Farther passes bring more. */
export const spoilsOf = (player: Player, pass: number): Price[] =>
  summed([
    [ItemConst.COST_SILVER, 3000 + 500 * pass - 400 * passesBeyond(pass)],
    ...findAt(pass),
    ...(commanderAt(pass) ? spoilsOfLeaders : []),
    [ItemConst.COST_HERO_EXP, 200 + 30 * pass + 60 * passesBeyond(pass)],
    [ItemConst.ITEM_HERO_STAGE_SMALL, 3],
    // The shop that takes this currency opens about then.
    ...(pass >= 7 ? [[ItemConst.COST_HERO_HUN, 40] as const] : []),
    ...eventSpoils.flatMap((spoils) => spoils(player)),
  ]);

/** Whether the client knows that the next pass can be fought for. */
const toldReady = perPlayer(() => ({ value: true }));
const isReady = (player: Player) => isReadyFor(player, campaignOf(player).pass + 1);

export function tellProgress(player: Player): m_main_battle_info_toc {
  const { pass, push } = campaignOf(player);
  toldReady(player).value = isReady(player);
  return new m_main_battle_info_toc({
    cur_pass: pass,
    need_new_chapter: isAtChapterEnd(player),
    auto_max_pass: lastPass,
    auto_end_pass: autoEndOf(player),
    ...pushingOf(player),
    auto_reach_pass: push?.until === undefined ? 0 : pass + wonByPushing(player),
    mission_status: toldReady(player).value,
    pass_status: rewardStates(player),
  });
}

/** The experience that a won pass brings the role: two passes raise its level. */
const experience = 6000;

/** Counts won passes, and opens the next one. */
export function winPasses(player: Player, count = 1): Message[] {
  const campaign = campaignOf(player);
  const before = campaign.pass;
  campaign.pass = Math.min(before + count, lastPass);
  return [
    tellProgress(player),
    ...payChapters(player, before),
    ...learn(player, count * experience),
    // A new level may bring free quick fights.
    idleState(player),
  ];
}

/** Lets a hero join the player, trained as he was when he fought against him. 关羽 takes over what his son has learnt. */
function join(player: Player, pass: number, typeId: number): Message[] {
  const isKnown = rosterOf(player).some(({ type_id }) => type_id === typeId);
  const told = reward(player, [[cardOf(typeId), 1]]);
  const hero = rosterOf(player).find(({ type_id }) => type_id === typeId);
  if (!hero || isKnown || pass === rescue.pass) return told;
  const grown = changed(grownTo(hero, { level: strongholds[pass - 1].level }));
  return [...told, grown, ...showPlaceFor(hero, player)];
}

/** The heroes who join with the passes that were won since `before`. */
export function joinedSince(player: Player, before: number): Message[] {
  const joined = [...joining].filter(([pass]) => pass > before && pass <= campaignOf(player).pass);
  return [
    ...joined.flatMap(([pass, hero]) => join(player, pass, hero)),
    ...(joined.some(([pass]) => pass === rescue.pass) ? showInheritance(player) : []),
  ];
}

/** After this pass the player has enough experience to train a second hero. */
const secondTrainingAfter = 2;

/** The guides for newcomers after a victory, to what it has opened. */
export function ledSince(player: Player, pass: number, level: number): Message[] {
  const isSmithyNew = level < smithyLevel && roleOf(player).attr.level >= smithyLevel;
  return [
    ...(pass < secondTrainingAfter && campaignOf(player).pass >= secondTrainingAfter ? showSecondTraining(player) : []),
    ...(isSmithyNew ? showSmithy(player) : []),
  ];
}

/** The campaign: its passes, and how the player wins them. */
export const campaign = feature()
  .system(id.FIGHT_ROUND, { name: '征战', isPart: true })
  .sparseTable(tables.cfg_main_battle, passes)
  .table(tables.cfg_monster, [
    ...[...new Set(guards.flat())].map(follower),
    ...[...new Set([...captains, ...passes.flatMap(({ id }) => leaderOf(id) ?? [])])].map(leader),
  ])
  .answer(m_main_battle_info_tos, (_, player) => tellProgress(player))
  .afterwards((player) => {
    const told = toldReady(player);
    if (told.value === isReady(player)) return undefined;
    told.value = isReady(player);
    return new m_main_battle_mission_status_toc({ mission_status: told.value });
  })
  .answer(m_main_battle_next_tos, (_, player) => {
    if (!isAtChapterEnd(player)) return refusal('请先通关本章所有关卡');
    campaignOf(player).chapter++;
    return tellProgress(player);
  });
