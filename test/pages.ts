import { onTestFinished, vi } from 'vitest';
import { UITab } from '#ui/UITab';
import type { DemoGame } from './demoGame.ts';

/** Further ones have the same kind of page. */
const pagesPerBar = 8;

/** Answers how to call `look` for what an event opens, and for each of its pages. */
export function pageTurner(game: DemoGame): (open: () => void, look: () => void) => void {
  const bars: UITab[] = [];
  const { SetUITab: setTab } = UITab;
  const making = vi.spyOn(UITab, 'SetUITab').mockImplementation((...values) => {
    const bar = setTab.apply(UITab, values);
    bars.push(bar);
    return bar;
  });
  onTestFinished(() => making.mockRestore());

  return (open, look) => {
    bars.length = 0;
    open();
    look();
    // Pages bring bars of their own, which join the list.
    for (let next = 0; next < bars.length; next++) {
      const bar = bars[next]!;
      for (let index = 0; index < pagesPerBar && index < bar.length && !bar.content.destroyed; index++) {
        if (index === bar.selectedIndex) continue;
        bar.selectedIndex = index;
        game.stage.wait(150);
        look();
      }
    }
  };
}
