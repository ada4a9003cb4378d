import { Handler } from '#engine/core/Handler';
import type { Stage } from '#engine/display/Stage';
import { loader } from '#engine/io/Loader';
import { urls } from '#engine/io/urls';
import { BrowserAdapter } from '#engine/platform/BrowserAdapter';
import { startBrowserStage } from '#engine/platform/browserStage';
import { host } from '#engine/platform/host';
import { atlases } from '#engine/resource/atlases';
import { scenes } from '#engine/scene/buildScene';
import type { ScenePack } from '#engine/scene/description';
import { registerControls } from '#engine/scene/registerControls';
import { registerScreens } from '#res/screens';

/** Starts a page that shows screens without the rest of the game, with the scenes and pictures of the demo world. */
export async function startPage(width = 720, height = Math.round((720 * innerHeight) / innerWidth)): Promise<Stage> {
  host.use(new BrowserAdapter());
  urls.root = '/content/';
  const stage = await startBrowserStage(width, height);
  registerControls();
  registerScreens();
  scenes.install(await load<ScenePack>('res/ui.json'));
  atlases.setFileTable(await load<Record<string, string>>('res/fileconfig.json'));
  return stage;
}

function load<Content>(url: string): Promise<Content> {
  return new Promise((resolve) => {
    const loaded = () => resolve(loader.getRes<Content>(url)!);
    loader.load(url, Handler.create(null, loaded));
  });
}
