/** What heroes gain by the forged pieces that they wear. */
import { ItemConst } from '#core/constants/ItemConst';
import type { p_goods } from '#core/net/sharedRecords';
import { attack, type Gain, hp, inWords, speed } from '../items/attributes.ts';
import { slots } from '../items/equipment.ts';
import { gainsOfItem, itemOf } from '../items/itemTypes.ts';
import { last, partsBy, starExp } from './forgeSteps.ts';

/** The key under which a piece keeps its experience for the next star. */
export const starExpKey = 1;

export const starExpOf = ({ other_vals }: p_goods) => other_vals.find(({ key }) => key === starExpKey)?.val ?? 0;

/** Some parts of the attribute that a kind of equipment raises. */
export function partsOf({ kind }: { readonly kind: number }, count: number): Gain {
  const { attribute, value } = slots.find((slot) => slot.kind === kind)!;
  return [attribute, value * count];
}
export const carvingOf = (color: number, level: number): Gain => [attack, 20 * color * level];
export const enchantedSpeed = (level: number): Gain => [speed, level];

/** What a hero gains by the equipment that he wears. */
export const gearGains = (worn: readonly p_goods[]): Gain[] =>
  worn
    .filter(({ kind }) => ItemConst.isEquip(kind))
    .flatMap((piece) => {
      const { type_id, strength, refine, star, carve, enchant } = piece;
      const item = itemOf(type_id)!;
      const towardsStar = star < last.star ? Math.floor((100 * starExpOf(piece)) / starExp(star)) / 100 : 0;
      const [code, next] = partsOf(piece, partsBy.star(1));
      return [
        ...gainsOfItem(item),
        partsOf(
          piece,
          partsBy.strength(strength) + partsBy.refine(refine) + partsBy.star(star) + partsBy.enchant(enchant),
        ),
        [code, Math.floor(next * towardsStar)] as const,
        carvingOf(item.color ?? 0, carve),
        enchantedSpeed(enchant),
      ];
    });

/**
 * The suits that carved pieces make: so many pieces with the same level of carving, and more gains with each further
 * piece.
 */
export const carveSuits = ['云纹', '虎纹', '凤纹', '龙纹'].flatMap((suit_name, index) =>
  [2, 3, 4].map((num) => ({
    level: index + 1,
    num,
    suit_name,
    gains: [
      [hp, 200 * num * (index + 1)],
      [speed, 2 * num],
    ] satisfies Gain[],
  })),
);

/** What a hero gains by suits of carved pieces. */
export const carveSuitGains = (worn: readonly p_goods[]): Gain[] =>
  carveSuits
    .filter(({ level, num }) => worn.filter(({ carve }) => carve >= level).length >= num)
    .flatMap(({ gains }) => gains);

/** The talents that stars of a piece bring its wearer. */
const talents = new Map<number, Gain[]>([
  [3, [[attack, 100]]],
  [
    5,
    [
      [attack, 150],
      [speed, 10],
    ],
  ],
]);
/** A talent in words: what it does, and in a second line whose it is. The client's lists leave that line out. */
export const talentOf = (star: number) => {
  const gains = talents.get(star);
  return gains ? [inWords(gains), '对佩戴此装备的武将生效。'] : [];
};

export const starTalentGains = (worn: readonly p_goods[]): Gain[] =>
  worn
    .filter(({ kind }) => ItemConst.isEquip(kind))
    .flatMap(({ star }) => [...talents].filter(([needed]) => needed <= star).flatMap(([, gains]) => gains));
