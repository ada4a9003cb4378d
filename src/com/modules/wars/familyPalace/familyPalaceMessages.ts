import { claiming, float64, int32, listOf, message, record, string } from '#core/net/codec';

export class m_king_family_info_tos extends message(116, 14848) {}

export class p_king_family_career extends record({
  career_id: int32,
  role_id: float64,
  head: int32,
  role_name: string,
}) {}

/** `king_family_id` 0: there is no emperor's legion. `worship_times`: today's. */
export class p_king_family extends record({
  king_family_id: float64,
  worship_times: int32,
  ext1: int32,
  ext2: int32,
  career_list: listOf(p_king_family_career),
}) {}

export class m_king_family_info_toc extends message(116, 14848, { info: p_king_family }) {}

/** `type`: 1 appoints `role_id` (0 empties the office), 3 worships. */
export class m_king_family_operate_tos extends claiming(116, 14849, {
  type: int32,
  career_id: int32,
  role_id: float64,
  city_list: listOf(int32),
}) {
  /** The worship brings a blessing once a day, so it must not be sent twice. */
  override isSpending(): boolean {
    return this.type === 3;
  }
}

export class m_king_family_operate_toc extends message(116, 14849, {
  type: int32,
  career_id: int32,
  role_id: float64,
  city_list: listOf(int32),
  update_info: p_king_family,
}) {}
