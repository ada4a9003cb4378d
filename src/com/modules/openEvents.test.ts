/*
 * Raises events that open dialogs and looks for a text that each dialog must show.
 */
import { expect, test } from 'vitest';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { p_fight_stats } from '#core/net/sharedRecords';
import { type DemoGame, useDemoWorld } from '#test/demoGame';

const demo = useDemoWorld();
const turn = (round_cnt: number) => new p_fight_stats({ result: 1, round_cnt });

// The rows with fight statistics differ only in their list: of two turns with 12 and 9 rounds, the
// first must be shown, and an empty list must lead to the notice that nothing was found.
test.each<[string, (game: DemoGame) => void, string]>([
  ['the sum of all biographies', (game) => game.raise(ModuleCommand.OPEN_LIE_ZHUAN_ATTR_TIPS_DIALOG), '攻击'],
  ['the help of the national war', (game) => game.raise(ModuleCommand.OPEN_WAR_HELP_DIALOG), '城战助手'],
  [
    'the first turn of a fight with two',
    (game) => game.raise(ModuleCommand.OPEN_FIGHT_STAT2_DIALOG, [[turn(12), turn(9)]]),
    '战斗回合数：12',
  ],
  [
    'that a fight has no statistics',
    (game) => game.raise(ModuleCommand.OPEN_FIGHT_STAT2_DIALOG, [[]]),
    '未找到战斗统计数据',
  ],
])('whatever comes with an open event, its dialog shows %s', (_what, open, text) => {
  const game = demo.enter();
  open(game);
  expect(game.texts).toContain(text);
});
