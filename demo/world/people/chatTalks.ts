/** What each player has heard in the chat, what he will hear soon, and who may speak there. */
import type { Message } from '#core/net/codec';
import type { p_role_profile } from '#core/net/sharedRecords';
import { ChatDataCenter } from '#modules/people/chat/ChatDataCenter';
import {
  type m_chat_channel_toc,
  m_chat_private_history_toc,
  p_chat_msg,
  p_chat_private,
} from '#modules/people/chat/chatMessages';
import { type Dice, random } from '../../art/random.ts';
import { type Player, perDay, perPlayer } from '../../server/World.ts';
import { legionFor } from '../legion/legions.ts';
import { everybody, others } from '../others.ts';
import { minute, now } from '../time.ts';
import { line, speakerOf, specialLines } from './chatLines.ts';
import { isBanned } from './friend.ts';
import { isOnline } from './presence.ts';
import { cityNames, heroNames, invites, withPronouns } from './replies.ts';
import { smallTalk } from './smallTalk.ts';

const { WORLD, FAMILY, PRIVATE, CROSS } = ChatDataCenter;

/** The shortest and the longest time between two talks of a channel, in seconds. */
const pauses: Readonly<Record<number, readonly [number, number]>> = {
  [WORLD]: [100, 220],
  [FAMILY]: [200, 420],
  [CROSS]: [400, 800],
};
/** How many talks each channel has had before the player's first visit. */
const talksBefore = 2;

interface Coming {
  readonly at: number;
  readonly message: m_chat_channel_toc;
  readonly isAnswer?: boolean;
}

interface Companion {
  readonly channel: number;
  readonly who: p_role_profile;
}

export const talkOf = perPlayer((player) => {
  const [, friend] = others;
  const said = (from: number, msg: string, minutesAgo: number) =>
    new p_chat_msg({ from_role_id: from, msg, tstamp: now() - minutesAgo * minute });
  const msg_list = [
    said(friend.role_id, '军团给你留了封信，里头有曹操的碎片', 95),
    said(friend.role_id, '上线了叫我，一起去打首领[@006]', 12),
  ];
  return {
    dice: random(`chat ${player.id} ${now()}`),
    /** When the next talk of each channel begins. */
    nextTalks: new Map([WORLD, FAMILY, CROSS].map((channel, index) => [channel, now() + 25 + 50 * index])),
    /** The lines that others will write soon. */
    coming: [] as Coming[],
    /** By channel, the player who has asked others to come along and waits for a yes. */
    inviters: new Map(player.isNewcomer ? [] : [[PRIVATE, friend]]),
    /** The player who has promised to fight a boss together with this one, and the channel of his promise. */
    companion: (player.isNewcomer ? null : { channel: PRIVATE, who: friend }) as Companion | null,
    histories: player.isNewcomer ? [] : [new p_chat_private({ target_role: speakerOf(friend), msg_list })],
  };
});

/** What was said today, so that nothing is said twice. */
export const saidOf = perDay(() => new Set<string>());

/** How many lines the server keeps. */
const keptLines = 60;
const channelLinesOf = perPlayer((player) => ({ kept: firstLines(player) }));

/** Keeps a line for players who come back. */
export function keep(player: Player, message: m_chat_channel_toc): m_chat_channel_toc {
  const { channel_type, from_role, to_roles, msg, goods_list, params, tstamp } = message;
  if (channel_type !== PRIVATE) {
    const lines = channelLinesOf(player);
    lines.kept = [...lines.kept, message].slice(-keptLines);
    return message;
  }
  const { histories } = talkOf(player);
  const [reader] = to_roles;
  const target_role = reader && reader.role_id !== player.id ? reader : from_role;
  const isTarget = (one: p_chat_private) => one.target_role.role_id === target_role.role_id;
  const history = histories.find(isTarget) ?? new p_chat_private({ target_role });
  if (!histories.includes(history)) histories.push(history);
  const { role_id: from_role_id } = from_role;
  history.msg_list.push(new p_chat_msg({ from_role_id, msg, goods_list, params, tstamp }));
  return message;
}

/** The players who can speak in a channel now: they are in the game, and in the legion's channel they are members. */
export function speakersIn(player: Player, channel: number): p_role_profile[] {
  const legion = legionFor(player);
  const isHeard = ({ role_id }: p_role_profile) =>
    isOnline(player, role_id) && !isBanned(player, role_id) && (channel !== FAMILY || legion?.member(role_id));
  return (channel === PRIVATE ? everybody : others).filter(isHeard);
}

/** Puts a list into a random order. */
export function shuffled<Item>(list: readonly Item[], dice: Dice): Item[] {
  const order = new Map(list.map((item) => [item, dice.next()]));
  return [...list].sort((one, other) => order.get(one)! - order.get(other)!);
}

/**
 * The speakers for a talk. One about the legion's leader is held without him, and not at all if the player leads it.
 */
function whoSays(lines: readonly string[], speakers: readonly p_role_profile[], player: Player) {
  if (!lines.some((words) => words.includes('军团长'))) return speakers;
  const leader = legionFor(player)?.info.owner_role_id;
  return leader === player.id ? [] : speakers.filter(({ role_id }) => role_id !== leader);
}

/** Chooses a talk that wasn't held today, and its speakers. Nobody speaks twice in a row. */
function talkIn(player: Player, channel: number): (readonly [speaker: p_role_profile, words: string])[] {
  const { dice } = talkOf(player);
  const said = saidOf(player);
  const present = shuffled(speakersIn(player, channel), dice);
  const [hero, rival] = shuffled(heroNames, dice);
  const city = dice.pick(cityNames);
  const fill = (words: string) =>
    withPronouns(words.replaceAll('{hero}', hero).replaceAll('{rival}', rival).replaceAll('{city}', city), hero, rival);
  const talks = shuffled(smallTalk[channel], dice).filter(
    (lines) => lines.length <= whoSays(lines, present, player).length,
  );
  const isNew = (lines: readonly string[]) => lines.every((words) => !said.has(words));
  // If all talks were held today, one with a gap comes again, about another hero or city.
  const talk = talks.find(isNew) ?? talks.find((lines) => isNew(lines.map(fill))) ?? [];
  for (const words of talk) said.add(words).add(fill(words));
  const speakers = whoSays(talk, present, player);
  return talk
    .map(fill)
    .map((words, index) => (words.startsWith('>') ? [speakers[0], words.slice(1)] : [speakers[index], words]));
}

/** The channels that the player hears. That of the legion is only for its members. */
const channelsOf = (player: Player) => [WORLD, CROSS, ...(legionFor(player) ? [FAMILY] : [])];

function firstLines(player: Player): m_chat_channel_toc[] {
  const channels = channelsOf(player).flatMap((channel) =>
    Array.from({ length: talksBefore }, (_, turn) =>
      talkIn(player, channel).map(([speaker, words], index) =>
        line(channel, speaker, words, 2900 - 1200 * turn - 20 * index - 7 * channel),
      ),
    ).flat(),
  );
  return [...channels, ...specialLines()].sort((a, b) => a.tstamp - b.tstamp);
}

/** The lines from before the player came. Of the legion's channel he only gets those of present members. */
export function past(player: Player): Message[] {
  const legion = legionFor(player);
  const isHeard = ({ channel_type, from_role: { role_id } }: m_chat_channel_toc) =>
    channel_type !== FAMILY || legion?.member(role_id);
  const lines = channelLinesOf(player).kept.filter(isHeard);
  return [...lines, new m_chat_private_history_toc({ chat_list: talkOf(player).histories })];
}

/** Begins the talks that are due. Each line comes some seconds after the last. */
function beginTalks(player: Player): void {
  const { nextTalks, coming, dice, inviters } = talkOf(player);
  for (const channel of channelsOf(player)) {
    if (now() < nextTalks.get(channel)!) continue;
    nextTalks.set(channel, now() + Math.round(dice.between(...pauses[channel])));
    inviters.delete(channel);
    let at = now();
    for (const [speaker, words] of talkIn(player, channel)) {
      if (invites(words)) inviters.set(channel, speaker);
      coming.push({ at, message: line(channel, speaker, words) });
      at += Math.round(dice.between(6, 16));
    }
  }
}

/** The lines that were written by now. A player who has left the game meanwhile doesn't write his. */
export function listen(player: Player): Message[] {
  beginTalks(player);
  const talk = talkOf(player);
  const written = talk.coming.filter(({ at }) => at <= now());
  talk.coming = talk.coming.filter((one) => !written.includes(one));
  return written
    .filter(({ message }) => isOnline(player, message.from_role.role_id))
    .map(({ message }) => keep(player, Object.assign(message, { tstamp: now() })));
}
