/*
 * Lets a leader write a letter with a title and a text and sends it as a notice to the legion.
 * Both fields must hold more than blanks before anything goes out. After sending, the panel stays
 * open until the answer comes, and only then empties its fields and closes.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { LetterlSendPanelUI } from '#res/letter/LetterlSendPanelUI';
import { awaitAnswer } from '#ui/dialogs/awaitAnswer';
import { keepText } from '#ui/dialogs/keepText';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { FamilyDataCenter } from '../FamilyDataCenter.ts';
import { FamilyEtcConst } from '../FamilyEtcConst.ts';

/** Where the leaders of a legion write to all its members. */
export class LetterlSendPanel extends LetterlSendPanelUI {
  protected override initUI(): void {
    // The limit is the first length that is too long.
    this.contentInput.maxChars = FamilyEtcConst.getFamilyPublicNoticeLength() - 1;
    for (const field of this.fields) keepText(field);
  }

  private get fields() {
    return [this.titleInput, this.contentInput];
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btnSend, this.send);
    this.addOnClick(this, this.btnCancel, () => this.close());
  }

  private send(): void {
    const { titleInput, contentInput } = this;
    // Blanks alone count as empty, and the field's own prompt serves as the complaint. The title
    // is checked first, so just one tip shows at a time.
    if (!titleInput.text.trim()) TipsUtil.showTips(titleInput.prompt);
    else if (!contentInput.text.trim()) TipsUtil.showTips(contentInput.prompt);
    else {
      const { instance: legion, NOTICE_WAR_ORDER } = FamilyDataCenter;
      const isSent = legion.m_family_update_notice_tos(NOTICE_WAR_ORDER, contentInput.text, titleInput.text);
      // A letter that was refused before sending gets no answer, so waiting for one would be
      // pointless.
      if (isSent) awaitAnswer(this, ModuleCommand.UPDATE_JUNLING_NOTICE, () => this.end());
    }
  }

  private end(): void {
    // Only an answered letter empties the fields; cancelling closes the panel and leaves them as
    // they are.
    for (const field of this.fields) field.text = '';
    this.close();
  }
}
