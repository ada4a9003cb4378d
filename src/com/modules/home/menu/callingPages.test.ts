/*
 * Walks through the open systems that have red points, lets one page after another call alone, and
 * looks at which tab the game opens. The way leads from MainIconConfig.callingPage through
 * SystemAccess to the screen, whose tab bars are gathered in one shared array. Misses are
 * collected as text instead of failing at once, so that one run names them together.
 */
import { expect, test } from 'vitest';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { SystemAccess } from '#core/SystemAccess';
import { useDemoWorld } from '#test/demoGame';
import { arrive } from '#test/fakes/fakeContent';
import { tabBars } from '#test/screens/tabPages';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import type { UITabData } from '#ui/tabs/UITabData';
import { MainIconConfig } from './MainIconConfig.ts';

const demo = useDemoWorld();
const { panelIdEventDic, BAG, BUDDY, CHAT, FIRST_RECHARG, HERO_ROLLCALL, LIMIT_TIME_ACT, PAYMENT, XING_TU } =
  PanelEventConstants;

/** Panels that open elsewhere though one of their further pages has a red point, and why. */
const exceptions = new Map<number, string>([
  [BAG, 'its first page has all items'],
  [BUDDY, 'its first page has all fates'],
  [CHAT, 'it opens at the channel where the player speaks'],
  [FIRST_RECHARG, 'it goes by the gifts that wait'],
  [HERO_ROLLCALL, 'heroes of later days never call'],
  [LIMIT_TIME_ACT, 'it has pages of other panels'],
  [PAYMENT, 'VIP gifts come before the daily ones'],
  [XING_TU, 'charts that aren’t lit never call'],
]);

/**
 * A tab without red data counts as not calling, since the missing value isn't true.
 */
const isCalling = ({ eventId, redId }: UITabData) => RedPointMgr.ins.getRedVo(eventId, redId)?.isRedState === true;

test('whoever follows the red point of a system stands before the page that calls', async () => {
  const game = demo.enter();
  game.openCity();
  const bars = tabBars();
  const red = RedPointMgr.ins;
  const astray: string[] = [];
  const panels = [...red.redPoingDic.keys()].filter((id) => panelIdEventDic.has(id) && SystemAccess.isOpen(id));
  for (const panel of panels.filter((id) => !exceptions.has(id))) {
    const pages = [...red.redPoingDic.get(panel)!.keys()];
    for (const page of pages) {
      // Leaves exactly this page red, so that there is one right place to land.
      const callFrom = () => pages.forEach((one) => void red.SetRedData(panel, one, one === page));
      callFrom();
      SystemAccess.gotoSystemPanelById(panel, MainIconConfig.callingPage(panel));
      await arrive(game.stage);
      // Screens that have opened may have counted anew.
      callFrom();
      // A bar matters only if it offers the page that calls. With pages 0, 1 and 2 and only 2 red,
      // a bar that has 2 but stands at 0 is noted. One without 2 belongs to something else and is
      // passed over.
      for (const { array, selectedIndex } of bars) {
        const shown = array.get(selectedIndex);
        const isMissed = [...array.values()].some((tab) => tab.eventId === panel && tab.redId === page);
        if (shown && isMissed && !isCalling(shown)) astray.push(`${panelIdEventDic.get(panel)}: ${page}`);
      }
      game.closeDialogs();
      // Emptied in place, because it is the very array that tabBars handed out. Bars of closed
      // screens would otherwise be judged again for the next page.
      bars.length = 0;
    }
  }
  expect(astray).toEqual([]);
});
