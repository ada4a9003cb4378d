/*
 * Checks how subscription numbers are read, where badges appear, how gifts are taken and what the
 * support line does. The number and support tests call `QQConst` directly, while the gift test
 * plays in the demo world. The platform is described by global settings, which the tests change
 * before they look at the result.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { GlobalConfig } from '#core/GlobalConfig';
import { pageInFront } from '#core/sight';
import { HtmlUtil } from '#core/util/HtmlUtil';
import { host } from '#engine/platform/host';
import { useDemoWorld } from '#test/demoGame';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { CommonQQDiamondItem } from './CommonQQDiamondItem.ts';
import { QQBlueDiamonDialog } from './dialog/QQBlueDiamonDialog.ts';
import { QQConst } from './QQConst.ts';
import { QQGameDataCenter } from './QQGameDataCenter.ts';

const demo = useDemoWorld();

// 805 is above 800, and 805 % 800 leaves level 5. 200 isn't above 200, so it falls into the band
// above 100, where 200 % 100 leaves no level.
test.each([
  [805, { type: 1, level: 5, isYear: false, isHigh: true }],
  [905, { type: 1, level: 5, isYear: true, isHigh: true }],
  [105, { type: 2, level: 5, isYear: true, isHigh: false }],
  [7, { type: 2, level: 7, isYear: false, isHigh: false }],
  // No level, no kind, and beyond all kinds.
  [200, null],
  [500, null],
  [1005, null],
  [0, null],
])('the number %i says what somebody has subscribed to', (id, diamond) => {
  expect(QQConst.getWhatKindDiamond(id)).toEqual(diamond);
});

test('badges stand only on pages of the platform that knows their kind', () => {
  const { isPC } = host;
  // Registered before the settings change, so they are put back even if an expectation fails.
  onTestFinished(() => {
    host.isPC = isPC;
    GlobalConfig.jsonPhpParam = null;
  });
  const widthOf = (id: number) => {
    const badge = new CommonQQDiamondItem();
    badge.setData(id);
    badge.destroy();
    return badge.nowWidth;
  };
  demo.enter();
  GlobalConfig.PlatName = 'qqzonegame';
  // The platform's name alone isn't enough; the two settings below are needed as well.
  expect(widthOf(703)).toBe(0);
  host.isPC = true;
  GlobalConfig.pageGameType = 1;
  // 703 is by the year and therefore wider than 603. 103 is a yellow diamond, which needs a known
  // `pf`, and none is set yet.
  expect([widthOf(703) > widthOf(603), widthOf(603) > 0, widthOf(103)]).toEqual([true, true, 0]);
  GlobalConfig.jsonPhpParam = { pf: 'qzone' };
  expect([widthOf(603) > 0, widthOf(103) > 0]).toEqual([true, true]);
});

test('subscribers take the gift of their own level, once', () => {
  // The controller is started only on this platform.
  GlobalConfig.PlatName = 'qqzonegame';
  const game = demo.enter();
  const { QQ_BLUE_DIAMON, QQ_GAME } = PanelEventConstants;
  const { BLUE_DAY, BLUE_GIFT, GAME_DAY } = QQGameDataCenter;
  const waiting = () => [
    RedPointMgr.ins.getRedNum(QQ_BLUE_DIAMON, BLUE_DAY),
    RedPointMgr.ins.getRedNum(QQ_BLUE_DIAMON, BLUE_GIFT),
    RedPointMgr.ins.getRedNum(QQ_GAME, GAME_DAY),
  ];
  // The first number covers three kinds of daily gifts in one tab: for the level, for the year and
  // for the high subscription.
  expect(waiting()).toEqual([3, 1, 1]);
  game.raise(ModuleCommand.OPEN_QQ_BLUE_DIAMON_DIALOG, { child_id: BLUE_DAY });
  expect(game.texts).toContain('3级贵族每日礼包(当前)');
  // The dialog is a page: otherwise its way back would lie under the main screen's bar.
  expect(pageInFront()).toBeInstanceOf(QQBlueDiamonDialog);
  game.closeDialogs();
  game.raise(ModuleCommand.OPEN_QQ_BLUE_DIAMON_DIALOG, { child_id: BLUE_GIFT });
  game.tapOn('领 取');
  // Only the tab of the gift that was taken loses its red point.
  expect(waiting()).toEqual([3, 0, 1]);
  game.closeDialogs();
  game.raise(ModuleCommand.OPEN_QQ_GAME_DIALOG, { child_id: GAME_DAY });
  game.tapOn('领 取');
  expect(waiting()).toEqual([3, 0, 0]);
  expect(game.texts).toContain('已领取');
  // One day in milliseconds. Taken ids are only cleared by a new info message, so the state is
  // asked for again; the daily gift is then ready, while the one for beginners stays taken.
  vi.spyOn(Date, 'now').mockReturnValue(Date.now() + 86_400_000);
  game.raise(ModuleCommand.ASK_FOR_STATE);
  expect(waiting()).toEqual([3, 0, 1]);
});

test.each([
  ['https://forum.example/game', 1],
  ['javascript:alert(1)', 0],
])('the support line names the player as he is called, and follows %s %i times', (bbs_url, times) => {
  // The handler calls `jumpUrl` through `QQConst`, so the spy sees each call and no page is
  // opened.
  const open = vi.spyOn(QQConst, 'jumpUrl').mockImplementation(() => {});
  onTestFinished(() => {
    GlobalConfig.jsonPhpParam = null;
    open.mockRestore();
  });
  GlobalConfig.jsonPhpParam = { openid: '<b>7', bbs_url };
  const text = QQConst.getGameTips();
  // The brackets of the id must survive as character references after the real tags are removed.
  expect(HtmlUtil.filterHtml(text)).toContain('OpenID:&#60;b&#62;7');
  // Hands over the link just as it stands in the text; an address that doesn't start with http or
  // https ends without a call.
  QQConst.gameTipsHandler(/href='([^']*)'/.exec(text)![1]);
  expect(open).toHaveBeenCalledTimes(times);
});
