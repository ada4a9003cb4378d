import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import { systemIcon } from '../shared.ts';

export default [systemIcon(id.WAR_UP_ACT, 'weapon', '阵容飞跃')];
