import { ConfigManager } from '#core/config/ConfigManager';
import { type p_kv, p_kv_reward, p_score_gift } from '#core/net/sharedRecords';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import type {
  m_city_activity_game_toc,
  m_city_activity_game_update_toc,
  p_city_activity_game_info,
  p_city_activity_game_log,
} from './cityActMessages.ts';

/** How far the player is with his patrols. */
export class CityActGameVo {
  /** Stamina gained today, of at most `score_limit`. */
  score = 0;
  score_limit = 0;
  /** Stamina to spend. */
  cur_score = 0;
  /** The city's public order. */
  secure_score = 0;
  /** When the patrols end, in server seconds. */
  end_time = 0;
  process_status: readonly p_kv[] = [];
  address_status: readonly p_city_activity_game_info[] = [];
  logs: readonly p_city_activity_game_log[] = [];

  SetInfo(info: m_city_activity_game_toc): void {
    Object.assign(this, info);
  }

  updateInfo({ cur_score, secure_score, process_status, address_status: news, logs }: m_city_activity_game_update_toc) {
    Object.assign(this, { cur_score, secure_score, process_status });
    this.address_status = this.address_status.map((one) => (one.address_id === news.address_id ? news : one));
    this.logs = [...this.logs, logs];
  }

  /** What the steps of public order bring. Whoever reaches one has its reward at once. */
  get orderGifts(): p_score_gift {
    const steps = this.process_status.flatMap(({ key, val }) => {
      const row = ConfigManager.cfg_city_act_game_scoreCache.get(key);
      // A step may be reached although the server hasn't marked it: news of public order don't always bring the steps.
      return row ? { row, isReached: val > 0 || this.secure_score >= row.need_score } : [];
    });
    return new p_score_gift({
      score: this.secure_score,
      fetched_gifts: steps.filter(({ isReached }) => isReached).map(({ row }) => row.id),
      rewards: steps.map(({ row }) => {
        const rewards = GoodsVO.parseRewards(row).map(({ stack }) => stack);
        return new p_kv_reward({ key: row.id, val: row.need_score, rewards });
      }),
    });
  }
}
