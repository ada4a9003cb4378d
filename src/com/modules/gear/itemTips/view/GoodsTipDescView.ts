import { TweenUtil } from '#core/util/TweenUtil';
import { EventType } from '#engine/core/EventType';
import type { GoodsTipParam } from '#modules/items/goods/GoodsTipsBtnVo';
import type { GoodsVO } from '#modules/items/goods/GoodsVO';
import { GoodsTipDescInsUI } from '#res/bag/GoodsTipDescInsUI';
import { sectionsOf } from '../tip/sectionsOf.ts';
import { GoodsTipSection } from './GoodsTipSection.ts';

const lowest = 150;
const highest = 770;
/** How near to the end the arrow disappears: there is nothing left to point out. */
const nearEnd = 50;

/** What an item's tip says, section by section. Scrolls when it is more than the screen has room for. */
export class GoodsTipDescView extends GoodsTipDescInsUI {
  SetData(vo: GoodsVO, param: GoodsTipParam): void {
    for (const section of sectionsOf(vo, param)) this.sections.addChild(new GoodsTipSection().show(section));
    const { panel, arrow, sections } = this;
    panel.height = Math.min(highest, Math.max(lowest, sections.height));
    panel.refresh();
    if (sections.height <= highest) {
      panel.vScrollBar.elasticDistance = 0;
      return;
    }
    panel.vScrollBar.on(EventType.CHANGE, this, this.showArrow);
    this.showArrow();
    TweenUtil.onUpDown(arrow);
  }

  /** Shows the arrow as long as there is more below. */
  private showArrow(): void {
    const { value, max } = this.panel.vScrollBar;
    this.arrow.visible = value < max - nearEnd;
  }
}
