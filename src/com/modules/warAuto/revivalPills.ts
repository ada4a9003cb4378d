import { ConfigManager } from '#core/config/ConfigManager';
import { goodsCell } from '#core/config/cells';
import { WarDataCenter } from '../war/WarDataCenter.ts';

/** One for each hero of a team. */
export const pillsPerRevival = 6;

/** The item that revives heroes at war. */
export const revivalPill = (): number =>
  goodsCell(ConfigManager.cfg_wars_misc_configCache.get(WarDataCenter.HERO_REVIVE_COST) ?? '')?.typeId ?? 0;
