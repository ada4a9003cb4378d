/*
 * Plays the kill rewards of the war through the demo server and checks red points, dialogs and the
 * day's count. The tests take the first goal row that the present world level gives, so they hold
 * no fixed kill numbers. What the client knows is read from `killBoxInfo`; what the server counts
 * is set in `nation.war.kills`.
 */
import { expect, test, vi } from 'vitest';
import type { cfg_war_kill_achievement } from '#core/config/tables/war';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { warriorOf } from '#demo/world/wars/warriors';
import { DataCenter } from '#modules/start/login/DataCenter';
import { useDemoWorld } from '#test/demoGame';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { WarKillDnemyDialog } from './dialog/WarKillDnemyDialog.ts';
import { killGoalRows } from './killGoals.ts';
import { WarDataCenter } from './WarDataCenter.ts';
import { m_war_kill_info_toc } from './warMessages.ts';

const demo = useDemoWorld();
const war = () => WarDataCenter.instance;

test('kills invite only to those rewards for which the player is high enough', () => {
  const game = demo.enter();
  const [{ kill_num, level_limit }] = killGoalRows() as [cfg_war_kill_achievement];
  const redAt = (level: number) => {
    vi.spyOn(DataCenter, 'myLevel', 'get').mockReturnValue(level);
    // The kills equal the goal's `kill_num` exactly, which already counts as reached, so the level
    // alone decides between 0 and 1.
    game.server.push(new m_war_kill_info_toc({ kill_num }));
    game.stage.wait(50);
    return RedPointMgr.ins.getRedNum(PanelEventConstants.WAR, WarDataCenter.RED_KILL);
  };
  expect([redAt(level_limit - 1), redAt(level_limit)]).toEqual([0, 1]);
});

test('before legions fight for cities, a mission of the war names the day instead of leading there', () => {
  const game = demo.enter();
  vi.spyOn(DataCenter, 'originalOpenedDay', 'get').mockReturnValue(5);
  game.raise(ModuleCommand.OPEN_WAR_KILL_DNEMY_DIALOG);
  game.tapOn('前往');
  expect(game.texts.join()).toMatch(/攻城开服第\d+天解锁/);
  expect(game.findAll(WarKillDnemyDialog)).toHaveLength(1);
});

test('each day brings its own kills to be rewarded', () => {
  const game = demo.enter();
  const { nation } = warriorOf(game.player);
  const [{ kill_num, key }] = killGoalRows() as [cfg_war_kill_achievement];
  const told = () => [war().killBoxInfo!.kill_num, war().killBoxInfo!.fetch_list];
  const kills = () => {
    // The client's copy is asked for anew and given 100 ms to arrive; `told` alone reads what is
    // already there.
    war().m_war_kill_info_tos_req();
    game.stage.wait(100);
    return told();
  };
  nation.war.kills.set(game.player.id, kill_num);
  war().m_war_kill_fetch_tos_req(key);
  expect(kills()).toEqual([kill_num, [key]]);
  game.nextDay();
  // The rewards of the day before have come by letter: no red point asks for them.
  expect(told()).toEqual([0, []]);
  // The server's number runs on over the days: `kill_num + 2` in all, less the `kill_num` of the
  // day before, leaves 2 for today.
  nation.war.kills.set(game.player.id, kill_num + 2);
  expect(kills()).toEqual([2, []]);
});
