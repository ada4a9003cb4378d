/*
 * The line-up editor, adapted to a training team. It reads the team from TrainingDataCenter, where
 * the screen of the teams has put its unsaved state, and sends the result back as an event instead
 * of to the server. The index of the team must be set before the base class opens, because all
 * that it asks for depends on it.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { TipsUtil } from '#ui/TipsUtil';
import { LineUpDialog } from '../../lineUp/LineUpDialog.ts';
import { placeCount } from '../../lineUp/LineUpDraft.ts';
import type { LineUpHeroSelectView } from '../../lineUp/LineUpHeroSelectView.ts';
import { TrainingDataCenter } from '../TrainingDataCenter.ts';
import { LineUpTrainingHeroSelectView } from '../view/LineUpTrainingHeroSelectView.ts';

/** Arranges one of the two training teams, and hands it back to their screen, which saves both. */
export class LineUpTrainingDialog extends LineUpDialog {
  protected override initUI(): void {
    super.initUI();
    this.btnOk.label = '确 定';
  }

  /** Opened for a team, from 0. */
  override onOpen(teamIndex: unknown): void {
    // Anything but a number leaves the team chosen last.
    if (typeof teamIndex === 'number') TrainingDataCenter.instance.teamIndex = teamIndex;
    super.onOpen(null);
  }

  /** As its screen has it now, saved or not. */
  protected override get savedLineUp(): readonly number[] {
    const { teamList, teamIndex } = TrainingDataCenter.instance;
    return teamList[teamIndex] ?? [];
  }

  protected override get startingLineUp(): readonly number[] {
    // The draft starts as the team is now, so confirming without a change finds both equal.
    return this.savedLineUp;
  }

  protected override createHeroSelect(): LineUpHeroSelectView {
    return new LineUpTrainingHeroSelectView(this.draft);
  }

  protected override get leastHeroes(): number {
    // A training team has to be full: no place may stay empty.
    return placeCount;
  }

  protected override confirm(): void {
    // An unchanged team is not sent back, since the receiving screen would take it for an edit.
    if (!this.draft.equals(this.savedLineUp)) {
      const { teamIndex } = TrainingDataCenter.instance;
      TipsUtil.showTips('操作成功');
      // The ids are copied, so the receiver doesn't share the draft's own list.
      const team = { matchType: this.lineUpType, teamIndex, heroids: [...this.draft.heroIds] };
      this.dispatchEvent(ModuleCommand.UPDATE_SQUAD_LINEUP, team);
    }
    this.close();
  }
}
