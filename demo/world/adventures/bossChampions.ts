import { GameConst } from '#core/constants/GameConst';
import {
  type p_fb_team,
  p_fb_team_lineup,
  type p_team_role,
  p_troop_profile,
} from '#modules/adventures/crossTeam/crossTeamMessages';
import { type Player, perPlayer } from '../../server/World.ts';
import { lineUpOf } from '../heroes/heroes.ts';
import { ownHeroes } from '../heroes/ownHeroes.ts';
import { others } from '../others.ts';
import { heroesOf } from '../people/profile.ts';
import { homeServer } from '../servers.ts';
import { hour, now } from '../time.ts';
import { beatenOnServer, bosses } from './teamBosses.ts';

const atHome = others.filter(({ server_id }) => server_id === homeServer);
/** The strongest players of the server. Three of them have beaten each boss, and later bosses took stronger ones. */
const strongest = atHome.sort((one, other) => one.power - other.power).slice(-(beatenOnServer + 2));

/** The teams that were the first of the server to beat a boss, before the player came. */
export const champions = bosses.slice(0, beatenOnServer).map(({ boss_id }) => {
  const team = [0, 1, 2].slice(boss_id === 4 ? 1 : 0).map((place) => strongest[boss_id - 1 + place]);
  const order_list = team.map(({ role_id }) => role_id);
  return new p_fb_team_lineup({
    team_id: boss_id,
    fb_id: boss_id,
    leader_id: team[0].role_id,
    pass_time: now() - (12 - boss_id) * 24 * hour - 3517 * boss_id,
    order_list: boss_id === 4 ? [order_list[0], 0, order_list[1]] : order_list,
    role_list: team.map(
      (profile) => new p_troop_profile({ role_id: profile.role_id, profile, hero_list: heroesOf(profile) }),
    ),
  });
});

const championsOf = perPlayer(() => [...champions]);
export const championsFor = (player: Player): readonly p_fb_team_lineup[] => championsOf(player);

/** Lists the player's team as the first of the server, if nobody has beaten the boss before. */
export function noteVictory(player: Player, team: p_fb_team): void {
  const { team_id, fb_id, leader_id, order_list, team_role_list } = team;
  if (championsOf(player).some((other) => other.fb_id === fb_id)) return;
  // In the order in which they have fought.
  const members = order_list.flatMap((id) => team_role_list.find(({ role_id }) => role_id === id) ?? []);
  const role_list = members.map((member) => troopOf(player, member));
  championsOf(player).push(
    new p_fb_team_lineup({ team_id, fb_id, leader_id, pass_time: now(), order_list: [...order_list], role_list }),
  );
}

function troopOf(player: Player, { role_id, profile }: p_team_role): p_troop_profile {
  const ids = lineUpOf(player, GameConst.MATCH_TYPE_TM_MULTI_BOSS_TEAM);
  const own = ownHeroes(player).filter(({ hero_info }) => ids.includes(hero_info.hero_id));
  const hero_list = role_id === player.id ? own : heroesOf(profile);
  return new p_troop_profile({ role_id, profile, hero_list });
}
