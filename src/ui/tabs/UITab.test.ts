/*
 * Runs a tab bar on a test stage and checks the order in which pages are made, opened and hidden,
 * and when the screen is told of a choice. Cells, pages and the select method write to one log,
 * which tests empty to look at a single step. Choices take effect in later calls, so a frame has
 * to pass before their pages can be checked. Further tests cover scrolling, arrows, late taps and
 * screens that close early.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DispatchManager } from '#core/DispatchManager';
import { SystemAccess } from '#core/SystemAccess';
import { EventType } from '#engine/core/EventType';
import { engine } from '#engine/Engine';
import { Box } from '#engine/ui/Box';
import { Button } from '#engine/ui/Button';
import { Image } from '#engine/ui/Image';
import { VScrollBar } from '#engine/ui/ScrollBar';
import { startStage, type TestStage } from '#test/testStage';
import { UIList } from '../lists/UIList.ts';
import { RedPointMgr } from '../redPoints/RedPointMgr.ts';
import { UITab } from './UITab.ts';
import type { UITabData } from './UITabData.ts';

class TabCell extends Box {
  isSelect = false;
  text = '';

  constructor() {
    super();
    this.size(80, 40);
  }

  UpdateItem(tab: UITabData): void {
    this.text = tab.name;
  }
}

let log: string[];

class Page extends Box {
  onParameter(data: unknown): void {
    log.push(`made ${data}`);
  }

  onOpen(): void {
    log.push('open');
  }
}

let play: TestStage;
let screen: Box;
let tabs: UITab<TabCell>;
/**
 * Kept to be put back after each test, as the replacement sits on the shared SystemAccess.
 */
const isSysOpen = SystemAccess.isSysOpen;

beforeEach(() => {
  play = startStage();
  log = [];
  // System 9 counts as locked. Tabs with no system of their own leave no 'asked' in the log.
  SystemAccess.isSysOpen = (system) => {
    log.push('asked');
    return system !== 9;
  };
  screen = play.stage.addChild(new Box());
  screen.name = 'BagDialog';
  const bar = screen.addChild(new Box());
  bar.size(400, 40);
  tabs = UITab.SetUITab(screen, bar, TabCell, null, (tab) => log.push(`chosen ${tab.childId}`));
  tabs.SetRepeat(4, 1);
  // Tabs lie 100 apart although a cell is 80 wide, and 0 keeps the height of the grid. Taps at x
  // 50, 150 and 250 therefore hit the first, second and third tab.
  tabs.SetTabSize(100, 0);
});

afterEach(() => {
  SystemAccess.isSysOpen = isSysOpen;
});

/**
 * The bar was given no parent for its pages, so they are children of the screen. Hidden ones
 * remain there with visible false.
 */
const shownPages = () => screen.children.filter((child) => child instanceof Page && child.visible);

const threeTabs = () => [
  UITab.GetItemData(5, 'items', 'a', Page),
  UITab.GetItemData(6, 'chips', 'b', Page),
  UITab.GetItemData(7, 'locked', 'c', Page, '', 9),
];

test('a tab makes its page once and opens it at each choice; a locked one keeps the page shown', () => {
  const guides: string[] = [];
  DispatchManager.addEventListener(ModuleCommand.FIRST_OPEN_GUIDE, guides, (name: string) => guides.push(name));
  tabs.array = threeTabs();
  play.frame();
  expect([log, tabs.GetItem(2)!.x]).toEqual([['made a', 'open', 'chosen 5'], 200]);
  const [first] = shownPages();

  log = [];
  play.tapAt(150, 20);
  play.frame();
  play.tapAt(50, 20);
  play.frame();
  // Back on tab 5 there is no second 'made a': its page is still in viewDict and was told the same
  // data before, so it is only opened.
  expect(log).toEqual(['made b', 'open', 'chosen 6', 'open', 'chosen 5']);
  expect([shownPages(), tabs.curBaseView]).toEqual([[first], first]);

  log = [];
  play.tapAt(250, 20);
  play.frame();
  expect([log, tabs.selectedIndex, shownPages()]).toEqual([['asked'], 0, [first]]);
  expect(guides).toEqual(['BagDialog_5', 'BagDialog_6', 'BagDialog_5']);
  DispatchManager.removeEventListenerAllCaller(guides);
});

test('hills that the list of a page has hidden are back on the next page', () => {
  const sheet = screen.addChildAt(new Image(), 0);
  const hills = sheet.addChild(new Image());
  hills.name = 'hills';
  tabs.array = threeTabs();
  play.frame();
  hills.alpha = 0;
  play.tapAt(150, 20);
  play.frame();
  expect(hills.alpha).toBe(1);
});

test('of several choices in one frame the last one shows its page', () => {
  tabs.array = threeTabs();
  tabs.selectedIndex = 1;
  play.frame();
  // Filling the bar chooses tab 5 by itself, then tab 6 is chosen. The page refresh is replaced by
  // the later one, while the calls that tell the screen are queued, so 'chosen' comes twice but
  // only page b is made.
  expect([log, shownPages().length, tabs.selectData.name]).toEqual([
    ['made b', 'open', 'chosen 5', 'chosen 6'],
    1,
    'chips',
  ]);

  // New tabs show no page until one is chosen, also when it is the same again.
  tabs.array = threeTabs();
  play.frame();
  expect(shownPages()).toEqual([]);
  tabs.selectedIndex = tabs.getIdToIndex(6);
  play.frame();
  expect([shownPages().length, log.at(-2)]).toEqual([1, 'open']);
});

test('a page that has been open is told when its tab comes for something else', () => {
  // The id stays 5, so the page is reused. The second 'a' merely opens it; 'x' differs from what
  // it was told last and is handed over first.
  for (const data of ['a', 'a', 'x']) {
    tabs.array = [UITab.GetItemData(5, 'items', data, Page)];
    tabs.selectedIndex = 0;
    play.frame();
  }
  expect(log.filter((line) => !line.startsWith('chosen'))).toEqual(['made a', 'open', 'open', 'made x', 'open']);
});

test('tabs that are set anew stay where the player has scrolled, and the first ones show the chosen one', () => {
  const nine = () => Array.from({ length: 9 }, (_, id) => UITab.GetItemData(id, `tab ${id}`));
  const fill = () => {
    tabs.array = nine();
    tabs.selectedIndex = 8;
    play.frame();
    return tabs.scrollBar!.value;
  };
  expect(fill()).toBeGreaterThan(400);
  tabs.ScrollTo(2);
  const place = tabs.scrollBar!.value;
  // The second filling chooses place 8, where the selection already was, so the bar is not
  // scrolled to it. Going from 8 to 0 is another choice and does scroll.
  expect(fill()).toBe(place);
  tabs.selectedIndex = 0;
  expect(tabs.scrollBar!.value).toBe(0);
});

test('what calls from a tab beyond the edge does so from the arrow that leads there', () => {
  const arrows = [new Button(), new Button()] as const;
  const isCalling = () => arrows.map((arrow) => arrow.getChildByName('redPoint')?.visible === true);
  tabs.array = Array.from({ length: 9 }, (_, id) => UITab.GetItemData(id, '', null, null, '', 7));
  tabs.bindSlideSprite(...arrows);
  RedPointMgr.ins.SetRedData(7, 8, 1);
  tabs.refresh();
  // The middle of tab 8 lies at 8.5 * 100 = 850, beyond the 400 in view, so the right arrow is
  // marked. Once scrolled there, tab 0 with its middle at 50 lies before the edge and marks the
  // left one.
  expect(isCalling()).toEqual([false, true]);
  tabs.ScrollTo(8);
  play.frame();
  expect(isCalling()).toEqual([false, false]);
  RedPointMgr.ins.SetRedData(7, 0, 1);
  tabs.refresh();
  expect(isCalling()).toEqual([true, false]);
});

test('whoever taps on a locked tab stays where he has scrolled', () => {
  tabs.array = Array.from({ length: 9 }, (_, id) =>
    UITab.GetItemData(id, `tab ${id}`, null, null, '', id === 8 ? 9 : 0),
  );
  tabs.selectedIndex = 0;
  play.frame();
  tabs.ScrollTo(5);
  const place = tabs.scrollBar!.value;
  tabs.selectedIndex = 8;
  // The refused choice leaves the selection at 0, and the setter skips bringing a tab into view.
  expect([tabs.selectedIndex, tabs.scrollBar!.value]).toEqual([0, place]);
});

test('a screen that closes with its first choice is left alone', () => {
  const before = play.leftBehind();
  const other = play.stage.addChild(new Box());
  const bar = UITab.SetUITab(other, other.addChild(new Box()), TabCell, null, () => log.push('chosen'));
  bar.array = threeTabs();
  // The first choice is still waiting for its frame here. Both the page refresh and the call to
  // the screen have to stop at a destroyed screen.
  other.destroy();
  play.frame();
  expect([log, play.leftBehind()]).toEqual([[], before]);
});

test('where a page turns by itself, taps meant for the one before are lost; whoever turns it goes on at once', () => {
  tabs.array = threeTabs();
  tabs.selectedIndex = 1;
  play.frame();
  // This is the first page shown, so no earlier page exists that a late tap could have been meant
  // for.
  expect(engine.pointer.isDeafAt(150, 20)).toBe(false);
  play.tapAt(50, 20);
  play.frame();
  expect(engine.pointer.isDeafAt(50, 20)).toBe(false);
  // An arrow beside the bar turns the pages, too.
  const arrow = screen.addChild(new Button());
  arrow.pos(500, 0).size(40, 40);
  arrow.on(EventType.CLICK, null, () => {
    tabs.selectedIndex = 1;
  });
  play.tapAt(520, 20);
  play.frame();
  // The arrow's choice isn't a tap on a tab, yet the pointer is still on the same arrow, so
  // further taps on it count.
  expect([tabs.selectData.name, engine.pointer.isDeafAt(520, 20)]).toEqual(['chips', false]);
  const claim = (tabs.curBaseView as Page).addChild(new Button());
  claim.pos(50, 100).size(40, 40);
  play.tapAt(70, 120);
  // What the page showed has gone, and its tab with it.
  tabs.array = threeTabs().slice(0, 1);
  tabs.selectedIndex = 0;
  play.frame();
  // The page turned from id 6 to 5 without a tap on the bar, and the tapped button went with its
  // page, so a tap at this spot is ignored.
  expect(engine.pointer.isDeafAt(70, 120)).toBe(true);
});

test('another tab shows its list from the start, and the same one leaves the player where he is', () => {
  const box = screen.addChild(new Box());
  box.size(80, 100);
  const way = box.addChild(new VScrollBar());
  const rows = UIList.SetUIList(screen, box, TabCell);
  rows.SetRepeat(1, 2);
  const bar = screen.addChild(new Box());
  const kinds = UITab.SetUITab(screen, bar, TabCell, null, () => {
    rows.array = threeTabs().flatMap((tab) => [tab, tab, tab]);
  });
  kinds.array = threeTabs();
  play.frame();
  const placeAfter = (choice: number) => {
    way.value = 90;
    kinds.selectedIndex = choice;
    play.frame();
    return way.value;
  };
  // Tab 0 is chosen already, so its list stays at 90. Tab 1 has another id than the one told last
  // and starts at 0; choosing it again keeps 90.
  expect([placeAfter(0), placeAfter(1), placeAfter(1)]).toEqual([90, 0, 90]);
});
