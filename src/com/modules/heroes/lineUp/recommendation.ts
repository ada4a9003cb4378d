import { ConfigManager } from '#core/config/ConfigManager';
import { numberList } from '#core/config/cells';
import { ColorUtil } from '#core/util/ColorUtil';
import { StringUtil } from '#core/util/StringUtil';

type Recommendation = ConfigManager.cfg_tui_jian_lineup;

/** The hero types of a recommended line-up, by place. */
export const typesIn = ({ heroIds }: Recommendation): number[] => numberList(heroIds);

/** What each hero does at his place, line by line. */
export function rolesIn(line: Recommendation): string {
  const roles = typesIn(line).flatMap((typeId, place) => {
    const type = ConfigManager.cfg_hero_baseCache.get(typeId);
    if (!type) return [];
    const name = ColorUtil.GetColorHtml(type.name, ColorUtil.FONT_ORANGE);
    return `【${StringUtil.numberToCN(place + 1)}号位${name}】：${type.desc}`;
  });
  return roles.join('<br/>');
}
