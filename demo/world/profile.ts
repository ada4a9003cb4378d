import * as tables from '#core/config/allTables';
import { GameConst } from '#core/constants/GameConst';
import { MiscConst } from '#core/constants/MiscConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { p_goods, p_hero, p_hero_profile, type p_role_profile, p_sweapon } from '#core/net/sharedRecords';
import {
  m_profile_info_toc,
  m_profile_info_tos,
  m_role_look_profile_toc,
  m_role_look_profile_tos,
  m_role_rename_info_toc,
  m_role_rename_info_tos,
  m_role_rename_toc,
  m_role_rename_tos,
  p_show_weapon,
} from '#modules/role/roleMessages';
import { people } from '../content/people.ts';
import { feature, type Player, perPlayer } from '../server/World.ts';
import { weapons } from './equip.ts';
import { rosterOf, strengthen } from './heroes.ts';
import { equipment } from './items.ts';
import { levelGifts } from './levels.ts';
import { everybody, others } from './others.ts';
import { refusal } from './refusal.ts';
import { change, roleOf } from './role.ts';

const contest = GameConst.MATCH_TYPE_CONTEST;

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

// ---- other players ----

const heroesPerPlayer = 6;
const equippedHeroes = 4;

/** Each has six heroes of his own, the stronger the higher his level is. */
function heroesOf({ role_id, level }: p_role_profile): p_hero_profile[] {
  return Array.from({ length: heroesPerPlayer }, (_, place) => {
    const { id } = people[(role_id * 7 + place * 5) % people.length]!;
    const hero = {
      hero_id: place + 1,
      type_id: id,
      level: level - 3 * place,
      star: 1 + (level % 5),
      stage: level - 20,
    };
    return new p_hero_profile({
      hero_info: strengthen(new p_hero(hero)),
      equips: place < equippedHeroes ? armourOf(role_id, place) : [],
    });
  });
}

/** Those who stand further back have less. */
const armourOf = (role_id: number, place: number) =>
  equipment
    .filter(({ color }) => color === 2 + (role_id % 3))
    .slice(place)
    .map(({ type_id, kind, name }, index) => new p_goods({ id: index + 1, type_id, kind, name, num: 1, strength: 20 }));

function lookAt({ role_id, way, match_type }: m_role_look_profile_tos) {
  const profile = everybody.find((one) => one.role_id === role_id);
  if (!profile) return refusal('该玩家不存在');
  const { type_id } = weapons[role_id % weapons.length]!;
  const weapon_info = new p_show_weapon({ load_list: [type_id], all_weapons: [new p_sweapon({ type_id, star: 2 })] });
  return new m_role_look_profile_toc({ role_id, way, match_type, profile, hero_list: heroesOf(profile), weapon_info });
}

/** How players present themselves: by name, and by the looks of their own heroes. */
export const profile = feature()
  .table(tables.cfg_misc_config, [{ key: MiscConst.role_rename_cost_gold, value: String(renameCost), comment: '' }])
  .answer(
    m_profile_info_tos,
    (_, player) => new m_profile_info_toc({ hero_list: rosterOf(player).map(({ type_id }) => type_id) }),
  )
  .table(tables.cfg_pvp_map, [{ mapId: contest, match_type: contest, scenename: 'scene1', name: '切磋' }])
  .answer(m_role_look_profile_tos, lookAt)
  .answer(m_role_rename_info_tos, (_, player) => new m_role_rename_info_toc({ is_first: names(player).isFirst }))
  .answer(m_role_rename_tos, (request, player) => rename(player, request))
  .opensWith(ModuleCommand.OPEN_LEVEL_UP_REWARD_DIALOG, () => ({
    old_level: 68,
    new_level: 69,
    old_vip: 7,
    new_vip: 8,
    goodsList: levelGifts.map(({ type_id }) => ({ item: type_id })),
  }))
  .opensWith(ModuleCommand.OPEN_ROLE_OTHER_HERO_INFO_DIALOG, () => heroesOf(others[0]!)[0]);
