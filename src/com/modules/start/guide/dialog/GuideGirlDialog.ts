import type { cfg_guide_helper } from '#core/config/tables/guides';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import type { WideLayout } from '#core/GameDialog';
import { PhpStatUtil } from '#core/log/PhpStatUtil';
import { GuideConst } from '../GuideConst.ts';
import { GuideMgr } from '../GuideMgr.ts';
import type { GuideEnd } from '../GuideTipIns.ts';
import { GuidefightDialog } from './GuidefightDialog.ts';

/** The guide whose first words are the narrator's to a new player. */
const firstWordsId = 101002;
const firstWordsReached = 15;

/** Tells the running guide's steps, and keeps the guide at the step that is told. */
export class GuideGirlDialog extends GuidefightDialog {
  /** Words that lie over a place. */
  static override readonly wideLayout: WideLayout = {};

  protected override stepsToTell(): readonly cfg_guide_helper[] {
    const { curGuideHelper, curStep } = GuideMgr.ins;
    return curGuideHelper.slice(curStep);
  }

  override onOpen(): void {
    // Something else has come while the speakers were loading: the dialogue opens anew when that has gone.
    if (GuideMgr.ins.isHideGirl) {
      this.close();
      return;
    }
    const { curGuideId, curGuideHelper, curStep } = GuideMgr.ins;
    if (curGuideId === firstWordsId) {
      this.dispatchEvent(ModuleCommand.REQUEST_LOGIN_CLIENT_CLICK_TOS, firstWordsReached);
    }
    if (curGuideId === GuideConst.normalRecruitId) PhpStatUtil.reg2Login('start_guidebgdesc');
    this.tell(curGuideHelper, curStep);
  }

  protected override addEvent(): void {
    super.addEvent();
    this.addEventListener(ModuleCommand.GUIDE_CHECK, this, this.updateVisible);
    this.addEventListener(ModuleCommand.GUIDE_HIDE_GIRL, this, this.updateVisible);
    this.addEventListener(ModuleCommand.CLOSE_GUIDE_GIRL_DIALOG, this, () => this.close());
  }

  private updateVisible(): void {
    this.visible = !GuideMgr.ins.isHideGirl;
  }

  protected override reach(index: number): void {
    GuideMgr.ins.curStep = index;
  }

  protected override endGuide(guideId: number, reason: GuideEnd): void {
    GuideMgr.ins.endGuide(guideId, reason);
  }

  protected override onClose(): void {
    super.onClose();
    const { reached } = this;
    if (reached?.guide_id === GuideConst.normalRecruitId) {
      PhpStatUtil.reg2Login('finish_guidebgdesc');
      PhpStatUtil.finishStat();
    }
    if (reached?.param === ModuleCommand.GUIDE_FLY_MODEL) this.dispatchEvent(ModuleCommand.GUIDE_FLY_MODEL, true);
    this.dispatchEvent(ModuleCommand.END_GUIDE_GIRL_DIALOG);
    GuideMgr.ins.setHideGuideUI(false, this.name);
  }
}
