import type { Look } from '#demo/art/people/look';
import { dressed, hairs, skins } from './dress.ts';

/**
 * Those who stand out of their kind, by their ids: whoever meets one army after the other looks for somebody new. All of
 * them can be told from afar, by their outline and by one large patch of colour.
 */
export const characters: Readonly<Record<number, Partial<Look>>> = {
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
  // A brute with a bare skull and a bare belly
  410921: {
    ...dressed(4, 'wine', '#f0d890', 'ink', '#e8b23a', 'iron'),
    hat: 'bald',
    beard: 'handlebar',
    skin: skins.ruddy,
    hair: hairs.black,
    dress: 'bare',
    plate: 'belly',
    build: 1.3,
    stature: 1.12,
  },
  // A lanky deserter, who has kept the helmet of the emperor's guard
  410912: {
    ...dressed(4, 'crimson', '#f0d890', 'earth', '#e8b23a', 'silver'),
    hat: 'helmet',
    beard: 'moustache',
    form: 'gaunt',
    skin: skins.fair,
    plate: 'lamellar',
    shield: 'tall',
    build: 0.88,
    stature: 1.08,
  },
  // A veteran with one eye
  410922: {
    ...dressed(4, 'ink', '#f0d890', 'olive', '#e8b23a', 'bronze'),
    hat: 'band',
    beard: 'boxed',
    mark: 'patch',
    dress: 'leather',
    stature: 1,
  },
  // A herdsman from the steppe, in furs
  420911: {
    ...dressed(4, 'earth', '#f4e0a0', 'wine', '#e8b23a', 'bronze'),
    hat: 'furcap',
    beard: 'full',
    skin: skins.dark,
    hair: hairs.black,
    dress: 'leather',
  },
  // An officer who has changed sides, in lacquered armour
  420921: {
    ...dressed(4, 'ink', '#f0d890', 'scarlet', '#e8b23a', 'crimson'),
    hat: 'laced',
    beard: 'moustache',
    hair: hairs.black,
    plate: 'beast',
    dress: 'plain',
  },
  // An old man on his last ride
  420922: {
    ...dressed(4, 'cream', '#c8862a', 'olive', '#f0c04a', 'bronze'),
    hat: 'turban',
    beard: 'long',
    hair: hairs.white,
    skin: skins.tan,
  },
  // A young lady who has run away with her father's horse
  420912: {
    ...dressed(4, 'teal', '#f4e0a0', 'amber', '#f0c04a', 'silver'),
    sex: 'female',
    hat: 'tail',
    beard: 'none',
    form: 'fine',
    eyes: 'fox',
    brows: 'sword',
    skin: skins.fair,
    hair: hairs.black,
    plate: 'sun',
    build: 0.92,
    stature: 0.96,
  },
  // A hunter, who wears what he has shot
  430911: { hat: 'tiger', beard: 'goatee', form: 'gaunt', skin: skins.dark, hair: hairs.black, build: 0.9, stature: 1 },
  // His daughter, who shoots better
  430921: {
    ...dressed(4, 'scarlet', '#ffe7a0', 'olive', '#f0c04a', 'bronze'),
    sex: 'female',
    hat: 'braids',
    beard: 'none',
    mark: 'none',
    form: 'round',
    eyes: 'doe',
    brows: 'sword',
    skin: skins.tan,
    hair: hairs.russet,
    dress: 'leather',
    build: 0.92,
    stature: 0.94,
  },
  // A bandit with nothing on his chest but scars
  430912: {
    ...dressed(4, 'crimson', '#f0c878', 'ink', '#f0c04a', 'iron'),
    hat: 'turban',
    beard: 'braided',
    mark: 'patch',
    skin: skins.tan,
    dress: 'bare',
    build: 1.08,
    stature: 1,
  },
  // A wanderer from the rivers, whom nobody has seen without his hat
  430922: {
    ...dressed(4, 'navy', '#c9d6e2', 'azure', '#f0c04a', 'iron'),
    hat: 'straw',
    beard: 'stubble',
    hair: hairs.black,
    dress: 'draped',
    plate: 'lamellar',
  },
  // A priest who has left his temple, and a hermit who has left his cave
  440911: { ...dressed(4, 'cream', '#c8862a', 'earth', '#e0a338', 'bronze'), hat: 'ridged', beard: 'long', build: 1 },
  440921: { ...dressed(4, 'violet', '#f0d890', 'ink', '#e0a338', 'iron'), hat: 'shaggy', beard: 'wisps', belt: 'rope' },
  // A monk, and somebody who has beaten the drum on a ship
  450911: { ...dressed(4, 'scarlet', '#ffe7a0', 'ink', '#f0c04a'), hat: 'bald', beard: 'none', build: 1.2 },
  450921: { ...dressed(4, 'sky', '#fff0c4', 'navy', '#f0c04a'), hat: 'band', beard: 'chops', mark: 'none' },
  // Who gathers herbs, and who cooks them
  460911: { ...dressed(4, 'olive', '#f4e0a0', 'earth', '#e0a338'), hat: 'straw', beard: 'full', belt: 'rope' },
  460921: {
    ...dressed(4, 'peach', '#fff0d0', 'amber', '#e88f2a'),
    sex: 'female',
    hat: 'bob',
    beard: 'none',
    mark: 'none',
    form: 'round',
    eyes: 'almond',
    feeling: 'kind',
    skin: skins.tan,
    hair: hairs.black,
    build: 0.96,
    stature: 0.94,
  },
  // Women who draw the bow as well as any man: from the hills of the south, from the river, and from the steppe
  230971: { sex: 'female', hat: 'tail', beard: 'none', mark: 'paint', form: 'fine', eyes: 'fox', hair: hairs.black },
  330961: { sex: 'female', hat: 'buns', beard: 'none', form: 'round', eyes: 'doe', skin: skins.fair, build: 0.94 },
  430761: { sex: 'female', hat: 'braids', beard: 'none', form: 'round', eyes: 'almond', skin: skins.tan, build: 0.96 },
};
