/*
 * Tests the level gift by pushing server messages into a demo world that has two gifts and the one
 * controller. The first test watches the red point, the second counts the events that close the
 * page. Time passes through wait, and the waits of the second test are chosen around the
 * controller's delay of 500 ms.
 */
import { expect, test } from 'vitest';
import * as tables from '#core/config/allTables';
import { ActSubType } from '#core/constants/ActSubType';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { DispatchManager } from '#core/DispatchManager';
import { feature } from '#demo/server/World';
import { useDemoWorld } from '#test/demoGame';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { LevelGiftController } from './LevelGiftController.ts';
import { m_level_gift_fetch_toc, m_level_gift_info_toc } from './levelGiftMessages.ts';

/**
 * Gift 1 waits for its level, while gift 2 has a level that any role reaches but a day that is far
 * off.
 */
const gifts = feature().table(tables.cfg_level_gift, [
  { id: 1, openDay: 1, min_level: 69, create_days: 0, icon: '' },
  { id: 2, openDay: 999, min_level: 1, create_days: 0, icon: '' },
]);
const demo = useDemoWorld({ features: [gifts], controllers: [LevelGiftController] });

const isRed = () => RedPointMgr.ins.getRedNum(PanelEventConstants.LIMIT_TIME_ACT, ActSubType.CONTINUE_LOTTERY_ACT) > 0;

test('a gift waits for its level and its day', () => {
  const game = demo.enter();
  game.server.push(new m_level_gift_info_toc({ gift_id: 1 }));
  game.stage.wait(200);
  expect(isRed()).toBe(false);
  game.setRole({ level: 69 });
  game.raise(ModuleCommand.LEVEL_UP);
  expect(isRed()).toBe(true);
  game.server.push(new m_level_gift_info_toc({ gift_id: 2 }));
  game.stage.wait(200);
  expect(isRed()).toBe(false);
});

test('the screen of a taken gift closes, unless the next gift comes soon', () => {
  const game = demo.enter();
  let closings = 0;
  DispatchManager.addEventListener(ModuleCommand.CLOSE_LEVEL_GIFT_DIALOG, null, () => closings++);
  const take = () => game.server.push(new m_level_gift_fetch_toc({ gift_id: 1 }));
  take();
  game.stage.wait(200);
  // This comes 200 ms after the gift was taken, so the timer of 500 ms is cleared before it fires.
  // The wait of 1000 ms would be long enough to show a closing.
  game.server.push(new m_level_gift_info_toc({ gift_id: 2 }));
  game.stage.wait(1000);
  expect(closings).toBe(0);
  // Gift 2 is the offered one by now, so taking gift 1 again removes nothing, but the timer starts
  // all the same.
  take();
  game.stage.wait(600);
  expect(closings).toBe(1);
  DispatchManager.removeEventListenerAll(ModuleCommand.CLOSE_LEVEL_GIFT_DIALOG);
});
