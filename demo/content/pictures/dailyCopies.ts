import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import { systemIcon } from '../shared.ts';

export default [systemIcon(id.DAILY_COPY, 'sword', '副本')];
