import { ActBigType } from '#core/constants/ActBigType';
import { ActSubType } from '#core/constants/ActSubType';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { UrlConfig } from '#core/UrlConfig';
import { TimeActivityPanelUI } from '#res/timeActivity/TimeActivityPanelUI';
import { type ImageTabItem, pictureTabs } from '#ui/tabs/ImageTabItem';
import type { UITab } from '#ui/tabs/UITab';
import type { UITabData } from '#ui/tabs/UITabData';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { closePopUpsOf } from '../activity/countDown.ts';
import { hubTabs } from './hubTabs.ts';
import { TimeActivityDataCenter } from './TimeActivityDataCenter.ts';

/** A big type, and the activity to begin with. Links have only `child_id`, which means a limited-time activity. */
export interface HubPage {
  readonly bigType?: number;
  readonly subType?: number;
  readonly child_id?: number;
  /** Whether the player returns to the activity: if it isn't there any more, it has ended meanwhile. */
  readonly isReturn?: boolean;
}

const notOpen = '活动未开启';
const over = '活动已结束';

/** Pages that go when the player has taken their gifts: he needn’t hear that they are over. */
const giftPages: readonly number[] = [ActSubType.SEND_VIP, ActSubType.EIGHT_DAYS, ActSubType.CONTINUE_LOTTERY_ACT];

/** Titles of the hub by big type. */
const titles: Readonly<Record<number, string>> = {
  [ActBigType.LIMIT_TIME_RANK]: '限时冲榜',
  [ActBigType.HUNT_ACT]: '寻宝奇兵',
  [ActBigType.PREPARE]: '军备大典',
  [ActBigType.FESTIVAL_ACT_YUANDAN]: '元旦庆典',
  [ActBigType.FESTIVAL_ACT_SHENGDAN]: '冬日庆典',
};

/**
 * The open activities of a big type, each with its tab. Tabs come and go as activities begin and end. A big type with an
 * icon of its own derives its dialog from this one.
 */
export class TimeActivityDialog extends TimeActivityPanelUI {
  private tabs!: UITab<ImageTabItem>;
  private bigType!: number;
  /** The activities that the server was asked for. */
  private asked: Set<number> = new Set();

  protected override initData(): void {
    this.panelBgURL = `${UrlConfig.DIALOG_BG_URL}bg1.jpg`;
    this.isPaidHere = true;
  }

  protected override initUI(): void {
    this.tabs = pictureTabs(this, this.onTab);
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.UPDATE_ACTIVITY_LIST, this, this.onActivities);
    this.addEventListener(ModuleCommand.CLOSE_LEVEL_GIFT_DIALOG, this, this.renewTabs);
  }

  /** The big type for which the dialog is, unless its event names another one. */
  protected get ownType(): number {
    return ActBigType.LIMIT_TIME;
  }

  override onOpen(page: HubPage | null): void {
    const { bigType = this.ownType, child_id = 0, subType = child_id } = page ?? {};
    this.bigType = bigType;
    this.topIns.title = titles[bigType] ?? '限时活动';
    const whenClosed = page?.isReturn ? over : notOpen;
    const isTaken = page?.isReturn && giftPages.includes(subType);
    if (subType > 0 && !isTaken && this.isOver(subType)) TipsUtil.showTips(whenClosed);
    this.showTabs(subType, whenClosed);
  }

  get pageParam(): HubPage {
    return { bigType: this.bigType, subType: this.tabs.selectData.childId, isReturn: true };
  }

  /** Whether an activity is over. One that still runs may have its page elsewhere. */
  private isOver(subType: number): boolean {
    const tabs = hubTabs(this.bigType);
    const isRunning = TimeActivityDataCenter.instance.getActList(this.bigType).includes(subType);
    return tabs.length > 0 && !isRunning && !tabs.some(({ childId }) => childId === subType);
  }

  private showTabs(subType: number, whenEmpty: string): void {
    const tabs = hubTabs(this.bigType);
    if (tabs.length === 0) {
      TipsUtil.showTips(whenEmpty);
      this.close();
      return;
    }
    this.tabs.array = tabs;
    const place = this.tabs.getIdToIndex(subType);
    this.tabs.selectedIndex = place;
    this.tabs.ScrollTo(place);
  }

  private onActivities(): void {
    const { childId } = this.tabs.selectData;
    const tabs = hubTabs(this.bigType);
    if (!tabs.some((tab) => tab.childId === childId)) {
      closePopUpsOf(this);
      if (tabs.length > 0 && !giftPages.includes(childId)) TipsUtil.showTips(over);
    }
    this.renewTabs();
  }

  /** Renews the tabs when activities begin or end. The player stays on his page as long as it is there. */
  private renewTabs(): void {
    const before = [...this.tabs.array.values()];
    if (idsOf(before) !== idsOf(hubTabs(this.bigType))) {
      this.showTabs(this.tabs.selectData.childId, over);
    }
  }

  /**
   * Whether each change of the tab asks the server again. Some servers don't tell by themselves what players do for one
   * tab in another.
   */
  protected get asksAtEachTab(): boolean {
    return false;
  }

  private onTab({ childId, parameter }: UITabData<number, number>): void {
    if (this.asked.has(childId) && !this.asksAtEachTab) return;
    this.asked.add(childId);
    // The gifts are those of a payment shop, which their page asks for.
    if (childId !== ActSubType.LIMIT_TIME_GIFT) TimeActivityDataCenter.instance.m_activity_info_tos(parameter, childId);
  }
}

const idsOf = (tabs: readonly UITabData[]) => tabs.map(({ childId }) => childId).join();
