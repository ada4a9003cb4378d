/*
 * Opens the dialog of nation gains twice, first with a usual description and then with the same
 * text repeated twenty times, and compares the rows it finds.
 */
import { expect, onTestFinished, test } from 'vitest';
import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { useDemoWorld } from '#test/demoGame';
import { LineUpShowBuffItem } from './view/LineUpShowBuffItem.ts';

const demo = useDemoWorld();

test('a gain with a long description has a higher row, and the next one begins below it', () => {
  const game = demo.enter();
  const [first] = [...ConfigManager.cfg_nation_lineupCache.values()].sort((a, b) => a.id - b.id);
  const { desc } = first;
  // The config row is shared with whatever else reads the cache, so its text is put back even when
  // an expectation fails.
  onTestFinished(() => void Object.assign(first, { desc }));
  const rows = () => {
    game.raise(ModuleCommand.OPEN_LINE_UP_BUFF_DIALOG, [[]]);
    const found = game.findAll(LineUpShowBuffItem).sort((a, b) => a.y - b.y);
    game.closeDialogs();
    return found.map(({ y, height }) => ({ y, height }));
  };
  const [usual] = rows();
  first.desc = desc.repeat(20);
  const [long, next] = rows();
  expect(long.height).toBeGreaterThan(usual.height + 50);
  expect(next.y).toBeGreaterThanOrEqual(long.height);
});
