import type { Image } from '#engine/ui/Image';
import type { GoodsVO } from '#modules/items/goods/GoodsVO';
import { ForeverPrivilegeDataCenter } from '#modules/shop/foreverPrivilege/ForeverPrivilegeDataCenter';
import { ForeverPrivilegeVo } from '#modules/shop/foreverPrivilege/ForeverPrivilegeVo';
import { type PrivilegedReward, privilegedReward } from '#modules/shop/foreverPrivilege/privilegedReward';

export const { FOREVER_PRIVILEG_TRIAL } = ForeverPrivilegeVo;

/** By which lists of goods mark what the privilege raises. */
export const privilegedGoods = () => ForeverPrivilegeDataCenter.instance.getListShowParamete(FOREVER_PRIVILEG_TRIAL);

/** The permanent privilege of the tower with the reward that it raises; null where it raises none. */
export const raisedReward = (rewards: readonly GoodsVO[]) => privilegedReward(FOREVER_PRIVILEG_TRIAL, rewards);

/** The raised reward, and whether the player has the privilege for it. */
export function showRaise(arrow: Image, icon: Image, { privilege, goods }: PrivilegedReward): void {
  const { isActivate } = privilege;
  arrow.skin = `common/jian_${isActivate ? 'up' : 'down'}.png`;
  arrow.scaleY = isActivate ? 1 : -1;
  icon.skin = goods.skin;
}
