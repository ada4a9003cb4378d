/*
 * Registers one system with its name, tab and levels, nothing more.
 */
import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import { feature } from '../server/World.ts';

export const heroTemple = feature().system(id.HERO_TEMPLE, { name: '占星台', tab: 1, level: 69, announced: 30 });
