/*
 * Draws one reward record handed over by the list, and asks the server for that reward when the
 * button is pressed. UpdateItem keeps the record, because the click handler, which is registered
 * separately, needs its id later.
 */
import { GoodsItem } from '#modules/items/goods/GoodsItem';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { UIGoodsListViewH } from '#modules/items/goods/UIGoodsListViewH';
import { ArenaAwardItemUI } from '#res/arena/ArenaAwardItemUI';
import type { UIList } from '#ui/lists/UIList';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { ArenaDataCenter } from '../ArenaDataCenter.ts';
import type { ArenaRewardVo } from '../ArenaRewardVo.ts';

const goodsScale = 0.66;

/** The reward for a number of challenges in a day, with the player's progress. */
export class ArenaAwardItem extends ArenaAwardItemUI {
  private reward!: ArenaRewardVo;
  private goods!: UIList<GoodsItem>;

  protected override initUI(): void {
    this.goods = UIGoodsListViewH.setListView(this, this.goodsList, 'left', GoodsItem, goodsScale);
    this.goods.SetSpace(12);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.linQuBtn, () => {
      // The record is read at the moment of the click, so the request names the reward that was
      // drawn last.
      ArenaDataCenter.instance.req_m_arena_op_tos(ArenaDataCenter.OP_TYPE_AWARD, this.reward.cfg.id);
    });
  }

  UpdateItem({ data: reward }: UIListItemData<ArenaRewardVo>): void {
    this.reward = reward;
    this.goods.array = GoodsVO.parseRewards(reward.cfg);
    this.descTxt.text = `竞技场挑战 ${reward.tarTimes} 次`;
    this.countTxt.text = `${reward.curTimes}/${reward.tarTimes}`;
    this.stateIcon.visible = reward.isReceive;
    // The icon and the button exclude each other: a received reward shows the icon, any other the
    // button, which can't be pressed until the reward is complete.
    this.linQuBtn.visible = !reward.isReceive;
    this.linQuBtn.disabled = !reward.isComplete;
  }
}
