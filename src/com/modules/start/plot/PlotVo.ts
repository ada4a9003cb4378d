import { ConfigManager } from '#core/config/ConfigManager';
import type { cfg_plot_dialogue } from '#core/config/tables/guides';
import type { Handler } from '#engine/core/Handler';

/** A plot that shows or waits to. */
export class PlotVo {
  readonly plotId: number;
  readonly sysId: number;
  readonly timing: number;
  readonly onStepCallback: Handler | null;
  /** Runs with the plot when it has ended. */
  readonly onFinishCallback: Handler | null;

  constructor(
    plotId: number,
    sysId: number,
    timing: number,
    onStepCallback: Handler | null = null,
    onFinishCallback: Handler | null = null,
  ) {
    this.plotId = plotId;
    this.sysId = sysId;
    this.timing = timing;
    this.onStepCallback = onStepCallback;
    this.onFinishCallback = onFinishCallback;
  }

  get lines(): readonly cfg_plot_dialogue[] {
    return [...(ConfigManager.getPlotSteps(this.plotId, this.sysId)?.values() ?? [])];
  }

  /** The row of a step. Steps count from 1. */
  getCfgStep(step: number): cfg_plot_dialogue | undefined {
    return ConfigManager.getPlotSteps(this.plotId, this.sysId)?.get(step);
  }
}
