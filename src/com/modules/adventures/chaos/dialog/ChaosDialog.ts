/*
 * Shows the passes of one chapter as cards at fixed places on a map that scrolls sideways.
 * `onOpen` draws at once from what the client knows and then asks the server; the news of the
 * answer reaches `onInfo`, which draws again or sends the player back to the chapters. As the same
 * chapter is thus drawn repeatedly, `draw` replaces all cards but scrolls only when the next pass
 * has changed.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { given, type None } from '#core/EventData';
import { UrlConfig } from '#core/UrlConfig';
import { ChaosDialogUI } from '#res/chaos/ChaosDialogUI';
import { type ChaosChapterVo, ChaosDataCenter } from '../ChaosDataCenter.ts';
import { addChaosButtons } from '../chaosButtons.ts';
import { chapterRewards, FirstRewards } from '../firstRewards.ts';
import { ChaosRoleItem } from '../view/ChaosRoleItem.ts';

/** Where the passes stand on the rocks of the ground, by their order. */
const places = [
  [635, 131],
  [316, 355],
  [669, 591],
  [409, 841],
  [1090, 820],
  [1458, 452],
  [1408, 155],
] as const;
/**
 * How much of the map stays in view to the left of the next pass.
 */
const beforePass = 300;
const bubbles = [
  [1050, 600],
  [1900, 1150],
  [240, 1000],
  [1000, 900],
] as const;

/** The passes of a chapter. */
export class ChaosDialog extends ChaosDialogUI {
  private chapter: ChaosChapterVo | null = null;
  private firstRewards!: FirstRewards;
  /** The pass that the map has scrolled to last. */
  private shownPass = -1;

  protected override initData(): void {
    this.resName = [UrlConfig.CHAOS_RES, `${UrlConfig.CHAOS_UI_URL}bg_2.jpg`];
    this.isFullScreen = true;
  }

  protected override initUI(): void {
    addChaosButtons(this);
    this.firstRewards = new FirstRewards(this);
    this.ShowEffect('chaos_big_Pedestal', this.lavaBox, true, 1283, 418);
    for (const [index, [x, y]] of bubbles.entries()) {
      this.ShowEffect('chaos_scene_bubble', this.lavaBox, true, x, y, undefined, `chaos_scene_bubble_${index + 1}`);
    }
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.CHAOS_COPY_INFO, this, this.onInfo);
  }

  override onOpen(wish: ChaosChapterVo | None): void {
    const { instance: chaos } = ChaosDataCenter;
    // Whoever sees the passes needs no celebration of the chapter any more: 2 becomes 0. But −1
    // stays, so that the first answer isn't taken for news.
    chaos.openChapter = Math.min(chaos.openChapter, 0);
    const chapter = given(wish);
    // Null before the server's first answer; then nothing is drawn until `onInfo` has a chapter.
    this.chapter = chapter?.chapterId ? chapter : chaos.currentChapter;
    if (this.chapter) this.draw(this.chapter);
    // The period that the client knows may have ended.
    chaos.m_chaos_copy_info_tos();
  }

  /** When a new period or another chapter has begun, the player goes back to the chapters. */
  private onInfo(): void {
    const { currentChapter } = ChaosDataCenter.instance;
    const { chapter } = this;
    const isElsewhere = chapter?.level !== currentChapter?.level || chapter?.chapterId !== currentChapter?.chapterId;
    if (chapter && isElsewhere) {
      this.close();
      this.dispatchEvent(ModuleCommand.OPEN_CHAOS_CHAPTER_DIALOG);
    } else {
      this.chapter = currentChapter;
      this.draw(currentChapter!);
    }
  }

  private draw(chapter: ChaosChapterVo): void {
    const { instance: chaos } = ChaosDataCenter;
    this.titlepic.skin = `chaos/type_title_${chapter.chapterId}.png`;
    this.ruleTxt.text = chaos.rule?.desc ?? '';
    this.firstRewards.show(chapterRewards(chapter));
    this.body.destroyChildren();
    // There are seven places on the ground; a pass beyond them would have none to stand on.
    const passes = chaos.passesOf(chapter).slice(0, places.length);
    for (const [index, pass] of passes.entries()) {
      const item = this.body.addChild(new ChaosRoleItem());
      const [x, y] = places[index];
      item.pos(x, y);
      item.setData(pass);
    }
    // `findIndex` gives −1 if the chapter has no such pass; the map then shows the first one. For
    // the fifth pass the index is 4, and the map scrolls to 1090 − 300 = 790.
    const next = Math.max(
      0,
      passes.findIndex(({ pass }) => pass === chaos.chaosCopyInfo?.cur_pass),
    );
    if (next !== this.shownPass) this.callLater(this.scrollTo, [places[next][0] - beforePass]);
    this.shownPass = next;
  }

  private scrollTo(x: number): void {
    this.contentBox.scrollTo(x);
  }

  protected override leadBack(): void {
    this.dispatchEvent(ModuleCommand.OPEN_CHAOS_CHAPTER_DIALOG);
  }
}
