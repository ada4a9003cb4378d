import type { Message } from '#core/net/codec';
import { m_guide_hint_toc } from '#modules/start/guide/guideMessages';
import type { Player } from '../../server/World.ts';
import { rosterOf } from '../heroes/heroes.ts';
import { leastLevelToGive } from '../heroes/heroGrowth.ts';

/** The guide by which 关平 hands his levels to his father. */
export const inheritance = 101301;
const guanPing = 215201;

/** Only newcomers are led there, and only while there is something to hand over. */
export function showInheritance(player: Player): Message[] {
  const canGive = rosterOf(player).some(({ type_id, level }) => type_id === guanPing && level >= leastLevelToGive);
  return player.isNewcomer && canGive ? [new m_guide_hint_toc({ guide_id: inheritance })] : [];
}
