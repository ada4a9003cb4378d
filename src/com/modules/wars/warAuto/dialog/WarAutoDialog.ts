import { GameConst } from '#core/constants/GameConst';
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { secondsUntil } from '#core/roleState';
import { DateUtil } from '#core/util/DateUtil';
import { EventType } from '#engine/core/EventType';
import { Dialog } from '#engine/ui/Dialog';
import { CheckLineUpInitialHero } from '#modules/heroes/lineUp/readiness';
import { GoodsManager } from '#modules/items/bag/GoodsManager';
import { SocketCommand } from '#modules/SocketCommand';
import { WarAutoDialogUI } from '#res/warAuto/WarAutoDialogUI';
import { closeWhenDone, isAwaiting } from '#ui/dialogs/awaitAnswer';
import { isTold } from '#ui/dialogs/questions';
import { UIList } from '#ui/lists/UIList';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { WarDataCenter } from '../../war/WarDataCenter.ts';
import { addTeam, editTeam } from '../../wars/editTeam.ts';
import { fallenTeams, reviveTeams } from '../../wars/fallenTeams.ts';
import { refuseHosting, runDots } from '../../wars/hostingHint.ts';
import { tellIfGreaterWar } from '../../wars/obstacles.ts';
import { WarCodes } from '../../wars/WarCodes.ts';
import { WarState } from '../../wars/WarState.ts';
import { mostTeams, noTeam } from '../../wars/WarTeams.ts';
import type { m_wars_role_auto_op_toc, m_wars_team_info_toc, p_war_my_team } from '../../wars/warsMessages.ts';
import { WarAutoTeamItem2 } from '../view/WarAutoTeamItem2.ts';
import { WarAutoDataCenter, WarAutoOperation } from '../WarAutoDataCenter.ts';

const budgetHeight = 110;

/** The player lets the server lead his teams in a war, and sets how much forage it may use. */
export class WarAutoDialog extends WarAutoDialogUI {
  private warType!: number;
  private teams!: UIList<WarAutoTeamItem2>;
  /** Until the server has told which teams the player has. */
  private isNew = true;

  protected override initData(warType: number): void {
    this.warType = warType;
  }

  protected override initUI(): void {
    this.teams = UIList.SetUIList(this, this.teamBox, WarAutoTeamItem2, this.onSelectTeam, false);
    this.timer.loop(1000, this, this.showState);
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.WAR_ROLE_TEAM_INFO_TOC, this, this.offerFirstTeam);
    // Each march uses forage: ask how much the server has left.
    this.addEventListener(ModuleCommand.ATTR_CHANGE_FORGE, this, () => {
      if (this.hosting.is_server_auto) this.hosting.m_wars_role_auto_info_tos(this.warType);
    });
  }

  protected override addClick(): void {
    this.forageInput.on(EventType.INPUT, this, () => this.setForage(Number.parseInt(this.forageInput.text, 10) || 0));
    for (const [button, step] of [
      [this.lessBtn, -1000],
      [this.muchLessBtn, -10_000],
      [this.moreBtn, 1000],
      [this.muchMoreBtn, 10_000],
    ] as const) {
      this.addOnClick(this, button, () => this.setForage(this.hosting.forage + step));
    }
    this.addOnClick(this, this.btnGo, this.go);
  }

  override onOpen(warType: number): void {
    const { showName, isFed, teamsOf } = WarState.of(warType).type;
    this.teams.parameter = warType;
    this.titleTxt.text = `${showName}托管`;
    this.budgetBox.visible = isFed;
    if (!isFed) this.height -= budgetHeight;
    WarDataCenter.instance.m_wars_team_info_tos_req(teamsOf);
    this.hosting.m_wars_role_auto_info_tos(warType);
    this.Refresh();
  }

  private get hosting(): WarAutoDataCenter {
    return WarAutoDataCenter.of(this.warType);
  }

  private get my_teams(): readonly p_war_my_team[] {
    return WarState.of(this.warType).teams.list;
  }

  protected override Refresh(): void {
    const { hosting, my_teams } = this;
    const { is_server_auto: isHosted, forage, hasInfo } = hosting;
    this.teams.array = Array.from({ length: mostTeams }, (_, place) => my_teams[place] ?? noTeam);
    this.forageInput.text = String(forage);
    this.forageInput.editable = !isHosted;
    for (const button of [this.lessBtn, this.muchLessBtn]) button.gray = isHosted || forage <= 0;
    for (const button of [this.moreBtn, this.muchMoreBtn]) button.gray = isHosted || forage >= this.ownedForage;
    this.btnGo.label = isHosted ? '停止托管' : '开始托管';
    // After a cut line it isn't known whether the server has begun: a second press must not mean the opposite.
    this.btnGo.disabled = !hasInfo || !isTold(this);
    this.timesTxt.text = isTold(this) ? `预计可出征${this.marches}次` : '';
    this.showState();
  }

  private showState(): void {
    const { is_server_auto: isHosted } = this.hosting;
    const left = secondsUntil(this.hosting.getAutoEndTime());
    const rest = left > 0 ? `，剩余 ${DateUtil.GetHMS(left)}` : '';
    this.stateTxt.text = isHosted ? `部队正在托管中${rest}` : '托管后，部队将按各自策略作战';
    runDots(this.stateTxt, isHosted);
  }

  /** How many marches the forage is enough for. */
  private get marches(): number {
    const costs = this.my_teams.map(({ hero_list }) => this.hosting.getTeamCostForage(hero_list)).filter(Boolean);
    const total = costs.reduce((sum, cost) => sum + cost, 0);
    return total > 0 ? Math.floor((this.hosting.forage * costs.length) / total) : 0;
  }

  private get ownedForage(): number {
    return GoodsManager.instance.GetGoodsNumByTypeId(GameConst.ITEM_TYPE_FORAGE);
  }

  private setForage(forage: number): void {
    const { hosting } = this;
    if (!hosting.checkCanOp()) return;
    hosting.saveForage(Math.max(0, Math.min(this.ownedForage, forage)));
    this.Refresh();
  }

  /** A player without a team is led to found his first one. */
  private offerFirstTeam({ war_type }: m_wars_team_info_toc): void {
    if (!this.isNew || war_type !== WarState.of(this.warType).type.teamsOf) return;
    if (this.my_teams.length === 0) addTeam(this.warType, 0);
    this.isNew = false;
  }

  private onSelectTeam({ index, data }: UIListItemData<p_war_my_team>): void {
    this.teams.SetIndex(-1);
    if (!this.hosting.checkCanOp()) return;
    if (data === noTeam) addTeam(this.warType, index);
    else if (fallenTeams(this.warType, 0).includes(data)) reviveTeams(this.warType, 0);
    else editTeam(this.warType, index);
  }

  /** The item that marches cost in this war. */
  override getShowItemID1(): number {
    return WarState.of(this.warType).type.isFed ? GameConst.ITEM_TYPE_FORAGE : ItemConst.JIANG_JUN_YIN;
  }

  // ---- beginning and end ----

  private go(): void {
    const { hosting, warType } = this;
    if (tellIfGreaterWar(warType)) this.close();
    else if (hosting.is_server_auto) hosting.onSeveData(WarAutoOperation.Stop, warType);
    else if (this.sendsNobody) this.tellOfForage();
    else this.askAboutCamp(() => CheckLineUpInitialHero(WarState.of(warType).type.Linetype, () => this.start(), this));
  }

  /** Whether the forage isn't enough for a single march: the server would end the hosting at once. */
  private get sendsNobody(): boolean {
    const isFed = this.my_teams.some(({ hero_list }) => this.hosting.getTeamCostForage(hero_list) > 0);
    return isFed && this.marches === 0;
  }

  /** Says that forage is missing. If the player has set all of it, he is led to where he gets more. */
  private tellOfForage(): void {
    TipsUtil.showTips('粮草不足！');
    if (this.hosting.forage >= this.ownedForage) this.dispatchEvent(ModuleCommand.OPEN_TAX_FORAGE_DIALOG);
  }

  private askAboutCamp(goOn: () => void): void {
    const isInCamp = this.my_teams.some(({ status }) => status === WarCodes.WAR_TEAM_STATUS_FML_CAMP);
    const question = WarState.of(this.warType).type.isCrossServer
      ? '有部队入驻军团大营,是否继续进行托管?(托管不会派遣军团大营中的部队)'
      : '有部队正在军团大营待命，是否继续进行托管？(注：托管时，军团大营的部队不会进攻城池)';
    if (isInCamp) TipsUtil.showDialog(this, question, '提示', goOn);
    else goOn();
  }

  override close(type?: string): void {
    if (type === Dialog.CLOSE && !this.hosting.is_server_auto) refuseHosting();
    super.close(type);
  }

  /** Begins the hosting. The dialog stays open if the server refuses, so that the player can change what is missing. */
  private start(): void {
    // The player may have lost his legion while a question was open.
    if (this.destroyed || isAwaiting(this)) return;
    const { hosting } = this;
    if (!hosting.onSeveData(WarAutoOperation.Start, this.warType)) return;
    const isStart = ({ op_type }: m_wars_role_auto_op_toc) => op_type === WarAutoOperation.Start;
    closeWhenDone(this, SocketCommand.WARS_ROLE_AUTO_OP, isStart, () => hosting.is_server_auto);
  }
}
