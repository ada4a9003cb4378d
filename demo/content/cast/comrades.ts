import type { Look } from '#demo/art/people/look';
import { hairs, type Person, skins } from './dress.ts';

/** Soldiers without a name of their own are called by what they do. */
export const isNameless = ({ nameless }: Person) => nameless === true;

/** The ids of soldiers of the same kind are so far apart. */
const toComrade = 10;

/**
 * The second and the third soldier of a kind. Arms and colours are the same, as players know the kind by them; what
 * else can differ does, as skin alone doesn't tell two men apart on the battle ground.
 */
const faces: readonly Partial<Look>[] = [
  {
    skin: skins.ruddy,
    hair: hairs.russet,
    form: 'round',
    brows: 'bushy',
    eyes: 'hooded',
    nose: 'broad',
    mark: 'none',
    feeling: 'bold',
    build: 1.12,
    stature: 0.95,
  },
  {
    skin: skins.fair,
    hair: hairs.grey,
    form: 'gaunt',
    brows: 'flat',
    eyes: 'narrow',
    nose: 'hooked',
    mark: 'scar',
    feeling: 'stern',
    build: 0.93,
    stature: 1.05,
  },
];

/** The beards of all three, by that of the first. */
const beards: Readonly<Record<string, readonly [second: string, third: string]>> = {
  full: ['handlebar', 'goatee'],
  chops: ['boxed', 'moustache'],
  none: ['boxed', 'wisps'],
  wisps: ['full', 'goatee'],
  handlebar: ['none', 'chops'],
  goatee: ['none', 'long'],
  stubble: ['chops', 'moustache'],
  moustache: ['full', 'none'],
  boxed: ['handlebar', 'wisps'],
};

/** What irregulars have on their heads, by the first man's. Regular soldiers all wear what they were given. */
const hats: Readonly<Record<string, readonly [second: string, third: string]>> = {
  turban: ['band', 'knot'],
  knot: ['turban', 'band'],
  straw: ['turban', 'knot'],
  shaggy: ['band', 'straw'],
  cone: ['turban', 'furcap'],
  band: ['knot', 'turban'],
};

/** Those who stand out of their kind, by their ids: whoever meets one army after the other looks for somebody new. */
const characters: Readonly<Record<number, Partial<Look>>> = {
  // A bear of a man with an axe on each side of his pole
  410911: {
    weapon: 'halberd',
    hat: 'wolf',
    beard: 'full',
    skin: skins.tan,
    hair: hairs.black,
    build: 1.2,
    stature: 1.08,
  },
  // A lanky deserter, who has kept helmet and glaive of the emperor's guard
  410912: {
    weapon: 'glaive',
    hat: 'helmet',
    beard: 'moustache',
    form: 'gaunt',
    skin: skins.fair,
    build: 0.88,
    stature: 1.08,
  },
  // A hunter, who wears what he has shot
  430911: { hat: 'tiger', beard: 'goatee', form: 'gaunt', skin: skins.dark, hair: hairs.black, build: 0.9, stature: 1 },
};

/** The other soldiers of the same kind; none for a person with a name. */
export const comradesOf = (soldier: Person): Person[] =>
  isNameless(soldier)
    ? faces.map((face, index) => {
        const { hat = '', beard = '' } = soldier.look ?? {};
        const id = soldier.id + toComrade * (index + 1);
        const usual = { hat: hats[hat]?.[index] ?? hat, beard: beards[beard]?.[index] ?? beard };
        return {
          ...soldier,
          id,
          likeness: soldier.id,
          look: { ...soldier.look, ...face, ...usual, ...characters[id] },
        };
      })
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
