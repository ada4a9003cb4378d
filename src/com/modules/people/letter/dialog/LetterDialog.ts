import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { UrlConfig } from '#core/UrlConfig';
import { LetterPanelUI } from '#res/letter/LetterPanelUI';
import { UIList } from '#ui/lists/UIList';
import { systemTab } from '#ui/tabs/systemTab';
import { TabPageWItem } from '#ui/tabs/TabPageWItem';
import { UITab } from '#ui/tabs/UITab';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { legionHooks } from '../../role/legionHooks.ts';
import { hasGoodsToTake, LetterDataCenter, type LetterParam } from '../LetterDataCenter.ts';
import type { p_letter_simp } from '../letterMessages.ts';
import { LetterItem } from '../view/LetterItem.ts';

const { LETTER } = PanelEventConstants;
const { TAB_DEFAULT, TAB_WAR, TAB_JUN_LING, STATE_UNREAD, OP_TYPE_READ_ALL } = LetterDataCenter;

const idsOf = (letters: readonly p_letter_simp[]) => letters.map(({ id }) => id);
const hasGoods = ({ has_goods }: p_letter_simp) => has_goods;
const isUnread = ({ state }: p_letter_simp) => state === STATE_UNREAD;
const isDone = (letter: p_letter_simp) => !isUnread(letter) && !hasGoodsToTake(letter);

/** The mailbox: one page at a time, with buttons for all letters of the page. */
export class LetterDialog extends LetterPanelUI {
  private pages!: UITab<TabPageWItem>;
  private letters!: UIList<LetterItem>;

  protected override initData(): void {
    this.panelBgURL = `${UrlConfig.DIALOG_BG_URL}bg1.jpg`;
  }

  protected override initUI(): void {
    this.letters = UIList.SetUIList(this, this.listBox, LetterItem, this.openLetter, false);
    this.letters.SetSpace(0, 10);
    this.emptyTips.UpdateInfo('主公,您没有邮件哦~');

    this.pages = UITab.SetUITab(this, this.topIns.p_tab, TabPageWItem, null, this.showPage, false);
    this.pages.SetSpace(5);
    this.pages.array = [
      systemTab(LETTER, TAB_DEFAULT, '邮件'),
      systemTab(LETTER, TAB_WAR, '国战'),
      systemTab(LETTER, TAB_JUN_LING, '军令'),
    ];
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btnGet, this.takeAll);
    this.addOnClick(this, this.btnDel, this.deleteAll);
    this.addOnClick(this, this.btnRead, this.readAll);
    this.addOnClick(this, this.btnJunLing, this.writeOrder);
  }

  override onOpen(param: LetterParam | null): void {
    this.pages.selectedIndex = this.pages.getIdToIndex(LetterDataCenter.instance.pageToShow(param ?? {}));
  }

  private get page(): number {
    return this.pages.selectData.childId;
  }

  private get shown(): readonly p_letter_simp[] {
    return LetterDataCenter.instance.getLettersByPage(this.page);
  }

  private showPage(): void {
    this.Refresh();
    this.letters.ScrollTo(0);
  }

  protected override Refresh(): void {
    const { page, shown } = this;
    const mailbox = LetterDataCenter.instance;
    this.letters.array = shown;
    this.emptyTips.visible = shown.length === 0;
    this.unreadTxt.text = `未读邮件：${mailbox.getLetterUnReadCountByPage(page)}`;
    const hasGoodsLeft = mailbox.hasFetchNumByPage(page);
    this.SetRedPoint(this.btnGet, hasGoodsLeft);
    this.btnGet.gray = !hasGoodsLeft;
    this.btnDel.gray = !shown.some(isDone);
    this.btnRead.gray = shown.every(isDone);
    this.btnJunLing.visible = page === TAB_JUN_LING;
    this.btnGet.visible = page !== TAB_JUN_LING;
  }

  private openLetter({ data: letter }: { data: p_letter_simp }): void {
    if (letter.id > 0) LetterDataCenter.instance.letter_open_tos(letter.id);
  }

  // ---- all letters of the page ----

  /** The server knows from which ones the goods were taken already. */
  private takeAll(): void {
    const letters = this.shown.filter(hasGoods);
    if (letters.length === 0) TipsUtil.showTips('没有可领取的附件');
    else LetterDataCenter.instance.letter_accept_goods_tos(idsOf(letters));
  }

  private deleteAll(): void {
    const letters = this.shown.filter(isDone);
    if (letters.length === 0) TipsUtil.showTips('没有可删除的邮件');
    else LetterDataCenter.instance.letter_delete_tos(idsOf(letters));
  }

  private readAll(): void {
    const letters = this.shown.filter((letter) => hasGoods(letter) || isUnread(letter));
    if (letters.length === 0) {
      TipsUtil.showTips('没有可读的邮件');
      return;
    }
    LetterDataCenter.instance.letter_operate_tos(OP_TYPE_READ_ALL, idsOf(letters));
    this.takeAll();
  }

  private writeOrder(): void {
    if (legionHooks.own.isSecOwner) this.dispatchEvent(ModuleCommand.OPEN_LETTERL_SEND_PANEL);
    else TipsUtil.showTips('团长和副团长才能发布军令');
  }
}
