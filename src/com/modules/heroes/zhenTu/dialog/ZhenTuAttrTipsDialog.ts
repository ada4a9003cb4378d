/*
 * Shows attributes in sections and fits the dialog's height to them; without any, it gives a tip
 * and closes.
 */
import type { FightAttrVO } from '#modules/items/attributes/FightAttrVO';
import { ZhenTuAttrTipsDialogUI } from '#res/zhentu/ZhenTuAttrTipsDialogUI';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { showAttributeSections } from '../attributeSections.ts';

const edge = 30;
const lowest = 260;

/** What the formation charts give. */
export class ZhenTuAttrTipsDialog extends ZhenTuAttrTipsDialogUI {
  override onOpen(attributes: readonly FightAttrVO[]): void {
    if (attributes.length === 0) {
      TipsUtil.showTips('尚未激活任何属性');
      this.close();
      return;
    }
    const height = showAttributeSections(this.attrBox, attributes);
    // With the box at 100 and sections 90 high, 220 would do, but the height stays at 260.
    this.fitHeight(Math.max(lowest, this.attrBox.y + height + edge));
  }
}
