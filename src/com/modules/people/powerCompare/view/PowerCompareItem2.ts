/*
 * Draws one system as two bars that are measured against the stronger player, and leads to the
 * details on a tap.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { MoneyTransformUtil } from '#core/util/MoneyTransformUtil';
import { PowerCompareItemUI } from '#res/powerCompare/PowerCompareItemUI';
import { UIProgressBar } from '#ui/controls/UIProgressBar';
import type { UIListItemData } from '#ui/lists/UIListItemData';

interface Powers {
  readonly type: number;
  readonly title: string;
  readonly mine: number;
  readonly other: number;
}

/** The least part of the bar that any power fills, so that it can be seen. */
const leastShare = 0.05;

/** The power of both players in one system. */
export class PowerCompareItem2 extends PowerCompareItemUI {
  private type!: number;
  private mine!: UIProgressBar;
  private other!: UIProgressBar;

  protected override initUI(): void {
    this.mine = UIProgressBar.SetUIProgressBar(this, this.myBar);
    this.other = UIProgressBar.SetUIProgressBar(this, this.otherBar);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btnGo, () => this.dispatchEvent(ModuleCommand.REQUEST_POWER_COMPARE_SINGLE, this.type));
  }

  UpdateItem({ data: { type, title, mine, other } }: UIListItemData<Powers>): void {
    // Kept for the button, whose handler reads it at the tap and so follows the row's latest data.
    this.type = type;
    this.titleTxt.text = title;
    const best = Math.max(mine, other);
    for (const [bar, power] of [
      [this.mine, mine],
      [this.other, other],
    ] as const) {
      // With powers of 200 and 10000 the shares are 0.02, raised to 0.05, and 1. A power of 0 is
      // handled apart: it leaves the bar empty and avoids 0 / 0 when neither player has any.
      bar.SetValue(power === 0 ? 0 : Math.max(leastShare, power / best), 1);
      bar.SetValueTxt(MoneyTransformUtil.MoneyFormat(power));
      // The stronger side gets progress1.png and the weaker progress0.png; with equal powers both
      // get progress1.png.
      bar.bar.skin = `powerCompare/progress${Number(power === best)}.png`;
    }
  }
}
