/*
 * Fills an open battlefield with made-up armies, and opens and closes the war's map to count what
 * stays behind. Both work through dispatched events, as the game's own modules would receive them,
 * so whoever listens has to be there before. Armies get their lane, place and side from their
 * number alone, and the fights rely on the same arithmetic to name the two armies that meet in the
 * middle of each lane.
 */
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DispatchManager } from '#core/DispatchManager';
import { p_hero_sm } from '#core/net/sharedRecords';
import { roleState } from '#core/roleState';
import { people } from '#demo/content/people';
import { live } from '#engine/core/live';
import { m_wars_march_list_toc, p_war_fight, p_war_hurt, p_war_march } from '#modules/wars/wars/warsMessages';
import { warsEvent } from '#modules/wars/wars/warsNews';
import { leftSince } from './leftBehind.ts';

const war_type = GameConst.MATCH_TYPE_WAR;
const lanes = 3;
const places = 6;
const halfway = places / 2;

const wait = (ms: number) => new Promise((done) => setTimeout(done, ms));

/**
 * Numbers go across the lanes first, then one place further. With 3 lanes and 6 places, army 7
 * stands on path 2 at place 2, on side 1; army 18 starts again at path 1, place 0. Of 60 armies,
 * three or four therefore share each spot.
 */
function march(troop_id: number): p_war_march {
  const place = Math.floor(troop_id / lanes) % places;
  const { id } = people[(troop_id * 5) % people.length];
  return new p_war_march({
    troop_id,
    path_id: 1 + (troop_id % lanes),
    side: place < halfway ? 1 : 2,
    cur_pos: place,
    end_pos: place,
    actor_type: 1,
    actor_name: `军${troop_id}`,
    hp_rate: 100,
    win_cnt: troop_id % 12,
    fighter_list: [new p_hero_sm({ type_id: id, hero_type_id: id, power: 1 })],
  });
}

/** Fills the open battlefield: on each lane two armies fight, and all others wait. */
export function fillField(city_id: number, count: number): void {
  const marches = Array.from({ length: count }, (_, index) => march(index));
  // The fighters are those next to the middle: on lane 0 army 6 at place 2 against army 9 at place
  // 3, on lane 2 army 8 against army 11. So at least 12 armies are needed, or a fight names one
  // that isn't in the lists. Changing how `march` spreads the numbers means changing this too.
  const duel = (lane: number) =>
    new p_war_fight({
      path_id: 1 + lane,
      round_cnt: 600,
      fight_result: 1,
      finish_time: roleState.serverTimeSeconds + 600,
      lf_hurt: new p_war_hurt({ troop_id: lanes * (halfway - 1) + lane, hp_hurt: -900, new_hp_rate: 50 }),
      rt_hurt: new p_war_hurt({ troop_id: lanes * halfway + lane, hp_hurt: -900, new_hp_rate: 50 }),
    });
  const message = new m_wars_march_list_toc({
    war_type,
    city_id,
    type: 1,
    lf_marches: marches.filter(({ side }) => side === 1),
    rt_marches: marches.filter(({ side }) => side === 2),
    fight_list: [0, 1, 2].map(duel),
  });
  DispatchManager.dispatchEvent(warsEvent(war_type, 'M_WARS_MARCH_LIST'), message);
}

/** Opens the map of the war again and again; returns what exists afterwards that didn't exist before. */
export async function visitMap(times: number, stayMs: number): Promise<Record<string, number>> {
  // The waits give the map time to load and to go away again, the second a quarter of the first:
  // 1500 ms open, then 375 ms closed.
  const visit = async () => {
    DispatchManager.dispatchEvent(ModuleCommand.OPEN_WAR_WORLD_SCENE_DIALOG, null);
    await wait(stayMs);
    DispatchManager.dispatchEvent(ModuleCommand.CLOSE_WAR_WORLD_SCENE_DIALOG);
    await wait(stayMs / 4);
  };
  // What all visits share is made in the first ones.
  for (let time = 0; time < 2; time++) await visit();
  // It has to be a copy: `live` itself would be compared with itself, and every difference would
  // be 0.
  const before = { ...live };
  for (let time = 0; time < times; time++) await visit();
  return leftSince(before, live);
}
