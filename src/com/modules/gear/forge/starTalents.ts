import { ConfigManager } from '#core/config/ConfigManager';
import type { GoodsVO } from '#modules/items/goods/GoodsVO';

type StarRow = ConfigManager.cfg_equip_star;

// Some stars of a piece bring a talent beside the attributes.

/** All talents of a kind of piece. */
export const talentsOf = ({ typeId }: GoodsVO): StarRow[] =>
  (ConfigManager.cfg_equip_starCache.get(typeId) ?? []).filter(({ desc_1, desc_2 }) => desc_1 !== '' || desc_2 !== '');

export const reachedTalents = (piece: GoodsVO): StarRow[] =>
  talentsOf(piece).filter(({ star }) => star <= piece.equipStar);

/** The first talent that is still to come. */
export const nextTalent = (piece: GoodsVO): StarRow | undefined =>
  talentsOf(piece)
    .sort((a, b) => a.star - b.star)
    .find(({ star, desc_1 }) => star > piece.equipStar && desc_1 !== '');
