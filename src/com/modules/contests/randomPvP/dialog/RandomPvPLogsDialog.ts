/*
 * Lists the duels that are handed over on opening; it sends no request of its own.
 */
import { UrlConfig } from '#core/UrlConfig';
import { RandomPvPLogsDialogUI } from '#res/randomPvP/RandomPvPLogsDialogUI';
import { UIList } from '#ui/lists/UIList';
import type { Logs } from '../randomPvPEvents.ts';
import { RandomPvPLogsItem } from '../view/RandomPvPLogsItem.ts';

/** The player's duels: whom he has met, and who has challenged him. */
export class RandomPvPLogsDialog extends RandomPvPLogsDialogUI {
  override isLookup = true;

  protected override initData(): void {
    this.resName = UrlConfig.ARENA_RES;
    this.panelBgURL = `${UrlConfig.DIALOG_BG_URL}bg1.jpg`;
  }

  override onOpen({ logs }: Logs): void {
    const rows = UIList.SetUIList(this, this.listBox, RandomPvPLogsItem);
    rows.SetSpace(0, 6);
    rows.array = logs;
    this.emptyUI.UpdateInfo('暂无战报');
    // The list is set even when it is empty, and the notice about missing reports appears only
    // then, so both always fit the same `logs`.
    this.emptyUI.visible = logs.length === 0;
  }
}
