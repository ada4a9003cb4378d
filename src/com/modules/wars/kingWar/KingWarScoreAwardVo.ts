import { ConfigManager } from '#core/config/ConfigManager';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { KingWarData } from './KingWarData.ts';

/** States of a reward, in the order in which rewards are listed. */
export const AwardState = { Reached: 1, Open: 2, Fetched: 3 } as const;
export const AwardType = { Own: 0, Legion: 1 } as const;

interface ScoreRow {
  readonly id: number;
  readonly need_score: number;
}

/** What a score of the player's or his legion's brings. */
export class KingWarScoreAwardVo {
  readonly type: number;
  readonly id: number;
  readonly maxScore: number;
  readonly goodsVos: readonly GoodsVO[];

  private constructor(type: number, row: ScoreRow) {
    this.type = type;
    this.id = row.id;
    this.maxScore = row.need_score;
    this.goodsVos = GoodsVO.parseRewards(row);
  }

  /** The rewards of a round. Those for the legion's score are the same in all rounds. */
  static listOf(type: number, round: number): KingWarScoreAwardVo[] {
    const { cfg_king_match_rewardsCache: own, cfg_king_match_family_rewardsCache: legions } = ConfigManager;
    const rows: Iterable<ScoreRow> = type === AwardType.Own ? (own.get(round) ?? []) : legions.values();
    return [...rows].map((row) => new KingWarScoreAwardVo(type, row)).sort((one, other) => one.state - other.state);
  }

  get score(): number {
    const { score = 0, family_score = 0 } = KingWarData.instance.kingMatchInfo ?? {};
    return this.type === AwardType.Own ? score : family_score;
  }

  get state(): number {
    const { fetch_list = [], family_fetch_list = [] } = KingWarData.instance.kingMatchInfo ?? {};
    const fetched = this.type === AwardType.Own ? fetch_list : family_fetch_list;
    if (fetched.includes(this.id)) return AwardState.Fetched;
    return this.score >= this.maxScore ? AwardState.Reached : AwardState.Open;
  }

  get desc(): string {
    return `${this.type === AwardType.Own ? '个人' : '军团'}总积分达到${this.maxScore}`;
  }
}
