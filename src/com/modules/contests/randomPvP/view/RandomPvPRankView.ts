import { RankKeys } from '#core/constants/RankKeys';
import { GameValues } from '#core/GameValues';
import { StringUtil } from '#core/util/StringUtil';
import { Image } from '#engine/ui/Image';
import { RankContentView } from '#modules/people/rank/RankContentView';
import { RankDataCenter } from '#modules/people/rank/RankDataCenter';
import type { RankVO } from '#modules/people/rank/RankVO';
import { DataCenter } from '#modules/start/login/DataCenter';
import type { AnyItemView } from '#ui/lists/UIListItemData';
import { showGrade } from '../grades.ts';
import { RandomPvPDataCenter } from '../RandomPvPDataCenter.ts';
import { RandomPvPRankItem } from './RandomPvPRankItem.ts';

const key = RankKeys.RANK_KEY_RANDOM_PVP_1;

const emblemSize = 52;

/** The ranking list of the season, for the player's server or for its zone. */
export class RandomPvPRankView extends RankContentView {
  private emblem!: Image;

  protected override initUI(): void {
    super.initUI();
    this.emblem = this.footBox.addChild(new Image());
    this.emblem.size(emblemSize, emblemSize);
    this.emblem.right = 20;
    this.emblem.centerY = 0;
  }

  protected override get rowType(): new () => AnyItemView {
    return RandomPvPRankItem;
  }

  /** Shows the list that the client knows, and asks for the newest one. */
  override showList(scope: number): void {
    const { instance: ranks } = RankDataCenter;
    this.serverType = scope;
    this.rows.parameter = { is_show_server_id: scope === RandomPvPDataCenter.SCOPE_ZONE };
    this.setKey(key);
    this.updateView(ranks.getRankVoByID(key, scope) ?? null);
    ranks.m_ranking_list_tos(key, scope);
  }

  /** Leaves out the answer for the other tab, and those for other rankings. */
  override updateView(list: RankVO | null): void {
    if (list && (list.rank_key !== key || list.server_type !== this.serverType)) return;
    super.updateView(list);
    this.indexTxt.text = list ? String(list.self_ranking || '未上榜') : '';
  }

  protected override showOwnValue(): void {
    const { instance: duels } = RandomPvPDataCenter;
    const { cur_score, pvp_grade } = duels.getInfoVo();
    this.posNameTxt.text = `${GameValues.getRandomPvPGradeName(pvp_grade)}：`;
    this.posTxt.text = `${cur_score}分`;
    this.posNameTxt2.text = '战力：';
    this.posTxt2.text = StringUtil.powerFormat(DataCenter.myPower);
    showGrade(duels.getCfgRandomPvPByScore(cur_score), this.emblem);
  }

  /** Nothing counts down here: the main screen of the duels shows the end of the season. */
  protected override countDown(): void {}
}
