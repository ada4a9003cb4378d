/*
 * Adds one rule to the item over a campaign city: its name box is visible only if
 * GuaJiDataCenter's isUnShowMiwu accepts the city's group.
 */
import type { cfg_world_city } from '#core/config/tables/campaign';
import { TiledCityItem } from '#world/TiledCityItem';
import { GuaJiDataCenter } from '../../guaJi/GuaJiDataCenter.ts';

/** Stands over a city of the campaign. */
export class GuajiCityItem extends TiledCityItem<cfg_world_city> {
  protected override initUI(): void {
    super.initUI();
    this.boxName.visible = GuaJiDataCenter.instance.isUnShowMiwu(this.cfg.group);
  }
}
