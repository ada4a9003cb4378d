import { GameConst } from '#core/constants/GameConst';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { request, send } from '#core/net/send';
import { perRole } from '#core/perRole';
import { SettingDataCenter } from '#modules/start/setting/SettingDataCenter';
import { HeroDataCenter } from '../hero/HeroDataCenter.ts';
import { m_hero_down_lineup_tos, m_hero_set_lineup_tos } from '../hero/heroMessages.ts';
import { m_complete_lineup_get_tos, m_complete_lineup_set_tos, p_edit_team } from './lineUpMessages.ts';

/** The modes whose line-ups wait for a system to open. */
const systems: Readonly<Record<number, number>> = {
  [GameConst.MATCH_TYPE_MAZE]: PanelEventConstants.MAZE,
  [GameConst.MATCH_TYPE_CLIMB_TOWER]: PanelEventConstants.TRIAL,
  [GameConst.MATCH_TYPE_RANDOM_BOSS]: PanelEventConstants.RANDOM_BOSS,
  [GameConst.MATCH_TYPE_WORLD_BOSS]: PanelEventConstants.RANDOM_BOSS,
  [GameConst.MATCH_TYPE_TM_MULTI_BOSS_TEAM]: PanelEventConstants.CROSS_TEAM,
  [GameConst.MATCH_TYPE_CHAOS_FB]: PanelEventConstants.CHAOS,
  [GameConst.MATCH_TYPE_ARENA]: PanelEventConstants.ARENA_TYPE,
  [GameConst.MATCH_TYPE_CS_RANDOM_PVP]: PanelEventConstants.RANDOM_PVP,
};

const settingOf = (lineUpType: number) => `skip_fight_line_up${lineUpType}`;

/** Asks the server for line-ups, and keeps what players choose with them. `HeroDataCenter` has the line-ups. */
export class LineUpDataCenter {
  static get instance(): LineUpDataCenter {
    return perRole(LineUpDataCenter);
  }

  /** Whether the player changes between several line-ups, which all stay open. */
  isMultiLineUpDialog = false;

  /** The panel id of the system that a line-up belongs to; 0 for one that is always open. */
  getSystemIdByLineUpType(lineUpType: number): number {
    if (lineUpType === HeroDataCenter.LINE_UP_FIGHT) return 0;
    return systems[lineUpType] ?? 0;
  }

  // ---- requests ----

  readonly m_hero_set_lineup_tos = request(m_hero_set_lineup_tos, 'lineup_type', 'hero_id_list');

  /** Puts a hero at one place of a line-up, or with 0 nobody. */
  setHeroAt(lineUpType: number, place: number, heroId: number): void {
    const heroIds = [...HeroDataCenter.instance.getLineUpListByType(lineUpType)];
    while (heroIds.length <= place) heroIds.push(0);
    heroIds[place] = heroId;
    this.m_hero_set_lineup_tos(lineUpType, heroIds);
  }

  /** Takes a hero out of all his line-ups. */
  readonly m_hero_down_lineup_tos = request(m_hero_down_lineup_tos, 'hero_id');

  readonly m_complete_lineup_get_tos = request(m_complete_lineup_get_tos, 'match_type');

  /** All teams of a match that is fought by several. */
  m_complete_lineup_set_tos(match_type: number, teams: readonly (readonly [id: number, heroIds: number[]])[]): void {
    const info = teams.map(([team_id, fighter_list]) => new p_edit_team({ team_id, fighter_list }));
    send(new m_complete_lineup_set_tos({ match_type, info }));
  }

  // ---- fights that nobody watches ----

  /** Whether fights of a kind are decided without being watched. Until the player has chosen, bosses at random are. */
  static checkIsSkipFight(lineUpType: number): boolean {
    return SettingDataCenter.instance.isSelect(settingOf(lineUpType), lineUpType === GameConst.MATCH_TYPE_RANDOM_BOSS);
  }

  /** Remembers the choice without telling the server. */
  static setFightSkip(lineUpType: number, isSkip: boolean): void {
    SettingDataCenter.instance.updateSetting(settingOf(lineUpType), isSkip ? 1 : 0);
  }

  static asyncFightSkip(lineUpType: number, isSkip: boolean): void {
    LineUpDataCenter.setFightSkip(lineUpType, isSkip);
    SettingDataCenter.instance.m_role_setting_tos(settingOf(lineUpType), isSkip ? 1 : 0);
  }
}
