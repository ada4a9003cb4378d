import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { DispatchManager } from '#core/DispatchManager';
import { request } from '#core/net/send';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { m_first_pay_fetch_tos, type p_first_pay_info } from './rechargeMessages.ts';

/** The state of a tier's gifts. */
export const FirstPayState = { NotBought: 0, Waiting: 1, TakenToday: 2, AllTaken: 3 } as const;

const isWaiting = ({ status }: p_first_pay_info) => status === FirstPayState.Waiting;

/** The gifts for a first payment. Each tier is bought once, and brings gifts on seven days. */
export class FirstPay {
  private tasks: p_first_pay_info[] = [];

  // ---- what the server tells ----

  updateFirstPayTaskInfoList(tasks: p_first_pay_info[]): void {
    this.tasks = tasks;
    DispatchManager.dispatchEvent(ModuleCommand.UPDATE_FIRST_PAY_TASK_INFO);
  }

  updateFirstPayTaskInfo(task: p_first_pay_info): void {
    const known = this.getFirstPayTaskInfoByGiftId(task.gift_id);
    if (known) Object.assign(known, task);
    DispatchManager.dispatchEvent(ModuleCommand.UPDATE_FIRST_PAY_TASK_INFO);
  }

  updateFirstPayRedPoint(): void {
    for (const task of this.tasks) {
      RedPointMgr.ins.SetRedData(PanelEventConstants.FIRST_RECHARG, task.gift_id, isWaiting(task));
    }
  }

  // ---- questions ----

  getFirstPayTaskInfoByGiftId(giftId: number): p_first_pay_info | undefined {
    return this.tasks.find(({ gift_id }) => gift_id === giftId);
  }

  /** Whether today's gift of any tier can be taken. */
  hasReward(): boolean {
    return this.tasks.some(isWaiting);
  }

  /** Whether there is nothing left for today: all tiers are bought, and their gifts taken. */
  get isDoneToday(): boolean {
    const { TakenToday, AllTaken } = FirstPayState;
    return this.tasks.length > 0 && this.tasks.every(({ status }) => status === TakenToday || status === AllTaken);
  }

  /** The dearest tier. */
  static get topTier(): ConfigManager.cfg_first_pay | undefined {
    return [...ConfigManager.cfg_first_payCache.values()].sort((a, b) => b.money - a.money)[0];
  }

  readonly m_first_pay_fetch_tos = request(m_first_pay_fetch_tos, 'gift_id');
}
