/*
 * Checks against a slow or broken line that impatient taps do not spend twice. One table lists
 * buttons that must send a single spending request when pressed twice; the other lists buttons
 * that ask for confirmation first, and serves two tests. The tests count requests on the demo
 * server from a mark taken after the dialog has opened, or look for an AlertDialog that is still
 * up.
 */
import { expect, test } from 'vitest';
import { ModuleCommand as command } from '#core/constants/ModuleCommand';
import type { EventName } from '#core/EventData';
import { sampleFor } from '#demo/play/sampleFor';
import { ShopVO } from '#modules/shop/shop/ShopVO';
import { useDemoWorld } from '#test/demoGame';
import { AlertDialog } from '#ui/dialogs/AlertDialog';

const demo = useDemoWorld();

/** Buttons that spend or draw, each in the dialog that an event opens. */
const buttons: readonly [event: EventName, text: string][] = [
  [command.OPEN_LOTTERY_DIALOG, '招募1次'],
  [command.OPEN_LOTTERY_DIALOG, '招募10次'],
  [command.OPEN_THOUSAND_LOTTERY_DIALOG, '十连抽'],
  [command.OPEN_GROW_DAILY_MISSION_DIALOG, '扫 荡'],
  [command.OPEN_FAMILY_SYMBOL_DIALOG, '升 阶'],
  [command.OPEN_FAMILY_SYMBOL_SHIFT_DIALOG, '保 留'],
  [command.OPEN_FAMILY_TASK_DIALOG, '免费'],
  [command.OPEN_FAMILY_CAST_PLAY_DIALOG, '铸 造'],
  [command.OPEN_FAMILY_BUILD_LV_UP_DIALOG, '升 级'],
  [command.OPEN_RIDE_DIALOG, '升 级'],
  [command.OPEN_CASTING_SOUL_DIALOG, '激 活'],
  [command.OPEN_HERO_SOUL_STRENGTH_DIALOG, '升 级'],
  [command.OPEN_HERO_TUTENG_DIALOG, '升 级'],
  [command.OPEN_LIE_ZHUAN_SKILL_UPDATE_DIALOG, '升 星'],
  [command.OPEN_MASTER_WEAPON_FORGE_DIALOG, '进 阶'],
  [command.OPEN_CHEER_PREFIX_DIALOG, '晋 升'],
  [command.OPEN_CSGD_WAR_BUFF_DIALOG, '提 升'],
  [command.OPEN_BRAND_DIALOG, '兑 换'],
  [command.OPEN_BRAND_SWAP_DIALOG, '同意换字'],
  [command.OPEN_WX_SHARE_FIRST_DIALOG, '6元购买'],
  [command.OPEN_HERO_TEMPLE2_SELECT_HERO_DIALOG, '装 载'],
  [command.OPEN_HERO_REMARK_DIALOG, '点 赞'],
  [command.OPEN_LETTER_DIALOG, '一键领取'],
  [command.OPEN_HERO_COLLECT_MISSION_SELECT_NATION_DIALOG, '选择魏国'],
];

test.each(buttons)('in %s, who presses "%s" twice before the answer spends once', (event, text) => {
  const game = demo.enter();
  game.raise(event, sampleFor(event, game.player));
  // The delay is set only after the dialog has been raised, so that it holds back the answer to
  // the presses and not the sample data for the opening.
  game.server.delayMs = 1000;
  const before = game.server.requests.length;
  // Both presses fall before the answer, because nothing in the loop waits for the 1000 ms to
  // pass.
  for (let press = 0; press < 2; press++) game.tapOn(text);
  const orders = game.server.requests.slice(before).filter((request) => request.isSpending());
  // Each order is turned into its class name and content, so a failing test prints which messages
  // went out and not just how many.
  expect(orders.map((order) => order.constructor.name + JSON.stringify(order))).toHaveLength(1);
  // The answer to the press has not been waited for and may still be outstanding as the test ends.
  game.server.loseAnswers();
});

/** Buttons that ask first where something would be lost: the button, and the answer that gives it up. */
const questions: readonly [event: EventName, param: unknown, text: string, confirmation: string][] = [
  [command.OPEN_OTHER_SHOP_DIALOG, { shop_id: ShopVO.HERO_SHOP, floor: 1 }, '免费刷新 (3/3)', '继续刷新'],
  [command.OPEN_TRAVEL_DIALOG, null, '免费刷新', '确 认'],
  [command.OPEN_FAMILY_SYMBOL_SHIFT_DIALOG, undefined, '再次洗炼', '继续洗炼'],
];

test.each(questions)('in %s, who is still asked as the late answer comes gives up nothing unseen', (...question) => {
  const [event, param, text, confirmation] = question;
  const game = demo.enter();
  // An undefined parameter in the table means that sampleFor supplies one, while null is passed on
  // as it is: the travel dialog really opens with null.
  game.raise(event, param === undefined ? sampleFor(event, game.player) : param);
  const before = game.server.requests.length;
  const spent = () => game.server.requests.slice(before).filter((request) => request.isSpending()).length;
  // The delay has to outlast the first wait below, so that the second question is already open
  // when the first answer comes.
  game.server.delayMs = 4000;
  game.tapOn(text);
  game.tapOn(confirmation);
  game.stage.wait(1500);
  // Asks a second time at about 1500 ms, with the first answer still due at 4000 ms.
  game.tapOn(text);
  // Brings the clock to about 5500 ms, past the first answer, while the second question is still
  // unanswered.
  game.stage.wait(4000);
  // This confirmation belongs to a question asked before the answer changed things, so it must
  // send nothing: the count stays at the 1 from the first confirmation.
  game.tapOn(confirmation);
  expect(spent()).toBe(1);
  game.server.loseAnswers();
});

test.each(questions)('in %s, who loses the line as he answers isn’t asked about what has gone', (...question) => {
  const [event, param, text, confirmation] = question;
  const game = demo.enter();
  game.raise(event, param === undefined ? sampleFor(event, game.player) : param);
  game.tapOn(text);
  // The line is lost in the middle of the confirming tap, not before the question or after the
  // answer.
  game.cutLineDuring(() => game.tapOn(confirmation));
  game.stage.wait(1000);
  // A second later no AlertDialog may be left, neither the old question nor a new one.
  expect(game.findAll(AlertDialog).length).toBe(0);
});
