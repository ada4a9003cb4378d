import type { p_hero } from '#core/net/sharedRecords';
import { LineUpHeroSelectView } from '#modules/heroes/lineUp/LineUpHeroSelectView';
import { MatchDataCenter } from '../MatchDataCenter.ts';

const isElsewhere = ({ hero_id }: p_hero) => MatchDataCenter.instance.otherTroopHeroes.includes(hero_id);

/** Heroes for one troop of a squad. Heroes of the other troops are veiled; reinforcements may fight as well. */
export class LineUpMatchHeroSelectView extends LineUpHeroSelectView {
  protected override isListed(): boolean {
    return true;
  }

  protected override get maxLineUpCount(): number {
    return MatchDataCenter.instance.troopSize;
  }

  override markOf(hero: p_hero): ReturnType<LineUpHeroSelectView['markOf']> {
    return isElsewhere(hero) ? { isVeiled: true } : super.markOf(hero);
  }

  /** A hero who keeps this one out, in another troop or in the same one. */
  protected override rivalOf(hero: p_hero): p_hero | null {
    return MatchDataCenter.instance.findRival(hero.hero_id) ?? super.rivalOf(hero);
  }

  protected override refusalOf(hero: p_hero): string {
    if (isElsewhere(hero)) return '该武将在其它阵容里!';
    const isFull = this.draft.staying.length >= this.maxLineUpCount;
    return isFull ? `只能上阵${this.maxLineUpCount}个武将` : super.refusalOf(hero);
  }

  protected override isAllowLineUp(hero: p_hero, chosen: readonly p_hero[]): boolean {
    const isFree = !isElsewhere(hero) && !MatchDataCenter.instance.findRival(hero.hero_id);
    return isFree && super.isAllowLineUp(hero, chosen);
  }
}
