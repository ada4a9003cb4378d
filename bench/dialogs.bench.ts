/** What stays behind when a dialog of 60 nodes was opened and closed 200 times: nothing. */
import { callInPage, closeBrowser, openPage } from '#test/browser/chromium';
import { startSite } from '#test/browser/site';
import type { DialogFigures } from './dialogs.page.ts';
import { judgeLeft } from './leftBehind.ts';

const times = 200;

const site = await startSite();
const page = await openPage(`${site.url}test/browser/blank.html`);
const { ms, left } = await callInPage<DialogFigures>(page, '/bench/dialogs.page.ts', 'openDialogs', times);
await closeBrowser();
await site.close();

console.info(`a dialog of 60 nodes is made, drawn and closed in ${ms.toFixed(1)} ms`);
judgeLeft(left, `after ${times} times`);
