/** The equipment of commanders in the wars between servers, and its materials. */
import { ItemConst } from '#core/constants/ItemConst';
import type { Item } from '../items/item.ts';

export const [warIron, warSeal] = [12000211, 12000212] as const;

export const commanderKinds = [
  { name: '佩剑', icon: 'sidearm' },
  { name: '画戟', icon: 'crescent' },
  { name: '羽扇', icon: 'fan' },
  { name: '战甲', icon: 'warcoat' },
  { name: '兵书', icon: 'manual' },
  { name: '令旗', icon: 'banner' },
].map((piece, index) => ({ ...piece, kind: ItemConst.CROSSREALM_WAT_EQUIP_JIAN + index }));
const grades = ['', '先锋', '骁骑', '骠骑', '征南', '镇国', '天策'];
export const lastGrade = grades.length - 1;

export const commanderPiece = (kind: number, color: number) => 1000 * kind + color;

export const commanderItems: readonly Item[] = [
  { type_id: warIron, name: '百战铁', icon: 'bars_3', color: 4 },
  { type_id: warSeal, name: '帅印残片', icon: 'token_14', color: 5 },
]
  .map(
    (item): Item => ({
      ...item,
      big_type: ItemConst.TYPE_ITEM,
      bag_page_id: 2,
      desc: '锻造统帅装备所用，军备商店有售。',
    }),
  )
  .concat(
    commanderKinds.flatMap(({ kind, name, icon }) =>
      grades.slice(1).map((grade, step) => ({
        type_id: commanderPiece(kind, step + 1),
        name: grade + name,
        icon: `${icon}_${step + 1}`,
        kind,
        color: step + 1,
        // A type that heroes can't wear and the smithy doesn't list.
        big_type: ItemConst.TYPE_GOD_EQUIP,
        bag_page_id: 1,
        desc: '统帅所佩，跨服战中三军将士同受其益。',
      })),
    ),
  );
