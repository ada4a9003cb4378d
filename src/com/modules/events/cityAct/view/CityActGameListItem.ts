/*
 * Draws one place of the patrol list: its picture, its possible rewards and its cost in stamina.
 * `UpdateItem` keeps the record of the place, and the button sends it with `CITY_ACT_GAME_CHOOSE`.
 * Cost and affordability both come from `CityActDataCenter`.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { GoodsItem } from '#modules/items/goods/GoodsItem';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { CityActGameListItemUI } from '#res/cityAct/CityActGameListItemUI';
import { UIList } from '#ui/lists/UIList';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { CityActDataCenter } from '../CityActDataCenter.ts';
import type { p_city_activity_game_info } from '../cityActMessages.ts';

/** A place to patrol, and what may be found there. */
export class CityActGameListItem extends CityActGameListItemUI {
  private address!: p_city_activity_game_info;
  private rewards!: UIList<GoodsItem>;

  protected override initUI(): void {
    this.rewards = UIList.SetUIList(this, this.goodsBox, GoodsItem);
    this.rewards.SetRepeat(5, 1);
    this.rewards.SetSpace(5, 0);
  }

  protected override addClick(): void {
    // The place is read at the click, not when the handler is added, so an item that is given
    // another place sends the right one.
    this.addOnClick(this, this.gobtn, () => this.dispatchEvent(ModuleCommand.CITY_ACT_GAME_CHOOSE, this.address));
  }

  UpdateItem({ data }: UIListItemData<p_city_activity_game_info>): void {
    this.address = data;
    this.showpic.skin = `cityAct/game_${data.address_id}.png`;
    const row = ConfigManager.cfg_city_act_game_typeCache.get(data.address_id);
    // A place without a row gets an empty list, which also clears the goods of a place drawn here
    // before.
    this.rewards.array = row ? GoodsVO.parseRewards(row, 'show_reward_') : [];
    const { instance: city } = CityActDataCenter;
    this.costTxt.text = `耐力 ${city.staminaFor(data.address_id)}`;
    // Drives both the mark and the grey of the button, so they can't disagree: a place that can be
    // patrolled is marked and not grey, any other is grey and unmarked.
    const isAffordable = city.canPatrol(data.address_id);
    this.markButton(this.gobtn, isAffordable);
    this.gobtn.greyFor(this, !isAffordable);
  }
}
