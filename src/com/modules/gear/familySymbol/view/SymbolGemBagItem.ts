import { Image } from '#engine/ui/Image';
import { GoodsItem } from '#modules/items/goods/GoodsItem';
import type { GoodsVO } from '#modules/items/goods/GoodsVO';

/** A gem of the bag. Those of a kind look alike: a badge tells the stage. */
export class SymbolGemBagItem extends GoodsItem {
  private badge?: Image;

  override SetGoodsVoData(gem: GoodsVO | null | undefined): void {
    super.SetGoodsVoData(gem);
    if (!gem) return;
    this.badge ??= this.addChild(new Image());

    this.badge.skin = `familySymbol/s${gem.stage}.png`;
    this.badge.visible = true;
  }

  override Clean(): void {
    super.Clean();
    if (this.badge) this.badge.visible = false;
  }
}
