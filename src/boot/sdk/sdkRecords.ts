import type { RoleRecord } from '#core/log/SentryUtils';
import { PDataCenter } from '../preload/PDataCenter.ts';
import type { ESdkSubmitType } from './sdkNames.ts';

/** An order that the server has opened, as the payment builds it. Apps get it as it is. */
export interface PayInfo {
  cp_order_id: string;
  cp_notify_url: string;
  ml_bill_no: string;
  call_type: number;
  /** In yuan. */
  pay_money: number;
  ext: string;
  account_name: string;
  server_id: number;
  server_name: string;
  role_id: number;
  role_name: string;
  role_level: number;
  vip_level: number;
  goods_id: number;
  goods_name: string;
  goods_desc: string;
  /** Gold for each yuan. */
  exchange_gol: number;
  family_name: string;
  family_id: number;
  role_create_time: number;
  coin_num: number;
  userRoleBalance: number;
  power: number;
  /** What the server adds for a channel. */
  [more: string]: unknown;
}

/** What the server adds to an order for the channel that takes the money. */
export type PayArguments = Readonly<Record<string, string | undefined>>;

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
