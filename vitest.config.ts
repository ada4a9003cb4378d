import { defineConfig } from 'vitest/config';

export default defineConfig({
  test: {
    include: ['{src,demo,test,tools}/**/*.test.{ts,tsx}'],
    isolate: false,
    setupFiles: [],
  },
});
