/*
 * Shows one pack with its rebate, rewards and price, and counts down the time that is left for it.
 * `UpdateItem` fills the row and starts a timer that reads the end of the offer from the data
 * centre every second. When the time is up, the row stops its timer and sends the update event.
 */
import type { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { secondsUntil } from '#core/roleState';
import { DateUtil } from '#core/util/DateUtil';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { UIGoodsListViewH } from '#modules/items/goods/UIGoodsListViewH';
import { MissionShopPageItemUI } from '#res/missionShop/MissionShopPageItemUI';
import { EffectUtil } from '#ui/animation/EffectUtil';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { MissionShopDataCenter } from '../MissionShopDataCenter.ts';

const digitWidth = 28;
const gap = 10;

/** A pack with the time that is left for it. */
export class MissionShopPageItem extends MissionShopPageItemUI {
  private pack!: ConfigManager.cfg_mission_shop;
  private rewards!: UIGoodsListViewH;

  protected override initUI(): void {
    this.rewards = UIGoodsListViewH.setListView(this, this.rewardBox, 'left');
    this.rewards.SetSpace(12);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btnBuy, () => MissionShopDataCenter.instance.m_mission_shop_buy_tos(this.pack.id));
  }

  UpdateItem({ data: pack }: UIListItemData<ConfigManager.cfg_mission_shop>): void {
    this.pack = pack;
    this.showRebate(`${pack.rebate}%`);
    this.descTxt.innerHTML = pack.event_desc;
    this.btnBuy.label = `${pack.price}元`;
    this.rewards.array = GoodsVO.parseRewards(pack);
    this.timer.loop(1000, this, this.showTime);
    // Shows the time at once, as the timer's first call comes only after a second.
    this.showTime();
  }

  /**
   * Shows the rebate in glowing digits at the right end of the line. Its caption stands before them, and the
   * description gets the remaining width.
   */
  private showRebate(rebate: string): void {
    const { descTxt, rebateBox, rebateTxt } = this;
    // The row can be filled again, and the digits of the previous pack would otherwise stay below
    // the new ones.
    rebateBox.destroyChildren();
    this.ShowEffect('mission_shop_rebate', rebateBox, true, digitWidth * (0.5 - rebate.length / 2));
    EffectUtil.ShowNumEffect(rebate, rebateBox, digitWidth, 2);
    // Each character takes 28 pixels, and a fifth of that is left as space: "300%" puts the end of
    // the caption 28 * 4.2 = 117.6 pixels to the left of the box.
    const nameEnd = rebateBox.x - digitWidth * (rebate.length + 0.2);
    rebateTxt.right = this.width - nameEnd;
    // Depends on the width of the caption and on `nameEnd`, so a longer rebate leaves less room
    // for the description.
    descTxt.width = nameEnd - rebateTxt.width - gap - descTxt.x;
  }

  private showTime(): void {
    const end = MissionShopDataCenter.instance.getEndTimeById(this.pack.id);
    const left = secondsUntil(end);
    this.timeTxt.text = end > 0 && left > 0 ? `${DateUtil.AutoChooseShowDHMS(left)}后消失` : '';
    // An end of 0 means an offer without end, or a pack that is no longer in the list. Both leave
    // the text empty and the timer running.
    if (end === 0 || left > 0) return;
    // Stops the timer before the event goes out; otherwise an ended offer would send the event
    // again every second.
    this.timer.clear(this, this.showTime);
    // The offer has ended: the dialog leaves the pack out.
    this.dispatchEvent(ModuleCommand.UPDATE_MISSION_SHOP_INFO);
  }
}
