import type { ConfigManager } from '#core/config/ConfigManager';
import { roleState } from '#core/roleState';
import { UrlConfig } from '#core/UrlConfig';
import { LevelUpTrailerItemUI } from '#res/role/LevelUpTrailerItemUI';
import type { UIListItemData } from '#ui/UIListItemData';

/** A system that has just opened, or will soon. */
export class LevelUpTrailerItem extends LevelUpTrailerItemUI {
  UpdateItem({ data }: UIListItemData<ConfigManager.cfg_sys_openlv>): void {
    const { systemName, preview_desc, preview_icon, openLevel } = data;
    this.nameTxt.text = systemName;
    this.descTxt.text = preview_desc;
    this.icon.skin = preview_icon && `${UrlConfig.TAB_ICON_RES_URL}${preview_icon}.png`;
    this.levelTxt.text = roleState.myLevel >= openLevel ? '开启新功能！' : `${openLevel}级开启`;
  }
}
