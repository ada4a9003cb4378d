import type { Look } from '#demo/art/people/look';
import { characters } from './characters.ts';
import { hairs, type Person, skins } from './dress.ts';

/** Soldiers without a name of their own are called by what they do. */
export const isNameless = ({ nameless }: Person) => nameless === true;

/** The ids of soldiers of the same kind are so far apart. */
const toComrade = 10;

/**
 * The second and the third soldier of a kind. Arms and colours are the same, as players know the kind by them; what
 * else can differ does, armour and girth first, as skin alone doesn't tell two men apart on the battle ground.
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
    plate: 'cords',
    build: 1.2,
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
    dress: 'draped',
    hem: 'forked',
    build: 0.9,
    stature: 1.07,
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

/** What they have on their heads, by the first man's: regular soldiers lose their helmets, or find better ones. */
const hats: Readonly<Record<string, readonly [second: string, third: string]>> = {
  helmet: ['laced', 'band'],
  tiger: ['helmet', 'wolf'],
  wolf: ['furcap', 'wolf'],
  lion: ['helmet', 'laced'],
  hood: ['ridged', 'kerchief'],
  turban: ['band', 'knot'],
  knot: ['turban', 'band'],
  straw: ['turban', 'knot'],
  shaggy: ['band', 'straw'],
  cone: ['turban', 'furcap'],
  band: ['knot', 'turban'],
};

/** The other soldiers of the same kind; none for a person with a name. */
export const comradesOf = (soldier: Person): Person[] =>
  isNameless(soldier)
    ? faces.map((face, index) => {
        const { hat = '', beard = '' } = soldier.look ?? {};
        const id = soldier.id + toComrade * (index + 1);
        const usual = { hat: hats[hat]?.[index] ?? hat, beard: beards[beard]?.[index] ?? beard };
        const own = characters[id];
        return {
          ...soldier,
          id,
          likeness: soldier.id,
          ...(own?.sex === 'female' && { sex: own.sex }),
          look: { ...soldier.look, ...face, ...usual, ...own },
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
