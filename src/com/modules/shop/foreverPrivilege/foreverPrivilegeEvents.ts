import type { PanelLink } from '#core/EventData';
import type { m_forever_privilege_op_toc } from './foreverPrivilegeMessages.ts';

export interface ForeverPrivilegeEvents {
  OPEN_FOREVER_PRIVILEGE_DIALOG: PanelLink | null;
  OPEN_FOREVER_PRIVILEGE_HERO_DIALOG: null;
  OPEN_FOREVER_PRIVILEGE_INFO_DIALOG: PrivilegeOffer;
  OPEN_FOREVER_PRIVILEGE_REWARD_DIALOG: Pick<m_forever_privilege_op_toc, 'privilege_id'>;
  UPDATE_FOREVER_PRIVILEGE_HERO_INFO: null;
  UPDATE_FOREVER_PRIVILEGE_INFO: null;
  /** The id of the privilege. */
  UPDATE_FOREVER_PRIVILEGE_ONE: number;
}

export interface PrivilegeOffer {
  readonly type: number;
  /** The type of the item that the player lacks. It led to this offer. */
  readonly lackingItem?: number;
}
