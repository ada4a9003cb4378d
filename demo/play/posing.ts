/** For pages that only take pictures: without a graphics card, drawing every frame would keep the machine busy. */
import { NetManager } from '#core/net/NetManager';
import { engine, type Renderer } from '#engine/Engine';

/** Texts are laid out again in the frame after their font has loaded. */
const frameMs = 50;

let painter: Renderer | null = null;

/** Stops the drawing of frames. From now on, only `pose` draws the stage. */
export function rest(): void {
  painter = engine.renderer;
  engine.renderer = null;
  // Answers are late on a busy machine: the warning of a poor connection would cover the pictures.
  Object.assign(NetManager.prototype, { warnOfPoorNetwork() {} });
}

/** Draws the stage. Rare characters load their part of the font when they are drawn first, so it may draw again. */
export async function pose(): Promise<void> {
  painter!.render(engine.stage);
  if (document.fonts.status === 'loaded') return;
  await document.fonts.ready;
  await new Promise((resolve) => setTimeout(resolve, frameMs));
  painter!.render(engine.stage);
}
