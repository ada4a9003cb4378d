/*
 * Follows links to panels in a demo game and checks which screen ends up on top, what is on its
 * page and where closing it leads back to. Each test begins in the city, which beforeEach opens.
 * follow() sends a link and lets frames pass; seenDialogs() then lists the dialogs from bottom to
 * top, so its last one is what the player has before him. For the sweep over all links, wantedBy()
 * first records what a link opens from the city, and lackOf() measures the page reached from
 * elsewhere against that.
 */
import { beforeEach, expect, onTestFinished, test, vi } from 'vitest';
import { ConfigManager } from '#core/config/ConfigManager';
import { numberList } from '#core/config/cells';
import { GameConst } from '#core/constants/GameConst';
import { ItemConst } from '#core/constants/ItemConst';
import { MainIconConst } from '#core/constants/MainIconConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { GlobalConfig } from '#core/GlobalConfig';
import { hooks } from '#core/hooks';
import { LayerManager } from '#core/LayerManager';
import { SystemAccess } from '#core/SystemAccess';
import type { Sprite } from '#engine/display/Sprite';
import { engine } from '#engine/Engine';
import { nodeAt } from '#engine/input/hitTest';
import { Dialog } from '#engine/ui/Dialog';
import { dialogs } from '#engine/ui/dialogs';
import { Label } from '#engine/ui/Label';
import { FightFailDialog } from '#modules/campaign/fight/FightFailDialog';
import { FightKeeper } from '#modules/campaign/fight/FightKeeper';
import { GrowDailyMissionDialog } from '#modules/campaign/growDailyMission/dialog/GrowDailyMissionDialog';
import { leaveHub } from '#modules/events/timeActivity/leaveHub';
import { TimeActivityDialog } from '#modules/events/timeActivity/TimeActivityDialog';
import { isLeading, isMereHint, isOpen } from '#modules/gear/itemTips/obtainPaths';
import { RideDataCenter } from '#modules/gear/ride/RideDataCenter';
import { LotteryDataCenter } from '#modules/heroes/lottery/LotteryDataCenter';
import { LotterySubNationView } from '#modules/heroes/lottery/view/LotterySubNationView';
import type { GoodsItem } from '#modules/items/goods/GoodsItem';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { ChatDataCenter } from '#modules/people/chat/ChatDataCenter';
import { ChatDialog } from '#modules/people/chat/dialog/ChatDialog';
import { LookTab } from '#modules/people/role/looks';
import { RoleDataCenter } from '#modules/people/role/RoleDataCenter';
import { DailyMissionDialog } from '#modules/rewards/dailyMission/DailyMissionDialog';
import { BannerShopDataCenter } from '#modules/shop/bannerShop/BannerShopDataCenter';
import { PaymentVO } from '#modules/shop/payment/PaymentVO';
import { HandEff } from '#modules/start/guide/HandEff';
import { DataCenter } from '#modules/start/login/DataCenter';
import { WarDataCenter } from '#modules/wars/war/WarDataCenter';
import { type DemoGame, useDemoWorld } from '#test/demoGame';
import { HtmlLinkHandler } from '#ui/controls/HtmlLinkHandler';
import { BaseDialog } from '#ui/dialogs/BaseDialog';
import { DialogBackManager } from '#ui/dialogs/DialogBackManager';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import type { UITab } from '#ui/tabs/UITab';

const demo = useDemoWorld();
const { panelIdEventDic, FAMILY_NOT_JOIN, LIMIT_TIME_ACT, JI_SHI_SHOP, MENU_TAB_1 } = PanelEventConstants;
const city = 'CityDialog';
let game: DemoGame;

beforeEach(() => {
  game = demo.enter();
  game.openCity();
});

/** All panels, and of the ways to an item one for each system. One panel is for players without a legion only. */
function allLinks(): string[] {
  const ways = [...ConfigManager.cfg_huoqutujing_Cache.values()].flat().filter(({ linkType }) => linkType === 1);
  // A Map made from pairs keeps the last link for each eventId, so a system with many ways is
  // followed just once on their account.
  const wayOfSystem = new Map(ways.map(({ eventId, link }) => [eventId, link]));
  const panels = [...panelIdEventDic.keys()].filter((panel) => panel !== FAMILY_NOT_JOIN);
  // The Set drops a way whose link is the same text as a panel's own, such as 12|0.
  return [...new Set([...panels.map((panel) => `${panel}|0`), ...wayOfSystem.values()])];
}

/**
 * Eight frames of 80 each, 640 in all, pass before the caller looks, so that a screen which loads
 * or moves in has time to appear.
 */
function follow(link: string): void {
  SystemAccess.gotoSystemPanel(link);
  for (let frame = 0; frame < 8; frame++) game.stage.frame(80);
}

/**
 * Dialogs that are hidden, deaf to the mouse or on hold may still be children here, so being in
 * the list isn't enough. The filter keeps the children's order, on which every at(-1) below
 * relies.
 */
const seenDialogs = () =>
  dialogs.children.filter(
    (node): node is BaseDialog => node instanceof BaseDialog && node.visible && node.mouseEnabled && !node._hold_,
  );

/** The dialog that a tap on the middle of the stage reaches. */
function tapped(): BaseDialog | undefined {
  let node = nodeAt(game.stage.stage, 360, 640);
  // Climbs from the node that was hit to the dialog around it. If there is none, the climb ends
  // above the root and the result is undefined.
  while (node && !(node instanceof BaseDialog)) node = node.parent;
  return node ?? undefined;
}

/**
 * An invisible node cuts off its whole branch, so labels below it don't count even if they are
 * visible themselves.
 */
const linesOf = (node: Sprite): string[] =>
  node.visible ? [...(node instanceof Label ? [node.text] : []), ...node.children.flatMap(linesOf)] : [];

/** What stands on a page, but for what changes by itself. */
const pageOf = (dialog: Sprite) => new Set(linesOf(dialog).map((line) => line.replace(/\d+/g, '0')));

/** What one page lacks of the other. A word of greeting may differ, or the cities that a map shows. */
function lackOf(page: Set<string>, wanted: Set<string>): string[] {
  const missing = [...wanted].filter((line) => !page.has(line));
  // A page of 10 lines may lack 3, since a fifth of it would be just 2; one of 50 may lack 10, and
  // from the 11th on all missing lines are returned. Lines that the page has beyond the wanted
  // ones don't matter.
  return missing.length > Math.max(3, 0.2 * wanted.size) ? missing : [];
}

/**
 * Dialogs are cleared on both sides of the switch to the city's tab, so that neither what was open
 * before nor what the switch brings up is taken for the work of the next link.
 */
function backToCity(): void {
  LayerManager.closeAllDialog(city);
  game.raise(ModuleCommand.REQUEST_CHANGER_MAIN_TAB, MainIconConst.TAB_CITY);
  LayerManager.closeAllDialog(city);
}

/** What the link opens from the city: its screen, and sometimes news over it. Some platforms have no such screen. */
function wantedBy(link: string): Map<string, Set<string>> {
  backToCity();
  follow(link);
  // The city lies below what links open, so it is left out; otherwise a link that opens nothing
  // would seem to want the city. Only the link to the city's own tab keeps it. An empty map
  // therefore means that the link showed no screen.
  const isCity = link === `${MENU_TAB_1}|0`;
  return new Map(seenDialogs().flatMap((one) => (isCity || one.name !== city ? [[one.name, pageOf(one)]] : [])));
}

test('ways to items that lead somewhere have a button', () => {
  const ways = [...ConfigManager.cfg_huoqutujing_Cache.values()].flat();
  // Comparing names with an empty list, instead of counting, makes a failure tell which ways are
  // at fault.
  expect(ways.filter((way) => isLeading(way) && isMereHint(way)).map(({ systemName }) => systemName)).toEqual([]);
});

test('no way to an item opens before the place to which it leads', () => {
  const ways = [...ConfigManager.cfg_huoqutujing_Cache.values()].flat().filter(isLeading);
  const isClosed = (link: string) => {
    // The first number of a link is the system and the second its page; a link without numbers is
    // looked up as system 0.
    const [system = 0, page] = numberList(link);
    return !SystemAccess.isOpen(system, page);
  };
  const { attr } = DataCenter.user!;
  const { level: own } = attr;
  // Each way is tried at three levels of the player, and a fault is noted with its level, so one
  // way can appear up to three times.
  const early = [7, 20, 39].flatMap((level) => {
    attr.level = level;
    return ways.filter((way) => isOpen(way) && isClosed(way.link)).map(({ systemName }) => `${systemName} ${level}`);
  });
  // The level was changed in the user data that the game itself reads. It is put back before the
  // expectation, because a failing one throws and would skip this line.
  attr.level = own;
  expect(early).toEqual([]);
});

test('every icon of the city knows which screen it opens', () => {
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
  const { cfg_activity_iconCache: all, cfg_activity_iconParentCache: rows } = ConfigManager;
  // Servers may show the alert of the national war as an icon, too.
  const icons = [...all.keys(), PanelEventConstants.WAR_ENEMY_ATTACK].filter((icon) => !rows.has(icon));
  // The city is restored after each icon, so that no icon is judged with the screen of the one
  // before it still open.
  for (const icon of icons) {
    follow(`${icon}|0`);
    backToCity();
  }
  // The spy swallows all warnings; only those whose text starts with PanelEventConstants count as
  // an icon without a screen.
  const lost = warn.mock.calls.map(([text]) => text).filter((text) => String(text).startsWith('PanelEventConstants'));
  expect(lost).toEqual([]);
  // With an almost empty table the loop would have nothing to follow and the check above would
  // pass without proving anything.
  expect(icons.length).toBeGreaterThan(30);
});

// Each link is first followed from the city to learn what it should show, then from four other
// places. Faults are gathered over the whole sweep and checked once at the end, so that a failure
// lists every broken pair of link and place.
test('whoever follows a link sees its screen and its page, wherever he comes from', () => {
  const links = allLinks();
  const places: Readonly<Record<string, (link: string) => void>> = {
    'a page': () => follow(`${JI_SHI_SHOP}|0`),
    'the hub of activities': () => follow(`${LIMIT_TIME_ACT}|0`),
    'a lost fight': () => new FightFailDialog().open(false, GameConst.MATCH_TYPE_ARENA),
    /** With another page of the same screen open. */
    'a page over it': (link) => {
      // Looks for another link with the same first number: for 12|1 that could be 12|2. If the
      // system has no other, the link itself is opened beforehand.
      follow(links.find((one) => one !== link && one.split('|')[0] === link.split('|')[0]) ?? link);
      // The friends' dialog then comes on top, so the link finds its screen open already but
      // covered.
      game.raise(ModuleCommand.OPEN_FRIEND_DIALOG);
    },
  };
  const lost: string[] = [];
  let followed = 0;
  for (const link of links) {
    const wanted = wantedBy(link);
    // Without a screen from the city there is nothing to compare with, and the link isn't counted
    // as followed.
    if (wanted.size === 0) continue;
    followed++;
    for (const [place, open] of Object.entries(places)) {
      backToCity();
      open(link);
      follow(link);
      const top = seenDialogs().at(-1)!;
      // From the city a link may have opened several dialogs, and any of them is accepted on top
      // here. A name that isn't among them is a fault by itself, with no comparison of lines.
      const page = wanted.get(top.name);
      // If the tap reaches no dialog, the top one stands in for it, so that the comparison of
      // their places below finds no fault.
      const above = tapped() ?? top;
      const faults = [
        ...(page ? lackOf(pageOf(top), page) : [`${top.name} instead of ${[...wanted.keys()]}`]),
        // Beside some panels, taps reach what lies below.
        ...(dialogs.getChildIndex(above) > dialogs.getChildIndex(top) ? [`${above.name} lies above it`] : []),
      ];
      if (faults.length > 0) lost.push(`${link} from ${place}: ${faults.join(', ')}`);
    }
  }
  expect(lost).toEqual([]);
  // Guards the sweep itself: if links opened nothing, all of them would be skipped and the list of
  // faults would stay empty.
  expect(followed).toBeGreaterThan(120);
});

test('a link may name a screen within a hub, a page, or the item that the player is after', () => {
  const { WAR, RIDE_FORGE, BANNER_SHOP } = PanelEventConstants;
  // The second number picks a dialog of its own within the system here, while in the next link it
  // picks a page of one screen.
  follow(`${WAR}|${WarDataCenter.RED_KILL}`);
  expect(seenDialogs().at(-1)?.name).toBe('WarKillDnemyDialog');
  backToCity();
  follow(`${RIDE_FORGE}|${RideDataCenter.TYPE_UPDATE_STAR}`);
  expect(game.texts).toContain('升 星');
  backToCity();
  // Takes the third pack of the flattened shop data, so the demo world needs at least three, and
  // this one needs an item.
  const [, , pack] = [...BannerShopDataCenter.instance.getSplitShopDataMap().values()].flat();
  const { type_id } = pack.item_list[0];
  SystemAccess.gotoSystemPanelById(BANNER_SHOP, 0, null, { type_id });
  game.stage.wait(200);
  // The hand sits on the goods item to which it points, so its parent tells the item. The list
  // must hold exactly one entry: a second hand would fail as well as a wrong one.
  expect(game.findAll(HandEff).map(({ parent }) => (parent as GoodsItem).goodsVo?.typeId)).toEqual([type_id]);
});

test('the way back from houses and trials leads to where the link was followed', () => {
  const { LOTTERY_NORMAL, SMITHY, OTHER_SHOP, RANK, TRIAL } = PanelEventConstants;
  // Starts from another tab than the city of beforeEach, so that a way back which simply ends in
  // the city would be noticed.
  game.raise(ModuleCommand.REQUEST_CHANGER_MAIN_TAB, MainIconConst.TAB_GUAJI);
  game.stage.wait(200);
  for (const place of [LOTTERY_NORMAL, SMITHY, OTHER_SHOP, RANK, TRIAL]) {
    follow(`${place}|0`);
    const opened = seenDialogs().at(-1)!;
    // Without this, a link that did nothing would leave the starting screen on top, and the rest
    // would no longer test a way back.
    expect(opened.name).not.toBe('GuaJiDialog');
    opened.close();
    game.stage.wait(200);
    expect(seenDialogs().at(-1)!.name).toBe('GuaJiDialog');
  }
});

test('whoever leaves what a task has led him to is back at the page of his tasks', () => {
  const { LOTTERY_NORMAL, FRIEND, ARENA_COMMON, TRIAL, FORGE, QUICK_FIGHT } = PanelEventConstants;
  game.raise(ModuleCommand.REQUEST_CHANGER_MAIN_TAB, MainIconConst.TAB_GUAJI);
  game.raise(ModuleCommand.OPEN_DAILY_MISSION_DIALOG);
  // Turns to the page whose title, 成 就, each return has to show again.
  game.tapOn('成就');
  for (const place of [LOTTERY_NORMAL, FRIEND, ARENA_COMMON, TRIAL, FORGE, QUICK_FIGHT]) {
    // The command that closes the tasks goes along with the link. Their dialog is gone while the
    // other screen is open, as the next check proves, and has to be opened again on the way back.
    SystemAccess.gotoSystemPanelById(place, 0, ModuleCommand.CLOSE_DAILY_MISSION_DIALOG);
    game.stage.wait(800);
    expect(game.findAll(DailyMissionDialog)).toHaveLength(0);
    seenDialogs().at(-1)!.close(Dialog.CLOSE);
    game.stage.wait(800);
    const [tasks] = game.findAll(DailyMissionDialog);
    // The place stands on both sides only so that a failure names it. If no dialog of tasks is
    // found, the title is undefined, and the comparison fails with that name instead of throwing.
    // The tab must be the former one, too, even if the place belongs to another.
    expect([place, tasks?.topIns.title, hooks.menu.selectedTab()]).toEqual([place, '成 就', MainIconConst.TAB_GUAJI]);
  }
  // After six trips, closing the tasks must lead to the tab from which they were opened, not to
  // one of the places visited since.
  seenDialogs().at(-1)!.close(Dialog.CLOSE);
  game.stage.wait(800);
  expect(seenDialogs().at(-1)!.name).toBe('GuaJiDialog');
});

test('whoever leaves what a line of the chat has led him to is back at its channel', () => {
  game.raise(ModuleCommand.OPEN_CHAT_DIALOG, ChatDataCenter.SYSTEM);
  // The link comes as text here, with the panel's id as its last part, and brings the command that
  // closes the chat.
  HtmlLinkHandler.linkHandler(
    `event:open_panel:${PanelEventConstants.LOTTERY_NORMAL}`,
    ModuleCommand.CLOSE_CHAT_DIALOG,
  );
  game.stage.wait(800);
  expect(game.findAll(ChatDialog)).toHaveLength(0);
  seenDialogs().at(-1)!.close(Dialog.CLOSE);
  game.stage.wait(800);
  expect(game.findAll(ChatDialog)[0]?.pageParam).toMatchObject({ child_id: ChatDataCenter.SYSTEM });
});

test('whoever leaves the duels that bring a frame is back at the frames, not at the hub of the contests', () => {
  // Every look counts as not yet owned, whatever the demo player has, so that the test doesn't
  // depend on his possessions.
  vi.spyOn(RoleDataCenter.instance, 'getIsActive').mockReturnValue(false);
  game.raise(ModuleCommand.OPEN_ROLE_HEAD_DIALOG, LookTab.HeadFrame);
  // The first tap chooses the frame, the second its button that leads to where it can be got.
  game.tapOn('天下无双');
  game.tapOn('前往获取');
  expect(seenDialogs().at(-1)!.name).toBe('RandomPvPDialog');
  seenDialogs().at(-1)!.close(Dialog.CLOSE);
  game.stage.wait(800);
  expect(seenDialogs().at(-1)!.name).toBe('RoleHeadDialog');
});

test('whoever leaves where an item of his bag is used is back at the bag', () => {
  const { ARENA_COMMON, TRIAL } = PanelEventConstants;
  game.raise(ModuleCommand.REQUEST_CHANGER_MAIN_TAB, MainIconConst.TAB_BAG);
  for (const [place, name] of [
    [ARENA_COMMON, 'ArenaDialog'],
    [TRIAL, 'TrialDialog'],
  ] as const) {
    const goods = GoodsVO.GetVoByTypeId(ItemConst.TREASURE_COMMON);
    // The new object inherits all fields from the item and lays its own link over them, so the
    // original item keeps the link it had.
    goods.item = Object.assign(Object.create(goods.item), { link: String(place) });
    game.raise(ModuleCommand.OPEN_GOOD_TIPS, { goods, isShowBtn: true });
    game.tapOn('前往使用');
    expect(seenDialogs().at(-1)!.name).toBe(name);
    seenDialogs().at(-1)!.close(Dialog.CLOSE);
    game.stage.wait(800);
    expect(seenDialogs().at(-1)!.name).toBe('BagDialog');
  }
});

test('the tavern opens at the recruitment that calls', () => {
  const { LOTTERY_NORMAL } = PanelEventConstants;
  const { VIEW_TYPE_HIGH, VIEW_TYPE_NORMAL, VIEW_TYPE_NATION } = LotteryDataCenter;
  // Puts out the red points of the two other recruitments, which leaves the one by nation as the
  // only one of the three that can decide the page.
  for (const page of [VIEW_TYPE_HIGH, VIEW_TYPE_NORMAL]) RedPointMgr.ins.SetRedData(LOTTERY_NORMAL, page, 0);
  // Checks the premise: if the demo world stopped lighting this point, the failure would show here
  // and not as a wrong page.
  expect(RedPointMgr.ins.IsCheckRedPoint(LOTTERY_NORMAL, VIEW_TYPE_NATION)).toBe(true);
  game.tapOn('酒馆');
  expect(game.findAll(LotterySubNationView)).toHaveLength(1);
});

test('whoever has fought where a task has led him is back at his tasks, too', () => {
  const { MATCH_TYPE_DAILY_FB } = GameConst;
  game.raise(ModuleCommand.OPEN_DAILY_MISSION_DIALOG);
  SystemAccess.gotoSystemPanelById(PanelEventConstants.DAILY_COPY, 0, ModuleCommand.CLOSE_DAILY_MISSION_DIALOG);
  game.stage.wait(800);
  // As the fight loads, and as it begins.
  LayerManager.clearScreens(MATCH_TYPE_DAILY_FB);
  // The second call may find the screens already gone. It must not lose the way back that the
  // first one left, or the checks below fail.
  LayerManager.clearScreens(MATCH_TYPE_DAILY_FB);
  // The end of the fight has to bring back the screen from which it was begun; closing that one
  // then leads on to the tasks.
  FightKeeper.instance.checkFightClose(MATCH_TYPE_DAILY_FB);
  game.stage.wait(800);
  const [copies] = game.findAll(GrowDailyMissionDialog);
  copies!.close(Dialog.CLOSE);
  game.stage.wait(800);
  expect(game.findAll(DailyMissionDialog)).toHaveLength(1);
});

test("a link to a page of a tab's own screen leads there, however long that loads", () => {
  const { PAYMENT, FAMILY } = PanelEventConstants;
  // The rule is read before the spy takes over the cache. Afterwards any id gets a map with this
  // one rule at key 0, so PAYMENT, too, is treated as the screen of a tab.
  const rule = { ...ConfigManager.getSysOpenLvConfig(FAMILY)!, tabIndex: MainIconConst.TAB_RECHARGE };
  const rules = vi.spyOn(ConfigManager.cfg_sys_openlvCache, 'get').mockReturnValue(new Map([[0, rule]]));
  onTestFinished(() => rules.mockRestore());
  // Resources arrive four frames after they are asked for, so the page named in the link has to be
  // remembered until then. The eight frames of follow() leave room for that.
  vi.mocked(BaseDialog.toLoadRes).mockImplementation((_files, onLoaded) => {
    engine.timer.frameOnce(4, onLoaded, onLoaded.run);
  });
  follow(`${PAYMENT}|${PaymentVO.KEY_EVERYDAY_SHOP}`);
  expect(game.texts).toContain('288元买7天');
});

test('a link out of the hub may lead back into it', () => {
  follow(`${LIMIT_TIME_ACT}|0`);
  const former = seenDialogs().at(-1);
  leaveHub(String(PanelEventConstants.LIMIT_TIME_RANK));
  game.stage.wait(200);
  const hub = seenDialogs().at(-1);
  // The name alone would also fit a hub that had never closed; a different object shows that a new
  // one was opened.
  expect([hub?.name, hub === former]).toEqual(['TimeActivityDialog', false]);
});

test('whoever follows a link in the hub, or in a pop-up on it, is back at the same activity afterwards', () => {
  // Looks the hub up anew at each call, as the one after the return may be another object. The
  // cast reaches a member that the type doesn't offer.
  const tabs = () => (game.findAll(TimeActivityDialog)[0] as unknown as { tabs: UITab }).tabs;
  follow(`${LIMIT_TIME_ACT}|0`);
  tabs().selectedIndex = 2;
  game.raise(ModuleCommand.OPEN_HELP_DIALOG, 44);
  leaveHub(String(PanelEventConstants.FRIEND));
  // The pop-up closes only after its link has been followed. That must not bring the hub back
  // early, which the next check makes sure of.
  game.raise(ModuleCommand.CLOSE_HELP_DIALOG);
  game.stage.wait(800);
  expect(game.findAll(TimeActivityDialog)).toHaveLength(0);
  seenDialogs().at(-1)!.close(Dialog.CLOSE);
  game.stage.wait(800);
  expect([seenDialogs().at(-1)!.name, tabs().selectedIndex]).toEqual(['TimeActivityDialog', 2]);
});

test('in wide windows, where the screens of tabs stand below all others, a link clears the way to them', () => {
  const isWide = vi.spyOn(GlobalConfig, 'isYeGame', 'get').mockReturnValue(true);
  onTestFinished(() => isWide.mockRestore());
  const { BAG, FAMILY, PAYMENT, TRIAL, FIGHT_ROUND } = PanelEventConstants;
  const found = [BAG, FAMILY, PAYMENT, TRIAL, FIGHT_ROUND].map((panel) => {
    // Each round first piles a lost fight and a shop onto whatever the round before has left, as
    // nothing returns to the city in between.
    new FightFailDialog().open(false, GameConst.MATCH_TYPE_ARENA);
    follow(`${JI_SHI_SHOP}|0`);
    follow(`${panel}|0`);
    return seenDialogs().at(-1)?.name;
  });
  expect(found).toEqual(['BagDialog', 'FamilyDialog', 'PaymentDialog', 'TrialDialog', 'GuaJiDialog']);
});

test('the way back from the screen of a tab leads to where the player came from', () => {
  follow(`${PanelEventConstants.TRAVEL}|0`);
  follow(`${PanelEventConstants.PAYMENT}|0`);
  expect(seenDialogs().at(-1)?.name).toBe('PaymentDialog');
  // This step back goes through the DialogBackManager, unlike the tests above, which close the top
  // dialog itself.
  DialogBackManager.instance.removeOnePanel();
  game.stage.wait(200);
  expect(seenDialogs().at(-1)?.name).toBe('TravelDialog');
});
