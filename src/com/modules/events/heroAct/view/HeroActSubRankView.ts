import { ActBigType } from '#core/constants/ActBigType';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { RankKeys } from '#core/constants/RankKeys';
import { RankDataCenter } from '#modules/people/rank/RankDataCenter';
import type { RankVO } from '#modules/people/rank/RankVO';
import { HeroActSubRankViewUI } from '#res/heroAct/HeroActSubRankViewUI';
import { TabPageWItem } from '#ui/TabPageWItem';
import { UIList } from '#ui/UIList';
import { UITab } from '#ui/UITab';
import { HeroActDataCenter } from '../HeroActDataCenter.ts';
import { HeroActSubRankItem } from './HeroActSubRankItem.ts';

const key = RankKeys.RANK_KEY_HERO_ACT_LOTTERY;
const Tab = { Rewards: 0, Ranking: 1 } as const;

/** The race of those who draw most: what its places bring, and who holds them. */
export class HeroActSubRankView extends HeroActSubRankViewUI {
  private rankVo!: RankVO | null;
  /** The player's score when the ranking was asked for. */
  private rankedScore!: number;
  private tabs!: UITab<TabPageWItem>;
  private rows!: UIList<HeroActSubRankItem>;

  protected override initData(): void {
    this.rankVo = null;
    this.rankedScore = 0;
  }

  protected override initUI(): void {
    this.rows = UIList.SetUIList(this, this.listBox, HeroActSubRankItem);
    this.rows.SetRepeat(1, 4);
    this.rows.SetSpace(0, 3);
    this.tabs = UITab.SetUITab(this, this.tabBox, TabPageWItem, null, this.onTab);
    this.tabs.SetTabSize(134, 56);
    this.tabs.SetSpace(8);
    this.tabs.array = [UITab.GetItemData(Tab.Rewards, '排行奖励'), UITab.GetItemData(Tab.Ranking, '排行')];
    this.askForRanks();
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btnSee, () => {
      if (this.rankVo)
        this.dispatchEvent(ModuleCommand.OPEN_HERO_ACT_LOTTERY_RANK_REWARD_DIALOG, { rankVO: this.rankVo });
    });
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.UPDATE_RANK_LIST_DIALOG, this, (list: RankVO) => {
      if (list.rank_key !== key) return;
      this.rankVo = list;
      this.Refresh();
    });
    this.addEventListener(`${ModuleCommand.UPDATE_TIME_ACT_INFO}${ActBigType.HERO_ACT}`, this, () => {
      if (HeroActDataCenter.instance.lotteryVO.rank_score !== this.rankedScore) this.askForRanks();
      this.ApplyRefresh();
    });
  }

  private askForRanks(): void {
    this.rankedScore = HeroActDataCenter.instance.lotteryVO.rank_score;
    RankDataCenter.instance.m_ranking_list_tos(key);
  }

  private onTab(): void {
    this.Refresh();
    this.rows.ScrollTo(0);
  }

  protected override Refresh(): void {
    const { rewards_id, rank_score } = HeroActDataCenter.instance.lotteryVO;
    const bands = HeroActDataCenter.instance.getCfgRankRewardList(key, rewards_id);
    if (bands[0]) this.txtEntry.text = `${bands[0].rank_score}分上榜`;
    this.txtScore.text = `我的积分：${rank_score}`;
    this.txtRank.text = `我的排名：${this.rankVo?.self_ranking || '未上榜'}`;
    if (this.tabs.selectedIndex !== Tab.Ranking) this.rows.array = bands;
    else if (this.rankVo) this.rows.array = this.rankVo.item_list;
    else this.askForRanks();
  }
}
