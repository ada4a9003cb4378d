import path from 'node:path';
import type { Plugin, ViteDevServer } from 'vite';
import { writeRegistries } from '../../tools/generate/registries.ts';
import { isOfScenes } from '../../tools/generate/scenes.ts';
import type { DemoServer } from './DemoServer.ts';
import { serveNewest } from './serveNewest.ts';

const serverFile = path.join(import.meta.dirname, 'DemoServer.ts');

/** Whether a request is for a source file. Those don't wait for the demo world, which takes long to load. */
const isSource = (url = '') => /^\/(?:@|src\/|test\/|node_modules\/|\.cache\/)/.test(url);

/** Errors while loading are told at each request, until they are mended. */
const toldElsewhere = () => {};

type Load = (server: ViteDevServer) => Promise<{ DemoServer: typeof DemoServer }>;

/**
 * Loads the demo world like the modules of pages, so that changed drawings, scenes and table rows are there at the next
 * request.
 */
const loadNewest: Load = serveNewest('/demo/server/DemoServer.ts');

/** Adds the demo world to the development server. */
export function serveDemo(load = loadNewest): Plugin {
  return {
    name: 'demo-world',
    apply: 'serve',
    configureServer(server) {
      writeRegistries();
      for (const change of ['add', 'unlink']) server.watcher.on(change, writeRegistries);
      const newest = newestDemo(server, load);
      // Loads the demo world at once, as the first page needs it. Pages of tests may not.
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
        // Vite's own connection, which tells pages of changed sources.
        if (request.headers['sec-websocket-protocol']) return;
        newest().then((demo) => demo.upgrade(request, socket, head), toldElsewhere);
      });
    },
    /**
     * Scenes are found by their folder and not by imports: so pages and the demo world have to be told that one has
     * changed.
     */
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
