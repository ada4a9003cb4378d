import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { GlobalConfig } from '#core/GlobalConfig';
import { SystemAccess } from '#core/SystemAccess';
import { PaymentVO } from '#modules/shop/payment/PaymentVO';
import { GuideConst } from '#modules/start/guide/GuideConst';
import { openScreen } from '#ui/dialogs/openScreen';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { UIUtil } from '#ui/UIUtil';

const { ITEM_TYPE_SILVER, ITEM_TYPE_GOLD, ITEM_TYPE_FORAGE } = GameConst;

/** The names of the dialogs in which items can be collected. */
const sources: Readonly<Record<number, string>> = {
  [ITEM_TYPE_SILVER]: 'TaxDialog',
  [ITEM_TYPE_FORAGE]: 'TaxForageDialog',
};

/**
 * Whether there is a way to more of an item. It isn't offered if its dialog is open already, or, for gold, in versions
 * without payments.
 */
export function hasMore(typeId: number): boolean {
  if (typeId === ITEM_TYPE_GOLD) return GlobalConfig.showRecharge;
  const source = sources[typeId];
  return !source || !UIUtil.checkIsDialogOpened(source);
}

/**
 * Leads from the amount of an item to where the player gets more. It does nothing in the scene of the first guide,
 * which players can't leave.
 */
export function getMore(typeId: number): void {
  if (GuideConst.isWorldScene) return;
  if (typeId === ITEM_TYPE_GOLD) {
    SystemAccess.gotoSystemPanelById(PanelEventConstants.PAYMENT, PaymentVO.KEY_RECHARGE_SHOP);
  } else if (typeId === ITEM_TYPE_SILVER) openScreen(ModuleCommand.OPEN_TAX_DIALOG);
  else if (typeId === ITEM_TYPE_FORAGE) openScreen(ModuleCommand.OPEN_TAX_FORAGE_DIALOG);
  else TipsUtil.ShowPathTypeIdToTips(typeId);
}
