import { EventType } from '../core/EventType.ts';
import { StageEvent, type TouchPoint } from '../core/StageEvent.ts';
import { pathOf } from '../display/pathOf.ts';
import type { Sprite } from '../display/Sprite.ts';
import type { Stage } from '../display/Stage.ts';
import { engine } from '../Engine.ts';
import { textEditing } from '../text/textEditor.ts';
import { nodeAt } from './hitTest.ts';
import { controlOf, restMs, TapSeries } from './TapSeries.ts';

/**
 * For how long, and how near to it, taps are still meant for something that has just disappeared. A mouse is more
 * precise than a finger.
 */
const lateTaps = { ms: 500, reach: { finger: 120, mouse: 30 } };
/** So long after the end of a talk everybody has seen that it is over, though he takes his time for each tap. */
const storyTapsMs = 1500;
/** Where nothing takes long. */
const twoFramesMs = 34;

/** Where a finger went down: on what, and on which control. */
interface Press {
  readonly node: Sprite;
  readonly control: Sprite | null;
}

/**
 * Turns what fingers and mouse do into events of nodes. Nothing is captured: a release goes to the node under
 * the pointer, so a drag's target hears it. Hosts and tests call the same four methods, in stage coordinates.
 */
export class Pointer {
  x = 0;
  y = 0;
  /** When the player last touched, moved or rolled it, in engine time. */
  usedAt = 0;
  /** When a finger last came down. */
  pressedAt = Number.NEGATIVE_INFINITY;
  /** When he last let go of something, which may have led him elsewhere. */
  releasedAt = Number.NEGATIVE_INFINITY;
  /** How often he has. */
  releases = 0;
  /** True while the listeners of a release run: whatever they do, the player has asked for it. */
  isReleasing = false;
  private readonly series = new TapSeries();
  /** The latest release that wasn't allowed to spend anything. */
  private unmeantRelease = 0;
  private readonly stage: Stage;
  /** Where each finger went down, for the click; null once the press turned into a drag. */
  private readonly pressed = new Map<number, Press | null>();
  private readonly touches = new Map<number, TouchPoint>();
  /** What was clicked last. */
  private clicked: Sprite | null = null;
  /** The node under the first pointer and its parents. */
  private hovered: Sprite[] = [];
  private lastWasTouch = false;
  /** Whether the player has used a key since his last press, so that no tap of his can be late. */
  private isIdle = false;
  /** The last press has put the keyboard away. */
  endsTyping = false;
  /** The area in which taps are ignored, and until when: see `ignoreLateTaps`. */
  private late = { x: 0, y: 0, reach: 0, until: 0, calmMs: 0 };
  /** Until when taps are ignored that are still meant for a story: see `endStory`. */
  private storyUntil = 0;

  constructor(stage: Stage) {
    this.stage = stage;
  }

  /** Whether this finger, or the mouse, is down. */
  isPressed(touchId = 0): boolean {
    return this.pressed.has(touchId);
  }

  down(x: number, y: number, touchId = 0, isTouch = false): void {
    this.pressedAt = engine.clock.now();
    const target = this.moveTo(x, y, touchId);
    this.isIdle = false;
    // Before anyone hears of the press: what was typed must be complete by then.
    this.endsTyping = textEditing.input !== null && textEditing.input !== target;
    if (this.endsTyping) textEditing.input?.blur();
    if (isTouch) this.touches.set(touchId, { touchId, stageX: x, stageY: y });
    const isMeant = this.series.begin(x, y, target);
    if (this.isLateTap(x, y) || !isMeant) {
      this.pressed.set(touchId, null);
      return;
    }
    this.pressed.set(touchId, { node: target, control: controlOf(target) });
    this.send(EventType.MOUSE_DOWN, target, x, y, touchId);
  }

  move(x: number, y: number, touchId = 0): void {
    const touch = this.touches.get(touchId);
    if (touch) {
      touch.stageX = x;
      touch.stageY = y;
    }
    this.send(EventType.MOUSE_MOVE, this.moveTo(x, y, touchId), x, y, touchId);
  }

  up(x: number, y: number, touchId = 0): void {
    const target = this.moveTo(x, y, touchId);
    this.touches.delete(touchId);
    this.beginRelease();
    try {
      this.release(target, x, y, touchId);
    } finally {
      this.isReleasing = false;
    }
    if (touchId === 0 && this.lastWasTouch) this.hover([]);
  }

  private beginRelease(): void {
    this.isReleasing = true;
    this.releasedAt = engine.clock.now();
    this.releases++;
  }

  private release(target: Sprite, x: number, y: number, touchId: number): void {
    this.send(EventType.MOUSE_UP, target, x, y, touchId);
    // Read after the release: its listeners may have taken the click back.
    const pressed = this.pressed.get(touchId);
    this.pressed.delete(touchId);
    if (pressed && !target.destroyed && isSame(pressed, target)) {
      this.clicked = target;
      this.send(EventType.CLICK, target, x, y, touchId);
      new StageEvent(EventType.TAP, this.stage, { stageX: x, stageY: y, touchId }).raise();
    }
  }

  /** Runs what the player asks for by a key instead of a click. Taps aren't ignored after it, as he isn't tapping. */
  replaceClick(act: () => void): void {
    this.isIdle = true;
    this.beginRelease();
    try {
      act();
    } finally {
      this.isReleasing = false;
    }
  }

  /** The pointer left the stage, or the host took the touch away. */
  leave(touchId = 0): void {
    this.pressed.delete(touchId);
    this.touches.delete(touchId);
    if (touchId === 0) this.hover([]);
    this.send(EventType.MOUSE_OUT, this.stage, this.x, this.y, touchId);
  }

  wheel(x: number, y: number, delta: number): void {
    const target = this.moveTo(x, y, 0);
    new StageEvent(EventType.MOUSE_WHEEL, target, { stageX: x, stageY: y, delta }).bubble();
  }

  /** The press has become a drag: its release is no click. */
  cancelClick(): void {
    this.dropClick();
    this.series.end();
  }

  /** Something else lies under the finger now: its release is no click, but one of the player's taps. */
  dropClick(): void {
    for (const touchId of this.pressed.keys()) this.pressed.set(touchId, null);
  }

  /**
   * To be called when something disappears on which the player may be tapping: for a moment, taps at that place are
   * ignored. With `calmMs` they are ignored until he has paused for so long: for what costs something or leads
   * elsewhere.
   */
  ignoreLateTaps(calmMs = 0): void {
    if (this.isIdle) return;
    const { x, y } = this;
    // A longer pause that was asked for at this place before still holds.
    const calm = this.isDeafAt(x, y) ? Math.max(this.late.calmMs, calmMs) : calmMs;
    const reach = this.lastWasTouch ? lateTaps.reach.finger : lateTaps.reach.mouse;
    const ms = Math.max(lateTaps.ms, calm);
    const late = { x, y, reach, until: engine.clock.now() + ms, calmMs: calm };
    this.late = late;
    // Where frames take long, the player sees later that it has gone.
    engine.timer.frameOnce(2, late, () => {
      late.until = Math.max(late.until, engine.clock.now() + ms - twoFramesMs);
    });
  }

  /**
   * To be called when something ends that has gone on with each tap anywhere, such as a talk or a result. The next tap
   * in the same rhythm is still meant for it.
   */
  endStory(): void {
    this.storyUntil = engine.clock.now() + storyTapsMs;
    this.ignoreLateTaps();
  }

  /** Whether the present tap may spend something: not if the player began to tap when something else lay there. */
  maySpend(kind: number, what: string, isOneOfMany = false): boolean {
    const isMeant = !this.isReleasing || this.isIdle || this.series.maySpend(kind, what, isOneOfMany);
    if (!isMeant) this.unmeantRelease = this.releases;
    return isMeant;
  }

  /** Whether the present tap wasn't allowed to spend something: the player hasn't seen yet what he has hit. */
  get isUnmeant(): boolean {
    return this.isReleasing && this.unmeantRelease === this.releases;
  }

  /** Whether a finger is down, or was a moment ago, wherever: the player may be about to tap again. */
  get isInUse(): boolean {
    return this.pressed.size > 0 || engine.clock.now() - this.releasedAt < restMs;
  }

  /** Of the tap that goes on now, or else the present moment: what he aims at was there then. */
  get aimedAt(): number {
    return this.pressed.size > 0 ? this.pressedAt : engine.clock.now();
  }

  /** Whether the player taps on without a rest. */
  get isTappingOn(): boolean {
    return !this.isIdle && this.series.goesOn;
  }

  /** Whether he does so since before that time, and too fast to see what has come since then. */
  hasHurriedSince(time: number): boolean {
    return !this.isIdle && this.series.hasHurriedSince(time);
  }

  /** Whether the player taps on without a rest, but something else lies there now than at his first tap. */
  get hasSlipped(): boolean {
    return !this.isIdle && this.series.hasSlipped;
  }

  /** Whether the player may go on tapping: what he has clicked last still lies there. */
  get isOnSame(): boolean {
    return this.clicked !== null && nodeAt(this.stage, this.x, this.y) === this.clicked;
  }

  /** Whether a tap there would be ignored, or would hit something else than the taps before it. */
  isMistakenAt(x: number, y: number): boolean {
    return this.isDeafAt(x, y) || this.series.isMistaken(x, y, nodeAt(this.stage, x, y) ?? this.stage);
  }

  /** Whether taps there are ignored now. */
  isDeafAt(x: number, y: number): boolean {
    const { late } = this;
    return engine.clock.now() < late.until && Math.hypot(x - late.x, y - late.y) < late.reach;
  }

  private isLateTap(x: number, y: number): boolean {
    const { late } = this;
    if (!this.isDeafAt(x, y)) return engine.clock.now() < this.storyUntil && this.series.hasLeftArea;
    late.until = Math.max(late.until, engine.clock.now() + late.calmMs);
    return true;
  }

  private moveTo(x: number, y: number, touchId: number): Sprite {
    this.usedAt = engine.clock.now();
    const target = nodeAt(this.stage, x, y) ?? this.stage;
    if (touchId === 0) {
      this.lastWasTouch = this.touches.has(0);
      this.x = x;
      this.y = y;
      this.hover(pathOf(target));
    }
    return target;
  }

  private hover(path: Sprite[]): void {
    const before = this.hovered;
    this.hovered = path;
    for (const node of before) if (!path.includes(node)) this.raise(EventType.MOUSE_OUT, node);
    for (const node of path) if (!before.includes(node)) this.raise(EventType.MOUSE_OVER, node);
  }

  private raise(type: string, node: Sprite): void {
    new StageEvent(type, node, this.details(this.x, this.y, 0)).raise();
  }

  private send(type: string, target: Sprite, x: number, y: number, touchId: number): void {
    new StageEvent(type, target, this.details(x, y, touchId)).bubble();
  }

  private details(stageX: number, stageY: number, touchId: number) {
    return { stageX, stageY, touchId, touches: [...this.touches.values()] };
  }
}

/**
 * Whether a finger is still on what it has pressed. Within a control something else may lie under it by then: pictures
 * grow when they are pressed, chests rattle, numbers come.
 */
function isSame(pressed: Press, target: Sprite): boolean {
  return pressed.node === target || (pressed.control !== null && pressed.control === controlOf(target));
}
