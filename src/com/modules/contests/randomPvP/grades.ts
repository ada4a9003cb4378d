import type { ConfigManager } from '#core/config/ConfigManager';
import { UrlConfig } from '#core/UrlConfig';
import { ColorUtil } from '#core/util/ColorUtil';
import type { Image } from '#engine/ui/Image';
import type { Label } from '#engine/ui/Label';
import { EffectUtil } from '#ui/animation/EffectUtil';

type Grade = ConfigManager.cfg_random_pvp;

const picture = (name: string) => UrlConfig.getResUIUrl('random_pvp', `${name}.png`);

/** Shows the emblem of a grade, and with `name` also its name. A grade that the table doesn't know changes nothing. */
export function showGrade(grade: Grade | undefined, emblem: Image, name?: Image): void {
  if (!grade) return;
  emblem.skin = picture(grade.icon);
  if (name) name.skin = picture(grade.pic_name);
}

/** Lights the emblem of a grade. */
export function lightGrade(grade: Grade | undefined, emblem: Image): void {
  if (!grade) return;
  emblem.destroyChildren();
  if (grade.icon_eff) EffectUtil.ShowEffect(grade.icon_eff, emblem, true, emblem.width / 2, emblem.height / 2);
}

export const levelGround = (level: number) => picture(`grade_bg_${level}`);

/**
 * Whether the second grade is higher than the first one. A grade that the table doesn't know is never higher or lower.
 */
export function isPromotion(before: Grade | undefined, after: Grade | undefined): boolean {
  return before !== undefined && after !== undefined && stepOf(after) > stepOf(before);
}

const stepOf = ({ big_level, sub_level }: Grade) => 10 * big_level + sub_level;

/** Shows a change of the score, in gold or red. */
export function showChange(label: Label, change: number, unit = ''): void {
  label.text = `${change > 0 ? '+' : ''}${change}${unit}`;
  label.color = change > 0 ? '#ffb11a' : ColorUtil.FONT_RED;
}
