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

interface AttrTipsParam {
  attrVos: readonly FightAttrVO[];
  /** What they come from. */
  txtName: string;
}

/** Lists the attributes that something gives. */
export class CommonAttrTipsDialog extends CommonAttrTipsDialogUI {
  private view!: CommonAttrBaseView;

  protected override initUI(): void {
    this.view = this.attrBox.addChild(new CommonAttrBaseView());
  }

  override onOpen({ attrVos, txtName }: AttrTipsParam): void {
    this.view.setData(attrVos, txtName || '属性加成');
    this.fitHeight(this.attrBox.y + this.view.height + edge);
  }
}
