import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import { feature } from '../server/World.ts';

export const familyPalace = feature().system(id.PALACE, { name: '皇宫', tab: 1, level: 30 });
