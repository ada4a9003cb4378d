/*
 * Shows the pool of the draws, the rare rewards and the one chosen, and sends the draws. What is
 * shown comes from the lottery message in PrepareDataCenter, so nothing is filled in before that
 * has arrived; the number of tickets comes from the bag. A choice goes through a dialog, which
 * gets the list and a handler that sends the chosen id to the server.
 */
import { ActSubType } from '#core/constants/ActSubType';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { UrlConfig } from '#core/UrlConfig';
import { ColorUtil } from '#core/util/ColorUtil';
import { GoodsManager } from '#modules/items/bag/GoodsManager';
import { GoodsItem } from '#modules/items/goods/GoodsItem';
import { GoodsListNameItem } from '#modules/items/goods/GoodsListNameItem';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { PrepareLotteryViewUI } from '#res/prepare/PrepareLotteryViewUI';
import { showPayable } from '#ui/controls/showPayable';
import { UIList } from '#ui/lists/UIList';
import { PrepareDataCenter } from '../PrepareDataCenter.ts';
import { PreparePage } from '../PreparePage.ts';

const many = 5;

/** Draws with a rare reward, chosen by the player, that comes for certain after a while. */
export class PrepareLotteryView extends PreparePage(PrepareLotteryViewUI) {
  static readonly subTypes = [ActSubType.PREPARE_LOTTERY];

  private pool!: UIList<GoodsItem>;
  private rare!: UIList<GoodsListNameItem>;

  protected override initUI(): void {
    this.pool = UIList.SetUIList(this, this.listBox, GoodsItem);
    this.pool.SetSpace(10, 10);
    this.pool.isBoxCenter = true;
    this.rare = UIList.SetUIList(this, this.itemListBox, GoodsListNameItem);
    this.rare.SetSpace(24);
    this.rare.isBoxCenter = true;
  }

  protected override addClick(): void {
    // The request's second field, id, carries the number of draws here: 1 or 5.
    const draw = (count: number) =>
      PrepareDataCenter.instance.m_armament_activity_fetch_tos(ActSubType.PREPARE_LOTTERY, count);
    this.addOnClick(this, this.btn1, () => draw(1));
    this.addOnClick(this, this.btn5, () => draw(many));
    this.addOnClick(this, this.btnAdd, this.choose);
    this.addOnClick(this, this.btnChange, this.choose);
  }

  private choose(): void {
    const { instance: prepare } = PrepareDataCenter;
    // Without the lottery there is no list to choose from, so the tap does nothing.
    if (!prepare.lottery) return;
    this.dispatchEvent(ModuleCommand.OPEN_PREPARE_LOTTERY_SELECT_DIALOG, {
      listData: prepare.lottery.rare_rewards,
      select_id: prepare.lottery.chose_id,
      select_handler: (id) => prepare.m_armament_activity_lottery_chose_tos(id),
    });
  }

  protected override Refresh(): void {
    super.Refresh();
    const { lottery } = PrepareDataCenter.instance;
    if (!lottery) return;
    const { rare_rewards, chose_id, remind_times, show_rewards, cost } = lottery;
    this.pool.array = GoodsVO.GetPItemToVos(show_rewards);
    // A rare reward may hold several items, but its first stands for it; one without items adds
    // nothing to the row.
    this.rare.array = rare_rewards.flatMap(({ rewards }) => GoodsVO.GetPItemToVos(rewards.slice(0, 1)));
    const times = ColorUtil.GetColorHtml(String(remind_times), ColorUtil.FONT_GREEN);
    this.htmlDesc.innerHTML = `${times}抽内必得以下稀有物品中所选的一件`;
    // If chose_id matches none of the rewards, this passes undefined, and the button to add one
    // appears instead of the one to change it.
    this.showChosen(rare_rewards.find(({ id }) => id === chose_id)?.rewards[0]);
    const tickets = GoodsManager.instance.GetGoodsNumByTypeId(cost.type_id);
    this.txtOwned.text = `拥有${GoodsVO.GetVoByTypeId(cost.type_id).name}：${tickets}`;
    this.btn1Icon.skin = this.btn5Icon.skin = UrlConfig.getGoodsIconByTypeId(cost.type_id);
    this.btn1PriceTxt.text = 'x1';
    this.btn5PriceTxt.text = `x${many}`;
    showPayable(this.btn1PriceTxt, this.btn1, tickets >= 1);
    showPayable(this.btn5PriceTxt, this.btn5, tickets >= many);
    // The red mark is for the five draws alone: with 4 tickets a single draw is payable, yet
    // nothing is marked.
    this.markButton(this.btn5, tickets >= many);
  }

  private showChosen(reward?: { type_id: number; num: number }): void {
    this.goodsItemUI.visible = this.btnChange.visible = reward !== undefined;
    this.btnAdd.visible = !reward;
    if (reward) this.goodsItemUI.SetItemData(reward.type_id, reward.num);
    // Both are asked for, as the item isn't reset when there is no reward: its goodsVo alone
    // wouldn't tell whether something is chosen.
    this.txtGoodsName.text = this.goodsItemUI.goodsVo && reward ? this.goodsItemUI.goodsVo.name : '选择珍稀道具';
  }
}
