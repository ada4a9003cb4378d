import path from 'node:path';
import type { Plugin } from 'vite';
import { defineConfig } from 'vitest/config';
import { BaseSequencer } from 'vitest/node';
import { randomFrom } from './test/fakes/randomFrom.ts';
import { clientForTests } from './tools/build/clientForTests.ts';
import { writeRegistries } from './tools/generate/registries.ts';

// Features may have come since the last run.
writeRegistries();

/** These take longest: begun last, they would keep everybody waiting. */
const longest = (
  'taps legionScreens moments stay evening hostileTables lostLine panelLinks windowHeight askAnew days showcase week hostile ' +
  'DomTextInput MakerPool draw lists restlessFinger hostileRequests dialogs earned leaving ContentStore picture covered hour login'
).split(' ');

type TestFiles = Parameters<BaseSequencer['sort']>[0];

/** All others come in another order each time: what one of them leaves behind shows sooner or later. */
class AnyOrder extends BaseSequencer {
  override async sort(files: TestFiles): Promise<TestFiles> {
    const { seed } = this.ctx.config.sequence;
    console.info(`To repeat this order: npm test -- --sequence.seed=${seed}`);
    const chance = randomFrom(seed);
    const ranks = new Map(files.map((file) => [file, rankOf(file) ?? longest.length + chance()]));
    return files.toSorted((one, other) => ranks.get(one)! - ranks.get(other)!);
  }
}

function rankOf({ moduleId }: TestFiles[number]): number | null {
  const place = longest.indexOf(path.basename(moduleId, '.test.ts'));
  return place < 0 ? null : place;
}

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
    // The demo world's clock begins at the same moment each time: it has to be the same hour for everybody.
    env: { TZ: 'UTC' },
    // Screens come and go by the thousand: with more room for what lives briefly, clearing up takes a third less. And most
    // code runs seldom: to compile only what runs long costs less than it gains where all cores are busy.
    execArgv: ['--max-semi-space-size=64', '--interrupt-budget=400000'],
    // Each worker loads the client once. What a test changes that others share, it puts back.
    isolate: false,
    sequence: { sequencer: AnyOrder, seed: Date.now() % 1_000_000 },
    // The main process only hands out files: no core has to be kept free for it.
    maxWorkers: '100%',
    experimental: { fsModuleCache: true },
    silent: 'passed-only',
    // Tests have no models and effects, which the client reports each time.
    onConsoleLog: (lines) => !/^(.*(answer 404|onResLoadError).*\n)+$/.test(lines),
    // Some start a browser or draw pictures, which takes long on a busy machine.
    testTimeout: 300_000,
    hookTimeout: 300_000,
    expect: { poll: { timeout: 20_000 } },
  },
});
