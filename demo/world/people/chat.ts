import * as tables from '#core/config/allTables';
import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import type { Message } from '#core/net/codec';
import { type p_family_info, p_goods, type p_role_profile } from '#core/net/sharedRecords';
import type { p_fb_team } from '#modules/adventures/crossTeam/crossTeamMessages';
import { ChatDataCenter } from '#modules/people/chat/ChatDataCenter';
import { ChatTemplateUtil } from '#modules/people/chat/ChatTemplateUtil';
import {
  m_chat_channel_toc,
  m_chat_channel_tos,
  m_chat_del_private_tos,
  m_chat_history_tos,
  m_chat_private_history_toc,
  p_chat_msg,
  p_chat_private,
  p_chat_role,
} from '#modules/people/chat/chatMessages';
import { type Dice, random } from '../../art/random.ts';
import { feature, type Player, perDay, perPlayer } from '../../server/World.ts';
import { bagOf } from '../items/items.ts';
import { itemOf, vintageWine } from '../items/itemTypes.ts';
import { legionFor } from '../legion/legions.ts';
import { everybody, others } from '../others.ts';
import { refusal } from '../refusal.ts';
import { roleOf } from '../role.ts';
import { homeServer } from '../servers.ts';
import { minute, now } from '../time.ts';
import { isBanned } from './friend.ts';
import { isOnline } from './presence.ts';
import {
  agrees,
  answersInFight,
  cityNames,
  heroNames,
  inOwnManner,
  invites,
  outings,
  repliesTo,
  withPronouns,
} from './replies.ts';
import { smallTalk } from './smallTalk.ts';

const { WORLD, FAMILY, PRIVATE, CROSS } = ChatDataCenter;

// ---- who speaks ----

const skins = [
  { id: 400001, skin: 'night', widget_1: 0, widget_2: 0 },
  { id: 400002, skin: 'plum', widget_1: 1, widget_2: 0 },
  { id: 400003, skin: 'green', widget_1: 0, widget_2: 2 },
];
const none = '';
const ornaments = [
  { id: 1, skin: 'blossom', left: '-14', right: none, top: none, bottom: '-10' },
  { id: 2, skin: 'jade', left: '-12', right: none, top: '-12', bottom: none },
];

const speakerOf = (one: p_role_profile) =>
  new p_chat_role({
    role_id: one.role_id,
    role_name: one.role_name,
    level: one.level,
    vip_level: one.vip_level,
    head: one.head,
    prefix: one.prefix,
    title: one.title,
    qq_vip: one.qq_vip,
    server_id: one.server_id,
    server_key: one.server_key,
    chat_bubble: skins[one.role_id % 4]?.id ?? 400001,
  });

function playerAsSpeaker(player: Player): p_chat_role {
  const { base, attr } = roleOf(player);
  const { role_id, role_name, head, head_frame, chat_bubble, title } = base;
  const { level, vip_level, prefix } = attr;
  const looks = { role_name, head, head_frame, chat_bubble, title, level, vip_level, prefix };
  return new p_chat_role({ role_id, ...looks, server_id: homeServer, server_key: homeServer });
}

// ---- what they say ----

const line = (channel_type: number, speaker: p_role_profile, msg: string, secondsAgo = 0) =>
  new m_chat_channel_toc({ channel_type, from_role: speakerOf(speaker), msg, tstamp: now() - secondsAgo });

/** Lines of other kinds: somebody shows a find, and a legion looks for members. */
function specialLines(): m_chat_channel_toc[] {
  const [finder, , , , , , leader] = others;
  const { type_id, name, kind } = itemOf(vintageWine)!;
  const find = line(WORLD, finder, '看看我刚得到的[goods]，羡慕吧？', 2000);
  find.goods_list = [new p_goods({ id: 1, num: 1, type_id, name, kind })];
  return [find, callForRecruits(speakerOf(leader), leader, 1900)];
}

/** The line by which a leader looks for members. */
function callForRecruits(
  from_role: p_chat_role,
  { family_id, family_name }: { family_id: number; family_name: string },
  secondsAgo = 0,
): m_chat_channel_toc {
  const params = [family_name, String(family_id), String(family_id)];
  const { FAMILY_RECRUIT: msg } = ChatTemplateUtil;
  return new m_chat_channel_toc({ channel_type: WORLD, from_role, msg, params, tstamp: now() - secondsAgo });
}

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

// ---- each player's part ----

/** The shortest and the longest time between two talks of a channel, in seconds. */
const pauses: Readonly<Record<number, readonly [number, number]>> = {
  [WORLD]: [100, 220],
  [FAMILY]: [200, 420],
  [CROSS]: [400, 800],
};
/** For how many seconds after a line of the player nobody begins another talk, as it would look like an answer. */
const hearingSeconds = 30;
/** How many talks each channel has had before the player's first visit. */
const talksBefore = 2;
const secondAnswerShare = 0.25;

interface Coming {
  readonly at: number;
  readonly message: m_chat_channel_toc;
  readonly isAnswer?: boolean;
}

interface Companion {
  readonly channel: number;
  readonly who: p_role_profile;
}

const talkOf = perPlayer((player) => {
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
const saidOf = perDay(() => new Set<string>());

/** How many lines the server keeps. */
const keptLines = 60;
const channelLinesOf = perPlayer((player) => ({ kept: firstLines(player) }));

/** Keeps a line for players who come back. */
function keep(player: Player, message: m_chat_channel_toc): m_chat_channel_toc {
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
function speakersIn(player: Player, channel: number): p_role_profile[] {
  const legion = legionFor(player);
  const isHeard = ({ role_id }: p_role_profile) =>
    isOnline(player, role_id) && !isBanned(player, role_id) && (channel !== FAMILY || legion?.member(role_id));
  return (channel === PRIVATE ? everybody : others).filter(isHeard);
}

/** Puts a list into a random order. */
function shuffled<Item>(list: readonly Item[], dice: Dice): Item[] {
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
function past(player: Player): Message[] {
  const legion = legionFor(player);
  const isHeard = ({ channel_type, from_role: { role_id } }: m_chat_channel_toc) =>
    channel_type !== FAMILY || legion?.member(role_id);
  const lines = channelLinesOf(player).kept.filter(isHeard);
  return [...lines, new m_chat_private_history_toc({ chat_list: talkOf(player).histories })];
}

// ---- answers ----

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
  coming.push(
    { at: now() + 3, message: answerOf(player, channel, inviter, start), isAnswer: true },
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
function answer(player: Player, { channel_type, msg }: m_chat_channel_tos, partner?: p_role_profile): void {
  const { dice, coming, inviters } = talkOf(player);
  // While an answer is on its way, further lines of the player get none.
  if (coming.some(({ isAnswer }) => isAnswer)) return;
  const inviter = inviters.get(channel_type);
  if (inviter && (partner ?? inviter) === inviter && agrees(msg)) {
    setOut(player, channel_type, inviter);
    return;
  }
  const said = saidOf(player);
  const kind = repliesTo(msg, channel_type === FAMILY);
  const helpers = kind?.calledTo ? legionHelp.send(player, kind.calledTo) : undefined;
  const helper = speakersIn(player, channel_type).find(({ role_id }) => helpers?.includes(role_id));
  // If the player has named somebody, only that one answers.
  const addressed = partner ?? helper ?? others.find(({ role_name }) => msg.includes(role_name));
  if (!kind || (!addressed && dice.next() >= kind.chance)) return;
  const speakers = shuffled(speakersIn(player, channel_type), dice).filter((one) => !addressed || one === addressed);
  const count = !addressed && dice.next() < secondAnswerShare ? 2 : 1;
  const answers = helpers ? answersInFight(kind.calledTo!, helpers.length > 0) : kind.words;
  const words = shuffled(answers, dice).filter((one) => !said.has(one));
  for (const [index, speaker] of speakers.slice(0, count).entries()) {
    const chosen = words[index];
    if (!chosen) return;
    said.add(chosen);
    const message = answerOf(player, channel_type, speaker, chosen);
    coming.push({ at: now() + Math.round(dice.between(2, 5)) + 3 * index, message, isAnswer: true });
  }
}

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
function listen(player: Player): Message[] {
  beginTalks(player);
  const talk = talkOf(player);
  const written = talk.coming.filter(({ at }) => at <= now());
  talk.coming = talk.coming.filter((one) => !written.includes(one));
  return written
    .filter(({ message }) => isOnline(player, message.from_role.role_id))
    .map(({ message }) => keep(player, Object.assign(message, { tstamp: now() })));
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
