/*
 * Plays through the player's looks and titles in a demo world with its own server. One part opens
 * the looks dialog at a tab, taps, and compares the texts, the chosen items and the requests sent.
 * The other part pushes title messages and checks when their celebrations appear: after whatever
 * keeps the player busy, and in a fixed order with gains in power. Tests that change shared state,
 * such as the fight flags or the title ends, have to put it back.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import { ConfigManager } from '#core/config/ConfigManager';
import { LookType } from '#core/constants/LookType';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DispatchManager } from '#core/DispatchManager';
import { GlobalConfig } from '#core/GlobalConfig';
import { LayerManager } from '#core/LayerManager';
import { p_hero, p_kv } from '#core/net/sharedRecords';
import { people } from '#demo/content/people';
import { heroes, rosterOf } from '#demo/world/heroes/heroes';
import { attributes } from '#demo/world/items/attributes';
import { items } from '#demo/world/items/catalogue';
import { neighbours, royalTitle } from '#demo/world/others';
import { chat } from '#demo/world/people/chat';
import { looks } from '#demo/world/people/looks';
import { titleEnds, titles } from '#demo/world/people/titles';
import { day, endOfDay } from '#demo/world/time';
import { dialogs } from '#engine/ui/dialogs';
import { FightKeeper } from '#modules/campaign/fight/FightKeeper';
import { HeroController } from '#modules/heroes/hero/HeroController';
import { CommonController } from '#modules/items/common/CommonController';
import { GuideMgr } from '#modules/start/guide/GuideMgr';
import { DataCenter } from '#modules/start/login/DataCenter';
import { type DemoGame, useDemoWorld } from '#test/demoGame';
import { RoleHeadItem } from '#ui/controls/RoleHeadItem';
import type { BaseDialog } from '#ui/dialogs/BaseDialog';
import { PopUpWindows } from '#ui/dialogs/PopUpWindows';
import { FlyAttrTipsItem } from '#ui/flyText/FlyAttrTipsItem';
import { FlyFightingChangeDialog } from '#ui/flyText/FlyFightingChangeDialog';
import { ChatController } from '../chat/ChatController.ts';
import { TitleController } from '../title/TitleController.ts';
import { TitleDataCenter } from '../title/TitleDataCenter.ts';
import { m_title_load_toc, m_title_update_toc, p_title } from '../title/titleMessages.ts';
import { RoleTitleItem } from '../title/view/RoleTitleItem.ts';
import { hasLook, LookTab, looksOf } from './looks.ts';
import { RoleController } from './RoleController.ts';
import { RoleDataCenter } from './RoleDataCenter.ts';
import { m_profile_change_tos, m_role_attr_change_toc, p_attr_kv } from './roleMessages.ts';
import { RoleHeadView } from './view/RoleHeadView.ts';

const demo = useDemoWorld({
  features: [items, heroes, attributes, neighbours, looks, titles, chat],
  controllers: [RoleController, HeroController, CommonController, TitleController, ChatController],
});

/**
 * Enters the game and opens the role's page and the looks on top of it, as a player would come
 * there. The requests are handed out as a function, because those that matter are sent after this
 * returns.
 */
function open(tab: number) {
  const game = demo.enter();
  game.raise(ModuleCommand.FIRST_MAP_ENTER);
  game.raise(ModuleCommand.OPEN_ROLE_INFO_DIALOG);
  game.raise(ModuleCommand.OPEN_ROLE_HEAD_DIALOG, tab);
  const asked = () => game.server.sent(m_profile_change_tos);
  return { game, asked };
}

test('the look that the player wears is in sight, however many he has', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.FIRST_MAP_ENTER);
  // Takes the last look that the player has, the one farthest down the list, and sets it directly
  // as worn. If the list stayed at its top, a long one might not show it.
  const worn = looksOf(LookType.TYPE_BODY_SHOW).findLast(hasLook)!;
  DataCenter.user!.base.appearance = worn.fashion_id;
  game.raise(ModuleCommand.OPEN_ROLE_HEAD_DIALOG, LookTab.Appearance);
  const chosen = game.findAll(RoleHeadItem).filter(({ selectImg }) => selectImg.visible);
  // Exactly one item is marked, so the worn look is drawn and no other is marked beside it.
  expect(chosen).toHaveLength(1);
});

test('a chosen head shows everywhere, and the base head is the one of the role’s sex', () => {
  const { game } = open(LookTab.Head);
  // Leaves out a head that is alone in its parent, so that the heads from the list remain.
  const heads = game.findAll(RoleHeadItem).filter(({ parent }) => parent?.numChildren !== 1);
  expect(heads.some(({ headImg }) => headImg.skin.includes(`${RoleDataCenter.HEAD_WOMAN}`))).toBe(false);
  // Finds the view again at each call, so the state of the button is the one after the latest tap.
  const canChange = () => !game.findAll(RoleHeadView)[0].btnChange.gray;
  // The head that the player wears is chosen first, and needs no change.
  expect(canChange()).toBe(false);
  // Taps the last head that isn't gray, which must be another than the worn one for the button to
  // come alive.
  game.tap(heads.findLast(({ headImg }) => !headImg.gray));
  expect(canChange()).toBe(true);
  game.tapOn('更 换');
  expect(canChange()).toBe(false);
  expect(game.texts).toContain('设置头像成功');
  // The change must have reached DataCenter, from which the role's own page also takes the head.
  expect(DataCenter.myHead).toBeGreaterThan(RoleDataCenter.HEAD_WOMAN);
});

test('a hero who has come since the login brings his looks with him', () => {
  const { game } = open(LookTab.Appearance);
  // This is the demo server's own list, and adding to it sends nothing to the player. He learns of
  // the hero only because reopening the dialog asks for the looks again.
  const roster = rosterOf(game.player);
  // Picks somebody who isn't in the roster yet; otherwise his looks would have been there from the
  // start and the test would prove nothing.
  const guest = people.find(({ id, quality }) => quality >= 5 && roster.every(({ type_id }) => type_id !== id))!;
  roster.push(new p_hero({ hero_id: 999, type_id: guest.id }));
  game.closeDialogs();
  game.raise(ModuleCommand.OPEN_ROLE_HEAD_DIALOG, LookTab.Appearance);
  // A tap on the name below a head chooses the head, too.
  game.tapOn(guest.name);
  expect(game.texts).not.toContain('未完成');
  // News from the server about looks leaves the player's choice as it is.
  game.raise(ModuleCommand.UPDATE_ROLE_TILE_INFO);
  expect(game.texts).toContain(`获得武将 ${guest.name}`);
});

test('the base appearance bears the role’s own name', () => {
  const { game } = open(LookTab.Appearance);
  expect(game.texts).toContain('男主公');
});

test('frames that the role hasn’t got say how to get them, and are never asked for', () => {
  const { game, asked } = open(LookTab.HeadFrame);
  expect(game.texts).not.toContain('君临天下');
  game.tapOn('一掷千金');
  expect(game.texts).toEqual(expect.arrayContaining(['激活条件：累计充值满800元', `已充值${DataCenter.myPaymoney}元`]));
  game.tapOn('前往获取');
  // The way to get the frame leads elsewhere: no request for a change may have gone out.
  expect(asked()).toEqual([]);
  game.tapOn('龙争虎斗');
  expect(game.texts).not.toContain('前往获取');
  game.tapOn('锦衣玉食');
  game.tapOn('更 换');
  expect(game.texts).toContain('设置头像框成功');
});

test('bubbles for higher VIP levels show only where players can pay', () => {
  const { game } = open(LookTab.ChatBubble);
  expect(game.texts).toContain('青玉');
  game.closeDialogs();
  // Without recharge the tab for head frames is missing too, so the bubbles move from index 4 to
  // 3. Opening by id must still find them.
  const showsRecharge = vi.spyOn(GlobalConfig, 'showRecharge', 'get').mockReturnValue(false);
  game.raise(ModuleCommand.OPEN_ROLE_HEAD_DIALOG, LookTab.ChatBubble);
  // The switch is needed only while the dialog opens, and it is put back before the expectations,
  // so a failure leaves nothing behind.
  showsRecharge.mockRestore();
  expect(game.texts).toContain('梅花');
  expect(game.texts).not.toContain('青玉');
});

test('titles are put on and taken off with the same button', () => {
  const { game } = open(LookTab.Title);
  // Gives the row numbers of the titles marked as worn: [0] for the first row, an empty list for
  // none.
  const worn = () => [...game.findAll(RoleTitleItem).entries()].flatMap(([i, row]) => (row.usingImg.visible ? i : []));
  game.tapOn('佩 戴');
  expect([DataCenter.user!.base.title.key, worn()]).toEqual([4, [0]]);
  game.tapOn('卸 下');
  expect([DataCenter.user!.base.title.key, worn()]).toEqual([0, []]);
  // With a second of delay both taps fall before the server's answer. If the second one counted as
  // well, it could take the title off again, as the same button does both.
  game.server.delayMs = 1000;
  for (let press = 0; press < 2; press++) game.tapOn('佩 戴');
  // Brings in the answers that are still under way; the frame after it lets the list draw them.
  game.server.finish();
  game.stage.frame();
  expect(worn()).toEqual([0]);
  game.server.delayMs = 0;
  game.tapOn('竞技场每日排名第一获得');
  game.tapOn('佩 戴');
  // A title that the player doesn't own can be chosen, but the button then only tells him so.
  expect(game.texts).toContain('未拥有该称号');
});

test('a title that the player looks at stays chosen when he wins another', () => {
  const { game } = open(LookTab.Title);
  const wanted = '竞技场每日排名第一获得';
  game.tapOn(wanted);
  const isOwned = (id: number) => TitleDataCenter.instance.geTitleList().some((title) => title.id === id);
  // The title to win must be new to the player and differ in its text from the wanted one, since
  // the text is what tells the two apart below.
  const won = [...ConfigManager.cfg_titleCache.values()].find(
    ({ id, get_path }) => !isOwned(id) && get_path !== wanted,
  );
  game.server.push(new m_title_update_toc({ update_type: 1, title: new p_title({ id: won!.id, level: 1 }) }));
  game.stage.wait(400);
  const chosen = game.findAll(RoleTitleItem).find(({ selectImg }) => selectImg.visible);
  // The list has got another title by now, so a choice kept by row number could point to the wrong
  // one.
  expect(chosen?.pathTxt.text).toBe(wanted);
  game.tapOn('佩 戴');
  expect(game.texts).toContain('未拥有该称号');
});

// 90,000 seconds are 86,400 + 3,600, one day and one hour. Exactly 86,400 still reads as 24 hours,
// so days are used only beyond that. The row with 0 stands for a title without an end, not for one
// that ends now.
test.for([
  [0, '永久'],
  [90_000, '1天1小时'],
  [86_400, '24小时00分'],
  [3600, '01小时00分'],
  [-5, '已过期'],
] as const)('a title that ends in %i seconds says so', ([seconds, text]) => {
  demo.enter();
  const item = new RoleTitleItem();
  // An end_time of 0 means forever and must be passed as it is; added to the server's time it
  // would become a moment that has just come.
  const end_time = seconds === 0 ? 0 : DataCenter.serverTimeSeconds + seconds;
  item.UpdateItem({ index: 0, data: new p_title({ id: 3, level: 1, end_time }), parameter: null, name: '' }, false);
  expect(item.timeTxt.text).toBe(text);
  // The item was never put into a dialog, so nobody else would destroy it.
  item.destroy();
});

test('the server gives titles, raises them and takes them away', () => {
  const game = demo.enter();
  const { UPDATE_TYPE_ADD, UPDATE_TYPE_DEL } = TitleDataCenter;
  const tell = (update_type: number, level: number) =>
    game.server.push(new m_title_update_toc({ update_type, title: new p_title({ id: 5, level }) }));
  const levels = () => TitleDataCenter.instance.geTitleList().flatMap(({ id, level }) => (id === 5 ? [level] : []));
  tell(UPDATE_TYPE_ADD, 1);
  // The same id a second time replaces the title instead of adding a second one: the list gives
  // [2], not [1, 2]. The player hears of it as a rise.
  tell(UPDATE_TYPE_ADD, 2);
  game.stage.wait(100);
  expect([levels(), game.texts]).toEqual([[2], expect.arrayContaining(['升级成功！'])]);
  tell(UPDATE_TYPE_DEL, 2);
  expect(levels()).toEqual([]);
});

// Each row has a name, a step that makes the player busy and a step that ends this. The test
// between them is the same for all rows, so a new reason to wait needs only a row of its own.
test.each([
  ['during a fight', () => (FightKeeper.isInFight = true), () => (FightKeeper.isInFight = false)],
  [
    'while a guide speaks',
    () => vi.spyOn(GuideMgr.ins, 'isGuideing', 'get').mockReturnValue(true),
    () => vi.restoreAllMocks(),
  ],
  [
    'while a draw turns out',
    () => {
      DispatchManager.dispatchEvent(ModuleCommand.OPEN_ROLE_INFO_DIALOG, null);
      // The mark is set on the dialog opened just before, and it goes with that dialog when the
      // row's last step closes it.
      (dialogs.topDialog() as BaseDialog).isInSuspense = true;
    },
    () => dialogs.topDialog()!.close(),
  ],
  [
    'as others write to him',
    (game: DemoGame) => {
      game.raise(ModuleCommand.OPEN_CHAT_DIALOG);
      // A gain in power arrives while the chat is open, so two kinds of news are waiting at once.
      game.server.push(
        new m_role_attr_change_toc({ changes: [new p_attr_kv({ key: 6, val: DataCenter.myPower + 1000 })] }),
      );
    },
    () => dialogs.topDialog()!.close(),
  ],
  [
    'as something else comes up',
    () => PopUpWindows.setPopUpWindows(ModuleCommand.OPEN_ROLE_INFO_DIALOG),
    () => {
      // Closing comes first, and clearing then removes what may still be queued, so the next test
      // starts without it.
      dialogs.topDialog()!.close();
      PopUpWindows.clearPopUpWindows();
    },
  ],
])('a title that is won and put on %s is celebrated when that is over', (_, begin, end) => {
  const game = demo.enter();
  begin(game);
  const title = new p_title({ id: 5, level: 1 });
  game.server.push(new m_title_update_toc({ update_type: TitleDataCenter.UPDATE_TYPE_ADD, title }));
  game.server.push(new m_title_load_toc({ op_type: 1, title: new p_kv({ key: 5, val: 1 }) }));
  // Filters a fixed list, so the result says which texts are on screen, not which of them came
  // first.
  const seen = () => ['获得新称号！', '穿戴成功！'].filter((text) => game.texts.includes(text));
  // Short messages are gone after a while.
  const during = [500, 2500].flatMap((ms) => {
    game.stage.wait(ms);
    return seen();
  });
  end();
  game.stage.wait(1500);
  // Nothing may have been seen while the player was busy; within 1.5 seconds after it, both
  // messages must be there.
  expect([during, seen()]).toEqual([[], ['获得新称号！', '穿戴成功！']]);
});

test('power that a title has brought with a fight rolls after the title, also if the player taps on', () => {
  const game = demo.enter();
  // A fight consists of the flag and a current map here, and both have to change together. The
  // empty object only has to be something other than null.
  const fight = (isOn: boolean) => {
    FightKeeper.isInFight = isOn;
    LayerManager.currentMap = isOn ? ({} as typeof LayerManager.currentMap) : null;
  };
  onTestFinished(() => fight(false));
  fight(true);
  // The fight is over, but the player hasn't left it yet: both pieces of news must wait for the
  // scene to change as well.
  vi.spyOn(FightKeeper, 'isOver', 'get').mockReturnValue(true);
  const title = new p_title({ id: 5, level: 1 });
  game.server.push(new m_title_update_toc({ update_type: TitleDataCenter.UPDATE_TYPE_ADD, title }));
  const changes = [new p_attr_kv({ key: 6, val: DataCenter.myPower + 1000 })];
  game.server.push(new m_role_attr_change_toc({ changes }));
  game.stage.wait(1000);
  fight(false);
  const seen: string[] = [];
  // 50 steps of 100 ms make five seconds, with a tap in each, so that an impatient player can't
  // bring the power ahead of the title.
  for (let tenths = 0; tenths < 50; tenths++) {
    game.stage.tapAt(360, 1270);
    game.stage.wait(100);
    if (game.texts.includes('获得新称号！')) seen.push('title');
    if (game.findAll(FlyFightingChangeDialog).length > 0) seen.push('power');
  }
  // A set keeps the order in which its values were first added, so this compares first sightings:
  // the title, then the power.
  expect([...new Set(seen)]).toEqual(['title', 'power']);
});

test('what a title brings comes when the words about it have gone', () => {
  const game = demo.enter();
  const title = new p_title({ id: 5, level: 1 });
  game.server.push(new m_title_update_toc({ update_type: TitleDataCenter.UPDATE_TYPE_ADD, title }));
  // The waits add up, so the looks fall at 1,000 and 3,500 ms. The first must find only the words,
  // the second only the attributes.
  const seen = [1000, 2500].map((ms) => {
    game.stage.wait(ms);
    return [game.texts.includes('获得新称号！'), game.findAll(FlyAttrTipsItem).length > 0];
  });
  expect(seen).toEqual([
    [true, false],
    [false, true],
  ]);
});

test('a title that goes on for another day does so without a word', () => {
  // The map belongs to the demo world and outlives the test, so the entry is removed again when
  // the test ends.
  titleEnds.set(royalTitle, endOfDay);
  onTestFinished(() => void titleEnds.delete(royalTitle));
  const { game } = open(LookTab.Title);
  // Reads the end that the player's side knows. A title that had been lost would give 0 and make
  // the difference below wrong.
  const end = () => TitleDataCenter.instance.geTitleList().find(({ id }) => id === royalTitle)?.end_time ?? 0;
  const today = end();
  game.nextDay();
  // The server notices the new day when the player's next request comes.
  game.tapOn('佩 戴');
  // The end has moved by exactly one day, and no message about it may have appeared.
  expect([end() - today, game.texts.includes('使用成功！')]).toEqual([day, false]);
});
