import * as tables from '#core/config/allTables';
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import type { Message } from '#core/net/codec';
import type { p_hero } from '#core/net/sharedRecords';
import { HeroDataCenter } from '#modules/heroes/hero/HeroDataCenter';
import {
  m_hero_down_lineup_toc,
  m_hero_down_lineup_tos,
  m_hero_set_lineup_toc,
  m_hero_set_lineup_tos,
  p_hero_lineup,
} from '#modules/heroes/hero/heroMessages';
import { lineUpDot } from '#modules/heroes/hero/lineUpDots';
import {
  m_complete_lineup_get_toc,
  m_complete_lineup_get_tos,
  m_complete_lineup_set_toc,
  m_complete_lineup_set_tos,
  p_edit_team,
} from '#modules/heroes/lineUp/lineUpMessages';
import { type Person, people, personWith } from '../../content/people.ts';
import { type Answers, feature, type Player, perPlayer } from '../../server/World.ts';
import { fighters } from '../adventures/mazeJourney.ts';
import { careerOf, nationOf } from '../fighters.ts';
import { refusal } from '../refusal.ts';
import { allegiances } from './allegiances.ts';
import { canFieldTogether, lineUpOf, lineUpsOf, lineUpTypeOf, rosterOf } from './heroes.ts';
import { leastLevel } from './reinforcements.ts';

/** Gains by heroes of special grades. Nobody has such heroes yet. */
const ofSpecialGrades = [
  { name: '仙魔临世', desc: '上阵任意仙将或魔将，可计入人数最多的阵营', buff_desc: '伤害减免+2%' },
  { name: '神将下凡', desc: '上阵任意神将，可计入人数最多的阵营', buff_desc: '伤害加成+2%' },
];

const gainsOf = ({ attack, hp }: (typeof allegiances)[number]) =>
  hp > 0 ? `攻击+${attack}%，生命+${hp}%` : `攻击+${attack}%`;

/** The levels of the role that open the places for reinforcements. */
const reinforcementLevels = [20, 30, 40, 50, 60, 80];
const reinforcements = 2;

/** Sorts people for a line-up: guards and chargers come first, as they are of use in front. */
const byCareer = (one: Person, other: Person) => careerOf(one) - careerOf(other);

/** The recommended line-ups: two for each nation, which together show all heroes. */
const recommended = [1, 2, 3, 4].flatMap((nation) => {
  const own = people.filter((person) => nationOf(person) === nation);
  const guests = people.filter((person) => nationOf(person) === (nation % 4) + 1).slice(0, 3);
  const name = '魏蜀吴群'[nation - 1];
  return [
    { name: `${name}·一统天下`, heroes: own.slice(0, 6) },
    { name: `${name}·两军会盟`, heroes: [...own.slice(-3), ...guests] },
  ].map(({ name, heroes }, index) => ({
    nation,
    index: index + 1,
    name,
    heroIds: heroes
      .toSorted(byCareer)
      .map(({ id }) => id)
      .join('|'),
    lienup_id: 10 * nation + index,
    core: heroes[0].name,
  }));
});

/** The names of the modes that have line-ups of their own. */
const modeNames: readonly (readonly [lineUpType: number, name: string])[] = [
  [GameConst.MATCH_TYPE_ARENA, '竞技场'],
  [GameConst.MATCH_TYPE_CONTEST, '切磋'],
  [GameConst.MATCH_TYPE_CLIMB_TOWER, '无双试炼'],
  [GameConst.MATCH_TYPE_MAZE, '平定中原'],
  [GameConst.MATCH_TYPE_DAILY_FB, '日常副本'],
  [GameConst.MATCH_TYPE_CHAOS_FB, '混沌之地'],
  [GameConst.MATCH_TYPE_TRAINING, '天下试炼'],
  [GameConst.MATCH_TYPE_ARENA_MATCH, '擂台争霸'],
  [GameConst.MATCH_TYPE_CS_RANDOM_PVP, '群雄逐鹿'],
  [GameConst.MATCH_TYPE_RANDOM_BOSS, '乱世首领'],
  [GameConst.MATCH_TYPE_WORLD_BOSS, '世界首领'],
  [GameConst.MATCH_TYPE_VIP_BOSS, '尊享首领'],
  [GameConst.MATCH_TYPE_TM_BOSS_TEAM, '组队讨伐'],
  [GameConst.MATCH_TYPE_TM_MULTI_BOSS_TEAM, '组队讨伐'],
  [GameConst.MATCH_TYPE_HERO_ACT_PASS, '名将挑战'],
  [GameConst.MATCH_TYPE_HERO_COLLECT_MISSION_BOSS, '战时要务'],
  [GameConst.MATCH_TYPE_MONSTER_NIAN, '年兽'],
  [GameConst.MATCH_TYPE_DICE, '掷骰寻宝'],
  ...teamsOfWar(HeroDataCenter.LINE_UP_FAMILY_TRIAL_WAR_AUTO, '军团试炼'),
  ...teamsOfWar(HeroDataCenter.LINE_UP_WAR_ATK, '国战集结'),
];

function teamsOfWar(first: number, name: string) {
  return Array.from({ length: 6 }, (_, place) => [first + place, name] as const);
}

const firstTeamOf = (matchType: number) => 100 * matchType;
const idsOf = (matchType: number) => [0, 1, 2].map((index) => firstTeamOf(matchType) + index);

/** The teams for matches that several players fight, by their ids. Returning players have two. */
export const teamsOf = perPlayer((player) => {
  const heroes = player.isNewcomer ? [] : rosterOf(player).map(({ hero_id }) => hero_id);
  const teams = [heroes.slice(0, 6), heroes.slice(6, 12)].filter((team) => team.length > 0);
  return new Map(teams.map((team, index) => [firstTeamOf(GameConst.MATCH_TYPE_TRAINING) + index, team]));
});

function teams(player: Player, match_type: number): m_complete_lineup_get_toc {
  const known = idsOf(match_type).flatMap((team_id) => {
    const fighter_list = teamsOf(player).get(team_id);
    return fighter_list ? new p_edit_team({ team_id, fighter_list }) : [];
  });
  return new m_complete_lineup_get_toc({ match_type, info: known });
}

function setTeams(player: Player, { match_type, info }: m_complete_lineup_set_tos): Answers {
  const fielded = info.flatMap(({ fighter_list }) => fighter_list);
  if (!canFieldTogether(player, fielded)) return refusal('同一武将不能出现在两支队伍中');
  const known = info.filter(({ team_id }) => idsOf(match_type).includes(team_id));
  for (const { team_id, fighter_list } of known) teamsOf(player).set(team_id, fighter_list);
  return [new m_complete_lineup_set_toc(), teams(player, match_type)];
}

/**
 * Refuses a line-up in which two heroes stand on the same star of the temple. A line-up that has such a pair already
 * may keep it.
 */
export function refuseRivals(player: Player, sent: readonly number[], present: readonly number[]): Message | undefined {
  const heroes = rosterOf(player).filter(({ hero_id }) => sent.includes(hero_id));
  const newcomers = heroes.filter(({ hero_id, temple_hero_id }) => temple_hero_id > 0 && !present.includes(hero_id));
  const isRival = (hero: p_hero) => newcomers.some((one) => one !== hero && one.temple_hero_id === hero.temple_hero_id);
  const rival = heroes.find(isRival);
  return rival && refusal(`不能上阵与占星台${personWith(rival.type_id).name}同星位武将！`);
}

export const lineUp = feature()
  .system(PanelEventConstants.ACT_HERO_LIST, {
    page: lineUpDot,
    name: '布阵',
    about: '换将换位，克敌制胜。',
    isPart: true,
  })
  .opensWith(ModuleCommand.OPEN_LINE_UP_HERO_LIST_DIALOG, () => ({ type: HeroDataCenter.LINE_UP_FIGHT, position: 1 }))
  .opensWith(ModuleCommand.OPEN_LINE_UP_BUFF_DIALOG, (player) => [
    rosterOf(player)
      .slice(0, 6)
      .map(({ type_id }) => type_id),
  ])
  .help(
    67,
    '援军',
    '援军位随主公等级逐一开启，点击空位即可派入武将。',
    `援军不占用上阵位置。${leastLevel}级以上的援军为全军增加攻击和生命，等级越高，加成越多。`,
    '已成为援军的武将不能前往平定中原。',
  )
  .help(
    44,
    '布阵',
    '点选下方武将即可上阵，再点一次即下阵；场上的武将可拖动换位，拖到下方也会下阵。',
    '阵容已满时，先点场上武将再点新将，或将新将拖到他身上，即可替换。',
    '占星台同一星位的武将，不能同时上阵。',
    '防御武将替同排队友承受攻击；敌军先攻前排，突击武将则越过前排直取后排。',
    '防御克突击，突击克谋略，谋略克防御：克制时伤害提高一半，被克制时减少一半。',
    '敌将头像旁的“克”，表示阵中已有武将克制他；点头像可知他怕谁。标“帅”者是敌军主将。',
    '同一阵营的武将越多，阵营加成越高。',
  )
  .table(
    tables.cfg_match_type,
    modeNames.map(([match_type, match_name]) => ({ match_type, match_name })),
  )
  .table(
    tables.cfg_tui_jian_lineup,
    recommended.map(({ core, ...line }) => line),
  )
  .table(
    tables.cfg_tui_jian_lineup_desc,
    recommended.flatMap(({ lienup_id, core }) => [
      { lienup_id, desc_type: 1, desc: '前排承伤，后排输出，攻守兼备，适合推图与竞技。' },
      { lienup_id, desc_type: 2, desc: `${core}：阵容核心，优先培养升星与装备。` },
    ]),
  )
  .table(
    tables.cfg_hero_limit_num,
    reinforcementLevels.map((level_limit) => ({ type: reinforcements, level_limit })),
  )
  .table(
    tables.cfg_nation_lineup,
    [
      ...allegiances.map((one) => ({ name: one.name, desc: one.desc, buff_desc: gainsOf(one) })),
      ...ofSpecialGrades,
    ].map((row, index) => ({ id: index + 1, ...row })),
  )
  .answer(m_complete_lineup_get_tos, ({ match_type }, player) => teams(player, match_type))
  .answer(m_complete_lineup_set_tos, (request, player) => setTeams(player, request))
  .answer(m_hero_set_lineup_tos, ({ lineup_type, hero_id_list }, player) => {
    const type = lineUpTypeOf(lineup_type);
    // In the maze, heroes may have joined the player for the journey.
    const present = type === GameConst.MATCH_TYPE_MAZE ? fighters(player) : rosterOf(player);
    if (!canFieldTogether(player, hero_id_list, present)) return refusal('同一武将不能重复上阵');
    const problem = refuseRivals(player, hero_id_list, lineUpOf(player, type));
    if (problem) return problem;
    lineUpsOf(player).set(type, hero_id_list);
    return new m_hero_set_lineup_toc({ lineup_list: [new p_hero_lineup({ type, hero_id_list })] });
  })
  .answer(m_hero_down_lineup_tos, ({ hero_id }, player) => {
    const lineup_list = [...lineUpsOf(player)]
      .filter(([, heroIds]) => heroIds.includes(hero_id))
      .map(([type, heroIds]) => {
        const hero_id_list = heroIds.map((id) => (id === hero_id ? 0 : id));
        return new p_hero_lineup({ type, hero_id_list });
      });
    for (const { type, hero_id_list } of lineup_list) lineUpsOf(player).set(type, hero_id_list);
    return [new m_hero_set_lineup_toc({ lineup_list }), new m_hero_down_lineup_toc({ hero_id })];
  });
