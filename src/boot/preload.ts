/** The preloader: the shell runs it after the engine. */
import { BrowserAdapter } from '#engine/platform/BrowserAdapter';
import { host } from '#engine/platform/host';
import { PMain } from './preload/PMain.ts';

host.use(new BrowserAdapter());
new PMain().start();
