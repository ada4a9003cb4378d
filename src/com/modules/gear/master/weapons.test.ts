/*
 * Plays the lord's weapons through in the demo world, from winning and forging them to bonds,
 * rebirths, red points and fights. A test enters a game, raises a dialog or lets the server speak,
 * taps on what is shown, and then reads the texts, the views or MasterDataCenter. Waiting moves
 * the stage on, so that delayed answers and celebrations have come before the check. Several tests
 * change config rows or values that others share, and put them back in onTestFinished.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import { ConfigManager } from '#core/config/ConfigManager';
import { goodsCells } from '#core/config/cells';
import { MiscConst } from '#core/constants/MiscConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import type { GameDialog } from '#core/GameDialog';
import { GameValues } from '#core/GameValues';
import { p_kv, p_sweapon } from '#core/net/sharedRecords';
import { SystemAccess } from '#core/SystemAccess';
import { Player } from '#demo/server/World';
import { chipOfWeapon, weaponOf, weaponStones } from '#demo/world/gear/lordItems';
import { hp } from '#demo/world/items/attributes';
import { bagOf, changed, gain, gone } from '#demo/world/items/items';
import { Point } from '#engine/geom/Point';
import type { Button } from '#engine/ui/Button';
import { Label } from '#engine/ui/Label';
import { GrowthSuccessDialog } from '#modules/items/common/GrowthSuccessDialog';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { StarListBigItem } from '#modules/items/stars/StarListBigItem';
import { type DemoGame, useDemoWorld } from '#test/demoGame';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { EquipReturnDialog } from '../equip/dialog/EquipReturnDialog.ts';
import { RecycleTabType } from '../equip/RecycleTabType.ts';
import { SweaponRecycleSelectItem } from '../equip/view/SweaponRecycleSelectItem.ts';
import { SweaponRecycleView } from '../equip/view/SweaponRecycleView.ts';
import { MasterSkillOrderDialog } from './dialog/MasterSkillOrderDialog.ts';
import { MasterSkillSetingDialog2 } from './dialog/MasterSkillSetingDialog2.ts';
import { MasterWeaponActiviteDialog } from './dialog/MasterWeaponActiviteDialog.ts';
import { MasterWeaponForgeDialog } from './dialog/MasterWeaponForgeDialog.ts';
import { MasterDataCenter } from './MasterDataCenter.ts';
import { m_sweapon_info_toc, m_sweapon_operate_toc } from './masterMessages.ts';
import { SweaponOperate } from './SweaponOperate.ts';
import { MasterWeaponItem } from './view/MasterWeaponItem.ts';
import { WeaponForgeItem } from './view/WeaponForgeItem.ts';
import { WeaponLianXieItem } from './view/WeaponLianXieItem.ts';

const demo = useDemoWorld();
const { TAB_SUM, TAB_SHENBIN, TAB_KARMA, TAB_FORGE, SYS_STAR } = MasterDataCenter;
const { MASTAR_WEAPON } = PanelEventConstants;
const rare = weaponStones[2];

/** The weapons' dialog on one of its tabs. */
function openTab(child_id: number): DemoGame {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_MAIN_ROLE_DIALOG, { child_id });
  return game;
}

/** Taps a celebration away. */
function goOn(game: DemoGame): void {
  // Waits on both sides of the tap: before it until the celebration is up, after it until it is
  // gone and the caller can read the page below.
  game.stage.wait(1500);
  game.stage.tapAt(360, 1270);
  game.stage.wait(500);
}

/**
 * Takes the demo's number of a weapon, not its type id. It looks the weapon up at each call, so a
 * check after an answer sees the new state; a weapon that isn't owned gives no star.
 */
const weapon = (number: number) => MasterDataCenter.instance.getIdToSweapon(weaponOf(number));
const dots = (place: number) => RedPointMgr.ins.getRedNum(MASTAR_WEAPON, place);

test('chips win a weapon, and then its stars, until they run out', () => {
  const game = openTab(TAB_SHENBIN);
  game.tapOn('丈八矛');
  game.tapOn('激 活');
  expect(weapon(4)?.star).toBe(1);
  expect(game.texts).toContain('丈八矛');
  goOn(game);
  expect(game.texts).toContain('神兵提升至2星');
  game.tapOn('升 星');
  goOn(game);
  expect(weapon(4)?.star).toBe(2);
  // The chips are spent on the first two stars, so this tap raises nothing and opens the ways to
  // get more.
  game.tapOn('升 星');
  expect(game.texts).toContain('获得途径');
  // The shop is named first.
  game.tap(game.findAll(Label).find(({ text }) => text === '前 往'));
  expect(game.texts).toContain('碎片、精金、宝石，神兵所需皆在此处。');
});

test('weapons that are won one after the other on a slow line are celebrated in turn', () => {
  const game = demo.enter();
  for (const type_id of [weaponOf(4), weaponOf(5)]) {
    const info = new p_sweapon({ type_id, star: 1 });
    // Both answers come before the stage moves on, so the second arrives while the first is still
    // to be celebrated.
    game.answer(new m_sweapon_operate_toc({ op_type: SweaponOperate.Unlock, type_id, info }));
  }
  // Each round closes the dialog that it finds, which makes room for the next. The third round
  // must find none: two weapons, two celebrations.
  const celebrated = [1, 2, 3].map(() => {
    game.stage.wait(500);
    const [shown] = game.findAll(MasterWeaponActiviteDialog);
    shown?.close();
    return shown?.labName.text;
  });
  expect(celebrated).toEqual(['丈八矛', '白羽扇', undefined]);
});

test('a weapon of ten stars is celebrated with all of them', () => {
  const game = demo.enter();
  const type_id = weaponOf(1);
  const stars = ConfigManager.cfg_sweaponStarCache.get(type_id)!;
  // Borrows the row of the weapon's present star for star 10. The table is shared, so the row is
  // deleted when the test ends.
  stars.set(10, stars.get(weapon(1)!.star)!);
  onTestFinished(() => void stars.delete(10));
  const info = new p_sweapon({ type_id, star: 10 });
  game.answer(new m_sweapon_operate_toc({ op_type: SweaponOperate.Star, type_id, info }));
  game.stage.wait(100);
  const [{ starList }] = game.findAll(MasterWeaponActiviteDialog) as [MasterWeaponActiviteDialog];
  const last = game.findAll(StarListBigItem).at(-1)!;
  // Takes the right edge of the last star by way of the stage into the coordinates of the list, so
  // that it can be compared with the list's own width.
  const end = starList.globalToLocal(last.localToGlobal(new Point(last.width, 0))).x;
  expect([game.findAll(StarListBigItem).length, end <= starList.width]).toEqual([10, true]);
});

test('a weapon that has just been won stays chosen, wherever it stands now', () => {
  const game = openTab(TAB_SHENBIN);
  // Finds the chosen weapon by its visible mark and reads its type id, because its position may
  // change once it is won.
  const chosen = () => game.findAll(MasterWeaponItem).find(({ selecticon }) => selecticon.visible)?.data?.type_id;
  const last = weaponOf(6);
  game.tapOn('穿云弓');
  const info = new p_sweapon({ type_id: last, star: 1 });
  game.answer(new m_sweapon_operate_toc({ op_type: SweaponOperate.Unlock, type_id: last, info }));
  goOn(game);
  expect(chosen()).toBe(last);
  expect(game.texts).toContain('神兵提升至2星');
});

test("a weapon's tips tell what its next star takes", () => {
  const game = demo.enter();
  const own = weapon(1)!;
  game.raise(ModuleCommand.OPEN_MASTER_WEAPON_TIPS_INFO_DIALOG, own);
  // Reads the chips from the server's bag; without a stack the count is 0.
  const chips = bagOf(game.player).goods.find(({ type_id }) => type_id === chipOfWeapon(1))?.num ?? 0;
  expect(game.texts).toContain(
    `拥有碎片：${chips}/${ConfigManager.getSweaponStar(weaponOf(1), own.star + 1)!.chip_num}`,
  );
});

test('a weapon that the player has not got can be won, but not forged', () => {
  const game = openTab(TAB_SHENBIN);
  game.tapOn('穿云弓');
  // The page of the forge is refused with a tip, and the offer to win the weapon stays on the
  // screen.
  game.tapOn('进 阶');
  expect(game.texts).toContain('请先激活神兵');
  expect(game.texts).toContain('激活神兵');
});

test('a bond is made once its weapons have their stars, is celebrated, and counts at once', () => {
  const game = openTab(TAB_KARMA);
  expect(game.texts).toContain('未激活连携');
  game.tapOn('神兵连携');
  game.tap(game.findAll(WeaponLianXieItem)[0].goBtn);
  game.stage.wait(500);
  const [success] = game.findAll(GrowthSuccessDialog);
  expect(success?.newTxt.text).toBe('已激活');
  game.tap(success);
  game.stage.tapAt(360, 1270);
  game.stage.wait(500);
  // The lower star of the two.
  expect(game.texts).toEqual(expect.arrayContaining(['连携3星', '与方天戟·2星']));
  // The server may tell of the bond twice.
  const [{ key: param_id }] = MasterDataCenter.instance.karma_list as [p_kv];
  game.server.push(new m_sweapon_operate_toc({ op_type: SweaponOperate.LianXie, param_id }));
  // The list holds a bond once. If the repeated answer were simply appended, there would be two
  // entries with the same key.
  expect(MasterDataCenter.instance.karma_list).toHaveLength(1);
});

test('stones raise the stage, and what is too much counts for the next one', () => {
  const game = openTab(TAB_FORGE);
  // The green one hasn't been forged yet.
  game.tapOn('青龙刀');
  for (const _ of Array(6)) game.tapOn('进 阶');
  expect(game.texts).toContain('当前等阶已达标，是否继续进阶');
  game.tapOn('确 认');
  // All others at once, without the same question: the stage still lacks them.
  game.tapOn('一键进阶');
  expect(weapon(3)?.stage).toBe(1);
  expect(game.texts).toContain('进阶天赋：攻击加成+0.5%');
  goOn(game);
  // The surplus stone isn't lost with the finished stage: it stands as the first of the 10 that
  // the next stage takes.
  expect(game.texts).toContain('进度：1/10');
});

test('bonds, stones and rebirths count that went through while the line was cut', () => {
  const game = demo.enter();
  // Taps while answers take 1000 ms and cuts the line before this one can arrive. The delay is
  // back at 0 by then, so the news after the cut comes without it. What the views show in the end
  // must therefore come from the state that is fetched again, not from the lost answer.
  const cutAfter = (button: Button) => {
    game.server.delayMs = 1000;
    game.tap(button);
    game.server.delayMs = 0;
    game.cutLine();
    game.stage.wait(500);
  };
  game.raise(ModuleCommand.OPEN_MASTER_WEAPON_FORGE_DIALOG, weaponOf(1));
  const { goods1, forgeBtn } = game.findAll(MasterWeaponForgeDialog)[0];
  const before = goods1.ratio;
  cutAfter(forgeBtn);
  expect(goods1.ratio).toBeGreaterThan(before);
  game.closeDialogs();

  game.raise(ModuleCommand.OPEN_MASTER_WEAPON_LIANXIE_DIALOG, weaponOf(1));
  const [bond] = game.findAll(WeaponLianXieItem);
  cutAfter(bond.goBtn);
  expect(bond.okImg.visible).toBe(true);
  game.closeDialogs();

  game.raise(ModuleCommand.OPEN_EQUIP_RECYCLE_DIALOG, RecycleTabType.SWEAPON);
  game.raise(ModuleCommand.UPDATE_SWEAPON_RECYCLE_VIEW, weaponOf(1));
  const [{ weaponBox, rebirthBtn }] = game.findAll(SweaponRecycleView) as [SweaponRecycleView];
  game.tap(rebirthBtn);
  // The first tap just asks for confirmation, so the weapon is still there; the request goes out
  // with the dialog's own button.
  expect(weaponBox.visible).toBe(true);
  cutAfter(game.findAll(EquipReturnDialog)[0].okBtn);
  expect(weaponBox.visible).toBe(false);
});

test('both screens of the forge tick the stone that goes next', () => {
  const game = openTab(TAB_FORGE);
  game.tapOn('青龙刀');
  game.tapOn(rare.name);
  // Collects the names of ticked stones over all forge rows on the stage. With the tab alone that
  // is one name; with the dialog open above it there are two, one from each screen.
  const ticked = () =>
    game
      .findAll(WeaponForgeItem)
      .filter(({ checkImg }) => checkImg.selected)
      .map(({ nameTxt }) => nameTxt.text);
  expect(ticked()).toEqual([rare.name]);
  game.tapOn('详 情');
  const [inTab, inDialog] = ticked();
  expect([inTab, ticked().length]).toEqual([inDialog, 2]);
  game.tap(game.findAll(WeaponForgeItem).at(-1)!);
  // After a tap on another row both screens must still agree, so their two names make a set of
  // one.
  expect(new Set(ticked()).size).toBe(1);
});

test('whoever comes back to the forge finds the weapon to which he had turned', () => {
  const game = openTab(TAB_FORGE);
  game.tapOn('详 情');
  const [forge] = game.findAll(MasterWeaponForgeDialog);
  const { text: first } = forge.nameTxt;
  game.tap(forge.btnRight);
  const { text: chosen } = forge.nameTxt;
  // The way back is taken while the dialog is still open and used after it has closed. It must
  // remember the weapon reached by the arrow, not the one with which the dialog was opened.
  const comeBack = (forge as GameDialog).wayHere!();
  game.closeDialogs();
  comeBack();
  // Makes sure that the arrow has really turned to another weapon; otherwise the last check would
  // prove nothing.
  expect(chosen).not.toBe(first);
  expect(game.findAll(MasterWeaponForgeDialog)[0].nameTxt.text).toBe(chosen);
});

test('a stone of which the weapon takes no more gives its place to another', () => {
  const game = openTab(TAB_FORGE);
  game.tapOn('青龙刀');
  const { sweapon, typeId } = MasterDataCenter.instance.sweaponVos.find(({ cfgStar }) => cfgStar?.name === '青龙刀')!;
  const ticked = () => game.findAll(WeaponForgeItem).findIndex(({ checkImg }) => checkImg.selected);
  const full = ticked();
  // The rows stand in the order of stonesOfStage, so the index of the ticked row also finds its
  // stone.
  const stone = MasterDataCenter.instance.stonesOfStage(MasterDataCenter.instance.getIdToSweapon(typeId)!)[full];
  // Adds up what all stages of the weapon take of this stone, while cells with other stones add 0.
  // Needs of 5, 10 and 20 would give 35.
  const needed = ConfigManager.cfg_sweapon_stageCache
    .get(typeId)!
    .flatMap((stage) => goodsCells(stage, 'items_'))
    .reduce((sum, cell) => sum + (cell.typeId === stone.typeId ? cell.num : 0), 0);
  // Sets the stone to its full need on the client alone; the event then makes the screens draw it.
  sweapon.stone_list = [new p_kv({ key: stone.typeId, val: needed })];
  game.raise(ModuleCommand.SWEAPON_OPERATE_TOC);
  game.stage.wait(100);
  const next = ticked();
  // Some row must be ticked, and it must not be the full one: an index of -1 would also differ
  // from it.
  expect([next >= 0, next === full]).toEqual([true, false]);
  // A tap doesn't choose the full stone either.
  game.tap(game.findAll(WeaponForgeItem)[full]);
  expect(ticked()).toBe(next);
});

test('a gauge without a stone stays empty, and the others keep their places', () => {
  const game = demo.enter();
  const row = ConfigManager.getSweaponStage(weaponOf(1), weapon(1)!.stage)!;
  // Read before the first cell is emptied, so that this is surely the stone of the second place.
  const [, second] = goodsCells(row, 'items_');
  vi.spyOn(row, 'items_1', 'get').mockReturnValue('0');
  game.raise(ModuleCommand.OPEN_MASTER_WEAPON_FORGE_DIALOG, weaponOf(1));
  const { goods1, goods2 } = game.findAll(MasterWeaponForgeDialog)[0];
  expect([goods1.icon.skin, goods2.icon.skin]).toEqual(['', GoodsVO.GetVoByTypeId(second.typeId).skin]);
});

test('changes of the lord’s attributes name what is new, what has grown and what is gone', () => {
  demo.enter();
  const { instance } = MasterDataCenter;
  const list = (...pairs: [number, number][]) => pairs.map(([key, val]) => new p_kv({ key, val }));
  Object.assign(instance.data!, { master_attrs: list([11, 50], [12, 30]), exts_attrs: list([13, 5]) });
  // Compares the old lists with the new ones by code: 12 grows from 30 to 40 and gives 10, 14 is
  // new and gives 7, 11 is gone and gives -50. Code 13 stays at 5 and is left out. What is gone
  // comes after what is there.
  const changes = instance.getChangeMasterEquipAttrList(list([12, 40], [14, 7]), list([13, 5]));
  expect(changes?.map(({ code, val }) => [code, val])).toEqual([
    [12, 10],
    [14, 7],
    [11, -50],
  ]);
});

test('what stones have given is still told at the last stage, which takes none', () => {
  const game = openTab(TAB_FORGE);
  const { sweapon } = weapon(1)!;
  // Stages count from 0, so the last one is the length less 1.
  sweapon.stage = ConfigManager.cfg_sweapon_stageCache.get(weaponOf(1))!.length - 1;
  sweapon.stone_attrs = [new p_kv({ key: hp, val: 480 })];
  game.raise(ModuleCommand.SWEAPON_OPERATE_TOC);
  game.stage.wait(100);
  expect(game.texts).toContain('生命+480');
});

test('red points go out with the last cause, wherever it went', () => {
  const game = demo.enter();
  const { player, server } = game;
  // Both dots must be lit at the start, or their going out would show nothing.
  expect([dots(TAB_SHENBIN), dots(TAB_FORGE)]).toEqual([1, 1]);
  // The chips of weapons 1 to 6 lie in one range of ids, open at the lower end and closed at the
  // upper.
  const chips = bagOf(player).goods.filter(({ type_id }) => type_id > chipOfWeapon(0) && type_id <= chipOfWeapon(6));
  // The chips are taken from the server's bag first, and the client is told afterwards; both sides
  // must agree for the later gain to count rightly.
  for (const { id } of chips) bagOf(player).take(id);
  server.push(changed(...chips.map(({ id }) => gone(id))));
  game.stage.wait(100);
  expect(dots(TAB_SHENBIN)).toBe(0);
  server.push(gain(player, chipOfWeapon(6), 10));
  game.stage.wait(100);
  expect(dots(TAB_SHENBIN)).toBe(1);
});

/** A page of the weapons waits for a higher level. */
function closePage(closed: number): void {
  // Kept before the spy takes its place. The replacement passes all other questions on to it, and
  // would call itself if it looked the function up again.
  const ask = SystemAccess.getSysOpenDesc;
  const asked = vi.spyOn(SystemAccess, 'getSysOpenDesc').mockImplementation((panel, question) => {
    return panel === MASTAR_WEAPON && question?.childId === closed ? '暂未开放' : ask(panel, question);
  });
  onTestFinished(() => asked.mockRestore());
}

test('a weapon that can be won calls, though the stars of weapons are still closed', () => {
  closePage(SYS_STAR);
  const game = demo.enter();
  game.server.push(gain(game.player, chipOfWeapon(6), 10));
  // Ten chips make weapon 6 ready to be won. The tab must call for that even though the page of
  // the stars is closed.
  game.stage.wait(100);
  expect(RedPointMgr.ins.IsCheckRedPoint(MASTAR_WEAPON, TAB_SHENBIN)).toBe(true);
});

test('a bond calls only where it can be made', () => {
  demo.enter();
  const master = MasterDataCenter.instance;
  expect(master.isLianXieRed(weaponOf(1))).toBe(true);
  // Nothing but the closed page differs between the two checks, so the bond itself is still ready
  // when its dot goes out.
  closePage(TAB_KARMA);
  expect(master.isLianXieRed(weaponOf(1))).toBe(false);
});

test("the dialog's dots tell of one weapon, the menu's of all again when it closes", () => {
  const game = demo.enter();
  const master = MasterDataCenter.instance;
  // Counted before the dialog opens, while the dots still stand for all weapons.
  const all = dots(TAB_SHENBIN);
  game.raise(ModuleCommand.OPEN_MAIN_ROLE_DIALOG, { child_id: TAB_FORGE });
  game.tapOn('青龙刀');
  // With the dialog open the count is that of the chosen weapon alone, so it is 1 if weapon 3 can
  // rise and 0 if not.
  expect(dots(TAB_SHENBIN)).toBe(Number(master.isWeaponStar(weaponOf(3))));
  game.raise(ModuleCommand.COLSE_MAIN_ROLE_DIALOG);
  expect(dots(TAB_SHENBIN)).toBe(all);
});

test('whoever follows the dot of a page from beside the lord stands before a weapon that calls there', () => {
  const game = openTab(TAB_SUM);
  const pages = [TAB_SHENBIN, TAB_KARMA, TAB_FORGE];
  expect(pages.map(dots)).toEqual([1, 1, 1]);
  const found = ['升 星', '连 携', '进 阶'].map((page, place) => {
    game.tapOn(page);
    // Read while the page is open, when the dots tell of the weapon on it. A 1 means that the page
    // has opened on a weapon that calls there. The tap on 信 息 then leads back, so that each page
    // is entered from beside the lord.
    const isCalling = dots(pages[place]);
    game.tapOn('信 息');
    return isCalling;
  });
  expect(found).toEqual([1, 1, 1]);
});

test('the carried weapon strikes in fights', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_MASTER_SKILL_SETING_DIALOG);
  game.tapOn('方天戟·4星 (二阶)');
  expect(game.texts).toContain('神兵技能已修改');
  // The list holds the new weapon alone: it replaces the former one and isn't added to it.
  expect(MasterDataCenter.instance.load_list).toEqual([weaponOf(2)]);
});

test('the first weapon that somebody wins strikes in his fights at once', () => {
  // Set on the prototype before the game is entered, so that the player made on entering already
  // counts as a newcomer.
  const newcomer = vi.spyOn(Player.prototype, 'isNewcomer', 'get').mockReturnValue(true);
  onTestFinished(() => newcomer.mockRestore());
  const game = demo.enter();
  game.server.push(gain(game.player, chipOfWeapon(1), 10), gain(game.player, chipOfWeapon(2), 10));
  for (const number of [1, 2]) {
    MasterDataCenter.instance.m_sweapon_operate_tos_req(SweaponOperate.Unlock, weaponOf(number));
    game.stage.wait(400);
  }
  // The second weapon is won in the same way but must not push the first out, nor join it.
  expect(MasterDataCenter.instance.load_list).toEqual([weaponOf(1)]);
});

test('who has no weapon yet reads so below the place for one', () => {
  const game = demo.enter();
  // An answer without weapons, given straight to the data centre, stands for a player who has none
  // yet.
  MasterDataCenter.instance.SetSweaponInfo(new m_sweapon_info_toc());
  game.raise(ModuleCommand.OPEN_MASTER_SKILL_SETING_DIALOG);
  const { curItem, emptyTxt } = game.findAll(MasterSkillSetingDialog2)[0];
  expect(emptyTxt.y).toBeGreaterThan(curItem.y + curItem.height);
});

test('news of the weapons leaves alone which order of their skills is being chosen', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_MASTER_SKILL_ORDER_DIALOG);
  const [{ radioGroup, okBtn }] = game.findAll(MasterSkillOrderDialog) as [MasterSkillOrderDialog];
  expect(radioGroup.selectedIndex).toBe(0);
  // The choice is changed but not yet confirmed when the news of the weapons arrives.
  radioGroup.selectedIndex = 1;
  MasterDataCenter.instance.m_sweapon_info_tos_req();
  game.stage.wait(100);
  game.tap(okBtn);
  // The saved type is the index plus 1, so the second choice gives 2. Had the news set the buttons
  // back to index 0, it would be 1.
  expect(MasterDataCenter.instance.skill_cast_type).toBe(2);
});

test('a rebirth gives back all stones, and leaves nothing to give back', () => {
  const game = demo.enter();
  const master = MasterDataCenter.instance;
  // Counted before the rebirth, because afterwards the weapon has no stones in it from which to
  // tell the sum.
  const returned = master.getSweaponForgeTotalCostGoods(weaponOf(1)).find(({ typeId }) => typeId === rare.type_id)!.num;
  const held = () => bagOf(game.player).goods.find(({ type_id }) => type_id === rare.type_id)!.num;
  const before = held();
  master.m_sweapon_operate_tos_req(SweaponOperate.RESET, weaponOf(1));
  game.stage.wait(400);
  expect([held() - before, master.isCanSwaponRecycle(weaponOf(1))]).toEqual([returned, false]);
});

test('who asks for a rebirth again before the answer pays for one', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_EQUIP_RECYCLE_DIALOG, RecycleTabType.SWEAPON);
  game.raise(ModuleCommand.UPDATE_SWEAPON_RECYCLE_VIEW, weaponOf(1));
  const [{ rebirthBtn }] = game.findAll(SweaponRecycleView) as [SweaponRecycleView];
  game.server.delayMs = 900;
  game.tap(rebirthBtn);
  game.tapOn('确 定');
  // The answer is still 900 ms away, so the question can be opened a second time.
  game.tap(rebirthBtn);
  expect(game.findAll(EquipReturnDialog)).toHaveLength(1);
  game.stage.wait(1000);
  // The answer to the first request closes the second question before it is confirmed, so no other
  // rebirth is sent or paid for.
  expect(game.findAll(EquipReturnDialog)).toEqual([]);
});

test('a rebirth has its price in the coins of the server', () => {
  const game = demo.enter();
  // Changed before the view is opened, as the price is written then. With a ratio of 10, a basic
  // price of 100 would read 1000.
  GameValues.goldRatio = 10;
  onTestFinished(() => void Object.assign(GameValues, { goldRatio: 1 }));
  game.raise(ModuleCommand.OPEN_EQUIP_RECYCLE_DIALOG, RecycleTabType.SWEAPON);
  const [{ costTxt }] = game.findAll(SweaponRecycleView) as [SweaponRecycleView];
  expect(costTxt.text).toBe(String(10 * MiscConst.sweapon_recycle_cost_gold));
});

test('who chooses the next weapon before the answer keeps it, and is offered no reborn one', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_EQUIP_RECYCLE_DIALOG, RecycleTabType.SWEAPON);
  game.raise(ModuleCommand.UPDATE_SWEAPON_RECYCLE_VIEW, weaponOf(1));
  const [{ rebirthBtn, changeBtn, nameTxt, weaponBox }] = game.findAll(SweaponRecycleView) as [SweaponRecycleView];
  const offered = () => game.findAll(SweaponRecycleSelectItem).map(({ titleTxt }) => titleTxt.text);
  game.server.delayMs = 3000;
  game.tap(rebirthBtn);
  game.tapOn('确 定');
  game.tap(changeBtn);
  // The request for the first weapon is under way but unanswered, so both weapons are still on
  // offer.
  expect(offered()).toEqual(['倚天剑', '方天戟']);
  game.tap(game.findAll(SweaponRecycleSelectItem)[1].selectBtn);
  game.tap(changeBtn);
  game.stage.wait(3000);
  // The choice was opened before the answer came and must follow it: the reborn weapon drops out
  // of the open list.
  expect(offered()).toEqual(['方天戟']);
  // The answer is about the first weapon, so it must not empty the place, which holds the second
  // one by now.
  expect([weaponBox.visible, nameTxt.text]).toEqual([true, '方天戟 （二阶）']);
});

test('the stone that was chosen for one weapon goes on, whichever weapon is behind it', () => {
  const game = openTab(TAB_FORGE);
  // The weapon behind takes a single kind of stones.
  const stage = ConfigManager.getSweaponStage(weaponOf(3), weapon(3)!.stage)!;
  const { items_2, items_3 } = stage;
  // Leaves weapon 3 with the stones of its first cell, so its page behind the dialog can't offer
  // the rare one. The row is shared and gets its cells back at the end.
  Object.assign(stage, { items_2: '', items_3: '' });
  onTestFinished(() => void Object.assign(stage, { items_2, items_3 }));
  game.tapOn('青龙刀');
  game.tapOn('详 情');
  const dialog = game.findAll(MasterWeaponForgeDialog)[0];
  // Turns the dialog to weapon 2, while the tab behind it stays on weapon 3.
  game.tap(dialog.btnLeft);
  game.tap(game.findAll(WeaponForgeItem).findLast(({ nameTxt }) => nameTxt.text === rare.name)!);
  const taken = () => weapon(2)!.sweapon.stone_list.find(({ key }) => key === rare.type_id)?.val ?? 0;
  const before = taken();
  for (const _ of Array(2)) game.tap(dialog.forgeBtn);
  // Both taps must put in the rare stone. If the page behind set the choice back to a stone of its
  // own, the count would rise by less than 2.
  expect(taken()).toBe(before + 2);
});

test('the forge keeps to its weapon when the server tells of all in another order', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_MASTER_WEAPON_FORGE_DIALOG, weaponOf(1));
  const [{ nameTxt }] = game.findAll(MasterWeaponForgeDialog) as [MasterWeaponForgeDialog];
  const before = nameTxt.text;
  // The same weapons in reverse. A forge that remembered a position in the list would now show a
  // different one.
  const weapon_list = MasterDataCenter.instance.sweaponVos.map(({ sweapon }) => sweapon).reverse();
  game.server.push(new m_sweapon_info_toc({ weapon_list }));
  game.stage.wait(100);
  expect(nameTxt.text).toBe(before);
});

test('among many weapons, the chosen one is in sight from the start, and stays there as the pages are turned', () => {
  const { cfg_sweaponCache: rows } = ConfigManager;
  const more = Array.from({ length: 8 }, (_, index) => weaponOf(20 + index));
  // Eight more weapons are made from the row of weapon 6, each with its own type id, so that the
  // list becomes longer than the screen.
  for (const type_id of more) rows.set(type_id, { ...rows.get(weaponOf(6))!, type_id });
  onTestFinished(() => {
    for (const type_id of more) rows.delete(type_id);
  });
  const game = openTab(TAB_SHENBIN);
  const chosen = () => game.findAll(MasterWeaponItem).find(({ selecticon }) => selecticon.visible)?.data?.type_id;
  // A point on the fifth weapon in view, taken once. After the list has been dragged, the same
  // point lies on another weapon.
  const { x, y } = game.findAll(MasterWeaponItem)[4].localToGlobal(new Point(50, 50));
  for (const _ of Array(3)) game.stage.drag(x, y, x - 400, y);
  // The list must come to rest first, or the tap could meet it while it still moves.
  game.stage.wait(1000);
  game.stage.tapAt(x, y);
  const before = chosen();
  game.tapOn('连 携');
  // Makes sure that the drags have reached the added weapons, which lie beyond the first view.
  // Only then does it mean something that the next page still shows the same one.
  expect(more).toContain(before);
  expect(chosen()).toBe(before);
  game.closeDialogs();
  // Opens the dialog straight on the last weapon, without a drag: the list has to bring it into
  // view by itself.
  const pageOfLast = { child_id: TAB_SHENBIN, weapon: more.at(-1) };
  game.raise(ModuleCommand.OPEN_MAIN_ROLE_DIALOG, pageOfLast);
  expect(chosen()).toBe(pageOfLast.weapon);
});
