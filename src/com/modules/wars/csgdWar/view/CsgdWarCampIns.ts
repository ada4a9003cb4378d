/*
 * Shows the armies in a legion's camp and lets the player add one. onOpen and each update of the
 * player's teams send a request; the answer comes back as an event, and show fills the list from
 * it. sendTeam counts the player's armies in that list, so its result depends on the last answer.
 * The war type from onParameter goes into the requests and filters the answers.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { roleState } from '#core/roleState';
import { CsgdWarCampInsUI } from '#res/csgdwar/CsgdWarCampInsUI';
import { UIList } from '#ui/lists/UIList';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { FamilyCampItem } from '../../war/FamilyCampItem.ts';
import { WarDataCenter } from '../../war/WarDataCenter.ts';
import { WarCodes } from '../../wars/WarCodes.ts';
import type { m_wars_family_camp_toc, p_war_family_team } from '../../wars/warsMessages.ts';

const rules = 153;
const isOwn = ({ role_id }: p_war_family_team) => role_id === roleState.myRoleID;

/** The armies that wait in the legion's camp for its officers' orders. */
export class CsgdWarCampIns extends CsgdWarCampInsUI {
  private warType!: number;
  private armies!: UIList<FamilyCampItem>;

  onParameter(warType: number): void {
    this.warType = warType;
  }

  protected override initUI(): void {
    this.armies = UIList.SetUIList(this, this.list, FamilyCampItem);
    this.armies.SetSpace(40, 12);
    this.descTxt.innerHTML = ConfigManager.cfg_game_descCache.get(rules)?.desc ?? '';
    this.empty.UpdateInfo('当前军团大营中没有部队');
    // Hidden until an answer shows that the camp is empty, since before it nothing is known.
    this.empty.visible = false;
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.CSGD_WAR_FAMILY_CAMP, this, this.show);
    this.addEventListener(ModuleCommand.WAR_ROLE_TEAM_UPDATE, this, this.ask);
  }

  protected override addClick(): void {
    const command = ModuleCommand;
    this.addOnClick(this, this.setBtn, () =>
      this.dispatchEvent(command.OPEN_FAMILY_ZHEN_BING_DIALOG, { war_type: this.warType }),
    );
    this.addOnClick(this, this.paiQianBtn, this.sendTeam);
  }

  override onOpen(): void {
    this.ask();
  }

  private ask(): void {
    WarDataCenter.instance.m_wars_family_camp_tos_req(this.warType, 0);
  }

  private show({ war_type, team_list }: m_wars_family_camp_toc): void {
    // An answer for another war would otherwise replace the armies of this camp.
    if (war_type !== this.warType) return;
    this.armies.parameter = { war_type, armies: team_list };
    // Sorts a copy, so team_list keeps the server's order for the parameter above. Own armies
    // count 1 and others 0, which puts the own ones first; the sort is stable, so the order within
    // both groups stays.
    this.armies.array = [...team_list].sort((one, other) => Number(isOwn(other)) - Number(isOwn(one)));
    this.empty.visible = team_list.length === 0;
  }

  private sendTeam(): void {
    const own = [...this.armies.array.values()].filter(({ data }) => isOwn(data)).length;
    // Asks for the level that the next army needs: with two of the player's own in camp, that of
    // the third.
    const level = WarDataCenter.instance.warAutoTeam(own + 1);
    if (level > roleState.myLevel) TipsUtil.showTips(`${level}级解锁`);
    else {
      const order = { type: WarCodes.TYPE_JOIN_CAMP, city_id: 0, war_type: this.warType };
      this.dispatchEvent(ModuleCommand.OPEN_WAR_TROOPS_LIST_DIALOG, order);
    }
  }
}
