import type { Box } from '#engine/ui/Box';
import { HeroActNationDialogUI } from '#res/heroAct/HeroActNationDialogUI';
import { HeroActDataCenter } from '../HeroActDataCenter.ts';

type Choice = (nation: number) => void;

/** Asks for a nation. Whoever closes it without an answer has chosen 0. */
export class HeroActNationDialog extends HeroActNationDialogUI {
  private choose!: Choice;
  private chosen = 0;

  private get boxes(): Box[] {
    return [this.nation1, this.nation2, this.nation3, this.nation4];
  }

  protected override addClick(): void {
    for (const [index, box] of this.boxes.entries()) {
      this.addOnClick(this, box, () => {
        this.chosen = index + 1;
        this.close();
      });
    }
  }

  /** Offers the nations that have heroes in this edition. */
  override onOpen(choose: Choice): void {
    const { lotteryVO } = HeroActDataCenter.instance;
    this.choose = choose;
    for (const [index, box] of this.boxes.entries()) box.visible = lotteryVO.getNationCfgList(index + 1).length > 0;
  }

  protected override onClose(): void {
    this.choose?.(this.chosen);
  }
}
