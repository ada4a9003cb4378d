import * as tables from '#core/config/allTables';
import { cfg_sys_openlvCache } from '#core/config/tables/systems';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import { p_kv, p_role_profile } from '#core/net/sharedRecords';
import { m_hint_show_tip_toc, p_hint_show } from '#modules/menu/menuMessages';
import { m_mission_shop_info_toc } from '#modules/missionShop/missionShopMessages';
import { feature } from '../server/World.ts';
import { rowsOf } from './rows.ts';
import { now } from './time.ts';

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

/** What waits in the city. Systems and icons are declared by their features. */
export const mainScreen = feature()
  .system(id.PREVIEW, { name: '系统预告', level: 2 })
  .icon(id.MAIN_ROLE, { at: 'bottom', order: 10 })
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
    new m_mission_shop_info_toc({
      id_list: [new p_kv({ key: 1, val: now() + 3600 }), new p_kv({ key: 2, val: now() + 5400 })],
    }),
    new m_hint_show_tip_toc({ sys_type: id.ARENA_TYPE, log: challenges() }),
  ])
  .opensWith(ModuleCommand.OPEN_MENU_SYSTEM_OPEN_DIALOG, () => ({ eventId: id.ARENA_TYPE, childId: 0 }))
  .opensWith(ModuleCommand.OPEN_MENUFLY_ICON, () => cfg_sys_openlvCache.get(id.PREVIEW)?.get(0));
