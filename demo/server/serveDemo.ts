import path from 'node:path';
import type { Plugin, ViteDevServer } from 'vite';
import { writeRegistries } from '../../tools/generate/registries.ts';
import { isOfScenes } from '../../tools/generate/scenes.ts';
import type { DemoServer } from './DemoServer.ts';
import { serveNewest } from './serveNewest.ts';

const serverFile = path.join(import.meta.dirname, 'DemoServer.ts');

/** What pages are made of: it has nothing to do with the demo world, which takes long to load. */
const isSource = (url = '') => /^\/(?:@|src\/|test\/|node_modules\/|\.cache\/)/.test(url);

/** A mistake in the demo world or a scene is told at each request, until it is mended. */
const toldElsewhere = () => {};

type Load = (server: ViteDevServer) => Promise<{ DemoServer: typeof DemoServer }>;

/** Its modules are loaded as those of pages are: a changed drawing, scene or table row is there at the next request. */
const loadNewest: Load = serveNewest('/demo/server/DemoServer.ts');

/** Gives the development server the demo world. */
export function serveDemo(load = loadNewest): Plugin {
  return {
    name: 'demo-world',
    apply: 'serve',
    configureServer(server) {
      writeRegistries();
      for (const change of ['add', 'unlink']) server.watcher.on(change, writeRegistries);
      const newest = newestDemo(server, load);
      // The first page needs it at once. Those of tests may do without it.
      if (server.config.server.watch !== null) {
        server.httpServer?.once('listening', () => newest().catch(toldElsewhere));
      }
      server.middlewares.use(async (request, response, next) => {
        try {
          if (isSource(request.url) || !(await (await newest()).handle(request, response))) next();
        } catch (error) {
          next(error);
        }
      });
      server.httpServer?.on('upgrade', (request, socket, head) => {
        // This one tells pages of changed sources.
        if (request.headers['sec-websocket-protocol']) return;
        newest().then((demo) => demo.upgrade(request, socket, head), toldElsewhere);
      });
    },
    /** Scenes are looked up in their folder: no import leads from the demo world or from a page to them. */
    hotUpdate({ file, server }) {
      if (this.environment.name !== 'client' || !isOfScenes(file)) return;
      const { moduleGraph } = server.environments.ssr;
      for (const module of moduleGraph.getModulesByFile(serverFile) ?? []) moduleGraph.invalidateModule(module);
      this.environment.hot.send({ type: 'full-reload' });
    },
  };
}

function newestDemo(server: ViteDevServer, load: Load): () => Promise<DemoServer> {
  let made: { from: unknown; demo: Promise<DemoServer> } | null = null;
  const close = () => made?.demo.then((old) => old.close(), toldElsewhere);
  server.httpServer?.on('close', close);
  return async () => {
    const { DemoServer: Demo } = await load(server);
    if (made?.from !== Demo) {
      close();
      const demo = new Demo();
      made = { from: Demo, demo: demo.prepare().then(() => demo) };
    }
    return made.demo;
  };
}
