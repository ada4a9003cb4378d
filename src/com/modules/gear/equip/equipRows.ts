import { ConfigManager } from '#core/config/ConfigManager';
import { ColorUtil } from '#core/util/ColorUtil';
import { HtmlUtil } from '#core/util/HtmlUtil';
import type { Image } from '#engine/ui/Image';
import { HeroDataCenter } from '#modules/heroes/hero/HeroDataCenter';
import { FightAttrMgr } from '#modules/items/attributes/FightAttrMgr';
import { ForgeLevels } from '#modules/items/goods/ForgeLevels';
import type { GoodsItem } from '#modules/items/goods/GoodsItem';
import type { GoodsVO } from '#modules/items/goods/GoodsVO';

interface EquipRow {
  readonly bg: Image;
  readonly goodsItem: GoodsItem;
}

/** Shows a piece in its row: the cell with what the smithy made of it, on the ground of its quality. */
export function showPiece({ bg, goodsItem }: EquipRow, piece: GoodsVO, color = piece.color): void {
  goodsItem.isShowEquipInfo = true;
  goodsItem.SetGoodsVoData(piece);
  bg.skin = `common/item_bg_color_${color}.png`;
}

/** In markup: "龙鳞剑 +3". */
export function nameAndRefine({ name, refine }: GoodsVO): string {
  const refineText = refine > 0 ? ColorUtil.GetColorHtml(` +${refine}`, ColorUtil.GREEN) : '';
  return name + HtmlUtil.Space(1) + refineText;
}

/** What the smithy adds beside strength and refining. */
const furtherForgings = [ForgeLevels.TYPE_CARVE, ForgeLevels.TYPE_STAR, ForgeLevels.TYPE_ENCHANT];

/** Its own and all that the smithy has added, one line for each kind of attribute: a piece gives the same on every screen. */
export function gainsOfPiece(piece: GoodsVO): string[] {
  const added = furtherForgings.flatMap((type) => piece.getEquipStengthAttr(type));
  return FightAttrMgr.instance
    .GetSumFightAttr([...piece.GetSumAttr(), ...added])
    .filter(({ val }) => val > 0)
    .map(({ line }) => line);
}

/** So many lines have room below a piece's name. */
export const linesOfRoom = 3;

/** What a piece gives, one below the other. Where there are more attributes than lines, two of them share one. */
export function inLines(attributes: readonly string[], room = linesOfRoom): string {
  const isCrowded = attributes.length > room;
  return attributes.map((text, place) => text + (isCrowded && place % 2 === 0 ? '    ' : '\n')).join('');
}

/** The name of a hero of the player's; none for nobody, or for a hero that isn't known. */
export function nameOfHero(heroId: number): string {
  const hero = HeroDataCenter.instance.getHero(heroId);
  return ConfigManager.cfg_hero_baseCache.get(hero?.type_id ?? 0)?.name ?? '';
}
