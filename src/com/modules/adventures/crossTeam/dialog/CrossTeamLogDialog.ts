/*
 * Asks the server for the fight records when it opens and fills the list when they come. Nothing
 * is kept from an earlier opening: the event carries the whole list, which replaces what was
 * shown.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { CrossTeamLogDialogUI } from '#res/crossTeam/CrossTeamLogDialogUI';
import { UIList } from '#ui/lists/UIList';
import { CrossTeamDataCenter, Operation } from '../CrossTeamDataCenter.ts';
import type { m_team_boss_logs_toc } from '../crossTeamMessages.ts';
import { CrossTeamLogItem } from '../view/CrossTeamLogItem.ts';

/** How the fights of the player's teams have ended. */
export class CrossTeamLogDialog extends CrossTeamLogDialogUI {
  private logs!: UIList<CrossTeamLogItem>;

  protected override initUI(): void {
    this.logs = UIList.SetUIList(this, this.logBox, CrossTeamLogItem);
    this.logs.SetSpace(0, 8);
    this.emptyTips.UpdateInfo('主公,还没有挑战记录哦~');
    // Hidden until the answer is there, so that a slow answer isn't taken for an empty record.
    this.emptyTips.visible = false;
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.TEAM_BOSS_LOGS, this, ({ list }: m_team_boss_logs_toc) => {
      this.logs.array = list;
      this.emptyTips.visible = list.length === 0;
    });
  }

  override onOpen(): void {
    CrossTeamDataCenter.instance.m_team_boss_operate_tos(Operation.Logs);
  }
}
