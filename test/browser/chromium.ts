import { existsSync } from 'node:fs';
import path from 'node:path';
import { type Browser, chromium, type Page } from 'playwright-core';
import { packagedChromium } from './packagedChromium.ts';

const names = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable'];

const softwareDrawing = ['--use-gl=angle', '--use-angle=swiftshader', '--enable-unsafe-swiftshader'];

/** The first page waits until the client's sources are compiled, which takes long where much else is going on. */
const longestStartMs = 280_000;

/** Where much else is going on, a browser may miss a moment: its tests may begin once more. */
export const inBrowser = { retry: 1 };

let started: Promise<Browser> | null = null;

const phone = {
  userAgent: 'Mozilla/5.0 (Linux; Android 14; Phone) AppleWebKit/537.36 Chrome/147.0.0.0 Mobile Safari/537.36',
  isMobile: true,
  hasTouch: true,
};

/** Drawing without a graphics card takes a whole core at full speed. */
const fewFrames = `{
  const next = requestAnimationFrame;
  globalThis.requestAnimationFrame = (call) => setTimeout(() => next(call), 66);
}`;

/**
 * Opens a page in the one browser that all tests of this process share. Its errors come out on the console. Pages
 * that only stand model for pictures are `isStill`.
 */
export async function openPage(
  url: string,
  { width = 720, height = 1280, pixelRatio = 1, isPhone = false, isStill = false } = {},
): Promise<Page> {
  started ??= startChromium();
  const screen = { viewport: { width, height }, deviceScaleFactor: pixelRatio };
  const page = await (await started).newPage(isPhone ? { ...screen, ...phone } : screen);
  page.setDefaultTimeout(longestStartMs);
  if (isStill) await page.addInitScript(fewFrames);
  page.on('pageerror', (error) => console.error(`${url}: ${error.stack ?? error}`));
  page.on('console', (message) => {
    if (message.type() === 'error') console.error(`${url}: ${message.text()}`);
  });
  await page.goto(url);
  return page;
}

/** Calls a function that a module of the project exports, within the page. */
export function callInPage<Result>(page: Page, module: string, name: string, ...args: unknown[]): Promise<Result> {
  // As text: the test runner rewrites imports within functions into something that pages don't know.
  return page.evaluate(`import(${JSON.stringify(module)}).then((all) => all.${name}(...${JSON.stringify(args)}))`);
}

export async function closeBrowser(): Promise<void> {
  const browser = await started;
  started = null;
  await browser?.close();
}

/** The browser of this machine, or else the one that comes with the packages. */
async function startChromium(): Promise<Browser> {
  const installed = installedChromium();
  const browser = installed ? { executablePath: installed } : await packagedChromium();
  return chromium.launch({ ...browser, args: ['--no-sandbox', ...softwareDrawing] });
}

/** `CHROMIUM` names another one than the first on the path; "packaged" leaves all of them alone. */
function installedChromium(): string | undefined {
  const wanted = process.env.CHROMIUM ?? findOnPath();
  return wanted === 'packaged' ? undefined : wanted;
}

function findOnPath(): string | undefined {
  const folders = (process.env.PATH ?? '').split(path.delimiter);
  return folders.flatMap((folder) => names.map((name) => path.join(folder, name))).find(existsSync);
}
