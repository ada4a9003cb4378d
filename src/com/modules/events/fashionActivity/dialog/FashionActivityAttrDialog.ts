/*
 * Writes the two sums of the owned fashions, general and weapon attributes, one attribute a line.
 */
import { ColorUtil } from '#core/util/ColorUtil';
import { textColor } from '#core/util/palette';
import type { FightAttrVO } from '#modules/items/attributes/FightAttrVO';
import { FashionActivityAttrDialogUI } from '#res/fashionActivity/FashionActivityAttrDialogUI';
import { attributeSums } from '../fashions.ts';

const linesOf = (attributes: readonly FightAttrVO[]) =>
  attributes.map(({ name, valString }) => `${name}：${ColorUtil.GetColorHtml(`+${valString}`, textColor.good)}`);

const belowSections = 56;

/** What the player's fashions add together. */
export class FashionActivityAttrDialog extends FashionActivityAttrDialogUI {
  protected override Refresh(): void {
    const { general, weapons } = attributeSums();
    // No lines join to an empty string, which is falsy, so the fallback text appears.
    this.attrList.innerHTML = linesOf(general).join('<br/>') || '暂无属性加成';
    this.attrList2.innerHTML = linesOf(weapons).join('<br/>') || '暂无属性加成';
    // Comes last, so that the sections are measured with both texts in place.
    this.fitHeight(this.sections.y + this.sections.height + belowSections);
  }
}
