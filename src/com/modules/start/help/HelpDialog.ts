import { ConfigManager } from '#core/config/ConfigManager';
import { HelpDialogUI } from '#res/help/HelpDialogUI';
import { UIHTMLDiv } from '#ui/controls/UIHTMLDiv';
import { TipsUtil } from '#ui/tips/TipsUtil';

/** The number of a help page, or a text. */
export type HelpText = number | { desc: string };

/** The greatest height of a text; longer ones scroll. */
const mostHeight = 820;
const leastFrame = 260;
const frameEdges = 30;
/** How far the frame stands above the middle. */
const raised = 30;

/** Explains a screen. */
export class HelpDialog extends HelpDialogUI {
  protected override initUI(): void {
    // A tap beside the sheet reaches the mask, which closes the dialog.
    this.mouseThrough = true;
    UIHTMLDiv.SetUIHTMLDiv(this.content, 20, '#000000');
    UIHTMLDiv.setBold(this.content, false);
  }

  override onOpen(help: HelpText): void {
    const { content, contentBox, bg } = this;
    content.innerHTML = textOf(help);
    contentBox.height = Math.min(mostHeight, content.textHeight);
    bg.height = Math.max(leastFrame, contentBox.height + frameEdges);
    bg.y = Math.floor((this.height - bg.height) / 2) - raised;
    contentBox.y = bg.y + Math.floor((bg.height - contentBox.height) / 2);
  }
}

function textOf(help: HelpText): string {
  if (typeof help === 'object') return help.desc;
  const page = ConfigManager.cfg_game_descCache.get(help);
  if (page) return page.desc;
  TipsUtil.showTips(`不存在 helpId：${help}`);
  console.error('<<<<<<不存在 helpId = ', help);
  return '';
}
