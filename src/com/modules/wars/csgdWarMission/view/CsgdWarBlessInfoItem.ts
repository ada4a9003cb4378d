/*
 * Draws one row in the list of held blessings; it keeps nothing between calls, since UpdateItem
 * sets name, description and picture anew each time.
 */
import type { cfg_csfjj_war_bless } from '#core/config/tables/crossServerWar';
import { UrlConfig } from '#core/UrlConfig';
import { CsgdWarBlessInfoItemUI } from '#res/csgdwar/CsgdWarBlessInfoItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';

export class CsgdWarBlessInfoItem extends CsgdWarBlessInfoItemUI {
  UpdateItem({ data: { name, desc, icon } }: UIListItemData<cfg_csfjj_war_bless>): void {
    this.lbName.text = name;
    this.htmlSkillDesc.innerHTML = desc;
    this.imgBless.skin = UrlConfig.getResUIUrl('csgdwarMission', `${icon}.png`);
  }
}
