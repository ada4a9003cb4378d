import { onTestFinished, vi } from 'vitest';
import { UITab } from '#ui/tabs/UITab';
import type { TestStage } from '../testStage.ts';

/** Further tabs of a bar have the same kind of page. */
export const pagesPerBar = 8;

/** The tab bars that are made until the test ends, as they come. Whoever opens something else empties the list first. */
export function tabBars(): UITab[] {
  const bars: UITab[] = [];
  const { SetUITab: setTab } = UITab;
  const making = vi.spyOn(UITab, 'SetUITab').mockImplementation((...values) => {
    const bar = setTab.apply(UITab, values);
    bars.push(bar);
    return bar;
  });
  onTestFinished(() => making.mockRestore());
  return bars;
}

/** Returns how to call `look` for what an event opens, and for each of its pages. */
export function pageTurner(game: {
  readonly stage: Pick<TestStage, 'wait'>;
}): (open: () => void, look: () => void) => void {
  const bars = tabBars();
  return (open, look) => {
    bars.length = 0;
    open();
    look();
    // Pages bring bars of their own, which join the list.
    for (let next = 0; next < bars.length; next++) {
      const bar = bars[next];
      for (let index = 0; index < pagesPerBar && index < bar.length && !bar.content.destroyed; index++) {
        if (index === bar.selectedIndex) continue;
        bar.selectedIndex = index;
        game.stage.wait(150);
        look();
      }
    }
  };
}
