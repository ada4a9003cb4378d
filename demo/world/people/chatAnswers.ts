/** How others answer the player, and what comes of it. */
import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import type { p_role_profile } from '#core/net/sharedRecords';
import { ChatDataCenter } from '#modules/people/chat/ChatDataCenter';
import type { m_chat_channel_toc, m_chat_channel_tos } from '#modules/people/chat/chatMessages';
import type { Player } from '../../server/World.ts';
import { legionFor } from '../legion/legions.ts';
import { others } from '../others.ts';
import { now } from '../time.ts';
import { line, playerAsSpeaker } from './chatLines.ts';
import { saidOf, shuffled, speakersIn, talkOf } from './chatTalks.ts';
import { isOnline } from './presence.ts';
import { agrees, answersInFight, inOwnManner, outings, repliesTo } from './replies.ts';

const { FAMILY, PRIVATE } = ChatDataCenter;

/** How often a second player answers as well. */
const secondAnswerShare = 0.25;

function answerOf(player: Player, channel: number, speaker: p_role_profile, words: string): m_chat_channel_toc {
  const message = line(channel, speaker, inOwnManner(speaker.role_id, words));
  if (channel === PRIVATE) message.to_roles = [playerAsSpeaker(player)];
  return message;
}

/** Lets a member of the legion say something about what has happened to it. Without `members`, any of them may. */
export function remark(player: Player, words: readonly string[], members?: readonly number[]): void {
  if (!legionFor(player)) return;
  const { dice, coming } = talkOf(player);
  const isAsked = ({ role_id }: p_role_profile) => members?.includes(role_id) ?? true;
  const speaker = shuffled(speakersIn(player, FAMILY), dice).find(isAsked);
  const chosen = shuffled(words, dice).find((one) => !saidOf(player).has(one));
  if (!speaker || !chosen) return;
  saidOf(player).add(chosen);
  coming.push({ at: now() + Math.round(dice.between(2, 6)), message: answerOf(player, FAMILY, speaker, chosen) });
}

/**
 * Sends members of the legion to a city for which the player has called. Returns who they are; undefined if the legion
 * neither fights nor gathers there. The wars fill this in.
 */
export const legionHelp: { send: (player: Player, city: string) => readonly number[] | undefined } = {
  send: () => undefined,
};

/** Lets a player who has asked this one to come along set out, and tell later how it went. */
function setOut(player: Player, channel: number, inviter: p_role_profile): void {
  const { dice, coming, inviters } = talkOf(player);
  const [start, end] = dice.pick(outings);
  inviters.delete(channel);
  talkOf(player).companion = { channel, who: inviter };
  const call = answerOf(player, channel, inviter, start);
  call.msg += ` |link_去打首领_${id.RANDOM_BOSS}|`;
  coming.push(
    { at: now() + 3, message: call, isAnswer: true },
    { at: now() + Math.round(dice.between(60, 80)), message: answerOf(player, channel, inviter, end) },
  );
}

/**
 * Lets the player who has promised it come along against a boss, once. He says something about it. Returns who he is,
 * if he is in the game.
 */
export function takeCompanion(player: Player, words: string): p_role_profile | undefined {
  const talk = talkOf(player);
  const { channel, who } = talk.companion ?? {};
  if (!channel || !who || !isOnline(player, who.role_id)) return undefined;
  talk.companion = null;
  talk.inviters.delete(channel);
  // The companion doesn't tell any more how he has fared alone.
  talk.coming = talk.coming.filter(({ message }) => message.from_role.role_id !== who.role_id);
  talk.coming.push({ at: now() + 3, message: answerOf(player, channel, who, words) });
  return who;
}

/**
 * Lets somebody answer a line after some seconds, and now and then two players. In a private talk the partner answers,
 * if he is in the game.
 */
export function answer(player: Player, { channel_type, msg }: m_chat_channel_tos, partner?: p_role_profile): void {
  const { coming, inviters } = talkOf(player);
  // While an answer is on its way, further lines of the player get none.
  if (coming.some(({ isAnswer }) => isAnswer)) return;
  const inviter = inviters.get(channel_type);
  const isPromise = inviter && (partner ?? inviter) === inviter && agrees(msg);
  if (isPromise) setOut(player, channel_type, inviter);
  else reply(player, channel_type, msg, partner);
}

function reply(player: Player, channel: number, msg: string, partner?: p_role_profile): void {
  const { dice, coming } = talkOf(player);
  const said = saidOf(player);
  const kind = repliesTo(msg, channel === FAMILY);
  const helpers = kind?.calledTo ? legionHelp.send(player, kind.calledTo) : undefined;
  const helper = speakersIn(player, channel).find(({ role_id }) => helpers?.includes(role_id));
  // If the player has named somebody, only that one answers.
  const addressed = partner ?? helper ?? others.find(({ role_name }) => msg.includes(role_name));
  if (!kind || (!addressed && dice.next() >= kind.chance)) return;
  const speakers = shuffled(speakersIn(player, channel), dice).filter((one) => !addressed || one === addressed);
  const count = !addressed && dice.next() < secondAnswerShare ? 2 : 1;
  const answers = helpers ? answersInFight(kind.calledTo!, helpers.length > 0) : kind.words;
  const words = shuffled(answers, dice).filter((one) => !said.has(one));
  for (const [index, speaker] of speakers.slice(0, count).entries()) {
    const chosen = words[index];
    if (!chosen) return;
    said.add(chosen);
    const message = answerOf(player, channel, speaker, chosen);
    coming.push({ at: now() + Math.round(dice.between(2, 5)) + 3 * index, message, isAnswer: true });
  }
}
