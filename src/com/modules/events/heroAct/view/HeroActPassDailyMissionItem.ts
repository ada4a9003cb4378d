/*
 * Shows one reward of the day with the damage it needs, the progress towards it and its goods, and
 * fetches it on a tap. UpdateItem keeps the reward for the button's handler. The damage done so
 * far is shared by the rows through heroActPassVO, while the amount needed is looked up by the
 * reward's id.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { ActSubType } from '#core/constants/ActSubType';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import type { p_status_item } from '#core/net/sharedRecords';
import { StringUtil } from '#core/util/StringUtil';
import { GoodsItem } from '#modules/items/goods/GoodsItem';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { UIGoodsListViewH } from '#modules/items/goods/UIGoodsListViewH';
import { isReady } from '#modules/start/mission/missions';
import { showMissionStatus } from '#modules/start/mission/showMissionStatus';
import { HeroActDailyMissionItemUI } from '#res/heroAct/HeroActDailyMissionItemUI';
import { UIProgressBar } from '#ui/controls/UIProgressBar';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { HeroActDataCenter } from '../HeroActDataCenter.ts';

/** A reward for the damage of a day. */
export class HeroActPassDailyMissionItem extends HeroActDailyMissionItemUI {
  private reward!: p_status_item;
  private progress!: UIProgressBar;
  private goods!: UIGoodsListViewH;

  protected override initUI(): void {
    this.progress = UIProgressBar.SetUIProgressBar(this, this.bar);
    this.goods = UIGoodsListViewH.setListView(this, this.rewardBox, 'left', GoodsItem, 0.72);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btnGet, () => {
      // Readiness is checked at the tap, on the reward last given to the row. If it isn't ready,
      // nothing is sent and the tap closes the reward dialog instead.
      if (isReady(this.reward)) {
        HeroActDataCenter.instance.m_hero_act_fetch_tos(ActSubType.HERO_ACT_PASS, this.reward.id);
      } else this.dispatchEvent(ModuleCommand.CLOSE_HERO_ACT_PASS_REWARD_DIALOG);
    });
  }

  UpdateItem({ data: reward }: UIListItemData<p_status_item>): void {
    this.reward = reward;
    const { acc_hurt } = HeroActDataCenter.instance.heroActPassVO;
    // A reward without a config row counts as needing 0 damage.
    const needed = ConfigManager.cfg_hero_act_hero_rewardsCache.get(reward.id)?.need_hurt ?? 0;
    // Both numbers pass through the same formatter, and the joined text serves the title as well
    // as the bar, so the two can't differ.
    const amounts = [acc_hurt, needed].map((hurt) => StringUtil.numberToString(hurt)).join('/');
    this.txtTitle.text = `今日累计伤害： ${amounts}`;
    this.progress.SetValue(acc_hurt, needed);
    this.progress.SetValueTxt(amounts);
    this.goods.array = GoodsVO.GetPItemToVos(reward.rewards);
    showMissionStatus(reward.status, { button: this.btnGet, stamp: this.imgFetched, progress: this.bar });
  }
}
