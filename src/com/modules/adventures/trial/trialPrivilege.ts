import { GlobalConfig } from '#core/GlobalConfig';
import type { Image } from '#engine/ui/Image';
import type { GoodsVO } from '#modules/items/goods/GoodsVO';
import { ForeverPrivilegeDataCenter } from '#modules/shop/foreverPrivilege/ForeverPrivilegeDataCenter';
import { ForeverPrivilegeVo } from '#modules/shop/foreverPrivilege/ForeverPrivilegeVo';
import { type PrivilegedReward, privilegedReward } from '#modules/shop/foreverPrivilege/privilegedReward';

export const { FOREVER_PRIVILEG_TRIAL } = ForeverPrivilegeVo;

/** The parameter with which lists of goods mark those that the tower's privilege raises. */
export const privilegedGoods = () => ForeverPrivilegeDataCenter.instance.getListShowParamete(FOREVER_PRIVILEG_TRIAL);

/** The reward that the tower's permanent privilege raises, with the privilege; null if there is none. */
export const raisedReward = (rewards: readonly GoodsVO[]) => privilegedReward(FOREVER_PRIVILEG_TRIAL, rewards);

/** The same for screens that show what the privilege adds: not where nothing that costs money shows. */
export const offeredRaise = (rewards: readonly GoodsVO[]) => (GlobalConfig.showRecharge ? raisedReward(rewards) : null);

/** Shows the raised reward, with an arrow up if the player has the privilege, else down. */
export function showRaise(arrow: Image, icon: Image, { privilege, goods }: PrivilegedReward): void {
  const { isActivate } = privilege;
  arrow.skin = `common/jian_${isActivate ? 'up' : 'down'}.png`;
  arrow.scaleY = isActivate ? 1 : -1;
  icon.skin = goods.skin;
}
