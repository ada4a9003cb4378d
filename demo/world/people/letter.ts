import * as tables from '#core/config/allTables';
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import type { Message } from '#core/net/codec';
import type { p_item, p_role_profile } from '#core/net/sharedRecords';
import { HtmlUtil } from '#core/util/HtmlUtil';
import { FamilyDataCenter } from '#modules/legion/family/FamilyDataCenter';
import { LetterDataCenter } from '#modules/people/letter/LetterDataCenter';
import {
  m_letter_get_toc,
  m_letter_get_tos,
  m_letter_open_toc,
  m_letter_open_tos,
  m_letter_operate_toc,
  m_letter_operate_tos,
  m_letter_send_toc,
  m_merge_notice_info_toc,
  m_merge_notice_info_tos,
  p_letter_info,
  p_letter_simp,
} from '#modules/people/letter/letterMessages';
import { personNamed } from '../../content/people.ts';
import { feature, type Player, perPlayer } from '../../server/World.ts';
import { arenaHour, arenaPrize } from '../contests/arenaPrizes.ts';
import { type Price, reward, stacksOf } from '../costs.ts';
import { chipOf, commonChip } from '../items/chips.ts';
import { armySupplies, wine } from '../items/itemTypes.ts';
import { others } from '../others.ts';
import { refusal } from '../refusal.ts';
import { roleOf } from '../role.ts';
import { byKind } from '../stages.ts';
import { betweenCalls, day, hour, midnight, now, today } from '../time.ts';

const { TAB_DEFAULT, TAB_WAR, TAB_JUN_LING } = LetterDataCenter;
const { STATE_UNREAD, STATE_OPENED, STATE_ACCEPTED_GOODS, OP_TYPE_DEL, OP_TYPE_ACCEPT_GOODS } = LetterDataCenter;

const goods = (...stacks: [typeId: number, num: number][]) => stacksOf(stacks);

// ---- letters ----

interface Draft {
  page?: number;
  title: string;
  content: string;
  hoursAgo?: number;
  goods?: p_item[];
  /** The writer and his post in the legion. Without it, the letter is from the server. */
  sender?: [writer: Pick<p_role_profile, 'role_id' | 'role_name'>, post: number];
  state?: number;
}

/** The letters that newcomers get, too. */
const welcome: readonly Draft[] = [
  {
    title: '欢迎来到三国',
    content: `主公一路辛苦！军中备下薄礼，请主公笑纳。往后来信，都在主城的【邮件】里。乱世之中，多一位朋友便多一条路：${HtmlUtil.link('前往结交好友', `open_panel:${id.FRIEND}`)}。`,
    goods: goods([ItemConst.COST_HERO_EXP, 500], [armySupplies, 2], [wine, 10]),
  },
  {
    title: '黄月英手书',
    content:
      '主公：往蓟城的路，我画好了。过了荒村、断桥，便是箭坡，持盾的走前头。再往后是符水滩，水边若有人递碗来，千万莫喝。<br/><br/>莫问我如何知道。<br/><br/>月英',
  },
  {
    title: '关平军报',
    content:
      '主公：虎牢的后门，末将看过了。锁上没有撬痕，是有人拿钥匙开的。<br/><br/>问军师，军师只说先赶路。末将不明白，先记在这里。<br/><br/>关平',
  },
];

const drafts: readonly Draft[] = [
  {
    title: '恭迎主公归来',
    content: `主公离营不过半日，军团又添一城。军中备下薄礼，曹操将军也可再升一星，请主公笑纳。众将得胜而归，宝箱已满：${HtmlUtil.link('前往征战', `open_panel:${id.GUA_JI}`)}。`,
    // Enough for the next star of the strongest hero, and for the levels that it opens.
    goods: goods(
      [chipOf(personNamed('曹操').id), 140],
      [commonChip, 20],
      [ItemConst.ITEM_HERO_STAGE_BIG, 10],
      [ItemConst.COST_HERO_EXP, 12_000],
      [ItemConst.COST_SILVER, 80_000],
      [wine, 10],
    ),
  },
  {
    title: '竞技场日榜奖励',
    content: '竞技场日榜已结算，主公位列第40名，特此奉上排行奖励。',
    get hoursAgo() {
      return (now() - midnight(today())) / hour + 24 - arenaHour;
    },
    goods: stacksOf(arenaPrize(3)),
  },
  {
    title: '维护公告',
    content:
      '服务器将于明日 06:00 至 08:00 维护，期间无法登录游戏。维护后将开放以下内容：<br/><br/>一、新武将登场酒馆；<br/>二、国战奖励提高；<br/>三、优化行军速度；<br/>四、修复若干问题。<br/><br/>请主公提前安排行程，以免耽误军情。感谢主公一直以来的支持！',
    hoursAgo: 20,
  },
  {
    title: '战功嘉奖',
    content: '主公连破三关，威震四方，特此嘉奖。',
    hoursAgo: 30,
    state: STATE_ACCEPTED_GOODS,
    goods: goods([wine, 5]),
  },
  { title: '系统预告', content: '新的系统即将开放，敬请期待。', hoursAgo: 52, state: STATE_OPENED },
  {
    page: TAB_WAR,
    title: '攻城胜利',
    content: '我军攻下潼关，主公麾下部队歼敌三千，论功行赏。',
    hoursAgo: 5,
    goods: goods([ItemConst.ITEM_YUANG_WU_LING_ID, 3]),
  },
  { page: TAB_WAR, title: '城池失守', content: '陈留昨夜失守，请主公早作打算。', hoursAgo: 26, state: STATE_OPENED },
  {
    page: TAB_JUN_LING,
    title: '明晚八点集结',
    content: '各位兄弟，明晚八点在襄阳城下集结，切勿迟到！',
    hoursAgo: 8,
    sender: [others[0], FamilyDataCenter.FAMILY_TITLE_OWNER],
  },
];

/** After how many seconds a new letter comes. By then the player has read the others, and sees that it is new. */
const newsAfter = betweenCalls;

/** The letters of which one comes while the player is in the game. */
const news: readonly Draft[] = [
  {
    title: '好友相助',
    content: '主公的好友托人送来几坛好酒。',
    goods: goods([wine, 8]),
    sender: [others[2], FamilyDataCenter.FAMILY_TITLE_ELITE],
  },
];

const lifetime = 7 * day;

class Mailbox {
  letters: p_letter_info[] = [];
  readonly pages = new Map<number, number>();
  readonly news: Draft[];
  /** Whether the first letter has opened by itself. */
  hasGreeted = false;
  /** Letters that the player hasn't been told of yet. */
  untold: p_letter_simp[] = [];

  constructor(drafts: readonly Draft[], coming: readonly Draft[]) {
    this.news = [...coming];
    // The newest stand first: of letters that come together, each was sent a second before the one above it.
    for (const [place, draft] of drafts.entries()) this.write({ hoursAgo: place / hour, ...draft });
  }

  write({ page = TAB_DEFAULT, title, content, hoursAgo = 0, state = STATE_UNREAD, ...draft }: Draft): p_letter_simp {
    const id = this.pages.size + 1;
    const send_time = now() - Math.round(hoursAgo * hour);
    const [writer, post] = draft.sender ?? [{ role_id: 0, role_name: '' }];
    const letter = new p_letter_info({
      id,
      title,
      content,
      state,
      send_time,
      out_time: send_time + lifetime,
      sender_role_id: writer.role_id,
      sender_role_name: writer.role_name,
      other_vals: post === undefined ? [] : [post],
      goods_list: draft.goods ?? [],
    });
    this.letters.push(letter);
    this.pages.set(id, page);
    return this.short(letter);
  }

  short({ id, title, state, send_time, goods_list }: p_letter_info): p_letter_simp {
    const page = this.pages.get(id)!;
    return new p_letter_simp({ id, title, state, send_time, page, has_goods: goods_list.length > 0 });
  }
}

/** The letters of a returning player: only the greeting is unread. */
const [greeting, ...earlier] = drafts;
const readByOthers = () => [
  greeting,
  ...earlier.map((draft) => ({ ...draft, state: draft.goods ? STATE_ACCEPTED_GOODS : STATE_OPENED })),
];

const mailboxOf = perPlayer((player) => {
  const letters = byKind(player, { newcomer: welcome, returning: readByOthers(), tester: drafts });
  return new Mailbox(letters, player.isNewcomer ? [] : news);
});

const overview = (player: Player) => {
  const mailbox = mailboxOf(player);
  mailbox.untold = [];
  return new m_letter_get_toc({ letters: mailbox.letters.map((letter) => mailbox.short(letter)) });
};

// ---- what players do with them ----

function open(player: Player, letterId: number): Message {
  const info = mailboxOf(player).letters.find(({ id }) => id === letterId);
  if (!info) return refusal('邮件不存在');
  if (info.state === STATE_UNREAD) info.state = STATE_OPENED;
  return new m_letter_open_toc({ letter_id: letterId, info });
}

/**
 * Opens the first letter by itself, once, as its items are of use right away and few players would look for them. If
 * the player puts it away, it stays in the list as unread.
 */
export function showGreeting(player: Player): Message[] {
  const mailbox = mailboxOf(player);
  const [first] = mailbox.letters;
  if (first?.state !== STATE_UNREAD || mailbox.hasGreeted) return [];
  mailbox.hasGreeted = true;
  return [new m_letter_open_toc({ letter_id: first.id, info: first })];
}

/** Whether the first letter still waits for the player. */
export const hasGreetingAhead = (player: Player) => mailboxOf(player).letters[0]?.state === STATE_UNREAD;

function operate(player: Player, { op_type, letters: ids }: m_letter_operate_tos): Message[] {
  const mailbox = mailboxOf(player);
  const answer = new m_letter_operate_toc({ op_type, letters: ids });
  if (op_type === OP_TYPE_DEL) {
    mailbox.letters = mailbox.letters.filter(({ id }) => !ids.includes(id));
    return [answer];
  }
  const chosen = mailbox.letters.filter(({ id }) => ids.includes(id));
  if (op_type === OP_TYPE_ACCEPT_GOODS) return [answer, ...takeGoods(player, chosen)];
  for (const letter of chosen) if (letter.state === STATE_UNREAD) letter.state = STATE_OPENED;
  return [answer];
}

function takeGoods(player: Player, letters: readonly p_letter_info[]): Message[] {
  const full = letters.filter(({ state }) => state !== STATE_ACCEPTED_GOODS);
  for (const letter of full) letter.state = STATE_ACCEPTED_GOODS;
  const gains = full.flatMap(({ goods_list }) => goods_list);
  if (gains.length === 0) return [refusal('没有可领取的附件')];
  return reward(
    player,
    gains.map(({ type_id, num }) => [type_id, num]),
  );
}

/** A letter of a legion's officer to its members. */
export function sendOrder(player: Player, title: string, content: string, post: number): m_letter_send_toc {
  const sender: Draft['sender'] = [roleOf(player).base, post];
  const letter = mailboxOf(player).write({ page: TAB_JUN_LING, title, content, sender });
  return new m_letter_send_toc({ letter });
}

/** Sends the player items by letter, for something that has happened while he was elsewhere. */
export function sendGoods(player: Player, title: string, content: string, gains: readonly Price[]): m_letter_send_toc {
  const goods = stacksOf(gains);
  return new m_letter_send_toc({ letter: mailboxOf(player).write({ title, content, goods }) });
}

/** As `sendGoods`, where no message can be answered: the player is told of the letter a few seconds later. */
export function leaveGoods(player: Player, title: string, content: string, gains: readonly Price[]): void {
  mailboxOf(player).untold.push(sendGoods(player, title, content, gains).letter);
}

/** The letters that the player wasn't told of yet. */
export const newLetters = (player: Player): m_letter_send_toc[] =>
  mailboxOf(player)
    .untold.splice(0)
    .map((letter) => new m_letter_send_toc({ letter }));

/** Sends a report of what has happened in a war while the player was elsewhere. */
export function sendReport(player: Player, title: string, content: string): m_letter_send_toc {
  return new m_letter_send_toc({ letter: mailboxOf(player).write({ page: TAB_WAR, title, content }) });
}

/** Letters from the server, about the wars, and from the officers of the legion. */
export const letter = feature()
  .icon(id.LETTER, { at: 'bottom', order: 20 })
  .table(tables.cfg_game_desc, [
    {
      id: 175,
      desc: '为了让各位主公有更多对手与朋友，临近的服务器即将合并。<br/><br/>一、合服后角色、武将、物品全部保留；<br/>二、重名的角色与军团将获得改名卡；<br/>三、竞技场与排行榜重新排名。',
    },
  ])
  .answer(m_letter_get_tos, (_, player) => overview(player))
  .answer(m_letter_open_tos, ({ letter_id }, player) => open(player, letter_id))
  .answer(m_letter_operate_tos, (request, player) => operate(player, request))
  .answer(m_merge_notice_info_tos, () => new m_merge_notice_info_toc({ over_time: now() + 3 * day }))
  .enter(overview)
  .othersDo(newsAfter, (player) => {
    const mailbox = mailboxOf(player);
    const draft = mailbox.news.shift();
    return draft && new m_letter_send_toc({ letter: mailbox.write(draft) });
  })
  .opensWith(ModuleCommand.OPEN_LETTER_DETAIL_DIALOG, (player) => mailboxOf(player).letters[0]);
