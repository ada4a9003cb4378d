import { EventType } from '../core/EventType.ts';
import type { Stage } from '../display/Stage.ts';
import { engine, type Renderer } from '../Engine.ts';
import { Point } from '../geom/Point.ts';
import { sounds } from '../sound/sounds.ts';
import { textEditing } from '../text/textEditor.ts';
import { FrameLoop } from './FrameLoop.ts';
import { host } from './host.ts';

/** Draws on a canvas of its own, which shows the whole stage and nothing else. */
export interface StageRenderer extends Renderer {
  /** Pixels of the canvas for each unit of the stage. */
  resolution: number;
}

/** A rectangle of the window, in the page's own pixels. */
export interface Area {
  left: number;
  top: number;
  width: number;
  height: number;
}

/** Beyond this, more pixels cost time and show nothing more. */
const maxResolution = 2;

/** Between the stage and the window or screen that shows it: places, input, focus and frames, the same in all hosts. */
export class StageHost {
  private readonly stage: Stage;
  private readonly renderer: StageRenderer;
  private readonly placeCanvas: (area: Area) => void;
  private area: Area = { left: 0, top: 0, width: 0, height: 0 };
  private window = host.adapter.screen;
  /** What a phone's keyboard leaves of the window. */
  private heightInSight = this.window.height;
  private lift = 0;
  private shownSize = '';
  /** The fingers on the stage, each at the place of its id: the first one there is 0. */
  private readonly fingers: (number | null)[] = [];

  constructor(stage: Stage, renderer: StageRenderer, placeCanvas: (area: Area) => void) {
    this.stage = stage;
    this.renderer = renderer;
    this.placeCanvas = placeCanvas;
    engine.renderer = renderer;
  }

  /** Lets the stage run. */
  start(requestFrame: (callback: () => void) => unknown): FrameLoop {
    const loop = new FrameLoop(this.stage, requestFrame, () => this.fit());
    loop.start();
    return loop;
  }

  // ---- the window ----

  windowResized(): void {
    const { screen } = host.adapter;
    this.heightInSight = screen.height;
    // A phone's keyboard takes its room from the window's height; the stage stays as it is until the typing is over.
    const isKeyboard = textEditing.input !== null && !host.isPC && screen.width === this.window.width;
    if (isKeyboard) return;
    this.window = screen;
    this.stage.event(EventType.RESIZE);
  }

  focusChanged(isFocused: boolean): void {
    if (isFocused === this.stage.isFocused) return;
    this.stage.isFocused = isFocused;
    this.stage.event(isFocused ? EventType.FOCUS : EventType.BLUR);
    this.stage.event(EventType.FOCUS_CHANGE);
  }

  visibilityChanged(isVisible: boolean): void {
    if (isVisible === this.stage.isVisibility) return;
    this.stage.isVisibility = isVisible;
    sounds.inBackground = !isVisible;
    this.stage.event(EventType.VISIBILITY_CHANGE);
  }

  // ---- fingers and mouse, in the window's coordinates ----

  /** Any number tells one finger from another; null is the mouse. */
  pointerDown(finger: number | null, x: number, y: number): void {
    // Browsers on phones don't say so when the client lies in a frame, and its host page has had the keys.
    this.focusChanged(true);
    engine.pointer.down(this.stageX(x), this.stageY(y), this.takeId(finger), finger !== null);
  }

  pointerMoved(finger: number | null, x: number, y: number): void {
    const id = this.idOf(finger);
    if (id !== null) engine.pointer.move(this.stageX(x), this.stageY(y), id);
  }

  pointerUp(finger: number | null, x: number, y: number): void {
    const id = this.idOf(finger);
    this.forget(finger);
    if (id !== null) engine.pointer.up(this.stageX(x), this.stageY(y), id);
  }

  pointerLeft(finger: number | null): void {
    const id = this.idOf(finger);
    this.forget(finger);
    if (id !== null) engine.pointer.leave(id);
  }

  /** Steps are positive away from the player. */
  wheelTurned(x: number, y: number, steps: number): void {
    engine.pointer.wheel(this.stageX(x), this.stageY(y), steps);
  }

  private takeId(finger: number | null): number {
    if (finger === null) return 0;
    const free = this.fingers.indexOf(null);
    const id = free < 0 ? this.fingers.length : free;
    this.fingers[id] = finger;
    return id;
  }

  /** Null for a finger that isn't down. */
  private idOf(finger: number | null): number | null {
    if (finger === null) return 0;
    const id = this.fingers.indexOf(finger);
    return id < 0 ? null : id;
  }

  private forget(finger: number | null): void {
    const id = finger === null ? -1 : this.fingers.indexOf(finger);
    if (id >= 0) this.fingers[id] = null;
  }

  private stageX(x: number): number {
    return ((x - this.area.left) * this.stage.width) / this.area.width;
  }

  private stageY(y: number): number {
    return ((y - this.area.top) * this.stage.height) / this.area.height;
  }

  // ---- the canvas ----

  /** Shows the whole stage as large as the window allows, in its middle. Either may have changed its size. */
  private fit(): void {
    const { stage, window } = this;
    const scale = Math.min(window.width / stage.width, window.height / stage.height);
    const [width, height] = [stage.width * scale, stage.height * scale];
    const middle = (window.height - height) / 2;
    this.updateLift(middle, scale);
    const top = middle - this.lift;
    const size = [stage.width, stage.height, window.width, window.height, window.pixelRatio, top].join();
    if (size === this.shownSize) return;
    this.shownSize = size;
    this.area = { left: (window.width - width) / 2, top, width, height };
    this.placeCanvas(this.area);
    this.renderer.resolution = Math.min(scale * window.pixelRatio, maxResolution);
  }

  /**
   * Moves the stage up while a keyboard would hide what is typed. Whoever leaves the field by a tap lifts his finger where
   * he has put it: the stage waits until the keyboard has gone.
   */
  private updateLift(middle: number, scale: number): void {
    const { input } = textEditing;
    if (this.heightInSight >= this.window.height) this.lift = 0;
    else if (input) {
      const onPage = (y: number) => middle + input.localToGlobal(new Point(0, y)).y * scale;
      // High fields are seen from their first line on.
      this.lift = Math.max(0, Math.min(onPage(input.height) - this.heightInSight, onPage(0)));
    }
  }
}
