import { ConfigManager } from '#core/config/ConfigManager';
import type { GoodsCell } from '#core/config/cells';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { WarDataCenter } from '../war/WarDataCenter.ts';

const heroesOfTeam = 6;

/** What it takes to revive a team: pills for each of its heroes. */
export function revivalCost(): GoodsCell {
  const cell = ConfigManager.cfg_wars_misc_configCache.get(WarDataCenter.HERO_REVIVE_COST) ?? '';
  const { typeId = 0, num = 1 } = GoodsVO.GetGoodsVo(cell) ?? {};
  return { typeId, num: num * heroesOfTeam };
}
