import { BaseController, type DialogClass } from '#core/BaseController';
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { LayerManager } from '#core/LayerManager';
import { SocketCommand } from '#modules/SocketCommand';
import { TipsUtil } from '#ui/TipsUtil';
import { GrowDailyMissionDialog } from './dialog/GrowDailyMissionDialog.ts';
import { GrowDailyMissionDataCenter } from './GrowDailyMissionDataCenter.ts';
import type { m_daily_copy_process_toc } from './growDailyMissionMessages.ts';

/** Files how far the player has come with the day's copies, and opens their dialog. */
export class GrowDailyMissionController extends BaseController {
  static instance: GrowDailyMissionController;

  constructor() {
    super();
    GrowDailyMissionController.instance = this;
  }

  protected override initModuleListeners(): void {
    const command = ModuleCommand;
    const { OPEN_GROW_DAILY_MISSION_DIALOG } = command;
    this.registerDialog(GrowDailyMissionDialog, OPEN_GROW_DAILY_MISSION_DIALOG, { isModal: false });
    // Free entries are counted when the server has said which are used up.
    const ask = () => GrowDailyMissionDataCenter.instance.m_daily_copy_process_tos();
    this.addEventListener(command.FIRST_MAP_ENTER, this, ask);
    this.addEventListener(command.CHANGE_DAY, this, ask);
    this.addEventListener(command.LEVEL_UP, this, () => GrowDailyMissionDataCenter.instance.checkAllRedPoint());
  }

  protected override initNetListeners(): void {
    this.addSocketListener(SocketCommand.DAILY_COPY_PROCESS, this.onProcess);
    this.addSocketListener(SocketCommand.DAILY_COPY_SWEEP, () => TipsUtil.showTips('扫荡成功！'));
  }

  /** A fight that still goes on comes first. Fights lead back to a tab by its place. */
  protected override baseOpenDialog(type: DialogClass, isModal: boolean, param: unknown = null): void {
    if (LayerManager.rebackFight(GameConst.MATCH_TYPE_DAILY_FB)) return;
    const { tabTypeList } = GrowDailyMissionDataCenter.instance;
    super.baseOpenDialog(type, isModal, typeof param === 'number' ? { child_id: tabTypeList[param] } : param);
  }

  private onProcess({ type_process }: m_daily_copy_process_toc): void {
    const { instance: copies } = GrowDailyMissionDataCenter;
    for (const { key: kind, val: used, three: mapId } of type_process) {
      copies.setCopyTypeNum(kind, used);
      copies.setCopyMapID(kind, mapId);
    }
    copies.checkAllRedPoint();
    this.dispatchEvent(ModuleCommand.UPDATE_GROW_DAILY_MISSION_INFO);
  }
}
