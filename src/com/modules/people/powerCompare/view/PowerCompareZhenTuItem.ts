/*
 * Shows one chapter of the charts for both players: the value reached out of the possible sum, and
 * the skills of each in a list of its own. The lists are made once in initUI, and each update only
 * hands them new arrays.
 */
import type { Box } from '#engine/ui/Box';
import type { ZhenTuVo } from '#modules/heroes/zhenTu/ZhenTuVo';
import { PowerCompareZhenTuItemUI } from '#res/powerCompare/PowerCompareZhenTuItemUI';
import { UIList } from '#ui/lists/UIList';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { ZhenTuPowerCompareItem } from './ZhenTuPowerCompareItem.ts';

/**
 * Both have to be of the same chapter, and neither may be missing, since the row reads them
 * without a check.
 */
export interface ChartPair {
  readonly mine: ZhenTuVo;
  readonly other: ZhenTuVo;
}

/** A chapter of the charts, as far as both players have come in it. */
export class PowerCompareZhenTuItem extends PowerCompareZhenTuItemUI {
  private mySkills!: UIList<ZhenTuPowerCompareItem>;
  private otherSkills!: UIList<ZhenTuPowerCompareItem>;

  protected override initUI(): void {
    const skillsIn = (box: Box) => {
      const skills = UIList.SetUIList(this, box, ZhenTuPowerCompareItem);
      skills.SetRepeat(2, 1);
      skills.SetSpace(16);
      skills.isBoxCenter = true;
      return skills;
    };
    this.mySkills = skillsIn(this.myEquipBox);
    this.otherSkills = skillsIn(this.otherEquipBox);
  }

  UpdateItem({ data: { mine, other } }: UIListItemData<ChartPair>): void {
    const valueIn = ({ ownValue, sumValue }: ZhenTuVo) => `阵图值:${ownValue}/${sumValue}`;
    // The picture is taken from the player's chart and stands for both; chapter 2 gives
    // powerCompare/chapter_2.png.
    this.chapterImg.skin = `powerCompare/chapter_${mine.chapter}.png`;
    this.myZhenTuNumTxt.text = valueIn(mine);
    this.otherZhenTuNumTxt.text = valueIn(other);
    this.mySkills.array = mine.skillList;
    this.otherSkills.array = other.skillList;
  }
}
