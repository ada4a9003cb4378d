import { expect, test } from 'vitest';
import { GlobalConfig } from '#core/GlobalConfig';
import { pressEscape } from '#engine/ui/escapeKey';
import { useDemoWorld } from './demoGame.ts';
import { arrive } from './fakes/fakeContent.ts';
import { dialogPages, openDialogs, PageOpener } from './screens/openPages.ts';

const demo = useDemoWorld();
const pages = dialogPages();

test('Escape leaves every screen, or asks whether to, but for three that go on', async () => {
  GlobalConfig.pageGameType = 1;
  const game = demo.enter();
  game.openCity();
  const opener = new PageOpener(game);
  // The main screen and its tabs lie below all others.
  const topScreen = () => openDialogs().findLast(({ zOrder, visible }) => zOrder >= 0 && visible);
  const press = () => {
    pressEscape();
    opener.settle(20);
  };
  const stuck: string[] = [];
  for (const page of pages) {
    opener.open(page);
    const screen = topScreen();
    press();
    // A privilege may have to fly away first, and the end of a siege to be read.
    if (screen && topScreen() === screen) {
      await arrive(game.stage);
      opener.settle(60);
      if (topScreen() === screen) press();
    }
    if (screen && topScreen() === screen) stuck.push(screen.name);
    opener.close();
  }
  // Nobody plays without a name, who has begun the quiz answers it, as it counts the time, and a story goes on line by line.
  expect(stuck.sort()).toEqual(['CreatePlayerDialog', 'ExamActAnswerDialog', 'ScriptDialog']);
});
