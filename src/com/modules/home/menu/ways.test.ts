import { expect, onTestFinished, test, vi } from 'vitest';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DispatchManager } from '#core/DispatchManager';
import type { EventName } from '#core/EventData';
import { GlobalConfig } from '#core/GlobalConfig';
import { SystemAccess } from '#core/SystemAccess';
import { sampleFor } from '#demo/play/sampleFor';
import { World } from '#demo/server/World';
import { features } from '#demo/world/features';
import { Button } from '#engine/ui/Button';
import { MenuDataCenter } from '#modules/start/icons/MenuDataCenter';
import { useDemoWorld } from '#test/demoGame';
import { Toast } from '#ui/Toast';

const demo = useDemoWorld();

/** Where the rows of all tables lead. */
function linksOfTables(): string[] {
  const rows = new World(features).rows() as ReadonlyMap<unknown, readonly Readonly<Record<string, unknown>>[]>;
  const links = [...rows.values()].flat().flatMap(({ link, skip_link }) => [link, skip_link]);
  return [...new Set(links.filter((link) => typeof link === 'string'))].filter(SystemAccess.leadsOn);
}

test('a way to an event that is over, or to what costs money where that is hidden, says so and stays closed', () => {
  const game = demo.enter();
  game.openCity();
  const telling = vi.spyOn(Toast, 'show');
  /** Something opens, or nothing is said. */
  const isWrong = (link: string) => {
    telling.mockClear();
    return SystemAccess.gotoSystemPanel(link, ModuleCommand.CLOSE_TIME_ACT_DIALOG) || telling.mock.calls.length !== 1;
  };
  const links = linksOfTables();
  const systemOf = (link: string) => Number.parseInt(link, 10);

  GlobalConfig.showRecharge = false;
  onTestFinished(() => {
    GlobalConfig.showRecharge = true;
  });
  const hidden = links.filter((link) => SystemAccess.hideIosShenheIcon(systemOf(link)));
  expect([hidden.length > 10, hidden.filter(isWrong)]).toEqual([true, []]);
  GlobalConfig.showRecharge = true;

  const { instance: icons } = MenuDataCenter;
  const events = links.filter((link) => icons.menu_icon_list.includes(systemOf(link)));
  icons.menu_icon_list = [];
  expect([events.length > 8, events.filter(isWrong)]).toEqual([true, []]);
  telling.mockRestore();
});

test.each<[event: EventName, ...pages: string[]]>([
  ['OPEN_DAILY_MISSION_DIALOG'],
  ['OPEN_SPRING_SHOP_DIALOG', '集 市', '元宝消耗'],
  ['OPEN_HERO_COLLECT_MISSION_DIALOG'],
  ['OPEN_HERO_ROLLCALL_TASK_DIALOG'],
  ['OPEN_SEVEN_GOAL_DIALOG'],
  ['OPEN_BOOK_MISSION_DIALOG', '竞技场'],
  ['OPEN_FAMILY_RANK_ACTIVITY_DIALOG'],
])('%s: a mission with a way has a button that leads there, and one without has none', (event, ...pages) => {
  const game = demo.enter();
  const waysOn = () => {
    DispatchManager.dispatchEvent(event, sampleFor(event, game.player));
    game.stage.wait(800);
    for (const page of pages) game.tapOn(page);
    const ways = game.findAll(Button).filter(({ label }) => /^前 ?往$/.test(label));
    game.closeDialogs();
    return ways.length;
  };
  const before = waysOn();
  const knowing = vi.spyOn(SystemAccess, 'leadsOn').mockReturnValue(false);
  const after = waysOn();
  knowing.mockRestore();
  expect([before > 0, after]).toEqual([true, 0]);
});
