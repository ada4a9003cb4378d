import { GlobalConfig } from '#core/GlobalConfig';
import { ColorUtil } from '#core/util/ColorUtil';
import { MoneyTransformUtil } from '#core/util/MoneyTransformUtil';
import type { GoodsVO } from '#modules/items/goods/GoodsVO';
import { TrialSweepSingleItemUI } from '#res/trial/TrialSweepSingleItemUI';
import type { SweptPass } from '../sweptPasses.ts';
import { raisedReward, showRaise } from '../trialPrivilege.ts';
import { showStars } from './stars.ts';

/** A pass of a sweep: its stars, and what it has brought. */
export class TrialSweepSingleItem extends TrialSweepSingleItemUI {
  setDataSource({ pass, passStar, rewardList }: SweptPass): void {
    this.indexTxt.text = `第${pass}关`;
    showStars(this, passStar);
    const lines = [
      { box: this.rewardBox1, name: this.costNameTxt1, icon: this.cost1img, count: this.cost1Txt },
      { box: this.rewardBox2, name: this.costNameTxt2, icon: this.cost2img, count: this.cost2Txt },
    ];
    for (const [index, { box, name, icon, count }] of lines.entries()) {
      const vo = rewardList[index];
      box.visible = vo !== undefined;
      if (!vo) continue;
      name.text = `获得${vo.name}：`;
      icon.skin = vo.skin;
      count.text = MoneyTransformUtil.MoneyFormat(vo.showUINum);
    }
    this.showPrivilege(rewardList);
  }

  private showPrivilege(rewards: readonly GoodsVO[]): void {
    const raised = GlobalConfig.showRecharge ? raisedReward(rewards) : null;
    this.rewardBox3.visible = raised !== null;
    if (!raised) return;
    const { privilege, goods } = raised;
    const { isActivate } = privilege;
    showRaise(this.jiantou, this.cost3img, raised);
    this.cost3Txt.text = isActivate ? `${goods.num}(特权提升)` : `${privilege.raised(goods.num)}(特权提升,激活可领取)`;
    this.cost3Txt.color = isActivate ? ColorUtil.FONT_GREEN : ColorUtil.FONT_RED;
  }
}
