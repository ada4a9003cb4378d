import { ItemConst } from '#core/constants/ItemConst';
import { ShopVO } from '#modules/shop/shop/ShopVO';
import { people } from '../../content/people.ts';
import type { Price } from '../costs.ts';
import { wayInto } from '../items/items.ts';
import { wayTo } from '../items/ways.ts';

/** The item that pays for a draw of rare heroes. */
export const seekingToken = 12000022;

/** What common draws bring between heroes and their chips, in turn: something for another place each time. */
export const materials: readonly Price[] = [
  [ItemConst.COST_JIAN_LIAN_SHI_1, 2],
  [ItemConst.TREASURE_COMMON, 1],
];

/** One of the tavern's ways to draw heroes, and what it may bring. */
export interface Kind {
  readonly type: number;
  readonly token: number;
  readonly freeDraws: number;
  /** How many heroes the player can wish for. */
  readonly wishes: number;
  /** The heroes who can be drawn. */
  readonly heroes: readonly number[];
  /** The heroes of whom one comes with the last draw of the cycle. */
  readonly rareHeroes: readonly number[];
  /** After how many draws a hero comes at the latest, and after how many a rare one. */
  readonly cycle: readonly [heroes: number, rare: number];
}

/** The item that pays for a common draw. */
export const callingToken = 12000021;

/** The items that pay for the draws of a nation's heroes, and for those of the best ones. */
export const rareTokens = [12000026, 12000070] as const;
const wayToRareTokens = String(wayInto(ShopVO.BI_WU_GAOJI));

export const tokens = [
  { type_id: callingToken, name: '招贤令', icon: 'token_1', color: 3, get_path: String(wayTo.dailyBoxes) },
  { type_id: seekingToken, name: '求贤令', icon: 'token_2', color: 5, get_path: String(wayInto(ShopVO.XUN_BAO_SHOP)) },
  { type_id: rareTokens[0], name: '将军令', icon: 'token_3', color: 5, get_path: wayToRareTokens },
  { type_id: rareTokens[1], name: '战魂令', icon: 'token_4', color: 6, get_path: wayToRareTokens },
] as const;

export const ofQuality = (...qualities: number[]) =>
  people.filter(({ quality }) => qualities.includes(quality)).map(({ id }) => id);
export const ofNation = (nation: number, ...qualities: number[]) =>
  ofQuality(...qualities).filter((id) => Math.floor(id / 100_000) === nation);

/** The type of the draws for plain heroes. */
export const common = 0;
/** The type of the draws for rare heroes. */
export const advanced = 1;
/** The type of the draws for war souls. The draws of the four nations have the numbers in between. */
export const souls = 6;

export const kinds: readonly Kind[] = [
  {
    type: common,
    token: tokens[0].type_id,
    freeDraws: 3,
    wishes: 0,
    heroes: ofQuality(1, 2, 3, 4),
    rareHeroes: ofQuality(5),
    cycle: [5, 50],
  },
  {
    type: advanced,
    token: tokens[1].type_id,
    freeDraws: 1,
    wishes: 2,
    heroes: ofQuality(4, 5, 6),
    rareHeroes: ofQuality(6),
    cycle: [5, 40],
  },
  ...[1, 2, 3, 4].map((nation) => ({
    type: advanced + nation,
    token: tokens[2].type_id,
    freeDraws: 0,
    wishes: 1,
    heroes: ofNation(nation, 4, 5, 6),
    rareHeroes: ofNation(nation, 6),
    cycle: [5, 30] as const,
  })),
  {
    type: souls,
    token: tokens[3].type_id,
    freeDraws: 0,
    wishes: 0,
    heroes: ofQuality(6),
    rareHeroes: ofQuality(6),
    cycle: [5, 60],
  },
];

export const kindOf = (type: number) => kinds.find((kind) => kind.type === type);

/** What a draw brings, by its place in the cycle. Only common draws bring materials. */
export function turnOf({ type, cycle: [often, rare] }: Kind, count: number): 'rare' | 'hero' | 'chips' | 'materials' {
  if (count % rare === 0) return 'rare';
  if (count % often === 0) return 'hero';
  return type !== common || count % 2 === 1 ? 'chips' : 'materials';
}
