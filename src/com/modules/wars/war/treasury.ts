import { ConfigManager } from '#core/config/ConfigManager';
import { goodsCell, numberList } from '#core/config/cells';

/** The table has a single row. */
const rules = () => ConfigManager.cfg_war_family_boxCache.get(1);

/** What a draw from the legion's treasury takes. */
export const drawCost = () => goodsCell(rules()?.lottery_cost ?? '');

/** At these hours of the day the legion's cities fill new boxes. */
export const boxHours = () => numberList(rules()?.reset_time ?? '');
