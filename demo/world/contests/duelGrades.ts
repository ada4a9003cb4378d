import { ItemConst } from '#core/constants/ItemConst';
import type { Price } from '../costs.ts';

const { COST_GOLD, COST_MING_WANG } = ItemConst;

const steps = ['三阶', '二阶', '一阶'];
/** The score at which the last grade ends. */
export const endless = 999_999;

/** The grades, with the score from which each begins and the distance of its steps. */
const levels = [
  { name: '新兵', from: 0, step: 300 },
  { name: '精锐', from: 900, step: 100 },
  { name: '虎贲', from: 1200, step: 100 },
  { name: '名将', from: 1500, step: 100 },
  { name: '上将', from: 1800, step: 100 },
  { name: '战神', from: 2100, step: 0 },
];

/** All steps of all grades, from the lowest. */
export const grades = levels.flatMap(({ name, from, step }, index) =>
  (step ? steps : [name]).map((sub_name, place) => ({
    id: 10 * (index + 1) + place + 1,
    big_name: name,
    sub_name,
    min_score: from + place * step,
    max_score: step ? from + (place + 1) * step - 1 : endless,
    big_level: index + 1,
    sub_level: place + 1,
    rewards: [
      [COST_GOLD, 50 * (index + 1)],
      [COST_MING_WANG, 200 * (index + 1) + 50 * place],
    ] as readonly Price[],
  })),
);

export const gradeOf = (score: number) => grades.findLast(({ min_score }) => min_score <= score)!.id;
