import { GameUtil } from '#core/GameUtil';
import { RankContentView } from '#modules/people/rank/RankContentView';
import { RankDataCenter } from '#modules/people/rank/RankDataCenter';
import { RankVO } from '#modules/people/rank/RankVO';
import type { AnyItemView } from '#ui/UIListItemData';
import { RandomPvPDataCenter } from '../RandomPvPDataCenter.ts';
import { RandomPvPRankItem } from './RandomPvPRankItem.ts';

const key = RankVO.RANK_KEY_RANDOM_PVP_1;

/** The ranking of the season in one scope. */
export class RandomPvPRankView extends RankContentView {
  protected override get rowType(): new () => AnyItemView {
    return RandomPvPRankItem;
  }

  /** What is known shows at once. */
  override showList(scope: number): void {
    const { instance: ranks } = RankDataCenter;
    this.serverType = scope;
    this.setKey(key);
    this.updateView(ranks.getRankVoByID(key, scope) ?? null);
    ranks.m_ranking_list_tos(key, scope);
  }

  /** Answers for the other tab come, too. */
  override updateView(list: RankVO | null): void {
    if (list && list.server_type !== this.serverType) return;
    super.updateView(list);
    this.indexTxt.text = String(list?.self_ranking || '未上榜');
  }

  protected override showOwnValue(): void {
    const { instance: duels } = RandomPvPDataCenter;
    const { cur_score, pvp_grade } = duels.getInfoVo();
    this.posNameTxt.text = `${GameUtil.getRandomPvPGradeName(pvp_grade)}：`;
    this.posTxt.text = `${cur_score}分`;
  }
}
