/*
 * Builds one small scene into a bare Component and checks the sizes that layout gives, the members
 * set on the view and the error for a type without a class.
 */
import { expect, test, vi } from 'vitest';
import { Sprite } from '../display/Sprite.ts';
import { Component } from '../ui/Component.ts';
import { buildScene } from './buildScene.ts';
import { classes } from './classes.ts';

test('a scene gives its view values, places and named members; what it can not make is named and left out', () => {
  classes.register('Component', Component);
  const log = vi.spyOn(console, 'error').mockImplementation(() => {});
  const view = new Component() as Component & { panel?: Component; title?: Component };
  const scene = {
    type: 'View',
    props: { width: 300, height: 200 },
    child: [
      { type: 'Gadget', var: 'gadget' },
      {
        type: 'Component',
        var: 'panel',
        props: { name: 'panel', left: 10, right: 10, height: 50 },
        child: [{ type: 'Component', var: 'title', props: { width: 80, centerX: 0 } }],
      },
    ],
  };
  const before = structuredClone(scene);
  buildScene(view, scene);

  // The panel is 300 - 10 - 10 = 280 wide, and the title is centred in it at (280 - 80) / 2 = 100.
  expect([view.width, view.panel?.width, view.title?.x]).toEqual([300, 280, 100]);
  expect(view.getChildByName('panel')).toBe(view.panel);
  expect(log.mock.calls).toEqual([['Scene: unknown class "Gadget"']]);
  expect(scene).toEqual(before); // every screen of this kind is built from the same description
  log.mockRestore();
  view.destroy();
  // Destroying the view doesn't clear the members that the builder set on it.
  expect(view.panel).toBeInstanceOf(Sprite);
});
