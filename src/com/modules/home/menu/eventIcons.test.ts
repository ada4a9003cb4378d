/*
 * Plays in the city of a demo world and checks that icons, red points and tips appear, lead to the
 * right page and go in time. A test changes the data centers or pushes a server message, lets the
 * stage run or raises SET_ICON_LIST, and then taps icons found by the id of their config row. What
 * counts is what the player would see: open dialogs, texts on the stage and visible icons. Waiting
 * matters, since several of these views follow their data with a delay.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import { ConfigManager } from '#core/config/ConfigManager';
import { ActSubType } from '#core/constants/ActSubType';
import { GameConst } from '#core/constants/GameConst';
import { MainIconConst } from '#core/constants/MainIconConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { WelfareConst } from '#core/constants/WelfareConst';
import { roleState } from '#core/roleState';
import { SystemAccess } from '#core/SystemAccess';
import { engine } from '#engine/Engine';
import { Point } from '#engine/geom/Point';
import { GuajiAutoFightDialog } from '#modules/campaign/guaJi/dialog/GuajiAutoFightDialog';
import { AutoPass, GuaJiDataCenter } from '#modules/campaign/guaJi/GuaJiDataCenter';
import { m_main_battle_info_toc } from '#modules/campaign/guaJi/guaJiMessages';
import { ActivityDataCenter } from '#modules/events/activity/ActivityDataCenter';
import { m_eight_login_fetch_toc } from '#modules/events/activity/activityMessages';
import { BrandDataCenter } from '#modules/events/brand/BrandDataCenter';
import { BrandDialog } from '#modules/events/brand/dialog/BrandDialog';
import { HeroActDataCenter } from '#modules/events/heroAct/HeroActDataCenter';
import { HuntActivityDialog } from '#modules/events/huntActivity/HuntActivityDialog';
import { SpringShopDialog } from '#modules/events/springShop/dialog/SpringShopDialog';
import { SpringShopDataCenter } from '#modules/events/springShop/SpringShopDataCenter';
import { TimeActivityDialog } from '#modules/events/timeActivity/TimeActivityDialog';
import { LotteryDataCenter } from '#modules/heroes/lottery/LotteryDataCenter';
import { FriendDataCenter } from '#modules/people/friend/FriendDataCenter';
import { FriendApplyView } from '#modules/people/friend/view/FriendApplyView';
import { LevelGiftDataCenter } from '#modules/rewards/levelGift/LevelGiftDataCenter';
import { SevenGoalDataCenter } from '#modules/rewards/sevenGoal/SevenGoalDataCenter';
import { WxShareDataCenter } from '#modules/rewards/wxShare/WxShareDataCenter';
import { PaymentVO } from '#modules/shop/payment/PaymentVO';
import { MenuDataCenter } from '#modules/start/icons/MenuDataCenter';
import { DataCenter } from '#modules/start/login/DataCenter';
import { m_csm_war_status_toc } from '#modules/wars/csgdWar/csgdWarMessages';
import { type DemoGame, useDemoWorld } from '#test/demoGame';
import { arrive } from '#test/fakes/fakeContent';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { MainSubIconView } from './MainSubIconView.ts';
import { MenuActivityIconView } from './MenuActivityIconView.ts';
import { MenuSystemTipsItem } from './view/MenuSystemTipsItem.ts';

const demo = useDemoWorld();
const { ACT_CONTINUE_CARD, CASTING_SOUL, GENG_DUO, MAIN_ROLE, THOUSAND_LOTTERY, VIP_BOSS_10, WX_SHARE_SECOND } =
  PanelEventConstants;

/** The city with its icons. */
function enterCity(): DemoGame {
  const game = demo.enter();
  game.openCity();
  return game;
}

test('a bubble calls new players to the gifts of the eight days, until they have seen or taken them', () => {
  // The role counts as made today, which makes it a new player.
  vi.spyOn(DataCenter, 'roleCreateDay', 'get').mockReturnValue(1);
  const game = enterCity();
  // The bubble comes with this event, so it has to be raised before the words can be tapped.
  game.raise(ModuleCommand.CLOSE_LOADING_DIALOG);
  // The words lead to the gifts as their icon does.
  game.tapOn('登录领好礼！');
  expect(game.findAll(TimeActivityDialog)).toHaveLength(1);
  game.closeDialogs();
  const center = ActivityDataCenter.instance;
  // Stands for having seen the gifts. The bubble has to notice the flag by itself within the next
  // 100 ms.
  center.hideEightDaysTipView = true;
  game.stage.wait(100);
  expect(game.texts).not.toContain('登录领好礼！');

  // One answer for each gift on the list, as if the player had fetched them one by one.
  game.server.push(
    ...center.eightLoginInfo!.gift_list.map(({ key }) => new m_eight_login_fetch_toc({ reward_id: key })),
  );
  game.stage.wait(100);
  // The player comes back on the same day.
  game.raise(ModuleCommand.CLOSE_LOADING_DIALOG);
  expect(game.texts).not.toContain('登录领好礼！');
});

test('whoever follows the red point of an icon with many pages stands before the one that calls', () => {
  const game = enterCity();
  game.tapOn('限时活动');
  // The demo data decide which page calls, so the test names none. It takes the page that has
  // opened and asks whether that one is red.
  const { subType } = game.findAll(TimeActivityDialog)[0].pageParam;
  expect(RedPointMgr.ins.IsCheckRedPoint(PanelEventConstants.LIMIT_TIME_ACT, subType)).toBe(true);
});

const { SPRING_SHOP, HUNT_ACTIVITY_RIDE, LIMIT_TIME_ACT, BRAND, SPECIAL_FUND, TE_HUI_SHOP, NEW_BUY } =
  PanelEventConstants;

// Each row gives the panel, the one page that is to call, and the dialog that has to open at it.
test.each([
  ['the spring festival', SPRING_SHOP, SpringShopDataCenter.SUB_TYPE_SPRING_MONSTER, SpringShopDialog],
  ['the hunt', HUNT_ACTIVITY_RIDE, ActSubType.HUNT_TAB_10203, HuntActivityDialog],
  ['the hub, which has the gifts of the eight days, too', LIMIT_TIME_ACT, ActSubType.EIGHT_DAYS, TimeActivityDialog],
  ['the gathering of characters', BRAND, BrandDataCenter.SHOP, BrandDialog],
])('the icon of %s leads to the page that calls', (_, panel, page, dialog) => {
  const game = enterCity();
  const icon = (id: number) => game.findAll(MenuActivityIconView).find(({ cfg }) => cfg?.id === id);
  // Each page of the panel is set, not just the wanted one, since the demo data may have left
  // others red.
  for (const one of RedPointMgr.ins.redPoingDic.get(panel)!.keys())
    RedPointMgr.ins.SetRedData(panel, one, one === page);
  // Some of these icons stand in the row behind another one and exist only once that row is open.
  if (!icon(panel)) game.tap(icon(GENG_DUO));
  game.tap(icon(panel));
  const shown = game.findAll<SpringShopDialog | TimeActivityDialog | BrandDialog>(dialog)[0].pageParam;
  // The dialogs don't share one name for the page in their parameters, so it is looked for among
  // the values.
  expect(Object.values(shown)).toContain(page);
});

// The first id is the icon whose row has to open, the second the icon within it. The text belongs
// to the page that should show.
test.each([
  ['war orders', NEW_BUY, SPECIAL_FUND, WelfareConst.KEY_WELFARE_WAR_MAKES, '通关第1章'],
  ['packs that come back', NEW_BUY, TE_HUI_SHOP, PaymentVO.KEY_WELFARE_MONTH, '每周限购'],
  ['rewards for inviting friends', GENG_DUO, WX_SHARE_SECOND, WxShareDataCenter.SHARE_LEVEL, '已邀请好友数量'],
  ['cast souls', MAIN_ROLE, CASTING_SOUL, 2, '贪狼属性'],
])('the icon of the %s leads to the one that calls', (_, row, panel, page, text) => {
  const game = enterCity();
  // A panel without red data yet has no pages to reset. The one that calls is set afterwards, or
  // this loop would put it out again.
  for (const one of RedPointMgr.ins.redPoingDic.get(panel)?.keys() ?? []) RedPointMgr.ins.SetRedData(panel, one, 0);
  RedPointMgr.ins.SetRedData(panel, page, 1);
  // The second icon is looked up only after the first tap, which brings it onto the screen.
  for (const id of [row, panel]) {
    game.tap(game.findAll(MenuActivityIconView).find(({ cfg }) => cfg?.id === id));
  }
  // Joined into one string, so that a part of a longer text is enough. In the array only a whole
  // text would match.
  expect(game.texts.join()).toContain(text);
});

test('the icon of the friends leads to those who ask to become friends', () => {
  const game = enterCity();
  const { RED_GIFTS, RED_REQUESTS } = FriendDataCenter;
  // The gifts are set to not calling on purpose: if both called, landing at the requests would
  // prove nothing.
  for (const page of [RED_GIFTS, RED_REQUESTS]) {
    RedPointMgr.ins.SetRedData(PanelEventConstants.FRIEND, page, page === RED_REQUESTS);
  }
  game.tap(game.findAll(MenuActivityIconView).find(({ cfg }) => cfg?.id === PanelEventConstants.FRIEND));
  expect(game.findAll(FriendApplyView)).toHaveLength(1);
});

test('the way to what was won stays after the end, until nothing can be taken any more', () => {
  const game = enterCity();
  const isShown = () =>
    game.findAll(MenuActivityIconView).some(({ cfg }) => cfg?.id === PanelEventConstants.SEVEN_GOAL);
  const now = roleState.serverTimeSeconds;
  const goals = SevenGoalDataCenter.instance.info!;
  // Written into the info that the center itself holds. The event ended a second ago, but its
  // rewards can be taken for another hour.
  Object.assign(goals, { end_time: now - 1, close_time: now + 3600 });
  game.stage.wait(3000);
  expect(isShown()).toBe(true);
  goals.close_time = now - 1;
  // No event is raised after the change, so the icons have to find out by themselves as time
  // passes.
  game.stage.wait(3000);
  expect(isShown()).toBe(false);
});

test('icons of events go when their events end, also while their row shows', () => {
  const game = enterCity();
  const icons = () => game.findAll(MenuActivityIconView);
  // Icons without a config row fall out here, as do those that stand outside this row.
  const events = () => icons().flatMap(({ cfg }) => (cfg?.parentID === GENG_DUO ? cfg.id : []));
  const more = icons().find(({ cfg }) => cfg?.id === GENG_DUO)!;
  game.tap(more);
  // Where the arrow of the row lies as seen from its icon. The value stays the same if both move
  // together, and changes if the icon moves alone.
  const fromIconToArrow = () => {
    const { jianIcon } = game.findAll(MainSubIconView)[0];
    return more.globalToLocal(jianIcon.localToGlobal(new Point()));
  };
  const before = fromIconToArrow();
  // Makes sure that there are enough events to lose, or the shorter lists below would say little.
  expect(events().length).toBeGreaterThan(10);
  // Fifteen days on, at 86,400,000 ms a day.
  vi.setSystemTime(Date.now() + 15 * 86_400_000);
  // The client knows by itself when the bosses leave.
  HeroActDataCenter.instance.heroActPassVO.passIconEndTime = 1;
  game.liveOn();
  // These icons aren't bound to a time.
  expect(events()).toEqual([THOUSAND_LOTTERY, ACT_CONTINUE_CARD, VIP_BOSS_10, WX_SHARE_SECOND]);
  // These changes take away what the events still live on: the draws left, a place outside the
  // list of closed icons, and a waiting gift. Of the four icons only the one for inviting friends
  // remains.
  LotteryDataCenter.instance.thousand_lottery_rest_num = 0;
  MenuDataCenter.instance.close_icon_list = [VIP_BOSS_10];
  const { instance: gifts } = LevelGiftDataCenter;
  gifts.removeGiftInfo(gifts.getGiftInfo()!.key);
  game.raise(ModuleCommand.SET_ICON_LIST);
  expect(events()).toEqual([WX_SHARE_SECOND]);
  MenuDataCenter.instance.close_icon_list = [];
  // Others beside the icon have gone, too: the row follows it to its new place.
  expect(fromIconToArrow()).toEqual(before);
  // What still waits in the others can't be reached. A red packet that floats by has gone by then.
  game.stage.wait(10_000);
  expect(RedPointMgr.ins.IsCheckRedPoint(GENG_DUO)).toBe(false);
});

test('the icon of an event that opens with a victory is there after it', () => {
  const { HERO_ACT } = PanelEventConstants;
  // This is the row the game itself reads, so changing it changes the rule for the whole game.
  const rule = ConfigManager.getSysOpenLvConfig(HERO_ACT, 0)!;
  const { guaji_pass } = rule;
  // Registered before the change and with the old value, so that the row is restored even if a
  // check fails.
  onTestFinished(() => void Object.assign(rule, { guaji_pass }));
  const game = enterCity();
  const campaign = GuaJiDataCenter.instance.main_battle_info!;
  // Just out of reach: with 40 passes won it asks for 41, and the victory pushed below brings
  // exactly that.
  rule.guaji_pass = campaign.cur_pass + 1;
  game.raise(ModuleCommand.SET_ICON_LIST);
  const isShown = () => game.findAll(MenuActivityIconView).some(({ cfg }) => cfg?.id === HERO_ACT);
  // Has to be read before the push. Both states are then compared in one check, which fails if the
  // icon was there too early or didn't come.
  const before = isShown();
  // No SET_ICON_LIST follows, so the message alone has to bring the icon.
  game.server.push(new m_main_battle_info_toc({ ...campaign, cur_pass: rule.guaji_pass }));
  expect([before, isShown()]).toEqual([false, true]);
});

test('whoever comes back from another icon finds the row of the former one closed', () => {
  const game = enterCity();
  const tap = (panel: number) => game.tap(game.findAll(MenuActivityIconView).find(({ cfg }) => cfg?.id === panel)!);
  // The order matters: the first tap opens a row, and the second, on another icon, has to leave
  // none visible.
  const isOpen = [GENG_DUO, PanelEventConstants.ALL_HERO].map((panel) => {
    tap(panel);
    return game.findAll(MainSubIconView).some(({ visible }) => visible);
  });
  expect(isOpen).toEqual([true, false]);
});

test("the city's tab calls for what waits in an event behind another icon, and no longer", () => {
  const game = enterCity();
  const red = RedPointMgr.ins;
  // Puts out the other panels first, as any of them might light the city's tab.
  for (const panel of red.redPoingDic.keys()) red.cleanRedData(panel);
  // The last 0 checks the way back: a tab that lights up but never goes out would pass with the
  // first two.
  const calls = [0, 1, 0].map((count) => {
    red.SetRedData(ACT_CONTINUE_CARD, 0, count);
    game.stage.wait(1000);
    return red.IsCheckRedPoint(PanelEventConstants.MENU_TAB_1);
  });
  expect(calls).toEqual([false, true, false]);
});

test('the reward of automatic pushing comes up by itself, but only over the idle screen', async () => {
  const game = enterCity();
  game.raise(ModuleCommand.REQUEST_CHANGER_MAIN_TAB, MainIconConst.TAB_GUAJI);
  await arrive(game.stage);
  // From here on a dialog counts as lying over the idle screen, so the reward has to wait.
  game.raise(ModuleCommand.OPEN_STRONG_DIALOG);
  const campaign = GuaJiDataCenter.instance.main_battle_info!;
  game.server.push(new m_main_battle_info_toc({ ...campaign, auto_pass_status: AutoPass.Ended }));
  game.stage.wait(2000);
  const isOffered = () => game.findAll(GuajiAutoFightDialog).length > 0;
  expect(isOffered()).toBe(false);
  // The server says nothing new after this. The offer must have been kept while the screen was
  // covered.
  game.raise(ModuleCommand.CLOSE_STRONG_DIALOG);
  game.stage.wait(1000);
  expect(isOffered()).toBe(true);
});

test('a tap on an event counts although others come or go meanwhile', () => {
  const game = enterCity();
  const icons = () => game.findAll(MenuActivityIconView);
  game.tap(icons().find(({ cfg }) => cfg?.id === GENG_DUO)!);
  const icon = icons().find(({ cfg }) => cfg?.id === VIP_BOSS_10)!;
  // A point inside the icon, turned into stage coordinates, because the pointer knows nothing of
  // icons.
  const { x, y } = icon.localToGlobal(new Point(50, 50));
  // Replaced, so that no panel opens and the calls can be counted.
  const goTo = vi.spyOn(SystemAccess, 'gotoSystemPanel').mockReturnValue(true);
  engine.pointer.down(x, y, 0, true);
  // The list is renewed between press and release. A click needs both on the same icon, so it
  // would be lost if the renewal put another in its place.
  game.raise(ModuleCommand.SET_ICON_LIST);
  engine.pointer.up(x, y);
  // Exactly one call, with the id as a string.
  expect(goTo.mock.calls).toEqual([[String(VIP_BOSS_10)]]);
});

test('who isn’t of the emperor’s legion reads which war he can’t join', () => {
  const game = enterCity();
  const { CROSSREALM_WAR } = PanelEventConstants;
  vi.spyOn(DataCenter, 'isking_family', 'get').mockReturnValue(false);
  game.server.push(
    new m_csm_war_status_toc({ war_type: GameConst.MATCH_TYPE_CROSSREALM_WAR, is_start: true, state: 1 }),
  );
  // The strip of buttons refills 500 ms after a message, so a shorter wait would find the old
  // ones.
  game.stage.wait(600);
  // The strip also has cells without a tip, whose buttons don't count here.
  const icons = game.findAll(MenuSystemTipsItem).filter(({ btn }) => btn.visible);
  // The items are told apart by the picture of their button, whose path contains the system's id.
  game.tap(icons.find(({ btn }) => btn.skin.includes(String(CROSSREALM_WAR)))?.btn);
  expect(game.texts).toContain('您所在的军团不是皇城军团，不能参加六国争霸');
});

test('the light around an event’s button waits for its picture, but for none that can’t be had', async () => {
  const game = enterCity();
  game.stage.wait(600);
  // Gives the opacity of the items whose button shows and leaves out the rest.
  const lights = () => game.findAll(MenuSystemTipsItem).flatMap(({ btn, alpha }) => (btn.visible ? alpha : []));
  const before = lights();
  await arrive(game.stage);
  // As sets, equal values shrink to one, so each check demands that the buttons agree. It also
  // demands that there is at least one, since no buttons would give an empty set.
  expect([new Set(before), new Set(lights())]).toEqual([new Set([0]), new Set([1])]);
});
