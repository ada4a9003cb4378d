/*
 * Ties the plot and script dialogs to the events that open them, and hands the end of a plot to
 * `PlotDataCenter`, which then frees the pop-up queue and opens the next waiting plot.
 */
import { BaseController } from '#core/BaseController';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PlotDataCenter } from './PlotDataCenter.ts';
import { PlotDialog } from './PlotDialog.ts';
import { ScriptDialog } from './ScriptDialog.ts';

/** Story dialogues. */
export class PlotController extends BaseController {
  protected override initModuleListeners(): void {
    this.registerDialog(PlotDialog, ModuleCommand.OPEN_PLOT_DIALOGUE_DIALOG);
    this.registerDialog(ScriptDialog, ModuleCommand.OPEN_SCRIPT_DIALOG);
    this.addEventListener(ModuleCommand.ON_PLOT_FINISH, this, () => PlotDataCenter.instance.onPlotFinish());
  }
}
