/*
 * Fills one list row with a buff. The look of the description is set once in initUI; each
 * UpdateItem then finds the config row by buff type and writes name, icon and text from it.
 */
import type { BuffDataVo } from '#battle/playback/BuffDataVo';
import { buffIconOf } from '#battle/role/BloodView';
import { ConfigManager } from '#core/config/ConfigManager';
import { ColorUtil } from '#core/util/ColorUtil';
import { FightBuffInfoItemUI } from '#res/fight/FightBuffInfoItemUI';
import { UIHTMLDiv } from '#ui/controls/UIHTMLDiv';
import type { UIListItemData } from '#ui/lists/UIListItemData';

/** A buff with its name, its layers and what it does. */
export class FightBuffInfoItem extends FightBuffInfoItemUI {
  protected override initUI(): void {
    UIHTMLDiv.SetUIHTMLDiv(this.decHtml, 20, ColorUtil.FONT_NORAML, 6);
    this.decHtml.bold = false;
  }

  UpdateItem({ data: { buffType, layer } }: UIListItemData<BuffDataVo>): void {
    const row = ConfigManager.cfg_buff_typeCache.get(buffType);
    if (!row) return;
    // Layers are written only above 0: 3 adds x3 after the name, 0 adds nothing.
    this.nameTxt.text = `【${row.name}】${layer > 0 ? `x${layer}` : ''}`;
    this.icon.skin = buffIconOf(buffType);
    this.decHtml.innerHTML = ColorUtil.ReplaceAttrHtml(row.desc, true);
  }
}
