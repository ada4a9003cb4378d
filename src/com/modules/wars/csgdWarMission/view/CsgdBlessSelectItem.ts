/*
 * Draws one blessing as a card and moves it while it is chosen. UpdateItem fills the card and
 * passes the selection to the isSelect setter, which starts or stops the movement.
 */
import type { cfg_csfjj_war_bless } from '#core/config/tables/crossServerWar';
import { UrlConfig } from '#core/UrlConfig';
import { TweenUtil } from '#core/util/TweenUtil';
import { Tween } from '#engine/core/Tween';
import { CsgdBlessSelectItemUI } from '#res/csgdwar/CsgdBlessSelectItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';

const chosenScale = 1.1;
const bobHeight = 12;

/** A blessing to be chosen. */
export class CsgdBlessSelectItem extends CsgdBlessSelectItemUI {
  UpdateItem({ data: blessing }: UIListItemData<cfg_csfjj_war_bless>, isSelect = false): void {
    this.lbTitle.text = blessing.name;
    this.lbContent.innerHTML = blessing.desc;
    this.imgBg.skin = UrlConfig.getResUIUrl('csgdwarMission', `img_bless_bg_${blessing.id}.png`);
    this.icon.skin = UrlConfig.getResUIUrl('csgdwarMission', `${blessing.icon}.png`);
    this.isSelect = isSelect;
  }

  /** The chosen card grows, bobs and shines. */
  set isSelect(value: boolean) {
    const { selectImg } = this;
    // The visibility of selectImg serves as the stored state. An unchanged value ends here, so a
    // redraw doesn't restart running tweens.
    if (value === selectImg.visible) return;
    selectImg.visible = value;
    this.lookScale = value ? chosenScale : 1;
    // Tweens are cleared before y and alpha are put back; otherwise they could move the card
    // again.
    for (const node of [this, selectImg]) Tween.clearAll(node);
    this.y = 0;
    selectImg.alpha = 1;
    if (!value) return;
    TweenUtil.onUpDown(this, bobHeight);
    TweenUtil.onLight(selectImg);
  }
}
