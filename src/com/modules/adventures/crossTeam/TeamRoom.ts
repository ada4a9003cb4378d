import { ConfigManager } from '#core/config/ConfigManager';
import { goodsCell } from '#core/config/cells';
import type { p_role_profile } from '#core/net/sharedRecords';
import { roleState } from '#core/roleState';
import { FriendDataCenter } from '#modules/people/friend/FriendDataCenter';
import { DataCenter } from '#modules/start/login/DataCenter';
import { Attend, assisting, CrossTeamDataCenter, placesOfTeam } from './CrossTeamDataCenter.ts';
import type { m_team_boss_attend_toc, p_fb_team, p_team_role, p_team_status } from './crossTeamMessages.ts';

/** The field of a member that a change of status sets, by the type of the change. */
const statusFields = {
  1: 'fight_status',
  2: 'assist_status',
  4: 'remain_times',
  6: 'offline',
  7: 'remain_goods',
  8: 'auto_use_items',
} as const;

const joiningAllowed = 3;

/** Applies a change to a member of the team, or to the team itself, which its leader opens and closes. */
export function applyStatus(team: p_fb_team, { type, role_id, status }: p_team_status): void {
  const member = team.team_role_list.find((one) => one.role_id === role_id);
  const field = (statusFields as Partial<Record<number, (typeof statusFields)[keyof typeof statusFields]>>)[type];
  if (member && field) member[field] = status;
  if (type === joiningAllowed && role_id === team.leader_id) team.team_limit = status;
}

/** Applies what the player has chosen for himself, and as a leader for the whole team. */
export function applyChoice(team: p_fb_team, { op_type, team_id, target_id: value }: m_team_boss_attend_toc): void {
  const { myRoleID } = roleState;
  const own = team.team_role_list.find(({ role_id }) => role_id === myRoleID);
  if (!own) return;
  const isReady = op_type === Attend.FightStatus && team.leader_id !== myRoleID && team_id === team.team_id;
  if (isReady) own.fight_status = value;
  if (op_type === Attend.Limit) team.team_limit = value;
  if (op_type === Attend.Power) team.power_limit = value;
  if (op_type === Attend.AutoStart) team.auto_start = value;
  if (op_type === Attend.Assist) own.assist_status = value;
  if (op_type === Attend.AutoReady) own.auto_ready = value;
  if (op_type === Attend.AutoUse) own.auto_use_items = value;
}

/** The ids of the roles at the three places, 0 where nobody is. */
export const placesOf = ({ order_list }: p_fb_team) =>
  Array.from({ length: placesOfTeam }, (_, place) => order_list[place] ?? 0);

export const isFull = (team: p_fb_team) => placesOf(team).every((roleId) => roleId > 0);

/** Whether a member lacks the attempt for the next fight. Tokens count if he lets them be used by themselves. */
export function isTired({ assist_status, auto_use_items, remain_times, remain_goods }: p_team_role): boolean {
  const left = remain_times + (auto_use_items === 1 ? remain_goods : 0);
  return left === 0 && assist_status !== assisting;
}

/** Why the player can't stop assisting, or null when he can. */
export function whyStillAssisting(team: p_fb_team): string | null {
  const { free_times, allTimes } = CrossTeamDataCenter.instance;
  const own = team.team_role_list.find(({ role_id }) => role_id === roleState.myRoleID);
  const isMember = team.leader_id !== roleState.myRoleID;
  if (isMember && own?.auto_use_items !== 1 && free_times <= 0) return '讨伐次数不足，不能取消助战';
  return allTimes <= 0 ? '没有讨伐令，不能取消助战' : null;
}

interface Lord {
  readonly role_id: number;
  readonly family_id: number;
  readonly friends: readonly { readonly role_id: number }[];
}

/**
 * How many members, the player included, count for the bonus of companions: friends or members of one legion. Two of
 * each count as three.
 */
export function companionsOf({ role_id: ownId, family_id: own, friends: known }: Lord, team: p_fb_team): number {
  const others = team.team_role_list.map(({ profile }) => profile).filter(({ role_id }) => role_id !== ownId);
  const isFriend = ({ role_id }: p_role_profile) => known.some((friend) => friend.role_id === role_id);
  const isMate = ({ family_id }: p_role_profile) => family_id > 0 && family_id === own;
  const [friends, mates] = [isFriend, isMate].map((test) => 1 + others.filter(test).length) as [number, number];
  return friends === 2 && mates === 2 ? 3 : Math.min(3, Math.max(friends, mates));
}

/** The texts for the bonus of fighting beside friends, and for the extra drops of a full team. */
export function bonusOf(team: p_fb_team): { attributes: string; drops: string } {
  const { friendList: friends } = FriendDataCenter.instance;
  const own = { role_id: roleState.myRoleID, family_id: DataCenter.myFamilyId, friends };
  const row = ConfigManager.cfg_team_boss_addnCache.get(companionsOf(own, team));
  const cells = [row?.attr_1, row?.attr_2].flatMap((cell) => goodsCell(cell ?? '') ?? []);
  const words = cells.map(({ typeId, num }) => {
    return `${ConfigManager.cfg_fightAttrByIdCache.get(typeId)?.attrDesc ?? ''}+${num / 100}%`;
  });
  const hasDrop = isFull(team) && Boolean(ConfigManager.cfg_team_boss_rewardCache.get(team.fb_id)?.team_reward_1);
  return { attributes: words.join('  ') || '伤害+0%  免伤+0%', drops: hasDrop ? '1个' : '0个' };
}
