import { ESkeletonType } from '#core/constants/ESkeletonType';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { UrlConfig } from '#core/UrlConfig';
import { ColorUtil } from '#core/util/ColorUtil';
import { EventType } from '#engine/core/EventType';
import { engine } from '#engine/Engine';
import { loader, Priority } from '#engine/io/Loader';
import type { Component } from '#engine/ui/Component';
import { GuideGirlDialogUI } from '#res/guide/GuideGirlDialogUI';
import type { T8AnimationGrp } from '#ui/animation/T8AnimationGrp';
import { HtmlLinkHandler } from '#ui/controls/HtmlLinkHandler';
import { missingPictures } from '#ui/dialogs/awaitedPictures';
import { GameUtil } from '#ui/GameUtil';
import { GameSoundManager } from '#ui/sound/GameSoundManager';
import { GuideMgr } from './GuideMgr.ts';
import { portraitOf, speakerOf } from './speaker.ts';
import { isNamed, isSpoken, pictureOf, spokenText } from './stepContent.ts';
import { sway } from './sway.ts';
import { TalkLines } from './TalkLines.ts';

/** A line as guides and stories have it in their tables. */
interface TalkLine {
  readonly type: number;
  readonly npc_name: string;
  readonly dialogue: string;
  readonly param_str: string;
  readonly pic: string;
  readonly model: string;
  readonly position: string;
  readonly bg?: string;
  readonly sound?: string;
}

const leftSide = '1';
/** How far figures stand from the edge on their side. */
const figurePlace = 190;

/**
 * Base of the dialogues in which somebody speaks line by line: it shows the speaker and the words, and keeps the lines
 * already read below. A click anywhere goes on; what comes next is up to the subclass.
 */
export abstract class TalkDialog extends GuideGirlDialogUI {
  private figure!: T8AnimationGrp;
  private talk!: TalkLines;

  /** Tells the next line, or ends the talk. */
  protected abstract goOn(): void;
  /** Runs when the player doesn't want to hear the rest. */
  protected abstract leaveTalk(): void;

  /**
   * Loads the speakers. The first one is seen with his first word, which stands on its ground; the others come while he
   * speaks.
   */
  protected awaitSpeakers(lines: readonly TalkLine[]): void {
    const [first = [], ...others] = lines.filter(isSpoken).map(portraitOf);
    this.resName = [this.resName ?? [], missingPictures(TalkDialog.scene), first].flat();
    loader.load(others.flat(), null, null, null, Priority.Ahead);
  }

  protected override initUI(): void {
    this.resetHitArea();
    this.mouseThrough = false;
    this.talk = new TalkLines(this);
    this.figure = GameUtil.createT8AnimationGrpEmptyByType(ESkeletonType.MODEL_LIHUI, this.modelIcon, 0, 0, 1);
    for (const part of [...this.titleCard, this.closeBtn]) part.visible = false;
    sway(this.closeBtn, { alpha: 0.3 }, 1000);
    sway(this.blackNext, { y: this.blackNext.y - 10 }, 1000);
    sway(this.roleicon, { scaleY: 1.03 }, 1000);
    this.descHtml.on(EventType.LINK, this, (link: string) => {
      HtmlLinkHandler.linkHandler(link, ModuleCommand.CLOSE_LETTER_ALL_DIALOG);
    });
    this.layOut();
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.DEVICE_WH_CHANGE, this, this.layOut);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.closeBtn, this.leaveTalk);
    this.addOnClick(this, this, this.goOn);
  }

  /** Beside the stage, too, a tap only asks for the next line. */
  override tappedBeside(): void {
    this.goOn();
  }

  private layOut(): void {
    this.veilStage(this.blackBg);
    this.foot.left = this.foot.right = this.offsetX;
  }

  override close(type?: string): void {
    engine.pointer.endStory();
    super.close(type);
  }

  /** Lets the player leave, at once or after some seconds. */
  protected offerLeaving(isOffered: boolean, seconds = 0): void {
    this.closeBtn.visible = false;
    this.timer.clear(this, this.showLeaving);
    if (isOffered) this.timer.once(seconds * 1000, this, this.showLeaving);
  }

  private showLeaving(): void {
    this.closeBtn.visible = true;
  }

  // ---- the present line ----

  /** What shows where and when the story goes on: words between two lines, on black. */
  private get titleCard(): readonly Component[] {
    return [this.blackBg, this.blackLines, this.blackHtml, this.blackNext];
  }

  protected say(line: TalkLine): void {
    const isBlack = line.type === GuideMgr.TYPE_BLAK;
    const isFramed = line.type === GuideMgr.TYPE_DIALOGUE;
    for (const part of this.titleCard) part.visible = isBlack;
    this.boby.visible = !isBlack;
    this.panel.visible = isFramed;
    this.htmlTxt.visible = this.line.visible = !isFramed;
    this.bg.skin = line.bg ? UrlConfig.BASE_RES_UI_URL + line.bg : '';
    if (line.sound) GameSoundManager.instance.playInTurn(line.sound);
    this.showSpeaker(line);
    const text = spokenText(line, ColorUtil.FONT_GREEN);
    this.talk.say(line.npc_name, text, line.position === leftSide);
    // Without a frame the words stand on a dark ground.
    for (const label of [this.blackHtml, this.htmlTxt]) label.innerHTML = ColorUtil.lighten(text);
  }

  private showSpeaker({ npc_name, position, pic, model }: TalkLine): void {
    const isLeft = position === leftSide;
    const x = isLeft ? figurePlace : this.width - figurePlace;
    const hasPicture = isNamed(pic);
    this.roleicon.visible = hasPicture;
    this.roleicon.skin = hasPicture ? pictureOf(pic) : '';
    this.roleicon.x = x;
    this.roleicon.scaleX = isLeft ? 1 : -1;

    const hero = hasPicture ? 0 : speakerOf(npc_name, model);
    this.modelIcon.visible = hero > 0;
    this.modelIcon.x = x;
    this.modelIcon.scaleX = isLeft ? 1 : -1;
    if (hero > 0) GameUtil.getHeroSkinByTypeId2(hero, this.figure);
  }

  // ---- lines already read ----

  /** Puts a line below the present one. */
  protected file(line: TalkLine): void {
    this.talk.file(line.npc_name, spokenText(line));
  }
}
