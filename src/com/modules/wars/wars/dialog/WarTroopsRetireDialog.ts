/*
 * Describes one team of the player and offers the buttons that fit its state. `onOpen` keeps the
 * record and war type it is given, and `Refresh` derives the text, the buttons and the height from
 * the team's current record, so it can run again whenever the state changes.
 */
import { ColorUtil } from '#core/util/ColorUtil';
import { WarTroopsRetireDialogUI } from '#res/war/WarTroopsRetireDialogUI';
import { WarDataCenter } from '../../war/WarDataCenter.ts';
import { cityOfTeam } from '../cityOfTeam.ts';
import { canRevive, fallenTeams, reviveTeams } from '../fallenTeams.ts';
import { recallTeam, showWarCity } from '../teamOrders.ts';
import { WarCodes } from '../WarCodes.ts';
import { WarState } from '../WarState.ts';
import { showHeroes } from '../WarTeamItem.ts';
import { warCityRow } from '../WarTypeVO.ts';
import type { Team } from '../warsEvents.ts';
import type { p_war_my_team } from '../warsMessages.ts';

const { WAR_TEAM_STATUS_DEAD, WAR_TEAM_STATUS_FML_CAMP } = WarCodes;

const heights = { withButtons: 400, plain: 290 };

/** One of the player's teams: where it is, and the ways back from the legion's camp and to life. */
export class WarTroopsRetireDialog extends WarTroopsRetireDialogUI {
  private given!: p_war_my_team;
  private warType!: number;

  protected override addClick(): void {
    this.addOnClick(this, this.goCityBtn, this.showCity);
    this.addOnClick(this, this.retireBtn, () => {
      // The dialog closes only if `recallTeam` reports success with a truthy result; otherwise it
      // stays open.
      if (recallTeam(this.warType, this.team)) this.close();
    });
    this.addOnClick(this, this.reviveBtn, () => reviveTeams(this.warType, 0));
  }

  override onOpen({ data, war_type }: Team): void {
    this.given = data;
    this.warType = war_type;
    this.Refresh();
  }

  /** The team's present record. Some screens open the dialog with a changed copy. */
  private get team(): p_war_my_team {
    // Looked up by id on every access; the given record serves only when the list has no such
    // team.
    return WarState.of(this.warType).teams.find(this.given.team_id) ?? this.given;
  }

  protected override Refresh(): void {
    const { hero0, hero1, hero2, hero3, hero4, hero5, team } = this;
    showHeroes([hero0, hero1, hero2, hero3, hero4, hero5], team.hero_list);
    const isInCamp = team.status === WAR_TEAM_STATUS_FML_CAMP;
    const city = warCityRow(this.warType, team.city_id)?.name;
    const camp = ColorUtil.GetColorHtml(city ? `${city}中集结` : '军团集结', ColorUtil.FONT_RED);
    this.desc.innerHTML = isInCamp
      ? `撤回 ${camp} 的队伍`
      : WarDataCenter.instance.troopsStatusDesc(team, this.warType);
    if (team.status === WAR_TEAM_STATUS_DEAD) this.desc.innerHTML += '　复活后可再次出征';
    const { goCityBtn, retireBtn, reviveBtn } = this;
    retireBtn.visible = isInCamp;
    // `includes` compares object identity, so a copy with equal content wouldn't match; `team`
    // prefers the list's own record.
    reviveBtn.visible = canRevive(this.warType) && fallenTeams(this.warType, 0).includes(team);
    goCityBtn.visible = this.cityId > 0;
    // Must follow the three assignments above, as it reads their results: one visible button is
    // enough for a height of 400, none gives 290.
    const hasButtons = [goCityBtn, retireBtn, reviveBtn].some(({ visible }) => visible);
    this.fitHeight(hasButtons ? heights.withButtons : heights.plain);
  }

  /**
   * The city that the description names: the team's own or, without one, its legion's home. None for a team in the camp.
   */
  private get cityId(): number {
    const { team, warType } = this;
    const home = team.status === WAR_TEAM_STATUS_FML_CAMP ? 0 : WarState.of(warType).bornCityId;
    // `||` rather than `??`, because 0 means no city. With no city of its own and a home of 12 the
    // result is 12; in the camp it is 0, which hides `goCityBtn`.
    return cityOfTeam(team) || home;
  }

  private showCity(): void {
    showWarCity(this.warType, this.cityId);
  }
}
