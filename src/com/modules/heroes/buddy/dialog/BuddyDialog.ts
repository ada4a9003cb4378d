/*
 * Shows the fates under tabs by quality, with the fate level, its score and its attributes above
 * the plain data of `BuddyDataCenter`. `Refresh` redraws both parts, while a change of tab redraws
 * the fates alone. The button merely sends a request: the level shown changes after the server's
 * answer has been stored and the dialog is refreshed.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { UrlConfig } from '#core/UrlConfig';
import { FightAttrMgr } from '#modules/items/attributes/FightAttrMgr';
import { type HeroLevelUpdateItem, listOfSteps, stepsOf } from '#modules/items/attributes/HeroLevelUpdateItem';
import { BuddyDialogUI } from '#res/buddy/BuddyDialogUI';
import { UIProgressBar } from '#ui/controls/UIProgressBar';
import { UIList } from '#ui/lists/UIList';
import { systemTab } from '#ui/tabs/systemTab';
import { TabPageWItem } from '#ui/tabs/TabPageWItem';
import { UITab } from '#ui/tabs/UITab';
import { backToHub } from '../../cheer/backToHub.ts';
import { BuddyDataCenter, FateWork } from '../BuddyDataCenter.ts';
import { sortFates } from '../BuddyVo.ts';
import { BuddyItem } from '../view/BuddyItem.ts';

const { ALL, COLOR_3, COLOR_4, COLOR_5 } = BuddyDataCenter;
/**
 * The number does three jobs: it is the tab's child id, the key of the red point that `updateRed`
 * sets, and the quality that `showFates` filters by.
 */
const qualities: readonly [color: number, name: string][] = [
  [ALL, '全 部'],
  [COLOR_3, '紫 色'],
  [COLOR_4, '橙 色'],
  [COLOR_5, '红 色'],
];

/** All fates, and the level that they add up to. */
export class BuddyDialog extends BuddyDialogUI {
  private tabs!: UITab<TabPageWItem>;
  private fates!: UIList<BuddyItem>;
  private attributes!: UIList<HeroLevelUpdateItem>;
  private score!: UIProgressBar;

  protected override initData(): void {
    this.panelBgURL = `${UrlConfig.DIALOG_BG_URL}bg4.jpg`;
    this.isTopDialog = true;
  }

  protected override initUI(): void {
    this.attributes = listOfSteps(this.attrView);
    this.score = UIProgressBar.SetUIProgressBar(this, this.scoreBar, '评分:{0}/{1}');
    this.fates = UIList.SetUIList(this, this.boxView, BuddyItem);
    this.fates.SetSpace(0, 10);
    // A newly chosen tab starts at the top of its list. `Refresh` calls `showFates` without this
    // scroll, so an update does not ask for a jump to the top.
    this.tabs = UITab.SetUITab(this, this.tabBox, TabPageWItem, null, () => {
      this.showFates();
      this.fates.ScrollTo(0);
    });
    this.tabs.SetTabSize(154, 60);
    this.tabs.SetSpace(10);
    // The tabs are filled last because their callback uses `this.fates`, which must exist by then.
    this.tabs.array = qualities.map(([color, name]) => systemTab(PanelEventConstants.BUDDY, color, name));
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btnup, () => {
      // The fate id is 0 because raising the level concerns no single fate. The tap is sent
      // whatever the score is, and the server's answer decides.
      BuddyDataCenter.instance.m_buddy_operate_tos(FateWork.RaiseLevel, 0);
    });
  }

  protected override OnClickCloseBtn(): void {
    super.OnClickCloseBtn();
    backToHub();
  }

  protected override Refresh(): void {
    this.showLevel();
    this.showFates();
  }

  /**
   * `ALL` is 0, so a quality above it filters, and 0 lets each fate through. Tab 4 lists the fates
   * of colour 4 alone. `sortFates` returns a new array.
   */
  private showFates(): void {
    const { childId: color } = this.tabs.selectData;
    const { fates } = BuddyDataCenter.instance;
    this.fates.array = sortFates(color > ALL ? fates.filter((fate) => fate.color === color) : fates);
  }

  /**
   * The score needed stands in the row of the current level, not of the next. If that row asks for
   * 40 and the score is 55, the bar gets 55 of 40, the next row's attributes are compared and the
   * button is lit. A needed score of 0, or no row, counts as the last level: there is no next row,
   * and `fullImg` takes the place of `nextBox`.
   */
  private showLevel(): void {
    const { level, levelRow, score, canRaiseLevel } = BuddyDataCenter.instance;
    const needed = levelRow?.score ?? 0;
    const next = needed > 0 ? ConfigManager.cfg_buddy_levelCache.get(level + 1) : undefined;
    this.levelTxt.text = `缘分等级：${level}级`;
    this.nextBox.visible = needed > 0;
    this.fullImg.visible = needed === 0;
    this.score.SetValue(score, needed);
    const { instance: attributes } = FightAttrMgr;
    this.attributes.array = stepsOf(attributes.parseAttrVo(levelRow), attributes.parseAttrVo(next));
    // `updateRed` counts the same `canRaiseLevel`, so button and red points follow one condition.
    this.btnup.gray = !canRaiseLevel;
    this.SetRedPoint(this.btnup, canRaiseLevel, this.btnup.width - 20, 0);
  }
}
