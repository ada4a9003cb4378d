import type { Plugin, ViteDevServer } from 'vite';
import type { ContentFile, ContentStore } from '#demo/content/ContentStore';

/** Lets the development server answer "/content/…" with the demo world's pictures, which are drawn when asked for. */
export function servePictures(): Plugin {
  return {
    name: 'demo-pictures',
    apply: 'serve',
    configureServer(server) {
      const pictures = new NewestPictures(server);
      server.middlewares.use('/content', async (request, response, next) => {
        try {
          const file = await pictures.get(decodeURIComponent(request.url!));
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

/** Loads the store as the server loads the page's modules, so that a changed drawing is there at the next request. */
class NewestPictures {
  private readonly server: ViteDevServer;
  private store: ContentStore | null = null;
  private requests = 0;

  constructor(server: ViteDevServer) {
    this.server = server;
    server.httpServer?.on('close', () => this.store?.close());
  }

  async get(path: string): Promise<ContentFile | null> {
    const { ContentStore: Store } = await this.server.ssrLoadModule('/demo/content/ContentStore.ts');
    // What is being drawn comes to its end first.
    if (!(this.store instanceof Store) && this.requests === 0) {
      this.store?.close();
      this.store = new Store();
    }
    this.requests++;
    try {
      return await this.store!.get(path);
    } finally {
      this.requests--;
    }
  }
}
