import { ColorUtil } from '#core/util/ColorUtil';
import { HtmlUtil } from '#core/util/HtmlUtil';
import { EventType } from '#engine/core/EventType';
import { engine } from '#engine/Engine';
import { dialogs } from '#engine/ui/dialogs';
import { CommonRewardList } from '#modules/items/common/CommonRewardList';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { FamilyRewardTipsDialogUI } from '#res/family/FamilyRewardTipsDialogUI';
import { UIHTMLDiv } from '#ui/controls/UIHTMLDiv';
import type { m_family_task_do_toc } from '../../familyTask/familyTaskMessages.ts';

const paleRose = '#ffdbc2';
const cinnabar = '#ec3927';

/**
 * What a member has sent back for the player's gift. It goes with the next tap, which also does what it was meant for,
 * such as sending the next gift. Of several that lie one on the other each tap takes one.
 */
export class FamilyRewardTipsDialog extends FamilyRewardTipsDialogUI {
  /** How many taps there were before it has come: the last of them may still be under way. */
  private readonly tapsBefore = engine.pointer.releases;

  protected override initUI(): void {
    this.mouseEnabled = false;
    engine.stage.on(EventType.TAP, this, this.onTap);
  }

  private onTap(): void {
    if (engine.pointer.releases === this.tapsBefore) return;
    const isOnTop = dialogs.topDialog((dialog) => dialog instanceof FamilyRewardTipsDialog) === this;
    if (isOnTop) this.close();
  }

  override onOpen({ target_name, items }: m_family_task_do_toc): void {
    const name = ColorUtil.GetColorHtml(HtmlUtil.escape(target_name), cinnabar);
    UIHTMLDiv.SetUIHTMLDiv(this.descTxt, 20, paleRose, 13, 'center');
    this.descTxt.innerHTML = `你赠送 ${name} 一份礼物，对方回赠你一份礼物`;
    const rewards = this.addChild(new CommonRewardList());
    rewards.pos((this.width - rewards.width) / 2, 70);
    rewards.setData(GoodsVO.GetPItemToVos(items));
  }

  protected override onClose(): void {
    engine.stage.off(EventType.TAP, this, this.onTap);
  }
}
