import { createServerModuleRunner, type ViteDevServer } from 'vite';
import type { ModuleRunner } from 'vite/module-runner';

/**
 * Loads a module for the development server. After a change to the module or to anything that it imports, all of them
 * are loaded anew: many register themselves in others, which would otherwise keep the old entries.
 */
export function serveNewest<Exports>(url: string): (server: ViteDevServer) => Promise<Exports> {
  let runner: ModuleRunner | null = null;
  let loaded: Promise<Exports> | null = null;
  let isLoading = false;

  const load = async ({ environments }: ViteDevServer): Promise<Exports> => {
    await runner?.close();
    runner = createServerModuleRunner(environments.ssr, { hmr: false });
    return runner.import<Exports>(url);
  };

  return async (server) => {
    const module = await server.environments.ssr.moduleGraph.getModuleByUrl(url);
    // Vite drops the compiled module when something has changed.
    if (!loaded || (!isLoading && !module?.transformResult)) {
      isLoading = true;
      // On a busy machine Vite gives up after a minute. The second try finds most modules compiled.
      loaded = load(server)
        .catch(() => load(server))
        .finally(() => {
          isLoading = false;
        });
    }
    return loaded;
  };
}
