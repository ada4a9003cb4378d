import { doings } from '#core/net/Doings';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { TreasureDataCenter } from './TreasureDataCenter.ts';
import type { m_hunt_run_toc } from './treasureMessages.ts';

/** Ways of winning, as the reward dialog knows them. */
const getTypes = { common: 301, advanced: 302 };

/** What a draw has brought, and the next one. */
export function showGains({ big_type, gains }: m_hunt_run_toc): void {
  const getType = big_type === TreasureDataCenter.TYPE_COMMON ? getTypes.common : getTypes.advanced;
  TipsUtil.showRewardDialog(GoodsVO.GetPItemToVos(gains), getType);
}

/** The same for whoever has left the board: he does something else by then, and draws no more. */
export const tellGains = ({ gains }: m_hunt_run_toc): void =>
  doings.unasked(() => TipsUtil.showRewardDialog(GoodsVO.GetPItemToVos(gains)));
