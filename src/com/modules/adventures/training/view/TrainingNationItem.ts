/*
 * Shows one nation as a card with its rewards, the passes cleared and either a stand or the days
 * left to wait. `setNation` must come first: it stores the nation, and drawing as well as clicks
 * compare it with the nation that is open now. A click on the open card swaps the nation screen
 * for the training screen, and on another card it only shows the waiting time.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { TweenUtil } from '#core/util/TweenUtil';
import { Tween } from '#engine/core/Tween';
import { GoodsItem } from '#modules/items/goods/GoodsItem';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { UIGoodsListViewH } from '#modules/items/goods/UIGoodsListViewH';
import { TrainingNationItemUI } from '#res/training/TrainingNationItemUI';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { cycleDay, cycleDays, TrainingDataCenter } from '../TrainingDataCenter.ts';

const training = () => TrainingDataCenter.instance;

/** A nation to train against. One of them is open today. */
export class TrainingNationItem extends TrainingNationItemUI {
  private nation!: number;
  private isBobbing!: boolean;
  private rewards!: UIGoodsListViewH;

  protected override initData(): void {
    // 0 stands for no nation yet, and `Refresh` draws nothing until `setNation` has replaced it.
    this.nation = 0;
    this.isBobbing = false;
  }

  protected override initUI(): void {
    this.rewards = UIGoodsListViewH.setListView(this, this.rewardBox, 'center', GoodsItem, 0.66);
  }

  protected override addClick(): void {
    this.addOnClick(this, this, this.enter);
  }

  setNation(nation: number): void {
    this.nation = nation;
    const row = ConfigManager.cfg_training_typeCache.get(nation);
    this.nationpic.skin = `training/n_${nation}.png`;
    this.typepic.skin = `training/n_t_${nation}.png`;
    this.rewards.array = row ? GoodsVO.parseRewards(row, 'rewards_') : [];
    this.Refresh();
  }

  private get isOpen(): boolean {
    return this.nation === training().nowNation;
  }

  private get waitText(): string {
    const openDay = ConfigManager.cfg_training_typeCache.get(this.nation)?.open_day ?? 0;
    // Adding `cycleDays` keeps the remainder from going negative. In a cycle of 7 days, open day 2
    // seen on day 5 gives (2 - 5 + 7) % 7 = 4. Equal days give 0, which becomes a full cycle, as a
    // closed card can't promise to open in 0 days.
    const days = (openDay - cycleDay() + cycleDays) % cycleDays || cycleDays;
    return `${days}天后开启`;
  }

  protected override Refresh(): void {
    if (this.nation === 0) return;
    const { isOpen } = this;
    this.passtxt.text = `第${training().getNationpass(this.nation)}关`;
    this.timetxt.text = isOpen ? '' : this.waitText;
    this.timebg.visible = !isOpen;
    this.stand.visible = isOpen;
    this.nationpic.gray = !isOpen;
    this.bob(isOpen);
    const { SUB_ID_TRAINING_NATION } = TrainingDataCenter;
    const isRed = RedPointMgr.ins.getRedNum(PanelEventConstants.TRAINING, SUB_ID_TRAINING_NATION) > 0;
    // The red number is the same for all cards, so `isOpen` is what keeps the dot to a single
    // nation.
    this.SetRedPoint(this, isOpen && isRed, this.width - 22, 0);
  }

  /** The card of the open nation moves up and down. */
  private bob(isOpen: boolean): void {
    // `Refresh` may run many times. Without this check each run would start another tween on an
    // open card.
    if (isOpen === this.isBobbing) return;
    this.isBobbing = isOpen;
    if (isOpen) TweenUtil.onUpDown(this, 10);
    else Tween.clearAll(this);
  }

  /** After a change of the window's size, the card has another place to move about. */
  bobAnew(): void {
    // Stopping comes first, because `bob` ignores a call that doesn't change the state.
    this.bob(false);
    this.bob(this.isOpen);
  }

  private enter(): void {
    if (!this.isOpen) {
      TipsUtil.showTips(this.timetxt.text);
      return;
    }
    this.dispatchEvent(ModuleCommand.CLOSE_TRAINING_NATION_DIALOG);
    this.dispatchEvent(ModuleCommand.OPEN_TRAINING_DIALOG);
  }
}
