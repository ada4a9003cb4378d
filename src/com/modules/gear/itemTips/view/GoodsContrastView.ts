import { FightAttrMgr } from '#modules/items/attributes/FightAttrMgr';
import type { GoodsVO } from '#modules/items/goods/GoodsVO';
import { GoodsContrastViewUI } from '#res/bag/GoodsContrastViewUI';
import { linesOf, sharedAttributeLine } from '../tip/section.ts';

/** One side of a comparison: the lord's equipment tells what it gives, other items only who they are. */
export class GoodsContrastView extends GoodsContrastViewUI {
  setData({ vo, isEquip }: { vo: GoodsVO; isEquip: boolean }): void {
    this.bg.skin = `res/ui/bag/tips_color_${vo.color}.png`;
    this.nameTxt.text = vo.name;
    this.wornMark.visible = isEquip;
    this.goodsItem.SetData(vo);
    this.about.visible = vo.isRoleEquip;
    const attributes = FightAttrMgr.instance.parseAttrVo(vo.item, 'ft_attr_');
    this.attrTxt.innerHTML = linesOf(attributes.map(sharedAttributeLine));
    this.descTxt.innerHTML = vo.item.desc;
  }
}
