/*
 * Draws a look as a chat bubble or as a head frame, depending on its type. `UpdateItem` keeps the
 * row, and a tap later reads the same row to choose between 4 and 1 for the head dialog.
 */
import type { ConfigManager } from '#core/config/ConfigManager';
import { LookType } from '#core/constants/LookType';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { UrlConfig } from '#core/UrlConfig';
import { PaymentVipLookItemUI } from '#res/paymentVip/PaymentVipLookItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';

/** A look that a VIP level unlocks: a tap leads to all looks of its kind. */
export class PaymentVipLookItem extends PaymentVipLookItemUI {
  private look!: ConfigManager.cfg_role_profile;

  protected override addClick(): void {
    this.addOnClick(this, this, () => this.dispatchEvent(ModuleCommand.OPEN_ROLE_HEAD_DIALOG, this.isBubble ? 4 : 1));
  }

  private get isBubble(): boolean {
    return this.look.type === LookType.TYPE_CHAT_SKIN_SHOW;
  }

  UpdateItem({ data: look }: UIListItemData<ConfigManager.cfg_role_profile>): void {
    // Has to come first: `isBubble` reads this field in the lines below.
    this.look = look;
    this.nameTxt.text = look.title_name;
    // Both are set each time, so an item that gets another kind of look doesn't keep the old
    // picture.
    this.skin.visible = this.isBubble;
    this.frameImg.visible = !this.isBubble;
    if (this.isBubble) this.skin.setSkin(look.fashion_id, 'right', 120, 40);
    else this.frameImg.skin = UrlConfig.getHeadFrame(look.fashion_id);
  }
}
