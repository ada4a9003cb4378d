import type { Hero, Look, Metal, Shades } from '#demo/art/people/look';
import { hash } from '#demo/art/random';

/**
 * A hero of the demo world. The type id tells nation and career by its first two digits, so that pictures, models and
 * tables agree on who somebody is.
 */
export interface Person {
  id: number;
  name: string;
  /** 1 green to 6 gold. */
  quality: number;
  sex?: 'female';
  look?: Partial<Look>;
}

const ruddy: Shades = ['#e9a17c', '#bb6c4c'];
const dark: Shades = ['#c98d62', '#8d5434'];
const black: Shades = ['#2a2228', '#4a3d48'];
const white: Shades = ['#e3dfd8', '#b4aca2'];
const gold: Metal = ['#fff0b8', '#d8a040', '#7d4d17'];
const silver: Metal = ['#f2f5f6', '#9dacb8', '#4a5963'];
const iron: Metal = ['#8d93a3', '#4b5062', '#23252f'];

/** What the named ones have unless it's said otherwise. */
const usual: Partial<Look> = {
  hair: black,
  old: false,
  lines: 0,
  mark: 'none',
  dress: 'plain',
  skin: ['#f6d3ae', '#d99c74'],
};

/** Everybody who has a name, with what people remember of them. */
export const people: readonly Person[] = [
  // Wei
  {
    id: 150101,
    name: '曹操',
    quality: 6,
    look: { hat: 'beads', beard: 'goatee', dress: 'official', pose: 'standing', slung: false, weapon: 'sword' },
  },
  {
    id: 110201,
    name: '典韦',
    quality: 6,
    look: { hat: 'shaggy', beard: 'full', skin: dark, dress: 'bare', weapon: 'halberd', build: 1.13, metal: iron },
  },
  {
    id: 130301,
    name: '张辽',
    quality: 5,
    look: { hat: 'helmet', beard: 'moustache', weapon: 'glaive', metal: silver, pose: 'riding' },
  },
  {
    id: 120401,
    name: '夏侯惇',
    quality: 5,
    look: { hat: 'horned', mark: 'patch', beard: 'boxed', weapon: 'spear', metal: iron },
  },
  {
    id: 140501,
    name: '司马懿',
    quality: 6,
    look: { hat: 'ridged', beard: 'long', hair: white, eyes: 'narrow', weapon: 'fan', old: true, lines: 2 },
  },
  {
    id: 110601,
    name: '许褚',
    quality: 5,
    look: { hat: 'bald', beard: 'stubble', dress: 'bare', weapon: 'hammer', build: 1.13, form: 'round' },
  },
  { id: 160701, name: '甄姬', quality: 5, sex: 'female', look: { hat: 'phoenix', dress: 'shawl', weapon: 'staff' } },
  { id: 140801, name: '郭嘉', quality: 5, look: { hat: 'loose', beard: 'none', weapon: 'fan' } },
  // Shu
  {
    id: 220101,
    name: '关羽',
    quality: 6,
    look: {
      hat: 'kerchief',
      beard: 'long',
      hair: black,
      skin: ruddy,
      eyes: 'narrow',
      brows: 'sword',
      weapon: 'glaive',
      metal: gold,
      old: false,
      mark: 'none',
      lines: 0,
      dress: 'plain',
      pose: 'standing',
      slung: false,
      fur: false,
    },
  },
  {
    id: 210201,
    name: '张飞',
    quality: 6,
    look: {
      hat: 'band',
      beard: 'full',
      hair: black,
      skin: dark,
      eyes: 'glaring',
      brows: 'heavy',
      weapon: 'spear',
      metal: iron,
      old: false,
      form: 'square',
      dress: 'leather',
    },
  },
  {
    id: 230301,
    name: '赵云',
    quality: 6,
    look: {
      hat: 'winged',
      beard: 'none',
      hair: black,
      weapon: 'spear',
      metal: silver,
      eyes: 'almond',
      old: false,
      mark: 'none',
      form: 'oval',
      dress: 'plain',
      pose: 'standing',
      slung: false,
    },
  },
  {
    id: 240401,
    name: '诸葛亮',
    quality: 6,
    look: {
      hat: 'cap',
      beard: 'goatee',
      hair: black,
      weapon: 'fan',
      old: false,
      dress: 'cape',
      mark: 'none',
      pose: 'standing',
    },
  },
  {
    id: 250501,
    name: '刘备',
    quality: 5,
    look: { hat: 'crown', beard: 'moustache', weapon: 'sword', dress: 'official' },
  },
  {
    id: 230601,
    name: '马超',
    quality: 5,
    look: { hat: 'wolf', beard: 'none', weapon: 'spear', metal: silver, pose: 'riding' },
  },
  {
    id: 230701,
    name: '黄忠',
    quality: 5,
    look: { hat: 'helmet', beard: 'long', hair: white, weapon: 'bow', old: true, lines: 3 },
  },
  { id: 260801, name: '黄月英', quality: 4, sex: 'female', look: { hat: 'buns', weapon: 'staff' } },
  { id: 215201, name: '关平', quality: 3, look: { hat: 'band', beard: 'none', weapon: 'glaive' } },
  // Wu
  {
    id: 350101,
    name: '孙权',
    quality: 5,
    look: { hat: 'beads', beard: 'boxed', dress: 'official', weapon: 'sword', hair: ['#6b3a22', '#9a6038'] },
  },
  {
    id: 340201,
    name: '周瑜',
    quality: 6,
    look: { hat: 'crown', beard: 'none', weapon: 'fan', dress: 'cape' },
  },
  {
    id: 320301,
    name: '孙策',
    quality: 6,
    look: { hat: 'feathers', beard: 'none', weapon: 'spear', metal: gold },
  },
  {
    id: 330401,
    name: '孙尚香',
    quality: 5,
    sex: 'female',
    look: { hat: 'tail', weapon: 'bow', metal: gold, dress: 'leather' },
  },
  { id: 360501, name: '小乔', quality: 5, sex: 'female', look: { hat: 'peony', weapon: 'staff', dress: 'shawl' } },
  { id: 350601, name: '大乔', quality: 5, sex: 'female', look: { hat: 'cloud', weapon: 'flute', dress: 'shawl' } },
  {
    id: 330701,
    name: '甘宁',
    quality: 5,
    look: { hat: 'knot', beard: 'handlebar', weapon: 'sword', mark: 'scar', dress: 'leather' },
  },
  { id: 310801, name: '太史慈', quality: 4, look: { hat: 'helmet', beard: 'goatee', weapon: 'halberd' } },
  { id: 340901, name: '陆逊', quality: 5, look: { hat: 'ridged', beard: 'none', weapon: 'scroll' } },
  // Free lords
  {
    id: 430101,
    name: '吕布',
    quality: 6,
    look: {
      hat: 'feathers',
      beard: 'none',
      hair: black,
      weapon: 'halberd',
      metal: gold,
      eyes: 'glaring',
      old: false,
      dress: 'plain',
      pose: 'standing',
      slung: false,
      fur: true,
    },
  },
  {
    id: 450201,
    name: '貂蝉',
    quality: 6,
    sex: 'female',
    look: { hat: 'phoenix', eyes: 'phoenix', mark: 'blossom', weapon: 'fan', dress: 'shawl' },
  },
  {
    id: 460301,
    name: '华佗',
    quality: 5,
    look: { hat: 'knot', beard: 'wisps', hair: white, weapon: 'gourd', old: true, lines: 3 },
  },
  {
    id: 410401,
    name: '董卓',
    quality: 5,
    look: { hat: 'furcap', beard: 'full', form: 'round', build: 1.13, weapon: 'hammer', fur: true },
  },
  {
    id: 440501,
    name: '张角',
    quality: 5,
    look: { hat: 'turban', accent: '#e0a338', beard: 'wisps', hair: white, weapon: 'staff', old: true },
  },
  { id: 420601, name: '华雄', quality: 4, look: { hat: 'horned', beard: 'chops', weapon: 'glaive', metal: iron } },
  { id: 450701, name: '袁绍', quality: 4, look: { hat: 'crown', beard: 'goatee', weapon: 'sword', dress: 'official' } },
  { id: 440801, name: '于吉', quality: 4, look: { hat: 'hood', beard: 'braided', weapon: 'fan', old: true } },
];

const lord: Hero = {
  seed: 900001,
  nation: 2,
  career: 1,
  look: { ...usual, hat: 'crown', beard: 'none', weapon: 'sword', metal: silver, pose: 'standing', mirrored: false },
};
const lady: Hero = {
  seed: 900002,
  sex: 'female',
  nation: 3,
  career: 1,
  look: { ...usual, hat: 'tiara', weapon: 'sword', metal: gold, pose: 'standing', mirrored: false, slung: true },
};

/** The players' own figures, and who else is known by something other than a hero's id. */
const others: Record<string, Hero> = {
  900001: lord,
  900002: lady,
  create_player_man: lord,
  create_player_woman: lady,
  // Who presents offers and calls out wars, the merchant and the healer of the maze
  10000070: { sex: 'female', nation: 3, career: 5, look: { ...usual, hat: 'peony', pose: 'musing', dress: 'shawl' } },
  10000003: {
    nation: 1,
    career: 4,
    look: { ...usual, hat: 'ridged', beard: 'goatee', pose: 'standing', weapon: 'scroll' },
  },
  5001: { nation: 4, career: 5, look: { ...usual, hat: 'turban', beard: 'handlebar', weapon: 'scroll' } },
  10068: {
    nation: 2,
    career: 6,
    look: { ...usual, hat: 'knot', beard: 'wisps', hair: white, weapon: 'gourd', old: true },
  },
};

const byId = new Map(people.map((person) => [person.id, person]));

/** Who a picture, a model or a hero type shows: the same person for the same name, whatever follows its number. */
export function personOf(name: string | number): Hero & Required<Pick<Hero, 'seed' | 'nation' | 'career' | 'sex'>> {
  const [digits] = String(name).match(/^\d+/) ?? [];
  const seed = digits ? Number(digits) : hash(String(name));
  const known = byId.get(seed);
  const [, nation, career] = String(seed).match(/^([1-4])([1-6])\d{4}$/) ?? [];
  return {
    seed,
    nation: Number(nation ?? 1 + (seed % 4)),
    career: Number(career ?? 1 + (Math.floor(seed / 4) % 6)),
    sex: known || others[name] ? (known?.sex ?? 'male') : seed % 3 ? 'male' : 'female',
    ...(known && { look: { ...usual, ...known.look } }),
    ...others[name],
  };
}
