import type { cfg_guide_helper } from '#core/config/tables/guides';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { GlobalConfig } from '#core/GlobalConfig';
import { LayerManager } from '#core/LayerManager';
import { EventType } from '#engine/core/EventType';
import type { StageEvent } from '#engine/core/StageEvent';
import { Tween } from '#engine/core/Tween';
import type { Sprite } from '#engine/display/Sprite';
import { engine } from '#engine/Engine';
import { Point } from '#engine/geom/Point';
import { Rectangle } from '#engine/geom/Rectangle';
import type { RichText } from '#engine/ui/RichText';
import { GuideTipInsUI } from '#res/guide/GuideTipInsUI';
import { BaseDialog } from '#ui/BaseDialog';
import { GameSoundManager } from '#ui/GameSoundManager';
import { TipsUtil } from '#ui/TipsUtil';
import { UIUtil } from '#ui/UIUtil';
import { GuideConst } from './GuideConst.ts';
import { GuideMask } from './GuideMask.ts';
import { GuideEnd, GuideMgr } from './GuideMgr.ts';
import { letTap } from './HandEff.ts';
import { pictureOf } from './stepContent.ts';
import { sway } from './sway.ts';

const arriveMs = 100;
const glideMs = 400;
const leaveMs = 600;
/** Moving less than this between press and release is a click. */
const clickDistance = 10;
/** Whoever presses beside the target that often is offered the way out. */
const strayClicksToSkip = 3;

const { DesignDeviceW: width, DesignDeviceH: height } = GlobalConfig;
/** Hands of targets further out than this would hang over the edge, so they come from the other side. */
const farRight = 620;
const farDown = 90;
/** The words stand below targets in the upper part of the screen, above all others. */
const upperPart = 500;
const bubbleGap = { above: 110, below: 130 };
const bubbleMargin = { text: 30, figure: 92, tail: 12 };
/** How far the figure stands out at the side of the bubble. */
const figureOut = 64;

/** Targets that aren't clicked but looked at or dragged: their holes show a part of the screen. */
const lineUpHole = new Rectangle(50, 100, 620, 480);
const forgeSuitHole = new Rectangle(26, 630, 670, 440);
const lineUpDrag = { length: 178, shift: 60, ms: 1200 };

/**
 * One step of the guide on the screen: a hand at the target, words, and a shade with a hole. It follows the target,
 * and ends when the target is clicked. Made by `GuideMgr.ins.showHand`.
 */
export class GuideTipIns extends GuideTipInsUI {
  /** The step is done; the tip goes in a moment. */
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
  private strayClicks!: number;
  private hiddenSeconds!: number;
  private pressedAt!: Point | null;

  protected override initData(): void {
    this.isClear = this.hasAdvanced = this.wantsDark = false;
    this.wasMouseEnabled = true;
    this.strayClicks = this.hiddenSeconds = 0;
    this.onDone = this.shade = this.pressedAt = null;
  }

  protected override initUI(): void {
    this.mouseThrough = true;
    this.zOrder = LayerManager.DIALOG_ZORDE_99999;
    this.skipBtn.visible = false;
    this.showParts(false);
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.DEVICE_WH_CHANGE, this, this.layOut);
    this.addEventListener(ModuleCommand.ON_CHANGE_LINE_UP_POS, this, this.onLineUpChange);
  }

  protected override addClick(): void {
    this.on(EventType.CLICK, this, this.onStrayClick);
    this.addOnClick(this, this.skipBtn, () => this.skip(GuideEnd.Skipped), EventType.CLICK, null, 1000);
  }

  get isBranch(): boolean {
    return this.step.is_branch === 1;
  }

  /** While it is going it still keeps clicks from what lies below. */
  override get visible(): boolean {
    return super.visible;
  }

  override set visible(value: boolean) {
    if (value || !this.isClear) super.visible = value;
  }

  // ---- showing a step ----

  setData(
    step: cfg_guide_helper,
    target: Sprite,
    offsetX = 0,
    offsetY = 0,
    text = '点击指引',
    onDone: (() => void) | null = null,
  ): void {
    this.step = step;
    this.target = target;
    this.onDone = onDone;
    this.aim = new Point(offsetX + target.width / 2, offsetY + target.height / 2);
    if (step.sound) GameSoundManager.instance.playEffect(step.sound);
    if (isForgeLoad(step) && !target.visible) {
      this.complete();
      return;
    }
    this.addShade();
    this.layOut();
    this.setText(text);
    this.listenToTarget();
    this.offerWaysOut();
    this.timer.once(arriveMs, this, this.arrive);
    if (step.ui_name === 'MainUIBottomLayer') this.appearLate();
  }

  /** Branch steps only point: the player may do something else. */
  private addShade(): void {
    if (this.isBranch) {
      const lowest = LayerManager.DIALOG_ZORDE_99992;
      this.zOrder = GuideConst.isWarFight
        ? LayerManager.DIALOG_ZORDE_99999
        : Math.max(lowest, BaseDialog.getMaxDialogOrder());
      return;
    }
    this.shade = this.addChildAt(new GuideMask(), 0);
    this.wantsDark = this.step.mask === 1;
  }

  /** Keeps its place when the window changes. */
  private layOut(): void {
    const { uiScale } = GlobalConfig;
    const { width: stageWidth, height: stageHeight } = engine.stage;
    this.scale(uiScale);
    this.pos(Math.round((stageWidth - width * uiScale) / 2), Math.round((stageHeight - height * uiScale) / 2));
    const { x, y, width: across, height: down } = this.screenArea;
    this.shade?.cover(new Rectangle(x, y, across, down));
    this.skipBtn.y = y + 100 + GlobalConfig.excursion_y2;
  }

  /** The whole screen, in the tip's coordinates. */
  private get screenArea(): Rectangle {
    const { uiScale } = GlobalConfig;
    return new Rectangle(
      -this.x / uiScale,
      -this.y / uiScale,
      engine.stage.width / uiScale,
      engine.stage.height / uiScale,
    );
  }

  private listenToTarget(): void {
    const { target, step } = this;
    this.wasMouseEnabled = target.mouseEnabled;
    if (isLineUpDrag(step)) {
      this.showDrag();
      return;
    }
    this.ShowEffect('yindao', this.body, true).scale(1.2);
    this.body.setChildIndex(this.handIcon, this.body.numChildren - 1);
    letTap(this.fingerIcon);
    target.on(EventType.CLICK, this, this.complete);
    // A press on the target must not start a drag of what it lies on.
    target.on(EventType.MOUSE_DOWN, this, stop).on(EventType.MOUSE_UP, this, stop);
    if (isForgeSuitView(step)) this.bubble.on(EventType.CLICK, this, this.complete);
    if (this.isBranch) engine.stage.on(EventType.MOUSE_DOWN, this, this.onPressElsewhere);
  }

  /** No step may hold the player for ever. */
  private offerWaysOut(): void {
    const { skip, show_skip_cd } = this.step;
    if (skip > 0) {
      sway(this.skipBtn, { alpha: 0.3 }, 1000);
      this.timer.once(show_skip_cd * 1000, this, this.showSkip);
    }
    if (this.endsByItself) {
      this.target.mouseEnabled = false;
      this.fingerIcon.visible = false;
      this.timer.once(show_skip_cd * 1000, this, this.complete);
    } else if (skip > 0 || !this.isBranch) {
      this.timer.loop(1000, this, this.checkTarget);
    }
  }

  private get endsByItself(): boolean {
    return this.step.skip === 0 && this.step.show_skip_cd > 0;
  }

  private showSkip(): void {
    this.skipBtn.visible = !this.isClear;
  }

  private appearLate(): void {
    const parts = [this.body, this.body1];
    for (const part of parts) part.alpha = 0;
    this.timer.once(glideMs, this, () => {
      for (const part of parts) part.alpha = 1;
    });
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
    this.showParts(this.target.visible);
    const { nextHandPos } = GuideMgr.ins;
    if (nextHandPos) {
      this.placeHand(nextHandPos);
      Tween.to(this.body, { x: point.x, y: point.y }, glideMs);
      Tween.to(this.body1, { y: point.y }, glideMs);
    } else {
      this.placeHand(point);
    }
    GuideMgr.ins.nextHandPos = point;
    this.timer.once(glideMs, this, this.keepFollowing);
  }

  private keepFollowing(): void {
    this.timer.frameLoop(1, this, this.follow);
  }

  private follow(): void {
    if (this.target.destroyed) {
      this.complete();
      return;
    }
    const point = this.findAim();
    GuideMgr.ins.nextHandPos = point;
    this.placeHole();
    this.placeHand(point);
    this.showParts(this.target.visible);
  }

  private findAim(): Point {
    const point = this.fromTarget(this.aim);
    if (isLineUpDrag(this.step)) point.y += lineUpDrag.shift;
    return point.setTo(Math.floor(point.x), Math.floor(point.y));
  }

  private fromTarget({ x, y }: Point): Point {
    return this.globalToLocal(this.target.localToGlobal(new Point(x, y)));
  }

  private placeHand({ x, y }: Point): void {
    this.body.pos(x, y);
    this.body1.y = y;
    const { bottom } = this.screenArea;
    this.handIcon.scale(x > farRight ? -1 : 1, y > bottom - farDown ? -1 : 1);
  }

  private placeHole(): void {
    const { shade, step, target } = this;
    if (!shade) return;
    if (isLineUpDrag(step)) shade.showPart(lineUpHole);
    else if (isForgeSuitView(step)) shade.showPart(forgeSuitHole);
    else if (!target.visible) shade.close();
    else if (this.endsByItself) shade.showPart(this.targetArea, false);
    else shade.showTarget(this.targetArea);
  }

  /** In the tip's coordinates. */
  private get targetArea(): Rectangle {
    const { x, y } = this.fromTarget(new Point());
    const end = this.fromTarget(new Point(this.target.width, this.target.height));
    // Mirrored targets end at their left.
    return new Rectangle(Math.min(x, end.x), Math.min(y, end.y), Math.abs(end.x - x), Math.abs(end.y - y));
  }

  private showParts(isShown: boolean): void {
    this.body.visible = this.body1.visible = isShown;
    if (isShown && this.wantsDark) this.shade?.darken();
  }

  /** On the line-up the hand drags one hero to another place. */
  private showDrag(): void {
    this.jianTouIcon.visible = true;
    const drag = () => {
      this.jianTouIcon.width = 10;
      this.fingerIcon.x = 0;
      Tween.to(this.jianTouIcon, { width: lineUpDrag.length }, lineUpDrag.ms);
      Tween.to(this.fingerIcon, { x: lineUpDrag.length - 18 }, lineUpDrag.ms, { onComplete: drag });
    };
    drag();
  }

  // ---- words ----

  private setText(text: string): void {
    const isSecondStyle = this.step.type === GuideMgr.TYPE_BUBBLE_HAND;
    this.bubble.visible = text !== '' && !isSecondStyle;
    this.bubble2.visible = text !== '' && isSecondStyle;
    this.icon.visible = this.bubble.visible && this.step.pic !== '';
    if (this.icon.visible) {
      this.icon.skin = pictureOf(this.step.pic);
      this.content.width -= bubbleMargin.figure - bubbleMargin.text;
    }
    fill(this.content, text);
    fill(this.content2, text);
    this.bubble.height = Math.max(this.bubble.height, this.content.textHeight + 44 + bubbleMargin.tail);
    this.bubble2.height = this.content2.textHeight + 36;
  }

  /** Words and figure stand on the side away from the hand, the tail of the bubble on its side. */
  private placeWords({ x, y }: Point): void {
    const { bubble, bubble2, body1, dic1, content, content2, icon } = this;
    const { bubble_pos } = this.step;
    const isBelow = bubble_pos > 1 || (bubble_pos === 0 && y <= upperPart);
    const isHandRight = x > width / 2;
    const figureRise = icon.visible ? Math.max(0, icon.height - bubble.height) : 0;
    const placeAt = (words: Sprite, rise: number) =>
      isBelow ? bubbleGap.below + rise : -bubbleGap.above - words.height;

    body1.x = (width - body1.width) / 2;
    bubble.y = placeAt(bubble, figureRise);
    bubble2.y = placeAt(bubble2, 0);
    dic1.size(bubble.width, bubble.height).pos(bubble.width / 2, bubble.height / 2);
    dic1.scale(isHandRight ? -1 : 1, isBelow ? -1 : 1);
    const body = bubble.height - bubbleMargin.tail;
    content.x = icon.visible && isHandRight ? bubbleMargin.figure : bubbleMargin.text;
    content.y = (isBelow ? bubbleMargin.tail : 0) + (body - content.textHeight) / 2;
    content2.y = (bubble2.height - content2.textHeight) / 2;
    icon.scaleX = isHandRight ? 1 : -1;
    icon.x = isHandRight ? -figureOut : body1.width + figureOut;
    icon.y = bubble.y + bubble.height - icon.height - (isBelow ? 4 : bubbleMargin.tail + 4);
    this.skipBtn.x = isHandRight ? 20 : width - 20 - this.skipBtn.width;
  }

  // ---- the end of the step ----

  private onLineUpChange(): void {
    if (!this.isClear && isLineUpDrag(this.step)) this.complete();
  }

  /** The target was clicked, or has gone. Its own listeners have run or run next. */
  private complete(): void {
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
    // Impatient clicks must not reach what comes next.
    this.mouseThrough = false;
    this.hitArea = this.screenArea;
    this.timer.once(leaveMs, this, this.leave);
    this.dispatchEvent(ModuleCommand.GUIDE_CHECK);
  }

  /** A step that ends while the guide is hidden stays the present one, and is shown again. */
  private advance(): void {
    if (this.hasAdvanced || GuideMgr.ins.isHideGuide) return;
    this.hasAdvanced = true;
    GuideMgr.ins.nextGuide();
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
    GuideMgr.ins.removeHand(this.target);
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
    GuideMgr.ins.clear();
    this.leave();
    this.dispatchEvent(ModuleCommand.GUIDE_SKIP, [guide_id, reason, messages]);
  }

  /** Clicks that the shade has caught. */
  private onStrayClick(): void {
    if (GuideConst.isCmd || this.isClear) return;
    this.wantsDark = true;
    if (this.endsByItself) {
      this.complete();
      return;
    }
    this.shade?.darken();
    if (++this.strayClicks >= strayClicksToSkip) this.showSkip();
  }

  private onPressElsewhere({ stageX, stageY }: StageEvent): void {
    this.pressedAt = new Point(stageX, stageY);
    engine.stage.once(EventType.MOUSE_UP, this, this.onReleaseElsewhere);
  }

  /** A click on anything else is the answer to a branch guide that nobody wants. Drags only look around. */
  private onReleaseElsewhere({ stageX, stageY }: StageEvent): void {
    const { x, y } = this.pressedAt!;
    const isClick = Math.hypot(stageX - x, stageY - y) < clickDistance;
    if (isClick && this.visible && !GuideConst.isCmd) this.skip(GuideEnd.Done);
  }

  /** A target that stays hidden can't be clicked: the guide ends, and the server is told why. */
  private checkTarget(): void {
    const isWaiting = !this.visible || GuideMgr.ins.isHideGuide;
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

/** Single lines stand in the middle. */
function fill(label: RichText, text: string): void {
  label.innerHTML = text;
  label.align = label.textHeight > (label.fontSize + label.leading) * 1.5 ? 'left' : 'center';
}

const isStepAt = ({ ui_name, btn_name }: cfg_guide_helper, panel: string, target: string) =>
  ui_name === panel && btn_name === target;

/** The hero at the fourth place is to be dragged to another one. */
const isLineUpDrag = (step: cfg_guide_helper) =>
  step.guide_id === GuideConst.changesLineUp && isStepAt(step, 'LineUpDialog', 'LineUpHeroItem4');

/** The attributes of a suit are only to be looked at. */
const isForgeSuitView = (step: cfg_guide_helper) =>
  GuideConst.isforgeSuit && isStepAt(step, 'ForgeSuitDialog', 'attrBox');

/** There is nothing to put on when everything is worn. */
const isForgeLoad = (step: cfg_guide_helper) =>
  GuideConst.isforgeSuit && isStepAt(step, 'HeroInfoDialog', 'onekeyLoadBtn');

function hiddenWarning({ guide_id, step, ui_name, btn_name, is_player }: cfg_guide_helper): string {
  const where = `指引id = ${guide_id}, 步骤 = ${step}, 控件 = ${ui_name} ${btn_name}`;
  return `警告：指引对象不可见___ ${where}, 延时 = ${is_player}秒`;
}
