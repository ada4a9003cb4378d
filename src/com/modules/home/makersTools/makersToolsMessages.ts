import { int32, listOf, message, string } from '#core/net/codec';

export class m_gmcmd_do_tos extends message(29, 3712, { cmd_name: string, cmd_param: string }) {}

export class m_gmcmd_do_toc extends message(29, 3712, { result: string }) {}

/** `type`: 1 rows of skills, 2 of effects. The values of a row are joined by tabs. */
export class m_gmcmd_battle_edit_tos extends message(29, 3714, {
  type: int32,
  update_list: listOf(string),
  ext: listOf(string),
}) {}
