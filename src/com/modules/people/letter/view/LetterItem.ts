import { DateUtil } from '#core/util/DateUtil';
import { EventType } from '#engine/core/EventType';
import { LetterItemUI } from '#res/letter/LetterItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { LetterDataCenter } from '../LetterDataCenter.ts';
import type { p_letter_simp } from '../letterMessages.ts';

const pressedScale = 1.01;

/** A letter in the mailbox. */
export class LetterItem extends LetterItemUI {
  protected override addClick(): void {
    this.on(EventType.MOUSE_DOWN, this, () => this.scale(pressedScale));
    for (const end of [EventType.MOUSE_UP, EventType.MOUSE_OUT]) this.on(end, this, () => this.scale(1));
  }

  UpdateItem({ data: letter }: UIListItemData<p_letter_simp>): void {
    const { STATE_UNREAD, STATE_ACCEPTED_GOODS } = LetterDataCenter;
    this.iconImg.skin = `letter/icon_${letter.state === STATE_UNREAD ? 'normal' : 'readed'}.png`;
    this.giftImg.visible = letter.has_goods;
    this.giftImg.skin = `letter/gift_${letter.state === STATE_ACCEPTED_GOODS ? 'fetched' : 'normal'}.png`;
    this.titleTxt.text = letter.title;
    this.timeTxt.text = DateUtil.GetYMDHNS(letter.send_time * 1000);
  }
}
