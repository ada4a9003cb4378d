import { ModuleCommand } from '#core/constants/ModuleCommand';
import { TipsUtil } from '#ui/TipsUtil';
import { LineUpDialog } from '../../lineUp/LineUpDialog.ts';
import type { LineUpHeroSelectView } from '../../lineUp/LineUpHeroSelectView.ts';
import { MatchDataCenter } from '../MatchDataCenter.ts';
import { LineUpMatchHeroSelectView } from '../view/LineUpMatchHeroSelectView.ts';

/** Arranges one troop of a squad, and hands it back to the squad's screen, which saves all three. */
export class LineUpMatchDialog extends LineUpDialog {
  protected override initUI(): void {
    super.initUI();
    this.btnOk.label = '确 定';
  }

  /** Opened for a troop, from 0. */
  override onOpen(troopIndex: unknown): void {
    if (typeof troopIndex === 'number') MatchDataCenter.instance.troopIndex = troopIndex;
    super.onOpen(null);
  }

  /** As its screen has it now, saved or not. */
  protected override get savedLineUp(): readonly number[] {
    const { troops, troopIndex } = MatchDataCenter.instance;
    return troops[troopIndex] ?? [];
  }

  protected override get startingLineUp(): readonly number[] {
    return this.savedLineUp;
  }

  protected override createHeroSelect(): LineUpHeroSelectView {
    return new LineUpMatchHeroSelectView(this.draft);
  }

  protected override get leastHeroes(): number {
    return MatchDataCenter.instance.troopSize;
  }

  protected override confirm(): void {
    if (!this.draft.equals(this.savedLineUp)) {
      const { troopIndex: teamIndex } = MatchDataCenter.instance;
      const troop = { matchType: this.lineUpType, teamIndex, heroids: [...this.draft.heroIds] };
      this.dispatchEvent(ModuleCommand.UPDATE_SQUAD_LINEUP, troop);
    }
    TipsUtil.showTips('操作成功');
    this.close();
  }
}
