/** Who may do what in a legion, and what players are told of it. */
import type { p_family_member } from '#core/net/sharedRecords';
import { m_family_apply_list_toc, m_family_self_toc, p_family_request } from '#modules/legion/family/familyMessages';
import { m_role_family_change_toc } from '#modules/people/role/roleMessages';
import type { Answers, Player } from '../../server/World.ts';
import { refusal } from '../refusal.ts';
import { hour, now } from '../time.ts';
import { type Legion, legionFor, noLegion, serverOf } from './legions.ts';

// ---- rights ----

export interface Member {
  readonly legion: Legion;
  readonly self: p_family_member;
  readonly player: Player;
}

/** Only lets members with a high enough title make a request. */
export const forTitle =
  <Request>(title: number, answer: (request: Request, member: Member) => Answers) =>
  (request: Request, player: Player): Answers => {
    const legion = legionFor(player);
    const self = legion?.member(player.id);
    if (!legion || !self) return refusal(noLegion);
    return self.family_title >= title ? answer(request, { legion, self, player }) : refusal('权限不足');
  };

/** Refuses what a leader wants to do with a member whose title isn't lower than his own. */
export const below = ({ legion, self }: Member, roleId: number) => {
  const target = legion.member(roleId);
  return target && target.family_title < self.family_title ? target : undefined;
};

// ---- what a player is told ----

export function overview(player: Player): m_family_self_toc {
  const { timesLeft: quit_times, lastLeft: last_quit_time } = serverOf(player);
  return new m_family_self_toc({ quit_times, last_quit_time, family_info: legionFor(player)?.info });
}

export function applications({ applicants }: Legion): m_family_apply_list_toc {
  const apply_list = applicants.map((profile) => {
    return new p_family_request({ role_id: profile.role_id, mtime: now() - hour, profile });
  });
  return new m_family_apply_list_toc({ apply_list });
}

export const moved = ({ family_id, family_name } = { family_id: 0, family_name: '' }) =>
  new m_role_family_change_toc({ family_id, family_name });
