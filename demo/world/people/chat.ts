import * as tables from '#core/config/allTables';
import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import type { Message } from '#core/net/codec';
import { type p_family_info, p_goods, type p_role_profile } from '#core/net/sharedRecords';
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
import { feature, type Player, perPlayer } from '../../server/World.ts';
import { bagOf } from '../items/items.ts';
import { itemOf, vintageWine } from '../items/itemTypes.ts';
import { legionFor } from '../legion/legions.ts';
import { others } from '../others.ts';
import { refusal } from '../refusal.ts';
import { roleOf } from '../role.ts';
import { now } from '../time.ts';
import { isBanned } from './friend.ts';

const { WORLD, FAMILY, PRIVATE, CROSS } = ChatDataCenter;

// ---- who speaks ----

const skins = [
  { id: 400001, skin: 'night', widget_1: 0, widget_2: 0 },
  { id: 400002, skin: 'plum', widget_1: 1, widget_2: 0 },
  { id: 400003, skin: 'green', widget_1: 0, widget_2: 2 },
];
const none = '';
const ornaments = [
  { id: 1, skin: 'flag', left: '-24', right: none, top: none, bottom: '-10' },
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
    server_id: one.server_id,
    server_key: one.server_key,
    chat_bubble: skins[one.role_id % 4]?.id ?? 400001,
  });

function playerAsSpeaker(player: Player): p_chat_role {
  const { base, attr } = roleOf(player);
  const { role_id, role_name, head, head_frame, chat_bubble, title } = base;
  const { level, vip_level, prefix } = attr;
  const looks = { role_name, head, head_frame, chat_bubble, title, level, vip_level, prefix };
  return new p_chat_role({ role_id, ...looks, server_id: 1, server_key: 1 });
}

// ---- what they say ----

/** Who says what: each line may answer the one before, and whoever has asked may thank for it. */
const smallTalk: Readonly<Record<number, readonly (readonly [speaker: number, words: string])[]>> = {
  [WORLD]: [
    [3, '大家晚上好'],
    [1, '刚抽到吕布了，运气真好[@001][@001]'],
    [7, '羡慕，我攒了一个月的酒，一个都没见着[@002]'],
    [2, '有没有人一起打世界首领？[@003]'],
    [9, '算我一个，马上到'],
    [8, '新手请教一下，前期先升武将还是先强化装备比较好？铜币总是不够用'],
    [4, '先升武将，装备跟着一键强化就行'],
    [8, '谢谢前辈！[@004]'],
    [5, '今天竞技场遇到一个高手，打了三次都没赢[@002]'],
    [10, '换个阵容试试，让盾兵站前排'],
    [6, '谁知道虎牢关怎么过？我的阵容总是差一点点，最后一个回合被吕布一刀带走[@015]'],
    [0, '带个军师，先封他的怒气'],
    [6, '过了过了！果然有用[@001]'],
    [11, '求一个活跃的军团，每天都在线'],
    [2, '商店今天的兵书打折，别忘了看'],
    [7, '马厩里那匹白马终于驯好了，出去遛遛'],
    [9, '昨晚梦见自己被张飞追着跑，醒来发现迟到了[@015]'],
    [1, '哈哈哈，他追你做什么？'],
    [9, '欠他一坛酒'],
    [3, '许褚和典韦，前排选哪个？'],
    [10, '许褚能替人挨打，典韦自己能打'],
    [4, '两个都上，后排就安稳了'],
    [0, '虎牢关今晚谁守？我出两支队伍'],
    [5, '我出一支，粮草不多了'],
    [11, '进了军团才知道，原来铸像每天都能点[@006]'],
    [2, '还有红包，别忘了看'],
    [6, '无双试炼第八层，有人过了吗？'],
    [1, '过了，带两个治疗，慢慢磨'],
    [6, '原来如此，我全是输出[@002]'],
    [7, '白马跑得快，就是不认路'],
    [8, '我升到三十级了！铁匠铺里的东西看得懂一半了[@001]'],
    [4, '另一半我到现在也没看懂'],
    [10, '有没有觉得洛阳的夜景特别好看？'],
    [3, '好看是好看，打起来就只剩火了'],
    [5, '竞技场那位又来了，这回我赢了！[@001]'],
    [10, '我说什么来着，盾兵站前排'],
    [0, '明天官渡，记得提前编好队伍'],
    [9, '编好了，这次不睡过头'],
    [2, '神秘商人今天卖马鞍，半价'],
    [7, '别说了，我的白马已经听见了[@015]'],
  ],
  [FAMILY]: [
    [2, '谢谢大家的礼物[@004]'],
    [0, '客气什么，记得回礼就行[@001]'],
    [0, '记得做军团任务，宝箱还差一点'],
    [4, '我刚捐过了，还有谁没捐？'],
    [1, '我这就去'],
    [3, '昨天那座城守得漂亮'],
    [5, '多亏团长调兵及时，我的队伍只剩一口气[@015]'],
    [0, '明晚继续，都别迟到[@005]'],
    [4, '粮草够吗？我这里还有一些'],
    [2, '够的，刚收了税'],
    [1, '铸像又升了一级，大家战力都涨了'],
    [3, '红包在哪里？我怎么又没抢到[@002]'],
    [5, '手快有，手慢无[@001]'],
    [2, '我先去睡了，明天见[@007]'],
    [4, '早，昨晚的战报看了吗？'],
    [0, '看了，三连胜，茶都凉了'],
    [1, '今天试炼打到第几关了？'],
    [3, '第四关，那个守将有点硬[@015]'],
    [5, '我去补一刀'],
    [2, '军团商店上新了，先到先得'],
  ],
  [CROSS]: [
    [9, '战区第一军团招人'],
    [6, '你们服务器的人真多[@006]'],
    [10, '人多也要看谁打得好'],
    [1, '明天决赛，等着看好戏'],
    [8, '我押蜀国那一队'],
    [7, '刚才那场对决看了三遍，最后一招太险了'],
    [11, '下次换我上，一定赢回来[@005]'],
  ],
};
const replies = [
  '好的，没问题[@001]',
  '我正在打副本，等我一下',
  '哈哈哈哈',
  '晚点一起去打首领？',
  '你这身装备真不错，怎么搭配的？',
];

const line = (channel_type: number, speaker: p_role_profile, msg: string, secondsAgo = 0) =>
  new m_chat_channel_toc({ channel_type, from_role: speakerOf(speaker), msg, tstamp: now() - secondsAgo });

/** What others say in a channel, one after another. The first six of them are the legion's. */
function remark(channel: number, count: number, secondsAgo = 0): m_chat_channel_toc {
  const talk = smallTalk[channel]!;
  const [speaker, words] = talk[count % talk.length]!;
  return line(channel, others[speaker]!, words, secondsAgo);
}

/** So many lines of each channel were said before the player came. */
const saidBefore = 3;

/** Somebody shows what he has found, and a legion calls for recruits. */
function specialLines(): m_chat_channel_toc[] {
  const [finder, , , , , , leader] = others;
  const { type_id, name, kind } = itemOf(vintageWine)!;
  const find = line(WORLD, finder!, '看看我刚得到的[goods]，羡慕吧？', 2000);
  find.goods_list = [new p_goods({ id: 1, num: 1, type_id, name, kind })];
  return [find, callForRecruits(speakerOf(leader!), leader!, 1900)];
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
export const shownBy = (player: Player, channel_type: number, duel: readonly number[]) =>
  new m_chat_channel_toc({
    ...{ channel_type, from_role: playerAsSpeaker(player), tstamp: now() },
    ...{ msg: '这一战打得精彩，快来看看！|war_share|', params: duel.map(String) },
  });

export const recruit = (player: Player, legion: p_family_info) => callForRecruits(playerAsSpeaker(player), legion);

// ---- each player's part ----

const minute = 60;

const talkOf = perPlayer(({ isNewcomer }) => {
  const [, friend] = others;
  const said = (from: number, msg: string, minutesAgo: number) =>
    new p_chat_msg({ from_role_id: from, msg, tstamp: now() - minutesAgo * minute });
  const msg_list = [said(friend!.role_id, '在吗？', 95), said(friend!.role_id, '上线了叫我，一起去打首领[@003]', 12)];
  return {
    turn: 0,
    /** How many lines each channel has heard. */
    remarks: new Map<number, number>(),
    /** Private lines that others are about to write. */
    replies: [] as m_chat_channel_toc[],
    histories: isNewcomer ? [] : [new p_chat_private({ target_role: speakerOf(friend!), msg_list })],
  };
});

/** Whoever has no legion hears nothing of it. */
const legionOf = (player: Player) => (legionFor(player) ? [FAMILY] : []);

function past(player: Player): Message[] {
  const channels = [WORLD, CROSS, ...legionOf(player)].flatMap((channel) =>
    Array.from({ length: saidBefore }, (_, count) => remark(channel, count, 3000 - count * 400)),
  );
  const lines = [...channels, ...specialLines()].sort((a, b) => a.tstamp - b.tstamp);
  return [...lines, new m_chat_private_history_toc({ chat_list: talkOf(player).histories })];
}

/** Everybody hears what the player says, he himself as well. Who is spoken to in private answers after a while. */
function say(player: Player, { channel_type, msg, goods_ids, params, to_role_id }: m_chat_channel_tos): Message {
  if (channel_type === PRIVATE && isBanned(player, to_role_id)) return refusal('对方在黑名单中，无法私聊');
  const talk = talkOf(player);
  const goods_list = bagOf(player).goods.filter(({ id }) => goods_ids.includes(id));
  const said = new m_chat_channel_toc({ channel_type, msg, params, goods_list, tstamp: now() });
  said.from_role = playerAsSpeaker(player);
  const partner = others.find(({ role_id }) => role_id === to_role_id);
  if (channel_type === PRIVATE && partner) {
    said.to_roles = [speakerOf(partner)];
    const reply = line(PRIVATE, partner, replies[talk.turn++ % replies.length]!);
    reply.to_roles = [said.from_role];
    talk.replies.push(reply);
  }
  return said;
}

/** Answers come soon, small talk now and then. */
function listen(player: Player): Message | undefined {
  const talk = talkOf(player);
  const reply = talk.replies.shift();
  if (reply) {
    reply.tstamp = now();
    return reply;
  }
  const turn = ++talk.turn;
  if (turn % 10 !== 0) return undefined;
  const channels = [WORLD, CROSS, WORLD, ...legionOf(player)];
  const channel = channels[(turn / 10) % channels.length]!;
  const count = talk.remarks.get(channel) ?? saidBefore;
  talk.remarks.set(channel, count + 1);
  return remark(channel, count);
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
  .happens(3, listen);
