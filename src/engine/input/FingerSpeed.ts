import { engine } from '../Engine.ts';

const restsAfterMs = 80;
const mostPixelsPerMs = 8;

/** The finger's speed over the last 50 to 100 ms of its way; 0 once it rests, so that it throws nothing then. */
export class FingerSpeed {
  private place = 0;
  private time = 0;
  private markPlace = 0;
  private markTime = 0;
  private earlierPlace = 0;
  private earlierTime = 0;

  start(place: number): void {
    this.place = this.markPlace = this.earlierPlace = place;
    this.time = this.markTime = this.earlierTime = engine.clock.frameTime;
  }

  add(place: number): void {
    if (place === this.place) return;
    this.place = place;
    this.time = engine.clock.frameTime;
    if (this.time - this.markTime < 50) return;
    this.earlierPlace = this.markPlace;
    this.earlierTime = this.markTime;
    this.markPlace = place;
    this.markTime = this.time;
  }

  get value(): number {
    const elapsed = this.time - this.earlierTime;
    // The finger was lifted since the last frame, which may have been long.
    const lastSeen = engine.clock.frameTime - engine.clock.delta;
    if (elapsed <= 0 || lastSeen - this.time > restsAfterMs) return 0;
    const speed = (this.place - this.earlierPlace) / elapsed;
    return Math.min(Math.max(speed, -mostPixelsPerMs), mostPixelsPerMs);
  }
}
