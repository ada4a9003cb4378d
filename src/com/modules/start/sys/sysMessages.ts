import { bool, byte, int32, listOf, message, record, string } from '#core/net/codec';

/** `type`: 8 notice, 9 maintenance, else an error. `err_code` 10002 logs the player out. */
export class m_system_error_toc extends message(21, 2689, {
  type: byte,
  err_code: int32,
  can_reconnect: bool,
  err_msg: string,
}) {}

export class p_sys_config extends record({ key: string, val: string }) {}

export class m_system_config_toc extends message(21, 2692, { sys_config: listOf(p_sys_config) }) {}

/** `gold_ratio`: multiplies every amount of gold that is shown. */
export class m_system_setting_toc extends message(21, 2693, {
  is_debug: bool,
  is_open_pay: bool,
  is_report_err: bool,
  is_merged: bool,
  log_level: byte,
  gold_ratio: int32,
  ext2: int32,
  ext3: int32,
}) {}

/** `panel_type`: 1001 engine statistics, 1002 GM panel. */
export class m_gmcmd_panel_toc extends message(29, 3713, { show_panel: bool, panel_type: int32 }) {}
