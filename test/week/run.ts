/**
 * Lives through seven days of the demo world, on a phone and in a wide window. The line fails 200 times: it is cut, falls
 * silent, answers late, or leaves the login without an answer. A seed behind the command leads another life:
 * `npm run week 2`.
 */
import { spawnSync } from 'node:child_process';
import { fileURLToPath } from 'node:url';

const [seed = '1'] = process.argv.slice(2);
const vitest = fileURLToPath(new URL('../../node_modules/vitest/vitest.mjs', import.meta.url));
const week = { WEEK_DAYS: '7', WEEK_CUTS: '100', WEEK_SEED: seed };
const { status } = spawnSync(process.execPath, [vitest, 'run', 'test/week', '--retry=0'], {
  stdio: 'inherit',
  env: { ...process.env, ...week },
});
process.exitCode = status ?? 1;
