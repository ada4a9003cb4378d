/*
 * Collects what a tip says about an item: first a description, then the sections of the item's
 * kind. Builders may return sections without content, because one filter at the end of sectionsOf
 * drops them. Mounts, equipment and legion weapons have builders of their own in other modules,
 * while the simpler kinds are put together here.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { goodsCell } from '#core/config/cells';
import { ItemConst } from '#core/constants/ItemConst';
import { GameValues } from '#core/GameValues';
import { StringUtil } from '#core/util/StringUtil';
import { FightAttrVO } from '#modules/items/attributes/FightAttrVO';
import type { GoodsTipParam } from '#modules/items/goods/GoodsTipsBtnVo';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { gainsOf } from '../../equip/commanderGains.ts';
import { equipSections } from './equipSections.ts';
import { rideSections } from './rideSections.ts';
import { baseAttributes, linesOf, sharedAttributeLine, type TipSection } from './section.ts';
import { symbolSections } from './symbolSections.ts';

/** Everything that a tip says about an item, in order. */
export function sectionsOf(vo: GoodsVO, param: GoodsTipParam): TipSection[] {
  const description = vo.isHeroSoul || vo.isSymbol ? [] : [{ title: '描述', text: descriptionOf(vo) }];
  return [...description, ...sectionsOfKind(vo, param)].filter(hasContent);
}

/**
 * A title or a button alone doesn't count as content, so a section that has nothing else
 * disappears together with its button.
 */
const hasContent = ({ text, columns, goods, extra }: TipSection) =>
  Boolean(text || columns?.length || goods?.length || extra);

/**
 * The first check that holds decides, so an item that fits several kinds gets the sections of the
 * earliest one. An item of none of these kinds is left with its description.
 */
function sectionsOfKind(vo: GoodsVO, param: GoodsTipParam): TipSection[] {
  if (vo.IsEquip || vo.isEquipDebris) return equipSections(vo, param.isShowForgeBtn ?? false);
  if (vo.IsRide) return rideSections(vo, param.isShowForgeBtn ?? false);
  if (vo.isSymbol) return symbolSections(vo, param.symbolInfo);
  if (vo.isStone) return [baseAttributes(vo)];
  if (vo.isRoleEquip) return [lordAttributes(vo)];
  return vo.IsCrossrealmWarEquip ? [warAttributes(vo)] : [];
}

// ---- description ----

function descriptionOf(vo: GoodsVO): string {
  const { kind, typeId, item } = vo;
  if (kind === ItemConst.ITEM_KIND_HONGBAO) {
    // A packet without a row, or without a reward in it, ends in an empty text, and the filter in
    // sectionsOf then drops the description.
    const reward = goodsCell(ConfigManager.cfg_family_hongbaoItemCache.get(typeId)?.reward_1 ?? '');
    return reward ? StringUtil.Format(item.desc, GameValues.gold(reward.num, reward.typeId)) : '';
  }
  // Only this kind of box lists its contents; for the others the text of the item's row stands as
  // it is.
  if (kind !== ItemConst.COST_FIXED_BOX) return item.desc;
  const gift = ConfigManager.cfg_giftCache.get(typeId);
  const contents = gift ? GoodsVO.parseRewards(gift, 'goods') : [];
  return `打开获得：${contents.map(({ name, showUINum }) => `${name}*${showUINum}`).join('、')}`;
}

// ---- attributes ----

function lordAttributes(vo: GoodsVO): TipSection {
  return { title: '基础属性', columns: vo.getEquipBaseAttr(-1).map(sharedAttributeLine) };
}

/** What equipment of the cross-server wars gives all heroes, and those of a career. */
function warAttributes({ kind, color }: GoodsVO): TipSection {
  const lines = gainsOf(kind, color).map(({ name, attribute: { val, val_type } }) => {
    const isPlain = val_type === FightAttrVO.VAL_TYPE_NORMAL;
    // Values that aren't plain are hundredths of a percent: 250 is shown as 2.5%.
    return `${name}：${isPlain ? GameValues.Num2String(val) : `${val / 100}%`}`;
  });
  return { title: '当前属性', text: linesOf(lines) };
}
