import { ModuleCommand } from '#core/constants/ModuleCommand';
import { ChipSelectDialog } from '#modules/heroes/hero/ChipSelectDialog';
import { anyHeroChip } from '#modules/heroes/hero/HeroDebrisDataCenter';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { type ChipNeed, MasterHaloDataCenter } from '../MasterHaloDataCenter.ts';

/** Lets the player choose which hero chips to spend on a halo. Nothing is spent before its level is asked for. */
export class HeroHaloUpDebrisDialog extends ChipSelectDialog {
  private wish!: ChipNeed;

  override onOpen(wish: ChipNeed): void {
    this.wish = wish;
    const whose = wish.nation > 0 ? '只能使用相同国家阵营的' : '可使用任意国家阵营的';
    this.desc.text = ` 提示：${whose}武将碎片作为材料进行升级`;
    this.showNation(wish.nation);
    this.ask(GoodsVO.GetVoByTypeId(anyHeroChip, wish.num));
  }

  protected findChips(): GoodsVO[] {
    return MasterHaloDataCenter.instance.chipsFor(this.wish);
  }

  protected confirm(): void {
    // Wrapped, as the bus spreads lists.
    this.dispatchEvent(ModuleCommand.NATION_HUAN_UP_DEBRIS_CHOOSE, [this.payment]);
    this.close();
  }
}
