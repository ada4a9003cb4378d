import { numbersFrom } from '#core/config/cells';
import type { cfg_guide_helper } from '#core/config/tables/guides';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { GlobalConfig } from '#core/GlobalConfig';
import { LayerManager } from '#core/LayerManager';
import { onceHeard } from '#core/net/onceHeard';
import { isCovered, isVeiled } from '#core/sight';
import { EventType } from '#engine/core/EventType';
import type { StageEvent } from '#engine/core/StageEvent';
import { Tween } from '#engine/core/Tween';
import type { Sprite } from '#engine/display/Sprite';
import { engine } from '#engine/Engine';
import { Point } from '#engine/geom/Point';
import { Rectangle } from '#engine/geom/Rectangle';
import { dialogs } from '#engine/ui/dialogs';
import { GuideTipInsUI } from '#res/guide/GuideTipInsUI';
import { BaseDialog } from '#ui/dialogs/BaseDialog';
import { FlyFightingChangeDialog } from '#ui/flyText/FlyFightingChangeDialog';
import { areaIn, freestOf, hiddenBy, isScrolledInSight, takenPlaces } from '#ui/freePlaces';
import { GameSoundManager } from '#ui/sound/GameSoundManager';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { UIUtil } from '#ui/UIUtil';
import { GuideConst } from './GuideConst.ts';
import { GuideMask } from './GuideMask.ts';
import { isDragToLeft, isForgeLoad, isForgeSuitView, isLineUpDrag, lineUpField } from './specialSteps.ts';
import { letTap, reach, sway, turnHand } from './sway.ts';

const arriveMs = 100;
const glideMs = 400;
const leaveMs = 600;
/** How long a hint stays whatever the player does: before that he can't have read it, and taps on in what was there. */
const noticeMs = 2000;
/** A target that is wider or higher than this is too large for a ring to mark it. */
const broad = 300;
/** From this width on, a button has room for the hand beside its words: so far from its end. */
const wide = 150;
const besideWords = 44;
/** How many presses beside the target bring the way out. */
const strayClicksToSkip = 3;

const { DesignDeviceW: width, DesignDeviceH: height } = GlobalConfig;
/** Between the icons at both sides of most screens, or else beside or below that: how far from there, across and down. */
const skipTop = 165;
type SkipPlace = { readonly across: number; readonly down: number };
const skipPlaces: readonly SkipPlace[] = numbersFrom(0, 8).flatMap((row) =>
  numbersFrom(-6, 6).map((column) => ({ across: column * 46, down: row * 28 })),
);
/** How far other words are from the button at least. */
const skipGap = 6;

/** How the hand drags a hero over the line-up. */
const drag = { length: 178, shiftY: 60, ms: 1200 };

/** How a guide ended, as the server is told. */
export const GuideEnd = { Done: 1, Skipped: 2, TargetHidden: 3 } as const;
export type GuideEnd = (typeof GuideEnd)[keyof typeof GuideEnd];

/** How a hand points at its target. */
export interface Pointing {
  /** What stands beside the hand. */
  readonly text: string;
  /** How far from the middle of the target it points. */
  readonly offsetX: number;
  readonly offsetY: number;
  /** Called when the player has done what the hand asks for. */
  readonly onDone: (() => void) | null;
}
const usually: Pointing = { text: '新手指引', offsetX: 0, offsetY: 0, onDone: null };

/** Where the next step waits: in sight beside the present one, behind it on the same screen, or elsewhere. */
export type NextPlace = 'in sight' | 'behind' | 'elsewhere';

/** The guide whose step it is. */
interface Guide {
  /** Where the hand was last; the next one sets out from there. */
  nextHandPos: Point | null;
  readonly isHideGuide: boolean;
  whereIsNext(target: Sprite): NextPlace;
  nextGuide(): void;
  removeHand(target: Sprite): void;
  clear(): void;
}

/**
 * One step of the guide on the screen: a hand at the target, words, and a shade with a hole. It follows the target,
 * and ends when the target is clicked. Made by `GuideMgr.ins.showHand`.
 */
export class GuideTipIns extends GuideTipInsUI {
  private guide!: Guide;
  /** Whether the step is done: the tip goes in a moment. */
  isClear!: boolean;
  private step!: cfg_guide_helper;
  private target!: Sprite;
  /** The point of the target, in its own coordinates, at which the hand points. */
  private aim!: Point;
  private onDone!: (() => void) | null;
  private shade!: GuideMask | null;
  private hasAdvanced!: boolean;
  private wasMouseEnabled!: boolean;
  private wantsDark!: boolean;
  /** Whether the step is a hint at a way to something on the same screen, to which other ways may lead as well. */
  private isWay!: boolean;
  private strayClicks!: number;
  private hiddenSeconds!: number;

  constructor(guide: Guide) {
    super(guide);
  }

  protected override initData(guide: Guide): void {
    this.guide = guide;
    this.isClear = this.hasAdvanced = this.wantsDark = this.isWay = false;
    this.wasMouseEnabled = true;
    this.strayClicks = this.hiddenSeconds = 0;
    this.onDone = this.shade = null;
  }

  protected override initUI(): void {
    this.mouseThrough = true;
    this.zOrder = LayerManager.DIALOG_ZORDE_99999;
    this.skipBtn.visible = false;
    this.showParts(false);
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.DEVICE_WH_CHANGE, this, this.layOut);
    this.addEventListener(ModuleCommand.ON_MAIN_TAB_CHANGER, this, this.makeWaySoon);
    this.addEventListener(ModuleCommand.ON_CHANGE_LINE_UP_POS, this, this.onLineUpChange);
  }

  protected override addClick(): void {
    this.on(EventType.CLICK, this, this.onStrayClick);
    this.addOnClick(this, this.skipBtn, () => this.skip(GuideEnd.Skipped), EventType.CLICK, null, 1000);
  }

  get isBranch(): boolean {
    return this.step.is_branch === 1;
  }

  override get visible(): boolean {
    return super.visible;
  }

  /** A tip that is going stays, and still keeps clicks from what lies below. */
  override set visible(value: boolean) {
    if (value || !this.isClear) super.visible = value;
  }

  /** The words have found their place on the tab that was open then: they look anew on the next one. */
  private makeWaySoon(): void {
    this.timer.once(arriveMs, this, this.makeWay);
  }

  private makeWay(): void {
    if (!this.isClear && this.target && !this.target.destroyed) this.placeWords(this.findAim());
  }

  // ---- showing a step ----

  setData(step: cfg_guide_helper, target: Sprite, pointing: Partial<Pointing> = {}): void {
    const { text, offsetX, offsetY, onDone } = { ...usually, ...pointing };
    this.step = step;
    this.target = target;
    this.onDone = onDone;
    this.aim = new Point(offsetX + target.width / 2, offsetY + target.height / 2);
    if (step.sound) GameSoundManager.instance.playInTurn(step.sound);
    if (isForgeLoad(step) && !target.visible) {
      this.complete();
      return;
    }
    this.addShade();
    this.layOut();
    this.words.setText(step, text);
    this.listenToTarget();
    this.offerWaysOut();
    this.isWay = this.isBranch && !this.isRemark && this.guide.whereIsNext(target) === 'behind';
    if (this.isWay) this.timer.loop(arriveMs, this, this.checkNext);
    this.timer.once(arriveMs, this, this.arrive);
  }

  private checkNext(): void {
    if (this.guide.whereIsNext(this.target) === 'in sight') this.complete();
  }

  /** Adds the shade. Branch steps have none: they only point, and the player may do something else. */
  private addShade(): void {
    if (!this.isBranch) {
      this.shade = this.addChildAt(new GuideMask(), 0);
      this.wantsDark = this.step.mask === 1;
    } else if (!GuideConst.isWarFight) {
      this.zOrder = Math.max(LayerManager.DIALOG_ZORDE_99992, BaseDialog.getMaxDialogOrder());
    }
  }

  /** Places the tip, now and when the window changes. */
  private layOut(): void {
    const { uiScale } = GlobalConfig;
    const { width: stageWidth, height: stageHeight } = engine.stage;
    this.scale(uiScale);
    this.pos(Math.round((stageWidth - width * uiScale) / 2), Math.round((stageHeight - height * uiScale) / 2));
    const { screenArea } = this;
    this.shade?.cover(screenArea);
    if (this.skipBtn.visible) this.placeSkip();
  }

  /** The whole screen, in the tip's coordinates. */
  private get screenArea(): Rectangle {
    const { uiScale } = GlobalConfig;
    const { width: stageWidth, height: stageHeight } = engine.stage;
    return new Rectangle(-this.x / uiScale, -this.y / uiScale, stageWidth / uiScale, stageHeight / uiScale);
  }

  private listenToTarget(): void {
    const { target, step } = this;
    this.wasMouseEnabled = target.mouseEnabled;
    if (isLineUpDrag(step)) {
      this.showDrag();
      return;
    }
    if (this.isBroadView) this.words.pointAtNothing();
    else this.ShowEffect('yindao', this.body, true).scale(1.2);
    this.body.setChildIndex(this.handIcon, this.body.numChildren - 1);
    letTap(this.fingerIcon);
    if (!this.isRemark) target.on(EventType.CLICK, this, this.followPress);
    // A press on the target must not start a drag of what it lies on.
    target.on(EventType.MOUSE_DOWN, this, stop).on(EventType.MOUSE_UP, this, stop);
    if (isForgeSuitView(step)) this.words.on(EventType.CLICK, this, this.complete);
    else this.words.mouseEnabled = false;
  }

  /** Offers ways out of the step, as none may hold the player for ever. */
  private offerWaysOut(): void {
    const { skip, show_skip_cd } = this.step;
    if (skip > 0) {
      // Only its words: what lies below the button mustn't shine through.
      sway(this.skipBtn.text, { alpha: 0.3 }, 1000);
      this.timer.once(show_skip_cd * 1000, this, this.showSkip);
    }
    if (this.endsByItself) {
      if (!this.isBranch) this.target.mouseEnabled = false;
      this.fingerIcon.visible = false;
      this.timer.once(show_skip_cd * 1000, this, this.complete);
    } else if (skip > 0) {
      this.timer.loop(1000, this, this.checkTarget);
    }
  }

  private get endsByItself(): boolean {
    return this.step.skip === 0 && this.step.show_skip_cd > 0;
  }

  /**
   * Whether the player is to look at something broad, such as a list or a line of digits: a ring in its middle would mean
   * whatever lies there, and hide it.
   */
  private get isBroadView(): boolean {
    return this.endsByItself && Math.max(this.target.width, this.target.height) > broad;
  }

  /** Whether these are words that come and go beside what the player does, and last until they can have been read. */
  private get isRemark(): boolean {
    return this.isBranch && this.endsByItself;
  }

  private showSkip(): void {
    this.placeSkip();
    this.skipBtn.visible = !this.isClear;
  }

  // ---- following the target ----

  /** The hand glides from where the last one stood, and keeps to the target from then on. */
  private arrive(): void {
    if (this.target.destroyed) {
      this.complete();
      return;
    }
    const point = this.findAim();
    this.placeHole();
    this.placeWords(point);
    this.showParts(this.isInSight);
    this.placeHand(this.guide.nextHandPos ?? point);
    Tween.to(this.body, { x: point.x, y: point.y }, glideMs);
    Tween.to(this.words, { y: point.y }, glideMs);
    this.guide.nextHandPos = point;
    this.timer.once(glideMs, this, this.keepFollowing);
  }

  private placeWords(hand: Point): void {
    // What the player is only to look at lies in the light.
    const ground = this.wantsDark && !this.endsByItself ? 'dark' : 'lit';
    this.words.placeBeside(hand, this.step.bubble_pos, this.screenArea, takenPlaces(this), ground);
  }

  /**
   * Whether the target is in sight. A hand at something that is scrolled away, or lies below another screen, would point
   * at something else.
   */
  private get isInSight(): boolean {
    const { target } = this;
    const isShown = UIUtil.checkSpriteVisible(target, Number.POSITIVE_INFINITY) && isScrolledInSight(target, this.aim);
    // What the player has to press stays above all else.
    return isShown && !(this.isBranch && (isVeiled(target) || isCovered(target)));
  }

  private placeSkip(): void {
    const { skipBtn } = this;
    const [x, y] = [(width - skipBtn.width) / 2, this.screenArea.y + skipTop + GlobalConfig.excursion_y];
    const areaOf = ({ across, down }: SkipPlace) =>
      new Rectangle(
        x + across - skipGap,
        y + down - skipGap,
        skipBtn.width + 2 * skipGap,
        skipBtn.height + 2 * skipGap,
      );
    // Never on what the guide itself shows or says, rather on what lies in the dark.
    const own = [this.targetArea, this.words.areaAt(this.findAim())];
    const beside = skipPlaces.filter((place) => hiddenBy(areaOf(place), own) === 0);
    const { across, down } = freestOf(
      beside.length > 0 ? beside : skipPlaces,
      takenPlaces(this),
      areaOf,
      ({ across, down }) => (Math.abs(across) + down) / 4,
    );
    skipBtn.pos(x + across, y + down);
  }

  private keepFollowing(): void {
    // The screen below may only have come while the hand was on its way.
    this.placeWords(this.findAim());
    if (this.isBranch) this.timer.once(noticeMs, this, this.listenForOthers);
    this.timer.frameLoop(1, this, this.follow);
  }

  private listenForOthers(): void {
    engine.stage.on(EventType.TAP, this, this.onOtherTap);
  }

  /** What the hint leads to may have been opened by another button, and be on its way. */
  private onOtherTap(): void {
    if (!this.isWay) {
      this.leaveHint();
      return;
    }
    this.timer.clear(this, this.follow);
    this.timer.once(glideMs, this, this.leaveHint);
  }

  private follow(): void {
    if (this.target.destroyed) {
      this.complete();
      return;
    }
    const point = this.findAim();
    this.guide.nextHandPos = point;
    this.placeHole();
    this.placeHand(point);
    this.showParts(this.isInSight);
  }

  private findAim(): Point {
    const { x, y } = this.fromTarget(this.aim.x, this.aim.y);
    return new Point(Math.floor(x), Math.floor(y) + (isLineUpDrag(this.step) ? drag.shiftY : 0));
  }

  private fromTarget(x: number, y: number): Point {
    return this.globalToLocal(this.target.localToGlobal(new Point(x, y)));
  }

  private placeHand({ x, y }: Point): void {
    this.body.pos(x, y);
    this.words.y = y;
    if (!isLineUpDrag(this.step)) this.layHand(x, y);
  }

  /** At the foot of the screen the hand lies on the end of a wide button: what stands above that is to be read. */
  private layHand(x: number, y: number): void {
    const { bottom } = this.screenArea;
    const { width: buttonWidth } = this.targetArea;
    const lowest = bottom - reach.y;
    const [aside, up] = y > lowest && buttonWidth > wide ? [buttonWidth / 2 - besideWords, y - lowest] : [0, 0];
    turnHand(this.handIcon, x + aside, y - up, width, bottom);
    this.handIcon.pos(this.handIcon.scaleX * aside, -up);
  }

  private placeHole(): void {
    const { shade, step, target } = this;
    if (!shade) return;
    if (isLineUpDrag(step)) shade.showPart(areaIn(this, target.parent!, lineUpField));
    else if (isForgeSuitView(step)) shade.showPart(this.targetArea);
    else if (!target.visible) shade.close();
    else if (this.endsByItself) shade.showPart(this.targetArea, false);
    else shade.showTarget(this.targetArea);
  }

  /** The target's area in the tip's coordinates. */
  private get targetArea(): Rectangle {
    return areaIn(this, this.target);
  }

  private showParts(isShown: boolean): void {
    this.body.visible = this.words.visible = isShown && !this.isUnderPower;
    if (isShown && this.wantsDark) this.shade?.darken();
  }

  /** Whether the role's rolling power lies over the tip for a moment: hand and words come when it has gone. */
  private get isUnderPower(): boolean {
    const power = dialogs.topDialog((dialog) => dialog instanceof FlyFightingChangeDialog);
    if (!power) return false;
    const words = this.words.areaAt(this.findAim());
    const band = areaIn(this, power);
    return words.y < band.bottom && band.y < words.bottom;
  }

  /** Whether bubble or speaker lie below something that floats by. */
  speaksBelow(node: Sprite): boolean {
    return this.words.says && hiddenBy(this.words.areaAt(this.findAim()), [areaIn(this, node)]) > 0;
  }

  /** Shows the hand as it drags a hero to another place of the line-up, again and again. */
  private showDrag(): void {
    this.body.scaleX = isDragToLeft(this.step) ? -1 : 1;
    this.jianTouIcon.visible = true;
    this.jianTouIcon.width = 10;
    this.fingerIcon.x = 0;
    Tween.to(this.jianTouIcon, { width: drag.length }, drag.ms);
    Tween.to(this.fingerIcon, { x: drag.length - 18 }, drag.ms, { onComplete: () => this.showDrag() });
  }

  // ---- the end of the step ----

  private onLineUpChange(): void {
    if (!this.isClear && isLineUpDrag(this.step)) this.complete();
  }

  /**
   * Ends the step when what the player has pressed for is done. If it gets lost with the line, the hand still points
   * there. Hints end at once, as nobody depends on them.
   */
  private followPress(): void {
    if (this.isBranch) this.complete();
    else onceHeard(() => this.complete(), this);
  }

  /**
   * Ends the step: the target was clicked, or has gone, or leads nowhere any more. Its own listeners have run or run
   * next.
   */
  complete(): void {
    if (this.isClear) return;
    const { onDone } = this;
    this.onDone = null;
    onDone?.();
    this.advance();
    this.leaveTarget();
    this.timer.clearAll(this);
    this.showParts(false);
    this.skipBtn.visible = false;
    if (this.shade) this.shade.visible = false;
    this.isClear = true;
    if (!this.isBranch) this.catchImpatientClicks();
    // Whoever has only had a hint may already press something else.
    else if (!this.isRemark) engine.pointer.ignoreLateTaps();
    this.timer.once(leaveMs, this, this.leave);
    this.dispatchEvent(ModuleCommand.GUIDE_CHECK);
  }

  /** Catches the clicks of impatient players, which must not reach what comes next. */
  private catchImpatientClicks(): void {
    this.mouseThrough = false;
    this.hitArea = this.screenArea;
  }

  /** Goes on to the next step. While the guide is hidden, this one stays the present step and is shown again. */
  private advance(): void {
    if (this.hasAdvanced || this.guide.isHideGuide) return;
    this.hasAdvanced = true;
    this.guide.nextGuide();
  }

  private leaveTarget(): void {
    const { target } = this;
    engine.stage.offAllCaller(this);
    if (!target || target.destroyed) return;
    target.offAllCaller(this);
    if (this.endsByItself) target.mouseEnabled = this.wasMouseEnabled;
  }

  private leave(): void {
    this.advance();
    this.guide.removeHand(this.target);
  }

  override destroy(destroyChild = true): void {
    if (this.destroyed) return;
    this.leaveTarget();
    super.destroy(destroyChild);
    this.dispatchEvent(ModuleCommand.GUIDE_CHECK);
  }

  // ---- leaving the guide ----

  /** Drops the whole guide. The server hears "done" from `leave` first: it may end a guide only on that. */
  private skip(reason: GuideEnd, messages: readonly string[] = []): void {
    const { guide_id } = this.step;
    this.guide.clear();
    this.leave();
    this.dispatchEvent(ModuleCommand.GUIDE_SKIP, [guide_id, reason, messages]);
  }

  /** Runs for clicks that the shade has caught. */
  private onStrayClick(event: StageEvent): void {
    if (GuideConst.isCmd || this.isClear) return;
    if (this.shade?.showsTarget && this.isMeantForTarget(this.shade, event)) {
      event.passTo(this.target);
      return;
    }
    this.wantsDark = true;
    if (this.endsByItself) {
      this.complete();
      return;
    }
    this.shade?.darken();
    if (++this.strayClicks >= strayClicksToSkip) this.showSkip();
  }

  /** Whether a finger has come down on the hand, or in the light on the target: both show where to tap. */
  private isMeantForTarget(shade: GuideMask, { stageX, stageY }: StageEvent): boolean {
    const { x, y } = this.globalToLocal(new Point(stageX, stageY));
    return shade.showsTargetAt(x, y) || areaIn(this, this.fingerIcon).contains(x, y);
  }

  /** Ends a branch guide when the player taps on anything else, as he doesn't want it. Drags only look around. */
  leaveHint(): void {
    if (this.visible && !this.isClear && !GuideConst.isCmd) this.skip(GuideEnd.Done);
  }

  /** A target that stays hidden can't be clicked: a guide that may be skipped ends, and the server is told why. */
  private checkTarget(): void {
    const isWaiting = !this.visible || this.guide.isHideGuide;
    if (isWaiting || this.target.destroyed || UIUtil.checkSpriteVisible(this.target, 3)) {
      this.hiddenSeconds = 0;
      return;
    }
    if (++this.hiddenSeconds < Math.max(1, this.step.is_player)) return;
    const warning = hiddenWarning(this.step);
    if (GlobalConfig.IsDebug) TipsUtil.showTips(warning);
    else console.warn(warning);
    this.skip(GuideEnd.TargetHidden, [warning]);
  }
}

const stop = (event: StageEvent) => event.stopPropagation();

function hiddenWarning({ guide_id, step, ui_name, btn_name, is_player }: cfg_guide_helper): string {
  const where = `指引id = ${guide_id}, 步骤 = ${step}, 控件 = ${ui_name} ${btn_name}`;
  return `警告：指引对象不可见___ ${where}, 延时 = ${is_player}秒`;
}
