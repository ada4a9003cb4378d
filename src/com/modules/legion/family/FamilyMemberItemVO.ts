/*
 * Gives the lists one kind of row over two server records: a legion member, or the profile of a
 * role that applies. The row holds a reference to its record and reads it at each access, so a
 * title that `FamilyDataCenter` writes into the member shows here without a new row. Fields that
 * the record lacks fall back to a default.
 */
import { p_family_member, type p_role_profile } from '#core/net/sharedRecords';
import { roleState } from '#core/roleState';

/** The names of the titles, by `FAMILY_TITLE_…`. */
const titleNames: Readonly<Record<number, string>> = { 7: '精英', 8: '副军团长', 9: '军团长' };

export const titleName = (title: number): string => titleNames[title] ?? '成员';

/** A row of the lists of members and of applicants. */
export class FamilyMemberItemVO {
  static readonly TYPE_MEMBER = 1;
  static readonly TYPE_APPLY = 2;

  readonly itemType: number;
  readonly itemData: p_family_member | p_role_profile | null;

  constructor(itemType: number, itemData: p_family_member | p_role_profile | null) {
    this.itemType = itemType;
    this.itemData = itemData;
  }

  /** Null for applicants. */
  get member(): p_family_member | null {
    // The record's class decides, not `itemType`, so `p_family_member` must be imported as a
    // value, and a plain object with the same fields would pass for an applicant.
    return this.itemData instanceof p_family_member ? this.itemData : null;
  }

  /** Null for members. */
  get applicant(): p_role_profile | null {
    return this.itemData instanceof p_family_member ? null : this.itemData;
  }

  get role_id(): number {
    return this.itemData?.role_id ?? 0;
  }

  get role_name(): string {
    return this.itemData?.role_name ?? '';
  }

  /** The player's own level is taken from his role, as the legion's list may be older. */
  get role_level(): number {
    if (this.member?.role_id === roleState.myRoleID) return roleState.myLevel;
    return this.member?.role_level ?? this.applicant?.level ?? 0;
  }

  get vip_level(): number {
    return this.itemData?.vip_level ?? 0;
  }

  get power(): number {
    return this.itemData?.power ?? 0;
  }

  get head(): number {
    return this.itemData?.head ?? 0;
  }

  get head_frame(): number {
    return this.itemData?.head_frame ?? 0;
  }

  get prefix(): number {
    return this.itemData?.prefix ?? 0;
  }

  get qq_vip(): number {
    return this.itemData?.qq_vip ?? 0;
  }

  get server_id(): number {
    return this.applicant?.server_id ?? 0;
  }

  get is_online(): boolean {
    // Applicants count as online, as their profile is not asked.
    return this.member?.is_online ?? true;
  }

  get family_contrib(): number {
    return this.member?.family_contrib ?? 0;
  }

  get family_title(): number {
    // Applicants get 0, the lowest title, which `titleName` turns into '成员'.
    return this.member?.family_title ?? 0;
  }

  get familyTitleName(): string {
    return titleName(this.family_title);
  }
}
