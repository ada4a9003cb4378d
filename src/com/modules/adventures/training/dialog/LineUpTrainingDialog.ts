/*
 * Adapts the shared team editor to the training. The teams and the index of the edited one come
 * from the training data centre, where the screen with both teams stores its working list, so no
 * copy is kept here.
 */
import { placeCount } from '#core/constants/lineUpPlaces';
import type { LineUpHeroSelectView } from '#modules/heroes/lineUp/LineUpHeroSelectView';
import { TeamLineUpDialog, type TeamsInWork } from '#modules/heroes/lineUp/TeamLineUpDialog';
import { TrainingDataCenter } from '../TrainingDataCenter.ts';
import { LineUpTrainingHeroSelectView } from '../view/LineUpTrainingHeroSelectView.ts';

/** Arranges one of the two training teams. */
export class LineUpTrainingDialog extends TeamLineUpDialog {
  protected override get inWork(): TeamsInWork {
    const { teamList: teams, teamIndex: index } = TrainingDataCenter.instance;
    return { teams, index };
  }

  protected override choose(teamIndex: number): void {
    TrainingDataCenter.instance.teamIndex = teamIndex;
  }

  protected override createHeroSelect(): LineUpHeroSelectView {
    return new LineUpTrainingHeroSelectView(this.draft);
  }

  /**
   * A team needs as many heroes as there are places.
   */
  protected override get leastHeroes(): number {
    return placeCount;
  }
}
