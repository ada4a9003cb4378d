import * as tables from '#core/config/allTables';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import { p_kv, p_role_profile } from '#core/net/sharedRecords';
import { m_hint_show_tip_toc, m_icon_list_toc, p_hint_show } from '#modules/menu/menuMessages';
import { m_mission_shop_info_toc } from '#modules/missionShop/missionShopMessages';
import { feature } from '../server/World.ts';
import { rowsOf } from './rows.ts';
import { now } from './time.ts';

// ---- systems, and when they open ----

interface Rule {
  name: string;
  /** The main tab under which the system lives. */
  tab?: number;
  level?: number;
  /** Announces its opening with a dialog, the highest first. */
  announced?: number;
}

const rules = new Map<number, Rule>([
  [id.LOTTERY_NORMAL, { name: '酒馆', tab: 1 }],
  [id.JI_SHI_SHOP, { name: '神秘商人', tab: 1, level: 20 }],
  [id.OTHER_SHOP, { name: '商店', tab: 1, level: 8 }],
  [id.RANK, { name: '排行榜', tab: 1, level: 10 }],
  [id.RECYCLE, { name: '回收', tab: 1, level: 12 }],
  [id.ARENA_TYPE, { name: '竞技场', tab: 1, level: 15, announced: 20 }],
  [id.HERO_TEMPLE, { name: '占星台', tab: 1, level: 69, announced: 30 }],
  [id.SMITHY, { name: '铁匠铺', tab: 1, level: 5 }],
  [id.PALACE, { name: '皇宫', tab: 1, level: 30 }],
  [id.CROSS_REALM, { name: '跨服竞技', tab: 1, level: 75, announced: 25 }],
  [id.RIDE_STABLE, { name: '马厩', tab: 1, level: 40 }],
  [1203, { name: '神将祭坛', tab: 1, level: 80, announced: 15 }],
  [id.MENU_TAB_5, { name: '历练', level: 6 }],
  [id.MENU_TAB_6, { name: '军团', level: 18 }],
  [id.MENU_TAB_8, { name: '国战', level: 26 }],
  [id.FAMILY, { name: '军团', tab: 6, level: 18 }],
  [id.WAR, { name: '国战', tab: 4, level: 26 }],
  [id.CHAT, { name: '聊天', level: 3 }],
  [id.PREVIEW, { name: '系统预告', level: 2 }],
]);

const previewedBefore = 8;

const openings = rowsOf(
  tables.cfg_sys_openlv,
  [...rules].map(([eventId, { name, tab = 0, level = 1, announced = 0 }]) => ({
    eventId,
    systemName: name,
    openLevel: level,
    tabIndex: tab,
    open_tips_index: announced,
    main_open_preview: announced > 0 ? 1 : 0,
    preview_icon: `sys_${eventId}`,
    // Players hear of it some levels before.
    preview_level: level > previewedBefore ? `${level - previewedBefore}|${level}` : '0',
    preview_desc: `${name}即将开放，敬请期待。`,
  })),
);

// ---- icons ----

const City = { Top: 1, Bottom: 2 } as const;

/** The icons around the city, from left to right. */
const topLeft = [id.WELFARE, id.FIRST_RECHARG, id.SEVEN_GOAL];
const topRight = [id.LIMIT_TIME_ACT, id.NEW_SERVER, id.TREASURE];
const bottom = [id.ALL_HERO, id.FRIEND, id.LETTER, id.MAIN_ROLE];
const ofLord = [id.MASTAR_WEAPON, id.MASTER_EQUIP, id.EQUIP_RIDE_LIST, id.SYMBOL];
/** Only while the server says so. */
const openedByServer: readonly number[] = [id.FIRST_RECHARG, id.SEVEN_GOAL, id.NEW_SERVER];

const iconOf = (icon: number) => ({ id: icon, openType: openedByServer.includes(icon) ? 1 : 0, icon: `icon_${icon}` });
const inCity = (icons: readonly number[], pos: number, align: number) =>
  icons.map((icon, index) => ({ ...iconOf(icon), show_tag: 1, pos, align, floor: 1, weight: index }));
const onIdleScreen = (icons: readonly number[], side: number) =>
  icons.map((icon, index) => ({ ...iconOf(icon), show_tag: 2, gj_pos: side, gj_floor: 1, gj_sort: index }));

const icons = rowsOf(tables.cfg_activity_icon, [
  ...inCity(topLeft, City.Top, 1),
  // These two rows grow from the right.
  ...inCity([...topRight].reverse(), City.Top, 2),
  ...inCity([...bottom].reverse(), City.Bottom, 0),
  ...ofLord.map((icon, index) => ({ ...iconOf(icon), parentID: id.MAIN_ROLE, weight: index })),
  ...onIdleScreen([id.DAIL_MISSION, id.ON_LINE_REWARD, id.RANK, id.PASS_REWARD], 1),
  ...onIdleScreen([id.TRAVEL, id.GUAJI_AUTO_PASS], 2),
]);

// ---- what the server tells at the beginning ----

const challenge = (name: string, result: number, minutesAgo: number, place: readonly [old: number, now: number]) =>
  new p_hint_show({
    log_type: 1,
    log_time: now() - minutesAgo * 60,
    result,
    old_rank: place[0],
    new_rank: place[1],
    enemy: new p_role_profile({ role_name: name, level: 66, vip_level: 5, head: 1002 }),
  });

const challenges = () => [challenge('赵青锋', 1, 12, [40, 40]), challenge('陆听澜', 0, 95, [32, 40])];

/** The main screen: which systems are open, the icons, and what waits in the city. */
export const mainScreen = feature()
  .table(tables.cfg_sys_openlv, openings)
  .table(tables.cfg_activity_icon, icons)
  .table(
    tables.cfg_mission_shop,
    rowsOf(tables.cfg_mission_shop, [
      { id: 1, rebate: 300 },
      { id: 2, rebate: 500 },
    ]),
  )
  .table(tables.cfg_misc_config, [
    { key: 'main_bottomLayer_fight_change', value: '10', comment: '战斗结束后才能离开哦' },
  ])
  .enter(() => [
    new m_icon_list_toc({ open_icon_list: [...openedByServer] }),
    new m_mission_shop_info_toc({
      id_list: [new p_kv({ key: 1, val: now() + 3600 }), new p_kv({ key: 2, val: now() + 5400 })],
    }),
    new m_hint_show_tip_toc({ sys_type: id.ARENA_TYPE, log: challenges() }),
  ])
  .opensWith(ModuleCommand.OPEN_MENUFLY_ICON, () => openings[0]);
