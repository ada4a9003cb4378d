import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import { feature } from '../server/World.ts';

export const csgdWar = feature().system(id.CROSS_REALM, { name: '跨服竞技', tab: 1, level: 75, announced: 25 });
