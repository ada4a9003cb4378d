/*
 * Runs the legion's side of the war against the demo server: land and its red points, orders for a
 * city, the weekly list and the day on which city fights open. A test changes the server's state
 * or the clock, lets the stage run so that answers and timers come through, then reads texts, sent
 * messages or `WarState`. Server times are in seconds, the stage's waits and `delayMs` in
 * milliseconds.
 */
import { expect, test } from 'vitest';
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { roleState } from '#core/roleState';
import { deliver } from '#demo/world/costs';
import { memberOf, serverOf } from '#demo/world/legion/legions';
import { others } from '#demo/world/others';
import { boxPrice } from '#demo/world/wars/settings';
import { wancheng } from '#demo/world/wars/war.fixture';
import { warriorOf } from '#demo/world/wars/warriors';
import { FamilyDataCenter } from '#modules/legion/family/FamilyDataCenter';
import { m_ranking_list_tos } from '#modules/people/rank/rankMessages';
import { m_change_day_toc } from '#modules/people/role/roleMessages';
import { DataCenter } from '#modules/start/login/DataCenter';
import { useDemoWorld } from '#test/demoGame';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { WarCodes } from '../wars/WarCodes.ts';
import { WarState } from '../wars/WarState.ts';
import { m_wars_pub_notice_tos } from '../wars/warsMessages.ts';
import { WarManorIns } from './view/WarManorIns.ts';
import { WarDataCenter } from './WarDataCenter.ts';

const demo = useDemoWorld();
const war = () => WarDataCenter.instance;

test('whoever founds a legion leaves the land of his old one behind, and is known by his new name', () => {
  const game = demo.enter();
  const { families } = WarState.of(GameConst.MATCH_TYPE_WAR);
  const { RED_BOX, RED_CITY, RED_SPECIALTY } = WarDataCenter;
  // Turns three counts into yes or no, since the test asks whether the points show and not how
  // much they count.
  const dots = () =>
    [RED_BOX, RED_CITY, RED_SPECIALTY].map((id) => RedPointMgr.ins.getRedNum(PanelEventConstants.WAR, id) > 0);
  game.server.push(...deliver(game.player, [boxPrice]));
  war().isSpecialtyRed = true;
  game.raise(ModuleCommand.OPEN_WAR_DIALOG);
  game.closeDialogs();
  expect([war().family_citys.length > 0, dots()]).toEqual([true, [true, true, true]]);
  FamilyDataCenter.instance.m_family_leave_tos();
  game.stage.wait(50);
  expect([war().family_citys, dots()]).toEqual([[], [false, false, false]]);
  FamilyDataCenter.instance.m_family_create_tos('桃园会', '桃', '兴汉', true, 0, 0);
  game.stage.wait(50);
  expect(families.get(DataCenter.myFamilyId)?.family_name).toBe('桃园会');
  const leaders = () => {
    const { nation, legion } = warriorOf(game.player);
    const armies = [...nation.war.armies.values()].filter((army) => army.legion === legion);
    // One role can lead several armies, so the set leaves each leader once.
    return [...new Set(armies.map(({ leader }) => leader.role_id))];
  };
  expect(leaders()).toEqual([game.player.id]);
  const { legions } = serverOf(game.player);
  // The legion just founded is the last in the server's list. The new member comes from those with
  // `family_id` 0, and his armies are looked for after the war dialog was opened again.
  legions.at(-1)!.add(memberOf(others.find(({ family_id }) => family_id === 0)!));
  game.raise(ModuleCommand.OPEN_WAR_DIALOG);
  game.closeDialogs();
  expect(leaders()).toHaveLength(2);
});

test('who sees the week of the legions’ land end is shown the new list, even if the new day still brings the old one', () => {
  const game = demo.enter();
  const askedBy = (time: string) => {
    DataCenter.serverTimeSeconds = new Date(time).getTime() / 1000;
    game.stage.wait(400);
    // This is the total sent so far, not the number sent in this step, so later results are
    // compared with `before`.
    return game.server.sent(m_ranking_list_tos).length;
  };
  game.raise(ModuleCommand.OPEN_WAR_UNIFY_DIALOG);
  askedBy('2026-06-14 23:59:58');
  const before = askedBy('2026-06-15 00:00:01');
  game.server.push(new m_change_day_toc());
  // The array's elements run from left to right, so the clock goes from second 2 to second 6. One
  // more request is due at each of the two, after the message of the new day.
  expect([askedBy('2026-06-15 00:00:02'), askedBy('2026-06-15 00:00:06')]).toEqual([before + 1, before + 2]);
});

test('on merged servers, the territory counts down to the day that it names', () => {
  const game = demo.enter();
  const daysAgo = (days: number) => roleState.serverTimeSeconds - days * 86_400;
  // The day counts from the original opening: 11 days ago makes today day 12, so day 14 is 2 days
  // off. Counted from `opened_time`, today would be day 2.
  Object.assign(DataCenter.roleChoseInfo!, { opened_time: daysAgo(1), original_opened_time: daysAgo(11) });
  DataCenter.clearOpenedDays();
  game.raise(ModuleCommand.OPEN_WAR_DIALOG);
  expect(game.texts.join()).toMatch(/攻城开服第14天解锁.*2天后开放/);
  // The countdown runs to the start of that day. Part of today is gone, so one full day and some
  // hours remain.
  expect(game.texts.join()).toMatch(/,1天\d\d时/);
});

test('who waits for the day on which legions fight for cities finds it begin', () => {
  const game = demo.enter();
  const openFor = (days: number) => {
    // The opening day is day 1: for day 14 the server must have opened 13 days ago.
    const opened = roleState.serverTimeSeconds - (days - 1) * 86_400;
    Object.assign(DataCenter.roleChoseInfo!, { opened_time: opened, original_opened_time: opened });
    DataCenter.clearOpenedDays();
  };
  openFor(13);
  game.raise(ModuleCommand.OPEN_WAR_DIALOG);
  expect(game.texts).not.toContain('城池集结');
  openFor(14);
  game.raise(ModuleCommand.CHANGE_DAY);
  game.stage.wait(100);
  expect(game.texts).toContain('城池集结');
  expect(game.findAll(WarManorIns)).toHaveLength(1);
});

test('an order for a city goes out once, however often it is pressed on a slow line', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_FAMILY_NOTICE_DIALOG, { cityid: wancheng, war_type: GameConst.MATCH_TYPE_WAR });
  // The answer takes 700 ms, so the second press falls before it. The wait of 1000 ms then lets it
  // arrive.
  game.server.delayMs = 700;
  for (let press = 0; press < 2; press++) game.tapOn('发 布');
  game.stage.wait(1000);
  expect(game.server.sent(m_wars_pub_notice_tos)).toHaveLength(1);
  expect(game.texts).not.toContain('发 布');
  game.server.delayMs = 0;
});

test('the legion’s order for a city holds without a word, until it is withdrawn', () => {
  const game = demo.enter();
  const war_type = GameConst.MATCH_TYPE_WAR;
  const isFocus = () => WarState.of(war_type).city(wancheng)?.is_focus;
  game.raise(ModuleCommand.OPEN_FAMILY_NOTICE_DIALOG, { cityid: wancheng, war_type });
  game.tapOn('发 布');
  game.stage.wait(100);
  expect(isFocus()).toBe(true);
  war().m_wars_operate_tos_req(WarCodes.TYPE_NOT_NOTICE, wancheng);
  game.stage.wait(100);
  expect(isFocus()).toBe(false);
});
