import { ConfigManager } from '#core/config/ConfigManager';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import type { EventName } from '#core/EventData';
import { GlobalConfig } from '#core/GlobalConfig';
import { SystemAccess } from '#core/SystemAccess';
import { ColorUtil } from '#core/util/ColorUtil';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { PaymentVO } from './PaymentVO.ts';

/** Tells what a VIP level would bring, and offers the way to it. */
export function offerVipLevel(level: number, gain: string): void {
  // In versions without payments, the way to the VIP levels tells that it isn't open.
  if (!GlobalConfig.showRecharge) {
    goToVipLevel(level);
    return;
  }
  const text = `提升至VIP${level}级，${gain}${wayToVipLevel(level)}`;
  TipsUtil.showDialog(null, text, '提升VIP', () => goToVipLevel(level));
}

/** For VIP levels that come with the role's level, a line that tells so; else empty. */
export function wayToVipLevel(level: number): string {
  const { role_level = 0 } = ConfigManager.cfg_pay_vipCache.get(level) ?? {};
  return role_level > 0
    ? `<br/>主公达到${ColorUtil.GetColorHtml(`${role_level}级`, ColorUtil.FONT_GREEN)}即可成为VIP${level}`
    : '';
}

/** Opens the page of a VIP level. If the player may go there, `closeEvent` closes the screen that he comes from. */
export function goToVipLevel(level: number, closeEvent: EventName | null = null): void {
  SystemAccess.gotoSystemPanel(`${PanelEventConstants.PAYMENT}|${PaymentVO.KEY_SVIP_SHOP}|${level}`, closeEvent);
}
