import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { p_hero, p_hero_profile, p_role_profile } from '#core/net/sharedRecords';
import {
  m_recommend_lineup_info_toc,
  m_recommend_lineup_info_tos,
  p_recommend_lineup_info,
} from '#modules/heroes/lineUp/lineUpMessages';
import { type Person, people, personNamed } from '../../content/people.ts';
import { feature, type Player } from '../../server/World.ts';
import { firstStarOf } from '../fighters.ts';
import { strengthen } from '../heroes/heroes.ts';
import { lastStageAt, leastStageFor, leastStarFor } from '../heroes/heroGrowth.ts';
import { lastStar } from '../heroes/heroSkills.ts';
import { others } from '../others.ts';
import { ownSide, sumOf } from '../sides.ts';
import { guardLevelOf } from './garrisons.ts';

const { MATCH_TYPE_MAIN_BATTLE: campaign } = GameConst;

/** By place, the front row first: against riders a guard stands behind, against all others they stand in front. */
const teams = {
  begun: '太史慈 关平 张飞 赵云 夏侯惇 黄月英',
  joined: '许褚 关平 张飞 华雄 赵云 黄月英',
  guardedInFront: '张飞 许褚 关羽 华雄 赵云 黄月英',
  guardedBehind: '张飞 关羽 华雄 许褚 赵云 黄月英',
};
/** Who has won passes of the first chapter with heroes whom everybody has by then, and at which level. */
const pioneers = new Map([
  [8, { level: 9, names: '太史慈 赵云 夏侯惇 黄月英 关平' }],
  [9, { level: 9, names: teams.begun }],
  ...[10, 11, 12].map((pass) => [pass, { level: 10, names: teams.joined }] as const),
  ...[13, 15].map((pass) => [pass, { level: 12, names: teams.guardedInFront }] as const),
  ...[16, 19].map((pass) => [pass, { level: 15, names: teams.guardedInFront }] as const),
  [14, { level: 12, names: teams.guardedBehind }],
  ...[17, 18, 20].map((pass) => [pass, { level: 15, names: teams.guardedBehind }] as const),
  [21, { level: 16, names: '张飞 许褚 关羽 赵云 诸葛亮 黄月英' }],
  ...[22, 23, 24].map((pass) => [pass, { level: 17, names: teams.guardedBehind }] as const),
]);

const [weakest, humblest] = others;
/** Those who come with the fewest stars. */
const plainest = [...people].sort((one, other) => one.quality - other.quality).slice(0, 6);

/** One star more than the guards need stands for some levels. */
const lessLevels = 0.92;

/** Somebody who has won a pass with heroes who were just strong enough. */
function winnerOf(
  winner: p_role_profile,
  team: readonly Person[],
  { level, star, stage = leastStageFor(level) }: { level: number; star: number; stage?: number },
): p_recommend_lineup_info {
  const heroes = team.map((person, index) => {
    const stars = Math.max(star, firstStarOf(person));
    return strengthen(new p_hero({ hero_id: index + 1, type_id: person.id, level, star: stars, stage }));
  });
  return new p_recommend_lineup_info({
    power: heroes.reduce((sum, { power }) => sum + power, 0),
    profile: new p_role_profile({ ...winner, level }),
    hero_list: heroes.map((hero_info) => new p_hero_profile({ hero_info })),
  });
}

/** Somebody with the fewest stars, who makes up for them with levels and stages. His power isn't the least, too. */
function humblestAbove(power: number, level: number): p_recommend_lineup_info {
  const winner = winnerOf(humblest!, plainest, { level, star: leastStarFor(level), stage: lastStageAt(level) });
  return winner.power > power ? winner : humblestAbove(power, level + 1);
}

/** Outside the campaign, foes are about as strong as whoever comes. So is everybody who has beaten them. */
function levelOfEquals(player: Player): number {
  const own = ownSide(player, campaign);
  return Math.ceil(sumOf(own, 'level') / own.length);
}

function winnersOf(pass: number, match_type: number, level: number): m_recommend_lineup_info_toc {
  const pioneer = match_type === campaign ? pioneers.get(pass) : undefined;
  const min_power = pioneer
    ? winnerOf(weakest!, pioneer.names.split(' ').map(personNamed), { level: pioneer.level, star: 1 })
    : winnerOf(weakest!, people.slice(4, 10), {
        level: Math.ceil(level * lessLevels),
        star: Math.min(lastStar, leastStarFor(level) + 1),
      });
  const min_star = humblestAbove(min_power.power, level);
  return new m_recommend_lineup_info_toc({ match_type, pass, min_power, min_star });
}

const winnersOfPass = (pass: number) => winnersOf(pass, campaign, Math.ceil(guardLevelOf(pass)));

/** Whose line-ups are shown to players who can't win a pass. */
export const winners = feature()
  .answer(m_recommend_lineup_info_tos, ({ match_type, pass }, player) => {
    return match_type === campaign ? winnersOfPass(pass) : winnersOf(pass, match_type, levelOfEquals(player));
  })
  .opensWith(ModuleCommand.OPEN_RECOMMEND_LINE_UP_DIALOG, () => winnersOfPass(100));
