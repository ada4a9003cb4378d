/*
 * Checks `classText` alone, which returns the class as text or throws, and writes no file. `build`
 * puts the given children into a dialog named Mail; as no scenes are known to it, their types must
 * be found among the source files.
 */
import { expect, test } from 'vitest';
import type { SceneDescription } from '#engine/scene/description';
import { classText } from './scenes.ts';

const build = (...child: SceneDescription[]) =>
  classText(
    { file: 'mail/Mail.scene.tsx', namespace: 'mail', name: 'Mail', root: { type: 'Dialog', child } },
    new Set(),
    new Set(),
  );

test('a scene becomes a class that knows the kinds of its children', () => {
  // The scroll bar has a name in its props but no `var`: its type is checked, yet it becomes no
  // member.
  const text = build({ type: 'Box', var: 'list', child: [{ type: 'VScrollBar', props: { name: 'bar' } }] });
  expect(text).toContain("import type { Box } from '#engine/ui/Box';");
  expect(text).toContain('export class MailUI extends BaseDialog {');
  expect(text).toContain('  declare list: Box;');
});

test('what a scene gets wrong stops the build with its file and place', () => {
  // Each step of the place is the node's `var`, or its type if it has none.
  expect(() => build({ type: 'Box', child: [{ type: 'Gadget', var: 'gadget' }] })).toThrow(
    'mail/Mail.scene.tsx: unknown control "Gadget" at Mail > Box > gadget',
  );
  expect(() => build({ type: 'Box', var: 'list' }, { type: 'Label', var: 'list' })).toThrow(
    'mail/Mail.scene.tsx: the name "list" stands twice, again at Mail > list',
  );
});
