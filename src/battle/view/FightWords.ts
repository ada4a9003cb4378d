import { ColorUtil } from '#core/util/ColorUtil';
import { FightWordsUI } from '#res/fight/FightWordsUI';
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

const nameColor = '#97480f';
/** For so much longer words stay if nobody answers: the player watches the fight, too. */
const watchingMs = 2500;
/** How long words hang in the sky: at the pace of whoever reads, not of the fight. */
export const readingMs = ({ ms }: FightLine): number => ms + watchingMs;
/** How far they reach up beside the round counter where the sky is low. */
const besideCounter = 16;
/** Above and below the text. */
const padding = 28;
/** Between the edges of the ground that can be seen. */
const sight = { left: 30, right: 690 };

/**
 * What a fighter says, with his name: it hangs in the sky above his side, where it hides nobody's name or life. It goes by
 * itself.
 */
class FightWords extends FightWordsUI {
  protected override initUI(): void {
    this.mouseEnabled = false;
    this.zOrder = maskZOrder - 1;
    UIHTMLDiv.SetUIHTMLDiv(this.bubble, 22, '#5f4242');
  }

  say(text: string, { x, hero }: RoleBase, { top, ceiling }: { top: number; ceiling: number }): void {
    this.bubble.innerHTML = `${ColorUtil.GetColorHtml(`${hero?.name}：`, nameColor)}${text}`;
    evenLines(this.bubble);
    this.size(this.bubble.width + 2 * this.bubble.x, this.bubble.contextHeight + padding);
    const left = Math.max(sight.left, Math.min(x - this.width / 2, sight.right - this.width));
    this.pos(left, Math.max(ceiling - besideCounter, top - this.height));
  }
}

/** Those of a side who can speak, from the back of the ground to the front. */
function standingOf({ allRole }: SceneElementMgr, isMine: boolean): readonly RoleBase[] {
  const side = isMine ? Camp.Left : Camp.Right;
  const standing = [...allRole.values()].filter(({ camp, hero, hp }) => camp === side && hero && hp > 0);
  return standing.sort((a, b) => a.birthPosY - b.birthPosY);
}

export function speakInFight(scene: SceneElementMgr, line: FightLine): void {
  const standing = standingOf(scene, line.isMine);
  // Who isn't there, or has fallen, lets another one of his side speak.
  const speaker = standing.find(({ hero }) => hero?.name === line.name) ?? standing[0];
  if (!speaker) return;
  // Whoever speaks next doesn't talk over the last one's words.
  for (const child of [...scene.mapLayer.children]) if (child instanceof FightWords) child.destroy();
  const words = scene.mapLayer.addChild(new FightWords());
  const top = Math.min(...standing.map(({ birthPosY, fullHeight }) => birthPosY - fullHeight));
  words.say(line.text, speaker, { top, ceiling: scene.mapLayer.ceiling });
  words.timer.once(readingMs(line), words, words.destroy, null, false);
}
