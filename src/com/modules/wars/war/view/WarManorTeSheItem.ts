/*
 * Shows a city's speciality: the city's name, a title plate that tells whose it is, the owning
 * legion and the goods. List rows come in through UpdateItem, while show takes the same data
 * without a list. showUnknown fills the same fields when there is no city to name, and both end in
 * showGoods.
 */
import { GameConst } from '#core/constants/GameConst';
import { ColorUtil } from '#core/util/ColorUtil';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { DataCenter } from '#modules/start/login/DataCenter';
import { WarManorTeSheItemUI } from '#res/war/WarManorTeSheItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { WarState } from '../../wars/WarState.ts';
import type { p_war_city_speciality } from '../warMessages.ts';

/** A speciality, its city, and the legion that gets it. */
export class WarManorTeSheItem extends WarManorTeSheItemUI {
  UpdateItem({ data }: UIListItemData<p_war_city_speciality>): void {
    this.show(data);
  }

  show({ city_id, owner_id, rewards }: p_war_city_speciality): void {
    const { type, families } = WarState.of(GameConst.MATCH_TYPE_WAR);
    // An owner_id of 0 means that nobody holds the city. Without the first test, such a city would
    // count as the player's own if myFamilyId were 0 as well.
    const isOwn = owner_id > 0 && owner_id === DataCenter.myFamilyId;
    this.cityTxt.text = type.cityCfg.get(city_id)?.name ?? '';
    // Plate 2 is for the player's own legion, 1 for another legion and 0 for a city without an
    // owner.
    this.cityBg.skin = `warTeChan/tc_title_bg_${isOwn ? 2 : owner_id > 0 ? 1 : 0}.png`;
    // The legions' names may not have come yet.
    this.ownerTxt.text = owner_id > 0 ? (families.get(owner_id)?.family_name ?? '') : '无人占领';
    // Just the first reward is shown, even if the speciality has several.
    if (rewards[0]) this.showGoods(GoodsVO.GetVoByTypeId(rewards[0].type_id, rewards[0].num));
  }

  /** Shows a speciality whose city isn't known yet. */
  showUnknown(goods: GoodsVO | null): void {
    this.cityTxt.text = '？？？';
    this.cityBg.skin = 'warTeChan/tc_title_bg_0.png';
    this.ownerTxt.text = '';
    if (goods) this.showGoods(goods);
  }

  private showGoods(goods: GoodsVO): void {
    this.goodsItem.SetGoodsVoData(goods);
    this.goodsNameTxt.text = goods.name;
    this.goodsNameTxt.color = ColorUtil.GetQualityToColor(goods.color);
  }
}
