/*
 * Drives small widgets on a test stage: fills them with data, often fills them again, and reads
 * their labels, their visibility or the events they raise. Config rows that a test needs go into
 * shared tables first, and `afterEach` takes these rows, the role's state and the listeners away
 * again. Red points and shop offers reach the widgets through `RedPointMgr` and the event bus.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { ConfigManager } from '#core/config/ConfigManager';
import { fillTable, forgetRows } from '#core/config/table';
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DispatchManager } from '#core/DispatchManager';
import { GlobalConfig } from '#core/GlobalConfig';
import { p_hero } from '#core/net/sharedRecords';
import { forgetRole } from '#core/perRole';
import { Label } from '#engine/ui/Label';
import { m_quick_shop_info_toc, p_quick_shop } from '#modules/shop/shop/shopMessages';
import { startStage, type TestStage } from '#test/harness';
import { useScenes } from '#test/scenes';
import { RedPointMgr } from '#ui/RedPointMgr';
import { UIListItemData } from '#ui/UIListItemData';
import { UITab } from '#ui/UITab';
import { CommonPrefixItem } from './CommonPrefixItem.ts';
import type { CommonQQDiamondItem } from './CommonQQDiamondItem.ts';
import { CallType, GoodsPathButtonItem, GoodsPathButtonItemVo } from './GoodsPathButtonItem.ts';
import { HeroHeadItem } from './HeroHeadItem.ts';
import { SkillItem } from './SkillItem.ts';
import { TabPageWItem } from './TabPageWItem.ts';

/**
 * The caller under which a test listens on the bus, so that `afterEach` can remove its listeners
 * without knowing their events.
 */
const listener = {};
let play: TestStage;

beforeEach(() => {
  play = startStage();
  useScenes();
});

afterEach(() => {
  DispatchManager.removeEventListenerAllCaller(listener);
  const { cfg_prefix, cfg_skill, cfg_hero_base } = ConfigManager;
  for (const table of [cfg_prefix, cfg_skill, cfg_hero_base]) forgetRows(table);
  forgetRole();
});

test("a row that is used again doesn't keep a stranger's title", () => {
  fillTable(ConfigManager.cfg_prefix, [
    { id: 1, icon: '0', prefix_level: 1 },
    { id: 9, icon: 'title', prefix_level: 9 },
  ]);
  const name = new Label('青衫客');
  const plainWidth = name.width;
  // Puts a title on the same label again and again, and reads back what shows. A skin counts only
  // while the item, its picture and its effect are all visible, so one left on a hidden picture
  // gives ''.
  const titleOf = (prefix: number) => {
    CommonPrefixItem.newInstance(name, { prefix });
    const { visible, maxpic, maxeffect } = name.getChildByName('prefixshow') as CommonPrefixItem;
    return visible && maxpic.visible && maxeffect.visible ? maxpic.skin : '';
  };
  // Prefix 1 has a row but the icon '0', and 0 has no row: both must clear the title that 9 has
  // left behind.
  expect([9, 1, 9, 0].map(titleOf)).toEqual(['common/title_9.png', '', 'common/title_9.png', '']);
  expect(name.width).toBe(plainWidth);
  name.destroy();
});

test('in builds for the QQ platforms, a name tells the subscription of whom it belongs to', () => {
  const host = [vi.spyOn(GlobalConfig, 'isQQGame', 'get'), vi.spyOn(GlobalConfig, 'isYeGame', 'get')];
  for (const answer of host) answer.mockReturnValue(true);
  const name = new Label('青衫客');
  const badgeOf = (qq_vip: number) => {
    CommonPrefixItem.showFor(name, { prefix: 0, qq_vip });
    // A label without the badge has no such child, which counts as width 0.
    return (name.getChildByName('diamonShow') as CommonQQDiamondItem | null)?.nowWidth ?? 0;
  };
  // The last 0 matters most: the badge that 607 brought must be gone again from the same label.
  expect([0, 607, 0].map((vip) => badgeOf(vip) > 0)).toEqual([false, true, false]);
  name.destroy();
  // `GlobalConfig` is shared by the tests of this file, so its getters must stop giving the faked
  // answer.
  for (const answer of host) answer.mockRestore();
});

test('a head in a list raises the event that the list asks for', () => {
  fillTable(ConfigManager.cfg_hero_base, [{ type_id: 220101, color: 5, nation: 2 }]);
  const chosen: p_hero[] = [];
  DispatchManager.addEventListener('CHOSEN', listener, (hero: p_hero) => chosen.push(hero));
  const head = play.stage.addChild(new HeroHeadItem());
  const hero = new p_hero({ type_id: 220101, level: 60, star: 7 });
  head.UpdateItem(new UIListItemData(0, hero, { itemClickEvent: 'CHOSEN' }));
  play.frame();
  play.tap(head);
  expect([chosen, head.levelTxt.text]).toEqual([[hero], '60']);

  // The same head now holds no hero. The second tap must add nothing, so the count stays at 1, and
  // the level is hidden.
  head.UpdateItem(new UIListItemData<null, null>(0));
  play.wait(400);
  play.tap(head);
  expect([chosen.length, head.levelTxt.visible]).toEqual([1, false]);
});

test('a skill that is not learnt yet has a lock', () => {
  fillTable(ConfigManager.cfg_skill, [{ skill_id: 5 }, { skill_id: 6 }]);
  // Only skill 5 has a level here. Skill 6 is missing from the map, so it reads 'Lv.1' and shows
  // the lock.
  const look = { skill_id_level_map: new Map([[5, 3]]), isGrayWhenNotActive: true };
  const states = [5, 6].map((skillId) => {
    const skill = new SkillItem();
    skill.UpdateItem(new UIListItemData(0, skillId, look));
    return [skill.lbLv.text, skill.lock.visible];
  });
  expect(states).toEqual([
    ['Lv.3', false],
    ['Lv.1', true],
  ]);
});

test('a tab follows its own red point only', () => {
  const [bag, prop, chart] = [1007, 2, 4];
  const tab = new TabPageWItem();
  tab.UpdateItem(UITab.GetItemData(prop, '道具', null, null, '', bag), false);
  const isRed = () => tab.getChildByName('redPoint')?.visible ?? false;
  // The other page's point goes first: it must leave the dot dark, and only the tab's own one
  // lights it. Setting that one to 0 puts it out.
  const states = [chart, prop].map((page) => {
    RedPointMgr.ins.SetRedData(bag, page, 1);
    return isRed();
  });
  RedPointMgr.ins.SetRedData(bag, prop, 0);
  expect([...states, isRed()]).toEqual([false, true, false]);
  tab.destroy();
});

test('of the offers for a missing item, the first for money that is left shows', () => {
  const offers = new GoodsPathButtonItem();
  offers.setVo(Object.assign(new GoodsPathButtonItemVo(), { itemTypeId: 7 }));
  // Sends a shop answer and tells what shows then: false while the widget is hidden, else its cost
  // text. An offer costs money and may be bought once unless the test says otherwise.
  const answer = (item_id: number, ...shop: Partial<p_quick_shop>[]) => {
    const shop_items = shop.map((offer) => new p_quick_shop({ cost_type: ItemConst.COST_RMB, max_num: 1, ...offer }));
    DispatchManager.dispatchEvent(ModuleCommand.UPDATE_QUICK_SHOP, new m_quick_shop_info_toc({ item_id, shop_items }));
    return offers.visible && offers.labCost.text;
  };
  // Bought once out of once, so nothing is left to offer.
  expect(answer(7, { buy_num: 1, cost_val: 6 })).toBe(false);
  // An answer for item 8 doesn't concern a widget that was set to item 7.
  expect(answer(8, { cost_val: 6 })).toBe(false);
  // The first offer is passed over for its cost type, though it stands earlier and has the lower
  // number.
  expect(answer(7, { cost_type: 1001, cost_val: 9 }, { cost_val: 30 })).toBe('30元');
  // What the caller offers stays as it is, whoever asks the shop for the same item.
  offers.setVo(
    Object.assign(new GoodsPathButtonItemVo(), { callType: CallType.Button, itemTypeId: 7, btnName: '12元' }),
  );
  expect([answer(7), answer(7, { cost_val: 30 }), offers.btnBuy.label]).toEqual(['', '', '12元']);
  offers.destroy();
});
