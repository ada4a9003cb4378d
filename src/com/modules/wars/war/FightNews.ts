import { perRole } from '#core/perRole';
import { LocalStorageUtil } from '#core/util/LocalStorageUtil';
import { engine } from '#engine/Engine';
import { DataCenter } from '#modules/start/login/DataCenter';
import { peaceMs } from '#ui/dialogs/comingUp';
import { fightsOf } from './WarFightHelpVO.ts';
import { m_war_fight_help_toc, type p_war_fight_help } from './warMessages.ts';

const ofDay = 1;

/** What the player has chosen in the list of fights: not to see the ways on the land, and not to be shown the list again today. */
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

/** What the server last told of the fights, and which of his legion's the player has read of. One that begins anew is news again. */
export class FightNews {
  help = new m_war_fight_help_toc();
  private read = new Set<string>();
  private now = new Set<string>();
  /** Whoever has just read of them knows that others begin all the time. */
  private quietUntil = 0;

  static get instance(): FightNews {
    return perRole(FightNews);
  }

  /** The server tells of all that are fought now. */
  follow(help: m_war_fight_help_toc): void {
    this.help = help;
    const ours = fightsOf(help).filter(isOurs);
    this.now = new Set(ours.map(({ city_id, family_id }) => `${city_id} ${family_id}`));
    this.read = new Set([...this.read].filter((fight) => this.now.has(fight)));
  }

  get isAny(): boolean {
    return engine.clock.now() >= this.quietUntil && [...this.now].some((fight) => !this.read.has(fight));
  }

  /** The player has them before him. */
  markRead(): void {
    this.read = new Set(this.now);
    this.quietUntil = engine.clock.now() + peaceMs;
  }
}

/** The player's legion attacks or is attacked. */
const isOurs = ({ family_id, owner_family_id }: p_war_fight_help) =>
  DataCenter.myFamilyId > 0 && [family_id, owner_family_id].includes(DataCenter.myFamilyId);
