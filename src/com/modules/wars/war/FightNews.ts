import { perRole } from '#core/perRole';
import { roleState } from '#core/roleState';
import { LocalStorageUtil } from '#core/util/LocalStorageUtil';
import { engine } from '#engine/Engine';
import { DataCenter } from '#modules/start/login/DataCenter';
import { peaceMs } from '#ui/dialogs/comingUp/whenFree';
import { fightsOf } from './WarFightHelpVO.ts';
import { m_war_fight_help_toc, type p_war_fight_help } from './warMessages.ts';

const ofDay = 1;

/**
 * Two ticks of the player's in the list of fights: to hide the paths of attackers on the small land, and not to see the
 * list by itself again today.
 */
export const fightChoices = {
  get hidesPaths(): boolean {
    return LocalStorageUtil.CheckUserLocalStorage('hide_war_path');
  },
  set hidesPaths(value: boolean) {
    LocalStorageUtil.setUserLocalStorage('hide_war_path', value || null);
  },
  get isListUnwanted(): boolean {
    return LocalStorageUtil.CheckUserLocalStorage('WarCityTipDialog', ofDay);
  },
  set isListUnwanted(value: boolean) {
    LocalStorageUtil.setUserLocalStorage('WarCityTipDialog', value || null, ofDay);
  },
};

/**
 * Remembers which fights of his legion the player has already read about, so that the list of fights comes up only with
 * news. An attack that begins again is news.
 */
export class FightNews {
  help = new m_war_fight_help_toc();
  /** Whether the player has been told of the attacks on his cities since he came into the game. */
  isFollowed = false;
  private read = new Set<string>();
  private now = new Set<string>();
  /** After the player has read the list, further fights don't count as news for a while, in ms of the engine's clock. */
  private quietUntil = 0;

  static get instance(): FightNews {
    return perRole(FightNews);
  }

  /** Takes the server's list of all present fights. */
  follow(help: m_war_fight_help_toc): void {
    this.help = help;
    const ours = fightsOf(help).filter(isOurs);
    this.now = new Set(ours.map(({ city_id, family_id }) => `${city_id} ${family_id}`));
    this.read = new Set([...this.read].filter((fight) => this.now.has(fight)));
  }

  /**
   * When the next fight for a city of the player's legion begins, in server seconds. Once all have begun, a time that is
   * over; 0 if there is none.
   */
  get nextAttack(): number {
    const times = fightsOf(this.help)
      .filter(isOnUs)
      .map(({ time }) => time);
    const ahead = times.filter((time) => time > roleState.serverTimeSeconds);
    return ahead.length > 0 ? Math.min(...ahead) : Math.max(0, ...times);
  }

  get hasUnread(): boolean {
    return engine.clock.now() >= this.quietUntil && [...this.now].some((fight) => !this.read.has(fight));
  }

  /** To be called whenever the player sees the present fights. */
  markRead(): void {
    this.read = new Set(this.now);
    this.quietUntil = engine.clock.now() + peaceMs;
  }
}

const isOnUs = ({ owner_family_id }: p_war_fight_help) =>
  DataCenter.myFamilyId > 0 && owner_family_id === DataCenter.myFamilyId;

/** Whether the player's legion attacks or is attacked. */
const isOurs = (fight: p_war_fight_help) =>
  isOnUs(fight) || (DataCenter.myFamilyId > 0 && fight.family_id === DataCenter.myFamilyId);
