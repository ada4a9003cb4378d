import { Tween } from '#engine/core/Tween';
import type { GuideGirlDialogUI } from '#res/guide/GuideGirlDialogUI';
import { GuideDialogueItem } from './GuideDialogueItem.ts';
import { sway } from './sway.ts';

/** The screen of a talk; its scene has the parts of `Talk`. */
type TalkScreen = Pick<
  GuideGirlDialogUI,
  'width' | 'panel' | 'box' | 'item' | 'descHtml' | 'tiileBox' | 'npcNameTxt' | 'guideNext'
>;

const margin = 20;
const lineHeight = { folded: 80, open: 160 };
const unfoldMs = 300;

/** What is said on a screen: the present line, and out of sight below it those that were read already. */
export class TalkLines {
  private readonly screen: TalkScreen;

  constructor(screen: TalkScreen) {
    this.screen = screen;
    // Older lines can be pulled up, but nobody has to.
    screen.panel.vScrollBar.isMarked = false;
    sway(screen.guideNext, { y: screen.guideNext.y - 10 }, 1000);
  }

  /** Shows the next line, with the speaker's name on his side. Without a name it is the story that tells. */
  say(name: string, text: string, isLeft: boolean): void {
    const { panel, item, descHtml, tiileBox, npcNameTxt, width } = this.screen;
    tiileBox.visible = name !== '';
    npcNameTxt.text = name;
    tiileBox.x = isLeft ? margin : width - margin - tiileBox.width;
    descHtml.innerHTML = text;
    panel.scrollTo();
    item.height = lineHeight.folded;
    Tween.to(item, { height: lineHeight.open }, unfoldMs);
  }

  /** Puts a line that was read below the present one. */
  file(name: string, text: string): void {
    const read = new GuideDialogueItem();
    read.setLine(name, text);
    this.screen.box.addChildAt(read, 1);
  }
}
