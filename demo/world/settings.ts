import { m_role_setting_list_toc, m_role_setting_toc, m_role_setting_tos, p_str_kv } from '#modules/role/roleMessages';
import { feature, perPlayer } from '../server/World.ts';

const settingsOf = perPlayer(() => new Map<string, number>());

/** Keeps what players have set, under the keys that the client has chosen. */
export const settings = feature()
  .answer(m_role_setting_tos, ({ key, val }, player) => {
    settingsOf(player).set(key, val);
    return new m_role_setting_toc({ key, val });
  })
  .enter((player) => {
    const kept = [...settingsOf(player)].map(([key, val]) => new p_str_kv({ key, val: String(val) }));
    return new m_role_setting_list_toc({ settings: kept });
  });
