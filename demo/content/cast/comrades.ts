import type { Look } from '#demo/art/people/look';
import { type Person, skins } from './dress.ts';

/** Soldiers without a name of their own are called by what they do. */
export const isNameless = ({ nameless }: Person) => nameless === true;

/** The ids of soldiers of the same kind are so far apart. */
const toComrade = 10;

/**
 * The faces of the second and the third soldier of a kind. Arms, clothes and build are the same, as players know the
 * kind by them.
 */
const faces: readonly Partial<Look>[] = [
  { skin: skins.ruddy, brows: 'bushy', eyes: 'hooded', mark: 'none' },
  { skin: skins.fair, brows: 'flat', eyes: 'narrow', mark: 'scar' },
];

/** The other soldiers of the same kind; none for a person with a name. */
export const comradesOf = (soldier: Person): Person[] =>
  isNameless(soldier)
    ? faces.map((face, index) => ({
        ...soldier,
        id: soldier.id + toComrade * (index + 1),
        likeness: soldier.id,
        look: { ...soldier.look, ...face },
      }))
    : [];

/** All soldiers of the same kind that `all` has, the given one included. */
const kindOf = (soldier: Person, all: ReadonlyMap<number, Person>): Person[] =>
  [0, 1, 2].flatMap((index) => {
    const comrade = all.get(soldier.id + toComrade * index);
    return comrade?.name === soldier.name ? comrade : [];
  });

/**
 * Replaces soldiers who stand on a side several times by others of their kind, so that each has his own face. They take
 * turns, beginning behind those who were `met` before.
 */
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
