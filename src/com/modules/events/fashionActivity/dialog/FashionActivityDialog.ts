import { ModuleCommand } from '#core/constants/ModuleCommand';
import type { PanelLink } from '#core/EventData';
import { roleState } from '#core/roleState';
import { UrlConfig } from '#core/UrlConfig';
import { isReady } from '#modules/start/mission/missions';
import { FashionActivityDialogUI } from '#res/fashionActivity/FashionActivityDialogUI';
import { TimeLeft } from '#ui/controls/TimeLeft';
import { UIList } from '#ui/lists/UIList';
import { UITab } from '#ui/tabs/UITab';
import type { UITabData } from '#ui/tabs/UITabData';
import type { FashionActivityBigTypeVo } from '../FashionActivityBigTypeVo.ts';
import { FashionActivityDataCenter, FashionFetch } from '../FashionActivityDataCenter.ts';
import { FashionActivityTaskItem } from '../view/FashionActivityTaskItem.ts';
import { FashionTabItem } from '../view/FashionTabItem.ts';

/** The big type of an activity, and one of the tabs with its missions. */
interface FashionPage extends PanelLink {
  readonly tab: number;
}

/** Missions bring points, points bring gifts, and the last one is a fashion. */
export class FashionActivityDialog extends FashionActivityDialogUI {
  private timeLeft!: TimeLeft;
  private activities!: UITab<FashionTabItem>;
  private missionTabs!: UITab<FashionTabItem>;
  private missions!: UIList<FashionActivityTaskItem>;
  /** The big type of the chosen activity, before which another one may come; 0 before there was anything to choose. */
  private activity = 0;
  /** The chosen tab of that activity; −1 before there was anything to choose. */
  private tab = -1;

  protected override initData(): void {
    this.panelBgURL = UrlConfig.getResUIUrl('events', 'stage_fashion.jpg');
    // The gifts look like those of the festival.
    this.resName = [UrlConfig.FASHION_ACTIVITY_RES, UrlConfig.SPRING_SHOP_RES];
    this.isTopDialog = true;
  }

  protected override initUI(): void {
    this.timeLeft = new TimeLeft(this, this.timetxt);
    this.activities = this.tabBar(this.typebox, this.onActivity);
    this.missionTabs = this.tabBar(this.tabBox, this.onTab);
    this.missions = UIList.SetUIList(this, this.taskbox, FashionActivityTaskItem);
    this.missions.keepPlacesBy(({ id }) => id);
    this.missions.SetSpace(0, 6);
    this.missions.isBoxCenter = true;
  }

  private tabBar(box: typeof this.tabBox, onSelect: (tab: UITabData) => void): UITab<FashionTabItem> {
    const tabs = UITab.SetUITab(this, box, FashionTabItem, null, onSelect, false);
    tabs.SetSpace(4);
    tabs.SetTabSize(170, 58);
    return tabs;
  }

  protected override addClick(): void {
    this.addOnClick(this, this.fashionbtn, () => this.dispatchEvent(ModuleCommand.OPEN_FASHION_DIALOG));
    this.addOnClick(this, this.tipsbtn, () => {
      const { chosen } = this;
      if (chosen) this.dispatchEvent(ModuleCommand.OPEN_FASHION_ACTIVITY_TIPS_DIALOG, chosen);
    });
  }

  override onOpen({ child_id = 0, tab = -1 }: Partial<FashionPage>): void {
    this.activity = child_id;
    this.tab = tab;
    FashionActivityDataCenter.instance.m_fashion_activity_info_tos();
    this.Refresh();
  }

  get pageParam(): FashionPage {
    return { child_id: this.activity, tab: this.tab };
  }

  private get chosen(): FashionActivityBigTypeVo | undefined {
    return FashionActivityDataCenter.instance.all.find(({ data }) => data.big_type === this.activity);
  }

  private onActivity({ childId }: UITabData): void {
    if (childId === this.activity) return;
    this.activity = childId;
    // Emptied, so that the tab's own missions begin with the first one.
    this.missions.array = [];
    this.showActivity();
  }

  private onTab({ index }: UITabData): void {
    this.tab = index;
    this.missions.array = this.chosen?.tabs[index]?.missions ?? [];
  }

  protected override Refresh(): void {
    const { all } = FashionActivityDataCenter.instance;
    const first = all.find(({ isRed }) => isRed) ?? all[0];
    if (!first) return;
    if (!this.chosen) this.activity = first.data.big_type;
    this.typebox.visible = all.length > 1;
    this.activities.array = all.map(({ data, fashion, isRed }) =>
      UITab.GetItemData(data.big_type, fashion?.name ?? '', isRed),
    );
    this.activities.SetIndex(this.activities.getIdToIndex(this.activity));
    this.showActivity();
  }

  private showActivity(): void {
    const { chosen } = this;
    if (!chosen) return;
    this.showHead(chosen);
    this.showGifts(chosen);
    this.showTabs(chosen);
  }

  private showHead({ data, isTooLate, fashion }: FashionActivityBigTypeVo): void {
    if (fashion) this.posterImg.skin = `${UrlConfig.FASHION_ACTIVITY_UI_URL}big_${fashion.id}.png`;
    this.timeLeft.show(data.end_time, '时装限时：');
    const left = data.end_time - roleState.serverTimeSeconds;
    const title = `title_${data.big_type}_${left < 0 ? 2 : 1}`;
    this.titleImg.skin = `${UrlConfig.FASHION_ACTIVITY_UI_URL}${title}.png`;
    // Drawn anew at the end, when other gifts take the places of these.
    if (left >= 0) this.timer.once((left + 1) * 1000, this, this.ApplyRefresh);
    this.bartxt.text = `活跃点数：${data.score}`;
    this.lateTxt.text = isTooLate ? '时限已过，奖励已替换' : '';
  }

  private showGifts(activity: FashionActivityBigTypeVo): void {
    const { data, gifts, stages, isFashionReady } = activity;
    const take = (stage: number) => {
      const goal = stages[stage - 1]?.score ?? 0;
      FashionActivityDataCenter.instance.m_fashion_activity_fetch_tos(data.big_type, FashionFetch.Stage, goal);
    };
    this.gifts.show(gifts, '', take, (stage) => activity.lookOf(stage));
    const { children } = this.gifts.giftBox;
    for (const gift of children) {
      // Only the last gift shines, as it is the fashion. The light of every gift is set, as another activity may have
      // more of them, or fewer.
      const light = this.SetLight('fashion_special', gift, gift === children.at(-1) && isFashionReady);
      if (light) gift.setChildIndex(light, 0);
    }
  }

  private showTabs({ tabs }: FashionActivityBigTypeVo): void {
    const ready = tabs.findIndex(({ missions }) => missions.some(isReady));
    if (this.tab < 0) this.tab = Math.max(0, ready);
    // Another activity may have fewer tabs.
    if (this.tab >= tabs.length) this.tab = 0;
    this.missionTabs.array = tabs.map(({ name, missions }, index) => {
      return UITab.GetItemData(index, name, missions.some(isReady));
    });
    this.missionTabs.selectedIndex = this.tab;
  }
}
