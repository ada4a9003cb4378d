import type { Box } from '#engine/ui/Box';
import type { Panel } from '#engine/ui/Panel';
import type { BaseDialog } from '../dialogs/BaseDialog.ts';

/** The band behind a result is no higher than its text needs; a text that is higher than its panel scrolls. */
export function fitBand(dialog: BaseDialog & { readonly topIns: Box }, panel: Panel, textHeight: number): void {
  const spare = Math.max(0, panel.height - textHeight);
  panel.height -= spare;
  dialog.topIns.height -= spare;
  dialog.fitHeight(dialog.height - spare);
  panel.refresh();
}
