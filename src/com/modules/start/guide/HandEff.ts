import { isVeiled, screenAround } from '#core/sight';
import { EventType } from '#engine/core/EventType';
import type { StageEvent } from '#engine/core/StageEvent';
import type { Sprite } from '#engine/display/Sprite';
import { engine } from '#engine/Engine';
import { Point } from '#engine/geom/Point';
import { HandEffUI } from '#res/common/HandEffUI';
import { ScriptDialog } from '../plot/ScriptDialog.ts';
import { GuideConst } from './GuideConst.ts';
import { GuideMgr } from './GuideMgr.ts';
import { letTap, turnHand } from './sway.ts';

const checkMs = 300;

/** A hand that points at a button, outside any guide: `HandEff.addEff(button)`. */
export class HandEff extends HandEffUI {
  /** How long the hand stays hidden after the player has done something; 0 lets it stay. */
  private quietMs!: number;
  private lastPress!: number;

  /** Points a hand at a node. Each node has one at most. */
  static addEff(target: Sprite | null, offsetX = 0, offsetY = 0): HandEff | null {
    if (!target) return null;
    const shown = target.getChildByName('HandEff') as HandEff | null;
    if (shown) {
      shown.show();
      return shown;
    }
    const hand = new HandEff();
    hand.pos(target.width / 2 + offsetX, target.height / 2 + offsetY);
    return target.addChild(hand);
  }

  /** Points at the end of a button, whose price stays readable. */
  static addToPrice(button: Sprite): HandEff | null {
    return HandEff.addEff(button, button.width / 2 - 20, 8);
  }

  static removeEff(target: Sprite | null): void {
    target?.getChildByName('HandEff')?.destroy();
  }

  protected override initData(): void {
    this.quietMs = this.lastPress = 0;
  }

  protected override initUI(): void {
    this.mouseEnabled = false;
    this.ShowEffect('yindao', this, true).scale(1.2);
    this.setChildIndex(this.fingerIcon, this.numChildren - 1);
    letTap(this.fingerIcon);
    this.timer.loop(checkMs, this, this.show);
    engine.stage.on(EventType.CLICK, this, this.passOn);
  }

  /** A tap on the hand is meant for what it points at, unless something below the hand has answered it. */
  private passOn(event: StageEvent): void {
    const { target, isAnswered, stageX, stageY } = event;
    const { parent } = this;
    const isFree = !isAnswered && this.visible && screenAround(target) === screenAround(this);
    if (!isFree || !parent || parent.contains(target)) return;
    const { x, y } = this.globalToLocal(new Point(stageX, stageY));
    const isOnHand = Math.min(x, y) >= 0 && x < this.width && y < this.height;
    if (isOnHand) event.passTo(parent);
  }

  setTimeLimit(ms: number): void {
    if (ms === this.quietMs) return;
    if (ms > 0 && this.quietMs === 0) engine.stage.on(EventType.MOUSE_DOWN, this, this.onPress);
    this.quietMs = ms;
    if (ms > 0) this.onPress();
  }

  private onPress(): void {
    this.lastPress = engine.timer.currTimer;
    this.visible = false;
  }

  private show(): void {
    const isQuiet = this.quietMs === 0 || engine.timer.currTimer > this.lastPress + this.quietMs;
    this.visible = isQuiet && !isGuideShown() && !isStoryAhead() && !isVeiled(this);
    const { x, y } = this.localToGlobal(new Point(0, 0));
    turnHand(this, x, y, engine.stage.width, engine.stage.height);
  }

  override destroy(destroyChild = true): void {
    engine.stage.offAllCaller(this);
    super.destroy(destroyChild);
  }
}

/**
 * Whether the guide shows a hand: two on one screen would point at different things. The guide for idle players gives
 * way instead.
 */
function isGuideShown(): boolean {
  const { curGuideId, guideHandCount } = GuideMgr.ins;
  return guideHandCount > 0 && curGuideId !== GuideConst.timingId;
}

/** Whether a story is about to open: it would cover what the hand points at, or what the player has gone on to. */
export const isStoryAhead = () => GuideMgr.ins.isHiddenBy(ScriptDialog.name);
