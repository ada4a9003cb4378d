import type { p_family_info } from '#core/net/sharedRecords';
import { owedBy } from '#core/owed';
import type { p_role } from './loginMessages.ts';

/** What others add to the answers of the role state; they fill it at start-up. */
export const roleHooks = {
  /** An amount of the role by the name of its field. */
  valueOf: owedBy('role', (_field: string): number => 0),
  /** Whether the role has unlocked a head, frame, appearance or chat skin. */
  isActive: owedBy('role', (_profileType: number, _id: number): boolean => false),
  /** The player's privilege level in the QQ game hall. */
  qqvip: owedBy('qqGame', (): number => 0),
  /** The family that rules the kingdom; 0 for none. */
  kingFamilyId: owedBy('kingWar', (): number => 0),
  /** Sends what has to go out first after each login. */
  requestFirst: owedBy('guaJi', () => {}),
  /** Runs when a role has come, anew or again after a lost connection. */
  onRole: owedBy('role', (_role: p_role, _before: p_role | null) => {}),
  /** Takes over what the server says of the role's legion. */
  onLegion: owedBy('family', (_legion: p_family_info) => {}),
};
