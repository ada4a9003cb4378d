/*
 * Plays through the demo game to check the ways that lead players from one page to another. The
 * tests enter through the shared `demo`, call `SystemAccess` or raise events, let time pass on the
 * stage, and then read dialogs, buttons and texts. The first takes its links from the config
 * tables, the second from the heroes' line-ups, and the last two from fixed lists of events.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DispatchManager } from '#core/DispatchManager';
import type { EventName } from '#core/EventData';
import { GlobalConfig } from '#core/GlobalConfig';
import { LayerManager } from '#core/LayerManager';
import { SystemAccess } from '#core/SystemAccess';
import { sampleFor } from '#demo/play/sampleFor';
import { World } from '#demo/server/World';
import { features } from '#demo/world/features';
import { Button } from '#engine/ui/Button';
import { HeroDataCenter } from '#modules/heroes/hero/HeroDataCenter';
import { LineUpDialog } from '#modules/heroes/lineUp/LineUpDialog';
import type { LineUpDraft } from '#modules/heroes/lineUp/LineUpDraft';
import { MenuDataCenter } from '#modules/start/icons/MenuDataCenter';
import { DataCenter } from '#modules/start/login/DataCenter';
import { type DemoGame, useDemoWorld } from '#test/demoGame';
import { openDialogs } from '#test/screens/openPages';
import { EmptyTips } from '#ui/lists/EmptyTips';
import { Toast } from '#ui/tips/Toast';

const demo = useDemoWorld();

/** Where the rows of all tables lead, ways to items among them, and the systems whose pages they name. */
function linksOfTables(): string[] {
  // A row without `link` or `skip_link` gives undefined here, which the string filter below drops.
  // `parseInt` reads the leading number, so `1054|0` counts as 1054 and stays.
  const rows = new World(features).rows() as ReadonlyMap<unknown, readonly Readonly<Record<string, unknown>>[]>;
  const links = [...rows.values()].flat().flatMap(({ link, skip_link }) => [link, skip_link]);
  // Lower numbers are cities of a war.
  return [...new Set(links.filter((link) => typeof link === 'string'))].filter(
    (link) => Number.parseInt(link, 10) > 1000,
  );
}

// The number is a floor for the refusals: a state that closes hardly anything would otherwise pass
// without testing them.
test.each<[when: string, begin: (game: DemoGame) => void, leastRefusals: number]>([
  [
    'for beginners on a new server',
    (game) => {
      game.setRole({ level: 1 });
      vi.spyOn(DataCenter, 'originalOpenedDay', 'get').mockReturnValue(1);
    },
    40,
  ],
  [
    'after the events’ end',
    () => {
      MenuDataCenter.instance.menu_icon_list = [];
    },
    8,
  ],
  [
    'where nothing that costs money shows',
    () => {
      GlobalConfig.is_ios_shenhe = true;
    },
    30,
  ],
])('%s each way leads to a page, or says why not and leaves all as it is', (_, begin, leastRefusals) => {
  const game = demo.enter();
  game.openCity();
  // Read before `begin`, because the first case sets the level to 1 and the cleanup has to give
  // the old one back.
  const { level } = DataCenter.user!.attr;
  begin(game);
  onTestFinished(() => {
    game.setRole({ level });
    GlobalConfig.is_ios_shenhe = false;
  });
  const telling = vi.spyOn(Toast, 'show');
  const opened = new Set<string>();
  let refusals = 0;
  /** Whether a page opens and has something to show, or a toast tells why not. */
  const isRight = (link: string) => {
    // `1054|0` and `1054|2` both belong to system `1054`. Once one of them has opened a page, the
    // other counts as right without being tried.
    const [system = ''] = link.split('|');
    if (opened.has(system)) return true;
    LayerManager.closeAllDialog('CityDialog');
    game.raise(ModuleCommand.OPEN_FRIEND_DIALOG);
    // Taken after the friend dialog is raised, so that a refusal is compared with a state in which
    // the page that the player comes from is open.
    const before = openDialogs();
    // Forgets the toasts of earlier links, as a refusal must bring exactly one of its own.
    telling.mockClear();
    if (!SystemAccess.gotoSystemPanel(link, ModuleCommand.CLOSE_FRIEND_DIALOG)) {
      refusals++;
      return telling.mock.calls.length === 1 && openDialogs().every((one, place) => one === before[place]);
    }
    // Refused systems aren't remembered, so their next link is tried anew.
    opened.add(system);
    for (let frame = 0; frame < 8; frame++) game.stage.frame(80);
    // A new dialog alone isn't enough: a page that shows `EmptyTips` counts as wrong.
    return openDialogs().some((one) => !before.includes(one)) && game.findAll(EmptyTips).length === 0;
  };
  // Comparing the wrong links with an empty list makes a failure name them.
  expect(linksOfTables().filter((link) => !isRight(link))).toEqual([]);
  expect(refusals).toBeGreaterThan(leastRefusals);
  telling.mockRestore();
});

test('from the warning that a hero stands in a line-up, the way leads to where he stands', () => {
  const game = demo.enter();
  const heroes = HeroDataCenter.instance;
  const standing = heroes.hero_list.flatMap((hero) =>
    heroes.getHeroLineUpTypeList(hero.hero_id).map((type) => [type, hero] as const),
  );
  // The map keeps one hero for each type, the last one listed, so each line-up is opened once.
  const lost = [...new Map(standing)].filter(([type, { hero_id, level }]) => {
    DispatchManager.dispatchEvent(...heroes.getLineUpTypePanelEvent(type));
    game.stage.wait(800);
    const [editor] = game.findAll(LineUpDialog) as unknown as { draft: LineUpDraft }[];
    // Whoever arranges several teams sees their heads, and no others.
    const isThere = editor ? editor.draft.heroIds.includes(hero_id) : game.texts.includes(String(level));
    game.closeDialogs();
    return !isThere;
  });
  expect(lost).toEqual([]);
  // At least five types must occur; without heroes in line-ups the list of lost ones would be
  // empty too.
  expect(new Set(standing.map(([type]) => type)).size).toBeGreaterThan(4);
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
    // Matches `前往` and `前 往`, but no longer label that merely contains them.
    const ways = game.findAll(Button).filter(({ label }) => /^前 ?往$/.test(label));
    game.closeDialogs();
    return ways.length;
  };
  const before = waysOn();
  // From here no way is said to lead on, so opening the same pages again must show no such button.
  const knowing = vi.spyOn(SystemAccess, 'leadsOn').mockReturnValue(false);
  const after = waysOn();
  knowing.mockRestore();
  expect([before > 0, after]).toEqual([true, 0]);
});

test.each([
  ['OPEN_ARENA_DIALOG'],
  ['OPEN_TAX_DIALOG'],
  ['OPEN_CROSSTEAM_DIALOG'],
  ['OPEN_EQUIP_JUEXING_DIALOG'],
  ['OPEN_WORLD_BOSS_DIALOG'],
  ['OPEN_TOWER_BATTLE_DIALOG'],
] as const)('%s has no button for help or a shop where these stay closed', (event) => {
  const game = demo.enter();
  const doors = () => {
    game.raise(event, sampleFor(event, game.player) as never);
    // Searches the names of the components, as these buttons needn't have a label.
    const found = game.findAll(Button).filter(({ name }) => /help|shop|jiacheng/i.test(name));
    game.closeDialogs();
    return found.map(({ name }) => name);
  };
  // Proves that there are buttons to lose before the switch is turned.
  expect(doors()).not.toEqual([]);
  GlobalConfig.showRecharge = false;
  expect(doors()).toEqual([]);
});
