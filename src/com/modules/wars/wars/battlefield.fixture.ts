/*
 * Stages a small siege for tests. `watch` opens the battlefield of `city` and pushes the camp and
 * a full list of armies; `reinforce` adds armies later, and `armyOf` and `armies` read what is on
 * the field. The builders `march` and `duel` only make message parts, which a test has to push
 * itself.
 */
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { roleState } from '#core/roleState';
import type { DemoGame } from '#test/demoGame';
import { ArmyItem } from './view/ArmyItem.ts';
import { MarchList } from './WarCodes.ts';
import {
  m_wars_camp_info_toc,
  m_wars_city_in_tos,
  m_wars_city_out_tos,
  m_wars_march_list_toc,
  p_war_fight,
  p_war_hurt,
  p_war_march,
} from './warsMessages.ts';

export const city = { war_type: GameConst.MATCH_TYPE_WAR, city_id: 4 };
export const left = 1;
export const right = 2;

/**
 * Start and end are the same place, so a new army stands still until a message moves it.
 */
export const march = (troop_id: number, side: number, place: number, path_id = 2) =>
  new p_war_march({
    troop_id,
    side,
    path_id,
    cur_pos: place,
    end_pos: place,
    actor_type: 1,
    actor_name: `军${troop_id}`,
    hp_rate: 100,
    skin_id: 1,
  });

/**
 * The hurts don't depend on `winner`: the second troop drops to 0 even in `duel(right, [1, 3])`,
 * where troop 1 is the one to fall.
 */
export const duel = (winner: number, [one, other]: readonly [number, number]) =>
  new p_war_fight({
    path_id: 2,
    fight_result: winner,
    round_cnt: 2,
    win_cnt: 3,
    finish_time: roleState.serverTimeSeconds + 2,
    lf_hurt: new p_war_hurt({ troop_id: one, hp_hurt: -900, old_hp_rate: 100, new_hp_rate: 40 }),
    rt_hurt: new p_war_hurt({ troop_id: other, hp_hurt: -900, old_hp_rate: 100, new_hp_rate: 0 }),
  });

/** Two attackers and one defender stand on the middle lane. */
export function watch(game: DemoGame): void {
  game.server.answer(m_wars_city_in_tos, () => []);
  game.server.answer(m_wars_city_out_tos, () => []);
  game.raise(ModuleCommand.OPEN_WAR_FIGHT_DIALOG, { city_id: city.city_id, war_type: city.war_type });
  game.server.push(new m_wars_camp_info_toc({ ...city, cur_npc: 5, max_npc: 16, attack_family_name: '黄巾' }));
  const lf_marches = [march(1, left, 2), march(2, left, 1)];
  const rt_marches = [march(3, right, 3)];
  game.server.push(new m_wars_march_list_toc({ ...city, type: MarchList.All, lf_marches, rt_marches }));
}

/** New armies come to the field that the player watches. */
export const reinforce = (game: DemoGame, sides: Partial<Pick<m_wars_march_list_toc, 'lf_marches' | 'rt_marches'>>) =>
  game.server.push(new m_wars_march_list_toc({ ...city, type: MarchList.NewAttackers, ...sides }));

export const armyOf = (game: DemoGame, id: number) => game.findAll(ArmyItem).find(({ info }) => info.troop_id === id)!;
/**
 * The default sort compares ids as text, so 10 would come before 2; ids of one digit keep their
 * numeric order.
 */
export const armies = (game: DemoGame) =>
  game
    .findAll(ArmyItem)
    .map(({ info }) => info.troop_id)
    .sort();
