import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { RankKeys } from '#core/constants/RankKeys';
import { UrlConfig } from '#core/UrlConfig';
import { StringUtil } from '#core/util/StringUtil';
import { FamilyRankDataCenter } from '#modules/legion/familyRankActivity/FamilyRankDataCenter';
import { bandOf } from '#modules/people/rank/places';
import { FamilyTrialWarRankDialogUI } from '#res/familytrialwar/FamilyTrialWarRankDialogUI';
import { UIList } from '#ui/lists/UIList';
import { TabPageWItem } from '#ui/tabs/TabPageWItem';
import { UITab } from '#ui/tabs/UITab';
import type { UITabData } from '#ui/tabs/UITabData';
import { FamilyTrialWarDataCenter } from '../FamilyTrialWarDataCenter.ts';
import { FamilyTrialWarRankItem } from '../view/FamilyTrialWarRankItem.ts';

const places = 10;
const trial = () => FamilyTrialWarDataCenter.instance;

/** Which members have beaten the most enemies before a city, and what that brings them. */
export class FamilyTrialWarRankDialog extends FamilyTrialWarRankDialogUI {
  private chapters!: UITab<TabPageWItem>;
  private cities!: UITab<TabPageWItem>;
  private ranks!: UIList<FamilyTrialWarRankItem>;
  private cityId = 0;

  protected override initData(): void {
    this.resName = UrlConfig.RANK_RES;
  }

  protected override initUI(): void {
    this.ranks = UIList.SetUIList(this, this.rankBox, FamilyTrialWarRankItem);
    this.ranks.SetSpace(0, 6);
    this.chapters = UITab.SetUITab(this, this.tabChapter, TabPageWItem, null, this.showChapter, false);
    this.cities = UITab.SetUITab(this, this.p_tab, TabPageWItem, null, this.showCity, false);
    this.chapters.SetTabSize(150, 54);
    this.cities.SetTabSize(112, 54);
    this.cities.SetSpace(6, 0);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btnFetch, () => trial().claimRank(this.cityId));
    this.addOnClick(this, this.rewardshow, () =>
      this.dispatchEvent(ModuleCommand.OPEN_FAMILY_TRIAL_WAR_RANK_REWARD_DIALOG),
    );
  }

  override onOpen(): void {
    this.cityId = trial().likelyRank;
    this.Refresh();
  }

  /**
   * Offers the present chapter, and the one before, whose rankings may still have rewards. If the legion begins another
   * chapter meanwhile, the player stays with the city that he looks at.
   */
  private showChapters(): void {
    const { nowChapter } = trial();
    const shown = [...this.chapters.array.values()].map(({ childId }) => childId);
    if (shown.at(-1) === nowChapter) return;
    const chapters = [nowChapter - 1, nowChapter].filter((chapter) => chapter > 0);
    const chosen = trial().goals.find(({ id }) => id === this.cityId)?.chapter_id ?? 0;
    this.chapters.array = chapters.map((chapter) =>
      UITab.GetItemData(chapter, `第${StringUtil.numberToCN(chapter)}章`, chapter),
    );
    this.chapters.selectedIndex = Math.max(0, chapters.indexOf(chosen));
  }

  private showChapter({ data: chapter }: UITabData<number>): void {
    const cities = trial().goals.filter(({ chapter_id }) => chapter_id === chapter);
    this.cities.array = cities.map(({ id, name }) => UITab.GetItemData(id, name, id));
    this.cities.selectedIndex = Math.max(
      0,
      cities.findIndex(({ id }) => id === this.cityId),
    );
  }

  private showCity({ data: cityId }: UITabData<number>): void {
    this.cityId = cityId;
    this.ranks.ScrollTo(0);
    trial().askForRanks(cityId);
    this.Refresh();
  }

  protected override Refresh(): void {
    this.showChapters();
    const list = FamilyRankDataCenter.instance.getRankVoByID(RankKeys.RANK_KEY_FAMILY_FMLWAR_FB_SCORE);
    // Before the ranking of this city has come, the data center still has that of another one.
    const isKnown = trial().info !== null && list?.param === this.cityId;
    this.rankBox.visible = this.lbMyRank.visible = this.lbMyScore.visible = this.btnFetch.visible = isKnown;
    if (!isKnown) return;
    const bands = ConfigManager.cfg_fmlwar_fb_rank_rewardsCache.get(this.cityId) ?? [];
    const hasReward = bandOf(bands, list.self_ranking) !== undefined;
    this.btnFetch.visible = hasReward && trial().mayClaimRank(this.cityId);
    this.SetRedPoint(this.btnFetch, this.btnFetch.visible);
    this.lbMyRank.text = list.self_ranking > 0 ? String(list.self_ranking) : '未上榜';
    this.lbMyScore.text = String(list.self_progress);
    this.ranks.parameter = this.cityId;
    this.ranks.array = Array.from({ length: places }, (_, index) => ({
      place: index + 1,
      member: list.item_list[index] ?? null,
    }));
  }
}
