/*
 * Plays through the lord's equipment in a demo world: composing and wearing pieces, training their
 * places, and the red points and pop-ups that follow. The first two tests work on the composing
 * plan and its chains alone. The others each enter a game, act by raising commands, pushing server
 * messages or tapping labels, and then read texts, views or managers. Time passes through
 * `stage.wait`, and `delayMs` holds the server's answers back, which lets a test act in between.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import { ConfigManager } from '#core/config/ConfigManager';
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { lordPiece, strengthenOre } from '#demo/world/gear/lordItems';
import { bagOf, changed, gain, gone } from '#demo/world/items/items';
import { roleOf } from '#demo/world/role';
import type { Sprite } from '#engine/display/Sprite';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { type DemoGame, useDemoWorld } from '#test/demoGame';
import { FlyTitleTipsItem } from '#ui/flyText/FlyTitleTipsItem';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { EquipLoadItem } from '../equip/view/EquipLoadItem.ts';
import { GoodsTipBttomItem } from '../itemTips/view/GoodsTipBttomItem.ts';
import { ComposeChains } from './composeChains.ts';
import { planComposing } from './composePlan.ts';
import { MasterEquipComposeDialog } from './dialog/MasterEquipComposeDialog.ts';
import { MasterEquipDataCenter, strengthening } from './MasterEquipDataCenter.ts';
import { MasterEquipManager } from './MasterEquipManager.ts';
import { m_role_equip_compose_toc, m_role_equip_operate_toc, p_role_equip } from './masterMessages.ts';
import { MasterEquipGoodsItem } from './view/equip/MasterEquipGoodsItem.ts';
import { MasterEquipInsView } from './view/equip/MasterEquipInsView.ts';

const demo = useDemoWorld();
const { ITEM_KIND_ROLE_WEAPON: blade, ITEM_KIND_ROLE_SHOES: shoes, ITEM_KIND_ROLE_MIRROR: mirror } = ItemConst;
const { TAB_BASE, TAB_STRENGTH, TAB_REFINE } = MasterEquipDataCenter;

function openTab(child_id: number): DemoGame {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_MASTER_EQUIP_DIALOG, { child_id });
  return game;
}

/**
 * 0 stands for a place where nothing is worn.
 */
const worn = (kind: number) => MasterEquipManager.instance.getEquipGoodsVo(kind)?.stage ?? 0;
const place = (kind: number) => MasterEquipManager.instance.roleEquipMap.get(kind)!;

test('what is made on the way is used up for the next step', () => {
  const chains = new ComposeChains();
  const step = (grade: number) => chains.equipComposeVoMap.get(lordPiece(blade, grade))!;
  const pieces = [GoodsVO.GetVoByTypeId(lordPiece(blade, 1), 10)];
  const listsOf = (top: number) => {
    const { cost_list = [], gain_list = [] } = planComposing(pieces, [step(top)]) ?? {};
    return [cost_list, gain_list].map((goods) => goods.map(({ stage, num }) => [stage, num]));
  };
  // Three pieces make one of the next grade: nine of the ten firsts become three seconds, and
  // these become one third. The seconds count neither as cost nor as gain, since they are used up
  // on the way, and the tenth piece stays.
  expect(listsOf(2)).toEqual([[[1, 9]], [[3, 1]]]);
  // The lord isn't up to the third grade yet.
  expect(listsOf(1)).toEqual([[[1, 9]], [[2, 3]]]);
  // Two pieces are one short of a single step, and then there is no plan at all instead of an
  // empty one.
  expect(planComposing([GoodsVO.GetVoByTypeId(lordPiece(blade, 1), 2)], [step(2)])).toBeNull();
});

test('steps that lead into a circle end where it would close', () => {
  const [row] = ConfigManager.cfg_role_equip_composeCache.values();
  // The rows lead from 1 to 2, from 2 to 3, and from 3 back to 2.
  const rows = [1, 2, 3].map((item_id) => ({ ...row!, item_id, target_item_id: item_id === 3 ? 2 : item_id + 1 }));
  // The mock has to be in place before the chains are built. It hands out one and the same
  // iterator, which is used up after one pass, so only one `ComposeChains` can be built from it.
  const table = vi.spyOn(ConfigManager.cfg_role_equip_composeCache, 'values').mockReturnValue(rows.values());
  // The table is shared with the other tests, so it is restored even if an expectation fails.
  onTestFinished(() => table.mockRestore());
  const chain: number[] = [];
  // If the step of 3 still led on to 2, this loop wouldn't end.
  for (let step = new ComposeChains().equipComposeVoMap.get(1); step; step = step.next ?? undefined) {
    chain.push(step.item_id);
  }
  expect(chain).toEqual([1, 2, 3]);
});

test('one key composes everything, and then puts on the best', () => {
  const game = openTab(TAB_BASE);
  game.tapOn('一键养成');
  game.tapOn('确 认');
  game.stage.wait(1500);
  game.closeDialogs();
  game.raise(ModuleCommand.OPEN_MASTER_EQUIP_DIALOG, { child_id: TAB_BASE });
  // Composing alone puts nothing on: the place for shoes is still empty. The next tap on the same
  // button wears the best pieces.
  expect([worn(blade), worn(shoes)]).toEqual([2, 0]);
  game.tapOn('一键养成');
  expect([worn(blade), worn(shoes)]).toEqual([3, 2]);
  // The button is grey when nothing is left to do, but it still takes a tap and answers with a
  // message.
  expect(game.findAll(MasterEquipInsView)[0].btnCultivate.gray).toBe(true);
  game.tapOn('一键养成');
  expect(game.texts).toContain('暂无可养成装备');
});

test('a piece that is worn by now is no longer compared with the one before it', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_ROLE_EUIQP_BAG_DIALOG);
  const better = game.findAll(MasterEquipGoodsItem).find(({ goodsVo }) => goodsVo?.typeId === lordPiece(blade, 3));
  game.tap(better);
  // For 900 ms the old blade is still worn, so the second tap on the better one opens a tip that
  // still offers the exchange. Once the answer has come, that offer has to be gone.
  game.server.delayMs = 900;
  game.tapOn('更 换');
  game.tap(better);
  expect(game.texts).toContain('更 换');
  game.stage.wait(1000);
  expect(game.texts).not.toContain('更 换');
});

test('the worn piece is material, and becomes the better one', () => {
  const game = demo.enter();
  const { player, server } = game;
  server.push(gain(player, lordPiece(mirror, 2), 2));
  game.stage.wait(400);
  expect(MasterEquipManager.instance.isCanComposeEquip(mirror)).toBe(true);
  const vo = GoodsVO.GetVoByTypeId(lordPiece(mirror, 2));
  game.raise(ModuleCommand.OPEN_ROLE_EQUIP_COMPOSE_DIALOG, { vo });
  // The worn mirror fills the first count and the two in the bag fill the second, which together
  // make the three pieces of a step.
  expect(game.texts).toEqual(expect.arrayContaining(['（1/1）', '（2/2）']));
  game.tapOn('合 成');
  expect(worn(mirror)).toBe(3);
});

test('only the piece that can be made better now calls for it beside the others of its kind', () => {
  const game = demo.enter();
  // The grade serves as the count too: one mirror of grade 1, which is too few, and two of grade
  // 2, which make three with the worn one.
  for (const stage of [1, 2]) game.server.push(gain(game.player, lordPiece(mirror, stage), stage));
  game.stage.wait(400);
  game.raise(ModuleCommand.OPEN_ROLE_EUIQP_BAG_DIALOG);
  const isCalling = [1, 2].map((stage) => {
    game.tap(game.findAll(MasterEquipGoodsItem).find(({ goodsVo }) => goodsVo?.typeId === lordPiece(mirror, stage)));
    const [button] = game.findAll(GoodsTipBttomItem).filter(({ btn }) => btn.label === '合 成');
    // A button may have no red point at all, which counts as not calling.
    const dot = button.btn.getChildByName('redPoint') as Sprite | null;
    const isRed = dot?.visible ?? false;
    // Closed before the next piece is tapped, so that the button found then belongs to that piece.
    game.raise(ModuleCommand.CLOSE_GOODS_CONTRAST_DIALOG);
    return isRed;
  });
  expect(isCalling).toEqual([false, true]);
});

test('the question whether to compose a piece goes with it, though the answer is lost', () => {
  // The answer to composing is replaced by an empty one, while other messages pass unchanged. The
  // mirror still becomes grade 3, and this change has to be enough to close the question.
  const game = demo.enter((answer) =>
    answer instanceof m_role_equip_compose_toc ? new m_role_equip_compose_toc() : answer,
  );
  game.server.push(gain(game.player, lordPiece(mirror, 2), 2));
  game.stage.wait(400);
  game.raise(ModuleCommand.OPEN_ROLE_EQUIP_COMPOSE_DIALOG, { vo: GoodsVO.GetVoByTypeId(lordPiece(mirror, 2)) });
  game.tapOn('合 成');
  expect([worn(mirror), game.findAll(MasterEquipComposeDialog)]).toEqual([3, []]);
});

test('a piece that is composed late leaves the question about the next one open', () => {
  const game = demo.enter();
  const ask = (stage: number) =>
    game.raise(ModuleCommand.OPEN_ROLE_EQUIP_COMPOSE_DIALOG, { vo: GoodsVO.GetVoByTypeId(lordPiece(mirror, stage)) });
  for (const stage of [1, 2]) game.server.push(gain(game.player, lordPiece(mirror, stage), 2));
  ask(2);
  game.server.delayMs = 1500;
  // The question about grade 2 is confirmed and cancelled at once, so it is gone while its answer
  // is still 1500 ms away. By then the question about grade 1 is open, and the late answer must
  // not close it.
  for (const name of ['合 成', '取 消']) game.tapOn(name);
  ask(1);
  game.stage.wait(1500);
  expect([worn(mirror), game.findAll(MasterEquipComposeDialog).length]).toEqual([3, 1]);
});

test('levels belong to the place, and the worn piece bounds them', () => {
  const game = openTab(TAB_STRENGTH);
  expect(game.texts).toContain('6/20');
  // Five levels lead from 6 to 11, while the limit of 20 stays the same.
  game.tapOn('强化5次');
  expect(game.texts).toContain('11/20');
  game.stage.wait(400);
  expect(game.findAll(FlyTitleTipsItem)[0]?.titleIcon.skin).toContain('title_strength');
  // There is so much ore that the limit of 20, and not the material, ends the strengthening.
  game.server.push(gain(game.player, strengthenOre, 9000));
  game.tapOn('一键强化');
  expect(place(blade).strength).toBe(20);
  game.tapOn('强 化');
  expect(game.texts).toContain('已达当前装备品级上限，请先提升装备');
  game.stage.wait(600);
  // Plenty of ore alone doesn't make the tab call: at the limit there is nothing to spend it on.
  expect(RedPointMgr.ins.getRedNum(PanelEventConstants.MASTER_EQUIP, TAB_STRENGTH)).toBe(0);
});

test('the choice for a place names the level that every piece would have there', () => {
  const game = demo.enter();
  game.server.push(gain(game.player, lordPiece(mirror, 3)));
  game.raise(ModuleCommand.OPEN_EQUIP_LOAD_DIALOG, { hero_id: 0, equip_type: mirror });
  const { strength } = place(mirror);
  // The level belongs to the place, so both mirrors show the same number, though only one of them
  // is worn.
  expect(game.texts).toEqual(expect.arrayContaining([`百炼镜 +${strength}`, `流云镜 +${strength}`]));
  // Makes sure that the level compared above isn't merely 0.
  expect(place(mirror).strength).toBeGreaterThan(0);
});

test('refined places make suits, which one pop-up tells of', () => {
  const game = openTab(TAB_REFINE);
  // Three refinings follow each other without a pause, and the pop-up holds back until they are
  // over. It then tells of both suits at once, and after it is closed it doesn't come a second
  // time.
  for (const button of ['精炼5次', '一键精炼', '精 炼']) game.tapOn(button);
  expect(game.texts).not.toContain('套装激活2条');
  game.stage.wait(2600);
  expect(game.texts).toContain('套装激活2条');
  game.closeDialogs();
  game.stage.wait(3000);
  expect(game.texts).not.toContain('套装激活2条');
});

test('whoever has gone on to another page hears of his suits when he comes back', () => {
  const game = openTab(TAB_REFINE);
  game.tapOn('一键精炼');
  // The page is left before the pop-up is due. It stays away for the 4000 ms on the other page,
  // but it isn't lost: it comes within 1500 ms of the return.
  game.raise(ModuleCommand.OPEN_CASTING_SOUL_DIALOG);
  game.stage.wait(4000);
  expect(game.texts).not.toContain('套装激活2条');
  game.closeDialogs();
  game.stage.wait(1500);
  expect(game.texts).toContain('套装激活2条');
});

test('a better piece calls as soon as the lord can wear it; until then it is greyed in the choice', () => {
  const game = demo.enter();
  const { player, server } = game;
  const isRed = () => MasterEquipManager.instance.isBetterEquip(shoes);
  // Both ends are excluded, so this matches the type ids that lie between grade 0 and grade 9.
  const isShoe = ({ type_id }: { type_id: number }) => type_id > lordPiece(shoes, 0) && type_id < lordPiece(shoes, 9);
  const held = bagOf(player).goods.filter(isShoe);
  // `held` is a list of its own, so taking goods out of the bag doesn't disturb the loop. All
  // former shoes have to go, or one of them could call in place of the pushed ones.
  for (const { id } of held) bagOf(player).take(id);
  server.push(changed(...held.map(({ id }) => gone(id))), gain(player, lordPiece(shoes, 5)));
  // States what the test rests on: at this level the lord can't wear grade 5 yet, but he can wear
  // grade 4.
  expect(roleOf(player).attr.level).toBeLessThan(70);
  expect(isRed()).toBe(false);
  server.push(gain(player, lordPiece(shoes, 4)));
  expect(isRed()).toBe(true);
  game.raise(ModuleCommand.OPEN_EQUIP_LOAD_DIALOG, { hero_id: 0, equip_type: shoes });
  // Buttons that are disabled as well as grey are left out, so what remains is the piece that has
  // to wait for the lord's level.
  const greyed = game.findAll(EquipLoadItem).filter(({ loadBtn }) => loadBtn.gray && !loadBtn.disabled);
  expect(greyed.map(({ goodsItem }) => goodsItem.goodsVo!.typeId)).toEqual([lordPiece(shoes, 5)]);
});

test('the mirror teaches skills, as far as its grade allows', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_ROLE_SPECIAL_TIP_DIALOG, { vo: MasterEquipManager.instance.getEquipGoodsVo(mirror)! });
  // The taps go on until the limit of the worn mirror is met, which the message then tells.
  for (let times = 0; times < 5; times++) game.tapOn('一键升级');
  expect(game.texts).toContain('已达当前装备品级上限，请先提升装备');
  game.tapOn('护体');
  expect(game.texts).toContain('当前等级：4/4');
  expect(MasterEquipDataCenter.instance.isEquipSkillKindRed(mirror)).toBe(false);
});

test('places that have come to their limit call no more, though what it took was told before', () => {
  const game = demo.enter();
  game.server.push(gain(game.player, strengthenOre, 9000));
  game.stage.wait(600);
  const isRed = () => RedPointMgr.ins.getRedNum(PanelEventConstants.MASTER_EQUIP, TAB_STRENGTH) > 0;
  expect(isRed()).toBe(true);
  // Places without a piece are left out, since they have no type to send.
  const equip_info = [...MasterEquipManager.instance.roleEquipMap.values()]
    .filter(({ goods }) => goods !== null)
    .map(({ kind, goods }) => new p_role_equip({ kind, type_id: goods!.typeId, strength: 20 }));
  // The answer puts each of these places at level 20 while no ore leaves the bag, so only the
  // limit can put out the red point.
  game.server.push(new m_role_equip_operate_toc({ op_type: strengthening.all, equip_info }));
  game.stage.wait(600);
  expect(isRed()).toBe(false);
});
