import { ColorUtil } from '#core/util/ColorUtil';
import { HtmlUtil } from '#core/util/HtmlUtil';
import { EventType } from '#engine/core/EventType';
import { CommonRewardList } from '#modules/items/common/CommonRewardList';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { FamilyRewardTipsDialogUI } from '#res/family/FamilyRewardTipsDialogUI';
import { UIHTMLDiv } from '#ui/controls/UIHTMLDiv';
import type { m_family_task_do_toc } from '../../familyTask/familyTaskMessages.ts';

const paleRose = '#ffdbc2';
const cinnabar = '#ec3927';

/** What a member has sent back for the player's gift. */
export class FamilyRewardTipsDialog extends FamilyRewardTipsDialogUI {
  protected override addClick(): void {
    this.on(EventType.CLICK, this, () => this.close());
  }

  override onOpen({ target_name, items }: m_family_task_do_toc): void {
    const name = ColorUtil.GetColorHtml(HtmlUtil.escape(target_name), cinnabar);
    UIHTMLDiv.SetUIHTMLDiv(this.descTxt, 20, paleRose, 13, 'center');
    this.descTxt.innerHTML = `你赠送 ${name} 一份礼物，对方回赠你一份礼物`;
    const rewards = this.addChild(new CommonRewardList());
    rewards.pos((this.width - rewards.width) / 2, 70);
    rewards.setData(GoodsVO.GetPItemToVos(items));
  }
}
