import { expect, test, vi } from 'vitest';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { ActivityDataCenter } from '#modules/events/activity/ActivityDataCenter';
import { DataCenter } from '#modules/start/login/DataCenter';
import { type DemoGame, useDemoWorld } from '#test/demoGame';
import { RedPointMgr } from '#ui/RedPointMgr';
import { MenuActivityIconView } from './MenuActivityIconView.ts';

const demo = useDemoWorld();
const { ACT_CONTINUE_CARD, GENG_DUO, VIP_BOSS_10, WX_SHARE_SECOND } = PanelEventConstants;

/** The city with its icons. */
function enterCity(): DemoGame {
  const game = demo.enter();
  game.openCity();
  return game;
}

test('a bubble calls new players to the gifts of the eight days, until they have seen them', () => {
  vi.spyOn(DataCenter, 'roleCreateDay', 'get').mockReturnValue(1);
  const game = enterCity();
  game.raise(ModuleCommand.CLOSE_LOADING_DIALOG);
  expect(game.texts).toContain('登录领好礼！');
  ActivityDataCenter.instance.hideEightDaysTipView = true;
  game.stage.wait(100);
  expect(game.texts).not.toContain('登录领好礼！');
});

test('icons of events go when their events end, also while their row shows', () => {
  const game = enterCity();
  const icons = () => game.findAll(MenuActivityIconView);
  const events = () => icons().flatMap(({ cfg }) => (cfg?.parentID === GENG_DUO ? cfg.id : []));
  game.tap(icons().find(({ cfg }) => cfg?.id === GENG_DUO));
  expect(events().length).toBeGreaterThan(10);
  vi.setSystemTime(Date.now() + 15 * 86_400_000);
  game.liveOn();
  // These aren't bound to a time.
  expect(events()).toEqual([ACT_CONTINUE_CARD, VIP_BOSS_10, WX_SHARE_SECOND]);
  // What still waits in the others can't be reached.
  game.stage.wait(1000);
  expect(RedPointMgr.ins.IsCheckRedPoint(GENG_DUO)).toBe(false);
});
