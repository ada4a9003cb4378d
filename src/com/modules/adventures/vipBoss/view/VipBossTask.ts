/*
 * Draws one task as a coloured line with its progress, and below it either the mark of a finished
 * task or a link to where it is done. `show` can be called again with another task, as it also
 * replaces the link that a tap follows.
 */
import { SystemAccess } from '#core/SystemAccess';
import { ColorUtil } from '#core/util/ColorUtil';
import { VipBossTaskUI } from '#res/vipBoss/VipBossTaskUI';
import { UIHTMLDiv } from '#ui/controls/UIHTMLDiv';
import type { PreFightTerm } from '../../preFightTerms.ts';

/** A task that weakens the boss if it is done before the fight. */
export class VipBossTask extends VipBossTaskUI {
  /** The scene sets it where the ground is dark. */
  isOnNight!: boolean;
  private link!: string;

  protected override initData(): void {
    this.isOnNight = false;
    this.link = '';
  }

  protected override initUI(): void {
    UIHTMLDiv.SetUIHTMLDiv(this.htmlCondition, 22);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.lbLink, () => SystemAccess.followLink(this.link));
  }

  show(task: PreFightTerm | undefined): void {
    this.visible = task !== undefined;
    // An item without a task is hidden and keeps its old content.
    if (!task) return;
    const { name, progress, isMet, link } = task;
    this.link = link;
    const color = isMet ? ColorUtil.FONT_GREEN : ColorUtil.FONT_RED;
    const text = ColorUtil.GetColorHtml(`${name}（${progress}）`, color);
    // `isOnNight` is read during `show`, so it has to be set before.
    this.htmlCondition.innerHTML = this.isOnNight ? ColorUtil.lighten(text) : text;
    if (this.isOnNight) this.lbLink.color = ColorUtil.qualityOnPicture(ColorUtil.QUALITY_BLUE);
    this.spFinish.visible = isMet;
    // A finished task shows its mark instead, so mark and link are never visible together.
    this.lbLink.visible = !isMet && SystemAccess.leadsOn(link);
  }
}
