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
import { summed } from '../costs.ts';
import { type Gain, worthOf } from '../items/attributes.ts';
import { pairsOf } from '../pairs.ts';
import { weaponGains, weaponStars } from './divineWeapons.ts';
import { equipmentGains, lordTraining } from './lordEquipment.ts';
import { firstWeaponLevel } from './lordItems.ts';

const sumOf = (gains: readonly Gain[]) => new Map(summed(gains));

export const weaponPower = (player: Player) => Math.round(worthOf(weaponGains(player)));
const lordPower = (player: Player) => Math.round(worthOf([...equipmentGains(player), ...weaponGains(player)]));

/** How far the lord's training has come, by the title under which the client shows a gain. */
const progressOf = (player: Player): ReadonlyMap<number, number> =>
  new Map([
    [FlyFontVo.TYPE_STRONG, lordTraining(player, 'strength')],
    [FlyFontVo.TYPE_REFINE, lordTraining(player, 'refine')],
    [FlyFontVo.TYPE_STAR, weaponStars(player)],
  ]);

/** What the client was last told; empty before the player enters. */
const toldOf = perPlayer((): { sums?: ReadonlyMap<number, number>; progress?: ReadonlyMap<number, number> } => ({}));

function infoOf(player: Player): Message[] {
  const sums = sumOf([...equipmentGains(player), ...weaponGains(player)]);
  Object.assign(toldOf(player), { sums, progress: progressOf(player) });
  return [
    new m_master_info_toc({ power: lordPower(player), master_attrs: pairsOf(sums) }),
    new m_role_equip_info_toc({ update_type: 1, attr_list: pairsOf(sumOf(equipmentGains(player))) }),
  ];
}

/** Tells the player how the lord's attributes have changed, with floating lines for the gains. */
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

/** The lord himself, with the attributes that his weapons and his equipment give him. */
export const master = feature()
  .system(id.MASTER_EQUIP, { name: '主公装备', about: '为主公披甲，全军受益。', level: 11 })
  .system(id.MASTAR_WEAPON, { name: '神兵', about: '神兵助阵，扭转战局。', level: firstWeaponLevel })
  .icon(id.MASTAR_WEAPON, { at: id.MAIN_ROLE, order: 10 })
  .icon(id.MASTER_EQUIP, { at: id.MAIN_ROLE, order: 20 })
  .enter(infoOf)
  .afterwards(tellChanges);
