import { ConfigManager } from '#core/config/ConfigManager';
import { ColorUtil } from '#core/util/ColorUtil';
import type { GoodsVO } from '../goods/GoodsVO.ts';

type SuitRow = ConfigManager.cfg_equip_carve_suit;
type Carved = Pick<GoodsVO, 'carve'>;

// Pieces that a hero wears become suits by their carvings: each level is one of its own, and a piece counts for all
// levels up to its own.

export const carvedTo = (pieces: readonly Carved[], level: number): number =>
  pieces.filter(({ carve }) => carve >= level).length;

export const highestCarving = (pieces: readonly Carved[]): number => Math.max(0, ...pieces.map(({ carve }) => carve));

/** How many pieces count for suits in all: it grows when a suit does. */
export function carvedSuitsOf(pieces: readonly Carved[]): number {
  return carvingLevels(pieces)
    .map((level) => carvedTo(pieces, level))
    .reduce((sum, count) => (count > 1 ? sum + count : sum), 0);
}

/** All levels that any of the pieces has reached. */
export const carvingLevels = (pieces: readonly Carved[]): number[] =>
  Array.from({ length: highestCarving(pieces) }, (_, index) => index + 1);

/** What the suit of a level gives, for more and more pieces. */
export const carveSuitRows = (level: number): SuitRow[] =>
  [...(ConfigManager.cfg_equip_carve_suitCache.get(level) ?? [])].sort((a, b) => a.id - b.id);

/** In markup: "【云纹套装】". */
export function carveSuitTitle([first]: readonly SuitRow[]): string {
  return first ? ColorUtil.GetQualityToColorHtml(`【${first.suit_name}套装】`, first.color) : '';
}
