/** For pages that only stand model: without a graphics card, drawing each frame would take most of a machine. */
import { NetManager } from '#core/net/NetManager';
import { engine, type Renderer } from '#engine/Engine';

/** Texts are laid out anew in the frame after their font has come. */
const frameMs = 50;

let painter: Renderer | null = null;

/** From now on, the stage is drawn when it is asked for. */
export function rest(): void {
  painter = engine.renderer;
  engine.renderer = null;
  // On a busy machine answers are late: a warning of that would lie across the pictures.
  Object.assign(NetManager.prototype, { warnOfPoorNetwork() {} });
}

/** Draws the stage as it is now. Rare characters bring their part of the font when they are drawn for the first time. */
export async function pose(): Promise<void> {
  painter!.render(engine.stage);
  if (document.fonts.status === 'loaded') return;
  await document.fonts.ready;
  await new Promise((resolve) => setTimeout(resolve, frameMs));
  painter!.render(engine.stage);
}
