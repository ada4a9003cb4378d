/*
 * Checks how the dot named `redPoint` on a `TabPageWItem` follows reports to `RedPointMgr`, and
 * what becomes of a dot set by hand when the tab is drawn again. The role is forgotten after each
 * test, so that red points reported in one don't light tabs in the next.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import { forgetRole } from '#core/perRole';
import { startStage } from '#test/harness';
import { useScenes } from '#test/scenes';
import { RedPointMgr } from './RedPointMgr.ts';
import { TabPageWItem } from './TabPageWItem.ts';
import { UITab } from './UITab.ts';

beforeEach(() => {
  startStage();
  useScenes();
});

afterEach(forgetRole);

test('a tab follows its own red point only', () => {
  const [bag, prop, chart] = [1007, 2, 4];
  const tab = new TabPageWItem();
  tab.UpdateItem(UITab.GetItemData(prop, '道具', null, null, '', bag), false);
  const isRed = () => tab.getChildByName('redPoint')?.visible ?? false;
  const states = [chart, prop].map((page) => {
    RedPointMgr.ins.SetRedData(bag, page, 1);
    return isRed();
  });
  RedPointMgr.ins.SetRedData(bag, prop, 0);
  expect([...states, isRed()]).toEqual([false, true, false]);
  tab.destroy();
});

test('a dot that the screen has put on a tab stays when another tab is chosen, and goes with its tab', () => {
  const tab = new TabPageWItem();
  const gear = UITab.GetItemData(0, '装备');
  tab.UpdateItem(gear, true);
  tab.SetRedPoint(tab, true);
  const isRed = () => tab.getChildByName('redPoint')?.visible ?? false;
  // The very same data object is handed in again, so the dot set by hand has to survive; the new
  // object for '碎片' below has to clear it.
  tab.UpdateItem(gear, false);
  const stays = isRed();
  tab.UpdateItem(UITab.GetItemData(0, '碎片'), false);
  expect([stays, isRed()]).toEqual([true, false]);
  tab.destroy();
});
