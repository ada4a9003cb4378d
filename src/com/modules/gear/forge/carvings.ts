import { ConfigManager } from '#core/config/ConfigManager';
import { numbersFrom } from '#core/config/cells';
import { ColorUtil } from '#core/util/ColorUtil';
import { HtmlUtil } from '#core/util/HtmlUtil';
import { FightAttrMgr } from '#modules/items/attributes/FightAttrMgr';
import type { FightAttrVO } from '#modules/items/attributes/FightAttrVO';
import type { GoodsVO } from '#modules/items/goods/GoodsVO';

type SuitRow = ConfigManager.cfg_equip_carve_suit;
type Carved = Pick<GoodsVO, 'carve'>;

// Pieces that a hero wears become suits by their carvings: each level is one of its own, and a piece counts for all
// levels up to its own.

export const carvedTo = (pieces: readonly Carved[], level: number): number =>
  pieces.filter(({ carve }) => carve >= level).length;

/** How many pieces count for suits in all: it grows when a suit does. */
export function carvedSuitsOf(pieces: readonly Carved[]): number {
  return carvingLevels(pieces)
    .map((level) => carvedTo(pieces, level))
    .reduce((sum, count) => (count > 1 ? sum + count : sum), 0);
}

/** All levels that any of the pieces has reached. */
export const carvingLevels = (pieces: readonly Carved[]): number[] =>
  numbersFrom(1, Math.max(0, ...pieces.map(({ carve }) => carve)));

/** What the suit of a level gives, for more and more pieces. */
export const carveSuitRows = (level: number): SuitRow[] =>
  [...(ConfigManager.cfg_equip_carve_suitCache.get(level) ?? [])].sort((a, b) => a.id - b.id);

/** The title of a carving's suit, in markup: "【云纹套装】". */
export function carveSuitTitle(level: number): string {
  const [first] = carveSuitRows(level);
  return first ? ColorUtil.GetQualityToColorHtml(`【${first.suit_name}套装】`, first.color) : '';
}

/**
 * What the suit of a carving gives, in markup: a line for each number of pieces. Green ones hold for the pieces that
 * are worn.
 */
export function carveSuitLines(level: number, worn: readonly Carved[]): string[] {
  const count = carvedTo(worn, level);
  return carveSuitRows(level).map((row) => {
    const line = `${row.num}件激活：${gainsOf(row)}`;
    return row.num <= count ? ColorUtil.GetColorHtml(line, ColorUtil.FONT_GREEN) : line;
  });
}

/** Two attributes stand side by side, a third one below them. */
function gainsOf(row: SuitRow): string {
  const gains = FightAttrMgr.instance.parseAttrVo(row).map(({ name, valString }) => `${name}+${valString}`);
  const lines = [gains.slice(0, 2), gains.slice(2)].filter(({ length }) => length > 0);
  return lines.map((line) => line.join(HtmlUtil.Space(2))).join('<br/>');
}

/** Everything that the suits of the pieces give together. */
export function carveSuitAttributes(worn: readonly Carved[]): FightAttrVO[] {
  const active = carvingLevels(worn).flatMap((level) =>
    carveSuitRows(level).filter(({ num }) => num <= carvedTo(worn, level)),
  );
  return FightAttrMgr.instance.GetSumFightAttr(active.flatMap((row) => FightAttrMgr.instance.parseAttrVo(row)));
}

/** What a piece gains by a carving. */
export const carvingAttributes = ({ typeId }: GoodsVO, level: number): FightAttrVO[] =>
  FightAttrMgr.instance.parseAttrVo(ConfigManager.getEquipCarve(typeId, level));

/** How a carving of a level is called, in markup; "未激活" before the first one. */
export function carvingName(level: number): string {
  if (level === 0) return ColorUtil.GetColorHtml('未激活', ColorUtil.GRAY);
  const [first, second] = carveSuitRows(level);
  return first && second ? ColorUtil.GetQualityToColorHtml(first.suit_name, first.color) : '';
}
