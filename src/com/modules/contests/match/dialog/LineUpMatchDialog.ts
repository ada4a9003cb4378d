/*
 * Adapts the shared team dialog to squads: the troops and the edited index live in
 * `MatchDataCenter`, where its checks for heroes in other troops read them too.
 */
import type { LineUpHeroSelectView } from '#modules/heroes/lineUp/LineUpHeroSelectView';
import { TeamLineUpDialog, type TeamsInWork } from '#modules/heroes/lineUp/TeamLineUpDialog';
import { MatchDataCenter } from '../MatchDataCenter.ts';
import { LineUpMatchHeroSelectView } from '../view/LineUpMatchHeroSelectView.ts';

/** Arranges one troop of a squad. */
export class LineUpMatchDialog extends TeamLineUpDialog {
  protected override get inWork(): TeamsInWork {
    const { troops: teams, troopIndex: index } = MatchDataCenter.instance;
    return { teams, index };
  }

  protected override choose(troopIndex: number): void {
    MatchDataCenter.instance.troopIndex = troopIndex;
  }

  protected override createHeroSelect(): LineUpHeroSelectView {
    return new LineUpMatchHeroSelectView(this.draft);
  }

  /**
   * A troop must be full: the third, with index 2, needs three heroes.
   */
  protected override get leastHeroes(): number {
    return MatchDataCenter.instance.troopSize;
  }
}
