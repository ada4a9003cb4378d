import type { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { FamilyTaskBoxUI } from '#res/familyTask/FamilyTaskBoxUI';
import { FamilyTaskDataCenter } from '../FamilyTaskDataCenter.ts';

const glowName = 'glow';
/** The place of the red point, on the edge of the lid. */
const dotPlace = { x: 54, y: 14 };

/** A box beside the common score. A tap takes it once the score is reached, and shows its content before. */
export class FamilyTaskBoxItem extends FamilyTaskBoxUI {
  private box!: ConfigManager.cfg_family_task_gift;
  private picture!: string;

  protected override addClick(): void {
    this.addOnClick(this, this, () => {
      const { instance: tasks } = FamilyTaskDataCenter;
      const { box } = this;
      if (tasks.isBoxReady(box.score)) tasks.m_family_task_gift_tos(box.score);
      else {
        const contents = GoodsVO.parseRewards(box);
        this.dispatchEvent(ModuleCommand.OPEN_PREVIEW_REWARD_DIALOG, [contents, tasks.isFetchGift(box.score)]);
      }
    });
  }

  /** The first two boxes look alike. */
  setData(box: ConfigManager.cfg_family_task_gift, position: number): void {
    this.box = box;
    this.picture = `family/box_type_${Math.max(1, position)}`;
    this.scoreTxt.text = String(box.score);
    this.refresh();
  }

  refresh(): void {
    const tasks = FamilyTaskDataCenter.instance;
    const { score } = this.box;
    this.boxImg.skin = `${this.picture}_${tasks.isFetchGift(score) ? 'open' : 'normal'}.png`;
    const isReady = tasks.isBoxReady(score);
    // The glow needs a red point beside it, as it is hard to see on paper.
    this.SetRedPoint(this, isReady, dotPlace.x, dotPlace.y);
    const glow = this.getChildByName(glowName);
    if (!isReady) glow?.destroy();
    else if (!glow) {
      const { x, y, width, height } = this.boxImg;
      const light = this.ShowEffect('boxEff', this, true, x + width / 2, y + height / 2, undefined, glowName);
      this.setChildIndex(light, 0);
    }
  }
}
