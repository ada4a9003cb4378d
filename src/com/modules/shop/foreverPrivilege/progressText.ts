import { ColorUtil } from '#core/util/ColorUtil';
import { ForeverPrivilegeDataCenter } from './ForeverPrivilegeDataCenter.ts';

/** How many of the privileges the player has. */
export function progressText(color: string): string {
  const { numOfActive, all } = ForeverPrivilegeDataCenter.instance;
  return `激活所有特权可领取(${ColorUtil.GetColorHtml(numOfActive, color)}/${all.length})`;
}
