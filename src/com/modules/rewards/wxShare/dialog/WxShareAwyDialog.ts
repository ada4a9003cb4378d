/*
 * Asks for the single friend's state on opening, while its button opens the platform's window
 * without the m_share_fetch_tos request that invite() sends.
 */
import { hooks } from '#core/hooks';
import { WxShareAwyDialogUI } from '#res/wxShare/WxShareAwyDialogUI';
import { WxShareDataCenter } from '../WxShareDataCenter.ts';

/** Leads to the platform's own invitation. */
export class WxShareAwyDialog extends WxShareAwyDialogUI {
  override onOpen(): void {
    WxShareDataCenter.instance.m_share_single_info_tos();
  }

  protected override addClick(): void {
    this.addOnClick(this, this.okBtn, () => hooks.platform.call('openInviteDialog'));
  }
}
