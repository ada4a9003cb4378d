import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import { feature } from '../server/World.ts';

export const familySymbol = feature().icon(id.SYMBOL, { at: id.MAIN_ROLE, order: 40 });
