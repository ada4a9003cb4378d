import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import { systemIcon } from '../shared.ts';

export default [systemIcon(id.ON_LINE_REWARD, 'incense', '在线')];
