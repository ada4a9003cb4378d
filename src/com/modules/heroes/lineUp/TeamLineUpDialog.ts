import { ModuleCommand } from '#core/constants/ModuleCommand';
import type { Savable } from '#ui/dialogs/unsaved';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { LineUpDialog, type LineUpParam, question } from './LineUpDialog.ts';

/** The teams of a screen as they are now, saved or not, and the one that is edited. */
export interface TeamsInWork {
  readonly teams: readonly (readonly number[])[];
  readonly index: number;
}

/** Arranges one of several teams, and hands it back to their screen, which saves them all. */
export abstract class TeamLineUpDialog extends LineUpDialog {
  protected abstract get inWork(): TeamsInWork;
  protected abstract choose(teamIndex: number): void;

  protected override initUI(): void {
    super.initUI();
    this.btnOk.label = '确 定';
  }

  /** `teamIndex` is the place of the team, from 0. */
  override onOpen(teamIndex: LineUpParam | null = null): void {
    if (typeof teamIndex === 'number') this.choose(teamIndex);
    super.onOpen(null);
  }

  protected override get savedLineUp(): readonly number[] {
    const { teams, index } = this.inWork;
    return teams[index] ?? [];
  }

  protected override get startingLineUp(): readonly number[] {
    return this.savedLineUp;
  }

  protected override confirm(): void {
    if (!this.draft.equals(this.savedLineUp)) this.changeTo([...this.draft.heroIds]).save();
    TipsUtil.showTips('操作成功');
    this.close();
  }

  protected override changeTo(heroids: number[]): Savable {
    const team = { matchType: this.lineUpType, teamIndex: this.inWork.index, heroids };
    return { question, save: () => this.dispatchEvent(ModuleCommand.UPDATE_SQUAD_LINEUP, team) };
  }
}
