/*
 * Maps the names of the plot events to their payloads.
 */
import type { PlotVo } from './PlotVo.ts';

export interface PlotEvents {
  OPEN_PLOT_DIALOGUE_DIALOG: PlotVo;
  /** The script's id. */
  OPEN_SCRIPT_DIALOG: number;
  ON_PLOT_FINISH: PlotVo;
}
