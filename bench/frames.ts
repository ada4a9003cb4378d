import type { Page } from 'playwright-core';

export interface FrameFigures {
  /** Script time of a frame. */
  ms: number;
  perSecond: number;
}

/** Looks on while a page goes on by itself. `frameOf` answers the number of its present frame. */
export async function measureFrames(
  page: Page,
  seconds: number,
  frameOf: () => Promise<number>,
): Promise<FrameFigures> {
  const tools = await page.context().newCDPSession(page);
  await tools.send('Performance.enable');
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
