/*
 * Connects the quiz with the server and the rest of the client. It ties three dialogs to the
 * commands that open them, and turns the server's messages into changes of ExamActDataCenter. The
 * data is stored first and the event goes out afterwards, so whoever listens already reads the new
 * state. The dialogs come from one lazy import.
 */
import { BaseController } from '#core/BaseController';
import { ActBigType } from '#core/constants/ActBigType';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { lateDialogs } from '#core/lateDialogs';
import { SocketCommand } from '#modules/SocketCommand';
import { keepCounted } from '#ui/redPoints/keepCounted';
import { askWhileRunning } from '../timeActivity/askWhileRunning.ts';
import { ExamActDataCenter } from './ExamActDataCenter.ts';

const { ExamActDialog, ExamActAnswerDialog, ExamActRewardsDialog } = lateDialogs(() => import('./dialogs.ts'));

/** Keeps the quiz as the server tells it, and opens its dialogs. */
export class ExamActController extends BaseController {
  protected override initModuleListeners(): void {
    this.registerDialog(ExamActDialog, ModuleCommand.OPEN_EXAM_ACT_DIALOG);
    this.registerDialog(ExamActAnswerDialog, ModuleCommand.OPEN_EXAM_ACT_ANSWER_DIALOG);
    this.registerDialog(ExamActRewardsDialog, ModuleCommand.OPEN_EXAM_ACT_REWARDS_DIALOG);
    askWhileRunning(this, ActBigType.EXAM_ACT);
    keepCounted(this, () => ExamActDataCenter.instance.setRedpoint());
  }

  protected override initNetListeners(): void {
    this.addSocketListener(SocketCommand.ACTIVITY_EXAM_LIST, (list) => {
      ExamActDataCenter.instance.setList(list);
      this.dispatchEvent(ModuleCommand.ACTIVITY_EXAM_INFO_TOC);
    });
    this.addSocketListener(SocketCommand.ACTIVITY_GIFT, (gifts) => {
      ExamActDataCenter.instance.setGifts(gifts);
      this.dispatchEvent(ModuleCommand.ACTIVITY_EXAM_INFO_TOC);
    });
    this.addSocketListener(SocketCommand.ACTIVITY_EXAM_ANSWER, (answer) => {
      // A result that arrives before a list has nothing to change. setResult then returns false,
      // and the event is left out, so no dialog moves on because of it.
      if (ExamActDataCenter.instance.setResult(answer)) this.dispatchEvent(ModuleCommand.ACTIVITY_EXAM_ANSWER_TOC);
    });
  }
}
