import type { Method } from '#engine/core/Handler';
import { EmptyTipsUI } from '#res/base/EmptyTipsUI';
import { isTold } from './questions.ts';

/**
 * Stands in the place of an empty list: one sentence, and perhaps a link that leads out of it. Nothing is called empty before
 * the server has told what there is.
 */
export class EmptyTips extends EmptyTipsUI {
  private onGo!: (() => void) | null;

  protected override initData(): void {
    this.onGo = null;
    this.ApplyRefresh();
  }

  protected override addClick(): void {
    this.addOnClick(this, this.goTxt, () => this.onGo?.());
  }

  protected override Refresh(): void {
    this.contentBox.visible = isTold(this);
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
