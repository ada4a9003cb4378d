/*
 * Shows five tabs for the kinds of daily copies and reports the chosen place through `onChosen`. A
 * place leads through `tabTypeList` to a config row, and `lockOf` turns that row into the text
 * that both greys a tab and refuses a tap on it. `initData` has to run before `initUI`, which
 * marks the chosen tab from the fields set there.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { never } from '#core/config/cells';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { roleState } from '#core/roleState';
import { Tween } from '#engine/core/Tween';
import type { Box } from '#engine/ui/Box';
import type { Image } from '#engine/ui/Image';
import type { Label } from '#engine/ui/Label';
import { GrowDailyMissionTabViewUI } from '#res/growDailyMission/GrowDailyMissionTabViewUI';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { GrowDailyMissionDataCenter } from '../GrowDailyMissionDataCenter.ts';

const restY = 35;
const bob = { distance: 20, ms: 1500 };
const notYet = '暂未开放';

/** The kinds of daily copies to choose from. The chosen one swings. */
export class GrowDailyMissionTab extends GrowDailyMissionTabViewUI {
  /** Told the place of each tab that is chosen. */
  onChosen!: ((index: number) => void) | null;
  private tabs!: readonly Box[];
  private chosen!: number;

  protected override initData(): void {
    this.onChosen = null;
    this.tabs = [this.tab1, this.tab2, this.tab3, this.tab4, this.tab5];
    this.chosen = 0;
  }

  protected override initUI(): void {
    this.mark(this.chosen);
    this.drawAnew();
  }

  protected override addClick(): void {
    this.tabs.forEach((tab, index) => {
      this.addOnClick(this, tab, () => this.choose(index));
    });
  }

  /** Chooses a tab. If its kind isn't open yet, the player is told when it will be, and the former tab stays. */
  choose(index: number): void {
    const kind = kindAt(index);
    const lock = lockOf(kind);
    if (lock) {
      TipsUtil.showTips(lock === notYet ? lock : `${kind?.name}${lock}`);
      // Chooses the former tab again after a refusal. The comparison ends this: if the former tab
      // is locked too, its own call finds the same index and stops.
      if (index !== this.chosen) this.callLater(this.choose, [this.chosen]);
      return;
    }
    // Marking the same tab again would restart its swing, but the listener is told even then.
    if (index !== this.chosen) this.mark(index);
    this.chosen = index;
    this.onChosen?.(index);
  }

  private mark(index: number): void {
    this.tabs.forEach((tab, place) => {
      partOf<Image>(tab, 'selected').visible = place === index;
      // The old swing has to end before the tab is put back, or it would go on moving a tab that
      // is no longer chosen.
      Tween.clearAll(tab);
      tab.y = restY;
    });
    swing(this.tabs[index], bob.distance);
  }

  protected override Refresh(): void {
    const { tabTypeList } = GrowDailyMissionDataCenter.instance;
    this.tabs.forEach((tab, index) => {
      const lock = lockOf(kindAt(index));
      partOf<Image>(tab, 'icon').gray = lock !== '';
      partOf<Label>(tab, 'lock').text = lock;
      // Red points are kept by kind, not by the place of the tab.
      const isRed = RedPointMgr.ins.IsCheckRedPoint(PanelEventConstants.DAILY_COPY, tabTypeList[index]);
      this.SetRedPoint(tab, isRed, 100, 30);
    });
  }
}

const partOf = <Part>(tab: Box, name: string) => tab.getChildByName(name) as Part;

/** Down and up again, until something else moves the tab. */
function swing(tab: Box, distance: number): void {
  // Each end starts the way back with the sign turned: from 35 to 55, then to 35 again. The target
  // is relative to where the tab is, so a swing has to start from rest.
  Tween.to(tab, { y: tab.y + distance }, bob.ms, { onComplete: () => swing(tab, -distance) });
}

type CopyKind = ConfigManager.cfg_daily_copy_type;

const kindAt = (index: number): CopyKind | undefined =>
  ConfigManager.cfg_daily_copy_typeCache.get(GrowDailyMissionDataCenter.instance.tabTypeList[index]);

/** When a kind opens; empty once it is open. */
function lockOf(kind: CopyKind | undefined): string {
  // A place without a config row counts as not open yet.
  if (!kind) return notYet;
  const { need_level, need_day } = kind;
  if (roleState.myLevel < need_level) return need_level === never ? notYet : `${need_level}级开启`;
  // A kind that needs day 3 is locked on day 2 and open on day 3. The text names the day itself,
  // not the days left.
  if (roleState.serverOpenedDay < need_day) return need_day === never ? notYet : `开服${need_day}天开启`;
  return '';
}
