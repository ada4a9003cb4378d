import { live } from '#engine/core/live';
import { engine } from '#engine/Engine';
import { urls } from '#engine/io/urls';
import { BrowserAdapter } from '#engine/platform/BrowserAdapter';
import { startBrowserStage } from '#engine/platform/browserStage';
import { host } from '#engine/platform/host';
import { loadShows } from '#ui/loadShows';
import type { Show3D } from '#ui/model3d/Show3D';
import { leftSince } from './leftBehind.ts';

const general = 'res/3d/models/Conventional/general.lh';

let show: Show3D;
const contexts = new Set<WebGL2RenderingContext>();

/** An empty stage, which is drawn all the same. */
export async function start(): Promise<void> {
  noteContexts();
  host.use(new BrowserAdapter());
  urls.root = '/content/';
  const stage = await startBrowserStage(720, 1280);
  stage.frameRate = 'fast';
}

function noteContexts(): void {
  const { getContext } = HTMLCanvasElement.prototype;
  HTMLCanvasElement.prototype.getContext = function (this: HTMLCanvasElement, ...options: unknown[]) {
    const context = getContext.apply(this, options as Parameters<typeof getContext>);
    if (context instanceof WebGL2RenderingContext) contexts.add(context);
    return context;
  } as typeof getContext;
}

/** A model in motion and an effect. */
export async function open(): Promise<void> {
  const { Show3D, Effect3D, EFFECT_PATH_3D } = (await loadShows())!;
  show = new Show3D(engine.stage, 360, 900, 0, 0, false);
  const effect = Effect3D.create(`${EFFECT_PATH_3D}dadou.lh`, true, 0);
  show.addEffect(effect);
  show.updateShow(general, 'run');
  while (!show.actor.actor || !effect.ready) await nextFrame();
  await nextFrame();
}

export async function close(): Promise<void> {
  show.destroy();
  await nextFrame();
}

const nextFrame = () => new Promise((resolve) => requestAnimationFrame(resolve));

/** What is there after so many shows that wasn't before: whatever the engine counts, and contexts of the graphics card. */
export async function reopen(times: number): Promise<Record<string, number>> {
  const count = () => ({ ...live, contexts: [...contexts].filter((context) => !context.isContextLost()).length });
  const before = count();
  for (let time = 0; time < times; time++) {
    await open();
    await close();
  }
  return leftSince(before, count());
}
