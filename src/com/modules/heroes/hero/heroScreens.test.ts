/*
 * Opens the screens of heroes in a demo game, by commands, links or messages pushed from the
 * server, and checks what the player then sees. Changes come in two ways: a push goes through the
 * client's handling of messages, while a test that writes to a record in `HeroDataCenter` raises a
 * command afterwards if an open screen has to notice. The short waits let the screens catch up
 * before they are read.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import type { EventName } from '#core/EventData';
import { SystemAccess } from '#core/SystemAccess';
import { EventType } from '#engine/core/EventType';
import { HeroStarLevelItem } from '#modules/items/stars/HeroStarLevelItem';
import { useDemoWorld } from '#test/demoGame';
import { visibleIn } from '#test/screens/visible';
import { BaseDialog } from '#ui/dialogs/BaseDialog';
import { FlyAttributeChangeDialog } from '#ui/flyText/FlyAttributeChangeDialog';
import { GameSoundManager } from '#ui/sound/GameSoundManager';
import { LotteryHeroHeadItem } from '../lottery/view/LotteryHeroHeadItem.ts';
import { HeroInfoDialog } from './dialog/HeroInfoDialog.ts';
import { HeroShowDialog } from './dialog/HeroShowDialog.ts';
import { HeroSingleInfoDialog } from './dialog/HeroSingleInfoDialog.ts';
import { HeroDataCenter } from './HeroDataCenter.ts';
import { HeroEquipItem } from './HeroEquipItem.ts';
import { HeroItem } from './HeroItem.ts';
import { HeroPickerView } from './HeroPickerView.ts';
import { m_hero_upgrade_toc } from './heroMessages.ts';
import { openInfo, reads } from './heroScreens.fixture.ts';
import { HeroAttrGroupView } from './view/HeroAttrGroupView.ts';
import { HeroStageView } from './view/HeroStageView.ts';

const demo = useDemoWorld();

test('the gains of one hero don’t float over the next one', () => {
  const game = openInfo(demo.enter(), 4, HeroDataCenter.TAB_LEVEL);
  game.tapOn('升 级');
  game.stage.wait(300);
  // Asked once before and once after the page is turned: the first answer proves that there were
  // gains floating which could have stayed.
  const isTold = () => game.findAll(FlyAttributeChangeDialog).length > 0;
  expect(isTold()).toBe(true);
  game.tap(game.findAll(HeroInfoDialog)[0].rightBtn);
  game.stage.wait(100);
  expect(isTold()).toBe(false);
});

test('the pages of heroes are turned in the order in which they stood, though they grow meanwhile', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_ACT_LIST_DIALOG);
  const { instance: heroes } = HeroDataCenter;
  // Skips the fighting heroes and the first two of the rest, and takes two neighbours. The right
  // arrow has to lead from the one to the other.
  const [, , hero, next] = heroes.hero_list.filter(({ hero_id }) => !heroes.isFighting(hero_id));
  game.raise(ModuleCommand.OPEN_HERO_IFNO_DIALOG, { hero: hero, type_id: 0 });
  const nextId = next.hero_id;
  // `up_type` 1 is a level. A hero at level 200 would move in a list sorted anew, and another one
  // would then follow him.
  game.server.push(new m_hero_upgrade_toc({ hero_id: hero.hero_id, up_type: 1, new_level: 200 }));
  game.stage.wait(400);
  game.tap(game.findAll(HeroInfoDialog)[0].rightBtn);
  expect(heroes.select_hero_id).toBe(nextId);
});

test('heroes keep their places in the open list until the line-up changes: that comes first', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_ACT_LIST_DIALOG);
  // Cards without a hero add nothing to the list, because `flatMap` drops the empty array.
  const listed = () => game.findAll(HeroItem).flatMap(({ hero }) => hero?.hero_id ?? []);
  const before = listed();
  expect(before.slice(0, 3)).toEqual([1, 2, 3]);
  const { instance: heroes } = HeroDataCenter;
  // The last hero of the list gets a level that would bring him forward if the refresh sorted the
  // list again.
  heroes.getHero(listed().at(-1)!)!.level = 200;
  game.raise(ModuleCommand.REFRESH_HERO_INFO);
  game.stage.wait(100);
  expect(listed()).toEqual(before);
  // This order is the reverse of the one before, and 0 is an empty place. Heroes 6, 5 and 4 at the
  // front can thus only come from the new line-up.
  heroes.setLineUpListByType([6, 5, 4, 3, 0, 1], HeroDataCenter.LINE_UP_FIGHT);
  game.stage.wait(100);
  expect(listed().slice(0, 3)).toEqual([6, 5, 4]);
});

test('the last pages of a hero come one after the other as the player rises', () => {
  const game = openInfo(demo.enter(), 1, HeroDataCenter.TAB_STAGE);
  // Sets the player's level, announces it and counts which of the five tab names can be read.
  // Levels 2, 5 and 30 give 3, 4 and 5 tabs.
  const pages = (level: number) => {
    game.setRole({ level });
    game.raise(ModuleCommand.LEVEL_UP);
    game.stage.wait(200);
    return game.texts.filter((text) => ['总览', '升级', '进阶', '升星', '战魂'].includes(text)).length;
  };
  expect([2, 5, 30].map(pages)).toEqual([3, 4, 5]);
  // Back at level 2 the tab for stars is locked again. Asking for it brings the hint about level
  // 5, and the stage page stays where it is.
  pages(2);
  game.raise(ModuleCommand.CHANGE_HERO_TAB, HeroDataCenter.TAB_STAR);
  reads(game, '主公5级解锁武将升星');
  expect(game.findAll(HeroStageView)[0]?.visible).toBe(true);
});

test('closing the page of a hero silences him', () => {
  const game = openInfo(demo.enter(), 1, HeroDataCenter.TAB_SUM);
  const silenced = vi.spyOn(GameSoundManager.instance, 'stopEffect');
  // Registered before anything can fail, so the real method comes back even if an expectation
  // throws; the sound manager is a shared instance.
  onTestFinished(() => silenced.mockRestore());
  game.closeDialogs();
  expect(silenced).toHaveBeenCalled();
});

test('the preview of a hero opens in front, though another preview is open behind other dialogs', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_HERO_SINGLE_IFNO_DIALOG, 130301);
  // The lottery now covers the first preview. A preview that merely changed its hero in place
  // would stay beneath it, and the dialog on top would be of another class.
  game.raise(ModuleCommand.OPEN_LOTTERY_DIALOG);
  game.tapOn('神将来访');
  game.tap(game.findAll(LotteryHeroHeadItem).find(({ imgSelected }) => !imgSelected.visible)!);
  expect(BaseDialog.getTopShowDialog()).toBeInstanceOf(HeroSingleInfoDialog);
});

test('cards of heroes to choose from show their present stars, and don’t offer the next one', () => {
  const game = demo.enter();
  const { instance: heroes } = HeroDataCenter;
  // A hero who could gain a star at this moment; for any other, a hidden button would prove
  // nothing.
  const riser = heroes.hero_list.find((hero) => heroes.IsCanStarUpdate(hero))!;
  game.raise(ModuleCommand.OPEN_HERO_CHOOSE_DIALOG, null);
  const card = game.findAll(HeroItem).find(({ hero }) => hero === riser)!;
  // Counts the star nodes that can be seen in the card, to be compared with the number that
  // belongs to his present stars.
  const stars = visibleIn(card).filter((node) => node instanceof HeroStarLevelItem).length;
  expect([stars, card.updteBtn.visible]).toEqual([HeroDataCenter.getAwakenLevel(riser.star), false]);
});

/**
 * The type that the first three cases show; the last one names a tab instead and gets the player's
 * own hero.
 */
const type = 130301;

test.each([
  ['a type at its best', ModuleCommand.OPEN_HERO_INFO_MAXLV_DIALOG, { type_id: type }, ['张辽+5', 'Lv.120', '220']],
  ['a type as it begins', ModuleCommand.OPEN_HERO_INFO_MINLV_DIALOG, { type_id: type }, ['张辽', '等级：1', '101']],
  ['a type to get', ModuleCommand.OPEN_HERO_SINGLE_IFNO_DIALOG, type, ['张辽', '获 取']],
  ['a tab that a link names', ModuleCommand.OPEN_HERO_IFNO_DIALOG, { child_id: 4 }, ['曹操+4', '青龙战魂']],
])('%s is shown', (_name, event, data, texts) => {
  const game = demo.enter();
  // The cast is needed because the table mixes commands whose data have different shapes.
  game.raise(event as EventName, data);
  reads(game, ...texts);
});

test('attributes are listed and explained', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_HERO_ATTR_DIALOG, HeroDataCenter.instance.getHero(1)!);
  // The value is the text right after its label. The pattern wants two digits without a leading
  // zero, so 10% to 99% pass and 0% fails.
  expect(game.texts[game.texts.indexOf('攻击加成') + 1]).toMatch(/^[1-9]\d%$/);
  game.tap(game.findAll(HeroAttrGroupView)[1]?.showBtn);
  expect(game.texts.join()).toContain('提升对蜀国武将的伤害');
});

test('the hero that the player has turned to stays in the middle when others change', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_HERO_RECYCLE_DIALOG);
  // Joins all texts on the screen, so any change of the hero in the middle would show, whichever
  // text it touched.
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
  // Written with a space, this is not the tab name 升星: the page itself must be open.
  reads(game, '升 星');
});

test('a colour that a hero has reached is celebrated with its attributes', () => {
  const game = demo.enter();
  const { hero_id, type_id } = HeroDataCenter.instance.getHero(1)!;
  // Pushed without a request before it: the message alone, with `up_type` 4 for the colour and 5
  // as the colour reached, has to start the celebration.
  game.server.push(new m_hero_upgrade_toc({ hero_id, up_type: 4, new_level: 5 }));
  game.stage.wait(4000);
  const [reveal] = game.findAll(HeroShowDialog);
  // If no dialog has opened, the optional chaining gives undefined three times and the comparison
  // fails, instead of an error from reading a field.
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
  // Makes the last hero a guest of hero 1 and gives him the same level, as he would have by
  // sharing it.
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
  // True if at least one place for equipment shows its mark.
  const callsForPieces = () => game.findAll(HeroEquipItem).some(({ updateImg }) => updateImg.visible);
  expect(callsForPieces()).toBe(false);
  // Sends the event that a click on the link in the text would cause. The marks that appear on the
  // main hero's page show that their absence before was due to the guest.
  game.findAll(HeroInfoDialog)[0].txtShareTips.event(EventType.LINK, 'main');
  game.stage.wait(100);
  expect([heroes.select_hero_id, callsForPieces()]).toEqual([1, true]);
});
