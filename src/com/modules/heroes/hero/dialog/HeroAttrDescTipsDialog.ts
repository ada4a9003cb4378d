/*
 * Writes the group's title and, below it, an entry for each row that the group returns for this
 * hero: the attribute's name in black, then its description on the next line.
 */
import type { p_hero } from '#core/net/sharedRecords';
import { ColorUtil } from '#core/util/ColorUtil';
import { HeroAttrDescTipsDialogUI } from '#res/heroAttrTips/HeroAttrDescTipsDialogUI';
import type { AttributeGroup } from '../attributeGroups.ts';

/** Explains the attributes of a group. */
export class HeroAttrDescTipsDialog extends HeroAttrDescTipsDialogUI {
  override onOpen({ group, hero }: { group: AttributeGroup; hero: p_hero }): void {
    this.titleTxt.text = group.title;
    // The base group leaves out attributes that are zero for this hero.
    const lines = group
      .rowsOf(hero)
      .map(({ attrDesc, desc }) => `${ColorUtil.GetColorHtml(attrDesc, ColorUtil.BLACK, 22)}<br/>${desc}`);
    this.descTxt.innerHTML = lines.join('<br/>');
    this.contentBox.refresh();
  }
}
