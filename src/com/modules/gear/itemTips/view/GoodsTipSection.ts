/*
 * Fills one section of a tip from a plain description: title, goods, an extra node, two columns of
 * lines, text and a button. Parts left out of the description take defaults, so the columns and
 * the text hide when they are empty.
 */
import { GoodsTipSectionUI } from '#res/bag/GoodsTipSectionUI';
import { UIList } from '#ui/lists/UIList';
import type { SectionButton, TipSection } from '../tip/section.ts';
import { GoodsListSuitItem } from './GoodsListSuitItem.ts';

/** The width that a section's text leaves free for its button. */
const buttonRoom = 140;

/** One section of an item's tip, as high as what it shows. */
export class GoodsTipSection extends GoodsTipSectionUI {
  show({ name, title, goods = [], extra, columns = [], text = '', button }: TipSection): this {
    if (name) this.name = name;
    this.titleTxt.text = title;
    if (goods.length > 0) this.showGoods(goods);
    // Goes in right behind the first child of the lines.
    if (extra) this.lines.addChildAt(extra(), 1);
    this.columns.visible = columns.length > 0;
    // Entries alternate between the sides: of a, b, c the left column gets a and c, the right one
    // b.
    this.leftTxt.innerHTML = everySecond(columns, 0);
    this.rightTxt.innerHTML = everySecond(columns, 1);
    this.descTxt.visible = text !== '';
    this.descTxt.innerHTML = text;
    if (button) this.showButton(button);
    return this;
  }

  private showGoods(goods: NonNullable<TipSection['goods']>): void {
    this.goodsBox.visible = true;
    const list = UIList.SetUIList(this, this.goodsBox, GoodsListSuitItem);
    list.SetSpace(10);
    list.array = goods;
  }

  private showButton({ label, isRed, isGray = false, press }: SectionButton): void {
    // Taken off the present width, so a second call on the same section would narrow the text by
    // another 140.
    this.descTxt.width -= buttonRoom;
    this.goBtn.visible = true;
    this.goBtn.label = label;
    this.goBtn.gray = this.lock.visible = isGray;
    this.markButton(this.goBtn, isRed);
    this.addOnClick(this, this.goBtn, press);
  }
}

const everySecond = (lines: readonly string[], first: number) =>
  lines.filter((_, index) => index % 2 === first).join('<br/>');
