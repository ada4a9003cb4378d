import { fileURLToPath } from 'node:url';
import { createServer, type ViteDevServer } from 'vite';
import { demoPages } from '#demo/server/demoPages';
import { serveDemo } from '#demo/server/serveDemo';
import config from '../../vite.config.ts';

const root = fileURLToPath(new URL('../..', import.meta.url));

/** Browsers tell the time to isolated pages in steps of 5 µs, to others in steps of 100. */
const isolated = { 'Cross-Origin-Opener-Policy': 'same-origin', 'Cross-Origin-Embedder-Policy': 'require-corp' };

/** Serves the project's pages from their sources, on a free port. */
export async function startSite(): Promise<{ url: string; close(): Promise<void> }> {
  const server: ViteDevServer = await createServer({
    ...config,
    root,
    configFile: false,
    // The demo world of this process: to load its thousands of sources once more would take half a minute.
    plugins: [demoPages(), serveDemo(() => import('#demo/server/DemoServer'))],
    logLevel: 'error',
    // Test files run side by side, and two servers would overwrite each other's bundled packages.
    cacheDir: `${root}/.cache/vite/${process.env.VITEST_POOL_ID ?? 'tools'}`,
    server: { port: 0, host: '127.0.0.1', hmr: false, watch: null, headers: isolated },
  });
  await server.listen();
  return { url: server.resolvedUrls!.local[0], close: () => server.close() };
}
