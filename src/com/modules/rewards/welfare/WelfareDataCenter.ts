import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { WelfareConst } from '#core/constants/WelfareConst';
import { request } from '#core/net/send';
import type { p_kv, p_kv3 } from '#core/net/sharedRecords';
import { perRole } from '#core/perRole';
import { MissionStatus } from '#modules/start/mission/missions';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import {
  m_daily_fuli_fetch_tos,
  type m_daily_fuli_info_toc,
  m_daily_fuli_info_tos,
  m_fuli_sign_acc_tos,
  m_fuli_sign_fetch_tos,
  type m_fuli_sign_info_toc,
  m_fuli_sign_info_tos,
  m_fuli_yueka_fetch_tos,
  type m_fuli_yueka_info_toc,
  m_fuli_yueka_info_tos,
  m_welfare_activate_code_tos,
  type p_fuli_yueka,
} from './welfareMessages.ts';

/** The state of a day in the sign-in: it can be signed, is signed and may be taken once more, or is done. */
export const SignState = { Open: 0, Signed: 1, Done: 2 } as const;
export const CardState = { NotBought: 0, Ready: 1, TakenToday: 2 } as const;

/** The rewards for coming back: the sign-in, month cards, daily boxes and gift codes. */
export class WelfareDataCenter {
  static readonly news = [
    ModuleCommand.UPDATE_WELFARE_SIGN_INFO,
    ModuleCommand.UPDATE_WELFARE_CARD_INFO,
    ModuleCommand.M_DAILY_FULI_INFO_TOC,
  ];

  static get instance(): WelfareDataCenter {
    return perRole(WelfareDataCenter);
  }

  // ---- sign-in ----

  /** The number of days that the player has signed. */
  acc_day = 0;
  /** The id in `cfg_fuli_sign` before the first day of this month. */
  start_id = 0;
  private sign_list: p_kv3[] = [];
  private acc_reward: readonly p_kv[] = [];

  readonly m_fuli_sign_info_tos = request(m_fuli_sign_info_tos);
  readonly m_fuli_sign_fetch_tos = request(m_fuli_sign_fetch_tos, 'sign_day');
  readonly m_fuli_sign_acc_tos = request(m_fuli_sign_acc_tos, 'acc_day');

  setSignInfo({ acc_day, start_id, sign_list, acc_reward }: m_fuli_sign_info_toc): void {
    Object.assign(this, { acc_day, start_id, sign_list, acc_reward });
  }

  updateSignList(day: p_kv3): void {
    this.sign_list = this.sign_list.map((known) => (known.key === day.key ? day : known));
  }

  /** A day of the month, from 1; null until the server has told of it. */
  getSignItemData(day: number): p_kv3 | null {
    return this.sign_list.find(({ key }) => key === day) ?? null;
  }

  getSignAccState(days: number): number {
    return this.acc_reward.find(({ key }) => key === days)?.val ?? MissionStatus.Running;
  }

  checkSignRedPoint(): void {
    const days = this.sign_list.filter(
      ({ val, three }) => val === SignState.Open || (val === SignState.Signed && three === 1),
    );
    const steps = this.acc_reward.filter(({ val }) => val === MissionStatus.Ready);
    setRed(WelfareConst.KEY_WELFARE_SIGN, days.length + steps.length);
  }

  // ---- month cards ----

  private yueka_info: readonly p_fuli_yueka[] = [];
  /** The month cards whose gold for today has been taken. */
  private fetch_list: readonly number[] = [];

  readonly m_fuli_yueka_info_tos = request(m_fuli_yueka_info_tos);
  readonly m_fuli_yueka_fetch_tos = request(m_fuli_yueka_fetch_tos, 'yueka_type');

  setCardInfo({ yueka_info, fetch_list }: m_fuli_yueka_info_toc): void {
    Object.assign(this, { yueka_info, fetch_list });
  }

  /** Whether a payment shop sells month cards. */
  isCardShop(businessType: number): boolean {
    return this.yueka_info.some(({ shop_id }) => shop_id === businessType);
  }

  /** The ends of the month cards in server seconds; 0 for those that the player hasn't bought. */
  get cardEnds(): number[] {
    return this.yueka_info.map(({ end_time }) => end_time);
  }

  getVipCardVal(type: number): p_fuli_yueka | undefined {
    return this.yueka_info.find((card) => card.type === type);
  }

  /** The state of a month card. It counts as bought until the server says otherwise, whatever its end. */
  getVipCardState(type: number): number {
    if (this.fetch_list.includes(type)) return CardState.TakenToday;
    return this.getVipCardVal(type)?.end_time ? CardState.Ready : CardState.NotBought;
  }

  checkCardRedPoint(): void {
    const ready = this.yueka_info.filter(({ type }) => this.getVipCardState(type) === CardState.Ready);
    setRed(WelfareConst.KEY_WELFARE_CARD, ready.length);
  }

  // ---- daily boxes ----

  fuliInfo: m_daily_fuli_info_toc | null = null;

  readonly m_daily_fuli_info_tos = request(m_daily_fuli_info_tos);
  readonly m_daily_fuli_fetch_tos = request(m_daily_fuli_fetch_tos);

  checkBoxRedPoint(): void {
    const boxes = this.fuliInfo?.reward_list ?? [];
    const isWaiting = boxes.some(({ status }) => status === MissionStatus.Ready);
    setRed(WelfareConst.BAI_CHOU, isWaiting);
  }

  // ---- gift codes ----

  readonly m_welfare_activate_code_tos = request(m_welfare_activate_code_tos, 'code');
}

const setRed = (tab: number, count: number | boolean) =>
  RedPointMgr.ins.SetRedData(PanelEventConstants.WELFARE, tab, count);
