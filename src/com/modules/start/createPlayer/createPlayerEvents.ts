import type { p_role_simp } from '#core/net/connectionMessages';

export interface CreatePlayerEvents {
  /** The nameless role, at the login. */
  OPEN_CREATE_PLAYER_DIALOG: p_role_simp | null;
}
