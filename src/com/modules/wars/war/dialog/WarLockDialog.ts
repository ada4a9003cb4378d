/*
 * Shows a city in two steps. Name, picture and yield come from the configuration at once; owner,
 * state, guards and level follow when the server's answer arrives as an event. `cityId` links the
 * two steps, so it is set before the request goes out.
 */
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import type { p_war_city } from '#core/net/sharedRecords';
import { ColorUtil } from '#core/util/ColorUtil';
import { HtmlUtil } from '#core/util/HtmlUtil';
import { WarLockDialogUI } from '#res/war/WarLockDialogUI';
import { WarCodes } from '../../wars/WarCodes.ts';
import { WarState } from '../../wars/WarState.ts';
import { cityPicture, showCityYield } from '../cityRewards.ts';
import { WarDataCenter } from '../WarDataCenter.ts';

const { MATCH_TYPE_WAR } = GameConst;

/** A city of the country: whose it is, who guards it, and what it brings. */
export class WarLockDialog extends WarLockDialogUI {
  private cityId = 0;

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.M_WAR_CITY_INFO, this, this.showRecord);
  }

  override onOpen(cityId: number): void {
    this.cityId = cityId;
    const row = WarState.of(MATCH_TYPE_WAR).type.cityCfg.get(cityId);
    // A city without a row is not asked for either.
    if (!row) return;
    this.titleTxt.text = row.name;
    this.cityIcon.skin = cityPicture(row);
    showCityYield(this, row.type);
    WarDataCenter.instance.m_wars_city_info_tos_req(cityId, MATCH_TYPE_WAR);
  }

  private showRecord({ city_id, defence_num, level }: p_war_city): void {
    const city = WarState.of(MATCH_TYPE_WAR).city(this.cityId);
    // An answer for another city is dropped: opened for city 12, the dialog ignores a record of
    // city 7. Owner and state come from `WarState`, so the city must be known there too.
    if (city_id !== this.cityId || !city) return;
    const isFighting = city.status === WarCodes.CITY_STATUS_WAR;
    const status = ColorUtil.GetColorHtml(city.statusName, isFighting ? ColorUtil.FONT_RED : ColorUtil.FONT_GREEN);
    this.html.innerHTML = [
      `城池归属：${HtmlUtil.escape(city.ownerName) || '无'}`,
      `城池状态：${status}`,
      `城防部队：${defence_num}`,
      ColorUtil.GetColorHtml('（每5分钟恢复1支）', ColorUtil.FONT_GREEN),
      `城池等级：${level}`,
    ].join('<br/>');
  }
}
