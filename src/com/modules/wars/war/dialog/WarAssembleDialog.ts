/*
 * Prepares a rally against one city: teams for up to mostTeams places and, if wanted, an hour for
 * the attack. The chosen teams are kept in my_assemble_teams of WarDataCenter: a tap on a place
 * opens the list of troops, SET_ASSEMBLE_TEAM brings the choice, and Refresh draws the places from
 * that map. declare sends it all, and the dialog closes once the city's state confirms the rally.
 * onClose empties the map, so no choice carries over to the next city.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { roleState } from '#core/roleState';
import { ColorUtil } from '#core/util/ColorUtil';
import { DateUtil } from '#core/util/DateUtil';
import { EventType } from '#engine/core/EventType';
import { HeroDataCenter } from '#modules/heroes/hero/HeroDataCenter';
import { WarAssembleDialogUI } from '#res/war/WarAssembleDialogUI';
import { isAwaiting } from '#ui/dialogs/awaitAnswer';
import type { Unsaved } from '#ui/dialogs/unsaved';
import { UIList } from '#ui/lists/UIList';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { byHand, WarCodes } from '../../wars/WarCodes.ts';
import { mostTeams, noTeam } from '../../wars/WarTeams.ts';
import { warCityRow } from '../../wars/WarTypeVO.ts';
import type { p_war_my_team } from '../../wars/warsMessages.ts';
import { cityPicture } from '../cityRewards.ts';
import { closeOnceRallied } from '../closeOnceRallied.ts';
import { WarAssembleTeamItem } from '../view/WarAssembleTeamItem.ts';
import { WarDataCenter } from '../WarDataCenter.ts';

const { LINE_UP_WAR_ATK } = HeroDataCenter;
const war = () => WarDataCenter.instance;

/** The city, and the war whose map it is on. */
interface RalliedCity {
  readonly city_id: number;
  readonly war_type: number;
}

/** A leader calls his legion to attack a city together, and sends the first teams. */
export class WarAssembleDialog extends WarAssembleDialogUI {
  private city!: RalliedCity;
  private teams!: UIList<WarAssembleTeamItem>;
  /**
   * Once true it stays so for this dialog, or the loop would overwrite the player's choice every
   * second.
   */
  private isHourPicked = false;

  protected override initUI(): void {
    // Repeated so that the proposal moves on when the hour turns while the dialog is open.
    this.timer.loop(1000, this, this.proposeHour);
    this.teams = UIList.SetUIList(this, this.teamListBox, WarAssembleTeamItem, this.onSelectTeam, false);
    this.teams.SetSpace(4);
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.SET_ASSEMBLE_TEAM, this, this.onChangeTeamList);
  }

  protected override addClick(): void {
    this.combo1.on(EventType.SELECT, this, () => {
      this.isHourPicked = true;
    });
    this.addOnClick(this, this.cbMusic, this.showHour);
    this.addOnClick(this, this.atkbtn, this.declare);
  }

  override onOpen(city: RalliedCity): void {
    const row = warCityRow(city.war_type, city.city_id);
    const name = row?.name ?? '';
    this.city = city;
    this.titleTxt.text = name;
    this.cityIcon.skin = cityPicture(row);
    this.atkhtml.innerHTML = `对${ColorUtil.GetColorHtml(name, ColorUtil.FONT_ORANGE)}发起集结攻城`;
    this.proposeHour();
    this.Refresh();
  }

  /** Shows the choice of an hour or, without one, the note that a leader has to give the order to attack. */
  private showHour(): void {
    this.settimesp.visible = this.cbMusic.selected;
    this.byHandTxt.visible = !this.cbMusic.selected;
  }

  /** Proposes the next full hour, unless the player has chosen one himself. The present hour would mean tomorrow. */
  private proposeHour(): void {
    // At 14:20 this proposes 15; at 23:20 it is (23 + 1) % 24 = 0, midnight. The index is itself
    // the hour, and declare sends it as such.
    if (!this.isHourPicked) this.combo1.selectedIndex = (DateUtil.getNowDate().getHours() + 1) % 24;
  }

  protected override Refresh(): void {
    const { my_assemble_teams } = war();
    // The map's keys are LINE_UP_WAR_ATK plus the place, counted from 0. A place without a choice
    // gets id 0 and, when no team is found, shows noTeam.
    const teamAt = (place: number) => my_assemble_teams.get(LINE_UP_WAR_ATK + place)?.team_id ?? 0;
    this.teams.array = Array.from({ length: mostTeams }, (_, place) => war().getTeamByTeamId(teamAt(place)) ?? noTeam);
  }

  private onSelectTeam({ index }: UIListItemData<p_war_my_team>): void {
    this.teams.SetIndex(-1);
    // Places count from 0 here, but from 1 for warAutoTeam: the first place, index 0, asks for
    // team 1.
    const level = war().warAutoTeam(index + 1);
    if (level > roleState.myLevel) TipsUtil.showTips(`${level}级解锁`);
    else this.dispatchEvent(ModuleCommand.OPEN_WAR_TROOPS_LIST_DIALOG, { type: LINE_UP_WAR_ATK + index, city_id: 0 });
  }

  /**
   * The place must already include LINE_UP_WAR_ATK, like the type sent when the list of troops was
   * opened; otherwise Refresh wouldn't find the team.
   */
  private onChangeTeamList(place: number, teamId: number): void {
    const team = war().getTeamByTeamId(teamId);
    if (!team) return;
    // A team can fill only one place, or it would be sent twice with the rally.
    if (war().getAssembleTeamHas(teamId)) TipsUtil.showTips('已在集结中');
    else war().my_assemble_teams.set(place, team);
    this.Refresh();
  }

  private declare(): void {
    const { city_id, war_type } = this.city;
    // Has to come before the request: it notes whether the city was already being rallied against,
    // and only a change after that counts as confirmation.
    closeOnceRallied(this, war_type, city_id);
    war().m_wars_operate_tos_req(WarCodes.TYPE_DECLARE_WAR, city_id, {
      teamList: war().getAssembleTeamList(),
      auto_attack_hour: this.cbMusic.selected ? this.combo1.selectedIndex : byHand,
      war_type,
    });
  }

  /** The chosen teams would be lost: the legion is called only when the server has been told. */
  override get unsaved(): Unsaved | null {
    // With no team chosen there is nothing to lose, and while an answer is awaited the teams are
    // already on their way.
    const isInHand = war().my_assemble_teams.size > 0 && !isAwaiting(this);
    return isInHand ? { question: '尚未发起集结，离开后将不保留所选队伍，是否离开？' } : null;
  }

  protected override onClose(): void {
    war().my_assemble_teams.clear();
  }
}
