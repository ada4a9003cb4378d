import type { ConfigManager } from '#core/config/ConfigManager';
import { ItemConst } from '#core/constants/ItemConst';
import { ColorUtil } from '#core/util/ColorUtil';
import { EventType } from '#engine/core/EventType';
import { EquipRecyclePingZhiItemUI } from '#res/equip/EquipRecyclePingZhiItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { TipsUtil } from '#ui/tips/TipsUtil';

/** From this filter on, the fragments belong to precious pieces: the player is asked before he ticks it. */
const firstPrecious = 7;

/** A kind of material that the smith may take by himself. The list's parameter holds the ids of those that are ticked. */
export class ForgeStarFilterItem extends EquipRecyclePingZhiItemUI {
  private id!: number;
  private ticked!: Set<number>;

  protected override addClick(): void {
    this.addOnClick(this, this, this.toggle, EventType.CLICK, null, 0);
  }

  UpdateItem({ data, parameter }: UIListItemData<ConfigManager.cfg_equip_star_ext, Set<number>>): void {
    const { filter_type, filter_color, item_type } = data;
    this.id = filter_type;
    this.ticked = parameter;
    this.titleTxt.text = ColorUtil.COLOR_NAMES[filter_color] + (item_type === ItemConst.TYPE_EQUIP ? '装备' : '碎片');
    this.titleTxt.color = ColorUtil.GetQualityToColor(filter_color);
    this.showTick();
  }

  private showTick(): void {
    this.checkBox.selected = this.ticked.has(this.id);
  }

  private toggle(): void {
    if (this.ticked.delete(this.id)) this.showTick();
    else if (this.id < firstPrecious) this.tick();
    else {
      const warning = '装备升星所消耗的材料，分解和重生只可获得装备升星石，不可还原为装备碎片，是否勾选？';
      TipsUtil.showDialog(this, warning, '', this.tick);
    }
  }

  private tick(): void {
    this.ticked.add(this.id);
    this.showTick();
  }
}
