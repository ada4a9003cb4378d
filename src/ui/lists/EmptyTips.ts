import type { Method } from '#engine/core/Handler';
import type { Sprite } from '#engine/display/Sprite';
import { Point } from '#engine/geom/Point';
import { EmptyTipsUI } from '#res/base/EmptyTipsUI';
import { hillsBelow } from '../dialogs/hideHills.ts';
import { isTold } from '../dialogs/questions.ts';

/** How high the hills are that are painted at the foot of sheets of paper. */
const highestHills = 300;
/** How far down the hills reach that are drawn in these tips. */
const ownHills = 190;

/**
 * Stands in the place of an empty list: one sentence, and perhaps a link that leads out of it. Nothing is called empty before
 * the server has told what there is.
 */
export class EmptyTips extends EmptyTipsUI {
  private onGo!: (() => void) | null;
  /** The hills of the sheet below, while these tips hide them. */
  private hills!: Sprite | null;

  protected override initData(): void {
    this.onGo = this.hills = null;
    this.ApplyRefresh();
  }

  protected override addClick(): void {
    this.addOnClick(this, this.goTxt, () => this.onGo?.());
  }

  protected override Refresh(): void {
    this.contentBox.visible = isTold(this);
    this.hideHills();
  }

  override get visible(): boolean {
    return super.visible;
  }

  override set visible(value: boolean) {
    if (value === this.visible) return;
    super.visible = value;
    this.ApplyRefresh();
  }

  /** Pop-ups with nothing to show become low. */
  protected override parentResized(): void {
    super.parentResized();
    this.ApplyRefresh();
  }

  /** Hides the hills of the sheet below where those of the tips would lie on them. */
  private hideHills(): void {
    if (this.hills) this.hills.visible = true;
    this.hills = null;
    const hills = this.visible && this.contentBox.visible ? hillsBelow(this) : null;
    if (!hills) return;
    const top = hills.localToGlobal(new Point(0, hills.height - Math.min(hills.height, highestHills))).y;
    if (this.localToGlobal(new Point(0, ownHills)).y < top) return;
    this.hills = hills;
    hills.visible = false;
  }

  /** Scenes set it where the sentence is always the same and leads nowhere. */
  set text(desc: string) {
    this.UpdateInfo(desc);
  }

  UpdateInfo(
    desc: string,
    isShowGoLink = false,
    goDesc = '',
    caller: unknown = null,
    m_okCall: Method | null = null,
    args: unknown[] | null = null,
  ): void {
    this.descTxt.text = desc;
    this.goTxt.text = goDesc;
    this.goTxt.visible = isShowGoLink;
    this.onGo = m_okCall && (() => m_okCall.apply(caller, args ?? []));
  }
}
