import type { p_score_gift } from '#core/net/sharedRecords';
import { StringUtil } from '#core/util/StringUtil';
import { ScoreGiftBarUI } from '#res/activity/ScoreGiftBarUI';
import { UIProgressBar } from '#ui/controls/UIProgressBar';
import { ScoreGiftItem } from './ScoreGiftItem.ts';

export interface GiftLook {
  readonly picture: string;
  /** How many there are of the item that the picture shows. Wrapped gifts have no number. */
  readonly num?: number;
}

/** How many wrappings there are pictures of; further gifts begin with the first one again. */
const wrappings = 7;

/** A score on its way to gifts, which stand at even distances. */
export class ScoreGiftBar extends ScoreGiftBarUI {
  private progress!: UIProgressBar;
  private items!: ScoreGiftItem[];

  protected override initData(): void {
    this.items = [];
  }

  protected override initUI(): void {
    this.progress = UIProgressBar.SetUIProgressBar(this, this.barBox, '');
  }

  /** Shows the gifts. Without looks of their own they are wrapped. */
  show(
    gift: p_score_gift | undefined,
    unit: string,
    take: (stage: number) => void,
    lookOf: (stage: number) => GiftLook = (stage) => ({
      picture: `springShop/red_li_bao_${(stage - 1) % wrappings}.png`,
    }),
  ): void {
    const { score = 0, rewards = [], fetched_gifts = [] } = gift ?? {};
    const stages = [...rewards].sort((a, b) => a.key - b.key);
    for (const surplus of this.items.splice(stages.length)) surplus.destroy();
    for (const [index, stage] of stages.entries()) {
      this.items[index] ??= this.giftBox.addChild(new ScoreGiftItem());
      const item = this.items[index];
      const isTaken = fetched_gifts.includes(stage.key);
      const isReady = !isTaken && score >= stage.val;
      item.x = ((index + 1) / stages.length) * this.barBox.width;
      const { picture, num = 1 } = lookOf(stage.key);
      item.giftImg.skin = picture;
      item.numTxt.text = num > 1 ? `x${StringUtil.numberToString(num)}` : '';
      item.show(stage, unit, isTaken, isReady ? () => take(stage.key) : null);
    }
    const goals = stages.map(({ val }) => val);
    this.progress.SetValue(fillOf(score, goals), 1);
    this.progress.SetValueTxt(`${score}${unit}`);
  }
}

/** How much of the bar a score fills, from 0 to 1: each gift is as long a way as the others. */
export function fillOf(score: number, goals: readonly number[]): number {
  const passed = goals.filter((goal) => score >= goal).length;
  const next = goals[passed];
  if (next === undefined) return goals.length > 0 ? 1 : 0;
  const last = goals[passed - 1] ?? 0;
  return (passed + (score - last) / (next - last)) / goals.length;
}
