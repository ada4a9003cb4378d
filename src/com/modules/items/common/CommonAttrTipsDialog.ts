import { CommonAttrTipsDialogUI } from '#res/common/CommonAttrTipsDialogUI';
import type { FightAttrVO } from '../attributes/FightAttrVO.ts';
import { CommonAttrBaseView } from './CommonAttrBaseView.ts';

declare module '#core/EventData' {
  interface EventData {
    OPEN_COMMON_ATTR_TIPS_DIALOG: AttrTipsParam;
  }
}

/** Between the attributes and the frame. */
const edge = 40;
const hintHeight = 30;

interface AttrTipsParam {
  attrVos: readonly FightAttrVO[];
  /** What they come from. */
  txtName: string;
  /** Whom they help, below them. */
  hint?: string;
}

/** Lists the attributes that something gives. */
export class CommonAttrTipsDialog extends CommonAttrTipsDialogUI {
  private view!: CommonAttrBaseView;

  protected override initUI(): void {
    this.view = this.attrBox.addChild(new CommonAttrBaseView());
  }

  override onOpen({ attrVos, txtName, hint = '' }: AttrTipsParam): void {
    this.view.setData(attrVos, txtName || '属性加成');
    this.hintTxt.text = hint;
    this.fitHeight(this.attrBox.y + this.view.height + edge + (hint ? hintHeight : 0));
  }
}
