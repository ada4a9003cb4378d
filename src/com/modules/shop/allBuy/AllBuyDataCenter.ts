import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { request } from '#core/net/send';
import { perRole } from '#core/perRole';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { m_combination_fetch_tos, type m_combination_info_toc, m_combination_info_tos } from './allBuyMessages.ts';

/** The number of offers that count. Buying all of them also brings the last gift. */
export const offerCount = 6;

/** Offers that are sold in different shops and count together: the more a player has, the more gifts he gets. */
export class AllBuyDataCenter {
  static readonly news = [ModuleCommand.UPDATE_ALL_BUY_INFO];

  static get instance(): AllBuyDataCenter {
    return perRole(AllBuyDataCenter);
  }

  private info: m_combination_info_toc | null = null;

  /** The server tells of bought offers and of taken gifts in different messages: only the given fields change. */
  update(news: Partial<Pick<m_combination_info_toc, 'finish_num' | 'unlock_list' | 'fetch_list'>>): void {
    if (this.info) Object.assign(this.info, news);
  }

  setInfo(info: m_combination_info_toc): void {
    this.info = info;
  }

  get finishNum(): number {
    return this.info?.finish_num ?? 0;
  }

  /** Whether the player has bought an offer. */
  GetIConState(goalId: number): boolean {
    return this.info?.unlock_list.includes(goalId) ?? false;
  }

  IsCompleteReward(giftId: number): boolean {
    return this.info?.fetch_list.includes(giftId) ?? false;
  }

  /** How many offers a gift takes. */
  offersFor({ score }: ConfigManager.cfg_combination_goal_gift): number {
    return Math.min(score, offerCount);
  }

  canTake(gift: ConfigManager.cfg_combination_goal_gift): boolean {
    return this.info !== null && this.offersFor(gift) <= this.finishNum && !this.IsCompleteReward(gift.id);
  }

  CheckRedPoint(): void {
    const gifts = [...ConfigManager.cfg_combination_goal_giftCache.values()];
    const isWaiting = gifts.some((gift) => this.canTake(gift));
    RedPointMgr.ins.SetRedData(PanelEventConstants.ALL_BUY, 0, isWaiting);
  }

  readonly m_combination_info_tos = request(m_combination_info_tos);
  readonly m_combination_fetch_tos = request(m_combination_fetch_tos, 'id');
}
