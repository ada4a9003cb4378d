/*
 * Answers the requests of a player who makes his way through the floors of the maze, where wounds
 * and chosen spoils stay with him. All steps work on the one journey from `journeyOf`: a handler
 * checks the request against it, changes it, and then builds messages from the changed state. On a
 * floor the player moves with `goTo` and settles places without guards with `act`, which hands
 * merchants and taverns on to `trade` and `hire`. Once the last place is done, `fetch` gives the
 * floor's gift, and only then does `goOn` begin the next floor. The dialogs at the end get sample
 * data that needs no real journey.
 */
import * as tables from '#core/config/allTables';
import { GameConst } from '#core/constants/GameConst';
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import { p_maze_hero } from '#core/net/sharedRecords';
import { ColorUtil } from '#core/util/ColorUtil';
import { MazeDataCenter } from '#modules/adventures/maze/MazeDataCenter';
import { MazeInfoVo, MazeNode, MazeStatus } from '#modules/adventures/maze/MazeInfoVo';
import {
  m_maze_auto_sweep_toc,
  m_maze_auto_sweep_tos,
  m_maze_chose_tos,
  m_maze_fetch_toc,
  m_maze_fetch_tos,
  m_maze_hero_tos,
  m_maze_info_tos,
  m_maze_monster_toc,
  m_maze_monster_tos,
  m_maze_pass_tos,
  m_maze_pub_toc,
  m_maze_pub_tos,
  m_maze_save_fight_tos,
  m_maze_spoils_toc,
  m_maze_spoils_tos,
  m_maze_start_toc,
  m_maze_start_tos,
  m_maze_use_item_toc,
  m_maze_use_item_tos,
  type p_maze_info,
  p_maze_reward,
} from '#modules/adventures/maze/mazeMessages';
import { m_common_tips_toc } from '#modules/items/common/commonMessages';
import { PaymentVO } from '#modules/shop/payment/PaymentVO';
import { people } from '../../content/people.ts';
import { type Answers, feature, type Player } from '../../server/World.ts';
import { type Price, pay, reward, shortage, stacksOf, summed } from '../costs.ts';
import { endings } from '../endings.ts';
import { rosterOf, strengthen } from '../heroes/heroes.ts';
import { uses, way } from '../items/bag.ts';
import { wayToActivity } from '../items/ways.ts';
import { pairsOf } from '../pairs.ts';
import { armourOf } from '../people/profile.ts';
import { refusal } from '../refusal.ts';
import { roleOf } from '../role.ts';
import { endOfDay } from '../time.ts';
import { decideDefeat, powerOfGuards, sweep } from './mazeFights.ts';
import { createFloor, floorGift, floors, gainsOf, strengthOf } from './mazeFloors.ts';
import {
  begin,
  enter,
  fighters,
  freePotions,
  healAll,
  healOne,
  health,
  info,
  isAnybodyHurt,
  isInReach,
  type Journey,
  journeyOf,
  nodeAt,
  rest,
} from './mazeJourney.ts';

const { COST_GOLD, ITEM_HERO_STAGE_SMALL } = ItemConst;
const { MATCH_TYPE_MAZE: matchType } = GameConst;
const { MAP_ID, POTION, lastPos } = MazeDataCenter;

// ---- going on ----

/** Refuses to go on as long as the player hasn't chosen among the last spoils. */
const untilChosen = ({ choices }: Journey) => (choices.length > 0 ? refusal('请先选择战利品') : null);

function goTo(player: Player, pos: number): Answers {
  const journey = journeyOf(player);
  // A place counts as guarded if its type has an entry in `strengthOf`. The same test decides
  // below whether guards can be shown.
  const isGuarded = (nodeAt(journey, pos)?.mission_type ?? 0) in strengthOf;
  // Open spoils only block the way to guards; healers, merchants and taverns can still be visited.
  // Without guards this is `false`, and with nothing to choose it is `null`, so both let the
  // player pass.
  const refused = isGuarded && untilChosen(journey);
  if (refused) return refused;
  if (!isInReach(journey, pos)) return refusal('无法前往该处');
  enter(journey, pos);
  return info(player);
}

/**
 * `choice` means something different by place: an offer's id at a merchant, a hero's id in a
 * tavern, and nothing at a healer. The common checks come first, so `trade` and `hire` can rely on
 * a place that exists, is in reach and isn't done.
 */
function act(player: Player, { pos, id: choice }: m_maze_start_tos): Answers {
  const journey = journeyOf(player);
  const node = nodeAt(journey, pos);
  const type = node?.mission_type;
  if (!node || node.status === MazeStatus.Done || !isInReach(journey, pos)) return refusal('无法前往该处');
  if (type === MazeNode.merchant) return trade(player, node, choice);
  if (type === MazeNode.pub) return hire(player, node, choice);
  // Guarded places can't be settled this way, or the player could pass them without a fight.
  if (type !== MazeNode.cure && type !== MazeNode.herbs) return refusal('请先击败守将');
  enter(journey, pos);
  // Marks the healer as used before `info` is built. A second request then stops at the check for
  // `Done`, so each healer helps once.
  node.status = MazeStatus.Done;
  const isRevived = type === MazeNode.cure ? healOne(journey) : healAll(journey);
  return [health(player), new m_maze_start_toc({ pos, is_relive: Number(isRevived) }), info(player)];
}

/**
 * Buying leaves the place open, so the player can buy several times. Only choice 0 takes leave of
 * the merchant and marks him as done, after which `act` refuses further trade.
 */
function trade(player: Player, node: p_maze_info, choice: number): Answers {
  const journey = journeyOf(player);
  // Being in reach isn't enough here: the player must have moved to the merchant before he can buy
  // or leave.
  if (node.status === MazeStatus.Ahead) return refusal('请先前往商人处');
  if (choice === 0) {
    enter(journey, node.pos);
    node.status = MazeStatus.Done;
    return [new m_maze_start_toc({ pos: node.pos }), info(player)];
  }
  const offer = node.shop_list.find((one) => one.id === choice);
  // `buy_num` counts purchases, not pieces. With `max_num` 2, the third request is refused.
  if (!offer || offer.buy_num >= offer.max_num) return refusal('该商品已售罄');
  const price: Price[] = [[offer.cost_type, offer.cost_num]];
  const paid = pay(player, price);
  // Returns before the count and the goods are touched, so a player who can't pay loses no offer.
  if (!paid) return shortage(player, price);
  // Raised before `info`, so that the answer shows what is left.
  offer.buy_num++;
  return [...paid, ...reward(player, [[offer.item_id, offer.item_num]]), info(player)];
}

// ---- taverns ----

const firstGuest = 900_000;

/**
 * Three heroes who offer to join the player on his journey: he has none of them, and they are as strong as his third
 * one.
 */
export function candidates(player: Player, pos: number): p_maze_hero[] {
  const { floor } = journeyOf(player);
  // Leaves out heroes by type, so a stranger is someone of whom the player has no fighter at all.
  const known = fighters(player).map(({ type_id }) => type_id);
  const strangers = people.filter(({ id, quality }) => quality >= ColorUtil.QUALITY_RED && !known.includes(id));
  // The start depends only on floor, place and the number of strangers, not on chance. With 20
  // strangers, place 8 on floor 2 starts at 18 and gives 18, 19 and, by wrapping round, 0. With no
  // strangers the remainder is `NaN`, which `slice` treats as 0, and the result is empty.
  const first = (floor * 5 + pos) % strangers.length;
  // Falls back to the first hero if the player has fewer than three. There must be at least one,
  // as the copy below can't be made from nothing.
  const model = rosterOf(player)[2] ?? rosterOf(player)[0];
  return [...strangers.slice(first), ...strangers.slice(0, first)].slice(0, 3).map((person) => {
    // Makes a shallow copy with the same prototype, so the guest keeps the methods of a hero while
    // the new ids don't touch the player's own one. The id comes from the person's place in
    // `people`, so it is the same each time the guests are worked out.
    const hero = Object.assign(Object.create(Object.getPrototypeOf(model)), model, {
      hero_id: firstGuest + people.indexOf(person),
      type_id: person.id,
      temple_id: 0,
      temple_hero_id: 0,
      skin_id: 0,
    });
    return new p_maze_hero({ type: 1, hero: strengthen(hero), equips: armourOf(roleOf(player).attr, 2) });
  });
}

function hire(player: Player, node: p_maze_info, heroId: number): Answers {
  const journey = journeyOf(player);
  // The offer isn't stored; it is worked out again from the same floor and place. An id that isn't
  // among these guests is refused, so the client can't bring in a hero of its own.
  const guest = candidates(player, node.pos).find(({ hero }) => hero.hero_id === heroId);
  if (!guest) return refusal('该武将已离开');
  enter(journey, node.pos);
  // Closes the tavern, which limits the player to one guest in each.
  node.status = MazeStatus.Done;
  journey.guests.push(guest);
  return [health(player), new m_maze_start_toc({ pos: node.pos }), info(player)];
}

// ---- spoils, floors and potions ----

function takeSpoils(player: Player, spoilsId: number): Answers {
  const journey = journeyOf(player);
  if (!journey.choices.includes(spoilsId)) return refusal('无法选择该战利品');
  // Emptying the choices lifts the block of `untilChosen` and also makes a second pick from the
  // same spoils fail.
  journey.choices = [];
  journey.spoils.push(spoilsId);
  return [new m_maze_spoils_toc({ id: spoilsId }), info(player)];
}

/**
 * Gives the gift of a floor once, and only after its last place is done. It also serves as the
 * `claim` of the ending below, so its checks have to hold without a request from the client.
 */
function fetch(player: Player): Answers {
  const journey = journeyOf(player);
  if (journey.isFetched) return refusal('奖励已领取');
  if (nodeAt(journey, lastPos)?.status !== MazeStatus.Done) return refusal('请先击败首领');
  // Opens the way for `goOn` and refuses a second claim.
  journey.isFetched = true;
  const rewards = reward(player, floorGift(journey));
  const answer = new m_maze_fetch_toc({ cur_floor: journey.floor });
  // After the last floor the journey's info isn't sent along with the rewards.
  return journey.floor < floors ? [...rewards, answer, info(player)] : [...rewards, answer];
}

// Rewards that wait are sent at midnight, when the floors begin anew.
endings.push({ name: '平定中原', endFor: endOfDay, claim: fetch });

/**
 * Begins the next floor. After the last one in the normal mode the journey starts again at floor 1
 * in the hard mode, and after the last hard one it ends.
 */
function goOn(player: Player, isHard: boolean): Answers {
  const journey = journeyOf(player);
  const isLast = journey.floor === floors;
  if (!journey.isFetched || (isLast && journey.isHard)) return refusal('请先领取本层奖励');
  const refused = untilChosen(journey);
  if (refused) return refused;
  // The journey is overwritten in place, so whoever holds the object sees the new floor. `isHard`
  // can switch the hard mode on but not off: from floor 1 in the normal mode, a request with
  // `true` leads to floor 2 in the hard mode, and later floors keep it. On the last floor the
  // request's flag has no effect.
  Object.assign(journey, isLast ? begin(player, 1, true) : begin(player, journey.floor + 1, journey.isHard || isHard));
  return info(player);
}

const nobodyHurt = '武将均未受伤，无需使用';

function drinkFree(player: Player): Answers {
  const journey = journeyOf(player);
  if (freePotions(player) <= 0) return refusal('免费次数不足');
  // Checked before anything is counted, so a free potion isn't wasted on unhurt heroes.
  if (!isAnybodyHurt(journey)) return refusal(nobodyHurt);
  // Counted before the answer asks `freePotions` again, so that it tells the number left after
  // this one.
  journey.drunkPotions++;
  journey.health.clear();
  return [health(player), new m_maze_use_item_toc({ free_use_times: freePotions(player) })];
}

// The potion from the bag heals in the same way as the free one, but leaves `drunkPotions` alone,
// so it doesn't use up a free turn.
uses.set(POTION, (player) => {
  const journey = journeyOf(player);
  if (!isAnybodyHurt(journey)) return refusal(nobodyHurt);
  journey.health.clear();
  return [health(player), new m_common_tips_toc({ tip_msg: '武将已全部恢复' })];
});

// ---- for the test that opens all dialogs ----

const sampleNode = (type: number) => (player: Player) => {
  const { level } = roleOf(player).attr;
  // Looks for the type on floor 1; if it isn't there, the ninth place of floor 2 is taken without
  // checking its type.
  const node = createFloor(1, level).find(({ mission_type }) => mission_type === type) ?? createFloor(2, level)[8];
  return new MazeInfoVo(node, 1, { cur_pos: 1, model_pos: 1, mazeInfos: new Map() });
};

/** The level of the role from which the player can let the server fight for him. */
const sweepLevel = 60;

/** The packs with potions that are offered at the gate. */
const offered = [PaymentVO.KEY_WELFARE_MONTH, 10 * PaymentVO.KEY_WELFARE_MONTH + 1];

/** The maze: the player chooses a way through it, and the wounds of his heroes stay. */
export const maze = feature()
  .system(id.MAZE, { name: '平定中原', about: '步步为营，探索中原迷城。', level: 12 })
  .sparseTable(tables.cfg_sys_openlv, [
    { eventId: id.MAZE, childId: 100, systemName: '平定中原', openLevel: sweepLevel },
  ])
  .trial(id.MAZE, '步步为营，平定中原', ITEM_HERO_STAGE_SMALL, COST_GOLD)
  .help(
    48,
    '平定中原',
    '每层有多条道路，选择后不可回头。',
    `武将的伤势会带入下一战：每胜一场，未倒下的武将恢复${rest}%生命，倒下的须靠医者或神秘药水。`,
    '击败守将后可选择一件战利品，直到重置前一直有效。有的只助前排或后排，有的助人少之阵：选好便换阵。',
    '一键讨伐总取第一件战利品，派谁出战也只看战力，常止步于高层首领。',
    '击败首领并领取奖励后，可进入下一层。',
  )
  .sparseTable(tables.cfg_huoqutujing_, [way(wayToActivity.maze, '平定中原', '沿途的商人与守将处可得', id.MAZE)])
  .table(tables.cfg_pvp_map, [{ mapId: MAP_ID, match_type: matchType, scenename: 'bamboo', name: '平定中原' }])
  .table(tables.cfg_misc_config, [{ key: 'pdzy_gift', value: `1_${offered.join('_')}`, comment: '' }])
  .table(tables.cfg_panel_dialog, [
    { panel_id: id.MAZE, id: 1, desc: '想过此路，先问我手中兵刃！' },
    { panel_id: id.MAZE, id: 2, desc: '中原霸主，岂容尔等染指！' },
  ])
  .answer(m_maze_info_tos, (_, player) => info(player))
  .answer(m_maze_hero_tos, (_, player) => health(player))
  .answer(m_maze_chose_tos, ({ next_pos }, player) => goTo(player, next_pos))
  .answer(m_maze_start_tos, (request, player) => act(player, request))
  .answer(m_maze_spoils_tos, ({ id: spoilsId }, player) => takeSpoils(player, spoilsId))
  .answer(m_maze_fetch_tos, (_, player) => fetch(player))
  .answer(m_maze_pass_tos, ({ is_hard }, player) => goOn(player, is_hard))
  .answer(m_maze_save_fight_tos, ({ is_save }, player) => decideDefeat(player, is_save))
  .answer(m_maze_use_item_tos, (_, player) => drinkFree(player))
  .answer(m_maze_auto_sweep_tos, (_, player) => sweep(player))
  .answer(m_maze_pub_tos, ({ pos }, player) => new m_maze_pub_toc({ maze_hero_list: candidates(player, pos) }))
  .answer(m_maze_monster_tos, ({ pos }, player) => {
    const journey = journeyOf(player);
    const { guards, nodes } = journey;
    // Positions count from 1 and the array from 0. A position outside the floor gives `undefined`
    // and is refused below.
    const node = nodes[pos - 1];
    if (!node || !(node.mission_type in strengthOf)) return refusal('该处没有守将');
    return new m_maze_monster_toc({
      head: node.show_hero,
      show_power: powerOfGuards(player, pos),
      monster_hp_list: pairsOf(guards),
      rewards: stacksOf(gainsOf(journey, node.mission_type)),
    });
  })
  .opensWith(ModuleCommand.OPEN_MAZE_BOSS_INFO_DIALOG, sampleNode(MazeNode.common))
  .opensWith(ModuleCommand.OPEN_MAZE_CURE_DIALOG, sampleNode(MazeNode.cure))
  .opensWith(ModuleCommand.OPEN_MAZE_PUB_DIALOG, sampleNode(MazeNode.pub))
  .opensWith(ModuleCommand.OPEN_MAZE_MERCHANT_DIALOG, sampleNode(MazeNode.merchant))
  .opensWith(ModuleCommand.OPEN_MAZE_HERO_DIALOG, () => 1)
  .opensWith(ModuleCommand.OPEN_SPOILS_DIALOG, () => {
    // This dialog gets its data from the shared data center rather than from an argument, so the
    // sample is stored there and `null` is passed.
    MazeDataCenter.instance.spoils_list = [1, 4, 6, 9];
    return null;
  })
  .opensWith(ModuleCommand.OPEN_CHOOSE_SPOILS_DIALOG, () => {
    MazeDataCenter.instance.chose_spoils = [1, 4, 9];
    return null;
  })
  .opensWith(ModuleCommand.OPEN_MAZE_SWEEP_DIALOG, () => {
    const { common, cure, elite, boss } = MazeNode;
    const passed = [common, cure, common, elite, common, cure, elite, boss].map((mission_type) => {
      // A healer stays in the list of passed places but brings no gains.
      const gains = mission_type === MazeNode.cure ? [] : gainsOf({ floor: 1, isHard: false }, mission_type);
      return { mission_type, gains };
    });
    // `rewards` keeps the gains apart by place, while `all_rewards` adds up those of the whole
    // way.
    return new m_maze_auto_sweep_toc({
      rewards: passed.map(({ mission_type, gains }) => new p_maze_reward({ mission_type, rewards: stacksOf(gains) })),
      all_rewards: stacksOf(summed(passed.flatMap(({ gains }) => gains))),
    });
  });
