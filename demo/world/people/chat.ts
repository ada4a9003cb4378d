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

/** Somebody shows what he has found, and a legion calls for recruits. */
function specialLines(): m_chat_channel_toc[] {
  const [finder, , , , , , leader] = others;
  const { type_id, name, kind } = itemOf(vintageWine)!;
  const find = line(WORLD, finder, '看看我刚得到的[goods]，羡慕吧？', 2000);
  find.goods_list = [new p_goods({ id: 1, num: 1, type_id, name, kind })];
  return [find, callForRecruits(speakerOf(leader), leader, 1900)];
}

/** What leaders say to everybody. */
function callForRecruits(
  from_role: p_chat_role,
  { family_id, family_name }: { family_id: number; family_name: string },
  secondsAgo = 0,
): m_chat_channel_toc {
  const params = [family_name, String(family_id), String(family_id)];
  const { FAMILY_RECRUIT: msg } = ChatTemplateUtil;
  return new m_chat_channel_toc({ channel_type: WORLD, from_role, msg, params, tstamp: now() - secondsAgo });
}

/** Shows others a duel: its war, its number, and the player as whom one sees it. */
export function shownBy(player: Player, channel_type: number, duel: readonly number[]): m_chat_channel_toc {
  const from_role = playerAsSpeaker(player);
  const words = { msg: '这一战打得精彩，快来看看！|war_share|', params: duel.map(String) };
  return keep(player, new m_chat_channel_toc({ channel_type, from_role, tstamp: now(), ...words }));
}

/** A leader calls everybody into his team against a boss: another player, or else the player himself. */
export function callForCompany(player: Player, team: p_fb_team, leader?: p_role_profile): m_chat_channel_toc {
  const from_role = leader ? speakerOf(leader) : playerAsSpeaker(player);
  const words = { msg: '三路并进，还差人手！|invite_team_boss|', params: [team.fb_id, team.team_id].map(String) };
  return keep(player, new m_chat_channel_toc({ channel_type: WORLD, from_role, tstamp: now(), ...words }));
}

export const recruit = (player: Player, legion: p_family_info) =>
  keep(player, callForRecruits(playerAsSpeaker(player), legion));

// ---- each player's part ----

/** Between two talks of a channel, in seconds: the shortest and the longest time. */
const pauses: Readonly<Record<number, readonly [number, number]>> = {
  [WORLD]: [100, 220],
  [FAMILY]: [200, 420],
  [CROSS]: [400, 800],
};
/** So long nobody begins to talk about something else once the player has spoken: it would seem to be the answer. */
const hearingSeconds = 30;
/** Before the player came, each channel had heard so many talks. */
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
    /** When each channel has its next talk. */
    nextTalks: new Map([WORLD, FAMILY, CROSS].map((channel, index) => [channel, now() + 25 + 50 * index])),
    /** Lines that others are about to write. */
    coming: [] as Coming[],
    /** Who has asked others along in a channel, and waits for a yes. */
    inviters: new Map(player.isNewcomer ? [] : [[PRIVATE, friend]]),
    /** Who has said that he goes against a boss with the player, and where. */
    companion: (player.isNewcomer ? null : { channel: PRIVATE, who: friend }) as Companion | null,
    histories: player.isNewcomer ? [] : [new p_chat_private({ target_role: speakerOf(friend), msg_list })],
  };
});

/** Nobody says today what has been said before. */
const saidOf = perDay(() => new Set<string>());

/** What the server still knows of the channels. */
const keptLines = 60;
const channelLinesOf = perPlayer((player) => ({ kept: firstLines(player) }));

/** Keeps a line for those who come back. */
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

/** Who may be heard in a channel now: those who are there, and of a legion its members only. */
function speakersIn(player: Player, channel: number): p_role_profile[] {
  const legion = legionFor(player);
  const isHeard = ({ role_id }: p_role_profile) =>
    isOnline(player, role_id) && !isBanned(player, role_id) && (channel !== FAMILY || legion?.member(role_id));
  return (channel === PRIVATE ? everybody : others).filter(isHeard);
}

/** Takes some at random, each once. */
function shuffled<Item>(list: readonly Item[], dice: Dice): Item[] {
  const order = new Map(list.map((item) => [item, dice.next()]));
  return [...list].sort((one, other) => order.get(one)! - order.get(other)!);
}

/** Who may say these lines: what a legion says about its leader is said without him, and not at all to himself. */
function whoSays(lines: readonly string[], speakers: readonly p_role_profile[], player: Player) {
  if (!lines.some((words) => words.includes('军团长'))) return speakers;
  const leader = legionFor(player)?.info.owner_role_id;
  return leader === player.id ? [] : speakers.filter(({ role_id }) => role_id !== leader);
}

/** A talk that hasn't been heard today, with its speakers. Nobody talks to himself. */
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
  // A joke is told again, about somebody else, when there are no others.
  const talk = talks.find(isNew) ?? talks.find((lines) => isNew(lines.map(fill))) ?? [];
  for (const words of talk) said.add(words).add(fill(words));
  const speakers = whoSays(talk, present, player);
  return talk
    .map(fill)
    .map((words, index) => (words.startsWith('>') ? [speakers[0], words.slice(1)] : [speakers[index], words]));
}

/** Whoever has no legion hears nothing of it. */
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

/** Of a legion only what its members say. */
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

/** Somebody of the legion, or of some of its members, has something to say about what happens to it. */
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
 * Sends members of the legion to a city to which the player calls them, and answers who they are; nothing where they
 * neither fight nor gather. The war fills it in.
 */
export const legionHelp: { send: (player: Player, city: string) => readonly number[] | undefined } = {
  send: () => undefined,
};

/** Whoever has asked the player along sets out, and tells later how it went. */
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
 * The player goes against a boss: whoever has promised to go with him does so, once, and says something about it. Answers
 * who it is, if he is there.
 */
export function takeCompanion(player: Player, words: string): p_role_profile | undefined {
  const talk = talkOf(player);
  const { channel, who } = talk.companion ?? {};
  if (!channel || !who || !isOnline(player, who.role_id)) return undefined;
  talk.companion = null;
  talk.inviters.delete(channel);
  // Nor does he tell any more how he has fared alone.
  talk.coming = talk.coming.filter(({ message }) => message.from_role.role_id !== who.role_id);
  talk.coming.push({ at: now() + 3, message: answerOf(player, channel, who, words) });
  return who;
}

/** Somebody who is there answers after some seconds, now and then two; in private the partner himself, whenever he is there. */
function answer(player: Player, { channel_type, msg }: m_chat_channel_tos, partner?: p_role_profile): void {
  const { dice, coming, inviters } = talkOf(player);
  // Whoever writes line after line is heard out first.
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
  // Whoever is spoken to by his name answers himself, or nobody does.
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

/** Everybody hears what the player says, he himself as well. */
function say(player: Player, request: m_chat_channel_tos): Message {
  const { channel_type, msg, goods_ids, params, to_role_id, is_shield } = request;
  if (channel_type === PRIVATE && isBanned(player, to_role_id)) return refusal('对方在黑名单中，无法私聊');
  const { goods } = bagOf(player);
  // The marks in the line name them in this order.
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

/** People talk among themselves now and then, each line some seconds after the last. */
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

/** What is written by now. Whoever has left meanwhile says nothing more. */
function listen(player: Player): Message[] {
  beginTalks(player);
  const talk = talkOf(player);
  const written = talk.coming.filter(({ at }) => at <= now());
  talk.coming = talk.coming.filter((one) => !written.includes(one));
  return written
    .filter(({ message }) => isOnline(player, message.from_role.role_id))
    .map(({ message }) => keep(player, Object.assign(message, { tstamp: now() })));
}

/** The channels, with others who talk in them and answer. */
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
