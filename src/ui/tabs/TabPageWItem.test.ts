/*
 * Checks when the red dot on a worded tab appears, stays and goes. One test reports counts to the
 * red point manager and reads the dot of a tab in a bar; the other fills a single tab by hand.
 * Both look for the child named redPoint, which may be missing while no dot was shown.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import { forgetRole } from '#core/perRole';
import { Box } from '#engine/ui/Box';
import { useScenes } from '#test/screens/scenes';
import { startStage, type TestStage } from '#test/testStage';
import { RedPointMgr } from '../redPoints/RedPointMgr.ts';
import { TabPageWItem } from './TabPageWItem.ts';
import { UITab } from './UITab.ts';

let play: TestStage;

beforeEach(() => {
  play = startStage();
  useScenes();
});

afterEach(forgetRole);

test('a tab follows its own red point only', () => {
  const bag = 1007;
  const prop = 2;
  const chart = 4;
  const screen = play.stage.addChild(new Box());
  const tabs = UITab.SetUITab(screen, screen.addChild(new Box()), TabPageWItem);
  tabs.array = [UITab.GetItemData(prop, '道具', null, null, '', bag)];
  const isRedAfter = (page: number, count: number) => {
    RedPointMgr.ins.SetRedData(bag, page, count);
    play.wait(50);
    return tabs.itemList[0].getChildByName('redPoint')?.visible ?? false;
  };
  expect([isRedAfter(chart, 1), isRedAfter(prop, 1), isRedAfter(prop, 0)]).toEqual([false, true, false]);
  screen.destroy();
});

test('a dot that the screen has put on a tab stays when another tab is chosen, and goes with its tab', () => {
  const tab = new TabPageWItem();
  const gear = UITab.GetItemData(0, '装备');
  tab.UpdateItem(gear, true);
  tab.SetRedPoint(tab, true);
  const isRed = () => tab.getChildByName('redPoint')?.visible ?? false;
  tab.UpdateItem(gear, false);
  const stays = isRed();
  // The second tab has the same id 0 but is another object. TabRedPoint compares objects, so only
  // this filling clears the dot.
  tab.UpdateItem(UITab.GetItemData(0, '碎片'), false);
  expect([stays, isRed()]).toEqual([true, false]);
  tab.destroy();
});
