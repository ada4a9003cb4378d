import { ModuleCommand } from '#core/constants/ModuleCommand';
import { Rectangle } from '#engine/geom/Rectangle';
import { FightWordsUI } from '#res/fight/FightWordsUI';
import { hidesNobody, placeOverHead, writeWords } from '#ui/controls/spokenWords';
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

/** For so much longer words stay if nobody answers: the player watches the fight, too. */
const watchingMs = 2500;
/** Between the edges of the ground that can be seen. */
const sight = { left: 30, right: 690 };

/**
 * What a fighter says. It stands over his head, where it hides nobody's face and name; he waits with it until there is such
 * a place. As soon as something happens there, or something greater elsewhere, it is gone.
 */
class FightWords extends FightWordsUI {
  private speaker!: RoleBase;
  private scene!: SceneElementMgr;

  protected override initUI(): void {
    this.mouseEnabled = false;
    this.visible = false;
    this.zOrder = maskZOrder - 1;
    UIHTMLDiv.SetUIHTMLDiv(this.bubble, 18, '#4a2a1e');
  }

  protected override addEvent(): void {
    for (const event of [ModuleCommand.FIGHT_FALL, ModuleCommand.SHOW_SKILL_NAME] as const)
      this.addEventListener(event, this, () => this.destroy());
  }

  say(text: string, speaker: RoleBase, scene: SceneElementMgr): void {
    Object.assign(this, { speaker, scene });
    writeWords(this, text);
    this.timer.frameLoop(1, this, this.keepClear);
    this.keepClear();
  }

  private keepClear(): void {
    const { speaker, visible, x, y, width, height, scene } = this;
    const isCovering = visible && !hidesNobody(new Rectangle(x, y, width, height), this.faces);
    if (speaker.destroyed || scene.casting.isSplashing || isCovering) this.destroy();
    if (visible || this.destroyed) return;
    const { ceiling } = scene.mapLayer;
    const ground = new Rectangle(sight.left, ceiling, sight.right - sight.left, speaker.y - ceiling);
    const place = placeOverHead(this, { x: speaker.x, y: speaker.focus.y }, ground, this.faces);
    if (!place) return;
    this.pos(place.x, place.y);
    this.tail.x = speaker.x - place.x;
    this.visible = true;
  }

  private get faces(): Rectangle[] {
    const { allRole } = this.scene;
    return [...allRole.values()].filter(({ visible, hp }) => visible && hp > 0).map(({ focus }) => focus);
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
  words.timer.once(line.ms + watchingMs, words, words.destroy, null, false);
  words.say(line.text, speaker, scene);
}
