/*
 * Shows the place of the player, the rewards that go with it, and a list of the first places. The
 * page asks for the ranking once, when it is built, and Refresh draws from the ranking data
 * center, doing nothing until a list is there. Place and rewards come from the same list as the
 * rows, so they always fit together.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { RankKeys } from '#core/constants/RankKeys';
import { UIGoodsListViewH } from '#modules/items/goods/UIGoodsListViewH';
import { RaceReward } from '#modules/people/rank/RaceReward';
import { RaceRow } from '#modules/people/rank/RaceRow';
import { RankDataCenter } from '#modules/people/rank/RankDataCenter';
import { RankItemVO } from '#modules/people/rank/RankItemVO';
import { rewardsOfPlace } from '#modules/people/rank/raceRewards';
import { FamilyRankActivityListViewUI } from '#res/familyRankActivity/FamilyRankActivityListViewUI';
import { UIList } from '#ui/lists/UIList';

const key = RankKeys.RANK_KEY_FAMILY_RANK_ACTIVITY;
const raceType = 10601;
const fewestRows = 10;

/** The places of the legions, and what they bring. */
export class FamilyRankActivityListView extends FamilyRankActivityListViewUI {
  private rewards!: UIGoodsListViewH<RaceReward>;
  private places!: UIList<RaceRow>;

  protected override initUI(): void {
    this.rewards = UIGoodsListViewH.setListView(this, this.rewardBox, 'left', RaceReward, 0.8);
    this.places = UIList.SetUIList(this, this.listBox, RaceRow);
    this.places.SetSpace(0, 8);
    RankDataCenter.instance.m_ranking_list_tos(key);
  }

  protected override Refresh(): void {
    const list = RankDataCenter.instance.getRankVoByID(key);
    if (!list) return;
    const { self_ranking, self_progress, item_list } = list;
    // A ranking of 0 or below means that there is no place yet.
    this.rankTxt.text = `我的排名：${self_ranking > 0 ? self_ranking : '未上榜'}`;
    this.valueTxt.text = `${ConfigManager.cfg_rank_descCache.get(key)?.rank_simple ?? ''}：${self_progress}`;
    const bands = ConfigManager.cfg_family_buildup_act_rewardsCache.get(raceType) ?? [];
    this.rewards.array = rewardsOfPlace(bands, self_ranking);
    // The slice is a copy, so the free places added below don't get into the list that the data
    // center holds.
    const rows = item_list.slice(0, RankKeys.rankShowNum(key));
    // With three legions placed, the loop adds places 4 to 10. The number is taken before the
    // push, hence the + 1.
    while (rows.length < fewestRows) rows.push(RankItemVO.freePlace(rows.length + 1, key));
    this.places.parameter = { ownRank: self_ranking, bands };
    this.places.array = rows;
  }
}
