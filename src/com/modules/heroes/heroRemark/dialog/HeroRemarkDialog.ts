/*
 * Shows the comment board of one hero and lets the player like the hero or write a comment. onOpen
 * asks the server for the board, and each UPDATE_HERO_REMARK event redraws it whole through
 * showBoard. The text that was sent last is remembered, so that the answer empties the input only
 * if it still holds that text.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { WordFilterUtil } from '#core/util/WordFilterUtil';
import { SocketCommand } from '#modules/SocketCommand';
import { HeroRemarkDialogUI } from '#res/heroRemark/HeroRemarkDialogUI';
import { keepText } from '#ui/dialogs/keepText';
import { UIList } from '#ui/lists/UIList';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { HeroRemarkDataCenter } from '../HeroRemarkDataCenter.ts';
import type { m_hero_comment_info_toc } from '../heroRemarkMessages.ts';
import { HeroRemarkItem } from '../view/HeroRemarkItem.ts';

const remarks = () => HeroRemarkDataCenter.instance;

/** What players say about a hero, and a line for the player's own words. */
export class HeroRemarkDialog extends HeroRemarkDialogUI {
  private heroType!: number;
  /** The player's own comment that is on its way: its answer empties the line, unless he has written on. */
  private sent: string | null = null;
  private comments!: UIList<HeroRemarkItem>;

  protected override initData(): void {
    this.isTopDialog = true;
  }

  protected override initUI(): void {
    this.comments = UIList.SetUIList(this, this.descList, HeroRemarkItem, null, false);
    this.comments.SetSpace(0, 6);
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.UPDATE_HERO_REMARK, this, this.showBoard);
    // Refused, or lost with the line: the player's words stay.
    for (const event of [SocketCommand.COMMON_ERROR, ModuleCommand.SOCKET_CLOSED]) {
      this.addEventListener(event, this, () => {
        this.sent = null;
      });
    }
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btnSend, this.sendComment);
    this.addOnClick(this, this.isLikeBtn, () => remarks().m_hero_comment_like_tos(this.heroType));
  }

  override onOpen(heroType: number): void {
    this.heroType = heroType;
    keepText(this.inputChat, { of: heroType });
    const hero = ConfigManager.cfg_hero_baseCache.get(heroType);
    // A type that is missing from the table leaves the name empty, but its board is still asked
    // for.
    if (hero) this.heroBox.setInfoByCfg(hero);
    this.heroNameTxt.text = hero?.name ?? '';
    remarks().m_hero_comment_info_tos(heroType);
  }

  private showBoard({ hero_type_id, like_num, is_like, top_list, list }: m_hero_comment_info_toc): void {
    // The board of a hero shown before may arrive when the dialog is already open for another one.
    if (hero_type_id !== this.heroType) return;
    // While nothing is on its way, sent is null and equals no text, so the answer to a vote leaves
    // a half-written comment alone.
    if (this.inputChat.text === this.sent) this.inputChat.text = '';
    this.sent = null;
    const all = [...top_list, ...list];
    this.ownTxt.text = `点赞数：${like_num}`;
    this.descNumTxt.text = `评论数：${all.length}`;
    this.isLikeBtn.visible = !is_like;
    this.emptyTxt.visible = all.length === 0;
    // The rows need the hero type for their votes, and a comment record doesn't carry it.
    this.comments.parameter = hero_type_id;
    this.comments.array = all;
  }

  private sendComment(): void {
    const { text } = this.inputChat;
    // Spaces alone count as empty, but a text that passes goes out untrimmed. It is remembered
    // only if the request reports that it was sent.
    if (text.trim() === '') TipsUtil.showTips('请输入评论内容');
    else if (WordFilterUtil.hasShield(text)) TipsUtil.showTips('评论含有敏感字符！');
    else if (remarks().m_hero_comment_send_tos(this.heroType, text)) this.sent = text;
  }
}
