import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { RankKeys } from '#core/constants/RankKeys';
import { UrlConfig } from '#core/UrlConfig';
import { StringUtil } from '#core/util/StringUtil';
import { FamilyRankDataCenter } from '#modules/legion/familyRankActivity/FamilyRankDataCenter';
import { bandOf } from '#modules/people/rank/places';
import type { RankVO } from '#modules/people/rank/RankVO';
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
  /** The city where a reward for the player is looked for; 0 when it is found, or he has chosen another city. */
  private sought = 0;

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

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.UPDATE_FAMILY_RANKING_DIALOG, this, this.seekReward);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btnFetch, this.claim);
    this.addOnClick(this, this.rewardshow, () =>
      this.dispatchEvent(ModuleCommand.OPEN_FAMILY_TRIAL_WAR_RANK_REWARD_DIALOG),
    );
  }

  override onOpen(): void {
    this.cityId = this.sought = trial().likelyRank();
    this.Refresh();
  }

  /** Takes the reward, and looks for the next one. */
  private claim(): void {
    this.sought = this.cityId;
    trial().claimRank(this.cityId);
    trial().askForRanks(this.cityId);
  }

  /**
   * The server doesn't tell for which city a reward waits. Whoever hasn't chosen one himself is led on from those that have
   * none for him, such as those that others have taken, or whose reward he has just asked for.
   */
  private seekReward({ param: cityId }: RankVO): void {
    if (cityId !== this.sought) return;
    const isFound = this.hasReward && cityId !== trial().claimedRank;
    this.sought = isFound ? 0 : trial().likelyRank(cityId);
    if (this.sought === 0) return;
    this.cityId = this.sought;
    this.turnToCity();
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
    this.chapters.array = chapters.map((chapter) =>
      UITab.GetItemData(chapter, `第${StringUtil.numberToCN(chapter)}章`, chapter),
    );
    this.turnToCity();
  }

  /** Opens the chapter of the city, and the city with it. */
  private turnToCity(): void {
    const chosen = trial().goals.find(({ id }) => id === this.cityId)?.chapter_id;
    const chapters = [...this.chapters.array.values()];
    const place = chapters.findIndex(({ childId }) => childId === chosen);
    this.chapters.selectedIndex = Math.max(0, place);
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
    if (cityId !== this.sought) this.sought = 0;
    this.ranks.ScrollTo(0);
    trial().askForRanks(cityId);
    this.Refresh();
  }

  /** The ranking of the city. Before it has come, the data center still has that of another one. */
  private get known(): RankVO | undefined {
    const list = FamilyRankDataCenter.instance.getRankVoByID(RankKeys.RANK_KEY_FAMILY_FMLWAR_FB_SCORE);
    return trial().info && list?.param === this.cityId ? list : undefined;
  }

  /** Whether the player's place in the ranking has a reward that he may still take. */
  private get hasReward(): boolean {
    const bands = ConfigManager.cfg_fmlwar_fb_rank_rewardsCache.get(this.cityId) ?? [];
    return bandOf(bands, this.known?.self_ranking ?? 0) !== undefined && trial().mayClaimRank(this.cityId);
  }

  protected override Refresh(): void {
    this.showChapters();
    const { known: list } = this;
    this.rankBox.visible = this.lbMyRank.visible = this.lbMyScore.visible = list !== undefined;
    this.btnFetch.visible = this.hasReward;
    if (!list) return;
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
