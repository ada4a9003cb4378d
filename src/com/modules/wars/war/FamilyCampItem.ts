/*
 * Draws one army in the legion's camp and offers its owner to recall it, or an officer to dismiss
 * it. UpdateItem stores the army together with its war, which the clicks then use: one on the row
 * opens the details, one on the button goes to recall. That either takes the team back directly or
 * sends a dismissal once confirmed.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { roleState } from '#core/roleState';
import { UrlConfig } from '#core/UrlConfig';
import { HtmlUtil } from '#core/util/HtmlUtil';
import { StringUtil } from '#core/util/StringUtil';
import { FamilyDataCenter } from '#modules/legion/family/FamilyDataCenter';
import { FamilyCampItemUI } from '#res/family/FamilyCampItemUI';
import { emphasize } from '#ui/controls/emphasize';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { recallTeam } from '../wars/teamOrders.ts';
import { WarCodes } from '../wars/WarCodes.ts';
import { WarState } from '../wars/WarState.ts';
import type { p_war_family_team } from '../wars/warsMessages.ts';
import { type CampArmies, nameOfArmy } from './campArmies.ts';
import { WarDataCenter } from './WarDataCenter.ts';

const { TYPE_QIANSAN } = WarCodes;

/** A member's army in the legion's camp: he can call it back, officers can send it away. */
export class FamilyCampItem extends FamilyCampItemUI {
  private army!: p_war_family_team | null;
  private war!: WarState;

  protected override initData(): void {
    this.army = null;
  }

  protected override addClick(): void {
    this.addOnClick(this, this, () => {
      const { army, war } = this;
      if (army)
        this.dispatchEvent(ModuleCommand.OPEN_FAMILY_CAMP_LOCK_INFO_DIALOG, { army, war_type: war.type.warType });
    });
    this.addOnClick(this, this.cheHuibtn, this.recall);
  }

  /**
   * False while no army is set, as undefined equals no role id.
   */
  private get isOwn(): boolean {
    return this.army?.role_id === roleState.myRoleID;
  }

  private recall(): void {
    const { role_team_id: team_id, role_id: target_id, role_name } = this.army!;
    const { warType: war_type } = this.war.type;
    // Needs both ownership and the team among the player's own in this war. If the army is his but
    // the team isn't found there, the code goes on to the dismissal question.
    const team = this.isOwn && this.war.teams.find(team_id);
    if (team) {
      recallTeam(war_type, team);
      return;
    }
    // Takes the army's name from the label, so the question names it just as the row does.
    const question = `是否遣散${HtmlUtil.escape(role_name)}的${this.teamTxt.text}？`;
    TipsUtil.showDialog(this, question, '提示', () => {
      // Dismissal concerns a team, not a city, so 0 stands in the place of the city id.
      WarDataCenter.instance.m_wars_operate_tos_req(TYPE_QIANSAN, 0, { team_id, target_id, war_type });
    });
  }

  UpdateItem({ data: army, parameter: camp }: UIListItemData<p_war_family_team, CampArmies>): void {
    this.army = army;
    this.war = WarState.of(camp.war_type);
    this.roleIcon.skin = UrlConfig.getHead(army.head);
    this.nameTxt.text = army.role_name;
    // A player may have several armies in the camp: the name tells which one this is.
    this.teamTxt.text = nameOfArmy(army, camp);
    this.powerTxt.text = StringUtil.powerFormat(army.power);
    const { isOwn, cheHuibtn } = this;
    // In a war across servers even officers can't dismiss the armies of others; owners aren't
    // bound by this.
    const canSendAway = !this.war.type.isCrossServer && FamilyDataCenter.instance.isSecOwner;
    // Once the camp has left, the button is gone for everyone, owners included.
    cheHuibtn.visible = !camp.hasLeft && (isOwn || canSendAway);
    cheHuibtn.label = isOwn ? '撤回' : '遣散';
    emphasize(cheHuibtn, !isOwn);
    // Without the button the owner's box is centred: in a row 100 high, a box of 60 starts at (100
    // - 60) / 2 = 20. It has to come after the visibility is set.
    this.ownerBox.top = cheHuibtn.visible ? 0 : (this.height - this.ownerBox.height) / 2;
  }
}
