import { ColorUtil } from '#core/util/ColorUtil';
import { WarAutoCityItemUI } from '#res/warAuto/WarAutoCityItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { cityPicture } from '../../war/cityRewards.ts';
import { WarState } from '../../wars/WarState.ts';

interface Orders {
  war_type: number;
  /** The cities that the team has already: their names are green. */
  city_list: readonly number[];
}

/** A city that a team can be sent to. */
export class WarAutoCityItem extends WarAutoCityItemUI {
  UpdateItem({ data, parameter: orders }: UIListItemData<number, Orders>, isSelected: boolean): void {
    const { cityCfg, cityTypeCfg } = WarState.of(orders.war_type).type;
    const row = cityCfg.get(data);
    this.cityIcon.skin = cityPicture(row);
    this.cityTxt.text = row?.name ?? '';
    this.cityTxt.color = orders.city_list.includes(data) ? ColorUtil.FONT_GREEN : this.typeTxt.color;
    this.typeTxt.text = cityTypeCfg.get(row?.type ?? 0)?.name ?? '';
    this.isSelect = isSelected;
  }

  set isSelect(value: boolean) {
    this.select1.visible = value;
  }
}
