import { doings } from '#core/net/Doings';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { TreasureDataCenter } from './TreasureDataCenter.ts';
import type { m_hunt_run_toc } from './treasureMessages.ts';

/** Ways of winning, as the reward dialog knows them. */
const getTypes = { common: 301, advanced: 302 };

/** Shows what a draw has brought, and offers the next one. */
export function showGains({ big_type, gains }: m_hunt_run_toc): void {
  const getType = big_type === TreasureDataCenter.TYPE_COMMON ? getTypes.common : getTypes.advanced;
  TipsUtil.showRewardDialog(GoodsVO.GetPItemToVos(gains), getType);
}

/** Shows the same to a player who has left the board. He does something else by then, and is offered no other draw. */
export const tellGains = ({ gains }: m_hunt_run_toc): void =>
  doings.unasked(() => TipsUtil.showRewardDialog(GoodsVO.GetPItemToVos(gains)));
