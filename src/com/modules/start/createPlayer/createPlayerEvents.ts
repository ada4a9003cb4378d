import type { p_role_simp } from '#core/net/connectionMessages';

export interface CreatePlayerEvents {
  /** At the login, the nameless role. */
  OPEN_CREATE_PLAYER_DIALOG: p_role_simp | null;
}
