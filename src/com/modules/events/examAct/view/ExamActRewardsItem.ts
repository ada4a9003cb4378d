/*
 * Shows a title with goods and, for a gift, whether it can be taken. UpdateItem stores the key of
 * the gift, and a tap on the button sends that key to the server. Nothing is marked as taken here:
 * the state is read from ExamActDataCenter at the next update.
 */
import type { p_kv_reward } from '#core/net/sharedRecords';
import { GoodsItem } from '#modules/items/goods/GoodsItem';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { UIGoodsListViewH } from '#modules/items/goods/UIGoodsListViewH';
import { ExamActRewardsItemUI } from '#res/examAct/ExamActRewardsItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { ExamActDataCenter, ExamRequest } from '../ExamActDataCenter.ts';

/** A gift for right answers. */
export class ExamActRewardsItem extends ExamActRewardsItemUI {
  private items!: UIGoodsListViewH<GoodsItem>;
  private key!: number;

  protected override initUI(): void {
    this.items = UIGoodsListViewH.setListView(this, this.goodsBox, 'left', GoodsItem, 0.85);
    // Stays hidden until UpdateItem finds a gift that can be taken.
    this.btnFetch.visible = false;
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btnFetch, () => {
      // The key is read at the tap, so the request is for the gift that the entry shows at that
      // moment.
      ExamActDataCenter.instance.m_activity_fetch_tos(ExamRequest.TakeGift, this.key);
    });
  }

  setInfo(title: string, items: readonly GoodsVO[]): void {
    this.txtTitle.text = title;
    this.items.array = items;
  }

  UpdateItem({ data: gift }: UIListItemData<p_kv_reward>): void {
    const { instance: exam } = ExamActDataCenter;
    this.key = gift.key;
    this.setInfo(`累计答对${gift.val}题奖励`, GoodsVO.GetPItemToVos(gift.rewards));
    const isTaken = exam.checkIsRewardsFetched(gift);
    const isReached = gift.val <= exam.getAnswerCorrectNum();
    // With 5 right answers, a goal of 5 shows the button and no text until it is taken, then the
    // text for taken gifts; a goal of 8 shows that the condition isn't met.
    this.btnFetch.visible = isReached && !isTaken;
    const obstacle = isReached ? '' : '未满足条件';
    this.lbRewards.text = isTaken ? '已领取奖励' : obstacle;
  }
}
