/*
 * Fills one entry of the task list and lets the player act on it. The configured row comes from
 * the list, while progress, status, price and rewards are looked up by the row's id in
 * `SevenGoalDataCenter`. `UpdateItem` keeps the row, writes the texts and the goods, then lets
 * `showButtons` pick the one control that fits the task's state. The tap handlers read the kept
 * row when they run, so they act on the task shown at that moment. Taking a reward and buying
 * goods both end in the same request with the task's id.
 */
import type { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { GameValues } from '#core/GameValues';
import { SystemAccess } from '#core/SystemAccess';
import { MoneyTransformUtil } from '#core/util/MoneyTransformUtil';
import { GoodsItem } from '#modules/items/goods/GoodsItem';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { UIGoodsListViewH } from '#modules/items/goods/UIGoodsListViewH';
import { askForGold } from '#modules/shop/shop/askForGold';
import { DataCenter } from '#modules/start/login/DataCenter';
import { SevenGoalMissionItemUI } from '#res/sevenGoal/SevenGoalMissionItemUI';
import { overGold, showPayable } from '#ui/controls/showPayable';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { SevenGoalDataCenter } from '../SevenGoalDataCenter.ts';
import type { p_seven_goal_info } from '../sevenGoalMessages.ts';

const { STATE_REWARD, STATE_COMPLETE, MISSION_TYPE_NORMAL, MISSION_TYPE_GOLD } = SevenGoalDataCenter;
const lightName = 'light';
const lightScale = { x: 3.5, y: 1.25 };
/** The space between the title and the progress. */
const titleGap = 10;

/** The tasks that are lit: those that bring one of the items, and the one with the id `eff_condition`. */
interface Wishes {
  tag_eff_type_id_list?: readonly number[];
  eff_condition?: number;
}

/** A task of a theme, with a button to do it, to take its reward or to buy its goods. */
export class SevenGoalMissionItem extends SevenGoalMissionItemUI {
  /**
   * Null until the first `UpdateItem`; the tap handlers check it and do nothing until then.
   */
  private row!: ConfigManager.cfg_seven_goal_mission | null;
  private rewards!: UIGoodsListViewH<GoodsItem>;

  protected override initData(): void {
    this.row = null;
  }

  protected override initUI(): void {
    this.rewards = UIGoodsListViewH.setListView(this, this.goodsBox, 'left', GoodsItem, 0.8);
    this.rewards.SetSpace(10);
  }

  protected override addClick(): void {
    const take = () => this.row && SevenGoalDataCenter.instance.m_seven_goal_fetch_tos(this.row.id);
    this.addOnClick(this, this.getRewardBtn, take);
    this.addOnClick(this, this.buyBtn, () => this.row && this.buy(this.row));
    this.addOnClick(this, this.doBtn, () => {
      if (this.row) SystemAccess.gotoSystemPanel(this.row.link, ModuleCommand.CLOSE_SEVEN_GOAL_DIALOG);
    });
  }

  UpdateItem({ data: row, parameter }: UIListItemData<ConfigManager.cfg_seven_goal_mission, Wishes | null>): void {
    const task = SevenGoalDataCenter.instance.GetMissionInfo(row.id);
    // Kept before `showButtons` runs, because that reads the link from it.
    this.row = row;
    this.tilteTxt.text = row.event_name;
    const progress = MoneyTransformUtil.MoneyFormat(task?.cur_progress ?? 0);
    const goal = MoneyTransformUtil.MoneyFormat(row.max_progress);
    this.numTxt.text = `${progress}/${goal}`;
    // The title gets the room left of the numbers: with the title at x 20 and the numbers at x
    // 300, it is 300 - 10 - 20 = 270 wide.
    this.tilteTxt.width = this.numTxt.x - titleGap - this.tilteTxt.x;
    this.rewards.array = GoodsVO.GetPItemToVos(task?.rewards ?? []);
    this.showButtons(task);
    this.light(isWished(row.id, task, parameter));
  }

  private buy({ id, event_name: name }: ConfigManager.cfg_seven_goal_mission): void {
    const { instance: goals } = SevenGoalDataCenter;
    const order = () => goals.m_seven_goal_fetch_tos(id);
    // A function rather than a value, so the price is looked up whenever the offer is called for;
    // a task that isn't known counts as 0.
    const offer = () => ({ goods: { name }, price: GameValues.gold(goals.GetMissionInfo(id)?.price ?? 0) });
    // Whoever hasn't enough gold needs no question: the server leads him to more.
    if (this.buyBtn.gray) order();
    else askForGold(null, offer, order);
  }

  // ---- buttons ----

  private showButtons(task: p_seven_goal_info | undefined): void {
    // Everything is hidden first, because the branches below only turn things on. A task the
    // server hasn't told leaves the item without a button.
    for (const button of [this.getRewardBtn, this.doBtn, this.buyBox]) button.visible = false;
    if (!task) return;
    // The order matters: a waiting reward is tested before the end of the event and so stays
    // takeable after it, while a reward already taken reads as ended once the event is over.
    if (task.status === STATE_REWARD) {
      // A gold task in this state still shows its price; only a price of 0 gives it a red point.
      if (task.task_type === MISSION_TYPE_GOLD) this.offer(task, task.price === 0);
      else this.showReward('领取', true);
    } else if (SevenGoalDataCenter.instance.isOver) this.showReward('已结束', false);
    else if (task.status === STATE_COMPLETE) this.showReward('已领取', false);
    else if (task.task_type !== MISSION_TYPE_NORMAL) this.offer(task, false);
    else if (SystemAccess.leadsOn(this.row?.link ?? '')) this.doBtn.visible = true;
    else this.showReward('领取', false);
  }

  private showReward(label: string, isWaiting: boolean): void {
    const { getRewardBtn: button } = this;
    button.visible = true;
    button.label = label;
    button.disabled = !isWaiting;
    this.SetRedPoint(button, isWaiting);
  }

  private offer({ price, show_price }: p_seven_goal_info, isFree: boolean): void {
    this.buyBox.visible = true;
    const gold = GameValues.gold(price);
    this.buyNumTxt.text = String(gold);
    // Having exactly the price is enough: 50 gold pays for 50. `buy` later reads the button's grey
    // state to choose between asking first and ordering at once.
    showPayable(this.buyNumTxt, this.buyBtn, gold <= DataCenter.myGold, overGold);
    this.oldGoldTxt.text = String(GameValues.gold(show_price));
    // The line runs from its own x to 2 past the end of the old price, so the text must be set
    // first. With the line at x 10 and a text 40 wide at x 12, it is 12 + 40 + 2 - 10 = 44 wide.
    this.strikeImg.width = this.oldGoldTxt.x + this.oldGoldTxt.width + 2 - this.strikeImg.x;
    this.SetRedPoint(this.buyBtn, isFree);
  }

  // ---- light ----

  private light(isLit: boolean): void {
    // The effect is made the first time the item is lit, then found by its name and only shown or
    // hidden, so repeated updates don't stack several effects.
    const former = this.getChildByName(lightName);
    if (former) former.visible = isLit;
    if (!isLit || former) return;
    const { width, height } = this;
    const effect = this.ShowEffect('seven_item_bg', this, true, width / 2, height / 2, undefined, lightName);
    effect.scale(lightScale.x, lightScale.y);
    // The effect covers the item, and would otherwise catch taps meant for the buttons.
    effect.mouseEnabled = false;
  }
}

function isWished(id: number, task: p_seven_goal_info | undefined, wishes: Wishes | null): boolean {
  // Without wishes the list is empty and the id undefined, so no task is lit.
  const { tag_eff_type_id_list: items = [], eff_condition } = wishes ?? {};
  return eff_condition === id || (task?.rewards ?? []).some(({ type_id }) => items.includes(type_id));
}
