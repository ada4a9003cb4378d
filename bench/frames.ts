import type { Page } from 'playwright-core';
import { callInPage, openPage } from '#test/browser/chromium';

/** Small, as this machine may have to draw without a graphics card. */
export const smallWindow = { width: 180, height: 320 };

/** Somebody's game in the demo world, from its sources. */
export async function openSmallGame(site: string, query: string): Promise<Page> {
  const page = await openPage(`${site}demo/play/?${query}`, smallWindow);
  await page.waitForFunction(() => 'isPlaying' in globalThis, null, { timeout: 120_000 });
  return page;
}

export interface FrameFigures {
  /** Script time of a frame: only while the page has a processor, whatever else the machine does. */
  ms: number;
  perSecond: number;
}

/**
 * Looks on while a page goes on by itself. `frameOf` returns the number of its present frame; pages of built scripts need
 * one of their own.
 */
export async function measureFrames(
  page: Page,
  seconds: number,
  frameOf: () => Promise<number> = () => callInPage(page, '/bench/frames.page.ts', 'frame'),
): Promise<FrameFigures> {
  const tools = await page.context().newCDPSession(page);
  await tools.send('Performance.enable', { timeDomain: 'threadTicks' });
  const read = async () => {
    const { metrics } = await tools.send('Performance.getMetrics');
    const script = metrics.find(({ name }) => name === 'ScriptDuration')!;
    return { scriptMs: script.value * 1000, frame: await frameOf() };
  };
  const before = await read();
  await page.waitForTimeout(seconds * 1000);
  const after = await read();
  const frames = after.frame - before.frame;
  return { ms: (after.scriptMs - before.scriptMs) / frames, perSecond: frames / seconds };
}
