import { LineUpDialog, type LineUpTask } from '../../lineUp/LineUpDialog.ts';
import { placeCount } from '../../lineUp/LineUpDraft.ts';
import type { LineUpHeroSelectView } from '../../lineUp/LineUpHeroSelectView.ts';
import { LineUpWarAutoSelectView } from '../view/LineUpWarAutoSelectView.ts';

export interface WarTeamTask extends LineUpTask {
  /** Nobody marches with two teams of the same war. */
  readonly warType: number;
}

/** Arranges one of the war's teams, and hands it to whoever has asked for it. */
export class WarAutoLineUpDialog extends LineUpDialog {
  declare protected task: WarTeamTask;

  protected override initUI(): void {
    super.initUI();
    this.btnOk.label = '确 定';
  }

  /** A new team begins without heroes. */
  protected override get startingLineUp(): readonly number[] {
    return this.savedLineUp;
  }

  protected override createHeroSelect(): LineUpHeroSelectView {
    const heroes = new LineUpWarAutoSelectView(this.draft);
    heroes.setTask(this.task);
    return heroes;
  }

  protected override get leastHeroes(): number {
    return placeCount;
  }

  protected override confirm(): void {
    this.task.callback?.runWith([this.lineUpType, [...this.draft.heroIds]]);
    this.close();
  }
}
