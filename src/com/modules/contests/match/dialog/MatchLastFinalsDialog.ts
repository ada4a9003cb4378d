/*
 * Frames one `MatchLastFinalView`: the base dialog supplies the container, and the view's own
 * `onOpen` must be called by hand after it is added.
 */
import { UrlConfig } from '#core/UrlConfig';
import { MatchLastFinalsDialogUI } from '#res/match/MatchLastFinalsDialogUI';
import { MatchLastFinalView } from '../view/MatchFinalView.ts';

/** How the last match has ended. */
export class MatchLastFinalsDialog extends MatchLastFinalsDialogUI {
  protected override initData(): void {
    this.panelBgURL = `${UrlConfig.ARENA_TYPE_URL}arena_type_bg.jpg`;
  }

  override onOpen(): void {
    this.container.addChild(new MatchLastFinalView()).onOpen();
  }
}
