import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import { systemIcon } from '../shared.ts';

export default [systemIcon(id.WAR_UP_ACT, 'flag', '阵容飞跃')];
