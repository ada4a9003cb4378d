/*
 * Shows attributes in a pop-up that is as high as its content. The view sets its own height from
 * its rows, so it must be filled before the dialog adds the margin and, if there is a hint, its
 * line.
 */
import { CommonAttrTipsDialogUI } from '#res/common/CommonAttrTipsDialogUI';
import { CommonAttrBaseView } from './CommonAttrBaseView.ts';
import type { AttrTipsParam } from './commonEvents.ts';

/** Between the attributes and the frame. */
const edge = 40;
const hintHeight = 30;

/** Lists the attributes that something gives. */
export class CommonAttrTipsDialog extends CommonAttrTipsDialogUI {
  private view!: CommonAttrBaseView;

  protected override initUI(): void {
    this.view = this.attrBox.addChild(new CommonAttrBaseView());
  }

  override onOpen({ attrVos, txtName, hint = '' }: AttrTipsParam): void {
    this.view.setData(attrVos, txtName || '属性加成', '暂无属性加成');
    this.hintTxt.text = hint;
    this.fitHeight(this.attrBox.y + this.view.height + edge + (hint ? hintHeight : 0));
  }
}
