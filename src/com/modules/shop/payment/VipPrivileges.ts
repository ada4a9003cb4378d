import { ConfigManager } from '#core/config/ConfigManager';
import { ConsoleUtils } from '#core/log/ConsoleUtils';
import { roleState } from '#core/roleState';
import { tipsHooks, type VipGain } from '#ui/tips/tipsHooks';

type Privilege = ConfigManager.cfg_pay_vip_privilege;
type PrivilegeKind = ConfigManager.cfg_pay_vip_privilege_function_type;

const kinds = () => [...ConfigManager.cfg_pay_vip_privilege_function_typeCache.values()];
const isPercent = ({ type_value }: Privilege) => type_value.includes('%');

/** What VIP levels allow, and what a higher one would add. Features ask by the type of the privilege. */
export class VipPrivileges {
  static readonly FINISH_FIGHT = 1;
  static readonly FIGHT_SPEED_2 = 2;
  static readonly FIGHT_SPEED_3 = 3;
  static readonly DAILY_COPY_BUY = 4;
  static readonly CLIMB_TOWER_RESET_TIMES = 5;
  static readonly CLIMB_SWEEP = 6;
  static readonly CLIMB_SWEEP_ALL = 7;
  static readonly CLIMB_SWEEP_ONE_KEY = 8;
  static readonly ARENA_SWEEP_5 = 9;
  static readonly ARENA_SWEEP_ALL = 10;
  static readonly MAZE_ONE_KEY = 11;
  static readonly MAZE_FREE_USE_ITEM = 12;
  static readonly HUNT_RUN_15 = 13;
  static readonly TRAVEL_FETCH_ALL = 14;
  static readonly TAX_FETCH_TIMES = 15;
  static readonly FORAGE_FETCH_TIMES = 16;
  static readonly SHOP_RESET_TIMES = 17;
  static readonly RIDE_STAR_RATE = 18;
  static readonly HERO_AUTO_LEVEL_UP = 19;
  static readonly CREATE_FAMILY = 20;
  static readonly WAR_TEAM_TILI = 21;
  /** The privilege of a single shop is this number plus the shop's id. */
  static readonly SHOP_FREE_RESET_TIMES = 10_000;
  /** The privilege of single goods is this number plus their id. */
  static readonly SHOP_ITEM_BUY_TIMES = 1_000_000;

  static get maxVipLevel(): number {
    return [...ConfigManager.cfg_pay_vipCache.keys()].at(-1) ?? 0;
  }

  // ---- what a level allows ----

  /** The VIP level from which players have a privilege; 0 when all have it. */
  static getOpenPrivilegeLv(type: number): number {
    return ConfigManager.cfg_pay_vip_privilege_function_typeCache.get(type)?.open_vip_level ?? 0;
  }

  static isOpenPrivilege(type: number): boolean {
    return roleState.vipLevel >= VipPrivileges.getOpenPrivilegeLv(type);
  }

  /** How much of a privilege a VIP level gives. */
  static getPrivilegeLvNum(vipLevel: number, type: number): number {
    const privileges = ConfigManager.cfg_pay_vip_privilegeCache.get(vipLevel) ?? [];
    return privileges.find(({ priv_type }) => priv_type === type)?.priv_val ?? 0;
  }

  /** The VIP level from which fights may be played at a speed. */
  static getFightSpeed(speed: number): number {
    if (speed === 2) return VipPrivileges.getOpenPrivilegeLv(VipPrivileges.FIGHT_SPEED_2);
    return speed === 3 ? VipPrivileges.getOpenPrivilegeLv(VipPrivileges.FIGHT_SPEED_3) : 0;
  }

  /** The next higher VIP level that brings more luck in strengthening equipment; undefined if there is none. */
  static getForgeStrengeLevel(): PrivilegeKind | undefined {
    return kinds()
      .filter(({ condition, open_vip_level }) => condition === 'forge_strenge' && open_vip_level > roleState.vipLevel)
      .sort((a, b) => a.open_vip_level - b.open_vip_level)[0];
  }

  /** The privileges on the page of a VIP level. Some of them are listed only on the level that brings them. */
  static showVipPrivilegeCfg(vipLevel: number): PrivilegeKind[] {
    return kinds().filter(({ display, open_vip_level }) =>
      display === 1 ? open_vip_level === vipLevel : open_vip_level <= vipLevel,
    );
  }

  // ---- what a higher one would add ----

  /** Whether no higher VIP level gives more of a privilege. */
  static isVipLevelAddMax(type: number): boolean {
    const { vipLevel } = roleState;
    if (vipLevel >= VipPrivileges.maxVipLevel) return true;
    const privileges = ConfigManager.cfg_pay_vip_privilege_typeCache.get(type) ?? [];
    if (privileges.length === 0) {
      ConsoleUtils.error(`配置表没有类型${type}`);
      return true;
    }
    return privileges[0].level <= vipLevel && nextGain(privileges) === null;
  }

  static getVipTipsObj(type: number): VipGain {
    const privileges = ConfigManager.cfg_pay_vip_privilege_typeCache.get(type) ?? [];
    const [first] = privileges;
    if (!first) return { txt: '', lv: 0, count: 0 };
    const txt = kinds().find(({ type_id }) => type_id === first.type_id)?.primary_tequan ?? '';
    if (first.level > roleState.vipLevel) {
      return { txt, lv: first.level, count: isPercent(first) ? first.type_value : first.priv_val };
    }
    return { txt, ...(nextGain(privileges) ?? { lv: 0, count: 0 }) };
  }
}

/** The first higher VIP level that gives more than the player has, and how much more. */
function nextGain(privileges: readonly Privilege[]): Pick<VipGain, 'lv' | 'count'> | null {
  const { vipLevel } = roleState;
  const current = privileges.findLast(({ level }) => level === vipLevel)?.priv_val ?? 0;
  const next = privileges.find(({ level, priv_val }) => level > vipLevel && priv_val > current);
  if (!next) return null;
  const more = next.priv_val - current;
  return { lv: next.level, count: isPercent(next) ? `${more / 100}%` : more };
}

tipsHooks.vip = VipPrivileges;
