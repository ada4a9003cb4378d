import type { Message } from '#core/net/codec';
import { m_guide_hint_toc } from '#modules/start/guide/guideMessages';
import type { Player } from '../../server/World.ts';
import { rosterOf } from '../heroes/heroes.ts';
import { leastLevelToGive } from '../heroes/heroGrowth.ts';

/** The guide by which 关平 hands his levels to his father. */
export const inheritance = 101301;
/** The guide to the first chest from which a hero is chosen. */
export const firstChoice = 101302;
const guanPing = 215201;

const leadTo = (guide_id: number, player: Player): Message[] =>
  player.isNewcomer ? [new m_guide_hint_toc({ guide_id })] : [];

/** Only newcomers are led there, and only while there is something to hand over. */
export function showInheritance(player: Player): Message[] {
  const canGive = rosterOf(player).some(({ type_id, level }) => type_id === guanPing && level >= leastLevelToGive);
  return canGive ? leadTo(inheritance, player) : [];
}

export const showFirstChoice = (player: Player): Message[] => leadTo(firstChoice, player);
