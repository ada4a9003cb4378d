import * as tables from '#core/config/allTables';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import type { Message } from '#core/net/codec';
import { p_kv3 } from '#core/net/sharedRecords';
import {
  m_option_lottery_info_toc,
  m_option_lottery_info_tos,
  m_option_lottery_start_toc,
  m_option_lottery_start_tos,
  p_lottery_info,
  SlotWork,
} from '#modules/heroes/lottery/lotteryMessages';
import { people } from '../../content/people.ts';
import { feature, type Player, perPlayer } from '../../server/World.ts';
import { chipOf } from '../items/chips.ts';
import { refusal } from '../refusal.ts';
import { roleOf } from '../role.ts';
import { hasPlayedToday } from '../stages.ts';
import { ofQuality } from './drawKinds.ts';
import { anItem, pick, receive, wholeHero, withoutOldFaces } from './draws.ts';
import { whoMayCome } from './tavern.ts';

/** The levels of the lord with which the player can keep a result of each round. He may draw before. */
const rounds = [30, 50, 70].map((min_level, index) => ({ round: index + 1, min_level }));
const places = [1, 2, 3];
/** How many draws are left with so many rounds: ten for each of the places. */
const drawsIn = (roundsLeft: number) => 10 * places.length * roundsLeft;
/** Returning players have kept a hero in the rounds that their level allows, so the last one is left. */
const recruitOf = perPlayer((player) => {
  const round = hasPlayedToday(player) ? rounds.length : 1;
  return { round, rest: drawsIn(rounds.length + 1 - round), slots: new Map<number, p_kv3[]>() };
});

function info(player: Player): m_option_lottery_info_toc {
  const { round, rest, slots } = recruitOf(player);
  const list = places.map((pos) => {
    return new p_lottery_info({ pos, status: Number(slots.has(pos)), gains: slots.get(pos) ?? [] });
  });
  return new m_option_lottery_info_toc({ round, rest_num: rest, list });
}

function recruit(player: Player, { op_type, pos }: m_option_lottery_start_tos): Message | Message[] {
  const state = recruitOf(player);
  const held = state.slots.get(pos);
  if (op_type === SlotWork.Draw) {
    if (held || state.rest <= 0 || !places.includes(pos)) return refusal('已经抽取过了');
    state.rest -= 10;
    const heroes = whoMayCome(player, ofQuality(4, 5, 6));
    const [first, ...others] = Array.from({ length: 10 }, (_, index) => {
      const val = pick(heroes, 100 * state.round + 10 * pos + index);
      return index % 3 === 0
        ? new p_kv3({ key: wholeHero, val, three: 1 })
        : new p_kv3({ key: anItem, val: chipOf(val), three: 10 });
    });
    // The first hero is shown on the place, so he isn't turned into chips.
    const gains = [first, ...withoutOldFaces(player, others)];
    state.slots.set(pos, gains);
    return new m_option_lottery_start_toc({ op_type, pos, gains });
  }
  if (!held) return refusal('请先抽取');
  const { min_level } = rounds[state.round - 1];
  if (roleOf(player).attr.level < min_level) return refusal(`主公达到${min_level}级可领取`);
  state.round++;
  state.rest = drawsIn(rounds.length + 1 - state.round);
  state.slots.clear();
  const kept = new m_option_lottery_start_toc({ op_type, pos, gains: held });
  return [...receive(player, held), kept];
}

/** Three times ten draws, of which the player keeps one. */
export const thousandRecruit = feature()
  .table(tables.cfg_option_lottery, rounds)
  .icon(id.THOUSAND_LOTTERY, { at: id.GENG_DUO, order: 4 })
  .answer(m_option_lottery_info_tos, (_, player) => info(player))
  .answer(m_option_lottery_start_tos, (request, player) => recruit(player, request))
  .opensWith(ModuleCommand.OPEN_THOUSAND_LOTTERY_HERO_INFO_DIALOG, () => ({
    gains: people.slice(4, 14).map(({ id: type_id }) => {
      return { gainType: wholeHero, isHero: true, isHasHero: false, type_id, num: 1 };
    }),
  }));
