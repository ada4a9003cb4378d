import { CheerSkillTipsDialogUI } from '#res/cheerPrefix/CheerSkillTipsDialogUI';
import { CheerPrefixDataCenter } from '../CheerPrefixDataCenter.ts';

/**
 * Asks which tactics to reset: those of a page and of the pages after it, or all. The player gets their points back.
 */
export class CheerSkillTipsDialog extends CheerSkillTipsDialogUI {
  private page!: number;

  protected override addClick(): void {
    this.addOnClick(this, this.cancelBtn, () => this.close());
    this.addOnClick(this, this.okBtn, () => {
      CheerPrefixDataCenter.instance.m_prefix_skill_reset_tos(this.selectBox.selected, this.page);
      this.close();
    });
  }

  override onOpen(page: number): void {
    this.page = page;
  }
}
