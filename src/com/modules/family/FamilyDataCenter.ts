/*
 * Holds the player's legion, tells which title a member has, and sends requests to join a legion
 * or publish a notice. The legion is set through the familyInfo setter, which also hands it to
 * DataCenter, and titles are looked up in its member list at each call. A notice is trimmed,
 * measured and searched for forbidden words, in that order, before it is sent.
 */
import { Connection } from '#core/net/Connection';
import type { p_family_info } from '#core/net/sharedRecords';
import { WordFilterUtil } from '#core/util/WordFilterUtil';
import { TipsUtil } from '#ui/TipsUtil';
import { DataCenter } from '../login/DataCenter.ts';
import { FamilyEtcConst } from './FamilyEtcConst.ts';
import { m_family_join_tos, m_family_update_notice_tos } from './familyMessages.ts';

/** The player's legion. */
export class FamilyDataCenter {
  /**
   * Static fields are set from top to bottom, so this instance is made before the constants below
   * have values. Its field initialisers must not read them.
   */
  static instance = new FamilyDataCenter();

  // Places of the legion: sub ids in panel links, opening rules and red points.
  static readonly SUB_ID_FAMILY_HALL = 1;
  static readonly SUB_ID_FAMILY_MISSION = 2;
  static readonly SUB_ID_FAMILY_SHOP = 3;
  static readonly SUB_ID_FAMILY_COPY = 4;
  static readonly SUB_ID_FAMILY_TRIAL = 5;
  static readonly SUB_ID_FAMILY_CAST = 6;
  static readonly SUB_ID_FAMILY_FIGHT = 7;

  // What members are, the lowest first.
  static readonly FAMILY_TITLE_CHEN_YUAN = 0;
  static readonly FAMILY_TITLE_ELITE = 1;
  static readonly FAMILY_TITLE_SEC_OWNER = 2;
  static readonly FAMILY_TITLE_OWNER = 3;

  /**
   * Has to stay below the titles, which would still be undefined as keys if the map were built
   * before them.
   */
  static readonly family_position_names: ReadonlyMap<number, string> = new Map([
    [FamilyDataCenter.FAMILY_TITLE_CHEN_YUAN, '成员'],
    [FamilyDataCenter.FAMILY_TITLE_ELITE, '精英'],
    [FamilyDataCenter.FAMILY_TITLE_SEC_OWNER, '副军团长'],
    [FamilyDataCenter.FAMILY_TITLE_OWNER, '军团长'],
  ]);

  private _familyInfo: p_family_info | null = null;

  static reset(): void {
    // Clearing through the setter empties DataCenter.family_info too, which a new instance alone
    // wouldn't do. Whoever still holds the old instance then finds no legion in it either.
    FamilyDataCenter.instance.familyInfo = null;
    FamilyDataCenter.instance = new FamilyDataCenter();
  }

  /** Null without a legion. */
  get familyInfo(): p_family_info | null {
    return this._familyInfo;
  }

  set familyInfo(value: p_family_info | null) {
    this._familyInfo = value;
    DataCenter.family_info = value;
  }

  // ---- titles ----

  static getTitleName(title: number): string {
    // A number without a name reads as a plain member.
    return FamilyDataCenter.family_position_names.get(title) ?? '成员';
  }

  getMemberTitleName(roleId: number): string {
    return FamilyDataCenter.getTitleName(this.titleOf(roleId));
  }

  get myFamilyTitle(): number {
    return this.titleOf(DataCenter.myRoleID);
  }

  /** Leads the legion, alone or beside its leader. */
  get isSecOwner(): boolean {
    // Compares by rank: 2 and 3 pass, 0 and 1 don't. A new title must fit into this order.
    return this.myFamilyTitle >= FamilyDataCenter.FAMILY_TITLE_SEC_OWNER;
  }

  private titleOf(roleId: number): number {
    const member = this._familyInfo?.members.find(({ role_id }) => role_id === roleId);
    // Without a legion, or for somebody who isn't in it, the answer is the lowest title, so this
    // can't tell whether a role is a member.
    return member?.family_title ?? FamilyDataCenter.FAMILY_TITLE_CHEN_YUAN;
  }

  // ---- requests ----

  m_family_request_tos(family_id: number): void {
    Connection.instance.sendMessage(new m_family_join_tos({ family_id }));
  }

  /** `op_type`: 1 declaration, 2 war order, which alone has a title. */
  m_family_update_notice_tos(op_type: number, text: string, title = ''): void {
    const content = text.trim();
    // The player has already seen the tip about the length by now.
    if (!this.checkFamilyNoticeLength(content)) return;
    if (WordFilterUtil.hasShield(content)) TipsUtil.showTips('含有敏感字符！');
    else Connection.instance.sendMessage(new m_family_update_notice_tos({ op_type, content, title }));
  }

  checkFamilyNoticeLength(text: string, isShowTip = true): boolean {
    // The limit itself is too long: with 50, a text of 49 passes and one of 50 doesn't. If the
    // setting is missing, the limit becomes 0 and not even an empty text fits.
    const fits = text.length < FamilyEtcConst.getFamilyPublicNoticeLength();
    if (!fits && isShowTip) TipsUtil.showTips('军团宣言字数超出限制！');
    return fits;
  }
}
