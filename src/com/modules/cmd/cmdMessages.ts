import { bool, int32, listOf, message, string } from '#core/net/codec';

export class m_gmcmd_do_tos extends message(29, 3712, { cmd_name: string, cmd_param: string }) {}

export class m_gmcmd_do_toc extends message(29, 3712, { result: string }) {}

/** `panel_type`: 1001 engine statistics, 1002 GM panel. */
export class m_gmcmd_panel_toc extends message(29, 3713, { show_panel: bool, panel_type: int32 }) {}

/** `type`: 1 rows of skills, 2 of effects. The values of a row are joined by tabs. */
export class m_gmcmd_battle_edit_tos extends message(29, 3714, {
  type: int32,
  update_list: listOf(string),
  ext: listOf(string),
}) {}
