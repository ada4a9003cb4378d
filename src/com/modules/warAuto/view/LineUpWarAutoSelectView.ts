import type { p_hero } from '#core/net/sharedRecords';
import { LineUpHeroSelectView } from '../../lineUp/LineUpHeroSelectView.ts';
import { WarState } from '../../wars/WarState.ts';
import type { WarTeamTask } from '../dialog/WarAutoLineUpDialog.ts';

/** Heroes for one of the player's teams in a war. Nobody marches with two of them. */
export class LineUpWarAutoSelectView extends LineUpHeroSelectView {
  private task?: WarTeamTask;

  /** The heroes of the team that is arranged are free. */
  setTask(task: WarTeamTask): void {
    this.task = task;
  }

  /** The name of another team in which a hero marches; empty for none. */
  private otherTeamOf({ hero_id }: p_hero): string {
    if (!this.task) return '';
    const { warType, lineUpType } = this.task;
    const { teams } = WarState.of(warType);
    const team = teams.list.find(({ hero_list }) => hero_list.includes(hero_id));
    return team && team.team_id !== teams.typeToTeamId.get(lineUpType) ? teams.nameOf(team.team_id) : '';
  }

  override markOf(hero: p_hero): ReturnType<LineUpHeroSelectView['markOf']> {
    const note = this.otherTeamOf(hero);
    return note ? { isVeiled: true, note } : super.markOf(hero);
  }

  protected override refusalOf(hero: p_hero): string {
    const team = this.otherTeamOf(hero);
    return team ? `该武将在${team}中` : super.refusalOf(hero);
  }

  protected override isAllowLineUp(hero: p_hero, chosen: readonly p_hero[]): boolean {
    return this.otherTeamOf(hero) === '' && super.isAllowLineUp(hero, chosen);
  }
}
