/*
 * Lets a player change the name of his role and tells the client whether the next change is free.
 * A request passes the checks of the name first and the payment after them, and the role is
 * changed last. A refused request therefore costs nothing and doesn't use up the free change.
 */
import * as tables from '#core/config/allTables';
import { ItemConst } from '#core/constants/ItemConst';
import {
  m_role_rename_info_toc,
  m_role_rename_info_tos,
  m_role_rename_toc,
  m_role_rename_tos,
} from '#modules/people/role/roleMessages';
import { feature, type Player, perPlayer } from '../../server/World.ts';
import { type Price, pay, shortage } from '../costs.ts';
import { others } from '../others.ts';
import { refusal } from '../refusal.ts';
import { roleOf } from '../role.ts';

/**
 * Serves both the price taken and the config table, so the two can't differ.
 */
const renameCost = 200;
const longestName = 7;
const renamingOf = perPlayer(() => ({ isFirst: true }));

function rename(player: Player, { new_name }: m_role_rename_tos) {
  const state = renamingOf(player);
  if (new_name.trim() === '') return refusal('请输入名称');
  if (new_name.length > longestName) return refusal(`名称不能超过${longestName}个字`);
  const { base } = roleOf(player);
  if (new_name === base.role_name) return refusal('新名称与当前名称相同');
  if (others.some(({ role_name }) => role_name === new_name)) return refusal('该名称已被使用');
  const price: Price[] = state.isFirst ? [] : [[ItemConst.COST_GOLD, renameCost]];
  const paid = pay(player, price);
  if (!paid) return shortage(player, price);
  base.role_name = new_name;
  // Comes after the payment, so the first success is free and later ones cost 200.
  state.isFirst = false;
  return [...paid, new m_role_rename_toc({ new_name })];
}

/** Changing one's name. The first change is free. */
export const names = feature()
  .table(tables.cfg_misc_config, [{ key: 'role_rename_cost_gold', value: String(renameCost), comment: '' }])
  .answer(m_role_rename_info_tos, (_, player) => new m_role_rename_info_toc({ is_first: renamingOf(player).isFirst }))
  .answer(m_role_rename_tos, (request, player) => rename(player, request));
