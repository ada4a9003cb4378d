/*
 * Plays the demo game from the outside to check what a player sees of others and can do with them.
 * A test enters a game, opens a player's page with `look` or by a tap, lets stage time pass, and
 * then reads the shown texts and controls or the requests that the demo server got. Several tests
 * raise `game.server.delayMs`, so their waits are chosen to fall before or after the moment when
 * an answer is due.
 */
import { expect, test } from 'vitest';
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { p_hero, p_maze_hero } from '#core/net/sharedRecords';
import { others } from '#demo/world/others';
import { heroesOf } from '#demo/world/people/profile';
import { homeServer } from '#demo/world/servers';
import { m_fight_start_tos } from '#modules/campaign/fight/fightMessages';
import { equipSections } from '#modules/gear/itemTips/tip/equipSections';
import { DataCenter } from '#modules/start/login/DataCenter';
import { useDemoWorld } from '#test/demoGame';
import { RoleHeadItem } from '#ui/controls/RoleHeadItem';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { p_letter_info } from '../letter/letterMessages.ts';
import { RoleOtherInfoDialog } from './dialog/RoleOtherInfoDialog.ts';
import { OtherHeroEquipGoodsItem } from './OtherHeroEquipGoodsItem.ts';
import { m_role_look_profile_tos } from './roleMessages.ts';
import { RoleInfoHeroItem } from './view/RoleInfoHeroItem.ts';

const demo = useDemoWorld();
type Game = ReturnType<typeof demo.enter>;

/**
 * `offered` filters this list, so its results come in this order and not in that of the screen.
 * Expected lists must keep to it.
 */
const buttons = ['拉 黑', '切 磋', '私 聊', '添加好友', '战力对比'];
/**
 * Compares whole texts: a button counts only if its label, with the space inside, is one of the
 * shown texts.
 */
const offered = (game: Game) => buttons.filter((name) => game.texts.includes(name));

/**
 * Goes to `TipsUtil` directly and so past the checks in `openInfoOf`. The 400 ms let an undelayed
 * answer open the page; with a longer delay, the page isn't there yet on return.
 */
function look(game: Game, { role_id }: { role_id: number }, matchType = 0): void {
  TipsUtil.openRoleOtherInfo(role_id, 0, matchType);
  game.stage.wait(400);
}

/**
 * The three stand for the cases that the page tells apart: a friend on the home server, someone on
 * another server, and someone on the home server who is no friend yet. Other demo data must keep
 * these roles, or the expected buttons no longer fit.
 */
const near = others[0];
const far = others.find(({ server_id }) => server_id !== homeServer)!;
const stranger = others.find(({ server_id }, index) => server_id === homeServer && index > 11)!;

test('what players can do with each other depends on where the other one plays', () => {
  const game = demo.enter();
  // Decides who counts as playing on the same server, so it has to be set before a page opens.
  DataCenter.serveridOnServer = homeServer;
  const seen = [near, far, stranger].map((player) => {
    look(game, player);
    const offers = offered(game);
    game.closeDialogs();
    return offers;
  });
  // In the order of `seen`: near, far, stranger. Only the friend can be written to, only the
  // stranger can be added, and across servers nothing but the comparison of power is left.
  expect(seen).toEqual([
    ['拉 黑', '切 磋', '私 聊', '战力对比'],
    ['战力对比'],
    ['拉 黑', '切 磋', '添加好友', '战力对比'],
  ]);
  // The same stranger as before: opened from the arena, his page loses the block and duel buttons,
  // so the match type matters as well as the server.
  look(game, stranger, GameConst.MATCH_TYPE_ARENA);
  expect(offered(game)).toEqual(['添加好友', '战力对比']);
  game.closeDialogs();
  look(game, far);
  expect(game.texts).toContain(`${far.role_name}【${far.server_id}服】`);
});

test('a head that is tapped on and on, over a slow line, opens one page', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_FRIEND_DIALOG);
  // Taps fall at 0, 300 and 600 ms, all before the first answer at 700 ms. A request for each tap
  // would bring further answers at 1000 and 1300 ms.
  game.server.delayMs = 700;
  const [head] = game.findAll(RoleHeadItem);
  for (let taps = 0; taps < 3; taps++) {
    game.tap(head);
    game.stage.wait(300);
  }
  game.stage.wait(2000);
  const pages = game.findAll(RoleOtherInfoDialog);
  expect(pages).toHaveLength(1);
  pages[0].close();
  // Waits once more after closing, as a second page that was only held back behind the first would
  // show up now.
  game.stage.wait(2000);
  expect(game.findAll(RoleOtherInfoDialog)).toEqual([]);
});

test('of two players who are tapped while the line is slow, the second one shows', () => {
  const game = demo.enter();
  DataCenter.serveridOnServer = homeServer;
  // The first look starts at 0 ms and the second at 400, so their answers are due at 1000 and
  // 1400. By the check at 1800 both have come, and the earlier one must have been dropped.
  game.server.delayMs = 1000;
  for (const player of [near, stranger]) look(game, player);
  game.stage.wait(1000);
  const shown = () => game.findAll(RoleOtherInfoDialog).map(({ nameTxt }) => nameTxt.text);
  expect(shown()).toEqual([stranger.role_name]);
  game.findAll(RoleOtherInfoDialog)[0].close();
  game.stage.wait(500);
  expect(shown()).toEqual([]);
});

test('a late page of a second player doesn’t cover the first one’s heroes that the player looks at', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_FRIEND_DIALOG);
  const [first, second] = game.findAll(RoleHeadItem);
  game.server.delayMs = 2500;
  game.tap(first);
  game.stage.wait(1600);
  game.tap(second);
  game.stage.wait(200);
  const pages = () => game.findAll(RoleOtherInfoDialog);
  const [page] = pages();
  game.tap(game.findAll(RoleInfoHeroItem)[0]);
  game.stage.wait(2500);
  // Compares the page itself too, since a count of one would also fit a second page that had
  // replaced the first.
  expect([pages().length, pages()[0] === page]).toEqual([1, true]);
});

test.each<[string, (game: Game) => void]>([
  ['another tab', (game) => game.tapOn('黑名单')],
  [
    'another screen',
    (game) => {
      game.stage.tapAt(5, 5);
      game.raise(ModuleCommand.OPEN_ROLE_INFO_DIALOG);
    },
  ],
])('a player’s page doesn’t open after going on to %s before the answer', (_, goOn) => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_FRIEND_DIALOG);
  game.server.delayMs = 900;
  game.tap(game.findAll(RoleHeadItem)[0]);
  goOn(game);
  // Outlasts the 900 ms of the answer, which therefore arrives when the player is already
  // elsewhere.
  game.stage.wait(1000);
  game.server.delayMs = 0;
  expect(game.findAll(RoleOtherInfoDialog)).toEqual([]);
  game.closeDialogs();
  // With the other dialogs closed, a page that had merely been queued behind them would open here.
  game.stage.wait(2000);
  expect(game.findAll(RoleOtherInfoDialog)).toEqual([]);
});

test('a new friend can be written to at once', () => {
  const game = demo.enter();
  DataCenter.serveridOnServer = homeServer;
  look(game, stranger);
  game.tapOn('添加好友');
  game.liveOn();
  // The page stays open throughout, so it has to swap its buttons by itself; a stranger's page
  // starts without this one.
  expect(offered(game)).toContain('私 聊');
});

test('the sender of a letter can be looked at', () => {
  const game = demo.enter();
  const letter = new p_letter_info({ sender_role_id: near.role_id, sender_role_name: near.role_name });
  game.raise(ModuleCommand.OPEN_LETTER_DETAIL_DIALOG, letter);
  game.tapOn(`发件人：${near.role_name}`);
  expect(game.texts).toContain('玩家详情');
});

test('nobody looks at himself', () => {
  const game = demo.enter();
  // `openInfoOf` isn't on this path, so `TipsUtil` has to refuse the player's own id itself,
  // before a request goes out.
  look(game, { role_id: DataCenter.myRoleID });
  expect(game.server.sent(m_role_look_profile_tos)).toEqual([]);
});

test('a duel goes to the place for duels', () => {
  const game = demo.enter();
  DataCenter.serveridOnServer = homeServer;
  // The handler returns nothing, as only the request matters here.
  game.server.answer(m_fight_start_tos, () => undefined);
  look(game, near);
  game.tapOn('切 磋');
  expect(game.server.requests.at(-1)).toMatchObject({
    match_type: GameConst.MATCH_TYPE_CONTEST,
    target_id: near.role_id,
    common_info: { scenename: 'arena' },
  });
});

test('heroes of all kinds of owners show what they wear', () => {
  const game = demo.enter();
  const worn = () => game.findAll(OtherHeroEquipGoodsItem).map(({ goodsItem }) => goodsItem.visible);
  look(game, near);
  game.tapOn(`Lv.${heroesOf(near)[0].hero_info.level}`);
  expect(worn()).toEqual([true, true, true, true, true]);
  const [weapon] = game.findAll(OtherHeroEquipGoodsItem);
  const { name } = weapon.goodsItem.goodsVo!;
  // Makes sure that the name found after the tap comes from the tip and wasn't on the screen
  // before.
  expect(game.texts).not.toContain(name);
  game.tap(weapon);
  expect(game.texts).toContain(name);
  // Takes away the first hero's slots, so that `worn` counts only those of the next one.
  game.closeDialogs();
  const hero = new p_hero({ type_id: 150101, level: 5 });
  // A maze hero without gear takes the last branch of `shownHeroOf`. The five slots remain, but
  // their goods are hidden.
  game.raise(ModuleCommand.OPEN_ROLE_OTHER_HERO_INFO_DIALOG, new p_maze_hero({ hero }));
  expect(worn()).toEqual([false, false, false, false, false]);
});

test("the tips of another player's equipment count what he wears with it", () => {
  const game = demo.enter();
  look(game, near);
  game.tapOn(`Lv.${heroesOf(near)[0].hero_info.level}`);
  const { goodsVo } = game.findAll(OtherHeroEquipGoodsItem)[0].goodsItem;
  // The suit's effects depend on the pieces knowing one another through `wornTogether`, which
  // `shownHeroOf` sets for another player's hero.
  const suit = equipSections(goodsVo!, false).find(({ title }) => title === '套装属性');
  expect(suit?.text).toMatch(/<font color='#\w+'>【4件效果】/);
});
