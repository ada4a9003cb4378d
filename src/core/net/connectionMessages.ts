/** The messages that the connection itself speaks: logging in and the heartbeat. */

import { bool, byte, float64, int32, listOf, message, record, string } from './codec.ts';
import { p_kv } from './sharedRecords.ts';

/** `os_type`: 1 iOS app, 2 Android app, 4 desktop browser, 5 other Android, 6 other iOS, 0 anything else. */
export class m_login_auth_tos extends message(10, 1284, {
  server_id: int32,
  suid: int32,
  platform_time: int32,
  device_type: byte,
  os_type: byte,
  account_type: byte,
  netstatus: byte,
  is_relogin: bool,
  account_name: string,
  login_platform: string,
  platform_uid: string,
  token_key: string,
  client_version: string,
  channel_tag: string,
  sdk_device_id: string,
  fac_no: string,
  brand: string,
  brand_type: string,
  extra_params: listOf(string),
  sdk_params: listOf(string),
}) {}

/** `role_id` 0: there is no role yet. */
export class p_role_simp extends record({ role_id: float64, role_type: byte, sex: byte, role_name: string }) {}

/**
 * `err_code` 0: the player is in. `agent_limits`: 101 seconds until recharging shows, 102 VIP level that sees it at
 * once.
 */
export class m_login_auth_toc extends message(10, 1284, {
  err_code: int32,
  agent_type: int32,
  is_ios_shenhe: bool,
  reason: string,
  agent_name: string,
  role_infos: listOf(p_role_simp),
  agent_limits: listOf(p_kv),
}) {}

/** `time`: a counter from 0 to 127. */
export class m_system_heartbeat_tos extends message(21, 2688, { time: byte }) {}

/** `time`: the counter, echoed. */
export class m_system_heartbeat_toc extends message(21, 2688, { time: byte, server_time: int32 }) {}
