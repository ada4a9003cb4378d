/*
 * Marks a city on a map with the picture and colour of its first special reward, and a tap leads
 * to that city if the war is open to the player.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { SystemAccess } from '#core/SystemAccess';
import { ColorUtil } from '#core/util/ColorUtil';
import { Tween } from '#engine/core/Tween';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { WarTeChanTipsItemUI } from '#res/war/WarTeChanTipsItemUI';
import type { p_war_city_speciality } from './warMessages.ts';

const bob = { distance: 10, ms: 800 };

/** What a city has that others haven't. The best moves up and down. */
export class WarTeChanTipsItem extends WarTeChanTipsItemUI {
  /**
   * Kept for the tap, which comes long after the record was handed in.
   */
  private cityId!: number;

  protected override initData({ city_id }: p_war_city_speciality): void {
    this.cityId = city_id;
  }

  protected override addClick(): void {
    this.addOnClick(this, this, () => {
      if (!SystemAccess.isSysOpen(PanelEventConstants.WAR)) return;
      this.dispatchEvent(ModuleCommand.MOVE_TO_WAR_CITY_EVENT, this.cityId);
    });
  }

  setData({ rewards }: p_war_city_speciality, { x, y }: { x: number; y: number }): void {
    // Only the first reward is shown, so the list must not be empty.
    const goods = GoodsVO.GetVoByTypeId(rewards[0].type_id);
    this.icon.skin = goods.skin;
    this.colorIcon.skin = `warColor/tip_color_${goods.color}.png`;
    this.pos(x, y);
    // Gold and higher qualities move: from y = 100 up to 90, then back.
    if (goods.color >= ColorUtil.QUALITY_GOLD) this.moveTo(y - bob.distance, y);
  }

  private moveTo(y: number, next: number): void {
    // Each finished move starts the opposite one by swapping the two heights.
    Tween.to(this, { y }, bob.ms, { onComplete: () => this.moveTo(next, y) });
  }
}
