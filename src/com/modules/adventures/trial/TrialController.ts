/*
 * Connects the trial tower's events and server messages with its dialogs. Server answers are filed
 * in TrialDataCenter, and screens then hear of them through an event or are addressed directly if
 * they are open. A fight result takes one of two ways, depending on whether the fight was played
 * or passed: a result dialog or a short tip. Passed fights are requested after a delay on the
 * engine's timer, which reset has to clear.
 */
import { BaseController } from '#core/BaseController';
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { LayerManager } from '#core/LayerManager';
import { lateDialogs } from '#core/lateDialogs';
import { engine } from '#engine/Engine';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { SocketCommand } from '#modules/SocketCommand';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { TrialAlertDialog } from './dialog/TrialAlertDialog.ts';
import { TrialDialog } from './dialog/TrialDialog.ts';
import { TrialDifficultDialg } from './dialog/TrialDifficultDialg.ts';
import { TrialFialDialog } from './dialog/TrialFialDialog.ts';
import { TrialSuccessDialog } from './dialog/TrialSuccessDialog.ts';
import { TrialSweepDialog } from './dialog/TrialSweepDialog.ts';
import { TrialDataCenter } from './TrialDataCenter.ts';
import type {
  m_climb_tower_fight_result_toc,
  m_climb_tower_info_toc,
  m_climb_tower_power_toc,
  m_climb_tower_sweep_toc,
} from './trialMessages.ts';

/**
 * These dialogs come through a dynamic import, so their code isn't loaded with the controller; the
 * ones imported above are.
 */
const extras = lateDialogs(() => import('./dialogs.ts'));

/** How long a boss's strike is shown before the server decides a fight without playing it. */
const strikeMs = 1000;

/**
 * For the tower, target_id is the pass and target_arg its difficulty, as TrialDataCenter's request
 * takes them.
 */
interface PassedFight {
  match_type: number;
  target_id: number;
  target_arg: number;
}

/** Files what the server says of the trial tower, and opens its screens. */
export class TrialController extends BaseController {
  protected override initModuleListeners(): void {
    const command = ModuleCommand;
    // Not registered like the dialogs below, because this event may lead back to a running fight
    // instead of opening the tower.
    this.addEventListener(command.OPEN_TRIAL_DIALOG, this, this.openTower);
    this.addEventListener(command.CLOSE_TRIAL_DIALOG, this, () => this.closeDialog(TrialDialog));
    this.registerDialog(TrialDifficultDialg, command.OPEN_TRIAL_DIFFICULT_DIALOG);
    this.registerDialog(TrialAlertDialog, command.OPEN_TRIAL_ALERT_DIALOG);
    this.registerDialog(TrialSuccessDialog, command.OPEN_TRIAL_SUCCESS_DIALOG);
    this.registerDialog(TrialFialDialog, command.OPEN_TRIAL_FAIL_DIALOG);
    this.registerDialog(TrialSweepDialog, command.OPEN_TRIAL_SWEEP_DIALOG);
    this.registerDialog(extras.TrialRewardDialog, command.OPEN_TRIAL_GET_REWARD_DIALOG);
    this.registerDialog(extras.TrialBuffDialog, command.OPEN_TRIAL_BUFF_DIALOG);
    this.registerDialog(extras.TrialShowRewardDialog, command.OPEN_TRIAL_SHOW_REWARD_DIALOG);
    this.registerDialog(extras.TrialSkillDialog, command.OPEN_TRIAL_SKILL_DIALOG);
    // No dialog of its own stands behind this event: showResult chooses between the one for
    // success and the one for failure.
    this.addEventListener(command.OPEN_TRIAL_RESULT_DIALOG, this, this.showResult);
    this.addEventListener(command.REQUEST_START_FIGHT_PASS, this, this.decideFight);
  }

  protected override initNetListeners(): void {
    this.addSocketListener(SocketCommand.CLIMB_TOWER_INFO, this.onInfo);
    this.addSocketListener(SocketCommand.CLIMB_TOWER_FIGHT_RESULT, this.onFightResult);
    this.addSocketListener(SocketCommand.CLIMB_TOWER_SWEEP, this.onSweep);
    this.addSocketListener(SocketCommand.CLIMB_TOWER_POWER, this.onPower);
    this.addSocketListener(SocketCommand.CLIMB_TOWER_REWARD, () => this.closeDialog(extras.TrialRewardDialog));
    this.addSocketListener(SocketCommand.CLIMB_TOWER_ATTR, ({ star }) => {
      TipsUtil.showTips('领取BUFF成功');
      // The effect plays only if the bonus dialog is still open; the tip above appears either way.
      this.openedDialog(extras.TrialBuffDialog)?.ShowBuffEffect(star);
    });
    this.addSocketListener(SocketCommand.CLIMB_TOWER_RESET, () => TipsUtil.showTips('重置成功'));
  }

  override reset(): void {
    // A passed fight may still be waiting for its second to end; without this it would be
    // requested after the reset.
    engine.timer.clear(this, this.sendFight);
    // The flag is static and isn't replaced along with a role's own data, so it has to be cleared
    // by hand.
    TrialDataCenter.isShowSweep = false;
  }

  // ---- screens ----

  /**
   * Opens the tower, or leads back to a fight in it that the player has left. From a result he always comes to the
   * tower.
   */
  private openTower(param: unknown = null): void {
    // Both true and 1 mark a caller that comes from a result.
    const comesFromResult = param === true || param === 1;
    // When rebackFight reports true the player is led back to his fight, and the tower must not
    // open as well.
    if (!comesFromResult && LayerManager.rebackFight(GameConst.MATCH_TYPE_CLIMB_TOWER)) return;
    this.openDialog(TrialDialog, null, { isModal: false });
  }

  private showResult(): void {
    const { startInfo: result } = TrialDataCenter.instance;
    // Until a fight result has been filed there is nothing to show.
    if (!result) return;
    const { OPEN_TRIAL_SUCCESS_DIALOG, OPEN_TRIAL_FAIL_DIALOG } = ModuleCommand;
    this.dispatchEvent(result.is_success ? OPEN_TRIAL_SUCCESS_DIALOG : OPEN_TRIAL_FAIL_DIALOG, result);
  }

  private decideFight(fight: PassedFight): void {
    // The fight travels along as the timer's argument, so sendFight needs no field to remember it.
    engine.timer.once(strikeMs, this, this.sendFight, [fight]);
  }

  private sendFight({ match_type, target_id, target_arg }: PassedFight): void {
    TrialDataCenter.instance.m_fight_start_pass_tos(match_type, target_id, target_arg);
  }

  // ---- what the server says ----

  private onInfo(info: m_climb_tower_info_toc): void {
    // Filed before the events go out, since listeners read the new state from the data centre.
    TrialDataCenter.instance.SetInfo(info);
    this.dispatchEvent(ModuleCommand.UPDATE_TRIAL_INFO);
    this.dispatchEvent(ModuleCommand.UPDATE_TRIAL_INFO_DIALOG);
    // With 2 of 2 resets used the tower's red dot is set to 0; with 1 of 2 it is left as it is.
    const hasNoReset = info.reset_times === info.max_reset_times;
    if (hasNoReset) RedPointMgr.ins.SetRedData(PanelEventConstants.TRIAL, 0, 0);
  }

  private onFightResult(result: m_climb_tower_fight_result_toc): void {
    // Has to come first: showResult takes the result from the data centre and not from an
    // argument.
    TrialDataCenter.instance.startInfo = result;
    // The dialog may still be open behind the warning: after the victory it has nothing to ask.
    if (result.is_success) this.closeDialog(TrialDifficultDialg);
    // A fight that was played ends in a result dialog. A passed one gives only a tip: the goods
    // won after a victory, a line of text after a defeat.
    if (!result.is_fight_pass) this.showResult();
    else if (result.is_success) TipsUtil.showGoodsListTip(GoodsVO.GetPItemToVos(result.rewards));
    else TipsUtil.showTips('挑战失败');
  }

  /** Only files the answer: the tower shows the sweep with the next state. */
  private onSweep(result: m_climb_tower_sweep_toc): void {
    // No event is raised here: flag and result wait until the next info message makes onInfo
    // announce a new state.
    TrialDataCenter.isShowSweep = true;
    TrialDataCenter.instance.sweepInfo = result;
  }

  private onPower(answer: m_climb_tower_power_toc): void {
    // The answer isn't stored, so it is dropped when the difficulty dialog has been closed in the
    // meantime.
    this.openedDialog(TrialDifficultDialg)?.UpdatePower(answer);
  }
}
