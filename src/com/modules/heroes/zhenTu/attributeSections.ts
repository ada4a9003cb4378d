/*
 * Sums the given attributes, picks them by `show_type` for each titled section, and stacks a view
 * for each section that has any. Attributes whose `show_type` belongs to no section aren't shown.
 * The box isn't cleared first, so it should come empty.
 */
import type { Box } from '#engine/ui/Box';
import { FightAttrMgr } from '#modules/items/attributes/FightAttrMgr';
import type { FightAttrVO } from '#modules/items/attributes/FightAttrVO';
import { CommonAttrBaseView } from '#modules/items/common/CommonAttrBaseView';
import { HeroDataCenter } from '../hero/HeroDataCenter.ts';

const { ATTR_SHOW_TYPE_NORAML, ATTR_SHOWT_TYPE_NATION, ATTR_SHOWT_TYPE_STRENGTH, ATTR_SHOWT_TYPE_ZHENTU } =
  HeroDataCenter;
const sections = [
  { title: '基础属性', types: [ATTR_SHOW_TYPE_NORAML, ATTR_SHOWT_TYPE_ZHENTU] },
  { title: '阵营属性', types: [ATTR_SHOWT_TYPE_NATION] },
  { title: '高级属性', types: [ATTR_SHOWT_TYPE_STRENGTH] },
];
const gap = 20;

/** Fills a box with what formation charts give, by kinds, and returns how high that is. */
export function showAttributeSections(box: Box, attributes: readonly FightAttrVO[]): number {
  const sums = FightAttrMgr.instance.GetSumFightAttr(attributes);
  let y = 0;
  for (const { title, types } of sections) {
    // Goes type by type, so chart attributes follow the normal ones whatever their `sort`, which
    // counts only within a type.
    const shown = types.flatMap((type) =>
      sums.filter(({ show_type }) => show_type === type).sort((a, b) => a.sort - b.sort),
    );
    if (shown.length === 0) continue;
    const section = box.addChild(new CommonAttrBaseView());
    section.setData(shown, title);
    section.y = y;
    y += section.height + gap;
  }
  // Includes the gap below the last section; 0 if nothing is shown.
  return y;
}
