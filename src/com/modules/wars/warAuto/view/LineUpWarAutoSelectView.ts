import type { p_hero } from '#core/net/sharedRecords';
import { HeroDataCenter } from '#modules/heroes/hero/HeroDataCenter';
import type { LineUpDraft } from '#modules/heroes/lineUp/LineUpDraft';
import { LineUpHeroSelectView } from '#modules/heroes/lineUp/LineUpHeroSelectView';
import type { WarState } from '../../wars/WarState.ts';
import type { WarTeams } from '../../wars/WarTeams.ts';

/** The heroes for one of the player's teams in a war. Each can stand in one team only. */
export class LineUpWarAutoSelectView extends LineUpHeroSelectView {
  private teams!: WarTeams | null;
  protected lineUpType!: number;
  /** Whether marches cost stamina in this war. */
  private isTiring!: boolean;

  protected override initData(draft: LineUpDraft): void {
    super.initData(draft);
    this.teams = null;
    this.lineUpType = 0;
    this.isTiring = false;
  }

  /** Takes the line-up that is being arranged: its own heroes don't count as taken. */
  arrange({ teams, type }: WarState, lineUpType: number): void {
    this.teams = teams;
    this.isTiring = type.isCrossServer;
    this.lineUpType = lineUpType;
    this.listAnew();
  }

  /** Removes heroes who have been put into another team meanwhile. */
  override updateHeroes(): void {
    for (const hero of HeroDataCenter.instance.heroesOf(this.draft.fielded)) {
      if (this.otherTeamOf(hero)) this.draft.remove(hero.hero_id);
    }
    super.updateHeroes();
  }

  /** The name of another team in which a hero marches; empty for none. */
  protected otherTeamOf({ hero_id }: p_hero): string {
    const { teams, lineUpType } = this;
    const team = teams?.list.find(({ hero_list }) => hero_list.includes(hero_id));
    return team && team.team_id !== teams!.typeToTeamId.get(lineUpType) ? teams!.nameOf(team.team_id) : '';
  }

  /** Heroes without a team come first. */
  protected override findHeroes(): p_hero[] {
    const heroes = super.findHeroes();
    const isBusy = (hero: p_hero) => this.otherTeamOf(hero) !== '';
    return [...heroes.filter((hero) => !isBusy(hero)), ...heroes.filter(isBusy)];
  }

  override markOf(hero: p_hero): ReturnType<LineUpHeroSelectView['markOf']> {
    const note = this.otherTeamOf(hero);
    const stamina = this.isTiring ? this.teams?.staminaNote(hero.hero_id) : '';
    return { ...(note ? { isVeiled: true, note } : super.markOf(hero)), stamina };
  }

  protected override refusalOf(hero: p_hero): string {
    const team = this.otherTeamOf(hero);
    return team ? `该武将在${team}中` : super.refusalOf(hero);
  }

  protected override isAllowLineUp(hero: p_hero, chosen: readonly p_hero[]): boolean {
    return this.otherTeamOf(hero) === '' && super.isAllowLineUp(hero, chosen);
  }
}
