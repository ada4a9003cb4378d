/*
 * Plays the skin screens in the demo game and checks both the texts on screen and the state behind
 * them. A test enters the game, raises the event that opens a dialog, taps its way through and
 * moves time on with `wait`. Late answers are made with `server.delayMs`, so the order of delays,
 * taps and waits is what such a test is about. In the demo data, the skin for chips has the id
 * 1,000,000 plus the hero type, and the one for sale 2,000,000 plus it.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import { ConfigManager } from '#core/config/ConfigManager';
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { GameValues } from '#core/GameValues';
import { p_kv } from '#core/net/sharedRecords';
import { pay } from '#demo/world/costs';
import { roleOf } from '#demo/world/role';
import { dialogs } from '#engine/ui/dialogs';
import { m_system_setting_toc } from '#modules/start/sys/sysMessages';
import { type DemoGame, useDemoWorld } from '#test/demoGame';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { HeroDataCenter } from '../hero/HeroDataCenter.ts';
import { m_hero_recycle_toc } from '../hero/heroMessages.ts';
import { HeroActListItem } from '../hero/view/HeroActListItem.ts';
import { HeroSkinActiviteDialog } from './dialog/HeroSkinActiviteDialog.ts';
import { HeroSkinDebrisSelectDialog } from './dialog/HeroSkinDebrisSelectDialog.ts';
import { HeroSkinDialog } from './dialog/HeroSkinDialog.ts';
import { HeroSkinTipDialog } from './dialog/HeroSkinTipDialog.ts';
import { HeroSkinDataCenter } from './HeroSkinDataCenter.ts';
import { m_hero_skin_active_toc, m_hero_skin_info_toc, m_hero_skin_info_tos, p_hero_skin } from './heroSkinMessages.ts';
import { HeroSkinItem } from './view/HeroSkinItem.ts';

const demo = useDemoWorld();
/**
 * A function, so that each use reads the list as it is then and not as it was at the start.
 */
const hero = () => HeroDataCenter.instance.hero_list[0];
const marked = () => HeroSkinDataCenter.instance.skin_activite_heroId;

/** The looks of the first hero: his own, one for chips, one for sale. */
function choose(game: DemoGame, place: number): void {
  const { skinList } = HeroSkinDataCenter.instance.getSkinData(hero().type_id);
  // Place 0 is the hero's own look, which is null. A place past the end gives null too and would
  // pick that same card.
  const skin = skinList[place] ?? null;
  // The card is found by the very config row it shows, so the row has to come from the same list.
  game.tap(game.findAll(HeroSkinItem).find((card) => card.isShowing(skin)));
  // Lets the row of cards come to rest before the next tap.
  game.stage.wait(600);
}

test('a skin is unlocked with chips of its colour, and worn', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_HERO_SKIN_DIALOG, hero().type_id);
  choose(game, 1);
  game.tapOn('解 锁');
  // Confirming with no chips chosen brings only a hint; the choice stays open for the next taps.
  game.tapOn('确 定');
  expect(game.texts).toContain('请选择碎片!');
  game.tapOn('曹操碎片');
  game.tapOn('确 定');
  expect([game.texts.includes('获得新时装'), marked()]).toEqual([true, hero().type_id]);
  game.stage.wait(400);
  game.stage.tapAt(360, 100);
  game.stage.wait(600);
  game.tapOn('更 换');
  expect([game.texts.includes('使用中'), hero().skin_id]).toEqual([true, 1_000_000 + hero().type_id]);
  // The mark of a new skin goes once the player has seen it.
  game.closeDialogs();
  // 0 means that no hero has a new skin.
  expect(marked()).toBe(0);
});

test('a late answer about one skin leaves the choice of chips for another one open', () => {
  const game = demo.enter();
  // Only skins for chips will do, and only those of heroes the player has.
  const isForChips = ({ cost_chip, hero_type_id: type }: ConfigManager.cfg_hero_skin) =>
    cost_chip > 0 && HeroDataCenter.instance.getHeroByTypeId(type) !== null;
  const [one, other] = [...ConfigManager.cfg_hero_skinCache.values()].filter(isForChips);
  game.raise(ModuleCommand.OPEN_HERO_SKIN_DEBRIS_SELECT_DIALOG, one.skin_id);
  game.tapOn('曹操碎片');
  // From here an answer takes a second: enough to close the first choice and open the second
  // before it comes.
  game.server.delayMs = 1000;
  game.tapOn('确 定');
  dialogs.clickOutside();
  game.raise(ModuleCommand.OPEN_HERO_SKIN_DEBRIS_SELECT_DIALOG, other.skin_id);
  game.stage.wait(1000);
  // The mark proves that the late answer has arrived; the title still on screen proves that it
  // closed nothing.
  expect([marked(), game.texts.includes('选择碎片')]).toEqual([one.hero_type_id, true]);
});

test('skins that are unlocked one after the other on a slow line are celebrated in turn', () => {
  const game = demo.enter();
  const { skinList } = HeroSkinDataCenter.instance.getSkinData(hero().type_id);
  const [one, other] = skinList.slice(1).map((skin) => skin!);
  // Both answers come with no time between them, so the second finds the first celebration still
  // to be shown.
  for (const { skin_id } of [one, other]) game.answer(new m_hero_skin_active_toc({ skin_id }));
  // Looks three times for two skins: the third look has to find nothing, which shows that no
  // celebration is repeated.
  const celebrated = [1, 2, 3].map(() => {
    game.stage.wait(500);
    const [shown] = game.findAll(HeroSkinActiviteDialog);
    shown?.close();
    return shown?.nameTxt.text;
  });
  expect(celebrated).toEqual([one.skin_name, other.skin_name, undefined]);
});

test('a skin that was unlocked as the line broke asks for no more chips', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_HERO_SKIN_DIALOG, hero().type_id);
  choose(game, 1);
  for (const name of ['解 锁', '曹操碎片']) game.tapOn(name);
  // Taps the button itself, and the line is cut before the test lets any time pass.
  game.stage.tap(game.findAll(HeroSkinDebrisSelectDialog)[0].okBtn);
  game.cutLine();
  // The unlocking counts although the line broke: the skin can be worn, and the choice of chips is
  // gone.
  expect(game.texts).toContain('更 换');
  expect(game.texts).not.toContain('选择碎片');
});

test('a late answer doesn’t stop the row of skins while the player turns it', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_HERO_SKIN_DIALOG, hero().type_id);
  const [, next] = HeroSkinDataCenter.instance.getSkinData(hero().type_id).skinList;
  game.server.delayMs = 400;
  HeroSkinDataCenter.instance.m_hero_skin_info_tos(hero().type_id);
  // The answer is due after 400 ms and the tap comes at 300, so the answer falls about 100 ms into
  // the turning of the row.
  game.stage.wait(300);
  game.stage.tap(game.findAll(HeroSkinItem).find((card) => card.isShowing(next))!);
  game.stage.wait(600);
  expect(game.findAll(HeroSkinDialog)[0]!.skinNameTxt.text).toBe(next!.skin_name);
});

test('what a hero wears is not for sale, also before the server has told of his skins', () => {
  const game = demo.enter();
  game.server.delayMs = 700;
  hero().skin_id = 1_000_000 + hero().type_id;
  game.raise(ModuleCommand.OPEN_HERO_SKIN_DIALOG, hero().type_id);
  // No time has passed since the dialog opened, so the delayed answer can't have come: the texts
  // rest on the hero's own `skin_id`.
  expect(game.texts).toContain('使用中');
  expect(game.texts).not.toContain('解 锁');
  // Lets the answer, due after 700 ms, arrive within this test.
  game.stage.wait(1000);
});

test('a skin can be worn until its time is up, and be had again from then on', () => {
  const game = demo.enter();
  const { type_id: hero_type_id } = hero();
  // End times are in seconds, the server's clock in milliseconds. Rounding down can cost up to a
  // second: at 12,900 ms the end is 12 + 5 = 17, which leaves 4.1 seconds. That outlasts the 600
  // ms in `choose`, and the 6000 ms further down go past it.
  const lent = new p_kv({ key: 1_000_000 + hero_type_id, val: Math.floor(game.server.now / 1000) + 5 });
  const info = new p_hero_skin({ hero_type_id, active_list: [lent] });
  // Has to be set before the dialog opens, so that the lent skin is in the first answer it gets.
  game.server.answer(m_hero_skin_info_tos, () => new m_hero_skin_info_toc({ info }));
  game.raise(ModuleCommand.OPEN_HERO_SKIN_DIALOG, hero_type_id);
  choose(game, 1);
  expect(game.texts).toContain('更 换');
  game.stage.wait(6000);
  expect(game.texts).toContain('解 锁');
  expect(game.texts).not.toContain('更 换');
});

test('what is not for chips leads to the shop that sells it, and is bought after a question', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_HERO_SKIN_DIALOG, hero().type_id);
  choose(game, 2);
  game.tapOn('前 往');
  expect(game.texts).toContain('时装商店');
  game.closeDialogs();
  const typeId = 2_000_000 + hero().type_id;
  game.raise(ModuleCommand.OPEN_HERO_SKIN_SHOP_TIP_DIALOG, { goods: { typeId } });
  const isBought = () => HeroSkinDataCenter.instance.getSkinData(hero().type_id).isHave(typeId);
  // The button with the price only brings up the question; nothing is bought until that is
  // confirmed.
  game.tapOn('680');
  expect(isBought()).toBe(false);
  game.tapOn('确 认');
  expect(isBought()).toBe(true);
});

test('the price of a skin is grey while the player has too little gold for it', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_HERO_SKIN_SHOP_TIP_DIALOG, { goods: { typeId: 2_000_000 + hero().type_id } });
  const { btn } = game.findAll(HeroSkinTipDialog)[0];
  expect(btn.gray).toBe(false);
  const { gold } = roleOf(game.player).attr;
  // Takes all but 600 gold, which is less than the price of 680.
  game.server.push(...pay(game.player, [[ItemConst.COST_GOLD, gold - 600]])!);
  game.stage.wait(100);
  expect(btn.gray).toBe(true);
});

test('a skin costs what its shop says, also where the server shows gold by a factor', () => {
  const game = demo.enter();
  game.server.push(new m_system_setting_toc({ gold_ratio: 10 }));
  // The factor is global and would outlive this test. The hook also runs if an expectation fails.
  onTestFinished(() => {
    GameValues.goldRatio = 1;
  });
  game.raise(ModuleCommand.OPEN_HERO_SKIN_SHOP_TIP_DIALOG, { goods: { typeId: 2_000_000 + hero().type_id } });
  // 680 times the factor of 10.
  expect(game.texts).toContain('6800');
});

test('a new skin has a red point on the card of its hero, and none if the player hasn’t got him', () => {
  const game = demo.enter();
  const skins = HeroSkinDataCenter.instance;
  // Waits a moment first, so that the count is read after the change has reached the menu.
  const menuDot = (skinId: number) => {
    game.stage.wait(100);
    return RedPointMgr.ins.getRedNum(PanelEventConstants.ACT_HERO_LIST, skinId);
  };
  const heroes = HeroDataCenter.instance;
  const rows = [...ConfigManager.cfg_hero_skinCache.values()];
  // A hero who is owned but not in the fight, so that the point can't depend on his being used
  // there.
  const idle = rows.find(({ hero_type_id: type }) => {
    const owner = heroes.getHeroByTypeId(type);
    return owner && !heroes.isFighting(owner.hero_id);
  })!;
  const foreign = rows.find(({ hero_type_id: type }) => !heroes.getHeroByTypeId(type))!;
  skins.skinRedPoint(foreign.skin_id);
  expect(menuDot(foreign.skin_id)).toBe(0);
  skins.skinRedPoint(idle.skin_id);
  expect(menuDot(idle.skin_id)).toBe(1);
  const card = new HeroActListItem();
  // Set before the card gets its data, so that the calls made while it is filled are recorded.
  const dotted = vi.spyOn(RedPointMgr.ins, 'SetRedPoint');
  card.setDataSource(heroes.getHeroByTypeId(idle.hero_type_id)!, 0, null);
  // The last call decides what is seen; only the card and the flag are compared.
  expect(dotted.mock.lastCall?.slice(0, 2)).toEqual([card, true]);
  card.destroy();
  // Once the hero is recycled he is no longer the player's, and the mark in the menu goes with
  // him.
  game.server.push(new m_hero_recycle_toc({ hero_id: heroes.getHeroByTypeId(idle.hero_type_id)!.hero_id }));
  expect(menuDot(idle.skin_id)).toBe(0);
});
