import { GuajiTalkViewUI } from '#res/guaJiMap/GuajiTalkViewUI';
import { evenLines } from '#ui/controls/evenLines';
import { UIHTMLDiv } from '#ui/controls/UIHTMLDiv';
import { Camp } from '../actors.ts';
import type { RoleBase } from '../role/RoleBase.ts';
import type { SceneElementMgr } from '../SceneElementMgr.ts';
import { maskZOrder } from '../SceneLayer.ts';

/** What somebody says while the fight goes on. */
export interface FightLine {
  readonly name: string;
  readonly isMine: boolean;
  readonly text: string;
  readonly ms: number;
}

/** Above and below the text. */
const padding = 28;
/** Between the edges of the ground that can be seen. */
const sight = { left: 30, right: 690 };

/** The words over a fighter's head. They go by themselves. */
class FightWords extends GuajiTalkViewUI {
  protected override initUI(): void {
    this.mouseEnabled = false;
    this.zOrder = maskZOrder - 1;
    UIHTMLDiv.SetUIHTMLDiv(this.bubble, 22, '#5f4242');
  }

  say(text: string, { x, y, fullHeight }: RoleBase): void {
    this.bubble.innerHTML = text;
    evenLines(this.bubble);
    this.size(this.bubble.width + 2 * this.bubble.x, this.bubble.contextHeight + padding);
    const left = Math.max(sight.left, Math.min(x - this.width / 2, sight.right - this.width));
    this.pos(left, y - fullHeight - this.height);
  }
}

/** Who isn't there, or has fallen, lets another one of his side speak. */
function speakerOf({ allRole }: SceneElementMgr, { name, isMine }: FightLine): RoleBase | undefined {
  const side = isMine ? Camp.Left : Camp.Right;
  const standing = [...allRole.values()].filter(({ camp, hero, hp }) => camp === side && hero && hp > 0);
  return standing.find(({ hero }) => hero?.name === name) ?? standing[0];
}

export function speakInFight(scene: SceneElementMgr, line: FightLine): void {
  const speaker = speakerOf(scene, line);
  if (!speaker) return;
  const words = scene.mapLayer.addChild(new FightWords());
  words.say(line.text, speaker);
  // At the pace of whoever reads, not of the fight.
  words.timer.once(line.ms, words, words.destroy, null, false);
}
