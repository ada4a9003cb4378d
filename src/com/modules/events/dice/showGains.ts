import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { TipsUtil } from '#ui/tips/TipsUtil';
import type { m_dice_walk_toc } from '../timeActivity/timeActivityMessages.ts';
import { isSpoil } from './view/spoils.ts';

const keptHere = '战利品只在本活动的【布阵】中出战，不进背包';

/** Shows what a throw has won, wherever the player is by then. */
export function showGains(gains: m_dice_walk_toc['gains']): void {
  if (gains.length === 0) return;
  const goods = GoodsVO.GetPItemToVos(gains);
  // The spoils stay on the board: the player needn't look for them among his own heroes and things.
  const spoils = goods.filter(isSpoil);
  TipsUtil.showRewardDialog(goods, 0, 0, null, null, spoils.length > 0 ? keptHere : '');
  // Pieces of equipment are presented in a dialog that has no room for it.
  if (spoils.some(({ IsEquip }) => IsEquip)) TipsUtil.showTips(keptHere);
}
