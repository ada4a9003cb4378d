/*
 * Fills one list row with a system's name, description, icon and a line that says when it opens.
 * Everything comes from the row's data, the player's level and what SystemAccess answers.
 */
import type { ConfigManager } from '#core/config/ConfigManager';
import { roleState } from '#core/roleState';
import { SystemAccess } from '#core/SystemAccess';
import { UrlConfig } from '#core/UrlConfig';
import { LevelUpTrailerItemUI } from '#res/role/LevelUpTrailerItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';

/** A system that has just opened, or will soon. */
export class LevelUpTrailerItem extends LevelUpTrailerItemUI {
  UpdateItem({ data }: UIListItemData<ConfigManager.cfg_sys_openlv>): void {
    const { eventId, childId, systemName, preview_desc, preview_icon, openLevel } = data;
    this.nameTxt.text = systemName;
    this.descTxt.text = preview_desc;
    this.icon.skin = preview_icon && `${UrlConfig.TAB_ICON_RES_URL}${preview_icon}.png`;
    // Some systems wait for more than a level.
    const lack = SystemAccess.getSysOpenDesc(eventId, { childId, isSystemName: false, isCheckHour: false });
    // The level is judged first: at level 30, a system for 40 reads "40级开启". From 40 on the other
    // condition shows, or the news if none is left.
    this.levelTxt.text = roleState.myLevel < openLevel ? `${openLevel}级开启` : lack || '开启新功能！';
  }
}
