import type { cfg_plot_dialogue } from '#core/config/tables/guides';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { belongsToDialogue } from '../guide/stepContent.ts';
import { TalkDialog } from '../guide/TalkDialog.ts';
import type { PlotVo } from './PlotVo.ts';

/** Plays one plot. However the dialog goes, the plot has ended with it. */
export class PlotDialog extends TalkDialog {
  private vo!: PlotVo;
  /** The line that shows; 0 before the first. */
  private curStep = 0;
  private shown: cfg_plot_dialogue | null = null;

  protected override initData(plot: PlotVo): void {
    this.isTopDialog = true;
    this.vo = plot;
    this.awaitSpeakers(plot.lines);
  }

  override onOpen(): void {
    this.goOn();
  }

  protected override goOn(): void {
    if (this.shown) this.file(this.shown);
    const line = this.vo.getCfgStep(++this.curStep);
    if (!line || !belongsToDialogue(line)) {
      this.close();
      return;
    }
    this.shown = line;
    this.say(line);
    this.offerLeaving(line.skip === 1);
  }

  protected override leaveTalk(): void {
    this.close();
  }

  /**
   * Tells that the plot has ended, whoever closes the dialog: a starting fight does so, too, and the pop-up queue must
   * go on then.
   */
  protected override onClose(): void {
    this.vo.onFinishCallback?.runWith(this.vo);
    this.dispatchEvent(ModuleCommand.ON_PLOT_FINISH, this.vo);
  }
}
