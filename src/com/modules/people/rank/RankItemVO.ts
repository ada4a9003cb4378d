import { RankKeys } from '#core/constants/RankKeys';
import { type p_kv, p_rank_row } from '#core/net/sharedRecords';

/** Lists of legions whose rows bear the name of a player all the same. */
const namedByPlayer: readonly number[] = [RankKeys.RANK_KEY_FAMILY_TRIAL_ROLE, RankKeys.RANK_KEY_FAMILY_WAR_CITY_SCORE];

/** One row of a ranking list: a player, or a legion with its leader. */
export class RankItemVO {
  readonly itemData: p_rank_row;
  /** The key of the list. */
  readonly rank_type: number;

  private constructor(row: p_rank_row, key: number) {
    this.itemData = row;
    this.rank_type = key;
  }

  static newInstance(row: p_rank_row, key: number): RankItemVO {
    return new RankItemVO(row, key);
  }

  /** A place that nobody has taken yet. */
  static freePlace(order_id: number, key: number): RankItemVO {
    return new RankItemVO(new p_rank_row({ order_id }), key);
  }

  get isFree(): boolean {
    return this.itemData.entity_id === 0;
  }

  /** The place, from 1. */
  get order_id(): number {
    return this.itemData.order_id;
  }

  /** What the list is ranked by. */
  get sort_val(): number {
    return this.itemData.sort_val;
  }

  get server_key(): number {
    return this.itemData.server_key;
  }

  get entity_name(): string {
    return this.itemData.entity_name;
  }

  /** The legion of a player, or the leader of a legion. */
  get secnd_name(): string {
    return this.itemData.secnd_name;
  }

  /** What the lists count beside the value; 0 where there is nothing. */
  getEntityExt(index: number): number {
    return this.itemData.entity_exts[index] ?? 0;
  }

  getOther_vals(index: number): string {
    return this.itemData.other_vals[index] ?? '';
  }

  // ---- the player, or the leader ----

  get role_id(): number {
    return this.isFamily ? this.itemData.entity_info.owner_id : this.itemData.entity_id;
  }

  /** The name of the player, or of the leader. Lists of several servers add his server. */
  get role_name(): string {
    const name = this.isFamily && !namedByPlayer.includes(this.rank_type) ? this.secnd_name : this.entity_name;
    return RankKeys.isRankAll(this.rank_type) ? `${name}[S${this.itemData.entity_info.server_id}]` : name;
  }

  get role_level(): number {
    return this.itemData.entity_info.role_level;
  }

  get role_power(): number {
    return this.itemData.entity_info.power;
  }

  get role_vip(): number {
    return this.itemData.entity_info.vip_level;
  }

  get role_head(): number {
    return this.itemData.entity_info.head;
  }

  get role_headFrame(): number {
    return this.itemData.entity_info.head_frame;
  }

  get role_title(): p_kv {
    return this.itemData.entity_info.title;
  }

  get prefix(): number {
    return this.itemData.entity_info.prefix;
  }

  get qq_vip(): number {
    return this.itemData.entity_info.qq_vip;
  }

  /** The hero by whom the player is ranked among the best ones; 0 in other lists. */
  get max_hero_typeId(): number {
    return this.rank_type === RankKeys.RANK_KEY_BEST_HERO ? this.getEntityExt(0) : 0;
  }

  // ---- the legion ----

  get isFamily(): boolean {
    return RankKeys.isFamily(this.rank_type);
  }

  get family_id(): number {
    return this.isFamily ? this.itemData.entity_id : 0;
  }

  get family_level(): number {
    return this.isFamily ? this.itemData.entity_info.family_level : 0;
  }

  /** How many members there are, and how many there may be. */
  familyMemberStr(separator: string): string {
    const [members, most] = this.itemData.entity_exts;
    return this.isFamily && most !== undefined ? `${members}${separator}${most}` : '';
  }

  // ---- finals of the king match ----

  get winNum(): number {
    return this.inFinals(2);
  }

  get familyPower(): number {
    return this.inFinals(3);
  }

  get allSorce(): number {
    return this.inFinals(4);
  }

  private inFinals(index: number): number {
    return this.rank_type === RankKeys.RANK_KEY_FAMILY_KING_MATCH_FINALS ? this.getEntityExt(index) : 0;
  }
}
