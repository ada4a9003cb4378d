import { defineConfig } from 'vite';
import { demoPages } from './demo/server/demoPages.ts';
import { serveDemo } from './demo/server/serveDemo.ts';
import { buildClient } from './tools/build/buildClient.ts';
import { buildOptions } from './tools/build/runBuild.ts';

export default defineConfig({
  plugins: [demoPages(), serveDemo()],
  optimizeDeps: {
    // Found late, they would be bundled anew while a page already runs with their former selves.
    include: [
      'pixi.js',
      'pixi.js/filters',
      'pixi.js/unsafe-eval',
      'pako',
      'three',
      'three/addons/loaders/GLTFLoader.js',
      'three/addons/utils/SkeletonUtils.js',
    ],
  },
  build: buildOptions,
  builder: {
    async buildApp({ environments }) {
      await buildClient();
      // Otherwise the development page would be built, too.
      environments.client!.isBuilt = true;
    },
  },
});
