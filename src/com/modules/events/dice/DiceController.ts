/*
 * Ties the commands and server messages of the dice board to its dialogs and data. State and
 * spoils are stored in `DiceDataCenter` first and then announced by events without a payload, so
 * listeners read the new values from there. The answer to a throw isn't stored: it travels as the
 * payload of its event.
 */
import { BaseController } from '#core/BaseController';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DispatchManager } from '#core/DispatchManager';
import { lateDialogs } from '#core/lateDialogs';
import { SocketCommand } from '#modules/SocketCommand';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { DiceDataCenter } from './DiceDataCenter.ts';
import { showGains } from './showGains.ts';

/**
 * The dialogs come through a dynamic import, so registering them below doesn't need their module
 * to be loaded yet.
 */
const {
  LimitTimeDiceTipDialog,
  LimitTimeDragonDiceTipDialog,
  LimitTimeDiceNPCListDialog,
  LimitTimeLineUpDiceDialog,
  LimitTimeUseGoodsDialog,
} = lateDialogs(() => import('./dialogs.ts'));

/** The dice board and the line-up that fights on it. */
export class DiceController extends BaseController {
  protected override initModuleListeners(): void {
    const command = ModuleCommand;
    // `CLOSE_DICE_TIP_DIALOG` isn't there to close the dialog: it tells that the dialog has closed.
    const closeEvent = command.OPEN_DICE_TIP_DIALOG;
    this.registerDialog(LimitTimeDiceTipDialog, command.OPEN_DICE_TIP_DIALOG, { closeEvent });
    this.registerDialog(LimitTimeDragonDiceTipDialog, command.OPEN_DRAGON_DICE_TIP_DIALOG);
    this.registerDialog(LimitTimeDiceNPCListDialog, command.OPEN_LIMIT_TIMEDICE_NPC_LIST_DIALOG);
    this.registerDialog(LimitTimeLineUpDiceDialog, command.OPEN_LIMIT_TIME_LINEUP_DICE_DIALOG);
    this.registerDialog(LimitTimeUseGoodsDialog, command.OPEN_LIMIT_TIME_USE_GOODS_DIALOG);
  }

  protected override initNetListeners(): void {
    this.addSocketListener(SocketCommand.DICE_INFO, (info) => {
      // Must come before the event, whose listeners read `info` back from the data center.
      DiceDataCenter.instance.info = info;
      this.dispatchEvent(ModuleCommand.ACTIVITY_DICE_INFO);
    });
    this.addSocketListener(SocketCommand.DICE_WALK, (walk) => {
      // If the player has left the board since, nobody hears the event, and the gains show at once.
      if (!DispatchManager.dispatchEvent(ModuleCommand.DICE_OPERATE_TOC, walk)) showGains(walk.gains);
    });
    this.addSocketListener(SocketCommand.DICE_SPOIL_INFO, (spoils) => {
      DiceDataCenter.instance.spoils = spoils;
      this.dispatchEvent(ModuleCommand.DICE_SPOIL_INFO_TOC);
    });
    this.addSocketListener(SocketCommand.DICE_SPOIL_OP, ({ op_type, equips }) => {
      if (op_type > 0) TipsUtil.showTips('操作成功');
      // Replaces the equips only of places whose `sn` is in the answer. The bag stays as it was,
      // which is why the line-up dialog asks for the whole state when it hears the event below.
      DiceDataCenter.instance.updateSpoils(equips);
      this.dispatchEvent(ModuleCommand.DICE_SPOIL_OP_TOC);
    });
  }
}
