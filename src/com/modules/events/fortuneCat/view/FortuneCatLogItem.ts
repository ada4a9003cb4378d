/*
 * Fills one row of a list of gains: the player's name and the gold as coloured HTML, the time as
 * plain text.
 */
import { GameValues } from '#core/GameValues';
import { ColorUtil } from '#core/util/ColorUtil';
import { DateUtil } from '#core/util/DateUtil';
import { HtmlUtil } from '#core/util/HtmlUtil';
import { textColor } from '#core/util/palette';
import { FortuneCatLogItemUI } from '#res/fortuneCat/FortuneCatLogItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import type { p_hunt_log } from '../../treasure/treasureMessages.ts';

/** What the cat has given to somebody. */
export class FortuneCatLogItem extends FortuneCatLogItemUI {
  UpdateItem({ data: { role_name, item_num, log_time } }: UIListItemData<p_hunt_log>): void {
    // The name goes into innerHTML, so it is escaped first; markup in it would otherwise take
    // effect.
    const player = ColorUtil.GetColorHtml(HtmlUtil.escape(role_name), textColor.good);
    const gain = ColorUtil.GetColorHtml(String(GameValues.gold(item_num)), textColor.number);
    this.logHtml.innerHTML = `${player} 招财获得 ${gain} 元宝`;
    // Turns seconds into milliseconds.
    this.timeTxt.text = DateUtil.GetByRankMatch(log_time * 1000);
  }
}
