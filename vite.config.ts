import { defineConfig } from 'vite';

export default defineConfig({
  build: {
    target: 'es2022',
    rolldownOptions: {
      // Class names are data: guides, music and the back bar find screens by them.
      output: { keepNames: true },
    },
  },
});
