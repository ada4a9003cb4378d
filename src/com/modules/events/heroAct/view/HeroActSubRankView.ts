/*
 * Shows the race of draws under two tabs, one for the rewards of the places and one for the
 * players who hold them. Both tabs share one list, which Refresh fills by the selected tab. The
 * ranking is asked for when the view is built and again whenever Refresh finds a changed score, so
 * the places follow the player's draws.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { RankKeys } from '#core/constants/RankKeys';
import { RankDataCenter } from '#modules/people/rank/RankDataCenter';
import type { RankVO } from '#modules/people/rank/RankVO';
import { HeroActSubRankViewUI } from '#res/heroAct/HeroActSubRankViewUI';
import { UIList } from '#ui/lists/UIList';
import { TabPageWItem } from '#ui/tabs/TabPageWItem';
import { UITab } from '#ui/tabs/UITab';
import { HeroActDataCenter } from '../HeroActDataCenter.ts';
import { HeroActSubRankItem } from './HeroActSubRankItem.ts';

const key = RankKeys.RANK_KEY_HERO_ACT_LOTTERY;
const Tab = { Rewards: 0, Ranking: 1 } as const;

/** The race of those who draw most: what its places bring, and who holds them. */
export class HeroActSubRankView extends HeroActSubRankViewUI {
  /** The player's score when the ranking was last asked for. */
  private rankedScore!: number;
  private tabs!: UITab<TabPageWItem>;
  private rows!: UIList<HeroActSubRankItem>;

  protected override initData(): void {
    // The score is set here, before initUI, where askForRanks replaces it with the current one.
    this.rankedScore = 0;
  }

  protected override initUI(): void {
    this.rows = UIList.SetUIList(this, this.listBox, HeroActSubRankItem);
    this.rows.SetSpace(0, 3);
    this.tabs = UITab.SetUITab(this, this.tabBox, TabPageWItem, null, this.onTab);
    this.tabs.SetTabSize(134, 56);
    this.tabs.SetSpace(8);
    this.tabs.array = [UITab.GetItemData(Tab.Rewards, '排行奖励'), UITab.GetItemData(Tab.Ranking, '排行')];
    this.askForRanks();
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btnSee, () => {
      const { ranks: rankVO } = this;
      // Until the ranking has arrived there is no RankVO to hand over, and the tap does nothing.
      if (rankVO) this.dispatchEvent(ModuleCommand.OPEN_HERO_ACT_LOTTERY_RANK_REWARD_DIALOG, { rankVO });
    });
  }

  private get ranks(): RankVO | undefined {
    return RankDataCenter.instance.getRankVoByID(key);
  }

  private askForRanks(): void {
    // The score is noted together with the request, so later refreshes with the same score send no
    // other one. Without this, each Refresh after a change would ask again.
    this.rankedScore = HeroActDataCenter.instance.lotteryVO.rank_score;
    RankDataCenter.instance.m_ranking_list_tos(key);
  }

  private onTab(): void {
    this.Refresh();
    // Only a change of tab goes back to the top. A plain Refresh doesn't call for scrolling, so
    // new data alone doesn't ask the list to move.
    this.rows.ScrollTo(0);
  }

  protected override Refresh(): void {
    const { rewards_id, rank_score } = HeroActDataCenter.instance.lotteryVO;
    // If the ranking was asked for at 50 points and the score is now 60, it is asked for once more
    // and 60 is noted.
    if (rank_score !== this.rankedScore) this.askForRanks();
    const bands = HeroActDataCenter.instance.getCfgRankRewardList(key, rewards_id);
    // The first band supplies the score shown as needed to enter the ranking. Without bands the
    // text is left as it is.
    if (bands[0]) this.txtEntry.text = `${bands[0].rank_score}分上榜`;
    this.txtScore.text = `我的积分：${rank_score}`;
    // The line stays empty until the ranking is there. After that, a place of 0 reads as not
    // ranked.
    this.txtRank.text = this.ranks ? `我的排名：${this.ranks.self_ranking || '未上榜'}` : '';
    // The rows take either kind of data, and HeroActSubRankItem tells them apart by class. A
    // ranking that hasn't arrived gives an empty list.
    this.rows.array = this.tabs.selectedIndex === Tab.Ranking ? (this.ranks?.item_list ?? []) : bands;
  }
}
