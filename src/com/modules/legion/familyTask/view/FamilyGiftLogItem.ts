/*
 * Fills a row of a log with one line of HTML: today's date and the green name of whoever sent the
 * player a gift.
 */
import { ColorUtil } from '#core/util/ColorUtil';
import { DateUtil } from '#core/util/DateUtil';
import { HtmlUtil } from '#core/util/HtmlUtil';
import { FamilyLogItemUI } from '#res/family/FamilyLogItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';

/** A member who has sent the player a gift today. */
export class FamilyGiftLogItem extends FamilyLogItemUI {
  protected override initUI(): void {
    this.imgBg.visible = false;
  }

  UpdateItem({ data: name }: UIListItemData<string>): void {
    // The name goes into innerHTML, so it is escaped first; otherwise a `<` in it would be read as
    // markup.
    const sender = ColorUtil.GetColorHtml(`【${HtmlUtil.escape(name)}】`, ColorUtil.FONT_GREEN);
    this.htmlDesc.innerHTML = `${DateUtil.GetYMD()} 军团的${sender}给您赠送了一份礼物`;
  }
}
