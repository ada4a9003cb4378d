/*
 * Lists the challenges that a tip has brought, newest first, and offers the way to the system they
 * happened in. Opening it uses up the tip: its button is taken from the menu's data, while the
 * list is filled from the tip that was handed in. The system remembered then decides where the go
 * button leads.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { SystemAccess } from '#core/SystemAccess';
import { ArenaDataCenter } from '#modules/contests/arena/ArenaDataCenter';
import { MenuDataCenter } from '#modules/start/icons/MenuDataCenter';
import type { MenuTipsVo } from '#modules/start/icons/MenuTipsVo';
import { MenuSystemTipsLogDialogUI } from '#res/mainui/MenuSystemTipsLogDialogUI';
import { UIList } from '#ui/lists/UIList';
import { MenuSystemTipsLogItem } from '../view/MenuSystemTipsLogItem.ts';

const { ARENA_TYPE } = PanelEventConstants;

/** Who has challenged the player in a system, and how the player's defence did. */
export class MenuSystemTipsLogDialog extends MenuSystemTipsLogDialogUI {
  /**
   * Stays 0 until a tip is handed in. The go button then does nothing but close.
   */
  private sysType = 0;
  private logs!: UIList<MenuSystemTipsLogItem>;

  protected override initUI(): void {
    this.logs = UIList.SetUIList(this, this.list, MenuSystemTipsLogItem);
    this.logs.SetSpace(0, 8);
    this.tipsNull.UpdateInfo('暂无挑战记录');
  }

  protected override addClick(): void {
    // Wrapped, so that nothing the click passes on reaches close as its type.
    this.addOnClick(this, this.delBtn, () => this.close());
    this.addOnClick(this, this.goBtn, this.goToSystem);
  }

  override onOpen(tip: MenuTipsVo): void {
    this.sysType = tip.sys_type;
    MenuDataCenter.instance.delTipsIcon(tip.sys_type);
    // A system without a row in the table keeps the title that is already there.
    this.titleTxt.text = ConfigManager.getSysOpenLvConfig(tip.sys_type)?.systemName ?? this.titleTxt.text;
    this.tipsNull.visible = !tip.data;
    // Who has read this needn't be called to the arena's reports, too.
    if (this.sysType === ARENA_TYPE) ArenaDataCenter.instance.req_m_arena_op_tos(ArenaDataCenter.OP_TYPE_LOG);
    this.logs.parameter = this.sysType;
    // Sorted in a copy, because sort would reorder the tip's own data. Times 100, 300 and 200 come
    // out as 300, 200, 100.
    this.logs.array = [...(tip.data ?? [])].sort((a, b) => b.log_time - a.log_time);
  }

  private goToSystem(): void {
    // The arena has an event of its own for opening, the other systems go through SystemAccess.
    if (this.sysType === ARENA_TYPE) this.dispatchEvent(ModuleCommand.OPEN_ARENA_DIALOG);
    else if (this.sysType > 0) SystemAccess.gotoSystemPanelById(this.sysType);
    this.close();
  }
}
