/*
 * Turns one record of a war's log into a line of HTML and a formatted time. The list's parameter
 * is the war type, which textOf needs twice: to look up the city's name and to choose the wording
 * of a loss.
 */
import { ColorUtil } from '#core/util/ColorUtil';
import { DateUtil } from '#core/util/DateUtil';
import { HtmlUtil } from '#core/util/HtmlUtil';
import { WorldSceneFightLogItemUI } from '#res/war/WorldSceneFightLogItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { LogType } from '../WarCodes.ts';
import { warCityRow } from '../WarTypeVO.ts';
import type { p_wars_txt_log } from '../warsMessages.ts';
import { warTraits } from '../warTraits.ts';

const green = (text: string | number) => ColorUtil.GetColorHtml(text, ColorUtil.FONT_GREEN);

/** Something that has happened in a war. */
export class WorldSceneFightLogItem extends WorldSceneFightLogItemUI {
  UpdateItem({ data: log, parameter }: UIListItemData<p_wars_txt_log, number>): void {
    this.logTxt.innerHTML = textOf(log, parameter);
    // The record counts in seconds, the formatter in milliseconds.
    this.timeTxt.text = DateUtil.GetYMDHNS(log.log_time * 1000, DateUtil.TYPE_YMD_TYPE_1);
  }
}

function textOf({ log_type, role_name, family_name, params, city_id }: p_wars_txt_log, warType: number): string {
  const city = green(warCityRow(warType, city_id)?.name ?? '');
  // The result ends up in innerHTML, so names are escaped before the colour tags go around them;
  // otherwise a "<" in one would be read as markup.
  const who = green(HtmlUtil.escape(role_name));
  switch (log_type) {
    case LogType.Taken:
      return `${city}已被我方占领`;
    case LogType.Kills:
      return `${who}在${city}中击杀了${green(params[0] ?? 0)}名敌人`;
    case LogType.Sent:
      return `${who}派遣部队前往${city}`;
    case LogType.Lost:
      if (warTraits(warType).isCampaign) return `${city}已被敌方占领`;
      return family_name
        ? `${city}已被${green(`【${HtmlUtil.escape(family_name)}】`)}军团占领`
        : `${city}在大军压境中被诸侯攻陷`;
    default:
      // An unknown type leaves the text empty, but the row still shows its time.
      return '';
  }
}
