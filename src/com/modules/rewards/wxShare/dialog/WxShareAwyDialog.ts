import { hooks } from '#core/hooks';
import { WxShareAwyDialogUI } from '#res/wxShare/WxShareAwyDialogUI';

/** Leads to the platform's own invitation. */
export class WxShareAwyDialog extends WxShareAwyDialogUI {
  protected override addClick(): void {
    this.addOnClick(this, this.okBtn, () => hooks.platform.call('openInviteDialog'));
  }
}
