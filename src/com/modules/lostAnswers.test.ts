/*
 * Plays the demo game and breaks the connection around a press, then looks at what the player is
 * told afterwards. What the server has done must show up once, without a second question or a
 * false warning; a warning is expected where the game can't tell, and a plain request to try again
 * where nothing was at stake. Each test enters its own game, opens a dialog, presses, loses the
 * line, and lets time pass before it checks the texts and dialogs on the stage. The delays of the
 * demo server decide whether an answer is still on its way at the cut.
 */
import { expect, test } from 'vitest';
import { GameConst } from '#core/constants/GameConst';
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand as command } from '#core/constants/ModuleCommand';
import type { EventName } from '#core/EventData';
import { hooks } from '#core/hooks';
import { sampleFor } from '#demo/play/sampleFor';
import { pay } from '#demo/world/costs';
import { engine } from '#engine/Engine';
import { Button } from '#engine/ui/Button';
import { useDemoWorld } from '#test/demoGame';
import { AlertDialog } from '#ui/dialogs/AlertDialog';
import { GrowDailyMissionDataCenter } from './campaign/growDailyMission/GrowDailyMissionDataCenter.ts';
import { GrowDailyMissionItem } from './campaign/growDailyMission/view/GrowDailyMissionItem.ts';
import { LotteryWishDialog } from './heroes/lottery/dialog/LotteryWishDialog.ts';
import { LotteryWishHeroItem } from './heroes/lottery/view/LotteryWishHeroItem.ts';
import { CommonRewardDialog } from './items/common/CommonRewardDialog.ts';
import { FamilyAlertDialog } from './legion/family/dialog/FamilyAlertDialog.ts';
import { FamilyDataCenter } from './legion/family/FamilyDataCenter.ts';
import { FriendDataCenter } from './people/friend/FriendDataCenter.ts';
import { FriendManager } from './people/friend/FriendManager.ts';
import { DataCenter } from './start/login/DataCenter.ts';
import { FamilyNoticeDialog } from './wars/war/dialog/FamilyNoticeDialog.ts';
import { WarKillRankItem } from './wars/war/view/WarKillRankItem.ts';

const demo = useDemoWorld();
/**
 * Says that the last action may not have taken effect. Two tests below expect it, the one about
 * beginning a fight and the one about the armies; the others that name it demand its absence.
 */
const maybeLost = '网络不给力，刚才的操作可能未生效';

/**
 * Each row has the event that opens the dialog, then the buttons in the order they are pressed.
 * The last one is pressed as the line breaks, the ones before it on a working line.
 */
const presses: readonly [event: EventName, ...buttons: string[]][] = [
  [command.OPEN_HERO_RECYCLE_DIALOG, '免费重生', '继续重生', '确 定'],
  [command.OPEN_LOTTERY_DIALOG, '招募10次'],
  [command.OPEN_HERO_INHERIT_DIALOG, '继 承', '继续继承'],
  [command.OPEN_FAMILY_HALL_DIALOG, '退出军团', '确 认'],
  // It takes points of its own.
  [command.OPEN_CHEER_PREFIX_SKILL_UP_DIALOG, '升 级'],
];

test.each(presses)(
  'in %s, what was done before the line broke is shown, and not asked for again',
  (event, ...buttons) => {
    const game = demo.enter();
    game.raise(event, sampleFor(event, game.player));
    // For '免费重生', '继续重生', '确 定' the first two are tapped here, and '确 定' falls into the cut.
    for (const button of buttons.slice(0, -1)) game.tapOn(button);
    game.cutLineDuring(() => game.tapOn(buttons.at(-1)!));
    game.stage.wait(1000);
    // Either sign will do, as some of these actions bring a reward dialog and others just a
    // message of success.
    expect(game.findAll(CommonRewardDialog).length === 1 || game.texts.includes('操作成功')).toBe(true);
    expect(game.findAll(AlertDialog)).toEqual([]);
    expect(game.texts).not.toContain(maybeLost);
  },
);

test('on a slow line, whoever is back sees what a lost draw has brought when his bag has come', () => {
  const game = demo.enter();
  game.raise(command.OPEN_LOTTERY_DIALOG);
  // The draw is sent with a delay of a second, and the line is cut with no wait in between. The
  // delay is taken back at once, so it holds for the draw alone.
  game.server.delayMs = 1000;
  game.tapOn('招募10次');
  game.server.delayMs = 0;
  // For the first 200 ms after the cut the heartbeat stays unanswered. The greetings are pushed by
  // hand after that, and then the heartbeat is answered again, so the bag comes late.
  game.server.answersHeartbeat = false;
  game.cutLine();
  game.stage.wait(200);
  game.server.push(...game.greetings);
  game.server.answersHeartbeat = true;
  game.stage.wait(2000);
  expect(game.findAll(CommonRewardDialog)).toHaveLength(1);
  expect(game.texts).not.toContain(maybeLost);
});

test.each([
  ['was under way', 1000],
  ['had come', 0],
])('who loses the line when what he has paid for %s sees it once', (_, delayMs) => {
  const game = demo.enter();
  // Keeps the purchase open until `game.pay()` below, so that the delay can be set before the
  // goods are sent.
  game.pays = false;
  game.raise(command.PAY_SHOP_BUY, { pay_money: 30, vip_type: 0 });
  game.server.delayMs = delayMs;
  game.pay();
  // With a delay of 1000 ms the goods are still 800 ms away at the first cut; with 0 they have
  // arrived.
  game.stage.wait(200);
  for (let cut = 0; cut < 2; cut++) {
    game.cutLine(game.greetings);
    game.stage.wait(1000 + delayMs);
    // After the first cut one reward is expected (1 - 0), after the second none (1 - 1). The
    // dialogs are closed in between, so one found in the second round would be the same reward
    // shown again.
    expect(game.findAll(CommonRewardDialog)).toHaveLength(1 - cut);
    game.closeDialogs();
  }
});

test('whoever begins a fight as the line breaks is told to begin it once more, though it has cost something', () => {
  const game = demo.enter();
  // The line-up is another one then.
  DataCenter.user!.attr.power--;
  // The fight is asked for directly, without a line-up screen, and its answer is lost before the
  // cut. The player can't see whether it began, so here the warning is right.
  hooks.startFight(GameConst.MATCH_TYPE_MAIN_BATTLE, 1, { isLineUp: false });
  game.server.loseAnswers();
  game.cutLine(game.greetings);
  game.stage.wait(200);
  expect(game.texts).toContain(maybeLost);
});

test.each([
  ['ends a friendship', () => FriendManager.instance.requestDelFriend(5001, '程牧野')],
  ['forgives somebody', () => FriendManager.instance.requestDelBlackFriend(5012, '北风其凉')],
])('whoever %s as the line breaks isn’t asked once more', (_, ask) => {
  const game = demo.enter();
  game.raise(command.OPEN_FRIEND_DIALOG);
  // This brings up the question whether he is sure; the request itself belongs to the tap on '确 认'
  // during the cut.
  ask();
  game.cutLineDuring(() => game.tapOn('确 认'));
  expect(game.findAll(AlertDialog)).toEqual([]);
});

test('whoever saves his wishes as the line breaks isn’t told that they may not count', () => {
  const game = demo.enter();
  game.raise(command.OPEN_LOTTERY_WISH_DIALOG, { lottery_type: 1 });
  game.tap(game.findAll(LotteryWishHeroItem)[2]);
  // The answer to the saving is held back for a second, so it is still missing when the line goes.
  // After the wait the dialog must have closed by itself.
  game.server.delayMs = 1000;
  game.tapOn('保 存');
  game.cutLine(game.greetings);
  game.stage.wait(2500);
  expect(game.texts).not.toContain(maybeLost);
  expect(game.findAll(LotteryWishDialog)).toEqual([]);
});

test('whoever sets who may join his legion as the line breaks finds that done', () => {
  const game = demo.enter();
  game.raise(command.OPEN_FAMILY_ALERT_DIALOG, { type: FamilyAlertDialog.TYPE_SETTING });
  const [form] = game.findAll(FamilyAlertDialog);
  // The level is typed as text, and the check below expects the number 60 in the legion's data.
  form.settings.inputLevel.typed('60');
  game.cutLineDuring(() => game.tap(form.btnOk));
  game.stage.wait(1000);
  expect([FamilyDataCenter.instance.familyInfo?.level_limit, game.findAll(FamilyAlertDialog)]).toEqual([60, []]);
});

test.each([
  ['calls his legion before a city', command.OPEN_WAR_DECLARE_DIALOG, '发起集结'],
  ['takes the reward for following the game', command.OPEN_SDK_FOCUS_REWARD_DIALOG, '领 取'],
] as const)('whoever %s as the line breaks isn’t asked to do so again', (_, event, button) => {
  const game = demo.enter();
  game.raise(event, sampleFor(event, game.player) as never);
  game.cutLineDuring(() => game.tapOn(button));
  game.stage.wait(1000);
  // The button's label must be gone from the screen: were it still there, the player could take it
  // that he has to press again.
  expect(game.texts).not.toContain(button);
  expect(game.texts).not.toContain(maybeLost);
});

test('whoever gives an order for a city as the line breaks finds it given, also on a slow line', () => {
  const game = demo.enter();
  game.raise(command.OPEN_FAMILY_NOTICE_DIALOG, { cityid: 8, war_type: GameConst.MATCH_TYPE_WAR });
  game.findAll(FamilyNoticeDialog)[0].contentInput.typed('今夜八点集合');
  // Unlike in the test of the slow draw, the delay stays until the wait is over, so what is sent
  // after the return is slow as well. Hence the long wait of 3000 ms.
  game.server.delayMs = 700;
  game.tapOn('发 布');
  game.cutLine(game.greetings);
  game.stage.wait(3000);
  game.server.delayMs = 0;
  expect(game.findAll(FamilyNoticeDialog)).toEqual([]);
  expect(game.texts).not.toContain(maybeLost);
});

test('whoever gives a friend something as the line breaks finds it given', () => {
  const game = demo.enter();
  game.raise(command.OPEN_FRIEND_DIALOG);
  game.cutLineDuring(() => game.tapOn('赠 送'));
  game.stage.wait(1000);
  // Exactly one friend is marked: the gift has reached the list, and it hasn't been given to a
  // second one.
  expect(FriendDataCenter.instance.friendList.filter(({ is_send_gift }) => is_send_gift)).toHaveLength(1);
  expect(game.texts).not.toContain(maybeLost);
});

test('whoever has paid for a fight whose start is lost isn’t asked to pay once more', () => {
  const game = demo.enter();
  const { instance: copies } = GrowDailyMissionDataCenter;
  const enterNext = () => {
    game.raise(command.OPEN_GROW_DAILY_MISSION_DIALOG, { child_id: 1004 });
    // The marked entry is the one to be fought next; its button leads on to the payment or the
    // fight.
    game.tap(game.findAll(GrowDailyMissionItem).find(({ imgMark }) => imgMark.visible)!.btn);
  };
  // Uses up the free attempts, since a fight would otherwise cost nothing and no question would
  // come. The number is read once at the start: with 2 left, the loop sweeps twice, and each
  // answer gets 500 ms to arrive.
  for (let free = copies.freeTimesLeft(1004); free > 0; free--) {
    copies.m_daily_copy_sweep_tos(100401);
    game.stage.wait(500);
  }
  game.closeDialogs();
  enterNext();
  game.tapOn('确 认');
  game.cutLineDuring(() => game.tapOn('开始挑战'));
  game.stage.wait(1000);
  game.closeDialogs();
  enterNext();
  // The second entry must lead straight to the start button, because the attempt has been paid for
  // already.
  expect(game.findAll(AlertDialog)).toHaveLength(0);
  expect(game.texts).toContain('开始挑战');
});

test('whoever only wanted to see something as the line broke is told to try again', () => {
  const game = demo.enter();
  game.raise(command.OPEN_WAR_KILL_RANK_DIALOG);
  // Asking for a list changes nothing on the server, so the message is the plain one to try again,
  // without a doubt about what was done.
  game.cutLineDuring(() => game.tap(game.findAll(WarKillRankItem)[0]));
  expect(game.texts).toContain('网络不给力，请重试');
  expect(game.texts).not.toContain(maybeLost);
});

test('what the player’s armies eat and win while the line is gone isn’t taken for what he has pressed', () => {
  const game = demo.enter();
  // Takes 94 forage from the player on the server and returns the messages about it. The first
  // march is pushed to the client; the second is kept from it, so the client finds the loss after
  // its return.
  const march = () => pay(game.player, [[ItemConst.COST_FORAGE, 94]])!;
  game.stage.wait(5000);
  game.server.push(...march());
  game.stage.wait(5000);
  game.raise(command.OPEN_LOTTERY_DIALOG);
  // While `lost` is a list, answers go astray; with `null` they are delivered again. That covers
  // just the draw.
  game.server.lost = [];
  game.tapOn('招募10次');
  game.server.lost = null;
  march();
  game.cutLine(game.greetings);
  game.stage.wait(500);
  expect(game.texts).toContain(maybeLost);
  // The missing forage is a change too, but it mustn't pass for a success of the draw.
  expect(game.texts).not.toContain('操作成功');
});

test.each([
  ['presses', true],
  ['only waits', false],
])('whoever %s while the line is gone for a moment is told to try again, or nothing', (_, hasPressed) => {
  const game = demo.enter();
  game.raise(command.OPEN_LOTTERY_DIALOG);
  game.stage.wait(1000);
  const button = game.findAll(Button).find(({ label }) => label === '招募10次')!;
  // The tap is put off by a frame, so that it happens inside `cutLine`, while the line is gone,
  // and not before it.
  if (hasPressed) engine.timer.frameOnce(1, null, () => game.stage.tap(button));
  game.cutLine(game.greetings);
  expect(game.texts.includes('网络不给力，请重试')).toBe(hasPressed);
  expect(game.texts).not.toContain(maybeLost);
});
