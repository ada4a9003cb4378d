import type { Virtue } from '../../content/virtues.ts';
import { Buff } from '../blows.ts';
import { nationOf } from '../fighters.ts';
import type { Fighter } from './combatants.ts';

/** The field as the owner of a skill sees it. */
export interface Field {
  readonly one: Fighter;
  readonly comrades: readonly Fighter[];
  /** His comrades in his own row. */
  readonly neighbours: readonly Fighter[];
  /** The enemies in the order in which he would strike them. */
  readonly enemies: readonly Fighter[];
}

/**
 * The buff that a passive skill gives at the beginning of a round. `reaches` says to whom: to nobody as long as its
 * condition isn't met.
 */
interface Boon {
  readonly buff: number;
  readonly share: number;
  /** Whether it can begin in any round, and then lasts to the end of the fight. Others work in the first round only. */
  readonly lasts?: true;
  readonly reaches: (field: Field) => readonly Fighter[];
}

const isHurt = ({ left, hp }: Fighter) => left < hp / 2;
const himself = ({ one }: Field) => [one];
const himselfIf = (isCalledFor: (field: Field) => boolean) => (field: Field) => (isCalledFor(field) ? [field.one] : []);
const himselfAlone = himselfIf(({ neighbours }) => neighbours.length === 0);

export const boons = {
  keepCalm: { buff: Buff.Shield, share: 0.3, reaches: himself },
  surprise: { buff: Buff.Courage, share: 0.2, reaches: himself },
  command: {
    buff: Buff.Courage,
    share: 0.15,
    reaches: ({ one, comrades }) => comrades.filter(({ person }) => nationOf(person) !== nationOf(one.person)),
  },
  daunt: {
    buff: Buff.Weakness,
    share: 0.15,
    reaches: ({ enemies }) => enemies.filter(({ monster, buffs }) => !monster && !buffs.has(Buff.Weakness)).slice(0, 1),
  },
  rideAlone: { buff: Buff.Courage, share: 0.2, lasts: true, reaches: himselfAlone },
  holdBridge: { buff: Buff.Shield, share: 0.25, lasts: true, reaches: himselfAlone },
  defyWounds: { buff: Buff.Courage, share: 0.2, lasts: true, reaches: himselfIf(({ one }) => isHurt(one)) },
  defyOdds: {
    buff: Buff.Courage,
    share: 0.2,
    lasts: true,
    reaches: himselfIf(({ comrades, enemies }) => enemies.length > comrades.length + 1),
  },
} satisfies Partial<Record<Virtue, Boon>>;

export const boonOf = (virtue: Virtue) => (boons as Partial<Record<Virtue, Boon>>)[virtue];
