/*
 * Shows a city with its hourly yield, the hours gathered so far and a button to collect. The
 * list's parameter is the war type: UpdateItem uses it to find the city's config row and keeps it
 * beside the city id, because the click handlers need both.
 */
import { GameConst } from '#core/constants/GameConst';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { WarManorInfoItemUI } from '#res/war/WarManorInfoItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { showWarCity } from '../../wars/teamOrders.ts';
import { isRipe, WarState } from '../../wars/WarState.ts';
import type { p_war_family_city } from '../../wars/warsMessages.ts';
import { cityPicture, cityYield, collectYield } from '../cityRewards.ts';

/** A city of the legion, and what has grown there. */
export class WarManorInfoItem extends WarManorInfoItemUI {
  private cityId!: number;
  private warType!: number;

  protected override initData(): void {
    this.cityId = 0;
    this.warType = GameConst.MATCH_TYPE_WAR;
  }

  protected override addClick(): void {
    // The fields are read at the click, not here, so the button acts on the city last passed to
    // UpdateItem.
    this.addOnClick(this, this.lingQuBtn, () => collectYield(this.warType, this.cityId));
    this.addOnClick(this, this.cityBox, () => showWarCity(this.warType, this.cityId));
  }

  UpdateItem({ data: city, parameter }: UIListItemData<p_war_family_city, number>): void {
    const { city_id, acc_hour } = city;
    const row = WarState.of(parameter).type.cityCfg.get(city_id);
    // A city without a config row is looked up as type 0. Merit or silver may be absent: the icon
    // is then empty and the amount 0.
    const [merit, silver] = cityYield(row?.type ?? 0, parameter);
    this.warType = parameter;
    this.cityId = city_id;
    this.cityIcon.skin = cityPicture(row);
    this.cityNameTxt.text = row?.name ?? '';
    this.icon1.skin = merit ? GoodsVO.GetVoByTypeId(merit.typeId).skin : '';
    this.icon2.skin = silver ? GoodsVO.GetVoByTypeId(silver.typeId).skin : '';
    // In its first hour a city shows what that hour will bring.
    const hours = Math.max(1, acc_hour);
    // With 50 merit an hour, acc_hour 3 shows 150; acc_hour 0 still shows 50, because hours is at
    // least 1.
    this.gongXunTxt.text = String((merit?.num ?? 0) * hours);
    this.silverTxt.text = String((silver?.num ?? 0) * hours);
    this.timeTxt.text = acc_hour > 0 ? `已积累${acc_hour}小时` : '满1小时可领取';
    const { isCrossServer, cityRewardCfg } = WarState.of(parameter).type;
    this.scoreTxt.text = isCrossServer ? `积分 ${cityRewardCfg.get(row?.type ?? 0)?.score ?? 0}/小时` : '';
    // The gray depends on acc_hour alone, while the red point follows isRipe.
    this.lingQuBtn.gray = acc_hour <= 0;
    this.SetRedPoint(this.lingQuBtn, isRipe(city));
  }
}
