/*
 * Connects module events with the tools for making and testing the game, and handles the server's
 * answers to their commands. Some dialogs pass a check of the player's rights each time they are
 * asked for, while others open for everybody. The floating info view is kept here, because the
 * same event switches it on and off and a reset has to remove it.
 */
import { type AnyDialog, BaseController } from '#core/BaseController';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import type { EventName } from '#core/EventData';
import { LayerManager } from '#core/LayerManager';
import { lateDialogs } from '#core/lateDialogs';
import { faults } from '#engine/core/faults';
import { SocketCommand } from '#modules/SocketCommand';
import { DataCenter } from '#modules/start/login/DataCenter';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { canOpenGmDialog } from './CmdDataCenter.ts';
import { startHotKeys } from './hotKeys.ts';
import type { m_gmcmd_do_toc } from './makersToolsMessages.ts';
import { reportResources } from './reportResources.ts';
import { TestInfoDialog } from './TestInfoDialog.ts';

const isForAll = false;
/**
 * The dialogs sit behind a dynamic import, so their code loads apart from this controller.
 * TestInfoDialog is imported directly, since switchInfo creates it on the spot.
 */
const tools = lateDialogs(() => import('./dialogs.ts'), isForAll);

/** Asks the client to report an error, to see whether the report arrives. */
const testError = 'test_error';

/** The tools of those who make and test the game. */
export class CmdController extends BaseController {
  /**
   * Null while the view is off. It may also hold a view that was destroyed elsewhere, which counts
   * as off.
   */
  private info: TestInfoDialog | null = null;

  protected override initModuleListeners(): void {
    this.registerTool(tools.CmdDialog, ModuleCommand.OPEN_CMD_DIALOG);
    this.registerTool(tools.GmShopDialog, ModuleCommand.OPEN_GM_SHOP_DIALOG);
    this.registerTool(tools.GmShopBuyTipDialog, ModuleCommand.REQUEST_GM_SHOP_BUY);
    this.registerTool(tools.BattleEditorDialog2, ModuleCommand.OPEN_BATTLE_EDITOR_DIALOG);
    this.registerTool(tools.SkEditorDialog, ModuleCommand.OPEN_SKELETON_EDITOR_DIALOG);
    this.registerTool(tools.SkEditorSingleAniDialog, ModuleCommand.OPEN_SKELETON_EDITOR_SINGLE_ANI_DIALOG);
    // Testers open these in every build.
    this.registerDialog(tools.CctDialog, ModuleCommand.OPEN_CCT_DIALOG);
    this.registerDialog(tools.TestDialog, ModuleCommand.OPEN_TEST_DIALOG);
    this.registerDialog(tools.CmdSoundTestDialog, ModuleCommand.OPEN_SOUND_TEST_DIALOG);
    this.addEventListener(ModuleCommand.OPEN_TEST_INFO_DIALOG, this, this.switchInfo);
    this.addEventListener(ModuleCommand.TEST_RES, this, reportResources);
    this.addEventListener(ModuleCommand.FIRST_MAP_ENTER, this, startHotKeys);
  }

  protected override initNetListeners(): void {
    this.addSocketListener(SocketCommand.GMCMD_DO, this.onAnswer);
  }

  /**
   * The right is checked when the event comes and not on registration, so a change of it takes
   * effect at once. Without the right the event does nothing.
   */
  private registerTool(type: AnyDialog, event: EventName): void {
    this.addEventListener(event, this, (param: unknown = null) => {
      if (canOpenGmDialog()) this.openDialog(type, param);
    });
  }

  /**
   * An empty result shows nothing.
   */
  private onAnswer({ result }: m_gmcmd_do_toc): void {
    if (result === testError) faults.report(new TypeError('测试报错，请忽略'));
    else if (result) TipsUtil.showTips(result);
  }

  private switchInfo(): void {
    const { info } = this;
    // Cleared in either case: after a live view is destroyed nothing stays behind, and a destroyed
    // one makes room for a new one in the same call.
    this.info = null;
    if (info && !info.destroyed) info.destroy();
    else if (DataCenter.user && canOpenGmDialog()) this.info = LayerManager._layer_top.addChild(new TestInfoDialog());
  }

  override reset(): void {
    this.info?.destroy();
    this.info = null;
  }
}
