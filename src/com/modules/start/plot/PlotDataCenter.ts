import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { perRole } from '#core/perRole';
import type { Handler } from '#engine/core/Handler';
import { engine } from '#engine/Engine';
import { PopUpWindows } from '#ui/dialogs/PopUpWindows';
import { PlotVo } from './PlotVo.ts';

const openDelayMs = 400;

/** Plays plots one after another: short dialogues that belong to a system and a moment in it. */
export class PlotDataCenter {
  static get instance(): PlotDataCenter {
    return perRole(PlotDataCenter);
  }

  /** Whether a plot shows, or is about to. */
  isPlotDialogOpening = false;
  /** The plots that wait for the present one to end. */
  plotVoList: PlotVo[] = [];

  /** Whether a plot begins at this moment. */
  checkHasPlot(plotId: number, sysId: number, timing: number): boolean {
    const first = ConfigManager.getPlotSteps(plotId, sysId)?.get(1);
    // The column is a text; moments are numbers.
    return first !== undefined && Number(first.timing) === timing;
  }

  startMissionPlot(
    plotId: number,
    sysId: number,
    timing: number,
    onStep: Handler | null = null,
    onFinish: Handler | null = null,
  ): void {
    if (!this.checkHasPlot(plotId, sysId, timing)) return;
    const plot = new PlotVo(plotId, sysId, timing, onStep, onFinish);
    if (this.isPlotDialogOpening) this.plotVoList.push(plot);
    else this.openPlotDialog(plot);
  }

  openPlotDialog(plot: PlotVo): void {
    this.isPlotDialogOpening = true;
    engine.timer.once(openDelayMs, this, this.queueDialog, [plot]);
  }

  private queueDialog(plot: PlotVo): void {
    PopUpWindows.setPopUpWindows(ModuleCommand.OPEN_PLOT_DIALOGUE_DIALOG, plot);
  }

  onPlotFinish(): void {
    this.isPlotDialogOpening = false;
    PopUpWindows.clearPopUpWindows();
    const next = this.plotVoList.shift();
    if (next) this.openPlotDialog(next);
  }
}
