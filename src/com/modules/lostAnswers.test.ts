import { expect, test } from 'vitest';
import { ModuleCommand as command } from '#core/constants/ModuleCommand';
import type { EventName } from '#core/EventData';
import { sampleFor } from '#demo/play/sampleFor';
import { engine } from '#engine/Engine';
import { Button } from '#engine/ui/Button';
import { useDemoWorld } from '#test/demoGame';
import { AlertDialog } from '#ui/AlertDialog';
import { CommonRewardDialog } from './items/common/CommonRewardDialog.ts';

const demo = useDemoWorld();
const maybeLost = '网络不给力，刚才的操作可能未生效';

const presses: readonly [event: EventName, ...buttons: string[]][] = [
  [command.OPEN_HERO_RECYCLE_DIALOG, '免费重生', '继续重生', '确 定'],
  [command.OPEN_LOTTERY_DIALOG, '招募10次'],
  [command.OPEN_HERO_INHERIT_DIALOG, '继 承', '继续继承'],
  // It takes points of its own.
  [command.OPEN_CHEER_PREFIX_SKILL_UP_DIALOG, '升 级'],
];

test.each(presses)(
  'in %s, what was done before the line broke is shown, and not asked for again',
  (event, ...buttons) => {
    const game = demo.enter();
    game.raise(event, sampleFor(event, game.player));
    for (const [index, button] of buttons.entries()) {
      game.server.delayMs = index === buttons.length - 1 ? 1000 : 0;
      game.tapOn(button);
    }
    game.server.delayMs = 0;
    game.cutLine(game.greetings);
    game.stage.wait(1000);
    expect(game.findAll(CommonRewardDialog).length === 1 || game.texts.includes('操作成功')).toBe(true);
    expect(game.findAll(AlertDialog)).toEqual([]);
    expect(game.texts).not.toContain(maybeLost);
  },
);

test.each([
  ['presses', true],
  ['only waits', false],
])('whoever %s while the line is gone for a moment is told to try again, or nothing', (_, hasPressed) => {
  const game = demo.enter();
  game.raise(command.OPEN_LOTTERY_DIALOG);
  game.stage.wait(1000);
  const button = game.findAll(Button).find(({ label }) => label === '招募10次')!;
  if (hasPressed) engine.timer.frameOnce(1, null, () => game.stage.tap(button));
  game.cutLine(game.greetings);
  expect(game.texts.includes('网络不给力，请重试')).toBe(hasPressed);
  expect(game.texts).not.toContain(maybeLost);
});
