/*
 * Shows one answer of a riddle with its letter, highlight and mark. UpdateItem derives all of them
 * from the riddle and stores whether it is answered, which isSelect then consults.
 */
import type { p_activity_exam } from '#core/net/sharedRecords';
import { SpringShopDengMiItemUI } from '#res/springShop/SpringShopDengMiItemUI';
import { emphasize } from '#ui/controls/emphasize';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { RiddleState, SpringShopDataCenter } from '../SpringShopDataCenter.ts';
import { riddleMarks } from './SpringShopDengItem.ts';

interface Question {
  readonly riddle: p_activity_exam;
  /** Options count from 1. */
  readonly right: number;
}

/** An answer to choose. Afterwards marks tell which one was right. */
export class SpringShopDengMiItem extends SpringShopDengMiItemUI {
  private isAnswered!: boolean;

  protected override initUI(): void {
    // The button takes no mouse input of its own, which leaves the click to the item around it.
    this.btn.mouseEnabled = false;
  }

  UpdateItem({ index, data: option, parameter }: UIListItemData<string, Question>): void {
    const { riddle, right } = parameter;
    this.isAnswered = SpringShopDataCenter.getDengStatus(riddle) !== RiddleState.Open;
    // The index counts from 0 but options from 1, so a select of 2 belongs to index 1, the answer
    // labelled B.
    const isChosen = this.isAnswered && riddle.select === index + 1;
    const isRight = this.isAnswered && right === index + 1;
    this.btn.label = `${'ABCDE'[index]}. ${option}`;
    emphasize(this.btn, isChosen);
    // Right is tested before chosen. With right 2 and select 3, B gets the right mark, C the wrong
    // one and the others none.
    const mark = isRight ? RiddleState.Right : isChosen ? RiddleState.Wrong : RiddleState.Open;
    this.markImg.skin = riddleMarks[mark] ?? '';
  }

  /** Lights the answer at once that the player has chosen. */
  set isSelect(isSelected: boolean) {
    // Once the riddle is answered, the highlight stays on the choice stored in it, whatever is
    // selected later.
    if (!this.isAnswered) emphasize(this.btn, isSelected);
  }
}
