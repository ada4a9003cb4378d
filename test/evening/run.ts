/** Plays half an hour as somebody who comes back, and prints the red points of the town meanwhile. */
import { spawnSync } from 'node:child_process';
import { fileURLToPath } from 'node:url';

const vitest = fileURLToPath(new URL('../../node_modules/vitest/vitest.mjs', import.meta.url));
const { status } = spawnSync(process.execPath, [vitest, 'run', 'test/evening', '--retry=0'], {
  stdio: 'inherit',
  env: { ...process.env, EVENING_REPORT: '1' },
});
process.exitCode = status ?? 1;
