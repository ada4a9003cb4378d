import { createServerModuleRunner, type ViteDevServer } from 'vite';
import type { ModuleRunner } from 'vite/module-runner';

/**
 * Loads a module for the development server, once, and again after it or anything that it imports has changed. All of it
 * begins anew then: modules enter what they have in registries of others, which would keep what the last ones have left.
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
    // What a change has made outdated is compiled anew.
    if (!loaded || (!isLoading && !module?.transformResult)) {
      isLoading = true;
      // On a busy machine the loader gives up after a minute; then most of it is there.
      loaded = load(server)
        .catch(() => load(server))
        .finally(() => {
          isLoading = false;
        });
    }
    return loaded;
  };
}
