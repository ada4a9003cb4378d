/*
 * Keeps a row of large pictures and a row of small marks in step, while a timer leafs through the
 * pictures. onOpen fills both lists and starts the timer. From then on a change of page goes
 * through onPage, which moves the mark and brings the page back to the middle copy. A chosen mark
 * goes the other way, through onMark, which scrolls to its picture.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { UrlConfig } from '#core/UrlConfig';
import { EventType } from '#engine/core/EventType';
import { GuideMgr } from '#modules/start/guide/GuideMgr';
import { GameHelperDialogUI } from '#res/gameHelper/GameHelperDialogUI';
import { UIList } from '#ui/lists/UIList';
import { UIPageView } from '#ui/lists/UIPageView';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { GameHelperPageItem } from '../view/GameHelperPageItem.ts';
import { GameHelperSelectItem } from '../view/GameHelperSelectItem.ts';

const turnMs = 3000;

/** The front page: pictures that turn by themselves, and the ways to articles and heroes. */
export class GameHelperDialog extends GameHelperDialogUI {
  private static readonly IMAGE_NUM = 4;
  private mPage!: UIPageView<GameHelperPageItem>;
  private mListSelect!: UIList<GameHelperSelectItem>;

  protected override initData(): void {
    this.panelBgURL = `${UrlConfig.DIALOG_BG_URL}bg1.jpg`;
  }

  protected override initUI(): void {
    this.mPage = UIPageView.setUIPageView(this, this.boxPage, GameHelperPageItem, this.onPage, false);
    this.mPage.spaceX = -30;
    this.mListSelect = UIList.SetUIList(this, this.boxSelect, GameHelperSelectItem, this.onMark, false);
    this.mListSelect.SetRepeat(10, 2);
    this.mListSelect.SetSpace(10, 10);
    this.mListSelect.isBoxCenter = true;
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btnWiki, () => this.dispatchEvent(ModuleCommand.OPEN_GAME_HELPER_WIKI_DIALOG));
    this.addOnClick(this, this.btnHelper, () => this.dispatchEvent(ModuleCommand.OPEN_GAME_HELPER_HELPER_DIALOG));
    this.addOnClick(this, this.imgEmpty, () => this.close());
    // The pictures rest while a finger is on them.
    this.boxPage.on(EventType.MOUSE_DOWN, this, () => this.timer.clear(this, this.turn));
    // Both ends are needed: a finger can slide off the pictures before it lifts, and they would
    // rest for good.
    for (const end of [EventType.MOUSE_UP, EventType.MOUSE_OUT]) this.boxPage.on(end, this, this.startTurning);
  }

  /**
   * Begins in the middle of the pictures, which stand there three times over: so the player can leaf on in both
   * directions.
   */
  override onOpen(): void {
    const pictures = Array.from({ length: GameHelperDialog.IMAGE_NUM }, (_, index) =>
      UrlConfig.getResUIUrl('loading', `loading_${index + 1}.jpg`),
    );
    // With four pictures this makes twelve pages, of which 4 to 7 are the middle copy. The marks
    // get the four pictures just once, so a page matches the mark with its index modulo four.
    this.mPage.array = [...pictures, ...pictures, ...pictures];
    this.mListSelect.array = pictures;
    this.setPageIndex(0, false);
    this.startTurning();
  }

  private startTurning(): void {
    this.timer.loop(turnMs, this, this.turn);
  }

  private turn(): void {
    // May step out of the middle copy, from page 7 to 8; onPage then puts it right.
    this.mPage.selectedIndex++;
  }

  private setPageIndex(index: number, isAnimated: boolean): void {
    const count = GameHelperDialog.IMAGE_NUM;
    // Maps any page to the same picture in the middle copy: 3 and 11 give 7, while 8 gives 4. As
    // both pages show the same picture, the jump needs no animation.
    this.mPage.scrollToIndex((index % count) + count, isAnimated);
  }

  private onPage({ index }: { index: number }): void {
    this.mListSelect.selectedIndex = index % GameHelperDialog.IMAGE_NUM;
    this.setPageIndex(index, false);
  }

  private onMark({ index }: { index: number }): void {
    // onPage sets the mark as well. On page 6 that is mark 2, which agrees already, so no second
    // scroll begins.
    if (index !== this.mPage.selectedIndex % GameHelperDialog.IMAGE_NUM) this.setPageIndex(index, true);
  }

  protected override onClose(): void {
    GuideMgr.ins.setHideGuideUI(false, this.name);
    TipsUtil.clearPopUpWindows(ModuleCommand.OPEN_GAME_HELPER_DIALOG);
  }
}
