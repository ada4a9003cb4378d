/*
 * Fills one row of a list of line-up gains from its config row; whether the gain's id is among the
 * active ones passed along decides the icon's grey and the colour of the attribute text.
 */
import type { ConfigManager } from '#core/config/ConfigManager';
import { ColorUtil } from '#core/util/ColorUtil';
import { LineUpShowBuffItemUI } from '#res/lineUp/LineUpShowBuffItemUI';
import { LineUpBuffUtil } from '../LineUpBuffUtil.ts';

const leastHeight = 128;
const aroundWords = 28;

/** One gain, in colour when the line-up has it. The row is as high as its words. */
export class LineUpShowBuffItem extends LineUpShowBuffItemUI {
  setDataSource(
    data: ConfigManager.cfg_nation_lineup,
    _index: number,
    { active }: { readonly active: readonly number[] },
  ): void {
    const isActive = active.includes(data.id);
    this.imgBuff.skin = LineUpBuffUtil.getBuffIconUrl(data.id);
    this.imgBuff.gray = !isActive;
    this.txtBuff.text = data.name;
    this.htmlDesc.innerHTML = data.desc;
    this.txtAttr.text = data.buff_desc;
    this.txtAttr.color = isActive ? ColorUtil.FONT_GREEN : ColorUtil.FONT_NORAML_2;
    // Words 90 high would need 118, so the row stays at 128; words 120 high make it 148.
    this.height = Math.max(leastHeight, this.words.height + aroundWords);
  }
}
