import * as tables from '#core/config/allTables';
import { MiscConst } from '#core/constants/MiscConst';
import {
  m_profile_info_toc,
  m_profile_info_tos,
  m_role_rename_info_toc,
  m_role_rename_info_tos,
  m_role_rename_toc,
  m_role_rename_tos,
} from '#modules/role/roleMessages';
import { feature, type Player, perPlayer } from '../server/World.ts';
import { rosterOf } from './heroes.ts';
import { others } from './others.ts';
import { refusal } from './refusal.ts';
import { change, roleOf } from './role.ts';

// ---- names ----

const goldCode = 4;
const renameCost = 200;
const longestName = 7;
const names = perPlayer(() => ({ isFirst: true }));

function rename(player: Player, { new_name }: m_role_rename_tos) {
  const { base, attr } = roleOf(player);
  const state = names(player);
  const cost = state.isFirst ? 0 : renameCost;
  if (new_name.length > longestName) return refusal(`名称不能超过${longestName}个字`);
  if (others.some(({ role_name }) => role_name === new_name)) return refusal('该名称已被使用');
  if (attr.gold < cost) return refusal('元宝不足');
  base.role_name = new_name;
  state.isFirst = false;
  const renamed = new m_role_rename_toc({ new_name });
  return cost > 0 ? [change(player, 'gold', goldCode, -cost), renamed] : renamed;
}

/** How players present themselves: by name, and by the looks of their own heroes. */
export const profile = feature()
  .table(tables.cfg_misc_config, [{ key: MiscConst.role_rename_cost_gold, value: String(renameCost), comment: '' }])
  .answer(
    m_profile_info_tos,
    (_, player) => new m_profile_info_toc({ hero_list: rosterOf(player).map(({ type_id }) => type_id) }),
  )
  .answer(m_role_rename_info_tos, (_, player) => new m_role_rename_info_toc({ is_first: names(player).isFirst }))
  .answer(m_role_rename_tos, (request, player) => rename(player, request));
