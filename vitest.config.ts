import { defineConfig } from 'vitest/config';
import { writeRegistries } from './tools/registries.ts';

// Features may have come since the last run.
writeRegistries();

export default defineConfig({
  test: {
    include: ['{src,demo,test,tools}/**/*.test.{ts,tsx}'],
    setupFiles: 'test/setup.ts',
    // Each worker loads the client once. What a test changes that others share, it puts back.
    isolate: false,
    // In any order, then. To repeat one: npm test -- --sequence.shuffle.files --sequence.seed=…
    sequence: { shuffle: { files: Boolean(process.env.CI), tests: false } },
    experimental: { fsModuleCache: true },
    silent: 'passed-only',
    // Some start a browser or draw pictures, and a busy machine may let them miss a moment.
    retry: 1,
    testTimeout: 300_000,
    hookTimeout: 300_000,
    expect: { poll: { timeout: 20_000 } },
  },
});
