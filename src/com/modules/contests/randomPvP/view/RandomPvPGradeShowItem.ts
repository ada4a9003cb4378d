/*
 * Draws one grade from the rows of its steps: pictures come from the first step, the text has an
 * entry for each.
 */
import type { ConfigManager } from '#core/config/ConfigManager';
import { ColorUtil } from '#core/util/ColorUtil';
import { RandomPvPGradeShowItemUI } from '#res/randomPvP/RandomPvPGradeShowItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { levelGround, showGrade } from '../grades.ts';

/** A grade, and the scores at which its steps begin. */
export class RandomPvPGradeShowItem extends RandomPvPGradeShowItemUI {
  UpdateItem({ data: steps }: UIListItemData<readonly ConfigManager.cfg_random_pvp[]>): void {
    // An empty list leaves the row as it was.
    const [first] = steps;
    if (!first) return;
    this.itemBg.skin = levelGround(first.big_level);
    this.gradeName.skin = `random_pvp/${first.pic_big_name}.png`;
    showGrade(first, this.icGrade);
    // Two steps give two lines of coloured name and score; a single one shows its description with
    // the score below.
    const hasSteps = steps.length > 1;
    const lines = steps.map(({ sub_name, min_score, desc }) =>
      hasSteps
        ? `${ColorUtil.GetColorHtml(`${sub_name}：`, '#ffde6d')}${min_score}积分`
        : `${desc}<br/>${min_score}积分`,
    );
    this.htmlDesc.innerHTML = lines.join('<br/>');
  }
}
