import { perRole } from '#core/perRole';
import { DataCenter } from '#modules/start/login/DataCenter';
import type { p_war_fight_help } from './warMessages.ts';

/** Which fights of his legion the player has read of. One that begins anew is news again. */
export class FightNews {
  private read = new Set<string>();
  private now = new Set<string>();

  static get instance(): FightNews {
    return perRole(FightNews);
  }

  /** The server tells of all that are fought now. */
  follow(fights: readonly p_war_fight_help[]): void {
    this.now = new Set(fights.filter(isOurs).map(({ city_id, family_id }) => `${city_id} ${family_id}`));
    this.read = new Set([...this.read].filter((fight) => this.now.has(fight)));
  }

  get isAny(): boolean {
    return [...this.now].some((fight) => !this.read.has(fight));
  }

  /** The player has them before him. */
  markRead(): void {
    this.read = new Set(this.now);
  }
}

/** The player's legion attacks or is attacked. */
const isOurs = ({ family_id, owner_family_id }: p_war_fight_help) =>
  DataCenter.myFamilyId > 0 && [family_id, owner_family_id].includes(DataCenter.myFamilyId);
