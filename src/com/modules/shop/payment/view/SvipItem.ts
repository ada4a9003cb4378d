/*
 * Draws a VIP level as a row whose colors follow the selection and whose red point follows the
 * state of its gift. UpdateItem stores the level before showRedPoint reads it, while isSelect
 * changes looks alone and needs no level.
 */
import type { ConfigManager } from '#core/config/ConfigManager';
import { textColor } from '#core/util/palette';
import { SvipItemUI } from '#res/payment/SvipItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { PaymentDataCenter } from '../PaymentDataCenter.ts';

/** A VIP level in the column of all; red while its gift waits. */
export class SvipItem extends SvipItemUI {
  private level!: ConfigManager.cfg_pay_vip | null;

  protected override initData(): void {
    this.level = null;
  }

  UpdateItem({ data }: UIListItemData<ConfigManager.cfg_pay_vip>): void {
    this.level = data;
    this.levelTxt.text = `VIP${data.level}`;
    this.descTxt.text = data.desc;
    this.showRedPoint();
  }

  private showRedPoint(): void {
    // The null check keeps a row that has not been filled from asking about a gift.
    const isRed = this.level !== null && PaymentDataCenter.instance.checkVipRedPoint(this.level);
    this.SetRedPoint(this, isRed, 134, -2);
  }

  set isSelect(isChosen: boolean) {
    this.groundImg.skin = `payment/${isChosen ? 'img_tab_vip' : 'img_10'}.png`;
    this.levelTxt.color = isChosen ? textColor.onPaperStrong : textColor.onNightStrong;
    this.descTxt.color = isChosen ? textColor.onPaperQuiet : textColor.onNight;
  }
}
