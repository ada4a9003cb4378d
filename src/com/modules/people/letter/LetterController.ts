import { BaseController } from '#core/BaseController';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { doings } from '#core/net/Doings';
import { SystemAccess } from '#core/SystemAccess';
import { EventType } from '#engine/core/EventType';
import { SocketCommand } from '#modules/SocketCommand';
import { DataCenter } from '#modules/start/login/DataCenter';
import { PopUpWindows } from '#ui/dialogs/PopUpWindows';
import { keepCounted } from '#ui/redPoints/keepCounted';
import { GameSoundManager } from '#ui/sound/GameSoundManager';
import { MusicUtil } from '#ui/sound/MusicUtil';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { LetterDetailDialog } from './dialog/LetterDetailDialog.ts';
import { LetterDialog } from './dialog/LetterDialog.ts';
import { MergeServerPanel } from './dialog/MergeServerPanel.ts';
import { LetterDataCenter } from './LetterDataCenter.ts';
import type {
  m_letter_get_toc,
  m_letter_open_toc,
  m_letter_operate_toc,
  m_letter_send_toc,
  m_merge_notice_info_toc,
  p_letter_info,
} from './letterMessages.ts';

/** Keeps the mailbox as the server tells it, and opens its dialogs. */
export class LetterController extends BaseController {
  protected override initModuleListeners(): void {
    const command = ModuleCommand;
    this.registerDialog(LetterDialog, command.OPEN_LETTER_DIALOG);
    this.addEventListener(command.OPEN_LETTER_DETAIL_DIALOG, this, this.showLetter);
    this.addEventListener(command.CLOSE_LETTER_DETAIL_DIALOG, this, () => this.closeDialog(LetterDetailDialog));
    this.registerDialog(MergeServerPanel, command.OPEN_MERGE_NOTIC_INFO);
    this.addEventListener(command.CLOSE_LETTER_ALL_DIALOG, this, this.closeAll);
    this.addEventListener(command.OPEN_LETTER_FULL_TIP_DIALOG, this, this.offerFullPage);
    keepCounted(this, () => LetterDataCenter.instance.checkRedPointAll());
  }

  protected override initNetListeners(): void {
    this.addSocketListener(SocketCommand.LETTER_GET, this.onMailbox);
    this.addSocketListener(SocketCommand.LETTER_SEND, this.onNewLetter);
    this.addSocketListener(SocketCommand.LETTER_OPEN, this.onOpened);
    this.addSocketListener(SocketCommand.LETTER_OPERATE, this.onOperated);
    this.addSocketListener(SocketCommand.MERGE_NOTICE_INFO, this.onMergeNotice);
  }

  /**
   * Opens a letter. If the player has tapped on several, only the last one shows. A letter that the server opens by
   * itself takes no other's place.
   */
  private showLetter(letter: p_letter_info): void {
    if (doings.isAnswer) this.showLatest(LetterDetailDialog, letter);
    else this.openDialog(LetterDetailDialog, letter);
  }

  private closeAll(): void {
    this.dispatchEvent(ModuleCommand.CLOSE_LETTER_DIALOG);
    this.dispatchEvent(ModuleCommand.CLOSE_LETTER_DETAIL_DIALOG);
  }

  private offerFullPage(page: number): void {
    const showPage = () => SystemAccess.gotoSystemPanelById(PanelEventConstants.LETTER, page, null, { force: true });
    const alert = TipsUtil.showDialog(this, '邮件快满了，请删除不必要的邮件，节省空间～', '提示', showPage);
    alert?.once(EventType.REMOVED, this, () => PopUpWindows.clearPopUpWindows());
  }

  private onMailbox({ letters }: m_letter_get_toc): void {
    LetterDataCenter.instance.updateLettersList(letters);
    this.dispatchEvent(ModuleCommand.UPDATE_LETTER);
  }

  private onNewLetter({ letter }: m_letter_send_toc): void {
    LetterDataCenter.instance.addLetter(letter);
    GameSoundManager.instance.musicIdPlay(MusicUtil.MESSAGE);
    this.dispatchEvent(ModuleCommand.UPDATE_LETTER);
  }

  private onOpened({ letter_id, info }: m_letter_open_toc): void {
    // A letter that the server opens by itself may have to wait for the player: its dialog marks it as read.
    if (doings.isAnswer) LetterDataCenter.instance.onLetterOpen(letter_id);
    if (info.state === LetterDataCenter.STATE_ACCEPTED_GOODS) LetterDataCenter.instance.onLetterAcdeptGood(letter_id);
    const open = () => this.dispatchEvent(ModuleCommand.OPEN_LETTER_DETAIL_DIALOG, info);
    // Whatever else the player has just done, it isn't a letter that he has asked for.
    if (doings.isAnswer) open();
    else doings.unasked(open);
    this.dispatchEvent(ModuleCommand.UPDATE_LETTER);
  }

  private onOperated(answer: m_letter_operate_toc): void {
    const mailbox = LetterDataCenter.instance;
    if (answer.op_type === LetterDataCenter.OP_TYPE_DEL) {
      mailbox.onLetterDel(answer.letters);
      TipsUtil.showTips('删除成功');
    } else if (answer.op_type === LetterDataCenter.OP_TYPE_READ_ALL) {
      // Only marked as read: the goods are still to be taken, which a full bag may refuse.
      for (const id of answer.letters) mailbox.onLetterOpen(id);
    } else {
      for (const id of answer.letters) mailbox.onLetterAcdeptGood(id);
    }
    this.dispatchEvent(ModuleCommand.UPDATE_LETTER, answer);
  }

  private onMergeNotice({ over_time }: m_merge_notice_info_toc): void {
    DataCenter.instance.mergeTime = DataCenter.instance.mergeOverTime = over_time;
    this.dispatchEvent(ModuleCommand.MERGE_NOTIC_INFO);
  }
}
