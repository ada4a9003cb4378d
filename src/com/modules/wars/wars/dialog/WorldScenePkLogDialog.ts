/*
 * Asks for the duels of one war when it opens, and lists those which the data center holds for
 * that war. Opening and a click on the box both end in `Refresh`, which works on whatever has been
 * stored so far and copes with a war that has no records yet.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { LayerManager } from '#core/LayerManager';
import { UrlConfig } from '#core/UrlConfig';
import { WorldScenePkLogDialogUI } from '#res/worldScene/WorldScenePkLogDialogUI';
import { UIList } from '#ui/lists/UIList';
import { isAmongPlayers, WorldScenePkLogItem } from '../view/WorldScenePkLogItem.ts';
import { WarLog } from '../WarCodes.ts';
import { WorldSceneDataCenter } from '../WorldSceneDataCenter.ts';

/** The duels of a war, the latest first. */
export class WorldScenePkLogDialog extends WorldScenePkLogDialogUI {
  private warType!: number;
  private logs!: UIList<WorldScenePkLogItem>;

  protected override initData(): void {
    this.resName = UrlConfig.ARENA_RES;
  }

  protected override initUI(): void {
    this.zOrder = LayerManager.DIALOG_ZORDE_99991;
    this.logs = UIList.SetUIList(this, this.list, WorldScenePkLogItem);
    this.logs.SetSpace(0, 6);
    this.emptyTips.UpdateInfo('主公,还没有挑战记录哦~');
  }

  protected override addClick(): void {
    this.addOnClick(this, this.selectBox, this.Refresh);
  }

  override onOpen(warType: number): void {
    this.warType = warType;
    this.logs.parameter = warType;
    WorldSceneDataCenter.instance.m_wars_logs_tos(warType, WarLog.Duels);
    // With the log open, its duels no longer count as new.
    WorldSceneDataCenter.instance.m_wars_logs_info_toc.delete(warType);
    this.dispatchEvent(ModuleCommand.UPDATE_WAR_WORLD_LOGS_INFO_DIALOG);
    this.Refresh();
  }

  protected override Refresh(): void {
    const { pk_logs = [] } = WorldSceneDataCenter.instance.m_wars_logs_toc.get(this.warType) ?? {};
    // With the box ticked, the tips can appear although the war has duels: they go by what is left
    // after the filter.
    const shown = this.selectBox.selected ? pk_logs.filter(isAmongPlayers) : pk_logs;
    // `sort` works in place, and without the filter `shown` is the very array that the data center
    // holds, hence the copy.
    this.logs.array = [...shown].sort((one, other) => other.log_time - one.log_time);
    this.emptyTips.visible = shown.length === 0;
  }
}
