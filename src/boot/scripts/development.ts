/**
 * Starts the client from its sources. The shell is the players' own, but it takes modules where theirs takes scripts, and
 * both parts of the client share their classes.
 */
import { chooseLayout } from '../page/chooseLayout.ts';
import { showLoading } from '../page/showLoading.ts';
import { development } from '../shell/Build.ts';
import { createBootShell } from '../shell/createBootShell.ts';

const shell = createBootShell(development);
showLoading(development.contentUrl, chooseLayout(shell));
shell.setNextScriptlist(['/src/client.ts']);
shell.init();
shell.enableTimer(true);
globalThis.BootShell = {
  ...shell,
  async userMode(modules: string[]) {
    for (const module of modules) await import(/* @vite-ignore */ module);
  },
};
await import('./preload.ts');
