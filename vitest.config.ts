import type { Plugin } from 'vite';
import { defineConfig } from 'vitest/config';
import { BaseSequencer, type TestSpecification } from 'vitest/node';
import { clientForTests } from './tools/clientForTests.ts';
import { writeRegistries } from './tools/registries.ts';

// Features may have come since the last run.
writeRegistries();

/** What goes through all screens takes longest, though its files are short: begun last, it would keep everybody waiting. */
class SweepsFirst extends BaseSequencer {
  override async sort(files: TestSpecification[]): Promise<TestSpecification[]> {
    const isSweep = ({ moduleId }: TestSpecification) =>
      /\/test\/\w+\.test|\/(dialogs|askAnew|panelLinks)\.test/.test(moduleId);
    const sorted = await super.sort(files);
    return [...sorted.filter(isSweep), ...sorted.filter((file) => !isSweep(file))];
  }
}

const { CI } = process.env;

/** A new or deleted file changes what these find, but not their own text, by which the cache knows them. */
const freshGlobs: Plugin = {
  name: 'fresh-globs',
  configureVitest({ experimental_defineCacheKeyGenerator: keyBy }) {
    keyBy(({ sourceCode }) => (sourceCode.includes('import.meta.glob') ? false : undefined));
  },
};

export default defineConfig({
  plugins: [await clientForTests(), freshGlobs],
  test: {
    include: ['{src,demo,test,tools}/**/*.test.{ts,tsx}'],
    setupFiles: 'test/setup.ts',
    // Screens come and go by the thousand: with more room for what lives briefly, clearing up takes a third less.
    execArgv: ['--max-semi-space-size=64'],
    // Each worker loads the client once. What a test changes that others share, it puts back.
    isolate: false,
    // In any order, then. To repeat one: npm test -- --sequence.shuffle.files --sequence.seed=…
    sequence: { shuffle: { files: Boolean(CI), tests: false }, ...(CI ? {} : { sequencer: SweepsFirst }) },
    experimental: { fsModuleCache: true },
    silent: 'passed-only',
    // Some start a browser or draw pictures, and a busy machine may let them miss a moment.
    retry: 1,
    testTimeout: 300_000,
    hookTimeout: 300_000,
    expect: { poll: { timeout: 20_000 } },
  },
});
