/*
 * Draws one titled group of attributes in two columns and fits its own height to them, so that
 * groups of different length can stand below each other.
 */
import type { p_hero } from '#core/net/sharedRecords';
import { HeroAttrGroupViewUI } from '#res/heroAttrTips/HeroAttrGroupViewUI';
import { UIList } from '#ui/lists/UIList';
import type { AttributeGroup } from '../attributeGroups.ts';
import { HeroAttrDescTipsDialog } from '../dialog/HeroAttrDescTipsDialog.ts';
import { HeroSumValueItem } from './HeroSumValueItem.ts';

const columns = 2;
const lineHeight = 38;

/** A group of a hero's attributes, as high as it has lines. */
export class HeroAttrGroupView extends HeroAttrGroupViewUI {
  show(group: AttributeGroup, hero: p_hero): void {
    const lines = group.linesOf(hero);
    // An odd line still needs a row: 5 lines make 3 rows and a list 114 high.
    const rows = Math.ceil(lines.length / columns);
    this.titleTxt.text = group.title;
    this.addOnClick(this, this.showBtn, () => new HeroAttrDescTipsDialog().open(false, { group, hero }));
    this.listBox.height = rows * lineHeight;
    this.height = this.listBox.y + this.listBox.height;
    const list = UIList.SetUIList(this, this.listBox, HeroSumValueItem);
    list.SetRepeat(columns, rows);
    list.SetSpace(-30, lineHeight - 30);
    list.array = lines;
  }
}
