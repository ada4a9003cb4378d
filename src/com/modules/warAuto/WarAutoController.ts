/*
 * Keeps the player's hosted wars in step with the server. Answers from the socket go into
 * `WarAutoDataCenter`, whose setters tell the open screens; the hooks filled here let other
 * modules ask about hosting without importing this one. The national war and the king war share a
 * single state there, so the last message about either of them counts, and messages about other
 * wars are dropped.
 */
import { BaseController } from '#core/BaseController';
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { lateDialogs } from '#core/lateDialogs';
import type { Handler } from '#engine/core/Handler';
import { TipsUtil } from '#ui/TipsUtil';
import { SocketCommand } from '../SocketCommand.ts';
import { warsHooks } from '../wars/warsHooks.ts';
import type { m_wars_role_auto_info_toc, m_wars_role_auto_op_toc } from '../wars/warsMessages.ts';
import type { WarTeamTask } from './dialog/WarAutoLineUpDialog.ts';
import { WarAutoDataCenter, WarAutoOperation } from './WarAutoDataCenter.ts';

const { WarAutoDialog, WarAutoLineUpDialog } = lateDialogs(() => import('./dialogs.ts'));
const { MATCH_TYPE_WAR, MATCH_TYPE_KING_WAR } = GameConst;
const ownWars: readonly number[] = [MATCH_TYPE_WAR, MATCH_TYPE_KING_WAR];
/**
 * Looked up at each call, since the instance belongs to the role and not to this module.
 */
const data = () => WarAutoDataCenter.instance;

const successes: Readonly<Record<number, string>> = {
  [WarAutoOperation.Save]: '设置成功',
  [WarAutoOperation.Start]: '出征成功',
  [WarAutoOperation.Stop]: '托管结束',
};

/** The server fights the national war and the king war for the player. */
export class WarAutoController extends BaseController {
  protected override initModuleListeners(): void {
    const isHosted = (warType: number) => ownWars.includes(warType) && data().is_server_auto;
    warsHooks.isHosted = isHosted;
    // 0 stands both for a war that isn't hosted and for an end that isn't known yet.
    warsHooks.hostedUntil = (warType) => (isHosted(warType) ? data().getAutoEndTime() : 0);
    warsHooks.singleForage = () => data().singleForage;
    this.registerDialog(WarAutoDialog, ModuleCommand.OPEN_WAR_AUTO_DIALOG);
    this.addEventListener(
      ModuleCommand.OPEN_WAR_AUTO_LINE_UP_DIALOG,
      this,
      (lineUpType: number, callback: Handler | null, warType = MATCH_TYPE_WAR) =>
        this.baseOpenDialog(WarAutoLineUpDialog, false, { lineUpType, callback, warType } satisfies WarTeamTask),
    );
  }

  protected override initNetListeners(): void {
    this.addSocketListener(SocketCommand.WARS_ROLE_AUTO_INFO, this.onInfo);
    this.addSocketListener(SocketCommand.WARS_ROLE_AUTO_OP, this.onOperated);
  }

  private onInfo(info: m_wars_role_auto_info_toc): void {
    if (!ownWars.includes(info.war_type)) return;
    // The flag goes first: `setAutoInfo` then announces the new record when both already agree.
    data().is_server_auto = info.is_auto;
    data().setAutoInfo(info);
  }

  private onOperated(answer: m_wars_role_auto_op_toc): void {
    const { war_type, op_type } = answer;
    if (!ownWars.includes(war_type)) return;
    const success = successes[op_type];
    if (success) TipsUtil.showTips(success);
    // Saving settings neither starts nor ends the hosting, so it leaves the flag as it is.
    if (op_type !== WarAutoOperation.Save) data().is_server_auto = op_type === WarAutoOperation.Start;
    this.dispatchEvent(ModuleCommand.UPDATE_CSGD_WAR_AUTO_SAVE, answer);
  }
}
