/*
 * Checks that parts registered by name or by folder really fit together, by comparing lists at run
 * time with the files that the globs find.
 */
import { expect, test } from 'vitest';
import { wings } from '#test/screens/registeredDialogs';
import { MenuEventVO } from '#ui/tabs/MenuEventVO';
import { featureControllers } from './controllers.ts';
import { SysController } from './start/sys/SysController.ts';

test('every controller has its place', () => {
  expect(featureControllers()).toContain(SysController);
});

test('every main tab names a dialog that exists', () => {
  const files = Object.keys(import.meta.glob('./**/*Dialog.ts'));
  MenuEventVO.init();
  const tabs = [...MenuEventVO.menuMap.values()].map(({ clsName }) => clsName);
  // The fixed count keeps the next check honest: an empty menu would name no missing dialog and
  // pass.
  expect(tabs).toHaveLength(8);
  expect(tabs.filter((name) => !files.some((file) => file.endsWith(`/${name}.ts`)))).toEqual([]);
});

test('the dialogs of every wing are opened by a test of its own', () => {
  const tests = Object.keys(import.meta.glob('./*/dialogs.test.ts'));
  // The filter leaves the wings without a test file, so a failure names them.
  expect(wings.filter((wing) => !tests.includes(`./${wing}/dialogs.test.ts`))).toEqual([]);
});
