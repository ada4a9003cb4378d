import type { p_item } from '#core/net/sharedRecords';
import type { m_spring_act_info_toc } from './springShopMessages.ts';

/** How a day stands. Days are listed in the order of these numbers. */
export const ESpringShopSignState = { Overtime: 0, UnSign: 1, Signed: 2, NotTimeYet: 3 } as const;
const { UnSign, Overtime, NotTimeYet, Signed } = ESpringShopSignState;

/** A day of the festival. */
export interface SpringShopSignItemVo {
  /** From 1, New Year's Eve. */
  readonly sign_id: number;
  readonly item: readonly p_item[];
  readonly state: number;
}

export const canSign = ({ state }: SpringShopSignItemVo) => state === UnSign || state === Overtime;

/** The days with what they bring: first those that can be signed, last those that can't be signed yet. */
export function daysOf({ all_sign_rewards, signed_days, today_id }: m_spring_act_info_toc): SpringShopSignItemVo[] {
  const stateOf = (day: number) => {
    if (signed_days.includes(day)) return Signed;
    if (day === today_id) return UnSign;
    return day < today_id ? Overtime : NotTimeYet;
  };
  return all_sign_rewards
    .map(({ key, rewards }) => ({ sign_id: key, item: rewards, state: stateOf(key) }))
    .sort((a, b) => a.state - b.state || a.sign_id - b.sign_id);
}
