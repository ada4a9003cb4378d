import { expect, test } from 'vitest';
import { startStage } from '#test/testStage';
import { Sprite } from '../display/Sprite.ts';
import { engine } from '../Engine.ts';

test('a release is a click while the finger is on the same control, whatever lies under it by then', () => {
  const { stage } = startStage();
  const clicks: string[] = [];
  const control = (name: string, x: number): Sprite => {
    const node = new Sprite();
    node.size(100, 100).pos(x, 0);
    node.on('click', null, () => clicks.push(name));
    return stage.addChild(node);
  };
  const chest = control('chest', 0);
  control('drum', 100);
  const lid = chest.addChild(new Sprite());
  lid.size(50, 50);

  // The lid grows when it is pressed beside it.
  chest.once('mousedown', null, () => lid.size(100, 100));
  engine.pointer.down(80, 80);
  engine.pointer.up(80, 80);
  expect(clicks).toEqual(['chest']);

  // From one to the other it is no click, nor on the ground, though the stage hears of all clicks.
  stage.on('click', null, () => clicks.push('stage'));
  for (const [from, to] of [
    [80, 120],
    [80, 700],
    [600, 80],
  ] as const) {
    engine.pointer.down(from, 80);
    engine.pointer.up(to, 80);
  }
  expect(clicks).toEqual(['chest']);
});
