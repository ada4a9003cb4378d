/*
 * Fills one row of the sweep list with the number of the pass, its stars and its rewards.
 */
import { TrialSweepSingleItemUI } from '#res/trial/TrialSweepSingleItemUI';
import type { SweptPass } from '../sweptPasses.ts';
import { showStars } from './stars.ts';

/** A pass of a sweep: its stars, and what it has brought. */
export class TrialSweepSingleItem extends TrialSweepSingleItemUI {
  setDataSource({ pass, passStar, rewardList }: SweptPass): void {
    this.indexTxt.text = `第${pass}关`;
    showStars(this, passStar);
    // One entry for each reward line of the layout, matched to `rewardList` by position: a single
    // reward fills the first and hides the second.
    const lines = [
      { box: this.rewardBox1, name: this.costNameTxt1, icon: this.cost1img, count: this.cost1Txt },
      { box: this.rewardBox2, name: this.costNameTxt2, icon: this.cost2img, count: this.cost2Txt },
    ];
    for (const [index, { box, name, icon, count }] of lines.entries()) {
      const vo = rewardList[index];
      // Set both ways on each call, so that a line hidden for one pass comes back when the item is
      // given another with more rewards.
      box.visible = vo !== undefined;
      if (!vo) continue;
      name.text = `获得${vo.name}：`;
      icon.skin = vo.skin;
      count.text = String(vo.num);
    }
  }
}
