/*
 * Connects the hosting of wars with the rest of the client. At start-up it installs hooks through
 * which other modules ask about hosting, and ties commands to the dialogs. Server answers go the
 * other way: they are written into the `WarAutoDataCenter` of the war they name, which then
 * announces the change. An answer to an operation triggers a new request for the full state, so
 * the stored info always comes from `onInfo`.
 */
import { BaseController } from '#core/BaseController';
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { lateDialogs } from '#core/lateDialogs';
import type { Handler } from '#engine/core/Handler';
import { askInLegion } from '#modules/legion/family/askInLegion';
import { legionHooks } from '#modules/people/role/legionHooks';
import { SocketCommand } from '#modules/SocketCommand';
import { DataCenter } from '#modules/start/login/DataCenter';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { CsgdWarDataCenter } from '../csgdWar/CsgdWarDataCenter.ts';
import { askForLegion } from '../war/goToWar.ts';
import { warsHooks } from '../wars/warsHooks.ts';
import type { m_wars_role_auto_info_toc, m_wars_role_auto_op_toc } from '../wars/warsMessages.ts';
import type { WarTeamTask } from './dialog/WarAutoLineUpDialog.ts';
import { HostingObstacle, WarAutoDataCenter, WarAutoOperation } from './WarAutoDataCenter.ts';

/**
 * Loaded through a dynamic import. The one import from the dialogs above is a type and vanishes at
 * run time, so this module has no static dependency on them.
 */
const {
  CsgdWarAutoFamilyListDialog,
  WarAssembleLineUpDialog,
  WarAutoDialog,
  WarAutoLineUpDialog,
  WarAutoRebornDialog,
  WarAutoSetCityDialog2,
  WarCitySelectDialog,
} = lateDialogs(() => import('./dialogs.ts'));
const { MATCH_TYPE_WAR, MATCH_TYPE_KING_WAR } = GameConst;

/**
 * An operation without an entry here shows no tip.
 */
const successes: Readonly<Record<number, string>> = {
  [WarAutoOperation.Save]: '设置成功',
  [WarAutoOperation.Start]: '出征成功',
  [WarAutoOperation.Stop]: '托管结束',
};

const obstacles: Readonly<Record<number, string>> = {
  [HostingObstacle.InCamp]: '部队正在军团大营中待命，是否撤出大营并进行托管？',
  [HostingObstacle.Defending]: '部队正在防守城池，是否撤出并进行托管？',
};

/** Hosting: the server leads the player's teams in a war for him. */
export class WarAutoController extends BaseController {
  protected override initModuleListeners(): void {
    // `of` can be called detached because it names its class instead of using `this`. With `this`
    // inside it, the hooks below would fail.
    const hostOf = WarAutoDataCenter.of;
    legionHooks.isHosted = () => WarAutoDataCenter.instance.is_server_auto;
    warsHooks.isHosted = (warType) => hostOf(warType).is_server_auto;
    // Asking through this hook also shows the tip that orders are blocked, since `checkCanOp`
    // gives it by default.
    warsHooks.checkCanOp = (warType) => hostOf(warType).checkCanOp();
    // Gives 1 until the first info has arrived.
    warsHooks.singleForage = () => WarAutoDataCenter.instance.singleForage;
    // Known from the login on: while the server leads the teams, marches cost more and the player can't give orders.
    askInLegion(this, () => WarAutoDataCenter.instance.m_wars_role_auto_info_tos(MATCH_TYPE_WAR));
    this.addEventListener(ModuleCommand.ON_QUIT_FAMILY, this, this.closeDialogs);
    this.addEventListener(ModuleCommand.OPEN_WAR_AUTO_DIALOG, this, (isKingWar) => {
      if (DataCenter.myFamilyId > 0) this.openDialog(WarAutoDialog, isKingWar ? MATCH_TYPE_KING_WAR : MATCH_TYPE_WAR);
      else askForLegion();
    });
    // Only a missing war type falls back to the current one; a 0 would be kept.
    this.addEventListener(ModuleCommand.OPEN_CSGD_WAR_AUTO, this, (warType) =>
      this.openDialog(WarAutoDialog, warType ?? CsgdWarDataCenter.instance.warType),
    );
    // Opened from a hero who stands in a team of this war.
    this.addEventListener(ModuleCommand.OPEN_CROSSREALM_WAR_AUTO, this, () =>
      this.openDialog(WarAutoDialog, GameConst.MATCH_TYPE_CROSSREALM_WAR),
    );
    this.addEventListener(ModuleCommand.CLOSE_WAR_AUTO_DIALOG, this, this.closeDialog, [WarAutoDialog]);
    this.registerDialog(WarAutoSetCityDialog2, ModuleCommand.OPEN_WARAUTO_SET_CITY_DIALOG);
    this.registerDialog(CsgdWarAutoFamilyListDialog, ModuleCommand.OPEN_CSGD_WAR_AUTO_FAMILY_LIST_DIALOG);
    this.registerDialog(WarCitySelectDialog, ModuleCommand.OPEN_WAR_CITY_SELECT_DIALOG);
    this.registerDialog(WarAutoRebornDialog, ModuleCommand.OPEN_WARAUTO_REBORN_DIALOG);
    this.registerEditors();
  }

  private registerEditors(): void {
    const command = ModuleCommand;
    // The callback travels inside the task. When a team is saved, the editor runs it with the
    // line-up type and the hero ids, so the opener decides what happens to them.
    const edit = (
      type: typeof WarAutoLineUpDialog | typeof WarAssembleLineUpDialog,
      lineUpType: number,
      callback: Handler,
      warType: number,
    ) => this.openDialog(type, { lineUpType, callback, warType } satisfies WarTeamTask, { isModal: false });
    this.addEventListener(command.OPEN_WAR_AUTO_LINE_UP_DIALOG, this, (lineUpType, callback, warType) =>
      edit(WarAutoLineUpDialog, lineUpType, callback, warType),
    );
    // The rally editor is tied to the national war, so its command carries no war type.
    this.addEventListener(command.OPEN_WAR_ASSEMBLE_LINE_UP_DIALOG, this, (lineUpType, callback) =>
      edit(WarAssembleLineUpDialog, lineUpType, callback, MATCH_TYPE_WAR),
    );
    this.addEventListener(command.CLOSE_WAR_AUTO_LINE_UP_DIALOG, this, this.closeDialog, [WarAutoLineUpDialog]);
    this.addEventListener(command.CLOSE_WAR_ASSEMBLE_LINE_UP_DIALOG, this, this.closeDialog, [WarAssembleLineUpDialog]);
  }

  protected override initNetListeners(): void {
    this.addSocketListener(SocketCommand.WARS_ROLE_AUTO_INFO, this.onInfo);
    this.addSocketListener(SocketCommand.WARS_ROLE_AUTO_OP, this.onOperated);
  }

  private onInfo(info: m_wars_role_auto_info_toc): void {
    const hosting = WarAutoDataCenter.of(info.war_type);
    // The flag is set before the info is stored. If it changes, its own event goes out first,
    // while `forage` and the end time still come from the former info.
    hosting.is_server_auto = info.is_auto;
    hosting.setAutoInfo(info);
  }

  private onOperated(answer: m_wars_role_auto_op_toc): void {
    const { war_type, op_type } = answer;
    const success = successes[op_type];
    // Tests the text and not the operation, because `Save` is 0 and would count as false.
    if (success) TipsUtil.showTips(success);
    const hosting = WarAutoDataCenter.of(war_type);
    // Saving says nothing about who leads the teams, so the flag stays as it is. `Start` (1) sets
    // it to true, `Stop` (2) to false.
    if (op_type !== WarAutoOperation.Save) hosting.is_server_auto = op_type === WarAutoOperation.Start;
    // Ask until when the hosting lasts, and for the orders as they were saved.
    hosting.m_wars_role_auto_info_tos(war_type);
    this.dispatchEvent(ModuleCommand.UPDATE_CSGD_WAR_AUTO_SAVE, answer);
  }

  /** Tells why the server can't take over a team: the player first has to call it back himself. */
  onWarAutoFailed(reason: number): void {
    // Reasons other than 1 and 2 have no text and open nothing.
    const text = obstacles[reason];
    if (text) TipsUtil.showDialog(this, text);
  }
}
