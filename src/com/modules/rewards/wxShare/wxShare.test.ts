/*
 * Plays the invitation dialogs against a demo server and checks texts, requests and red points.
 * Most tests enter the game, raise the event that opens a dialog, tap or push a server message,
 * and let the stage's clock run before they look. One test calls the demo server's answers
 * directly, without a game. Changes to shared globals are undone within the test that makes them.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { GlobalConfig } from '#core/GlobalConfig';
import { p_kv3, p_role_profile } from '#core/net/sharedRecords';
import { Player } from '#demo/server/World';
import { wxShare } from '#demo/world/rewards/wxShare';
import { host } from '#engine/platform/host';
import { LetterDataCenter } from '#modules/people/letter/LetterDataCenter';
import { useDemoWorld } from '#test/demoGame';
import { RoleHeadItem } from '#ui/controls/RoleHeadItem';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { WxShareDialog } from './dialog/WxShareDialog.ts';
import { WxShareDataCenter } from './WxShareDataCenter.ts';
import {
  m_share_fetch_toc,
  m_share_fetch_tos,
  type m_share_info_toc,
  m_share_info_tos,
  m_share_single_info_toc,
  m_sys_concern_info_toc,
  m_sys_concern_info_tos,
} from './wxShareMessages.ts';

const demo = useDemoWorld();
const { SHARE_DIALY, SHARE_LEVEL } = WxShareDataCenter;
type Ask<Request> = (request: Request, player: Player) => unknown;
const isRed = (type: number) => RedPointMgr.ins.IsCheckRedPoint(PanelEventConstants.WX_SHARE_SECOND, type);

test('invitations bring the rewards nearer by their numbers, not by their ids', () => {
  const game = demo.enter();
  // The wait after opening gives the answer time to arrive, since the notes depend on what the
  // server has told.
  game.raise(ModuleCommand.OPEN_WX_SHARE_SECOND_DIALOG);
  game.stage.wait(400);
  expect(game.texts).toContain('再邀请4次');
  for (let times = 0; times < 4; times++) {
    game.tapOn('邀请好友');
    game.stage.wait(300);
  }
  // Five invitations reach the fourth reward.
  expect(WxShareDataCenter.instance.invitations).toBe(5);
  // With 5 invitations known, a note of 3 more belongs to a reward that needs 8.
  expect(game.texts).toContain('再邀请3次');
});

test('each day counts its own invitations, and brings by letter what was left of the day before', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_WX_SHARE_SECOND_DIALOG);
  expect(game.texts).toContain('已完成');
  // The day starts with a daily reward that is reached but not taken. That is what the next day
  // has to clear from the red point and turn into a letter.
  expect(isRed(SHARE_DIALY)).toBe(true);
  game.raise(ModuleCommand.CLOSE_WX_SHARE_SECOND_DIALOG);
  game.nextDay();
  expect(isRed(SHARE_DIALY)).toBe(false);
  game.raise(ModuleCommand.OPEN_WX_SHARE_SECOND_DIALOG);
  expect(game.texts).not.toContain('已完成');
  const letters = LetterDataCenter.instance.getLettersByPage(LetterDataCenter.TAB_DEFAULT);
  expect(letters.map(({ title }) => title)).toContain('每日邀请未领奖励');
});

test('whoever is new has invited nobody yet, and his friends come when he does', () => {
  // A player made by hand has no history from the demo world. The answers are looked up by the
  // class of the request, and flat() lets an answer be one message or several.
  const newcomer = new Player('new friend', 1);
  const ask = <Request>(request: Request) =>
    [(wxShare.answers.get((request as object).constructor) as never as Ask<Request>)(request, newcomer)].flat();
  // Asks anew at each call, so the same expression can be compared before and after the
  // invitation.
  const told = () => ask(new m_share_info_tos())[0] as m_share_info_toc;
  const isAnyReady = ({ daily_list, level_list }: m_share_info_toc) =>
    [...daily_list, ...level_list].some(({ val }) => val > 0);
  expect([told().role_list.length, isAnyReady(told())]).toEqual([0, false]);
  ask(new m_share_fetch_tos({ type: WxShareDataCenter.SHARE_CALL }));
  expect([told().role_list.length, isAnyReady(told())]).toEqual([1, true]);
});

test('a tap on an invited friend tells more about him', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_WX_SHARE_SECOND_DIALOG);
  const look = vi.spyOn(TipsUtil, 'openRoleOtherInfo').mockImplementation(() => {});
  const [friend] = WxShareDataCenter.instance.info!.role_list;
  game.tap(game.findAll(RoleHeadItem)[0]);
  expect(look).toHaveBeenCalledWith(friend.role_id, friend.server_key);
});

test('the place behind the last invited friend invites the next one', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_WX_SHARE_SECOND_DIALOG);
  // Remembers how many requests were sent before, so that those from opening the dialog don't
  // count.
  const { length } = game.server.requests;
  game.tap(game.findAll(RoleHeadItem).at(-1));
  // The array must match in length too: the tap sends exactly one request. Its id isn't compared.
  expect(game.server.requests.slice(length)).toMatchObject([{ type: WxShareDataCenter.SHARE_CALL }]);
});

test('each kind of reward has its own red point', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_WX_SHARE_SECOND_DIALOG);
  expect([isRed(SHARE_DIALY), isRed(SHARE_LEVEL)]).toEqual([true, true]);
  // State 2 means taken. The pushed list replaces all level rewards, so none is left that is
  // ready, while the daily list keeps its red point.
  const reward_list = [new p_kv3({ key: 1, val: 2, three: 3 })];
  game.server.push(new m_share_fetch_toc({ type: SHARE_LEVEL, reward_list }));
  game.stage.wait(100);
  expect([isRed(SHARE_DIALY), isRed(SHARE_LEVEL)]).toEqual([true, false]);
});

test('in mini-games the invitations of a new day are asked for', () => {
  const game = demo.enter();
  // The property is a getter, hence the 'get'. It is restored before the expectation, so a failure
  // there can't leave the later tests in a mini-game.
  const isMiniGame = vi.spyOn(host, 'isMiniGame', 'get').mockReturnValue(true);
  const { length } = game.server.requests;
  game.raise(ModuleCommand.CHANGE_DAY);
  game.stage.wait(1000);
  isMiniGame.mockRestore();
  expect(game.server.requests.slice(length).some((request) => request instanceof m_share_info_tos)).toBe(true);
});

test('when the next friend is to be invited, the place is empty again', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_WX_SHARE_FIRST_DIALOG);
  const { head } = game.findAll(WxShareDialog)[0];
  // First a friend with level 33, then a profile with default values, which stands for nobody. A
  // hidden level gives false, so the result shows both the text and its disappearance.
  const levels = [new p_role_profile({ role_id: 7, level: 33 }), new p_role_profile()].map((role_info) => {
    game.server.push(new m_share_single_info_toc({ role_info }));
    game.stage.wait(100);
    return head.levelTxt.visible && head.levelTxt.text;
  });
  expect(levels).toEqual(['33', false]);
});

test('an invited friend who has come far enough brings the reward, and nobody needs to buy it', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_WX_SHARE_FIRST_DIALOG);
  game.tapOn('邀请好友');
  game.stage.wait(400);
  const { head, rewardBtn } = game.findAll(WxShareDialog)[0];
  // A visible rewardBtn means that the state is past Running, and the same state removes the offer
  // to buy.
  expect([head.levelTxt.visible, rewardBtn.visible, game.texts.join().includes('直接完成')]).toEqual([
    true,
    true,
    false,
  ]);
});

test('nobody is asked to invite before it is known whether a friend has come', () => {
  const game = demo.enter();
  // The answer takes 700 ms: the texts read right after opening come from the time before it,
  // those after 800 ms from the time behind it.
  game.server.delayMs = 700;
  game.raise(ModuleCommand.OPEN_WX_SHARE_FIRST_DIALOG);
  const before = game.texts;
  game.stage.wait(800);
  game.server.delayMs = 0;
  expect([before, game.texts].map((texts) => texts.includes('邀请好友'))).toEqual([false, true]);
});

test('where nobody can pay, friends can only be invited', () => {
  const game = demo.enter();
  // Registered before the value changes, so it is set back even when an expectation fails.
  onTestFinished(() => {
    GlobalConfig.showRecharge = true;
  });
  GlobalConfig.showRecharge = false;
  game.raise(ModuleCommand.OPEN_WX_SHARE_FIRST_DIALOG);
  expect(game.texts).toContain('邀请好友');
  expect(game.texts.join()).not.toContain('直接完成');
});

test('who taps on gets the reward for following once', () => {
  const game = demo.enter();
  const claims: boolean[] = [];
  // The handler only notes the claim and returns nothing; the answer is pushed by hand below. Thus
  // all three taps fall into the time of waiting, and just one claim may get through.
  game.server.answer(m_sys_concern_info_tos, ({ is_concern }) => void claims.push(is_concern));
  game.raise(ModuleCommand.OPEN_SDK_FOCUS_REWARD_DIALOG);
  for (let tap = 0; tap < 3; tap++) game.tapOn('领 取');
  expect(claims).toEqual([true]);
  game.server.push(new m_sys_concern_info_toc());
  game.stage.wait(400);
  expect(game.texts).not.toContain('领 取');
});
