import { ActBigType } from '#core/constants/ActBigType';
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DispatchManager } from '#core/DispatchManager';
import { GoodsManager } from '#modules/items/bag/GoodsManager';
import type { GoodsTipsBtnVo } from '#modules/items/goods/GoodsTipsBtnVo';
import type { GoodsVO } from '#modules/items/goods/GoodsVO';
import { RechargeDataCenter } from '#modules/shop/recharge/RechargeDataCenter';
import { activityHooks } from '#modules/start/mission/activityHooks';
import { isActivityOpen } from '#modules/start/mission/isActivityOpen';
import { TipsUtil } from '#ui/tips/TipsUtil';

const festivalItems: readonly number[] = [
  ItemConst.PREPARE_LOW_SACRIFICE,
  ItemConst.PREPARE_SENIOR_SACRIFICE,
  ItemConst.PREPARE_LOTTETY,
];
const treasureItems: readonly number[] = [ItemConst.TREASURE_COMMON, ItemConst.TREASURE_ADVANCED];

/** Does what a button of an item's tip says, and closes the tip unless the player has to be told why not. */
export function pressTipButton(button: GoodsTipsBtnVo, vo: GoodsVO, useCount = 1): void {
  if (button.alertView?.(vo) === false) return;
  if (button.eventType === ModuleCommand.REQUEST_USE_ITEM) {
    if (!use(vo, useCount)) return;
  } else {
    if (button.eventType !== ModuleCommand.OPEN_GOODS_PATH_DIALOG && isOutOfSeason(vo)) return;
    // The lord's equipment lies in several places: its callers say which one they mean.
    DispatchManager.dispatchEvent(button.eventType, (vo.isRoleEquip && button.params) || vo);
  }
  DispatchManager.dispatchEvent(ModuleCommand.CLOSE_GOOD_TIPS);
}

function use(vo: GoodsVO, count: number): boolean {
  // Counted anew, as the tip shows the item as it was when it opened.
  const owned = GoodsManager.instance.getGoodsById(vo.oid)?.pieces ?? 0;
  const refusal = owned < count ? '物品不足' : refusalOf(vo);
  if (refusal) {
    TipsUtil.showTips(refusal);
    return false;
  }
  const send = () => DispatchManager.dispatchEvent(ModuleCommand.REQUEST_USE_ITEM, [vo, count]);
  if (vo.kind === ItemConst.KIND_PANDORAS_BOX && RechargeDataCenter.instance.isShopGoodsHaveDouble) {
    TipsUtil.showDialog(null, '您尚有未充值的双倍额度，使用后将重置所有的档位，是否继续？', '提示', send);
  } else send();
  return true;
}

/** Boxes of choice are opened where the player can choose. */
const refusalOf = ({ kind }: GoodsVO) => (kind === ItemConst.COST_SELECT_BOX ? '没有选择奖励' : '');

const isRunning = (bigType: number) => activityHooks.openOf(bigType).length > 0;

/** Some items are only good for an activity. Returns true after telling the player that it isn't on. */
function isOutOfSeason({ typeId }: GoodsVO): boolean {
  if (festivalItems.includes(typeId) && !isRunning(ActBigType.PREPARE)) {
    TipsUtil.showTips('非活动期间不能前往');
    return true;
  }
  return treasureItems.includes(typeId) && !isActivityOpen(ActBigType.TREASURE);
}
