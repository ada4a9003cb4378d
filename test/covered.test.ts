/*
 * Opens the players' pages in piles within one game, puts the help dialog in front of each pile
 * and looks for pages below that still take taps or come to the front. Taps are probed first, then
 * remembered messages are sent again and the day changes. Faults are gathered as texts, so one run
 * names those of all piles.
 */
import { expect, test } from 'vitest';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { screenInFront } from '#core/sight';
import { sampleFor } from '#demo/play/sampleFor';
import { Point } from '#engine/geom/Point';
import { dialogs } from '#engine/ui/dialogs';
import { useDemoWorld } from './demoGame.ts';
import { arrive } from './fakes/fakeContent.ts';
import { pathAt, wayTo } from './screens/answering.ts';
import { openDialogs, playersPages } from './screens/openPages.ts';

const demo = useDemoWorld();

/** While these play, nobody opens anything else. */
const playing = ['LotteryGainDialog', 'HelpDialog'];
const pages = playersPages().filter(({ name }) => !playing.includes(name));

/** Some twelve lie over one another at a time, of different features: what one of them may open isn't there yet. */
const pileCount = Math.ceil(pages.length / 12);

const places = [40, 180, 360, 540, 680].flatMap((x) => [40, 120, 300, 640, 980, 1140].map((y) => new Point(x, y)));

test('what lies below what the player looks at keeps still: it catches no taps, and opens nothing at news or midnight', async () => {
  const game = demo.enter();
  const told = game.server.rememberLatest();
  game.openCity();
  /** In the frames of a slow device. */
  const settle = (ms: number) => {
    for (let passed = 0; passed < ms; passed += 50) game.stage.frame(50);
  };
  const found: string[] = [];
  for (let number = 0; number < pileCount; number++) {
    // With 30 pages there are three piles, and the first takes places 0, 3, 6 and so on, which
    // keeps neighbours in the list apart.
    for (const { event } of pages.filter((_, place) => place % pileCount === number)) {
      game.raise(event, sampleFor(event, game.player) as never);
    }
    // Maps keep everybody waiting until they are there.
    await arrive(game.stage);
    settle(1000);
    // Taken before the help dialog opens, so that faults name only what lies below it.
    const pile = openDialogs();
    game.raise(ModuleCommand.OPEN_HELP_DIALOG, 48);
    settle(500);
    const front = screenInFront()!;
    const where = `over ${pile.map(({ name }) => name)}`;
    for (const place of places) {
      const path = pathAt(place);
      // A tap that meets the mask is fine too.
      if (!path.includes(front) && !path.includes(dialogs.modalMask))
        found.push(`${wayTo(path[0])} takes taps ${where}`);
    }
    game.server.push(...told.values());
    settle(1500);
    game.beginDay();
    settle(2500);
    if (screenInFront() !== front) found.push(`${screenInFront()?.name} comes ${where}`);
    game.closeDialogs();
    settle(500);
    // What came up in the half second since the first closing would otherwise lie in the next
    // pile.
    game.closeDialogs();
  }
  expect(found).toEqual([]);
});
