/*
 * Shows one city to the legion and sends two orders for it, to rally and to call up troops, from
 * officers alone. Opening stores the city id, draws what the city table and the neighbourhood tell
 * at once, and requests the server's record, whose event later fills in the description. Buttons,
 * requests and the filter on incoming records all read that stored id, so it has to be set first.
 */
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import type { p_war_city } from '#core/net/sharedRecords';
import { ColorUtil } from '#core/util/ColorUtil';
import { HtmlUtil } from '#core/util/HtmlUtil';
import { FamilyDataCenter } from '#modules/legion/family/FamilyDataCenter';
import { WarDeclareDialogUI } from '#res/war/WarDeclareDialogUI';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { byHand, WarCodes } from '../../wars/WarCodes.ts';
import { WarState } from '../../wars/WarState.ts';
import { cityPicture, showCityYield } from '../cityRewards.ts';
import { closeOnceRallied } from '../closeOnceRallied.ts';
import { WarDataCenter } from '../WarDataCenter.ts';

const { MATCH_TYPE_WAR } = GameConst;
const war = () => WarDataCenter.instance;

/** A city of the country that the legion could attack together. */
export class WarDeclareDialog extends WarDeclareDialogUI {
  private cityId = 0;

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.M_WAR_CITY_INFO, this, this.showRecord);
    // After a call for troops the record is requested anew, so that the number shown doesn't stay
    // at its old value.
    this.addEventListener(ModuleCommand.M_WAR_CONSCRIPTION_SEND_TOC, this, this.askRecord);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.declareBtn, () => {
      if (this.isOfficer('集结')) {
        closeOnceRallied(this, MATCH_TYPE_WAR, this.cityId);
        war().m_wars_operate_tos_req(WarCodes.TYPE_DECLARE_WAR, this.cityId, { auto_attack_hour: byHand });
      }
    });
    this.addOnClick(this, this.zhenBingBtn, () => {
      if (this.isOfficer('征兵')) war().m_war_conscription_send_tos_req(this.cityId);
    });
  }

  /**
   * Answers whether the player is an officer and, if not, names the refused action in a tip, so
   * callers need no message of their own.
   */
  private isOfficer(what: string): boolean {
    const { isSecOwner } = FamilyDataCenter.instance;
    if (!isSecOwner) TipsUtil.showTips(`只有军团长、副军团长可进行${what}`);
    return isSecOwner;
  }

  override onOpen(cityId: number): void {
    const row = WarState.of(MATCH_TYPE_WAR).type.cityCfg.get(cityId);
    this.cityId = cityId;
    // A city without a row leaves the dialog as it was: nothing is drawn, and no record is
    // requested from here.
    if (!row) return;
    this.cityIcon.skin = cityPicture(row);
    this.cityTxt.text = row.name;
    showCityYield(this, row.type);
    this.declareBtn.disabled = this.zhenBingBtn.disabled = !this.isNear;
    // The buttons are grey for members who may not give orders, but a tap tells them why.
    this.declareBtn.gray = this.zhenBingBtn.gray = !this.isNear || !FamilyDataCenter.instance.isSecOwner;
    this.tipsHtml.innerHTML = this.isNear
      ? ''
      : ColorUtil.GetColorHtml('该城池与军团占据城池不相邻，无法集结！', ColorUtil.FONT_RED);
    this.askRecord();
  }

  private get isNear(): boolean {
    return WarState.of(MATCH_TYPE_WAR).isNeighborCity(this.cityId);
  }

  private askRecord(): void {
    if (this.cityId > 0) war().m_wars_city_info_tos_req(this.cityId, MATCH_TYPE_WAR);
  }

  private showRecord({ city_id, defence_num, level, conscription_num }: p_war_city): void {
    // An answer for a city opened earlier may still arrive and must not overwrite this one.
    if (city_id !== this.cityId) return;
    const owner = WarState.of(MATCH_TYPE_WAR).city(city_id)?.ownerName;
    this.descHtml.innerHTML = [
      `城池归属：${HtmlUtil.escape(owner || '无')}`,
      `城防部队：${defence_num}`,
      `城池等级：${level}`,
    ].join('<br/>');
    // Otherwise the tip from onOpen stays: the red warning for a city out of reach, or nothing for
    // an ordinary member.
    if (this.isNear && FamilyDataCenter.instance.isSecOwner) {
      this.tipsHtml.innerHTML = `托管和大营中的部队数量：${conscription_num}`;
    }
  }
}
