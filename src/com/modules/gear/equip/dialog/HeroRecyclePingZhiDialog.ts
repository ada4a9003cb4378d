import { ColorUtil } from '#core/util/ColorUtil';
import { EquipSelectColorVo } from '../EquipSelectColorVo.ts';
import { EquipRecyclePingZhiDialog } from './EquipRecyclePingZhiDialog.ts';

/** Selects hero chips by their quality, for the sale that hears of it. */
export class HeroRecyclePingZhiDialog extends EquipRecyclePingZhiDialog {
  override onOpen(): void {
    super.onOpen(EquipSelectColorVo.TYPE_SALE_HERO_CHIPS);
  }

  protected override get colors(): readonly number[] {
    const { QUALITY_PURPLE, QUALITY_ORANGE, QUALITY_RED, QUALITY_GOLD } = ColorUtil;
    return [QUALITY_PURPLE, QUALITY_ORANGE, QUALITY_RED, QUALITY_GOLD];
  }
}
