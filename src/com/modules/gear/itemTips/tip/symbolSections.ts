import type { p_bingfu } from '#core/net/sharedRecords';
import { StringUtil } from '#core/util/StringUtil';
import { FightAttrMgr } from '#modules/items/attributes/FightAttrMgr';
import type { GoodsVO } from '#modules/items/goods/GoodsVO';
import { FamilySymbolDataCenter } from '../../familySymbol/FamilySymbolDataCenter.ts';
import { attributeLine, linesOf, sharedAttributeLine, type TipSection } from './section.ts';

/** What a legion weapon gives, and what its owner has charged it with. */
export function symbolSections(vo: GoodsVO, info?: p_bingfu | null): TipSection[] {
  const charged = info?.breed_attrs ?? FamilySymbolDataCenter.instance.symbolInfoMap.get(vo.nation)?.breedAttrs ?? [];
  const base = FightAttrMgr.instance.parseAttrVo(vo.item, 'ft_attr_').map((attribute) => {
    const charge = charged.find(({ key }) => key === attribute.code);
    return sharedAttributeLine(attribute) + (charge ? `（充能+${charge.val}）` : '');
  });
  const extra = (vo.plus_attrs ?? []).map(({ key, val }) => extraLine(key, val));
  return [
    { title: '基础属性', text: linesOf(base) },
    { title: '附加属性', text: linesOf(extra) || '当前无附加属性' },
  ];
}

/** The key holds for whom it is, and the attribute's code. */
function extraLine(key: number, val: number): string {
  const attribute = FightAttrMgr.instance.getAttrVO(key % 10_000, val);
  return attribute ? StringUtil.getHeroPosTxt(Math.floor(key / 10_000)) + attributeLine(attribute) : '';
}
