import { numbersFrom } from '#core/config/cells';
import { ItemConst } from '#core/constants/ItemConst';
import { attack, hp, physicalDefence, speed } from './attributes.ts';
import { type Item, prop } from './item.ts';

/** The gems of legion weapons. */
const gemKinds = [
  { name: '赤焰', icon: 'ruby', attribute: attack, value: 40 },
  { name: '玄冰', icon: 'ice', attribute: physicalDefence, value: 25 },
  { name: '翠羽', icon: 'emerald', attribute: hp, value: 450 },
  { name: '紫电', icon: 'amethyst', attribute: speed, value: 3 },
];
export const gemStages = 5;
/** How many gems make one of the next stage, as long as only gems of the same kind are needed. */
export const gemsForBetter = 4;
/** The number of a gem. The stages of a kind have numbers one after the other. */
export const gemOf = (kind: number, stage: number) => 50_110_000 + kind * 100 + stage - 1;

export const gems: readonly Item[] = gemKinds.flatMap(({ name, icon, attribute, value }, index) =>
  numbersFrom(1, gemStages).map((stage) => {
    const kind = index + 1;
    return prop(gemOf(kind, stage), `${stage}阶${name}宝石`, `${icon}_${stage}`, 1 + stage, {
      kind: ItemConst.KIND_SYMBOL_GEM + kind,
      sub_type: 1,
      stage,
      ping_fen: 100 * 3 ** stage,
      ft_attr_1: `${attribute}|${value * stage * stage}`,
    });
  }),
);
