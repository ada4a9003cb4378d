/*
 * Links the training's server messages, commands and dialogs. An answer from the server is first
 * stored in TrainingDataCenter and then announced by a command, so that screens which redraw on it
 * read the new state. The controller keeps no state itself; a change of day goes through
 * onNewDay().
 */
import { BaseController } from '#core/BaseController';
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { lateDialogs } from '#core/lateDialogs';
import { doings } from '#core/net/Doings';
import type { m_training_fight_toc } from '#modules/campaign/fight/fightMessages';
import { LineUpDataCenter } from '#modules/heroes/lineUp/LineUpDataCenter';
import { lineUpVariants } from '#modules/heroes/lineUp/LineUpEditors';
import { SocketCommand } from '#modules/SocketCommand';
import { keepCounted } from '#ui/redPoints/keepCounted';
import { LineUpTrainingDialog } from './dialog/LineUpTrainingDialog.ts';
import { TrainingDataCenter } from './TrainingDataCenter.ts';

/**
 * The dialogs come by a dynamic import, so their code isn't part of this module's own imports.
 */
const dialogs = lateDialogs(() => import('./dialogs.ts'));
// Runs when the module is loaded, before any controller exists.
lineUpVariants.set(GameConst.MATCH_TYPE_TRAINING, LineUpTrainingDialog);

/**
 * Asks for the instance at each call, because it is kept per role and shouldn't be held in a
 * constant.
 */
const training = () => TrainingDataCenter.instance;

/** Keeps the training as the server tells it, and opens its screens. */
export class TrainingController extends BaseController {
  protected override initModuleListeners(): void {
    const command = ModuleCommand;
    this.registerDialog(dialogs.TrainingNationDialog, command.OPEN_TRAINING_NATION_DIALOG);
    this.registerDialog(dialogs.TrainingDialog, command.OPEN_TRAINING_DIALOG);
    this.registerDialog(dialogs.TrainingFightDialog, command.OPEN_TRAINING_FIGHT_DIALOG);
    this.registerDialog(dialogs.TrainingRewardDialog, command.OPEN_TRAINING_REWARD_DIALOG);
    this.registerDialog(dialogs.TrainingTeamDialog, command.OPEN_TRAINING_TEAM_DIALOG);
    this.registerDialog(dialogs.TrainingRewardTipsView, command.OPEN_TRAINING_REWARD_TIPS_DIALOG);
    this.registerDialog(dialogs.EmpowermentDialog, command.OPEN_EMPOWERMENT_DIALOG);
    this.addEventListener(command.TRAINING_FIGHT_FINISH_INFO, this, (result: m_training_fight_toc) => {
      training().setTrainingVoUpdate(result);
      // The result may come when the player already looks at the passes again: they are drawn anew.
      this.dispatchEvent(command.TRAINING_INFO);
    });
    this.addEventListener(command.CHANGE_DAY, this, this.onNewDay);
    this.addEventListener(command.ASK_FOR_STATE, this, () => training().m_training_info_tos());
    // updateRed() does nothing until the first training info is there.
    keepCounted(this, () => training().updateRed());
    this.addEventListener(command.FIRST_MAP_ENTER, this, () => {
      LineUpDataCenter.instance.m_complete_lineup_get_tos(GameConst.MATCH_TYPE_TRAINING);
    });
  }

  protected override initNetListeners(): void {
    this.addSocketListener(SocketCommand.TRAINING_INFO, (info) => {
      // Stores before it announces: the other way round, listeners would draw the old passes.
      training().setTrainingInfo(info);
      this.dispatchEvent(ModuleCommand.TRAINING_INFO);
    });
    this.addSocketListener(SocketCommand.TRAINING_OPERATE, (answer) => {
      training().setTrainingOperate(answer);
      this.dispatchEvent(ModuleCommand.TRAINING_OPERATE_UPDATE);
    });
  }

  /**
   * A new day opens another nation. Closes the passes of the old one; the nations open when the player has finished
   * what he does above them.
   */
  private onNewDay(): void {
    // Without info there is nothing to correct: setTrainingInfo() works out the day itself when
    // the first answer comes.
    if (!training().info) return;
    // Sets the nation of the new day. With a cycle of 4, server day 5 gives ((5 − 1) % 4) + 1 = 1,
    // the first nation's turn again.
    training().updateDay();
    // Collected before anything is closed, since the list also decides below whether the nations
    // open.
    const ofOldDay = [dialogs.TrainingDialog, dialogs.TrainingFightDialog].filter((screen) => this.hasOpen(screen));
    for (const screen of ofOldDay) this.closeDialog(screen);
    // Whoever had neither screen open isn't led to the nations.
    if (ofOldDay.length > 0) doings.unasked(() => this.dispatchEvent(ModuleCommand.OPEN_TRAINING_NATION_DIALOG));
  }
}
