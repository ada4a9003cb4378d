import { Clock } from '#engine/core/Clock';
import { Timer } from '#engine/core/Timer';

/** Time as a battle scene passes it: at double speed twice as fast. */
export class PlayTime {
  speed = 1;
  private ms = 0;
  private readonly clock = new Clock(() => this.ms);
  readonly timer = new Timer(this.clock);

  get now(): number {
    return this.ms;
  }

  /** Lets a frame pass. Returns the seconds of play time in it. */
  advance(frameMs: number): number {
    const passed = frameMs * this.speed;
    this.ms += passed;
    this.clock.tick();
    this.timer.update();
    return passed / 1000;
  }

  /** How long the player sees something that takes so many ms of play time. */
  real(ms: number): number {
    return ms / this.speed;
  }
}
