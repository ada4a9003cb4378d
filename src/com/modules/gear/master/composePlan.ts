import { GoodsVO } from '#modules/items/goods/GoodsVO';
import type { RoleEquipComposeVo } from './composeChains.ts';

/** What the lord's equipment could become at once. */
export interface ComposePlan {
  readonly cost_list: readonly GoodsVO[];
  readonly gain_list: readonly GoodsVO[];
}

type Counts = Map<number, number>;

const countOf = (counts: Counts, typeId: number) => counts.get(typeId) ?? 0;
const add = (counts: Counts, typeId: number, num: number) => counts.set(typeId, countOf(counts, typeId) + num);

/**
 * Makes the best of what there is, beginning with the highest step of each chain. What is made on the way is used up
 * for the next step, and doesn't show.
 */
export function planComposing(held: readonly GoodsVO[], tops: readonly RoleEquipComposeVo[]): ComposePlan | null {
  const left: Counts = new Map();
  const made: Counts = new Map();
  for (const { typeId, num } of held) add(left, typeId, num);
  const before = new Map(left);
  for (const top of tops) climb(top, left, made);
  if (made.size === 0) return null;

  const used: Counts = new Map([...before].map(([typeId, num]) => [typeId, num - countOf(left, typeId)]));
  for (const [typeId, num] of made) {
    const both = Math.min(num, countOf(used, typeId));
    add(used, typeId, -both);
    add(made, typeId, -both);
  }
  return { cost_list: goodsOf(used), gain_list: goodsOf(made) };
}

function isPossible({ costMap }: RoleEquipComposeVo, left: Counts, made: Counts): boolean {
  for (const [typeId, num] of costMap) if (countOf(left, typeId) + countOf(made, typeId) < num) return false;
  return costMap.size > 0;
}

/** Composes along a chain as far up as it goes; after each success the product may make the next step possible. */
function climb(top: RoleEquipComposeVo, left: Counts, made: Counts): void {
  let step: RoleEquipComposeVo | null = top;
  while (step) {
    if (!isPossible(step, left, made)) {
      step = step.prev;
      continue;
    }
    for (const [typeId, num] of step.costMap) {
      const fromBag = Math.min(num, countOf(left, typeId));
      add(left, typeId, -fromBag);
      if (fromBag < num) add(made, typeId, fromBag - num);
    }
    add(made, step.target_id, 1);
    if (step !== top && step.next) step = step.next;
  }
}

const goodsOf = (counts: Counts) =>
  [...counts].filter(([, num]) => num > 0).map(([typeId, num]) => GoodsVO.GetVoByTypeId(typeId, num));
