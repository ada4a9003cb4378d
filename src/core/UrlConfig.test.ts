/*
 * Checks the addresses that `UrlConfig` builds and when `GlobalConfig.showRecharge` turns. The
 * tests write straight into tables, settings and `urls.versions`, which they all share, so a hook
 * empties or resets these after each of them.
 */
import { afterEach, expect, test } from 'vitest';
import { engine } from '#engine/Engine';
import { urls } from '#engine/io/urls';
import { startStage } from '#test/testStage';
import { ConfigManager } from './config/ConfigManager.ts';
import { fillTable, forgetRows, type Table } from './config/table.ts';
import { ESkeletonType } from './constants/ESkeletonType.ts';
import { ModuleCommand } from './constants/ModuleCommand.ts';
import { GlobalConfig } from './GlobalConfig.ts';
import { UrlConfig } from './UrlConfig.ts';

const { cfg_role_profile, cfg_hero_base, cfg_hero_skin, cfg_prefix } = ConfigManager;

afterEach(() => {
  GlobalConfig.pageGameType = GlobalConfig.login_bg_type = 0;
  GlobalConfig.guajiindex = 1;
  GlobalConfig.PlatName = '';
  for (const table of [cfg_role_profile, cfg_hero_base, cfg_hero_skin, cfg_prefix] as Table[]) forgetRows(table);
  urls.versions.clear();
});

test('platforms, layouts and idle variants bring their own pictures', () => {
  const picture = () => UrlConfig.LOGIN_BG_URL;
  expect(picture()).toBe('res/ui/platform/default/login.jpg');
  GlobalConfig.login_bg_type = 1;
  GlobalConfig.PlatName = 'abc';
  expect(picture()).toBe('res/ui/platform/abc/login.jpg');
  GlobalConfig.pageGameType = 1;
  expect(picture()).toBe('res/web_ui/platform/abc/login.jpg');

  // `0` and `'abc'` both end at variant 1, while the text `'3'` counts as the number 3.
  const variant = (value: string | number) => {
    GlobalConfig.guajiindex = value;
    return UrlConfig.NowPlatformRes;
  };
  expect([variant(0), variant('abc'), variant('3')]).toEqual([
    'res/atlas/platform_1.atlas',
    'res/atlas/platform_1.atlas',
    'res/atlas/platform_3.atlas',
  ]);
});

test('heads come from skins, heroes or the base set', () => {
  fillTable(cfg_hero_base, [{ type_id: 50, icon: 'guanyu' }]);
  fillTable(cfg_hero_skin, [{ skin_id: 900 }]);
  // Profile 1 asks for look 900, which has a skin row, so that picture wins. Profile 2 asks for
  // 901, which no row has, and falls back to hero 50. Id 3 has no profile at all, and 1001 is its
  // own picture without one.
  fillTable(cfg_role_profile, [
    { fashion_id: 1, need_hero_fashion: 900, need_hero_id: 50 },
    { fashion_id: 2, need_hero_fashion: 901, need_hero_id: 50 },
  ]);
  expect([1, 2, 3, 1001].map(UrlConfig.getHead)).toEqual([
    'res/goods/900.png',
    'res/goods/guanyu.png',
    'res/goods/hero0.png',
    'res/goods/1001.png',
  ]);
});

test('single pictures, and what stands for them when they are missing', () => {
  // The icon texts differ in length on purpose: two characters give no picture, three give one.
  fillTable(cfg_prefix, [
    { id: 1, icon: '将军', prefix_level: 1 },
    { id: 2, icon: '大将军', prefix_level: 2 },
  ]);
  // Just the key matters here: `bag` becomes a file of its own, while `shop`, not entered, stays a
  // picture of the atlas.
  urls.versions.set('res/ui/mainui/bag.png', '1');
  expect([
    UrlConfig.getMainuiResUrl('bag'),
    UrlConfig.getMainuiResUrl('shop'),
    UrlConfig.getPrefixUrl(1),
    UrlConfig.getPrefixUrl(2),
    UrlConfig.getHeroHalfBody(undefined),
    UrlConfig.getResUIUrl('common/', 'a.png'),
    UrlConfig.getResUIUrl('common', 'a.png'),
    UrlConfig.getSkeletonPngUrl('x', ESkeletonType.EFFECT),
  ]).toEqual([
    'res/ui/mainui/bag.png',
    'mainui/shop.png',
    '',
    'common/title_2.png',
    'res/hero/halfBody/0.png',
    'res/ui/common/a.png',
    'res/ui/common/a.png',
    'res/2d/effects/x.png',
  ]);
});

test('recharging shows from a VIP level on, or after a while', () => {
  const { stage, wait } = startStage();
  let announced = 0;
  stage.on(ModuleCommand.UPDATE_SHOW_RECHARGE_STATE, null, () => announced++);
  GlobalConfig.gameclientstarttime = 0;
  GlobalConfig.recharge_vip_limit = 3;
  // The start time is 0, so the delay is a reading of the test clock, one minute ahead. Waiting 61
  // seconds passes it.
  GlobalConfig.recharge_delay = engine.clock.now() + 60_000;

  const shown = (vipLevel: number) => {
    GlobalConfig.updateRechargeStatus(vipLevel);
    return GlobalConfig.showRecharge;
  };
  // The limit itself isn't enough: level 3 still hides recharging, level 4 shows it.
  expect([shown(3), shown(4), shown(4), shown(0)]).toEqual([false, true, true, false]);
  wait(61_000);
  // The array is built from left to right, so `announced` is read after the last update. The
  // answer has changed three times by then, but two announcements are expected.
  expect([shown(0), announced]).toEqual([true, 2]);
  // The shared hook leaves these two alone.
  GlobalConfig.recharge_vip_limit = GlobalConfig.recharge_delay = 0;
});
