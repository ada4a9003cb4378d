import { defineConfig } from 'vite';
import { serveDemo } from './demo/server/serveDemo.ts';

export default defineConfig({
  plugins: [serveDemo()],
  optimizeDeps: {
    // Found late, they would be bundled anew while a page already runs with their former selves.
    include: ['pixi.js', 'pixi.js/filters', 'pixi.js/unsafe-eval', 'pako'],
  },
  build: {
    target: 'es2022',
    rolldownOptions: {
      // Class names are data: guides, music and the back bar find screens by them.
      output: { keepNames: true },
    },
  },
});
