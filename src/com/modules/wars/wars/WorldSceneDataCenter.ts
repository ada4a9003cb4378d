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

/** Something is shown to others. */
const tell = 1;
/** Somebody wants to see it. */
const see = 2;
/** It is a duel. */
const duel = 1;

/** What has happened in the wars, as their logs tell it. */
export class WorldSceneDataCenter {
  static readonly news = [ModuleCommand.UPDATE_WAR_WORLD_LOGS_DIALOG];

  static get instance(): WorldSceneDataCenter {
    return perRole(WorldSceneDataCenter);
  }

  // The last answers, by war.
  readonly m_wars_logs_toc = new Map<number, m_wars_logs_toc>();
  readonly m_wars_logs_info_toc = new Map<number, m_wars_logs_info_toc>();

  /** How many duels of a war the player hasn't read of yet. */
  newDuelsIn(warType: number): number {
    changesWith(ModuleCommand.UPDATE_WAR_WORLD_LOGS_INFO_DIALOG);
    return this.m_wars_logs_info_toc.get(warType)?.new_log_num ?? 0;
  }

  /** Texts with 1, duels with 2. The trials of legions have a log of their own. */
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
    return send(new m_chat_share_tos({ op_type: tell, msg_type: duel, params }));
  }
}

HtmlLinkHandler.kinds.set('war_share', ([warType = '', log = '', sharer = '']) => {
  send(new m_chat_share_tos({ op_type: see, msg_type: duel, params: [warType, log, sharer] }));
});
