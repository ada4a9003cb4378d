import type { p_pre_fight_event } from '#core/net/sharedRecords';
import { FightAttrMgr } from '#modules/items/attributes/FightAttrMgr';

/** What weakens an enemy if the player does it before the fight. */
export interface PreFightTerm {
  readonly name: string;
  /** How far the player is: "3/5". */
  readonly progress: string;
  readonly isMet: boolean;
  /** The panel link to where the player can do it. */
  readonly link: string;
}

/** The columns for such terms, which the tables of several fights have. */
interface TermsRow {
  readonly [name: `event_name_${number}`]: string | undefined;
  readonly [link: `sys_id_${number}`]: string | undefined;
}

export const isMet = ({ progress, max_progress }: p_pre_fight_event) => progress >= max_progress;

/** Whether the player has prepared a fight: one of its terms is enough, and some have none. */
export const isPrepared = (events: readonly p_pre_fight_event[]) => events.length === 0 || events.some(isMet);

/** The terms of a fight: the table names them, and the server tells the player's progress. */
export function preFightTerms(row: TermsRow | undefined, events: readonly p_pre_fight_event[]): PreFightTerm[] {
  const names = [row?.event_name_1, row?.event_name_2];
  const links = [row?.sys_id_1, row?.sys_id_2];
  return events.map((event, index) => ({
    name: names[index] ?? '',
    progress: `${event.progress}/${event.max_progress}`,
    isMet: isMet(event),
    link: links[index] ?? '',
  }));
}

/** Which attributes of the enemy the terms lower. */
export function loweredAttributes(row: TermsRow | undefined): string {
  const lowered = FightAttrMgr.instance.parseAttrVo(row, 'debuff_attr_');
  return lowered.map(({ name }) => `${name}降低`).join('，');
}
