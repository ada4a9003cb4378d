/*
 * Sends announcements through the server, or straight into MarqueeUtil, and checks the chat
 * channels and the bar. Time passes only by waiting on the demo stage. As the marquee's queue and
 * bar are static, the tests that play a text also wait until it has run out.
 */
import { expect, test, vi } from 'vitest';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { GlobalConfig } from '#core/GlobalConfig';
import { hooks } from '#core/hooks';
import { forget } from '#core/perRole';
import { type DemoGame, useDemoWorld } from '#test/demoGame';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { ChatDataCenter } from '../chat/ChatDataCenter.ts';
import { BcConst } from './BcConst.ts';
import { BcMessageVO } from './BcMessageVO.ts';
import { m_broadcast_normal_toc, m_broadcast_show_toc } from './broadcastMessages.ts';
import { MarqueeItemView } from './MarqueeItemView.ts';
import { MarqueeUtil } from './MarqueeUtil.ts';

const { SYSTEM, WORLD } = ChatDataCenter;

const demo = useDemoWorld();

/** The greeting of the demo world has been read. */
function enter(): DemoGame {
  const game = demo.enter();
  // Drops the chat's lines so far, so that `counts` starts from [0, 0].
  forget(ChatDataCenter);
  return game;
}

/** What runs across the screen now. */
const running = (game: DemoGame) => game.findAll(MarqueeItemView)[0]?.text.innerHTML;
const counts = () => [SYSTEM, WORLD].map((channel) => ChatDataCenter.instance.getChatMsgArray(channel).length);

// Each row has the type, the new lines in the system and the world channel, and whether the bar
// runs. Type 2004 gives [1, 1], as it is filed in both channels.
test.each([
  [BcConst.BC_TYPE_MARQUEE, [1, 0], true],
  [BcConst.BC_TYPE_WORLD_CHANNEL, [1, 1], false],
  [BcConst.BC_TYPE_CENTER, [1, 0], false],
])('an announcement of type %i', (type, lines, isMarquee) => {
  const game = enter();
  game.server.push(new m_broadcast_normal_toc({ type, content: '国战开始' }));
  // The bar stays hidden for its first 1000 ms, and `running` finds nothing until then.
  game.stage.wait(1100);
  expect([counts(), running(game) === '国战开始']).toEqual([lines, isMarquee]);
  game.stage.wait(10_000);
});

test('announcements run one after another, the important ones first, and then the bar goes', () => {
  const game = enter();
  const messages = ['先', '甲', '乙', '丙'].map((text) => new BcMessageVO(text, text, SYSTEM));
  for (const [index, priority] of [0, 5, 9, 5].entries()) messages[index].priority = priority;
  const [first, a, b, c] = messages;
  // 先 has the lowest priority but finds the marquee idle, so it plays at once. 乙 with 9 overtakes
  // the two with 5. Between those 甲 wins although 丙 is added before it, because the order in which
  // they were made decides.
  for (const message of [first, c, a, b]) MarqueeUtil.addMarQuee(message);
  const order: string[] = [];
  // Looks every 100 ms for 60 seconds. The pauses between texts give undefined and are skipped,
  // and a text counts once however often it is seen.
  for (let tenths = 0; tenths < 600; tenths++) {
    game.stage.wait(100);
    const text = running(game);
    if (text && text !== order.at(-1)) order.push(text);
  }
  expect([order, MarqueeUtil.isPlaying]).toEqual([['先', '乙', '甲', '丙'], false]);
});

test('the bar stays on the screen when the phone is turned', () => {
  const game = enter();
  const before = { ...GlobalConfig };
  MarqueeUtil.addMarQuee(new BcMessageVO('国战开始', '国战开始', SYSTEM));
  game.stage.wait(2000);
  const [bar] = game.findAll(MarqueeItemView);
  const place = bar.x;
  // On the 720 wide screen the bar stands `place - 360` from the middle. At half size that becomes
  // 640 + (place - 360) / 2, which is the 460 + place / 2 expected below.
  Object.assign(GlobalConfig, { DeviceW: 1280, uiScale: 0.5 });
  game.raise(ModuleCommand.DEVICE_WH_CHANGE);
  // Restored before the expectation, so that a failure can't leave the wide screen to later tests.
  // The bar keeps its place until its next frame.
  Object.assign(GlobalConfig, before);
  // The game's screens are drawn at half their size in the middle of the wide device, and the bar with them.
  expect([bar.x, bar.scaleX]).toEqual([(1280 - 720 / 2) / 2 + place / 2, 0.5]);
  game.stage.wait(10_000);
});

test('an announcement waits while a hero is celebrated, and runs on from where it was', () => {
  const game = enter();
  MarqueeUtil.addMarQuee(new BcMessageVO('国战开始', '国战开始', SYSTEM));
  game.stage.wait(3000);
  const [bar] = game.findAll(MarqueeItemView);
  TipsUtil.showHeroGainDialog(220101);
  // Gives the bar time to notice the dialog and stop; only then is the place of the text worth
  // noting.
  game.stage.wait(100);
  const place = bar.text.x;
  game.stage.wait(20_000);
  expect([running(game), bar.text.x]).toEqual([undefined, place]);
  game.closeDialogs();
  // The delay of 1000 ms counts from the end of the celebration: after 990 the text still stands,
  // and 100 later it is seen again.
  game.stage.wait(990);
  expect(bar.text.x).toBe(place);
  game.stage.wait(100);
  expect(running(game)).toBe('国战开始');
  game.stage.wait(10_000);
  expect(MarqueeUtil.isPlaying).toBe(false);
});

test('at the title of a page the bar is as wide as over the city, and the text runs on', () => {
  const game = enter();
  const barOverTitle = vi.spyOn(hooks.menu, 'coversTitle').mockReturnValue(true);
  MarqueeUtil.addMarQuee(new BcMessageVO('国战开始', '国战开始', SYSTEM));
  game.stage.wait(2000);
  const bar = game.findAll(MarqueeItemView)[0];
  const { text, window } = bar;
  const [width, x] = [window.width, text.x];
  // Beside the lord's plate the bar begins further right, and must still end within the screen.
  expect(bar.x + bar.width).toBeLessThanOrEqual(GlobalConfig.DesignDeviceW);
  barOverTitle.mockReturnValue(false);
  game.stage.frame();
  expect([bar.x + bar.width / 2, window.scrollRect!.width]).toEqual([GlobalConfig.DesignDeviceW / 2, width]);
  // A new start would put the text back at the right edge of the window. It has merely gone on by
  // a frame's way instead.
  expect(Math.abs(x - text.x)).toBeLessThan(3);
  barOverTitle.mockRestore();
  game.stage.wait(12_000);
});

test.each([
  ['its title', ModuleCommand.OPEN_LETTER_DIALOG, 69],
  ['its upper edge, if it has none', ModuleCommand.OPEN_TOWER_BATTLE_GAME_DIALOG, 0],
] as const)('on a screen the bar hangs from %s', (_, opening, y) => {
  const game = enter();
  game.raise(opening);
  MarqueeUtil.addMarQuee(new BcMessageVO('国战开始', '国战开始', SYSTEM));
  game.stage.wait(2000);
  // 69 is the bar's height below a title or purse. Without either it hangs at 0.
  expect(game.findAll(MarqueeItemView)[0].y).toBe(y);
  game.stage.wait(12_000);
});

test('an announcement of several lines runs past in one', () => {
  const game = enter();
  game.server.push(new m_broadcast_normal_toc({ type: BcConst.BC_TYPE_MARQUEE, content: '国战开始<br>速来\n参战' }));
  game.stage.wait(1100);
  const { text, window } = game.findAll(MarqueeItemView)[0];
  // The markup break and the newline each turn into one wide space, and the text is no higher than
  // the window that clips it.
  expect([running(game), text.contextHeight <= window.height]).toEqual(['国战开始　速来　参战', true]);
  game.stage.wait(12_000);
});

test('a template that the table lacks shows nowhere', () => {
  const game = enter();
  const errors = vi.spyOn(console, 'error').mockImplementation(() => {});
  // No row has this id, so the controller logs the error and returns before it reaches the chat or
  // the marquee.
  game.server.push(new m_broadcast_show_toc({ id: 999 }));
  expect([errors.mock.calls, counts(), running(game)]).toEqual([
    [['cfg_show_off error, id=999 is not found']],
    [0, 0],
    undefined,
  ]);
  errors.mockRestore();
});
