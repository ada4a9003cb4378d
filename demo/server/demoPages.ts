import { existsSync } from 'node:fs';
import type { Plugin } from 'vite';

/**
 * All pages for trying things out look alike: a dark window and one script. It says that thousands of sources are on their
 * way; a page that has its canvas before them all calls its body `waiting`.
 */
export const pageOf = (script: string) => `<!doctype html>
<html lang="zh">
  <head>
    <meta charset="utf-8" />
    <meta name="viewport" content="width=device-width, initial-scale=1, user-scalable=no" />
    <title>${script}</title>
    <link rel="icon" href="data:," />
    <style>
      html, body { margin: 0; height: 100%; overflow: hidden; background: #000; }
      body:not(:has(canvas))::before, .waiting::before {
        content: 'The sources are on their way. The first time takes a minute';
        position: fixed; inset: 45% 0 auto; z-index: 1; font: 18px sans-serif; text-align: center; color: #999;
      }
    </style>
  </head>
  <body>
    <script type="module" src="${script}" onerror="throw Error('${script}, or what it imports, cannot be read')"></script>
  </body>
</html>`;

/** Serves every script under `demo/` as a page: "/demo/play/" is its `main.ts`, "/demo/showcase/lists.html" its `lists.ts`. */
export function demoPages(): Plugin {
  return {
    name: 'demo-pages',
    apply: 'serve',
    /** The game's own page stands on the channel's, which takes payments. */
    transformIndexHtml: (_, { path }) =>
      path === '/index.html' ? [{ tag: 'script', attrs: { type: 'module', src: '/demo/channel/main.ts' } }] : [],
    configureServer(server) {
      server.middlewares.use(async (request, response, next) => {
        const [address = ''] = (request.url ?? '').split('?');
        const script = address.replace(/\/$/, '/main.html').replace(/\.html$/, '.ts');
        if (!/^\/demo\/[\w/]+\.ts$/.test(script) || script === address || !existsSync(server.config.root + script)) {
          next();
          return;
        }
        response.setHeader('Content-Type', 'text/html');
        response.end(await server.transformIndexHtml(address, pageOf(script)));
      });
    },
  };
}
