/*
 * Checks that a label which is used for one player after another shows the right title and
 * subscription badge. Both tests keep one label and run a series of players through it, because
 * leftovers from the former player appear only on reuse.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { ConfigManager } from '#core/config/ConfigManager';
import { fillTable, forgetRows } from '#core/config/table';
import { GlobalConfig } from '#core/GlobalConfig';
import { forgetRole } from '#core/perRole';
import { Label } from '#engine/ui/Label';
import type { CommonQQDiamondItem } from '#modules/rewards/qqGame/CommonQQDiamondItem';
import { useScenes } from '#test/screens/scenes';
import { startStage } from '#test/testStage';
import { CommonPrefixItem } from './CommonPrefixItem.ts';

beforeEach(() => {
  startStage();
  useScenes();
});

// The config rows and the role's state are shared between tests, so they are dropped after each.
afterEach(() => {
  forgetRows(ConfigManager.cfg_prefix);
  forgetRole();
});

test("a row that is used again doesn't keep a stranger's title", () => {
  fillTable(ConfigManager.cfg_prefix, [
    { id: 1, icon: '0', prefix_level: 1 },
    { id: 9, icon: 'title', prefix_level: 9 },
  ]);
  const name = new Label('青衫客');
  const plainWidth = name.width;
  const titleOf = (prefix: number) => {
    CommonPrefixItem.newInstance(name, { prefix });
    const { visible, maxpic, maxeffect } = name.getChildByName('prefixshow') as CommonPrefixItem;
    return visible && maxpic.visible && maxeffect.visible ? maxpic.skin : '';
  };
  // 9 has to come first: titles without a picture create no item, and titleOf would find nothing
  // to read. The second 9 shows that a hidden item comes back.
  expect([9, 1, 9, 0].map(titleOf)).toEqual(['common/title_9.png', '', 'common/title_9.png', '']);
  expect(name.width).toBe(plainWidth);
  name.destroy();
});

test('in builds for the QQ platforms, a name shows the subscription of its owner', () => {
  const host = [vi.spyOn(GlobalConfig, 'isQQGame', 'get'), vi.spyOn(GlobalConfig, 'isYeGame', 'get')];
  for (const answer of host) answer.mockReturnValue(true);
  const name = new Label('青衫客');
  const badgeOf = (qq_vip: number) => {
    CommonPrefixItem.showFor(name, { prefix: 0, qq_vip });
    return (name.getChildByName('diamonShow') as CommonQQDiamondItem | null)?.nowWidth ?? 0;
  };
  // The first 0 creates no badge; the last one meets the badge left by 607, which must shrink to
  // no width.
  expect([0, 607, 0].map((vip) => badgeOf(vip) > 0)).toEqual([false, true, false]);
  name.destroy();
  for (const answer of host) answer.mockRestore();
});
