import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import type { Message } from '#core/net/codec';
import { p_kv } from '#core/net/sharedRecords';
import {
  m_master_info_toc,
  m_master_update_fight_toc,
  m_role_equip_info_toc,
} from '#modules/gear/master/masterMessages';
import { feature, type Player, perPlayer } from '../../server/World.ts';
import type { Price } from '../costs.ts';
import { worthOf } from '../items/attributes.ts';
import { weaponGains } from './divineWeapons.ts';
import { equipmentGains } from './lordEquipment.ts';

function sumOf(gains: readonly Price[]): Map<number, number> {
  const sums = new Map<number, number>();
  for (const [code, value] of gains) sums.set(code, (sums.get(code) ?? 0) + value);
  return sums;
}

export const lordPower = (player: Player) => Math.round(worthOf([...equipmentGains(player), ...weaponGains(player)]));

const listOf = (sums: ReadonlyMap<number, number>) => [...sums].map(([key, val]) => new p_kv({ key, val }));

/** What the client was last told; nothing before the player enters. */
const toldOf = perPlayer((): { sums?: ReadonlyMap<number, number> } => ({}));

function infoOf(player: Player): Message[] {
  const sums = sumOf([...equipmentGains(player), ...weaponGains(player)]);
  toldOf(player).sums = sums;
  return [
    new m_master_info_toc({ power: lordPower(player), master_attrs: listOf(sums) }),
    new m_role_equip_info_toc({ update_type: 1, attr_list: listOf(sumOf(equipmentGains(player))) }),
  ];
}

/** Tells what has become of the lord's attributes, and lets the gains float by. */
function tellChanges(player: Player): Message[] {
  const { sums: before } = toldOf(player);
  if (!before) return [];
  const now = sumOf([...equipmentGains(player), ...weaponGains(player)]);
  const changes = [...now].map(([key, val]) => new p_kv({ key, val: val - (before.get(key) ?? 0) }));
  const isSame = changes.every(({ val }) => val === 0) && now.size === before.size;
  if (isSame) return [];
  return [...infoOf(player), new m_master_update_fight_toc({ add_attrs: changes.filter(({ val }) => val > 0) })];
}

/** The lord himself: what his weapons and his equipment make of him. */
export const master = feature()
  .system(id.MASTER_EQUIP, { name: '主公装备', about: '为主公披甲，全军受益。', level: 11 })
  .system(id.MASTAR_WEAPON, { name: '神兵', about: '神兵助阵，扭转战局。', level: 12 })
  .icon(id.MASTAR_WEAPON, { at: id.MAIN_ROLE, order: 10 })
  .icon(id.MASTER_EQUIP, { at: id.MAIN_ROLE, order: 20 })
  .enter(infoOf)
  .afterwards(tellChanges);
