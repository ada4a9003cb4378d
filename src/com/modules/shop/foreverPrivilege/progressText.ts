import { ColorUtil } from '#core/util/ColorUtil';
import { ForeverPrivilegeDataCenter } from './ForeverPrivilegeDataCenter.ts';

/** "The player's privileges / all privileges" in a colour. */
export function progressText(color: string): string {
  const { numOfActive, all } = ForeverPrivilegeDataCenter.instance;
  return `激活所有特权可领取(${ColorUtil.GetColorHtml(numOfActive, color)}/${all.length})`;
}
