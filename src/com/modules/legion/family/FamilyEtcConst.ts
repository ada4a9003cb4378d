import { ConfigManager } from '#core/config/ConfigManager';
import { XmlFormatVo } from '#core/config/XmlFormatVo';
import { GameValues } from '#core/GameValues';
import { roleState } from '#core/roleState';
import { secondsPerHour } from '#core/util/DateUtil';

/** Settings of legions, as their table has them. */
export class FamilyEtcConst {
  static readonly CREATE_FAMILY_COST_GOLD = 'create_family_cost_gold';
  static readonly CREATE_FAMILY_PAY_MONEY = 'create_family_pay_money';
  static readonly RENAME_COST_GOLD = 'rename_cost_gold';
  static readonly RENAME_FLAG_COST_GOLD = 'rename_flag_cost_gold';
  static readonly PUBLIC_NOTICE_LENGTH = 'public_notice_length';
  static readonly FAMILY_NAME_LENGTH_LIMIT = 'family_name_length_limit';
  static readonly OWNER_IMPEACH_OFFLINE_HOURS = 'owner_impeach_offline_hours';
  static readonly ROBOT_FAMILY_IMPEACH_TIME = 'robot_family_impeach_time';

  static getCfgEtc(key: string): string | null {
    return ConfigManager.cfg_family_etcCache.get(key)?.value ?? null;
  }

  private static whole(key: string): number {
    return Number.parseInt(FamilyEtcConst.getCfgEtc(key) ?? '', 10) || 0;
  }

  private static number(key: string, usual: number): number {
    const cell = FamilyEtcConst.getCfgEtc(key);
    return cell ? Number(cell) : usual;
  }

  // ---- prices ----

  static getCreateFamilyCostGold(): number {
    return GameValues.gold(FamilyEtcConst.whole(FamilyEtcConst.CREATE_FAMILY_COST_GOLD));
  }

  /** How much real money a player must have paid to found a legion. */
  static getCreateFamilyPayMoney(): number {
    return FamilyEtcConst.whole(FamilyEtcConst.CREATE_FAMILY_PAY_MONEY);
  }

  static getFamilyRenameCostGold(): number {
    return GameValues.gold(FamilyEtcConst.whole(FamilyEtcConst.RENAME_COST_GOLD));
  }

  static getRenameFlagCostGold(): number {
    return GameValues.gold(FamilyEtcConst.whole(FamilyEtcConst.RENAME_FLAG_COST_GOLD));
  }

  // ---- lengths of texts ----

  /** The first length that is too long for a notice. */
  static getFamilyPublicNoticeLength(): number {
    return FamilyEtcConst.whole(FamilyEtcConst.PUBLIC_NOTICE_LENGTH);
  }

  static getFaimlyNameLengthMinLimit(): number {
    return FamilyEtcConst.nameLengths[0] ?? 0;
  }

  /** The first length that is too long for a name. */
  static getFaimlyNameLengthMaxLimit(): number {
    return FamilyEtcConst.nameLengths[1] ?? 0;
  }

  private static get nameLengths(): number[] {
    return XmlFormatVo.GetArr(FamilyEtcConst.getCfgEtc(FamilyEtcConst.FAMILY_NAME_LENGTH_LIMIT) ?? '', true);
  }

  // ---- leaving ----

  /** Hours for which one who has left too often can't join another legion. */
  static get joinIntervalTime(): number {
    return FamilyEtcConst.number('leave_interval_time', 0) / secondsPerHour;
  }

  /** How often one may leave and join another legion at once. */
  static get free_quit_times(): number {
    return FamilyEtcConst.number('free_quit_times', 2);
  }

  /** From this level on the player is asked before he leaves his legion. */
  static get free_quit_level(): number {
    return FamilyEtcConst.number('free_quit_level', 20);
  }

  // ---- leaders who stay away ----

  static getOwerImpeachOfflineHours(): number {
    return FamilyEtcConst.whole(FamilyEtcConst.OWNER_IMPEACH_OFFLINE_HOURS);
  }

  /** The hours after which the leader of a legion can be impeached, if robots have founded the legion. */
  static getRobotOwerImpeachOfflineHours(): number {
    return FamilyEtcConst.whole(FamilyEtcConst.ROBOT_FAMILY_IMPEACH_TIME);
  }

  // ---- wars ----

  /** Whether the role's VIP level revives his fallen teams by itself. */
  static get war_auto_revive(): boolean {
    const level = FamilyEtcConst.getCfgEtc('auto_rivive_vip_level');
    return Boolean(level) && roleState.vipLevel >= Number(level);
  }
}
