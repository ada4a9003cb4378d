import type { p_pre_fight_event } from '#core/net/sharedRecords';
import { SystemAccess } from '#core/SystemAccess';
import { ColorUtil } from '#core/util/ColorUtil';
import { VipBossTaskUI } from '#res/vipBoss/VipBossTaskUI';
import { UIHTMLDiv } from '#ui/controls/UIHTMLDiv';

export const isMet = ({ progress, max_progress }: p_pre_fight_event) => progress >= max_progress;

/** Something that weakens the boss when it is done before the fight. */
export class VipBossTask extends VipBossTaskUI {
  /** Set by the scene. */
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
    this.addOnClick(this, this.lbLink, () => SystemAccess.gotoSystemPanel(this.link));
  }

  show(name: string, link: string, event: p_pre_fight_event | undefined): void {
    this.visible = event !== undefined;
    if (!event) return;
    this.link = link;
    const progress = `（${event.progress}/${event.max_progress}）`;
    const color = isMet(event) ? ColorUtil.FONT_GREEN : ColorUtil.FONT_RED;
    const text = ColorUtil.GetColorHtml(`${name}${progress}`, color);
    this.htmlCondition.innerHTML = this.isOnNight ? ColorUtil.lighten(text) : text;
    if (this.isOnNight) this.lbLink.color = ColorUtil.qualityOnPicture(ColorUtil.QUALITY_BLUE);
    this.spFinish.visible = isMet(event);
    this.lbLink.visible = !isMet(event) && SystemAccess.leadsOn(link);
  }
}
