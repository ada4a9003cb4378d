/*
 * Drives the text input in a real Chromium, since focus, carets and input methods need a true
 * page. Each test gets a fresh page with its own stage and reaches it through `call`, which runs a
 * function of the page module by name. Reading `state` empties the log there, so each expectation
 * covers only what was heard since the one before.
 */
import type { Page } from 'playwright-core';
import { afterAll, afterEach, beforeAll, beforeEach, expect, test } from 'vitest';
import { callInPage, closeBrowser, inBrowser, openPage } from '#test/browser/chromium';
import { startSite } from '#test/browser/site';

let site: Awaited<ReturnType<typeof startSite>>;
let page: Page;

const call = <Result>(name: string, ...args: unknown[]) =>
  callInPage<Result>(page, '/src/engine/platform/DomTextInput.page.ts', name, ...args);
const state = () => call<[string[], string]>('state');

async function openInput(screen?: Parameters<typeof openPage>[1]): Promise<void> {
  page = await openPage(`${site.url}test/browser/blank.html`, screen);
  await call('start');
}

beforeAll(async () => {
  site = await startSite();
});

beforeEach(() => openInput());
afterEach(() => page.close());

afterAll(async () => {
  await closeBrowser();
  await site.close();
});

test('the caret stays where it was when a listener corrects the text', inBrowser, async () => {
  await page.mouse.click(100, 20);
  await page.keyboard.type('12x');
  expect(await state()).toEqual([['1', '12', '12x'], '12|']);
  await page.keyboard.press('ArrowLeft');
  await page.keyboard.type('y345');
  // The caret stands at 1|2 when "y" is heard as "1y2" and taken out again. One character follows
  // the caret before and after, so it returns to 1|2 and the digits go in there.
  expect(await state()).toEqual([['1y2', '132', '1342', '13452'], '1345|2']);
  await page.keyboard.type('6'); // no room left
  expect(await state()).toEqual([[], '1345|2']);
});

test('an input method chooses its letters undisturbed', inBrowser, async () => {
  const keys = await page.context().newCDPSession(page);
  await call('select');
  await keys.send('Input.imeSetComposition', { text: 'san', selectionStart: 3, selectionEnd: 3 });
  // Letters still being chosen aren't reported.
  expect((await state())[0]).toEqual([]);
  await keys.send('Input.insertText', { text: '三3' });
  // Inserting ends the choice: the whole text is heard once, then the listener strips what isn't a
  // digit.
  expect(await state()).toEqual([['三3'], '3|']);
  await call('confirmChoiceLate');
  // Key code 229 marks a key that the input method took, so no "enter" is heard.
  expect(await state()).toEqual([[], '3|']);

  // Pressing another place ends the choice with what stands there.
  await keys.send('Input.imeSetComposition', { text: '45', selectionStart: 2, selectionEnd: 2 });
  await page.mouse.click(400, 400);
  // The text must come before the blur, or its listeners would read the old one.
  expect(await state()).toEqual([['345', 'blur'], '345|']);
});

test('keys belong to the input until it is left', inBrowser, async () => {
  await page.mouse.click(100, 20);
  await page.keyboard.press('Enter');
  await page.mouse.click(400, 400);
  await page.keyboard.press('a');
  // Enter reaches the stage too, but with the input as its target, so only "a" counts as a hot
  // key.
  expect((await state())[0]).toEqual(['enter', 'blur', 'hot key']);
});

test('a text is drawn as wide as it was measured, once its part of the font has come', inBrowser, async () => {
  const difference = async () => {
    const [drawn, measured] = await call<[number, number]>('widths', '战力：AVATAR 123,456.7万（吴国）');
    return Math.abs(drawn - measured);
  };
  await expect.poll(difference).toBeLessThan(0.1);
});

test('a tap on a phone may open an input that lies elsewhere', inBrowser, async () => {
  // `afterEach` closes only the page held last, so the desktop one has to go first.
  await page.close();
  await openInput({ isPhone: true });
  await call('selectByTap');
  await page.touchscreen.tap(400, 400);
  await page.keyboard.type('12');
  expect(await state()).toEqual([['1', '12'], '12|']);
});
