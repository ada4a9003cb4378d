import { expect, onTestFinished, test, vi } from 'vitest';
import { ConfigManager } from '#core/config/ConfigManager';
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import type { EventName } from '#core/EventData';
import { send } from '#core/net/send';
import { p_goods, p_hero, p_hero_equip, p_ride_slot } from '#core/net/sharedRecords';
import { SystemAccess } from '#core/SystemAccess';
import { personWith } from '#demo/content/people';
import { pay, refund } from '#demo/world/costs';
import { mountSkill } from '#demo/world/gear/equip';
import { lineUpsOf, mainLineUp, rosterOf } from '#demo/world/heroes/heroes';
import { chipOf, chips } from '#demo/world/items/chips';
import { loyalMount, mounts } from '#demo/world/items/equipment';
import { bagOf, changed } from '#demo/world/items/items';
import { refusal } from '#demo/world/refusal';
import { EventType } from '#engine/core/EventType';
import { middleOf } from '#engine/display/middleOf';
import type { Sprite } from '#engine/display/Sprite';
import { engine } from '#engine/Engine';
import { dialogs } from '#engine/ui/dialogs';
import { EquipNotUploadDialog } from '#modules/gear/equip/dialog/EquipNotUploadDialog';
import { m_equip_info_update_toc, m_equip_load_tos, m_equip_unload_tos } from '#modules/gear/equip/equipMessages';
import { EquipLoadItem } from '#modules/gear/equip/view/EquipLoadItem';
import { ForgeDaChengDialog } from '#modules/gear/forge/dialog/ForgeDaChengDialog';
import { m_bag_goods_list_toc } from '#modules/items/bag/bagMessages';
import { GoodsManager } from '#modules/items/bag/GoodsManager';
import { EquipReturnGoodsVo } from '#modules/items/goods/EquipReturnGoodsVo';
import { HeroStarLevelItem } from '#modules/items/stars/HeroStarLevelItem';
import { GuideMgr } from '#modules/start/guide/GuideMgr';
import { DataCenter } from '#modules/start/login/DataCenter';
import { type DemoGame, useDemoWorld } from '#test/demoGame';
import { visibleIn } from '#test/screens/visible';
import { BaseDialog } from '#ui/dialogs/BaseDialog';
import { FlyAttributeChangeDialog } from '#ui/flyText/FlyAttributeChangeDialog';
import { UIListItemData } from '#ui/lists/UIListItemData';
import { GameSoundManager } from '#ui/sound/GameSoundManager';
import { LineUpDialog } from '../lineUp/LineUpDialog.ts';
import { LotteryHeroHeadItem } from '../lottery/view/LotteryHeroHeadItem.ts';
import { HeroImmolateDialog } from './dialog/HeroImmolateDialog.ts';
import { HeroInfoDialog } from './dialog/HeroInfoDialog.ts';
import { HeroInheritDialog } from './dialog/HeroInheritDialog.ts';
import { HeroShowDialog } from './dialog/HeroShowDialog.ts';
import { HeroSingleInfoDialog } from './dialog/HeroSingleInfoDialog.ts';
import { HeroStageUpdateDialog } from './dialog/HeroStageUpdateDialog.ts';
import { HeroDataCenter } from './HeroDataCenter.ts';
import { HeroDebrisExpendItem } from './HeroDebrisExpendItem.ts';
import { HeroEquipItem } from './HeroEquipItem.ts';
import { HeroEquipManager } from './HeroEquipManager.ts';
import { HeroItem } from './HeroItem.ts';
import { HeroPickerView } from './HeroPickerView.ts';
import { HeroStageItem } from './HeroStageItem.ts';
import {
  m_equip_auto_load_tos,
  m_hero_inherit_tos,
  m_hero_list_toc,
  m_hero_recycle_toc,
  m_hero_update_list_toc,
  m_hero_upgrade_toc,
  m_hero_upgrade_tos,
} from './heroMessages.ts';
import { HeroAttrGroupView } from './view/HeroAttrGroupView.ts';
import { HeroGainItem } from './view/HeroGainItem.ts';
import { HeroLevelUpdateView } from './view/HeroLevelUpdateView.ts';
import { HeroStageView } from './view/HeroStageView.ts';

const demo = useDemoWorld();

function openInfo(heroId: number, tab: number): DemoGame {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_HERO_IFNO_DIALOG, {
    hero: HeroDataCenter.instance.getHero(heroId),
    type_id: 0,
    index: tab,
  });
  return game;
}

const countOf = ({ player }: DemoGame, name: string) => bagOf(player).goods.find((stack) => stack.name === name)?.num;

const reads = (game: DemoGame, ...texts: string[]) => expect(game.texts).toEqual(expect.arrayContaining(texts));

test('a new level shows at once, and at the last one the button leads to what allows further levels', () => {
  const game = openInfo(1, HeroDataCenter.TAB_LEVEL);
  const { power } = HeroDataCenter.instance.getHero(1)!;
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

/** Holds a button and returns what `read` says after each of these times. */
function hold<Value>(game: DemoGame, button: Sprite, times: number[], read: () => Value): Value[] {
  const { x, y } = middleOf(button);
  engine.pointer.down(x, y, 0, true);
  const values = times.map((ms) => {
    game.stage.wait(ms);
    return read();
  });
  engine.pointer.up(x, y);
  game.stage.wait(3000);
  return values;
}

test('a held button raises levels until a star is needed, and doesn’t lead to the stars when it is released', () => {
  const game = openInfo(2, HeroDataCenter.TAB_LEVEL);
  const hero = HeroDataCenter.instance.getHero(2)!;
  const { updateBtn } = game.findAll(HeroLevelUpdateView)[0];
  expect(hold(game, updateBtn, [400, 200, 300, 2000], () => hero.level)).toEqual([87, 92, 93, 93]);
  reads(game, '93级', '前往升星');
});

test('on a slow line, a held button waits for each level before it pays for the next one', () => {
  const game = openInfo(2, HeroDataCenter.TAB_LEVEL);
  const { updateBtn } = game.findAll(HeroLevelUpdateView)[0];
  const asked = () => game.server.sent(m_hero_upgrade_tos).length;
  game.server.delayMs = 700;
  expect(hold(game, updateBtn, [1100, 500, 2000], asked)).toEqual([1, 2, 2]);
  reads(game, '93级', '前往升星');
});

test('holding the button that a guide points at counts as one tap', () => {
  const game = openInfo(2, HeroDataCenter.TAB_LEVEL);
  const { updateBtn } = game.findAll(HeroLevelUpdateView)[0];
  const onDone = vi.fn();
  GuideMgr.ins.isStartGuide = true;
  GuideMgr.ins.curGuideId = 101007;
  GuideMgr.ins.showHand(GuideMgr.ins.getCurCfg()!, updateBtn, { text: '', onDone });
  game.stage.wait(1000);
  const hero = HeroDataCenter.instance.getHero(2)!;
  expect(hold(game, updateBtn, [400, 1000], () => hero.level)).toEqual([87, 87]);
  expect([hero.level, onDone.mock.calls.length]).toEqual([92, 1]);
  GuideMgr.ins.clear();
});

test.each([
  ['small stages follow one another while the button is held', 4, [36, 37, 38, 39]],
  ['a big stage waits until the button is let go', 3, [39, 39, 39, 39]],
])('%s', (_name, heroId, stages) => {
  const game = openInfo(heroId, HeroDataCenter.TAB_STAGE);
  const hero = HeroDataCenter.instance.getHero(heroId)!;
  const { updateBtn } = game.findAll(HeroStageView)[0];
  expect(hold(game, updateBtn, [400, 200, 300, 2000], () => hero.stage)).toEqual(stages);
});

test('five levels at once are offered only if nothing bars any of them, such as too few strong heroes', () => {
  const game = openInfo(1, HeroDataCenter.TAB_LEVEL);
  const offersAt = (level: number) => {
    Object.assign(HeroDataCenter.instance.getHero(1)!, { level, stage: 49, star: 10 });
    game.raise(ModuleCommand.REFRESH_HERO_INFO);
    const { cbUpLv5, updateBtn } = game.findAll(HeroLevelUpdateView)[0];
    return [cbUpLv5, updateBtn].map(({ visible }) => visible);
  };
  expect([95, 96, 100].map(offersAt)).toEqual([
    [true, true],
    [false, true],
    [false, false],
  ]);
  reads(game, '拥有5个80级的武将可继续升级');
});

test('taps that go on after the button has led to another page buy nothing there', () => {
  const game = openInfo(1, HeroDataCenter.TAB_STAGE);
  HeroDataCenter.instance.getHero(1)!.level = 1;
  game.raise(ModuleCommand.REFRESH_HERO_INFO);
  game.stage.wait(300);
  game.tapOn('前往升级');
  const asked = () => game.server.sent(m_hero_upgrade_tos).length;
  const { x, y } = engine.pointer;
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

/** A hero in a whole new set becomes a master of forging; the dialog that says so would cover the buttons. */
const closeCelebration = (game: DemoGame) => game.findAll(ForgeDaChengDialog)[0]?.close();

test('a hero puts on the best that he may wear, and takes all off; a double tap doesn’t do both', () => {
  const game = openInfo(4, HeroDataCenter.TAB_SUM);
  const worn = () => HeroEquipManager.instance.getAllEquips(4).map(({ name }) => name);
  game.tapOn('一键穿戴');
  // "Take off" stands now where "Put on" was: a quick second tap must not take off what the first one has put on.
  game.stage.tapAt(engine.pointer.x, engine.pointer.y);
  game.stage.wait(1000);
  expect(worn()).toEqual(['龙鳞剑', '龙鳞甲', '龙鳞盔', '龙鳞靴', '的卢']);
  closeCelebration(game);
  game.tapOn('一键卸下');
  expect(worn()).toEqual([]);
});

test('mounts that don’t suit the hero neither offer to put on more nor keep him from putting on the rest', () => {
  const game = openInfo(4, HeroDataCenter.TAB_SUM);
  game.tapOn('一键穿戴');
  const { career } = ConfigManager.cfg_hero_baseCache.get(HeroDataCenter.instance.getHero(4)!.type_id)!;
  // The first skill suits all careers, the next two one career each: this one isn't that of the hero.
  const skill_id = mountSkill + (career === 2 ? 2 : 1);
  const ride_slots = [new p_ride_slot({ slot: 1, skill_id, skill_lv: 1 })];
  game.server.push(
    changed(
      bagOf(game.player).add(loyalMount.type_id, 1, { strength: 30, star: 3 }),
      bagOf(game.player).add(mounts[1].type_id, 1, { ride_slots }),
    ),
  );
  game.stage.wait(500);
  reads(game, '一键卸下');
  const weapon = () => HeroEquipManager.instance.getHeroEquipbyKind(4, ItemConst.ITEM_KIND_WEAPON);
  send(new m_equip_unload_tos({ hero_id: 4, goods_id: weapon()!.oid }));
  game.stage.wait(500);
  closeCelebration(game);
  game.tapOn('一键穿戴');
  expect(weapon()?.name).toBe('龙鳞剑');
});

test('if a place stays empty because the hero’s level is too low for all pieces, the player is told', () => {
  const game = openInfo(4, HeroDataCenter.TAB_SUM);
  const { level } = HeroDataCenter.instance.getHero(4)!;
  for (const { oid, item } of GoodsManager.instance.GetBagEquipListByKind(ItemConst.ITEM_KIND_WEAPON)) {
    if (item.min_hero_lv <= level) bagOf(game.player).take(oid);
  }
  game.server.push(new m_bag_goods_list_toc({ bag_id: 1, goods: bagOf(game.player).goods }));
  game.tapOn('一键穿戴');
  expect(HeroEquipManager.instance.getAllEquips(4)).toHaveLength(4);
  game.tapOn('去升级');
  reads(game, '77级');
});

test('after a refused request to put on everything, a single piece raises no message about empty places', () => {
  const game = openInfo(4, HeroDataCenter.TAB_SUM);
  game.server.answer(m_equip_auto_load_tos, () => refusal('稍后再试'));
  game.tapOn('一键穿戴');
  const [armour] = GoodsManager.instance.GetBagEquipListByKind(ItemConst.ITEM_KIND_ARMOR);
  send(new m_equip_load_tos({ hero_id: 4, goods_id: armour.oid }));
  game.stage.wait(1000);
  expect(HeroEquipManager.instance.getAllEquips(4)).toHaveLength(1);
  expect(game.findAll(EquipNotUploadDialog)).toEqual([]);
});

test('no message about empty places shows if the player has turned to another hero before the answer', () => {
  const game = openInfo(4, HeroDataCenter.TAB_SUM);
  const [best] = GoodsManager.instance
    .GetBagEquipListByKind(ItemConst.ITEM_KIND_WEAPON)
    .sort((a, b) => b.item.min_hero_lv - a.item.min_hero_lv);
  const next = HeroDataCenter.instance.getHero(5)!;
  next.level = best.item.min_hero_lv - 1;
  game.server.push(new m_equip_info_update_toc({ equip: new p_hero_equip({ hero_id: 5, equips: [] }) }));
  game.server.delayMs = 1000;
  game.tapOn('一键穿戴');
  game.tap(game.findAll(HeroInfoDialog)[0].rightBtn);
  game.server.delayMs = 0;
  game.server.finish();
  game.stage.wait(400);
  expect([HeroDataCenter.instance.select_hero_id, HeroEquipManager.instance.getAllEquips(4).length > 0]).toEqual([
    5,
    true,
  ]);
  expect(game.findAll(EquipNotUploadDialog)).toEqual([]);
});

test('two heroes exchange what they wear, and a set that the server changes is worn at once', () => {
  const game = openInfo(4, HeroDataCenter.TAB_SUM);
  const weaponOf = (heroId: number) =>
    HeroEquipManager.instance.getHeroEquipbyKind(heroId, ItemConst.ITEM_KIND_WEAPON)?.oid;
  game.tapOn('一键穿戴');
  const [first, fourth] = [weaponOf(1), weaponOf(4)];
  game.raise(ModuleCommand.OPEN_EQUIP_LOAD_DIALOG, { hero_id: 4, equip_type: ItemConst.ITEM_KIND_WEAPON });
  const row = game.findAll(EquipLoadItem).find(({ goodsItem }) => goodsItem.goodsVo?.oid === first)!;
  game.tap(row.loadBtn);
  expect([weaponOf(1), weaponOf(4)]).toEqual([fourth, first]);
  game.server.push(new m_equip_info_update_toc({ equip: new p_hero_equip({ hero_id: 4, equips: [] }) }));
  expect([weaponOf(1), weaponOf(4)]).toEqual([fourth, undefined]);
});

test('the gains of one hero don’t float over the next one', () => {
  const game = openInfo(4, HeroDataCenter.TAB_LEVEL);
  game.tapOn('升 级');
  game.stage.wait(300);
  const isTold = () => game.findAll(FlyAttributeChangeDialog).length > 0;
  expect(isTold()).toBe(true);
  game.tap(game.findAll(HeroInfoDialog)[0].rightBtn);
  game.stage.wait(100);
  expect(isTold()).toBe(false);
});

test('a big stage is celebrated when its steps have shown', () => {
  const game = openInfo(3, HeroDataCenter.TAB_STAGE);
  reads(game, '张辽+3', '3阶+9');
  // One ball for each big stage that he can reach.
  expect(game.findAll(HeroStageItem)).toHaveLength(5);
  game.tapOn('大进阶');
  reads(game, '张辽+4', '4阶+1');
  const celebrations = () => [
    game.findAll(FlyAttributeChangeDialog).length,
    game.findAll(HeroStageUpdateDialog).length,
  ];
  game.stage.wait(1000);
  expect(celebrations()).toEqual([1, 0]);
  game.stage.wait(500);
  expect(celebrations()).toEqual([0, 1]);
});

test('beyond the tenth big stage, each ball names one that the hero has reached', () => {
  const ball = demo.enter().stage.stage.addChild(new HeroStageItem());
  const numbers = [0, 1, 2, 9].map((index) => {
    ball.UpdateItem(new UIListItemData(index, 12));
    return ball.stageTxt.text;
  });
  ball.destroy();
  expect(numbers).toEqual(['11', '12', '3', '10']);
});

test('the pages of heroes are turned in the order in which they stood, though they grow meanwhile', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_ACT_LIST_DIALOG);
  const { instance: heroes } = HeroDataCenter;
  const [, , hero, next] = heroes.hero_list.filter(({ hero_id }) => !heroes.isFighting(hero_id));
  game.raise(ModuleCommand.OPEN_HERO_IFNO_DIALOG, { hero: hero, type_id: 0 });
  const nextId = next.hero_id;
  game.server.push(new m_hero_upgrade_toc({ hero_id: hero.hero_id, up_type: 1, new_level: 200 }));
  game.stage.wait(400);
  game.tap(game.findAll(HeroInfoDialog)[0].rightBtn);
  expect(heroes.select_hero_id).toBe(nextId);
});

test('heroes keep their places in the open list when the line-up changes', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_ACT_LIST_DIALOG);
  const listed = () => game.findAll(HeroItem).flatMap(({ hero }) => hero?.hero_id ?? []);
  const before = listed();
  expect(before.slice(0, 3)).toEqual([1, 2, 3]);
  const { instance: heroes } = HeroDataCenter;
  heroes.setLineUpListByType([6, 5, 4, 3, 0, 1], HeroDataCenter.LINE_UP_FIGHT);
  game.stage.wait(100);
  expect(listed()).toEqual(before);
  game.raise(ModuleCommand.UPDAE_HERO_ACT_LIST_DIALOG);
  game.stage.wait(100);
  expect(listed().slice(0, 3)).toEqual([6, 5, 4]);
});

test('closing the page of a hero silences him', () => {
  const game = openInfo(1, HeroDataCenter.TAB_SUM);
  const silenced = vi.spyOn(GameSoundManager.instance, 'stopEffect');
  onTestFinished(() => silenced.mockRestore());
  game.closeDialogs();
  expect(silenced).toHaveBeenCalled();
});

test('the celebration of a big stage waits until the player has closed other dialogs', () => {
  const game = openInfo(3, HeroDataCenter.TAB_STAGE);
  game.tapOn('大进阶');
  game.closeDialogs();
  game.raise(ModuleCommand.OPEN_BAG_DIALOG);
  game.stage.wait(1500);
  expect(game.findAll(HeroStageUpdateDialog)).toHaveLength(0);
  game.closeDialogs();
  game.stage.wait(1000);
  expect(game.findAll(HeroStageUpdateDialog)).toHaveLength(1);
});

test('a chip shows as many stars as the card of its hero', () => {
  demo.enter();
  const types = HeroDataCenter.baseCfgHeroArr;
  const starOfChip = ({ hero_chip_id }: ConfigManager.cfg_hero_base) =>
    ConfigManager.cfg_itemCache.get(hero_chip_id)?.star;
  expect(types.map(starOfChip)).toEqual(types.map(({ init_star }) => init_star));
});

test.each([
  [HeroDataCenter.TAB_LEVEL, '升 级', ItemConst.COST_SILVER],
  [HeroDataCenter.TAB_STAGE, '进 阶', ItemConst.ITEM_HERO_STAGE_SMALL],
  [HeroDataCenter.TAB_STAR, '升 星', chipOf(210201)],
])('without enough material, the button shows where to get it: page %i', (page, button, typeId) => {
  // 张飞, whose stars take no chips of others yet.
  const game = openInfo(8, page);
  game.server.push(...pay(game.player, [[typeId, GoodsManager.instance.GetGoodsNumByTypeId(typeId)]])!);
  game.stage.wait(400);
  game.tapOn(button);
  reads(game, '获得途径', '前 往');
});

test('a star is paid with chips of the player’s choice, and the hero steps forward', () => {
  const game = openInfo(1, HeroDataCenter.TAB_STAR);
  const simple = chips.find(({ star }) => star === 2)!;
  game.server.push(...refund(game.player, [[simple.type_id, 110]]));
  game.stage.wait(400);
  game.tapOn('升 星');
  reads(game, '选择碎片', '0/20');
  game.tapOn(simple.name);
  reads(game, '20/20', '将消耗2星碎片×40，不可找回');
  game.tapOn(simple.name);
  game.tapOn('万能红将碎片');
  reads(game, '20/20');
  game.tapOn('确 定');
  // When the bag no longer holds the chosen chips, the player has to choose again.
  const paying = bagOf(game.player).goods.find(({ name }) => name === '万能红将碎片')!;
  const show = (num: number) => {
    game.server.push(changed(new p_goods({ ...paying, num })));
    game.stage.wait(400);
  };
  show(5);
  reads(game, '0/20');
  show(paying.num);
  reads(game, '20/20');
  game.tapOn('升 星');
  expect(HeroDataCenter.instance.getHero(1)).toMatchObject({ star: 8 });
  game.stage.wait(4000);
  reads(game, '26658', '28341');
  game.stage.tapAt(360, 60);
  game.stage.wait(400);
  expect(game.findAll(HeroShowDialog)).toHaveLength(0);
  reads(game, '8星', '9星', '0/30');
});

test('chosen chips stay chosen when they are too few, or when the player looks at them once more', () => {
  const game = openInfo(1, HeroDataCenter.TAB_STAR);
  const simple = chips.find(({ star }) => star === 2)!;
  game.server.push(...refund(game.player, [[simple.type_id, 20]]));
  game.stage.wait(400);
  const common = countOf(game, '万能红将碎片')!;
  for (const chip of [simple.name, '万能红将碎片']) for (const name of ['升 星', chip, '确 定']) game.tapOn(name);
  game.tap(game.findAll(HeroDebrisExpendItem).at(-1)!);
  game.tapOn('确 定');
  game.tapOn('升 星');
  expect([countOf(game, simple.name), countOf(game, '万能红将碎片')]).toEqual([undefined, common - 10]);
});

test('the page tells a new star when the ceremony for it is there', () => {
  const game = openInfo(1, HeroDataCenter.TAB_STAR);
  game.stage.wait(400);
  const { star } = HeroDataCenter.instance.getHero(1)!;
  const loading = vi.spyOn(dialogs, 'isComing').mockImplementation((name) => name === 'HeroShowDialog');
  game.server.push(new m_hero_upgrade_toc({ hero_id: 1, up_type: 3, new_level: star + 1 }));
  game.stage.wait(1000);
  reads(game, `${star}星`);
  loading.mockRestore();
  game.stage.wait(400);
  reads(game, `${star + 2}星`);
});

test('chips that reach the bag lead to the next star, which is paid once', () => {
  const game = openInfo(10, HeroDataCenter.TAB_SUM);
  const { canUpdateBtn } = game.findAll(HeroInfoDialog)[0];
  expect(canUpdateBtn.skin).toBe('heroInfo/update_3.png');
  game.server.push(...refund(game.player, [[chipOf(250501), 100]]));
  game.stage.wait(400);
  expect(canUpdateBtn.skin).toBe('heroInfo/update_4.png');
  game.tap(canUpdateBtn);
  // The answer takes its time.
  game.server.answer(m_hero_upgrade_tos, () => undefined);
  for (let press = 0; press < 2; press++) {
    game.tapOn('升 星');
    game.stage.wait(400);
  }
  expect(game.server.sent(m_hero_upgrade_tos)).toHaveLength(1);
});

test('after a lost answer the page shows the hero’s new state, and heroes who have gone are passed over', () => {
  const game = openInfo(1, HeroDataCenter.TAB_LEVEL);
  const heroes = HeroDataCenter.instance.hero_list.map((hero) => new p_hero({ ...hero }));
  heroes[0].level = 95;
  game.server.push(new m_hero_list_toc({ hero_list: heroes }));
  game.stage.wait(400);
  reads(game, 'Lv.95', '95级');

  game.server.push(new m_hero_recycle_toc({ hero_id: 2 }));
  game.stage.wait(400);
  const [dialog] = game.findAll(HeroInfoDialog);
  game.tap(dialog.rightBtn);
  expect(HeroDataCenter.instance.select_hero_id).toBe(3);
  game.server.push(new m_hero_recycle_toc({ hero_id: 3 }));
  game.stage.wait(400);
  expect(game.findAll(HeroInfoDialog)).toHaveLength(0);
});

test.each([
  { place: 'on his skills', isOnSkills: true, taps: 2 },
  { place: 'beside him', isOnSkills: false, taps: 1 },
])('chips become a new hero, who is revealed; tap $taps $place closes the reveal', (tap) => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_ALL_HERO_DIALOG);
  game.tapOn('碎片');
  reads(game, '夏侯惇碎片', '155/50');
  game.tapOn('合 成');
  const type = 120401;
  expect(HeroDataCenter.instance.getHeroByTypeId(type)).toMatchObject({ level: 1, star: 3 });
  expect(game.findAll(HeroShowDialog)).toHaveLength(1);
  game.stage.wait(3200);
  // A tap so early was meant for what the hero covers, and closes nothing.
  game.stage.tapAt(360, 60);
  game.stage.wait(800);
  for (const shown of [1, 0].slice(-tap.taps)) {
    const [dialog] = game.findAll(HeroShowDialog);
    if (tap.isOnSkills) game.tap(dialog.panel);
    else game.stage.tapAt(360, 60);
    game.stage.wait(400);
    expect(game.findAll(HeroShowDialog)).toHaveLength(shown);
  }
  game.stage.wait(1000);
  game.tapOn('武将');
  reads(game, '数量：21/34');
});

test('chips that arrive while the list of heroes is open offer the new hero at once', () => {
  const game = demo.enter();
  const type = HeroDataCenter.baseCfgHeroArr.find(({ type_id }) => HeroDataCenter.instance.IsCanCompose(type_id))!;
  const stack = bagOf(game.player).goods.find(({ type_id }) => type_id === type.hero_chip_id)!;
  const { num } = stack;
  const arrive = (count: number) => {
    game.server.push(changed(Object.assign(stack, { num: count })));
    game.stage.wait(100);
  };
  arrive(1);
  game.raise(ModuleCommand.OPEN_ACT_LIST_DIALOG);
  const [first] = game.findAll(HeroItem);
  expect(first.cfg).not.toBe(type);
  arrive(num);
  expect(game.findAll(HeroItem).find(({ cfg }) => cfg === type)?.updteBtn.visible).toBe(true);
});

test('once the player has the hero, the page of his chips offers a star instead of the hero', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_ALL_HERO_DIALOG);
  game.tapOn('碎片');
  reads(game, '夏侯惇碎片', '合 成');
  const hero = Object.assign(new p_hero(), HeroDataCenter.instance.hero_list[0], { hero_id: 99, type_id: 120401 });
  game.server.push(new m_hero_update_list_toc({ update_type: 1, hero_list: [hero] }));
  game.stage.wait(100);
  reads(game, '夏侯惇碎片', '升 星');
});

test('the preview of a hero opens in front, though another preview is open behind other dialogs', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_HERO_SINGLE_IFNO_DIALOG, 130301);
  game.raise(ModuleCommand.OPEN_LOTTERY_DIALOG);
  game.tapOn('神将来访');
  game.tap(game.findAll(LotteryHeroHeadItem).find(({ imgSelected }) => !imgSelected.visible)!);
  expect(BaseDialog.getTopShowDialog()).toBeInstanceOf(HeroSingleInfoDialog);
});

test('a fresh hero inherits level, stage and the place in the line-up', () => {
  const game = demo.enter();
  const idOf = (name: string) =>
    rosterOf(game.player).find(({ type_id }) => personWith(type_id).name === name)!.hero_id;
  const reinforcements = HeroDataCenter.LINE_UP_YUAN_JUN;
  lineUpsOf(game.player)
    .set(mainLineUp, [idOf('关平')])
    .set(HeroDataCenter.LINE_UP_AREAN, [idOf('关平')])
    .set(reinforcements, [0, idOf('陆逊')]);
  HeroDataCenter.instance.m_equip_auto_load_tos(idOf('关平'));
  game.stage.wait(1000);
  closeCelebration(game);
  const worn = () => HeroEquipManager.instance.getAllEquips(idOf('关平')).length;
  expect(worn()).toBeGreaterThan(0);
  game.raise(ModuleCommand.OPEN_HERO_INHERIT_DIALOG);
  reads(game, '陆逊', '关平+1');
  game.tapOn('继 承');
  // 陆逊 stands in line-ups himself, so the game asks once more.
  game.tapOn('继续继承');
  game.stage.wait(4000);
  reads(game, '32', '1阶+4');
  const types = [mainLineUp, HeroDataCenter.LINE_UP_AREAN, reinforcements];
  const heroIds = types.map((type) => HeroDataCenter.instance.getLineUpListByType(type));
  // 关平 has become too weak for his gear: it lies in the bag, where 陆逊 finds it.
  expect(worn()).toBe(0);
  // Main line-up and reinforcements share no hero, so 关平 takes the place that 陆逊 has left.
  expect(heroIds).toEqual([[idOf('陆逊')], [idOf('陆逊')], [0, idOf('关平')]]);
  game.stage.tapAt(360, 60);
  game.stage.wait(400);
  // The dialog now offers 关平 as the next fresh hero.
  reads(game, '关平', '刘备+2');
});

test.each([
  ['the least rare hero', 37, '关平'],
  ['another one if he has hardly anything to give', 5, '刘备'],
])('the hero who is offered first as the giver is %s', (_, level, giver) => {
  const game = demo.enter();
  HeroDataCenter.instance.hero_list.find(({ type_id }) => personWith(type_id).name === '关平')!.level = level;
  game.raise(ModuleCommand.OPEN_HERO_INHERIT_DIALOG);
  game.tapOn('继 承');
  expect(game.texts.find((text) => text.includes('继承操作'))).toContain(giver);
});

test.each([
  ['at once turns to the giver who stood there before', 100, '关平'],
  ['later turns to the one who has come there', 1000, '赵云'],
])('another heir may have other givers: a tap on their arrow %s', (_, wait, giver) => {
  const game = demo.enter();
  const heroes = HeroDataCenter.instance.hero_list;
  // With four stars, 太史慈 becomes a possible heir, who can't inherit from heroes with five.
  heroes.find(({ type_id }) => personWith(type_id).name === '太史慈')!.star = 4;
  game.raise(ModuleCommand.OPEN_HERO_INHERIT_DIALOG);
  const [{ btnDestLeft, btnDestRight, btnSrcLeft, btnSrcRight, btbInherit }] = game.findAll(HeroInheritDialog);
  game.tap(btnDestRight);
  game.stage.wait(1000);
  // Shows the first hero from whom this heir can inherit.
  game.tap(btnSrcRight);
  game.stage.wait(1000);
  game.stage.tap(btnDestLeft);
  game.stage.wait(wait);
  game.stage.tap(btnSrcLeft);
  game.stage.wait(1000);
  game.tap(btbInherit);
  expect(game.texts.find((text) => text.includes('继承操作'))).toContain(giver);
});

test('taps that hurry the celebration of an heir don’t start another inheritance', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_HERO_INHERIT_DIALOG);
  const { btbInherit } = game.findAll(HeroInheritDialog)[0];
  game.tap(btbInherit);
  game.tapOn('继续继承');
  for (let taps = 0; taps < 20; taps++) {
    game.stage.tap(btbInherit);
    game.stage.wait(700);
  }
  expect(game.findAll(HeroShowDialog)).toEqual([]);
  expect(game.server.sent(m_hero_inherit_tos)).toHaveLength(1);
  game.stage.wait(1000);
  game.tap(btbInherit);
  game.tapOn('继续继承');
  expect(game.findAll(HeroShowDialog)).toHaveLength(1);
});

test('the rebirth of a hero in line-ups asks twice, and gives back what he has cost and worn', () => {
  const game = demo.enter();
  HeroDataCenter.instance.getHero(20)!.temple_hero_id = 1;
  game.raise(ModuleCommand.OPEN_HERO_RECYCLE_DIALOG);
  const pieces = bagOf(game.player).goods.length;
  game.tapOn('免费重生');
  expect(game.texts.join()).toContain('曹操在征战,竞技场,军团试炼,擂台争霸玩法中已上阵，陆逊在占星台共享其等级');
  game.tapOn('继续重生');
  game.tapOn('确 定');
  expect(HeroDataCenter.instance.getHero(1)).toMatchObject({ level: 1, stage: 0, star: 4 });
  expect(HeroEquipManager.instance.getAllEquips(1)).toEqual([]);
  expect(bagOf(game.player).goods.length).toBeGreaterThan(pieces);
  reads(game, '典韦+4');
});

test('a second request for a rebirth before the line breaks isn’t paid for', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_HERO_RECYCLE_DIALOG);
  game.server.delayMs = 2000;
  for (const text of ['免费重生', '继续重生', '确 定', '免费重生', '继续重生']) game.tapOn(text);
  reads(game, '重生确认');
  game.server.delayMs = 0;
  game.cutLine(game.greetings);
  expect(HeroDataCenter.instance.getHero(1)!.level).toBe(1);
  expect(game.texts).not.toContain('重生确认');
});

test('a late answer about a rebirth leaves the question about the next hero open', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_HERO_RECYCLE_DIALOG);
  game.server.delayMs = 3000;
  for (const text of ['免费重生', '继续重生', '确 定']) game.tapOn(text);
  const type = EquipReturnGoodsVo.HERO_REBIRTH;
  game.raise(ModuleCommand.OPEN_EQUIP_RETURN_DIALOG, new EquipReturnGoodsVo({ type, heroId: 20, goodsList: [] }));
  game.stage.wait(3000);
  expect(HeroDataCenter.instance.getHero(1)!.level).toBe(1);
  reads(game, '重生确认');
});

test('heroes are reborn for nothing while their activity runs, and for gold afterwards', () => {
  const game = demo.enter();
  const priceAt = (button: string) => {
    const before = DataCenter.myGold;
    game.raise(ModuleCommand.OPEN_HERO_RECYCLE_DIALOG);
    for (const text of [button, '继续重生', '确 定']) game.tapOn(text);
    game.closeDialogs();
    return before - DataCenter.myGold;
  };
  expect(priceAt('免费重生')).toBe(0);
  game.raise(ModuleCommand.OPEN_HERO_RECYCLE_DIALOG);
  for (const text of ['免费重生', '继续重生']) game.tapOn(text);
  reads(game, '重生确认');
  game.stay(3);
  // The activity has ended, and the player has only agreed to a free rebirth: the question goes.
  expect(game.texts).not.toContain('重生确认');
  game.closeDialogs();
  expect(priceAt('100元宝 重生')).toBe(100);
  // The activity comes back on the next Wednesday.
  game.stay(4);
  game.closeDialogs();
  expect(priceAt('免费重生')).toBe(0);
});

test.each([
  ['reborn', ModuleCommand.OPEN_HERO_RECYCLE_DIALOG, '免费重生', ['继续重生', '确 定']],
  ['robbed by an heir', ModuleCommand.OPEN_HERO_INHERIT_DIALOG, '继 承', ['继续继承']],
] as const)('a second press before a late answer leaves no other hero %s', (_, opening, button, confirmations) => {
  const game = demo.enter();
  const { instance } = HeroDataCenter;
  const beginners = () => instance.hero_list.filter(({ level }) => level === 1).length;
  game.raise(opening);
  game.server.delayMs = 4000;
  game.tapOn(button);
  for (const confirmation of confirmations) game.tapOn(confirmation);
  game.stage.wait(1500);
  game.tapOn(button);
  // The confirmation still speaks of the hero that the first tap has reset meanwhile: it must not reset another.
  game.stage.wait(4000);
  const before = beginners();
  game.server.delayMs = 0;
  for (const confirmation of confirmations) if (game.texts.includes(confirmation)) game.tapOn(confirmation);
  game.stage.wait(4000);
  expect(beginners()).toBe(before);
});

test('the question before a rebirth names those who share the hero’s level, also if he stands in no line-up', () => {
  const game = demo.enter();
  const { instance } = HeroDataCenter;
  const placesOf = ({ hero_id }: p_hero) => instance.getHeroLineUpTypeList(hero_id);
  for (const type of instance.hero_list.flatMap(placesOf)) instance.setLineUpListByType([], type);
  const idle = instance.hero_list.find((hero) => hero.level > 1 && placesOf(hero).length === 0)!;
  instance.getHero(1)!.temple_hero_id = idle.hero_id;
  game.raise(ModuleCommand.OPEN_HERO_RECYCLE_DIALOG);
  game.findAll(HeroPickerView)[0].show([idle]);
  game.tapOn('免费重生');
  const name = personWith(idle.type_id).name;
  expect(game.texts.join()).toContain(`曹操在占星台共享${name}的等级，重生将初始化武将所有养成，是否继续重生？`);
  game.tapOn('继续重生');
  reads(game, '重生确认');
});

test('the question before a rebirth leads to the line-up in which the hero stands', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_HERO_RECYCLE_DIALOG);
  game.tapOn('免费重生');
  game.tapOn('前往布阵');
  expect(game.findAll(LineUpDialog).map(({ lineUpType }) => lineUpType)).toEqual([HeroDataCenter.LINE_UP_FIGHT]);
});

test('of two heroes of a type, the one who has risen is celebrated', () => {
  const game = demo.enter();
  const [first] = HeroDataCenter.instance.hero_list;
  const rise = () => {
    game.server.push(new m_hero_upgrade_toc({ hero_id: first.hero_id, up_type: 3, new_level: first.star }));
    game.stage.wait(4000);
    const gains = game.findAll(HeroGainItem).map(({ nowTxt }) => nowTxt.text);
    game.closeDialogs();
    return gains;
  };
  const gains = rise();
  const twin = Object.assign(new p_hero(), first, { hero_id: 99, level: 1 });
  game.server.push(new m_hero_update_list_toc({ update_type: 1, hero_list: [twin] }));
  expect(rise()).toEqual(gains);
  expect(gains.length).toBeGreaterThan(0);
});

test('chips of a hero become rarer ones; the hero stays', () => {
  const game = demo.enter();
  const hero = Object.assign(rosterOf(game.player)[2], { star: 10 });
  game.server.push(new m_hero_update_list_toc({ update_type: 2, hero_list: [hero] }));
  game.raise(ModuleCommand.OPEN_HERO_IMMOLATE_DIALOG);
  game.tap(game.findAll(HeroImmolateDialog)[0].emptyCard);
  game.tapOn('张辽+3');
  reads(game, '当前拥有155个碎片');
  game.tapOn('献 祭');
  game.tapOn('确 认');
  expect(countOf(game, '张辽碎片')).toBe(5);
  expect(HeroDataCenter.instance.getHero(3)).not.toBeNull();
});

test('a late answer about one sacrifice leaves the next hero chosen', () => {
  const game = demo.enter();
  const heroes = rosterOf(game.player).map((hero) => Object.assign(hero, { star: 10 }));
  game.server.push(new m_hero_update_list_toc({ update_type: 2, hero_list: heroes }));
  game.raise(ModuleCommand.OPEN_HERO_IMMOLATE_DIALOG);
  const [dialog] = game.findAll(HeroImmolateDialog);
  game.tap(dialog.emptyCard);
  game.tapOn('张辽+3');
  game.tapOn('献 祭');
  game.server.delayMs = 60_000;
  game.tapOn('确 认');
  game.tap(dialog.heroSpr);
  game.tapOn('甄姬+3');
  game.server.finish();
  game.stage.wait(500);
  reads(game, '甄姬+3');
});

test('cards of heroes to choose from show their present stars, and don’t offer the next one', () => {
  const game = demo.enter();
  const { instance: heroes } = HeroDataCenter;
  const riser = heroes.hero_list.find((hero) => heroes.IsCanStarUpdate(hero))!;
  game.raise(ModuleCommand.OPEN_HERO_CHOOSE_DIALOG, null);
  const card = game.findAll(HeroItem).find(({ hero }) => hero === riser)!;
  const stars = visibleIn(card).filter((node) => node instanceof HeroStarLevelItem).length;
  expect([stars, card.updteBtn.visible]).toEqual([HeroDataCenter.getAwakenLevel(riser.star), false]);
});

const type = 130301;

test.each([
  ['a type at its best', ModuleCommand.OPEN_HERO_INFO_MAXLV_DIALOG, { type_id: type }, ['张辽+5', 'Lv.120', '220']],
  ['a type as it begins', ModuleCommand.OPEN_HERO_INFO_MINLV_DIALOG, { type_id: type }, ['张辽', '等级：1', '101']],
  ['a type to get', ModuleCommand.OPEN_HERO_SINGLE_IFNO_DIALOG, type, ['张辽', '获 取']],
  ['a tab that a link names', ModuleCommand.OPEN_HERO_IFNO_DIALOG, { child_id: 4 }, ['曹操+4', '青龙战魂']],
])('%s is shown', (_name, event, data, texts) => {
  const game = demo.enter();
  game.raise(event as EventName, data);
  reads(game, ...texts);
});

test('attributes are listed and explained', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_HERO_ATTR_DIALOG, HeroDataCenter.instance.getHero(1)!);
  expect(game.texts[game.texts.indexOf('攻击加成') + 1]).toMatch(/^[1-9]\d%$/);
  game.tap(game.findAll(HeroAttrGroupView)[1]?.showBtn);
  expect(game.texts.join()).toContain('提升对蜀国武将的伤害');
});

test('the hero that the player has turned to stays in the middle when others change', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_HERO_RECYCLE_DIALOG);
  const shown = () => game.texts.join();
  game.tap(game.findAll(HeroPickerView)[0].btnSrcLeft);
  const before = shown();
  game.raise(ModuleCommand.REFRESH_HERO_INFO);
  expect(shown()).toBe(before);
});

test('a link to a page of the hero screen shows the first hero there', () => {
  const game = demo.enter();
  SystemAccess.gotoSystemPanelById(PanelEventConstants.HERO_INFO, HeroDataCenter.TAB_STAR);
  game.stage.wait(600);
  reads(game, '升 星');
});

test('a colour that a hero has reached is celebrated with its attributes', () => {
  const game = demo.enter();
  const { hero_id, type_id } = HeroDataCenter.instance.getHero(1)!;
  game.server.push(new m_hero_upgrade_toc({ hero_id, up_type: 4, new_level: 5 }));
  game.stage.wait(4000);
  const [reveal] = game.findAll(HeroShowDialog);
  expect([reveal?.nameSpr.skin, reveal?.oldColorImg.skin, reveal?.newColorImg.skin]).toEqual([
    expect.stringContaining(String(type_id)),
    expect.stringContaining('update_color_4'),
    expect.stringContaining('update_color_5'),
  ]);
  reads(game, '攻击');
});

test('the page of a hero in the temple shows what a star brings him, though his main hero has higher ones', () => {
  const game = demo.enter();
  const { instance: heroes } = HeroDataCenter;
  const guest = heroes.hero_list.at(-1)!;
  Object.assign(guest, { temple_id: 101, temple_hero_id: 1, level: heroes.getHero(1)!.level });
  game.raise(ModuleCommand.OPEN_HERO_IFNO_DIALOG, { hero: guest, type_id: 0, index: HeroDataCenter.TAB_STAR });
  reads(game, '攻击', '生命', '物防', '法防');
});

test('the page of a hero in the temple links to his main hero, whose page alone marks what can be improved', () => {
  const game = demo.enter();
  const { instance: heroes } = HeroDataCenter;
  const guest = heroes.hero_list.find(({ type_id }) => type_id > 200_000)!;
  Object.assign(guest, { temple_id: 101, temple_hero_id: 1 });
  game.raise(ModuleCommand.OPEN_HERO_IFNO_DIALOG, { hero: guest, type_id: 0, index: 0, isShowSingleNation: true });
  game.stage.wait(100);
  const callsForPieces = () => game.findAll(HeroEquipItem).some(({ updateImg }) => updateImg.visible);
  expect(callsForPieces()).toBe(false);
  game.findAll(HeroInfoDialog)[0].txtShareTips.event(EventType.LINK, 'main');
  game.stage.wait(100);
  expect([heroes.select_hero_id, callsForPieces()]).toEqual([1, true]);
});
