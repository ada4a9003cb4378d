import type { p_hero } from '#core/net/sharedRecords';
import { StringUtil } from '#core/util/StringUtil';
import { HeroDataCenter } from '#modules/heroes/hero/HeroDataCenter';
import { WarDataCenter } from '../../war/WarDataCenter.ts';
import { LineUpWarAutoSelectView } from '../view/LineUpWarAutoSelectView.ts';
import { WarAutoLineUpDialog } from './WarAutoLineUpDialog.ts';

const { LINE_UP_WAR_ATK: first } = HeroDataCenter;
/** The teams of the rally that is being prepared, by their line-ups. */
const rallied = () => WarDataCenter.instance.my_assemble_teams;

/** Arranges the teams for the places of a rally, and hands each to the dialog that prepares the rally. */
export class WarAssembleLineUpDialog extends WarAutoLineUpDialog {
  protected override get firstLineUp(): number {
    return first;
  }

  protected override get teamCount(): number {
    return Math.max(first - 1, ...rallied().keys()) - first + 1;
  }

  /** The heroes of the team that has this place, or else those that the player last arranged for it. */
  protected override get savedLineUp(): readonly number[] {
    return rallied().get(this.lineUpType)?.hero_list ?? super.savedLineUp;
  }

  protected override get picker(): typeof LineUpWarAutoSelectView {
    return LineUpWarAssemSelectView;
  }

  protected override confirm(): void {
    this.changeTo([...this.draft.heroIds]).save();
    this.close();
  }
}

/** Heroes who stand in another place of the rally can't be chosen. */
class LineUpWarAssemSelectView extends LineUpWarAutoSelectView {
  protected override otherTeamOf({ hero_id }: p_hero): string {
    const isThere = ([lineUp, { hero_list }]: [number, { hero_list: readonly number[] }]) =>
      lineUp !== this.lineUpType && hero_list.includes(hero_id);
    const place = [...rallied()].find(isThere);
    return place ? `队伍${StringUtil.numberToCN(place[0] - first + 1)}` : '';
  }
}
