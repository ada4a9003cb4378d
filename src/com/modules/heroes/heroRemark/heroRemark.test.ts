/*
 * Plays the comment dialog in the demo game and follows the input line: votes and a cut line leave
 * it alone, the answer to the comment in it empties it.
 */
import { expect, test } from 'vitest';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { TextInput } from '#engine/ui/TextInput';
import { useDemoWorld } from '#test/demoGame';
import { m_hero_comment_send_tos } from './heroRemarkMessages.ts';

const demo = useDemoWorld();
const words = '丞相威武';

test('votes leave the comment alone that is being written; sending it empties the line', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_HERO_REMARK_DIALOG, 150101);
  const [line] = game.findAll(TextInput);
  game.tapOn('发 送');
  expect(game.texts).toContain('请输入评论内容');
  line.text = words;
  // A row's button reads 赞, a space and the count, while the hero's own button reads 点 赞, so the
  // prefix finds a row.
  const votes = game.texts.find((text) => text.startsWith('赞 '))!;
  game.tapOn(votes);
  game.tapOn('点 赞');
  expect([line.text, game.texts.includes('点 赞')]).toEqual([words, false]);
  game.tapOn('发 送');
  expect([line.text, game.texts.includes(words)]).toEqual(['', true]);
  // The answer to one remark doesn't clear the next, which the player has begun meanwhile.
  line.text = words;
  // The answer now takes 700 ms, so the line changes while the comment is on its way; waiting 1000
  // ms lets it arrive.
  game.server.delayMs = 700;
  game.tapOn('发 送');
  line.text = '还有';
  game.stage.wait(1000);
  game.server.delayMs = 0;
  expect(line.text).toBe('还有');
});

test('words are sent once, however often the player presses; lost with the line, they stay', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_HERO_REMARK_DIALOG, 150101);
  const [line] = game.findAll(TextInput);
  line.text = words;
  // Without an answer the first comment stays pending while the second press comes.
  game.server.answer(m_hero_comment_send_tos, () => undefined);
  for (let press = 0; press < 2; press++) game.tapOn('发 送');
  expect(game.server.sent(m_hero_comment_send_tos)).toHaveLength(1);
  game.cutLine();
  game.stage.wait(500);
  expect(line.text).toBe(words);
});
