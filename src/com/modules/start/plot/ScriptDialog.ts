/*
 * Plays a script line by line: `initData` sorts the rows, `onOpen` shows the first, and a tap goes
 * through `doNext` to `showLine`, which closes the dialog once the rows run out. The text of a
 * line goes to `TalkLines`, while `showSpeakers` arranges two pictures and one animated model.
 * Closing also frees the pop-up queue, in which the script may have waited for its turn.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import type { cfg_chapter_dialog, cfg_chapter_script } from '#core/config/tables/guides';
import { ESkeletonType } from '#core/constants/ESkeletonType';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { GlobalConfig } from '#core/GlobalConfig';
import { LayerManager } from '#core/LayerManager';
import { UrlConfig } from '#core/UrlConfig';
import { EventType } from '#engine/core/EventType';
import { Tween } from '#engine/core/Tween';
import { engine } from '#engine/Engine';
import type { Image } from '#engine/ui/Image';
import { ScriptDialogUI } from '#res/scriptDialog/ScriptDialogUI';
import type { T8AnimationGrp } from '#ui/animation/T8AnimationGrp';
import { coverStage } from '#ui/dialogs/DialogGround';
import { PopUpWindows } from '#ui/dialogs/PopUpWindows';
import { GameUtil } from '#ui/GameUtil';
import { GuideMgr } from '../guide/GuideMgr.ts';
import { speakerOf } from '../guide/speaker.ts';
import { isNamed, pictureOf } from '../guide/stepContent.ts';
import { TalkLines } from '../guide/TalkLines.ts';

const Side = { Left: 1, Right: 2 } as const;
const figureX = { [Side.Left]: 190, [Side.Right]: 530 };
/** How small the figure is that listens, as it stands back. */
const listenerScale = 0.8;
const turnMs = 200;

/**
 * Plays a script of the campaign's story. `ScriptDialogManager` opens it at once; by its event it waits among the pop-ups
 * for its turn.
 */
export class ScriptDialog extends ScriptDialogUI {
  private lines!: readonly cfg_chapter_script[];
  private header!: cfg_chapter_dialog | undefined;
  /**
   * Index into the sorted `lines`, from 0; it isn't the `step` column. The row with step 1 usually
   * has index 0.
   */
  private curStep = 0;
  private talk!: TalkLines;
  private figure!: T8AnimationGrp;

  protected override initData(scriptId: number): void {
    this._hold_ = true;
    this.zOrder = LayerManager.DIALOG_ZORDE_99999 + 1;
    // Rows needn't lie in the order of their steps: 2, 1 plays as 1, 2. Sorting a copy leaves the
    // cached rows as they are.
    this.lines = [...(ConfigManager.cfg_chapter_scriptCache.get(scriptId) ?? [])].sort((a, b) => a.step - b.step);
    this.header = ConfigManager.cfg_chapter_dialog_cache.get(scriptId);
    this.resName = this.lines.filter(({ pic }) => isNamed(pic)).map(({ pic }) => pictureOf(pic));
  }

  protected override initUI(): void {
    this.resetHitArea();
    this.mouseThrough = false;
    this.talk = new TalkLines(this);
    this.figure = GameUtil.createT8AnimationGrpEmptyByType(ESkeletonType.MODEL_LIHUI, this.d3_modelIcon);
    this.btnSkip.visible = this.header?.skip === 1;
    this.maskImg.alpha = 0.8;
    if (this.header && isNamed(this.header.bg_img)) this.showGround(UrlConfig.BASE_RES_UI_URL + this.header.bg_img);
    // Needed even when a background has been set: the veil and the foot get their places now, and
    // the background follows when `LOADED` calls `layOut` again.
    this.layOut();
    GuideMgr.ins.hideWhileOpen(this);
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.DEVICE_WH_CHANGE, this, this.layOut);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btnSkip, () => this.close());
    this.addOnClick(this, this, this.doNext);
  }

  override onOpen(): void {
    // `openScriptDialog` checks only that the script has rows. One that has rows but no header
    // ends here without showing a line.
    if (this.header) this.showLine();
    else this.close();
  }

  /** Beside the stage, too, a tap only asks for the next line. */
  override tappedBeside(): void {
    this.doNext();
  }

  override close(type?: string): void {
    // The skip button, the last line and a missing header all leave through here, so the pointer
    // hears of the end before the dialog goes.
    engine.pointer.endStory();
    super.close(type);
  }

  protected override onClose(): void {
    // Lets the next pop-up come. Without this, whatever was queued behind the script would go on
    // waiting.
    PopUpWindows.clearPopUpWindows(ModuleCommand.OPEN_SCRIPT_DIALOG);
  }

  private showGround(skin: string): void {
    // The listener comes before the skin, so that a picture that loads at once is still heard.
    this.bg.once(EventType.LOADED, this, this.layOut);
    this.bg.skin = skin;
  }

  private layOut(): void {
    if (this.bg.texture) {
      GlobalConfig.centerBackGroundImageForDialog(this, this.bg);
      if (GlobalConfig.isYeGame) coverStage(this.bg);
    }
    this.veilStage(this.maskImg);
    this.foot.left = this.foot.right = this.offsetX;
  }

  // ---- lines ----

  /** Shows the next line. A click on the last one ends the script. */
  doNext(): void {
    this.curStep++;
    this.showLine();
  }

  private showLine(): void {
    // With two rows the indices are 0 and 1. The tap on the second row makes `curStep` 2, finds no
    // row and closes the dialog.
    const line = this.lines[this.curStep];
    if (!line) {
      this.close();
      return;
    }
    const before = this.lines[this.curStep - 1];
    if (before) this.talk.file(before.npc_name, before.dialog);
    // The position is a text, so it is compared as a number: '2' passes false, while '1' or a
    // missing position passes true.
    this.talk.say(line.npc_name, line.dialog, Number(line.position) !== Side.Right);
    this.showSpeakers(line, before);
  }

  // ---- figures ----

  private showSpeakers(line: cfg_chapter_script, before: cfg_chapter_script | undefined): void {
    // A position other than 1 or 2 empties both pictures, yet the model still shows, on the left.
    const side = Number(line.position);
    if (side === Side.Left) this.placeSpeaker(this.roleLeft, this.roleRight, line, before);
    else if (side === Side.Right) this.placeSpeaker(this.roleRight, this.roleLeft, line, before);
    else this.roleLeft.skin = this.roleRight.skin = '';
    this.showModel(line, side === Side.Right ? Side.Right : Side.Left);
  }

  private placeSpeaker(
    speaker: Image,
    listener: Image,
    { pic }: cfg_chapter_script,
    before: cfg_chapter_script | undefined,
  ): void {
    speaker.skin = isNamed(pic) ? pictureOf(pic) : '';
    // The listener takes the picture of the line before. If the same picture speaks again, the
    // listener stays as it is: after a on the left and b on the right, another b on the right
    // keeps a. If b then moves to the left, the right side still holds b and is emptied.
    if (before?.pic !== pic) listener.skin = before && isNamed(before.pic) ? pictureOf(before.pic) : '';
    // Whoever goes on speaking from the other side doesn't face himself.
    else if (listener.skin === speaker.skin) listener.skin = '';
    this.figures.addChild(speaker);
    for (const [figure, scale] of [
      [speaker, 1],
      [listener, listenerScale],
    ] as const) {
      // Figures look to the middle.
      Tween.to(figure, { scaleX: figure === this.roleRight ? -scale : scale, scaleY: scale }, turnMs);
    }
  }

  private showModel({ npc_name, model }: cfg_chapter_script, side: keyof typeof figureX): void {
    const hero = speakerOf(npc_name, model);
    this.d3_modelIcon.visible = hero > 0;
    // Without a hero the model is only hidden; its place and skin stay as the last hero left them.
    if (hero === 0) return;
    this.d3_modelIcon.x = figureX[side];
    this.d3_modelIcon.scaleX = side === Side.Left ? 1 : -1;
    this.figures.addChild(this.d3_modelIcon);
    GameUtil.getHeroSkinByTypeId2(hero, this.figure);
  }
}
