/*
 * Holds the activities by big type, turns the server's records into view objects and sends the two
 * requests. Lists and single updates go through setInfo, which builds a new object for each
 * record, so an object kept from before doesn't follow later news.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { request } from '#core/net/send';
import { perRole } from '#core/perRole';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { FashionActivityBigTypeVo } from './FashionActivityBigTypeVo.ts';
import {
  m_fashion_activity_fetch_tos,
  m_fashion_activity_info_tos,
  type p_fashion_activity_info,
} from './fashionActivityMessages.ts';

export const FashionFetch = { Mission: 1, Stage: 2 } as const;

/** The activities in which fashions can be earned, by their big types. */
export class FashionActivityDataCenter {
  static readonly news = [ModuleCommand.FASHION_ACTIVITY_INFO, ModuleCommand.FASHION_ACTIVITY_UPDATE];

  static get instance(): FashionActivityDataCenter {
    return perRole(FashionActivityDataCenter);
  }

  private readonly activities = new Map<number, FashionActivityBigTypeVo>();
  private isKnown = false;

  setInfo(list: readonly p_fashion_activity_info[]): void {
    this.isKnown = true;
    // Only the activities that are named get replaced; the others stay, and an empty list changes
    // none.
    for (const info of list) this.activities.set(info.big_type, new FashionActivityBigTypeVo(info));
  }

  /** Stores news of an activity. News that come before the first list don't matter, as the list holds them, too. */
  updateInfo(info: p_fashion_activity_info): void {
    if (this.isKnown) this.setInfo([info]);
  }

  get all(): readonly FashionActivityBigTypeVo[] {
    return [...this.activities.values()].sort((a, b) => a.data.big_type - b.data.big_type);
  }

  updateRed(): void {
    // An activity counts once, however many of its rewards wait.
    const waiting = this.all.filter(({ isRed }) => isRed).length;
    RedPointMgr.ins.SetRedData(PanelEventConstants.FASHION_ACTIVITY, 0, waiting);
  }

  readonly m_fashion_activity_info_tos = request(m_fashion_activity_info_tos);
  /**
   * Arguments follow the order of these names: 1, 2, 40 claims the reward of score 40 in big type
   * 1.
   */
  readonly m_fashion_activity_fetch_tos = request(m_fashion_activity_fetch_tos, 'big_type', 'op_type', 'id');
}
