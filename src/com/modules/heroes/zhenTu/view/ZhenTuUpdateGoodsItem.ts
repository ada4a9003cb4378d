import { ModuleCommand } from '#core/constants/ModuleCommand';
import { Handler } from '#engine/core/Handler';
import { GoodsManager } from '#modules/items/bag/GoodsManager';
import type { GoodsVO } from '#modules/items/goods/GoodsVO';
import { GoodsItem } from '#widgets/GoodsItem';

declare module '#core/EventData' {
  interface EventData {
    OPEN_ZHEN_TU_PATH_DIALOG: GoodsVO;
  }
}

/** What a step of a chart costs, grey while the player has none of it. A tap tells where it is used. */
export class ZhenTuUpdateGoodsItem extends GoodsItem {
  protected override initUI(): void {
    this.OnClickCallback = Handler.create(this, this.showUses, null, false);
  }

  override SetGoodsVoData(vo: GoodsVO): void {
    super.SetGoodsVoData(vo);
    const owned = GoodsManager.instance.GetGoodsNumByTypeId(vo.typeId);
    this.SetGoodsNumStr(`${owned}/${vo.num}`);
    this.gray = owned === 0;
  }

  private showUses(): void {
    if (this.goodsVo) this.dispatchEvent(ModuleCommand.OPEN_ZHEN_TU_PATH_DIALOG, this.goodsVo);
  }
}
