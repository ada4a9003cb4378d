/*
 * Plays the equipment and buff dialogs in the demo world and checks the colours of the pieces, the
 * texts on screen and the power of the armies. Each test enters the game anew and taps buttons by
 * their labels, so a changed label fails a test just as a changed rule does. The expected numbers
 * rest on what the demo player owns, and the steps within a test build on one another.
 */
import { expect, test } from 'vitest';
import { GameConst } from '#core/constants/GameConst';
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { roleOf } from '#demo/world/role';
import { arsenalOf } from '#demo/world/wars/Arsenal';
import { lastGrade } from '#demo/world/wars/warItems';
import { warriorOf } from '#demo/world/wars/warriors';
import { GoodsManager } from '#modules/items/bag/GoodsManager';
import { type DemoGame, useDemoWorld } from '#test/demoGame';
import { CsgdWarDataCenter } from '../csgdWar/CsgdWarDataCenter.ts';
import { m_csm_war_equip_info_toc, p_war_equip } from '../csgdWar/csgdWarMessages.ts';
import { CsgdWarBuffTotemItem } from './view/CsgdWarBuffTotemItem.ts';
import { CsgdWarEquipAttrItem } from './view/CsgdWarEquipAttrItem.ts';
import { CsgdWarEquipItem } from './view/CsgdWarEquipItem.ts';
import { Step, WarEquipDataCenter } from './WarEquipDataCenter.ts';

const demo = useDemoWorld();
const war = GameConst.MATCH_TYPE_CROSSREALM_WAR;
const colors = () => WarEquipDataCenter.kinds.map((kind) => WarEquipDataCenter.instance.slotOf(kind).color);

/** As the player comes to it from the war's map. */
function openEquipment(game: DemoGame): void {
  // Must be set before the event is raised, as the dialog asks for the data of this war when it
  // opens.
  CsgdWarDataCenter.instance.warType = war;
  game.raise(ModuleCommand.OPEN_CROSSREALM_WAR_EQUIP_DIALOG);
}

test('pieces are worn, raised and taken off, each war for itself', () => {
  const game = demo.enter();
  openEquipment(game);
  // Looked up anew for each tap, so the test doesn't hold on to an item from before a redraw.
  const place = () => game.findAll(CsgdWarEquipItem)[2];
  game.tap(place());
  game.tapOn('穿戴');
  expect(colors()).toEqual([0, 0, 2, 0, 0, 0]);
  game.tap(place());
  game.tapOn('升 品');
  expect(colors()[2]).toBe(3);
  expect(game.texts).toContain('骠骑羽扇');
  game.tapOn('卸 下');
  expect(colors()[2]).toBe(0);
  const pieces = GoodsManager.instance.getBagCrossrealmWarEquipList(ItemConst.CROSSREALM_WAT_EQUIP_SHAN);
  // The piece that was taken off keeps its raised colour, so two of colour 3 are in the bag now.
  expect(pieces.map(({ color }) => color).sort()).toEqual([3, 3]);
  // The other war has its own arsenal, which still gives the factor 1, that is, no boost.
  expect(arsenalOf(game.player, GameConst.MATCH_TYPE_CSGD_WAR).boostAt(0)).toBe(1);
  // The server may still name the former colour of an empty place.
  const equip = WarEquipDataCenter.kinds.map((kind) => new p_war_equip({ kind, color: 5 }));
  // No put_kind is given, so the places must count as empty in spite of colour 5, and the tap must
  // lead to the bag and not to the dialog for raising.
  game.server.push(new m_csm_war_equip_info_toc({ war_type: war, equip }));
  game.tap(place());
  expect(game.texts).toContain('穿戴');
});

test('forging all raises each place once, as far as the iron goes', () => {
  const game = demo.enter();
  openEquipment(game);
  game.tapOn('一键锻造');
  // Each order waits for the answer to the one before, so the round needs some time.
  game.stage.wait(3000);
  expect(colors()).toEqual([1, 1, 1, 1, 1, 1]);
  // 100 of 160 pieces of iron are left, and a second round takes 20 for each place.
  game.tapOn('一键锻造');
  game.stage.wait(3000);
  // Five places at 20 use up the 100, and the sixth stays at 1.
  expect(colors()).toEqual([2, 2, 2, 2, 2, 1]);
  // One place is complete by now, which doesn't keep the player from hearing what the others lack.
  const equip = WarEquipDataCenter.kinds.map(
    (kind, place) => new p_war_equip({ kind, put_kind: kind, color: place === 5 ? lastGrade : 3 }),
  );
  game.server.push(new m_csm_war_equip_info_toc({ war_type: war, equip }));
  game.tapOn('一键锻造');
  expect(game.texts).toContain('材料不足');
  game.closeDialogs();
  game.raise(ModuleCommand.OPEN_CROSSREALM_WAR_EQUIP_ALL_ATTR_DIALOG);
  const isForAll = game.findAll(CsgdWarEquipAttrItem).map(({ nameTxt }) => nameTxt.text.startsWith('全体'));
  // If the gains for all come first, the first false follows directly on the last true: for true,
  // true, false both sides give 2.
  expect([isForAll.includes(true), isForAll.indexOf(false)]).toEqual([true, isForAll.lastIndexOf(true) + 1]);
});

test('an orange piece of another kind than its place is for rises no more', () => {
  demo.enter();
  const [kind, other] = WarEquipDataCenter.kinds as [number, number];
  const canRise = (put_kind: number, color: number) =>
    WarEquipDataCenter.instance.canRise(new p_war_equip({ kind, put_kind, color }), Step.Forge);
  // With colour 4 only the matching piece can still rise, while with colour 3 the other kind can
  // as well.
  expect([canRise(kind, 4), canRise(other, 3), canRise(other, 4)]).toEqual([true, true, false]);
});

test('precious pieces are sold only after a question', () => {
  const game = demo.enter();
  openEquipment(game);
  game.tapOn('装备背包');
  game.tapOn('出 售');
  expect(game.texts).toContain('未选择出售装备');
  game.tapOn('骁骑战甲');
  game.tapOn('出 售');
  // All 11 pieces are still there, because the sale waits for the answer to the question.
  expect(GoodsManager.instance.getBagCrossrealmWarEquipList(0)).toHaveLength(11);
});

test('buffs grow with coins or gold, light totems, and strengthen the armies', () => {
  const game = demo.enter();
  const { teams } = warriorOf(game.player).frontOf(war)!;
  const { attr } = roleOf(game.player);
  const vipLevel = attr.vip_level;
  // The power to compare with is read at VIP level 0, so it contains no VIP gain. The real level
  // is put back before the dialogs open.
  attr.vip_level = 0;
  const before = teams.armies[0].troops.power;
  attr.vip_level = vipLevel;
  openEquipment(game);
  game.tapOn('强力BUFF');
  const activate = () => game.tap(game.findAll(CsgdWarBuffTotemItem)[0].activateBtn);
  activate();
  expect(game.texts).toContain('军团增益达到3级可激活');
  for (let level = 1; level <= 5; level++) game.tapOn('提 升');
  expect(game.texts).toContain('军团增益 5级');
  // The gain of the level is listed.
  expect(game.texts.some((text) => text.startsWith('军团增益 全体'))).toBe(true);
  // The coins last for five levels, so the sixth press brings up the question about the other
  // item.
  game.tapOn('提 升');
  expect(game.texts.some((text) => text.includes('军魂令不足，是否花费'))).toBe(true);
  game.tapOn('确 认');
  expect(game.texts).toContain('军团增益 6级');
  activate();
  expect(game.texts).toContain('已激活');
  // As at the next login, when the client knows nothing of totems.
  const state = CsgdWarDataCenter.instance.of(war);
  state.totemId = 0;
  CsgdWarDataCenter.instance.m_csm_war_buff_info_tos(war);
  game.stage.wait(100);
  expect(state.totemId).toBe(1);
  // The factor is 1.11 and another 0.01 for each VIP level: at VIP 5 it would be 1.16.
  expect(teams.armies[0].troops.power / before).toBeCloseTo(1.11 + 0.01 * vipLevel);
});

test('who is asked for the price of a level as an earlier press brings it is asked for that of the next', () => {
  const game = demo.enter();
  openEquipment(game);
  game.tapOn('强力BUFF');
  for (let level = 1; level <= 5; level++) game.tapOn('提 升');
  const question = () => game.texts.find((text) => text.includes('军魂令不足，是否花费'));
  // Holds back the answer to the confirmed purchase, so that the second question is still asked at
  // level 5.
  game.server.delayMs = 4000;
  game.tapOn('提 升');
  game.tapOn('确 认');
  game.stage.wait(1500);
  game.tapOn('提 升');
  const asked = question();
  // After 5.5 seconds in all the delayed answer is in and the level is 6, while the open question
  // still names the old price.
  game.stage.wait(4000);
  game.server.delayMs = 0;
  // This buys nothing: the level has changed since the question, so the dialog asks again with the
  // price of level 7.
  game.tapOn('确 认');
  expect(game.texts).toContain('军团增益 6级');
  // Both must be texts, or the comparison below would also pass with one question missing.
  expect([asked, question()]).toEqual([expect.any(String), expect.any(String)]);
  expect(question()).not.toBe(asked);
});
