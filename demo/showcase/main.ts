/** A page with every control of the engine, to be tried by hand and checked after changes. */
import { Handler } from '#engine/core/Handler';
import { loader } from '#engine/io/Loader';
import { urls } from '#engine/io/urls';
import { BrowserAdapter } from '#engine/platform/BrowserAdapter';
import { startBrowserStage } from '#engine/platform/browserStage';
import { host } from '#engine/platform/host';
import { addDialogs } from '#engine/ui/DialogManager';
import { choicesCard } from './cards/choices.ts';
import { dialogsCard } from './cards/dialogs.ts';
import { effectsCard } from './cards/effects.ts';
import { inputsCard } from './cards/inputs.ts';
import { listsCard } from './cards/lists.ts';
import { picturesCard } from './cards/pictures.ts';
import { textsCard } from './cards/texts.ts';
import { Showcase } from './Showcase.ts';

const atlases = ['common', 'common2', 'login'].map((name) => `res/atlas/${name}.atlas`);

host.use(new BrowserAdapter());
urls.root = '/content/';
const stage = await startBrowserStage(720, 1280);
await new Promise<void>((resolve) => loader.load(atlases, Handler.create(null, resolve)));

stage.addChild(
  new Showcase([picturesCard(), textsCard(), choicesCard(), inputsCard(), dialogsCard(), listsCard(), effectsCard()]),
);
addDialogs(stage);

/** Fits the stage to the window: at least 720 wide, and never lower than the design. */
function fitStage(): void {
  const { clientWidth: width, clientHeight: height } = host;
  if (width / height > 720 / 1280) stage.size(Math.round((1280 * width) / height), 1280);
  else stage.size(720, Math.round((720 * height) / width));
}

stage.on('resize', null, fitStage);
fitStage();
