/*
 * Shows an army in two steps. onOpen fills in what the camp's list already knows, such as name and
 * head, and asks the server for the rest; showTeam adds level, power and heroes when the answer
 * comes as an event. ownerId ties the two together.
 */
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { UrlConfig } from '#core/UrlConfig';
import { StringUtil } from '#core/util/StringUtil';
import { HeroHeadItem } from '#modules/heroes/hero/HeroHeadItem';
import { DataCenter } from '#modules/start/login/DataCenter';
import { FamilyCampLockInfoDialogUI } from '#res/family/FamilyCampLockInfoDialogUI';
import { UIList } from '#ui/lists/UIList';
import { WarState } from '../../wars/WarState.ts';
import type { p_war_role_team } from '../../wars/warsMessages.ts';
import { WarDataCenter } from '../WarDataCenter.ts';
import type { CampArmy } from '../warEvents.ts';

/** An army in the legion's camp: its owner and its heroes. */
export class FamilyCampLockInfoDialog extends FamilyCampLockInfoDialogUI {
  private heroes!: UIList<HeroHeadItem>;
  /**
   * Set in onOpen before the request goes out, since showTeam drops answers about any other role.
   */
  private ownerId = 0;

  protected override initUI(): void {
    this.heroes = UIList.SetUIList(this, this.heroList, HeroHeadItem);
    this.heroes.SetSpace(12);
    this.heroes.isBoxCenter = true;
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.M_WAR_ROLE_TEAM_SINGLE, this, this.showTeam);
  }

  /**
   * Without a war_type the army is looked up in the ordinary war.
   */
  override onOpen({ army, war_type = GameConst.MATCH_TYPE_WAR }: CampArmy): void {
    const { role_id, role_team_id, role_name, head } = army;
    this.ownerId = role_id;
    this.nameTxt.text = role_name;
    // The name is that of the player's own legion, not read from the army, so the dialog suits
    // only armies of that legion.
    this.familyTxt.text = `所属军团：${DataCenter.myFamilyName}`;
    this.roleIcon.skin = UrlConfig.getHead(head);
    const { teamsOf } = WarState.of(war_type).type;
    WarDataCenter.instance.m_wars_team_single_tos_req(teamsOf, role_team_id, role_id, 1);
  }

  private showTeam({ role_id, level, power, fighter_list }: p_war_role_team): void {
    // A late answer may be about somebody whom the player has looked at before.
    if (role_id !== this.ownerId) return;
    this.levelTxt.text = String(level);
    this.powerTxt.text = StringUtil.powerFormat(power);
    this.heroes.array = fighter_list;
  }
}
