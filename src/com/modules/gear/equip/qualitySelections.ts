import { ItemConst } from '#core/constants/ItemConst';
import { GoodsManager } from '#modules/items/bag/GoodsManager';
import type { GoodsVO } from '#modules/items/goods/GoodsVO';
import { EquipDataCenter } from './EquipDataCenter.ts';
import { EquipSelectColorVo } from './EquipSelectColorVo.ts';

/** How pieces are selected by their quality: what for, out of what, and how many at most. */
interface QualitySelection {
  readonly title: string;
  /** The word for what is done with the pieces. */
  readonly verb: string;
  readonly pieces: (() => GoodsVO[]) | null;
  readonly max: number;
}

const { TYPE_DECOMPOSE, TYPE_SALE_DEBRIS, TYPE_SALE_CROSSREALM_EQUIP } = EquipSelectColorVo;
const { TYPE_HERO_SOUL_DECOMPOSE, TYPE_SALE_HERO_CHIPS } = EquipSelectColorVo;
const selectable = (type: number) => () => EquipDataCenter.instance.getSelectable(type);

const selections: Readonly<Record<number, QualitySelection>> = {
  [TYPE_DECOMPOSE]: {
    title: '按品质回收',
    verb: '分解',
    pieces: selectable(ItemConst.TYPE_EQUIP),
    max: EquipDataCenter.RECYCLE_MAX_COUNT,
  },
  [TYPE_SALE_DEBRIS]: {
    title: '按品质回收',
    verb: '出售',
    pieces: selectable(ItemConst.ITEM_KIND_EQUIP_CHIP),
    max: EquipDataCenter.RECYCLE_MAX_COUNT,
  },
  [TYPE_SALE_CROSSREALM_EQUIP]: {
    title: '按品质出售',
    verb: '出售',
    pieces: () => GoodsManager.instance.getBagCrossrealmWarEquipList(0),
    max: Number.POSITIVE_INFINITY,
  },
  // The screens for these two select the pieces by themselves.
  [TYPE_HERO_SOUL_DECOMPOSE]: { title: '按品质分解', verb: '分解', pieces: null, max: 0 },
  [TYPE_SALE_HERO_CHIPS]: { title: '按品质出售', verb: '出售', pieces: null, max: 0 },
};

export const qualitySelection = (type: number) => selections[type] ?? selections[TYPE_DECOMPOSE];
