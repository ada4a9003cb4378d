/*
 * Shows the draw: the pool of rewards, the row of rare ones to choose from, and the buttons for
 * one draw or five. Refresh fills both lists from the lottery in PrepareDataCenter and counts the
 * tickets in the bag. A tap on a rare reward sends its id as the wish, and the text changes when a
 * later Refresh finds the new chose_id.
 */
import { ActSubType } from '#core/constants/ActSubType';
import { PrepareLotteryViewUI } from '#res/prepare/PrepareLotteryViewUI';
import { UIList } from '#ui/UIList';
import type { UIListItemData } from '#ui/UIListItemData';
import { GoodsItem } from '#widgets/GoodsItem';
import { GoodsManager } from '../../bag/GoodsManager.ts';
import { GoodsVO } from '../../goods/GoodsVO.ts';
import { ActivityPage } from '../../timeActivity/ActivityPage.ts';
import { PrepareDataCenter } from '../PrepareDataCenter.ts';
import { prepareNews } from '../PreparePage.ts';

/**
 * Both the size of the large draw and the number of tickets that lights its red point.
 */
const many = 5;

/** Draws with a rare reward, chosen by the player, that comes for certain after a while. */
export class PrepareLotteryView extends ActivityPage(PrepareLotteryViewUI) {
  static readonly subTypes = [ActSubType.PREPARE_LOTTERY];
  static override readonly redrawsOn = prepareNews;

  private pool!: UIList<GoodsItem>;
  private rare!: UIList<GoodsItem>;

  protected override initUI(): void {
    this.pool = UIList.SetUIList(this, this.listBox, GoodsItem);
    this.pool.SetRepeat(5, 2);
    this.pool.SetSpace(16, 12);
    // This list takes a click handler, as its goods are there to be chosen; the pool is for
    // looking at.
    this.rare = UIList.SetUIList(this, this.itemListBox, GoodsItem, this.choose, false);
    this.rare.SetRepeat(4, 1);
    this.rare.SetSpace(40);
    this.rare.isBoxCenter = true;
  }

  protected override addClick(): void {
    // The request's second field, named id, carries the number of draws here.
    const draw = (count: number) =>
      PrepareDataCenter.instance.m_armament_activity_fetch_tos(ActSubType.PREPARE_LOTTERY, count);
    this.addOnClick(this, this.btn1, () => draw(1));
    this.addOnClick(this, this.btn5, () => draw(many));
  }

  protected override get endTime(): number {
    return PrepareDataCenter.instance.end_time;
  }

  protected override Refresh(): void {
    super.Refresh();
    const { lottery } = PrepareDataCenter.instance;
    if (!lottery) return;
    const tickets = GoodsManager.instance.GetGoodsNumByTypeId(lottery.cost.type_id);
    this.pool.array = GoodsVO.GetPItemToVos(lottery.show_rewards);
    // One cell for a rare reward, its first goods. Cells must keep the order of rare_rewards,
    // because choose() uses a cell's index to look the reward up there.
    this.rare.array = lottery.rare_rewards.flatMap(({ rewards }) => GoodsVO.GetPItemToVos(rewards.slice(0, 1)));
    // Stays undefined when chose_id matches no rare reward; the text then speaks of one of the
    // rare items below instead of a name.
    const chosen = lottery.rare_rewards.find(({ id }) => id === lottery.chose_id)?.rewards[0];
    const wish = chosen ? GoodsVO.GetVoByTypeId(chosen.type_id).name : '以下珍稀道具之一';
    this.descTxt.text = `${lottery.remind_times}抽内必得【${wish}】，点击可更换`;
    this.ticketTxt.text = `抽奖券 x${tickets}`;
    // 4 tickets light nothing, 5 do; the button for a single draw gets no point.
    this.SetRedPoint(this.btn5, tickets >= many, this.btn5.width - 18, -8);
  }

  private choose({ index }: UIListItemData): void {
    // Nothing is sent without a lottery or for a cell beyond the list.
    const wanted = PrepareDataCenter.instance.lottery?.rare_rewards[index];
    if (wanted) PrepareDataCenter.instance.m_armament_activity_lottery_chose_tos(wanted.id);
  }
}
