/*
 * Shows a nation's picture, and covers it while its camp is closed.
 */
import { UrlConfig } from '#core/UrlConfig';
import { LotteryNationItemUI } from '#res/lottery/LotteryNationItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { daysToCamp } from '../camps.ts';

/** A nation whose camp the player may choose. */
export class LotteryNationItem extends LotteryNationItemUI {
  UpdateItem({ data: nation }: UIListItemData<number>): void {
    this.nationIcon.skin = UrlConfig.getResUIUrl('lottery_nation_select', `bg_nation_${nation}.png`);
    const days = daysToCamp(nation);
    this.nationMask.visible = days > 0;
    this.openIcon.visible = days === Number.POSITIVE_INFINITY;
    // With 3 days left the text is `3天后开放`. An open camp, or one with no known day, gets an empty
    // text, which also clears what an earlier nation left.
    this.desc.text = days > 0 && Number.isFinite(days) ? `${days}天后开放` : '';
  }
}
