/*
 * Plays the formation charts in a demo game: tests enter it, raise commands, tap or send requests,
 * and compare the charts with what the dialogs show. A request by itself changes no chart, as the
 * charts are replaced when an answer arrives. That is why `finish` or a wait stands between a
 * request and the reading of its result. The tests cover opening and resetting chapters, skills,
 * the order of entries, costs and the way from an item to its entries.
 */
import { expect, test, vi } from 'vitest';
import { ConfigManager } from '#core/config/ConfigManager';
import { bracedGoods } from '#core/config/cells';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { hooks } from '#core/hooks';
import { p_kv, p_zhentu_info } from '#core/net/sharedRecords';
import { reward } from '#demo/world/costs';
import { chartItems, chartPieces } from '#demo/world/items/charts';
import { GoodsManager } from '#modules/items/bag/GoodsManager';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { useDemoWorld } from '#test/demoGame';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { HeroDataCenter } from '../hero/HeroDataCenter.ts';
import { LotteryDataCenter } from '../lottery/LotteryDataCenter.ts';
import { SkillDataCenter } from '../skill/SkillDataCenter.ts';
import { canCompose, canPayStep } from './chartCosts.ts';
import { entryRow, lastSkillLevel } from './chartRows.ts';
import { ZhenTuPathDialog } from './dialog/ZhenTuPathDialog.ts';
import { ZhenTuUpdateDialog } from './dialog/ZhenTuUpdateDialog.ts';
import { ZhenTuUpdateItem } from './view/ZhenTuUpdateItem.ts';
import { ZhenTuDataCenter } from './ZhenTuDataCenter.ts';
import { m_zhentu_info_toc } from './zhenTuMessages.ts';

const demo = useDemoWorld();
const charts = () => ZhenTuDataCenter.instance;
/**
 * Looks the chapter up anew on each call: an answer puts a new `ZhenTuVo` in place of the old one,
 * so a kept one would go on showing the old levels.
 */
const chapter = (number: number) => charts().getSingleinfo(number)!;
const hpOfFirst = () => HeroDataCenter.instance.hero_list[0].fight.hp;
const { OP_TYPE_ACTIVE, OP_TYPE_ADD, OP_TYPE_RESET } = ZhenTuDataCenter;
const { LOTTERY_NORMAL } = PanelEventConstants;

test('whoever follows the red point of the charts comes to them, and not to the war souls on the first page', () => {
  const game = demo.enter();
  // Takes the war souls' red point away, so that it can't be what leads to their page.
  RedPointMgr.ins.SetRedData(LOTTERY_NORMAL, LotteryDataCenter.VIEW_TYPE_SOUL, 0);
  game.raise(ModuleCommand.OPEN_ZHEN_TU_DIALOG, { child_id: 0 });
  expect(game.texts.join()).toContain('当前总阵图值');
});

test('entries are learnt and get stars until their value opens the next chapter', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_ZHEN_TU_UPDATE_DIALOG, chapter(1));
  // Kept before the tap, since `missionList` is sorted anew on each read and a learnt entry moves
  // back.
  const [first] = chapter(1).missionList;
  const before = { hp: hpOfFirst(), sum: chapter(1).getBaseAttr()[1].val };
  game.tap(game.findAll(ZhenTuUpdateItem)[0].goBtn);
  expect(chapter(1).levelOf(first.key)).toBe(1);
  // Index 1 is health, the second of the base codes. The first hero has to gain exactly what the
  // chapter gained, which shows that the charts reach the heroes.
  expect(hpOfFirst() - before.hp).toBe(chapter(1).getBaseAttr()[1].val - before.sum);

  expect(charts().isOpenChapter(2)).toBe(false);
  while (charts().sumZhenTuValue < 70) {
    // Picks among what is ready at this moment, as each step uses up items and changes the order.
    const next = chapter(1).missionList.find((entry) => chapter(1).isReady(entry))!;
    charts().m_zhentu_upgrade_tos(OP_TYPE_ACTIVE, 1, next.key);
    game.server.finish();
  }
  expect(charts().isOpenChapter(2)).toBe(true);
  game.tapOn('觉 醒');
  game.tapOn('觉 醒');
  game.stage.wait(500);
  expect(chapter(1).skillList.map(({ val }) => val)).toContain(1);
});

test('a reset takes along the chapters that only its value had opened', () => {
  const game = demo.enter();
  for (let value = 0; value < 12; value++) {
    const next = chapter(1).missionList.find((entry) => chapter(1).isReady(entry))!;
    charts().m_zhentu_upgrade_tos(OP_TYPE_ACTIVE, 1, next.key);
    game.server.finish();
  }
  charts().m_zhentu_upgrade_tos(OP_TYPE_ACTIVE, 2, 201);
  game.server.finish();
  expect(chapter(2).levelOf(201)).toBe(1);
  charts().m_zhentu_upgrade_tos(OP_TYPE_RESET, 1, 0);
  game.server.finish();
  // An upgrade answer carries a single chapter, here the one that was reset, so the change to
  // chapter 2 needs a message of its own.
  game.server.finish();
  // The sum runs over all chapters, so 0 means that nothing is left in any of them.
  expect([charts().sumZhenTuValue, chapter(2).levelOf(201)]).toEqual([0, 0]);
});

test('a chapter that a reset closes takes along the one that was open by its value', () => {
  const game = demo.enter();
  // Plenty of each item, because `raise` picks entries without asking whether they can be paid
  // for.
  for (const { type_id } of chartItems) reward(game.player, [[type_id, 1000]]);
  const raise = (number: number, value: number) => {
    // May end above the wanted value, as a step adds the whole value of its row.
    while (chapter(number).ownValue < value) {
      const next = chapter(number).missionList.find(({ val }) => val < 4)!;
      charts().m_zhentu_upgrade_tos(OP_TYPE_ACTIVE, number, next.key);
      game.server.finish();
    }
  };
  // The order matters, since the value gathered in earlier chapters opens the later ones. Together
  // they reach at least 204; without chapter 1 at least 84 would remain, yet the reset has to
  // bring chapters 2 and 3 to 0 as well.
  raise(1, 120);
  raise(2, 60);
  raise(3, 24);
  charts().m_zhentu_upgrade_tos(OP_TYPE_RESET, 1, 0);
  game.server.finish();
  game.server.finish();
  expect([1, 2, 3].map((number) => chapter(number).ownValue)).toEqual([0, 0, 0]);
});

test('a skill that awakened with a lost answer is offered at its next level', () => {
  const game = demo.enter();
  const { info, skillList } = chapter(1);
  const [{ key }] = skillList as [p_kv];
  // Builds a full list in place of an upgrade answer, as the client would get it after losing that
  // answer. It holds just this chapter with just this skill, and `setInfo` drops the others.
  const awakened = (val: number) =>
    new m_zhentu_info_toc({ list: [new p_zhentu_info({ ...info, skill_list: [new p_kv({ key, val })] })] });
  game.raise(ModuleCommand.OPEN_ZHEN_TU_SKILL_UPDATE_DIALOG, new p_kv({ key }));
  expect(game.texts).toEqual(expect.arrayContaining(['未觉醒', '1阶']));
  game.server.push(awakened(1));
  game.stage.wait(100);
  expect(game.texts).toEqual(expect.arrayContaining(['1阶', '2阶']));
  // At the last level there is no next one to offer, so the dialog has to be gone and no text
  // left.
  game.server.push(awakened(lastSkillLevel(key)));
  game.stage.wait(400);
  expect(game.texts).toEqual([]);
});

test('a late answer about one skill doesn’t close the dialog of the next one', () => {
  const game = demo.enter();
  // Three learnt entries give the chapter the value that awakening its first skill asks for.
  for (let step = 0; step < 3; step++) {
    const next = chapter(1).missionList.find((entry) => chapter(1).isReady(entry))!;
    charts().m_zhentu_upgrade_tos(OP_TYPE_ACTIVE, 1, next.key);
    game.server.finish();
  }
  const [first, second] = chapter(1).skillList;
  game.raise(ModuleCommand.OPEN_ZHEN_TU_SKILL_UPDATE_DIALOG, first);
  // Holds the answer back for 900 ms, long enough to close this dialog and open that of the second
  // skill. The wait of 1000 ms then lets it arrive while the second one is open.
  game.server.delayMs = 900;
  game.tapOn('觉 醒');
  game.raise(ModuleCommand.CLOSE_ZHEN_TU_SKILL_UPDATE_DIALOG);
  game.raise(ModuleCommand.OPEN_ZHEN_TU_SKILL_UPDATE_DIALOG, second);
  game.stage.wait(1000);
  game.server.delayMs = 0;
  // The first skill did awaken, and the button of the second is still there.
  expect([chapter(1).skillList[0].val, game.texts.includes('觉 醒')]).toEqual([1, true]);
});

test('the details name everything that a chapter gives', () => {
  const game = demo.enter();
  charts().m_zhentu_upgrade_tos(OP_TYPE_ACTIVE, 1, 103);
  game.server.finish();
  const gains = chapter(1).getSumAttr();
  game.raise(ModuleCommand.OPEN_ZHEN_TU_ATTR_TIPS_SINGLE_DIALOG, [gains]);
  // An attribute whose `show_type` is missing from the sections would be left out of the dialog,
  // and fail here.
  expect(game.texts).toEqual(expect.arrayContaining(gains.map(({ name }) => name)));
});

test('wishes come first among what can be learnt, and have a list of their own', () => {
  const game = demo.enter();
  charts().m_zhentu_upgrade_tos(OP_TYPE_ADD, 1, 105);
  game.server.finish();
  // The wish decides before the id does: 105 ranks as 0, 0, 105, ahead of an unwished 101 with 0,
  // 1, 101.
  expect(chapter(1).missionList[0].key).toBe(105);
  expect(chapter(1).collectList.map(({ key }) => key)).toEqual([105]);
  // The dialog also takes the row of an entry in place of a chapter.
  game.raise(ModuleCommand.OPEN_ZHEN_TU_UPDATE_DIALOG, entryRow(103, 0)!);
  expect(game.texts).toContain('风扬阵');
});

test('an entry stays where it is when the player wishes for it or learns it, until he chooses another list', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_ZHEN_TU_UPDATE_DIALOG, chapter(1));
  const rows = () => game.findAll(ZhenTuUpdateItem);
  const names = () => rows().map(({ titleNameTxt }) => titleNameTxt.text);
  const before = names();
  game.tap(rows()[3].likeImg);
  game.tap(rows()[0].goBtn);
  game.stage.wait(300);
  // The learnt entry is already last in the data, while the dialog still shows the old order.
  expect([chapter(1).missionList.at(-1)?.val, names()]).toEqual([1, before]);
  const { comboList } = game.findAll(ZhenTuUpdateDialog)[0];
  // Choosing another list sorts the entries anew, and now the learnt one moves to the end here
  // too.
  comboList.selectedIndex = comboList.labels.split(',').indexOf('生命');
  game.stage.wait(100);
  expect(names().at(-1)).toBe(before[0]);
});

test('what is missing can be composed, as far as the pieces reach for all of it', () => {
  const game = demo.enter();
  const { item_id, target_item_id, need_num } = chartPieces[0];
  const owned = GoodsManager.instance.GetGoodsNumByTypeId(target_item_id);
  // With 7 pieces at 3 each, 2 can be made: 2 need 6 pieces, 3 would need 9.
  const most = Math.floor(GoodsManager.instance.GetGoodsNumByTypeId(item_id) / need_num);
  // `canPayStep` reads nothing but `cost_item`, so any row will do once its cost is replaced.
  const costing = (num: number) => ({ ...entryRow(401, 0)!, cost_item: `{${target_item_id},${num}}` });
  expect([canCompose(target_item_id, most), canCompose(target_item_id, most + 1)]).toEqual([true, false]);
  // Nothing is missing, then as many as can be composed, then one more than that.
  expect([owned, owned + most, owned + most + 1].map((num) => canPayStep(costing(num), true))).toEqual([
    true,
    true,
    false,
  ]);
  expect(canPayStep(costing(owned + 1), false)).toBe(false);

  const pieces = GoodsManager.instance.GetGoodsByTypeId(item_id)![0];
  game.raise(ModuleCommand.OPEN_ZHEN_TU_COMPOSE_DIALOG, pieces);
  game.tapOn('合 成');
  expect(GoodsManager.instance.GetGoodsNumByTypeId(target_item_id)).toBe(owned + 1);
});

test('an item tells which entries it is for, and leads there', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_ZHEN_TU_PATH_DIALOG, GoodsVO.GetVoByTypeId(chartItems[2].type_id));
  // Entries are listed with their state in brackets after the name, which tells them from other
  // texts.
  const name = game.texts.find((text) => text.includes('阵（'))!;
  game.tapOn(name);
  game.tapOn('前 往');
  game.stage.wait(500);
  expect(game.findAll(ZhenTuUpdateItem).length).toBeGreaterThan(0);
});

test('an entry that still waits for the campaign says so, and leads nowhere', () => {
  const game = demo.enter();
  const { name, cost_item, pass_limit } = entryRow(106, 0)!;
  // One stage short of the limit, so the entry isn't listed yet. The chapter itself has to be
  // open, as `whatOpens` names a closed chapter before it names the campaign.
  vi.spyOn(hooks.progress, 'campaignPass').mockReturnValue(pass_limit - 1);
  game.raise(ModuleCommand.OPEN_ZHEN_TU_PATH_DIALOG, GoodsVO.GetVoByTypeId(bracedGoods(cost_item)[0].typeId));
  game.tapOn(`${name}（未解锁）`);
  expect([game.texts.includes(`主线${pass_limit}关解锁`), game.texts.includes('前 往')]).toEqual([true, false]);
});

test('a tap on what else an entry costs tells what that is for', () => {
  const game = demo.enter();
  const [first, second] = chartItems.map(({ type_id }) => GoodsVO.GetVoByTypeId(type_id));
  for (const chart of [first, second]) game.raise(ModuleCommand.OPEN_ZHEN_TU_PATH_DIALOG, chart);
  const [dialog, ...others] = game.findAll(ZhenTuPathDialog);
  // The second item has to show up without a second dialog.
  expect({ name: dialog.nametxt.text, others }).toEqual({ name: second.name, others: [] });
});

test('awakened skills of all chapters add their power, the others nothing', () => {
  demo.enter();
  const [first, second] = [...ConfigManager.cfg_zhentu_skill_Cache.values()].filter(({ level }) => level === 1);
  // Power is looked up by `skill_id`, while `skill_list` is keyed by `mission_id`. A skill without
  // a row here counts as 0.
  vi.spyOn(SkillDataCenter.ins, 'GetCfgSkillLevelFirstCfg').mockImplementation((skillId) =>
    skillId === first.skill_id ? ({ power: 300 } as ConfigManager.cfg_skill_level) : null,
  );
  const chart = (chapter: number, val: number) =>
    new p_zhentu_info({
      chapter,
      skill_list: [new p_kv({ key: first.mission_id, val }), new p_kv({ key: second.mission_id, val })],
    });
  // Chapters 1 and 2 add 300 each for the first skill and 0 for the second; chapter 3 has awakened
  // none.
  expect(ZhenTuDataCenter.getSumSkillPower([chart(1, 1), chart(2, 1), chart(3, 0)])).toBe(600);
});
