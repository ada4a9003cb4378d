/*
 * Shows one offer with its goods, discount and price, and buys it on a tap. `UpdateItem` keeps the
 * offer and its node, because the tap needs the ids of both for the request; it must therefore
 * have run before the button is used.
 */
import { GameValues } from '#core/GameValues';
import { has } from '#modules/items/bag/canPay';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { MazeMerchantItemUI } from '#res/maze/MazeMerchantItemUI';
import { overGold, showPayable } from '#ui/controls/showPayable';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { MazeDataCenter } from '../MazeDataCenter.ts';
import { type MazeInfoVo, MazeStatus } from '../MazeInfoVo.ts';
import type { p_maze_shop } from '../mazeMessages.ts';

const fullPrice = 10;

/** An offer of the maze's merchant. */
export class MazeMerchantItem extends MazeMerchantItemUI {
  private offer!: p_maze_shop;
  private node!: MazeInfoVo;

  protected override addClick(): void {
    this.addOnClick(this, this.buyBtn, () => {
      MazeDataCenter.instance.m_maze_start_tos_req(this.node.pos, this.offer.id, true);
    });
  }

  UpdateItem({ data: offer, parameter: node }: UIListItemData<p_maze_shop, MazeInfoVo>): void {
    this.offer = offer;
    this.node = node;
    const goods = GoodsVO.GetVoByTypeId(offer.item_id, offer.item_num);
    this.item.SetGoodsVoData(goods);
    this.item.setGoodsName(goods.name, 20, 6);
    // Discounts count in tenths of the full price: 7 shows `img_zhe7.png`, while 10 means no
    // reduction and hides the ribbon.
    this.imgKuang.visible = offer.discount < fullPrice;
    if (this.imgKuang.visible) this.imgKuang.skin = `common/img_zhe${offer.discount}.png`;
    this.imgShow.visible = offer.tips_type !== 0;
    this.costImg.skin = GoodsVO.GetVoByTypeId(offer.cost_type).skin;
    const price = GameValues.gold(offer.cost_num, offer.cost_type);
    this.costTxt.text = String(price);
    const isSold = offer.buy_num >= offer.max_num;
    this.soldImg.visible = isSold;
    // A sold-out offer passes as payable, so its price isn't shown as one the player can't afford.
    showPayable(this.costTxt, this.buyBtn, isSold || has(offer.cost_type, price), overGold);
    // Selling out stops taps altogether, while a node still ahead just greys the button.
    this.buyBtn.mouseEnabled = !isSold;
    this.buyBtn.gray = isSold || node.status === MazeStatus.Ahead;
  }
}
