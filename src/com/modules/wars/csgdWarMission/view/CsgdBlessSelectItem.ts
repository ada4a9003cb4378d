import type { cfg_csfjj_war_bless } from '#core/config/tables/crossServerWar';
import { UrlConfig } from '#core/UrlConfig';
import { CsgdBlessSelectItemUI } from '#res/csgdwar/CsgdBlessSelectItemUI';
import type { UIListItemData } from '#ui/UIListItemData';

/** A blessing to be chosen. */
export class CsgdBlessSelectItem extends CsgdBlessSelectItemUI {
  UpdateItem({ data: blessing }: UIListItemData<cfg_csfjj_war_bless>, isSelect = false): void {
    this.lbTitle.text = blessing.name;
    this.lbContent.innerHTML = blessing.desc;
    this.imgBg.skin = `${UrlConfig.BASE_RES_UI_URL}csgdwarMission/img_bless_bg_${blessing.id}.png`;
    this.icon.skin = `${UrlConfig.BASE_RES_UI_URL}csgdwarMission/${blessing.icon}.png`;
    this.isSelect = isSelect;
  }

  set isSelect(value: boolean) {
    this.selectImg.visible = value;
  }
}
