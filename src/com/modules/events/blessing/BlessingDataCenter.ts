import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { request } from '#core/net/send';
import { perRole } from '#core/perRole';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { type m_blessing_activity_info_toc, m_blessing_activity_op_tos } from '../timeActivity/timeActivityMessages.ts';

const rollAgain = 0;
const takeAll = 1;

/** A row of gifts for each day. Single ones can be rolled again before the player takes the row. */
export class BlessingDataCenter {
  static readonly news = [ModuleCommand.UPDATA_BLESSING_INFO];

  static get instance(): BlessingDataCenter {
    return perRole(BlessingDataCenter);
  }

  info: m_blessing_activity_info_toc | null = null;

  private get row() {
    return ConfigManager.cfg_time_activity_blessingCache.get(this.info?.rewards_id ?? 0);
  }

  get refreshLimit(): number {
    return this.row?.refresh_limlt ?? 0;
  }

  get refreshesLeft(): number {
    return this.refreshLimit - (this.info?.refresh ?? 0);
  }

  /** The price of the whole row. */
  get price(): number {
    return this.row ? (GoodsVO.parseRewards(this.row, 'cost_')[0]?.showUINum ?? 0) : 0;
  }

  /** The price of the next roll; 0 when none is left. */
  get refreshPrice(): number {
    const { rewards_id = 0, refresh = 0 } = this.info ?? {};
    const step = ConfigManager.cfg_time_activity_blessing_refreshCache.get(rewards_id)?.get(refresh + 1);
    return step && this.refreshesLeft > 0 ? (GoodsVO.parseRewards(step, 'cost_')[0]?.showUINum ?? 0) : 0;
  }

  rollAgain(place: number): void {
    this.operate(rollAgain, place);
  }

  take(): void {
    this.operate(takeAll, 0);
  }

  private readonly operate = request(m_blessing_activity_op_tos, 'type', 'index');
}
