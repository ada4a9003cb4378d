import type { p_war_city } from '#core/net/sharedRecords';
import { roleState } from '#core/roleState';
import { UrlConfig } from '#core/UrlConfig';
import { ColorUtil } from '#core/util/ColorUtil';
import { DateUtil } from '#core/util/DateUtil';
import { HtmlUtil } from '#core/util/HtmlUtil';
import { textColor } from '#core/util/palette';
import type { HBox } from '#engine/ui/HBox';
import { DataCenter } from '#modules/start/login/DataCenter';
import { MapHeadUI } from '#res/worldScene/MapHeadUI';
import { WorldCityWarInfoViewUI } from '#res/worldScene/WorldCityWarInfoViewUI';
import { WarDataCenter } from '../../war/WarDataCenter.ts';
import type { WarCityVO } from '../WarCityVO.ts';
import { WarCodes } from '../WarCodes.ts';
import { WarState } from '../WarState.ts';
import type { WarTypeVO } from '../WarTypeVO.ts';

const { CITY_STATUS_AUTO_WAR, CITY_STATUS_AVOID_WAR, CITY_STATUS_WAR, CITY_STATUS_XUAN_WAR } = WarCodes;
const withLine = 74;
const withoutLine = 46;
const heads = { most: 3, row: 48 };

/** Below a city on the map: who fights for it, and when the next army arrives. */
export class WorldCityWarInfoView extends WorldCityWarInfoViewUI {
  private city!: WarCityVO;
  private attacker!: string;
  private call!: string;
  /** Whether all attackers have fallen: then the city holds, unless others come. */
  private isRepelled!: boolean;
  /** When the fight or truce ends, or the next army arrives, in server seconds; 0 for none of these. */
  private end!: number;

  setData(city: WarCityVO, record: p_war_city): void {
    const { attack_num, defence_num, defence_role_num, attack_family, robot_name, status } = record;
    const war = WarState.of(city.war_type);
    const { families, type } = war;
    const name = families.get(attack_family)?.family_name ?? robot_name;
    this.city = city;
    // As on the battlefield, the player's side is green, and the city's side where he has no part in the fight.
    const { goodOnNight: good, badOnNight: bad } = textColor;
    const isAttacking = war.isFriend(attack_family);
    this.atkNumTxt.color = isAttacking ? good : bad;
    this.defNumTxt.color = isAttacking ? bad : good;
    this.attacker = ColorUtil.GetColorHtml(HtmlUtil.escape(name), this.atkNumTxt.color);
    this.call = callFor(city, attack_family);
    this.visible = status !== CITY_STATUS_AVOID_WAR;
    this.atkNumTxt.text = `进攻 ${attack_num}`;
    // The soldiers of the city itself, and the armies that players have sent to it
    this.defNumTxt.text =
      defence_role_num > 0 ? `城兵 ${defence_num} | 驻军 ${defence_role_num}` : `防守 ${defence_num}`;
    const hasBegun = status === CITY_STATUS_WAR || isHere(city);
    this.isRepelled = hasBegun && attack_num === 0 && !type.hasTimedFights;
    this.end = this.isRepelled ? record.time : endOf(city, record, type);
    showHeads(this.attackersBox, type.isCrossServer ? record.attack_troop_heads : []);
    showHeads(this.defendersBox, type.isCrossServer ? record.defence_troop_heads : []);
    this.clearTimer(this, this.showTime);
    if (this.end > roleState.serverTimeSeconds) this.timer.loop(1000, this, this.showTime);
    this.showTime();
  }

  private showTime(): void {
    const { city, attacker, call } = this;
    const left = this.end - roleState.serverTimeSeconds;
    const line =
      this.isRepelled && left >= 0
        ? `已无攻击队伍 ${ColorUtil.GetColorHtml(left, textColor.goodOnNight)} 秒后结束`
        : lineOf(city.status, attacker, call, left);
    this.atkTimeTxt.innerHTML = line;
    const hasHeads = this.attackersBox.numChildren + this.defendersBox.numChildren > 0;
    this.height = (line ? withLine : withoutLine) + (hasHeads ? heads.row : 0);
    if (left >= 0 || !this.timer.getHandler(this, this.showTime)) return;
    this.clearTimer(this, this.showTime);
    WarDataCenter.instance.m_wars_city_info_tos_req(city.city_id, city.war_type);
  }
}

function endOf(city: WarCityVO, { status, time }: p_war_city, { hasTimedFights, isCampaign }: WarTypeVO): number {
  if (status === CITY_STATUS_WAR) return hasTimedFights ? time : 0;
  // In other wars the server tells when a truce is over.
  return status === CITY_STATUS_AVOID_WAR && isCampaign ? time : city.auto_give_up_time;
}

/** Whether the horde that attacks the city has arrived. */
const isHere = ({ status, auto_give_up_time }: WarCityVO) =>
  status === CITY_STATUS_AUTO_WAR && auto_give_up_time <= roleState.serverTimeSeconds;

/** Shows the portraits of the first armies. */
function showHeads(box: HBox, ids: readonly number[]): void {
  box.destroyChildren();
  for (const id of ids.slice(0, heads.most)) box.addChild(new MapHeadUI()).headImg.skin = UrlConfig.getHead(id);
}

/** What a fight asks the player to do. */
function callFor(city: WarCityVO, attackingLegion: number): string {
  if (city.isMyFamily) return '敌方正在进攻，请防守...';
  const isOurs = attackingLegion > 0 && attackingLegion === DataCenter.myFamilyId;
  return isOurs ? '我方发起战斗，请支援...' : '大军正在进攻...';
}

function lineOf(status: number, attacker: string, call: string, left: number): string {
  const isComing = status === CITY_STATUS_AUTO_WAR || status === CITY_STATUS_XUAN_WAR;
  if (isComing && left > 0) {
    // One second more, so that it shows the same as the countdown over the city.
    const time = DateUtil.GetHMS(left + 1);
    return `${attacker} 大军将在 ${ColorUtil.GetColorHtml(time, textColor.onNightStrong)} 到达`;
  }
  if (status === CITY_STATUS_AUTO_WAR) return `${attacker}大军正在进攻...`;
  if (status !== CITY_STATUS_WAR) return '';
  return left > 0 ? `剩余攻打时间： ${ColorUtil.GetColorHtml(DateUtil.GetHMS(left), textColor.goodOnNight)}` : call;
}
