import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { GameUtil } from '#core/GameUtil';
import { TipsUtil } from '#ui/TipsUtil';
import { PaymentVO } from './PaymentVO.ts';

/** Tells what a VIP level would bring, and offers the way to it. */
export function offerVipLevel(level: number, gain: string): void {
  const link = `${PanelEventConstants.PAYMENT}|${PaymentVO.KEY_SVIP_SHOP}|${level}`;
  TipsUtil.showDialog(null, `提升至VIP${level}级，${gain}`, '提升VIP', () => GameUtil.gotoSystemPanel(link));
}
