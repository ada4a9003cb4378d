import { p_fight_common } from '#battle/recordMessages';
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DispatchManager } from '#core/DispatchManager';
import { hooks } from '#core/hooks';
import { LayerManager } from '#core/LayerManager';
import { Connection } from '#core/net/Connection';
import { send } from '#core/net/send';
import { perRole } from '#core/perRole';
import { Handler } from '#engine/core/Handler';
import { LineUpDataCenter } from '#modules/heroes/lineUp/LineUpDataCenter';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { GuaJiDataCenter } from '../guaJi/GuaJiDataCenter.ts';
import { fightHooks } from './fightHooks.ts';
import { m_fight_start_pass_tos, m_fight_start_tos } from './fightMessages.ts';

/** What a mode says about a fight that it starts. */
export interface FightOptions {
  /** The scene of the fight, as a name in `cfg_scene`. */
  scenename: string;
  leftname: string;
  targetname: string;
  /** An event that shows the result again, raised when the player has watched the fight once more. */
  finishevent: string;
  fightbeforevent: string;
  fightype: number;
  target_arg: number | number[];
  fighter_list: number[];
  /** Offers the player to skip the fight in its line-up. */
  is_show_skip: boolean;
  /** Opens the line-up first. False for modes that have done so themselves. */
  isLineUp: boolean;
}

const usual: FightOptions = {
  scenename: 'scene1',
  leftname: '',
  targetname: '',
  finishevent: '',
  fightbeforevent: '',
  fightype: 2,
  target_arg: 0,
  fighter_list: [],
  is_show_skip: false,
  isLineUp: true,
};

/** Modes with a line-up screen of their own, or none at all. */
const withoutLineUp: readonly number[] = [
  GameConst.MATCH_TYPE_WAR,
  GameConst.MATCH_TYPE_ARENA,
  GameConst.MATCH_TYPE_CONTEST,
  GameConst.MATCH_TYPE_CLIMB_TOWER,
  GameConst.MATCH_TYPE_NEW_STORY,
  GameConst.MATCH_TYPE_FIGHT_SHOW,
  GameConst.MATCH_TYPE_CS_RANDOM_PVP,
  GameConst.MATCH_TYPE_TM_BOSS_TEAM,
  GameConst.MATCH_TYPE_TM_MULTI_BOSS_TEAM,
  GameConst.MATCH_TYPE_CHAOS_FB,
  GameConst.MATCH_TYPE_TRAINING,
  GameConst.MATCH_TYPE_RANDOM_BOSS,
  GameConst.MATCH_TYPE_HERO_ACT_PASS,
  GameConst.MATCH_TYPE_KING_WAR,
  GameConst.MATCH_TYPE_FAMILY_TRIAL_WAR,
  GameConst.MATCH_TYPE_DICE,
];

/** Starts the fights of all modes. */
export class FightDataCenter {
  static get instance(): FightDataCenter {
    return perRole(FightDataCenter);
  }

  /** Match type of the fight that the fight screen shows. */
  nowMatchType = 0;
  /** The fight whose start went with the line. It may have begun, and then it goes on when it is asked for again. */
  private lostStart: m_fight_start_tos | null = null;

  /** Whether the player has already agreed to what this fight costs, and perhaps paid for it, but it hasn't come. */
  isStartLost(matchType: number, targetId: number): boolean {
    return this.lostStart?.match_type === matchType && this.lostStart.target_id === targetId;
  }

  /** Starts a fight. If one of the same mode was left before its end, it goes on instead. */
  m_fight_start_tos(match_type: number, target_id: number, options: Partial<FightOptions> = {}): void {
    if (LayerManager.rebackFight(match_type)) return;
    const { target_arg, fighter_list, is_show_skip, isLineUp, ...common } = { ...usual, ...options };
    const request = new m_fight_start_tos({
      match_type,
      target_id,
      fighter_list,
      target_args: Array.isArray(target_arg) ? target_arg : [target_arg],
      common_info: new p_fight_common(common),
    });
    const isWar = fightHooks.isCrossServerWar(match_type);
    if (!isLineUp || isWar || withoutLineUp.includes(match_type)) {
      this.onFightStartTos(request, is_show_skip, match_type, fighter_list);
      return;
    }
    const onLinedUp = new Handler(this, this.onFightStartTos, [request, is_show_skip]);
    TipsUtil.openHeroLineUpDialog(match_type, onLinedUp, { is_show_skip, scenename: common.scenename });
  }

  /** Sends the request once the line-up is chosen. `fighters` is empty if the server already knows them. */
  onFightStartTos(request: m_fight_start_tos, isSkipOffered: boolean, matchType: number, fighters?: number[]): void {
    const isSkipped = isSkipOffered && LineUpDataCenter.checkIsSkipFight(matchType);
    if (isSkipped && GuaJiDataCenter.checkPlotSkip(matchType)) {
      this.m_fight_start_pass_tos(matchType, request.target_id, fighters, request.target_args);
      return;
    }
    DispatchManager.dispatchEvent(ModuleCommand.FIGHT_START_LOADING, request.common_info.scenename);
    request.fighter_list = fighters ?? [];
    send(request);
    this.lostStart = null;
    const onLost = () => {
      this.lostStart = request;
    };
    Connection.instance.unheard.await({ onHeard: () => {}, onLost });
  }

  /** Lets the server decide a fight that nobody watches. */
  m_fight_start_pass_tos(
    match_type: number,
    target_id: number,
    fighter_list: number[] = [],
    target_args: number[] = [],
  ): void {
    send(new m_fight_start_pass_tos({ match_type, target_id, fighter_list, target_args }));
  }
}

hooks.startFight = (matchType, target, options) =>
  FightDataCenter.instance.m_fight_start_tos(matchType, target, options);
