/** For pages that only stand model: without a graphics card, drawing each frame would take most of a machine. */
import { engine, type Renderer } from '#engine/Engine';

let painter: Renderer | null = null;

/** From now on, the stage is drawn when it is asked for. */
export function rest(): void {
  painter = engine.renderer;
  engine.renderer = null;
}

/** Draws the stage as it is now. */
export function pose(): void {
  painter!.render(engine.stage);
}
