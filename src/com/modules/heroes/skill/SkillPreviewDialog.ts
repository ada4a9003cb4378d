import { EventType } from '#engine/core/EventType';
import { RideSkillPreviewDialogUI } from '#res/ride/RideSkillPreviewDialogUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { UIPageView } from '#ui/lists/UIPageView';
import { SkillDataCenter } from './SkillDataCenter.ts';
import { type PreviewedSkill, SkillPreviewItem } from './SkillPreviewItem.ts';

/** So that three cards fill the row, and no fourth one peeps in. */
const overlap = -36;

/** All skills of a kind at their best, on cards to be turned. Features say which skills these are. */
export abstract class SkillPreviewDialog extends RideSkillPreviewDialogUI {
  /** The word for the levels of these skills. */
  protected readonly unit: string = '级';
  private skills!: UIPageView<SkillPreviewItem>;

  protected override initData(): void {
    this.isTopDialog = true;
  }

  protected override initUI(): void {
    this.skills = UIPageView.setUIPageView(this, this.pageBox, SkillPreviewItem, this.explain);
    this.skills.spaceX = overlap;
    this.btnGo.visible = false;
  }

  protected override addClick(): void {
    this.addOnClick(this, this.leftBtn, () => this.skills.turn(-1));
    this.addOnClick(this, this.rightBtn, () => this.skills.turn(1));
  }

  protected override addEvent(): void {
    this.typeSelect.on(EventType.CHANGE, this, () => this.showFrom(0));
  }

  /** The skills for a career, one of the choices of `RideSkillTypeSelectView`. */
  protected abstract skillsFor(career: number): readonly PreviewedSkill[];

  protected override Refresh(): void {
    this.showFrom(Math.max(0, this.skills.selectedIndex));
  }

  /** Turns to a card. */
  private showFrom(place: number): void {
    const shown = this.skillsFor(this.typeSelect.career);
    this.emptyTxt.visible = shown.length === 0;
    this.descTxt.innerHTML = '';
    this.skills.array = shown;
    if (shown.length > 0) this.skills.scrollToIndex(Math.min(place, shown.length - 1), false, true);
    this.showArrows();
  }

  private showArrows(): void {
    const { selectedIndex, length } = this.skills;
    this.leftBtn.visible = selectedIndex > 0;
    this.rightBtn.visible = selectedIndex < length - 1;
  }

  private explain({ data: skill }: UIListItemData<PreviewedSkill | null>): void {
    if (skill) {
      const { skillId, level } = skill;
      this.descTxt.innerHTML = `${level}${this.unit}：${SkillDataCenter.ins.getLevelDescHtml(skillId, level)}`;
      this.panel.vScrollBar.value = 0;
    }
    this.showArrows();
  }
}

/** The last level that can be reached from the first one. */
export function bestLevelOf(skillId: number): number {
  let best = 1;
  while (!SkillDataCenter.ins.checkIsSkillMaxLevel(skillId, best)) best++;
  return best;
}
