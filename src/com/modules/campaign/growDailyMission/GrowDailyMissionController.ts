/*
 * Connects the daily dungeons with the rest of the game. Commands open or close the dialog or ask
 * the server for the state; the server's answer is written into `GrowDailyMissionDataCenter`, and
 * `UPDATE_GROW_DAILY_MISSION_INFO` then tells whoever shows it.
 */
import { BaseController } from '#core/BaseController';
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { LayerManager } from '#core/LayerManager';
import { SocketCommand } from '#modules/SocketCommand';
import { keepCounted } from '#ui/redPoints/keepCounted';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { type CopyParam, GrowDailyMissionDialog } from './dialog/GrowDailyMissionDialog.ts';
import { GrowDailyMissionDataCenter } from './GrowDailyMissionDataCenter.ts';
import type { m_daily_copy_process_toc } from './growDailyMissionMessages.ts';

/** Keeps the player's progress in the daily dungeons, and opens their dialog. */
export class GrowDailyMissionController extends BaseController {
  static instance: GrowDailyMissionController;

  constructor() {
    super();
    GrowDailyMissionController.instance = this;
  }

  protected override initModuleListeners(): void {
    const command = ModuleCommand;
    this.addEventListener(command.OPEN_GROW_DAILY_MISSION_DIALOG, this, this.openCopies);
    this.addEventListener(command.CLOSE_GROW_DAILY_MISSION_DIALOG, this, () =>
      this.closeDialog(GrowDailyMissionDialog),
    );
    this.addEventListener(command.ASK_FOR_STATE, this, () =>
      GrowDailyMissionDataCenter.instance.m_daily_copy_process_tos(),
    );
    keepCounted(this, () => GrowDailyMissionDataCenter.instance.checkAllRedPoint());
  }

  protected override initNetListeners(): void {
    this.addSocketListener(SocketCommand.DAILY_COPY_PROCESS, this.onProcess);
    this.addSocketListener(SocketCommand.DAILY_COPY_SWEEP, () => TipsUtil.showTips('扫荡成功！'));
  }

  /** Opens the dialog, or a fight that was left. After a fight `wish` is the index of the tab to return to. */
  private openCopies(wish: CopyParam | number = {}): void {
    // Has to come first: when it leads back to a running fight, no dialog may open over it.
    if (LayerManager.rebackFight(GameConst.MATCH_TYPE_DAILY_FB)) return;
    const { tabTypeList } = GrowDailyMissionDataCenter.instance;
    // Index 3 becomes kind 1004. An index outside the list gives no kind, and the dialog then
    // picks one itself.
    const param = typeof wish === 'number' ? { child_id: tabTypeList[wish] } : wish;
    this.openDialog(GrowDailyMissionDialog, param, { isModal: false });
  }

  private onProcess({ type_process }: m_daily_copy_process_toc): void {
    const { instance: copies } = GrowDailyMissionDataCenter;
    // Set even if the list is empty. Until then `checkAllRedPoint` counts 0 for each kind, since
    // unused entries and an unknown state would look the same.
    copies.isKnown = true;
    for (const { key: kind, val: used, three: mapId } of type_process) {
      copies.setCopyTypeNum(kind, used);
      copies.setCopyMapID(kind, mapId);
    }
    // Sent once, after the loop, so that listeners find all kinds of this answer stored.
    this.dispatchEvent(ModuleCommand.UPDATE_GROW_DAILY_MISSION_INFO);
  }
}
