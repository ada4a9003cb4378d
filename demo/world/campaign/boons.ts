import type { Virtue } from '../../content/virtues.ts';
import { Buff } from '../blows.ts';
import { nationOf } from '../fighters.ts';
import type { Fighter } from './combatants.ts';

/** The field as somebody sees it who has such a skill. */
interface Field {
  readonly one: Fighter;
  readonly comrades: readonly Fighter[];
  /** Those of his comrades who stand in his row. */
  readonly neighbours: readonly Fighter[];
  /** In the order in which he would strike them. */
  readonly enemies: readonly Fighter[];
}

/** What a skill gives as a round begins, and to whom: to nobody, as long as it hasn't come to that. */
interface Boon {
  readonly buff: number;
  readonly share: number;
  /** For the rest of the fight, whenever it comes to that; others are for the first round. */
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
