import path from 'node:path';
import { type BuildOptions, build, type Rolldown } from 'vite';
import { root } from '../root.ts';

/** What holds for every script of the client. */
export const buildOptions = {
  // The oldest browsers that can draw the game.
  target: ['es2022', 'safari15'],
  modulePreload: false,
  assetsInlineLimit: 0,
  cssCodeSplit: false,
  reportCompressedSize: false,
  chunkSizeWarningLimit: Number.POSITIVE_INFINITY,
  // Class names are data: guides, music and the back bar find screens by them.
  rolldownOptions: { output: { keepNames: true } },
} satisfies BuildOptions;

/** The engine has a script of its own, and all others share it. */
export const isOfEngine = (id: string) => /^#(engine|scene)\//.test(id);

/** One script that runs at once, without modules of its own, unless the options say otherwise. Its name is its path. */
export function runBuild(
  entry: string | readonly string[],
  { rolldownOptions, ...options }: BuildOptions,
  define = {},
): Promise<unknown> {
  const { output, ...rest } = rolldownOptions ?? {};
  return build({
    root,
    configFile: false,
    logLevel: 'error',
    base: './',
    publicDir: false,
    define,
    build: {
      ...buildOptions,
      ...options,
      rolldownOptions: {
        ...rest,
        input: Object.fromEntries([entry].flat().map((name) => [name, path.join(root, name)])),
        output: { ...buildOptions.rolldownOptions.output, format: 'iife', ...output } as Rolldown.OutputOptions,
      },
    },
  });
}
