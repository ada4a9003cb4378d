import { ConfigManager } from '#core/config/ConfigManager';
import { StringUtil } from '#core/util/StringUtil';
import type { Image } from '#engine/ui/Image';
import type { GoodsItem } from '../../goods/GoodsItem.ts';
import type { GoodsVO } from '../../goods/GoodsVO.ts';
import { HeroDataCenter } from '../../hero/HeroDataCenter.ts';

interface EquipRow {
  readonly bg: Image;
  readonly goodsItem: GoodsItem;
}

/** Shows a piece in its row: the cell with what the smithy made of it, on the ground of its quality. */
export function showPiece({ bg, goodsItem }: EquipRow, piece: GoodsVO, color = piece.color): void {
  goodsItem.isShowEquipInfo = true;
  goodsItem.SetGoodsVoData(piece);
  bg.skin = StringUtil.Format('common/item_bg_color_{0}.png', color);
}

/** The name of a hero of the player's; none for nobody, or for a hero that isn't known. */
export function nameOfHero(heroId: number): string {
  const hero = HeroDataCenter.instance.getHero(heroId);
  return ConfigManager.cfg_hero_baseCache.get(hero?.type_id ?? 0)?.name ?? '';
}
