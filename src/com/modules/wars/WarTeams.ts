import { StringUtil } from '#core/util/StringUtil';
import { HeroDataCenter } from '../hero/HeroDataCenter.ts';
import type { p_war_my_team } from './warsMessages.ts';

const slots = 7;

/** The player's teams in a war. Each is kept in one of its line-ups, so that heroes can be exchanged between them. */
export class WarTeams {
  /** In the order of their ids. */
  list: p_war_my_team[] = [];
  /** By line-up; 0 for one without a team. */
  readonly typeToTeamId = new Map<number, number>();
  /** How often a team may be revived in a city's fight. */
  max_revive_times = 0;
  /** From when on their heroes may be changed again, in server seconds. */
  lineup_cd_time = 0;
  private readonly firstLineUp: number;

  constructor(firstLineUp: number) {
    this.firstLineUp = firstLineUp;
  }

  set(teams: readonly p_war_my_team[]): void {
    this.list = [...teams].sort((one, other) => one.team_id - other.team_id);
    const heroes = HeroDataCenter.instance;
    for (let slot = 0; slot < slots; slot++) {
      const lineUp = this.firstLineUp + slot;
      const { team_id = 0, hero_list = [] } = this.list[slot] ?? {};
      this.typeToTeamId.set(lineUp, team_id);
      if (String(heroes.getLineUpListByType(lineUp)) !== String(hero_list)) {
        heroes.setLineUpListByType(hero_list, lineUp);
      }
    }
  }

  /** Open screens hold the records: a known team changes in place. New ones come this way, too. */
  update(team: p_war_my_team): void {
    const known = this.find(team.team_id);
    // The end of a rest comes once, with its beginning.
    if (known) Object.assign(known, { ...team, rest_end_time: team.rest_end_time || known.rest_end_time });
    this.set(known ? this.list : [...this.list, team]);
  }

  find(teamId: number): p_war_my_team | undefined {
    return this.list.find(({ team_id }) => team_id === teamId);
  }

  nameOf(teamId: number): string {
    const place = this.list.findIndex(({ team_id }) => team_id === teamId);
    return place < 0 ? '' : `队伍${StringUtil.numberToCN(place + 1)}`;
  }
}
