import { GameConst } from '#core/constants/GameConst';
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { roleState } from '#core/roleState';
import { ColorUtil } from '#core/util/ColorUtil';
import { HeroDataCenter } from '#modules/heroes/hero/HeroDataCenter';
import { CheckLineUpInitialHero } from '#modules/heroes/lineUp/readiness';
import { GuideConst } from '#modules/start/guide/GuideConst';
import { GuideMgr } from '#modules/start/guide/GuideMgr';
import { WarTroopsListDialogUI } from '#res/war/WarTroopsListDialogUI';
import { UIList } from '#ui/lists/UIList';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { WarDataCenter } from '../../war/WarDataCenter.ts';
import { CrossbaseDataCenter } from '../CrossbaseDataCenter.ts';
import { editTeam } from '../editTeam.ts';
import { fallenTeams, reviveTeams } from '../fallenTeams.ts';
import { tellIfHosted } from '../obstacles.ts';
import { recallTeam } from '../teamOrders.ts';
import type { WarCityVO } from '../WarCityVO.ts';
import { WarCodes } from '../WarCodes.ts';
import { WarScreen } from '../WarScreen.ts';
import { WarState } from '../WarState.ts';
import { WarTeamItem } from '../WarTeamItem.ts';
import { freeStates } from '../WarTeams.ts';
import { warCityRow } from '../WarTypeVO.ts';
import type { m_wars_city_info_toc, p_war_my_team } from '../warsMessages.ts';
import { warsEvent } from '../warsNews.ts';

interface Order {
  /** One of the orders in `WarCodes`, or a place of the rally that is being prepared. */
  type: number;
  city_id: number;
  war_type?: number;
}

const { TYPE_ATTACK, TYPE_DEFEND, TYPE_NONE, WAR_TEAM_STATUS_FML_CAMP } = WarCodes;
const { WAR_TEAM_STATUS_DEAD, WAR_TEAM_STATUS_FIGHT } = WarCodes;
const { WAR_TEAM_STATUS_REST, WAR_TEAM_STATUS_WALK } = WarCodes;
const { LINE_UP_WAR_ATK } = HeroDataCenter;
/** States in which a team can get another order. */
const movable: readonly number[] = [...freeStates, WAR_TEAM_STATUS_WALK, WAR_TEAM_STATUS_FIGHT];

/** States of a city that nobody attacks or is about to attack. */
const quietStates: readonly number[] = [WarCodes.CITY_STATUS_NONE, WarCodes.CITY_STATUS_AVOID_WAR];

/** Whether a team has an order in a fight: it stays there until the fight is over. */
const isHeld = ({ status, op_type }: p_war_my_team) => status === WAR_TEAM_STATUS_FIGHT && op_type !== TYPE_NONE;
const isMovable = (team: p_war_my_team) => movable.includes(team.status) && !isHeld(team);

const war = () => WarDataCenter.instance;

/** The player picks one of his teams for an order: to attack a city, to hold it, or to wait for a rally. */
export class WarTroopsListDialog extends WarTroopsListDialogUI {
  private order!: Required<Order>;
  private teams!: UIList<WarTeamItem>;
  private selectTeamId = 0;
  /** In a tutorial the order isn't sent to the server. */
  private isStaged: boolean = GuideConst.isWar;

  protected override initUI(): void {
    this.teams = UIList.SetUIList(this, this.teamListBox, WarTeamItem, this.onSelectTeam, false);
    this.teams.SetSpace(0, 10);
    this.emptyView.UpdateInfo('主公，还没有部队哦~', true, '前往布阵', this, this.editTeam);
    this.forage.payAt(this.btnGo);
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.M_WAR_CITY_INFO_SM, this, this.Refresh);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btnGo, this.go);
    this.addOnClick(this, this.lineupBtn, this.editTeam);
    this.addOnClick(this, this.rebirthBtn, this.revive);
  }

  override onOpen({ type, city_id, war_type = GameConst.MATCH_TYPE_WAR }: Order): void {
    this.order = { type, city_id, war_type };
    this.rebirthBtn.visible = !this.isForRally && !this.war.type.isCampaign;
    this.btnGo.label = type === TYPE_ATTACK ? '进 攻' : type === TYPE_DEFEND ? '驻 守' : '确 定';
    this.teams.parameter = war_type;
    war().m_wars_team_info_tos_req(WarState.of(war_type).type.teamsOf);
    this.askScouts();
    this.Refresh();
    // Guides wait until the player has given the order.
    if (!this.isStaged) GuideMgr.ins.hideWhileOpen(this);
    tellIfHosted(war_type);
  }

  /** What scouts tell of the city, such as how soon the player's teams could be there. */
  private askScouts(): void {
    const { city_id, war_type } = this.order;
    if (this.isStaged || city_id <= 0) return;
    this.addEventListener(warsEvent(war_type, 'M_WARS_CITY_INFO'), this, this.showReport);
    war().m_wars_city_info_tos_req(city_id, war_type);
  }

  private showReport({ city_info }: m_wars_city_info_toc): void {
    const { city_id, notice } = city_info;
    // Messages with a legion are its orders.
    if (city_id === this.order.city_id) this.scoutTxt.text = notice.family_id > 0 ? '' : notice.content;
  }

  /**
   * The city, if it can't be entered any more because its fight has ended while the player was choosing. The dialog stays
   * open and says so: if it closed by itself, his next tap would hit something below it.
   */
  private get closedCity(): WarCityVO | null {
    const { type, city_id } = this.order;
    const city = this.war.city(city_id);
    if (this.isStaged || city?.status !== WarCodes.CITY_STATUS_AVOID_WAR) return null;
    return type === TYPE_ATTACK || (type === TYPE_DEFEND && !city.isOurs) ? city : null;
  }

  private showTarget(): void {
    const { closedCity, order } = this;
    const city = warCityRow(order.war_type, order.city_id)?.name;
    const name = ColorUtil.GetColorHtml(city ?? '', ColorUtil.FONT_GREEN);
    const ending = order.type === TYPE_DEFEND ? '已失守' : '之战已结束';
    const goal = closedCity ? `${name}${ColorUtil.GetColorHtml(ending, ColorUtil.FONT_RED)}` : `前往${name}`;
    this.targetTxt.innerHTML = city ? goal : '';
  }

  private get isForRally(): boolean {
    return this.order.type >= LINE_UP_WAR_ATK;
  }

  private get war(): WarState {
    return WarState.of(this.order.war_type);
  }

  private get my_teams(): readonly p_war_my_team[] {
    return this.war.teams.list;
  }

  /** Keeps the player's choice as long as the team can be sent. Otherwise the first free team is chosen. */
  protected override Refresh(): void {
    const { my_teams } = this;
    this.showTarget();
    this.askForMarches();
    const isChosen = (team: p_war_my_team) => team.team_id === this.selectTeamId && isMovable(team);
    const isFree = (team: p_war_my_team) =>
      freeStates.includes(team.status) &&
      !this.war.isTired(team) &&
      !this.isThere(team) &&
      !(this.isForRally && war().getAssembleTeamHas(team.team_id));
    this.teams.array = my_teams;
    this.emptyView.visible = my_teams.length === 0;
    this.rebirthBtn.gray = fallenTeams(this.order.war_type, 0).length === 0;
    this.choose(my_teams.find(isChosen) ?? my_teams.find(isFree));
  }

  /** Whether the team is already in the city of the order. */
  private isThere({ status, city_id }: p_war_my_team): boolean {
    const place = city_id || this.war.bornCityId;
    return freeStates.includes(status) && place > 0 && place === this.order.city_id;
  }

  /** Whether the march would be useless, as the team is already there. In a fight for the city it joins in. */
  private isMarchInVain(team: p_war_my_team): boolean {
    const { type, city_id } = this.order;
    const status = this.war.city(city_id)?.status ?? WarCodes.CITY_STATUS_NONE;
    return (type === TYPE_ATTACK || type === TYPE_DEFEND) && quietStates.includes(status) && this.isThere(team);
  }

  /** Marching teams turn round where they are. If the client doesn't know their place yet, it asks for the marches. */
  private askForMarches(): void {
    const { war_type } = this.order;
    const marches = CrossbaseDataCenter.instance;
    const isUnknown = ({ team_id, status }: p_war_my_team) =>
      status === WAR_TEAM_STATUS_WALK && !marches.GetWarsRoleTeam(war_type, roleState.myRoleID, team_id);
    if (this.my_teams.some(isUnknown)) marches.m_wars_walk_list_tos(war_type);
  }

  private choose(team: p_war_my_team | undefined): void {
    const isOther = team !== undefined && team.team_id !== this.selectTeamId;
    const place = team ? this.my_teams.indexOf(team) : -1;
    this.selectTeamId = team?.team_id ?? 0;
    this.teams.SetIndex(place);
    if (isOther) this.teams.bringIntoView(place);
    this.btnGo.gray = (!team && !this.isStaged) || this.closedCity !== null;
    this.forage.visible = team !== undefined && this.war.type.isFed;
    if (team) this.forage.setData(ItemConst.COST_FORAGE, war().forageXiaoHao(team.hero_list));
  }

  private onSelectTeam({ data: team }: UIListItemData<p_war_my_team>): void {
    const { war_type } = this.order;
    const isHosted = tellIfHosted(war_type);
    if (!isHosted && isMovable(team)) {
      this.choose(team);
      return;
    }
    // The tapped team can't be sent, so the selection returns to the chosen one.
    this.choose(this.war.teams.find(this.selectTeamId));
    if (isHosted) return;
    if (team.status === WAR_TEAM_STATUS_FML_CAMP) askToRecall(war_type, team);
    else if (team.status === WAR_TEAM_STATUS_DEAD || team.status === WAR_TEAM_STATUS_REST) {
      this.revive();
    } else TipsUtil.showTips('请选择空闲部队');
  }

  /** Offers all fallen teams, wherever they are, as the player may want to send any of them. */
  private revive(): void {
    reviveTeams(this.order.war_type, 0);
  }

  private editTeam(): void {
    const { my_teams, selectTeamId } = this;
    const isWanted = ({ team_id, status }: p_war_my_team) =>
      selectTeamId > 0 ? team_id === selectTeamId : freeStates.includes(status);
    const place = my_teams.findIndex(isWanted);
    editTeam(this.order.war_type, Math.max(0, place));
  }

  // ---- off they go ----

  private go(): void {
    if (this.isStaged) {
      this.close();
      return;
    }
    if (tellIfHosted(this.order.war_type)) return;
    const { closedCity } = this;
    const team = this.war.teams.find(this.selectTeamId);
    if (closedCity) TipsUtil.showTips(`${closedCity.statusName}...`);
    else if (!team) TipsUtil.showTips('请选择出征队伍');
    else if (this.isMarchInVain(team)) TipsUtil.showTips('该部队已驻守此城');
    else CheckLineUpInitialHero(this.lineUpOf(team.team_id), () => this.sendChosen(team), this);
  }

  /** While a question was open, the chosen team may have fallen, and the selection moved to another one. */
  private sendChosen({ team_id }: p_war_my_team): void {
    if (team_id === this.selectTeamId) this.send();
    else TipsUtil.showTips('当前状态无法行军');
  }

  private lineUpOf(teamId: number): number {
    return [...this.war.teams.typeToTeamId].find(([, id]) => id === teamId)?.[0] ?? 0;
  }

  private send(): void {
    const { selectTeamId: team_id } = this;
    const { type, city_id, war_type } = this.order;
    const march = () => {
      war().WarsWalk(team_id, city_id, war_type);
      WarScreen.lookAt(war_type, city_id);
    };
    const isWalking = this.war.teams.find(team_id)?.status === WAR_TEAM_STATUS_WALK;
    if (this.isForRally) this.dispatchEvent(ModuleCommand.SET_ASSEMBLE_TEAM, [type, team_id]);
    else if (type === TYPE_ATTACK && isWalking) {
      TipsUtil.showDialog(null, '部队正在行军，是否改变之前的指令？', '', march);
    } else if (type === TYPE_ATTACK || type === TYPE_DEFEND) march();
    else war().m_wars_operate_tos_req(type, city_id, { team_id, war_type });
    this.close();
  }
}

/** A team that waits for a rally can be sent elsewhere only when it has been called back. */
function askToRecall(warType: number, team: p_war_my_team): void {
  const text = '该队伍当前被征召集结在军团大营中，是否前往撤回？';
  TipsUtil.showDialog(null, text, '提示', () => recallTeam(warType, team), { okName: '撤回' });
}
