/*
 * Casts souls in a demo game and compares the stored state, the dialog and the red points. The
 * demo's first soul starts at stage 1 with seven of nine slots cast, so two casts close the ring
 * and a third begins the next. Waits are chosen around the flare of 600 ms: shorter ones look at
 * the ring as it was, longer ones at the ring as it is. Some cases push server answers or set the
 * state directly to reach situations that would take many casts.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import { p_casting_info } from '#core/net/sharedRecords';
import { roleState } from '#core/roleState';
import { soulIron } from '#demo/world/heroes/heroMaterials';
import { gain } from '#demo/world/items/items';
import { HeroDataCenter } from '#modules/heroes/hero/HeroDataCenter';
import { useDemoWorld } from '#test/demoGame';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { CastingSoulDataCenter } from './CastingSoulDataCenter.ts';
import { m_casting_soul_upgrade_toc } from './castingSoulMessages.ts';
import { CastingSoulDialog } from './dialog/CastingSoulDialog.ts';

const demo = useDemoWorld();
/**
 * A function, because the instance belongs to the role and is asked for only after a game has been
 * entered.
 */
const souls = () => CastingSoulDataCenter.instance;
const fightOfFirst = () => HeroDataCenter.instance.hero_list[0].fight;

test('a full ring makes the soul’s skill stronger and begins the next one', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_CASTING_SOUL_DIALOG);
  // The same object serves for the checks after the casts, since an upgrade changes it in place.
  const info = souls().getCastingInfo(1);
  /** What the first hero's attributes have besides the sum of the slots. */
  const others = () => {
    const sums = new Map(
      souls()
        .getAttrBySoulId(1)
        .map(({ attrKey, val }) => [attrKey, val]),
    );
    const { hp, attack } = fightOfFirst();
    return { hp: hp - sums.get('hp')!, attack: attack - sums.get('attack')! };
  };
  const before = others();
  expect([info.stage, info.slot, souls().skillLevelOf(info)]).toEqual([1, 7, 0]);
  for (let slot = 0; slot < 2; slot++) {
    game.tapOn('激 活');
    // Within the flare, so the second cast also still shows the first stage although the second
    // has begun.
    game.stage.wait(200);
    // The new slot flares up first.
    expect(game.texts).toContain('第一阶');
    // Together with the 200 ms before, this is longer than the flare, so each round ends with the
    // real state on show.
    game.stage.wait(800);
  }
  expect([info.stage, info.slot, souls().skillLevelOf(info)]).toEqual([2, 0, 1]);
  expect(game.texts).toEqual(expect.arrayContaining(['第二阶', '1级']));
  // The slots' own share is taken off again. What remains has grown by the skill alone: attack by
  // the amount in its description, and hp not at all.
  const { hp, attack } = others();
  expect(hp).toBe(before.hp);
  expect(game.texts.join()).toContain(`全体武将攻击提升${attack - before.attack}。`);
});

test('the sum of all souls says whom it helps', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_CASTING_SOUL_DIALOG);
  game.tapOn('总属性');
  expect(game.texts).toEqual(expect.arrayContaining(['铸魂总属性', '加成对所有武将有效']));
});

test('the last ring stays full: its level shows, and nothing more is offered', () => {
  const game = demo.enter();
  // Jumps to the end of the last stage: six full rings make skill level 6.
  Object.assign(souls().getCastingInfo(1), new p_casting_info({ soul_id: 1, stage: 6, slot: 9 }));
  // The state was set without a message, so the red point has to be counted by hand.
  souls().checkRedPoint();
  game.raise(ModuleCommand.OPEN_CASTING_SOUL_DIALOG);
  game.tapOn('破军');
  expect(game.texts).toEqual(expect.arrayContaining(['已满级', '6级']));
  expect(RedPointMgr.ins.getRedNum(id.CASTING_SOUL, 1)).toBe(0);
  // The last ring is full: there is no next stage.
  expect(souls().getAttrBySoulId(1, true)).toEqual(souls().getAttrBySoulId(1));
});

test('whoever has turned to another soul sees no slot of it flare up', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_CASTING_SOUL_DIALOG);
  const flare = vi.spyOn(game.findAll(CastingSoulDialog)[0], 'ShowEffectCenter');
  // The same answer for soul 1 arrives twice: first while another soul is shown, then while its
  // own ring is.
  const flares = ['贪狼', '破军'].map((soul) => {
    game.tapOn(soul);
    // Drops the calls of the round before and of the change of tab, so that only effects caused by
    // the answer are counted.
    flare.mockClear();
    game.server.push(new m_casting_soul_upgrade_toc({ soul_id: 1, new_stage: 1, new_slot: 8 }));
    game.stage.wait(100);
    return flare.mock.calls.filter(([name]) => name === 'zq_shengji1').length;
  });
  expect(flares).toEqual([0, 1]);
});

test('whoever casts on quickly sees one slot after the other flare up', () => {
  const game = demo.enter();
  // Enough material for all three casts, so that none is refused.
  game.server.push(gain(game.player, soulIron, 500));
  game.raise(ModuleCommand.OPEN_CASTING_SOUL_DIALOG);
  const [dialog] = game.findAll(CastingSoulDialog) as [CastingSoulDialog];
  // Slots 6 and 7 are cast from the start, 8 and 9 are about to be, and slot 1 shows when the ring
  // turns over to the next stage.
  const ring = [dialog.slotItem6, dialog.slotItem7, dialog.slotItem8, dialog.slotItem9, dialog.slotItem1];
  const flare = vi.spyOn(dialog, 'ShowEffectCenter');
  const prices: number[] = [];
  const locks = [1, 2, 3].map(() => {
    // The last two of a ring, and the first one of the next.
    game.stage.tap(dialog.activeBtn);
    // Shorter than the flare, so each further tap comes while the slot before is still flaring up.
    game.stage.wait(350);
    prices.push(dialog.costItem.expend);
    return ring.map(({ lockIcon }) => lockIcon.visible);
  });
  const flares = flare.mock.calls.flatMap(([name, slot]) => (name === 'zq_shengji1' ? [slot] : []));
  expect(flares).toEqual([dialog.slotItem8, dialog.slotItem9, dialog.slotItem1]);
  // What the next tap takes.
  expect(prices).toEqual([13, 9, 10]);
  // Each row is the ring before its latest cast: first 8 and 9 are locked, then just 9, and at
  // last the whole new ring, as slot 1 of stage 2 is still flaring up.
  expect(locks).toEqual([
    [false, false, true, true, false],
    [false, false, false, true, false],
    [true, true, true, true, true],
  ]);
});

test('a slot that opens on a day of the server calls at midnight', () => {
  const game = demo.enter();
  const info = souls().getCastingInfo(1);
  // The next slot to cast, whose opening day decides about the red point.
  const slot = CastingSoulDataCenter.slotsOf(info)[info.slot];
  const day = vi.spyOn(roleState, 'originalOpenedDay', 'get').mockReturnValue(4);
  const before = slot.open_day;
  slot.open_day = 5;
  // The row is shared configuration; it gets its day back even when an expectation fails, so that
  // other tests find it unchanged.
  onTestFinished(() => {
    slot.open_day = before;
  });
  souls().checkRedPoint();
  const reds = [4, 5].map((today) => {
    // The day is set before the event, as the recount reads it then: day 4 is too early for a slot
    // of day 5, and day 5 is enough.
    day.mockReturnValue(today);
    game.raise(ModuleCommand.CHANGE_DAY);
    return RedPointMgr.ins.getRedNum(id.CASTING_SOUL, 1);
  });
  expect(reds).toEqual([0, 1]);
});
