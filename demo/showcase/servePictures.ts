import type { Plugin } from 'vite';
import { ContentStore } from '#demo/content/ContentStore';

/** Lets the development server answer "/content/…" with the demo world's pictures, which are drawn when asked for. */
export function servePictures(): Plugin {
  return {
    name: 'demo-pictures',
    apply: 'serve',
    configureServer(server) {
      const store = new ContentStore();
      server.httpServer?.on('close', () => store.close());
      server.middlewares.use('/content', async (request, response, next) => {
        try {
          const file = await store.get(decodeURIComponent(request.url!));
          if (!file) return next();
          response.setHeader('Content-Type', file.type);
          response.end(file.body);
        } catch (error) {
          next(error);
        }
      });
    },
  };
}
