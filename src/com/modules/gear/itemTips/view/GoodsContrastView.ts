/*
 * Fills one side of a comparison with an item's name, colour, attributes and closing text, and
 * tells how much height it needs. Legion weapons take their lines from the same sections as their
 * tip and end with what they yield when broken down; other items use their attribute cells and
 * description. Ask for neededHeight after setData, since it depends on the text.
 */
import { ItemConst } from '#core/constants/ItemConst';
import { UrlConfig } from '#core/UrlConfig';
import { HtmlUtil } from '#core/util/HtmlUtil';
import { FightAttrMgr } from '#modules/items/attributes/FightAttrMgr';
import type { GoodsVO } from '#modules/items/goods/GoodsVO';
import { GoodsContrastViewUI } from '#res/bag/GoodsContrastViewUI';
import { linesOf, sharedAttributeLine } from '../tip/section.ts';
import { symbolSections } from '../tip/symbolSections.ts';

const highest = 560;

/** One side of a comparison: the lord's equipment, legion weapons and their gems tell what they give. */
export class GoodsContrastView extends GoodsContrastViewUI {
  setData({ vo, isEquip }: { vo: GoodsVO; isEquip: boolean }): void {
    this.bg.skin = UrlConfig.getResUIUrl('bag', `tips_color_${vo.color}.png`);
    this.nameTxt.text = vo.name;
    this.wornMark.visible = isEquip;
    this.goodsItem.SetData(vo);
    const isWeapon = vo.kind === ItemConst.KIND_SYMBOL;
    this.about.visible = vo.isRoleEquip || isWeapon || ItemConst.isSymbolGem(vo.kind);
    const attributes = FightAttrMgr.instance.parseAttrVo(vo.item, 'ft_attr_');
    // Only the texts of the two sections are kept, without titles. No charges are handed over, so
    // the stored ones of the weapon's nation are shown.
    const lines = isWeapon ? symbolSections(vo).map(({ text = '' }) => text) : attributes.map(sharedAttributeLine);
    this.attrTxt.innerHTML = linesOf(lines);
    this.descTxt.innerHTML = isWeapon ? refundOf(vo) : vo.item.desc;
    this.panel.refresh();
  }

  /** How high this side is with its text and the ornaments below. Longer texts scroll. */
  get neededHeight(): number {
    // The panel's x serves as the margin, counted twice. With y 120, x 10 and a text of 300 the
    // result is 440; a text of 500 would give 640 and is held at 560.
    return Math.min(highest, this.panel.y + this.about.height + 2 * this.panel.x);
  }
}

function refundOf({ item: { sell_price_type: type, sell_price: price } }: GoodsVO): string {
  // The price type is itself an item type, which is why it can be used to find the icon.
  return `分解获得： ${HtmlUtil.GetHtmlImg(UrlConfig.getGoodsIconByTypeId(type), 30, 30)}${price}`;
}
