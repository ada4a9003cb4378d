import type { p_family_member } from '#core/net/sharedRecords';
import { owedBy } from '#core/owed';

type LegionMember = Pick<
  p_family_member,
  | 'role_id'
  | 'role_name'
  | 'role_level'
  | 'vip_level'
  | 'head'
  | 'head_frame'
  | 'power'
  | 'prefix'
  | 'qq_vip'
  | 'is_online'
>;

/** What others ask about the player's legion. */
export const legionHooks = {
  /** What a post is called. */
  getTitleName: owedBy('family', (_title: number): string => ''),
  own: owedBy('family', {
    /** Whether the player leads the legion, alone or beside its leader. */
    isSecOwner: false,
    getMemberTitleName: (_roleId: number): string => '',
    memberList: [] as readonly LegionMember[],
    m_family_members_tos(): void {},
  }),
  /** Whether the server leads the player's troops in the national war. */
  isHosted: owedBy('warAuto', (): boolean => false),
};
