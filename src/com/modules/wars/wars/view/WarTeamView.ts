import { ModuleCommand } from '#core/constants/ModuleCommand';
import { WarTeamViewUI } from '#res/war/WarTeamViewUI';
import { UIList } from '#ui/lists/UIList';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { MainOpenTipsView } from '#ui/tips/MainOpenTipsView';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { CityOrders } from '../CityOrders.ts';
import { battleOf } from '../cityOfTeam.ts';
import { addTeam, editTeam } from '../editTeam.ts';
import { reviveTeams } from '../fallenTeams.ts';
import { tellIfGreaterWar, tellIfHosted } from '../obstacles.ts';
import { WarCodes } from '../WarCodes.ts';
import type { WarMap } from '../WarMap.ts';
import type { WarScreen } from '../WarScreen.ts';
import { WarState } from '../WarState.ts';
import { WarTeamInfoItem } from '../WarTeamInfoItem.ts';
import { freeStates, mostTeams, noTeam } from '../WarTeams.ts';
import type { p_war_my_team } from '../warsMessages.ts';

const { WAR_TEAM_STATUS_DEAD, WAR_TEAM_STATUS_REST } = WarCodes;
const widthOfTeam = 105;
/** The place of the bubble over a team, low enough not to cover the signs of the map and their names. */
const callPlace = { x: 40, y: 104 };

/** The player's teams at the foot of a war's map: a tap shows where one is, or what can be done about it. */
export class WarTeamView extends WarTeamViewUI {
  private land!: WarScreen;
  private teams!: UIList<WarTeamInfoItem>;
  /** Index of the first team that fights; -1 for none, null before the first look. */
  private fighting!: number | null;

  protected override initData(land: WarScreen): void {
    this.land = land;
    this.fighting = null;
  }

  private get map(): WarMap {
    return this.land.map;
  }

  protected override initUI(): void {
    this.teams = UIList.SetUIList(this, this.tampList, WarTeamInfoItem, this.onSelectTeam, false);
    this.drawAnew();
    this.timer.loop(500, this, this.callToWatch);
  }

  /** When one of the player's teams begins to fight, a bubble over it invites him to watch. */
  private callToWatch(): void {
    const { fighting, map, my_teams } = this;
    if (!WarState.of(map.mapType).teams.isKnown) return;
    const now = my_teams.findIndex((team) => battleOf(team, map.mapType));
    if (now === fighting) return;
    this.fighting = now;
    MainOpenTipsView.removeTip(this);
    const battle = now < 0 ? undefined : battleOf(my_teams[now], map.mapType);
    // No invitation if a team was fighting before: the player may just come from there.
    if (!battle || fighting !== -1) return;
    const x = now * widthOfTeam + callPlace.x - this.width;
    const call = MainOpenTipsView.addTip(this, '点此观战！', 0, x, callPlace.y)!;
    this.addOnClick(this, call, () => new CityOrders(battle).watch());
  }

  protected override addClick(): void {
    this.addOnClick(this, this.lineBtn, this.editTeam);
    this.addOnClick(this, this.exchangeBtn, () => {
      const { teamsOf } = WarState.of(this.map.mapType).type;
      if (!tellIfHosted(teamsOf)) this.dispatchEvent(ModuleCommand.WAR_EXCHANGE_DIALOG, teamsOf);
    });
  }

  protected override Refresh(): void {
    const { my_teams } = this;
    const war_type = this.map.mapType;
    this.teams.parameter = { war_type, isKnown: WarState.of(war_type).teams.isKnown };
    this.teams.array = Array.from({ length: mostTeams }, (_, place) => my_teams[place] ?? noTeam);
  }

  private get my_teams(): readonly p_war_my_team[] {
    return WarState.of(this.map.mapType).teams.list;
  }

  private onSelectTeam({ index, data }: UIListItemData<p_war_my_team>): void {
    const { map } = this;
    this.teams.SetIndex(-1);
    if (tellIfGreaterWar(map.mapType)) return;
    const { status } = data;
    const battle = battleOf(data, map.mapType);
    if (battle) new CityOrders(battle).watch();
    else if (data === noTeam) addTeam(map.mapType, index);
    else if (status === WAR_TEAM_STATUS_DEAD || status === WAR_TEAM_STATUS_REST) reviveTeams(map.mapType, 0);
    else this.land.showTeam(data);
  }

  // ---- their heroes ----

  private editTeam(): void {
    const { map, my_teams } = this;
    const free = my_teams.findIndex(({ status }) => freeStates.includes(status));
    if (my_teams.length === 0) TipsUtil.showTips('没有可操作的部队');
    else editTeam(map.mapType, free < 0 ? my_teams.length - 1 : free);
  }
}
