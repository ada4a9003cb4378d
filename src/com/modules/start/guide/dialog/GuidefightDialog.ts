import { SceneBaseMap } from '#battle/SceneBaseMap';
import type { cfg_guide_helper } from '#core/config/tables/guides';
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import type { WideLayout } from '#core/GameDialog';
import { hooks } from '#core/hooks';
import { LayerManager } from '#core/LayerManager';
import { GuideConst } from '../GuideConst.ts';
import { GuideMgr, stepsOf } from '../GuideMgr.ts';
import { GuideEnd } from '../GuideTipIns.ts';
import { belongsToDialogue, isSpoken } from '../stepContent.ts';
import { TalkDialog } from '../TalkDialog.ts';

const storyFightReached = 13;

/** Tells a guide's steps while a fight waits for them. */
export class GuidefightDialog extends TalkDialog {
  static override readonly wideLayout: WideLayout = { isPlace: true };

  private steps: readonly cfg_guide_helper[] = [];
  /** The place of the next step. */
  private index = 0;
  /** The step that the player has got to; null before the first. */
  protected reached: cfg_guide_helper | null = null;

  protected override initData(guideId: number): void {
    this._hold_ = true;
    this.zOrder = LayerManager.DIALOG_ZORDE_99999 + 1;
    this.awaitSpeakers(this.stepsToTell(guideId));
  }

  protected stepsToTell(guideId: number): readonly cfg_guide_helper[] {
    return stepsOf(guideId);
  }

  override onOpen(guideId: number): void {
    // The player has skipped the fight while the speakers were on their way.
    if (SceneBaseMap.current?.isOver) {
      this.close();
      return;
    }
    if (guideId === GuideConst.startPlotId) {
      this.dispatchEvent(ModuleCommand.REQUEST_LOGIN_CLIENT_CLICK_TOS, storyFightReached);
    }
    this.tell(stepsOf(guideId), 0);
  }

  protected tell(steps: readonly cfg_guide_helper[], first: number): void {
    GuideMgr.ins.hideAllHand();
    this.steps = steps;
    this.index = first;
    this.goOn();
  }

  protected override goOn(): void {
    if (this.reached && isSpoken(this.reached)) this.file(this.reached);
    const step = this.steps[this.index];
    if (!step) {
      this.endTalk(GuideEnd.Done);
      return;
    }
    this.reach(this.index);
    if (isSpoken(step)) this.sayStep(step);
    else if (step.type === GuideMgr.TYPE_FIGHT) this.stageFight(step);
    // The guide goes on with a hand.
    else this.close();
  }

  /** Runs for each step that the player gets to. */
  protected reach(_index: number): void {}

  private sayStep(step: cfg_guide_helper): void {
    this.reached = step;
    this.index++;
    this.say(step);
    this.offerLeaving(step.skip > 0, step.show_skip_cd);
  }

  /**
   * Opens a fight within the dialogue. The dialogue doesn't wait for it: if the server refuses the fight, the next line
   * is there.
   */
  private stageFight(step: cfg_guide_helper): void {
    this.reached = step;
    this.index++;
    if (step.param) {
      hooks.startFight(GameConst.MATCH_TYPE_FIGHT_SHOW, Number(step.param), { isLineUp: false });
    }
    const { curStep, maxStep } = GuideMgr.ins;
    if (curStep >= maxStep - 1) this.endTalk(GuideEnd.Done);
    else this.goOn();
  }

  /** Passes over all that is only told, fights included. */
  protected override leaveTalk(): void {
    const next = this.steps.findIndex((step, index) => index >= this.index && !belongsToDialogue(step));
    if (next < 0) {
      this.endTalk(GuideEnd.Skipped);
      return;
    }
    this.reach(next);
    this.close();
  }

  private endTalk(reason: GuideEnd): void {
    if (this.reached) this.endGuide(this.reached.guide_id, reason);
    this.close();
  }

  protected endGuide(guideId: number, reason: GuideEnd): void {
    this.dispatchEvent(ModuleCommand.GUIDE_SKIP, [guideId, reason]);
    this.dispatchEvent(ModuleCommand.GUIDE_END_ID, guideId);
  }

  /** Lets the fight go on, however the dialogue ends. */
  protected override onClose(): void {
    this.dispatchEvent(ModuleCommand.FIGHT_PAUSE, false);
  }
}
