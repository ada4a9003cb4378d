/** What stands in the page itself: its loading view, and the shell that loads everything else. */
import { chooseLayout } from '../page/chooseLayout.ts';
import { showLoading } from '../page/showLoading.ts';
import { release } from '../shell/Build.ts';
import { createBootShell } from '../shell/createBootShell.ts';

/** The build puts the scripts with their digests here. */
declare const startScripts: { first: string[]; next: string[] };
const { first, next } = startScripts;

const shell = createBootShell(release);
showLoading(release.contentUrl, chooseLayout(shell));
globalThis.BootShell = shell;
shell.setScriptlist(first);
shell.setNextScriptlist(next);
shell.init();
shell.setAbsUrl(release.contentUrl);
shell.enableTimer(true);
shell.enableNoSleep();
shell.userMode(shell.getScriptlist());
