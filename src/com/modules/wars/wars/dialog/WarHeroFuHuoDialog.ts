import { GameConst } from '#core/constants/GameConst';
import { GlobalConfig } from '#core/GlobalConfig';
import { ColorUtil } from '#core/util/ColorUtil';
import { engine } from '#engine/Engine';
import { restMs } from '#engine/input/TapSeries';
import { WarHeroFuHuoDialogUI } from '#res/war/WarHeroFuHuoDialogUI';
import { UIList } from '#ui/lists/UIList';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { WarDataCenter } from '../../war/WarDataCenter.ts';
import { fallenTeams, isSpent } from '../fallenTeams.ts';
import { revivalCost } from '../revivalCost.ts';
import { WarCodes } from '../WarCodes.ts';
import { WarState } from '../WarState.ts';
import { WarTeamInfoItem } from '../WarTeamInfoItem.ts';
import { warCityRow } from '../WarTypeVO.ts';
import type { p_war_my_team } from '../warsMessages.ts';

const { WAR_TEAM_STATUS_DEAD, WAR_TEAM_STATUS_REST } = WarCodes;
const revive = 1;
const endRest = 2;

/** Fallen teams, and those that have to rest: for a price they fight again at once. */
export class WarHeroFuHuoDialog extends WarHeroFuHuoDialogUI {
  private cityId = 0;
  private warType: number = GameConst.MATCH_TYPE_WAR;
  private fallen!: UIList<WarTeamInfoItem>;
  private ticked: Set<number> = new Set();

  protected override initUI(): void {
    // A tap on the price leads to where the item is sold, not to its description.
    this.cost.isNotShowTips = this.allCost.isNotShowTips = true;
    this.cost.payAt(this.fuHuoBtn);
    this.allCost.payAt(this.allfuHuoBtn);
    this.fallen = UIList.SetUIList(this, this.list, WarTeamInfoItem, this.tick, false);
    // The teams' pictures have margins of their own: they may overlap, so that all teams fit into the line.
    this.fallen.SetSpace(-10, 0);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.fuHuoBtn, () =>
      this.revive(this.teams.filter(({ team_id }) => this.ticked.has(team_id))),
    );
    this.addOnClick(this, this.allfuHuoBtn, () => this.revive(this.teams));
  }

  override onOpen({ cityid, wartype }: { cityid: number; wartype: number }): void {
    this.cityId = cityid;
    this.warType = wartype;
    this.helpbtn.visible = GlobalConfig.showRecharge && WarState.of(wartype).type.isCrossServer;
    this.fallen.parameter = { war_type: wartype, ticked: this.ticked, isOnPaper: true };
    this.Refresh();
  }

  private get teams(): p_war_my_team[] {
    return fallenTeams(this.warType, this.cityId);
  }

  /**
   * The player's choice stays while the list changes. At first, and when all chosen teams have been revived, the first
   * one that still can be is chosen.
   */
  protected override Refresh(): void {
    const { teams, ticked } = this;
    if (teams.length === 0 && this.fallen.array.size > 0) {
      // All fight again: there is nothing left to do here.
      this.close();
      return;
    }
    const revived = [...ticked].filter((id) => !teams.some(({ team_id }) => team_id === id));
    for (const id of revived) ticked.delete(id);
    const isAnyNew = revived.length > 0 || this.fallen.array.size === 0;
    const next = teams.find((team) => !isSpent(this.warType, team)) ?? teams[0];
    if (isAnyNew && ticked.size === 0 && next) ticked.add(next.team_id);
    this.fallen.array = teams;
    const city = warCityRow(this.warType, this.cityId)?.name ?? '';
    this.descTxt.innerHTML = ColorUtil.GetColorHtml(city, ColorUtil.FONT_GREEN) + this.noneFallen;
    this.descTxt.visible = teams.length === 0;
    this.allfuHuoBtn.gray = teams.every((team) => isSpent(this.warType, team));
    this.fuHuoBtn.gray = this.allfuHuoBtn.gray || ticked.size === 0;
    const { typeId, num } = revivalCost();
    // Nobody pays while all stand.
    this.cost.visible = this.allCost.visible = teams.length > 0;
    this.cost.setData(typeId, num * Math.max(1, ticked.size));
    this.allCost.setData(typeId, num * teams.length);
  }

  /** In wars between servers fallen teams rest at home. */
  private get noneFallen(): string {
    return WarState.of(this.warType).type.isCrossServer ? '暂无休整的部队' : '暂无已阵亡的部队';
  }

  private tick({ data }: UIListItemData<p_war_my_team | null>): void {
    const { team_id } = data!;
    if (!this.ticked.delete(team_id)) this.ticked.add(team_id);
    this.Refresh();
  }

  private revive(teams: readonly p_war_my_team[]): void {
    const { max_revive_times } = WarState.of(this.warType).teams;
    const tired = teams.filter((team) => isSpent(this.warType, team));
    if (this.teams.length === 0) TipsUtil.showTips(this.noneFallen);
    else if (teams.length === 0) TipsUtil.showTips('没有选择队伍');
    else if (tired.length > 0) {
      const names = tired.map(({ team_id }) => WarState.of(this.warType).teams.nameOf(team_id)).join();
      const text = `${names}复活次数已达上限!(一场城战中,每个部队只能复活${max_revive_times}次)`;
      TipsUtil.showDialog(null, text, '提示', null, { btnType: TipsUtil.TYPE_OK });
    } else {
      this.send(teams, WAR_TEAM_STATUS_DEAD, revive);
      this.send(teams, WAR_TEAM_STATUS_REST, endRest);
      // After a revival the next team is chosen by itself: a further tap would pay for that one.
      engine.pointer.ignoreLateTaps(restMs);
    }
  }

  private send(teams: readonly p_war_my_team[], status: number, operation: number): void {
    const ids = teams.filter((team) => team.status === status).map(({ team_id }) => team_id);
    const { teamsOf } = WarState.of(this.warType).type;
    if (ids.length > 0) WarDataCenter.instance.m_wars_team_revive_tos_req(teamsOf, ids, operation);
  }
}
