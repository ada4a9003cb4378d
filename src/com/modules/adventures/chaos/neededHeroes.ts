import { ColorUtil } from '#core/util/ColorUtil';

/** The text "count/needed heroes" for a line-up; the numbers are green when they are equal. */
export function neededHeroes(count: number, needed: number): string {
  const color = count === needed ? ColorUtil.GREEN : ColorUtil.RED;
  return `需上阵&nbsp;${ColorUtil.GetColorHtml(`${count}/${needed}`, color)}&nbsp;名武将`;
}
