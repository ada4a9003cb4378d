import { FightAttrMgr } from '#modules/items/attributes/FightAttrMgr';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { FlyFontVo } from '#ui/flyText/FlyFontVo';
import type { m_equip_reinforce_toc } from '../equip/equipMessages.ts';
import { ForgeDataCenter } from './ForgeDataCenter.ts';

/** How each kind of forging is titled in fly texts. */
const titles: Readonly<Record<number, number>> = {
  [ForgeDataCenter.TYPE_FORGE]: FlyFontVo.TYPE_STRONG,
  [ForgeDataCenter.TYPE_REFINE]: FlyFontVo.TYPE_REFINE,
  [ForgeDataCenter.TYPE_STAR]: FlyFontVo.TYPE_STAR,
  [ForgeDataCenter.TYPE_ENCHANT]: FlyFontVo.TYPE_ENCHANT,
};

/**
 * What forging has brought, compared with `pieces`, which are as they were before. Null for kinds that tell it in
 * another way.
 */
export function gainsOf(
  { reinforce_type: type, reinforce_goods, multiple }: m_equip_reinforce_toc,
  pieces: readonly GoodsVO[],
): FlyFontVo | null {
  const title = titles[type];
  const forged = reinforce_goods.filter(({ id }) => pieces.some(({ oid }) => oid === id));
  // The pieces may be missing, as the player has turned to another hero.
  if (title === undefined || forged.length === 0) return null;
  const former = pieces.filter(({ oid }) => forged.some(({ id }) => id === oid));
  const sumOf = (goods: readonly GoodsVO[]) =>
    FightAttrMgr.instance.GetSumFightAttr(goods.flatMap((piece) => piece.getEquipStengthAttr(type)));

  const gains = Object.assign(new FlyFontVo(), { type: title, multiple });
  const before = new Map(sumOf(former).map(({ code, val }) => [code, val]));
  for (const { code, val } of sumOf(GoodsVO.GetGoodsList(forged))) {
    // An attribute that is new to a piece isn't told.
    if (before.has(code)) gains.setAttrVO(code, val - before.get(code)!);
  }
  return gains;
}
