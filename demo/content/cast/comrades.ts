import type { Look } from '#demo/art/people/look';
import type { Person } from './dress.ts';

/** Soldiers are called by what they do. */
export const isNameless = ({ nameless }: Person) => nameless === true;

/** From one soldier's number to that of the next of his kind. */
const toComrade = 10;

/** Others of a soldier's kind, told apart by their looks. Whoever has a name is the only one. */
export const comradesOf = (soldier: Person, looks: readonly Partial<Look>[]): Person[] =>
  isNameless(soldier)
    ? looks.map((look, index) => ({
        ...soldier,
        id: soldier.id + toComrade * (index + 1),
        look: { ...soldier.look, ...look },
      }))
    : [];

/** Whoever isn't the first of his kind in a fight has a face of his own, as far as `all` have one. */
export const withOwnFacesOf = (side: readonly Person[], all: ReadonlyMap<number, Person>): Person[] =>
  side.map((person, place) => {
    const before = side.slice(0, place).filter((other) => other === person).length;
    const comrade = all.get(person.id + toComrade * before);
    return comrade?.name === person.name ? comrade : person;
  });
