/*
 * Shows the player's way through the tower game: a map with a tab for each chapter, and a progress
 * bar with gifts standing at the levels that earn them. The parts are built once in initUI.
 * Refresh then reads the data centre, places the gifts, selects the tab of a newly reached chapter
 * and redraws the map. The map takes its chapter from the selected tab, so the tab has to be set
 * first.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { MainIconConst } from '#core/constants/MainIconConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { GlobalConfig } from '#core/GlobalConfig';
import { Dialog } from '#engine/ui/Dialog';
import { GuideConst } from '#modules/start/guide/GuideConst';
import { TowerBattleDialogUI } from '#res/towerBattle/TowerBattleDialogUI';
import { UIProgressBar } from '#ui/controls/UIProgressBar';
import { TabPageWItem } from '#ui/tabs/TabPageWItem';
import { UITab } from '#ui/tabs/UITab';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { TowerBattleDataCenter } from '../TowerBattleDataCenter.ts';
import { TowerBattleMap } from '../TowerBattleMap.ts';
import { TowerBattleBarItem } from '../view/TowerBattleBarItem.ts';

/**
 * The position in this list plus 1 is both the tab's id and the chapter shown on the map.
 */
const chapters = ['章节 一', '章节 二', '章节 三', '章节 四'];
/** The game's own help page and, for tables without it, one that other games have, too. */
const helpPages = [249, 48];
const giftWidth = 72;

const hasPage = (page: number) => ConfigManager.cfg_game_descCache.has(page);

/** The chapters of the tower game, with gifts for passed levels. */
export class TowerBattleDialog extends TowerBattleDialogUI {
  private tabs!: UITab<TabPageWItem>;
  /** The chapter that the player was led to. */
  private chapter = 0;
  /**
   * Remembers the level it has scrolled to, so drawing it again doesn't move it while that level
   * stays the same.
   */
  private map!: TowerBattleMap;
  private progress!: UIProgressBar;
  private gifts!: readonly TowerBattleBarItem[];

  protected override initData(): void {
    this.resName = TowerBattleMap.firstPictures;
    this.isFullScreen = true;
  }

  protected override initUI(): void {
    this.map = this.viewBox.addChild(new TowerBattleMap());
    this.progress = UIProgressBar.SetUIProgressBar(this, this.expBar, '');
    this.tabs = UITab.SetUITab(this, this.tabBox, TabPageWItem, null, this.showChapter, false);
    this.tabs.SetSpace(12);
    this.tabs.array = chapters.map((name, index) => UITab.GetItemData(index + 1, name));
    this.helpBtn.visible = GlobalConfig.showRecharge;
    // Refresh takes the last gift's level as the full length of the bar, so the order by id must
    // also put the highest level last.
    const rows = ConfigManager.get_cfg_tower_battle_rewards().sort((a, b) => a.id - b.id);
    this.gifts = rows.map((row) => this.barBox.addChild(new TowerBattleBarItem(row)));
  }

  protected override addClick(): void {
    this.addOnClick(this, this.helpBtn, () => {
      if (GuideConst.isMazeGuide) TipsUtil.showTips('请按指引操作!');
      else this.dispatchEvent(ModuleCommand.OPEN_HELP_DIALOG, helpPages.find(hasPage) ?? helpPages[0]);
    });
  }

  protected override Refresh(): void {
    const { passedLevels, cur_chapter } = TowerBattleDataCenter.instance;
    const last = this.gifts.at(-1)?.row.num ?? 1;
    this.labGameLevel.text = `通关关卡：${passedLevels}/${last}`;
    this.progress.SetProgress(passedLevels, last);
    const scale = this.giftScale;
    for (const gift of this.gifts) {
      gift.scale(scale);
      // Centres the gift on its level: on a bar of 600 with 60 levels, a gift of full size for
      // level 30 gets x = 300 - 36 = 264.
      gift.x = Math.floor((gift.row.num / last) * this.expBar.width - (giftWidth * scale) / 2);
      // Small gifts, too, stand on the bar.
      gift.y = gift.height * (1 - scale);
      gift.show();
    }
    // The tab changes only when a new chapter opens: the player may be looking at another one.
    if (cur_chapter !== this.chapter) this.tabs.selectedIndex = this.tabs.getIdToIndex(cur_chapter);
    // It starts at 0, which is no tab's id, so the first refresh selects a tab.
    this.chapter = cur_chapter;
    this.showChapter();
  }

  /** A scale at which the two nearest gifts don't cover each other. */
  private get giftScale(): number {
    // Gifts for the same level count once; a distance of 0 would shrink them all to nothing.
    const levels = [...new Set(this.gifts.map(({ row }) => row.num))].sort((a, b) => a - b);
    const apart = levels.slice(1).map((level, index) => level - levels[index]);
    // Levels 10, 20 and 60 on a bar of 300 leave 10 / 60 * 300 = 50 for 72, a scale of about 0.69.
    // With fewer than two levels the smallest distance is Infinity, and the scale stays 1.
    return Math.min(1, ((Math.min(...apart) / (levels.at(-1) ?? 1)) * this.expBar.width) / giftWidth);
  }

  private showChapter(): void {
    this.map.show(this.tabs.selectData.childId);
  }

  override close(type?: string): void {
    // Only this way of closing changes the main tab, and not during the maze guide.
    if (type === Dialog.CLOSE && !GuideConst.isMazeGuide) {
      this.dispatchEvent(ModuleCommand.REQUEST_CHANGER_MAIN_TAB, MainIconConst.TAB_LILIAN);
    }
    super.close(type);
  }
}
