/*
 * Answers the requests about the comments on a hero: reading, writing, liking the hero and voting
 * on a comment. Each player has boards of his own, one for each hero, filled with made-up comments
 * when first needed and changed in place from then on. Requests pass a check that the hero exists
 * before they reach a board. Whatever succeeds ends in `show`, so the client gets the whole board
 * again after each change.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import {
  m_hero_comment_info_toc,
  m_hero_comment_info_tos,
  m_hero_comment_like_tos,
  m_hero_comment_op_tos,
  m_hero_comment_send_tos,
  p_hero_comment_info,
} from '#modules/heroes/heroRemark/heroRemarkMessages';
import { random } from '../../art/random.ts';
import { people } from '../../content/people.ts';
import { type Answers, feature, type Player, perPlayer } from '../../server/World.ts';
import { others } from '../others.ts';
import { refusal } from '../refusal.ts';
import { roleOf } from '../role.ts';
import { now } from '../time.ts';
import { rosterOf } from './heroes.ts';

/**
 * The values of a comment's `state`, which holds the player's own vote. Any other value means that
 * he hasn't voted yet.
 */
const liked = 1;
const disliked = 2;

const said = [
  '前期开荒首选，升星后脱胎换骨。',
  '搭配同国武将，光环一开势不可挡！',
  '技能特效太帅了，就冲这个也要养。',
  '碎片别乱卖，后面升星全靠它。',
  '竞技场里见到他先躲着走。',
  '后排站位更稳，别放第一排。',
];

interface Board {
  readonly comments: p_hero_comment_info[];
  likes: number;
  isLiked: boolean;
}

/**
 * By the hero's type, so all copies of a hero in a roster share one board.
 */
const boardsOf = perPlayer(() => new Map<number, Board>());

function boardOf(player: Player, heroType: number): Board {
  const held = boardsOf(player).get(heroType);
  if (held) return held;
  const dice = random(`comments ${heroType}`);
  const upTo = (low: number, high: number) => Math.round(dice.between(low, high));
  // Takes the first three to six lines of `said`, which has just six. The dice are rolled in a
  // fixed order, so another roll in between would shift all later numbers.
  const comments = said.slice(0, 3 + upTo(0, 3)).map((content, index) => {
    const { role_id, role_name } = others[(heroType + index * 3) % others.length];
    const like_num = upTo(3, 90);
    const dislike_num = upTo(0, 12);
    const time = now() - upTo(3600, 864_000);
    return new p_hero_comment_info({ id: index + 1, role_id, role_name, content, like_num, dislike_num, time });
  });
  // The board must be stored, or the next request would make a new one and lose the player's votes
  // and comments.
  const made = { comments, likes: upTo(100, 2000), isLiked: false };
  boardsOf(player).set(heroType, made);
  return made;
}

/** Refuses requests about heroes who don't exist. */
const onHero =
  <Request extends { readonly hero_type_id: number }>(answer: (player: Player, request: Request) => Answers) =>
  (request: Request, player: Player): Answers =>
    people.some(({ id }) => id === request.hero_type_id) ? answer(player, request) : refusal('武将不存在');

/** Returns the comments on a hero: the best liked one first, and then the latest. */
function show(player: Player, hero_type_id: number): Answers {
  const { comments, likes, isLiked } = boardOf(player, hero_type_id);
  // Sorts a copy, since the board itself stays in the order of writing. With 40, 75 and 12 likes,
  // the second comment goes on top and the others follow by time.
  const [best, ...rest] = [...comments].sort((a, b) => b.like_num - a.like_num);
  return new m_hero_comment_info_toc({
    hero_type_id,
    like_num: likes,
    is_like: isLiked,
    top_list: best ? [best] : [],
    list: rest.sort((a, b) => b.time - a.time),
  });
}

function write(player: Player, { hero_type_id, content }: m_hero_comment_send_tos): Answers {
  const { comments } = boardOf(player, hero_type_id);
  const { role_id, role_name } = roleOf(player).base;
  // Comments are only ever added, so the length plus one is an unused id.
  comments.push(new p_hero_comment_info({ id: comments.length + 1, role_id, role_name, content, time: now() }));
  return show(player, hero_type_id);
}

/** Votes on a comment. The player can change his vote, but not take it back. */
function vote(player: Player, { hero_type_id, comment_id, is_like }: m_hero_comment_op_tos): Answers {
  const comment = boardOf(player, hero_type_id).comments.find(({ id }) => id === comment_id);
  if (!comment) return refusal('该评论已删除');
  const state = is_like ? liked : disliked;
  if (comment.state === state) return refusal('您已经评价过了');
  // Takes back the earlier vote before counting the new one. A comment with 10 likes and 3
  // dislikes has 11 and 3 once liked, and 10 and 4 if the player then changes his mind.
  if (comment.state === liked) comment.like_num--;
  if (comment.state === disliked) comment.dislike_num--;
  if (is_like) comment.like_num++;
  else comment.dislike_num++;
  comment.state = state;
  return show(player, hero_type_id);
}

function like(player: Player, heroType: number): Answers {
  const board = boardOf(player, heroType);
  if (board.isLiked) return refusal('您已经点过赞了');
  board.isLiked = true;
  board.likes++;
  return show(player, heroType);
}

/** What players say about heroes. */
export const heroRemark = feature()
  .answer(
    m_hero_comment_info_tos,
    onHero((player, { hero_type_id }) => show(player, hero_type_id)),
  )
  .answer(m_hero_comment_send_tos, onHero(write))
  .answer(
    m_hero_comment_like_tos,
    onHero((player, { hero_type_id }) => like(player, hero_type_id)),
  )
  .answer(m_hero_comment_op_tos, onHero(vote))
  .opensWith(ModuleCommand.OPEN_HERO_REMARK_DIALOG, (player) => rosterOf(player)[0].type_id);
