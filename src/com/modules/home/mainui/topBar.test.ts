import { expect, test } from 'vitest';
import { useDemoWorld } from '#test/demoGame';
import { MainUITopLayer } from './MainUITopLayer.ts';

const demo = useDemoWorld();

test('the longest name has room in one line behind its title', () => {
  const game = demo.enter();
  game.openCity();
  const { rolenametxt: name } = game.findAll(MainUITopLayer)[0];
  expect(name.getChildByName('prefixshow')).not.toBeNull();
  const oneLine = name.textHeight;
  name.text = '慕容飞雪无双剑';
  expect(name.textHeight).toBeLessThanOrEqual(oneLine);
});
