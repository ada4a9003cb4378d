/*
 * Turns calls with plain values into messages to the server. Simple requests are fields built by
 * `request` from a message class and its field names; those that need a default, a copy or a
 * choice of class are methods that call `send` themselves. Nothing is stored here: `WarLegion`
 * extends this class and adds the state, and callers reach the requests through
 * `WarDataCenter.instance`.
 */
import { GameConst } from '#core/constants/GameConst';
import { request, send } from '#core/net/send';
import { m_csm_war_city_info_tos } from '../csgdWar/csgdWarMessages.ts';
import { WarCodes } from '../wars/WarCodes.ts';
import {
  m_wars_city_in_tos,
  m_wars_city_info_tos,
  m_wars_city_out_tos,
  m_wars_city_sm_list_tos,
  m_wars_city_troop_tos,
  m_wars_conscription_op_tos,
  m_wars_deploy_tos,
  m_wars_deploy_view_tos,
  m_wars_family_camp_sm_tos,
  m_wars_family_camp_tos,
  m_wars_family_city_tos,
  m_wars_family_list_tos,
  m_wars_operate_tos,
  m_wars_pub_notice_tos,
  m_wars_team_info_tos,
  m_wars_team_op_tos,
  m_wars_team_revive_tos,
  m_wars_team_single_tos,
} from '../wars/warsMessages.ts';
import { warTraits } from '../wars/warTraits.ts';
import {
  m_war_assemble_list_tos,
  m_war_city_area_tos,
  m_war_city_speciality_tos,
  m_war_conscription_send_tos,
  m_war_family_box_info_tos,
  m_war_family_box_lottery_tos,
  m_war_family_box_rewards_tos,
  m_war_family_set_title_tos,
  m_war_family_title_list_tos,
  m_war_fight_help_tos,
  m_war_kill_fetch_tos,
  m_war_kill_info_tos,
} from './warMessages.ts';

/**
 * The optional parts of an order. Apart from `teamList` and `war_type`, they go into the message
 * under the same names, so a new entry here must be named as the message names it.
 */
interface Operation {
  team_id?: number;
  /**
   * Sent as `team_list`; left out, it becomes an empty list.
   */
  teamList?: readonly number[];
  /** The hour at which a rally sets out by itself; `byHand` for none. */
  auto_attack_hour?: number;
  is_auto_revive?: boolean;
  /**
   * Left out, the order is for the national war.
   */
  war_type?: number;
  target_id?: number;
}

/** The requests about wars: those that all wars share, and those of the national war. */
export class WarRequests extends WarCodes {
  /** Gives an order for a city, or for a team in it: one of `WarCodes`. */
  m_wars_operate_tos_req(opType: number = WarCodes.TYPE_NONE, cityId = 0, operation: Operation = {}): boolean {
    // An order for city 7 with `{ team_id: 3 }` thus sends city 7, team 3, the national war's type
    // and an empty team list.
    const { war_type = GameConst.MATCH_TYPE_WAR, teamList = [], ...rest } = operation;
    // `teamList` is taken out of `rest`, so that it isn't sent a second time under its own name.
    // The copy gives the message an array of its own, apart from the caller's read-only one.
    return send(
      new m_wars_operate_tos({ ...rest, war_type, op_type: opType, city_id: cityId, team_list: [...teamList] }),
    );
  }

  /** `exHeroes` and `exTeamId` are only for an exchange of heroes between two teams. */
  m_wars_team_op_tos_req(
    warType: number,
    opType: number,
    heroes: readonly number[],
    teamId = 0,
    exHeroes: readonly number[] = [],
    exTeamId = 0,
  ): boolean {
    // Without an exchange, the other team's id goes out as 0 and its heroes as an empty list. Both
    // lists are copied, so a later change to the caller's arrays can't reach the message.
    return send(
      new m_wars_team_op_tos({
        war_type: warType,
        op_type: opType,
        team_id: teamId,
        hero_list: [...heroes],
        ex_team_id: exTeamId,
        ex_hero_list: [...exHeroes],
      }),
    );
  }

  /**
   * In these fields, the names after the message class stand in the order of the arguments. Many
   * of the values are plain numbers, so swapping two names would send them in the wrong places
   * without a type error.
   */
  readonly m_wars_team_info_tos_req = request(m_wars_team_info_tos, 'war_type');
  readonly m_wars_team_revive_tos_req = request(m_wars_team_revive_tos, 'war_type', 'team_id', 'op_type');
  readonly m_wars_team_single_tos_req = request(m_wars_team_single_tos, 'war_type', 'team_id', 'role_id', 'type');

  readonly m_wars_city_sm_list_tos_req = request(m_wars_city_sm_list_tos, 'war_type');

  /** Wars between servers have a request of their own for this. */
  m_wars_city_info_tos_req(city_id: number, war_type: number): boolean {
    // The traits of the war type decide, not the caller. Both classes are built from the same two
    // values, so one call serves either.
    const Request = warTraits(war_type).isCrossServer ? m_csm_war_city_info_tos : m_wars_city_info_tos;
    return send(new Request({ city_id, war_type }));
  }

  readonly m_wars_city_in_tos_req = request(m_wars_city_in_tos, 'city_id', 'war_type');
  readonly m_wars_city_out_tos_req = request(m_wars_city_out_tos, 'city_id', 'war_type');
  readonly m_wars_city_troop_tos_req = request(m_wars_city_troop_tos, 'city_id', 'war_type');

  readonly m_wars_deploy_view_tos_req = request(m_wars_deploy_view_tos, 'war_type', 'city_id', 'op_type');
  /**
   * The field bears the name of its message class. Inside the brackets the bare name still means
   * the imported class; the field is reached only through `this` or an instance.
   */
  readonly m_wars_deploy_tos = request(m_wars_deploy_tos, 'war_type', 'city_id', 'op_type', 'team_list');
  readonly m_wars_family_camp_tos_req = request(m_wars_family_camp_tos, 'war_type', 'city_id');
  readonly m_wars_family_camp_sm_tos = request(m_wars_family_camp_sm_tos, 'war_type');
  readonly m_war_family_list_tos_req = request(m_wars_family_list_tos, 'war_type');
  readonly m_wars_pub_notice_tos_req = request(m_wars_pub_notice_tos, 'war_type', 'city_id', 'title', 'content');
  readonly m_wars_conscription_op_tos_req = request(
    m_wars_conscription_op_tos,
    'war_type',
    'op_type',
    'is_auto',
    'is_authorize',
  );

  // ---- the national war ----

  m_wars_family_city_tos_req(): boolean {
    // The message needs a war type, but callers of this method can't choose one: it is fixed to
    // the national war.
    return send(new m_wars_family_city_tos({ war_type: GameConst.MATCH_TYPE_WAR }));
  }

  /**
   * From here on the requests take no war type, since their messages belong to the national war
   * alone.
   */
  readonly m_war_conscription_send_tos_req = request(m_war_conscription_send_tos, 'city_id');
  readonly m_war_city_speciality_tos_req = request(m_war_city_speciality_tos);
  readonly m_war_fight_help_tos_req = request(m_war_fight_help_tos);
  readonly m_war_city_area_tos_req = request(m_war_city_area_tos);
  readonly m_war_assemble_list_tos = request(m_war_assemble_list_tos);
  readonly m_war_family_title_list_tos_req = request(m_war_family_title_list_tos);
  readonly m_war_family_set_title_tos_req = request(m_war_family_set_title_tos, 'role_id', 'title_id');
  readonly m_war_family_box_info_tos_req = request(m_war_family_box_info_tos);
  readonly m_war_family_box_lottery_tos_req = request(m_war_family_box_lottery_tos, 'num');
  readonly m_war_family_box_rewards_tos_req = request(m_war_family_box_rewards_tos, 'key');
  readonly m_war_kill_info_tos_req = request(m_war_kill_info_tos);
  readonly m_war_kill_fetch_tos_req = request(m_war_kill_fetch_tos, 'key');
}
