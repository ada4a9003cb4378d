import { ModuleCommand } from '#core/constants/ModuleCommand';
import { send } from '#core/net/send';
import { perRole } from '#core/perRole';
import { changesWith } from '#core/reading';
import { m_chat_share_tos } from '#modules/people/chat/chatMessages';
import { HtmlLinkHandler } from '#ui/controls/HtmlLinkHandler';
import { m_fmlwar_fb_logs_tos } from '../familyTrialWar/familyTrialWarMessages.ts';
import { warCityRow } from './WarTypeVO.ts';
import { type m_wars_logs_info_toc, type m_wars_logs_toc, m_wars_logs_tos } from './warsMessages.ts';
import { warTraits } from './warTraits.ts';

/** The `op_type` of `m_chat_share_tos`: shares something in a chat channel, or opens what somebody has shared. */
const Sharing = { Share: 1, Open: 2 } as const;
/** The `msg_type` of a shared duel. */
const sharedDuel = 1;

/** What has happened in the wars, as their logs tell it. */
export class WorldSceneDataCenter {
  static readonly news = [ModuleCommand.UPDATE_WAR_WORLD_LOGS_DIALOG];

  static get instance(): WorldSceneDataCenter {
    return perRole(WorldSceneDataCenter);
  }

  // The last answers, by war.
  readonly m_wars_logs_toc = new Map<number, m_wars_logs_toc>();
  readonly m_wars_logs_info_toc = new Map<number, m_wars_logs_info_toc>();

  /** How many new duels the log of a war has. */
  newDuelsIn(warType: number): number {
    changesWith(ModuleCommand.UPDATE_WAR_WORLD_LOGS_INFO_DIALOG);
    return this.m_wars_logs_info_toc.get(warType)?.new_log_num ?? 0;
  }

  /** Asks for a log of a war: one of `WarLog`. The trials have a message of their own for this. */
  m_wars_logs_tos(war_type: number, log_type: number): boolean {
    const { isCampaign } = warTraits(war_type);
    return send(isCampaign ? new m_fmlwar_fb_logs_tos({ log_type }) : new m_wars_logs_tos({ war_type, log_type }));
  }

  getCityNameByWarType(warType: number, cityId: number): string {
    return warCityRow(warType, cityId)?.name ?? '';
  }

  /** Shows a duel to everybody in a chat channel. */
  sendSharePkLog(channel: number, warType: number, logId: number): boolean {
    const params = [channel, warType, logId].map(String);
    return send(new m_chat_share_tos({ op_type: Sharing.Share, msg_type: sharedDuel, params }));
  }
}

HtmlLinkHandler.kinds.set('war_share', ([warType = '', log = '', sharer = '']) => {
  send(new m_chat_share_tos({ op_type: Sharing.Open, msg_type: sharedDuel, params: [warType, log, sharer] }));
});
