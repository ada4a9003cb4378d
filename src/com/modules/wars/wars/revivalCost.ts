import { ConfigManager } from '#core/config/ConfigManager';
import type { GoodsCell } from '#core/config/cells';
import { XmlFormatVo } from '#core/config/XmlFormatVo';
import { placeCount } from '#core/constants/lineUpPlaces';
import { WarDataCenter } from '../war/WarDataCenter.ts';

/** What it takes to revive a team: pills for each of its heroes. */
export function revivalCost(): GoodsCell {
  const cell = ConfigManager.cfg_wars_misc_configCache.get(WarDataCenter.HERO_REVIVE_COST) ?? '';
  const { id, vlaue1 = '1' } = XmlFormatVo.GetVo(cell);
  return { typeId: id || 0, num: Number.parseInt(vlaue1, 10) * placeCount };
}
