import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import { feature } from '../server/World.ts';

export const timeActivity = feature().icon(id.LIMIT_TIME_ACT, { at: 'topRight', order: 30 });
