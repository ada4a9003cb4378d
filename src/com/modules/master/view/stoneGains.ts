import type { p_kv } from '#core/net/sharedRecords';
import { ColorUtil } from '#core/util/ColorUtil';
import type { RichText } from '#engine/ui/RichText';
import { FightAttrMgr } from '../../hero/FightAttrMgr.ts';

/** What stones raise where nothing says so: attack, life, and more attack. */
export const usualStoneCodes = [11, 12, 21];

/** A line for each attribute that a weapon has gained by its stones. */
export function showStoneGains(lines: readonly RichText[], gains: readonly Pick<p_kv, 'key' | 'val'>[]): void {
  lines.forEach((line, index) => {
    const { key, val } = gains[index] ?? { key: usualStoneCodes[index]!, val: 0 };
    const attribute = FightAttrMgr.instance.getAttrVO(key, val);
    const gain = ColorUtil.GetColorHtml(`+${attribute?.valString ?? 0}`, ColorUtil.FONT_GREEN);
    line.innerHTML = `${attribute?.name ?? ''}${gain}`;
  });
}
