/** The items that the lord wears and wields, and their materials. */
import { ItemConst } from '#core/constants/ItemConst';
import { divineWeapons } from '../../content/divineWeapons.ts';
import { attack, hp, magicDefence, physicalDefence, speed } from '../items/attributes.ts';
import type { Item } from '../items/item.ts';
import { numbered } from '../rows.ts';

// ---- divine weapons ----

export const weaponOf = (number: number) => 12060000 + number;
export const chipOfWeapon = (number: number) => 12061000 + number;
/** How many chips come instead of a weapon that the player has already. */
export const chipsPerWeapon = 10;
/** The level from which the lord wins and carries weapons. */
export const firstWeaponLevel = 12;

/** The stones for a weapon's stages, the commonest first, with the attribute that each raises. */
export const weaponStones = [
  { type_id: 12062001, name: '赤铁精', icon: 'gem_21', color: 3, gain: [attack, 12] },
  { type_id: 12062002, name: '玄冰髓', icon: 'gem_22', color: 4, gain: [hp, 160] },
  { type_id: 12062003, name: '星陨金', icon: 'gem_23', color: 5, gain: [speed, 1] },
] as const;

// ---- equipment ----

const grades = [
  { name: '玄铁', level: 10 },
  { name: '百炼', level: 25 },
  { name: '流云', level: 40 },
  { name: '破军', level: 55 },
  { name: '龙渊', level: 70 },
  { name: '天子', level: 85 },
];
export const lastGrade = grades.length;
/** How many pieces of a grade make one of the next. */
export const piecesPerPiece = 3;
/** How many grades shops sell. Better pieces can only be composed. */
export const soldGrades = 3;

/** The pieces of the lord's equipment, in the order of their kinds. */
const pieces = [
  { name: '刃', icon: 'sabre', gains: [attack, 260] },
  { name: '冠', icon: 'crown', gains: [physicalDefence, 150] },
  { name: '铠', icon: 'mail', gains: [hp, 3200] },
  { name: '履', icon: 'slipper', gains: [magicDefence, 150] },
  { name: '镜', icon: 'mirror', gains: [hp, 1200] },
  { name: '囊', icon: 'pouch', gains: [attack, 90] },
] as const;
export const lordKinds = pieces.map((_, index) => ItemConst.ITEM_KIND_ROLE_WEAPON + index);
/** The attribute that each kind of piece raises, by itself and by its training. */
export const lordAttributes: ReadonlyMap<number, number> = new Map(
  pieces.map(({ gains: [code] }, index) => [lordKinds[index], code]),
);
export const lordPiece = (kind: number, grade: number) => kind * 10_000 + grade;

export const lordEquipment: Item[] = pieces.flatMap(({ name, icon, gains: [code, value] }, index) =>
  grades.map((grade, step) => ({
    type_id: lordPiece(lordKinds[index], step + 1),
    name: grade.name + name,
    icon: `${icon}_${step + 1}`,
    kind: lordKinds[index],
    color: step + 1,
    stage: step + 1,
    min_level: grade.level,
    big_type: ItemConst.TYPE_GOD_EQUIP,
    // How many pieces of the first grade are in this one.
    params_list: step > 0 ? String(piecesPerPiece ** step) : '0',
    desc: `主公所佩，三军将士同受其益。主公达到${grade.level}级可穿戴。`,
    ...numbered('ft_attr_', [`${code}|${value * (step + 1) ** 2}`, `${speed}|${4 * (step + 1)}`]),
  })),
);

// ---- what is used up ----

export const [strengthenOre, refineDust, mirrorLore, kitLore] = [12063001, 12063002, 12063003, 12063004] as const;

const material = (type_id: number, name: string, icon: string, color: number, cells: Partial<Item> = {}): Item => ({
  type_id,
  name,
  icon,
  color,
  big_type: ItemConst.TYPE_ITEM,
  bag_page_id: 2,
  ...cells,
});

/** The chips and stones for divine weapons. */
export const divineMaterials: Item[] = [
  ...divineWeapons.map(({ name, color }, index) =>
    material(chipOfWeapon(index + 1), `${name}碎片`, `divine_${index + 1}`, color, {
      kind: ItemConst.ITEM_KING_SWEAPON,
      big_type: ItemConst.TYPE_DEBRIS,
    }),
  ),
  ...weaponStones.map(({ type_id, name, icon, color, gain }) =>
    material(type_id, name, icon, color, numbered('ft_attr_', [gain.join('|')])),
  ),
];

export const lordMaterials: Item[] = [
  material(strengthenOre, '淬火石', 'quenching', 3),
  material(refineDust, '百炼砂', 'bag_32', 4),
  material(mirrorLore, '护心诀', 'book_33', 4),
  material(kitLore, '锦囊策', 'scroll_34', 4),
];
