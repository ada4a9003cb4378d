import { GoodsItem } from '#modules/items/goods/GoodsItem';
import type { GoodsVO } from '#modules/items/goods/GoodsVO';
import { ForgeDataCenter } from '../../forge/ForgeDataCenter.ts';

/** A piece of a suit with its name; it glows when the hero of the tip wears it. */
export class GoodsListSuitItem extends GoodsItem {
  protected override initData(): void {
    super.initData();
    this.size(102, 130);
  }

  override SetGoodsVoData(vo: GoodsVO): void {
    super.SetGoodsVoData(vo);
    this.setGoodsName('', 18, 4);
    const isWorn = ForgeDataCenter.instance.wornWith(vo).some(({ typeId }) => typeId === vo.typeId);
    this.SetLight('suit', this.icon, isWorn);
  }
}
