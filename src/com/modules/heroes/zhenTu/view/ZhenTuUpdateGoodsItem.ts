import { ModuleCommand } from '#core/constants/ModuleCommand';
import { UrlConfig } from '#core/UrlConfig';
import { Handler } from '#engine/core/Handler';
import { Image } from '#engine/ui/Image';
import { GoodsManager } from '#modules/items/bag/GoodsManager';
import { type GoodsCellLook, GoodsItem } from '#modules/items/goods/GoodsItem';
import type { GoodsVO } from '#modules/items/goods/GoodsVO';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { canCompose } from '../chartCosts.ts';

interface ChartCostLook extends GoodsCellLook {
  /** Whether missing items are composed from others, if there are enough. */
  readonly composes?: boolean;
  /** Whether the entry is finished, so that the player has paid these items already. */
  readonly isPaid?: boolean;
}

/** What a step of a chart costs, grey while the player has none of it. A tap tells where it is used. */
export class ZhenTuUpdateGoodsItem extends GoodsItem {
  private composeImg!: Image;
  private composes!: boolean;
  private isPaid!: boolean;

  protected override initData(): void {
    super.initData();
    this.composes = this.isPaid = false;
  }

  protected override initUI(): void {
    this.composeImg = this.box.addChild(new Image(UrlConfig.getResUIUrl('zhenTu', 'compose.png')));
    this.composeImg.pos(-4, -6);
    this.OnClickCallback = Handler.create(this, this.showUses, null, false);
  }

  override SetGoodsVoData(vo: GoodsVO): void {
    super.SetGoodsVoData(vo);
    const owned = GoodsManager.instance.GetGoodsNumByTypeId(vo.typeId);
    const isComposed = this.composes && owned < vo.num && canCompose(vo.typeId, vo.num - owned);
    this.SetGoodsNumStr(this.isPaid ? '' : `${owned}/${vo.num}`);
    this.composeImg.visible = isComposed && !this.isPaid;
    this.gray = owned === 0 && !isComposed && !this.isPaid;
  }

  override UpdateItem(item: UIListItemData<GoodsVO | null, ChartCostLook | null>, isSelect = false): void {
    this.composes = item.parameter?.composes === true;
    this.isPaid = item.parameter?.isPaid === true;
    super.UpdateItem(item, isSelect);
  }

  private showUses(): void {
    if (this.goodsVo) this.dispatchEvent(ModuleCommand.OPEN_ZHEN_TU_PATH_DIALOG, this.goodsVo);
  }
}
