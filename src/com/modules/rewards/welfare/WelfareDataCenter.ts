import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { request } from '#core/net/send';
import type { p_kv, p_kv3 } from '#core/net/sharedRecords';
import { perRole } from '#core/perRole';
import { m_team_boss_activity_tos, type p_team_boss_activity } from '#modules/adventures/crossTeam/crossTeamMessages';
import { MissionStatus } from '#modules/start/mission/missions';
import { RedPointMgr } from '#ui/RedPointMgr';
import {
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

/** A day of the sign-in: it can be signed now, may be taken once more, or is done. */
export const SignState = { Open: 0, Signed: 1, Done: 2 } as const;
/** What is asked about the bosses: how it stands, the player's own reward, the one for everybody. */
export const BossReward = { Info: 1, Own: 2, Shared: 3 } as const;
export const CardState = { NotBought: 0, Ready: 1, TakenToday: 2 } as const;

/** What players get for coming back: the sign-in, month cards and gift codes. */
export class WelfareDataCenter {
  // Payment shops, by their business types.
  static readonly KEY_WELFARE_WEEK = 8101;
  static readonly KEY_WELFARE_MONTH = 8102;
  static readonly KEY_WELFARE_GRAIN = 8103;
  static readonly KEY_RIDE_SHOP = 8104;
  static readonly CSGD_WAR_GIFT = 8105;

  // Tabs of the welfare panel, whose red points have the same ids.
  static readonly KEY_WELFARE_SIGN = 9101;
  static readonly KEY_WELFARE_CARD = 9102;
  static readonly KEY_WELFARE_CDKEY = 9103;
  static readonly BAI_CHOU = 9104;
  static readonly CROSS_TEAM = 9105;
  /** The two month funds. */
  static readonly found128 = 9005;
  static readonly found328 = 9006;

  // Tabs of the war orders, whose tiers have red points of their own.
  static readonly KEY_WELFARE_WAR_MAKES = 9111;
  static readonly KEY_WELFARE_TRIAL_MAKES = 9112;
  static readonly KEY_WELFARE_LV_MAKES = 9113;

  static get instance(): WelfareDataCenter {
    return perRole(WelfareDataCenter);
  }

  // ---- sign-in ----

  /** Days that the player has signed. */
  acc_day = 0;
  /** The row of `cfg_fuli_sign` before the first of this month. */
  start_id = 0;
  private sign_list: p_kv3[] = [];
  private acc_reward: readonly p_kv[] = [];

  readonly m_fuli_sign_info_tos = request(m_fuli_sign_info_tos);
  readonly m_fuli_sign_fetch_tos = request(m_fuli_sign_fetch_tos, 'sign_day');
  readonly m_fuli_sign_acc_tos = request(m_fuli_sign_acc_tos, 'acc_day');

  setSignInfo({ acc_day, start_id, sign_list, acc_reward }: m_fuli_sign_info_toc): void {
    Object.assign(this, { acc_day, start_id, sign_list, acc_reward });
    this.checkSignRedPoint();
  }

  updateSignList(day: p_kv3): void {
    this.sign_list = this.sign_list.map((known) => (known.key === day.key ? day : known));
    this.checkSignRedPoint();
  }

  /** A day of the month, from 1; null when the server hasn't told of it. */
  getSignItemData(day: number): p_kv3 | null {
    return this.sign_list.find(({ key }) => key === day) ?? null;
  }

  getSignAccState(days: number): number {
    return this.acc_reward.find(({ key }) => key === days)?.val ?? MissionStatus.Running;
  }

  private checkSignRedPoint(): void {
    const days = this.sign_list.filter(
      ({ val, three }) => val === SignState.Open || (val === SignState.Signed && three === 1),
    );
    const steps = this.acc_reward.filter(({ val }) => val === MissionStatus.Ready);
    setRed(WelfareDataCenter.KEY_WELFARE_SIGN, days.length + steps.length);
  }

  // ---- month cards ----

  private yueka_info: readonly p_fuli_yueka[] = [];
  /** Cards whose gold of today is taken. */
  private fetch_list: readonly number[] = [];

  readonly m_fuli_yueka_info_tos = request(m_fuli_yueka_info_tos);
  readonly m_fuli_yueka_fetch_tos = request(m_fuli_yueka_fetch_tos, 'yueka_type');

  setCardInfo({ yueka_info, fetch_list }: m_fuli_yueka_info_toc): void {
    Object.assign(this, { yueka_info, fetch_list });
    this.checkCardRedPoint();
  }

  getVipCardVal(type: number): p_fuli_yueka | undefined {
    return this.yueka_info.find((card) => card.type === type);
  }

  /** The server alone decides when a card has ended. */
  getVipCardState(type: number): number {
    if (this.fetch_list.includes(type)) return CardState.TakenToday;
    return this.getVipCardVal(type)?.end_time ? CardState.Ready : CardState.NotBought;
  }

  private checkCardRedPoint(): void {
    const ready = this.yueka_info.filter(({ type }) => this.getVipCardState(type) === CardState.Ready);
    setRed(WelfareDataCenter.KEY_WELFARE_CARD, ready.length);
  }

  // ---- the first to beat the bosses of cross-server teams ----

  /** By the ids of the bosses. */
  readonly bossinfo = new Map<number, p_team_boss_activity>();

  readonly m_team_boss_activity_tos = request(m_team_boss_activity_tos, 'op_type', 'boss_id');

  setBosses(bosses: readonly p_team_boss_activity[]): void {
    for (const boss of bosses) this.bossinfo.set(boss.boss_id, boss);
    const rewards = [...this.bossinfo.values()].flatMap(({ pass_status, global_status }) => [
      pass_status,
      global_status,
    ]);
    setRed(WelfareDataCenter.CROSS_TEAM, rewards.filter((status) => status === MissionStatus.Ready).length);
  }

  // ---- gift codes ----

  readonly m_welfare_activate_code_tos = request(m_welfare_activate_code_tos, 'code');
}

const setRed = (tab: number, count: number) => RedPointMgr.ins.SetRedData(PanelEventConstants.WELFARE, tab, count);
