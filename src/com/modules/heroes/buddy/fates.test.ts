/*
 * Plays through the fates in the demo world: red points, activation, raising the level, the queue
 * of celebrations and the room for attributes. Most steps go through messages or taps and then
 * check the stored data or the texts on screen. The expected values lean on the demo world's
 * heroes, scores and tables, so a change there can break a test.
 */
import { expect, onTestFinished, test } from 'vitest';
import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import { send } from '#core/net/send';
import { chipOf } from '#demo/world/items/chips';
import { ScrollBar } from '#engine/ui/ScrollBar';
import { GoodsManager } from '#modules/items/bag/GoodsManager';
import { m_item_compose_tos } from '#modules/items/goods/goodsMessages';
import { DataCenter } from '#modules/start/login/DataCenter';
import { useDemoWorld } from '#test/demoGame';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { HeroDataCenter } from '../hero/HeroDataCenter.ts';
import { m_hero_recycle_toc } from '../hero/heroMessages.ts';
import { BuddyDataCenter, FateWork } from './BuddyDataCenter.ts';
import { FateState } from './BuddyVo.ts';
import { m_buddy_operate_toc } from './buddyMessages.ts';
import { BuddyActiveDialog } from './dialog/BuddyActiveDialog.ts';
import { BuddyDialog } from './dialog/BuddyDialog.ts';

const demo = useDemoWorld();

const guoJia = 140801;
const hint = '拥有以下武将可激活该缘分属性';
/**
 * The `!` hides a missing name from the compiler; a misspelt one fails at the first use of the
 * result.
 */
const fateNamed = (name: string) => BuddyDataCenter.instance.fates.find(({ cfg }) => cfg.name === name)!;

test('fates that wait are marked from the first moment on, until a hero of theirs leaves', () => {
  const game = demo.enter();
  game.stage.wait(100);
  const ready = BuddyDataCenter.instance.fates.filter(({ activetType }) => activetType === FateState.Ready);
  const { COLOR_3, COLOR_4, COLOR_5 } = BuddyDataCenter;
  const marks = () => [COLOR_3, COLOR_4, COLOR_5].map((color) => RedPointMgr.ins.getRedNum(id.BUDDY, color));
  // In the demo world the waiting fates are all of colour 3, hence the two zeros.
  expect(marks()).toEqual([ready.length, 0, 0]);
  const { hero_id } = HeroDataCenter.instance.getHeroByTypeId(ready[0].heroTypes[0])!;
  // No message about fates is sent here, so the marks must be counted anew because of the hero
  // alone.
  game.server.push(new m_hero_recycle_toc({ hero_id }));
  game.stage.wait(100);
  // `ready` is a filtered copy and keeps its old length. The result is lower by exactly one only
  // if the hero belongs to no other waiting fate.
  expect(marks()).toEqual([ready.length - 1, 0, 0]);
});

test('the last hero fulfils a fate, which makes all heroes stronger once it is activated', () => {
  const game = demo.enter();
  // This object stays valid for the whole test, because `setInfo` builds the map of fates once and
  // later only changes what is in it.
  const fate = fateNamed('奇谋百出');
  expect([fate.activetType, fate.difNum, fate.attr]).toEqual([FateState.Incomplete, 1, []]);
  game.raise(ModuleCommand.OPEN_ONE_BUDDY_DIALOG, guoJia);
  expect(game.texts).toContain(hint);
  game.closeDialogs();
  const [chips] = GoodsManager.instance.GetGoodsByTypeId(chipOf(guoJia))!;
  // The missing hero is made from his chips, which takes `difNum` from 1 to 0 and the fate from
  // `Incomplete` to `Ready`.
  send(new m_item_compose_tos({ compose_type: 1, compose_cnt: 1, goods_ids: [chips.oid] }));
  game.server.finish();
  game.closeDialogs();
  expect(fate.activetType).toBe(FateState.Ready);

  const [hero] = HeroDataCenter.instance.hero_list;
  // The numbers are copied out before the activation; the hero is looked up again afterwards to
  // compare.
  const before = { attack: hero.fight.attack, power: DataCenter.myPower };
  game.raise(ModuleCommand.OPEN_ONE_BUDDY_DIALOG, guoJia);
  expect(game.texts).not.toContain(hint);
  game.tapOn('激 活');
  game.stage.wait(500);
  expect(game.texts).toEqual(expect.arrayContaining(['激活缘分：奇谋百出', '缘分属性']));
  const gained = fate.attr.find(({ attrKey }) => attrKey === 'attack')!.val;
  expect(HeroDataCenter.instance.getHero(hero.hero_id)!.fight.attack - before.attack).toBe(gained);
  expect(DataCenter.myPower).toBeGreaterThan(before.power);
});

test('the level rises as far as the score reaches, and its button is marked as long', () => {
  const game = demo.enter();
  const fates = BuddyDataCenter.instance;
  game.raise(ModuleCommand.OPEN_BUDDY_DIALOG);
  // The test counts on one level for each 40 points: a score of 100 would mean two taps.
  const levels = Math.floor(fates.score / 40);
  for (let level = 0; level < levels; level++) game.tapOn('升 级');
  expect([fates.level, fates.canRaiseLevel]).toEqual([levels, false]);
  // One tap more than the score allows still gets a reply, which is the text expected below.
  game.tapOn('升 级');
  expect(game.texts).toContain('缘分评分不足');
});

test('fates that are activated one after the other on a slow line are all celebrated, each in its turn', () => {
  const game = demo.enter();
  const [first, second] = BuddyDataCenter.instance.fates;
  for (const { cfg } of [first, second]) {
    // The answers come without any request, the second while the first celebration is still open.
    game.answer(new m_buddy_operate_toc({ op_type: FateWork.Activate, buddy_id: cfg.id }));
    game.stage.wait(300);
  }
  expect(game.texts).toContain(`激活缘分：${first.cfg.name}`);
  // Closing the first dialog is what lets the second appear; after the second is closed none may
  // be left.
  game.findAll(BuddyActiveDialog)[0].close();
  game.stage.wait(500);
  expect(game.texts).toContain(`激活缘分：${second.cfg.name}`);
  game.findAll(BuddyActiveDialog)[0].close();
  game.stage.wait(500);
  expect(game.findAll(BuddyActiveDialog)).toEqual([]);
});

test('a fate and the level may each give four attributes: all of them show at once', () => {
  const game = demo.enter();
  const [fate] = BuddyDataCenter.instance.fates;
  const rows: object[] = [fate.cfg, ...ConfigManager.cfg_buddy_levelCache.values()];
  // `Object.assign` cannot remove a key. The defaults stand before `...row`, so that a row lacking
  // some of the four keys has them overwritten again at the end.
  const before = rows.map((row) => ({ attr_1: '', attr_2: '', attr_3: '', attr_4: '', ...row }));
  // Registered before the rows change, so that the shared config is restored even if an
  // expectation fails.
  onTestFinished(() => rows.forEach((row, place) => void Object.assign(row, before[place])));
  for (const row of rows) Object.assign(row, { attr_1: '11|10', attr_2: '12|10', attr_3: '13|10', attr_4: '14|10' });
  game.raise(ModuleCommand.OPEN_BUDDY_DIALOG);
  game.raise(ModuleCommand.OPEN_ACTIVE_BUDDY_DIALOG, fate.buddyId);
  const lists = [...game.findAll(BuddyDialog), ...game.findAll(BuddyActiveDialog)].map(({ attrView }) => attrView);
  // Two values are expected, so this also proves that both dialogs are open. A scroll bar in
  // either list would mean that four attributes do not fit.
  expect(lists.map(({ children }) => children.some((child) => child instanceof ScrollBar))).toEqual([false, false]);
});
