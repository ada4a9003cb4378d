/*
 * Bundles a fixture in memory with the project's own Vite configuration, runs the minified code
 * from a data URL and compares what it exports with what its sources say.
 */
import { fileURLToPath } from 'node:url';
import { build, type Rolldown } from 'vite';
import { expect, test } from 'vitest';

const root = fileURLToPath(new URL('../..', import.meta.url));

/** Bundles one module as the client is bundled for players, and loads the result. */
async function loadBundled(module: string) {
  // Without strict signatures the entry's exports could be dropped, since nothing in the bundle
  // imports them, and describeScreen would be missing.
  const result = await build({
    root,
    configFile: `${root}/vite.config.ts`,
    logLevel: 'error',
    build: { write: false, rolldownOptions: { input: `${root}/${module}`, preserveEntrySignatures: 'strict' } },
  });
  const { code } = (result as Rolldown.RolldownOutput).output[0];
  return { code, exports: await import(`data:text/javascript,${encodeURIComponent(code)}`) };
}

test('the production bundle keeps class names, and what a constructor gave to declared members', async () => {
  const { code, exports } = await loadBundled('test/bundle/bundleFixture.ts');
  expect(code).not.toContain('class ArenaDialog'); // it is minified indeed
  expect(exports.describeScreen()).toEqual({ name: 'ArenaDialog', panel: 'Sprite', count: 3, title: 'arena' });
});
