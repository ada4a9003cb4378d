/*
 * Plays the mounts' book and two related dialogs in a demo world, which each test enters for
 * itself. The tests open dialogs by raising module commands, then tap, wait or feed in server
 * answers, and read the result from the data centre, an event or the texts on screen.
 */
import { expect, onTestFinished, test } from 'vitest';
import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DispatchManager } from '#core/DispatchManager';
import { p_kv } from '#core/net/sharedRecords';
import { ColorUtil } from '#core/util/ColorUtil';
import { mountSkill } from '#demo/world/gear/equip';
import { ScrollBar } from '#engine/ui/ScrollBar';
import { GrowthSuccessDialog } from '#modules/items/common/GrowthSuccessDialog';
import { useDemoWorld } from '#test/demoGame';
import { RideTuJianStarDialog } from './dialog/RideTuJianStarDialog.ts';
import { RideDataCenter } from './RideDataCenter.ts';
import { m_ride_tujian_active_toc } from './rideMessages.ts';
import { RideTuJianStarItem } from './view/RideTuJianStarItem.ts';
import type { RideSelectColorVo } from './view/RideUpdatePingZhiItem.ts';

const demo = useDemoWorld();

test("a mount's star is activated in the book, and counts there", () => {
  const game = demo.enter();
  const { instance: rides, TYPE_TUJIAN_STAR } = RideDataCenter;
  game.raise(ModuleCommand.OPEN_RIDE_TUJIAN_STAR_DIALOG);
  const rows = game.findAll(RideTuJianStarItem);
  const ready = rows.find(({ activeBtn }) => activeBtn.visible && !activeBtn.gray)!;
  const [type] = [...rides.tujian_star_info_list].find(([, star]) => star > 0)!;

  // The answer takes 900 ms, so both taps fall before it, and the wait of 1000 ms covers it. One
  // step must come out of the two taps.
  game.server.delayMs = 900;
  for (const _ of [1, 2]) game.tap(ready.activeBtn);
  game.stage.wait(1000);
  expect(rides.getTuJianGourpActiveId(TYPE_TUJIAN_STAR, type)).toBe(1);
  expect(rides.GetRideTuJianActiveNum(TYPE_TUJIAN_STAR)).toBe(1);
  // The second tap, before the answer, isn't refused: it asks for nothing.
  expect(game.texts).not.toContain('图鉴无法激活');
});

test('the star book shows six types of mounts side by side', () => {
  const game = demo.enter();
  const types = ConfigManager.cfg_ride_tujian_starCache;
  // Fills the book up to six types: with 2 in the config, slice(2) leaves 3, 4, 5 and 6 to add.
  // This relies on the existing types being numbered from 1 without gaps.
  const added = [1, 2, 3, 4, 5, 6].slice(types.size);
  // The config cache is shared, so the added types are taken out again even if the test fails.
  onTestFinished(() => added.forEach((type) => void types.delete(type)));
  for (const type of added) types.set(type, []);
  game.raise(ModuleCommand.OPEN_RIDE_TUJIAN_STAR_DIALOG);
  const [{ pageBox }] = game.findAll(RideTuJianStarDialog);
  expect(pageBox.children.some((child) => child instanceof ScrollBar)).toBe(false);
});

test('pages that are activated one after the other on a slow line are celebrated in turn', () => {
  const game = demo.enter();
  const shown = () => game.findAll(GrowthSuccessDialog).map(({ newTxt }) => newTxt.text);
  for (const tujian_id of [10, 20]) {
    game.answer(new m_ride_tujian_active_toc({ tujian_type: RideDataCenter.TYPE_TUJIAN_LEVEL, tujian_id }));
    // Just 300 ms pass between the answers and nothing is closed, so the second comes while the
    // first celebration is still open.
    game.stage.wait(300);
  }
  // Each round reads the names before closing the dialog, then gives the next one 500 ms to
  // appear. The empty third round shows that nothing is celebrated twice.
  const celebrated = [1, 2, 3].map(() => {
    const names = shown();
    game.findAll(GrowthSuccessDialog)[0]?.close();
    game.stage.wait(500);
    return names;
  });
  expect(celebrated).toEqual([['雄姿英发1级'], ['逐风追电1级'], []]);
});

test('mounts are selected by quality, beginning with what was ticked', () => {
  const game = demo.enter();
  const { QUALITY_PURPLE, QUALITY_GOLD } = ColorUtil;
  const chosen: number[] = [];
  DispatchManager.addEventListenerOnce(
    ModuleCommand.RIDE_EQUIP_SELECT_COLOR_DATA,
    chosen,
    (rows: readonly RideSelectColorVo[]) =>
      chosen.push(...rows.filter(({ isSelect }) => isSelect).map(({ color }) => color)),
  );
  // The outer array holds the arguments for onOpen, the inner one the qualities already ticked.
  game.raise(ModuleCommand.OPEN_RIDE_COLOR_DIALOG, [[QUALITY_PURPLE]]);
  game.tapOn('金色坐骑（非经验类）');
  game.tapOn('确 定');
  // Purple was never tapped, so it proves that the earlier tick is kept; gold comes from the tap.
  expect(chosen).toEqual([QUALITY_PURPLE, QUALITY_GOLD]);
});

test('skills that were won are named; without any there is nothing to celebrate', () => {
  const game = demo.enter();
  // Taken before the command, to show that an empty list of skills leaves the screen's texts as
  // they were.
  const { texts } = game;
  game.raise(ModuleCommand.OPEN_RIDE_SKILL_SUCCESS_DIALOG, [[]]);
  expect(game.texts).toEqual(texts);
  game.raise(ModuleCommand.OPEN_RIDE_SKILL_SUCCESS_DIALOG, [[new p_kv({ key: mountSkill })]]);
  expect(game.texts).toContain('追风');
});
