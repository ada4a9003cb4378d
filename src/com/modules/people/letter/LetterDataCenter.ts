import { MiscConst } from '#core/constants/MiscConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { request, send } from '#core/net/send';
import { perRole } from '#core/perRole';
import { PopUpWindows } from '#ui/dialogs/PopUpWindows';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import {
  m_letter_get_tos,
  m_letter_open_tos,
  m_letter_operate_tos,
  m_merge_notice_info_tos,
  type p_letter_simp,
} from './letterMessages.ts';

const { LETTER } = PanelEventConstants;

/** How somebody wants to see the mailbox. */
export interface LetterParam {
  /** The page to show if nothing waits on another. */
  child_id?: number;
  /** Shows that page even if something waits on another. */
  force?: boolean;
}

/**
 * The player's mailbox: letters in their short form, page by page. Text and goods of a letter come when it is opened.
 */
export class LetterDataCenter {
  static readonly news = [ModuleCommand.UPDATE_LETTER, ModuleCommand.MERGE_NOTIC_INFO];

  static get instance(): LetterDataCenter {
    return perRole(LetterDataCenter);
  }

  // Pages of the mailbox: the server's values, and the sub ids in panel links and red points.
  static readonly TAB_DEFAULT = 1;
  static readonly TAB_WAR = 2;
  static readonly TAB_JUN_LING = 3;

  static readonly STATE_UNREAD = 1;
  static readonly STATE_OPENED = 2;
  static readonly STATE_ACCEPTED_GOODS = 3;

  static readonly OP_TYPE_DEL = 1;
  static readonly OP_TYPE_ACCEPT_GOODS = 2;
  static readonly OP_TYPE_READ_ALL = 3;

  readonly allLettersMap = new Map<number, p_letter_simp>();
  /** The letters of each page, the newest first. */
  readonly lettersMap = new Map<number, p_letter_simp[]>([
    [LetterDataCenter.TAB_DEFAULT, []],
    [LetterDataCenter.TAB_WAR, []],
  ]);

  /** From so many letters on a page the player is warned. */
  get letter_max_num(): number {
    return MiscConst.letter_max_num_tips;
  }

  // ---- requests ----

  /** Asks for the whole mailbox, which the server also sends by itself. */
  readonly letter_get_tos = request(m_letter_get_tos);
  readonly letter_open_tos = request(m_letter_open_tos, 'letter_id');

  letter_operate_tos(op_type: number, letters: number | readonly number[]): void {
    send(new m_letter_operate_tos({ op_type, letters: [letters].flat() }));
  }

  letter_delete_tos(letters: number | readonly number[]): void {
    this.letter_operate_tos(LetterDataCenter.OP_TYPE_DEL, letters);
  }

  letter_accept_goods_tos(letters: number | readonly number[]): void {
    this.letter_operate_tos(LetterDataCenter.OP_TYPE_ACCEPT_GOODS, letters);
  }

  readonly m_merge_notice_info_tos = request(m_merge_notice_info_tos);

  // ---- what the server says ----

  /** Replaces all letters by those that the server has sent. */
  updateLettersList(letters: readonly p_letter_simp[]): void {
    this.clearLettersMap();
    for (const letter of letters) this.file(letter);
    this.settle();
  }

  addLetter(letter: p_letter_simp): void {
    this.file(letter);
    this.sortLetters(letter.page);
    this.checkLetterNum();
  }

  onLetterOpen(id: number): p_letter_simp | undefined {
    const letter = this.allLettersMap.get(id);
    if (letter?.state === LetterDataCenter.STATE_UNREAD) letter.state = LetterDataCenter.STATE_OPENED;
    return letter;
  }

  onLetterAcdeptGood(id: number): p_letter_simp | undefined {
    const letter = this.allLettersMap.get(id);
    if (letter) letter.state = LetterDataCenter.STATE_ACCEPTED_GOODS;
    return letter;
  }

  onLetterDel(ids: readonly number[]): void {
    for (const id of ids) {
      const letter = this.allLettersMap.get(id);
      if (!letter) continue;
      this.allLettersMap.delete(id);
      this.lettersMap.set(
        letter.page,
        this.getLettersByPage(letter.page).filter((other) => other !== letter),
      );
    }
    this.settle();
  }

  private file(letter: p_letter_simp): void {
    this.allLettersMap.set(letter.id, letter);
    this.lettersMap.set(letter.page, [...this.getLettersByPage(letter.page), letter]);
  }

  private settle(): void {
    this.sortLettersAll();
    this.checkLetterNum();
  }

  clearLettersMap(): void {
    this.allLettersMap.clear();
    for (const page of this.lettersMap.keys()) this.lettersMap.set(page, []);
  }

  sortLettersAll(): void {
    for (const page of this.lettersMap.keys()) this.sortLetters(page);
  }

  sortLetters(page: number): void {
    this.lettersMap.get(page)?.sort((a, b) => b.send_time - a.send_time || b.id - a.id);
  }

  // ---- questions ----

  getLettersByPage(page: number): readonly p_letter_simp[] {
    return this.lettersMap.get(page) ?? [];
  }

  getLetterUnReadCountByPage(page: number): number {
    return this.getLettersByPage(page).filter(({ state }) => state === LetterDataCenter.STATE_UNREAD).length;
  }

  hasFetchNumByPage(page: number): boolean {
    return this.getLettersByPage(page).some(hasGoodsToTake);
  }

  /** The page to begin with: one on which something waits, or else the wanted one. */
  pageToShow({ child_id = 0, force = false }: LetterParam): number {
    const { TAB_DEFAULT, TAB_WAR } = LetterDataCenter;
    const waiting = [TAB_DEFAULT, TAB_WAR].find((page) => RedPointMgr.ins.IsCheckRedPoint(LETTER, page));
    return force ? child_id : (waiting ?? child_id);
  }

  // ---- red points and the warning ----

  checkRedPointAll(): void {
    for (const page of this.lettersMap.keys()) this.checkRedPointByPage(page);
  }

  checkRedPointByPage(page: number): void {
    const isWaiting = this.getLetterUnReadCountByPage(page) > 0 || this.hasFetchNumByPage(page);
    RedPointMgr.ins.SetRedData(LETTER, page, isWaiting);
  }

  /** Warns the player when a page is nearly full, as it would soon lose letters. */
  checkLetterNum(): void {
    const { TAB_DEFAULT, TAB_WAR } = LetterDataCenter;
    const page = [TAB_DEFAULT, TAB_WAR].find((tab) => this.getLettersByPage(tab).length >= this.letter_max_num);
    if (page) PopUpWindows.setPopUpWindows(ModuleCommand.OPEN_LETTER_FULL_TIP_DIALOG, page);
    else PopUpWindows.removePopUpWindowVO(ModuleCommand.OPEN_LETTER_FULL_TIP_DIALOG);
  }
}

/** Whether a letter still holds what came with it. */
export const hasGoodsToTake = ({ has_goods, state }: p_letter_simp): boolean =>
  has_goods && state !== LetterDataCenter.STATE_ACCEPTED_GOODS;
