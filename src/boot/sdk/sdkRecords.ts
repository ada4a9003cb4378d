import type { RoleRecord } from '#core/log/SentryUtils';
import { PDataCenter } from '../preload/PDataCenter.ts';
import type { ESdkSubmitType } from './sdkNames.ts';

/** A role as platforms are told of it. */
export interface RoleReport extends RoleRecord {
  type: ESdkSubmitType;
  coin_num: number;
  userRoleBalance: number;
  /** Server time in seconds. */
  level_up_time: string;
  role_category: number;
  power: number;
}

/** The logged-in role; null before the server has let one in. */
export function roleReport(type: ESdkSubmitType): RoleReport | null {
  const role = PDataCenter.getBundleDataCenter();
  if (!role?.user) return null;
  return {
    account_name: role.myAccountName,
    type,
    server_id: role.orginserverid,
    server_name: `${role.orginserverid}服`,
    role_name: role.myRoleName,
    role_id: role.myRoleID,
    role_level: role.myLevel,
    vip_level: role.vipLevel,
    role_create_time: role.user.base.create_time,
    coin_num: role.myGold,
    userRoleBalance: role.myGold,
    level_up_time: String(Math.floor(role.serverTimeSeconds)),
    role_category: 0,
    power: role.myPower,
  };
}
