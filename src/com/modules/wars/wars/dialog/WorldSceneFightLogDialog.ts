import { WorldSceneFightLogDialogUI } from '#res/war/WorldSceneFightLogDialogUI';
import { UIList } from '#ui/lists/UIList';
import { WorldSceneFightLogItem } from '../view/WorldSceneFightLogItem.ts';
import { LogType, WarLog } from '../WarCodes.ts';
import { WorldSceneDataCenter } from '../WorldSceneDataCenter.ts';
import { p_wars_txt_log } from '../warsMessages.ts';

/** A log entry about a taken city also says how many armies were beaten there: that becomes a line of its own. */
const linesOf = (log: p_wars_txt_log) =>
  log.log_type === LogType.Taken && log.params[0]
    ? [log, new p_wars_txt_log({ ...log, log_type: LogType.Kills })]
    : [log];

/** What has happened in a war, the latest first. */
export class WorldSceneFightLogDialog extends WorldSceneFightLogDialogUI {
  private warType!: number;
  private logs!: UIList<WorldSceneFightLogItem>;

  protected override initUI(): void {
    this.logs = UIList.SetUIList(this, this.boxLog, WorldSceneFightLogItem);
    this.logs.SetSpace(0, 6);
    this.emptyTips.UpdateInfo('主公,暂时还没征伐记录哦~');
  }

  override onOpen(warType: number): void {
    this.warType = warType;
    this.logs.parameter = warType;
    WorldSceneDataCenter.instance.m_wars_logs_tos(warType, WarLog.Texts);
    this.Refresh();
  }

  protected override Refresh(): void {
    const { txt_logs = [] } = WorldSceneDataCenter.instance.m_wars_logs_toc.get(this.warType) ?? {};
    this.logs.array = txt_logs.flatMap(linesOf).sort((one, other) => other.log_time - one.log_time);
    this.emptyTips.visible = txt_logs.length === 0;
  }
}
