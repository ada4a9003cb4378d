/*
 * Writes the two sections of a legion weapon: its fixed attributes, each with its charge if it has
 * one, and the rolled ones. Charges are only looked up here, never changed.
 */
import type { p_bingfu } from '#core/net/sharedRecords';
import { FightAttrMgr } from '#modules/items/attributes/FightAttrMgr';
import type { GoodsVO } from '#modules/items/goods/GoodsVO';
import { FamilySymbolDataCenter } from '../../familySymbol/FamilySymbolDataCenter.ts';
import { attributeOf, targetOf } from '../../familySymbol/SymbolInfoVo.ts';
import { attributeLine, linesOf, sharedAttributeLine, type TipSection } from './section.ts';

/** What a legion weapon gives, and what its owner has charged it with. */
export function symbolSections(vo: GoodsVO, info?: p_bingfu | null): TipSection[] {
  // Charges handed in by the caller come first. Without them, the ones stored for the weapon's
  // nation are used, and failing that none.
  const charged = info?.breed_attrs ?? FamilySymbolDataCenter.instance.symbolInfoMap.get(vo.nation)?.breedAttrs ?? [];
  const base = FightAttrMgr.instance.parseAttrVo(vo.item, 'ft_attr_').map((attribute) => {
    // A charge is matched by attribute code. One of 120 adds （充能+120） to its line; one whose code
    // isn't among the base attributes isn't shown.
    const charge = charged.find(({ key }) => key === attribute.code);
    return sharedAttributeLine(attribute) + (charge ? `（充能+${charge.val}）` : '');
  });
  const extra = (vo.plus_attrs ?? []).map((rolled) => {
    const attribute = attributeOf(rolled);
    return attribute ? targetOf(rolled) + attributeLine(attribute) : '';
  });
  return [
    { title: '基础属性', text: linesOf(base) },
    { title: '附加属性', text: linesOf(extra) || '当前无附加属性' },
  ];
}
