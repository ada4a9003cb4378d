import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import type { Message } from '#core/net/codec';
import { p_kv } from '#core/net/sharedRecords';
import {
  m_master_info_toc,
  m_master_update_fight_toc,
  m_role_equip_info_toc,
} from '#modules/gear/master/masterMessages';
import { FlyFontVo } from '#ui/flyText/FlyFontVo';
import { feature, type Player, perPlayer } from '../../server/World.ts';
import type { Price } from '../costs.ts';
import { worthOf } from '../items/attributes.ts';
import { pairsOf } from '../pairs.ts';
import { weaponGains, weaponStars } from './divineWeapons.ts';
import { equipmentGains, lordTraining } from './lordEquipment.ts';
import { firstWeaponLevel } from './lordItems.ts';

function sumOf(gains: readonly Price[]): Map<number, number> {
  const sums = new Map<number, number>();
  for (const [code, value] of gains) sums.set(code, (sums.get(code) ?? 0) + value);
  return sums;
}

export const weaponPower = (player: Player) => Math.round(worthOf(weaponGains(player)));
const lordPower = (player: Player) => Math.round(worthOf([...equipmentGains(player), ...weaponGains(player)]));

/** What can raise his attributes, by the title over the gains. */
const progressOf = (player: Player): ReadonlyMap<number, number> =>
  new Map([
    [FlyFontVo.TYPE_STRONG, lordTraining(player, 'strength')],
    [FlyFontVo.TYPE_REFINE, lordTraining(player, 'refine')],
    [FlyFontVo.TYPE_STAR, weaponStars(player)],
  ]);

/** What the client was last told; nothing before the player enters. */
const toldOf = perPlayer((): { sums?: ReadonlyMap<number, number>; progress?: ReadonlyMap<number, number> } => ({}));

function infoOf(player: Player): Message[] {
  const sums = sumOf([...equipmentGains(player), ...weaponGains(player)]);
  Object.assign(toldOf(player), { sums, progress: progressOf(player) });
  return [
    new m_master_info_toc({ power: lordPower(player), master_attrs: pairsOf(sums) }),
    new m_role_equip_info_toc({ update_type: 1, attr_list: pairsOf(sumOf(equipmentGains(player))) }),
  ];
}

/** Tells what has become of the lord's attributes, and lets the gains float by. */
function tellChanges(player: Player): Message[] {
  const { sums: before, progress } = toldOf(player);
  if (!before) return [];
  const now = sumOf([...equipmentGains(player), ...weaponGains(player)]);
  const changes = [...now].map(([key, val]) => new p_kv({ key, val: val - (before.get(key) ?? 0) }));
  const isSame = changes.every(({ val }) => val === 0) && now.size === before.size;
  if (isSame) return [];
  const [from_type] = [...progressOf(player)].find(([cause, level]) => level > (progress?.get(cause) ?? 0)) ?? [0];
  const add_attrs = changes.filter(({ val }) => val > 0);
  return [...infoOf(player), new m_master_update_fight_toc({ from_type, add_attrs })];
}

/** The lord himself: what his weapons and his equipment make of him. */
export const master = feature()
  .system(id.MASTER_EQUIP, { name: '主公装备', about: '为主公披甲，全军受益。', level: 11 })
  .system(id.MASTAR_WEAPON, { name: '神兵', about: '神兵助阵，扭转战局。', level: firstWeaponLevel })
  .icon(id.MASTAR_WEAPON, { at: id.MAIN_ROLE, order: 10 })
  .icon(id.MASTER_EQUIP, { at: id.MAIN_ROLE, order: 20 })
  .enter(infoOf)
  .afterwards(tellChanges);
