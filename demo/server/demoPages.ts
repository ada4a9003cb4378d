import { existsSync } from 'node:fs';
import type { Plugin } from 'vite';

/**
 * The common HTML of all pages for trying things out: a dark window and one script. Until the sources have loaded, a
 * text says so; a page that shows its canvas earlier gives its body the class `waiting`.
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

/**
 * Serves every script below `demo/` as a page: "/demo/play/" runs its `main.ts`, "/demo/showcase/lists.html" its
 * `lists.ts`.
 */
export function demoPages(): Plugin {
  return {
    name: 'demo-pages',
    apply: 'serve',
    /** Adds the channel's script to the game's own page, as payments go through the channel. */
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
