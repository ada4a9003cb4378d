import { ModuleCommand } from '#core/constants/ModuleCommand';
import { LayerManager } from '#core/LayerManager';
import { UrlConfig } from '#core/UrlConfig';
import { ArenaLogDialogUI } from '#res/arena/ArenaLogDialogUI';
import { UIList } from '#ui/lists/UIList';
import { ArenaDataCenter } from '../ArenaDataCenter.ts';
import type { m_arena_logs_toc } from '../arenaMessages.ts';
import { ArenaLogItem } from '../view/ArenaLogItem.ts';

/** The player's fights in the arena: whom he has challenged, and who has challenged him. */
export class ArenaLogDialog extends ArenaLogDialogUI {
  private logs!: UIList<ArenaLogItem>;

  protected override initData(): void {
    this.panelBgURL = `${UrlConfig.DIALOG_BG_URL}bg1.jpg`;
  }

  protected override initUI(): void {
    this.zOrder = LayerManager.DIALOG_ZORDE_99991;
    this.logs = UIList.SetUIList(this, this.list, ArenaLogItem);
    this.logs.SetSpace(0, 6);
    this.emptyTips.UpdateInfo('主公,还没有挑战记录哦~');
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.ARENA_LOGS, this, this.showLogs);
  }

  override onOpen(): void {
    ArenaDataCenter.instance.req_m_arena_op_tos(ArenaDataCenter.OP_TYPE_LOG);
  }

  private showLogs({ logs }: m_arena_logs_toc): void {
    // The fights of a sweep have the same time: their ids decide.
    this.logs.array = [...logs].sort((a, b) => b.log_time - a.log_time || b.log_id - a.log_id);
    this.emptyTips.visible = logs.length === 0;
  }
}
