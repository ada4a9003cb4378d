import { ActSubType } from '#core/constants/ActSubType';
import { isCovered } from '#core/sight';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { UIGoodsListViewH } from '#modules/items/goods/UIGoodsListViewH';
import { PrepareSignViewUI } from '#res/prepare/PrepareSignViewUI';
import { PrepareDataCenter } from '../PrepareDataCenter.ts';
import { PreparePage } from '../PreparePage.ts';

const fast = { stepMs: 50, ms: 1500 };
const slowStepMs = 200;
/** How often the slow light comes to the drawn card: the second time it stops there. */
const passes = 2;
const restAlpha = 0.45;

/** A light runs over the four virtues; the one where it stops brings the day's gift. */
export class PrepareSignView extends PreparePage(PrepareSignViewUI) {
  static readonly subTypes = [ActSubType.PREPARE_SGIN];

  private rewards!: UIGoodsListViewH;
  private lit!: number;
  /** Where the light will stop, from 1. */
  private drawn!: number;
  private passed!: number;
  private isSpinning!: boolean;

  protected override initData(): void {
    this.lit = 0;
    this.isSpinning = false;
  }

  protected override initUI(): void {
    this.rewards = UIGoodsListViewH.setListView(this, this.boxReward, 'center');
    this.rewards.SetSpace(20);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btn, this.spin);
  }

  private get cards() {
    return [this.imgCard1, this.imgCard2, this.imgCard3, this.imgCard4];
  }

  private spin(): void {
    const { instance: prepare } = PrepareDataCenter;
    if (this.isSpinning || prepare.is_sign) return;
    this.isSpinning = true;
    this.passed = 0;
    this.drawn = 1 + Math.floor(Math.random() * this.cards.length);
    this.timer.loop(fast.stepMs, this, this.step);
    this.timer.once(fast.ms, this, () => {
      this.timer.clear(this, this.step);
      this.timer.loop(slowStepMs, this, this.slowStep);
    });
  }

  private step(): void {
    this.lit = (this.lit + 1) % this.cards.length;
    for (const [index, card] of this.cards.entries()) card.alpha = index === this.lit ? 1 : restAlpha;
  }

  private slowStep(): void {
    this.step();
    if (this.lit + 1 !== this.drawn || ++this.passed < passes) return;
    this.timer.clear(this, this.slowStep);
    this.signIn(this.visible && !isCovered(this));
  }

  private signIn(isWatched: boolean): void {
    this.isSpinning = false;
    PrepareDataCenter.instance.random_id = this.drawn;
    PrepareDataCenter.instance.isSignWatched = isWatched;
    // The player may spin again before the answer comes: then he has signed in already.
    if (!PrepareDataCenter.instance.is_sign) {
      PrepareDataCenter.instance.m_armament_activity_fetch_tos(ActSubType.PREPARE_SGIN, 0);
    }
  }

  /** Signs in, although the player leaves while the light runs. */
  protected override onClose(): void {
    if (this.isSpinning) this.signIn(false);
  }

  protected override Refresh(): void {
    super.Refresh();
    const { is_sign, sign_rewards } = PrepareDataCenter.instance;
    this.btn.gray = is_sign;
    this.btn.label = is_sign ? '已签到' : '抽取签到';
    // Some servers tell of the gift only when it is drawn.
    this.giftBox.visible = sign_rewards.length > 0;
    this.rewards.array = GoodsVO.GetPItemToVos(sign_rewards);
  }
}
