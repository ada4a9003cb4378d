import { request, send } from '#core/net/send';
import { perRole } from '#core/perRole';
import { m_chat_share_tos } from '../chat/chatMessages.ts';
import { warCityRow } from '../wars/WarTypeVO.ts';
import { type m_wars_logs_info_toc, type m_wars_logs_toc, m_wars_logs_tos } from '../wars/warsMessages.ts';

/** Kinds of the request: something is shown to others, and it is a duel. */
const [tell, duel] = [1, 1];

/** What has happened in the wars, as their logs tell it. */
export class WorldSceneDataCenter {
  static get instance(): WorldSceneDataCenter {
    return perRole(WorldSceneDataCenter);
  }

  // The last answers, by war.
  readonly m_wars_logs_toc = new Map<number, m_wars_logs_toc>();
  readonly m_wars_logs_info_toc = new Map<number, m_wars_logs_info_toc>();

  readonly m_wars_logs_tos = request(m_wars_logs_tos, 'war_type', 'log_type');

  getCityNameByWarType(warType: number, cityId: number): string {
    return warCityRow(warType, cityId)?.name ?? '';
  }

  /** Shows a duel to everybody in a chat channel. */
  sendSharePkLog(channel: number, warType: number, logId: number): boolean {
    const params = [channel, warType, logId].map(String);
    return send(new m_chat_share_tos({ op_type: tell, msg_type: duel, params }));
  }
}
