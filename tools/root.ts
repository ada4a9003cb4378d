import path from 'node:path';
import { fileURLToPath } from 'node:url';

/** The folder of the repository. */
export const root = path.join(path.dirname(fileURLToPath(import.meta.url)), '..');

/** The client as tests run it. */
export const clientScript = path.join(root, '.cache/clientForTests.cjs');
