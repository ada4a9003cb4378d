import { ConfigManager } from '#core/config/ConfigManager';
import { ColorUtil } from '#core/util/ColorUtil';
import { HtmlUtil } from '#core/util/HtmlUtil';
import type { Image } from '#engine/ui/Image';
import { HeroDataCenter } from '#modules/heroes/hero/HeroDataCenter';
import { FightAttrMgr } from '#modules/items/attributes/FightAttrMgr';
import { FightAttrVO } from '#modules/items/attributes/FightAttrVO';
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

/** A piece's name with its refining, in markup: "龙鳞剑 +3". */
export function nameAndRefine({ name, refine }: GoodsVO): string {
  const refineText = refine > 0 ? ColorUtil.GetColorHtml(` +${refine}`, ColorUtil.GREEN) : '';
  return name + HtmlUtil.Space(1) + refineText;
}

/** What the smithy adds beside strength and refining. */
const furtherForgings = [ForgeLevels.TYPE_CARVE, ForgeLevels.TYPE_STAR, ForgeLevels.TYPE_ENCHANT];

/**
 * What a piece gives: its own attributes and all that the smithy has added, once for each kind. It is the same on every
 * screen.
 */
function attributesOfPiece(piece: GoodsVO): FightAttrVO[] {
  const added = furtherForgings.flatMap((type) => piece.getEquipStengthAttr(type));
  return FightAttrMgr.instance.GetSumFightAttr([...piece.GetSumAttr(), ...added]).filter(({ val }) => val > 0);
}

export const gainsOfPiece = (piece: GoodsVO): string[] => attributesOfPiece(piece).map(({ line }) => line);

/**
 * What a piece gives, in markup, each with what the wearer would gain or lose by the change. Servers may pass the
 * smith's work on to a piece that is at least as good: what it lacks now is no certain loss.
 */
export function gainsBeside(piece: GoodsVO, worn: GoodsVO): string[] {
  const [before, after] = [attributesOfPiece(worn), attributesOfPiece(piece)];
  const valueIn = (attributes: readonly FightAttrVO[], code: number) =>
    attributes.find((one) => one.code === code)?.val ?? 0;
  const isPoorer = piece.color < worn.color;
  const missing = before
    .filter(({ code }) => isPoorer && valueIn(after, code) === 0)
    .map(({ code, name, val_type }) => new FightAttrVO(code, name, val_type));
  return [...after, ...missing].map(({ line, code, val, val_type }) => {
    const change = val - valueIn(before, code);
    if (change === 0 || (change < 0 && !isPoorer)) return line;
    const [arrow, color] = change > 0 ? ['↑', ColorUtil.FONT_GREEN] : ['↓', ColorUtil.FONT_RED];
    return `${line} ${ColorUtil.GetColorHtml(arrow + FightAttrVO.formatVal(Math.abs(change), val_type), color)}`;
  });
}

/** How many lines have room below a piece's name. */
export const linesOfRoom = 3;

/** What a piece gives, one below the other. Where there are more attributes than lines, the last ones share them by twos. */
export function inLines(attributes: readonly string[], room = linesOfRoom): string {
  const alone = Math.max(0, 2 * room - attributes.length);
  return attributes.map((text, place) => text + (place >= alone && (place - alone) % 2 === 0 ? '    ' : '\n')).join('');
}

/** The name of one of the player's heroes; empty if he has no such hero. */
export function nameOfHero(heroId: number): string {
  const hero = HeroDataCenter.instance.getHero(heroId);
  return ConfigManager.cfg_hero_baseCache.get(hero?.type_id ?? 0)?.name ?? '';
}
