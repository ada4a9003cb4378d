import { ModuleCommand } from '#core/constants/ModuleCommand';
import { LetterlSendPanelUI } from '#res/letter/LetterlSendPanelUI';
import { awaitAnswer } from '#ui/awaitAnswer';
import { TipsUtil } from '#ui/TipsUtil';
import { FamilyDataCenter } from '../FamilyDataCenter.ts';

/** Where the leaders of a legion write to all its members. */
export class LetterlSendPanel extends LetterlSendPanelUI {
  protected override addClick(): void {
    this.addOnClick(this, this.btnSend, this.send);
    this.addOnClick(this, this.btnCancel, () => this.close());
  }

  private send(): void {
    const { titleInput, contentInput } = this;
    if (!titleInput.text.trim()) TipsUtil.showTips(titleInput.prompt);
    else if (!contentInput.text.trim()) TipsUtil.showTips(contentInput.prompt);
    else {
      const { instance, NOTICE_WAR_ORDER } = FamilyDataCenter;
      const isSent = instance.m_family_update_notice_tos(NOTICE_WAR_ORDER, contentInput.text, titleInput.text);
      if (isSent) awaitAnswer(this, ModuleCommand.UPDATE_JUNLING_NOTICE, () => this.close());
    }
  }
}
