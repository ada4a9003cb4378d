import { ColorUtil } from '#core/util/ColorUtil';

/** How many heroes there are of those that there shall be. */
export function neededHeroes(count: number, needed: number): string {
  const color = count === needed ? ColorUtil.GREEN : ColorUtil.RED;
  return `需上阵&nbsp;${ColorUtil.GetColorHtml(`${count}/${needed}`, color)}&nbsp;名武将`;
}
