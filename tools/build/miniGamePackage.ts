import { copyFileSync, mkdirSync, writeFileSync } from 'node:fs';
import path from 'node:path';
import { deflateSync } from 'node:zlib';

/** The main script with its engine, and what few players need: the hosts load them when they are told to. */
const parts = ['core', 'shows'];
/** What hosts read of a package before they run it. */
const outline = { deviceOrientation: 'portrait', subpackages: parts.map((name) => ({ name, root: `${name}/` })) };

/** Two objects for the package to hold for its host, and before them the place of the second. We have nothing to say. */
const config = '0000009{}{}';

interface Parts {
  /** The part "core" runs them in this order, and then the main one, which is there already. */
  scripts: readonly string[];
  main: string;
  /** The scenes of all screens. */
  scenes: string;
}

/** Puts the built scripts together to a package that mini-game hosts take as it is. */
export function writeMiniGame(folder: string, { scripts, main, scenes }: Parts): void {
  const core = path.join(folder, 'core');
  mkdirSync(path.join(folder, 'res'));
  copyFileSync(scenes, path.join(folder, 'res/ui.json'));
  writeFileSync(path.join(folder, 'game.json'), JSON.stringify(outline));
  writeFileSync(path.join(folder, 'config.bin'), deflateSync(config));
  for (const script of scripts) copyFileSync(script, path.join(core, path.basename(script)));
  const runs = [...scripts, main].map((script) => `require('./${path.basename(script)}');`);
  writeFileSync(path.join(core, 'game.js'), runs.join('\n'));
}
