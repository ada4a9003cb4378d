import type { ConfigManager } from '#core/config/ConfigManager';
import { ColorUtil } from '#core/util/ColorUtil';
import { LineUpShowBuffItemUI } from '#res/lineUp/LineUpShowBuffItemUI';
import type { UIListItemData } from '#ui/UIListItemData';
import { LineUpBuffUtil } from '../LineUpBuffUtil.ts';

/** One gain, in colour when the line-up has it. */
export class LineUpShowBuffItem extends LineUpShowBuffItemUI {
  UpdateItem({ data, parameter: active }: UIListItemData<ConfigManager.cfg_nation_lineup, readonly number[]>): void {
    const isActive = active.includes(data.id);
    this.imgBuff.skin = LineUpBuffUtil.getBuffIconUrl(data.id);
    this.imgBuff.gray = !isActive;
    this.txtBuff.text = data.name;
    this.htmlDesc.innerHTML = data.desc;
    this.txtAttr.text = data.buff_desc;
    this.txtAttr.color = isActive ? ColorUtil.FONT_GREEN : ColorUtil.FONT_NORAML_2;
  }
}
