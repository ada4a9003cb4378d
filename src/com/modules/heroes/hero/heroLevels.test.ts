/*
 * Checks the pages on which a hero gains levels and stages, by playing the demo game with its own
 * clock. A test opens a page with `openInfo`, taps or holds the button, lets time pass with
 * `game.stage.wait`, and compares the hero, the requests sent or the texts shown. Some tests write
 * a level or stage straight into the hero; the page learns of that only through
 * `REFRESH_HERO_INFO` or a message from the server. Many numbers, such as a hero's first level,
 * come from the demo player, so a change to him shows up here.
 */
import { expect, test, vi } from 'vitest';
import { ConfigManager } from '#core/config/ConfigManager';
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { pay } from '#demo/world/costs';
import { chipOf } from '#demo/world/items/chips';
import { middleOf } from '#engine/display/middleOf';
import type { Sprite } from '#engine/display/Sprite';
import { engine } from '#engine/Engine';
import { GoodsManager } from '#modules/items/bag/GoodsManager';
import { GoodsDataCenter } from '#modules/items/goods/GoodsDataCenter';
import { GuideMgr } from '#modules/start/guide/GuideMgr';
import { type DemoGame, useDemoWorld } from '#test/demoGame';
import { FlyAttributeChangeDialog } from '#ui/flyText/FlyAttributeChangeDialog';
import { UIListItemData } from '#ui/lists/UIListItemData';
import { HeroInfoDialog } from './dialog/HeroInfoDialog.ts';
import { HeroStageUpdateDialog } from './dialog/HeroStageUpdateDialog.ts';
import { HeroDataCenter } from './HeroDataCenter.ts';
import { HeroRules } from './HeroRules.ts';
import { HeroStageItem } from './HeroStageItem.ts';
import { costOfLevels } from './heroLevels.ts';
import { m_hero_upgrade_tos } from './heroMessages.ts';
import { openInfo, reads } from './heroScreens.fixture.ts';
import { HeroLevelUpdateView } from './view/HeroLevelUpdateView.ts';
import { HeroStageView } from './view/HeroStageView.ts';

const demo = useDemoWorld();

test('a new level shows at once, and at the last one the button leads to what allows further levels', () => {
  const game = openInfo(demo.enter(), 1, HeroDataCenter.TAB_LEVEL);
  const { power } = HeroDataCenter.instance.getHero(1)!;
  // The last text is stock and price, where 万 means ten thousand: paying 16560 takes the stock
  // from about 56万 to 54万.
  reads(game, '92级', '93级', '56万/16560');
  game.tapOn('升 级');
  expect(HeroDataCenter.instance.getHero(1)!.power).toBeGreaterThan(power);
  reads(game, 'Lv.93', '54万/16740', '8星后可继续升级');
  // At the highest level, the button leads to the stars. Quick taps are meant for the last level and lead nowhere.
  const { updateBtn } = game.findAll(HeroLevelUpdateView)[0];
  for (let tap = 0; tap < 2; tap++) {
    game.stage.wait(1000);
    game.stage.tap(updateBtn);
  }
  reads(game, '8星后可继续升级');
  // A tap after a pause does lead there.
  game.stage.wait(1000);
  game.tap(updateBtn);
  reads(game, '7星', '8星');
});

test('once a hero has gained his levels, the arrow to one who can gain some calls', () => {
  const game = openInfo(demo.enter(), 1, HeroDataCenter.TAB_LEVEL);
  const { rightBtn } = game.findAll(HeroInfoDialog)[0];
  const calls = () => {
    // Looks at the arrow for 1.2 seconds in steps of 100 ms. A size above 1 at any of these
    // moments means that it pulses; a single look could fall between two pulses.
    const sizes = Array.from({ length: 12 }, () => {
      game.stage.wait(100);
      return rightBtn.lookScale;
    });
    return Math.max(...sizes) > 1;
  };
  const before = calls();
  game.tapOn('升 级');
  // The entries are evaluated in order, so the two calls cover successive spans of 1.2 seconds:
  // the arrow pulses in the first and is at rest in the second.
  expect([before, calls(), calls()]).toEqual([false, true, false]);
});

test('an arrow calls as long as somebody of the line-up behind it can grow', () => {
  const game = openInfo(demo.enter(), 1, HeroDataCenter.TAB_LEVEL);
  const [dialog] = game.findAll(HeroInfoDialog);
  const calls = () => [dialog.leftBtn, dialog.rightBtn].map((arrow) => !!arrow.getChildByName('redPoint')?.visible);
  expect(calls()).toEqual([false, true]);
  // Turns to the last hero, where the right arrow is disabled and those who can grow are all on
  // the left.
  while (!dialog.rightBtn.disabled) game.tap(dialog.rightBtn);
  expect(calls()).toEqual([true, false]);
});

/** Holds a button and returns what `read` says after each of these times. */
function hold<Value>(game: DemoGame, button: Sprite, times: number[], read: () => Value): Value[] {
  const { x, y } = middleOf(button);
  engine.pointer.down(x, y, 0, true);
  // The waits add up: `[400, 200, 300, 2000]` reads after 400, 600, 900 and 2900 ms, with the
  // button still down.
  const values = times.map((ms) => {
    game.stage.wait(ms);
    return read();
  });
  engine.pointer.up(x, y);
  // Gives whatever the release sets off time to happen, so that the caller can check it
  // afterwards. It no longer enters `values`.
  game.stage.wait(3000);
  return values;
}

test('a held button raises levels until a star is needed, and doesn’t lead to the stars when it is released', () => {
  const game = openInfo(demo.enter(), 2, HeroDataCenter.TAB_LEVEL);
  const hero = HeroDataCenter.instance.getHero(2)!;
  const { updateBtn } = game.findAll(HeroLevelUpdateView)[0];
  // Nothing happens in the first 400 ms. Then five levels come at once, 87 + 5 = 92, and a single
  // one follows, since 93 is the last level that his stars allow.
  expect(hold(game, updateBtn, [400, 200, 300, 2000], () => hero.level)).toEqual([87, 92, 93, 93]);
  reads(game, '93级', '前往升星');
});

test('on a slow line, a held button waits for each level before it pays for the next one', () => {
  const game = openInfo(demo.enter(), 2, HeroDataCenter.TAB_LEVEL);
  const { updateBtn } = game.findAll(HeroLevelUpdateView)[0];
  const asked = () => game.server.sent(m_hero_upgrade_tos).length;
  game.server.delayMs = 700;
  // The first request leaves between 400 and 600 ms, as the test above shows, and its answer takes
  // 700 more. So there is one request at 1100 ms and a second by 1600. The two bring the hero from
  // 87 to 92 and 93, and no third follows.
  expect(hold(game, updateBtn, [1100, 500, 2000], asked)).toEqual([1, 2, 2]);
  reads(game, '93级', '前往升星');
});

test('holding the button that a guide points at counts as one tap', () => {
  const game = openInfo(demo.enter(), 2, HeroDataCenter.TAB_LEVEL);
  const { updateBtn } = game.findAll(HeroLevelUpdateView)[0];
  const onDone = vi.fn();
  GuideMgr.ins.isStartGuide = true;
  GuideMgr.ins.curGuideId = 101007;
  GuideMgr.ins.showHand(GuideMgr.ins.getCurCfg()!, updateBtn, { text: '', onDone });
  game.stage.wait(1000);
  const hero = HeroDataCenter.instance.getHero(2)!;
  // The level stands still while the button is down, unlike in the tests above. The release then
  // counts as one tap, which brings five levels and ends the step of the guide once.
  expect(hold(game, updateBtn, [400, 1000], () => hero.level)).toEqual([87, 87]);
  expect([hero.level, onDone.mock.calls.length]).toEqual([92, 1]);
  // The guide manager is shared, so a guide left running would change how buttons behave in later
  // tests.
  GuideMgr.ins.clear();
});

test.each([
  ['small stages follow one another while the button is held', 4, [36, 37, 38, 39]],
  ['a big stage waits until the button is let go', 3, [39, 39, 39, 39]],
])('%s', (_name, heroId, stages) => {
  const game = openInfo(demo.enter(), heroId, HeroDataCenter.TAB_STAGE);
  const hero = HeroDataCenter.instance.getHero(heroId)!;
  const { updateBtn } = game.findAll(HeroStageView)[0];
  // Both rows end at 39, because the next step leads to 40, a big stage. Hero 3 already stands
  // there, so nothing moves while he holds the button.
  expect(hold(game, updateBtn, [400, 200, 300, 2000], () => hero.stage)).toEqual(stages);
});

test('beside a small stage stands how far the next big one is', () => {
  const game = openInfo(demo.enter(), 4, HeroDataCenter.TAB_STAGE);
  HeroDataCenter.instance.getHero(4)!.stage = 34;
  game.raise(ModuleCommand.REFRESH_HERO_INFO);
  // The next big stage begins at 40, and 40 - 34 = 6.
  reads(game, '3阶+4', '再进6次到4阶\n武将名显示+4');
});

test('five levels at once are offered only if nothing bars any of them, such as too few strong heroes', () => {
  const game = openInfo(demo.enter(), 1, HeroDataCenter.TAB_LEVEL);
  const offersAt = (level: number) => {
    // Stage and star are set high enough not to bar any of these levels, so only the number of
    // strong heroes counts.
    Object.assign(HeroDataCenter.instance.getHero(1)!, { level, stage: 49, star: 10 });
    game.raise(ModuleCommand.REFRESH_HERO_INFO);
    const { cbUpLv5, updateBtn } = game.findAll(HeroLevelUpdateView)[0];
    return [cbUpLv5, updateBtn].map(({ visible }) => visible);
  };
  // Level 100 is the last one without five heroes of level 80. From 95, five levels just reach it;
  // from 96 they would end at 101, so only single levels are offered; at 100 both controls
  // disappear.
  expect([95, 96, 100].map(offersAt)).toEqual([
    [true, true],
    [false, true],
    [false, false],
  ]);
  reads(game, '拥有5个80级的武将可继续升级');
});

test('whoever can pay for some levels, but not for five, reads how many they are', () => {
  const game = openInfo(demo.enter(), 1, HeroDataCenter.TAB_LEVEL);
  const { cbUpLv5, payableTxt } = game.findAll(HeroLevelUpdateView)[0];
  Object.assign(HeroDataCenter.instance.getHero(1)!, { level: 40 });
  const readsWith = (levels: number) => {
    const silver = GoodsManager.instance.GetGoodsNumByTypeId(ItemConst.COST_SILVER);
    // Takes away all silver except what `levels` levels from 40 on cost.
    game.server.push(...pay(game.player, [[ItemConst.COST_SILVER, silver - costOfLevels(40, levels).silver]])!);
    game.stage.wait(400);
    return [cbUpLv5.visible, payableTxt.text];
  };
  // The numbers have to fall, since `pay` can only take silver away from what the round before has
  // left.
  expect([5, 4, 1, 0].map(readsWith)).toEqual([
    [true, ''],
    [false, '按住连升4级'],
    [false, '还够升1级'],
    [false, ''],
  ]);
});

test('whoever lacks experience but has it in his bag reads so, and a press leads to it', () => {
  const game = openInfo(demo.enter(), 1, HeroDataCenter.TAB_LEVEL);
  GoodsDataCenter.instance.onInitSelectBox();
  const { updateBtn, payableTxt } = game.findAll(HeroLevelUpdateView)[0];
  const held = GoodsManager.instance.GetGoodsNumByTypeId(ItemConst.COST_HERO_EXP);
  game.server.push(...pay(game.player, [[ItemConst.COST_HERO_EXP, held]])!);
  game.stage.wait(400);
  // The button isn't gray although the experience is gone, because the books in the bag can still
  // supply it.
  expect([updateBtn.gray, payableTxt.text]).toEqual([false, '背包有兵书']);
  game.tap(updateBtn);
  game.stage.wait(400);
  reads(game, '兵书可获得', '使用');
});

test('whoever is near the last level of his stage reads how many he can still gain', () => {
  const game = openInfo(demo.enter(), 1, HeroDataCenter.TAB_LEVEL);
  const hero = HeroDataCenter.instance.getHero(1)!;
  // The last level that a hero of stage 0 can reach; the cases below count back from it.
  const last = ConfigManager.GetHeroMaxUpdateLevel(HeroRules.LIMIT_STAGE, 0);
  const readsBefore = (levels: number) => {
    Object.assign(hero, { level: last - levels, stage: 0 });
    game.raise(ModuleCommand.REFRESH_HERO_INFO);
    const { cbUpLv5, payableTxt } = game.findAll(HeroLevelUpdateView)[0];
    return [cbUpLv5.visible, payableTxt.text];
  };
  // Here the stage sets the limit and not the material. With one level left there is no text,
  // whereas a player who can pay for only one level does read so.
  expect([5, 3, 1, 0].map(readsBefore)).toEqual([
    [true, ''],
    [false, '按住连升3级'],
    [false, ''],
    [false, ''],
  ]);
});

test('taps that go on after the button has led to another page buy nothing there', () => {
  const game = openInfo(demo.enter(), 1, HeroDataCenter.TAB_STAGE);
  // Level 1 is too low for the next stage, so the button now leads to the page of levels.
  HeroDataCenter.instance.getHero(1)!.level = 1;
  game.raise(ModuleCommand.REFRESH_HERO_INFO);
  game.stage.wait(300);
  game.tapOn('前往升级');
  const asked = () => game.server.sent(m_hero_upgrade_tos).length;
  // The taps go on at the same spot, where the button of the new page may now lie under the
  // finger.
  const { x, y } = engine.pointer;
  // Taps 400 ms apart don't count, however often they come. The one after a pause of another
  // second does, which shows that the button itself works.
  for (let taps = 0; taps < 5; taps++) {
    game.stage.tapAt(x, y);
    game.stage.wait(400);
  }
  expect(asked()).toBe(0);
  game.stage.wait(1000);
  const { updateBtn } = game.findAll(HeroLevelUpdateView)[0];
  game.stage.tap(updateBtn);
  expect(asked()).toBe(1);
});

test('a big stage is celebrated when its steps have shown', () => {
  const game = openInfo(demo.enter(), 3, HeroDataCenter.TAB_STAGE);
  reads(game, '张辽+3', '3阶+9');
  // One ball for each big stage that he can reach.
  expect(game.findAll(HeroStageItem)).toHaveLength(5);
  game.tapOn('大进阶');
  reads(game, '张辽+4', '4阶+1');
  const celebrations = () => [
    game.findAll(FlyAttributeChangeDialog).length,
    game.findAll(HeroStageUpdateDialog).length,
  ];
  // The changed attributes fly first, and the dialog takes their place within the next half
  // second. At neither moment are both shown.
  game.stage.wait(1000);
  expect(celebrations()).toEqual([1, 0]);
  game.stage.wait(500);
  expect(celebrations()).toEqual([0, 1]);
});

test('beyond the tenth big stage, each ball names one that the hero has reached', () => {
  const ball = demo.enter().stage.stage.addChild(new HeroStageItem());
  // With 12 big stages reached, the first two balls are used again for 11 and 12, while those at
  // index 2 and 9 keep 3 and 10.
  const numbers = [0, 1, 2, 9].map((index) => {
    ball.UpdateItem(new UIListItemData(index, 12));
    return ball.stageTxt.text;
  });
  ball.destroy();
  expect(numbers).toEqual(['11', '12', '3', '10']);
});

test('the celebration of a big stage waits until the player has closed other dialogs', () => {
  const game = openInfo(demo.enter(), 3, HeroDataCenter.TAB_STAGE);
  game.tapOn('大进阶');
  game.closeDialogs();
  game.raise(ModuleCommand.OPEN_BAG_DIALOG);
  // In the test above the dialog has appeared by this time, so here it is the open bag that holds
  // it back.
  game.stage.wait(1500);
  expect(game.findAll(HeroStageUpdateDialog)).toHaveLength(0);
  game.closeDialogs();
  game.stage.wait(1000);
  expect(game.findAll(HeroStageUpdateDialog)).toHaveLength(1);
});

test.each([
  [HeroDataCenter.TAB_LEVEL, '升 级', ItemConst.COST_SILVER],
  [HeroDataCenter.TAB_STAGE, '进 阶', ItemConst.ITEM_HERO_STAGE_SMALL],
  [HeroDataCenter.TAB_STAR, '升 星', chipOf(210201)],
])('without enough material, the button shows where to get it: page %i', (page, button, typeId) => {
  // 张飞, whose stars take no chips of others yet.
  const game = openInfo(demo.enter(), 8, page);
  // Takes the whole stock of the material, so that no price can be met, whatever the tables ask.
  game.server.push(...pay(game.player, [[typeId, GoodsManager.instance.GetGoodsNumByTypeId(typeId)]])!);
  game.stage.wait(400);
  game.tapOn(button);
  reads(game, '获得途径', '前 往');
});
