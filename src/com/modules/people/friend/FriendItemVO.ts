/*
 * Wraps a player's server record together with the kind of list he stands in. The getters read
 * through to the record on each access and fall back to defaults where the record or its profile
 * is lacking, so rows and sorting needn't check for null.
 */
import type { p_role_profile } from '#core/net/sharedRecords';
import type { p_friend_info } from './friendMessages.ts';

/** Another player in one of the friend lists. The list says what can be done with him. */
export class FriendItemVO {
  /**
   * The list type, given to the constructor as `fType`, is fixed for the entry's life; another
   * list needs another entry.
   */
  static readonly TYPE_FRIEND = 1;
  /** A friend in the list from which friends are removed. */
  static readonly TYPE_DELETE = 2;
  static readonly TYPE_REQUEST = 3;
  static readonly TYPE_RECOMMEND = 4;
  static readonly TYPE_BLACK = 5;

  // What has become of a friend's gift; 0 without one.
  static readonly GIFT_WAITING = 1;
  static readonly GIFT_FETCHED = 2;

  /**
   * The reference is fixed, the record isn't: FriendDataCenter writes news into it, and entries
   * that share it, such as those of `friendDelList`, show the change at once.
   */
  readonly info: p_friend_info | null;
  readonly fType: number;

  constructor(info: p_friend_info | null, fType: number) {
    this.info = info;
    this.fType = fType;
  }

  static newInstance(info: p_friend_info | null, fType: number): FriendItemVO {
    return new FriendItemVO(info, fType);
  }

  private get profile(): p_role_profile | undefined {
    return this.info?.profile;
  }

  get role_id(): number {
    return this.info?.role_id ?? 0;
  }

  get role_name(): string {
    return this.profile?.role_name ?? '';
  }

  get family_name(): string {
    return this.profile?.family_name ?? '无';
  }

  get level(): number {
    // Without a profile the level is 1, whereas `power` falls back to 0.
    return this.profile?.level ?? 1;
  }

  get vip_level(): number {
    return this.profile?.vip_level ?? 1;
  }

  get free_vip_level(): number {
    return this.vip_level;
  }

  get power(): number {
    return this.profile?.power ?? 0;
  }

  get head(): number {
    return this.profile?.head ?? 0;
  }

  get head_frame(): number {
    return this.profile?.head_frame ?? 0;
  }

  get prefix(): number {
    return this.profile?.prefix ?? 0;
  }

  get qq_vip(): number {
    return this.profile?.qq_vip ?? 0;
  }

  get is_online(): boolean {
    return this.info?.is_online ?? false;
  }

  get login_time(): number {
    return this.info?.login_time ?? 0;
  }

  get last_offline_time(): number {
    return this.info?.last_offline_time ?? 0;
  }

  get get_gift_status(): number {
    return this.info?.get_gift_status ?? 0;
  }

  get is_send_gift(): boolean {
    return this.info?.is_send_gift ?? false;
  }
}
