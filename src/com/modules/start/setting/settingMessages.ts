/*
 * Message classes for complaints and for the player's settings, each built by the codec from two
 * numbers and a table of fields. Request and answer share their pair of numbers. A single setting
 * is an int32 under 2184 and a text under 2185.
 */
import { int32, keeping, listOf, message, record, string } from '#core/net/codec';

export class m_complaints_info_tos extends message(30, 3840, {
  title: string,
  content: string,
  qq_num: string,
  exts: listOf(string),
}) {}

export class m_complaints_info_toc extends message(30, 3840) {}

/** A setting; numbers are decimal texts. */
export class p_str_kv extends record({ key: string, val: string }) {}

export class m_role_setting_list_toc extends message(17, 2183, { settings: listOf(p_str_kv) }) {}

export class m_role_setting_tos extends keeping(17, 2184, { key: string, val: int32 }) {}

export class m_role_setting_toc extends message(17, 2184, { key: string, val: int32 }) {}

export class m_role_setting2_tos extends keeping(17, 2185, { key: string, val: string }) {}

export class m_role_setting2_toc extends message(17, 2185, { key: string, val: string }) {}
