/*
 * Sorts the player's teams in one war into attackers, defenders and the rest, and counts how many
 * stand in each city. The lists are built first, since choosing a war writes its type into each of
 * them; after that the teams are requested and the view is drawn again. Each refresh derives all
 * rows afresh from the shared state of the war, which is only read here.
 */
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import type { Box } from '#engine/ui/Box';
import { WarTroopsInsUI } from '#res/war/WarTroopsInsUI';
import { isTold } from '#ui/dialogs/questions';
import { UIList } from '#ui/lists/UIList';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { WarDataCenter } from '../war/WarDataCenter.ts';
import { showWarCity } from './teamOrders.ts';
import { WarTroopsCityItem } from './view/WarTroopsCityItem.ts';
import { WarCodes } from './WarCodes.ts';
import { WarState } from './WarState.ts';
import { WarTeamInfoItem } from './WarTeamInfoItem.ts';
import { freeStates } from './WarTeams.ts';
import { warsHooks } from './warsHooks.ts';
import { p_war_my_team } from './warsMessages.ts';

const { TYPE_ATTACK, TYPE_AWAIT, TYPE_DECLARE_WAR, TYPE_DEFEND } = WarCodes;
const { WAR_TEAM_STATUS_FML_CAMP, WAR_TEAM_STATUS_IDLE, WAR_TEAM_STATUS_WALK } = WarCodes;
/** Teams in the camp or on a march still name a city, but aren't there. */
const elsewhere: readonly number[] = [WAR_TEAM_STATUS_FML_CAMP, WAR_TEAM_STATUS_WALK];
/**
 * Used twice: to fill the attackers' list, and to keep cities still under attack out of the count
 * of whereabouts.
 */
const attacks: readonly number[] = [TYPE_ATTACK, TYPE_DECLARE_WAR];

/** Where the player's teams are: those that attack, those that defend, and the others. */
export class WarTroopsIns extends WarTroopsInsUI {
  private war!: WarState;
  private attackers!: UIList<WarTeamInfoItem>;
  private defenders!: UIList<WarTeamInfoItem>;
  private others!: UIList<WarTeamInfoItem>;
  private cities!: UIList<WarTroopsCityItem>;

  protected override initData(): void {
    this.war = WarState.of(GameConst.MATCH_TYPE_WAR);
  }

  protected override initUI(): void {
    this.attackers = this.listOf(this.atkList);
    this.defenders = this.listOf(this.defList);
    this.others = this.listOf(this.standList);
    this.cities = UIList.SetUIList(this, this.cityList, WarTroopsCityItem, this.showCity, false);
    this.cities.SetSpace(8, 8);
    this.onParameter(GameConst.MATCH_TYPE_WAR);
  }

  /** The tab hands over the type of the war. */
  onParameter(warType: number | null): void {
    // Only a missing type falls back to the default war; a 0 would be kept.
    const war_type = warType ?? GameConst.MATCH_TYPE_WAR;
    this.war = WarState.of(war_type);
    for (const teams of [this.attackers, this.defenders, this.others]) teams.parameter = { war_type, isOnPaper: true };
    this.cities.parameter = war_type;
    // Asks for the war that owns the teams, because the answer about a war that borrows them is
    // empty and gets ignored.
    WarDataCenter.instance.m_wars_team_info_tos_req(this.war.type.teamsOf);
    this.drawAnew();
  }

  private listOf(box: Box): UIList<WarTeamInfoItem> {
    const teams = UIList.SetUIList(this, box, WarTeamInfoItem, this.showTeam, false);
    teams.SetSpace(10, 0);
    return teams;
  }

  protected override Refresh(): void {
    const { bornCityId, teams, type } = this.war;
    const { list } = teams;
    const attackers = list.filter(({ op_type }) => attacks.includes(op_type));
    const defenders = list.filter(({ op_type }) => op_type === TYPE_DEFEND);
    // Idle teams count as searching only while the server leads them and no team attacks. With one
    // attacker, they stay out of this group.
    const searching = attackers.length === 0 && warsHooks.isHosted(type.warType) ? list.filter(isIdle) : [];
    // Holds the original records, as the filter for the others compares by identity; the copies
    // made for display would never match.
    const placed = new Set([...attackers, ...defenders, ...searching]);
    this.attackers.array = [...attackers, ...searching.map(asSearching)];
    this.defenders.array = defenders;
    this.others.array = list.filter((team) => !placed.has(team));
    // An empty list may only mean that no answer has come yet, so the hints for empty lists wait.
    const isKnown = list.length > 0 || isTold(this);
    this.atkListEmpty.visible = isKnown && attackers.length + searching.length === 0;
    this.defListEmpty.visible = isKnown && defenders.length === 0;
    this.standListEmpty.visible = isKnown && this.others.length === 0;
    // Keeps one entry per team, duplicates included. A team without a city counts for the birth
    // city, and is dropped if that is 0 too.
    const whereabouts = list
      .filter((team) => !elsewhere.includes(team.status) && !isAttacking(team))
      .map(({ city_id }) => city_id || bornCityId)
      .filter((id) => id > 0);
    // For example, whereabouts of 12, 12 and 5 give city 12 with two teams, then city 5 with one.
    this.cities.array = [...new Set(whereabouts)].map((cityId) => ({
      cityId,
      teams: whereabouts.filter((id) => id === cityId).length,
    }));
  }

  private showTeam({ data }: UIListItemData<p_war_my_team | null>): void {
    if (data)
      this.dispatchEvent(ModuleCommand.OPEN_WAR_TROOPS_RETIRE_DIALOG, { data, war_type: this.war.type.warType });
  }

  private showCity({ data }: UIListItemData<{ cityId: number }>): void {
    showWarCity(this.war.type.warType, data.cityId);
  }
}

/** Such a team names the city that it fights for, which isn't won yet. */
const isAttacking = ({ op_type, status }: p_war_my_team) => attacks.includes(op_type) && !freeStates.includes(status);

/**
 * Narrower than the free states: a team that has just been revived isn't shown as searching.
 */
const isIdle = ({ status }: p_war_my_team) => status === WAR_TEAM_STATUS_IDLE;

/** A team that the server leads, shown as looking for a city to attack. */
const asSearching = (team: p_war_my_team) => new p_war_my_team({ ...team, city_id: 0, status: TYPE_AWAIT });
