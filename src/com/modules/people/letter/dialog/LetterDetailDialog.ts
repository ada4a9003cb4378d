import { ModuleCommand } from '#core/constants/ModuleCommand';
import { doings } from '#core/net/Doings';
import { secondsUntil } from '#core/roleState';
import { isPlayerFree } from '#core/sight';
import { DateUtil, secondsPerDay, secondsPerHour } from '#core/util/DateUtil';
import { HtmlUtil } from '#core/util/HtmlUtil';
import { EventType } from '#engine/core/EventType';
import { PaperRewardItem } from '#modules/items/common/PaperRewardItem';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { LetterDetailPanelUI } from '#res/letter/LetterDetailPanelUI';
import { emphasize } from '#ui/controls/emphasize';
import { HtmlLinkHandler } from '#ui/controls/HtmlLinkHandler';
import { UIHTMLDiv } from '#ui/controls/UIHTMLDiv';
import { UIList } from '#ui/lists/UIList';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { Toast } from '#ui/tips/Toast';
import { legionHooks } from '../../role/legionHooks.ts';
import { hasGoodsToTake, LetterDataCenter } from '../LetterDataCenter.ts';
import { type m_letter_operate_toc, p_letter_info } from '../letterMessages.ts';

const { STATE_UNREAD, STATE_ACCEPTED_GOODS, OP_TYPE_DEL } = LetterDataCenter;
const indent = 7;
const coolDownMs = 2000;
/** `show_fetch_state` of rewards that the player has. */
const taken = 2;
/** Where the text ends: above the validity, the goods and the sender. */
const foot = { dates: 178, goods: 166, sender: 64 };

const belowText = 16;

/** A letter with everything that it says and brings. */
export class LetterDetailDialog extends LetterDetailPanelUI {
  override isLookup = doings.isAnswer;
  readonly isTalk = true;
  private letter: p_letter_info | null = null;

  /** A letter that the server opens by itself comes up like other letters: in the city. */
  protected override get unaskedKind() {
    return 'letter' as const;
  }

  private goods!: UIList<PaperRewardItem>;

  protected override initUI(): void {
    UIHTMLDiv.SetUIHTMLDiv(this.contentTxt, 22, null, 13);
    this.goods = UIList.SetUIList(this, this.goodsBox, PaperRewardItem);
    this.goods.SetSpace(7);
    this.goods.isBoxCenter = true;
    // What the player takes out of it is told above the letter.
    Toast.keepOff(this);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btnGet, this.takeOrDelete, EventType.CLICK, null, coolDownMs);
    this.addOnClick(this, this.senderTxt, () => TipsUtil.openRoleOtherInfo(this.letter?.sender_role_id ?? 0));
    this.contentTxt.on(EventType.LINK, this, (link: string) => {
      HtmlLinkHandler.linkHandler(link, ModuleCommand.CLOSE_LETTER_ALL_DIALOG);
    });
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.UPDATE_LETTER, this, this.onChange);
  }

  override onOpen(letter: unknown): void {
    this.letter = letter instanceof p_letter_info ? letter : null;
    this.Refresh();
    this.markRead();
  }

  /**
   * Marks the letter as read, unless its goods are still in it. If the server has opened it by itself and the player
   * puts it away, he finds it unread in the mailbox.
   */
  private markRead(): void {
    const { instance: mailbox } = LetterDataCenter;
    const letter = mailbox.allLettersMap.get(this.letter?.id ?? 0);
    if (letter?.state !== STATE_UNREAD || hasGoodsToTake(letter)) return;
    mailbox.onLetterOpen(letter.id);
    this.dispatchEvent(ModuleCommand.UPDATE_LETTER);
  }

  /** A letter that the server opens by itself waits for the player, also while he gets answers to something else. */
  protected override get hasToWait(): boolean {
    return super.hasToWait || (!this.parent && !this.isLookup && !isPlayerFree());
  }

  private get canTakeGoods(): boolean {
    const { goods_list = [], state } = this.letter ?? {};
    return goods_list.length > 0 && state !== STATE_ACCEPTED_GOODS;
  }

  private takeOrDelete(): void {
    if (!this.letter) return;
    const mailbox = LetterDataCenter.instance;
    if (this.canTakeGoods) mailbox.letter_accept_goods_tos(this.letter.id);
    else mailbox.letter_delete_tos(this.letter.id);
  }

  /** Letters have changed, perhaps this one. The mailbox knows its state even if the answer was lost. */
  private onChange(operation?: m_letter_operate_toc): void {
    const { letter } = this;
    if (!letter) return;
    if (operation?.op_type === OP_TYPE_DEL && operation.letters.includes(letter.id)) {
      this.dispatchEvent(ModuleCommand.CLOSE_LETTER_DETAIL_DIALOG);
      return;
    }
    const state = LetterDataCenter.instance.allLettersMap.get(letter.id)?.state ?? letter.state;
    if (state === letter.state) return;
    letter.state = state;
    this.Refresh();
  }

  protected override Refresh(): void {
    const { letter } = this;
    if (!letter) return;
    const sentAt = letter.send_time * 1000;
    this.subjectTxt.text = letter.title;
    this.contentTxt.innerHTML = HtmlUtil.Space(indent) + markupOf(letter);
    this.timeTxt.text = DateUtil.GetYMDHNS(sentAt, DateUtil.TYPE_YMD_TYPE_1);
    this.validTxt.text = validity(secondsUntil(letter.out_time));
    this.senderTxt.text = senderOf(letter);
    this.showGoods(letter);
    this.btnGet.label = this.canTakeGoods ? '领 取' : '删 除';
    // The two buttons look different, so that nobody who means to take the goods deletes the letter.
    emphasize(this.btnGet, this.canTakeGoods);
    this.SetRedPoint(this.btnGet, this.canTakeGoods);
    this.layOut();
  }

  private showGoods({ goods_list, state }: p_letter_info): void {
    this.goodsBox.visible = goods_list.length > 0;
    this.goods.parameter = { show_fetch_state: state === STATE_ACCEPTED_GOODS ? taken : 0 };
    this.goods.array = GoodsVO.GetPItemToVos(goods_list);
  }

  /** The text gets the room that goods and sender leave. */
  private layOut(): void {
    const { goodsBox, senderTxt, contentPanel, contentTxt } = this;
    const aboveGoods = foot.dates + (goodsBox.visible ? foot.goods : 0);
    senderTxt.bottom = aboveGoods;
    contentPanel.bottom = aboveGoods + (senderTxt.text ? foot.sender : 0);
    this.fitEntries(contentPanel.height - contentTxt.height - belowText);
    contentPanel.refresh();
  }
}

/** The server writes markup; what players wrote stays plain text. */
const markupOf = ({ sender_role_id, content }: p_letter_info) =>
  sender_role_id > 0 ? HtmlUtil.escape(content) : HtmlUtil.replacBr(content);

function validity(seconds: number): string {
  if (seconds === 0) return '已过期';
  const days = Math.floor(seconds / secondsPerDay);
  const hours = Math.floor((seconds % secondsPerDay) / secondsPerHour);
  return `有效期${(days > 0 ? `${days}天` : '') + (hours > 0 ? `${hours}时` : '') || '1小时'}`;
}

function senderOf({ sender_role_name, other_vals: [title] }: p_letter_info): string {
  if (!sender_role_name) return '';
  const post = title === undefined ? '' : `\n官职：${legionHooks.getTitleName(title)}`;
  return `发件人：${sender_role_name}${post}`;
}
