/*
 * Shows what a person replies to the player's answer, together with the goods and the public order
 * gained. `onOpen` fills everything from one log record and keeps the goods, which the button
 * hands to `TipsUtil` before closing.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { GoodsItem } from '#modules/items/goods/GoodsItem';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { CityActRewardDialogUI } from '#res/cityAct/CityActRewardDialogUI';
import { UIList } from '#ui/lists/UIList';
import { TipsUtil } from '#ui/tips/TipsUtil';
import type { p_city_activity_game_log } from '../cityActMessages.ts';
import { showSpeaker } from '../showSpeaker.ts';

/** The reply to the player's answer, and what it has brought. */
export class CityActRewardDialog extends CityActRewardDialogUI {
  private goods!: UIList<GoodsItem>;
  private rewards!: GoodsVO[];

  protected override initUI(): void {
    this.goods = UIList.SetUIList(this, this.goodsBox, GoodsItem);
    this.goods.SetSpace(5, 0);
    this.goods.isBoxCenter = true;
  }

  protected override addClick(): void {
    this.addOnClick(this, this.okBtn, () => {
      TipsUtil.showGoodsListTip(this.rewards);
      this.close();
    });
  }

  override onOpen({ npc_id, choice_id, gains_score, rewards }: p_city_activity_game_log): void {
    this.rewards = GoodsVO.GetPItemToVos(rewards);
    this.goods.array = this.rewards;
    this.orderTxt.text = `治安值 +${gains_score}`;
    const npc = ConfigManager.cfg_city_act_gameCache.get(npc_id);
    // The goods and the public order are set before this point, so the player sees what he gained
    // even if the person has no row.
    if (!npc) return;
    showSpeaker(this, npc);
    // Choice 2 brings the second answer; any other value falls back to the first.
    this.content.innerHTML = choice_id === 2 ? npc.npc_answer_2 : npc.npc_answer_1;
  }
}
