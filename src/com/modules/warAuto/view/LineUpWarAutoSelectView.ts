import type { p_hero } from '#core/net/sharedRecords';
import { StringUtil } from '#core/util/StringUtil';
import { HeroDataCenter } from '../../hero/HeroDataCenter.ts';
import type { LineUpDraft } from '../../lineUp/LineUpDraft.ts';
import { LineUpHeroSelectView } from '../../lineUp/LineUpHeroSelectView.ts';
import { WarAutoDataCenter } from '../WarAutoDataCenter.ts';

/** Heroes for one of the war's teams. Nobody marches with two of them. */
export class LineUpWarAutoSelectView extends LineUpHeroSelectView {
  /** The line-up that is arranged: its own heroes are free. */
  lineUpType!: number;

  protected override initData(draft: LineUpDraft): void {
    super.initData(draft);
    this.lineUpType = 0;
  }

  /** The number of another team in which a hero marches; 0 for none. */
  private otherTeamOf({ hero_id }: p_hero): number {
    const lineUp = WarAutoDataCenter.instance.getHeroTeamLineUpType(hero_id);
    return lineUp < 0 || lineUp === this.lineUpType ? 0 : lineUp - HeroDataCenter.LINE_UP_WAR_AUTO + 1;
  }

  override markOf(hero: p_hero): ReturnType<LineUpHeroSelectView['markOf']> {
    const team = this.otherTeamOf(hero);
    return team > 0 ? { isVeiled: true, note: `队伍${StringUtil.numberToCN(team)}` } : super.markOf(hero);
  }

  protected override refusalOf(hero: p_hero): string {
    const team = this.otherTeamOf(hero);
    return team > 0 ? `该武将在队伍${StringUtil.numberToCN(team)}中` : super.refusalOf(hero);
  }

  protected override isAllowLineUp(hero: p_hero, chosen: readonly p_hero[]): boolean {
    return this.otherTeamOf(hero) === 0 && super.isAllowLineUp(hero, chosen);
  }
}
