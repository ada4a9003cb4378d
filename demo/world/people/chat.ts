import * as tables from '#core/config/allTables';
import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import type { Message } from '#core/net/codec';
import type { p_family_info, p_role_profile } from '#core/net/sharedRecords';
import type { p_fb_team } from '#modules/adventures/crossTeam/crossTeamMessages';
import { ChatDataCenter } from '#modules/people/chat/ChatDataCenter';
import {
  m_chat_channel_toc,
  m_chat_channel_tos,
  m_chat_del_private_tos,
  m_chat_history_tos,
} from '#modules/people/chat/chatMessages';
import { feature, type Player } from '../../server/World.ts';
import { bagOf } from '../items/items.ts';
import { everybody } from '../others.ts';
import { refusal } from '../refusal.ts';
import { now } from '../time.ts';
import { answer } from './chatAnswers.ts';
import { callForRecruits, ornaments, playerAsSpeaker, skins, speakerOf } from './chatLines.ts';
import { keep, listen, past, talkOf } from './chatTalks.ts';
import { isBanned } from './friend.ts';
import { isOnline } from './presence.ts';

const { WORLD, FAMILY, PRIVATE, CROSS } = ChatDataCenter;

// ---- calls that others can follow ----

/** Shows a duel in a channel. It is named by its war, its number and the player who shows it. */
export function shownBy(player: Player, channel_type: number, duel: readonly number[]): m_chat_channel_toc {
  const from_role = playerAsSpeaker(player);
  const words = { msg: '这一战打得精彩，快来看看！|war_share|', params: duel.map(String) };
  return keep(player, new m_chat_channel_toc({ channel_type, from_role, tstamp: now(), ...words }));
}

/** Invites everybody in the chat to a team against a boss. Without a `leader`, the player himself does. */
export function callForCompany(player: Player, team: p_fb_team, leader?: p_role_profile): m_chat_channel_toc {
  const from_role = leader ? speakerOf(leader) : playerAsSpeaker(player);
  const words = { msg: '三路并进，还差人手！|invite_team_boss|', params: [team.fb_id, team.team_id].map(String) };
  return keep(player, new m_chat_channel_toc({ channel_type: WORLD, from_role, tstamp: now(), ...words }));
}

export const recruit = (player: Player, legion: p_family_info) =>
  keep(player, callForRecruits(playerAsSpeaker(player), legion));

// ---- what the player writes ----

/** For how many seconds after a line of the player nobody begins another talk, as it would look like an answer. */
const hearingSeconds = 30;

/** Writes a line of the player, which everybody gets, he himself as well. */
function say(player: Player, request: m_chat_channel_tos): Message {
  const { channel_type, msg, goods_ids, params, to_role_id, is_shield } = request;
  if (channel_type === PRIVATE && isBanned(player, to_role_id)) return refusal('对方在黑名单中，无法私聊');
  const { goods } = bagOf(player);
  // In the order in which the line names the items.
  const goods_list = goods_ids.flatMap((goodsId) => goods.find((one) => one.id === goodsId) ?? []);
  const said = new m_chat_channel_toc({ channel_type, msg, params, goods_list, tstamp: now() });
  said.from_role = playerAsSpeaker(player);
  const partner = everybody.find(({ role_id }) => role_id === to_role_id);
  if (channel_type === PRIVATE && partner) said.to_roles = [speakerOf(partner)];
  const isHeard = channel_type !== PRIVATE || (partner && isOnline(player, to_role_id));
  if (isHeard && !is_shield) answer(player, request, channel_type === PRIVATE ? partner : undefined);
  const { nextTalks } = talkOf(player);
  nextTalks.set(channel_type, Math.max(nextTalks.get(channel_type) ?? 0, now() + hearingSeconds));
  return keep(player, said);
}

/** The chat: channels in which others talk, and answer the player. */
export const chat = feature()
  .system(id.CHAT, { name: '聊天', about: '与天下英雄把酒言欢。', level: 3 })
  .table(
    tables.cfg_chat_channel,
    [WORLD, CROSS, FAMILY, PRIVATE].map((channel) => ({
      channel,
      length_limit: 60,
      interval_limit: channel === WORLD || channel === CROSS ? 10 : 0,
    })),
  )
  .table(tables.cfg_chat_skin, skins)
  .table(tables.cfg_chat_skin_widget, ornaments)
  .answer(m_chat_channel_tos, (request, player) => say(player, request))
  .answer(m_chat_history_tos, (_, player) => past(player))
  .answer(m_chat_del_private_tos, ({ to_role_id }, player) => {
    const talk = talkOf(player);
    talk.histories = talk.histories.filter(({ target_role }) => target_role.role_id !== to_role_id);
    return undefined;
  })
  .happens(1, listen);
