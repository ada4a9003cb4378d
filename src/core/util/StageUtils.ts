import { engine } from '#engine/Engine';

/** Knows when the current frame began, and lets work join the end of each frame. */
export class StageUtils {
  private static _frameStartTime = 0;

  /** Wraps the stage's step; `atFrameEnd` runs when the frame's own work is done and drawn. */
  static init(atFrameEnd: () => void): void {
    const { stage } = engine;
    const step = stage.step;
    stage.step = () => {
      StageUtils._frameStartTime = engine.clock.now();
      step.call(stage);
      atFrameEnd();
    };
  }

  /** Milliseconds since the current frame began. */
  static getTimeFromFrameStart(): number {
    return engine.clock.now() - StageUtils._frameStartTime;
  }
}
