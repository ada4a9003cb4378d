import { ModuleCommand } from '#core/constants/ModuleCommand';
import type { StageEvent } from '#engine/core/StageEvent';
import { WarAutoTeamItem2UI } from '#res/warAuto/WarAutoTeamItem2UI';
import { UIListItemData } from '#ui/lists/UIListItemData';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { WarDataCenter } from '../../war/WarDataCenter.ts';
import { WarCodes } from '../../wars/WarCodes.ts';
import { WarState } from '../../wars/WarState.ts';
import { noTeam } from '../../wars/WarTeams.ts';
import type { WarTypeVO } from '../../wars/WarTypeVO.ts';
import type { p_war_my_team, p_wars_auto_team } from '../../wars/warsMessages.ts';
import { ordersIn } from '../sharedOrders.ts';
import { EWarAutoSetCityItemType, WarAutoDataCenter } from '../WarAutoDataCenter.ts';

/** A team that the server can lead: what a march costs it, and whether it attacks or defends. */
export class WarAutoTeamItem2 extends WarAutoTeamItem2UI {
  private data!: p_war_my_team;
  private warType!: number;

  protected override addClick(): void {
    this.addOnClick(this, this.setBtn, (event: StageEvent) => {
      // The button lies on the team: this tap must not open the team's editor as well.
      event.stopPropagation();
      const { data, warType: war_type } = this;
      if (!WarAutoDataCenter.of(war_type).checkCanOp()) return;
      this.dispatchEvent(ModuleCommand.OPEN_WARAUTO_SET_CITY_DIALOG, { data, war_type });
    });
    this.addOnClick(this, this.btnDel, this.askToDisband);
  }

  private askToDisband(event: StageEvent): void {
    event.stopPropagation();
    const { data, warType } = this;
    if (!WarAutoDataCenter.of(warType).checkCanOp()) return;
    const { teams, type } = WarState.of(warType);
    const disband = () => {
      WarDataCenter.instance.m_wars_team_op_tos_req(type.teamsOf, WarCodes.ROLE_TEAM_OP_DEL, [], data.team_id);
    };
    const about = () => teams.find(data.team_id) !== undefined;
    TipsUtil.showDialog(this, `是否删除${teams.nameOf(data.team_id)}`, '提示', disband, { about });
  }

  UpdateItem({ index, data, parameter: war_type }: UIListItemData<p_war_my_team, number>): void {
    const { teams, type } = WarState.of(war_type);
    const hosting = WarAutoDataCenter.of(war_type);
    const cost = hosting.getTeamCostForage(data.hero_list);
    this.data = data;
    this.warType = war_type;
    this.team.UpdateItem(new UIListItemData(index, data, { war_type }));
    this.setBtn.visible = this.btnDel.visible = data !== noTeam;
    const held = hosting.getWarAutoCityList(EWarAutoSetCityItemType.defend);
    this.setBtn.label = `策略·${attacks(hosting.getAutoTeamData(data.team_id), type, held) ? '攻' : '守'}`;
    // Nothing can be changed while the server leads the teams.
    const { is_server_auto: isHosted } = hosting;
    this.setBtn.gray = this.btnDel.gray = isHosted;
    this.team.gray = isHosted && data === noTeam;
    this.costBox.visible = data !== noTeam;
    this.costImg.visible = type.isFed;
    this.costTxt.text = type.isFed ? String(cost) : `体力 ${teams.staminaOf(data)}`;
  }
}

/** Whether the orders let a team attack. It doesn't as long as it has a city to hold, or no cities at all. */
function attacks(orders: p_wars_auto_team, war: WarTypeVO, held: readonly number[]): boolean {
  const { garrison_city_list, city_list } = ordersIn(war, orders);
  return !garrison_city_list.some((id) => held.includes(id)) && city_list.some(Boolean);
}
