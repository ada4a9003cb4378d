/*
 * Shows the troop numbers of a city at war and a line about the attack, counting down each second
 * while an arrival time lies ahead. setData fills the fixed texts and starts the timer; showTime
 * redraws the line, and when the time has run out it stops the timer and asks the server for the
 * city's new state.
 */
import type { p_war_city } from '#core/net/sharedRecords';
import { roleState } from '#core/roleState';
import { DateUtil } from '#core/util/DateUtil';
import { HtmlUtil } from '#core/util/HtmlUtil';
import { WorldCityWarInfoViewUI } from '#res/worldScene/WorldCityWarInfoViewUI';
import { WarDataCenter } from '../../war/WarDataCenter.ts';
import type { WarCityVO } from '../WarCityVO.ts';
import { WarCodes } from '../WarCodes.ts';
import { WarState } from '../WarState.ts';

const { CITY_STATUS_AUTO_WAR, CITY_STATUS_AVOID_WAR, CITY_STATUS_WAR, CITY_STATUS_XUAN_WAR } = WarCodes;
const [withLine, withoutLine] = [74, 46];

/** Below a city on the map: who fights for it, and when the next army arrives. */
export class WorldCityWarInfoView extends WorldCityWarInfoViewUI {
  private city!: WarCityVO;
  private attacker!: string;

  setData(city: WarCityVO, record: p_war_city): void {
    const { attack_num, defence_num, defence_role_num, attack_family, robot_name, status } = record;
    // The attacker may be no known legion; the record's robot name then stands in.
    const name = WarState.of(city.war_type).families.get(attack_family)?.family_name ?? robot_name;
    this.city = city;
    // Escaped because the name ends up in innerHTML.
    this.attacker = HtmlUtil.font(HtmlUtil.escape(name), '#ff8b7a');
    this.visible = status !== CITY_STATUS_AVOID_WAR;
    this.atkNumTxt.text = `进攻 ${attack_num}`;
    // With 5 defending armies, 2 of them counted in defence_role_num, it reads 5 | 2; with 0
    // there, just 5.
    this.defNumTxt.text = `防守 ${defence_role_num > 0 ? `${defence_num} | ${defence_role_num}` : defence_num}`;
    // Drops the countdown of the data shown before, which would otherwise run on for a city whose
    // time is already over.
    this.clearTimer(this, this.showTime);
    if (city.auto_give_up_time > roleState.serverTimeSeconds) this.timer.loop(1000, this, this.showTime);
    this.showTime();
  }

  private showTime(): void {
    const { city, attacker } = this;
    const left = city.auto_give_up_time - roleState.serverTimeSeconds;
    const line = lineOf(city.status, attacker, left);
    this.atkTimeTxt.innerHTML = line;
    this.height = line ? withLine : withoutLine;
    // At 0 the timer still runs; the first tick below 0 goes on to the request. Without a running
    // timer nothing is asked, so data that arrives already expired can't set off one request after
    // another.
    if (left >= 0 || !this.timer.getHandler(this, this.showTime)) return;
    this.clearTimer(this, this.showTime);
    WarDataCenter.instance.m_wars_city_info_tos_req(city.city_id, city.war_type);
  }
}

/**
 * An announced attack with 60 seconds left gives the countdown. At 0, CITY_STATUS_AUTO_WAR turns
 * to the text of a running attack, while CITY_STATUS_XUAN_WAR gives an empty line, and the view
 * gets its lower height.
 */
function lineOf(status: number, attacker: string, left: number): string {
  const isComing = status === CITY_STATUS_AUTO_WAR || status === CITY_STATUS_XUAN_WAR;
  if (isComing && left > 0) return `${attacker} 大军将在 ${HtmlUtil.font(DateUtil.GetHMS(left), '#fff6e3')} 到达`;
  if (status === CITY_STATUS_AUTO_WAR) return `${attacker}大军正在进攻...`;
  return status === CITY_STATUS_WAR ? '大军正在进攻...' : '';
}
