/*
 * Keeps each player's circle of friends, open requests and banned players, and answers the
 * messages about them and their gifts. The records live in circleOf; the functions here change
 * them in place or put new lists on the same circle, and seen makes the copies that go into
 * answers. giftsOf counts the gifts of the day and renews the gift marks when a new day begins, so
 * it has to run before those marks are read. Apart from the player's own requests, liveOn runs by
 * itself, lets players who were asked accept, and reports friends who come and legion members who
 * come or go.
 */
import { MiscConst } from '#core/constants/MiscConst';
import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import type { Message } from '#core/net/codec';
import type { p_role_profile } from '#core/net/sharedRecords';
import { m_common_tips_toc } from '#modules/items/common/commonMessages';
import { m_family_update_member_toc } from '#modules/legion/family/familyMessages';
import { FriendDataCenter } from '#modules/people/friend/FriendDataCenter';
import { FriendItemVO } from '#modules/people/friend/FriendItemVO';
import {
  m_friend_agree_toc,
  m_friend_agree_tos,
  m_friend_fetch_toc,
  m_friend_fetch_tos,
  m_friend_find_toc,
  m_friend_find_tos,
  m_friend_give_toc,
  m_friend_give_tos,
  m_friend_list_toc,
  m_friend_list_tos,
  m_friend_online_toc,
  m_friend_operate_toc,
  m_friend_operate_tos,
  m_friend_refresh_toc,
  m_friend_refresh_tos,
  m_friend_request_toc,
  m_friend_request_tos,
  p_friend_info,
} from '#modules/people/friend/friendMessages';
import { type Answers, feature, type Player, perDay, perPlayer } from '../../server/World.ts';
import { legionFor, withLegion } from '../legion/legions.ts';
import { everybody, others } from '../others.ts';
import { refusal } from '../refusal.ts';
import { change } from '../role.ts';
import { hasPlayedToday } from '../stages.ts';
import { givenAtOnce } from '../tasks.ts';
import { comeAndGo, isOnline, presenceOf } from './presence.ts';

const { GIFT_WAITING, GIFT_FETCHED } = FriendItemVO;
const friendPointCode = 14;
const pointsPerGift = 10;
const giftsPerDay = 10;
const recommendedAtOnce = 4;

/**
 * Goes by the place in others: 1, 5, 9 and so on have a gift waiting. The search is by identity,
 * so a profile that isn't the very object in others gives -1, and -1 % 4 is -1, which means no
 * gift.
 */
const giftOf = (profile: p_role_profile) => (others.indexOf(profile) % 4 === 1 ? GIFT_WAITING : 0);

const infoOf = (profile: p_role_profile) =>
  new p_friend_info({ role_id: profile.role_id, profile, get_gift_status: giftOf(profile) });

/** A friend whose gift the player has taken earlier today. */
const thankedFriend = (profile: p_role_profile) =>
  Object.assign(infoOf(profile), { get_gift_status: giftOf(profile) && GIFT_FETCHED });

/** Friends as they are now: whether they are in the game, and in which legion. */
const seen = (player: Player, records: readonly p_friend_info[]) =>
  records.map(
    (one) =>
      new p_friend_info({ ...one, ...presenceOf(player, one.role_id), profile: withLegion(player, one.profile) }),
  );

/** The players who ask a newcomer to become their friend. They are in the game when he comes. */
const companions = [9, 12, 15].map((place) => others[place]);

const circleOf = perPlayer((player) => {
  const { isNewcomer } = player;
  // Either nobody or the places 8, 9 and 10. The friends of a returning player end at place 7 and
  // his banned one stands at 11, so nobody starts in two lists.
  const strangers = others.slice(8, hasPlayedToday(player) ? 8 : 11);
  return {
    friends: others.slice(0, isNewcomer ? 0 : 8).map(hasPlayedToday(player) ? thankedFriend : infoOf),
    requests: (isNewcomer ? companions : strangers).map(infoOf),
    banned: others.slice(11, isNewcomer ? 11 : 12).map(infoOf),
    /** Friends whom the player has removed. If they come back, he doesn't get the gifts of the day a second time. */
    former: [] as p_friend_info[],
    /** The players whom this one has asked to become friends. */
    asked: [] as number[],
    recommendedFrom: 0,
  };
});
/** How many gifts the player has given today. On a new day all friends can get one again, and some give him one. */
const giftsOf = perDay((player, isFirst) => {
  const { friends, former } = circleOf(player);
  // The removed friends are renewed as well, because befriend may bring the same record back on a
  // later day.
  if (!isFirst) for (const friend of [...friends, ...former]) renew(friend);
  return { given: 0 };
});

const renew = (friend: p_friend_info) =>
  Object.assign(friend, { is_send_gift: false, get_gift_status: giftOf(friend.profile) });

type Circle = ReturnType<typeof circleOf>;

/**
 * The stored list itself, not a copy. When a friend is removed, operate puts a new array in its
 * place, so ask again instead of keeping the result.
 */
export const friendsOf = (player: Player) => circleOf(player).friends;

/** Whether the player doesn't want to hear somebody. */
export const isBanned = (player: Player, roleId: number) =>
  circleOf(player).banned.some(({ role_id }) => role_id === roleId);

const idsOf = (records: readonly p_friend_info[]) => records.map(({ role_id }) => role_id);
const without = (records: readonly p_friend_info[], ids: readonly number[]) =>
  records.filter(({ role_id }) => !ids.includes(role_id));

// ---- lists ----

/** Some players who are strangers to this one. Each call brings others. */
function recommended(circle: Circle): p_friend_info[] {
  const { friends, requests, banned, recommendedFrom } = circle;
  const known = idsOf([...friends, ...requests, ...banned]);
  const strangers = others.filter(({ role_id }) => !known.includes(role_id));
  // Turns the list round. With 10 strangers and recommendedFrom at 8, the slice gives places 8 and
  // 9, the whole list follows, and the Set drops the repeated ones, so 8, 9, 0 and 1 are shown.
  // Without strangers the remainder is NaN, which slice takes as 0, and the result is empty.
  const turned = [...strangers.slice(recommendedFrom % strangers.length), ...strangers];
  return [...new Set(turned)].slice(0, recommendedAtOnce).map(infoOf);
}

function lists(player: Player): m_friend_list_toc {
  // Called only for its effect: on a new day the gift marks must be renewed before seen copies
  // them.
  giftsOf(player);
  const circle = circleOf(player);
  return new m_friend_list_toc({
    friend_list: seen(player, circle.friends),
    request_list: seen(player, circle.requests),
    black_list: seen(player, circle.banned),
    recommend_list: seen(player, recommended(circle)),
    send_list: circle.asked,
  });
}

function requests(player: Player, return_self: boolean): Message {
  const { requests: asking, asked: send_list } = circleOf(player);
  return new m_friend_request_toc({ request_list: seen(player, asking), send_list, return_self });
}

// ---- what players do ----

const hasRoom = ({ friends }: Circle, count = 1) => friends.length + count <= MiscConst.max_friend_list;

/** Makes friends of players who have asked this one, or whom he has asked. */
function befriend(player: Player, ids: readonly number[], return_self: boolean): Message {
  // The room in the list isn't checked here, so callers have to ask hasRoom first.
  const circle = circleOf(player);
  const known = idsOf(circle.friends);
  const isNew = ({ role_id }: p_role_profile) => ids.includes(role_id) && !known.includes(role_id);
  // A friend who comes back gets his old record, with the marks for gifts sent and fetched as they
  // were. A new one from infoOf would allow both again on the same day.
  const recordOf = (profile: p_role_profile) =>
    circle.former.find(({ role_id }) => role_id === profile.role_id) ?? infoOf(profile);
  const added = everybody.filter(isNew).map(recordOf);
  circle.friends.push(...added);
  // Clears all the ids from both lists, even of players who were friends already, so that no
  // answered question is left for liveOn to find.
  circle.requests = without(circle.requests, ids);
  circle.asked = circle.asked.filter((id) => !ids.includes(id));
  return new m_friend_agree_toc({ friend_info: seen(player, added), return_self });
}

function operate(player: Player, { op_type, target_id }: m_friend_operate_tos): Message[] {
  const circle = circleOf(player);
  const { OP_TYPE_REFUSE, OP_TYPE_DELETE, OP_TYPE_ADD_BLACK } = FriendDataCenter;
  const answer = new m_friend_operate_toc({ op_type, target_id, return_self: true });
  const target = [target_id];
  if (op_type === OP_TYPE_REFUSE) {
    circle.requests = without(circle.requests, target);
    return [answer];
  }
  // Banning a friend ends the friendship, too. His record moves to former, where its gift marks
  // outlive the removal.
  if (op_type === OP_TYPE_DELETE || op_type === OP_TYPE_ADD_BLACK) {
    circle.former.push(...circle.friends.filter(({ role_id }) => role_id === target_id));
    circle.friends = without(circle.friends, target);
  }
  if (op_type === OP_TYPE_DELETE) return [answer];
  // Reached when banning and for types not handled above. For those, lifting the ban is the whole
  // operation. When banning, it takes out an older entry first, so that banning somebody twice
  // leaves one record.
  circle.banned = without(circle.banned, target);
  if (op_type === OP_TYPE_ADD_BLACK) {
    // The questions of both sides are answered now.
    circle.requests = without(circle.requests, target);
    circle.asked = circle.asked.filter((id) => id !== target_id);
    circle.banned.push(...everybody.filter(({ role_id }) => role_id === target_id).map(infoOf));
  }
  return [answer];
}

function give(player: Player, ids: readonly number[]): Message {
  const gifts = giftsOf(player);
  // Doesn't fall below 0, as the slice below takes no more than this. After 8 gifts, choosing 5
  // more friends gives one to the first 2 of them, in the order of the friend list.
  const left = giftsPerDay - gifts.given;
  if (left === 0) return refusal('今日赠送次数已用完');
  const presented = circleOf(player)
    .friends.filter((one) => ids.includes(one.role_id) && !one.is_send_gift)
    .slice(0, left);
  if (presented.length === 0) return refusal('今日已赠送过');
  // Marks the stored records before seen copies them, so that the answer shows the new state.
  for (const friend of presented) friend.is_send_gift = true;
  gifts.given += presented.length;
  // The size of this batch, not the sum of the day, which is in gifts.given.
  givenAtOnce(player).gifts = presented.length;
  const is_max = gifts.given >= giftsPerDay;
  return new m_friend_give_toc({ friend_info: seen(player, presented), return_self: true, is_max });
}

function fetch(player: Player, ids: readonly number[]): Message[] {
  giftsOf(player);
  const givers = circleOf(player).friends.filter(
    ({ role_id, get_gift_status }) => ids.includes(role_id) && get_gift_status === GIFT_WAITING,
  );
  if (givers.length === 0) return [refusal('没有可领取的礼物')];
  // From here on these friends no longer count as givers, so a repeated request is refused until
  // the marks are renewed.
  for (const friend of givers) friend.get_gift_status = GIFT_FETCHED;
  // A returning player who hasn't played today has 8 friends, with gifts waiting at places 1 and
  // 5. Fetching both gives 20 points.
  const points = pointsPerGift * givers.length;
  return [
    new m_friend_fetch_toc({ friend_info: seen(player, givers) }),
    change(player, 'friend_point', friendPointCode, points),
    new m_common_tips_toc({ tip_msg: `收到${givers.length}位好友的礼物，友情点+${points}` }),
  ];
}

// ---- what others do ----

/**
 * Lets others come and go, and those who were asked accept when they come. Tells the player what concerns his friends
 * and comrades.
 */
function liveOn(player: Player): Answers {
  const circle = circleOf(player);
  // False when the friend list is full, undefined when nobody who was asked is in the game. With a
  // full list the questions stay in asked and are tried again at a later run.
  const willing = hasRoom(circle) && circle.asked.find((roleId) => isOnline(player, roleId));
  if (willing) return befriend(player, [willing], false);
  const roleId = comeAndGo(player, circle.asked);
  if (!roleId) return undefined;
  // A friend is announced only if he is in the game now, while the legion's record is sent whether
  // he came or went. For somebody who is neither friend nor member the list is empty.
  const friend = isOnline(player, roleId) && circle.friends.find(({ role_id }) => role_id === roleId);
  const member = legionFor(player)?.member(roleId);
  return [
    ...(friend ? [new m_friend_online_toc({ role_name: friend.profile.role_name })] : []),
    ...(member ? [new m_family_update_member_toc({ member })] : []),
  ];
}

/** Friends, their gifts, and players who may become friends. */
export const friend = feature()
  // Beginners have enough to look at. A letter leads them to friends before the icon comes.
  .icon(id.FRIEND, { at: 'bottom', order: 30, level: 10 })
  .answer(m_friend_list_tos, (_, player) => lists(player))
  .answer(m_friend_refresh_tos, (_, player) => {
    const circle = circleOf(player);
    // Only this moves the start, so opening the lists again shows the same strangers while the
    // circle stays as it is. The number may grow freely, as recommended takes its remainder.
    circle.recommendedFrom += recommendedAtOnce;
    return new m_friend_refresh_toc({ recommend_list: seen(player, recommended(circle)) });
  })
  .answer(m_friend_find_tos, ({ find_str }, player) => {
    const found = everybody.find(({ role_name }) => role_name === find_str);
    return new m_friend_find_toc({ friend_info: seen(player, [found ? infoOf(found) : new p_friend_info()])[0] });
  })
  .answer(m_friend_request_tos, ({ target_id }, player) => {
    const circle = circleOf(player);
    // Banned players drop out without a word and the rest are asked. The refusal comes only when
    // nobody is left.
    const asked = target_id.filter((id) => !isBanned(player, id));
    if (asked.length === 0) return refusal('对方在黑名单中，请先移除');
    circle.asked = [...new Set([...circle.asked, ...asked])];
    return requests(player, true);
  })
  .answer(m_friend_agree_tos, ({ target_id }, player) => {
    const circle = circleOf(player);
    // Only ids with an open request count, so agreeing doesn't make friends of players who never
    // asked.
    const asking = idsOf(circle.requests).filter((id) => target_id.includes(id));
    if (asking.length === 0) return refusal('该申请已失效');
    // All or none: with one place free and two requests chosen, nobody is added and both requests
    // stay.
    return hasRoom(circle, asking.length) ? befriend(player, asking, true) : refusal('好友数量已达上限');
  })
  .answer(m_friend_operate_tos, (request, player) => operate(player, request))
  .answer(m_friend_give_tos, ({ friend_id }, player) => give(player, friend_id))
  .answer(m_friend_fetch_tos, ({ friend_id }, player) => fetch(player, friend_id))
  .happens(5, liveOn);
