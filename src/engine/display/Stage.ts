import { engine } from '../Engine.ts';
import { Pointer } from '../input/Pointer.ts';
import { addDialogs } from '../ui/DialogManager.ts';
import { Sprite } from './Sprite.ts';

/** 'mouse': 30 frames a second, 60 while a pointer is at work or a screen moves; 'fast': always 60. */
type FrameRate = 'mouse' | 'fast';

const afterTouchMs = 2000;

/** The root of everything that is shown, as large as the logical screen. */
export class Stage extends Sprite {
  frameRate: FrameRate = 'fast';
  /** Screens that move by themselves: nobody has to touch them for all frames as long as one can be seen. */
  readonly moving = new Set<Sprite>();
  /** 'horizontal' on desktops, 'vertical' elsewhere; the stage is letterboxed, never turned. */
  screenMode: 'horizontal' | 'vertical' = 'vertical';
  /** Whether the window has the focus; animations rest without it. */
  isFocused = true;
  /** Whether the page can be seen. */
  isVisibility = true;

  constructor() {
    super();
    this.name = 'stage';
    this.mouseEnabled = true;
    this.setOnStage(true);
  }

  protected override get isStage(): boolean {
    return true;
  }

  /** The stage catches what nothing else takes. */
  override hits(): boolean {
    return true;
  }

  /** Whether the stage draws at its reduced rate now. */
  get isSlow(): boolean {
    const isTouched = engine.clock.now() - engine.pointer.usedAt <= afterTouchMs;
    return this.frameRate === 'mouse' && !isTouched && !this.showsMotion;
  }

  private get showsMotion(): boolean {
    for (const screen of this.moving) {
      if (screen.destroyed) this.moving.delete(screen);
      else if (screen.isOnStage && screen.isUnhidden) return true;
    }
    return false;
  }

  /**
   * One frame: timers, logic, drawing. Looked up anew at each frame, so that the client can wrap it.
   */
  step(): void {
    engine.update();
    engine.renderer?.render(this);
  }
}

/** Makes the stage with its dialog layer. Timers and loads that began before it go on. */
export function createStage(width: number, height: number): Stage {
  const stage = new Stage();
  stage.size(width, height);
  engine.stage = stage;
  engine.pointer = new Pointer(stage);
  addDialogs(stage);
  return stage;
}
