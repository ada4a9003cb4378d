/** Takes what is free for a quarter of an hour, and prints the red points of the town before and after. */
import { spawnSync } from 'node:child_process';
import { fileURLToPath } from 'node:url';

const vitest = fileURLToPath(new URL('../../node_modules/vitest/vitest.mjs', import.meta.url));
const { status } = spawnSync(process.execPath, [vitest, 'run', 'test/evening', '--retry=0'], {
  stdio: 'inherit',
  env: { ...process.env, EVENING_MINUTES: '15' },
});
process.exitCode = status ?? 1;
