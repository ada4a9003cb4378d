/*
 * Keeps heroes of the other training team from being picked: a single test by hero id decides the
 * mark, the refusal text and the permission, and heroes who pass it are left to the base class.
 */
import type { p_hero } from '#core/net/sharedRecords';
import { LineUpHeroSelectView } from '#modules/heroes/lineUp/LineUpHeroSelectView';
import { TrainingDataCenter } from '../TrainingDataCenter.ts';

const isElsewhere = ({ hero_id }: p_hero) => TrainingDataCenter.instance.isOtherTroopId(hero_id);

/** Heroes for a training team. Those of the other team are marked, as nobody fights in both. */
export class LineUpTrainingHeroSelectView extends LineUpHeroSelectView {
  override markOf(hero: p_hero): ReturnType<LineUpHeroSelectView['markOf']> {
    if (!isElsewhere(hero)) return super.markOf(hero);
    const team = TrainingDataCenter.instance.getOtherTeamIndex(hero.hero_id);
    return { isVeiled: true, badge: `lineup/team_s_${team}.png` };
  }

  protected override refusalOf(hero: p_hero): string {
    return isElsewhere(hero) ? '该武将在其它阵容里!' : super.refusalOf(hero);
  }

  protected override isAllowLineUp(hero: p_hero, chosen: readonly p_hero[]): boolean {
    // Both tests must agree, so this view can only narrow the base rules, never widen them.
    return !isElsewhere(hero) && super.isAllowLineUp(hero, chosen);
  }
}
