import type { Plugin, ViteDevServer } from 'vite';
import { writeRegistries } from '../../tools/registries.ts';
import type { DemoServer } from './DemoServer.ts';

/**
 * Gives the development server the demo world. Its modules are loaded as those of pages are: a changed drawing, scene
 * or table row is there at the next request.
 */
export function serveDemo(): Plugin {
  return {
    name: 'demo-world',
    apply: 'serve',
    configureServer(server) {
      writeRegistries();
      for (const change of ['add', 'unlink']) server.watcher.on(change, writeRegistries);
      const newest = newestDemo(server);
      // The first page needs it at once. What goes wrong is told at its requests.
      server.httpServer?.once('listening', () => newest().catch(() => {}));
      server.middlewares.use(async (request, response, next) => {
        try {
          if (!(await (await newest()).handle(request, response))) next();
        } catch (error) {
          next(error);
        }
      });
      server.httpServer?.on('upgrade', async (request, socket, head) => {
        (await newest()).upgrade(request, socket, head);
      });
    },
  };
}

function newestDemo(server: ViteDevServer): () => Promise<DemoServer> {
  let made: { from: unknown; demo: Promise<DemoServer> } | null = null;
  const load = () => server.ssrLoadModule('/demo/server/DemoServer.ts') as Promise<{ DemoServer: typeof DemoServer }>;
  server.httpServer?.on('close', async () => (await made?.demo)?.close());
  return async () => {
    // On a busy machine the loader gives up after a minute; then most of it is there.
    const { DemoServer: Demo } = await load().catch(load);
    if (made?.from !== Demo) {
      made?.demo.then((old) => old.close());
      const demo = new Demo();
      made = { from: Demo, demo: demo.prepare().then(() => demo) };
    }
    return made.demo;
  };
}
