/*
 * Plays the comparison through the demo world: from another player's info to the table of systems,
 * then to the details of one system.
 */
import { expect, test } from 'vitest';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { others } from '#demo/world/others';
import { useDemoWorld } from '#test/demoGame';
import { TipsUtil } from '#ui/TipsUtil';

const demo = useDemoWorld();

test('another player is compared system by system, and each leads to its details', () => {
  const game = demo.enter();
  TipsUtil.openRoleOtherInfo(others[0]!.role_id);
  game.raise(ModuleCommand.GUIDE_CHECK);
  game.tapOn('战力对比');
  for (const system of ['武将', '装备', '神兵', '坐骑', '战魂']) expect(game.texts).toContain(system);
  game.raise(ModuleCommand.REQUEST_POWER_COMPARE_SINGLE, 1);
  expect(game.texts).toContain('武将对比');
  // The pattern matches texts that are nothing but a number and 级, and at least seven of them must
  // show.
  expect(game.texts.filter((text) => /^\d+级$/.test(text)).length).toBeGreaterThan(6);
});
