/*
 * Ties the skill dialogs to module commands, so that code which wants one dispatches a command and
 * needn't import the dialog class.
 */
import { BaseController } from '#core/BaseController';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { SkillActiveOrLvUpDialog } from './dialog/SkillActiveOrLvUpDialog.ts';
import { SkillDetailTipOnlySimpleDescDialog } from './dialog/SkillDetailTipOnlySimpleDescDialog.ts';
import { SkillDetailTipOnlySimpleLevelDescDialog } from './dialog/SkillDetailTipOnlySimpleLevelDescDialog.ts';
import { SkillDetailTipDialog } from './SkillDetailTipDialog.ts';

/** Opens the dialogs that explain skills, and those that celebrate new ones. */
export class SkillController extends BaseController {
  protected override initModuleListeners(): void {
    const command = ModuleCommand;
    // SkillDataCenter names this command once for each skill that was learnt or rose, and passes a
    // SkillActiveOrLvUpVo, so the dialog has to accept that shape.
    this.registerDialog(SkillActiveOrLvUpDialog, command.OPEN_SKILL_ACTIVE_OR_LV_UP_DIALOG);
    this.registerDialog(SkillDetailTipDialog, command.OPEN_SKILL_DETAIL_DIALOG);
    this.registerDialog(SkillDetailTipOnlySimpleDescDialog, command.OPEN_SKILL_DETAIL_ONLY_SIMPLE_DESC_DIALOG);
    this.registerDialog(
      SkillDetailTipOnlySimpleLevelDescDialog,
      command.OPEN_SKILL_DETAIL_ONLY_SIMPLE_LEVEL_DESC_DIALOG,
    );
  }
}
