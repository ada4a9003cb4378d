import { expect, test } from 'vitest';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import { p_casting_info } from '#core/net/sharedRecords';
import { HeroDataCenter } from '#modules/heroes/hero/HeroDataCenter';
import { useDemoWorld } from '#test/demoGame';
import { RedPointMgr } from '#ui/RedPointMgr';
import { CastingSoulDataCenter } from './CastingSoulDataCenter.ts';

const demo = useDemoWorld();
const souls = () => CastingSoulDataCenter.instance;
const hpOfFirst = () => HeroDataCenter.instance.hero_list[0]!.fight.hp;

test('a full ring makes the soul’s skill stronger and begins the next one', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_CASTING_SOUL_DIALOG);
  const info = souls().getCastingInfo(1);
  const sum = () =>
    souls()
      .getAttrBySoulId(1)
      .find(({ attrKey }) => attrKey === 'hp')!.val;
  const before = { hp: hpOfFirst(), sum: sum() };
  expect([info.stage, info.slot, souls().skillLevelOf(info)]).toEqual([1, 7, 0]);
  for (let slot = 0; slot < 2; slot++) {
    game.tapOn('激 活');
    game.stage.wait(1000);
  }
  expect([info.stage, info.slot, souls().skillLevelOf(info)]).toEqual([2, 0, 1]);
  expect(game.texts).toEqual(expect.arrayContaining(['第二阶', '1级']));
  expect(hpOfFirst() - before.hp).toBe(sum() - before.sum);
});

test('the last ring stays full: its level shows, and nothing more is offered', () => {
  const game = demo.enter();
  Object.assign(souls().getCastingInfo(1), new p_casting_info({ soul_id: 1, stage: 6, slot: 9 }));
  souls().checkRedPoint();
  game.raise(ModuleCommand.OPEN_CASTING_SOUL_DIALOG);
  expect(game.texts).toEqual(expect.arrayContaining(['已满级', '6级']));
  expect(RedPointMgr.ins.getRedNum(id.CASTING_SOUL, 1)).toBe(0);
  // The next one could only be a seventh ring.
  expect(souls().getAttrBySoulId(1, true)).toEqual(souls().getAttrBySoulId(1));
});
