/*
 * Lists attributes in up to two blocks, one under the other, for the group passed in or, without
 * one, for all groups together. Each block adds up the attributes of its kind, and the dialog's
 * height then follows the last block.
 */
import { given, type None } from '#core/EventData';
import { CommonAttrBaseView } from '#modules/items/common/CommonAttrBaseView';
import { CommonAttrTipsDialogUI } from '#res/common/CommonAttrTipsDialogUI';
import { LieZhuanDataCenter } from '../LieZhuanDataCenter.ts';
import { type LieZhuanVo, sumOfAttributes } from '../LieZhuanVo.ts';

const gap = 24;
const edge = 40;

/** What biographies give: what comes of the heroes' levels, and of the skills. */
export class LieZhuanAttrTipsDialog extends CommonAttrTipsDialogUI {
  override onOpen(param: LieZhuanVo | None): void {
    const group = given(param);
    const groups = group ? [group] : LieZhuanDataCenter.instance.groups;
    const parts = [
      { title: '基础属性', attributes: groups.flatMap(({ normalattr }) => normalattr) },
      { title: '技能属性', attributes: groups.flatMap(({ skillattr }) => skillattr) },
    ];
    let end = 0;
    // Empty parts are left out and take no gap. With a first block 100 high, the second starts at
    // 124.
    for (const { title, attributes } of parts.filter((part) => part.attributes.length > 0)) {
      const view = this.attrBox.addChild(new CommonAttrBaseView());
      view.setData(sumOfAttributes(attributes), title);
      view.y = end > 0 ? end + gap : 0;
      end = view.y + view.height;
    }
    this.fitHeight(this.attrBox.y + end + edge);
  }
}
