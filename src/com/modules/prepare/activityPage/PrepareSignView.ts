/*
 * Signs the player in with a short show: a tap starts a timer that moves a light over four cards,
 * and the request goes out when the light stops. The step counter is also the sign that the light
 * is running, so it has to be back at 0 before another run can begin. Refresh then turns the
 * button gray once is_sign has been told.
 */
import { ActSubType } from '#core/constants/ActSubType';
import { PrepareSignViewUI } from '#res/prepare/PrepareSignViewUI';
import { UIGoodsListViewH } from '#widgets/UIGoodsListViewH';
import { GoodsVO } from '../../goods/GoodsVO.ts';
import { ActivityPage } from '../../timeActivity/ActivityPage.ts';
import { PrepareDataCenter } from '../PrepareDataCenter.ts';
import { prepareNews } from '../PreparePage.ts';

const stepMs = 80;
const steps = 20;
const restAlpha = 0.45;

/** A light runs over the four virtues; where it stops lies the gift. */
export class PrepareSignView extends ActivityPage(PrepareSignViewUI) {
  static readonly subTypes = [ActSubType.PREPARE_SGIN];
  static override readonly redrawsOn = prepareNews;

  private rewards!: UIGoodsListViewH;
  private step!: number;

  protected override initData(): void {
    this.step = 0;
  }

  protected override initUI(): void {
    this.rewards = UIGoodsListViewH.setListView(this, this.boxReward, 'center');
    this.rewards.SetSpace(20);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btn, () => {
      // A second tap during the run would restart the count, and one after signing in would ask
      // again, so both are ignored.
      if (this.step > 0 || PrepareDataCenter.instance.is_sign) return;
      // The start sets the length of the run: from 1 it takes 19 ticks to reach 20, about 1.5
      // seconds, from 4 it takes 16.
      this.step = Math.ceil(Math.random() * 4);
      this.timer.loop(stepMs, this, this.light);
    });
  }

  private light(): void {
    this.step++;
    const cards = [this.imgCard1, this.imgCard2, this.imgCard3, this.imgCard4];
    // The remainder keeps the index between 0 and 3: step 6 lights the third card and dims the
    // others.
    for (const [index, card] of cards.entries()) card.alpha = index === this.step % cards.length ? 1 : restAlpha;
    if (this.step < steps) return;
    // The loop is cleared before the request, so that one run asks once.
    this.timer.clear(this, this.light);
    this.step = 0;
    PrepareDataCenter.instance.m_armament_activity_fetch_tos(ActSubType.PREPARE_SGIN, 0);
  }

  protected override get endTime(): number {
    return PrepareDataCenter.instance.end_time;
  }

  protected override Refresh(): void {
    super.Refresh();
    const { is_sign, sign_rewards } = PrepareDataCenter.instance;
    this.btn.gray = is_sign;
    this.btn.label = is_sign ? '已签到' : '抽取签到';
    this.rewards.array = GoodsVO.GetPItemToVos(sign_rewards);
  }
}
