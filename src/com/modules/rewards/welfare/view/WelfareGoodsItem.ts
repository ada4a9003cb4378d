import type { ConfigManager } from '#core/config/ConfigManager';
import type { p_kv3 } from '#core/net/sharedRecords';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { WelfareGoodsItemUI } from '#res/welfare/WelfareGoodsItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { SignState, WelfareDataCenter } from '../WelfareDataCenter.ts';

/** A day of the sign-in. Some days can be taken once more from a VIP level on. */
export class WelfareGoodsItem extends WelfareGoodsItemUI {
  private row!: ConfigManager.cfg_fuli_sign;
  /** Null until the server has told of the day. */
  private day!: p_kv3 | null;

  protected override initData(): void {
    this.day = null;
  }

  protected override addClick(): void {
    this.addOnClick(this, this, this.sign);
  }

  UpdateItem({ index, data }: UIListItemData<ConfigManager.cfg_fuli_sign>): void {
    this.row = data;
    this.day = WelfareDataCenter.instance.getSignItemData(index + 1);
    const [reward] = GoodsVO.parseRewards(data);
    if (reward) this.item.SetGoodsVoData(reward);
    // Only the day that can be signed is lit.
    this.item.HideColorEffect();
    this.item.HideItemEffect();
    // A tap on a day of the list signs it. On later days it shows the reward.
    this.item.clickEnable = this.day === null;
    this.dayTxt.text = `第${index + 1}天`;
    this.vipImg.skin = data.recharge_again ? `welfare/v${data.recharge_again}.png` : '';
    const state = this.day?.val;
    this.maskImg.visible = state === SignState.Signed || state === SignState.Done;
    this.doneImg.visible = state === SignState.Done;
    this.againImg.visible = state === SignState.Signed;
    const light = this.ShowEffectCenter('pssreward_lingqu', this.item, true);
    light.visible = state === SignState.Open;
  }

  private sign(): void {
    if (!this.day) return;
    const { key, val, three } = this.day;
    if (val === SignState.Open || (val === SignState.Signed && three > 0)) {
      WelfareDataCenter.instance.m_fuli_sign_fetch_tos(key);
    } else if (val === SignState.Signed) {
      TipsUtil.showTips(`VIP${this.row.recharge_again}可以再次领取`);
    }
  }
}
