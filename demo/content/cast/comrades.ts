import type { Look } from '#demo/art/people/look';
import { type Person, skins } from './dress.ts';

/** Soldiers are called by what they do. */
export const isNameless = ({ nameless }: Person) => nameless === true;

/** From one soldier's number to that of the next of his kind. */
const toComrade = 10;

/** By their arms, clothes and build all of a kind are one: players know them by these. Each has a face of his own. */
const faces: readonly Partial<Look>[] = [
  { skin: skins.ruddy, brows: 'bushy', eyes: 'hooded', mark: 'none' },
  { skin: skins.fair, brows: 'flat', eyes: 'narrow', mark: 'scar' },
];

/** Others of a soldier's kind. Whoever has a name is the only one. */
export const comradesOf = (soldier: Person): Person[] =>
  isNameless(soldier)
    ? faces.map((face, index) => ({
        ...soldier,
        id: soldier.id + toComrade * (index + 1),
        likeness: soldier.id,
        look: { ...soldier.look, ...face },
      }))
    : [];

/** A soldier and the others of his kind, as far as `all` have them. */
const kindOf = (soldier: Person, all: ReadonlyMap<number, Person>): Person[] =>
  [0, 1, 2].flatMap((index) => {
    const comrade = all.get(soldier.id + toComrade * index);
    return comrade?.name === soldier.name ? comrade : [];
  });

/** Those of a kind have faces of their own, as far as `all` have them, and take turns with those who were `met` before. */
export const withOwnFacesOf = (
  side: readonly Person[],
  all: ReadonlyMap<number, Person>,
  met: readonly Person[] = [],
): Person[] =>
  side.map((person, place) => {
    const before = [...met, ...side.slice(0, place)].filter((other) => other === person).length;
    const kind = kindOf(person, all);
    return kind[before % kind.length] ?? person;
  });
