/*
 * Plays the star charts through against the demo server, from opening dialogs and lighting stars
 * to resetting a chart. Each test enters the game, acts by commands, taps or direct requests, lets
 * the answers arrive, and then checks both the data and what the screen shows. Waiting on the
 * stage lets timers and animations run, while finishing the server brings the outstanding answers.
 * The tests lean on the demo player's state at entry, where star 102 is lit and 103 is dark.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import { ConfigManager } from '#core/config/ConfigManager';
import { goodsCells } from '#core/config/cells';
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import { GlobalConfig } from '#core/GlobalConfig';
import { deliver, pay } from '#demo/world/costs';
import { bagOf } from '#demo/world/items/items';
import { Point } from '#engine/geom/Point';
import { Button } from '#engine/ui/Button';
import { Dialog } from '#engine/ui/Dialog';
import { RideDataCenter } from '#modules/gear/ride/RideDataCenter';
import { GoodsManager } from '#modules/items/bag/GoodsManager';
import { useDemoWorld } from '#test/demoGame';
import { pathAt, placesOn } from '#test/screens/answering';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { CommonQiPaoTipsView } from '#ui/tips/CommonQiPaoTipsView';
import { CheerTypeItem } from '../cheer/view/CheerTypeItem.ts';
import { HeroDataCenter } from '../hero/HeroDataCenter.ts';
import { XingTuDialog } from './dialog/XingTuDialog.ts';
import { XingTuPointView } from './view/XingTuPointView.ts';
import { XingTuTabItem } from './view/XingTuTabItem.ts';
import { StarWork, XingTuDataCenter } from './XingTuDataCenter.ts';
import { m_xingtu_info_toc, m_xingtu_info_tos } from './xingTuMessages.ts';

const demo = useDemoWorld();
const sky = () => XingTuDataCenter.instance;
/** The attack of a hero of the main line-up and of one outside it: the heroes' screens show both. */
const attacks = () => [0, 9].map((place) => HeroDataCenter.instance.hero_list[place].fight.attack);

test('a star is lit with the dark ones before it, and what they give shows in the heroes', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_XING_TU_DIALOG);
  // The star itself comes first in the dark list, then the one before it. Star 102 is missing
  // because it is lit already.
  expect(sky().getXingTuAttrById(104)).toMatchObject({ isLit: false, dark: [{ id: 104 }, { id: 103 }] });
  const [marching, resting] = attacks() as [number, number];
  const gained =
    sky()
      .getXingTuAttrListByIdList([103, 104])
      .find(({ attrKey }) => attrKey === 'attack')?.val ?? 0;

  game.raise(ModuleCommand.OPEN_XING_TU_POINT_DESC_DIALOG, { id: 104 });
  // The picture of a dark star ends in _gray.png, so this counts the stars that look lit, whatever
  // the data says.
  const bright = () => game.findAll(XingTuPointView).filter(({ img }) => !img.skin.endsWith('_gray.png')).length;
  const shone = bright();
  game.tapOn('一键激活');
  // The server has lit the stars, but each one flares up only when its turn comes.
  expect([sky().isXingTuPointAct(104), bright()]).toEqual([true, shone]);
  game.stage.wait(1500);
  expect(bright()).toBe(shone + 2);
  // Star 105 comes after the one that was tapped and has to stay dark.
  expect([103, 104, 105].map((star) => sky().isXingTuPointAct(star))).toEqual([true, true, false]);
  // Both heroes gain the same sum, the one outside the line-up too.
  expect(attacks()).toEqual([marching + gained, resting + gained]);
  expect(game.texts).not.toContain('一键激活');
});

test('stars that are lit while others still wait to flare up follow them in turn', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_XING_TU_DIALOG);
  const bright = () => game.findAll(XingTuPointView).filter(({ img }) => !img.skin.endsWith('_gray.png')).length;
  const shone = bright();
  for (const star of [103, 108]) {
    sky().m_xingtu_upgrade_tos(StarWork.LightWithEarlier, 1, star);
    game.stage.wait(200);
  }
  // Some 400 ms have passed since the first request, and no star has changed its look yet. The
  // count after the longer wait shows that the second request didn't cancel the flare of the
  // first.
  expect(bright()).toBe(shone);
  game.stage.wait(1500);
  expect(bright()).toBe(shone + 2);
});

test('the next chart opens when all stars of the earlier ones are lit', () => {
  demo.enter();
  let reached = 0;
  for (const { chapter, cost_xingtu } of XingTuDataCenter.allCharts) {
    // The sum holds the value of the charts before this one, so the first is compared with 0. The
    // second opens at 90, so the first chart's stars must bring at least that much.
    expect(reached).toBeGreaterThanOrEqual(cost_xingtu);
    for (const { xingtu_grade } of XingTuDataCenter.pointsOf(chapter)) reached += xingtu_grade;
  }
});

test("the mounts' book, the only source of score, opens by then and brings enough for all stars", () => {
  const game = demo.enter();
  const { instance: rides, TYPE_TUJIAN_LEVEL } = RideDataCenter;
  const held = () => GoodsManager.instance.GetGoodsNumByTypeId(ItemConst.ITEM_TU_JIAN_PING_FEN);
  const before = held();
  const [firstPage] = ConfigManager.cfg_ride_tujian_levelSingleCache.keys();
  rides.m_ride_tujian_active_tos(TYPE_TUJIAN_LEVEL, firstPage);
  game.server.finish();
  // Opens one page and takes the others to bring as much: a gain of 50 over 20 pages would count
  // as 1000.
  const fromBook = (held() - before) * ConfigManager.cfg_ride_tujian_levelSingleCache.size;
  const points = [...ConfigManager.cfg_xingtu_upgradeAllCache.values()];
  // Adds up the cost cells of all points, but only those that ask for the books' score.
  const wanted = points
    .flatMap((point) => goodsCells(point, 'cost_'))
    .filter(({ typeId }) => typeId === ItemConst.ITEM_TU_JIAN_PING_FEN)
    .reduce((sum, { num }) => sum + num, 0);
  expect(fromBook).toBeGreaterThanOrEqual(wanted);
  const opensAt = (system: number) => ConfigManager.cfg_sys_openlvCache.get(system)!.get(0)!.openLevel;
  // Were the charts to open at a lower level than the book, the player would meet stars with no
  // way to earn their cost.
  expect(opensAt(id.XING_TU)).toBeGreaterThanOrEqual(opensAt(id.RIDE_TUJIAN_LEVEL));
});

test('the bubble over the first star catches no taps of the stars below it', () => {
  const game = demo.enter();
  // Replaces the demo server's answer with an empty one, so that no star is lit and the bubble
  // points at the first.
  game.server.answer(m_xingtu_info_tos, () => new m_xingtu_info_toc());
  game.raise(ModuleCommand.OPEN_XING_TU_DIALOG);
  const [bubble] = game.findAll(CommonQiPaoTipsView);
  // Tries places on the bubble and expects that a tap at none of them passes through it.
  expect(placesOn(bubble).filter((place) => pathAt(place).includes(bubble))).toEqual([]);
});

test('a late answer about one star doesn’t close the dialog of the next one', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_XING_TU_POINT_DESC_DIALOG, { id: 103 });
  // Set before the tap, so that the answer about 103 arrives when the dialog of 105 is already
  // open.
  game.server.delayMs = 900;
  game.tapOn('激 活');
  game.raise(ModuleCommand.CLOSE_XING_TU_POINT_DESC_DIALOG);
  game.raise(ModuleCommand.OPEN_XING_TU_POINT_DESC_DIALOG, { id: 105 });
  game.stage.wait(1000);
  game.server.delayMs = 0;
  // With 103 lit, star 104 is still dark, so the dialog of 105 keeps the label for lighting
  // several. Star 104 would not do here: it would be the only dark one left, and its button would
  // read otherwise.
  expect([sky().isXingTuPointAct(103), game.texts.includes('一键激活')]).toEqual([true, true]);
});

test('a chart opens with the value of all stars, and goes out again with an earlier one', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_XING_TU_DIALOG);
  const second = () => game.findAll(XingTuTabItem)[1];
  game.tap(second());
  expect(game.texts).toContain('需要达到 90 星图值解锁');
  for (const star of [105, 106]) {
    sky().m_xingtu_upgrade_tos(StarWork.LightWithEarlier, 1, star);
    // Settles each request before the next is sent, so the second starts from the stars that the
    // first has lit.
    game.server.finish();
  }
  expect(sky().isXingTuChapterAct(2)).toBe(true);
  sky().m_xingtu_upgrade_tos(StarWork.LightWithEarlier, 2, 202);
  game.server.finish();
  expect(sky().isXingTuPointAct(201)).toBe(true);

  // Resets the first chart only. Star 201 belongs to the second, yet has to go dark too, since the
  // value that opened its chart is gone.
  sky().m_xingtu_upgrade_tos(StarWork.Reset, 1, 0);
  // The answer tells of the first chart only: the client asks for the others.
  game.server.finish();
  game.server.finish();
  expect([sky().getXingTuScoreByChapter(), sky().isXingTuPointAct(201), sky().isXingTuChapterAct(2)]).toEqual([
    0,
    false,
    false,
  ]);
  expect(RedPointMgr.ins.getRedNum(id.XING_TU, 1)).toBe(1);
  game.tapOn('重 置');
  // A second reset right after the first is refused with the time that is left to wait.
  expect(game.texts.some((text) => text.endsWith('后可重置'))).toBe(true);
});

test('closing the charts leads to the hub only if the player has come from there', () => {
  const game = demo.enter();
  // Takes the last close button found, as the hub may have one of its own beneath the charts.
  const leave = () => game.tap(game.findAll(Button).findLast(({ name }) => name === Dialog.CLOSE));
  const placeInHub = 2;
  game.raise(ModuleCommand.OPEN_CHEER_DIALOG, placeInHub);
  expect(game.findAll(XingTuTabItem).length).toBeGreaterThan(0);
  leave();
  expect(game.findAll(CheerTypeItem).length).toBeGreaterThan(0);
  // Clears the hub away, so that any hub entry found at the end could only come from the second
  // closing.
  game.closeDialogs();
  game.raise(ModuleCommand.OPEN_XING_TU_DIALOG);
  leave();
  expect(game.findAll(CheerTypeItem)).toEqual([]);
});

test('the hub shows that a star can be lit', () => {
  const game = demo.enter();
  // The red point rests on the charts' information, so that is fetched before the hub opens.
  sky().m_xingtu_info_tos();
  game.server.finish();
  game.raise(ModuleCommand.OPEN_CHEER_DIALOG);
  const entry = game.findAll(CheerTypeItem)[2];
  expect(entry.getChildByName('redPoint')?.visible).toBe(true);
});

test('new score of the books shows at once that it can light a star', () => {
  const game = demo.enter();
  const book = ItemConst.ITEM_TU_JIAN_PING_FEN;
  const isRed = () => RedPointMgr.ins.getRedNum(id.XING_TU, 1) > 0;
  // Takes all the score that the player holds and passes the news to the client, as the server
  // would.
  for (const news of pay(game.player, [[book, bagOf(game.player).count(book)]])!) game.server.push(news);
  game.stage.wait(400);
  sky().m_xingtu_info_tos();
  game.server.finish();
  expect(isRed()).toBe(false);
  // No information is asked for after this delivery: the news of the goods alone has to bring the
  // red point.
  for (const news of deliver(game.player, [[book, 50]])) game.server.push(news);
  game.stage.wait(400);
  expect(isRed()).toBe(true);
});

test('makers of charts move ground and centre, and read their places from the console', () => {
  GlobalConfig.IsDebug = true;
  const log = vi.spyOn(console, 'log').mockImplementation(() => {});
  // Runs even when an expectation fails, so neither the debug flag nor the silenced console
  // reaches the next test.
  onTestFinished(() => {
    GlobalConfig.IsDebug = false;
    log.mockRestore();
  });
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_XING_TU_DIALOG);
  const { centerBox } = game.findAll(XingTuDialog)[0];
  const { x, y } = centerBox;
  game.tapOn('修改位置');
  // A place inside the centre box, turned into stage coordinates for the mouse. Where it is
  // gripped doesn't matter: the box moves by the same 30 and -12 as the mouse.
  const grip = centerBox.localToGlobal(new Point(80, 20));
  game.stage.drag(grip.x, grip.y, grip.x + 30, grip.y - 12);
  game.tapOn('完成修改');
  expect(log.mock.calls.join()).toContain(`中心点位置 x = ${x + 30}   y = ${y - 12}`);
});
