/*
 * Shows the chapters as tabs and, for the chosen one, its text, missions and reward. `onOpen`
 * notes the chapter that a link asks for, requests the state and draws at once what the client
 * already knows. `Refresh` rebuilds the tabs and either picks the first chapter to show or keeps
 * the player's choice, and `showChapter` fills the page. The reward button only sends a request,
 * so the page changes when it is drawn again with a new state.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import type { PanelLink } from '#core/EventData';
import { UrlConfig } from '#core/UrlConfig';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { UIGoodsListViewH } from '#modules/items/goods/UIGoodsListViewH';
import { MissionStatus } from '#modules/start/mission/missions';
import { BookMissionDialogUI } from '#res/bookmission/BookMissionDialogUI';
import { UIHTMLDiv } from '#ui/controls/UIHTMLDiv';
import { UIList } from '#ui/lists/UIList';
import { UITab } from '#ui/tabs/UITab';
import type { UITabData } from '#ui/tabs/UITabData';
import { BookMissionDataCenter } from '../BookMissionDataCenter.ts';
import { systemOf } from '../chapterSystem.ts';
import { BookMissionListItem } from '../view/BookMissionListItem.ts';
import { BookMissionTabItem } from '../view/BookMissionTabItem.ts';

/** The mission book: a chapter for each system, with missions that lead through it and a reward at the end. */
export class BookMissionDialog extends BookMissionDialogUI {
  private chapters!: UITab<BookMissionTabItem>;
  private missions!: UIList<BookMissionListItem>;
  private rewards!: UIGoodsListViewH;
  /** The chapter to show first; 0 for the first where something is to do. */
  private wanted = 0;

  protected override initUI(): void {
    this.chapters = UITab.SetUITab(this, this.tabBox, BookMissionTabItem, null, this.showChapter, false);
    this.chapters.SetSpace(0, -3);
    this.chapters.bindSlideSprite(this.imgUp, this.imgDown);
    this.missions = UIList.SetUIList(this, this.missionList, BookMissionListItem);
    this.missions.SetSpace(0, 8);
    this.rewards = UIGoodsListViewH.setListView(this, this.rewardList, 'center');
    UIHTMLDiv.SetUIHTMLDiv(this.descTxt, 20, '#3e4958');
  }

  protected override addClick(): void {
    this.addOnClick(this, this.imgBgClose, () => this.close());
    this.addOnClick(this, this.rewardBtn, () => {
      const { OP_TYPE_REWARD, instance: book } = BookMissionDataCenter;
      // `childId` is the number of the chapter, as `Refresh` builds the tabs' data from
      // `row.chapter`.
      book.m_book_mission_op_tos(OP_TYPE_REWARD, this.chapters.selectData.childId);
    });
  }

  override onOpen({ child_id = 0 }: Partial<PanelLink>): void {
    // Has to be set before `Refresh` below, which reads it when no tab is chosen yet.
    this.wanted = child_id;
    BookMissionDataCenter.instance.m_book_mission_op_tos(BookMissionDataCenter.OP_TYPE_INFO, 0);
    this.Refresh();
  }

  protected override Refresh(): void {
    const { chapters } = this;
    // Choice and scroll position are read before the tabs get their new array, as filling them
    // could change both.
    const chosen = chapters.selectedIndex;
    const way = chapters.scrollBar?.value ?? 0;
    // The spread makes a new array, so sorting doesn't touch the table's cache. Tab indexes are
    // places in these sorted rows, not chapter numbers.
    const rows = [...ConfigManager.cfg_book_mission_chapterCache.values()].sort((a, b) => a.sort - b.sort);
    chapters.array = rows.map((row) => UITab.GetItemData(row.chapter, '', row));
    // Below 0 nothing is chosen yet. Only then does `wanted` count, so later refreshes don't throw
    // players back from the chapter that they have gone to.
    if (chosen < 0) {
      const wanted = rows.findIndex(({ chapter }) => chapter === this.wanted);
      chapters.selectedIndex = wanted < 0 ? firstToShow(rows) : wanted;
      chapters.ScrollTo(chapters.selectedIndex);
    } else {
      if (chapters.scrollBar) chapters.scrollBar.value = way;
      // The choice stays the same here, so the page is filled by hand; otherwise it would keep
      // showing the old state of the chapter.
      this.showChapter(chapters.selectData);
    }
  }

  private showChapter({ childId: chapter, data: row }: UITabData<ConfigManager.cfg_book_mission_chapter | null>): void {
    // A tab's data may be null by its type; the page then stays as it is.
    if (!row) return;
    const { name, isOpen } = systemOf(row);
    const state = BookMissionDataCenter.instance.getSystemState(chapter);
    this.descTxt.innerHTML = row.desc;
    this.sysTxt.text = name;
    this.descImg.skin = UrlConfig.getResUIUrl('bookmission', `${row.res}.jpg`);
    // Set before the array, so that the items find `isOpen` when they are filled.
    this.missions.parameter = { isOpen };
    this.missions.array = ConfigManager.cfg_book_mission_typeCache.get(chapter) ?? [];
    this.rewards.array = GoodsVO.parseRewards(row);
    // A running chapter has a grey button, a waiting reward a coloured one; when it is taken, the
    // button gives way to `completeImg`.
    this.completeImg.visible = state === MissionStatus.Taken;
    this.rewardBtn.visible = state !== MissionStatus.Taken;
    this.rewardBtn.gray = state !== MissionStatus.Ready;
  }
}

/** The chapter to begin with: the first whose reward waits, or else the first that isn't finished. */
function firstToShow(rows: readonly ConfigManager.cfg_book_mission_chapter[]): number {
  const states = rows.map(({ chapter }) => BookMissionDataCenter.instance.getSystemState(chapter));
  const ready = states.indexOf(MissionStatus.Ready);
  const running = states.indexOf(MissionStatus.Running);
  // States 2, 0, 1 give `ready` 2 and `running` 1, so tab 2 opens. With 2, 0, 0 `ready` is -1 and
  // tab 1 opens. When all are taken, or there are no rows, both are -1 and `Math.max` makes it 0.
  return Math.max(0, ready >= 0 ? ready : running);
}
