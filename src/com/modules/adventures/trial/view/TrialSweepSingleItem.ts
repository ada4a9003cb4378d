/*
 * Shows one swept pass with its stars and up to three rewards. The three lines are filled first
 * and the privilege then writes over the third, so the order in setDataSource matters.
 */
import { ColorUtil } from '#core/util/ColorUtil';
import { MoneyTransformUtil } from '#core/util/MoneyTransformUtil';
import type { PrivilegedReward } from '#modules/shop/foreverPrivilege/privilegedReward';
import { TrialSweepSingleItemUI } from '#res/trial/TrialSweepSingleItemUI';
import type { SweptPass } from '../sweptPasses.ts';
import { offeredRaise, showRaise } from '../trialPrivilege.ts';
import { showStars } from './stars.ts';

/** A pass of a sweep: its stars, and what it has brought. */
export class TrialSweepSingleItem extends TrialSweepSingleItemUI {
  setDataSource({ pass, passStar, rewardList }: SweptPass): void {
    this.indexTxt.text = `第${pass}关`;
    showStars(this, passStar);
    const raised = offeredRaise(rewardList);
    const lines = [
      { box: this.rewardBox1, name: this.costNameTxt1, icon: this.cost1img, count: this.cost1Txt },
      { box: this.rewardBox2, name: this.costNameTxt2, icon: this.cost2img, count: this.cost2Txt },
      { box: this.rewardBox3, name: this.costNameTxt3, icon: this.cost3img, count: this.cost3Txt },
    ];
    // Walks the lines, not the rewards: a line without a reward is hidden, and rewards beyond the
    // third don't show here.
    for (const [index, { box, name, icon, count }] of lines.entries()) {
      const vo = rewardList[index];
      box.visible = vo !== undefined;
      if (!vo) continue;
      name.text = `获得${vo.name}：`;
      icon.skin = vo.skin;
      count.text = MoneyTransformUtil.MoneyFormat(vo.showUINum);
    }
    this.jiantou.visible = raised !== null;
    // The third name gives way to the arrow and the longer text of the privilege.
    this.costNameTxt3.visible = raised === null;
    // Sets the colour anew each time, since an inactive privilege may have left it red.
    this.cost3Txt.color = ColorUtil.FONT_GREEN;
    if (raised) this.showPrivilege(raised);
  }

  /** What the permanent privilege adds takes the place of the third reward. */
  private showPrivilege(raised: PrivilegedReward): void {
    const { privilege, goods } = raised;
    const { isActivate } = privilege;
    // With fewer than three rewards the loop has hidden this box, so it has to be shown again.
    this.rewardBox3.visible = true;
    showRaise(this.jiantou, this.cost3img, raised);
    // With the privilege active, the amount received is shown as it stands. Otherwise raised()
    // works out what the privilege would make of it.
    this.cost3Txt.text = isActivate ? `${goods.num}(特权提升)` : `${privilege.raised(goods.num)}(特权提升,激活可领取)`;
    if (!isActivate) this.cost3Txt.color = ColorUtil.FONT_RED;
  }
}
