/*
 * Draws one card on the map of chapters and turns taps on it into dialogs. setData keeps the
 * chapter and derives the whole look from its flags, and the handlers for taps and for the
 * greeting read that same chapter later. The mark for a newly opened chapter lies in the data
 * center, where all cards see it; the card that it fits plays the effect and clears it.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { ESkeletonType } from '#core/constants/ESkeletonType';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { ChaosChapterItemUI } from '#res/chaos/ChaosChapterItemUI';
import type { T8AnimationGrp } from '#ui/animation/T8AnimationGrp';
import { GameUtil } from '#ui/GameUtil';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { type ChaosChapterVo, ChaosDataCenter } from '../ChaosDataCenter.ts';
import { chapterRewards } from '../firstRewards.ts';

/** A chapter of the level: cleared, open, or still to come. */
export class ChaosChapterItem extends ChaosChapterItemUI {
  private chapter!: ChaosChapterVo | null;
  private general!: T8AnimationGrp;

  /**
   * Taps and the greeting can find no chapter yet; they test for null and then do nothing.
   */
  protected override initData(): void {
    this.chapter = null;
  }

  protected override initUI(): void {
    this.visible = false;
    this.general = GameUtil.createT8AnimationGrpEmpty(this.effectBox);
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.CHAOS_SHOW_EFFECT, this, this.greet);
  }

  protected override addClick(): void {
    this.addOnClick(this, this, this.enter);
    this.addOnClick(this, this.boxbtn, () => {
      // The comparison with false also rules out a card without a chapter, where the value is
      // undefined.
      if (this.chapter?.isLock === false) {
        this.dispatchEvent(ModuleCommand.OPEN_CHAOS_REWARD_TIPS_DIALOG, [chapterRewards(this.chapter)]);
      }
    });
  }

  /** Shows a chapter, or hides the card: a level may have fewer chapters than there are cards. */
  setData(chapter: ChaosChapterVo | undefined): void {
    this.chapter = chapter ?? null;
    this.visible = chapter !== undefined;
    if (!chapter) return;
    const { chapterId, isLock, isEnter, isComplete } = chapter;
    this.typepic.skin = `chaos/type_title_${chapterId}.png`;
    this.boxbtn.skin = `chaos/box_${isComplete ? 2 : 1}.png`;
    // A chapter that is neither locked nor open to enter counts as cleared, and enter() answers a
    // tap on it in the same sense.
    this.completepic.visible = !isLock && !isEnter;
    this.item_mask.visible = isLock;
    this.ruleTxt.text = ChaosDataCenter.instance.rule?.desc ?? '';
    // The rule appears only on the chapter that can be entered, and its ground is hidden with it
    // when there is no text.
    this.ruleTxt.visible = this.rulebg.visible = isEnter && this.ruleTxt.text !== '';
    // setData can run again on the same card. Without this, doors would pile up, and a chapter
    // cleared since would keep its own.
    this.doorBox.destroyChildren();
    if (isEnter) this.ShowEffect(`chaos_door${chapterId}`, this.doorBox, true);
    this.showGeneral(chapter);
  }

  /** Shows the leader of the enemies in the chapter's last pass. */
  private showGeneral(chapter: ChaosChapterVo): void {
    // Two lookups lead to the figure: the skin of the pass is the id of a monster, and the skin of
    // that monster is the model. A chapter without passes falls back to 0.
    const last = ChaosDataCenter.instance.passesOf(chapter).at(-1);
    const monster = ConfigManager.cfg_monsterCache.get(Number(last?.skin ?? 0));
    // A cleared chapter shows no general; a locked one shows him in gray.
    this.effectBox.visible = chapter.isEnter || chapter.isLock;
    this.general.gray = chapter.isLock;
    GameUtil.getSkinByTypeId(Number(monster?.skin ?? 0), this.general, ESkeletonType.MODEL_ACTION);
  }

  private enter(): void {
    if (!this.chapter || this.chapter.isLock) return;
    if (!this.chapter.isEnter) {
      TipsUtil.showTips('章节已通关');
      return;
    }
    const { chapter } = this;
    this.dispatchEvent(ModuleCommand.CLOSE_CHAOS_CHAPTER_DIALOG);
    this.dispatchEvent(ModuleCommand.OPEN_CHAOS_DIALOG, chapter);
  }

  /** Celebrates the chapter when it has just opened. */
  private greet(): void {
    const { instance: chaos } = ChaosDataCenter;
    // A card without a chapter compares with undefined here and so never takes the mark from the
    // right one.
    if (chaos.openChapter !== this.chapter?.chapterId) return;
    // Cleared at once, so that the next event doesn't play the smoke again.
    chaos.openChapter = 0;
    this.ShowEffect('chaos_smoke', this, false, this.doorBox.x, this.doorBox.y);
  }
}
