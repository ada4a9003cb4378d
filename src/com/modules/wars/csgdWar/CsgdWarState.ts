import type {
  m_csm_war_buff_info_toc,
  m_csm_war_kill_info_toc,
  m_csm_war_score_info_toc,
  m_csm_war_status_toc,
  p_war_equip,
} from './csgdWarMessages.ts';

/** How far a war between servers has come. */
export const CsgdWarPhase = { NotStarted: 0, Running: 1, Truce: 2, Night: 3, TooFewServers: 11 } as const;

/** What the server has told of a war between servers, beside what is kept of all wars. */
export class CsgdWarState {
  status: m_csm_war_status_toc | null = null;
  scores: m_csm_war_score_info_toc | null = null;
  /** Which rewards have been taken. */
  claims: m_csm_war_kill_info_toc | null = null;
  buffs: m_csm_war_buff_info_toc | null = null;
  /** The highest totem that burns; 0 for none. */
  totemId = 0;
  /** The equipment of the player's teams, by the kind of each piece. */
  equips: ReadonlyMap<number, p_war_equip> = new Map();
  /** Whether the poster of this war has been shown since the login. */
  isAnnounced = false;
  /** The war was fought when the player last looked at its map, and he hasn't seen his result since. */
  wasFought = false;

  get isStart(): boolean {
    return this.status?.is_start ?? false;
  }
}
