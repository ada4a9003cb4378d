/*
 * Plays the war soul dialogs in the demo game, from unlocking a place through levels and stars to
 * washing its skill. The tests enter the demo world, open dialogs by raising module commands, tap
 * buttons by their labels, and judge by the texts on screen or by the soul's data. Messages pushed
 * from the demo server, delayed answers and a cut line stand for what the network can do in
 * between. Many expectations rest on the demo player's state, such as hero 1 having places 1 and 2
 * open and place 3 locked.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import { ConfigManager } from '#core/config/ConfigManager';
import { goodsCell } from '#core/config/cells';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { p_goods, p_hero_soul, p_hero_soul_slot } from '#core/net/sharedRecords';
import { SystemAccess } from '#core/SystemAccess';
import { gain } from '#demo/world/items/items';
import { others } from '#demo/world/others';
import { heroesOf } from '#demo/world/people/profile';
import { middleOf } from '#engine/display/middleOf';
import { engine } from '#engine/Engine';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { useDemoWorld } from '#test/demoGame';
import { TabPageWItem } from '#ui/tabs/TabPageWItem';
import { HeroDataCenter } from '../hero/HeroDataCenter.ts';
import { HeroDebrisItemView } from '../hero/HeroDebrisItemView.ts';
import { m_hero_update_list_toc } from '../hero/heroMessages.ts';
import { HeroFightSoulEquipSlotListView } from '../hero/view/HeroFightSoulEquipSlotListView.ts';
import { EHeroSoulOptionType, HeroSoulDataCenter } from './HeroSoulDataCenter.ts';
import { m_hero_soul2_info_toc, m_hero_soul2_op_toc, m_hero_soul2_op_tos } from './heroSoulMessages.ts';
import { HeroSoulSubLvUpView } from './view/HeroSoulSubLvUpView.ts';
import { HeroSoulSubStarUpView } from './view/HeroSoulSubStarUpView.ts';

const demo = useDemoWorld();
/**
 * A `HeroSoulEquipVO` fixes its lock state when it is built, so the tests look a soul up again to
 * see what a step has changed.
 */
const soul = (heroId: number, slot: number) => HeroSoulDataCenter.instance.getMyHeroSoulVoBySlotIndex(heroId, slot)!;
/**
 * Without this flag the strength dialog shows no red points and offers no drawn skill.
 */
const own = { isMyHeroAndShowOperateBtn: true };

test('a soul is unlocked with chips that the player chooses, then raised', () => {
  const game = demo.enter();
  const place = soul(1, 3);
  expect([place.isUnlock, HeroSoulDataCenter.instance.isHeroSoulCanUnlock(place)]).toEqual([false, true]);
  game.raise(ModuleCommand.OPEN_HERO_SOUL_SLOT_UNLOCK_DIALOG, place);
  // No chip is chosen yet: this tap must only bring the request for chips and leave the dialog
  // open for the second try.
  game.tapOn('确 定');
  expect(game.texts).toContain('请选择碎片!');
  game.tap(game.findAll(HeroDebrisItemView)[0]);
  game.tapOn('确 定');
  expect([soul(1, 3).isUnlock, soul(1, 3).level]).toEqual([true, 1]);

  game.raise(ModuleCommand.OPEN_HERO_SOUL_STRENGTH_DIALOG, [soul(1, 3), own]);
  game.tapOn('升 级');
  // The soul has risen from level 1 to 2, and the page shows the next level beside it.
  expect(game.texts).toEqual(expect.arrayContaining(['2级', '3级']));
});

test('a grown soul that can only get another star opens at its stars', () => {
  const game = demo.enter();
  const { slotInfo, cfgHeroSoulStar } = soul(1, 1);
  // Writes into the soul's record itself, not into a copy; the test relies on the soul looked up
  // again below having this level too.
  slotInfo!.level = ConfigManager.getHeroSoulUpgradeMaxLevel(1);
  const cost = goodsCell(cfgHeroSoulStar!.cost_1)!;
  game.server.push(gain(game.player, cost.typeId, cost.num));
  game.raise(ModuleCommand.OPEN_HERO_SOUL_STRENGTH_DIALOG, [soul(1, 1), own]);
  // No level is left to gain and the star can be paid for, so `calls` is [false, true];
  // `indexOf(true)` gives 1, the place of the star tab.
  expect(game.findAll(HeroSoulSubStarUpView)).toHaveLength(1);
});

test('a held button raises a soul on and on', () => {
  const game = demo.enter();
  const { level } = soul(1, 1);
  const cost = goodsCell(ConfigManager.get_cfg_hero_soul2_level(1, level)!.cost_1)!;
  // Ten times the price of the present level, so that the raises below don't stop for want of
  // goods.
  game.server.push(gain(game.player, cost.typeId, 10 * cost.num));
  game.raise(ModuleCommand.OPEN_HERO_SOUL_STRENGTH_DIALOG, [soul(1, 1), own]);
  const { x, y } = middleOf(game.findAll(HeroSoulSubLvUpView)[0].btn);
  engine.pointer.down(x, y, 0, true);
  // The waits add up: the soul is looked at 400, 600 and 900 ms after the press, and must have
  // gained 0, 1 and 2 levels by then.
  const levels = [400, 200, 300].map((ms) => {
    game.stage.wait(ms);
    return soul(1, 1).level - level;
  });
  engine.pointer.up(x, y);
  expect(levels).toEqual([0, 1, 2]);
});

test('a place that is open is offered no more, though the answer was lost with the line', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_HERO_SOUL_SLOT_UNLOCK_DIALOG, soul(1, 3));
  const { unlock: op_type } = EHeroSoulOptionType;
  // A late answer about another hero, whose place the player has unlocked before.
  game.server.push(new m_hero_soul2_op_toc({ op_type, hero_id: 2, slot: 3 }));
  // The dialog stays, as hero 2 isn't the one it was opened for and place 3 of hero 1 is still
  // locked.
  expect(game.texts).toContain('解锁消耗');
  // This is no answer to an unlocking, only the hero's new record. Its list holds 3, which is what
  // the dialog finds when it looks the soul up again.
  game.server.push(
    new m_hero_soul2_info_toc({ hero_souls: [new p_hero_soul({ hero_id: 1, unlock_list: [1, 2, 3] })] }),
  );
  game.stage.wait(100);
  expect(game.texts).not.toContain('解锁消耗');
});

test('other lords have no souls that their level doesn’t open yet', () => {
  demo.enter();
  // Read through hero 1, so these are the levels that the table gives for his career.
  const levelOf = (slot: number) => soul(1, slot).cfgHeroSoul!.unlock_lv;
  const opened = others.map((lord) => {
    const souls = heroesOf(lord).flatMap(({ hero_soul }) => hero_soul.unlock_list);
    // What is left above the highest place: a lord of level 60 with places from levels 40 and 50
    // has 10 to spare. The 0 keeps the sum valid for a lord without souls.
    return lord.level - Math.max(0, ...souls.map(levelOf));
  });
  expect(Math.min(...opened)).toBeGreaterThanOrEqual(0);
});

test('the page of souls has a red point only when they can be strengthened already', () => {
  const game = demo.enter();
  // Closes the dialogs again, so that the next call builds the tabs anew. A missing tab or point
  // counts as not red.
  const isCalling = () => {
    game.raise(ModuleCommand.OPEN_HERO_IFNO_DIALOG, { hero: HeroDataCenter.instance.getHero(1), type_id: 0 });
    const [page] = game.findAll(TabPageWItem).slice(HeroDataCenter.TAB_FIGHT_SOUL);
    const isRed = page?.getChildByName('redPoint')?.visible ?? false;
    game.closeDialogs();
    return isRed;
  };
  expect(isCalling()).toBe(true);
  const { HERO_SOUL } = PanelEventConstants;
  // Page 1 of the souls counts as closed and everything else as open, so the soul page itself can
  // still be reached.
  const opening = vi.spyOn(SystemAccess, 'isOpen').mockImplementation((id, page) => id !== HERO_SOUL || page !== 1);
  // Runs even if an expectation fails, so the replaced method can't leak into other tests.
  onTestFinished(() => opening.mockRestore());
  expect(isCalling()).toBe(false);
});

test('a page that opens later is refused with its reason', () => {
  const game = demo.enter();
  const reason = '主公90级开启战魂洗炼';
  const why = vi
    .spyOn(SystemAccess, 'getSysOpenDesc')
    .mockImplementation((id, page) => (id === PanelEventConstants.HERO_SOUL && page?.childId === 3 ? reason : ''));
  onTestFinished(() => why.mockRestore());
  game.raise(ModuleCommand.OPEN_HERO_SOUL_STRENGTH_DIALOG, [soul(1, 2), own]);
  game.tapOn('战魂洗炼');
  // The button for levels is still there: the refused tap has left the first page open.
  expect(game.texts).toEqual(expect.arrayContaining([reason, '升 级']));
});

test('what the shop sells for a soul can be had beside it, until the soul has grown up', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_HERO_SOUL_STRENGTH_DIALOG, [soul(1, 2), own]);
  expect(game.texts).toContain('12元');
  // Takes the slots out and keeps the other fields, so the new record differs from the old one in
  // nothing but the levels.
  const { soul_slots, ...record } = HeroSoulDataCenter.instance.get_p_hero_soul(1)!;
  const grown = soul_slots.map((one) => new p_hero_soul_slot({ ...one, level: 20 }));
  game.server.push(new m_hero_soul2_info_toc({ hero_souls: [new p_hero_soul({ ...record, soul_slots: grown })] }));
  game.stage.wait(100);
  expect(game.texts).toContain('已满级');
  expect(game.texts).not.toContain('12元');
});

test('of two heroes of a type, the one that was chosen grows', () => {
  const game = demo.enter();
  const [first] = HeroDataCenter.instance.hero_list;
  // The copy shares the prototype, so methods and getters work on it as on the first hero; among
  // its own fields only the id differs.
  const twin = Object.assign(Object.create(Object.getPrototypeOf(first)), first, { hero_id: 99 });
  game.server.push(new m_hero_update_list_toc({ update_type: 1, hero_list: [twin] }));
  const { level } = soul(1, 1);
  game.raise(ModuleCommand.OPEN_HERO_SOUL_STRENGTH_DIALOG, [soul(1, 1), own]);
  game.tapOn('升 级');
  // A hero without a soul in the place counts as level 0, which is what the twin must still show.
  expect([soul(1, 1).level, soul(99, 1).level]).toEqual([level + 1, 0]);
});

test('a washed skill is taken, or another one is drawn; the first soul keeps its own', () => {
  const game = demo.enter();
  const before = soul(1, 2).skillVo.skillId;
  game.raise(ModuleCommand.OPEN_HERO_SOUL_STRENGTH_DIALOG, [soul(1, 2), own]);
  game.tapOn('战魂洗炼');
  game.tapOn('洗 炼');
  game.tapOn('继续洗炼');
  // Drawing again replaces only the offer. The soul keeps its own skill until the player taps the
  // button to replace it.
  expect(soul(1, 2).skillVo.skillId).toBe(before);
  game.tapOn('替 换');
  expect(soul(1, 2).skillVo.skillId).not.toBe(before);
  expect(game.texts).not.toContain('洗炼结果');
});

test('while another skill is being drawn, it can’t be taken unseen', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_HERO_SOUL_STRENGTH_DIALOG, [soul(1, 2), own]);
  game.tapOn('战魂洗炼');
  game.tapOn('洗 炼');
  const before = soul(1, 2).skillVo.skillId;
  // Holds back the answer to the next drawing, so the tap on the replace button falls while
  // `isDrawing` is set and must send nothing.
  game.server.delayMs = 1000;
  game.tapOn('继续洗炼');
  game.tapOn('替 换');
  game.server.delayMs = 0;
  // The held answer arrives now and opens the dialog again with the new skill, which clears
  // `isDrawing`. The same tap works from here on.
  game.stage.wait(1000);
  expect(soul(1, 2).skillVo.skillId).toBe(before);
  game.tapOn('替 换');
  expect(soul(1, 2).skillVo.skillId).not.toBe(before);
});

test('a skill that arrives while the player is asked whether to leave is shown before it can be lost', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_HERO_SOUL_STRENGTH_DIALOG, [soul(1, 2), own]);
  game.tapOn('战魂洗炼');
  game.tapOn('洗 炼');
  // The answer needs 4000 ms. The player is asked after 1500, and the wait of another 4000 brings
  // the new skill while the question is still open.
  game.server.delayMs = 4000;
  game.tapOn('继续洗炼');
  game.stage.wait(1500);
  game.stage.tapAt(360, 60);
  expect(game.texts).toContain('离开后新技能将会消失，是否放弃？');
  game.stage.wait(4000);
  // This consent was given for the earlier offer, so it must not throw away the one that has come
  // since.
  game.tapOn('确 认');
  expect(game.texts).toContain('洗炼结果');
  game.server.loseAnswers();
});

test.for([
  ['替 换', 'is not offered again'],
  ['继续洗炼', 'is not replaced by one that the player hasn’t seen'],
] as const)('a washed skill whose answer to "%s" is lost with the line %s', ([choice]) => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_HERO_SOUL_STRENGTH_DIALOG, [soul(1, 2), own]);
  game.tapOn('战魂洗炼');
  game.tapOn('洗 炼');
  // From here on the server leaves soul operations unanswered, as if the answers were lost.
  game.server.answer(m_hero_soul2_op_tos, () => undefined);
  game.tapOn(choice);
  expect(game.texts).toContain('洗炼结果');
  game.cutLine();
  // A pending drawing closes the dialog as soon as the line is cut. After a replacement it stays
  // until a new record shows that the soul has the skill.
  if (choice === '替 换') {
    const { soul_slots, ...record } = HeroSoulDataCenter.instance.get_p_hero_soul(1)!;
    // `isTaken` compares the ids, so this has to be the very skill that the washing has offered.
    const taught = soul_slots.map((one) => new p_hero_soul_slot({ ...one, skill_id: 900_001 }));
    game.server.push(new m_hero_soul2_info_toc({ hero_souls: [new p_hero_soul({ ...record, soul_slots: taught })] }));
  }
  expect(game.texts).not.toContain('洗炼结果');
});

test('a washed skill that is paid for waits for the player’s choice, whatever has kept him from it', () => {
  const game = demo.enter();
  const isOffered = () => game.texts.includes('洗炼结果');
  const open = () => game.raise(ModuleCommand.OPEN_HERO_SOUL_STRENGTH_DIALOG, [soul(1, 2), own]);
  // Returns whether the skill is offered right after the reload, and whether it is once the
  // strength dialog is open.
  const comeBack = () => {
    game.stage.wait(1000);
    game.reload();
    const isEarly = isOffered();
    open();
    return [isEarly, isOffered()];
  };
  open();
  game.tapOn('战魂洗炼');
  game.cutLineDuring(() => game.tapOn('洗 炼'));
  game.stage.wait(1000);
  // The reload alone must not bring the offer up; opening the dialog does. The first value is read
  // before `comeBack` runs, as array elements are evaluated in order.
  expect([isOffered(), comeBack()]).toEqual([true, [false, true]]);
  game.stage.wait(1000);
  game.stage.tapAt(360, 60);
  game.tapOn('确 认');
  // Leaving with consent ends the offer for good, so not even opening the soul again brings it
  // back.
  expect(comeBack()).toEqual([false, false]);
});

test('a skill that comes with a star is shown beside the new star', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_HERO_SOUL_STRENGTH_DIALOG, [soul(1, 2), own]);
  game.tapOn('战魂升星');
  game.tapOn('升 星');
  expect(game.texts).toEqual(expect.arrayContaining(['升星成功', '不替换', '4星']));
  game.tapOn('不替换');
  // Hero 4711 is no longer there, so his new skill isn't offered.
  const { xilian: op_type } = EHeroSoulOptionType;
  game.server.push(new m_hero_soul2_op_toc({ op_type, hero_id: 4711, slot: 2, temp_skill_id: 900_003 }));
  expect(game.texts).not.toContain('洗炼结果');
});

test('the first soul is offered no other skill, though the answer about its star names one and comes late', () => {
  const game = demo.enter();
  const { upStar: op_type } = EHeroSoulOptionType;
  // Sent before the dialog is open: had the skill been kept for this soul, opening the dialog
  // would offer it.
  game.server.push(new m_hero_soul2_op_toc({ op_type, hero_id: 1, slot: 1, temp_skill_id: 900_003 }));
  game.raise(ModuleCommand.OPEN_HERO_SOUL_STRENGTH_DIALOG, [soul(1, 1), own]);
  // The dialog offers a drawn skill through `callLater`, so a check without this wait could pass
  // too early.
  game.stage.wait(100);
  expect(game.texts).not.toContain('不替换');
});

test('what was drawn for a soul is offered no more once its hero was reborn, though he gets the soul anew', () => {
  const game = demo.enter();
  const { xilian: op_type } = EHeroSoulOptionType;
  game.server.push(new m_hero_soul2_op_toc({ op_type, hero_id: 1, slot: 2, temp_skill_id: 900_003 }));
  const record = HeroSoulDataCenter.instance.get_p_hero_soul(1)!;
  // The first record has no souls, as after a rebirth, and the second gives the old ones back. The
  // drawn skill must be dropped at the first and not return with the second.
  for (const hero_soul of [new p_hero_soul({ hero_id: 1 }), record]) {
    game.server.push(new m_hero_soul2_info_toc({ hero_souls: [hero_soul] }));
  }
  game.raise(ModuleCommand.OPEN_HERO_SOUL_STRENGTH_DIALOG, [soul(1, 2), own]);
  game.stage.wait(100);
  expect(game.texts).not.toContain('洗炼结果');
});

test('souls in the bag lead to those of the heroes', () => {
  const game = demo.enter();
  const goods = GoodsVO.GetVoByGoods(new p_goods({ id: 7, type_id: 20210001, num: 1 }));
  game.raise(ModuleCommand.OPEN_GOOD_TIPS, { goods, isShowBtn: true });
  game.tapOn('装 备');
  expect(game.findAll(HeroFightSoulEquipSlotListView)).toHaveLength(1);
});

test('the skills of souls count with a quarter of their power, those of locked places with nothing', () => {
  demo.enter();
  const { instance: souls } = HeroSoulDataCenter;
  // Skills of locked places have the id 0 and no row in the level table, so the lookup below would
  // fail on them.
  const known = souls.getHeroSoulEquip(1).filter(({ skillVo }) => skillVo.skillId > 0);
  const powers = known.map(({ skillVo: { skillId, skillLevel } }) => {
    return ConfigManager.cfg_skill_levelCache.get(skillId)!.find(({ level }) => level === skillLevel)!.power;
  });
  // Also guards the next line, as `reduce` without a starting value throws on an empty list.
  expect(powers.length).toBeGreaterThan(0);
  // Rounded down once, after adding: powers of 103 and 103 give 206 / 4 = 51.5, so 51, where
  // rounding each quarter would give 50.
  expect(souls.GetHeroSoulSkillPowerByHeroId(1)).toBe(Math.floor(powers.reduce((sum, power) => sum + power) / 4));
});
