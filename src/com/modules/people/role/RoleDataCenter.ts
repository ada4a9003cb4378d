import { ConfigManager } from '#core/config/ConfigManager';
import { BaseLook } from '#core/constants/BaseLook';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { LayerManager } from '#core/LayerManager';
import { request, send } from '#core/net/send';
import { perRole } from '#core/perRole';
import { changesWith } from '#core/reading';
import { roleState } from '#core/roleState';
import { SystemAccess } from '#core/SystemAccess';
import { engine } from '#engine/Engine';
import { LoadingDataCenter } from '#modules/start/loading/LoadingDataCenter';
import { DataCenter } from '#modules/start/login/DataCenter';
import type { p_role } from '#modules/start/login/loginMessages';
import { roleHooks } from '#modules/start/login/roleHooks';
import { FlyTexts } from '#ui/flyText/FlyTexts';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { tipsHooks } from '#ui/tips/tipsHooks';
import {
  m_profile_change_tos,
  m_profile_info_tos,
  m_role_look_profile_tos,
  m_role_rename_info_tos,
  m_role_rename_tos,
  type p_profile_option,
} from './roleMessages.ts';

/** What the server calls an attribute by its number: its field in the role's record and the event of its change. */
export interface RoleProperty {
  readonly field: string;
  readonly event: string;
}

/** Items of this kind are amounts of the role; each has the attribute of its own number. */
const amountKind = 1002;
const powerTipDelay = 250;

const properties: readonly [key: number, field: string, event: ModuleCommand][] = [
  [1, 'exp', ModuleCommand.ATTR_CHANGE_EXP],
  [2, 'silver', ModuleCommand.ATTR_CHANGE_SILVER],
  [4, 'gold', ModuleCommand.ATTR_CHANGE_GOLD],
  [5, 'gold_bind', ModuleCommand.ATTR_CHANGE_GOLD_BIND],
  [6, 'power', ModuleCommand.ATTR_CHANGE_POWER],
  [7, 'status', ModuleCommand.ATTR_CHANGE_STATUS],
  [9, 'pay_count', ModuleCommand.ATTR_CHANGE_PAY_COUNT],
  [10, 'pay_money', ModuleCommand.ATTR_CHANGE_PAY_MONEY],
  [11, 'real_pay_money', ModuleCommand.ATTR_CHANGE_REAL_PAY_MONEY],
  [12, 'vip_level', ModuleCommand.ATTR_CHANGE_VIP_LEVEL],
  [14, 'friend_point', ModuleCommand.ATTR_CHANGE_FRIEND_POINT],
  [15, 'active_point', ModuleCommand.ATTR_CHANGE_ACTIVE_POINT],
  [16, 'family_contrib', ModuleCommand.ATTR_CHANGE_FAMILY_CONTRIB],
  [17, 'family_active', ModuleCommand.ATTR_CHANGE_FAMILY_ACTIVE],
  [18, 'prestige', ModuleCommand.ATTR_CHANGE_PRESTIGE],
  [19, 'honor', ModuleCommand.ATTR_CHANGE_HONOR],
  [21, 'hero_exp', ModuleCommand.ATTR_CHANGE_HERO_EXP],
  [22, 'hero_soul', ModuleCommand.ATTR_CHANGE_HERO_SOUL],
  [23, 'travel_score', ModuleCommand.ATTR_CHANGE_TRAVEL_SCORE],
  [24, 'hunt_score', ModuleCommand.ATTR_CHANGE_HUNT_SCORE],
  [25, 'zhan_gong', ModuleCommand.ATTR_CHANGE_ZHAN_GONG],
  [26, 'ride_score', ModuleCommand.ATTR_CHANGE_RIDE_SCORE],
  [27, 'vip_score', ModuleCommand.ATTR_CHANGE_VIP_SCORE],
  [30, 'forage', ModuleCommand.ATTR_CHANGE_FORGE],
  [31, 'gong_xun', ModuleCommand.ATTR_CHANGE_GONG_XUN],
  [32, 'secret_score', ModuleCommand.ATTR_CHANGE_SECRET_SCORE],
  [33, 'tujian_score', ModuleCommand.ATTR_CHANGE_TUJIAN_SCORE],
  [34, 'equips_jinglian', ModuleCommand.ATTR_CHANGE_EQUIPS_JINGLIAN],
  [35, 'hufu', ModuleCommand.ATTR_CHANGE_HUFU],
  [36, 'max_power', ModuleCommand.ATTR_CHANGE_MAX_POWER],
  [37, 'forging_stone', ModuleCommand.ATTR_CHANGE_FORGING_STONE],
  [38, 'prefix', ModuleCommand.ATTR_CHANGE_PREFIX],
  [39, 'war_city_coin', ModuleCommand.ATTR_CHANGE_WAR_CITY_COIN],
  [40, 'pvp_grade', ModuleCommand.ATTR_CHANGE_PVP_GRADE],
];

/** These properties have no number, as they come with messages of their own. */
const level: RoleProperty = { field: 'level', event: ModuleCommand.LEVEL_UP };
const looks: readonly RoleProperty[] = [
  { field: 'role_name', event: ModuleCommand.ATTR_CHANGE_NAME },
  { field: 'head', event: ModuleCommand.UPDATE_ROLE_HEAD },
  { field: 'head_frame', event: ModuleCommand.UPDATE_ROLE_HEAD_FRAME },
  { field: 'appearance', event: ModuleCommand.UPDATE_ROLE_SHOW },
  { field: 'chat_bubble', event: ModuleCommand.UPDATE_ROLE_CHAT_SKIN },
];

/** These come among the record's other values instead of in a field of their own. */
const valuesWithoutField: readonly number[] = [32, 33, 37];

type Fields = Record<string, unknown>;
const fieldsOf = (record: object) => record as Fields;

/** The role's amounts by number and by name, its unlocked looks, and its requests. */
export class RoleDataCenter {
  static readonly HEAD_MAN = BaseLook.HEAD_MAN;
  static readonly HEAD_WOMAN = BaseLook.HEAD_WOMAN;
  static readonly BODY_SHOW_MAN = BaseLook.BODY_SHOW_MAN;
  static readonly BODY_SHOW_WOMAN = BaseLook.BODY_SHOW_WOMAN;

  static get instance(): RoleDataCenter {
    return perRole(RoleDataCenter);
  }

  /** The power before its last change. */
  oldPower = 0;
  /** The properties by the numbers that the server uses. */
  readonly propertyMap = new Map<number, RoleProperty>(
    properties.map(([key, field, event]) => [key, { field, event }]),
  );
  /** The properties that had changed by the time the role came back after a cut line. */
  changedMeanwhile: readonly RoleProperty[] = [];
  private isNextNameFree: boolean | null = null;
  private readonly profiles = new Map<number, readonly number[]>();
  private heroes: readonly number[] = [];
  private hasAmounts = false;

  /** Whether the next new name is free; null until the server has said so. */
  get is_first(): boolean | null {
    changesWith(ModuleCommand.UPDATE_ROLE_RENAME_INFO);
    return this.isNextNameFree;
  }

  set is_first(value: boolean | null) {
    this.isNextNameFree = value;
  }

  setProperty(key: number, field: string, event: string): void {
    this.propertyMap.set(key, { field, event });
  }

  /** Gives a new role's record the amounts that have no field of their own. */
  resetRoleAttr({ base, attr }: p_role, before: p_role | null): void {
    const amounts = fieldsOf(attr);
    const heldBefore = fieldsOf(before?.attr ?? {});
    for (const { key, val } of attr.other_vals) amounts[key] = val;
    for (const key of valuesWithoutField) {
      const { field } = this.propertyMap.get(key)!;
      amounts[field] = amounts[key] ?? heldBefore[field] ?? 0;
    }
    for (const { type_id: typeId } of ConfigManager.cfg_itemKindCache.get(amountKind) ?? []) {
      amounts[typeId] ||= 0;
      if (!this.hasAmounts) this.setProperty(typeId, String(typeId), `roleattrproperty${typeId}`);
    }
    this.hasAmounts = true;
    this.changedMeanwhile = before
      ? [
          ...[level, ...this.propertyMap.values()].filter(({ field }) => amounts[field] !== heldBefore[field]),
          ...looks.filter(({ field }) => fieldsOf(base)[field] !== fieldsOf(before.base)[field]),
        ]
      : [];
  }

  getValueByFieldName(field: string): number {
    const part = this.parts.find((one) => field in one);
    if (part) return Number(part[field]);
    if (DataCenter.user) TipsUtil.showTips(`没有相应的映射值=${field}`);
    return 0;
  }

  setValueByFieldName(field: string, value: number): void {
    if (field === 'power') {
      // Before the player is in the game the power is still being counted.
      if (!LoadingDataCenter.instance.isLoginComplete) return;
      // Several changes in short succession are shown as one.
      const isTipDue = engine.timer.getHandler(this, this.showPowerChange) !== null;
      if (!isTipDue) this.oldPower = DataCenter.myPower;
      engine.timer.once(powerTipDelay, this, this.showPowerChange);
    }
    for (const part of this.parts) if (field in part) part[field] = value;
  }

  private get parts(): Fields[] {
    const { user } = DataCenter;
    return user ? [user.base, user.attr, user.ext].map(fieldsOf) : [];
  }

  private showPowerChange(): void {
    if (LayerManager.currentMap) {
      // The text would lie over the fighters.
      FlyTexts.forgetStale();
      engine.timer.once(powerTipDelay, this, this.showPowerChange);
    } else if (FlyTexts.isAutoFlyPower) FlyTexts.showFlyPower(this.oldPower, DataCenter.myPower);
  }

  // ---- looks that the role may choose ----

  set activeProfileList(list: readonly p_profile_option[]) {
    for (const entry of list) this.updateProfile(entry);
  }

  updateProfile({ type, option_list }: p_profile_option): void {
    this.profiles.set(type, option_list);
  }

  set activeHeroList(list: readonly number[]) {
    this.heroes = list;
  }

  getIsActive(type: number, id: number): boolean {
    changesWith(ModuleCommand.UPDATE_ROLE_TILE_INFO);
    return this.profiles.get(type)?.includes(id) ?? false;
  }

  getIsActiveHero(typeId: number): boolean {
    changesWith(ModuleCommand.UPDATE_ROLE_TILE_INFO);
    return this.heroes.includes(typeId);
  }

  isBaseHead(id: number): boolean {
    return id === RoleDataCenter.HEAD_WOMAN || id === RoleDataCenter.HEAD_MAN;
  }

  isBaseBodyShow(id: number): boolean {
    return id === RoleDataCenter.BODY_SHOW_MAN || id === RoleDataCenter.BODY_SHOW_WOMAN;
  }

  /** The systems that the preview of a level lists, as far as they show at all. */
  getShowTrailerArr(level: number) {
    const systems = ConfigManager.cfg_sys_previewCache.get(level) ?? [];
    return systems.filter(({ eventId }) => !SystemAccess.hideIosShenheIcon(eventId));
  }

  // ---- requests ----

  readonly m_role_rename_tos = request(m_role_rename_tos, 'new_name');
  readonly m_role_rename_info_tos = request(m_role_rename_info_tos);

  /** Asks for another player's profile; the own one is known. */
  m_role_look_profile_tos(role_id: number, way: number, server_key = 0, match_type = 0): void {
    if (role_id !== roleState.myRoleID) send(new m_role_look_profile_tos({ role_id, way, server_key, match_type }));
  }

  readonly m_profile_info_tos = request(m_profile_info_tos);
  readonly m_profile_change_tos = request(m_profile_change_tos, 'change_type', 'new_val');
}

roleHooks.valueOf = (field) => RoleDataCenter.instance.getValueByFieldName(field);
roleHooks.isActive = (type, id) => RoleDataCenter.instance.getIsActive(type, id);
roleHooks.onRole = (role, before) => RoleDataCenter.instance.resetRoleAttr(role, before);
tipsHooks.power = {
  get _oldPower() {
    return RoleDataCenter.instance.oldPower;
  },
  set _oldPower(value) {
    RoleDataCenter.instance.oldPower = value;
  },
  get current() {
    return DataCenter.myPower;
  },
};
