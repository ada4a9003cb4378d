/*
 * Presents a guard or the boss of the dice board and starts the fight against him. `onOpen` keeps
 * the opponent it is given and derives the title, buttons, rewards and fighters from it; `fight`
 * later reads the same object to tell the server who is meant. Only an opponent whose status is
 * open can be fought.
 */
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { FightDataCenter } from '#modules/campaign/fight/FightDataCenter';
import { leaveOnceWon } from '#modules/campaign/fight/leaveOnceWon';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { UIGoodsListViewH } from '#modules/items/goods/UIGoodsListViewH';
import { LimitTimeDiceNPCListDialogUI } from '#res/dice/LimitTimeDiceNPCListDialogUI';
import { UIList } from '#ui/lists/UIList';
import { GridStatus, OpponentKind } from '../DiceDataCenter.ts';
import type { Opponent } from '../diceEvents.ts';
import { LimitTimeLineUpItem } from '../view/LimitTimeLineUpItem.ts';

/** The places in the order of the cells: the front row stands on the left, the one behind it on the right. */
const order = [1, 4, 2, 5, 3, 6];

/**
 * Any status without an entry here is shown as locked by the fallback in `onOpen`.
 */
const labels: Readonly<Record<number, string>> = { [GridStatus.Open]: '挑 战', [GridStatus.Done]: '已击杀' };

/** Whom one meets on the board, what he brings and what beating him does. */
export class LimitTimeDiceNPCListDialog extends LimitTimeDiceNPCListDialogUI {
  private opponent!: Opponent;
  private fighters!: UIList<LimitTimeLineUpItem>;
  private rewards!: UIGoodsListViewH;

  protected override initUI(): void {
    this.fighters = UIList.SetUIList(this, this.list, LimitTimeLineUpItem);
    this.fighters.SetSpace(11, 10);
    this.rewards = UIGoodsListViewH.setListView(this, this.boxReward, 'center');
    this.rewards.SetSpace(20);
  }

  protected override addEvent(): void {
    leaveOnceWon(this, GameConst.MATCH_TYPE_DICE);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.goBtn, this.fight);
    this.addOnClick(this, this.lineupBtn, () => this.dispatchEvent(ModuleCommand.OPEN_LIMIT_TIME_LINEUP_DICE_DIALOG));
  }

  override onOpen(opponent: Opponent): void {
    this.opponent = opponent;
    const { status, gains, monster_list } = opponent.dice_data;
    const isOpen = status === GridStatus.Open;
    this.titleTxt.text = opponent.type === OpponentKind.Boss ? '首 领' : '守 将';
    // The line-up can be reached from here only while there is still a fight to prepare for.
    this.lineupBtn.visible = this.goBtn.mouseEnabled = isOpen;
    this.goBtn.gray = !isOpen;
    // The line-up button beside it is hidden in this case, so the button moves to the middle.
    if (!isOpen) this.goBtn.centerX = 0;
    this.goBtn.label = labels[status] ?? '未解锁';
    this.rewards.array = GoodsVO.GetPItemToVos(gains);
    // Walks the places in display order and drops those without a monster, as `flatMap` flattens
    // the empty array away: monsters with `sn` 1, 2 and 4 are listed as 1, 4, 2.
    this.fighters.array = order.flatMap((sn) => monster_list.find((one) => one.sn === sn) ?? []);
  }

  private fight(): void {
    const { type, cur_pass, dice_data } = this.opponent;
    // A pass has one boss, so his kind is enough: `[2]`. A guard also needs his cell: the one at
    // position 7 is sent as `[1, 7]`.
    FightDataCenter.instance.m_fight_start_tos(GameConst.MATCH_TYPE_DICE, cur_pass, {
      target_arg: type === OpponentKind.Boss ? [type] : [type, dice_data.pos],
      finishevent: ModuleCommand.OPEN_DICE_FIGHT_RESULT_DIALOG,
    });
  }
}
